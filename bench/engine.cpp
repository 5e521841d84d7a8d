/*
 * Times whole engine frames with many moving sprites, changing labels and idle nodes. The sprites
 * compete with SDL's renderer, which draws the same pictures at the same places; the other two
 * have fixed limits. All of it runs in one scene on an offscreen view, which has to exist before
 * SdlRenderer can note the engine's window and context. Both renderers work on one thread with a
 * context each, so the engine's has to be made current again after SDL's turn.
 */
#include "engine/engine.h"
#include "bench/bench.h"

#include <SDL.h>

#include <functional>
#include <string>

namespace {

constexpr int kSheetSide = 256, kSpriteSide = 16, kRounds = 60;
constexpr float kFrame = 1.f / 30;

std::vector<uint8_t> createSheet() {
    std::vector<uint8_t> pixels(kSheetSide * kSheetSide * 4);
    // Every fourth byte is the alpha, fully opaque. The others rise by one every 61 bytes and wrap
    // at 256.
    for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = i % 4 == 3 ? 255 : uint8_t(i / 61);
    return pixels;
}

// Walks the 16 x 16 cells row by row: 17 gives the cell at 16,16, and 256 starts over at 0,0.
Rect pictureOf(int number) {
    constexpr int kColumns = kSheetSide / kSpriteSide;
    return Rect(number % kColumns * kSpriteSide, number / kColumns % kColumns * kSpriteSide, kSpriteSide, kSpriteSide);
}

// SDL's own renderer, drawing what it is given through the same graphics interface.
class SdlRenderer {
public:
    // Noted first, because creating the renderer below makes another context current.
    SdlRenderer() : engineWindow_(SDL_GL_GetCurrentWindow()), engineContext_(SDL_GL_GetCurrentContext()) {
        // The hints have to come before the renderer and the texture that read them. SDL leaves
        // batching off when a driver is asked for by name, so it is switched on explicitly;
        // without it the anchor would be needlessly slow.
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
        SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
        window_ = SDL_CreateWindow("anchor", 0, 0, 640, 1136, SDL_WINDOW_OPENGL);
        renderer_ = SDL_CreateRenderer(window_, -1, 0);
        auto pixels = createSheet();
        // On a little-endian machine ABGR8888 means the bytes R, G, B, A, the order of
        // createSheet.
        sheet_ =
            SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ABGR8888, SDL_TEXTUREACCESS_STATIC, kSheetSide, kSheetSide);
        SDL_UpdateTexture(sheet_, nullptr, pixels.data(), kSheetSide * 4);
        SDL_SetTextureBlendMode(sheet_, SDL_BLENDMODE_BLEND);
        giveBack();
    }
    ~SdlRenderer() {
        // Takes the sheet with it, as SDL frees a renderer's textures together with the renderer.
        SDL_DestroyRenderer(renderer_);
        SDL_DestroyWindow(window_);
        giveBack();
    }

    void drawFrame(const std::vector<Sprite*>& sprites) {
        SDL_RenderClear(renderer_);
        for (size_t i = 0; i < sprites.size(); ++i) {
            const Rect part = pictureOf(int(i));
            const SDL_Rect from = {int(part.minX()), int(part.minY()), kSpriteSide, kSpriteSide};
            const Vec2 place = sprites[i]->getPosition();
            // A sprite's position is its middle with y upwards, while SDL wants the upper left
            // corner with y downwards. A sprite at 100,36 goes to 92,1092.
            const SDL_FRect to = {place.x - kSpriteSide / 2, 1136 - place.y - kSpriteSide / 2, kSpriteSide,
                                  kSpriteSide};
            SDL_RenderCopyF(renderer_, sheet_, &from, &to);
        }
        SDL_RenderPresent(renderer_);
    }
    // Needed before the engine draws again; its calls would otherwise go to SDL's context.
    void giveBack() { SDL_GL_MakeCurrent(engineWindow_, engineContext_); }

private:
    SDL_Window* engineWindow_;
    SDL_GLContext engineContext_;
    SDL_Window* window_ = nullptr;
    SDL_Renderer* renderer_ = nullptr;
    SDL_Texture* sheet_ = nullptr;
};

// In turns, so that whatever slows the machine slows both.
void compareSprites(Scene* scene, int count) {
    Director* director = Director::getInstance();
    auto pixels = createSheet();
    Texture* sheet = Texture::create(pixels.data(), kSheetSide, kSheetSide);
    std::vector<Sprite*> sprites;
    for (int i = 0; i < count; ++i) {
        Sprite* sprite = Sprite::createWithTexture(sheet);
        sprite->setTextureRect(pictureOf(i));
        sprite->setPosition(Vec2(Chance::below(640), Chance::below(1136)));
        // One to two seconds there and the same back, for ever, so no sprite comes to rest during
        // the rounds.
        MoveBy* there =
            MoveBy::create(1 + Chance::between(0, 1), Vec2(Chance::between(-50, 50), Chance::between(-50, 50)));
        sprite->runAction(RepeatForever::create(Sequence::create(there, there->reverse())));
        scene->addChild(sprite);
        sprites.push_back(sprite);
    }
    SdlRenderer anchor;
    // Our frame includes running the actions, while SDL's just reads the positions that they led
    // to.
    const auto ourFrame = [=] { director->runFrame(kFrame); };
    const auto theirFrame = [&] { anchor.drawFrame(sprites); };
    std::vector<double> ours, theirs;
    for (int i = 0; i < kRounds; ++i) {
        // Each entry is the median of three frames in a row; the report then takes the median of
        // the 60 entries.
        ours.push_back(Bench::measure(3, ourFrame));
        theirs.push_back(Bench::measure(3, theirFrame));
        anchor.giveBack();
    }
    // Reorders the vector it is given, which does no harm as the times aren't needed in order
    // afterwards.
    const auto median = [](std::vector<double>& times) {
        std::nth_element(times.begin(), times.begin() + kRounds / 2, times.end());
        return times[kRounds / 2];
    };
    Bench::report(formatText("%d moving sprites : SDL's renderer", count).c_str(), median(ours), median(theirs), 1);
    // Empties the scene for the next measurement. The pointers in sprites aren't used after this.
    scene->removeAllChildren();
    FramePool::drain();
}

// With everything that the change costs until it is seen.
void measureTextChange(Scene* scene) {
    constexpr int kLabels = 200;
    // Equally long, and between them they hold all ten digits.
    const std::string texts[] = {"残り12:34:56", "残り09:87:65"};
    std::vector<Label*> labels;
    for (int i = 0; i < kLabels; ++i) {
        labels.push_back(Label::createWithTTF(texts[0], "fonts/FOT-NewRodinPro-DB.otf", 24));
        labels.back()->setPosition(Vec2(320, 5 * i));
        scene->addChild(labels.back());
    }
    int round = 0;
    const auto drawFrame = [] { Director::getInstance()->runFrame(kFrame); };
    // Lets first-time work, such as making the glyphs, happen before the clock runs.
    for (int i = 0; i < 5; ++i) drawFrame();
    // The cost of a frame in which no text changes, subtracted below so that the changes alone
    // remain.
    const double still = Bench::measure(kRounds, drawFrame);
    const double changing = Bench::measure(kRounds, [&] {
        ++round;
        // The first round sets texts[1], since the labels were made with texts[0]. From then on
        // the texts alternate, so a label never gets the string it already has.
        for (Label* label : labels) label->setString(texts[round % 2]);
        drawFrame();
    });
    Bench::report("text change of a label : 20 us", (changing - still) / kLabels, 20, 1);
    scene->removeAllChildren();
    FramePool::drain();
}

void measureIdleNodes(Scene* scene) {
    Director* director = Director::getInstance();
    for (int i = 0; i < 200; ++i) {
        Node* holder = Node::create();
        scene->addChild(holder);
        for (int k = 0; k < 100; ++k) {
            Node* node = Node::create();
            // Makes each node take part in the update of a frame, although it has nothing to do
            // there.
            node->scheduleUpdate();
            holder->addChild(node);
        }
    }
    // Without drawing, what remains is the engine's own work for the 200 * 100 nodes and their
    // holders.
    director->setDrawing(false);
    const double frame = Bench::measure(kRounds, [=] { director->runFrame(kFrame); });
    director->setDrawing(true);
    // The goal is a quarter of a frame at 30 a second, about 8,333 of 33,333 us.
    Bench::report("20000 idle nodes : a frame", frame, kFrame * 1e6, 0.25);
}

} // namespace

int main() {
    Director* director = Director::getInstance();
    View::setOffscreen(true);
    director->setView(View::create("bench"));
    if (!director->getView()) return 1;
    Scene* scene = Scene::create();
    director->runWithScene(scene);
    for (int count : {5000, 20000}) compareSprites(scene, count);
    measureTextChange(scene);
    measureIdleNodes(scene);
    return 0;
}
