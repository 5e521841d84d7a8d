/*
 * Times playing tweens, loading layouts and loading an atlas, each beside a library doing
 * comparable work: rlottie, tinyxml2 and libpng. The documents and pictures are generated, stored
 * in a temporary folder and loaded back; the layouts come from build/content under the working
 * directory. main has to set the folders of Files, the factory and the sprite frame "dot" before
 * the first measurement. What compareFrames returns feeds one more line, which shows whether a
 * layer's cost grows with their number. A missed goal is only printed, while a failed check ends
 * the run with status 1.
 */
#include "animation/animation.h"
#include "animation/atlas/atlas.h"
#include "animation/game/game_factory.h"
#include "bench/bench.h"
#include "engine/app/director.h"
#include "tests/animation/samples.h"

#include <png.h>
#include <rlottie.h>
#include <tinyxml2.h>

#include <cmath>
#include <filesystem>
#include <random>

using FlashMotion::getActorManager;

namespace {

// Odd, so that the median is a true middle: the 21st of 41 sorted times.
constexpr int kRounds = 41;
// With 100 layers, 41 rounds of 100 frames reach frame 4100, the furthest any count gets.
constexpr int kTweenFrames = 10000; // no round sees its end

// Checks also stand inside timed work, where they cost next to nothing when they hold. std::exit
// skips the rest of main, so the temporary folder then stays behind for a look.
void require(bool holds, const char* what) {
    if (holds) return;
    std::fprintf(stderr, "failed: %s\n", what);
    std::exit(1);
}

void store(const std::string& name, const std::string& content) {
    require(Files::get().write(Files::get().getWritablePath() + name, content), "writing a file");
}

// ---- one frame of many layers -----------------------------------------------------------------------

// Each layer moves, grows, turns and fades.
std::string makeTweens(int count) {
    // The state at the last key: twice the size, half a turn and a fifth of the opacity. The tween
    // runs towards it from the plain first key.
    const char* last = R"(<scale x="2" y="2"/><rotation rotation="180"/><color a="0.2"/>)";
    std::string layers;
    for (int i = 0; i < count; ++i) {
        // A layer's name is its number, which is how compareFrames finds layer "0" later. The
        // first key spans frames 0 to 9999 and the second holds frame 10000, hence one frame more
        // than kTweenFrames.
        layers += layer(std::to_string(i), kTweenFrames + 1,
                        picture("dot", 0, kTweenFrames, i % 640, 100, "", R"(tween="simple")") +
                            picture("dot", kTweenFrames, 1, 320, 1000, last));
    }
    return makeXmlDocument(scene(layers));
}

// The same motion in Lottie's terms, where scale and opacity are percentages: 200 stands for a
// scale of 2 and 20 for an alpha of 0.2. The solids are white and 10 x 10 like "dot", and turn
// about their middle at 5,5.
std::string makeLottieTweens(int count) {
    // Takes the numbers without brackets, such as "0,100,0". The handles 0,0 and 1,1 make the
    // easing a straight line, so the value changes evenly.
    const auto tween = [](const std::string& from, const std::string& to) {
        return formatText(R"({"a":1,"k":[{"t":0,"s":[%s],"e":[%s],"i":{"x":1,"y":1},"o":{"x":0,"y":0}},{"t":%d}]})",
                          from.c_str(), to.c_str(), kTweenFrames);
    };
    std::string layers;
    for (int i = 0; i < count; ++i) {
        layers += formatText(
            R"(%s{"ind":%d,"ty":1,"sw":10,"sh":10,"sc":"#ffffff","ip":0,"op":%d,"st":0,)"
            R"("ks":{"a":{"a":0,"k":[5,5,0]},"p":%s,"s":%s,"r":%s,"o":%s}})",
            i ? "," : "", i + 1, kTweenFrames + 1, tween(std::to_string(i % 640) + ",100,0", "320,1000,0").c_str(),
            tween("100,100,100", "200,200,100").c_str(), tween("0", "180").c_str(), tween("100", "20").c_str());
    }
    return formatText(R"({"v":"5.1.0","fr":30,"ip":0,"op":%d,"w":640,"h":1136,"layers":[)", kTweenFrames + 1) + layers +
           "]}";
}

// Answers what one layer costs.
double compareFrames(int count) {
    // Keeps a round at about 10000 layer updates: 100 frames of 100 layers, or 1 frame of 10000.
    // Beyond that count the division gives 0, and max still runs one frame.
    const int framesARound = std::max(1, 10000 / count);
    const auto measureFrame = [=](auto advance) {
        return Bench::measure(kRounds,
                              [&] {
                                  for (int i = 0; i < framesARound; ++i) advance();
                              }) /
               framesARound;
    };

    store("tweens.xml", makeTweens(count));
    require(getActorManager()->loadFile("tweens.xml"), "loading our document");
    const RefPtr<Node> place = Node::create();
    const auto actor = getActorManager()->createActor("tweens.xml", place, true);
    actor->play("main");
    const double ours = measureFrame([&] { actor->getManager()->update(1.f / 30); });
    // Proves that the time went into tweening: the actor hasn't reached its end, and the first
    // layer has turned.
    require(actor->isPlaying() && actor->getCCNode("0")->getRotation() > 0, "playing our document");
    // The next count stores another document under the same name, so this one has to go first.
    getActorManager()->unloadFile("tweens.xml");
    FramePool::drain();

    // rlottie caches what it parses under the key in the second argument. The count as key keeps a
    // call from getting the smaller document of the call before.
    const auto lottie = rlottie::Animation::loadFromData(makeLottieTweens(count), std::to_string(count));
    require(lottie && int(lottie->layers().size()) == count, "loading the anchor's document");
    // Moves on by one with each call, so that the tweens have to be worked out anew.
    int frame = 0;
    // renderTree brings the layers up to the frame without painting pixels, which matches our
    // side, where nothing is drawn either.
    const double anchor = measureFrame([&] { lottie->renderTree(++frame, 640, 1136); });

    Bench::report(formatText("a frame of %d layers : rlottie", count).c_str(), ours, anchor, 0.5);
    return ours / count;
}

// ---- loading ------------------------------------------------------------------------------------------

// All layouts of the sample content, from their files: ours to timelines that can be played, theirs to a
// tree of elements.
void compareLayouts() {
    std::vector<std::string> layouts;
    // Absolute paths don't depend on the folders that main has given to Files.
    for (auto& file : std::filesystem::recursive_directory_iterator(std::filesystem::absolute("build/content"))) {
        if (file.path().extension() == ".xml") layouts.push_back(file.path());
    }
    // Without this an empty folder would lead to a division by zero below.
    require(!layouts.empty(), "finding layouts");
    const double ours = Bench::measure(kRounds, [&] {
        for (auto& layout : layouts) {
            require(getActorManager()->loadFile(layout), "loading a layout");
            // Unloaded at once, so that the next round has to load the file again.
            getActorManager()->unloadFile(layout);
        }
    });
    const double anchor = Bench::measure(kRounds, [&] {
        for (auto& layout : layouts) {
            tinyxml2::XMLDocument document;
            require(document.LoadFile(layout.c_str()) == tinyxml2::XML_SUCCESS, "parsing a layout");
        }
    });
    Bench::report("loading a layout : tinyxml2's parse", ours / layouts.size(), anchor / layouts.size(), 1);
}

// Shaded, grainy figures with soft edges, and nothing between them.
std::string makeFigures(int side) {
    // A fixed seed, so that each run decodes the same picture.
    std::mt19937 chance(1);
    std::vector<uint8_t> rgba;
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            // Opacity by the distance from the middle of a 256 x 256 cell: full up to about 88
            // pixels, 160 at 100 pixels, and nothing from 120 on. A side of 1024 thus holds 4 x 4
            // figures.
            const auto alpha = uint8_t(std::clamp(8 * (120 - std::hypot(x % 256 - 128, y % 256 - 128)), 0., 255.));
            // A pixel with no opacity is zero in all channels. The others get 0 or 1 added at
            // random, which keeps the shades from compressing too well. At a side of 1024 the
            // largest sum is 2046 / 9 + 1 = 228, so a byte is enough.
            const auto shade = [&](int value) { return uint8_t(alpha ? value + chance() % 2 : 0); };
            rgba.insert(rgba.end(), {shade(x / 5), shade(y / 5), shade((x + y) / 9), alpha});
        }
    }
    return makePng(side, rgba);
}

void compareAtlas() {
    const std::string picture = makeFigures(1024);
    std::vector<AtlasFrame> frames;
    // As many frames as the picture has figures.
    for (int i = 0; i < 16; ++i) frames.push_back({formatText("figure_%02d.png", i)});
    store("figures.pts", makeAtlas({makeAtlasEntry(picture, "figures", frames)}));
    auto* director = Director::getInstance();
    const double ours = Bench::measure(kRounds, [&] {
        require(PTS::createImageData("figures.pts", PTS::registPTSCache), "loading the atlas");
        // Frames and texture are taken out again, so that no round finds the work of the one
        // before in the caches.
        for (const AtlasFrame& frame : frames) director->getFrameCache()->removeSpriteFrameByName(frame.name);
        director->getTextureCache()->removeTextureForKey("figures");
        FramePool::drain();
    });
    const double anchor = Bench::measure(kRounds, [&] {
        png_image png = {};
        png.version = PNG_IMAGE_VERSION;
        png_image_begin_read_from_memory(&png, picture.data(), picture.size());
        // Has to follow the reading of the header, which fills in png, and come before
        // PNG_IMAGE_SIZE, which depends on the format.
        png.format = PNG_FORMAT_RGBA;
        ByteBuffer pixels(PNG_IMAGE_SIZE(png));
        require(png_image_finish_read(&png, nullptr, pixels.data(), 0, nullptr), "decoding the picture");
    });
    // Finding the frames, registering them and making the texture may add a quarter to the bare
    // decoding.
    Bench::report("loading an atlas : decoding its picture", ours, anchor, 1.25);
}

} // namespace

// Without a view: nothing is drawn, and textures stay out of the graphics driver.
int main() {
    // mkdtemp replaces the six X in place, so the string holds the real name afterwards.
    std::string folder = std::filesystem::temp_directory_path() / "bench-XXXXXX";
    require(mkdtemp(folder.data()), "making a folder");
    std::filesystem::copy("build/content/bundle.zip", folder);
    // The slash is needed, as store appends the file's name directly.
    Files::get().setPackageFolder(folder + "/");
    Files::get().setWritableFolder(folder + "/");
    static FlashMotion::FLFactoryVantor factory;
    FlashMotion::setFactory(factory);
    const std::vector<uint8_t> white(10 * 10 * 4, 255);
    Director::getInstance()->getFrameCache()->addSpriteFrame(
        SpriteFrame::create(Texture::create(white.data(), 10, 10), Rect(0, 0, 10, 10)), "dot");

    const double amongFew = compareFrames(100);
    compareFrames(1000);
    const double amongMany = compareFrames(10000);
    // Both sides are a layer's cost times 1000, so a cost that doesn't depend on the number of
    // layers gives a ratio of 1.
    Bench::report("1000 layers among 10000 : among 100", 1000 * amongMany, 1000 * amongFew, 1.5);
    compareLayouts();
    compareAtlas();
    std::filesystem::remove_all(folder);
    return 0;
}
