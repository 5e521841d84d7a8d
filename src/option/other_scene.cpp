/*
 * Runs the options scene: the menu lies at the bottom, and each entry opens its page as a child of
 * the scene. Some pages lie under the header, which then shows their title while the footer is
 * hidden; others cover both bars. Pages close through closePage(), which finds this scene as their
 * parent and has it restore caption and footer.
 */
#include "option/other_scene.h"

#include "data/sql_handler.h"
#include "manager/stage.h"
#include "option/debug/setting_scene.h"
#include "option/help_layer.h"
#include "option/inquiry/inquiry_consent_layer.h"
#include "option/migration/model_change_set_layer.h"
#include "option/option_top_layer.h"
#include "option/page_change.h"
#include "option/restart/story_change_layers.h"
#include "option/settings/game_setting_layer.h"
#include "option/settings/home_chara_setting_layer.h"
#include "option/settings/user_data_layer.h"
#include "resource/audio_manager.h"
#include "resource/hosts.h"
#include "resource/native_bridge.h"
#include "ui/screens.h"

namespace {
// A page under the header lies just above the menu, while one over the bars lies far above both.
constexpr int kMenuZ = 3, kUnderHeaderZ = 4, kOverBarsZ = 1000;
constexpr const char* kHelpPath = "/spn/games/zelkora/help/";
constexpr const char* kSocialPath = "/tovaril/social.html";
}

Scene* OtherScene::createScene() { return Scene::createWithScreen(create()); }

bool OtherScene::init() {
    if (!BaseScene::init()) return false;
    addChild(OptionTopLayer::create(this), kMenuZ);
    return true;
}

void OtherScene::onEnter() {
    BaseScene::onEnter();
    setHeaderText();
}

void OtherScene::onEnterTransitionDidFinish() {
    BaseScene::onEnterTransitionDidFinish();
    controller_->setTutorialStep(SQLHandler::getMaxTutorialStep());
}

void OtherScene::setHeaderText() { controller_->setHeaderText("オプション"); }
void OtherScene::setBottomPanelVisible(bool visible) { controller_->setBottomPanelVisible(visible); }
void OtherScene::onBackButtonClicked() { Stage::open(screens().home); }

void OtherScene::dispatchCommonMenuRefresh() {
    BaseScene::dispatchCommonMenuRefresh();
    // Only the user data page is refreshed here, and only while it is open.
    if (auto* page = getChildByType<UserDataLayer>()) page->updateDia();
}

void OtherScene::onMenuClicked(OTHER_MENU_TYPE entry) {
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    switch (entry) {
    case OTHER_MENU_GAME_SETTING: return openUnderHeader(entry, GameSettingLayer::create());
    case OTHER_MENU_HOME_CHARA: return openUnderHeader(entry, HomeCharaSettingLayer::create());
    case OTHER_MENU_HELP: return openOverBars(entry, HelpLayer::create(hosts().help + kHelpPath, kPageChangeTime));
    case OTHER_MENU_INQUIRY: return openOverBars(entry, InquiryConsentLayer::create());
    case OTHER_MENU_RESTART: return openUnderHeader(entry, StoryChangeTopLayer::create());
    case OTHER_MENU_MODEL_CHANGE: return openOverBars(entry, ModelChangeSetLayer::create());
    case OTHER_MENU_USER_DATA: return openUnderHeader(entry, UserDataLayer::create());
    // Opens no page, so the menu, caption and footer stay as they are.
    case OTHER_MENU_SOCIAL: return platform::NativeBridge::twitterAppOpen(hosts().help + kSocialPath);
    case OTHER_MENU_DEBUG: return EnviromentUtils::replaceScene(SettingScene::createScene());
    }
}

void OtherScene::openUnderHeader(OTHER_MENU_TYPE entry, Node* page) {
    // A page that could not be made leaves the menu, its caption and its footer untouched.
    if (!page) return;
    // The footer goes while the screen is black, so it is not seen to vanish. The entry serves as
    // the page's tag.
    openPage(this, page, kUnderHeaderZ, entry, [bars = controller_] { bars->setBottomPanelVisible(false); });
    controller_->setHeaderText(OptionTopLayer::getTitle(entry));
}

// Such a page covers the header and the footer, so neither is changed.
void OtherScene::openOverBars(OTHER_MENU_TYPE entry, Node* page) { openPage(this, page, kOverBarsZ, entry); }
