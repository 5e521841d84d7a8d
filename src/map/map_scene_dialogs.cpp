// From a story's detail into the story: the dialogs that come first, one after the other.

#include "map/map_scene.h"

#include "data/sql_handler.h"
#include "game_ui/love_ruvo/balloon_get_love_ruvo_layer.h"
#include "game_ui/screen_request.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/locks/map_dialog_layer2.h"
#include "map/locks/story_lock.h"
#include "map/map_children.h"
#include "net/game_state.h"
#include "net/requests.h"
#include "resource/event_names.h"
#include "ui/layers/dialog.h"

#include <algorithm>
#include <set>

using enum MapDialogLayer::MAP_DIALOG_TYPE;

namespace {

constexpr int kShadePercent = 70;

// Goals that follow a branch at once: the player was warned there.
const std::set<int> kGoalsAfterBranch = {1010221, 1010222, 1030315, 1040313, 1040318};

// 0 stands for "no story before this one", and of several predecessors only the first is followed.
int firstPreStoryOf(int storyId, const RecordGroups<ScenarioProceedInfo>& conditions) {
    std::vector<int> preStoryIds;
    ScenarioManager::getInstance()->getPreStoryIdList(findGroup(conditions, storyId), &preStoryIds);
    return preStoryIds.empty() ? 0 : preStoryIds.front();
}

} // namespace

// ---- which dialogs ------------------------------------------------------------------------------

// When an answer was lost, the player may have less than he sees. Any request brings the game up to date first.
void MapScene::goAdventureCheck() {
    // The queue is built inside the lambda, so when a request has to go first, the prices are
    // compared with the balance as it stands after the reply. The reply's content itself is not
    // used.
    const auto check = [this] {
        checkMapDialog(dialogQueue_);
        showMapDialog();
    };
    if (!gameState().isBehind) return check();
    ScreenRequest(this, GetItemListAPI::create()).onReply([check](const json11::Json&) { check(); }).send();
}

// Replay and lock each stand alone, and replay wins if both hold. Otherwise the warning comes
// before the price: a BRANCH story that costs 300, with 200 charin in hand, queues DIALOG_BRANCH
// and then DIALOG_CHARIN. An empty queue means that the story starts without a question.
void MapScene::checkMapDialog(DialogQueue& queue) const {
    queue.clear();
    if (isReplay_) return queue.push_back(DIALOG_REPLAY);
    if (isLocked_) return queue.push_back(DIALOG_LOCK);
    if (const auto type = getProceedDialog()) queue.push_back(*type);
    // A balance equal to the price is enough: 300 charin for a price of 300 adds no dialog.
    if (currentScenario_->getSubscriptionVal() > ItemManager::getInstance()->getCharin())
        queue.push_back(DIALOG_CHARIN);
}

// The warning before a story after which there is no way back.
std::optional<MapDialogLayer::MAP_DIALOG_TYPE> MapScene::getProceedDialog() const {
    const int storyId = currentScenario_->getStoryId();
    const int charaId = ScenarioManager::getInstance()->getCurrentRouteCharaId();
    switch (currentScenario_->getIsProceed()) {
    case ScenarioManager::BRANCH: return DIALOG_BRANCH;
    case ScenarioManager::CHAPTER_GOAL:
        // On a character's route the end of a chapter is worth a warning only while missions of
        // that chapter are open.
        if (charaId > 0) return hasInprogressMissions() ? std::optional(DIALOG_EACH_CHAPTER_END) : std::nullopt;
        if (kGoalsAfterBranch.contains(storyId)) return std::nullopt;
        // Off the routes, a goal that has a route character gets the branch warning, and one
        // without gets the plain change of chapter.
        return StoryLock::getRouteCharaId(storyId) ? DIALOG_BRANCH : DIALOG_NEXT_CHAPTER;
    case ScenarioManager::CHAPTER_END:
        if (!isScenarioBeforeLoveEnd(currentScenario_)) return std::nullopt;
        // Whoever is already on the way to the LOVE ending needs no warning. It is meant for the
        // player who would miss it.
        if (ChartManager::getInstance()->isGotoLoveEnd(charaId, &missionMaster_, currentScenario_)) return std::nullopt;
        return DIALOG_LAST_CHAPTER_END;
    default: return std::nullopt;
    }
}

// A mission counts if it belongs to the chapter of the current story and its status is OPEN. One
// without a status record doesn't count, and the null test has to stay before getStatus().
bool MapScene::hasInprogressMissions() const {
    return std::ranges::any_of(missionMaster_, [this](const auto& entry) {
        const MissionStatusInfo* status = ChartManager::getInstance()->getMissionStatus(entry.first);
        return entry.second->getChapterNo() == currentScenario_->getChapterNo() && status &&
               status->getStatus() == ChartManager::OPEN;
    });
}

// Two steps before it. The endings lie in a chapter of their own, which isn't loaded yet.
bool MapScene::isScenarioBeforeLoveEnd(ScenarioInfo* scenario) {
    // Goes back from the LOVE ending by its opening conditions. In a chain A, B, LOVE ending, the
    // inner call gives B and the outer one A, so this is true for A and false for B.
    RecordMap<ScenarioInfo> endings;
    ChartManager::getInstance()->getEndingScenarioMap(scenario, &endings);
    const ScenarioInfo* loveEnd = ChartManager::getInstance()->getEndingScenario(endings, ScenarioManager::ENDING_2);
    if (!loveEnd) return false;
    RecordGroups<ScenarioProceedInfo> conditions;
    // The conditions are those of the ending's route and chapter, not of the scenario passed in,
    // since the steps are counted from the ending.
    SQLHandler::getScenarioProceedMaster(&conditions, loveEnd->getRouteId(), loveEnd->getChapterNo(), true);
    return firstPreStoryOf(firstPreStoryOf(loveEnd->getStoryId(), conditions), conditions) == scenario->getStoryId();
}

// ---- showing them -------------------------------------------------------------------------------

void MapScene::showMapDialog() {
    // Each OK comes back here and takes the next dialog from the front, and when none is left the
    // story begins. So whatever is queued is confirmed in order, and a new kind of dialog needs
    // nothing but its place in checkMapDialog().
    if (dialogQueue_.empty()) return goAdventureScene();
    const MapDialogLayer::MAP_DIALOG_TYPE type = dialogQueue_.front();
    dialogQueue_.pop_front();
    MapDialogLayer* dialog = createMapDialog(type);
    // A dialog that can't be made leads back to the top of the map, not into the story, so that
    // its question isn't skipped. What is left in the queue does no harm, as checkMapDialog()
    // clears it at the next try.
    if (!dialog) return showMapTop();

    // The shade is lifted first because the next dialog, if there is one, lays its own.
    dialog->setOnOkCallback([this] {
        liftShade();
        showMapDialog();
    });
    // One refusal ends the whole row: the dialogs still waiting are dropped and the map's top is
    // shown again.
    dialog->setOnNoCallback([this] {
        liftShade();
        dialogQueue_.clear();
        Stage::dispatch(Events::kMapShowTop);
    });
    dialog->setOnShowNeedJemDialogCallback([this](Callback cancel) { confirmJem(std::move(cancel)); });
    createShadeLayer(MapChild::kDialogZ, kShadePercent);
    addChild(dialog, MapChild::kDialogZ, MapChild::kDialog);
}

// The lock has a dialog class of its own, and the last chapter's end also needs the conquest
// percentage and the character's latest view. The other types are told apart inside
// MapDialogLayer.
MapDialogLayer* MapScene::createMapDialog(MapDialogLayer::MAP_DIALOG_TYPE type) const {
    if (type == DIALOG_LOCK) return MapDialogLayer2::create(type, currentScenario_);
    if (type != DIALOG_LAST_CHAPTER_END) return MapDialogLayer::create(type, currentScenario_);
    CharaViewInfo* view = findLatestCharaView(ScenarioManager::getInstance()->getCurrentRouteCharaId());
    return MapDialogLayer::createLastChapterEnd(currentScenario_, getConquestPer(), view);
}

void MapScene::liftShade() {
    removeShadeLayer();
    setModalLayer(false);
}

// ---- gems in place of charin --------------------------------------------------------------------

// They cover the story's whole price. -1: gems can't pay for stories.
int MapScene::getNeedJem() const {
    // The setting is the number of charin that one gem replaces, and a remainder costs a further
    // gem: at 100 charin per gem a price of 250 takes 3 gems. Zero or less must be caught before
    // the division.
    const int charinPerGem = CaravanManager::getInstance()->getGameEnvValue(GAME_ENV_MAP_PRICE_DIVISOR);
    return charinPerGem > 0 ? EnviromentUtils::iCeilDevide(currentScenario_->getSubscriptionVal(), charinPerGem) : -1;
}

void MapScene::confirmJem(Callback cancel) {
    const int need = getNeedJem();
    const std::string question = formatText(
        "ストーリーを読むには\nジェム%d個必要です。\n※ストーリーを読み終えるまで\nジェムは消費されません。", need);
    // Both -1 and 0 gems end here without a question, as does a dialog that couldn't be created.
    // The caller's cancel then runs at once, as if the player had declined.
    Dialog* dialog = need > 0 ? Dialog::create(question, DIALOG_OK_CANCEL) : nullptr;
    if (!dialog) {
        setModalLayer(false);
        if (cancel) cancel();
        return;
    }
    dialog->setModalMode(true);
    // The dialog hangs on the scene's parent, so it may outlive the scene. The watch has to be
    // tested before any member is touched.
    dialog->buttonCallback = [=, this, alive = alive_.watch()](Dialog::BUTTONTYPE button) {
        if (!alive) return;
        // The gems are counted when the button is pressed, not when the question is put, and
        // exactly the needed number is enough. Nothing is deducted here: a yes only sends the
        // event that leads into the story.
        if (button != Dialog::YES_OK) {
            if (cancel) cancel();
        } else if (ItemManager::getInstance()->getAllJem() < need) {
            Stage::dispatch(Events::kJemShortageDialog);
        } else {
            Stage::dispatch(Events::kMapGoAdventure);
        }
        setModalLayer(false); // the dialog that asked is still open, over its shade
    };
    getParent()->addChild(dialog, MapChild::kDialogZ);
}
