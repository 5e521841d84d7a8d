// What the balloons tell the server, and hear from it.

#include "manager/caravan/balloon_manager.h"

#include "engine/base/clock.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/caravan/caravan_reports.h"
#include "manager/caravan/leftovers.h"
#include "manager/ruvo_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "platform/settings.h"
#include "resource/event_names.h"
#include "ui/layers/overlays.h"

using json11::Json;

namespace {

CaravanManager* caravan() { return CaravanManager::getInstance(); }

} // namespace

// Shared by the replies that bring a new balloon list. The records are replaced first; the points
// of unanswered reports and the mission search both need the new ones.
void BalloonManager::takeBalloonReply(const Json& reply) {
    callAPITime_ = Clock::seconds();
    setBalloonData(reply, nullptr, true);
    CaravanReport::keepUnansweredPointsOnGauge();
    setBalloonMissionData();
}

// ---- reports ------------------------------------------------------------------------------------

void BalloonManager::callAddBalloonPtAPI() {
    // The balloon stays full, and the next heart casts it.
    if (caravan()->getCallingFlg()) return Stage::dispatch(Events::kCaravanResume);
    callAPITime_ = Clock::seconds();
    const RefPtr<Node> loading = LoadingLayer::show(LoadingLayer::kFaint);
    Stage::dispatch(Events::kCaravanPause);
    caravan()->saveCollectData();

    // Looked up before the report leaves, because its reply may put another balloon in charge and
    // the full one could no longer be recognised by AppearBalloonId_.
    const BalloonInfo* full = getBalloonInfo(AppearBalloonId_);
    const bool lesson =
        full && full->getBalloonType() == MISSION_BALLOON && !caravan()->getIsTutorialStep(STEP_FIRST_KEY);
    // An earlier report goes first, and may have cast the magic.
    const auto make = [repeats = CaravanReport::existsUnanswered()] {
        // If an unanswered report was waiting at the start, whether a new one is still due is
        // asked when this runs, and null means there is nothing more to send. Without a waiting
        // report a new one is made at once.
        return repeats && !AddBalloonPtAPI::isDue() ? nullptr : AddBalloonPtAPI::create();
    };
    const auto done = [=, this] {
        Stage::remove(loading);
        // Either event takes the place of the resume owed for the pause above. The lesson goes on
        // just when the reply has brought items, since BalloonItemFlg_ is read here and not
        // captured earlier.
        if (lesson && BalloonItemFlg_) Stage::dispatch(Events::kProceedTutorial, STEP_FIRST_KEY);
        else Stage::dispatch(Events::kCaravanResume);
        caravan()->setSpecialProcessing(false);
    };
    // No resume is sent from here. The retry runs the whole method again, so the question of which
    // balloon is full and what is due is asked afresh.
    const auto failed = [=, this](const std::string& message, long subCode) {
        Stage::remove(loading);
        caravan()->setSpecialProcessing(false);
        Stage::showError(message, subCode, [this] { callAddBalloonPtAPI(); });
    };
    caravan()->report(make, done, failed);
}

void BalloonManager::callAddBalloonPtAndCollectvisitorAPI(Callback callback, Node* loadingLayer) {
    caravan()->callAddBalloonPtAndCollectvisitorAPI(std::move(callback), loadingLayer);
}

// ---- another balloon charges --------------------------------------------------------------------

void BalloonManager::changeMainBalloon(int balloonId, int askingBalloonId) {
    const BalloonData* asking = getBalloonData(askingBalloonId);
    // If 8 has just arrived and the player taps 3, this selects 8 and gives up 3. If 8 was already
    // held, tapping 3 selects 3 and gives up nothing.
    if (asking && asking->getStatus() == ARRIVED) callSelectBalloonAPI(askingBalloonId, balloonId);
    else callSelectBalloonAPI(balloonId, 0);
}

void BalloonManager::callSelectBalloonAPI(int balloonId, int cancelBalloonId) {
    callAPITime_ = Clock::seconds();
    // Runs after the points report, which takes time and may change the records. That is why the
    // time limit and the status are checked in here and not when the player taps.
    const auto select = [=, this] {
        // Its time ran out while the player was asked: nothing is given up for it.
        if (hasEnded(balloonId)) return Stage::dispatch(Events::kTimeoutBalloon, balloonId);
        const BalloonData* chosen = getBalloonData(balloonId);
        // Must be read before the request: the reply replaces the records, and a balloon that has
        // begun to charge no longer shows that it was held.
        const bool wasHeld = chosen && chosen->getStatus() == HELD;
        // Giving one up outweighs the rest: a new balloon taken in place of another is noted as
        // CANCELLED, not ARRIVED.
        const auto kind = cancelBalloonId ? MagicChange::CANCELLED
                          : wasHeld       ? MagicChange::EXCHANGED
                                          : MagicChange::ARRIVED;
        // The retry starts from the outer method, so hearts added in the meantime are reported and
        // the time limit is tested again.
        sendChange(SelectBalloonAPI::create(balloonId, cancelBalloonId), kind, balloonId, LoadingLayer::show(),
                   [=, this] { callSelectBalloonAPI(balloonId, cancelBalloonId); });
    };
    callAddBalloonPtAndCollectvisitorAPI(select, nullptr); // the present one gets its points first
}

void BalloonManager::callCancelBalloonAPI(int balloonId) {
    callAPITime_ = Clock::seconds();
    // The chosen id is 0 because nothing is picked: noteChange then records the kind and adds no
    // id.
    sendChange(CancelBalloonAPI::create(balloonId), MagicChange::CANCELLED, 0, LoadingLayer::show(LoadingLayer::kFaint),
               [=, this] { callCancelBalloonAPI(balloonId); });
}

// Common end of selecting and cancelling. It sets both handlers before sending, and each of them
// takes the loading layer away and clears the special processing flag, so neither outcome leaves
// the caravan blocked by them.
void BalloonManager::sendChange(WebApi* request, MagicChange::Kind kind, int chosenId, RefPtr<Node> loading,
                                Callback retry) {
    request->setJsonResponseHandler([=, this](Json reply) {
        // Comes before noteChange, which judges the choice by the status in the new records.
        takeBalloonReply(reply);
        noteChange(kind, chosenId);
        Stage::remove(loading);
        Stage::dispatch(Events::kCaravanResume);
        caravan()->setSpecialProcessing(false);
    });
    request->setErrorMsgHandler([=, this](long, std::string message, long subCode) {
        Stage::remove(loading);
        caravan()->setSpecialProcessing(false);
        // Once carried out, the same words would ask for another change: the list tells how it went.
        const auto look = [=, this] {
            callGetBalloonListAPI([=, this] {
                noteChange(kind, chosenId);
                Stage::dispatch(Events::kCaravanResume);
            });
        };
        // A refused request changed nothing, so the same one may be sent again. After any other
        // failure the server may have acted already, and the list is fetched instead.
        Stage::showError(message, subCode, request->wasRefused() ? retry : look);
    });
    request->send();
}

// Changes pile up until takeMagicChange collects them: the ids are added to a set, while the kind
// is that of the latest change.
void BalloonManager::noteChange(MagicChange::Kind kind, int chosenId) {
    const BalloonData* chosen = getBalloonData(chosenId);
    if (chosen && chosen->getStatus() == ARRIVED) return; // it is still to be offered
    magicChange_.kind = kind;
    if (chosenId) magicChange_.chosenIds.insert(chosenId);
}

// The callback runs after a successful reply, with the records already replaced; an error hands it
// on to the retry. It may be empty.
void BalloonManager::callGetBalloonListAPI(Callback callback) {
    callAPITime_ = Clock::seconds();
    const RefPtr<Node> loading = LoadingLayer::show();
    auto* request = GetBalloonListAPI::create();
    request->setJsonResponseHandler([=, this](Json reply) {
        takeBalloonReply(reply);
        Stage::remove(loading);
        if (callback) callback();
    });
    request->setErrorMsgHandler([=, this](long, std::string message, long subCode) {
        Stage::remove(loading);
        Stage::showError(message, subCode, [this, callback] { callGetBalloonListAPI(callback); });
    });
    request->send();
}

// ---- what was left when the caravan was last seen -----------------------------------------------

void BalloonManager::callAddBalloonPtAPINotSend(Callback callback) {
    // Before the first heart has been taught, saved points are wiped so that none are sent or
    // shown.
    if (!caravan()->getIsTutorialStep(STEP_FIRST_HEART)) saveHearts({});
    const auto goOn = [this, callback] {
        // Those that could not leave count as if they had been earned just now.
        const Hearts left = readLeftoverHearts();
        if (BalloonData* charging = left.points ? getBalloonData(AppearBalloonId_) : nullptr) {
            charging->setBalloonPt(charging->getBalloonPt() + left.points);
            // Set, not added to, because left.points is the whole saved sum. Balloon, sum and
            // givers must agree here as they do after addBalloonPt.
            BalloonPt_ = left.points;
            hearts_ = left.givers;
        }
        // The hearts that were on their way are now part of the sum. Writing the present
        // addingHearts_ over their stored counts keeps the next read from adding them a second
        // time.
        saveHearts({BalloonPt_, hearts_});
        Stage::runSoon(callback);
    };
    const auto make = [this]() -> CaravanReport* {
        const Hearts left = readLeftoverHearts();
        // Null tells the report that nothing is left to send.
        if (left.points == 0) return nullptr;
        return AddBalloonPtAPI::create(CaravanManager::createVisitorCntInfoStr(left.givers), AppearBalloonId_,
                                       left.points);
    };
    // While another report is out, the leftovers aren't sent but join the current points, to go
    // with a later report.
    if (caravan()->getCallingFlg()) return goOn();
    caravan()->report(make, goOn, nullptr);
}

// For the balloon that charges now. Visitors who were being served would have given theirs.
BalloonManager::Hearts BalloonManager::readLeftoverHearts() const {
    Hearts left;
    if (AppearBalloonId_ == 0) return left;
    const Settings& settings = Settings::get();
    // Saved points belong to the balloon they were earned for. If another one charges now, the sum
    // starts from 0.
    if (settings.getInt(Leftovers::kBalloonId) == AppearBalloonId_)
        left.points = settings.getInt(Leftovers::kBalloonPt);
    CaravanManager::getVisitorDataFromUserDef(left.givers, Leftovers::kHearts);

    CaravanManager::CountMap adding;
    CaravanManager::getVisitorDataFromUserDef(adding, Leftovers::kAddingHearts);
    if (adding.empty()) return left;
    auto* visitors = RuvoManager::getInstance();
    // Prepared for the present route and chapter before the visitors are looked up below.
    visitors->initCurrentVisitorData(UserData::getInstance()->getRouteId(), UserData::getInstance()->getChapterNo());
    for (const auto& [visitorId, count] : adding) {
        VisitorInfo* visitor = visitors->getVisitorInfo(visitorId);
        // A visitor who can't be found is skipped with his hearts, as there is nothing to reckon
        // their worth from.
        if (!visitor) continue;
        left.givers[visitorId] += count;
        // Valued by the balloon charging now, with the present bonus. With 30 points saved and two
        // hearts pending at 4 each, the sum is 38. A visitor whose hearts don't suit it is counted
        // but adds 0.
        left.points += count * getHeartPt(visitor);
    }
    return left;
}

// Writes the four values together, so that sum, givers and balloon id describe the same moment.
// Without points the id is stored as 0, which readLeftoverHearts can't match, since it returns
// early when nothing charges.
void BalloonManager::saveHearts(const Hearts& hearts) const {
    Settings::get().set({{Leftovers::kHearts, CaravanManager::createVisitorCntInfoStr(hearts.givers)},
                         {Leftovers::kAddingHearts, CaravanManager::createVisitorCntInfoStr(addingHearts_)},
                         {Leftovers::kBalloonId, hearts.points ? AppearBalloonId_ : 0},
                         {Leftovers::kBalloonPt, hearts.points}});
}
