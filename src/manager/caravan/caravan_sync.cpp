// The caravan and the server: into the caravan, reports from it, and home again.

#include "manager/caravan/caravan_manager.h"

#include "data/sql_handler.h"
#include "engine/base/clock.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/caravan_reports.h"
#include "manager/caravan/leftovers.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "platform/settings.h"
#include "resource/event_names.h"
#include "rules/sub_code.h"
#include "ui/layers/overlays.h"
#include "ui/screens.h"

#include <cstdlib>

using json11::Json;

// ---- one report at a time -----------------------------------------------------------------------

void CaravanManager::report(ReportMaker make, Callback done, ReportFailed failed) {
    // Nothing here asks whether a report is already under way: callers check CallingFlg_ first. It
    // stays set over the whole chain, the repeated report and the new one, until sendNextReport()
    // clears it.
    CallingFlg_ = true;
    sendNextReport(std::move(make), std::move(done), std::move(failed));
}

void CaravanManager::sendNextReport(ReportMaker make, Callback done, ReportFailed failed) {
    const bool repeats = CaravanReport::existsUnanswered();
    // While an unanswered report waits, that one goes and `make` is kept for the next round. After
    // the new report null is passed on, so the following round ends in done(). `make` runs only
    // when its turn comes and so reads the counts of that moment.
    CaravanReport* request = repeats ? CaravanReport::createUnanswered() : make ? make() : nullptr;
    if (!request) {
        CallingFlg_ = false;
        return done();
    }
    // A repeated report was handed over when it was first sent; doing it again would throw away
    // what was counted since.
    if (!repeats) handOver(request);
    callAPITime_ = Clock::seconds();
    request->setJsonResponseHandler([=, this](Json reply) {
        request->setAnswered();
        takeReportReply(reply, request->tellsOfVisits());
        sendNextReport(repeats ? make : nullptr, done, failed);
    });
    request->setErrorMsgHandler([=, this](long, std::string message, long subCode) {
        callAPITime_ = Clock::seconds();
        // Must come before giveUp(), which empties the text this reads and takes the report's
        // points off the gauge again.
        CaravanReport::keepUnansweredPointsOnGauge();
        // When there was simply no answer, this is passed by and the report stays kept for
        // repetition. A refusal ends it at once without `failed`, otherwise when the same text was
        // refused before. The chain then goes on, so that a refused report doesn't hold up the new
        // one.
        if (request->wasRefused() && (!failed || request->wasRefusedBefore())) {
            request->giveUp();
            if (request->tellsOfVisits() && dropReported_) setDropVisitor(nullptr); // it was never given
            if (request->tellsOfVisits()) LevelUpVisitorId_ = 0;
            return sendNextReport(repeats ? make : nullptr, done, failed);
        }
        if (request->wasRefused()) request->setRefused();
        // Cleared before `failed`, as a retry from there sends nothing while the flag is set.
        CallingFlg_ = false;
        if (failed) failed(message, subCode);
        else done();
    });
    request->send();
}

// What happens from now on belongs to the next report.
void CaravanManager::handOver(const CaravanReport* request) {
    // Comes first, because the gauge it keeps is worked out from the points the balloon manager
    // still holds.
    request->keepUntilAnswered();
    if (request->tellsOfHearts()) BalloonManager::getInstance()->forgetHearts();
    if (!request->tellsOfVisits()) return;
    collected_.clear();
    CollectCharinCnt_ = RecollectCharinCnt_ = 0;
}

void CaravanManager::takeReportReply(const Json& reply, bool ofVisits) {
    callAPITime_ = Clock::seconds();
    takeLevelReply(reply, ofVisits);
    if (ofVisits) takeVisitorList(reply["visitorList"]);

    auto* balloons = BalloonManager::getInstance();
    balloons->takeBalloonReply(reply);
    if (reply["balloonItemList"].size() > 0) balloons->setBalloonItemData(reply, nullptr);
}

void CaravanManager::addUnreportedCharin() {
    ItemManager::getInstance()->addCharin(CollectCharinCnt_ + RecollectCharinCnt_);
}

// A new level is played on screen first.
void CaravanManager::takeLevelReply(const Json& reply, bool ofVisits) {
    auto* user = UserData::getInstance();
    const int level = reply["caravanLevel"].int_value();
    // With the user at level 4, a reply of 5 only sets the flag and the pending values. The user's
    // level stays 4 until levelUpCaravan(), so another reply of 5 comes here again and renews the
    // pending exp. Otherwise exp is taken over at once, but only from an answer to visits.
    if (level == user->getCaravanLevel() + 1) {
        LevelUpFlg_ = true;
        pendingLevel_ = level;
        pendingExp_ = reply["exp"].int_value();
    } else if (ofVisits) {
        pendingExp_ = reply["exp"].int_value();
        user->setExp(pendingExp_);
    }
}

void CaravanManager::takeVisitorList(const Json& list) {
    if (!list.is_array()) return;
    SQLHandler::setVisitorData(list);
    SQLHandler::getVisitorData(&visitors_);
}

// ---- into the caravan ---------------------------------------------------------------------------

void CaravanManager::transitCaravanScene(std::function<void()> onFailure) {
    LoadingLayer::show();
    SpecialProcessing_ = false;
    callAPITime_ = Clock::seconds();
    auto* request = GetCaravanAPI::create();
    request->setJsonResponseHandler([this](Json reply) { enterCaravan(reply); });
    request->setErrorMsgHandler([onFailure](long, std::string message, long subCode) {
        WebApi::showFailure(message, subCode);
        Stage::dispatch(Events::kTouchEnable);
        if (onFailure) onFailure();
    });
    request->send();
}

void CaravanManager::enterCaravan(const Json& reply) {
    callAPITime_ = Clock::seconds();
    auto* user = UserData::getInstance();
    // What the server told is stored before initData(true), so that whatever gets loaded there is
    // already new. The balloon manager likewise takes the reply after its own initData().
    user->setCaravanLevel(reply["caravanLevel"].int_value());
    user->setExp(reply["exp"].int_value());
    user->setLastCalcDt(reply["lastCalcDt"].int64_value());
    CurrentCaravanPosId_ = reply["caravanPosId"].int_value();

    SQLHandler::setDecoData(reply["decoList"]);
    SQLHandler::setSetTenantData(reply["setTenantList"]);
    SQLHandler::setSettingDecoData(reply["setDecoList"]);
    SQLHandler::setVisitorData(reply["visitorList"]);
    initData(true);

    auto* balloons = BalloonManager::getInstance();
    balloons->initData(true);
    balloons->takeBalloonReply(reply);
    balloons->callAddBalloonPtAPINotSend([] { Stage::open(screens().caravan); });
}

// ---- from the caravan ---------------------------------------------------------------------------

bool CaravanManager::existCollectData() const {
    // The counts are zeroed as soon as a report is handed over, so one still waiting for its
    // answer has to be asked for separately.
    return CollectCharinCnt_ || RecollectCharinCnt_ || !collected_.empty() || CaravanReport::existsUnanswered() ||
           BalloonManager::getInstance()->existCollectData();
}

CaravanReport* CaravanManager::makeVisitReport() {
    const bool dropped = dropVisitor_ && !dropReported_;
    auto* request = dropped ? CollectVisitorAPI::create(dropVisitor_->getVisitorId(), dropVisitor_->getDropInfo())
                            : CollectVisitorAPI::create();
    // Returning here leaves dropReported_ alone, so a drop without visits or coins waits for a
    // later report. Once set, the flag keeps the same drop from being told twice.
    if (!request->existsSendData()) return nullptr;
    dropReported_ = true;
    return request;
}

// With a callback, a loading layer covers the wait and the callback runs at the end; without one,
// the caravan is paused and resumed around the report. The RefPtrs hold the layers until the
// answer comes. On success only `own` is removed here; a given layer is left to the callback.
void CaravanManager::callAddBalloonPtAndCollectvisitorAPI(Callback callback, Node* loadingLayer) {
    const RefPtr<Node> given = loadingLayer;
    const RefPtr<Node> own = callback && !given ? LoadingLayer::show() : nullptr;
    if (!callback) Stage::dispatch(Events::kCaravanPause);
    const auto goOn = [callback, own] {
        Stage::remove(own);
        if (callback) Stage::runSoon(callback);
        else Stage::dispatch(Events::kCaravanResume);
    };
    // The request made here only serves to ask whether there is data; makeVisitReport() makes the
    // one that is sent. A call already under way is not waited for.
    if (CallingFlg_ || !(CaravanReport::existsUnanswered() || CollectVisitorAPI::create()->existsSendData())) {
        return goOn();
    }
    const auto done = [this, goOn] {
        goOn();
        SpecialProcessing_ = false;
    };
    const auto failed = [=, this](const std::string& message, long subCode) {
        Stage::remove(given ? given : own);
        SpecialProcessing_ = false;
        // A refused report waits for the next one, but before the first fever nobody comes who would bring it.
        const bool isAwaited = !callback && !getIsTutorialStep(STEP_FEVER);
        // The retry passes null, since the given layer has just been removed; with a callback a
        // new one is shown.
        Stage::showError(message, isAwaited && !SubCode::leadsToTitle(subCode) ? SubCode::kRetry : subCode,
                         [=, this] { callAddBalloonPtAndCollectvisitorAPI(callback, nullptr); });
    };
    report([this] { return makeVisitReport(); }, done, failed);
}

void CaravanManager::callCollectNewVisitorAPI(int visitorId, Callback callback, Node* loadingLayer) {
    const RefPtr<Node> layer = loadingLayer;
    if (CallingFlg_) {
        Stage::remove(layer); // the callback would have
        return Stage::dispatch(Events::kCaravanResume);
    }
    CallingFlg_ = true;
    auto* request = CollectNewVisitorAPI::create(visitorId);
    request->setJsonResponseHandler([this, callback](Json reply) {
        // The server hasn't heard of the visits since the last report: whom the game knows stays as he is.
        const RecordMap<VisitorData> known = visitors_;
        takeVisitorList(reply["visitorList"]);
        // If the game has 7 visits for visitor 3 and the server's list says 5, the 7 stay; only
        // visitors not known before come in from the list.
        for (const auto& [visitorId, visitor] : known) visitors_[visitorId] = visitor;
        Stage::runSoon(callback);
        CallingFlg_ = false;
    });
    request->setErrorMsgHandler([=, this](long, std::string message, long subCode) {
        Stage::remove(layer);
        SpecialProcessing_ = CallingFlg_ = false;
        Stage::showError(message, subCode, [=, this] { callCollectNewVisitorAPI(visitorId, callback, layer); });
    });
    request->send();
}

// ---- home ---------------------------------------------------------------------------------------

namespace {

CaravanReport* makeLeftoverReport() {
    const Settings& settings = Settings::get();
    // Read only after an unanswered report is settled. keepUntilAnswered() empties these entries
    // when visits are handed over, so they don't turn up here again. A saved time that is no
    // number becomes 0, for which addVisits() takes the user's own.
    const std::string visitors = settings.getText(Leftovers::kCollected);
    const int coins = settings.getInt(Leftovers::kCoins);
    if (visitors.empty() && coins == 0) return nullptr;
    return CollectVisitorAPI::create(visitors, coins, std::atoll(settings.getText(Leftovers::kSavedAt).c_str()));
}

} // namespace

void CaravanManager::transitHomeScene() {
    LoadingLayer::show();
    setDropVisitor(nullptr);
    const auto goHome = [this] {
        // Asked only when the report is over, since its answer may just have announced the level.
        if (LevelUpFlg_) levelUpCaravan(); // nobody is there to see it played
        ChartManager::getInstance()->loadLoveRuvoChanceCharaIdList();
        Stage::open(screens().home);
    };
    if (CallingFlg_) return goHome();
    // Without an answer nothing is lost: the next report brings it.
    report(makeLeftoverReport, goHome, nullptr);
}
