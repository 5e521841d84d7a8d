/*
 * Runs the home from entry to the last greeting. The UI layer and the tutorial step are made ready
 * first; once the transition has finished, a player at STEP_PROLOGUE_READ gets the tour and others
 * go straight to the server request. Its reply refreshes the chapter and badges and then leads to
 * the stamps or past them. Closing the stamps comes back as an event and rejoins the same path,
 * which ends in one of three: tutorial, chance or notices.
 */
#include "home/home_scene.h"

#include "data/sql_handler.h"
#include "game_ui/screen_request.h"
#include "home/login/login_info_layer.h"
#include "home/login/login_notice_layer.h"
#include "manager/chart_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "platform/settings.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "resource/setting_keys.h"
#include "ui/afterimage.h"
#include "ui/screens.h"

namespace {

constexpr const char* kBannerArchive = "infomation/infomation";
constexpr int kHomeLayerZ = 3;
constexpr int kShadePercent = 70;

// `evenIfLoaded`: a replay leaves the stories of another chapter behind.
void loadCurrentChapter(bool evenIfLoaded) {
    auto* scenarios = ScenarioManager::getInstance();
    const auto* user = UserData::getInstance();
    if (evenIfLoaded) scenarios->initCurrentStoryData(user->getRouteId(), user->getChapterNo(), false);
    else scenarios->initCurrentStoryData();
}

// "<1:5><2:3>": each sheet with the number of its stamps.
std::string describeStamps(const std::vector<json11::Json>& sheets) {
    std::string text;
    for (const auto& sheet : sheets)
        text += formatText("<%d:%d>", sheet["sheetId"].int_value(), sheet["currentCnt"].int_value());
    return text;
}

// The server tells the day's stamps all day.
json11::Json findUnseenStamps(const json11::Json& sheets) {
    const std::string seen = Settings::get().getText(SettingKeys::kSeenStamps);
    std::string unseen;
    for (const auto& sheet : sheets.array_items()) {
        // The brackets make the match exact: "<1:5>" is found neither in "<11:5>" nor in "<1:50>".
        // A sixth stamp turns the text into "<1:6>", so the sheet counts as unseen again.
        if (seen.find(describeStamps({sheet})) != std::string::npos) continue;
        unseen += (unseen.empty() ? "" : ",") + sheet.dump();
    }
    // With nothing unseen this parses "[]", whose size of 0 sends takeUserInfo past the stamps.
    return json11::Json::parse("[" + unseen + "]");
}

} // namespace

Scene* HomeScene::createScene() { return Scene::createWithScreen(create()); }

HomeScene::HomeScene() { CpkManager::getInstance()->loadCpk("caravan/caravan"); }

// ---- entering and leaving -----------------------------------------------------------------------------------------

void HomeScene::onEnter() {
    CpkManager::getInstance()->loadCpk(kBannerArchive);
    BaseScene::onEnter();
    setLoading(true);
}

void HomeScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    loadCurrentChapter(ScenarioManager::getInstance()->getReplayFlg());
    homeLayer_ = HomeUILayer::create();
    addChild(homeLayer_, kHomeLayerZ);
    controller_->setHeaderNotice();
    controller_->setNoticeLabels();
    findTutorialStep();
}

void HomeScene::createCustomEventListeners() {
    BaseScene::createCustomEventListeners();
    listen(Events::kHomeCloseNews, &HomeScene::checkNewsEvent);
    listen(Events::kHomeCloseLoginBonus, &HomeScene::onLoginBonusClosed);
    listenWhileRunning(Events::kHomeShowStoryChangeAfterEnd, &HomeScene::showStoryChangeAfterEnd);
    listenWhileRunning(Events::kHomeAddPresentList, &HomeScene::addPresentList);
    listenWhileRunning(Events::kCaughtUp, &HomeScene::reloadPresents);
    listenWhileRunning(Events::kHomeGetPresent, &HomeScene::getPresent);
}

void HomeScene::onEnterTransitionDidFinish() {
    BaseScene::onEnterTransitionDidFinish();
    // During the tour the request waits: showNextPartOfTour sends it after the last part, so the
    // stamps don't cover the lesson.
    if (tutorialStep_ != STEP_PROLOGUE_READ) return setGetUserInfoAPI();
    Afterimage::show();
    showTutorial();
}

void HomeScene::onExit() {
    // The shop shows banners too, and has entered by now.
    if (!isShop(controller_->getSceneType())) CpkManager::getInstance()->unloadCpk(kBannerArchive);
    BaseScene::onExit();
}

// ---- the player's state -------------------------------------------------------------------------------------------

void HomeScene::setLoading(bool loading) {
    if (!loading) return Stage::remove(std::exchange(loadingLayer_, nullptr));
    // onEnter and setGetUserInfoAPI both ask for the layer; the second call must not stack
    // another, since only one is remembered for removal.
    if (loadingLayer_) return;
    loadingLayer_ = LoadingLayer::create();
    addChild(loadingLayer_, kPopupZ);
}

void HomeScene::setGetUserInfoAPI() {
    setLoading(true);
    homeLayer_->setNewIcon();
    ScreenRequest(this, GetUserInfoAPI::create())
        .withoutLoadingLayer()
        .onReply([this](const Json& reply) { takeUserInfo(reply); })
        .onFailure([this] {
            // No greeting follows a failed request. The player is left with a usable home.
            setLoading(false);
            homeLayer_->setUIEnable(true); // the tour has disabled it
        })
        .send();
}

void HomeScene::takeUserInfo(const Json& reply) {
    stampsOfToday_ = describeStamps(reply["loginBonusList"].array_items());
    const Json unseenStamps = findUnseenStamps(reply["loginBonusList"]);
    loadCurrentChapter(false);
    controller_->refresh();
    if (const int presents = reply["receiveItemListCnt"].int_value()) homeLayer_->setPresentBadge(presents);
    checkNewsEvent();
    Afterimage::show(); // home has just faded in
    if (unseenStamps.size() > 0) showLoginBonus(unseenStamps);
    else showPopupsAfterBonus();
    // Last, so that whatever greets the player is in place before the screen is uncovered.
    setLoading(false);
}

void HomeScene::checkNewsEvent() {
    RecordList<InformationInfo> news;
    SQLHandler::getInformationData(&news);
    homeLayer_->setNewsBadge(std::ranges::any_of(news, [](auto& entry) { return entry->checkShowNew(); }));
}

// ---- greeting -----------------------------------------------------------------------------------------------------

void HomeScene::showLoginBonus(const Json& sheets) {
    LoginInfoLayer* bonus = LoginInfoLayer::create();
    // Without the layer no closing event would come, and the greeting would stop here.
    if (!bonus) return showPopupsAfterBonus();
    showsLoginBonus_ = true;
    createShadeLayer(kPopupZ, kShadePercent);
    addChild(bonus, kPopupZ);
    bonus->setLoginBonusList(sheets);
}

void HomeScene::onLoginBonusClosed() {
    if (!std::exchange(showsLoginBonus_, false)) return; // they were those of the home before this one
    // Stored only on closing, so stamps that were left open are shown again at the next entry. The
    // text covers all sheets of the reply, also those not shown now; storing the unseen alone
    // would make the others unseen next time.
    Settings::get().setText(SettingKeys::kSeenStamps, stampsOfToday_);
    removeShadeLayer();
    setModalLayer(false);
    showPopupsAfterBonus();
}

void HomeScene::showPopupsAfterBonus() {
    auto* chart = ChartManager::getInstance();
    // Must come before isLoveRuvoChance is asked. The tutorial goes before the chance, and the
    // chance before the notices.
    chart->loadLoveRuvoChanceCharaIdList();
    if (tutorialStep_ < STEP_FEVER) showTutorial();
    else if (chart->isLoveRuvoChance()) chart->startLoveRuvoChance(this);
    else showLoginNotice();
}

void HomeScene::showLoginNotice() {
    static bool wasShownSinceLaunch = false;
    // Spent by the first call that gets here, even if all notices turn out to be hidden. An entry
    // that ended in the tutorial or a chance doesn't spend it, so the notices can still come at a
    // later one.
    if (std::exchange(wasShownSinceLaunch, true)) return;

    RecordList<BannerInfo> notices;
    RecordMap<BannerDispData> states;
    SQLHandler::getBannerMaster(&notices, BANNER_LOGIN_NOTICE);
    SQLHandler::getBannerDispData(&states, BANNER_LOGIN_NOTICE);
    const auto isHidden = [&](auto& notice) { return isNoticeHidden(findRecord(states, notice->getBannerId())); };
    // all_of is true for an empty list, so no layer is made without notices. A single one that
    // isn't hidden is enough, and the layer then gets the whole list with the states.
    if (!std::ranges::all_of(notices, isHidden)) addChild(LoginNoticeLayer::create(notices, states), kPopupZ);
}

void HomeScene::showStoryChangeAfterEnd() {
    Node* dialog = screens().restartAfterEnding();
    if (dialog) addChild(dialog, kPopupZ);
    else setModalLayer(false);
}
