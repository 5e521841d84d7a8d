#include "platform/web/html_styles.h"

#include "platform/web/html_color.h"

#include <algorithm>
#include <cstdlib>
#include <string>

namespace {
constexpr int kHighestNumber = 9999; // a Roman one gets a letter for each thousand

using Element = litehtml::element;

std::string valueOf(const Element& box, const char* name) { return box.get_style_property(name, false, ""); }

bool names(const std::string& value, std::initializer_list<const char*> words) {
    return std::any_of(words.begin(), words.end(), [&](auto word) { return value.find(word) != std::string::npos; });
}

bool isSet(const std::string& length) { return !length.empty() && length != "auto" && length != "none"; }

// Above all that the page says.
std::string say(const char* name, const std::string& value) { return std::string(name) + ":" + value + "!important;"; }

// ---- boxes ------------------------------------------------------------------------------------------

// A sentence with marked words in it stays one, also in a flexible box.
bool hasText(const Element& box) {
    for (size_t i = 0; i < box.get_children_count(); ++i) {
        const Element::ptr child = box.get_child(int(i));
        if (child->get_display() == litehtml::display_inline_text && !child->is_white_space()) return true;
    }
    return false;
}

std::string translateDisplay(const Element& box, bool isInFlexibleBox) {
    const std::string display = valueOf(box, "display");
    if (names(display, {"flex", "grid", "box", "flow-root"}))
        return say("display", names(display, {"inline"}) ? "inline-block" : "block");
    return isInFlexibleBox && box.get_display() == litehtml::display_inline ? say("display", "block") : "";
}

bool scrolls(const Element& box) {
    return names(valueOf(box, "overflow") + valueOf(box, "overflow-x") + valueOf(box, "overflow-y"),
                 {"auto", "scroll"});
}

bool isPinned(const Element& box) { return names(valueOf(box, "position"), {"absolute", "fixed"}); }

// Only the page itself scrolls, and what is pinned to the screen's lower end would cover its text.
std::string translatePosition(const Element& box) {
    const std::string position = valueOf(box, "position"), top = valueOf(box, "top");
    const bool isScreen = scrolls(box) && isPinned(box);
    if (position != "sticky" && !(position == "fixed" && !isSet(top)) && !isScreen) return "";
    return say("position", "static") + (isScreen && isSet(top) ? say("padding-top", top) : "");
}

std::string letGrow(const Element& box) {
    const std::string height = valueOf(box, "height");
    return isSet(height) ? say("height", "auto") + say("min-height", height) : "";
}

std::string fitWidth(const Element& box, int most) {
    const litehtml::css_length width = box.get_css_width();
    if (width.is_predefined() || width.units() == litehtml::css_units_percentage || width.val() <= most) return "";
    return say("width", "100%") + (box.is_replaced() ? say("height", "auto") : "");
}

// Also what it has from the box around it: the library has handed that down already.
std::string wrapLines(const Element& box) {
    const std::string spaces = box.get_style_property("white-space", true, "");
    return spaces == "nowrap" ? say("white-space", "normal") : spaces == "pre" ? say("white-space", "pre-wrap") : "";
}

// ---- colours ----------------------------------------------------------------------------------------

std::string translateColors(const Element& box) {
    std::string style;
    for (const char* name :
         {"color", "border-top-color", "border-right-color", "border-bottom-color", "border-left-color"}) {
        const std::string color = valueOf(box, name), known = findHtmlColor(color);
        if (known != color) style += say(name, known.empty() ? "inherit" : known);
    }
    return style;
}

std::string translateBackground(const Element& box) {
    const std::string color = valueOf(box, "background-color"), picture = valueOf(box, "background-image");
    const bool isGradient = names(picture, {"gradient("});
    std::string known = findHtmlColor(color), style = isGradient ? say("background-image", "none") : "";
    if (isGradient && (known.empty() || known == "transparent")) known = findHtmlColor(picture);
    // "center/cover" has been taken for a colour.
    for (const char* size : {"cover", "contain"})
        if (names(color, {size})) style += say("background-size", size);
    if (names(valueOf(box, "background-clip") + valueOf(box, "-webkit-background-clip"), {"text"}))
        return style + say("color", known.empty() ? "inherit" : known) + say("background-color", "transparent");
    return known == color ? style : style + say("background-color", known.empty() ? "transparent" : known);
}

struct Around {
    int pageWidth;
    bool isFlexible = false;
    bool scrolls = false;
};

// Tells whether it has to grow with what it holds.
bool translate(Element& box, const Around& around) {
    if (box.get_display() == litehtml::display_none || box.get_display() == litehtml::display_inline_text) return false;
    Around inside = around;
    inside.isFlexible = names(valueOf(box, "display"), {"flex", "grid"}) && !hasText(box);
    inside.scrolls |= scrolls(box);
    bool grows = scrolls(box) && (isSet(valueOf(box, "height")) || isSet(valueOf(box, "max-height")) || isPinned(box));
    for (size_t i = 0; i < box.get_children_count(); ++i) grows |= translate(*box.get_child(int(i)), inside);

    const std::string style = translateDisplay(box, around.isFlexible) + translatePosition(box) +
                              (grows ? letGrow(box) : "") + fitWidth(box, around.pageWidth) +
                              (inside.scrolls ? wrapLines(box) : "") + translateColors(box) + translateBackground(box);
    if (style.empty()) return grows;
    box.add_style(style, "");
    const bool isGenerated = *box.get_tagName() == ':'; // its text has been made anew
    box.parse_styles(!isGenerated);
    return grows;
}
} // namespace

void HtmlStyles::translate(litehtml::document& document, int pageWidth) {
    if (document.root()) ::translate(*document.root(), {pageWidth});
}

void HtmlStyles::numberItems(litehtml::element& list) {
    auto read = [](const char* text) { return std::clamp(std::atoi(text), 0, kHighestNumber); };
    int number = read(list.get_attr("start", "1"));
    for (size_t i = 0; i < list.get_children_count(); ++i) {
        litehtml::element& item = *list.get_child(int(i));
        numberItems(item);
        if (item.get_display() != litehtml::display_list_item) continue;
        number = read(item.get_attr("value", std::to_string(number).c_str()));
        item.set_attr("list_index", std::to_string(number++).c_str());
    }
}

std::string HtmlStyles::chooseLight(std::string text) {
    for (size_t at = 0; (at = text.find("(prefers-color-scheme", at)) != text.npos;) {
        const size_t end = text.find(')', at);
        if (end == text.npos) break;
        std::string medium = text.substr(at, end + 1 - at).find("dark") == text.npos ? "screen" : "print";
        medium.resize(end + 1 - at, ' ');
        text.replace(at, medium.size(), medium);
    }
    return text;
}

// Sizes are design points: a page is 640 wide. The library crashes on a root that is part of a table.
const char* const HtmlStyles::kMasterStyle = R"(
html { display: block !important }
body, div, p, h1, h2, h3, h4, h5, h6, ul, ol, dl, dt, dd, pre, blockquote, address, hr, form, fieldset, center,
article, aside, footer, legend, header, main, nav, section, figure, figcaption, details, summary { display: block }
head, title, style, script, link, meta, base, template, iframe, object, noscript, [hidden] { display: none }
li { display: list-item }
table { display: table; border-collapse: separate; border-spacing: 2px }
caption { display: table-caption; text-align: center }
colgroup { display: table-column-group }
col { display: table-column }
thead, tbody, tfoot { display: table-row-group }
tr { display: table-row }
td, th { display: table-cell; padding: 4px; vertical-align: middle }
th { text-align: center }
img, br, button, input, select, textarea { display: inline-block }

body { margin: 16px; color: #3a2a20; line-height: 1.5 }
h1 { font-size: 1.4em; margin: 0.6em 0 }
h2 { font-size: 1.25em; margin: 0.7em 0 }
h3 { font-size: 1.1em; margin: 0.8em 0 }
p, ul, ol, dl, pre, blockquote { margin: 0.8em 0 }
ul, ol { padding-left: 1.6em }
ul { list-style-type: disc }
ol { list-style-type: decimal }
ol[type=a] { list-style-type: lower-alpha }
ol[type=i] { list-style-type: lower-roman }
dd { margin-left: 1.6em }
blockquote { margin-left: 1.2em; margin-right: 1.2em }
pre { white-space: pre-wrap }
hr { border-top: 2px solid #d8c8b8; margin: 0.8em 0 }
center { text-align: center }
a[href] { color: #c8506a; text-decoration: underline }
small, rt { font-size: 0.8em }
mark { background: #ffff00 }
big { font-size: 1.2em }
sub { vertical-align: sub; font-size: 0.8em }
sup { vertical-align: super; font-size: 0.8em }
u, ins { text-decoration: underline }
s, del, strike { text-decoration: line-through }

table[border] { border: 1px solid #a89888 }
table[border] > tbody > tr > td, table[border] > tbody > tr > th { border: 1px solid #a89888 }
table[border="0"] > tbody > tr > td, table[border="0"] > tbody > tr > th { border-style: none }
[align=left] { text-align: left }
[align=center] { text-align: center }
[align=right] { text-align: right }
table[align], center table, [align] table { text-align: left }
center > table, [align=center] > table { margin-left: auto; margin-right: auto }
img[align=left] { float: left }
img[align=right] { float: right }
br[clear] { clear: both }
)";
