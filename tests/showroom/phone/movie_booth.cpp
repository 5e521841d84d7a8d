/*
 * Shows what the video player does with a good film, a missing file and a damaged one. The film is
 * fetched once the scene has fully opened. After that the buttons give orders to one shared
 * player, and update asks that player for its state, frame by frame, to keep the board up to date
 * until the film has ended or been skipped.
 */
#include "app/download_layers.h"
#include "engine/engine.h"
#include "platform/media/movie.h"
#include "resource/resource_handler.h"
#include "tests/showroom/phone/booth.h"
#include "tests/showroom/phone/booths.h"

namespace {

constexpr const char* kMovie = "ruvo_ed_05_01.usm";
const Size kScreen(243, 432);

std::string pathOf(const std::string& file) { return ResourceHandler::getDownloadFilePath(file); }

// Its first half, scratched after the beginning.
std::string writeDamagedCopy(const std::string& path) {
    std::string bytes(Files::get().read(path).text());
    // The second halving works on the size already cut. A film of 4000 bytes is cut to 2000, and
    // from byte 1000 on every 97th is inverted: 1000, 1097 and so on up to 1970. The first quarter
    // of the film stays readable, so the player gets a proper beginning before the damage.
    bytes.resize(bytes.size() / 2);
    for (size_t at = bytes.size() / 2; at < bytes.size(); at += 97) bytes[at] = ~bytes[at];
    Files::get().write(path + ".damaged", bytes);
    return path + ".damaged";
}

class MovieBooth : public Booth {
public:
    bool init() override {
        if (!build("ムービー", "ムービーを受けとっています。")) return false;
        // Sets player_, which the button actions below use without a check.
        addScreen();
        addButton("再生", [this] { play(pathOf(kMovie)); });
        addButton("一時停止・つづき", [this] { player_->pause(!player_->isPaused()); });
        addButton("ないファイル", [this] { play(pathOf("nowhere.usm")); });
        addButton("こわれたファイル", [this] { play(writeDamagedCopy(pathOf(kMovie))); });
        addButton("スキップ", [this] { player_->stop(); });
        return true;
    }
    void onEnterTransitionDidFinish() override {
        Booth::onEnterTransitionDidFinish();
        // The callback takes the layer away through download_, so it counts on create having
        // returned by then.
        download_ = DownLoadLayer::create(kMovie, [this](bool ok) {
            download_->removeFromParent();
            say(ok ? "準備ができました。" : kUnstableConnection);
        });
        addChild(download_);
    }
    void update(float) override {
        const int status = player_->getStatus(), seconds = int(player_->getTime());
        const bool hasEnded = status == mana::Player::kPlayEnd, isStopped = status == mana::Player::kStopped;
        if (hasEnded) say(formatText("%d秒で終わりました。", seconds));
        else if (isStopped) say("スキップしました。");
        else say(formatText(player_->isPaused() ? "一時停止中　%d秒" : "再生中　%d秒", seconds));
        // The last text stays on the board, and play schedules the updates again.
        if (hasEnded || isStopped) unscheduleUpdate();
    }

private:
    void addScreen() {
        Node* screen = ColorLayer::create(Color4B(50, 30, 45, 255), kScreen.width, kScreen.height);
        mana::Sprite* picture = mana::Sprite::createWithPlayer();
        // Leaves a border of 4 on each side: the picture is 235 by 424 on a screen of 243 by 432.
        picture->setQuadVertices(Rect(4, 4, kScreen.width - 8, kScreen.height - 8));
        screen->addChild(picture);
        player_ = picture->getPlayer();
        addExhibit(screen);
    }
    void play(const std::string& path) {
        player_->setFile(path);
        player_->start();
        scheduleUpdate();
    }

    std::shared_ptr<mana::Player> player_;
    Node* download_ = nullptr;
};

} // namespace

Scene* Booths::createMovie() { return Booth::createScene<MovieBooth>("MovieBooth"); }
