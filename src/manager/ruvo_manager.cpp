/*
 * Works out which visitors may come to the caravan on a route and in a chapter, and answers what
 * they say, earn and drop. initCurrentVisitorData loads the master records, passes the appearances
 * through mayAppear and sorts the rest into a map per visitor type, beside one of them all. Read
 * stories and placed tenants are looked at during that load, so a change in them shows only after
 * the next one. Item limits and drop conditions are checked when a drop is asked for.
 */
#include "manager/ruvo_manager.h"

#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "engine/base/clock.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "rules/draw.h"
#include "rules/visitor.h"
#include "ui/enviroment_utils.h"

#include <cstdlib>

namespace {

// Both an empty text and "0" mean that no story is named, so the bound does not apply.
bool namesStories(const std::string& storyIds) { return !storyIds.empty() && storyIds != "0"; }

// "1203_1207": one of them is enough.
bool isOneRead(const std::string& storyIds) {
    for (const std::string& storyId : EnviromentUtils::split(storyIds, "_")) {
        if (ScenarioManager::getInstance()->checkAlreadyRead(std::atoi(storyId.c_str()))) return true;
    }
    return false;
}

// A piece belongs to a character: the rules compare the love and ruvo points with the chart's
// limits for that character. An unknown character gets no pieces.
bool canUsePiece(int charaId) {
    const CharacterData* character = SQLHandler::getCharacterData(charaId);
    if (!character) return false;
    const auto* chart = ChartManager::getInstance();
    const rules::PieceOwner owner{character->getLovePt(), chart->getMaxLovePt(charaId), character->getRuvoPt(),
                                  chart->getMinRuvoPt(charaId)};
    return rules::canDropPiece(CaravanManager::getInstance()->getIsTutorialStep(STEP_CHANCE), &owner);
}

} // namespace

void RuvoManager::initData(bool reload) {
    // Release comes first, because it also clears the flag that the next line sets.
    if (reload) releaseData();
    setInitializeFlg(true);
}

void RuvoManager::releaseData() {
    visitors_.clear();
    appearances_.clear();
    for (AppearMap& map : appearing_) map.clear();
    drops_.clear();
    dropConditions_.clear();
    levels_.clear();
    remarks_.clear();
    setInitializeFlg(false);
}

// ---- who may come -------------------------------------------------------------------------------

void RuvoManager::initCurrentVisitorData(int routeId, int chapterNo) {
    // Always starts from nothing, so records of the previous route or chapter cannot mix with the
    // new ones.
    initData(true);
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    if (!db) return;
    SQLHandler::getVisitorMaster(&visitors_, db);
    SQLHandler::getVisitorAppearMaster(&appearances_, routeId, chapterNo, db);
    SQLHandler::getVisitorLevelMaster(&levels_, routeId, chapterNo, db);
    SQLHandler::getRemarkMaster(&remarks_, routeId, chapterNo, db);
    SQLHandler::getDropMaster(&drops_, db);
    SQLHandler::getDropCondMaster(&dropConditions_, 0, db);

    const auto& positions = CaravanManager::getInstance()->getCurrentCaravanPositionMap();
    // The first placed position speaks for the whole caravan; with none placed the type is 0,
    // which fits only appearances that are open to all.
    const int belongType = positions.empty() ? 0 : positions.begin()->second->getBelongType();
    for (const auto& appearance : appearances_) {
        if (!mayAppear(appearance, belongType)) continue;
        const int visitorId = appearance->getVisitorId();
        // mayAppear has turned away visitors without a master record, so this lookup finds one.
        const size_t type = visitors_[visitorId]->getVisitorType();
        appearing_[VISITOR_ALL][visitorId] = appearance;
        // A type beyond the array is still listed under VISITOR_ALL, but under no type of its own.
        if (type < appearing_.size()) appearing_[type][visitorId] = appearance;
    }
}

// The tenant a visitor needs must be placed, one of the start stories must be read and none of the
// end stories. With start "1203_1207" and end "1300", reading 1207 lets the visitor in and reading
// 1300 shuts them out again.
bool RuvoManager::mayAppear(VisitorAppearInfo* appearance, int belongType) const {
    const VisitorInfo* visitor = getVisitorInfo(appearance->getVisitorId());
    if (!visitor) return false;
    const int tenantId = visitor->getTenantId();
    if (tenantId != 0 && !CaravanManager::getInstance()->isSettingTenant(tenantId)) return false;
    if (namesStories(appearance->getStartStoryId()) && !isOneRead(appearance->getStartStoryId())) return false;
    if (namesStories(appearance->getEndStoryId()) && isOneRead(appearance->getEndStoryId())) return false;
    // An appearance of type 0 suits any caravan; one of type 2 suits only a caravan of type 2.
    return appearance->getBelongType() == 0 || appearance->getBelongType() == belongType;
}

VisitorInfo* RuvoManager::getVisitorInfo(int visitorId) const { return findRecord(visitors_, visitorId); }

VisitorAppearInfo* RuvoManager::getVisitorAppearInfo(int visitorId) const {
    return findRecord(appearing_[VISITOR_ALL], visitorId);
}

// Considers only characters whose conquest is under way. Returns 0 if there is none.
int RuvoManager::getVisitorIdMostLovePt() const {
    RecordMap<CharacterData> characters;
    SQLHandler::getCharacterData(&characters);
    int best = 0, bestLove = 0;
    for (const auto& [visitorId, appearance] : appearing_[VISITOR_UNIQUE]) {
        const CharacterData* character = findRecord(characters, getVisitorInfo(visitorId)->getCharaId());
        // Only less love is passed over, so on a tie the later visitor wins: of 30, 50 and 50 the
        // third is taken. A character with 0 love can be chosen as well.
        if (!character || character->getLovePt() < bestLove) continue;
        if (ChartManager::getInstance()->getConquestState(character->getCharaId()) != ChartManager::BEING_CONQUERED)
            continue;
        best = visitorId;
        bestLove = character->getLovePt();
    }
    return best;
}

// ---- fan levels ---------------------------------------------------------------------------------

rules::Fan toFan(const VisitorData* visitor) {
    return {visitor->getLevel(), visitor->getMaxLevel(), visitor->getExp()};
}

// Keeps the order of the rows, one entry for each, so that an index into the table is also an
// index into the levels.
rules::FanLevels toFanLevels(const RuvoManager::Levels* levels) {
    rules::FanLevels table;
    if (!levels) return table;
    for (const auto& row : *levels) {
        table.push_back({row->getExp(), row->getCoin(), row->getBalloonPt(), row->getBonusCharin()});
    }
    return table;
}

const RuvoManager::Levels* RuvoManager::getVisitorLevelMaster(int levelupId) const {
    return findGroup(levels_, levelupId);
}

VisitorLevelInfo* RuvoManager::getVisitorLevelInfo(int levelupId, int level) const {
    const Levels* levels = getVisitorLevelMaster(levelupId);
    // Levels count from 1 and the list from 0: with 10 rows, level 10 is row 9, while levels 0 and
    // 11 give null.
    return levels && level >= 1 && level <= static_cast<int>(levels->size()) ? (*levels)[level - 1].get() : nullptr;
}

VisitorLevelInfo* RuvoManager::getCurrentVisitorLevelInfo(VisitorData* visitor, const Levels* levels) const {
    const rules::FanLevels table = toFanLevels(levels);
    const rules::Fan fan = visitor ? toFan(visitor) : rules::Fan();
    const rules::FanLevel* earning = rules::earningLevel(&fan, table);
    // The rule returns a pointer into the temporary table. Its distance from the start finds the
    // matching record, which outlives the table.
    return earning ? (*levels)[earning - table.data()].get() : nullptr;
}

// ---- remarks ------------------------------------------------------------------------------------

const RecordList<RemarkInfo>* RuvoManager::getRemarkInfos(int remarkId) const { return findGroup(remarks_, remarkId); }

// Draws among the lines of this timing only. The two lists are filled in step, so the drawn index
// fits both; null means there were no lines or chance picked none.
RemarkInfo* RuvoManager::getRemarkInfo(int remarkId, int timingType) const {
    const auto* remarks = getRemarkInfos(remarkId);
    if (!remarks) return nullptr;
    std::vector<RemarkInfo*> lines;
    std::vector<int> rates;
    for (const auto& remark : *remarks) {
        if (remark->getTimingType() != timingType) continue;
        lines.push_back(remark);
        rates.push_back(remark->getRate());
    }
    const int drawn = rules::drawByPercent(rates, Chance::arc4random);
    return drawn == rules::kNothing ? nullptr : lines[drawn];
}

// ---- drops --------------------------------------------------------------------------------------

const RecordList<DropInfo>* RuvoManager::getDropInfos(int dropId) const { return findGroup(drops_, dropId); }
const RecordList<DropCondInfo>* RuvoManager::getDropCondInfos(int dropCondId) const {
    return findGroup(dropConditions_, dropCondId);
}

// Without the roll this tells whether the item could drop at all, whatever its rate. An item at
// its maximum count is refused.
bool RuvoManager::checkItemDrop(DropInfo* drop, bool roll) const {
    if (!drop || drop->getItemId() == 0) return false;
    if (roll && !rules::hitsRate(drop->getRate(), Chance::arc4random)) return false;
    if (ItemManager::getInstance()->checkMaxCount(drop->getItemId(), drop->getItemType())) return false;
    // For a piece the item id is the id of the character it belongs to.
    if (drop->getItemType() == rules::kPiece && !canUsePiece(drop->getItemId())) return false;
    if (drop->getDropCondId() == 0) return true;
    const auto* conditions = getDropCondInfos(drop->getDropCondId());
    // A condition id that has no conditions loaded blocks the drop; only id 0 means unconditional.
    return conditions && ConditionManager::getInstance()->checkDrop(conditions);
}

// Tries the drops in their listed order and returns the first that passes, so with a roll an
// earlier entry gets its chance before a later one.
DropInfo* RuvoManager::checkItemDrop(int dropId, bool roll, TUTORIAL_STEP step) const {
    const auto* drops = dropId ? getDropInfos(dropId) : nullptr;
    if (!drops) return nullptr;
    for (const auto& drop : *drops) {
        // In this step the first piece listed is given without roll, limit or condition.
        if (step == STEP_FIRST_PIECES) {
            if (drop->getItemType() != rules::kPiece) continue;
            // A copy, because changing the number on the shared master record would alter later
            // drops too.
            DropInfo* allPieces = DropInfo::create();
            *allPieces = *drop;
            allPieces->setNum(rules::kPiecesForChance);
            return allPieces;
        }
        if (checkItemDrop(drop, roll)) return drop;
    }
    return nullptr;
}
