/*
 * Turns the visits, coins, drops and hearts counted by the managers into named values, passes
 * these on as request parameters and keeps the same values as text in Settings. A report is filled
 * first; close() then settles its time and copies the values into the request. keepUntilAnswered()
 * stores the text before sending, and setAnswered(), setRefused() or giveUp() decides what becomes
 * of it. A report rebuilt from the text has lost its class, so whatever is asked of it is read
 * from the values.
 */
#include "manager/caravan/caravan_reports.h"

#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/caravan/leftovers.h"
#include "platform/settings.h"
#include "rules/item.h"
#include "rules/report.h"
#include "ui/enviroment_utils.h"

#include <algorithm>
#include <cstdlib>

namespace {

constexpr const char* kPath = "collectvisitor.qvx";

CaravanManager* caravan() { return CaravanManager::getInstance(); }
BalloonManager* balloons() { return BalloonManager::getInstance(); }

int numberOf(const std::map<std::string, std::string>& values, const char* name) {
    return values.contains(name) ? std::atoi(values.at(name).c_str()) : 0;
}

BalloonData* balloonOf(const std::map<std::string, std::string>& values) {
    return balloons()->getBalloonData(numberOf(values, "balloonid"));
}

// These points cast the first balloon of a mission: a lesson of its own.
bool castsFirstMissionBalloon(int balloonId, int points) {
    if (caravan()->getIsTutorialStep(STEP_FIRST_KEY)) return false;
    const BalloonInfo* info = balloons()->getBalloonInfo(balloonId);
    const BalloonData* balloon = balloons()->getBalloonData(balloonId);
    return info && balloon && info->getBalloonType() == BalloonManager::MISSION_BALLOON &&
           points + balloon->getBalloonPt() >= balloon->getBalloonPtGoal();
}

} // namespace

// ---- until the answer has come ------------------------------------------------------------------

bool CaravanReport::existsUnanswered() { return !Settings::get().getText(Leftovers::kUnansweredReport).empty(); }

CaravanReport* CaravanReport::createUnanswered() {
    if (!existsUnanswered()) return nullptr;
    auto* report = createObject<CaravanReport>(kPath);
    report->values_ = readUnanswered();
    report->close();
    return report;
}

// Undoes toText(): "visitorinfo=3_2,12_1;" gives the name visitorinfo with the value 3_2,12_1.
// Only the first "=" parts a pair, and a piece without one is skipped. A value must not hold ";",
// which would cut it in two.
std::map<std::string, std::string> CaravanReport::readUnanswered() {
    std::map<std::string, std::string> values;
    for (const std::string& pair : EnviromentUtils::split(Settings::get().getText(Leftovers::kUnansweredReport), ";")) {
        const size_t joint = pair.find('=');
        if (joint != std::string::npos) values.emplace(pair.substr(0, joint), pair.substr(joint + 1));
    }
    return values;
}

// Booked or not, the gauge stands at least where that report would put it, with the later hearts on top.
void CaravanReport::keepUnansweredPointsOnGauge() {
    BalloonData* balloon = balloonOf(readUnanswered());
    if (!balloon || balloon->getStatus() != BalloonManager::CHARGING) return;
    const int least = Settings::get().getInt(Leftovers::kUnansweredGauge) + balloons()->getBalloonPt();
    balloon->setBalloonPt(std::max(balloon->getBalloonPt(), least));
}

// "lastcalcdt=1767229200;recollectcoincnt=0;visitorinfo=3_2,12_1;"
std::string CaravanReport::toText() const {
    // The map is ordered by name, so equal values give equal text; setAnswered() and
    // wasRefusedBefore() rely on that when they compare.
    std::string text;
    for (const auto& [name, value] : values_) text += name + "=" + value + ";";
    return text;
}

void CaravanReport::close() {
    // The same things may really happen twice before the caravan's clock ticks.
    if (rules::reportIdentity(values_) == Settings::get().getText(Leftovers::kAnsweredReport)) {
        values_["lastcalcdt"] = std::to_string(std::atoll(values_["lastcalcdt"].c_str()) + 1);
    }
    // Copied once the time is settled, so that the request and the text kept for it agree. A value
    // added later would be kept but not sent.
    for (const auto& [name, value] : values_) setRequestPara(name, value);
}

// Judged by the values, as a repeated report has no other mark. The empty visitorinfo and 0 coins
// of AddBalloonPtAPI count as nothing.
bool CaravanReport::tellsOfVisits() const {
    const auto isOtherThan = [&](const char* name, const char* nothing) {
        return values_.contains(name) && values_.at(name) != nothing;
    };
    return isOtherThan("visitorinfo", "") || isOtherThan("recollectcoincnt", "0");
}

// The report and the emptied leftovers go into a single set(), so that the same visits don't stand
// in both and get reported twice. Call it before the managers forget their counts: the gauge below
// is worked out from them.
void CaravanReport::keepUntilAnswered() const {
    ValueMap leftovers{{Leftovers::kUnansweredReport, toText()}};
    if (tellsOfVisits()) leftovers.insert({{Leftovers::kCollected, ""}, {Leftovers::kCoins, 0}});
    if (tellsOfHearts()) leftovers.insert({{Leftovers::kHearts, ""}, {Leftovers::kBalloonPt, 0}});
    if (values_.contains("exitflg")) leftovers.insert({{Leftovers::kAddingHearts, ""}, {Leftovers::kBalloonId, 0}});
    if (const BalloonData* balloon = balloonOf(values_)) {
        // The gauge already shows the hearts not yet reported, so they come off first. With 50 on
        // the gauge and 8 fresh points, 42 are booked; a report of those 8 keeps 50.
        const int booked = balloon->getBalloonPt() - balloons()->getBalloonPt();
        leftovers.insert({Leftovers::kUnansweredGauge, booked + numberOf(values_, "balloonpt")});
    }
    Settings::get().set(leftovers);
}

void CaravanReport::setAnswered() const {
    if (Settings::get().getText(Leftovers::kUnansweredReport) != toText()) return;
    Settings::get().set({{Leftovers::kUnansweredReport, ""},
                         {Leftovers::kRefusedReport, ""},
                         {Leftovers::kAnsweredReport, rules::reportIdentity(values_)}});
}

bool CaravanReport::wasRefusedBefore() const { return Settings::get().getText(Leftovers::kRefusedReport) == toText(); }

void CaravanReport::setRefused() const { Settings::get().set({{Leftovers::kRefusedReport, toText()}}); }

// Its visits and coins go with the text, as keepUntilAnswered() had emptied the other leftovers.
// Its hearts come off the gauge again: 58 less a report of 8 leaves 50, and the result is never
// below 0.
void CaravanReport::giveUp() const {
    Settings::get().set({{Leftovers::kUnansweredReport, ""}, {Leftovers::kRefusedReport, ""}});
    if (BalloonData* balloon = balloonOf(values_)) {
        balloon->setBalloonPt(std::max(0, balloon->getBalloonPt() - numberOf(values_, "balloonpt")));
    }
}

void CaravanReport::addBalloon(int balloonId, int points) {
    add("balloonid", balloonId);
    add("balloonpt", points);
    if (castsFirstMissionBalloon(balloonId, points)) add("stepid", STEP_FIRST_KEY);
}

// ---- visits -------------------------------------------------------------------------------------

CollectVisitorAPI* CollectVisitorAPI::create(int visitorId, DropInfo* drop) {
    auto* report = createObject<CollectVisitorAPI>(kPath);
    // The drop goes in first because the first stepid stays: its lesson wins over those that
    // addVisits() may add.
    if (visitorId && drop) report->addDrop(visitorId, drop);
    report->addVisits("", 0, 0);
    return report;
}

CollectVisitorAPI* CollectVisitorAPI::create(const std::string& visitorInfo, int recollectCoinCnt, int64_t lastCalcDt) {
    auto* report = createObject<CollectVisitorAPI>(kPath);
    report->addVisits(visitorInfo, recollectCoinCnt, lastCalcDt);
    return report;
}

void CollectVisitorAPI::addDrop(int visitorId, const DropInfo* drop) {
    // A drop of exactly kPiecesForChance pieces is told as a count of 1. Until STEP_FIRST_PIECES
    // is done, it goes with that step id and its full number instead.
    const bool allPieces = drop->getItemType() == rules::kPiece && drop->getNum() == rules::kPiecesForChance;
    const bool lesson = allPieces && !caravan()->getIsTutorialStep(STEP_FIRST_PIECES);
    if (lesson) add("stepid", STEP_FIRST_PIECES);
    add("lottovisitor", visitorId);
    add("dropid", drop->getDropId());
    add("itemtype", drop->getItemType());
    add("itemid", drop->getItemId());
    add("itemcnt", allPieces && !lesson ? 1 : drop->getNum());
}

void CollectVisitorAPI::addVisits(std::string visitors, int coins, int64_t lastCalcDt) {
    std::string heartGivers;
    // An empty text means that the counts are read from the manager. `served` is a copy, so adding
    // those still being served leaves the manager's map alone. With visitor 3 served twice and
    // being served once more, and 12 being served, visitorinfo is "3_2" and the heart givers are
    // "3_3,12_1".
    if (visitors.empty()) {
        CaravanManager::CountMap served = caravan()->getCollectedVisitorCntMap();
        visitors = CaravanManager::createVisitorCntInfoStr(served);
        for (const auto& [visitorId, count] : caravan()->getCollectingVisitorCntMap()) served[visitorId] += count;
        heartGivers = CaravanManager::createVisitorCntInfoStr(served);
    }
    if (coins == 0) coins = caravan()->getRecollectCharinCnt();
    // Someone still being served is enough to make a report; balloon points or a drop alone are
    // not.
    hasData_ = !visitors.empty() || !heartGivers.empty() || coins != 0;
    add("visitorinfo", visitors);
    add("recollectcoincnt", coins);
    add("lastcalcdt", lastCalcDt ? lastCalcDt : UserData::getInstance()->getLastCalcDt());
    if (balloons()->getAppearBalloonId() && balloons()->getBalloonPt()) {
        add("balloonvisitorinfo", heartGivers);
        addBalloon(balloons()->getAppearBalloonId(), balloons()->getBalloonPt());
    }
    if (caravan()->getTutorialSubStep(STEP_FIRST_VISITORS) > 0) add("stepid", STEP_FIRST_VISITORS);
    close();
}

// ---- hearts -------------------------------------------------------------------------------------

bool AddBalloonPtAPI::isDue() {
    const BalloonData* charging = balloons()->getBalloonDataByStatus(BalloonManager::CHARGING);
    return charging && charging->getBalloonPt() >= charging->getBalloonPtGoal();
}

AddBalloonPtAPI* AddBalloonPtAPI::create(const std::string& balloonVisitorInfo, int balloonId, int balloonPt) {
    auto* report = createObject<AddBalloonPtAPI>(kPath);
    if (balloonVisitorInfo.empty()) {
        report->add("balloonvisitorinfo",
                    CaravanManager::createVisitorCntInfoStr(balloons()->getBalloonPtVisitorCntMap()));
    } else {
        report->add("balloonvisitorinfo", balloonVisitorInfo);
        report->add("exitflg", 1);
    }
    // Visits are named but empty, so tellsOfVisits() is false and handing this report over leaves
    // the counted visits for a later one.
    report->add("visitorinfo", "");
    report->add("recollectcoincnt", "0");
    report->add("lastcalcdt", UserData::getInstance()->getLastCalcDt());
    // An id of 0 takes both id and points from the manager, whatever points were passed. If that
    // id is 0 too, the report carries no balloon.
    if (balloonId == 0) {
        balloonId = balloons()->getAppearBalloonId();
        balloonPt = balloons()->getBalloonPt();
    }
    if (balloonId) report->addBalloon(balloonId, balloonPt);
    report->close();
    return report;
}
