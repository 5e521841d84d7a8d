/*
 * Drives the game's managers as the screens would, with named empty scenes in place of real ones,
 * and compares the result with what the server has stored. The constructor fills the table of
 * screens and starts listening for events; from then on scene names, collected events and the last
 * error tell a test what happened. Steps that talk to the server wait for it to settle before they
 * go on, since later steps read what the answer changed. For the comparison both sides are turned
 * into sorted lines of text, so a difference can be printed as the lines that one side lacks.
 */
#include "tests/manager/traveller.h"

#include "data/sql_create_table_handler.h"
#include "engine/engine.h"
#include "manager/game_state_link.h"
#include "resource/event_names.h"
#include "ui/screens.h"

#include <sqlite3.h>

#include <set>
#include <sstream>
#include <stdexcept>

using json11::Json;

// The parser reports failure through the error text and not by throwing, so the text is checked
// here. Empty input is an error too.
Json json(const std::string& text) {
    std::string error;
    const Json parsed = Json::parse(text, error);
    if (!error.empty()) throw std::runtime_error(error + " in " + text);
    return parsed;
}

// Takes the lists without the outer braces. The managers are released afterwards because they may
// still hold what they read from the old tables.
void setMaster(const std::string& lists) {
    REQUIRE(SQLCreateTableHandler::createMasterDataTable(json("{" + lists + "}")));
    releaseStateManagers();
}

namespace {

template <class... Words>
std::string line(const Words&... words) {
    std::ostringstream text;
    // Empty for the first word and a space from then on: line("Ending", 1, 2, 4) gives "Ending 1 2
    // 4". An empty first word still counts, so line("", name) starts with a space.
    const char* joint = "";
    ((text << std::exchange(joint, " ") << words), ...);
    return text.str();
}

Scene* sceneNamed(const std::string& name) {
    Scene* scene = Scene::create();
    scene->setName(name);
    return scene;
}

EventDispatcher* dispatcher() { return Director::getInstance()->getEventDispatcher(); }

} // namespace

// ---- in place of the screens ----------------------------------------------------------------------

void Traveller::takePlaceOfScreens() {
    // A reference, so that the replacements reach the table the game itself uses.
    Screens& table = screens();
    table.caravan = [] { return sceneNamed("CaravanScene"); };
    table.shop = [](int page, int value, int back) { return sceneNamed(line("Shop", page, value, back)); };
    table.collectionAtStory = [](int storyId) { return sceneNamed(line("Collection", storyId)); };
    table.ending = [](int chara, int type, int state) { return sceneNamed(line("Ending", chara, type, state)); };
    table.movie = [](const std::string& file, bool download) { return sceneNamed(line("Movie", file, download)); };
    // The third argument is left out of the name. A null replay means that the story is read for
    // the first time.
    table.story = [](int back, int storyId, const std::string&, const Json& replay) {
        return sceneNamed(line("Story", back, storyId, replay.is_null() ? "first" : "replay"));
    };

    // The listener keeps the event's name along with this, because one string collects the names
    // of several events.
    const auto note = [this](const auto& event) {
        listeners_.emplace_back(Stage::listen(event, [this, name = event.text] { events_ += line("", name); }));
    };
    note(Events::kCaravanPause);
    note(Events::kCaravanResume);
    note(Events::kProceedTutorial);
    listeners_.emplace_back(Stage::listen(Events::kErrorMessageDialog, [this](const Events::Message& message) {
        const auto* error = Events::keyedOf(message);
        errorMessage = error->get(Events::kMsg).asString();
        errorCode = error->get(Events::kCode).asInt();
        // Kept for retry(), which stands for the button in the dialog. A later error replaces it.
        retry_ = error->get<std::function<void()>>(Events::kCallback);
        events_ += " error";
    }));
}

Traveller::~Traveller() {
    // The listeners write into this object, so they must be gone before it is.
    for (const auto& listener : listeners_) dispatcher()->removeEventListener(listener);
}

// Each event was added with a space in front, so one character is cut off; with no events there is
// nothing to cut. Taking the events also empties the list.
std::string Traveller::takeEvents() { return std::exchange(events_, "").erase(0, 1); }

void Traveller::goHome() {
    caravan()->transitHomeScene();
    settle();
    REQUIRE(getSceneName() == "HomeScene");
}

void Traveller::enterCaravan() {
    caravan()->transitCaravanScene();
    // The scene's name alone isn't enough, as a loading layer may still lie over the caravan.
    runUntil([&] { return getSceneName() == "CaravanScene" && countLoadingLayers() == 0; });
    settle();
    visitors()->initCurrentVisitorData(user()->getRouteId(), user()->getChapterNo());
    user()->setLastCalcDt(Clock::seconds());
}

void Traveller::startAgain() {
    restart();
    skip(60);
    logInAgain();
    goHome();
}

// The visitor has to appear before being collected. One who is collected for the first time is
// reported at once, and the answer is awaited before the collecting goes on.
void Traveller::tap(int visitorId) {
    caravan()->addAppeardVisitor(visitorId);
    if (caravan()->isFirstCollect(visitorId)) {
        caravan()->callCollectNewVisitorAPI(visitorId, nullptr, nullptr);
        settle();
    }
    caravan()->addCollectingVisitor(visitorId);
}

// Follows one visit in the order of the screen: tap, level, coins, experience, heart. Saving comes
// last so that it covers all of them; the server hears of the visit when report() or fillAndCast()
// is called.
bool Traveller::serve(int visitorId) {
    VisitorInfo* visitor = visitors()->getVisitorInfo(visitorId);
    REQUIRE(visitor);
    tap(visitorId);
    caravan()->doesVisitorLevelUp(visitor);
    caravan()->addCollectedVisitor(visitorId);
    // May be null, in which case no level bonus is added. The boost is applied to the sum of base
    // and level coins, not to the base alone.
    const VisitorLevelInfo* level = visitors()->getCurrentVisitorLevelInfo(
        caravan()->getVisitorData(visitorId), visitors()->getVisitorLevelMaster(visitor->getLevelUpId()));
    const int coins =
        rules::withBonus(visitor->getCharin() + (level ? level->getBonusCharin() : 0), boosts()->getCharinBonus());
    caravan()->setCollectCharinCnt(caravan()->getCollectCharinCnt() + coins);
    inventory()->addCharin(coins);
    user()->setExp(user()->getExp() + rules::withBonus(visitor->getExp(), boosts()->getExpBonus()));
    const bool full =
        balloons()->addBalloonPt(visitorId, balloons()->getAppearBalloonId(), balloons()->getHeartPt(visitor));
    caravan()->saveCollectData();
    return full;
}

void Traveller::report() {
    balloons()->callAddBalloonPtAndCollectvisitorAPI(nullptr, nullptr);
    settle();
    // Looked at after settling, so that the answer to the report can count.
    if (caravan()->getLevelUpFlg()) caravan()->levelUpCaravan();
}

void Traveller::fillAndCast(int visitorId) {
    // The visit happens in the loop's condition, so a balloon that is full at once leaves the body
    // unused. The limit turns a balloon that never fills into a failed test and not an endless
    // loop.
    for (int served = 0; !serve(visitorId); ++served) REQUIRE(served < 100);
    balloons()->callAddBalloonPtAPI();
    settle();
}

void Traveller::retry() {
    REQUIRE(retry_);
    // The callback is cleared before it runs, so a new error during the retry can leave its own,
    // and a second retry without a new error fails.
    std::exchange(retry_, nullptr)();
    settle();
}

// ---- what the server holds ------------------------------------------------------------------------

Json Traveller::getServerAccount() const {
    sqlite3* db = nullptr;
    std::string state;
    // Returning 0 tells SQLite to carry on. If there is no row, the text stays empty and json()
    // throws below.
    const auto take = [](void* to, int, char** values, char**) {
        return *static_cast<std::string*>(to) = values[0], 0;
    };
    sqlite3_open_v2((folder + "/accounts.db").c_str(), &db, SQLITE_OPEN_READONLY, nullptr);
    // The account with the highest id is the one created last.
    sqlite3_exec(db, "SELECT state FROM accounts ORDER BY id DESC LIMIT 1", take, &state, nullptr);
    sqlite3_close(db);
    return json(state);
}

Json Traveller::getServerRow(const char* list, const char* idName, int id) const {
    for (const Json& row : getServerAccount()[list].array_items()) {
        if (row[idName].int_value() == id) return row;
    }
    return {};
}

// A missing row is null, and null reads as 0, so a visitor the server doesn't know has 0 visits.
int Traveller::getServerVisits(int visitorId) const {
    return getServerRow("visitorList", "visitorId", visitorId)["collectCnt"].int_value();
}

int Traveller::getServerPoints(int balloonId) const {
    return getServerRow("balloonList", "balloonId", balloonId)["balloonPt"].int_value();
}

Json Traveller::getLastParameters(const std::string& path) {
    const std::vector<Json> log = getServerLog(path);
    // The last entry of an empty log can't be read, so a request that was never sent fails here.
    REQUIRE(!log.empty());
    return log.back()["parameters"];
}

namespace {

// One line for everything a player has: "visitorList 1001 18 4 4 12".
using State = std::multiset<std::string>;

// The members of each list stand in the order in which the functions below write theirs. The two
// must be changed together, or equal accounts will no longer compare as equal.
State stateOf(const Json& account) {
    // clang-format off
    static const std::map<std::string, std::vector<const char*>> kMembers{
        {"userData",      {"coin_free", "coin_charge", "dia_free", "dia_charge", "chapterNo", "routeId"}},
        {"storyList",     {"storyId", "isNow"}},
        {"missionList",   {"missionId", "status"}},
        {"tenantList",    {"tenantId"}},
        {"setTenantList", {"tenantPos", "tenantId"}},
        {"decoList",      {"decoId", "decoCnt"}},
        {"setDecoList",   {"setId", "decoId", "xPos"}},
        {"visitorList",   {"visitorId", "collectCnt", "level", "maxLevel", "exp"}},
        {"stillList",     {"stillId", "isNew"}},
        {"cardList",      {"cardId"}},
        {"itemList",      {"itemId", "itemCnt"}},
        {"keyItemList",   {"itemId", "itemCnt"}},
        {"conquestList",  {"charaId", "lovePt", "ruvoPt", "maxLovePt", "minRuvoPt", "pieceCnt"}},
        {"balloonList",   {"balloonId", "status", "balloonPt", "balloonPtGoal"}},
    };
    // clang-format on
    State state{line("caravan", account["caravanLevel"].int_value(), account["exp"].int_value())};
    for (const auto& [list, members] : kMembers) {
        // A single object such as userData is treated as a list with one row.
        for (const Json& row : account[list].is_array() ? account[list].array_items() : std::vector{account[list]}) {
            std::string text = list;
            for (const char* member : members) text = line(text, row[member].int_value());
            state.insert(text);
        }
    }
    return state;
}

void addCaravan(State& state) {
    state.insert(line("caravan", user()->getCaravanLevel(), user()->getExp()));
    for (int slot = 0; slot < caravan()->getCurrentTenantCapa(); ++slot) {
        // Slots count from 0 here and positions from 1 on the server, so slot 0 is written as 1.
        state.insert(line("setTenantList", slot + 1, caravan()->getSettingTenantId(slot)));
    }
    int index = 0;
    for (int decoId : caravan()->getSettingDecoIdList()) {
        // Positions are compared as whole ten-thousandths: 0.25 becomes 2500. Rounding matters,
        // since cutting off could turn an inexact product into the number below.
        const long x = std::lround(caravan()->getSettingDecoPosition(index) * 10000);
        // The index is raised here, after the position was read with it: places count from 0 and
        // set ids from 1.
        state.insert(line("setDecoList", ++index, decoId, x));
    }
    for (const auto& [id, fan] : caravan()->getVisitorDataMap()) {
        state.insert(line("visitorList", id, fan->getCollectCnt(), fan->getLevel(), fan->getMaxLevel(), fan->getExp()));
    }
    for (const auto& [id, balloon] : balloons()->getBalloonDataMap()) {
        state.insert(
            line("balloonList", id, balloon->getStatus(), balloon->getBalloonPt(), balloon->getBalloonPtGoal()));
    }
}

void addInventory(State& state) {
    state.insert(line("userData", user()->getCoinFree(), user()->getCoinCharge(), inventory()->getJem(false),
                      inventory()->getJem(true), user()->getChapterNo(), user()->getRouteId()));
    for (int id : inventory()->getTenantIdList()) {
        // An id of 0 is no tenant, and the server has no row for it.
        if (id != 0) state.insert(line("tenantList", id));
    }
    for (const auto& [id, count] : inventory()->getDecoDataMap()) state.insert(line("decoList", id, count));
    for (const auto& [id, item] : inventory()->getItemDataMap()) {
        // The game keeps all items in one map, the server in two lists, so the type decides which
        // name the line gets.
        const bool isKey = inventory()->getItemInfo(id)->getItemType() == rules::kKeyItem;
        state.insert(line(isKey ? "keyItemList" : "itemList", id, item->getItemCnt()));
    }
    RecordMap<TopicCardInfo> cards;
    SQLHandler::getCardMaster(&cards);
    // Cards can only be asked for by id, so the master table supplies the ids. A card missing from
    // it would show up as being only on the server.
    for (const auto& [id, card] : cards) {
        if (inventory()->haveCard(id)) state.insert(line("cardList", id));
    }
    RecordList<StillInfo> stills;
    SQLHandler::getStillMaster(&stills);
    for (const auto& still : stills) {
        const int id = still->getStillId();
        if (inventory()->haveStill(id)) state.insert(line("stillList", id, inventory()->isStillIsNew(id)));
    }
}

void addStories(State& state) {
    RecordMap<StoryInfo> all;
    SQLHandler::getStoryMaster(&all, 0, 0);
    for (const auto& [id, story] : all) {
        // Having been read at any time earns the story its line; the number after the id tells
        // whether it also counts as read now.
        if (stories()->checkAlreadyTotalRead(id)) state.insert(line("storyList", id, stories()->checkAlreadyRead(id)));
    }
    for (const auto& [id, mission] : chart()->getMissionStatusList()) {
        state.insert(line("missionList", id, mission->getStatus()));
    }
    RecordMap<CharacterData> characters;
    SQLHandler::getCharacterData(&characters);
    for (const auto& [id, who] : characters) {
        state.insert(line("conquestList", id, who->getLovePt(), who->getRuvoPt(), who->getTotalMaxLovePt(),
                          who->getTotalMinRuvoPt(), who->getPieceCount()));
    }
}

std::string onlyIn(const State& state, const State& other) {
    std::ostringstream lines;
    // This needs sorted input, which a multiset provides. Repeats count: a line held twice here
    // and once there is printed once.
    std::ranges::set_difference(state, other, std::ostream_iterator<std::string>(lines, "; "));
    return lines.str();
}

} // namespace

void Traveller::requireSameAsServer(const std::string& step) {
    State here;
    addCaravan(here);
    addInventory(here);
    addStories(here);
    const State there = stateOf(getServerAccount());
    // These notes are printed if the check below fails, and they must stand in the same scope
    // before it.
    INFO("after: " << step);
    INFO("only here: " << onlyIn(here, there));
    INFO("only on the server: " << onlyIn(there, here));
    // The inner brackets make this a plain bool, so the test library doesn't try to print both
    // sets.
    REQUIRE((here == there));
}
