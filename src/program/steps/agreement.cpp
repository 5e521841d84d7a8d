/*
 * Checks that the game shows the same account as the server has stored, or the same as an earlier
 * start remembered. Each side is brought into one form, a map from a label such as "gems" or "item
 * 12" to a number, so a single comparison serves both. The server's side is read from JSON, the
 * game's from its managers and SQLHandler, and the remembered one from a text in the settings. An
 * empty list of differences means agreement; otherwise the expectation returns false and, from two
 * seconds on, reports them as its failure.
 */
#include "program/steps/agreement.h"

#include "app/base_scene.h"
#include "data/sql_handler.h"
#include "engine/app/player_script.h"
#include "engine/base/log.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/caravan/caravan_reports.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "net/requests.h"
#include "platform/settings.h"

#include <algorithm>
#include <memory>
#include <optional>
#include <sstream>

namespace {

using json11::Json;
using State = std::map<std::string, int>; // what is 0 or false isn't there

// ---- what the server has stored -----------------------------------------------------------------------------------

struct Column {
    // `list` names an array in the account; `id` and `value` name fields of its rows. A cardList
    // row with cardId 7 becomes "card 7" = 1.
    const char* list;
    const char* id;
    const char* value; // null: it is there
    const char* name;
};
// The last column must match the labels in readGame and addCaravan letter by letter, or the same
// thing counts as missing on both sides. The two item lists share a label because the game keeps
// one map of items; conquestList is read three times, once for each of its numbers.
constexpr Column kColumns[] = {
    {"itemList", "itemId", "itemCnt", "item"},
    {"keyItemList", "itemId", "itemCnt", "item"},
    {"cardList", "cardId", nullptr, "card"},
    {"tenantList", "tenantId", nullptr, "tenant"},
    {"decoList", "decoId", "decoCnt", "deco"},
    {"setTenantList", "tenantPos", "tenantId", "slot"},
    {"setDecoList", "setId", "decoId", "placed deco"},
    {"stillList", "stillId", nullptr, "still"},
    {"conquestList", "charaId", "lovePt", "LOVE"},
    {"conquestList", "charaId", "ruvoPt", "RUVO"},
    {"conquestList", "charaId", "pieceCnt", "pieces"},
    {"storyList", "storyId", "isNow", "story"},
    {"balloonList", "balloonId", "balloonPt", "hearts"},
};

// Both sides pass through this, so the way in which a mission was cleared makes no difference.
bool isClearedStatus(int status) { return status == ChartManager::CLEARED || status == ChartManager::CLEARED_BY_JEM; }

// Leaving out zeros makes a row with count 0 equal to a row that doesn't exist.
void put(State& state, const char* name, int id, int value) {
    if (value != 0) state[formatText("%s %d", name, id)] = value;
}

// A list or field that the JSON lacks reads as empty or 0 in json11, so it adds nothing and needs
// no check of its own.
State readAccount(const Json& account) {
    State state;
    for (const Column& column : kColumns) {
        for (const Json& row : account[column.list].array_items())
            put(state, column.name, row[column.id].int_value(), column.value ? row[column.value].int_value() : 1);
    }
    for (const Json& mission : account["missionList"].array_items())
        put(state, "cleared mission", mission["missionId"].int_value(), isClearedStatus(mission["status"].int_value()));
    const Json user = account["userData"];
    // Free and bought coins are summed, as the game's side has one total. These four entries
    // bypass `put` and are there even at 0.
    state["charin"] = user["coin_free"].int_value() + user["coin_charge"].int_value();
    state["gems"] = user["dia_free"].int_value() + user["dia_charge"].int_value();
    state["chapter"] = user["chapterNo"].int_value();
    state["route"] = user["routeId"].int_value();
    return state;
}

// ---- what the game shows ------------------------------------------------------------------------------------------

void addCaravan(State& state) {
    auto* caravan = CaravanManager::getInstance();
    // The game counts slots from 0 and the stored positions start at 1, so slot 0 is compared as
    // "slot 1".
    for (int slot = 0; slot < caravan->getTenantCapacity(); ++slot)
        put(state, "slot", slot + 1, caravan->getSettingTenantId(slot));
    // The place advances for an id of 0 too, so the decorations after a gap keep their numbers.
    int place = 0;
    for (const int decoId : caravan->getSettingDecoIdList()) put(state, "placed deco", ++place, decoId);
    auto* balloons = BalloonManager::getInstance();
    for (const auto& [balloonId, balloon] : balloons->getBalloonDataMap()) {
        // Points of the balloon now on show that the server hasn't been told of are taken off: 30
        // with 4 unreported compares as 26.
        const int unreported = balloonId == balloons->getAppearBalloonId() ? balloons->getBalloonPt() : 0;
        put(state, "hearts", balloonId, balloon->getBalloonPt() - unreported);
    }
}

State readGame() {
    State state;
    auto* items = ItemManager::getInstance();
    for (const auto& [itemId, item] : items->getItemDataMap()) put(state, "item", itemId, item->getItemCnt());
    for (const int tenantId : items->getTenantIdList()) put(state, "tenant", tenantId, tenantId != 0);
    for (const auto& [decoId, count] : items->getDecoDataMap()) put(state, "deco", decoId, count);
    RecordMap<CardData> cards;
    SQLHandler::getCardData(&cards);
    for (const auto& [cardId, card] : cards) put(state, "card", cardId, items->haveCard(cardId));
    RecordList<StillInfo> stills;
    SQLHandler::getStillMaster(&stills);
    for (const auto& still : stills) put(state, "still", still->getStillId(), items->haveStill(still->getStillId()));

    RecordMap<CharacterData> characters;
    SQLHandler::getCharacterData(&characters);
    for (const auto& [charaId, character] : characters) {
        put(state, "LOVE", charaId, character->getLovePt());
        put(state, "RUVO", charaId, character->getRuvoPt());
        put(state, "pieces", charaId, character->getPieceCount());
    }
    RecordMap<StoryStatusData> stories;
    SQLHandler::getStoryStatusData(&stories);
    for (const auto& [storyId, story] : stories)
        put(state, "story", storyId, ScenarioManager::getInstance()->checkAlreadyRead(storyId));
    for (const auto& [missionId, mission] : ChartManager::getInstance()->getMissionStatusList())
        put(state, "cleared mission", missionId, isClearedStatus(mission->getStatus()));
    addCaravan(state);

    auto* caravan = CaravanManager::getInstance();
    // The two amounts that the caravan counts separately are taken off the purse: 500 with 30 and
    // 20 compares as 450.
    state["charin"] = items->getCharin() - caravan->getCollectCharinCnt() - caravan->getRecollectCharinCnt();
    state["gems"] = items->getAllJem();
    state["chapter"] = UserData::getInstance()->getChapterNo();
    state["route"] = UserData::getInstance()->getRouteId();
    return state;
}

// ---- the comparison -----------------------------------------------------------------------------------------------

// Names only some of them, or none for all.
bool isWanted(const std::string& name, const std::vector<std::string>& wanted) {
    // A word fits anywhere in a label and case matters: "deco" also picks "placed deco 1".
    const auto fits = [&](const std::string& word) { return name.find(word) != std::string::npos; };
    return wanted.empty() || std::ranges::any_of(wanted, fits);
}

// The maps are copies because looking up a name inserts it. Names that only the game has enter the
// server's map as 0, so the loop over that map meets the names of both sides.
std::string describeDifferences(State game, State server, const std::vector<std::string>& wanted) {
    for (const auto& [name, number] : game) server.try_emplace(name);
    std::string differences;
    for (const auto& [name, number] : server) {
        if (!isWanted(name, wanted)) continue;
        // Of a report without an answer nobody knows whether it was booked, and the magics are told in the caravan.
        const bool isOfHearts = name.starts_with("hearts");
        // With no balloons loaded the game has no hearts to show, and each stored number would
        // otherwise count as a difference.
        const bool isOpen = (CaravanReport::existsUnanswered() && (name == "charin" || isOfHearts)) ||
                            (isOfHearts && BalloonManager::getInstance()->getBalloonDataMap().empty());
        if (game[name] == number || isOpen) continue;
        // The game's number comes first, then the expected one: "gems: 40, not 50; ".
        differences += formatText("%s: %d, not %d; ", name.c_str(), game[name], number);
    }
    return differences;
}

// ---- the next login -----------------------------------------------------------------------------------------------

constexpr const char* kRemembered = "player as remembered"; // "gems=50", one a line

// Only the main screens show it: a wanderer may have ended at the title, or in its movie.
bool rememberPlayer(PlayerScript::Step&) {
    // Without a main screen the text stays empty and still replaces the older one, so the next
    // login has nothing to be compared with.
    std::string lines;
    if (BaseScene::getRunningBaseScene()) {
        for (const auto& [name, number] : readGame()) lines += formatText("%s=%d\n", name.c_str(), number);
    }
    Settings::get().setText(kRemembered, lines);
    return true;
}

bool isRememberedPlayer(PlayerScript::Step& step) {
    const bool hasLoggedIn = UserAccInfoData::getInstance()->getUserId() != 0;
    std::istringstream lines(Settings::get().getText(kRemembered));
    State before;
    // The name runs to the "=", the number to the end of the line. Labels may hold blanks, as in
    // "placed deco 2=14", but no "=", and the number must be readable for `stoi`.
    for (std::string name, number; std::getline(lines, name, '=') && std::getline(lines, number);)
        before[name] = std::stoi(number);
    // Before the login this is false; after it, with nothing remembered, it is true at once.
    if (!hasLoggedIn || before.empty()) return hasLoggedIn;
    const std::string differences = describeDifferences(readGame(), before, step.words);
    if (step.seconds >= 2) step.failure = differences;
    return differences.empty();
}

} // namespace

void addAgreementStep(FetchAccount fetchAccount) {
    PlayerScript::addStep("remember", rememberPlayer);
    PlayerScript::addExpectation("remembered", isRememberedPlayer);
    PlayerScript::addStep("ask", [](PlayerScript::Step& step) {
        // The first call sends the request; the later ones wait until no request is under way.
        if (step.phase++ == 0) GetCardListAPI::create()->send();
        return !WebApi::isAnyUnderWay();
    });
    // The answer may come after the call that asked for it, so both values live behind shared
    // pointers that the callback and later calls can reach.
    const auto account = std::make_shared<std::optional<std::string>>();
    const auto isAsked = std::make_shared<bool>(false);
    PlayerScript::addExpectation("server", [=](PlayerScript::Step& step) {
        // Starts a round: the old answer is dropped and a new one fetched. Calls in between return
        // false until it is there. After a comparison the flag is cleared, so the next call asks
        // the server afresh instead of judging an outdated state.
        if (!std::exchange(*isAsked, true)) {
            account->reset();
            fetchAccount([account](const std::string& state) { *account = state; });
        }
        if (!*account) return false;
        *isAsked = false;
        std::string error;
        // The first word ("agrees") is skipped and must be there; the rest choose the labels.
        const std::string differences = describeDifferences(readGame(), readAccount(Json::parse(**account, error)),
                                                            {step.words.begin() + 1, step.words.end()});
        if (step.seconds >= 2) step.failure = differences;
        return differences.empty() && !WebApi::isAnyUnderWay();
    });
}
