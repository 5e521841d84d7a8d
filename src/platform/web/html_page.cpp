/*
 * Lays out a page with litehtml and shows it as a tree of nodes, being itself the container that
 * the library calls back for fonts, sizes, pictures and drawing. The constructor does the layout,
 * and a second one with freed columns when the page is too wide. createNode then lets the document
 * draw itself, and the drawing callbacks add children to node_. Text is gathered in run_ until
 * something else is drawn, so finishRun has to come before another child is added. The library
 * counts y downwards and the nodes upwards; toNode converts.
 */
#include "platform/web/html_page.h"

#include "engine/draw/font.h"
#include "engine/node/label.h"
#include "engine/node/layer.h"
#include "engine/node/shapes.h"
#include "engine/node/sprite.h"
#include "platform/services/panel.h"
#include "platform/web/html_limits.h"
#include "platform/web/html_places.h"
#include "platform/web/html_styles.h"
#include "platform/web/html_text.h"

#include <litehtml/el_td.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace {
// What a font handle of the library points to. Face, weight and slant are not kept, as all text is
// shown in Panel::kFont.
struct PageFont {
    int size;
    unsigned decoration;
};
PageFont* fontOf(litehtml::uint_ptr handle) { return reinterpret_cast<PageFont*>(handle); }

Rect toRect(const litehtml::position& place) { return Rect(place.x, place.y, place.width, place.height); }
Color4B toColor(litehtml::web_color color) { return {color.red, color.green, color.blue, color.alpha}; }

// One that spans nothing would have the library read outside its table.
struct Cell : litehtml::el_td {
    using el_td::el_td;
    // Covers colspan and rowspan alike: for "0", or a text that is no number, the caller gets its
    // own fallback, as if the attribute were missing.
    const char* get_attr(const char* name, const char* other) const override {
        const char* value = el_td::get_attr(name, other);
        return value && std::string(name).ends_with("span") && std::atoi(value) < 1 ? other : value;
    }
};

constexpr float kLineThickness = 2;
constexpr int kUnreadable = 1; // a font of this size is meant to hide its text
constexpr Color4B kPaper{255, 255, 255, 255};
// Goes after the page's own text, for the second layout: with !important it outdoes the fixed
// widths that cells were given.
constexpr const char* kFreeColumns = "<style>td, th { width: auto !important }</style>";
constexpr float kSmallest = 0.6f; // of its size, to show a page whole that was made for wider screens
} // namespace

// Words of one line that follow one another: the library hands out Japanese texts letter by letter.
struct HtmlPage::Run {
    std::string text;
    PageFont font;
    Color4B color;
    litehtml::position place;

    // Widths are rounded to whole units, so a neighbour may be off by one: a run that ends at 100
    // takes a piece that begins at 99, 100 or 101.
    bool isContinuedBy(const PageFont& other, Color4B otherColor, const litehtml::position& next) const {
        return font.size == other.size && font.decoration == other.decoration && color == otherColor &&
               place.y == next.y && std::abs(place.right() - next.x) <= 1;
    }
};

HtmlPage::HtmlPage(const std::string& html, const std::string& url, Size view, Resources resources)
    : url_(url), view_(view), width_(view.width), resources_(std::move(resources)) {
    // A page that is turned away leaves document_ null. The public methods check for that, and
    // createNode gives an empty node of the view's size.
    if (!HtmlLimits::canBeRead(html)) return;
    context_.load_master_stylesheet(HtmlStyles::kMasterStyle);
    layOut(html, false);
    // A page that hides what sticks out at its sides is left as it is: its width is no reason to
    // make it smaller.
    if (!document_ || document_->width() <= int(view_.width) || HtmlStyles::hidesSides(*document_)) return;
    // Again from the beginning: the library keeps the columns that it has seen.
    url_ = url;
    // The first layout has left its marks: a base address may have changed url_, and import_css
    // gives no text for a sheet that is already in this set.
    imported_.clear();
    layOut(html + kFreeColumns, true);
    // In a view of 600 a page may count as up to 1000 wide; one of 1200 is held at 1000 and sticks
    // out. If the freed columns now fit, the width is 600 again and nothing is scaled.
    if (document_) width_ = std::clamp(float(document_->width()), view_.width, view_.width / kSmallest);
}

// The order matters: translate changes how boxes are displayed, so the limits are checked after
// it, and before render, which is the costly step. A document beyond the limits is dropped
// unrendered.
void HtmlPage::layOut(const std::string& html, bool isTooWide) {
    document_ = litehtml::document::createFromUTF8(HtmlStyles::prepare(html).c_str(), this, &context_);
    if (document_) HtmlStyles::translate(*document_, int(view_.width));
    if (document_ && !HtmlLimits::canBeLaidOut(*document_)) document_ = nullptr;
    if (!document_) return;
    // Lines that may not break would keep the page wide even with its columns freed.
    if (isTooWide) HtmlStyles::wrapLines(*document_);
    document_->render(int(view_.width));
    HtmlStyles::numberItems(*document_->root());
}

HtmlPage::~HtmlPage() { document_ = nullptr; } // gives its fonts back

Node* HtmlPage::createNode() {
    node_ = Node::create();
    node_->setContentSize(view_);
    if (document_) {
        const float scale = view_.width / width_;
        node_->setScale(scale);
        // The height is divided by the scale, so that the paper still fills the view once it is
        // shrunk: at 0.6 a view 900 high needs 1500.
        node_->setContentSize(Size(width_, std::max(view_.height / scale, float(document_->height()))));
        node_->addChild(ColorLayer::create(kPaper, width_, node_->getContentSize().height));
        document_->draw(0, 0, 0, nullptr);
    }
    // The last line of text is still in run_, since nothing was drawn after it. It needs node_, so
    // this comes before node_ is given away.
    finishRun();
    return std::exchange(node_, nullptr);
}

std::string HtmlPage::getLinkAt(Vec2 point) {
    // Otherwise a point without a link would give the link of the call before. A click is passed
    // up from the element to an anchor around it, which calls on_anchor_click before on_click
    // returns.
    clicked_.clear();
    if (!document_ || !document_->root()) return "";
    const int x = int(point.x), y = int(point.y);
    const auto element = document_->root()->get_element_by_point(x, y, x, y);
    if (element) element->on_click();
    return clicked_;
}

float HtmlPage::getTopOf(const std::string& fragment) const {
    return document_ ? HtmlPlaces::getTopOf(*document_, fragment) : 0;
}

std::string HtmlPage::getText() const {
    std::string text;
    if (document_ && document_->root()) document_->root()->get_text(text);
    return text;
}

// ---- drawing: into nodes, with y up -----------------------------------------------------------------

Vec2 HtmlPage::toNode(float x, float y) const { return {x, node_->getContentSize().height - y}; }

// With clips inside one another, missing a single one is enough. What lies partly inside is drawn
// whole.
bool HtmlPage::isClipped(const litehtml::position& place) const {
    return std::any_of(clips_.begin(), clips_.end(), [&](auto& clip) { return !clip.does_intersect(&place); });
}

void HtmlPage::addQuad(const litehtml::position& place, litehtml::web_color color) {
    if (color.alpha == 0 || place.width <= 0 || place.height <= 0 || isClipped(place)) return;
    // Text that came earlier has to become a child earlier, or it would lie above this quad.
    finishRun();
    ColorLayer* quad = ColorLayer::create(toColor(color), place.width, place.height);
    // A layer is placed by its lower left corner: on a page 1000 high, a quad at y 100 with a
    // height of 50 goes to 850.
    quad->setPosition(toNode(place.x, place.bottom()));
    node_->addChild(quad);
}

void HtmlPage::draw_text(Handle, const char* text, Handle font, litehtml::web_color color,
                         const litehtml::position& place) {
    // A line of text is shown whole or not at all, and its middle decides: at y 100 with a height
    // of 30, the strip at 115 has to meet the clips.
    const litehtml::position middle(place.x, place.y + place.height / 2, place.width, 1);
    if (isClipped(middle) || fontOf(font)->size <= kUnreadable) return;
    if (run_ && run_->isContinuedBy(*fontOf(font), toColor(color), place)) {
        run_->text += text;
        // Measured to the end of the new piece, so that a gap of one unit between the two is
        // counted in.
        run_->place.width = place.right() - run_->place.x;
        return;
    }
    finishRun();
    run_.reset(new Run{text, *fontOf(font), toColor(color), place});
}

void HtmlPage::finishRun() {
    // Taken out of run_ first: the lines below go through addQuad, which calls this function again
    // and must find nothing there.
    const std::unique_ptr<Run> run = std::move(run_);
    if (!run || run->text.find_first_not_of(" \n\t") == std::string::npos) return;
    Label* label = Label::createWithTTF(run->text, Panel::kFont, run->font.size);
    label->setTextColor(run->color);
    label->setAnchorPoint(Vec2(0, 0.5f));
    label->setPosition(toNode(run->place.x, run->place.y + run->place.height / 2.f));
    node_->addChild(label);

    // `part` is the share of the height from the top: for a run at y 100 that is 30 high, the
    // underline lies at 127 and the line through it at 115.
    auto addLine = [&](float part) {
        const int y = run->place.y + int(run->place.height * part);
        addQuad({run->place.x, y, run->place.width, int(kLineThickness)},
                litehtml::web_color(run->color.r, run->color.g, run->color.b, run->color.a));
    };
    if (run->font.decoration & litehtml::font_decoration_underline) addLine(0.9f);
    if (run->font.decoration & litehtml::font_decoration_linethrough) addLine(0.5f);
}

void HtmlPage::draw_list_marker(Handle, const litehtml::list_marker& marker) {
    // The library lists its numbered kinds from this one on. Those that arrive here get plain
    // digits whatever their script, set against the right edge of the marker's box, so that "9."
    // and "10." end at the same place.
    if (marker.marker_type >= litehtml::list_style_type_armenian) {
        const std::string number = std::to_string(marker.index) + ".";
        litehtml::position place = marker.pos;
        place.width = text_width(number.c_str(), marker.font);
        place.x = marker.pos.right() - place.width;
        return draw_text(0, number.c_str(), marker.font, marker.color, place);
    }
    finishRun();
    DrawNode* dot = DrawNode::create();
    dot->drawDot(toNode(marker.pos.x + marker.pos.width / 2.f, marker.pos.y + marker.pos.height / 2.f),
                 marker.pos.width / 2.f, Color4F(toColor(marker.color)));
    node_->addChild(dot);
}

void HtmlPage::draw_background(Handle, const litehtml::background_paint& paint) {
    litehtml::position place = paint.clip_box;
    const Size all = node_->getContentSize();
    // The root's colour fills the whole node, also below the end of a page that is shorter than
    // the view.
    if (paint.is_root) place = {0, 0, int(all.width), int(all.height)};
    addQuad(place, paint.color);
    if (!paint.image.empty() && !isClipped(place)) addPicture(paint);
}

void HtmlPage::addPicture(const litehtml::background_paint& paint) {
    Texture* texture = resources_.picture(HtmlText::resolve(paint.baseurl.empty() ? url_ : paint.baseurl, paint.image));
    if (!texture) return;
    finishRun();
    const Rect whole(paint.position_x, paint.position_y, paint.image_size.width, paint.image_size.height);
    const Rect shown = whole.intersection(toRect(paint.clip_box));
    // Has to come before across and down are used, since they divide by the size of the whole
    // picture.
    if (shown.size.width == 0 || shown.size.height == 0) return;
    const Size size = texture->getContentSize();
    auto across = [&](float x) { return x / whole.size.width * size.width; };
    auto down = [&](float y) { return y / whole.size.height * size.height; };

    Sprite* picture = Sprite::createWithTexture(texture);
    // Only the visible part is cut out of the texture. A picture 200 wide that begins 50 left of
    // its box, from a texture 400 wide, starts at 100 in the texture; the scale of 0.5 brings it
    // back to page units.
    picture->setTextureRect({across(shown.minX() - whole.minX()), down(shown.minY() - whole.minY()),
                             across(shown.size.width), down(shown.size.height)});
    picture->setAnchorPoint(Vec2(0, 1));
    picture->setPosition(toNode(shown.minX(), shown.minY()));
    picture->setScale(whole.size.width / size.width, whole.size.height / size.height);
    node_->addChild(picture);
}

void HtmlPage::draw_borders(Handle, const litehtml::borders& borders, const litehtml::position& place, bool) {
    auto addSide = [&](const litehtml::border& side, int x, int y, int width, int height) {
        if (side.style > litehtml::border_style_hidden) addQuad({x, y, width, height}, side.color);
    };
    const int thinnest = int(std::ceil(1 / node_->getScaleX())); // or it would vanish between two pixels
    // A side without width stays at 0, and addQuad drops it. At a scale of 0.6 the others are at
    // least 2 thick.
    auto thicknessOf = [&](const litehtml::border& side) { return side.width ? std::max(side.width, thinnest) : 0; };
    const int left = thicknessOf(borders.left), right = thicknessOf(borders.right), top = thicknessOf(borders.top),
              bottom = thicknessOf(borders.bottom);
    addSide(borders.top, place.x, place.y, place.width, top);
    addSide(borders.bottom, place.x, place.bottom() - bottom, place.width, bottom);
    addSide(borders.left, place.x, place.y, left, place.height);
    addSide(borders.right, place.right() - right, place.y, right, place.height);
}

void HtmlPage::set_clip(const litehtml::position& place, const litehtml::border_radiuses&, bool validX, bool validY) {
    litehtml::position clip = place;
    constexpr int kFar = 1 << 20;
    // A direction that isn't limited reaches about a million units both ways, so that it shuts
    // nothing out. An entry is pushed in any case, because del_clip takes one off for each call.
    if (!validX) clip.x = -kFar, clip.width = 2 * kFar;
    if (!validY) clip.y = -kFar, clip.height = 2 * kFar;
    clips_.push_back(clip);
}

// ---- fonts, in agreement with the labels ------------------------------------------------------------

HtmlPage::Handle HtmlPage::create_font(const char*, int size, int, litehtml::font_style, unsigned decoration,
                                       litehtml::font_metrics* metrics) {
    // A size of 0 becomes 1, which draw_text takes for hidden text.
    size = std::clamp(size, 1, 200);
    Font* font = Font::get(Panel::kFont);
    metrics->height = int(std::lround(font->getLineHeight(size)));
    // Labels are centred on their line, and the baseline lies below that middle: with a line
    // height of 30 and a baseline of -10, the ascent is 25 and the descent 5. The descent is the
    // remainder, so that both add up to the height in spite of rounding.
    metrics->ascent = int(std::lround(font->getLineHeight(size) / 2 + std::abs(font->getBaseline(size))));
    metrics->descent = metrics->height - metrics->ascent;
    metrics->x_height = size / 2;
    // Belongs to the library until it calls delete_font.
    return reinterpret_cast<Handle>(new PageFont{size, decoration});
}

void HtmlPage::delete_font(Handle font) { delete fontOf(font); }

// Has to measure with the same font as finishRun writes. The sum is rounded once, at the end, so
// that the fractions of single letters don't add up to an error.
int HtmlPage::text_width(const char* text, Handle handle) {
    Font* font = Font::get(Panel::kFont);
    const std::string all = text;
    float width = 0;
    for (size_t at = 0; at < all.size();)
        width += font->getAdvance(HtmlText::nextCharacter(all, at), fontOf(handle)->size);
    return int(std::lround(width));
}

void HtmlPage::split_text(const char* text, const std::function<void(const char*)>& onWord,
                          const std::function<void(const char*)>& onSpace) {
    HtmlText::split(text, onWord, onSpace);
}

// ---- surroundings -----------------------------------------------------------------------------------

litehtml::element::ptr HtmlPage::create_element(const char* tag, const litehtml::string_map&,
                                                const litehtml::document::ptr& document) {
    const std::string name = tag;
    // With null the library makes its usual element for the tag.
    return name == "td" || name == "th" ? std::make_shared<Cell>(document) : nullptr;
}

void HtmlPage::get_image_size(const char* source, const char* base, litehtml::size& size) {
    // Without a texture the picture takes up no room.
    size = {};
    Texture* texture = resources_.picture(HtmlText::resolve(base && *base ? base : url_, source));
    if (!texture) return;
    // Never enlarged: a texture of 1200 by 800 in a view of 600 counts as 600 by 400, one of 300
    // stays as it is.
    const float scale = std::min(1.f, view_.width / texture->getPixelsWide()); // nobody can scroll to the right
    size.width = int(texture->getPixelsWide() * scale);
    size.height = int(texture->getPixelsHigh() * scale);
}

void HtmlPage::import_css(std::string& text, const std::string& url, std::string& base) {
    // The address may still have its quotes, and both are cut off: 'a.css' gives a.css.
    const size_t quotes = url.find_first_of("\"'") == 0 ? 1 : 0;
    const std::string address =
        HtmlText::resolve(base.empty() ? url_ : base, url.substr(quotes, url.size() - 2 * quotes));
    // A sheet that was imported before leaves `text` as it is, which ends a circle of sheets that
    // import one another. A new one is prepared just as the page itself is.
    if (imported_.insert(address).second) text = HtmlStyles::prepare(resources_.style(address));
    // Relative addresses within the sheet count from the sheet, not from the page.
    base = address;
}

void HtmlPage::set_base_url(const char* url) {
    // An address that can't be resolved leaves the page's own in force.
    const std::string base = url ? HtmlText::resolve(url_, url) : "";
    if (!base.empty()) url_ = base;
}

void HtmlPage::on_anchor_click(const char* url, const litehtml::element::ptr&) {
    clicked_ = HtmlText::resolve(url_, url);
}

void HtmlPage::get_client_rect(litehtml::position& client) const {
    client = {0, 0, int(view_.width), int(view_.height)};
}

void HtmlPage::get_media_features(litehtml::media_features& media) const {
    media.type = litehtml::media_type_screen;
    // The view's width, also in the second layout: conditions in the style sheets get the same
    // answer both times.
    media.width = media.device_width = int(view_.width);
    media.height = media.device_height = int(view_.height);
    media.color = 8;
    media.resolution = 96;
}

void HtmlPage::get_language(std::string& language, std::string& culture) const {
    language = "ja";
    culture = "JP";
}
