/*
 * Runs the download screen: the first files on a plain layer, then the rest behind a series of
 * character pictures. onEnterTransitionDidFinish starts the chain, and a step that fails asks the
 * player and runs again. The pictures follow their own cycle: graphChange sends the character out
 * and closes the cover, newGraphSet swaps the picture beneath it, and motionEnded lets touches in
 * again. busy_ is true through that cycle and blocks touches and further changes.
 */
#include "title/download_scene.h"

#include "app/download_layers.h"
#include "app/download_scene_ui.h"
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "platform/settings.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "resource/keep_screen_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/overlays.h"
#include "ui/look.h"

#include <cmath>

namespace {

constexpr const char* kLayout = "image/ui/DownLoad/Loading2.xml";
constexpr float kLeafAfter = 10;        // seconds
constexpr float kSwipe = 128, kTap = 8; // points of horizontal travel
constexpr float kRestScale = 0.75f, kTouchedScale = 0.77f;
constexpr float kStep = 0.2f;

// By the entry's id.
std::string silhouetteOf(int id) {
    static constexpr int kFirstId = 6;
    static constexpr const char* kNames[] = {"a0", "a1", "b1", "b2", "b3", "c1", "c2m", "c3", "pokk"};
    // Ids 6 to 14 have a silhouette: 6 gives a0 and 14 gives pokk. For others the string is empty,
    // and newGraphSet hangs up none.
    if (id < kFirstId || id >= kFirstId + std::ssize(kNames)) return "";
    return formatText("image/character/green_silhouette/%s_green.png", kNames[id - kFirstId]);
}

// "download/dl_a0.png" plays the motion "a0": folder and prefix have twelve letters.
std::string motionOf(const std::string& pictureFile) {
    static constexpr size_t kPrefix = 12, kExtension = 4;
    // In that example 18 letters less 12 and 4 leave the 2 of a0. With fewer than 16 letters the
    // unsigned length would wrap.
    if (pictureFile.size() <= kPrefix + kExtension) return "";
    return pictureFile.substr(kPrefix, pictureFile.size() - kPrefix - kExtension);
}

} // namespace

Scene* DownloadScene::createScene(const Files& firstUrls, const Files& urls, End onEnd, bool autoEnd) {
    DownloadScene* screen = create(firstUrls, urls, autoEnd);
    screen->setDownloadCallback(std::move(onEnd));
    return Scene::createWithScreen(screen);
}

DownloadScene::DownloadScene() {
    KeepScreenManager::On();
    SQLHandler::getDownLoadMasterFromShow(&entries_);
}

DownloadScene::~DownloadScene() { KeepScreenManager::Off(); }

bool DownloadScene::init(const Files& firstUrls, const Files& urls, bool autoEnd) {
    if (!Layer::init()) return false;
    auto* audio = AudioManager::getInstance();
    if (!audio->isPlayBgm(AudioManager::kMusicSlot)) audio->playBgm(BGM_TITLE, true, AudioManager::kMusicSlot);
    firstUrls_ = firstUrls;
    autoEnd_ = autoEnd;
    // Made here but started by startDownload. ui_ is null until initDownloadSceneUI has run, hence
    // the check in the progress callback.
    downloader_ = GameDownLoader::create(
        urls,
        [this](const std::string&, const std::string&, float filePercent, float totalPercent) {
            if (ui_) ui_->updateDownLoadFile(filePercent, totalPercent);
        },
        nullptr, [this](bool ok) { allDownLoadEnd(ok); });

    // Seen until an entry's picture covers the screen: after the first files, or never without master data.
    if (Sprite* ground = XSprite::create("image/ui/bg_title.png")) {
        ground->setAnchorPoint(Anchor::kBottomLeft);
        addChild(ground);
    }
    container_ = Node::create();
    container_->setPosition(0, 1136);
    addChild(container_, 1);
    cover_ = EnviromentUtils::createBlankSpriteWithSize(EnviromentUtils::getVisibleSize());
    cover_->setAnchorPoint(Anchor::kBottomLeft);
    // Opacity 0 also tells newGraphSet that nothing hides the coming picture. The cover is added
    // after container_ at the same z, so once opaque it hides the character as well as the
    // picture.
    cover_->setOpacity(0);
    addChild(cover_, 1);
    return true;
}

void DownloadScene::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    if (!checkStartDownload()) return prepDownload();
    initDownloadSceneUI();
    startDownload();
}

// ---- files ------------------------------------------------------------------------------------------------------

void DownloadScene::prepDownload() {
    firstLayer_ = DownLoadLayer::create(firstUrls_, [this](bool ok) {
        // firstLayer_ still holds the layer, so it survives its removal while its own callback
        // runs. A retry makes a new one.
        firstLayer_->removeFromParent();
        if (!ok) return askToTryAgain([this] { prepDownload(); });
        initDownloadSceneUI();
        startDownload();
    });
    addChild(firstLayer_, 3);
}

void DownloadScene::startDownload() {
    // initDownloadSceneUI must have run by now: newGraphSet plays on actor_, and update and
    // allDownLoadEnd use ui_.
    newGraphSet(0);
    downloader_->startDownLoad();
    scheduleUpdate();
}

void DownloadScene::allDownLoadEnd(bool ok) {
    if (!ok) return askToTryAgain([this] { reStartDownload(); });
    Settings::get().setBool("firstDownload", false);
    if (autoEnd_) endCallBack(true);
    else ui_->setGameStartBtnVisible(true);
}

std::string DownloadScene::getConnectErrorMessate() { return askToTryLater(); }

void DownloadScene::askToTryAgain(std::function<void()> tryAgain) {
    EnviromentUtils::showModalDialogWithMessage(
        getConnectErrorMessate(), [tryAgain = std::move(tryAgain)](int) { tryAgain(); }, 0);
}

void DownloadScene::endCallBack(bool ok) {
    // onEnd may replace the scene and so release this layer, which is why a reference is held
    // until the call returns. The callback is copied too, so that setting another during the call
    // can't destroy the running one.
    const RefPtr<DownloadScene> alive = this;
    AudioManager::getInstance()->stopVoice();
    if (const End onEnd = onEnd_) onEnd(ok);
}

// ---- pictures -----------------------------------------------------------------------------------------------------

void DownloadScene::initDownloadSceneUI() {
    ui_ = DownLoadSceneUI::create(
        static_cast<int>(downloader_->getFiles().size()), static_cast<int>(entries_.size()),
        [this](int index, int direction) { graphChange(index, direction); }, [this] { onEndBtnClicked(); }, &busy_);
    addChild(ui_, 2);
    setTouchEnabled(true);
    auto* actors = FlashMotion::getActorManager();
    actors->loadFile(kLayout);
    actor_ = actors->createActor(kLayout, container_, true);
    addChild(TouchEffectLayer::create(), 3);
}

void DownloadScene::update(float dt) {
    // The timer stands still while a voice plays and the finger is down; either alone doesn't stop
    // it. After more than 10 seconds the screen acts as if the right button had been clicked.
    if (AudioManager::getInstance()->isPlayVoice() && touching_) return;
    timer_ += dt;
    if (timer_ <= kLeafAfter) return;
    timer_ = 0;
    ui_->onRightClicked(nullptr);
}

void DownloadScene::newGraphSet(int index) {
    if (index < 0 || index >= static_cast<int>(entries_.size())) return;
    forgetPicture();
    busy_ = true;
    const DownLoadInfo* entry = entries_[index];
    voice_ = entry->getCharaVoicefile();
    const std::string motion = motionOf(entry->getImgFile());
    // False without an actor, a motion name or a motion that plays. The picture is then shown
    // alone, and motionEnded is called directly so that busy_ doesn't stay true.
    const bool plays = actor_ && !motion.empty() && actor_->play(motion);

    picture_ = XSprite::create("image/" + entry->getImgFile());
    if (picture_) {
        picture_->setAnchorPoint(Anchor::kBottomLeft);
        addChild(picture_);
        if (cover_->getOpacity() == 0) { // the first, which no cover hides
            picture_->setOpacity(0);
            picture_->runAction(FadeIn::create(kStep));
        }
    }
    if (plays) {
        actor_->pause(true);
        holder_ = actor_->getCCNode("karalayer");
        hint_ = actor_->getCCNode("b_tap2_set");
        actor_->setEndCallback([this](Ref*) { motionEnded(); });
    }
    const std::string silhouette = silhouetteOf(entry->getId());
    if (holder_ && !silhouette.empty()) silhouette_ = XSprite::create(silhouette);
    if (silhouette_) {
        silhouette_->setScale(kRestScale);
        holder_->addChild(silhouette_);
    }
    cover_->runAction(Sequence::create(FadeOut::create(kStep), CallFunc::create([this, plays] {
                                           if (plays) actor_->pause(false);
                                           else motionEnded();
                                       })));
}

void DownloadScene::motionEnded() {
    busy_ = false;
    // Read only now, when the motion has brought the character to rest; swipes and the way back
    // count from it.
    if (holder_) holderX_ = holder_->getPositionX();
    if (!hint_) return;
    const Vec2 rest = hint_->getPosition();
    // Up 4 points, a pause, down and a pause take 1.4 seconds in all. The targets are absolute, so
    // the word doesn't drift.
    hint_->runAction(
        RepeatForever::create(Sequence::create(MoveTo::create(0.5f, rest + Vec2(0, 4)), DelayTime::create(kStep),
                                               MoveTo::create(0.5f, rest), DelayTime::create(kStep))));
}

void DownloadScene::graphChange(int index, int direction) {
    if (busy_) return;
    timer_ = 0;
    if (!picture_) return newGraphSet(index);
    busy_ = true;
    outCharacter(direction);
    // The character leaves during the first 0.2 seconds, the cover closes in the next 0.2, and the
    // swap happens at 0.4 behind it.
    cover_->runAction(Sequence::create(DelayTime::create(kStep), FadeIn::create(kStep),
                                       CallFunc::create([this, index] { newGraphSet(index); })));
}

void DownloadScene::forgetPicture() {
    // The hint is the layout's node, so it is let go rather than removed, and its endless bobbing
    // has to be stopped. The two sprites were added by this class and are taken out.
    if (hint_) hint_->stopAllActions();
    if (picture_) picture_->removeFromParent();
    if (silhouette_) silhouette_->removeFromParent();
    picture_ = silhouette_ = nullptr;
    holder_ = hint_ = nullptr;
}

// ---- the character in front -----------------------------------------------------------------------------------------

void DownloadScene::outCharacter(int direction) {
    if (direction == 0 || !holder_) return;
    // Direction 2 sends the character left and 1 sends it right, the numbers onTouchEnded uses for
    // a swipe to the left and to the right.
    const float x = direction == 2 ? -320 : 960;
    holder_->runAction(EaseSineOut::create(MoveTo::create(kStep, Vec2(x, holder_->getPositionY()))));
}

void DownloadScene::restoreCharacter() {
    if (hint_) hint_->setVisible(true);
    if (!holder_) return;
    holder_->stopAllActions(); // the way back from an earlier touch
    holder_->runAction(EaseSineOut::create(MoveTo::create(kStep, Vec2(holderX_, holder_->getPositionY()))));
}

void DownloadScene::swaipeCharacter() {
    // With a rest at x 320, a finger that went from 400 to 350 puts the character at 270. Counting
    // from the rest position keeps successive moves from adding up.
    if (!busy_ && holder_) holder_->setPositionX(holderX_ + touchNow_.x - touchStart_.x);
}

void DownloadScene::voicePlay() const {
    if (voice_.empty()) return;
    AudioManager::getInstance()->stopVoice(); // quick taps would pile them up
    AudioManager::getInstance()->playVoice(voice_);
}

bool DownloadScene::onTouchBegan(Touch* touch, Event*) {
    if (busy_) return false;
    touchStart_ = touchNow_ = touch->getLocation();
    swaipeCharacter();
    if (silhouette_) silhouette_->setScale(kTouchedScale);
    return touching_ = true;
}

void DownloadScene::onTouchMoved(Touch* touch, Event*) {
    touchNow_ = touch->getLocation();
    swaipeCharacter();
    if (silhouette_) silhouette_->setScale(kRestScale);
    if (hint_) hint_->setVisible(false);
}

void DownloadScene::onTouchEnded(Touch* touch, Event*) {
    if (!isVisible()) return;
    const float travel = touch->getLocation().x - touchStart_.x;
    const int count = static_cast<int>(entries_.size());
    // More than 128 points of travel turn the page, up to 8 count as a tap and play the voice, and
    // a distance between them just lets the character slide back.
    if (std::abs(travel) > kSwipe && count > 0) {
        const int step = travel > 0 ? -1 : 1;
        AudioManager::getInstance()->playSe(SE_TURN_PAGE);
        // Adding count keeps the remainder from going negative: with 5 entries, a swipe to the
        // right at point 0 gives (0 - 1 + 5) % 5 = 4, the last.
        ui_->setNowGraphPoint((ui_->getNowGraphPoint() + step + count) % count);
        ui_->onGraphPointChange(step < 0 ? 1 : 2);
    } else {
        restoreCharacter();
        if (std::abs(travel) <= kTap) voicePlay();
    }
    if (silhouette_) silhouette_->setScale(kRestScale);
    touching_ = false;
}

void DownloadScene::onTouchCancelled(Touch*, Event*) {
    restoreCharacter();
    if (silhouette_) silhouette_->setScale(kRestScale);
    touching_ = false;
}
