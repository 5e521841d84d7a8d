/*
 * Hooks the managers up to the callbacks of the game state, so that replies, logins, changed
 * master data and changes of account reach them. The handlers get the JSON at most and fetch each
 * manager's instance when they run. State is given up in two strengths: changed master data
 * releases the managers, another player resets them.
 */
#include "manager/game_state_link.h"

#include "data/database_manager.h"
#include "data/sql_create_table_handler.h"
#include "data/sql_handler.h"
#include "data/unseen_ending.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/boost_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "manager/ruvo_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "net/game_state.h"
#include "net/purchase_numbers.h"
#include "platform/settings.h"
#include "resource/event_names.h"
#include "resource/setting_keys.h"
#include "ui/screens.h"

using json11::Json;

namespace {

// The comma folds run from left to right, so the managers take their turn in the order of
// AllManagers. One added to that list takes part in both.
template <class... Manager>
struct Managers {
    static void release() { (Manager::release(), ...); }
    static void reset() { (Manager::reset(), ...); }
};
using AllManagers = Managers<BalloonManager, BoostManager, CaravanManager, ChartManager, ConditionManager, ItemManager,
                             RuvoManager, ScenarioManager>;

// What this device has yet to tell the server, or to hear from it, concerns nobody else.
void forgetAccount() {
    UnseenEnding::end();
    CaravanManager::getInstance()->forgetCollectData();
    PurchaseNumbers::dropAll();
}

// Unlike a change of account, a new story leaves the caravan's collect data and the purchase
// numbers alone.
void forgetOldStory() {
    constexpr int kEventShownAtEnding = 1;
    UnseenEnding::end();
    SQLHandler::deleteEventRewardData(kEventShownAtEnding);
    screens().resetMapView();
}

} // namespace

void releaseStateManagers() { AllManagers::release(); }
void resetStateManagers() { AllManagers::reset(); }

// Master data, versions, downloads and what the person at this device has set stay.
void forgetPlayer() {
    forgetAccount();
    SQLHandler::deleteTableAllData();
    // What that leaves of him.
    for (const char* table : {"readinfo_data", "balloon_item_data", "magic_order_data"})
        DatabaseManager::getInstance()->deleteTable(table);
    SQLCreateTableHandler::initDataBase();
    for (const char* key : SettingKeys::kOfAccount) Settings::get().remove(key);
    // The wallet goes with this instance, since ItemManager keeps no copy of the money.
    UserData::releaseInstance();
    auto* account = UserAccInfoData::getInstance();
    account->setReviewMode(0);
    account->setServerDomain("");
    resetStateManagers();
    screens().resetMapView();
}

namespace {

void takeReply(const Json& reply) {
    if (reply["userData"].is_object()) {
        UserData::getInstance()->setUserDataResponse(reply["userData"]);
        SQLHandler::updateUserData();
        // Comes after the record is taken over, or the server's figures could overwrite what this
        // adds.
        CaravanManager::getInstance()->addUnreportedCharin();
    }
    ChartManager::getInstance()->setMissionInfoList(reply);
    ItemManager::getInstance()->updataItem(reply);
    // An empty array passes and is stored; a reply without the list ends here and leaves the
    // layout as it is.
    if (!reply["setTenantList"].is_array()) return;
    SQLHandler::setSetTenantData(reply["setTenantList"]);
    CaravanManager::getInstance()->reloadLayout();
}

// What the caravan has yet to report stays with it. Only letters raise a fan's cap.
void catchUp(const Json& login) {
    auto* caravan = CaravanManager::getInstance();
    for (const Json& visitor : login["visitorList"].array_items()) {
        VisitorData* fan = caravan->getVisitorData(visitor["visitorId"].int_value());
        if (fan) fan->setMaxLevel(visitor["maxLevel"].int_value());
    }
    // Steps are only switched on here: one that the list doesn't name keeps its flag.
    for (const Json& lesson : login["tutorialList"].array_items())
        caravan->setTutorialStepFlg(static_cast<TUTORIAL_STEP>(lesson["stepId"].int_value()), true);
    caravan->addUnreportedCharin();
    caravan->reloadLayout();
    ItemManager::getInstance()->reloadPossessions();
    ScenarioManager::getInstance()->reloadStories();
    ChartManager::getInstance()->setMissionInfoList(login);
    // The events go out last, so that whoever listens finds the reloaded possessions, stories and
    // missions.
    Stage::dispatch(Events::kCommonMenuRefresh);
    Stage::dispatch(Events::kRefreshMissionList, ScenarioManager::getInstance()->getCurrentRouteCharaId());
    Stage::dispatch(Events::kCaughtUp);
}

} // namespace

void linkStateManagers() {
    GameState& state = gameState();
    state.take = takeReply;
    state.catchUp = catchUp;
    state.missionTimesStartNow = [] { ChartManager::getInstance()->missionListReceived(); };
    state.masterDataChanges = releaseStateManagers;
    state.accountChanges = forgetAccount;
    state.storyBegins = forgetOldStory;
    state.otherPlayerLogsIn = forgetPlayer;
}
