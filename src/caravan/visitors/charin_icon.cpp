/*
 * Works out what a collected visitor pays while the coin is being set up, then flies the coin to
 * the header and books the payment on landing. init() takes the visit count and the present from
 * the visitor; pickUp() uses them 1.2 seconds later. The first collection also brings experience
 * and may raise the fan's level. What needs the server is reported with the caravan paused, the
 * rest is only saved.
 */
#include "caravan/visitors/charin_icon.h"

#include "caravan/common.h"
#include "manager/caravan/boost_manager.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/ruvo_manager.h"
#include "rules/condition.h"
#include "rules/visitor.h"
#include "ui/draw_manager.h"

using namespace Caravan;

namespace {

void announceVisitorMissions() {
    auto* chart = ChartManager::getInstance();
    chart->beginPlayMissionClearEffect(chart->checkClearMissionIds({rules::kFanLevel, rules::kVisitorsServed}),
                                       [] { Stage::dispatch(Events::kCaravanResume); });
}

} // namespace

bool CharinIcon::init(CaravanVisitor* visitor) {
    if (!initEffect(CARAVAN_UI_CHARIN)) return false;
    setName("charin");
    Visitor_ = visitor;
    VisitorInfo_ = visitor->getVisitorInfo();
    VisitCount_ = visitor->getVisitCount();
    DropInfo_ = visitor->getDropInfo();
    // A later collection skips this and keeps the defaults: one coin, no experience, no level-up.
    if (isFirstOfVisit()) {
        exp_ = rules::withBonus(VisitorInfo_->getExp(), BoostManager::getInstance()->getExpBonus());
        visitorLevelUpFlg_ = caravan()->doesVisitorLevelUp(VisitorInfo_);
        const VisitorData* fan = caravan()->getVisitorData(VisitorInfo_->getVisitorId());
        fanLevel_ = fan ? fan->getLevel() : 1;
        charinCnt_ = workOutCharin(); // at the fan level that this visit brings, as the server pays
    }
    showCount();

    auto* flight = EaseOut::create(MoveTo::create(0.5f, Vec2(drawBelow(150) - 150, 480)), 2);
    // The coin lands after 0.7 + 0.5 = 1.2 seconds and stays 0.4 more.
    // CaravanVisitor::leaveTenant() gives a visitor with a present 1.5 seconds, so a longer flight
    // here could let him leave before countVisit() names him.
    runAction(Sequence::create(DelayTime::create(0.7f), flight, CallFunc::create([this] { pickUp(); }),
                               DelayTime::create(0.4f), RemoveSelf::create()));
    return true;
}

int CharinIcon::workOutCharin() const {
    auto* master = RuvoManager::getInstance();
    const VisitorLevelInfo* level =
        master->getCurrentVisitorLevelInfo(caravan()->getVisitorData(VisitorInfo_->getVisitorId()),
                                           master->getVisitorLevelMaster(VisitorInfo_->getLevelUpId()));
    // The level's extra coins are added first, so the boost raises them too.
    return rules::withBonus(VisitorInfo_->getCharin() + (level ? level->getBonusCharin() : 0),
                            BoostManager::getInstance()->getCharinBonus());
}

void CharinIcon::showCount() {
    Node* holder = mainNode_->getNode("dummy")->getCCNode("dummy_oya");
    Label* count = DrawManager::getInstance()->createBMLabel(std::to_string(charinCnt_), "fonts/dpfont_01.fnt");
    if (!holder || !count) return;
    count->setAnchorPoint(Anchor::kMiddle);
    count->setPosition(-27, 25);
    count->setScale(0.5f);
    holder->addChild(count);
}

void CharinIcon::pickUp() {
    constexpr int kCoinPage = 5;
    actor_->play("kirakira");
    playSe(SE_CHARIN);

    bool needsReport = false, clearsMission = false;
    if (isFirstOfVisit()) {
        // Comes before the experience is added below, because countVisit() hands exp_ to
        // checkLevelUp() as a gain that isn't booked yet.
        needsReport = countVisit();
        clearsMission = caravan()->doesClearVisitorMission(VisitorInfo_, visitorLevelUpFlg_);
    } else {
        caravan()->setRecollectCharinCnt(caravan()->getRecollectCharinCnt() + 1);
    }
    ItemManager::getInstance()->addCharin(charinCnt_);
    UserData::getInstance()->setExp(UserData::getInstance()->getExp() + exp_);

    // The coins and experience are booked by now, so the report goes out after them. Only a
    // cleared mission passes a callback, which resumes the caravan when its effect is over.
    if (needsReport || clearsMission) {
        Stage::dispatch(Events::kCaravanPause);
        balloons()->callAddBalloonPtAndCollectvisitorAPI(clearsMission ? announceVisitorMissions : nullptr, nullptr);
    } else {
        caravan()->saveCollectData();
    }
    Stage::dispatch(Events::kCommonMenuRefresh);
    if (caravan()->getTutorialSubStep(STEP_FIRST_VISITORS) == kCoinPage) {
        Stage::dispatch(Events::kProceedTutorial, STEP_FIRST_VISITORS);
    }
}

// Tells whether the visit brings something that the server has to grant: a level, a fan's bonus, a present.
bool CharinIcon::countVisit() {
    caravan()->addCollectedVisitor(VisitorInfo_->getVisitorId());
    caravan()->setCollectCharinCnt(caravan()->getCollectCharinCnt() + charinCnt_);

    // A new fan level alone is no reason to report; the bonus has to rise with it.
    const bool raisesFanBonus = visitorLevelUpFlg_ && caravan()->isVisitorBonusUp(VisitorInfo_, fanLevel_);
    const bool drops =
        DropInfo_ && !ItemManager::getInstance()->checkMaxCount(DropInfo_->getItemId(), DropInfo_->getItemType());
    // This keeps the visitor in VISITOR_DROP. If the player already holds the maximum of the item,
    // he isn't named and walks on when his time is up.
    if (drops) caravan()->setDropVisitor(Visitor_);
    return caravan()->checkLevelUp(exp_) || raisesFanBonus || drops;
}
