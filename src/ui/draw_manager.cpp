/*
 * Builds labels and plain rectangles and fits them to a given space. For a text with colour tags,
 * readSpans cuts it into pieces of one colour each; the label is made from the joined pieces and
 * then coloured letter by letter. Shortening works on a finished label: it is measured, cut and
 * measured again until it fits.
 */
#include "ui/draw_manager.h"

#include "engine/node/label.h"
#include "engine/node/sprite.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

#include <algorithm>
#include <string_view>
#include <vector>

namespace {

constexpr std::string_view kOpen = "<color=";
constexpr std::string_view kClose = "</color>";
// Seven characters of "<color=", six digits and ">" make 14.
constexpr size_t kOpenLength = kOpen.size() + 7; // with the digits and ">"

struct Span {
    std::string text;
    Color3B color;
};

// Reads two hex digits: "F7" is 15 * 16 + 7 = 247. A missing or wrong digit makes the whole
// channel 255.
uint8_t readChannel(std::string_view digits) {
    int value = 0;
    for (int i = 0; i < 2; ++i) {
        const char c = i < static_cast<int>(digits.size()) ? digits[i] : ' ';
        if (c >= '0' && c <= '9') value = value * 16 + c - '0';
        else if (c >= 'a' && c <= 'f') value = value * 16 + c - 'a' + 10;
        else if (c >= 'A' && c <= 'F') value = value * 16 + c - 'A' + 10;
        else return 255;
    }
    return static_cast<uint8_t>(value);
}

Color3B readColor(std::string_view digits) {
    // The start is held within the text because substr throws beyond its end; a short colour thus
    // gives empty digits and 255. "F73170" becomes 247, 49, 112.
    const auto channel = [&](size_t n) { return readChannel(digits.substr(std::min(2 * n, digits.size()), 2)); };
    return {channel(0), channel(1), channel(2)};
}

// Each round handles at most one opening and one closing tag. "A<color=F73170>B</color>C" gives A
// in the default colour and B in its own in the first round; the second finds no tag, and C
// follows in the default colour.
std::vector<Span> readSpans(std::string_view text, Color3B defaultColor) {
    std::vector<Span> spans;
    Color3B color = defaultColor;
    // Cuts off the text before a tag in the colour that holds so far, so it has to run before the
    // colour changes. Empty pieces are dropped.
    const auto take = [&](size_t length) {
        if (length > 0) spans.push_back({std::string(text.substr(0, length)), color});
        text.remove_prefix(length);
    };
    for (;;) {
        const size_t open = text.find(kOpen);
        if (open != std::string_view::npos) {
            take(open);
            color = readColor(text.substr(kOpen.size()).substr(0, 6));
            // An opening tag cut short by the end of the text must not remove more than is left.
            text.remove_prefix(std::min(kOpenLength, text.size()));
        }
        // Searched after the opening tag is gone, since removing it shifts all positions.
        const size_t close = text.find(kClose);
        if (close != std::string_view::npos) {
            take(close);
            color = defaultColor;
            text.remove_prefix(kClose.size());
        }
        if (open == std::string_view::npos && close == std::string_view::npos) break;
    }
    // Added even when empty, so the list has at least one span.
    spans.push_back({std::string(text), color});
    return spans;
}

} // namespace

DrawManager* DrawManager::getInstance() {
    static DrawManager manager;
    return &manager;
}

Label* DrawManager::createLabel(const std::string& text, float fontSize, Color3B color, TextHAlignment alignment,
                                const std::string& fontFile) const {
    Label* label = Label::createWithTTF("", fontFile, fontSize);
    label->setColor(color);
    label->setString(text);
    label->setHorizontalAlignment(alignment);
    return label;
}

Label* DrawManager::createLabelWithTag(const std::string& text, float fontSize, Color3B color, TextHAlignment alignment,
                                       const std::string& fontFile) const {
    const auto spans = readSpans(text, color);
    std::string plain;
    for (const Span& span : spans) plain += span.text;
    Label* label = createLabel(plain, fontSize, color, alignment, fontFile);
    if (spans.size() == 1) return label;

    // Counts on through all spans, in characters and not bytes. After a first span of six letters
    // the second begins at letter 6. A letter for which the label has no picture is skipped but
    // still counted.
    int letter = 0;
    for (const Span& span : spans) {
        for (int left = EnviromentUtils::countCharNumber(span.text.c_str()); left > 0; --left, ++letter) {
            if (auto* drawn = label->getLetter(letter)) drawn->setColor(span.color);
        }
    }
    return label;
}

Label* DrawManager::createBMLabel(const std::string& text, const std::string& fontFile) const {
    return Label::createWithBMFont(fontFile, text);
}

Sprite* DrawManager::createSprite(float width, float height, Color3B color, int opacity, float rotation,
                                  const char* text) const {
    Sprite* sprite = EnviromentUtils::createBlankSpriteWithSize(Size(width, height));
    sprite->setColor(color);
    // The opacity has to lie within 0 to 255; the cast would wrap other values.
    sprite->setOpacity(static_cast<uint8_t>(opacity));
    sprite->setRotation(rotation);
    if (!text) return sprite;
    Label* label = Label::createWithSystemFont(text, "Arial", 28);
    label->setColor(kBlack);
    label->setPosition(width / 2, height / 2);
    sprite->addChild(label);
    return sprite;
}

float DrawManager::getSpriteScale(Size size, Size box) const {
    // An empty size would divide by zero. Otherwise the tighter side decides: 200 x 100 in a box
    // of 100 x 100 gives 0.5.
    if (size.width <= 0 || size.height <= 0) return 1;
    return std::min({1.f, box.width / size.width, box.height / size.height});
}

void DrawManager::abridgeLabelInWidth(Label* label, float width, const std::string& suffix) const {
    if (!label || label->getStringNumLines() > 1) return;
    const std::string whole = label->getString();
    // Fixed dimensions would hide the text's own width, so they are cleared. They stay cleared
    // afterwards, even when nothing has to be cut.
    const auto measure = [&] {
        label->setDimensions(0, 0);
        return label->getContentSize().width;
    };
    const float needed = measure();
    if (needed <= width) return;

    // A first guess by the letters' size, then character by character.
    const float letterSize = std::max(1.f, label->getSystemFontSize());
    // With 50 too much and letters of size 20 this is 2 + 1 = 3 bytes. The lower limit of 1 for
    // the letter size keeps the division valid.
    const size_t excess = static_cast<size_t>(std::max(0.f, (needed - width) / letterSize)) + 1;
    std::string kept = EnviromentUtils::cutUTF8(whole, excess < whole.size() ? whole.size() - excess : 0);
    label->setString(kept + suffix);
    // Each round drops one whole character, since cutUTF8 steps back to where it began. When
    // nothing is left the suffix stands alone, even if it is too wide.
    while (measure() > width && !kept.empty()) {
        kept = EnviromentUtils::cutUTF8(kept, kept.size() - 1);
        label->setString(kept + suffix);
    }
}
