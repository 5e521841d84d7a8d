/*
 * Gathers visits, drops, coins and hearts into named values and sends them to the server as
 * request parameters. Values are told first and the report is closed last, since closing is what
 * turns them into parameters. The told values also make up a text, which is kept in the settings
 * until the answer has come and from which the same report can be built again. That text doubles
 * as the report's identity when an answer arrives or when a later report happens to be equal.
 */
#include "manager/caravan_reports.h"

#include "manager/balloon_manager.h"
#include "manager/caravan_manager.h"
#include "manager/leftovers.h"
#include "platform/settings.h"
#include "rules/item.h"
#include "ui/enviroment_utils.h"

#include <cstdlib>

namespace {

// Visits and hearts share this address, so createUnanswered can rebuild a report without knowing
// which kind it was.
constexpr const char* kPath = "collectvisitor.qvx";

CaravanManager* caravan() { return CaravanManager::getInstance(); }
BalloonManager* balloons() { return BalloonManager::getInstance(); }

// These points cast the first balloon of a mission: a lesson of its own.
bool castsFirstMissionBalloon(int balloonId, int points) {
    // Past this lesson nothing needs telling. Otherwise the new points are added to those the
    // balloon already has: 80 there and 20 new reach a goal of 100.
    if (caravan()->getIsTutorialStep(STEP_FIRST_KEY)) return false;
    const BalloonInfo* info = balloons()->getBalloonInfo(balloonId);
    const BalloonData* balloon = balloons()->getBalloonData(balloonId);
    return info && balloon && info->getBalloonType() == BalloonManager::MISSION_BALLOON &&
           points + balloon->getBalloonPt() >= balloon->getBalloonPtGoal();
}

} // namespace

// ---- until the answer has come ------------------------------------------------------------------

bool CaravanReport::existsUnanswered() { return !Settings::get().getText(Leftovers::kUnansweredReport).empty(); }

// Gives null when no report is waiting, so the caller must check.
CaravanReport* CaravanReport::createUnanswered() {
    if (!existsUnanswered()) return nullptr;
    auto* report = createObject<CaravanReport>(kPath);
    // The reverse of toText. A pair is cut at its first '=', so a value may hold another one, and
    // a piece without any, such as an empty one after the last ';', is skipped.
    for (const std::string& pair : EnviromentUtils::split(Settings::get().getText(Leftovers::kUnansweredReport), ";")) {
        const size_t joint = pair.find('=');
        if (joint != std::string::npos) report->tell(pair.substr(0, joint), pair.substr(joint + 1));
    }
    report->close();
    return report;
}

// "lastcalcdt=1767229200;recollectcoincnt=0;visitorinfo=3_2,12_1;"
std::string CaravanReport::toText() const {
    // createUnanswered parses this text, and close and setAnswered compare it, so its form and its
    // parsing must change together.
    std::string text;
    for (const auto& [name, value] : told_) text += name + "=" + value + ";";
    return text;
}

// Must come after the last value is told, because just the values present now become parameters.
void CaravanReport::close() {
    // The same things may really happen twice before the caravan's clock ticks.
    if (toText() == Settings::get().getText(Leftovers::kAnsweredReport)) {
        // A report equal to the last answered one is dated one second later, 1767229200 becoming
        // 1767229201, so the two can be told apart. The change is made in told_, so the kept text
        // carries it too.
        told_["lastcalcdt"] = std::to_string(std::atoll(told_["lastcalcdt"].c_str()) + 1);
    }
    for (const auto& [name, value] : told_) setRequestPara(name, value);
}

// A value that is present but says nothing does not count. A report of hearts names visits as ""
// and coins as "0", and so leaves their leftovers alone.
bool CaravanReport::tellsOfVisits() const {
    const auto isOtherThan = [&](const char* name, const char* nothing) {
        return told_.contains(name) && told_.at(name) != nothing;
    };
    return isOtherThan("visitorinfo", "") || isOtherThan("recollectcoincnt", "0");
}

// Storing the report and emptying the keys it took its contents from happen in one write; apart, a
// kill in between could lose a visit or count it twice. Keys the report does not speak of are left
// untouched.
void CaravanReport::keepUntilAnswered() const {
    ValueMap leftovers{{Leftovers::kUnansweredReport, toText()}};
    if (tellsOfVisits()) leftovers.insert({{Leftovers::kCollected, ""}, {Leftovers::kCoins, 0}});
    if (tellsOfHearts()) leftovers.insert({{Leftovers::kHearts, ""}, {Leftovers::kBalloonPt, 0}});
    if (told_.contains("exitflg")) leftovers.insert({{Leftovers::kAddingHearts, ""}, {Leftovers::kBalloonId, 0}});
    Settings::get().set(leftovers);
}

// If another report is waiting by now, this answer is not for it and the waiting one stays.
void CaravanReport::setAnswered() const {
    if (Settings::get().getText(Leftovers::kUnansweredReport) != toText()) return;
    Settings::get().set({{Leftovers::kUnansweredReport, ""}, {Leftovers::kAnsweredReport, toText()}});
}

void CaravanReport::tellBalloon(int balloonId, int points) {
    tell("balloonid", balloonId);
    tell("balloonpt", points);
    if (castsFirstMissionBalloon(balloonId, points)) tell("stepid", STEP_FIRST_KEY);
}

// ---- visits -------------------------------------------------------------------------------------

CollectVisitorAPI* CollectVisitorAPI::create(int visitorId, DropInfo* drop) {
    // The drop has to be told first, because tellVisits closes the report. The empty values make
    // tellVisits read the managers.
    auto* report = createObject<CollectVisitorAPI>(kPath);
    if (visitorId && drop) report->tellDrop(visitorId, drop);
    report->tellVisits("", 0, 0);
    return report;
}

CollectVisitorAPI* CollectVisitorAPI::create(const std::string& visitorInfo, int recollectCoinCnt, int64_t lastCalcDt) {
    auto* report = createObject<CollectVisitorAPI>(kPath);
    report->tellVisits(visitorInfo, recollectCoinCnt, lastCalcDt);
    return report;
}

void CollectVisitorAPI::tellDrop(int visitorId, const DropInfo* drop) {
    // A full set of pieces is told as 1, the chance it makes up. During the lesson the real number
    // of pieces goes out, together with the step.
    const bool allPieces = drop->getItemType() == rules::kPiece && drop->getNum() == rules::kPiecesForChance;
    const bool lesson = allPieces && !caravan()->getIsTutorialStep(STEP_FIRST_PIECES);
    if (lesson) tell("stepid", STEP_FIRST_PIECES);
    tell("lottovisitor", visitorId);
    tell("dropid", drop->getDropId());
    tell("itemtype", drop->getItemType());
    tell("itemid", drop->getItemId());
    tell("itemcnt", allPieces && !lesson ? 1 : drop->getNum());
}

void CollectVisitorAPI::tellVisits(std::string visitors, int coins, int64_t lastCalcDt) {
    std::string heartGivers;
    if (visitors.empty()) {
        // A copy, since those still being served are added to it for the hearts. With visitor 3
        // served twice and 3 and 12 being served once, visits are "3_2" and hearts "3_3,12_1".
        CaravanManager::CountMap served = caravan()->getCollectedVisitorCntMap();
        visitors = CaravanManager::createVisitorCntInfoStr(served);
        for (const auto& [visitorId, count] : caravan()->getCollectingVisitorCntMap()) served[visitorId] += count;
        heartGivers = CaravanManager::createVisitorCntInfoStr(served);
    }
    if (coins == 0) coins = caravan()->getRecollectCharinCnt();
    // Judged after the managers have filled the gaps, so existsSendData also sees what was not
    // given.
    hasData_ = !visitors.empty() || !heartGivers.empty() || coins != 0;
    tell("visitorinfo", visitors);
    tell("recollectcoincnt", coins);
    // A time of 0 means not given, and the user's last one is taken.
    tell("lastcalcdt", lastCalcDt ? lastCalcDt : UserData::getInstance()->getLastCalcDt());
    if (balloons()->getAppearBalloonId() && balloons()->getBalloonPt()) {
        tell("balloonvisitorinfo", heartGivers);
        tellBalloon(balloons()->getAppearBalloonId(), balloons()->getBalloonPt());
    }
    if (caravan()->getTutorialSubStep(STEP_FIRST_VISITORS) > 0) tell("stepid", STEP_FIRST_VISITORS);
    close();
}

// ---- hearts -------------------------------------------------------------------------------------

AddBalloonPtAPI* AddBalloonPtAPI::create(const std::string& balloonVisitorInfo, int balloonId, int balloonPt) {
    auto* report = createObject<AddBalloonPtAPI>(kPath);
    // No text means the hearts of now. A given text is marked with exitflg, which later makes
    // keepUntilAnswered clear the adding hearts and the balloon id as well.
    if (balloonVisitorInfo.empty()) {
        report->tell("balloonvisitorinfo",
                     CaravanManager::createVisitorCntInfoStr(balloons()->getBalloonPtVisitorCntMap()));
    } else {
        report->tell("balloonvisitorinfo", balloonVisitorInfo);
        report->tell("exitflg", 1);
    }
    report->tell("visitorinfo", "");
    report->tell("recollectcoincnt", "0");
    report->tell("lastcalcdt", UserData::getInstance()->getLastCalcDt());
    // Without a balloon id the current balloon is taken along with its own points, and the given
    // points are dropped. If none is out, no balloon is told at all.
    if (balloonId == 0) {
        balloonId = balloons()->getAppearBalloonId();
        balloonPt = balloons()->getBalloonPt();
    }
    if (balloonId) report->tellBalloon(balloonId, balloonPt);
    report->close();
    return report;
}
