/*
 * Plays a movie and watches its player every frame until it has stopped. A skip only stops the
 * player, so a natural end and a skip both reach `onEnd_` through `update`. While the question is
 * open the player is paused, and the dialog's callback decides whether it goes on or stops.
 */
#include "game_ui/skippable_movie.h"

#include "resource/audio_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/dialog.h"
#include "ui/layers/overlays.h"

namespace {
enum Zorder { kTapAreaZ = 1, kQuestionZ = 2 };
constexpr float kVolume = 0.8f; // of the player's music
constexpr uint8_t kLightBehindQuestion = 255 * (100 - Dialog::kShadePercent) / 100;

// Read once, when the movie starts: music at 0.5 gives 0.4, and mute gives 0.
float movieVolume() {
    const auto* audio = AudioManager::getInstance();
    return audio->getMute() ? 0 : kVolume * audio->getBgmVolume();
}
} // namespace

bool SkippableMovie::init(const std::string& fullPath, const std::string& question, OnEnd onEnd) {
    if (!Layer::init()) return false;
    question_ = question;
    onEnd_ = std::move(onEnd);
    const Size screen = EnviromentUtils::getVisibleSize();

    picture_ = mana::Sprite::createWithPlayer();
    picture_->setQuadVertices(Rect(Vec2(0, 0), screen));
    addChild(picture_);
    player_ = picture_->getPlayer();
    player_->setFile(fullPath);
    player_->setAudioVolume(movieVolume());
    player_->start();
    AudioManager::getInstance()->stopBgm(AudioManager::kMusicSlot); // it may still be fading out

    addChild(createBackdrop(EnviromentUtils::createBlankWithSize(screen, 0), [this](Ref*) { menuCallback(); }),
             kTapAreaZ);
    scheduleUpdate();
    return true;
}

// An end that falls into the fade to another scene leads nowhere.
void SkippableMovie::onExitTransitionDidStart() {
    Layer::onExitTransitionDidStart();
    unscheduleUpdate();
}

bool SkippableMovie::isOver() const {
    const int status = player_->getStatus();
    return status == mana::Player::kStopped || status == mana::Player::kPlayEnd;
}

void SkippableMovie::update(float) {
    if (!isOver()) return;
    // Unscheduled before the call, so that the end is told once even though the player stays
    // stopped.
    unscheduleUpdate();
    onEnd_(picture_);
}

void SkippableMovie::menuCallback() {
    Dialog* dialog = isOver() ? nullptr : Dialog::create(question_, DIALOG_OK_CANCEL);
    if (!dialog) return;
    // Paused only once the dialog exists, because its callback is what lets the movie go on.
    player_->pause(true);
    AudioManager::getInstance()->playSe(SE_OPEN_WINDOW);
    dialog->setModalMode(true);
    // The callback holds the player and the picture themselves, not the layer.
    dialog->buttonCallback = [player = player_, picture = picture_](Dialog::BUTTONTYPE button) {
        if (button != Dialog::YES_OK) return player->pause(false);
        // It stays as dark as the question has made it.
        picture->setColor({kLightBehindQuestion, kLightBehindQuestion, kLightBehindQuestion});
        player->stop();
    };
    addChild(dialog, kQuestionZ);
}
