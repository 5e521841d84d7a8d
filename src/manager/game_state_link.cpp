#include "manager/game_state_link.h"

#include "data/sql_handler.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/boost_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "manager/ruvo_manager.h"
#include "manager/scenario_manager.h"
#include "net/game_state.h"

namespace {

template <class... Manager>
struct Managers {
    static void release() { (Manager::release(), ...); }
    static void reset() { (Manager::reset(), ...); }
};
using AllManagers = Managers<BalloonManager, BoostManager, CaravanManager, ChartManager, ConditionManager, ItemManager,
                             RuvoManager, ScenarioManager>;

} // namespace

void releaseStateManagers() { AllManagers::release(); }
void resetStateManagers() { AllManagers::reset(); }

void forgetPlayer() {
    CaravanManager::getInstance()->forgetCollectData();
    SQLHandler::deleteTableAllData();
    UserData::releaseInstance();
    releaseStateManagers();
}

void linkStateManagers() {
    GameState& state = gameState();
    state.takeMissions = [](const json11::Json& reply) { ChartManager::getInstance()->setMissionInfoList(reply); };
    state.takeItems = [](const json11::Json& reply) { ItemManager::getInstance()->updataItem(reply); };
    state.missionTimesStartNow = [] { ChartManager::getInstance()->missionListReceived(); };
    state.masterDataChanges = releaseStateManagers;
    state.accountChanges = [] { CaravanManager::getInstance()->forgetCollectData(); };
}
