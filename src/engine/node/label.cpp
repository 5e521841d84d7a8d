/*
 * Sets text in lines and draws it as textured quads. The text is decoded into characters, Setter
 * breaks them into lines, and Impl::layOut makes pens, line count and content size of these.
 * Changes that move letters lay out again; outline and shadow just set drawnFor to 0, so that the
 * next draw makes new quads. Colors are mixed in while drawing. The font must be set before the
 * first layout.
 */
#include "engine/node/label.h"

#include "engine/app/director.h"
#include "engine/draw/font.h"
#include "engine/draw/line_break.h"
#include "engine/draw/renderer.h"

#include <algorithm>
#include <map>

namespace {

constexpr float kSmallestSize = 1; // callers divide by the font size
// Whatever system font is asked for, this one has all the letters of the game.
const char* const kSystemFont = "fonts/FOT-NewRodinPro-DB.otf";

// One code for each character; a damaged byte counts as one.
std::vector<char32_t> decode(const std::string& text) {
    std::vector<char32_t> letters;
    letters.reserve(text.size());
    for (size_t i = 0; i < text.size();) {
        const unsigned char first = text[i++];
        // The first byte tells how many continuation bytes belong to it. A stray continuation
        // byte, or one from 0xf8 up, has none and becomes U+FFFD.
        const int more = first < 0xc0 ? 0 : first < 0xe0 ? 1 : first < 0xf0 ? 2 : first < 0xf8 ? 3 : 0;
        // With n bytes to follow, the low 6 - n bits count: E3 81 82 gives 3, then 0xc1, then
        // 0x3042. A sequence that is cut short ends before the first byte that doesn't continue
        // it, and that byte starts a character of its own.
        char32_t letter = more ? first & (0x3f >> more) : first < 0x80 ? first : 0xfffd;
        for (int k = 0; k < more && i < text.size() && (text[i] & 0xc0) == 0x80; ++k)
            letter = letter << 6 | (text[i++] & 0x3f);
        letters.push_back(letter);
    }
    return letters;
}

// Control characters, line breaks among them, have no width and are not drawn, but they keep their
// index in the text.
bool isInvisible(char32_t letter) { return letter < 0x20 || letter == 0x7f; }
bool isSpace(char32_t letter) { return letter == ' ' || letter == 0x3000; }

// A half-open range of character indexes. The line break that ends a line lies outside it.
struct Line {
    size_t begin = 0;
    size_t end = 0;
    float width = 0;
};

struct Layout {
    std::vector<Line> lines;
    float width = 0;
};

// Shared by Label::measure and Impl::layOut, so that measured and shown text break at the same
// places.
class Setter {
public:
    Setter(Font* font, float size) : font_(font), size_(size) {}

    float advance(char32_t letter) const { return isInvisible(letter) ? 0 : font_->getAdvance(letter, size_); }

    // `width` 0 is free.
    Layout set(const std::vector<char32_t>& letters, float width) const {
        // A line may exceed the width by this much; otherwise float rounding could wrap text in a
        // box of just its own width.
        constexpr float kRounding = 0.01f;
        Layout layout;
        Line line;
        size_t breakAt = 0; // the latest place where this line may end
        float widthThere = 0;
        // `next` differs from `end` only at a line break, which belongs to neither line. breakAt
        // moves along, so a new line begins with no place to break.
        const auto finish = [&](size_t end, float lineWidth, size_t next) {
            layout.lines.push_back({line.begin, end, lineWidth});
            layout.width = std::max(layout.width, lineWidth);
            line = {next, next, 0};
            breakAt = next;
        };
        for (size_t i = 0; i < letters.size(); ++i) {
            if (letters[i] == '\n') {
                finish(i, line.width, i + 1);
                continue;
            }
            // Asked before the letter's own width is added, so widthThere covers just the letters
            // before it, trailing spaces included.
            if (i > line.begin && mayBreakLine(letters[i - 1], letters[i])) {
                breakAt = i;
                widthThere = line.width;
            }
            const float step = advance(letters[i]);
            // Spaces hang over the edge and begin no line.
            if (width > 0 && i > line.begin && line.width + step > width + kRounding && !isSpace(letters[i])) {
                // With width 50 and letters of 10, the "e" of "abc defg" would reach 60. If a
                // break is allowed before "d", the line ends there with width 40, its space
                // included. If the line has no such place, it is cut right before the letter that
                // doesn't fit.
                const bool inWord = breakAt <= line.begin;
                const size_t next = inWord ? i : breakAt;
                finish(next, std::min(inWord ? line.width : widthThere, width), next);
                // The letters from the break up to this one move to the new line, so their widths
                // are summed again: in the example 10 for "d".
                for (size_t k = next; k < i; ++k) line.width += advance(letters[k]);
            }
            line.width += step;
        }
        // Closes the last line even when it is empty: a text that ends in a line break gets one
        // more line, and an empty text has one. Spaces that hang over the edge don't make a line
        // wider than the box.
        finish(letters.size(), width > 0 ? std::min(line.width, width) : line.width, letters.size());
        return layout;
    }

private:
    Font* font_;
    float size_;
};

struct Placed {
    size_t index; // among the characters
    char32_t letter;
    Vec2 pen; // on the baseline
};

struct Shadow {
    Color4B color;
    Size offset;
    int blur = 0;
};

} // namespace

struct Label::Impl {
    class ColoredLetter : public Letter {
    public:
        void setColor(Color3B color) override {
            own = true;
            this->color = color;
        }
        Vec2 getPosition() const override { return middle; }

        Vec2 middle;
        Color3B color;
        // False until setColor is called, so a letter that was only asked for keeps the label's
        // color.
        bool own = false;
    };

    RefPtr<Font> font;
    std::string text;
    // The decoded text. Letter indexes count in here, not in the bytes of `text`.
    std::vector<char32_t> letters;
    // Only letters that can be seen, in rising order of index; the binary search in layOut relies
    // on that order.
    std::vector<Placed> placed;
    // A map leaves its elements in place when others are added, so pointers from getLetter hold
    // until the text changes.
    std::map<int, ColoredLetter> touched; // those that someone asked for
    float size = kSmallestSize;
    float lineHeight = 0; // 0: the font's own
    int lines = 0;
    Size dimensions;
    TextHAlignment horizontal = TextHAlignment::LEFT;
    TextVAlignment vertical = TextVAlignment::TOP;
    Color4B textColor{255, 255, 255, 255};
    Color4B outlineColor;
    int outline = 0;
    std::optional<Shadow> shadow;
    BlendFunc blend;

    // The letters as they were last drawn, in the label's space.
    struct Quad {
        // Points to the font's glyph, so quads must be made anew when the font generation changes.
        const Glyph* glyph;
        size_t index;
        Vec2 place;
    };
    std::vector<Quad> fill, edge, shade;
    float drawnFor = 0; // pixels per point; 0: to be made again
    unsigned generation = 0;
    // `enlarged` is the extra scale at which glyphs are made, `lastScale` the world scale that
    // followScale saw last.
    float enlarged = 1, lastScale = 1;

    float lineStep() const { return lineHeight > 0 ? lineHeight : font->getLineHeight(size); }
    void layOut(Label* label);
    void followScale(float scale);
    void prepare(float scale);
    void collect(std::vector<Quad>& quads, const GlyphLook& look, Vec2 offset, float scale) const;
    void drawQuads(const std::vector<Quad>& quads, Color4B shared, bool ownColors, Label* label) const;
};

// ---- measuring --------------------------------------------------------------------------------

void Label::Impl::layOut(Label* label) {
    // The pens are about to change, so quads made from the old ones must not be drawn again.
    drawnFor = 0;
    placed.clear();
    const Setter setter(font, size);
    const Layout layout = setter.set(letters, dimensions.width);
    // Setter gives one line even for an empty text. It counts as none here, which leaves the label
    // without height unless the dimensions set one.
    lines = text.empty() ? 0 : int(layout.lines.size());
    const float step = lineStep();
    const float textHeight = step * lines;
    const Size whole(dimensions.width > 0 ? dimensions.width : layout.width,
                     dimensions.height > 0 ? dimensions.height : textHeight);

    const float sideShare = horizontal == TextHAlignment::LEFT ? 0 : horizontal == TextHAlignment::CENTER ? 0.5f : 1;
    const float topShare = vertical == TextVAlignment::TOP ? 0 : vertical == TextVAlignment::CENTER ? 0.5f : 1;
    // The middle of the first line, y counting upward. In a box 100 high with two lines of 20,
    // centered, it is 100 - 30 - 10 = 60, and the second line's is 40. Text higher than the box
    // makes the spare height negative and sticks out by the same rule.
    float middle = whole.height - (whole.height - textHeight) * topShare - step / 2;
    for (const Line& line : layout.lines) {
        Vec2 pen((whole.width - line.width) * sideShare, middle + font->getBaseline(size));
        for (size_t i = line.begin; i < line.end; ++i) {
            const char32_t letter = letters[i];
            // Spaces are not placed, but they still move the pen on.
            if (!isInvisible(letter) && !isSpace(letter)) placed.push_back({i, letter, pen});
            pen.x += setter.advance(letter);
        }
        middle -= step;
    }
    // Letters that were handed out follow to their new places. setString has emptied the map if
    // the text is a new one, so each index is found again.
    for (auto& [index, letter] : touched) {
        const auto at = std::lower_bound(placed.begin(), placed.end(), size_t(index),
                                         [](auto& p, size_t i) { return p.index < i; });
        if (at == placed.end()) continue;
        // Half the advance to the right, and from the baseline back to the middle of the line.
        letter.middle = at->pen + Vec2(setter.advance(at->letter) / 2, -font->getBaseline(size));
    }
    label->setContentSize(whole);
}

// Gives the content size that a label of the same text, font and box would get, provided that the
// size is at least kSmallestSize and the label keeps the font's own line height.
Size Label::measure(const std::string& text, const std::string& font, float size, Size dimensions) {
    Font* found = Font::get(font);
    const Layout layout = Setter(found, size).set(decode(text), dimensions.width);
    const float height = text.empty() ? 0 : layout.lines.size() * found->getLineHeight(size);
    return Size(dimensions.width > 0 ? dimensions.width : layout.width,
                dimensions.height > 0 ? dimensions.height : height);
}

// ---- making one -------------------------------------------------------------------------------

Label::Label() : impl_(std::make_unique<Impl>()) { setAnchorPoint(Vec2(0.5f, 0.5f)); }
// Stands here because the unique_ptr needs the complete Impl to delete it.
Label::~Label() = default;

Label* Label::createWithTTF(const std::string& text, const std::string& font, float size, Size dimensions,
                            TextHAlignment alignment, TextVAlignment vertical) {
    Label* label = createObject<Label>();
    Impl& impl = *label->impl_;
    impl.font = Font::get(font);
    impl.size = std::max(size, kSmallestSize);
    impl.dimensions = dimensions;
    impl.horizontal = alignment;
    impl.vertical = vertical;
    // Comes last, since it lays out and needs the font, size, box and alignment for that.
    label->setString(text);
    return label;
}

Label* Label::createWithSystemFont(const std::string& text, const std::string&, float size, Size dimensions,
                                   TextHAlignment alignment, TextVAlignment vertical) {
    return createWithTTF(text, kSystemFont, size, dimensions, alignment, vertical);
}

Label* Label::createWithBMFont(const std::string& file, const std::string& text, TextHAlignment alignment,
                               int maxLineWidth) {
    Font* font = Font::getBitmap(file);
    if (!font) return nullptr;
    Label* label = createObject<Label>();
    Impl& impl = *label->impl_;
    impl.font = font;
    // The font's line height serves as the size, so getFontSize returns it for such a label. A
    // maxLineWidth of 0 leaves the lines free.
    impl.size = font->getLineHeight(0);
    impl.dimensions.width = maxLineWidth;
    impl.horizontal = alignment;
    label->setString(text);
    return label;
}

Label* Label::createWithFontDefinition(const std::string& text, const FontDefinition& definition) {
    Label* label = createWithTTF(text, definition.name, definition.size, definition.dimensions, definition.alignment,
                                 definition.verticalAlignment);
    label->setColor(definition.color);
    if (definition.shadow) {
        // Clamped before the cast, because a product outside of 0 to 255 doesn't fit a uint8_t. An
        // opacity of 0.5 becomes 127.
        const Color4B color(0, 0, 0, uint8_t(std::clamp(definition.shadowOpacity, 0.f, 1.f) * 255));
        label->enableShadow(color, definition.shadowOffset, int(definition.shadowBlur));
    }
    return label;
}

// ---- what it says and how ---------------------------------------------------------------------

void Label::setString(const std::string& text) {
    // The same text again costs nothing and keeps the letters' own colors. Empty text goes on
    // regardless: a new label's text is empty already, and it still needs its first layout.
    if (text == impl_->text && !text.empty()) return;
    impl_->text = text;
    impl_->letters = decode(text);
    // The old indexes mean nothing in the new text. Pointers from getLetter end here.
    impl_->touched.clear();
    impl_->layOut(this);
}

const std::string& Label::getString() const { return impl_->text; }
// The color is applied at each draw, so neither the layout nor the quads depend on it.
void Label::setTextColor(Color4B color) { impl_->textColor = color; }
float Label::getFontSize() const { return impl_->size; }
Size Label::getDimensions() const { return impl_->dimensions; }
float Label::getLineHeight() const { return impl_->lineStep(); }
int Label::getStringNumLines() const { return impl_->lines; }

void Label::setFontSize(float size) {
    impl_->size = std::max(size, kSmallestSize);
    impl_->layOut(this);
}

void Label::setHorizontalAlignment(TextHAlignment alignment) { setAlignment(alignment, impl_->vertical); }
void Label::setVerticalAlignment(TextVAlignment alignment) { setAlignment(impl_->horizontal, alignment); }

void Label::setAlignment(TextHAlignment horizontal, TextVAlignment vertical) {
    impl_->horizontal = horizontal;
    impl_->vertical = vertical;
    impl_->layOut(this);
}

void Label::setDimensions(float width, float height) {
    impl_->dimensions = Size(width, height);
    impl_->layOut(this);
}

void Label::setLineHeight(float height) {
    // With 0 or less, lineStep goes back to the font's own height.
    impl_->lineHeight = height;
    impl_->layOut(this);
}

void Label::enableOutline(Color4B color, int width) {
    impl_->outlineColor = color;
    impl_->outline = width;
    // An outline takes no room in the layout, so only the quads are made again. A width of 0 turns
    // it off.
    impl_->drawnFor = 0;
}

void Label::enableShadow(Color4B color, Size offset, int blur) {
    impl_->shadow = Shadow{color, offset, blur};
    impl_->drawnFor = 0;
}

Label::Letter* Label::getLetter(int index) {
    const auto& placed = impl_->placed;
    // Null for a space, a control character or an index outside of the text, since none of these
    // is placed.
    const auto found = std::find_if(placed.begin(), placed.end(), [=](auto& p) { return int(p.index) == index; });
    if (found == placed.end()) return nullptr;
    // Made at the first call; later calls for the same index return the same letter with the color
    // it was given.
    Impl::ColoredLetter& letter = impl_->touched[index];
    letter.middle = found->pen + Vec2(impl_->font->getAdvance(found->letter, impl_->size) / 2,
                                      -impl_->font->getBaseline(impl_->size));
    return &letter;
}

void Label::setBlendFunc(BlendFunc blend) { impl_->blend = blend; }
BlendFunc Label::getBlendFunc() const { return impl_->blend; }

// ---- drawing ----------------------------------------------------------------------------------

// Letters stand on whole pixels, so that they stay sharp.
void Label::Impl::collect(std::vector<Quad>& quads, const GlyphLook& look, Vec2 offset, float scale) const {
    quads.clear();
    for (const Placed& letter : placed) {
        const Glyph& glyph = font->getGlyph(letter.letter, look, scale);
        if (!glyph.texture) continue;
        // At 2 pixels per point, a pen at 10.3 is pixel 20.6, rounds to 21 and stands at 10.5. The
        // shadow's offset is added after rounding.
        const Vec2 pen(std::round(letter.pen.x * scale) / scale, std::round(letter.pen.y * scale) / scale);
        quads.push_back({&glyph, letter.index, pen + offset + Vec2(glyph.x, glyph.y)});
    }
}

// Letters that stay enlarged are drawn as large as they stand, or they would blur. While they grow, they keep their size.
void Label::Impl::followScale(float scale) {
    constexpr float kNoticed = 1.05f;
    // The scale counts as settled when two draws in a row see the same. Growing over 1, 1.5, 2, 2,
    // the label keeps glyphs for 1 until the second 2, and then has them made for 2. Up to 1.05
    // the normal ones serve.
    if (scale == lastScale) enlarged = scale > kNoticed ? scale : 1;
    lastScale = scale;
}

void Label::Impl::prepare(float scale) {
    const unsigned now = Font::getGeneration();
    if (drawnFor == scale && generation == now) return;
    drawnFor = scale;
    // Read before the glyphs are fetched: if the generation changes while they are collected, the
    // next call sees the difference and starts over.
    generation = now;
    const float edgeWidth = float(outline);
    collect(fill, {size, 0, 0}, Vec2(), scale);
    // An outline gets its own wider glyphs, drawn behind the plain ones. The shadow uses the same
    // edge width, so it has the outlined shape.
    if (outline) collect(edge, {size, edgeWidth, 0}, Vec2(), scale);
    if (shadow)
        collect(shade, {size, edgeWidth, float(shadow->blur)}, Vec2(shadow->offset.width, shadow->offset.height),
                scale);
}

void Label::Impl::drawQuads(const std::vector<Quad>& quads, Color4B shared, bool ownColors, Label* label) const {
    Renderer* renderer = Director::getInstance()->getRenderer();
    // The color's alpha and the node's displayed opacity multiply; 128 and 128 give 64.
    const uint8_t opacity = uint8_t(shared.a * label->getDisplayedOpacity() / 255);
    const Color4B usual = premultiply(Color3B(shared), opacity);
    for (const Quad& quad : quads) {
        Color4B color = usual;
        if (ownColors && !touched.empty()) {
            const auto letter = touched.find(int(quad.index));
            // An own color replaces both the text color and the node's, but fades with the label
            // all the same.
            if (letter != touched.end() && letter->second.own) color = premultiply(letter->second.color, opacity);
        }
        const Glyph& glyph = *quad.glyph;
        const float left = quad.place.x, low = quad.place.y, right = left + glyph.width, high = low + glyph.height;
        const Vertex corners[4] = {{left, low, glyph.left, glyph.bottom, color},
                                   {right, low, glyph.right, glyph.bottom, color},
                                   {left, high, glyph.left, glyph.top, color},
                                   {right, high, glyph.right, glyph.top, color}};
        renderer->drawQuad(corners, glyph.texture, blend, label->getProgramState());
    }
}

void Label::draw() {
    Renderer* renderer = Director::getInstance()->getRenderer();
    const Transform& world = renderer->getTransform();
    // Comes before the early return, so that the scale is followed in frames that draw nothing
    // too.
    impl_->followScale(world.a);
    if (!renderer->isDrawing() || impl_->placed.empty()) return;
    const float scale = renderer->getPixelsPerPoint(), size = impl_->enlarged;
    // Pixels per unit of the label's own space: 2 pixels per point and an enlargement of 1.5 ask
    // for glyphs at scale 3.
    impl_->prepare(scale * size);

    // Unless it is turned, shrunk or growing, the whole label stands on whole pixels as well.
    Transform onPixels;
    if (world.a == size && world.b == 0 && world.c == 0 && world.d == size) {
        // The shift to the nearest whole pixel. At 2 pixels per point, a label at 10.3 belongs at
        // 10.5 and moves by 0.2. It is divided by the enlargement because the world transform will
        // multiply it again.
        onPixels.tx = (std::round(world.tx * scale) / scale - world.tx) / size;
        onPixels.ty = (std::round(world.ty * scale) / scale - world.ty) / size;
    }
    renderer->pushTransform(onPixels);
    const Color3B node = getDisplayedColor();
    const Color4B& text = impl_->textColor;
    // Text color and node color multiply channel by channel: 200 under 128 gives 100. The node's
    // opacity is left out here, as drawQuads brings it in.
    const Color4B letters(uint8_t(text.r * node.r / 255), uint8_t(text.g * node.g / 255),
                          uint8_t(text.b * node.b / 255), text.a);
    // From back to front. Shadow and outline keep one color throughout; just the fill takes the
    // letters' own.
    if (impl_->shadow) impl_->drawQuads(impl_->shade, impl_->shadow->color, false, this);
    if (impl_->outline) impl_->drawQuads(impl_->edge, impl_->outlineColor, false, this);
    impl_->drawQuads(impl_->fill, letters, true, this);
    renderer->popTransform();
}
