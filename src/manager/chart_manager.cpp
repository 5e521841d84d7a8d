#include "manager/chart_manager.h"

#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "engine/app/director.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/node/scene.h"
#include "manager/caravan_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "net/requests.h"
#include "rules/condition.h"
#include "rules/limit.h"
#include "ui/dialog.h"
#include "ui/overlays.h"
#include "ui/screens.h"

#include <algorithm>
#include <memory>

namespace {

constexpr int kCharacters = 7;
constexpr int kLastChapterWithLimits = 7;
constexpr TUTORIAL_STEP kChanceLearned = 36;
constexpr int kBannerZ = 100;
constexpr int kChanceDialogZ = 1000;

bool isCleared(const MissionStatusInfo* mission) {
    return mission &&
           (mission->getStatus() == ChartManager::CLEARED || mission->getStatus() == ChartManager::CLEARED_BY_JEM);
}

} // namespace

void ChartManager::initData(bool reload, sqlite3* db) {
    if (reload) releaseData();
    setInitializeFlg(true);
    SQLHandler::getParamControlMaster(&limits_, db);
    SQLHandler::getConquestCharaViewMaster(&views_, db);
    loadMissions(db);
    SQLHandler::getMissionStatusData(&statuses_, db);
}

void ChartManager::releaseData() {
    limits_.clear();
    views_.clear();
    missions_.clear();
    clearConditions_.clear();
    statuses_.clear();
    setInitializeFlg(false);
}

void ChartManager::loadMissions(sqlite3* db) {
    const auto route = SQLHandler::getRouteInfo(UserData::getInstance()->getRouteId());
    const int charaId = route ? route->getCharaId() : 0;
    if (charaId <= 0) return;
    SQLHandler::getMissionMaster(&missions_, charaId, db);
    SQLHandler::getMissionClearMaster(&clearConditions_, db);
}

// ---- LOVE and RUVO --------------------------------------------------------------------------------------------

// A character's own row counts before the one for all.
ParamControlInfo* ChartManager::getParamControlInfo(int charaId, int chapterNo, int paramType) const {
    ParamControlInfo* own = nullptr;
    ParamControlInfo* general = nullptr;
    for (const auto& limit : limits_) {
        if (limit->getChapterNo() != chapterNo || limit->getParamType() != paramType) continue;
        if (limit->getCharaId() == charaId) own = limit;
        else if (limit->getCharaId() == 0) general = limit;
    }
    return own ? own : general;
}

int ChartManager::getParamLimit(int charaId, int paramType, int without) const {
    const int chapterNo = std::min(UserData::getInstance()->getChapterNo(), kLastChapterWithLimits);
    const ParamControlInfo* limit = getParamControlInfo(charaId, chapterNo, paramType);
    return limit ? limit->getParamLimit() : without;
}

int ChartManager::getMaxLovePt(int charaId) const { return getParamLimit(charaId, rules::kLoveCeiling, 0); }
int ChartManager::getMinRuvoPt(int charaId) const { return getParamLimit(charaId, rules::kRuvoFloor, 100); }

int ChartManager::addLovePt(int charaId, int add, int64_t itemUseTime) {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character) return add;
    add = rules::addableLove(character->getLovePt(), add, getMaxLovePt(charaId));
    character->setLovePt(character->getLovePt() + add);
    character->setTotalMaxLovePt(std::max(character->getTotalMaxLovePt(), character->getLovePt()));
    if (itemUseTime) character->setItemUseTime(itemUseTime);
    SQLHandler::updateCharacterData(character);
    return add;
}

int ChartManager::addRuvoPt(int charaId, int add, int64_t itemUseTime) {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character) return add;
    add = rules::addableRuvo(character->getRuvoPt(), add, getMinRuvoPt(charaId));
    character->setRuvoPt(character->getRuvoPt() + add);
    character->setTotalMinRuvoPt(std::min(character->getTotalMinRuvoPt(), character->getRuvoPt()));
    if (itemUseTime) character->setItemUseTime(itemUseTime);
    SQLHandler::updateCharacterData(character);
    return add;
}

void ChartManager::updateCharacterData(int charaId, int lovePt, int ruvoPt, int maxLovePt, int minRuvoPt) {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character) return;
    character->setLovePt(lovePt);
    character->setRuvoPt(ruvoPt);
    character->setTotalMaxLovePt(maxLovePt);
    character->setTotalMinRuvoPt(minRuvoPt);
    SQLHandler::updateCharacterData(character);
}

int ChartManager::setLovePt(int charaId, int value, int64_t itemUseTime) {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character) return 0;
    const int change = value - character->getLovePt();
    character->setLovePt(value);
    if (itemUseTime) {
        character->setItemUseTime(itemUseTime);
        SQLHandler::updateCharacterData(character);
    }
    return change;
}

int ChartManager::setRuvoPt(int charaId, int value, int64_t itemUseTime) {
    CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character) return 0;
    const int change = value - character->getRuvoPt();
    character->setRuvoPt(value);
    if (itemUseTime) {
        character->setItemUseTime(itemUseTime);
        SQLHandler::updateCharacterData(character);
    }
    return change;
}

// ---- looks ------------------------------------------------------------------------------------------------------

CharaViewInfo* ChartManager::getCharaViewInfo(int charaViewId) const { return findRecord(views_, charaViewId); }

int ChartManager::getAppearedViewId(int charaId, bool total) const {
    const auto* stories = ScenarioManager::getInstance();
    int latest = -1, latestStory = 0;
    for (const auto& [viewId, view] : views_) {
        const int storyId = view->getFirstStoryId();
        if (view->getCharaId() != charaId || storyId <= latestStory) continue;
        if (!(total ? stories->checkAlreadyTotalRead(storyId) : stories->checkAlreadyRead(storyId))) continue;
        latest = viewId;
        latestStory = storyId;
    }
    return latest;
}

int ChartManager::getEarlytAppearedViewId(int charaId) const {
    const CharaViewInfo* earliest = nullptr;
    for (const auto& [viewId, view] : views_) {
        if (view->getCharaId() == charaId && (!earliest || view->getFirstStoryId() < earliest->getFirstStoryId()))
            earliest = view;
    }
    return earliest ? earliest->getCharaViewId() : -1;
}

bool ChartManager::isFirstAppeared(int charaId, bool byCard) const {
    if (getAppearedViewId(charaId, true) >= 0) return true;
    static constexpr int kFirstMeetingCards[] = {3010001, 3010002, 3010003, 3010004};
    return byCard && charaId >= 1 && charaId <= 4 &&
           ItemManager::getInstance()->haveCard(kFirstMeetingCards[charaId - 1]);
}

int ChartManager::getChangedCharaId(int charaId, int direction) const {
    const int step = direction < 1 ? kCharacters - 1 : 1;
    int next = charaId;
    do {
        next = (next - 1 + step) % kCharacters + 1;
    } while (next != charaId && !isFirstAppeared(next, true));
    return next;
}

bool ChartManager::canChangeCharaInDetail() const {
    int appeared = 0;
    for (int charaId = 1; charaId <= kCharacters; ++charaId) appeared += isFirstAppeared(charaId, true);
    return appeared >= 2;
}

// ---- conquest -----------------------------------------------------------------------------------------------------

ChartManager::ChartConquestState ChartManager::getConquestState(int charaId, sqlite3* db) const {
    if (SQLHandler::getEndingScenarioNum(charaId, db) <= 2) return NOT_CONQUERED;
    auto* scenarios = ScenarioManager::getInstance();
    const RouteInfo* route = scenarios->getRouteInfo(UserData::getInstance()->getRouteId());
    if (!route) return NOT_CONQUERED;
    const bool isOnRoute = route->getCharaId() == charaId;
    if (scenarios->getEndingState() != ScenarioManager::NO_ENDING) return isOnRoute ? ENDING_PLAYS : NOT_CONQUERED;
    if (route->getCharaId() >= 1) return isOnRoute ? BEING_CONQUERED : NOT_CONQUERED;

    // The route is still shared: everybody met so far, or everybody of this side.
    if (route->getBelongType() < 1) {
        const bool met = std::any_of(views_.begin(), views_.end(), [&](const auto& view) {
            return view.second->getCharaId() == charaId && scenarios->checkAlreadyRead(view.second->getFirstStoryId());
        });
        return met ? BEING_CONQUERED : NOT_CONQUERED;
    }
    for (const auto& [routeId, own] : scenarios->getRouteMaster()) {
        if (own->getCharaId() != charaId) continue;
        return own->getBelongType() == route->getBelongType() ? BEING_CONQUERED : NOT_CONQUERED;
    }
    return NOT_CONQUERED;
}

int ChartManager::getFirstCharaIdAbleToConquest() const {
    RecordMap<CharacterData> characters;
    SQLHandler::getCharacterData(&characters);
    int best = 0, bestLove = 0;
    for (const auto& [charaId, character] : characters) {
        if (character->getLovePt() < bestLove || getConquestState(charaId) != BEING_CONQUERED) continue;
        best = charaId;
        bestLove = character->getLovePt();
    }
    return best;
}

void ChartManager::getEndingScenarioMap(ScenarioInfo* scenario, RecordMap<ScenarioInfo>* endings) const {
    SQLHandler::getEndingScenarioMaster(endings, scenario->getRouteId());
}

ScenarioInfo* ChartManager::getEndingScenario(const RecordMap<ScenarioInfo>& endings, int isProceed) const {
    for (const auto& [storyId, scenario] : endings) {
        if (scenario->getIsProceed() == isProceed) return scenario;
    }
    return nullptr;
}

int ChartManager::getConquestPt(int charaId, const MissionMap* missions) const {
    MissionMap read;
    if (!missions) {
        SQLHandler::getMissionMaster(&read, charaId);
        missions = &read;
    }
    int points = 0;
    for (const auto& [missionId, mission] : *missions) {
        if (isClearedMission(missionId)) points += mission->getConquestPt();
    }
    return points;
}

bool ChartManager::isGotoLoveEnd(int charaId, const MissionMap* missions, ScenarioInfo*) const {
    return getConquestPt(charaId, missions) >= SQLHandler::getLoveEndConquestPt(charaId);
}

float ChartManager::getConquestPer(int charaId, const MissionMap* missions) const {
    MissionMap read;
    if (!missions) {
        SQLHandler::getMissionMaster(&read, charaId);
        missions = &read;
    }
    if (missions->empty()) return 0;
    const auto cleared = std::count_if(missions->begin(), missions->end(),
                                       [&](const auto& mission) { return isClearedMission(mission.first); });
    return static_cast<float>(cleared * 100.0 / static_cast<double>(missions->size()));
}

// ---- missions -------------------------------------------------------------------------------------------------------

MissionStatusInfo* ChartManager::getMissionStatus(int missionId) const { return findRecord(statuses_, missionId); }
bool ChartManager::isClearedMission(int missionId) const { return isCleared(getMissionStatus(missionId)); }

void ChartManager::missionListReceived() { listReceived_ = Clock::seconds(); }

int64_t ChartManager::getMissionTimeLeft(int64_t secondsLeft) const {
    return secondsLeft - (Clock::seconds() - listReceived_);
}

bool ChartManager::canClearMissionWithJem(MissionStatusInfo* status) const {
    auto* scenarios = ScenarioManager::getInstance();
    if (!status || scenarios->getEndingState() != ScenarioManager::NO_ENDING) return false;
    if (status->getStatus() == FAILED) return true;
    return status->getStatus() == OPEN && scenarios->isBeforeChapterEnd();
}

int ChartManager::checkStartMissionId(int storyId) const {
    for (const auto& [missionId, mission] : missions_) {
        if (mission->getStoryId() == storyId) return missionId;
    }
    return 0;
}

void ChartManager::setMissionInfoList(const json11::Json& reply) {
    if (!reply["missionList"].is_array()) return;
    SQLHandler::setMissionStatusData(reply["missionList"]);
    RecordMap<MissionStatusInfo> now;
    SQLHandler::getMissionStatusData(&now);
    missionListReceived();
    for (const auto& [missionId, before] : statuses_) {
        const MissionStatusInfo* status = findRecord(now, missionId);
        if (isCleared(status) && status->getStatus() != before->getStatus()) justCleared_.push_back(missionId);
    }
    // Rows on screen keep the records they hold.
    statuses_ = std::move(now);
    if (missions_.empty()) loadMissions(nullptr);
}

const RecordList<MissionClearInfo>* ChartManager::getClearInfos(int missionId) const {
    const MissionInfo* mission = findRecord(missions_, missionId);
    const auto* conditions = findGroup(clearConditions_, mission ? mission->getClearCondId() : missionId);
    return conditions && !conditions->empty() ? conditions : nullptr;
}

std::list<int> ChartManager::checkClearMissionIds(const std::vector<int>& condTypes) {
    std::list<int> cleared;
    std::erase_if(justCleared_, [&](int missionId) {
        const auto* conditions = getClearInfos(missionId);
        if (!conditions) return false;
        const int type = conditions->front()->getCondType();
        if (std::find(condTypes.begin(), condTypes.end(), type) == condTypes.end()) return false;
        cleared.push_back(missionId);
        return true;
    });
    return cleared;
}

bool ChartManager::checkClearVisitorMission(int visitorId, int level, int collectCnt, int totalCollectCnt) const {
    const rules::VisitorProgress progress{visitorId, level, collectCnt, totalCollectCnt};
    for (const auto& [missionId, status] : statuses_) {
        if (status->getStatus() != OPEN || !findRecord(missions_, missionId)) continue;
        const auto* conditions = getClearInfos(missionId);
        if (!conditions) continue;
        const auto& first = conditions->front();
        const rules::Condition condition{first->getOpeGroup(), first->getCondType(), first->getCondVal1(),
                                         first->getCondVal2(), first->getCondVal3()};
        if (rules::visitorMissionCleared(condition, progress, status->getBeforeCnt())) return true;
    }
    return false;
}

// ---- banners --------------------------------------------------------------------------------------------------------

void ChartManager::playMissionEffect(int type, int missionId, Callback callback) {
    MissionInfo* mission = findRecord(missions_, missionId);
    Scene* scene = Director::getInstance()->getRunningScene();
    const auto* conditions = getClearInfos(missionId);
    const int condType = conditions ? conditions->front()->getCondType() : 0;
    const auto end = [callback](Ref*) {
        if (callback) callback();
    };
    if (!mission || !scene || !screens().missionEffect) return end(nullptr);

    ShadeLayer* shade = ShadeLayer::create(40, true);
    scene->addChild(shade, kBannerZ);
    Node* banner = screens().missionEffect(type, mission, condType, shade, end);
    banner->setAnchorPoint(Vec2(0, 0.5f));
    banner->setPosition(0, -120);
    scene->addChild(banner, kBannerZ);
}

void ChartManager::playMissionStartEffect(int missionId, Callback callback) {
    playMissionEffect(0, missionId, std::move(callback));
}

void ChartManager::playMissionClearEffect(int missionId, Callback callback) {
    playMissionEffect(1, missionId, std::move(callback));
}

void ChartManager::beginPlayMissionClearEffect(const std::list<int>& missionIds, Callback callback) {
    banners_.push_back({missionIds, std::move(callback)});
    if (!bannerPlays_) playNextBanner();
}

// Held by the banner that plays. Gone before it ended: the screen has changed, and nobody waits any more.
struct ChartManager::BannerStage {
    explicit BannerStage(ChartManager* chart) : chart(chart) {}
    ~BannerStage() {
        if (ended) return;
        chart->banners_.clear();
        chart->bannerPlays_ = false;
    }
    ChartManager* chart;
    bool ended = false;
};

void ChartManager::playNextBanner() {
    bannerPlays_ = false;
    while (!banners_.empty() && banners_.front().missionIds.empty()) {
        const Callback done = std::move(banners_.front().callback);
        banners_.pop_front();
        if (done) done();
        if (bannerPlays_) return; // whoever was told has started the next one
    }
    if (banners_.empty()) return;
    bannerPlays_ = true;
    const int missionId = banners_.front().missionIds.front();
    banners_.front().missionIds.pop_front();
    playMissionClearEffect(missionId, [this, stage = std::make_shared<BannerStage>(this)] {
        stage->ended = true;
        playNextBanner();
    });
}

// ---- LOVE x RUVO chance
// -----------------------------------------------------------------------------------------------

void ChartManager::loadLoveRuvoChanceCharaIdList() {
    const RouteInfo* route = SQLHandler::getRouteInfo(UserData::getInstance()->getRouteId());
    if (route->getRouteId() == 0) return;
    const auto isOnRoute = [&](int charaId) {
        // Two routes are shared by two characters each.
        if (route->getRouteId() == 3) return charaId == 1 || charaId == 2 || charaId == route->getCharaId();
        if (route->getRouteId() == 4) return charaId == 3 || charaId == 4 || charaId == route->getCharaId();
        return charaId == route->getCharaId();
    };
    RecordMap<CharacterData> characters;
    SQLHandler::getCharacterData(&characters);
    for (const auto& [charaId, character] : characters) {
        const bool pending = std::find(chances_.begin(), chances_.end(), charaId) != chances_.end();
        if (charaId == 0 || pending || character->getPieceCount() != rules::kPiecesForChance || !isOnRoute(charaId))
            continue;
        chances_.push_back(charaId);
    }
}

void ChartManager::finishLoveRuvoChance(int charaId) { chances_.remove(charaId); }

void ChartManager::startLoveRuvoChance(Node*) { createNoCancelCallback()(); }

std::function<void()> ChartManager::createNoCancelCallback() {
    return [this] {
        Scene* scene = Director::getInstance()->getRunningScene();
        if (chances_.empty() || !scene) return;
        const int charaId = chances_.front();
        const CharaViewInfo* view = getCharaViewInfo(getEarlytAppearedViewId(charaId));
        Dialog* dialog = Dialog::create(
            formatText("<color=F73170>%s</color>の<color=F73170>LOVExRUVOチャンス中</color>です。\n再開しますか？\n"
                       "<color=BEB3C2>※キャンセルするとカケラはなくなりますが\nLOVE度、RUVO度は変わりません。</color>",
                       view ? view->getNickname().c_str() : ""),
            DIALOG_OK_CANCEL);
        if (!dialog) return;
        dialog->setModalMode(true);
        dialog->setCancelButtonEnabled(CaravanManager::getInstance()->getIsTutorialStep(kChanceLearned));
        dialog->buttonCallback = [this, charaId](Dialog::BUTTONTYPE button) {
            if (button == Dialog::YES_OK) CaravanManager::getInstance()->transitCaravanScene();
            else declineChance(charaId);
        };
        scene->addChild(dialog, kChanceDialogZ);
    };
}

void ChartManager::declineChance(int charaId) {
    const RefPtr<LoadingLayer> loading = LoadingLayer::show();
    auto* request = LoveRuvoChanceAPI::create(charaId, 0, 0, 0, 0);
    request->setJsonResponseHandler([this, charaId, loading](json11::Json) {
        finishLoveRuvoChance(charaId);
        loading->removeFromParent();
        Dialog* dialog = Dialog::create("LOVE・RUVOチャンスを終了しました", DIALOG_OK);
        if (!dialog) return;
        dialog->setModalMode(true);
        dialog->buttonCallback = [next = createNoCancelCallback()](Dialog::BUTTONTYPE) { next(); };
        Director::getInstance()->getRunningScene()->addChild(dialog, kChanceDialogZ);
    });
    request->send();
}
