/*
 * Draws small pictures into an empty scene and compares single points of the captured result with
 * the colours they should have. Each test puts nodes on an EmptyStage, calls draw() and reads
 * at(), which looks at the last capture, so a change to a node must come before the draw() whose
 * result is checked. createFourColors gives pictures whose four colours tell turning, mirroring
 * and cropping apart, and createPlain gives rectangles of one colour. Places are design points
 * with y upwards, and a sprite's place is its middle.
 */
#include "stage.h"

namespace {
// The colours of a picture's four parts: upper left, upper right, lower left, lower right.
struct Parts {
    Color4B colors[4];
};

// Needs a stage that has been drawn. The parts are 10 points wide and high, so 5 points from the
// middle is the centre of a part, far from edges where smoothing would blend two colours.
void checkParts(const EmptyStage& stage, Vec2 middle, const Parts& parts) {
    // Same order as Parts::colors. As y grows upwards, {-5, 5} is the upper left.
    const Vec2 places[4] = {{-5, 5}, {5, 5}, {-5, -5}, {5, -5}};
    for (int i = 0; i < 4; ++i) {
        CAPTURE(i);
        CHECK(stage.at(int(middle.x + places[i].x), int(middle.y + places[i].y)) == Near{parts.colors[i]});
    }
}
} // namespace

TEST_CASE("sprites show their frame upright, turned, trimmed and mirrored") {
    EmptyStage stage;
    Texture* texture = createFourColors();
    const Rect whole(0, 0, 20, 20);
    struct {
        bool rotated, flippedX, flippedY;
        Parts expected;
    } const cases[] = {
        {false, false, false, {kRed, kGreen, kBlue, kYellow}},
        {false, true, false, {kGreen, kRed, kYellow, kBlue}},
        {false, false, true, {kBlue, kYellow, kRed, kGreen}},
        // In the texture it lies turned clockwise, so it is turned back.
        {true, false, false, {kGreen, kYellow, kRed, kBlue}},
        {true, true, false, {kYellow, kGreen, kBlue, kRed}},
    };
    // The sprites stand at x = 50, 100, ... 250 in one scene and are drawn once. The checking loop
    // has to start at 50 again and take the same steps to find each case's sprite.
    int x = 50;
    for (auto& c : cases) {
        Sprite* sprite =
            put(stage.operator->(),
                Sprite::createWithSpriteFrame(SpriteFrame::create(texture, whole, c.rotated, Vec2(), whole.size)),
                Vec2(x, 100));
        // Mirroring applies to the upright picture, after a rotated frame was turned back: green,
        // yellow over red, blue becomes yellow, green over blue, red.
        sprite->setFlippedX(c.flippedX);
        sprite->setFlippedY(c.flippedY);
        x += 50;
    }
    // Ten points were trimmed away on its left and above, twenty on its right.
    SpriteFrame* trimmed = SpriteFrame::create(texture, whole, false, Vec2(-5, -5), Size(50, 30));
    // The full picture is 50 wide, 10 + 20 + 20, so the middle of the visible part is 20 from the
    // left, 5 short of the full middle at 25. From the top it is 20 of 30, 5 too low. That is the
    // offset (-5, -5).
    put(stage.operator->(), Sprite::createWithSpriteFrame(trimmed), Vec2(100, 200));
    put(stage.operator->(), Sprite::createWithSpriteFrame(trimmed), Vec2(200, 200))->setFlippedX(true);
    stage.draw();

    x = 50;
    for (auto& c : cases) {
        CAPTURE(x);
        checkParts(stage, Vec2(x, 100), c.expected);
        x += 50;
    }
    // The sprite's place is the middle of the untrimmed size, so the visible part sits around 100
    // - 5, 200 - 5.
    checkParts(stage, Vec2(95, 195), cases[0].expected);
    // Mirroring must turn the trimmed margins over too: the offset of -5 in x becomes +5, while y
    // stays.
    checkParts(stage, Vec2(205, 195), cases[1].expected);
}

TEST_CASE("a texture rectangle crops from the picture's top and sets the size") {
    EmptyStage stage;
    Sprite* sprite = put(stage.operator->(), Sprite::createWithTexture(createFourColors()), Vec2(100, 100));
    // Takes the upper half of the 20 x 20 texture. Were y counted from the bottom, blue and yellow
    // would show instead.
    sprite->setTextureRect(Rect(0, 0, 20, 10));
    CHECK(sprite->getContentSize() == Size(20, 10));
    stage.draw();
    CHECK(stage.at(95, 100) == Near{kRed});
    CHECK(stage.at(105, 100) == Near{kGreen});
    // The sprite is now 10 high and covers y from 95 to 105, so 110 is bare ground. With the old
    // height it would reach up to 110.
    CHECK(stage.at(95, 110) == Near{kBlack});
}

TEST_CASE("a sprite without picture draws its rectangle in its colour, or nothing") {
    EmptyStage stage;
    // Half opaque green over black gives 255 * 128 / 255 = 128.
    put(stage.operator->(), createPlain(Size(20, 20), Color4B(0, 255, 0, 128)), Vec2(100, 100));
    Sprite* empty = put(stage.operator->(), Sprite::create(), Vec2(200, 100));
    // The size gives the sprite a rectangle from 190 to 210 though it has no picture. The child at
    // (10, 10) is therefore in its middle, at (200, 100) on the stage.
    empty->setContentSize(Size(20, 20));
    put(empty, createPlain(Size(6, 6), kRed), Vec2(10, 10));
    stage.draw();
    CHECK(stage.at(100, 100) == Near{Color4B(0, 128, 0)});
    CHECK(stage.at(200, 100) == Near{kRed}); // its children are drawn all the same
    // Inside the empty sprite's rectangle but outside the child, which covers 197 to 203.
    CHECK(stage.at(192, 100) == Near{kBlack});
}

TEST_CASE("half transparent edges neither darken nor brighten what is behind") {
    EmptyStage stage;
    put(stage.operator->(), createPlain(Size(100, 100), kWhite), Vec2(100, 100));
    const uint8_t unmultiplied[] = {255, 255, 255, 128};
    // The process id keeps test runs at the same time from sharing a file.
    const std::string file = "/tmp/zelkora-test-" + std::to_string(getpid()) + ".png";
    Image written;
    ByteBuffer pixel(4);
    // The pixel is handed over with its colour already multiplied by its alpha: 255 * 128 / 255 =
    // 128, so all four bytes are 128.
    for (int i = 0; i < 4; ++i) pixel.data()[i] = i < 3 ? unmultiplied[i] * 128 / 255 : 128;
    REQUIRE(written.initWithPixels(std::move(pixel), 1, 1));
    REQUIRE(written.saveAsPng(file));
    Sprite* sprite = put(stage.operator->(), Sprite::create(file), Vec2(100, 100));
    Files::get().removeFile(file);
    // One pixel becomes 50 x 50 points, so the checked point is well inside it.
    sprite->setScale(50);
    stage.draw();
    // 128 from the pixel plus 255 * (1 - 128 / 255) = 127 from behind is 255 again. Multiplying
    // the colour by alpha a second time would give 64 + 127 = 191, a dark edge.
    CHECK(stage.at(100, 100) == Near{kWhite});
    // Opacity has to lower colour and alpha together: 64 + 191 is still 255. Lowering the colour
    // alone would leave 64 + 127.
    sprite->setOpacity(128);
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kWhite});
}

TEST_CASE("nodes are drawn by local z, those with a global z after all others and outside of clips") {
    EmptyStage stage;
    Sprite* parent = put(stage.operator->(), createPlain(Size(40, 40), kRed), Vec2(100, 100));
    Sprite* behind = createPlain(Size(60, 60), kBlue);
    // The middle of the 40 x 40 parent. The blue square thus reaches from 70 to 130 and shows
    // around the red one, which covers 80 to 120.
    behind->setPosition(Vec2(20, 20));
    parent->addChild(behind, -1);
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kRed});
    CHECK(stage.at(75, 100) == Near{kBlue});

    // The stencil stays at the origin and covers about a point around it, so nothing at (100, 100)
    // passes the clip.
    ClippingNode* clip = ClippingNode::create(createPlain(Size(2, 2), kWhite));
    // With -5 the clip also comes before the red parent. The green square is hidden for two
    // reasons, and the global z below must overcome both.
    stage->addChild(clip, -5);
    Sprite* late = put(clip, createPlain(Size(10, 10), kGreen), Vec2(100, 100));
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kRed});
    late->setGlobalZOrder(10);
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kGreen});
}

TEST_CASE("a nine-slice picture keeps its corners") {
    EmptyStage stage;
    Texture* texture = createFourColors(10);
    SpriteFrame* frame = SpriteFrame::create(texture, Rect(0, 0, 20, 20));
    // The cut leaves columns of 10, 1 and 9 points out of 20. Only the middle one stretches, so at
    // a width of 100 the outer ones keep 10 and 9.
    NineSliceSprite* panel =
        put(stage.operator->(), NineSliceSprite::createWithSpriteFrame(frame, Rect(10, 5, 1, 1)), Vec2(200, 200));
    CHECK(panel->getContentSize() == Size(20, 20));
    panel->setContentSize(Size(100, 60));
    stage.draw();
    // The panel covers 150 to 250 and 170 to 230. This point is 5 from the left and 3 from the
    // top, within the corner. Stretched evenly, the picture would pass here too, but not at (200,
    // 228) below.
    CHECK(stage.at(155, 227) == Near{kRed});
    CHECK(stage.at(245, 172) == Near{kYellow});
    CHECK(stage.at(200, 228) == Near{kGreen}); // the cut at 10 begins with the right half
    panel->setContentSize(Size(10, 10));       // too small for its corners: they share what there is
    stage.draw();
    // Side columns of 10 and 9 need 19 points and have 10, so they must shrink rather than
    // overlap. Opposite corners still show their own colours.
    CHECK(stage.at(196, 203) == Near{kRed});
    CHECK(stage.at(204, 196) == Near{kYellow});
}

TEST_CASE("a progress timer shows its part of the picture") {
    struct {
        // The midpoint is the place in the picture, from 0 to 1, out of which the shown part
        // grows. The rate says along which axis it grows.
        Vec2 midpoint, rate;
        Vec2 shown, hidden;
    } const cases[] = {
        {{0, 0.5f}, {1, 0}, {85, 100}, {115, 100}},   // from the left
        {{0.5f, 0}, {0, 1}, {100, 85}, {100, 115}},   // from below
        {{1, 0.5f}, {1, 0}, {115, 100}, {85, 100}},   // from the right
        {{0.5f, 0.5f}, {1, 0}, {100, 100}, {85, 100}} // out of the middle
    };
    for (auto& c : cases) {
        CAPTURE(c.midpoint.x);
        // A fresh stage for each case: the former one is destroyed at the end of its round, so no
        // bar of another case is in the picture.
        EmptyStage stage;
        ProgressTimer* bar =
            put(stage.operator->(), ProgressTimer::create(createPlain(Size(40, 40), kRed)), Vec2(100, 100));
        bar->setMidpoint(c.midpoint);
        bar->setBarChangeRate(c.rate);
        // Too large a value is held at 100, not kept for later.
        bar->setPercentage(150);
        CHECK(bar->getPercentage() == 100);
        // Half of the 40 points: 80 to 100 from the left, or 90 to 110 out of the middle, where 85
        // stays black.
        bar->setPercentage(50);
        stage.draw();
        CHECK(stage.at(int(c.shown.x), int(c.shown.y)) == Near{kRed});
        CHECK(stage.at(int(c.hidden.x), int(c.hidden.y)) == Near{kBlack});
    }
}

TEST_CASE("shapes: polygons with a border, dots, segments") {
    EmptyStage stage;
    // At the origin, so that the coordinates of the shapes are also places on the stage.
    DrawNode* shapes = put(stage.operator->(), DrawNode::create(), Vec2(0, 0));
    const Color4F fill(0, 0, 1), border(1, 0, 0);
    shapes->drawPolygon({{50, 50}, {50, 100}, {100, 100}, {100, 50}}, fill, 6, border);
    // The last point nearly equals the first and makes an edge of almost no length, which has no
    // usable direction. The corner must still be filled, as the check at (398, 48) shows.
    shapes->drawPolygon({{400, 50}, {400, 100}, {450, 100}, {450, 50}, {399.9999f, 50}}, fill, 6, border); // closed twice
    shapes->drawDot(Vec2(200, 75), 20, border);
    shapes->drawSegment(Vec2(300, 50), Vec2(350, 100), 5, border);
    stage.draw();
    CHECK(stage.at(75, 75) == Near{kBlue});
    // A border of 6 lies 3 to each side of the line at 50, so it covers 47 to 53.
    CHECK(stage.at(51, 75) == Near{kRed});
    CHECK(stage.at(48, 98) == Near{kRed}); // half of the border lies outside
    CHECK(stage.at(45, 75) == Near{kBlack});
    CHECK(stage.at(398, 48) == Near{kRed});
    CHECK(stage.at(215, 75) == Near{kRed});
    // 16 to the right and 16 up is 22.6 from the centre, beyond the radius of 20. A square would
    // cover this point.
    CHECK(stage.at(216, 91) == Near{kBlack});
    CHECK(stage.at(325, 75) == Near{kRed});
    // 10 above the slanted line is only 7.07 away from it, still more than 5.
    CHECK(stage.at(325, 85) == Near{kBlack});
    // The shapes are not drawn anew; opacity works on what the node already holds.
    shapes->setOpacity(0);
    stage.draw();
    CHECK(stage.at(75, 75) == Near{kBlack});
}

TEST_CASE("blending, own programs and uniforms reach the picture; like ones share a batch") {
    EmptyStage stage;
    put(stage.operator->(), createPlain(Size(200, 200), Color4B(100, 100, 100)), Vec2(100, 100));
    const char* const source =
        "uniform vec4 u_add; varying vec4 v_color; void main() { gl_FragColor = v_color + u_add; }";
    Program* program = Program::create(Program::kVertexSource, source);
    REQUIRE(program);
    ProgramState* states[2];
    for (int i = 0; i < 2; ++i) {
        states[i] = ProgramState::create(program);
        // Alpha 0 in the addend leaves the sprite's own alpha alone. Red plus full green is
        // yellow.
        states[i]->setUniform("u_add", Color4F(0, 1, 0, 0));
        put(stage.operator->(), createPlain(Size(20, 20), kRed), Vec2(50 + 50 * i, 100))->setProgramState(states[i]);
    }
    Sprite* adding = put(stage.operator->(), createPlain(Size(20, 20), kRed), Vec2(150, 100));
    adding->setBlendFunc(BlendFunc::kAdd);
    stage.draw();
    CHECK(stage.at(50, 100) == Near{kYellow});
    CHECK(stage.at(150, 100) == Near{Color4B(255, 100, 100)});
    // One for the grey ground, one for both sprites with programs, one for the adding sprite. The
    // two states are separate objects, so sharing has to go by program and uniform values.
    CHECK(Director::getInstance()->getRenderer()->getBatches() == 3);
    // Now the values differ. The first sprite must stay yellow, so a batch may not carry one
    // sprite's uniforms over to the next.
    states[1]->setUniform("u_add", Color4F(0, 0, 1, 0));
    stage.draw();
    CHECK(stage.at(50, 100) == Near{kYellow});
    CHECK(stage.at(100, 100) == Near{Color4B(255, 0, 255)});
    CHECK(Program::create(Program::kVertexSource, "no shader at all") == nullptr);
}

TEST_CASE("sheets: exact names, paths without regard to case, all frames go with their sheet") {
    EmptyStage stage;
    const char* const sheet = R"(<plist><dict><key>frames</key><dict>
        <key>a.png</key><dict><key>rectangle</key><array><integer>0</integer><integer>0</integer><integer>10</integer><integer>20</integer></array>
            <key>rotated</key><true/>
            <key>offset</key><array><real>1.5</real><integer>-2</integer></array>
            <key>sourceSize</key><array><integer>30</integer><integer>40</integer></array></dict>
        </dict></dict></plist>)";
    FrameCache* cache = Director::getInstance()->getFrameCache();
    RefPtr<Texture> texture = createFourColors();
    REQUIRE(cache->addSpriteFramesWithText(sheet, texture, "image/ui/Card.plist"));
    SpriteFrame* frame = cache->getSpriteFrameByName("a.png");
    REQUIRE(frame);
    CHECK(frame->getRect() == Rect(0, 0, 10, 20));
    CHECK(frame->isRotated());
    CHECK(frame->getOffset() == Vec2(1.5f, -2));
    CHECK(frame->getOriginalSize() == Size(30, 40));
    CHECK(cache->getSpriteFrameByName("A.png") == nullptr);

    // Made while the sheet is still there; from here on the sprite alone has to keep its frame's
    // picture.
    Sprite* sprite = put(stage.operator->(), Sprite::createWithSpriteFrameName("a.png"), Vec2(100, 100));
    CHECK(cache->hasSheet("image/ui/card.plist"));
    cache->removeSpriteFramesFromFile("image/ui/card.plist");
    CHECK(cache->getSpriteFrameByName("a.png") == nullptr);
    CHECK(Sprite::createWithSpriteFrameName("a.png") == nullptr);
    CHECK(sprite->getContentSize() == Size(30, 40));
    stage.draw(); // it still has its picture
    // The 10 x 20 frame lies as 20 x 10 in the texture, over red and green, and turned back it has
    // green on top. The offset moves its middle to (101.5, 98), so it covers x from 96.5 and green
    // y from 98 to 108. The point is just inside.
    CHECK(stage.at(97, 102) == Near{kGreen});
}

TEST_CASE("missing and damaged files give null, never a crash") {
    EmptyStage stage;
    FrameCache* cache = Director::getInstance()->getFrameCache();
    CHECK(Sprite::create("nowhere.png") == nullptr);
    CHECK(Sprite::createWithTexture(nullptr) == nullptr);
    CHECK(NineSliceSprite::createWithSpriteFrameName("nowhere.png") == nullptr);
    CHECK(ProgressTimer::create(nullptr) == nullptr);
    CHECK(ParticleSystem::create("nowhere.plist") == nullptr);
    CHECK(Label::createWithBMFont("nowhere.fnt", "1") == nullptr);
    CHECK(!cache->addSpriteFramesWithFile("nowhere.plist"));
    for (const char* text : {"", "<plist>", "<plist><dict><key>frames</key></dict></plist>", "\xff\xfe<",
                             "<plist><dict><key>frames</key><dict><key>a</key><dict/></dict></dict></plist>"}) {
        // No texture is given either. What counts is the false result for broken markup, a key
        // without its value and a frame without a rectangle.
        CHECK(!cache->addSpriteFramesWithText(text, nullptr, "damaged.plist"));
    }

    const std::string file = "/tmp/zelkora-test-" + std::to_string(getpid()) + ".png";
    // The name ends in .png but the content is plain text, so opening succeeds and decoding has to
    // fail.
    REQUIRE(Files::get().write(file, "half a file"));
    CHECK(Sprite::create(file) == nullptr);
    CHECK(Label::createWithBMFont(file, "1") == nullptr);
    put(stage.operator->(), Label::createWithTTF("■", file, 40), Vec2(100, 100)); // in another font
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kWhite});

    Image picture;
    ByteBuffer pixels(size_t(16 * 16 * 4));
    // Alpha is full, so any colour is valid with it. The colours wrap at 256, as 40 * 7 = 280
    // becomes 24, and give the file varied data.
    for (size_t i = 0; i < pixels.size(); ++i) pixels.data()[i] = i % 4 == 3 ? 255 : uint8_t(i * 7);
    REQUIRE(picture.initWithPixels(std::move(pixels), 16, 16));
    REQUIRE(picture.saveAsPng(file));
    const ByteBuffer whole = Files::get().read(file);
    Files::get().removeFile(file);
    Image read;
    CHECK(read.initWithData(whole.data(), whole.size()));
    // A PNG ends with a chunk of 12 bytes that holds no picture data. Stopping before it means
    // that each shortened file also lacks some of what belongs to the picture.
    for (size_t size = 0; size < whole.size() - 12; size += 5) CHECK(!Image().initWithData(whole.data(), size));
    // The first 8 bytes are the PNG signature, and damage there would be refused at once. Starting
    // after them reaches the chunks. 0x55 flips four bits, so the byte surely changes.
    for (size_t i = 8; i < whole.size(); i += 3) { // may be read or not, but must not hurt
        ByteBuffer damaged(whole.text());
        damaged.data()[i] ^= 0x55;
        Image().initWithData(damaged.data(), damaged.size());
    }
}
