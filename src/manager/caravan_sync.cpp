/*
 * Moves the caravan's state between the program and the server on the way in, during play and on
 * the way home. Answers arrive later in handlers, which update the managers and then go on to the
 * next scene or the caller's callback. CallingFlg_ is shared by the reporting requests and by the
 * one for a new visitor, so that one of them is out at a time. Visits and coins also lie in the
 * settings until a reply has taken them, which lets a later report carry what an earlier one did
 * not deliver.
 */
#include "manager/balloon_manager.h"
#include "manager/caravan_manager.h"
#include "manager/caravan_reports.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/leftovers.h"
#include "manager/message_events.h"

#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/base/clock.h"
#include "engine/node/scene.h"
#include "net/requests.h"
#include "platform/settings.h"
#include "resource/event_names.h"
#include "ui/enviroment_utils.h"
#include "ui/overlays.h"
#include "ui/screens.h"

#include <cstdlib>

// The caravan and the server: into the caravan, reports from it, and home again.

void CaravanManager::runSoon(std::function<void()> callback) {
    // The callback becomes an action of the running scene, so it runs after the present handler
    // has finished and not inside it. Without a scene it is dropped.
    Scene* scene = Director::getInstance()->getRunningScene();
    if (callback && scene) scene->runAction(CallFunc::create(std::move(callback)));
}

namespace {

constexpr TUTORIAL_STEP kBalloonsKnown = 9;

void removeLayer(Node* layer) {
    if (layer) layer->removeFromParent();
}

} // namespace

// ---- into the caravan ---------------------------------------------------------------------------------------------

void CaravanManager::transitCaravanScene() {
    LoadingLayer::show();
    // This empties memory alone; the saved visits and coins are still in the settings and are read
    // back in enterCaravan.
    collected_.clear();
    SpecialProcessing_ = false;
    CollectCharinCnt_ = RecollectCharinCnt_ = 0;
    callAPITime_ = Clock::seconds();
    auto* request = GetCaravanAPI::create();
    request->setJsonResponseHandler([this](json11::Json reply) { enterCaravan(reply); });
    request->send();
}

// The order matters: the server's lists go into the database first, then the managers are set up,
// and the unreported leftovers are laid on top at the end, where the set-up cannot wipe them.
void CaravanManager::enterCaravan(const json11::Json& reply) {
    callAPITime_ = Clock::seconds();
    auto* user = UserData::getInstance();
    user->setCaravanLevel(reply["caravanLevel"].int_value());
    user->setExp(reply["exp"].int_value());
    user->setLastCalcDt(reply["lastCalcDt"].int64_value());
    CurrentCaravanPosId_ = reply["caravanPosId"].int_value();

    // A list that is absent from the reply leaves the stored one as it was.
    const auto withList = [&](const char* name, auto write) {
        if (reply[name].is_array()) write(reply[name], nullptr);
    };
    withList("decoList", SQLHandler::setDecoData);
    withList("setTenantList", SQLHandler::setSetTenantData);
    withList("setDecoList", SQLHandler::setSettingDecoData);
    withList("visitorList", SQLHandler::setVisitorData);
    // Until this tutorial step is reached, the server's balloons are not written.
    if (getIsTutorialStep(kBalloonsKnown) && reply["balloonList"].is_array()) {
        SQLHandler::setBalloonData(reply["balloonList"], true);
    }
    ChartManager::getInstance()->setMissionInfoList(reply);
    initData(true);
    // What the server has not heard of yet goes with the next report.
    getVisitorDataFromUserDef(collected_, Leftovers::kCollected);
    RecollectCharinCnt_ = Settings::get().getInt(Leftovers::kCoins);

    auto* balloons = BalloonManager::getInstance();
    balloons->initData(true);
    // The scene is changed in the callback, so the balloon manager deals with its leftover hearts
    // first. With no caravan screen set, the loading layers must be taken away here or they would
    // stay.
    balloons->callAddBalloonPtAPINotSend([] {
        if (screens().caravan) EnviromentUtils::replaceScene(screens().caravan());
        else LoadingLayer::removeAll();
    });
}

// ---- reports --------------------------------------------------------------------------------------------------------

bool CaravanManager::existCollectData() const {
    return CollectCharinCnt_ || RecollectCharinCnt_ || !collected_.empty() ||
           BalloonManager::getInstance()->existCollectData();
}

void CaravanManager::callAddBalloonPtAndCollectvisitorAPI(std::function<void()> callback, Node* loadingLayer) {
    // A caller with a callback but no layer gets a new one; a caller without a callback gets the
    // pause event instead. The reference keeps the layer alive until the handlers have run.
    const RefPtr<Node> layer = loadingLayer ? loadingLayer : callback ? LoadingLayer::show() : nullptr;
    // A layer handed in by the caller is left standing after a success, and removed after an error
    // so that the message is not covered.
    const bool ownLayer = !loadingLayer;
    if (!callback) dispatchEvent(Events::kCaravanPause);

    // A visitor without an id has nothing to report, so the plain report is made.
    DropInfo* drop = DropVisitor_ && DropVisitor_->getVisitorId() ? DropVisitor_->getDropInfo() : nullptr;
    auto* request = drop ? CollectVisitorAPI::create(DropVisitor_->getVisitorId(), drop) : CollectVisitorAPI::create();
    // The caller hears back even if nothing is sent; otherwise a paused caravan would never
    // resume.
    if (CallingFlg_ || !request->existsSendData()) {
        if (callback) runSoon(callback);
        else dispatchEvent(Events::kCaravanResume);
        return;
    }
    CallingFlg_ = true;
    callAPITime_ = Clock::seconds();
    // Saved before sending, so a program killed while waiting still finds these visits at its next
    // start.
    saveCollectData();
    // The time this report was sent with is kept, so that transitHomeScene can repeat it under the
    // same time if no answer came.
    Settings::get().setText(Leftovers::kSentWith, std::to_string(UserData::getInstance()->getLastCalcDt()));

    request->setJsonResponseHandler([this, callback, layer, ownLayer](json11::Json reply) {
        takeCollectReply(reply);
        if (ownLayer) removeLayer(layer);
        if (callback) runSoon(callback);
        else dispatchEvent(Events::kCaravanResume);
        // The callback is merely queued above, so the flag is down before it runs and it may start
        // a report of its own.
        CallingFlg_ = false;
        SpecialProcessing_ = false;
    });
    // The flag is lowered before the message appears, or the retry would be turned away as a
    // second call. The retry passes no layer because the old one has been removed, and it builds
    // its report afresh from the managers.
    request->setErrorMsgHandler([this, callback, layer](long, std::string message, long subCode) {
        CallingFlg_ = false;
        removeLayer(layer);
        SpecialProcessing_ = false;
        dispatchErrorMessage(message, subCode,
                             [this, callback] { callAddBalloonPtAndCollectvisitorAPI(callback, nullptr); });
    });
    request->send();
}

// Takes the report as delivered: points, hearts, visits and coins are emptied, then the rest of
// the reply is applied.
void CaravanManager::takeCollectReply(const json11::Json& reply) {
    auto* balloons = BalloonManager::getInstance();
    callAPITime_ = Clock::seconds();
    balloons->setBalloonPt(0);
    balloons->getBalloonPtVisitorCntMap().clear();
    ChartManager::getInstance()->setMissionInfoList(reply);
    balloons->setBalloonMissionData();
    collected_.clear();
    CollectCharinCnt_ = RecollectCharinCnt_ = 0;
    ItemManager::getInstance()->updataItem(reply);
    // Must follow the clearing above, so that the settings are overwritten with the empty counts.
    // Saved earlier, it would keep the reported visits and they would be sent again.
    saveCollectData();
    Settings::get().remove(Leftovers::kSentWith);
    takeLevelAndVisitors(reply);
    balloons->setBalloonData(reply, nullptr, true);
    balloons->setBalloonItemData(reply, nullptr);
}

void CaravanManager::takeLevelAndVisitors(const json11::Json& reply) {
    auto* user = UserData::getInstance();
    const int level = reply["caravanLevel"].int_value();
    const int exp = reply["exp"].int_value();
    // Going from 7 to 8 holds back both level and experience, and the user keeps the old ones
    // until the rise is played. With an unchanged level the experience is taken at once.
    if (level == user->getCaravanLevel() + 1) {
        LevelUpFlg_ = true; // played on screen first
        pendingLevel_ = level;
        pendingExp_ = exp;
    } else {
        user->setExp(exp);
    }
    user->setUserDataResponse(reply["userData"]);
    takeVisitorList(reply["visitorList"]);
}

// The list goes through the database and is read back from it, so visitors_ and the stored records
// agree. A reply without a list changes neither.
void CaravanManager::takeVisitorList(const json11::Json& list) {
    if (!list.is_array()) return;
    SQLHandler::setVisitorData(list);
    SQLHandler::getVisitorData(&visitors_);
}

void CaravanManager::callCollectNewVisitorAPI(int visitorId, std::function<void()> callback, Node* loadingLayer) {
    // A call made while another is out is not queued: the caravan resumes and the callback does
    // not run.
    if (CallingFlg_) return dispatchEvent(Events::kCaravanResume);
    CallingFlg_ = true;
    // Held for the error handler, which removes it; the success handler does not touch the layer.
    const RefPtr<Node> layer = loadingLayer;
    auto* request = CollectNewVisitorAPI::create(visitorId);
    request->setJsonResponseHandler([this, callback](json11::Json reply) {
        takeVisitorList(reply["visitorList"]);
        runSoon(callback);
        CallingFlg_ = false;
    });
    request->setErrorMsgHandler([this, visitorId, callback, layer](long, std::string message, long subCode) {
        removeLayer(layer);
        SpecialProcessing_ = false;
        CallingFlg_ = false;
        dispatchErrorMessage(message, subCode, [=, this] { callCollectNewVisitorAPI(visitorId, callback, layer); });
    });
    request->send();
}

// ---- home
// -------------------------------------------------------------------------------------------------------------

void CaravanManager::transitHomeScene() {
    LoadingLayer::show();
    ChartManager::getInstance()->loadLoveRuvoChanceCharaIdList();
    Settings& settings = Settings::get();
    // The leftovers come from the settings, not from memory, so visits saved by an earlier run are
    // included.
    const std::string visitors = settings.getText(Leftovers::kCollected);
    const int coins = settings.getInt(Leftovers::kCoins);
    // With nothing to report, or a request still out, the way home is not held up.
    if (CallingFlg_ || (visitors.empty() && coins == 0)) return goHome();

    CallingFlg_ = true;
    callAPITime_ = Clock::seconds();
    const std::string sentWith = settings.getText(Leftovers::kSentWith);
    // A report that was sent but not answered goes again with its own time. Otherwise the time of
    // the last save is used, and a missing one becomes 0, which makes the report take the user's
    // last time.
    const std::string time = sentWith.empty() ? settings.getText(Leftovers::kSavedAt, "0") : sentWith;
    auto* request = CollectVisitorAPI::create(visitors, coins, std::atoll(time.c_str()));
    request->setJsonResponseHandler([this](json11::Json reply) {
        callAPITime_ = Clock::seconds();
        ItemManager::getInstance()->updataItem(reply);
        // Cleared as soon as the reply is there, so the next start does not report the same visits
        // again.
        Settings::get().set({{Leftovers::kCollected, ""}, {Leftovers::kCoins, 0}, {Leftovers::kSentWith, ""}});
        takeLevelAndVisitors(reply);
        if (LevelUpFlg_) levelUpCaravan(); // nobody is there to see it played
        ChartManager::getInstance()->setMissionInfoList(reply);
        goHome();
        CallingFlg_ = false;
    });
    // Nothing is lost: the next start or the next visit to the caravan reports it.
    request->setErrorMsgHandler([this](long, std::string, long) {
        // The saved keys are left as they are, and going home does not depend on the report
        // getting through.
        CallingFlg_ = false;
        callAPITime_ = Clock::seconds();
        goHome();
    });
    request->send();
}

// Without a home screen no scene change will clear the loading layer shown earlier, so it is
// removed here.
void CaravanManager::goHome() {
    if (screens().home) EnviromentUtils::replaceScene(screens().home());
    else LoadingLayer::removeAll();
}
