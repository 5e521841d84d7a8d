// Single rows as records, for statements that callers run themselves.
#include "data/sql_handler.h"

#include "data/query.h"

namespace {
// Reads the row on which the statement stands now, so the caller must have stepped it to a row
// before. Nothing here steps, resets or finalizes the statement; that stays with the caller, who
// can go on to the next row and call again. Each call fills a record fresh from T::create(), and
// Row::text copies strings, so they don't depend on SQLite's buffer.
template <class T>
T* recordAt(sqlite3_stmt* row) {
    return readRecord(Row(row), T::create());
}
} // namespace

// The template is local to this file, so each record type needs a function of its own for callers
// outside. The caller also has to pick the one that fits its SELECT, as nothing here checks which
// table the row comes from. Unlike getCharacterData, this runs no query.
CharacterData* SQLHandler::createCharacterData(sqlite3_stmt* row) { return recordAt<CharacterData>(row); }
InformationInfo* SQLHandler::createInformationInfo(sqlite3_stmt* row) { return recordAt<InformationInfo>(row); }
CaravanTenantInfo* SQLHandler::createTenantInfo(sqlite3_stmt* row) { return recordAt<CaravanTenantInfo>(row); }
CaravanDecoInfo* SQLHandler::createDecoInfo(sqlite3_stmt* row) { return recordAt<CaravanDecoInfo>(row); }
BoostInfo* SQLHandler::createBoostInfo(sqlite3_stmt* row) { return recordAt<BoostInfo>(row); }
VisitorInfo* SQLHandler::createVisitorInfo(sqlite3_stmt* row) { return recordAt<VisitorInfo>(row); }
VisitorLevelInfo* SQLHandler::createVisitorLevelInfo(sqlite3_stmt* row) { return recordAt<VisitorLevelInfo>(row); }
VisitorAppearInfo* SQLHandler::createVisitorAppearInfo(sqlite3_stmt* row) { return recordAt<VisitorAppearInfo>(row); }
DropInfo* SQLHandler::createDropInfo(sqlite3_stmt* row) { return recordAt<DropInfo>(row); }
DropCondInfo* SQLHandler::createDropCondInfo(sqlite3_stmt* row) { return recordAt<DropCondInfo>(row); }
RemarkInfo* SQLHandler::createRemarkInfo(sqlite3_stmt* row) { return recordAt<RemarkInfo>(row); }
ScenarioInfo* SQLHandler::createScenarioInfo(sqlite3_stmt* row) { return recordAt<ScenarioInfo>(row); }
ScenarioProceedInfo* SQLHandler::createScenarioProceedInfo(sqlite3_stmt* row) {
    return recordAt<ScenarioProceedInfo>(row);
}
StoryInfo* SQLHandler::createStoryInfo(sqlite3_stmt* row) { return recordAt<StoryInfo>(row); }
MissionInfo* SQLHandler::createMissionInfo(sqlite3_stmt* row) { return recordAt<MissionInfo>(row); }
MissionClearInfo* SQLHandler::createMissionClearInfo(sqlite3_stmt* row) { return recordAt<MissionClearInfo>(row); }
ItemInfo* SQLHandler::createItemInfo(sqlite3_stmt* row) { return recordAt<ItemInfo>(row); }
TopicCardInfo* SQLHandler::createTopicCardInfo(sqlite3_stmt* row) { return recordAt<TopicCardInfo>(row); }
RewardInfo* SQLHandler::createRewardInfo(sqlite3_stmt* row) { return recordAt<RewardInfo>(row); }
LoginBonusInfo* SQLHandler::createLoginBonusInfo(sqlite3_stmt* row) { return recordAt<LoginBonusInfo>(row); }
LoginSheetInfo* SQLHandler::createLoginSheetInfo(sqlite3_stmt* row) { return recordAt<LoginSheetInfo>(row); }
