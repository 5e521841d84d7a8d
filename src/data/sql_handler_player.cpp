// What belongs to the player: the tables that end in "_data".
#include "data/sql_handler.h"

#include "data/database_manager.h"
#include "data/query.h"
#include "data/sql_create_table_handler.h"
#include "data/table_writer.h"
#include "rules/tutorial_step.h"

#include <set>

using json11::Json;
using Old = TableWriter::Old;

namespace {
// The heroine's name until the player has chosen one.
constexpr const char* kHeroine = "ミレ";
// A slot of the caravan without a tenant has a row of its own, or the caravan would be too short.
constexpr int kEmptySlot = 0;

// What is no list counts as an empty one.
bool storeRows(const char* table, const Json& list, TableWriter::Rows rows, sqlite3* db, Old old) {
    // Old::DELETE goes to the writer even when the value is no list, so a reply that lacks the
    // list still clears the table. Callers that must keep their rows in that case go through
    // storeList.
    TableWriter writer(table, db, rows, old);
    writer.addList(list);
    return writer.storeAll();
}

// What is no list changes nothing.
bool storeList(const char* table, const Json& list, TableWriter::Rows rows, sqlite3* db, Old old = Old::KEEP) {
    // The check comes first, so for anything but an array no writer is made and the table stays as
    // it is, even with Old::DELETE. False therefore means either no list or a store that failed.
    return list.is_array() && storeRows(table, list, rows, db, old);
}

// Tables that nobody has written to yet read as empty.
sqlite3* withTable(const char* table, sqlite3* db) {
    // The table is created before the caller's statement is prepared, since SQLite can't prepare a
    // SELECT on a table that doesn't exist. The connection comes back with null already resolved,
    // so the call can stand right in the arguments of a Query or Statement.
    if (!db) db = DatabaseManager::getInstance()->getDB();
    SQLCreateTableHandler::createTable(table, db);
    return db;
}
} // namespace

// ---- player, account, versions --------------------------------------------------------------------------------------

bool SQLHandler::updateUserData(sqlite3* db) {
    const UserData* user = UserData::getInstance();
    constexpr int kCaravanId = 1;
    // The values carry no column names, so their order is what ties them to the columns. A new
    // field has to go in at the place its column has in the table.
    TableWriter writer("user_data", db, TableWriter::MERGE);
    // An empty name is replaced just in the row that is written; UserData itself keeps the empty
    // one.
    writer.add(user->getUserId(), user->userName.empty() ? kHeroine : user->userName, user->getCoinFree(),
               user->getCoinCharge(), user->getDiaFree(), user->getDiaCharge(), user->getIsEnded(), user->getCharaId(),
               user->getCharaViewId(), user->getChapterNo(), user->getRouteId(), user->getCaravanLevel(), kCaravanId,
               user->getLastCalcDt(), user->getExp());
    return writer.storeAll();
}

// The comparison user_id = 0 is 0 for a real id and 1 for id 0, so ids 0, 7 and 3 come out as 3,
// 7, 0. The existing singleton is filled, not a new record.
void SQLHandler::getUserData() {
    // A row without an id was saved before the first login.
    Query(nullptr, "SELECT * FROM user_data ORDER BY user_id = 0, user_id").into(UserData::getInstance());
}

bool SQLHandler::updateUserAccInfoData(sqlite3* db) {
    const UserAccInfoData* account = UserAccInfoData::getInstance();
    TableWriter writer("user_acc_info_data", db, TableWriter::MERGE);
    writer.add(account->getReviewMode(), account->getUserId(), account->getUserName(), account->getUserAge(),
               account->getUserState());
    return writer.storeAll();
}

void SQLHandler::getUserAccInfoData() {
    Query(nullptr, "SELECT * FROM user_acc_info_data").into(UserAccInfoData::getInstance());
}

// The UPDATE has no WHERE and adds no row: it sets the version in the rows that exist. True says
// that the statement ran, also when there was no row to change.
bool SQLHandler::setMasterDataVersion(const std::string& version) {
    sqlite3* db = withTable("version_data", nullptr);
    return Statement(db, "UPDATE version_data SET master_version = ?", version).run() == SQLITE_OK;
}

// Leaves master_version alone, so the two versions can move on separately.
bool SQLHandler::setDataVersion(const std::string& version) {
    sqlite3* db = withTable("version_data", nullptr);
    return Statement(db, "UPDATE version_data SET data_version = ?", version).run() == SQLITE_OK;
}

VersionData* SQLHandler::getVersionData() {
    return Query(withTable("version_data", nullptr), "SELECT * FROM version_data").recordOrZeros<VersionData>();
}

// The keys are matched exactly. An unknown key gives the same empty string as a missing record, so
// callers can't tell the two apart.
std::string SQLHandler::getVersionCode(const std::string& key) {
    const VersionData* version = getVersionData();
    if (version && key == "dataVersion") return version->getDataVersion();
    if (version && key == "masterVersion") return version->getMasterVersion();
    return "";
}

// It is all tables or none: a failure returns before the commit, and the destructor of the
// transaction then brings back what was deleted so far. A table that doesn't exist is skipped and
// isn't a failure.
bool SQLHandler::deleteTableLoginData(sqlite3* db) {
    DatabaseManager* manager = DatabaseManager::getInstance();
    // Null is resolved here so that the transaction and the calls to the manager work on the same
    // connection.
    if (!db) db = manager->getDB();
    Transaction transaction(db);
    for (const char* table : {"card_data", "item_data", "tenant_data", "deco_data", "character_data", "still_data",
                              "visitor_data", "mission_status_data"}) {
        if (manager->existTable(table, db) && !manager->deleteTable(table, db)) return false;
    }
    return transaction.commit();
}

// Unlike deleteTableLoginData this drops tables, and takes them from userTables() rather than from
// a fixed list. A table added there is dropped too unless it is named in kept. Here as well, one
// failure undoes the drops before it.
bool SQLHandler::deleteTableAllData(sqlite3* db) {
    // What is named here outlasts the drop, for instance the marks from setReadInfoData and the
    // order from setMagicOrderData. still_data is kept here although deleteTableLoginData includes
    // it.
    static const std::set<std::string_view> kept{"version_data", "still_data", "readinfo_data", "balloon_item_data",
                                                 "magic_order_data"};
    DatabaseManager* manager = DatabaseManager::getInstance();
    if (!db) db = manager->getDB();
    Transaction transaction(db);
    for (const Table& table : userTables()) {
        if (kept.contains(table.name) || !manager->existTable(table.name, db)) continue;
        if (!manager->dropTable(table.name, db)) return false;
    }
    return transaction.commit();
}

// Both texts are handed on as they stand; unlike in the other updates here, no value is bound
// separately.
bool SQLHandler::updateTable(const char* table, const char* assignments) {
    return DatabaseManager::getInstance()->updateTable(table, assignments);
}

// ---- tutorial steps, named numbers ----------------------------------------------------------------------------------

bool SQLHandler::getIsTutorialStep(int step, sqlite3* db) {
    // STEP_NONE counts as not done even if a row with that id exists, and costs no query.
    return step != STEP_NONE && Statement(db, "SELECT step_id FROM tutorial_data WHERE step_id = ?", step).next();
}

// The highest stored step is the progress, except when it is STEP_MAP_EXTRA. That one may be
// stored while steps from STEP_CHARIN_NEEDED to STEP_FEVER are still open, so these are then
// checked one by one.
int SQLHandler::getMaxTutorialStep(sqlite3* db) {
    Statement statement(db, "SELECT max(step_id) FROM tutorial_data");
    // max() yields a row even for an empty table, with NULL in it. The clamp keeps the result from
    // going below 0.
    const int last = statement.next() ? std::max(0, statement.get<int>(0)) : 0;
    if (last != STEP_MAP_EXTRA) return last;
    // The loop goes up by one, so it takes the steps in this range to have consecutive numbers.
    // The first gap decides: if STEP_CHARIN_NEEDED + 2 is missing, the result is
    // STEP_CHARIN_NEEDED + 1, whatever is stored above it. Without a gap the result is
    // STEP_MAP_EXTRA.
    for (int step = STEP_CHARIN_NEEDED; step <= STEP_FEVER; ++step) {
        if (!getIsTutorialStep(step, db)) return step - 1;
    }
    return last;
}

bool SQLHandler::addTutorialStep(int step) {
    TableWriter writer("tutorial_data", nullptr, TableWriter::ADD);
    writer.add(step);
    return writer.storeAll();
}

// An array replaces the steps as a whole, so those from addTutorialStep remain only if the list
// has them too. Anything else leaves the table alone.
void SQLHandler::setTutorialData(const Json& list, sqlite3* db) {
    storeList("tutorial_data", list, TableWriter::MERGE, db, Old::DELETE);
}

// When the key isn't stored, the result is false and *value isn't touched, so a caller can put its
// default there before the call.
bool SQLHandler::getLocalConstIntData(const std::string& key, int* value, sqlite3* db) {
    Statement statement(withTable("local_const_int_data", db), "SELECT value FROM local_const_int_data WHERE key = ?",
                        key);
    const bool found = statement.next();
    if (found) statement.read(0, *value);
    return found;
}

bool SQLHandler::setLocalConstIntData(const std::string& key, int value, sqlite3* db) {
    TableWriter writer("local_const_int_data", db, TableWriter::MERGE);
    writer.add(key, value);
    return writer.storeAll();
}

// ---- items, cards, stills -------------------------------------------------------------------------------------------

bool SQLHandler::setItemDataTable(const Json& list, sqlite3* db) {
    return storeList("item_data", list, TableWriter::MERGE, db);
}

void SQLHandler::deleteItemDataTable(sqlite3* db) { Statement(db, "DELETE FROM item_data").run(); }

// The id is taken from the map's key, not from the item. No storeAll is called, so unlike with
// setItemDataTable the caller gets no word on whether the rows were stored.
void SQLHandler::updateItemData(const RecordMap<ItemData>* items) {
    TableWriter writer("item_data", nullptr, TableWriter::MERGE);
    for (const auto& [id, item] : *items) writer.add(id, item->getItemCnt());
}

void SQLHandler::getItemData(RecordMap<ItemData>* items, sqlite3* db) {
    Query(db, "SELECT * FROM item_data").into(items, &ItemData::getItemId);
}

// The inner join leaves out items that mst_item doesn't know. Only item_type sets the order, so
// items of the same type may come in any sequence.
void SQLHandler::getItemIdOrderByCategory(std::vector<int>* ids) {
    Query(nullptr, "SELECT d.item_id FROM item_data d JOIN mst_item m USING (item_id) "
                   "ORDER BY m.item_type")
        .into(ids);
}

// The order is that of the item ids; no time takes part in it.
void SQLHandler::getItemIdOrderByGetTime(std::vector<int>* ids) {
    Query(nullptr, "SELECT item_id FROM item_data ORDER BY item_id").into(ids);
}

bool SQLHandler::setCardDataTable(const Json& list, sqlite3* db) {
    return storeList("card_data", list, TableWriter::MERGE, db);
}

// Just the id is handed over for each card; nothing else in CardData is saved here.
void SQLHandler::updateCardData(const RecordMap<CardData>* cards) {
    TableWriter writer("card_data", nullptr, TableWriter::MERGE);
    for (const auto& [id, card] : *cards) writer.add(id);
}

void SQLHandler::getCardData(RecordMap<CardData>* cards, sqlite3* db) {
    Query(db, "SELECT * FROM card_data").into(cards, &CardData::getCardId);
}

bool SQLHandler::setStillDataTable(const Json& list, sqlite3* db) {
    return storeList("still_data", list, TableWriter::MERGE, db);
}

// The first column becomes the key and the second the value. The comparison turns the number in
// is_new into 0 or 1, so 2 reads as true and -1 as false.
void SQLHandler::getStillData(std::map<int, bool>* isNew, sqlite3* db) {
    Query(db, "SELECT still_id, is_new > 0 FROM still_data").into(isNew);
}

// ---- tenants and decorations ----------------------------------------------------------------------------------------

void SQLHandler::setTenantData(const Json& list, sqlite3* db) {
    if (!list.is_array()) return;
    TableWriter writer("tenant_data", db, TableWriter::MERGE);
    // Position 0 means owned but not placed, as getSettingTenantData reads only positions above 0.
    for (const Json& tenant : list.array_items()) writer.add(tenant["tenantId"].int_value(), 0);
}

// Here the rows of the list itself are stored, so the positions come from the list instead of
// being set to 0.
void SQLHandler::setSetTenantData(const Json& list, sqlite3* db) {
    storeList("tenant_data", list, TableWriter::MERGE, db);
}

// A reply without tenantList just adds no rows for it, as json11 then gives an empty array.
void SQLHandler::setAllTenantData(const Json& reply, sqlite3* db) {
    TableWriter writer("tenant_data", db, TableWriter::MERGE);
    for (const Json& tenant : reply["tenantList"].array_items()) writer.add(tenant["tenantId"].int_value(), 0);
    // A tenant can be in both lists. The rows with positions are added after those with 0, so that
    // the position of a placed tenant isn't overwritten.
    writer.addList(reply["setTenantList"]);
}

// Id 0 stands for no tenant and its row may be there already, so it is merged; a real tenant goes
// in as a new row.
void SQLHandler::insertTenantData(int tenantId, int position, sqlite3* db) {
    TableWriter writer("tenant_data", db, tenantId == kEmptySlot ? TableWriter::MERGE : TableWriter::ADD);
    writer.add(tenantId, position);
}

// Rewrites the whole layout: index i becomes position i + 1. With the ids 5, 0, 9, tenant 5 moves
// to position 1, position 2 gets a row with tenant 0, and tenant 9 moves to position 3. If a
// statement fails, the old layout comes back.
void SQLHandler::updateTenantData(const int* tenantIds, int count) {
    sqlite3* db = withTable("tenant_data", nullptr);
    Transaction transaction(db);
    // All are taken off first, or a tenant that isn't in the new list would keep its old position.
    if (Statement(db, "UPDATE tenant_data SET tenant_position = 0").run() != SQLITE_OK) return;
    for (int i = 0; i < count; ++i) {
        // Both statements bind the position first and the id second, so the one call below serves
        // either. REPLACE makes the row of an empty slot; UPDATE moves the row of a tenant and
        // does nothing for a tenant that has none.
        const char* place = tenantIds[i] == kEmptySlot
                                ? "REPLACE INTO tenant_data(tenant_position, tenant_id) VALUES(?, ?)"
                                : "UPDATE tenant_data SET tenant_position = ? WHERE tenant_id = ?";
        // Returning here skips the commit, so the reset above is rolled back as well.
        if (Statement(db, place, i + 1, tenantIds[i]).run() != SQLITE_OK) return;
    }
    transaction.commit();
}

// Gives placed and unplaced tenants alike, and id 0 too if an empty slot has a row.
void SQLHandler::getTenantData(std::vector<int>* tenantIds, sqlite3* db) {
    Query(withTable("tenant_data", db), "SELECT tenant_id FROM tenant_data ORDER BY tenant_id").into(tenantIds);
}

// The position is the key, so the layout 5, 0, 9 reads back as 1 to 5, 2 to 0 and 3 to 9. Entries
// that the map already has under other positions stay in it.
void SQLHandler::getSettingTenantData(std::map<int, int>* tenants, sqlite3* db) {
    Statement statement(withTable("tenant_data", db), "SELECT tenant_position, tenant_id FROM tenant_data "
                                                      "WHERE tenant_position > 0 ORDER BY tenant_position");
    while (statement.next()) (*tenants)[statement.get<int>(0)] = statement.get<int>(1);
}

void SQLHandler::setDecoData(const Json& list, sqlite3* db) { storeList("deco_data", list, TableWriter::MERGE, db); }

bool SQLHandler::updateDecoData(int decoId, int number) {
    TableWriter writer("deco_data", nullptr, TableWriter::MERGE);
    writer.add(decoId, number);
    return writer.storeAll();
}

void SQLHandler::getDecoData(std::map<int, int>* counts, sqlite3* db) {
    db = withTable("deco_data", db);
    // The caller's map is cleared only once there is a connection; without one it keeps its old
    // counts.
    if (db) counts->clear();
    Query(db, "SELECT deco_id, number FROM deco_data").into(counts);
}

// The arrangement is replaced as a whole, or left alone when the value is no list.
void SQLHandler::setSettingDecoData(const Json& list, sqlite3* db) {
    storeList("setting_deco_data", list, TableWriter::ADD, db, Old::DELETE);
}

void SQLHandler::updateSettingDecoData(const std::vector<int>* decoIds, const std::vector<float>* positions,
                                       sqlite3* db) {
    TableWriter writer("setting_deco_data", db, TableWriter::ADD, Old::DELETE);
    // Ids and positions belong together by index, and the surplus of the longer vector is ignored:
    // 3 ids and 2 positions give 2 rows, numbered 1 and 2.
    const size_t count = std::min(decoIds->size(), positions->size());
    for (size_t i = 0; i < count; ++i) writer.add(i + 1, (*decoIds)[i], (*positions)[i]);
}

void SQLHandler::getSettingDecoData(std::vector<int>* decoIds, std::vector<float>* positions, sqlite3* db) {
    // The two lists belong together by index, so both queries need exactly the same order. rowid
    // settles ties in z_index; without it an id could end up beside the position of another
    // decoration.
    Query(db, "SELECT deco_id FROM setting_deco_data ORDER BY z_index, rowid").into(decoIds);
    Query(db, "SELECT pos_x FROM setting_deco_data ORDER BY z_index, rowid").into(positions);
}

// ---- visitors, characters -------------------------------------------------------------------------------------------

void SQLHandler::setVisitorData(const Json& list, sqlite3* db) {
    storeList("visitor_data", list, TableWriter::MERGE, db);
}

void SQLHandler::updateVisitorData(const RecordMap<VisitorData>* visitors, sqlite3* db) {
    TableWriter writer("visitor_data", db, TableWriter::MERGE);
    // The id comes from the record here; the key of the map isn't used.
    for (const auto& [id, visitor] : *visitors) {
        writer.add(visitor->getVisitorId(), visitor->getCollectCnt(), visitor->getIsNew(), visitor->getLevel(),
                   visitor->getMaxLevel(), visitor->getExp());
    }
}

// Clears the one flag in place, so count, level and experience stay as stored and no full record
// is needed.
void SQLHandler::updateVisitorDataIsNew(int visitorId, sqlite3* db) {
    Statement(db, "UPDATE visitor_data SET is_new = 0 WHERE visitor_id = ?", visitorId).run();
}

void SQLHandler::getVisitorData(RecordMap<VisitorData>* visitors, sqlite3* db) {
    Query(db, "SELECT * FROM visitor_data ORDER BY visitor_id").into(visitors, &VisitorData::getVisitorId);
}

// For an id other than 0 the result is null when there is no row, and callers must check for it.
// For id 0 a record comes back even without a row.
CharacterData* SQLHandler::getCharacterData(int charaId, sqlite3* db) {
    Query query(db, "SELECT * FROM character_data WHERE chara_id = ?", charaId);
    // Character 0 is nobody, and has made no progress.
    return charaId == 0 ? query.recordOrZeros<CharacterData>() : query.recordOrNull<CharacterData>();
}

void SQLHandler::getCharacterData(RecordMap<CharacterData>* characters, sqlite3* db) {
    Query(db, "SELECT * FROM character_data").into(characters, &CharacterData::getCharaId);
}

// Shared by both forms of updateCharacterData, so that the order of the ten values is kept in one
// place.
static void addCharacter(TableWriter& writer, const CharacterData& character) {
    writer.add(character.getCharaId(), character.getRuvoPt(), character.getLovePt(), character.getItemUseTime(),
               character.getTotalMinRuvoPt(), character.getTotalMaxLovePt(), character.getNormalEndCount(),
               character.getLoveEndCount(), character.getRuvoEndCount(), character.getPieceCount());
}

bool SQLHandler::updateCharacterData(const CharacterData* character, sqlite3* db) {
    TableWriter writer("character_data", db, TableWriter::MERGE);
    addCharacter(writer, *character);
    return writer.storeAll();
}

void SQLHandler::updateCharacterData(const RecordMap<CharacterData>* characters, sqlite3* db) {
    TableWriter writer("character_data", db, TableWriter::MERGE);
    for (const auto& [id, character] : *characters) addCharacter(writer, *character);
}

void SQLHandler::setCharacterData(const Json& list, sqlite3* db) {
    if (!list.is_array()) return;
    Transaction transaction(db);
    // Two or more entries are taken as the full set and replace the table; a single entry just
    // updates its own row. With characters 3 and 4 in the list a stored 5 is deleted, with 3 alone
    // it stays.
    const bool all = list.size() >= 2;
    const int first = list[0]["charaId"].int_value();
    // Read before the list is stored, since storing overwrites the row and the time in it. It
    // stays null for a full list and for a character without a row, and then no time is put back.
    const CharacterData* known = all ? nullptr : getCharacterData(first, db);
    storeList("character_data", list, TableWriter::MERGE, db, all ? Old::DELETE : Old::KEEP);
    // The server doesn't know when an item was used last.
    if (known) {
        Statement(db, "UPDATE character_data SET item_use_time = ? WHERE chara_id = ?", known->getItemUseTime(), first)
            .run();
    }
    transaction.commit();
}

// ---- balloons, missions ---------------------------------------------------------------------------------------------

void SQLHandler::setBalloonData(const Json& list, bool recreate, sqlite3* db) {
    // The flag decides whether balloons missing from the list are removed or stay. Either way, a
    // value that is no list changes nothing.
    storeList("balloon_data", list, TableWriter::MERGE, db, recreate ? Old::DELETE : Old::KEEP);
}

void SQLHandler::getBalloonData(RecordMap<BalloonData>* balloons, sqlite3* db) {
    Query(withTable("balloon_data", db), "SELECT * FROM balloon_data ORDER BY balloon_id")
        .into(balloons, &BalloonData::getBalloonId);
}

void SQLHandler::setBalloonItemData(const Json& list, sqlite3* db) {
    storeList("balloon_item_data", list, TableWriter::ADD, db, Old::DELETE);
}

void SQLHandler::getBalloonItemData(RecordMap<BalloonItemData>* items, sqlite3* db) {
    Query(withTable("balloon_item_data", db), "SELECT * FROM balloon_item_data")
        .into(items, &BalloonItemData::getItemId);
}

void SQLHandler::setMagicOrderData(const std::map<int, int>* positions, sqlite3* db) {
    TableWriter writer("magic_order_data", db, TableWriter::MERGE, Old::DELETE);
    // Key and value change places: the map goes from balloon to position, the row starts with the
    // position. Balloon 12 at 1 and balloon 7 at 2 are stored as 1, 12 and 2, 7, and
    // getMagicOrderData gives them back keyed by position.
    for (const auto& [balloonId, position] : *positions) writer.add(position, balloonId);
}

void SQLHandler::getMagicOrderData(std::map<int, int>* balloons, sqlite3* db) {
    Query(withTable("magic_order_data", db), "SELECT * FROM magic_order_data ORDER BY id").into(balloons);
}

void SQLHandler::setMissionStatusData(const Json& list, sqlite3* db) {
    storeList("mission_status_data", list, TableWriter::MERGE, db);
}

// Writes records held in memory, where the overload above takes a JSON list. Both merge, so
// missions that aren't passed in stay stored.
void SQLHandler::setMissionStatusData(const RecordMap<MissionStatusInfo>* missions, sqlite3* db) {
    TableWriter writer("mission_status_data", db, TableWriter::MERGE);
    for (const auto& [id, mission] : *missions) {
        writer.add(id, mission->getStatus(), mission->getVisitorId(), mission->getBeforeCnt(), mission->getTimeLeft());
    }
}

void SQLHandler::getMissionStatusData(RecordMap<MissionStatusInfo>* missions, sqlite3* db) {
    Query(withTable("mission_status_data", db), "SELECT * FROM mission_status_data ORDER BY mission_id")
        .into(missions, &MissionStatusInfo::getMissionId);
}

// ---- stories read, locks, choices -----------------------------------------------------------------------------------

void SQLHandler::updateStoryStatusData(const StoryStatusData* story) {
    TableWriter writer("story_data", nullptr, TableWriter::MERGE);
    writer.add(story->getStoryId(), story->getNowFlg());
}

void SQLHandler::setStoryStatusData(const Json& list, sqlite3* db) {
    // storeRows rather than storeList: a reply without the list counts as no stories and clears
    // the table.
    storeRows("story_data", list, TableWriter::MERGE, db, Old::DELETE);
}

void SQLHandler::getStoryStatusData(RecordMap<StoryStatusData>* stories, sqlite3* db) {
    Query(db, "SELECT * FROM story_data ORDER BY story_id").into(stories, &StoryStatusData::getStoryId);
}

// Without needNowFlag a row is enough. With it, is_now must be set as well, so a story stored with
// is_now 0 is read for the first kind of call and unread for the second.
bool SQLHandler::getIsReadStory(int storyId, bool needNowFlag) {
    Statement story(nullptr, "SELECT is_now FROM story_data WHERE story_id = ?", storyId);
    return story.next() && (!needNowFlag || story.get<bool>(0));
}

void SQLHandler::updateStoryLockData(const std::map<int, bool>* locked, sqlite3* db) {
    // The map is the whole state: a story that isn't in it has no row afterwards.
    TableWriter writer("story_lock_data", db, TableWriter::ADD, Old::DELETE);
    for (const auto& [storyId, isLocked] : *locked) writer.add(storyId, isLocked);
}

void SQLHandler::getStoryLockData(std::map<int, bool>* locked, sqlite3* db) {
    Query(withTable("story_lock_data", db), "SELECT * FROM story_lock_data ORDER BY story_id").into(locked);
}

// As with the stories, a value that is no list empties the table.
bool SQLHandler::setChoiceData(const Json& list, sqlite3* db) {
    return storeRows("choice_data", list, TableWriter::ADD, db, Old::DELETE);
}

// Sets the flag for the given ids and leaves other choices as they are. An empty vector gives
// false although no store failed.
bool SQLHandler::setIsLastChoice(const std::vector<int>& choiceIds) {
    TableWriter writer("choice_data", nullptr, TableWriter::MERGE);
    for (int id : choiceIds) writer.add(id, true);
    return writer.store() && !choiceIds.empty();
}

// Changes a row that exists and adds none; for an unknown id nothing changes and the result is
// still true.
bool SQLHandler::setIsLastOffChoice(int choiceId) {
    return Statement(nullptr, "UPDATE choice_data SET is_last = 0 WHERE choice_id = ?", choiceId).run() == SQLITE_OK;
}

// False covers both a choice without a row and one whose flag is off.
bool SQLHandler::getSelectChoice(int choiceId) {
    Statement choice(nullptr, "SELECT is_last FROM choice_data WHERE choice_id = ?", choiceId);
    return choice.next() && choice.get<bool>(0);
}

void SQLHandler::getChoiceData(RecordMap<ChoiceData>* choices, sqlite3* db) {
    Query(db, "SELECT * FROM choice_data").into(choices, &ChoiceData::getChoiceId);
}

// ---- present box, login sheets, event rewards -----------------------------------------------------------------------

void SQLHandler::updateReceiveBoxData(const Json& list, bool replaceAll, sqlite3* db) {
    // With replaceAll, presents that aren't in the list go; otherwise they stay and the list is
    // merged in. In neither case does a value that is no list touch the table.
    if (replaceAll) storeList("receivebox_data", list, TableWriter::ADD, db, Old::DELETE);
    else storeList("receivebox_data", list, TableWriter::MERGE, db);
}

void SQLHandler::updateReceiveBoxData(const ReceiveItemData* present) {
    TableWriter writer("receivebox_data", nullptr, TableWriter::MERGE);
    writer.add(present->getReceiveId(), present->getItemType(), present->getItemId(), present->getItemCnt(),
               present->getLimitDt(), present->getReason());
}

void SQLHandler::deleteReceiveBoxData(const ReceiveItemData* present) {
    Statement(nullptr, "DELETE FROM receivebox_data WHERE receive_id = ?", present->getReceiveId()).run();
}

void SQLHandler::getReceiveBoxData(RecordMap<ReceiveItemData>* presents, sqlite3* db) {
    Query(withTable("receivebox_data", db), "SELECT * FROM receivebox_data ORDER BY receive_id")
        .into(presents, &ReceiveItemData::getReceiveId);
}

bool SQLHandler::setLoginSheetData(const Json& list, sqlite3* db) {
    return storeList("login_sheet_data", list, TableWriter::ADD, db, Old::DELETE);
}

void SQLHandler::getLoginSheetData(RecordList<LoginSheetData>* sheets, sqlite3* db) {
    Query(db, "SELECT * FROM login_sheet_data ORDER BY sheet_id").into(sheets);
}

void SQLHandler::setEventRewardData(const Json& list, sqlite3* db) {
    // Nothing old is deleted here, so the rewards of other events stay. To replace those of one
    // event, run deleteEventRewardData for it first.
    storeList("event_reward_data", list, TableWriter::ADD, db);
}

void SQLHandler::getEventRewardData(int eventId, RecordList<EventRewardData>* rewards, sqlite3* db) {
    Query(db, "SELECT * FROM event_reward_data WHERE event_id = ?", eventId).into(rewards);
}

void SQLHandler::deleteEventRewardData(int eventId, sqlite3* db) {
    Statement(db, "DELETE FROM event_reward_data WHERE event_id = ?", eventId).run();
}

// ---- news, notices, banners shown -----------------------------------------------------------------------------------

bool SQLHandler::setInformationData(const Json& list, sqlite3* db) {
    return storeRows("information_data", list, TableWriter::ADD, db, Old::DELETE);
}

InformationInfo* SQLHandler::getInformationData(int id, sqlite3* db) {
    return Query(db, "SELECT * FROM information_data WHERE id = ?", id).recordOrZeros<InformationInfo>();
}

// Important news comes first; among news of the same importance the higher disp_order leads.
void SQLHandler::getInformationData(RecordList<InformationInfo>* news, sqlite3* db) {
    Query(db, "SELECT * FROM information_data ORDER BY important DESC, disp_order DESC").into(news);
}

// The marks are merged, so those for news outside the list stay.
bool SQLHandler::setReadInfoData(const RecordList<ReadInfoInfo>* marks, sqlite3* db) {
    TableWriter writer("readinfo_data", db, TableWriter::MERGE);
    for (const auto& mark : *marks) writer.add(mark->getId(), mark->getRead(), mark->getUpdateDt());
    return writer.storeAll();
}

// Passes the fields on, so that a single mark is written in just one place.
bool SQLHandler::setReadInfoData(const ReadInfoInfo* mark, sqlite3* db) {
    return setReadInfoData(mark->getId(), mark->getRead(), mark->getUpdateDt(), db);
}

bool SQLHandler::setReadInfoData(int id, bool read, const std::string& updateDt, sqlite3* db) {
    TableWriter writer("readinfo_data", db, TableWriter::MERGE);
    writer.add(id, read, updateDt);
    return writer.storeAll();
}

void SQLHandler::getReadInfoData(RecordList<ReadInfoInfo>* marks, sqlite3* db) {
    Query(db, "SELECT * FROM readinfo_data").into(marks);
}

// Null means that there is no mark for this id, which a record full of zeros couldn't tell from a
// stored one.
ReadInfoInfo* SQLHandler::getReadInfoData(int id, sqlite3* db) {
    return Query(db, "SELECT * FROM readinfo_data WHERE id = ?", id).recordOrNull<ReadInfoInfo>();
}

bool SQLHandler::setNoticeData(const Json& list, sqlite3* db) {
    return storeRows("notice_data", list, TableWriter::ADD, db, Old::DELETE);
}

void SQLHandler::getNoticeData(RecordList<NotificationInfo>* notices, sqlite3* db) {
    Query(db, "SELECT * FROM notice_data ORDER BY disp_order DESC").into(notices);
}

void SQLHandler::deleteBannerDispData(int bannerType, sqlite3* db) {
    Statement(db, "DELETE FROM banner_disp_data WHERE banner_type = ?", bannerType).run();
}

void SQLHandler::updateBannerDispData(const BannerDispData* banner, sqlite3* db) {
    // Adds a row without removing any; deleteBannerDispData clears the earlier ones of a type.
    TableWriter writer("banner_disp_data", db, TableWriter::ADD);
    writer.add(banner->getBannerId(), banner->getBannerType(), banner->getNonDispFlg(), banner->getLastDispTime());
}

void SQLHandler::getBannerDispData(RecordMap<BannerDispData>* banners, int bannerType, sqlite3* db) {
    Query(withTable("banner_disp_data", db), "SELECT * FROM banner_disp_data WHERE banner_type = ? ORDER BY id",
          bannerType)
        .into(banners, &BannerDispData::getBannerId);
}
