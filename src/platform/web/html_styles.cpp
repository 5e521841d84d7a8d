/*
 * Adapts pages made for browsers to what litehtml can lay out. prepare changes the text of pages
 * and style sheets before they are parsed. translate then walks the finished elements, derives
 * replacements from the styles that the page gave them, and restyle puts these on the element and
 * has it read again. All this has to be done before the page is rendered. numberItems gives list
 * items their numbers, and kMasterStyle holds the defaults that a page starts from.
 */
#include "platform/web/html_styles.h"

#include "platform/web/html_color.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <string>

namespace {
constexpr int kHighestNumber = 9999; // a Roman one gets a letter for each thousand
// Dark screens, wide ones and those with a mouse: the library takes a condition that it doesn't know for fulfilled.
constexpr const char* kOtherMedia[] = {"(prefers-color-scheme: dark",
                                       "(prefers-color-scheme:dark",
                                       "(width >",
                                       "(width>",
                                       "(hover: hover",
                                       "(hover:hover"};

using Element = litehtml::element;

// Only what was set on the box itself, without inheritance; "" when nothing was.
std::string valueOf(const Element& box, const char* name) { return box.get_style_property(name, false, ""); }

// Looks for parts of words: "flex" is also found in "inline-flex", and "box" in "-webkit-box".
bool names(const std::string& value, std::initializer_list<const char*> words) {
    return std::any_of(words.begin(), words.end(), [&](auto word) { return value.find(word) != std::string::npos; });
}

bool isSet(const std::string& length) { return !length.empty() && length != "auto" && length != "none"; }

// Above all that the page says.
std::string say(const std::string& name, const std::string& value) { return name + ":" + value + "!important;"; }

// ---- boxes ------------------------------------------------------------------------------------------

bool holds(const Element& box, litehtml::style_display display) {
    // Looks at direct children only. White space between tags doesn't count as text.
    for (size_t i = 0; i < box.get_children_count(); ++i) {
        const Element::ptr child = box.get_child(int(i));
        if (child->get_display() == display && !child->is_white_space()) return true;
    }
    return false;
}

std::string translateDisplay(const Element& box, bool isInFlexibleBox) {
    const std::string display = valueOf(box, "display");
    // Flexible boxes and grids become plain blocks, which puts their parts below one another; the
    // inline kinds keep their place within a line.
    if (names(display, {"flex", "grid", "box", "flow-root"}))
        return say("display", names(display, {"inline"}) ? "inline-block" : "block");
    if (box.get_display() != litehtml::display_inline) return "";
    // Parts of a flexible box are blocks there even when their tags are inline ones.
    if (isInFlexibleBox) return say("display", "block");
    // The room at its sides would come between all letters of a marked word in it.
    const bool isSpread = box.content_margins_width() > 0 && holds(box, litehtml::display_inline);
    return isSpread ? say("display", "inline-block") : "";
}

bool scrolls(const Element& box) {
    // The three values are simply strung together, as only the words in them are looked for.
    return names(valueOf(box, "overflow") + valueOf(box, "overflow-x") + valueOf(box, "overflow-y"),
                 {"auto", "scroll"});
}

bool isPinned(const Element& box) { return names(valueOf(box, "position"), {"absolute", "fixed"}); }

// Only the page itself scrolls, and what is pinned to the screen's lower end would cover its text.
std::string translatePosition(const Element& box) {
    const std::string top = valueOf(box, "top");
    const bool isScreen = scrolls(box) && isPinned(box);
    // A layer that scrolls by itself becomes part of the page. Its distance from the top turns
    // into padding, so that its content begins as far down as before.
    if (isScreen) return say("position", "static") + (isSet(top) ? say("padding-top", top) : "");
    if (valueOf(box, "position") == "fixed" && !isSet(top)) return say("position", "static");
    // The usual way to centre a pinned box: half the page to the right, then half its own width
    // back. The library doesn't carry out the transform, so the box gets the full width and
    // centred text instead.
    const bool isCentred = valueOf(box, "left") == "50%" && names(valueOf(box, "transform"), {"translate"});
    return isPinned(box) && isCentred ? say("left", "0") + say("right", "0") + say("text-align", "center") : "";
}

std::string letGrow(const Element& box) {
    const std::string height = valueOf(box, "height");
    // A height of 300px becomes the least height, so that longer content pushes the end of the box
    // down instead of running over it.
    return isSet(height) ? say("height", "auto") + say("min-height", height) : "";
}

std::string fitWidth(const Element& box, int most) {
    const litehtml::css_length width = box.get_css_width();
    // With its padding it would be a little wider than the page, and make all of it smaller.
    if (valueOf(box, "width") == "100%" && box.get_display() == litehtml::display_block && !box.is_replaced())
        return say("box-sizing", "border-box");
    // On a page of 640, a width of 300px stays and one of 900px becomes 100%. Percentages and auto
    // follow the page anyway.
    if (width.is_predefined() || width.units() == litehtml::css_units_percentage || width.val() <= most) return "";
    // The height of a picture has to follow its new width, or it would be distorted.
    return say("width", "100%") + say("box-sizing", "border-box") + (box.is_replaced() ? say("height", "auto") : "");
}

bool isBox(const Element& element) {
    return element.get_display() != litehtml::display_none && element.get_display() != litehtml::display_inline_text;
}

void restyle(Element& box, const std::string& style) {
    box.set_attr("style", ""); // it has been read, and would have the last word again
    // Addresses of pictures in the added style need the base that the old ones had.
    box.add_style(style, valueOf(box, "background-image-baseurl"));
    box.parse_styles(*box.get_tagName() != ':'); // a generated box has made its text anew
}

// Otherwise letters without a size have the usual one.
void hideText(Element& box, bool isInside) {
    // The parent's size of letters may just have changed, and a box takes on an inherited size
    // only when its styles are read again. This comes before the check below, so that texts get it
    // too.
    if (isInside) box.parse_styles(true);
    if (!isBox(box)) return;
    const bool isHidden = box.get_font_size() == 0 || valueOf(box, "font-size") == "0";
    // HtmlPage draws no text of this size. A box inside that sets a size of its own stays
    // readable.
    if (isHidden) restyle(box, say("font-size", "1px"));
    for (size_t i = 0; i < box.get_children_count(); ++i) hideText(*box.get_child(int(i)), isInside || isHidden);
}

// In what scrolls, or everywhere.
void wrapLines(Element& box, bool isInside) {
    if (!isBox(box)) return;
    isInside = isInside || scrolls(box);
    // Children come first, while they can still inherit nowrap from this box and are restyled for
    // it. After the change they would answer "normal" and keep what they had worked out before.
    for (size_t i = 0; i < box.get_children_count(); ++i) wrapLines(*box.get_child(int(i)), isInside);
    if (isInside && std::string(box.get_style_property("white-space", true, "")) == "nowrap")
        restyle(box, say("white-space", "normal"));
}

// ---- colours ----------------------------------------------------------------------------------------

std::string translateColor(const Element& box, const std::string& name) {
    const std::string color = valueOf(box, name.c_str()), known = HtmlColor::find(color);
    // No colour at all, or one that is already in its final form, needs no change.
    // hsl(120,100%,50%) becomes rgba(0,255,0,1.000000), and a value without a readable colour,
    // such as a variable, gives way to the parent's.
    return known == color ? "" : say(name, known.empty() ? "inherit" : known);
}

std::string translateBorders(const Element& box) {
    std::string style;
    for (const std::string side : {"border-top", "border-right", "border-bottom", "border-left"}) {
        const std::string width = valueOf(box, (side + "-width").c_str());
        const double number = std::atof(width.c_str());
        // Borders are whole units wide, so a hairline of 0.5px would disappear.
        if (width == "thin" || (number > 0 && number < 1)) style += say(side + "-width", "1px");
        style += translateColor(box, side + "-color");
    }
    return style;
}

std::string translateBackground(const Element& box) {
    const std::string color = valueOf(box, "background-color"), picture = valueOf(box, "background-image");
    std::string known = HtmlColor::find(color), style;
    if (names(picture, {"gradient("})) {
        const size_t photo = picture.find("url(");
        // Gradients aren't drawn. If a picture is listed after one, it stays; otherwise there is
        // none.
        style += say("background-image", photo == picture.npos ? "none" : picture.substr(photo));
        // The gradient's first colour stands in for it, unless the box has a visible colour of its
        // own: linear-gradient(red, blue) gives red.
        if (known.empty() || known == "transparent") known = HtmlColor::find(picture);
    }
    // "center/cover" has been taken for a colour.
    for (const char* size : {"cover", "contain"})
        if (names(color, {size})) style += say("background-size", size);
    // A background cut to the shape of the letters: its colour goes to the letters, and the area
    // behind them is left clear. Otherwise they would lie on a box of that colour.
    if (names(valueOf(box, "background-clip") + valueOf(box, "-webkit-background-clip"), {"text"}))
        return style + say("color", known.empty() ? "inherit" : known) + say("background-color", "transparent");
    // White letters would vanish with the dark colour that they were chosen for.
    if (known.empty() && names(color, {"("})) style += say("color", "inherit");
    return known == color ? style : style + say("background-color", known.empty() ? "transparent" : known);
}

// Tells whether it has to grow with what it holds.
bool translate(Element& box, int pageWidth, bool isInFlexibleBox) {
    if (!isBox(box)) return false;
    // A sentence with marked words in it stays one, also in a flexible box.
    const bool isRow = names(valueOf(box, "display"), {"flex", "grid"}) && !holds(box, litehtml::display_inline_text);
    // A box that used to scroll has to show all its content now, as has a pinned one that becomes
    // part of the page.
    bool grows = scrolls(box) && (isSet(valueOf(box, "height")) || isSet(valueOf(box, "max-height")) || isPinned(box));
    // Written with |= and not ||, so that each child is translated even after one of them has
    // asked to grow.
    for (size_t i = 0; i < box.get_children_count(); ++i) grows |= translate(*box.get_child(int(i)), pageWidth, isRow);

    // Put together from the old values before restyle changes the box. Among equal names the later
    // one wins: a text colour from translateBackground replaces that of translateColor.
    const std::string style = translateDisplay(box, isInFlexibleBox) + translatePosition(box) +
                              (grows ? letGrow(box) : "") + fitWidth(box, pageWidth) + translateColor(box, "color") +
                              translateBorders(box) + translateBackground(box);
    if (!style.empty()) restyle(box, style);
    // Passed up, because a fixed height further out would cut off what has grown in here.
    return grows;
}
} // namespace

void HtmlStyles::translate(litehtml::document& document, int pageWidth) {
    if (!document.root()) return;
    hideText(*document.root(), false);
    ::translate(*document.root(), pageWidth, false);
    ::wrapLines(*document.root(), false);
}

// Here the whole page counts as scrolling, so each box with nowrap loses it. The document must
// have a root; HtmlPage has checked that with its limits.
void HtmlStyles::wrapLines(litehtml::document& document) { ::wrapLines(*document.root(), true); }

bool HtmlStyles::hidesSides(litehtml::document& document) {
    const Element::ptr root = document.root();
    auto hides = [](const Element::ptr& box) {
        // For HtmlPage this is the sign that what is too wide was meant to be cut off, and that
        // the page shouldn't be scaled down.
        return box && names(valueOf(*box, "overflow") + valueOf(*box, "overflow-x"), {"hidden"});
    };
    return hides(root) || hides(root->select_one("body"));
}

void HtmlStyles::numberItems(litehtml::element& list) {
    // Negative numbers and texts without digits give 0.
    auto read = [](const char* text) { return std::clamp(std::atoi(text), 0, kHighestNumber); };
    int number = read(list.get_attr("start", "1"));
    for (size_t i = 0; i < list.get_children_count(); ++i) {
        litehtml::element& item = *list.get_child(int(i));
        // Done for elements of any kind, as lists may lie deep inside; each call keeps its own
        // count, so an inner list doesn't disturb the outer one.
        numberItems(item);
        if (item.get_display() != litehtml::display_list_item) continue;
        // A value of its own also sets the count for those after it: in a list from 3 whose second
        // item says 10, the numbers are 3, 10 and 11. Past the highest number the count stays at
        // 9999.
        number = read(item.get_attr("value", std::to_string(number).c_str()));
        item.set_attr("list_index", std::to_string(number++).c_str());
    }
}

std::string HtmlStyles::prepare(std::string text) {
    for (const char* medium : kOtherMedia) {
        for (size_t at = 0; (at = text.find(medium, at)) != text.npos; ++at) {
            const size_t end = text.find(')', at);
            if (end == text.npos) break;
            // A condition that no screen fulfils, filled up with spaces to the length of the old
            // one: "(hover: hover" becomes "(width:0" and five spaces. The closing bracket stays
            // where it is.
            std::string never = "(width:0";
            never.resize(end - at, ' ');
            text.replace(at, never.size(), never);
        }
    }
    // A medium is asked for before the page has a size of letters.
    for (size_t at = 1; (at = text.find("rem)", at)) != text.npos; ++at)
        if (std::isdigit(static_cast<unsigned char>(text[at - 1]))) text.replace(at, 4, "em) ");
    // What would stick to the edge while scrolling keeps its ordinary place. Both words have six
    // letters, so the text doesn't shift while it is searched.
    const std::string sticky = "sticky", still = "static";
    for (const std::string& rule : {"position:" + sticky, "position: " + sticky})
        for (size_t at = 0; (at = text.find(rule, at)) != text.npos; at += rule.size())
            text.replace(at + rule.size() - sticky.size(), sticky.size(), still);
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
font[size="+1"] { font-size: 1.2em !important }
font[size="+2"] { font-size: 1.5em !important }
font[size="+3"] { font-size: 2em !important }
small, rt { font-size: 0.8em }
mark { background: #ffff00 }
big { font-size: 1.2em }
sub { vertical-align: sub; font-size: 0.8em }
sup { vertical-align: super; font-size: 0.8em }
u, ins { text-decoration: underline }
s, del, strike { text-decoration: line-through }

table[border] { border: 1px solid #a89888 }
table[border] > * > tr > td, table[border] > * > tr > th { border: 1px solid #a89888 }
table[border="0"] > * > tr > td, table[border="0"] > * > tr > th { border-style: none }
[align=left] { text-align: left }
[align=center] { text-align: center }
[align=right] { text-align: right }
table[align], center table, [align] table { text-align: left }
center > table, [align=center] > table { margin-left: auto; margin-right: auto }
img[align=left] { float: left }
img[align=right] { float: right }
br[clear] { clear: both }
)";
