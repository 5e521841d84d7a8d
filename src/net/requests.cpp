/*
 * Handles the replies that need more than their parameters: they are written to the objects in
 * memory and to the database, and listeners in gameState() are told of what has changed. Order
 * matters in many places. A login is compared with the known player before it overwrites him, old
 * rows are deleted before new ones are written, and a version is stored only after its data. The
 * return value tells whether the reply could be used.
 */
#include "net/requests.h"

#include "data/database_manager.h"
#include "data/sql_create_table_handler.h"
#include "data/sql_handler.h"
#include "engine/base/log.h"
#include "net/game_state.h"
#include "net/sdk/adjust.h"
#include "net/service_settings.h"
#include "rules/tutorial_step.h"

#include <algorithm>

using json11::Json;

GameState& gameState() {
    // Made on the first call, so it exists for whoever enters a listener, however early.
    static GameState state;
    return state;
}

namespace {

void notify(const std::function<void()>& listener) {
    // Listeners are optional; one that nobody has entered is passed over.
    if (listener) listener();
}

void storeUserData(const Json& reply) {
    // Memory first: updateUserData is given no values of its own.
    UserData::getInstance()->setUserDataResponse(reply["userData"]);
    SQLHandler::updateUserData();
}

} // namespace

std::string makeLayoutText(const std::vector<int>& decoIds, const std::vector<float>& values) {
    std::string text;
    // The shorter list sets the length, so an entry without its partner is left out.
    for (size_t i = 0; i < std::min(decoIds.size(), values.size()); ++i) {
        // The cast cuts off what is beyond four decimals. Decorations 5 and 9 with 0.25 and 1.0
        // give "1_5_2500,2_9_10000": places count from 1, and the comma stands before all but the
        // first.
        const int value = static_cast<int>(values[i] * 10000.f);
        text += formatText(i ? ",%d_%d_%d" : "%d_%d_%d", static_cast<int>(i) + 1, decoIds[i], value);
    }
    return text;
}

// ---- login ----------------------------------------------------------------------------------------------------------

namespace {

// From now on the requests go to the review server, and the player's certification with them: so its name has to be a
// web address, and only our own server may tell it. An empty one means that our own server goes on.
void enterReview(int mode, const std::string& domain) {
    auto* account = UserAccInfoData::getInstance();
    // Checked before anything is set, so a refused name leaves mode, domain and plugins as they
    // were.
    if (!domain.empty() && !domain.starts_with("https://") && !domain.starts_with("http://")) {
        logLine("review server without a web address: %s", domain.c_str());
        return;
    }
    account->setReviewMode(mode);
    account->setServerDomain(domain);
    auto* plugins = PluginManager::getInstance();
    if (auto* core = plugins->loadPlugin<zymo3::ProtocolZymo3Core>(zymo3::kCorePlugin)) {
        core->loadZymo3CoreGameEnv(zymo3::kReviewEnvironment);
    }
    if (auto* payment = plugins->loadPlugin<zymo3::ProtocolZymo3Payment>(zymo3::kPaymentPlugin)) {
        payment->loadZymo3PaymentGameEnv(zymo3::kReviewEnvironment);
    }
}

// An answer that names a review server needs to say no more.
bool tellsOfPlayer(const Json& reply) { return reply["userData"].is_object() || reply["isReview"].int_value(); }

// Also after "begin anew", whose own answer may have been lost.
bool tellsOfNoStory(const Json& reply) {
    // A missing or empty list counts as no story too, since none_of holds for an empty range. One
    // entry with isNow other than 0 is enough to make it false.
    return std::ranges::none_of(reply["storyList"].array_items(),
                                [](const Json& story) { return story["isNow"].int_value() != 0; });
}

} // namespace

// A review server has accounts of its own.
bool LoginAPI::isOfOtherPlayer(const Json& reply) {
    // Has to be read before storePlayer replaces the player's data. A 0 means that nobody is known
    // yet, and then nobody can be another player.
    const int known = UserData::getInstance()->getUserId();
    const Json told = reply["userData"];
    const bool leadsToReviewServer = reply["isReview"].int_value() && !reply["svrDomNm"].string_value().empty();
    const bool isOnReviewServer = !UserAccInfoData::getInstance()->getServerDomain().empty();
    if (leadsToReviewServer || isOnReviewServer) return false;
    // Known 7 and told 9 is another player; 7 and 7 is not, nor is a reply without userData.
    return known && told.is_object() && known != told["userId"].int_value();
}

void LoginAPI::storePlayer(const Json& reply) {
    const Json info = reply["userAccInfo"];
    auto* account = UserAccInfoData::getInstance();
    // The account in memory is filled even when there is no database to write it to.
    account->setUserId(info["userId"].int_value());
    account->setUserName(info["name"].string_value());
    account->setUserAge(info["age"].int_value());
    account->setUserState(info["state"].int_value());
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    if (!db) return;
    // Must come before the writes below, or it would remove what they have just stored.
    SQLHandler::deleteTableLoginData(db);
    SQLHandler::updateUserAccInfoData(db);
    storeUserData(reply);
    SQLHandler::setInformationData(reply["infoList"], db);
    SQLHandler::setNoticeData(reply["noticeList"], db);
    SQLHandler::setStoryStatusData(reply["storyList"], db);
    SQLHandler::setChoiceData(reply["choiceList"], db);
    SQLHandler::setMissionStatusData(reply["missionList"], db);
    // Told once the missions of this reply are in the table.
    notify(gameState().missionTimesStartNow);

    // These lists may be absent from a reply; their writers are then not called. The lists above
    // are handed on whether they are there or not.
    const auto withList = [&](const char* name, auto write) {
        if (reply[name].is_array()) write(reply[name], db);
    };
    withList("setDecoList", SQLHandler::setSettingDecoData);
    withList("visitorList", SQLHandler::setVisitorData);
    withList("stillList", SQLHandler::setStillDataTable);
}

bool LoginAPI::responseReceived(const Json& reply) {
    // Without a database nobody is known: a player who returns would be asked for her names like a new one.
    if (!tellsOfPlayer(reply) || !DatabaseManager::getInstance()->getDB()) return false;
    // Both notices go out before storePlayer, while memory and tables still hold the previous
    // state.
    if (isOfOtherPlayer(reply)) notify(gameState().otherPlayerLogsIn);
    if (tellsOfNoStory(reply)) notify(gameState().storyBegins);
    storePlayer(reply);
    // From here on comes what storePlayer leaves out, because only a login is to set it.
    SQLHandler::setTutorialData(reply["tutorialList"]);
    auto* user = UserData::getInstance();
    user->setCaravanLevel(reply["caravanLevel"].int_value());
    user->setExp(reply["exp"].int_value());
    user->setLastCalcDt(reply["lastCalcDt"].int64_value());
    UserAccInfoData::getInstance()->setLoginVoice(reply["loginVoice"]["voiceFile"].string_value());
    const int review = reply["isReview"].int_value();
    // Last, so the player is stored before the requests change servers. A reply from a review
    // server can't lead on to a further one.
    if (review && isAnsweredByOwnServer()) enterReview(review, reply["svrDomNm"].string_value());
    return true;
}

bool GetUserInfoAPI::responseReceived(const Json& reply) {
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    // Unlike a login, this reply passes as received when there is no database; its lists are just
    // not stored.
    if (!db) return true;
    SQLHandler::setInformationData(reply["infoList"], db);
    SQLHandler::setNoticeData(reply["noticeList"], db);
    // An empty list leaves the stored login sheet as it is.
    if (reply["loginBonusList"].size() > 0) SQLHandler::setLoginSheetData(reply["loginBonusList"], db);
    return true;
}

// ---- master data, names, tutorial --------------------------------------------------------------------------------

bool GetItemListAPI::responseReceived(const Json&) {
    // The old rows go, so that items the player no longer has can't linger. The reply itself isn't
    // read here.
    SQLHandler::deleteItemDataTable();
    return true;
}

GetMasterAPI* GetMasterAPI::create() {
    // Sends the version of the stored master data along.
    auto* request =
        createObject<GetMasterAPI>("getmaster.qvx", Parameters{{"ver", SQLHandler::getVersionCode("masterVersion")}});
    request->setGeneranlFlg(false);
    return request;
}

bool GetMasterAPI::responseReceived(const Json& reply) {
    const bool stored = SQLCreateTableHandler::createMasterDataTable(reply);
    // Told even when storing has failed, so nobody goes on with values read from the tables before
    // the attempt.
    notify(gameState().masterDataChanges);
    if (!stored) return false;
    const std::string version = reply["version"].string_value();
    // Written only after the tables, so a failed attempt doesn't leave a new version beside old
    // data. A reply without a version is kept as "0".
    return SQLHandler::setMasterDataVersion(version.empty() ? "0" : version);
}

SetNameAPI* SetNameAPI::create(const std::string& name, const std::string& playerName) {
    auto* request = createObject<SetNameAPI>("setname.qvx", Parameters{{"name", name}, {"playername", playerName}});
    // Kept in the request, since the names are taken from here and not from the reply once the
    // server has accepted them.
    request->name_ = name;
    request->playerName_ = playerName;
    return request;
}

bool SetNameAPI::responseReceived(const Json&) {
    // Both objects are changed before the two updates, which get no names passed and write what
    // memory holds.
    UserData::getInstance()->userName = name_;
    UserAccInfoData::getInstance()->setUserName(playerName_);
    SQLHandler::updateUserData();
    SQLHandler::updateUserAccInfoData();
    return true;
}

SetTutorialStepAPI* SetTutorialStepAPI::create(int stepId) {
    auto* request = createObject<SetTutorialStepAPI>("settutorialstep.qvx", Parameters{{"stepid", stepId}});
    request->stepId_ = stepId;
    return request;
}

bool SetTutorialStepAPI::responseReceived(const Json&) {
    // Tracked when the server has answered, not when the step is sent, and for this one step only.
    if (stepId_ == STEP_FEVER) AdjustBridge::trackEvent(AdjustEvent::create(serviceSettings().tutorialEvent));
    return true;
}
