/*
 * Checks what the document readers make of key frames and scenes. Small pieces of XML go through
 * readFrame(), which yields a single FLFrame whose fields and progress are compared directly,
 * without a stage. The last two tests use a Playhouse instead and look at the nodes of an actor
 * that has been loaded and played, once from the binary form and once from XML with repeated and
 * absent names.
 */
#include "animation/document/document.h"
#include "tests/animation/playhouse.h"

using namespace FlashMotion;

namespace {
// The document is local, so its elements are gone once the frame is returned, and the tests read
// the frame only after that. The text may hold several elements, but just the first Frame is
// taken.
std::unique_ptr<FLFrame> readFrame(const std::string& text, int frameRate = 30) {
    FLDocument document;
    REQUIRE(document.readXML("test", ByteBuffer("<AnimationXml>" + text + "</AnimationXml>")));
    return std::make_unique<FLFrame>(*document.getRootElement()->getChildTypeElementAry("Frame").front(), frameRate);
}
} // namespace

TEST_CASE("a key frame keeps the defaults of what its element doesn't hold") {
    const auto empty = readFrame("<Frame/>");
    CHECK(empty->elementType == kShowsNothing);
    CHECK(empty->pose.anchor.x == 0.5f);
    CHECK(empty->pose.scale.y == 1);
    CHECK(empty->pose.color.a == 1);
    CHECK(empty->pose.addColor == Color3B(0, 0, 0));
    CHECK(empty->blendMode == kBlendNormal);

    const auto full =
        readFrame(R"(<Frame framecount="3" duration="4" loop="loop" firstFrame="2" tween="simple" ease="-1.5">
        <source elementType="movie clip" symbolName="s" bitmapName="b"/><size x="5" y="6"/><anchor x="0" y="1"/>
        <position x="10" y="20"/><scale x="2" y="bad"/><rotation rotation="350"/>
        <color r="0.1" g="0.2" b="0.3" a="0.4" ra="300" ga="2" ba="3"/><blend mode="screen"/></Frame>)");
    CHECK(full->frameIndex == 3);
    // First frame plus duration, 3 + 4: the frame after the last one covered.
    CHECK(full->getEnd() == 7);
    CHECK(full->loop);
    CHECK(full->ease == -1.5f);
    CHECK(full->elementType == kSymbol);
    CHECK(full->sourceItemName == "s");
    CHECK(full->size == Size(5, 6));
    CHECK(full->pose.anchor.y == 1);
    // The XML counts y downwards and the pose upwards, hence the sign.
    CHECK(full->pose.position.y == -20);
    CHECK(full->pose.scale.x == 2);
    // A value that isn't a number leaves the default, 1.
    CHECK(full->pose.scale.y == 1);
    CHECK(full->pose.rotation == 350);
    CHECK(full->pose.color.b == 0.3f);
    // Each part of an added colour is kept in one byte: 300 - 256 = 44.
    CHECK(full->pose.addColor == Color3B(44, 2, 3));
    CHECK(full->blendMode == kBlendScreen);

    // Names and values are case-sensitive.
    const auto wrong =
        readFrame(R"(<Frame loop="true" tween="Simple"><source elementType="shape"/><blend mode="Add"/></Frame>)");
    CHECK_FALSE(wrong->loop);
    CHECK(wrong->tween == kNoTween);
    CHECK(wrong->elementType == kShowsNothing);
    CHECK(wrong->blendMode == kBlendNormal);
}

TEST_CASE("frame numbers are brought to 30 a second by whole factors") {
    // For rates above 0 the factor is 30 / rate in whole numbers: 30 / 24 gives 1, and 30 / 60
    // gives 0, which turns both numbers into 0. Rates of 0 or below give a factor of 1.
    const std::pair<int, int> factors[] = {{0, 1}, {-5, 1}, {30, 1}, {15, 2}, {24, 1}, {20, 1}, {10, 3}, {60, 0}};
    for (auto& [rate, factor] : factors) {
        CAPTURE(rate);
        CHECK(readFrame("<Frame framecount=\"4\" duration=\"7\"/>", rate)->frameIndex == 4 * factor);
        CHECK(readFrame("<Frame framecount=\"4\" duration=\"7\"/>", rate)->duration == 7 * factor);
    }
}

TEST_CASE("progress follows the ease") {
    const std::string curve =
        "<customEase><point x=\"0\" y=\"0\"/><point x=\"0.25\" y=\"0.1\"/><point x=\"0.25\" y=\"1\"/><point x=\"1\" y=\"1\"/></customEase>";
    // With a duration of 4 from frame 10, frame 9 lies before the start, 11 to 13 are a quarter, a
    // half and three quarters, and from 14 on progress stays 1. Ease 1 takes the root, so 0.25
    // becomes 0.5; ease -1 takes the square, 0.0625. Without a tween or with a duration of 0
    // progress stays 0, and a custom tween without points is even.
    const struct {
        const char* attributes;
        std::string children;
        std::vector<float> expected; // at frames 9 to 15
    } cases[] = {
        {"duration=\"4\" tween=\"simple\"", "", {0, 0, 0.25f, 0.5f, 0.75f, 1, 1}},
        {"duration=\"4\" tween=\"simple\" ease=\"1\"", "", {0, 0, 0.5f, 0.70711f, 0.86603f, 1, 1}},
        {"duration=\"4\" tween=\"simple\" ease=\"-1\"", "", {0, 0, 0.0625f, 0.25f, 0.5625f, 1, 1}},
        {"duration=\"4\"", "", {0, 0, 0, 0, 0, 0, 0}},
        {"duration=\"0\" tween=\"simple\" ease=\"1\"", "", {0, 0, 0, 0, 0, 0, 0}},
        {"duration=\"4\" tween=\"custom\"", "", {0, 0, 0.25f, 0.5f, 0.75f, 1, 1}},
        {"duration=\"0\" tween=\"custom\"", curve, {0, 0, 0, 0, 0, 0, 0}},
        // x is 0.25 at t = 0.409, where y = 0.3 t (1-t)^2 + 3 t^2 (1-t) + t^3 = 0.408.
        {"duration=\"4\" tween=\"custom\"", curve, {0, 0, 0.4081f, 0.8031f, 0.9605f, 1, 1}},
    };
    for (auto& [attributes, children, expected] : cases) {
        CAPTURE(attributes);
        const auto frame =
            readFrame(std::string("<Frame framecount=\"10\" ") + attributes + ">" + children + "</Frame>");
        for (int i = 0; i < 7; ++i) {
            CAPTURE(i);
            // doctest multiplies epsilon by 1 plus the larger value, so an expected 0 has a
            // tolerance too.
            CHECK(frame->getProgress(9 + i) == doctest::Approx(expected[i]).epsilon(0.002));
        }
    }
}

TEST_CASE("the binary form plays like the other") {
    Playhouse house;
    house.package.write("a.bin", makeBinaryDocument());
    REQUIRE(getActorManager()->loadFile("a.bin"));
    const auto actor = getActorManager()->createActor("a.bin", house.place, true);
    REQUIRE(actor->play("main"));
    house.run(5);
    Node* node = actor->getCCNode("a");
    REQUIRE(node);
    // Five of 20 frames are a quarter of the way from 100 to 300. The binary form already stores y
    // as -50.
    CHECK(node->getPosition() == Vec2(150, -50));
    CHECK(node->getRotation() == 90);
    // 0.5 x 255 is 127.5, cut to 127.
    CHECK(node->getOpacity() == 127);
    CHECK(node->getBlendFunc().dst == BlendFunc::kAdd.dst);
}

TEST_CASE("of several scenes with one name the last stays, and layers without a name are called x") {
    Playhouse house;
    const auto actor = house.play(scene(layer("old", 1, picture("red", 0, 1, 0, 0))) +
                                  scene("<Layer frameCount=\"1\">" + picture("red", 0, 1, 0, 0) + "</Layer>"));
    // Both scenes stay listed, but only the layers of the last can be found.
    CHECK(actor->getSceneName() == std::vector<std::string>{"main", "main"});
    CHECK_FALSE(actor->getNode("old"));
    CHECK(actor->getNode("x"));
}
