#include "manager/caravan_reports.h"

#include "manager/balloon_manager.h"
#include "rules/item.h"

namespace {

constexpr const char* kPath = "collectvisitor.qvx";
constexpr TUTORIAL_STEP kCaravanLesson = 8;
constexpr TUTORIAL_STEP kFirstMissionBalloon = 13;
constexpr TUTORIAL_STEP kFirstPieces = 35;

CaravanManager* caravan() { return CaravanManager::getInstance(); }
BalloonManager* balloons() { return BalloonManager::getInstance(); }

// These points cast the first balloon of a mission: a lesson of its own.
bool castsFirstMissionBalloon(int balloonId, int points) {
    if (caravan()->getIsTutorialStep(kFirstMissionBalloon)) return false;
    const BalloonInfo* info = balloons()->getBalloonInfo(balloonId);
    const BalloonData* balloon = balloons()->getBalloonData(balloonId);
    return info && balloon && info->getBalloonType() == BalloonManager::MISSION_BALLOON &&
           points + balloon->getBalloonPt() >= balloon->getBalloonPtGoal();
}

} // namespace

CollectVisitorAPI* CollectVisitorAPI::create() { return create("", 0, 0); }

CollectVisitorAPI* CollectVisitorAPI::create(int visitorId, DropInfo* drop) {
    auto* request = createObject<CollectVisitorAPI>(kPath);
    request->addVisitors("");
    request->addDrop(visitorId, drop);
    request->addCoins(0, 0);
    request->addBalloon();
    return request;
}

CollectVisitorAPI* CollectVisitorAPI::create(const std::string& visitorInfo, int recollectCoinCnt, int64_t lastCalcDt) {
    auto* request = createObject<CollectVisitorAPI>(kPath);
    request->addVisitors(visitorInfo);
    request->addCoins(recollectCoinCnt, lastCalcDt);
    request->addBalloon();
    return request;
}

void CollectVisitorAPI::addVisitors(const std::string& given) {
    std::string visitors = given;
    if (given.empty()) {
        CaravanManager::CountMap served = caravan()->getCollectedVisitorCntMap();
        visitors = CaravanManager::createVisitorCntInfoStr(served);
        for (const auto& [visitorId, count] : caravan()->getCollectingVisitorCntMap()) served[visitorId] += count;
        balloonVisitors_ = CaravanManager::createVisitorCntInfoStr(served);
    }
    hasData_ = !visitors.empty() || !balloonVisitors_.empty();
    setRequestPara("visitorinfo", visitors);
}

void CollectVisitorAPI::addDrop(int visitorId, DropInfo* drop) {
    const bool firstPieces = drop->getItemType() == rules::kPiece && drop->getNum() == rules::kPiecesForChance;
    const bool lesson = firstPieces && !caravan()->getIsTutorialStep(kFirstPieces);
    const int count = !firstPieces || lesson ? drop->getNum() : 1;
    if (lesson) setRequestPara("stepid", std::to_string(kFirstPieces));
    setRequestPara("lottovisitor", std::to_string(visitorId));
    setRequestPara("dropid", std::to_string(drop->getDropId()));
    setRequestPara("itemtype", std::to_string(drop->getItemType()));
    setRequestPara("itemid", std::to_string(drop->getItemId()));
    setRequestPara("itemcnt", std::to_string(count));
}

void CollectVisitorAPI::addCoins(int given, int64_t lastCalcDt) {
    const int coins = given ? given : caravan()->getRecollectCharinCnt();
    hasData_ = hasData_ || given != 0 || coins > 0;
    setRequestPara("recollectcoincnt", std::to_string(coins));
    setRequestPara("lastcalcdt", std::to_string(lastCalcDt ? lastCalcDt : UserData::getInstance()->getLastCalcDt()));
}

void CollectVisitorAPI::addBalloon() {
    const int balloonId = balloons()->getAppearBalloonId(), points = balloons()->getBalloonPt();
    if (balloonId && points) {
        setRequestPara("balloonid", std::to_string(balloonId));
        setRequestPara("balloonpt", std::to_string(points));
        setRequestPara("balloonvisitorinfo", balloonVisitors_);
        if (castsFirstMissionBalloon(balloonId, points)) setRequestPara("stepid", std::to_string(kFirstMissionBalloon));
    }
    if (caravan()->getTutorialSubStep(kCaravanLesson) > 0) setRequestPara("stepid", std::to_string(kCaravanLesson));
}

AddBalloonPtAPI* AddBalloonPtAPI::create(const std::string& balloonVisitorInfo, int balloonId, int balloonPt) {
    const bool leftOver = !balloonVisitorInfo.empty();
    const std::string visitors = leftOver
                                     ? balloonVisitorInfo
                                     : CaravanManager::createVisitorCntInfoStr(balloons()->getBalloonPtVisitorCntMap());
    auto* request =
        createObject<AddBalloonPtAPI>(kPath, Parameters{{"visitorinfo", ""},
                                                        {"recollectcoincnt", "0"},
                                                        {"lastcalcdt", UserData::getInstance()->getLastCalcDt()},
                                                        {"balloonvisitorinfo", visitors}});
    if (leftOver) request->setRequestPara("exitflg", "1");
    if (balloonId == 0) {
        balloonId = balloons()->getAppearBalloonId();
        balloonPt = balloons()->getBalloonPt();
    }
    if (balloonId == 0) return request;
    request->setRequestPara("balloonid", std::to_string(balloonId));
    request->setRequestPara("balloonpt", std::to_string(balloonPt));
    if (castsFirstMissionBalloon(balloonId, balloonPt))
        request->setRequestPara("stepid", std::to_string(kFirstMissionBalloon));
    return request;
}
