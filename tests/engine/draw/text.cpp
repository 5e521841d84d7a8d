/*
 * Checks how labels are measured, wrapped, coloured and drawn. Measuring needs no stage, so those
 * checks work on labels alone; the others draw on an EmptyStage and read points where the size and
 * alignment say a letter must be. The full block letter serves for this, since its middle is solid
 * ink. Glyph textures are shared between labels, which the tests on batches and full textures
 * depend on.
 */
#include "engine/draw/font.h"
#include "stage.h"

#include <algorithm>

namespace {
const char* const kFont = "fonts/FOT-NewRodinPro-DB.otf";

// How much of a rectangle differs from the black ground.
int countInk(const EmptyStage& stage, const Rect& area) {
    int ink = 0;
    for (int y = int(area.minY()); y < int(area.maxY()); ++y) {
        for (int x = int(area.minX()); x < int(area.maxX()); ++x) {
            const Color4B pixel = stage.at(x, y);
            ink += pixel.r + pixel.g + pixel.b > 200;
        }
    }
    return ink;
}
} // namespace

TEST_CASE("labels measure at once and wrap between Japanese characters") {
    struct {
        const char* text;
        float width;
        int lines;
        Size size;
    } const cases[] = {
        {"キャラバン", 0, 1, {100, 24}},   {"キャラバン", 60, 2, {60, 48}}, {"キャラ\nバン", 0, 2, {60, 48}},
        {"キャラバン\n", 60, 3, {60, 72}}, {"\n\n", 0, 3, {0, 72}},         {"", 0, 0, {0, 0}},
        {"キャ\x08ラ", 0, 1, {60, 24}},  // the sign of a pause takes no room
        {"花が、咲く", 45, 3, {45, 72}}, // no mark begins a line: 花|が、|咲く
        {"。。。。", 40, 2, {40, 48}},   // unless the line has no other place to end
    };
    for (auto& c : cases) {
        CAPTURE(c.text);
        Label* label = Label::createWithTTF(c.text, kFont, 20);
        label->setWidth(c.width);
        CHECK(label->getStringNumLines() == c.lines);
        // A set width is reported as it is, not the longest line's: 45, though two characters take
        // 40.
        CHECK(label->getContentSize().width == doctest::Approx(c.size.width));
        CHECK(label->getContentSize().height == doctest::Approx(c.size.height));
        CHECK(Label::measure(c.text, kFont, 20, Size(c.width, 0)) == label->getContentSize());
    }
    Label* words = Label::createWithTTF("two words", kFont, 20);
    const float whole = words->getContentSize().width;
    // One point less than needed is enough to force the break at the space.
    words->setWidth(whole - 1);
    CHECK(words->getStringNumLines() == 2);
    words->setWidth(30); // too narrow for a word: it breaks inside
    CHECK(words->getStringNumLines() > 2);
    words->setLineHeight(50);
    CHECK(words->getContentSize().height == 50 * words->getStringNumLines());
    // Lifts the fixed width, or the next check would read 30 instead of the width of the text.
    words->setDimensions(0, 0);
    words->setFontSize(40);
    CHECK(words->getContentSize().width == doctest::Approx(2 * whole));
    CHECK(Label::createWithTTF("x", kFont, 0)->getSystemFontSize() > 0);
    // No stage drains the pool here, so the labels are released by hand.
    FramePool::drain();
}

TEST_CASE("letters are drawn where they measure, in text colour times node colour") {
    EmptyStage stage;
    Label* label = put(stage.operator->(), Label::createWithTTF("■ ■", kFont, 40), Vec2(100, 100));
    label->setAnchorPoint(Vec2(0, 0.5f));
    // With the anchor at the left edge the text starts at 100. A letter is 40 wide, so the middles
    // are 20 in from either end.
    const int first = 120, last = int(100 + label->getContentSize().width - 20);
    stage.draw();
    CHECK(stage.at(first, 100) == Near{kWhite});
    CHECK(stage.at(last, 100) == Near{kWhite});
    label->setTextColor(Color4B(255, 128, 255));
    label->setColor(Color3B(255, 255, 0));
    label->setOpacity(128);
    stage.draw();
    // Each channel is text times node times opacity: red 255 * 128 / 255 = 128, green 128 halved
    // to 64, blue times 0.
    CHECK(stage.at(first, 100) == Near{Color4B(128, 64, 0)});

    label->setOpacity(255);
    // The index counts characters. The blank at 1 has no letter to show, and 3 is past the end.
    CHECK(label->getLetter(1) == nullptr);
    CHECK(label->getLetter(3) == nullptr);
    REQUIRE(label->getLetter(2));
    label->getLetter(2)->setColor(Color3B(kBlue));
    label->setDimensions(300, 100);
    label->setAlignment(TextHAlignment::RIGHT, TextVAlignment::TOP);
    label->setLineHeight(60);
    stage.draw(); // the letter's own colour replaces both, and stays
    // The box spans x 100 to 400 and y 50 to 150. The last letter ends at 400, so its middle is
    // 380; the top line is 60 high, so its middle is 120.
    CHECK(stage.at(380, 120) == Near{kBlue});
    label->setString("■■■");
    stage.draw();
    // New text brings new letters, so the blue is gone and text colour times node colour holds
    // again.
    CHECK(stage.at(380, 120) == Near{Color4B(255, 128, 0)});
}

TEST_CASE("outlines and shadows surround the letters") {
    EmptyStage stage;
    Label* label = put(stage.operator->(), Label::createWithTTF("■", kFont, 40), Vec2(100, 100));
    stage.draw();
    // Walks right to the first point beyond the plain letter. This must happen before the effects
    // are added, as they are checked relative to it.
    int edge = 100;
    while (stage.at(edge, 100) == Near{kWhite}) ++edge;
    label->enableOutline(kRed, 4);
    label->enableShadow(kBlue, Size(10, 0));
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kWhite});
    CHECK(stage.at(edge + 2, 100) == Near{kRed});
    // The outline ends 4 beyond the edge and the shadow is moved by 10, so at 9 only the shadow is
    // left.
    CHECK(stage.at(edge + 9, 100) == Near{kBlue});
}

TEST_CASE("letters that stay enlarged are as sharp as large ones") {
    EmptyStage stage;
    put(stage.operator->(), Label::createWithTTF("■", kFont, 10), Vec2(100, 100))->setScale(6);
    stage.draw();
    // The second draw shows the label at an unchanged scale, and the checks read this picture.
    stage.draw();
    int soft = 0;
    // Counts greys along one row. A sharp letter has at most one on each side; a small glyph
    // stretched six times would have more.
    for (int x = 50; x < 150; ++x) soft += stage.at(x, 100).r > 20 && stage.at(x, 100).r < 235;
    CHECK(soft <= 2);
}

TEST_CASE("a page of text in many sizes is drawn in few batches") {
    EmptyStage stage;
    for (int i = 0; i < 100; ++i) {
        put(stage.operator->(), Label::createWithTTF("旅する商店", kFont, 14 + i % 12),
            Vec2(100 + i % 5 * 110, 40 + i / 5 * 50));
    }
    stage.draw();
    // Makes sure that few batches don't come from drawing nothing.
    CHECK(countInk(stage, Rect(0, 0, 640, 1136)) > 5000);
    CHECK(Director::getInstance()->getRenderer()->getBatches() <= 2);
}

TEST_CASE("when the textures of all letters are full, the letters are drawn anew") {
    EmptyStage stage;
    put(stage.operator->(), Label::createWithTTF("■", kFont, 40), Vec2(100, 100));
    stage.draw();
    const unsigned before = Font::getGeneration();
    constexpr float kOneOnEachTexture = 650;
    // Each size is a new glyph that takes up more room, until the textures overflow and the
    // generation changes. The label's glyph from the first draw is then out of date and must be
    // made again.
    for (float size = kOneOnEachTexture; Font::getGeneration() == before; ++size) {
        Font::get(kFont)->getGlyph(U'■', {size}, 1);
    }
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kWhite});
}

TEST_CASE("a bitmap font draws its letters from its picture") {
    EmptyStage stage;
    const std::string folder = "/tmp/zelkora-test-font-" + std::to_string(getpid()) + "/";
    REQUIRE(Files::get().makeFolder(folder));
    Image picture;
    ByteBuffer pixels(size_t(20 * 10 * 4));
    // Each row has ten red pixels, then ten green ones.
    for (int i = 0; i < 200; ++i) std::memcpy(pixels.data() + i * 4, i % 20 < 10 ? &kRed : &kGreen, 4);
    REQUIRE(picture.initWithPixels(std::move(pixels), 20, 10));
    REQUIRE(picture.saveAsPng(folder + "digits.png"));
    REQUIRE(Files::get().write(folder + "digits.fnt",
                               "info face=\"digits\" size=10\n"
                               "common lineHeight=12 base=10 scaleW=20 scaleH=10 pages=1\n"
                               "page id=0 file=\"digits.png\"\n"
                               "char id=48 x=0 y=0 width=10 height=10 xoffset=0 yoffset=0 xadvance=11\n"
                               "char id=49 x=10 y=0 width=10 height=10 xoffset=0 yoffset=0 xadvance=11\n"));
    // Ids 48 and 49 are the characters 0 and 1. The font has no question mark, so it adds no
    // width: 2 * 11 = 22.
    Label* label = put(stage.operator->(), Label::createWithBMFont(folder + "digits.fnt", "01?"), Vec2(100, 100));
    CHECK(label->getContentSize() == Size(22, 12));
    CHECK(label->getSystemFontSize() > 0);
    stage.draw();
    // The label starts at 100 - 11 = 89, so the first digit covers 89 to 99 and the second 100 to
    // 110.
    CHECK(stage.at(94, 100) == Near{kRed});
    CHECK(stage.at(105, 100) == Near{kGreen});
    Files::get().removeForce(folder);
}
