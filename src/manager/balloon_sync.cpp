/*
 * Sends the balloons' changes to the server and takes over the state that comes back. Successful
 * replies pass through takeBalloonReply(), and the handlers around it reset the charge, remove the
 * loading layer and let the caravan run on. Choosing another balloon first reports the points of
 * the present one and sends the selection from that report's callback. Points left from an earlier
 * session are sent separately, and if that fails they may be merged into the current charge. The
 * caravan's calling flag keeps the two direct point reports from overlapping, so each path that
 * sets it must clear it again.
 */
#include "manager/balloon_manager.h"
#include "manager/caravan_manager.h"
#include "manager/caravan_reports.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/leftovers.h"
#include "manager/message_events.h"
#include "manager/ruvo_manager.h"

#include "data/sql_handler.h"
#include "engine/app/director.h"
#include "engine/base/clock.h"
#include "engine/base/value.h"
#include "engine/event/event_dispatcher.h"
#include "net/requests.h"
#include "platform/settings.h"
#include "resource/event_names.h"
#include "ui/overlays.h"

// What the balloons tell the server, and hear from it.

namespace {

constexpr TUTORIAL_STEP kMagicLesson = 12;
constexpr TUTORIAL_STEP kFirstMissionBalloon = 13;
constexpr int kFaint = 50; // opacity of a loading layer that leaves the caravan visible

CaravanManager* caravan() { return CaravanManager::getInstance(); }

} // namespace

// The mission list goes to ChartManager before setBalloonMissionData() runs, so that anything it
// looks up there comes from this same reply. Handlers that reset the points do so before calling
// this, so that values from the reply aren't wiped afterwards.
void BalloonManager::takeBalloonReply(const json11::Json& reply) {
    callAPITime_ = Clock::seconds();
    setBalloonData(reply, nullptr, true);
    ChartManager::getInstance()->setMissionInfoList(reply);
    setBalloonMissionData();
}

// ---- the charging balloon is full
// -------------------------------------------------------------------------------------

void BalloonManager::callAddBalloonPtAPI() {
    // A report already on its way makes this call do nothing. The flag stays set until the reply
    // or the error has been handled.
    if (caravan()->getCallingFlg()) return;
    callAPITime_ = Clock::seconds();
    caravan()->setCallingFlg(true);
    // The handlers capture this pointer by value, which keeps the layer alive until one of them
    // removes it.
    const RefPtr<LoadingLayer> loading = LoadingLayer::show(kFaint);
    dispatchEvent(Events::kCaravanPause);

    auto* request = AddBalloonPtAPI::create();
    request->setJsonResponseHandler([this, loading](json11::Json reply) {
        // Looked up before takeBalloonReply(), while AppearBalloonId_ still names the balloon that
        // has just been filled.
        const BalloonInfo* cast = getBalloonInfo(AppearBalloonId_);
        const bool lesson =
            !caravan()->getIsTutorialStep(kFirstMissionBalloon) && cast && cast->getBalloonType() == MISSION_BALLOON;
        BalloonPt_ = 0;
        hearts_.clear();
        CallSelectBalloonAPIFlg_ = false;
        takeBalloonReply(reply);
        setBalloonItemData(reply, nullptr);
        caravan()->saveCollectData();
        ItemManager::getInstance()->updataItem(reply);
        UserData::getInstance()->setUserDataResponse(reply["userData"]);
        // Coins on the screen that the server doesn't know yet.
        ItemManager::getInstance()->addCharin(caravan()->getCollectCharinCnt() + caravan()->getRecollectCharinCnt());
        loading->removeFromParent();
        // The tutorial event takes the place of the resume event here, so on this path the caravan
        // isn't resumed by this handler.
        if (lesson && BalloonItemFlg_) {
            // Lives on the stack and is passed by address, so a listener must not keep the
            // pointer.
            Value step(kFirstMissionBalloon);
            Director::getInstance()->getEventDispatcher()->dispatchCustomEvent(Events::kProceedTutorial, &step);
        } else {
            dispatchEvent(Events::kCaravanResume);
        }
        caravan()->setCallingFlg(false);
        caravan()->setSpecialProcessing(false);
    });
    request->setErrorMsgHandler([this, loading](long, std::string message, long subCode) {
        // Has to be cleared before a retry, which enters through the same function and would
        // otherwise return at its first line.
        caravan()->setCallingFlg(false);
        loading->removeFromParent();
        caravan()->setSpecialProcessing(false);
        dispatchErrorMessage(message, subCode, [this] { callAddBalloonPtAPI(); });
    });
    request->send();
}

// ---- another balloon charges
// --------------------------------------------------------------------------------------------

void BalloonManager::changeMainBalloon(int balloonId) {
    // Keeps the balloon that was charging until now, before the selection changes it.
    ChangedBalloonId_ = AppearBalloonId_;
    callSelectBalloonAPI(balloonId, 0);
}

void BalloonManager::callSelectBalloonAPI(int balloonId, int cancelBalloonId) {
    callAPITime_ = Clock::seconds();
    // The points of the present one are reported first.
    callAddBalloonPtAndCollectvisitorAPI([=, this] { sendSelection(balloonId, cancelBalloonId); }, nullptr);
}

void BalloonManager::sendSelection(int balloonId, int cancelBalloonId) {
    // Both ids are noted before the request leaves and are put back to 0 on an error. A
    // cancelBalloonId of 0 means that no balloon is cancelled along with the selection, as in
    // changeMainBalloon().
    SelectBalloonId_ = balloonId;
    CancelBalloonId_ = cancelBalloonId;
    auto* request = SelectBalloonAPI::create(balloonId, cancelBalloonId);
    request->setJsonResponseHandler([this](json11::Json reply) {
        CallSelectBalloonAPIFlg_ = true;
        takeBalloonReply(reply);
        // This function was handed no particular loading layer, so it clears whatever layers are
        // up.
        LoadingLayer::removeAll();
        dispatchEvent(Events::kCaravanResume);
        caravan()->setSpecialProcessing(false);
    });
    request->setErrorMsgHandler([=, this](long, std::string message, long subCode) {
        SelectBalloonId_ = CancelBalloonId_ = 0;
        LoadingLayer::removeAll();
        caravan()->setSpecialProcessing(false);
        // A retry starts again at callSelectBalloonAPI(), so points gathered in the meantime are
        // reported before the selection.
        dispatchErrorMessage(message, subCode, [=, this] { callSelectBalloonAPI(balloonId, cancelBalloonId); });
    });
    request->send();
}

void BalloonManager::callCancelBalloonAPI(int balloonId) {
    callAPITime_ = Clock::seconds();
    const RefPtr<LoadingLayer> loading = LoadingLayer::show(kFaint);
    CancelBalloonId_ = balloonId;
    auto* request = CancelBalloonAPI::create(balloonId);
    request->setJsonResponseHandler([=, this](json11::Json reply) {
        // Asked before the reply is taken in, because that may change the status. The charge is
        // dropped if the cancelled balloon is the one charging; cancelling another leaves points
        // and hearts alone.
        if (getBalloonIdByStatus(CHARGING, true) == balloonId) {
            BalloonPt_ = 0;
            hearts_.clear();
        }
        CallSelectBalloonAPIFlg_ = true;
        takeBalloonReply(reply);
        loading->removeFromParent();
        dispatchEvent(Events::kCaravanResume);
        caravan()->setSpecialProcessing(false);
    });
    request->setErrorMsgHandler([=, this](long, std::string message, long subCode) {
        CancelBalloonId_ = 0;
        loading->removeFromParent();
        caravan()->setSpecialProcessing(false);
        dispatchErrorMessage(message, subCode, [=, this] { callCancelBalloonAPI(balloonId); });
    });
    request->send();
}

void BalloonManager::callAddBalloonPtAndCollectvisitorAPI(std::function<void()> callback, Node* loadingLayer) {
    CallSelectBalloonAPIFlg_ = false;
    caravan()->callAddBalloonPtAndCollectvisitorAPI(std::move(callback), loadingLayer);
}

void BalloonManager::callGetBalloonListAPI(std::function<void()> callback) {
    CallSelectBalloonAPIFlg_ = false;
    callAPITime_ = Clock::seconds();
    auto* request = GetBalloonListAPI::create();
    request->setJsonResponseHandler([this, callback](json11::Json reply) {
        // Cleared a second time because a selection's reply may have set it while this request was
        // under way.
        CallSelectBalloonAPIFlg_ = false;
        takeBalloonReply(reply);
        if (callback) callback();
    });
    request->setErrorMsgHandler([this, callback](long, std::string message, long subCode) {
        // The callback travels with the retry and runs once a reply succeeds, not when an error
        // arrives. It may be empty.
        dispatchErrorMessage(message, subCode, [this, callback] { callGetBalloonListAPI(callback); });
    });
    request->send();
}

// ---- what was left when the game last ended
// -----------------------------------------------------------------------------------

void BalloonManager::forgetLeftovers() {
    Settings::get().set({{Leftovers::kHearts, ""},
                         {Leftovers::kAddingHearts, ""},
                         {Leftovers::kBalloonId, 0},
                         {Leftovers::kBalloonPt, 0}});
}

// Sends what an earlier session saved but didn't report. The callback is passed to runSoon() on
// each path, including failure, so the caller can continue its start whatever happens here.
void BalloonManager::callAddBalloonPtAPINotSend(std::function<void()> callback) {
    const auto goOn = [callback] { CaravanManager::runSoon(callback); };
    // Before this tutorial step leftovers aren't sent but thrown away.
    if (!caravan()->getIsTutorialStep(kMagicLesson)) {
        forgetLeftovers();
        caravan()->setCallingFlg(false);
        return goOn();
    }
    const Settings& settings = Settings::get();
    int balloonId = settings.getInt(Leftovers::kBalloonId);
    int points = settings.getInt(Leftovers::kBalloonPt);
    const BalloonData* balloon = getBalloonData(balloonId);
    // Saved points belong to their balloon. If it no longer charges they are dropped, and the
    // balloon now appearing can still receive points from interrupted visitors.
    if (!balloon || balloon->getStatus() != CHARGING) {
        balloonId = AppearBalloonId_;
        points = 0;
    }
    CaravanManager::CountMap hearts;
    CaravanManager::getVisitorDataFromUserDef(hearts, Leftovers::kHearts);
    // Adds to both the points and the map of hearts, so it must run before the request is built
    // from them. With 30 saved points and two interrupted hearts worth 5 each, 40 are sent.
    if (balloonId) points += takeInterruptedHearts(hearts);
    // Leaves the saved values untouched, so a report held back by another call can still go out
    // later.
    if (!balloonId || !points || caravan()->getCallingFlg()) return goOn();

    callAPITime_ = Clock::seconds();
    caravan()->setCallingFlg(true);
    auto* request = AddBalloonPtAPI::create(CaravanManager::createVisitorCntInfoStr(hearts), balloonId, points);
    request->setJsonResponseHandler([this, goOn](json11::Json reply) {
        // Forgotten only after the server has answered. Doing it when sending would lose the
        // points if the request failed.
        forgetLeftovers();
        CallSelectBalloonAPIFlg_ = false;
        takeBalloonReply(reply);
        UserData::getInstance()->setUserDataResponse(reply["userData"]);
        goOn();
        caravan()->setCallingFlg(false);
    });
    // They count as if they had been earned just now, and go with the next report.
    request->setErrorMsgHandler([=, this](long, std::string, long) {
        caravan()->setCallingFlg(false);
        CallSelectBalloonAPIFlg_ = false;
        callAPITime_ = Clock::seconds();
        // The points are merged when they were meant for the balloon now appearing. Its record and
        // BalloonPt_ must grow by the same amount, or the two would disagree. No error message is
        // shown, unlike with the other requests.
        if (BalloonData* charging = balloonId == AppearBalloonId_ ? getBalloonData(balloonId) : nullptr) {
            charging->setBalloonPt(charging->getBalloonPt() + points);
            BalloonPt_ += points;
            hearts_ = hearts;
        }
        // Saved after the merge, so the state written includes it.
        caravan()->saveCollectData();
        goOn();
    });
    request->send();
}

// Visitors who were being served would have given their hearts.
int BalloonManager::takeInterruptedHearts(std::map<int, int>& hearts) {
    CaravanManager::CountMap adding;
    CaravanManager::getVisitorDataFromUserDef(adding, Leftovers::kAddingHearts);
    if (adding.empty()) return 0;
    auto* visitors = RuvoManager::getInstance();
    // Loads the visitors of the player's current route and chapter, which getVisitorInfo() is
    // asked for below.
    visitors->initCurrentVisitorData(UserData::getInstance()->getRouteId(), UserData::getInstance()->getChapterNo());
    int points = 0;
    for (const auto& [visitorId, count] : adding) {
        VisitorInfo* visitor = visitors->getVisitorInfo(visitorId);
        // A visitor without a record is left out of hearts and points alike, which keeps the two
        // in step.
        if (!visitor) continue;
        hearts[visitorId] += count;
        points += count * getHeartPt(visitor);
    }
    return points;
}
