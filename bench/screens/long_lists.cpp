/*
 * Pads the collection's tables with clones of one sample row, so that the lists on the screens
 * grow to the length a script asks for. `addLongListSteps` registers two steps. Each one counts
 * what is there, lets `copyRow` insert the missing rows under fresh ids, marks them as met or
 * owned, and releases the managers last, once all rows are written. A statement that the database
 * refuses leaves its text in `step.failure`.
 */
#include "bench/screens/long_lists.h"

#include "collection/replay/replay_list_item.h"
#include "data/database_manager.h"
#include "engine/app/player_script.h"
#include "engine/engine.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "resource/cpk_manager.h"

#include <filesystem>

using Step = PlayerScript::Step;

namespace {

constexpr int kSampleVisitor = 1001, kFirstNewVisitor = 2000;
constexpr int kSampleCard = 5000001, kFirstNewCard = 5100000;      // a card and its story have the same number
constexpr const char* kNewFigures = "build/bench/screens/figures"; // the archive that bench/screens/run has written

DatabaseManager* database() { return DatabaseManager::getInstance(); }

void run(const std::string& sql, Step& step) {
    if (database()->runOneQuery(sql) != 0) step.failure = "the database refuses: " + sql;
}

// The detour through a temporary table copies all columns without naming them and changes the key
// before the row goes back. The table must be dropped, because the next call creates it under the
// same name.
void copyRow(const std::string& table, const std::string& which, const std::string& changes, Step& step) {
    run("CREATE TEMP TABLE copy AS SELECT * FROM " + table + " WHERE " + which, step);
    run("UPDATE copy SET " + changes, step);
    run("INSERT INTO " + table + " SELECT * FROM copy", step);
    run("DROP TABLE copy", step);
}

bool addVisitors(Step& step) {
    CpkManager::getInstance()->loadCpk(std::filesystem::absolute(kNewFigures));
    // Starts at the number of rows present: with 30 visitors and 200 wanted, the ids 2030 to 2199
    // are added. A smaller wish adds none.
    for (int count = database()->selectCountTable("mst_visitor"); count < step.number(0); ++count) {
        const int id = kFirstNewVisitor + count;
        copyRow("mst_visitor", formatText("visitor_id = %d", kSampleVisitor), formatText("visitor_id = %d", id), step);
    }
    // Covers all visitors, old and new; OR IGNORE passes over rows that would break a uniqueness
    // constraint.
    run("INSERT OR IGNORE INTO visitor_data SELECT visitor_id, 1, 1, 1, 4, 1 FROM mst_visitor", step);
    CaravanManager::release();
    return true;
}

bool addCards(Step& step) {
    const std::string sample = formatText("id = %d", kSampleCard);
    const std::string counting =
        formatText("SELECT COUNT(*) FROM mst_story WHERE story_type = %d", ReplayListItem::OTHERS);
    for (int count = database()->selectCountData(counting); count < step.number(0); ++count) {
        const int id = kFirstNewCard + count;
        copyRow("mst_story", sample, formatText("id = %d, name = name || ' %d'", id, count), step);
        // The card gets the id of the story just copied and points to it, so each new card opens a
        // story of its own.
        copyRow("mst_card", sample, formatText("id = %d, story_id = %d", id, id), step);
        run(formatText("INSERT INTO card_data VALUES (%d)", id), step);
    }
    ItemManager::release();
    ScenarioManager::release();
    return true;
}

} // namespace

void addLongListSteps() {
    PlayerScript::addStep("visitors", addVisitors);
    PlayerScript::addStep("cards", addCards);
}
