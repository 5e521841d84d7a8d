/*
 * Leads the player from the tap on the title into the game as a chain of steps, each started by
 * the callback of the one before. Requests and downloads hold the layer by a `RefPtr` until they
 * answer. The flag for the prologue decides the way: who has read it passes by the name entry and
 * goes through the downloads to the home screen or the map, while a new player leaves for the
 * prologue after the master data.
 */
#include "title/title_loading_layer.h"

#include "engine/engine.h"
#include "game_ui/home_chara_setting.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/scenario_manager.h"
#include "net/requests.h"
#include "platform/settings.h"
#include "resource/audio_manager.h"
#include "resource/setting_keys.h"
#include "rules/tutorial_step.h"
#include "title/first_downloads.h"
#include "title/title_dialog.h"
#include "tutorial/lesson_given.h"
#include "ui/enviroment_utils.h"
#include "ui/screens.h"

namespace {

constexpr int kPrologue = 1010001;

// The loading layer goes, and the title is there again.
void giveUp(long, const std::string& message, long subCode) { WebApi::showFailure(message, subCode); }

} // namespace

void TitleLoadingLayer::onEnterTransitionDidFinish() {
    LoadingLayer::onEnterTransitionDidFinish();
    login();
}

void TitleLoadingLayer::sendLogin(std::function<void()> then) {
    auto* request = LoginAPI::create();
    // The reply's body isn't looked at here; `then` runs on success only, and a failure ends the
    // chain in `giveUp`.
    request->setJsonResponseHandler([then = std::move(then)](json11::Json) { then(); });
    request->setErrorMsgHandler(giveUp);
    request->send();
}

void TitleLoadingLayer::login() {
    const RefPtr<TitleLoadingLayer> self = this;
    sendLogin([self] {
        // Under review the first reply may have named another server, and that one wants its own login.
        if (UserAccInfoData::getInstance()->getReviewMode()) self->sendLogin([self] { self->termsProcess(); });
        else self->termsProcess();
    });
}

void TitleLoadingLayer::termsProcess() {
    if (Settings::get().getBool(SettingKeys::kAgreement)) return nameSetProcess();
    ask(TitleDialog1::create([this](bool agreed) {
        if (agreed) return nameSetProcess();
        // Without consent only this layer goes, a tenth of a second later. It was laid over the
        // running title, which is thereby free again.
        runAction(Sequence::create(DelayTime::create(0.1f), RemoveSelf::create()));
    }));
}

void TitleLoadingLayer::nameSetProcess() {
    // Names are asked for only before the prologue; a returning player goes straight to the master
    // data.
    if (UserData::getInstance()->checkPrologueSaw()) return masterUpdate();
    ask(screens().nameEntry([this] {
        HomeCharaSetting().store();
        masterUpdate();
    }));
}

// While the player is asked something, nothing is being loaded.
void TitleLoadingLayer::ask(Node* dialog) {
    if (actor_) actor_->setVisible(false);
    addChild(dialog);
}

void TitleLoadingLayer::masterUpdate() {
    // Undoes what `ask` hid. Who was asked nothing comes here with the actor still visible.
    if (actor_) actor_->setVisible(true);
    const RefPtr<TitleLoadingLayer> self = this;
    auto* request = GetMasterAPI::create();
    request->setJsonResponseHandler([self](json11::Json) { self->prologueProcess(); });
    request->setErrorMsgHandler(giveUp);
    request->send();
}

void TitleLoadingLayer::prologueProcess() {
    // The flag is read again here, after the master data, and not carried over from
    // `nameSetProcess`.
    if (UserData::getInstance()->checkPrologueSaw()) return downloadProcess();
    // The opening movie behind the prologue goes on from here.
    ScenarioManager::getInstance()->goAdventureScene(kPrologue, SCENE_OPENING_MOVIE, 0);
}

void TitleLoadingLayer::downloadProcess() {
    const RefPtr<TitleLoadingLayer> self = this;
    fetchMissingFiles([self] { self->loginVoiceProcess(); },
                      [self](const std::string& message) {
                          // The layer stays until the message is answered, and its removal
                          // uncovers the title.
                          EnviromentUtils::showModalDialogWithMessage(
                              message, [self](int) { self->removeFromParent(); }, 0);
                      });
}

void TitleLoadingLayer::loginVoiceProcess() {
    // Nobody gets past here without the prologue, even if this step is called by itself.
    if (!UserData::getInstance()->checkPrologueSaw()) return prologueProcess();
    auto* audio = AudioManager::getInstance();
    // Comes after the downloads and before the ways part, so that both the map and the home screen
    // have it.
    audio->loadAudioCpk();
    // Prologue read but its lesson not yet given: the tutorial goes on at the map, and the login
    // voice is left out.
    if (!isLessonGiven(STEP_PROLOGUE_READ)) return EnviromentUtils::replaceScene(screens().map(true, true));
    audio->loadVoice("kid");
    audio->playVoice(UserAccInfoData::getInstance()->getLoginVoice());
    CaravanManager::getInstance()->transitHomeScene();
}
