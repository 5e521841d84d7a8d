/*
 * Builds a magic's icon from an empty picture, a filled one laid over it as a gauge, and a plate
 * with the time if there is a limit. initWithBalloonInfo() picks the pictures by kind and prefers
 * the mission's time to the balloon's own. A running countdown compares the end time with the
 * clock and stops itself when time is up. If the time was a mission's, the icon then becomes a
 * key's, and the manager's mission balloon id is cleared too.
 */
#include "caravan/magic/magic_icon.h"

#include "caravan/common.h"
#include "data/sql_handler.h"
#include "manager/chart_manager.h"

#include <algorithm>

using namespace Caravan;

namespace {

constexpr long kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
constexpr const char* kCountdown = "countdown";

// The type alone isn't enough: the balloon must also be the current mission's, otherwise kindOf()
// makes it a key.
bool isOfMission(const BalloonInfo* info) {
    return info->getBalloonType() == BalloonManager::MISSION_BALLOON &&
           info->getBalloonId() == balloons()->getMissionBalloonId();
}

// As the pictures' names spell it.
const char* kindOf(const BalloonInfo* info) {
    // The order counts: love and ruvo are told by id before the type is looked at, and the mission
    // has to be tested before the key, since both have the type MISSION_BALLOON.
    if (balloons()->isLoveBalloon(info->getBalloonId())) return "love";
    if (balloons()->isRuvoBalloon(info->getBalloonId())) return "batu";
    if (isOfMission(info)) return "mission";
    if (info->getBalloonType() == BalloonManager::MISSION_BALLOON) return "key";
    return info->getBalloonType() == BalloonManager::EVENT_BALLOON ? "event" : "nomal";
}

// How long the mission will allow, once it has begun.
int missionTimeAllowed() {
    RecordList<MissionClearInfo> conditions;
    SQLHandler::getMissionClearInfos(&conditions, balloons()->getMissionClearCondId());
    return conditions.empty() ? 0 : conditions.front()->getCondVal2();
}

} // namespace

bool MagicIcon::initWithBalloonInfo(BalloonInfo* info) {
    if (!info || !Layer::init()) return false;
    setCascadeOpacityEnabled(true);
    balloonId_ = info->getBalloonId();
    menu_ = Menu::create();
    menu_->setAnchorPoint(Anchor::kBottomLeft);
    menu_->setPosition(0, 0);
    addChild(menu_);
    showPictures(kindOf(info));

    if (isOfMission(info)) showMissionTime();
    const BalloonData* balloon = balloons()->getBalloonData(balloonId_);
    // The balloon's own time shows only if the mission hasn't taken the plate. A time left of 0 is
    // taken as no limit.
    if (!MissionFlg_ && balloon && balloon->getTimeLeft() != 0) {
        addTimePlate("caravan_time.png");
        startCountdown();
    }
    return true;
}

// ---- the charge -----------------------------------------------------------------------------------------------------

void MagicIcon::showPictures(const char* kind) {
    Sprite* empty = makeSprite(formatText("caravan_icon_%s_e.png", kind));
    empty->setCascadeOpacityEnabled(true);
    // Read before the old gauge is replaced, so that endMission() can change the pictures and keep
    // the charge. It is a shown value already and goes straight to the new gauge: a charge of 50
    // shows as 55, and a second pass through setPercentage() would make it 59.5.
    const float filled = gauge_ ? getPercentage() : 0;
    gauge_ = ProgressTimer::create(makeSprite(formatText("caravan_icon_%s_f.png", kind)));
    // With the next line, lets the filling grow upwards from the bottom at full width.
    gauge_->setMidpoint(Anchor::kBottom);
    gauge_->setBarChangeRate(Vec2(0, 1));
    gauge_->setAnchorPoint(Anchor::kMiddle);
    gauge_->setPosition(empty->getContentSize().width / 2, empty->getContentSize().height / 2);
    gauge_->setPercentage(filled);
    empty->addChild(gauge_);

    MenuItem* item = MenuItemSprite::create(
        empty, empty, [balloonId = balloonId_](Ref*) { Stage::dispatch(Events::kShowBalloonDialog, balloonId); });
    item->setName(formatText("magic_%d", balloonId_));
    menu_->removeAllChildren();
    menu_->addChild(item);
}

// No balloon, or a goal of 0, counts as uncharged, which also avoids a division by zero. 30 of 120
// points give 25; 130 of 120 stay at 100.
float MagicIcon::chargeOf(const BalloonData* balloon) {
    if (!balloon || balloon->getBalloonPtGoal() <= 0) return 0;
    return std::min(100.f, balloon->getBalloonPt() * 100.f / balloon->getBalloonPtGoal());
}

// The first heart fills a tenth, so that it can be seen.
void MagicIcon::setPercentage(float percent) { gauge_->setPercentage(percent > 0 ? 10 + 0.9f * percent : percent); }

// ---- the time -------------------------------------------------------------------------------------------------------

std::string MagicIcon::getTimeLabelString(long seconds) {
    // Rounds down within the largest unit that fits: 90000 seconds give 1 day, 7200 give 2 hours,
    // 75 give "01:15".
    if (seconds <= 0) return "";
    if (seconds >= kDay) return formatText("あと%ld日", seconds / kDay);
    if (seconds >= kHour) return formatText("あと%ld時間", seconds / kHour);
    return formatText("%02ld:%02ld", seconds / kMinute, seconds % kMinute);
}

void MagicIcon::showMissionTime() {
    const auto* chart = ChartManager::getInstance();
    const MissionStatusInfo* mission = chart->getMissionStatus(balloons()->getMissionId());
    // A mission that hasn't begun shows its whole allowance, standing still. If there is no
    // allowance either, MissionFlg_ stays false and the balloon's own limit may take the plate.
    const bool hasBegun = mission && mission->getTimeLeft() > 0;
    const int allowed = hasBegun ? 0 : missionTimeAllowed();
    if (!hasBegun && allowed <= 0) return;
    MissionFlg_ = true;
    addTimePlate("caravan_time_m.png");
    if (!hasBegun) return showTime(allowed);
    // Kept as a point in time, so that each tick only subtracts the clock and late ticks add up to
    // no error.
    missionEndTime_ = Clock::seconds() + chart->getMissionTimeLeft(mission->getTimeLeft());
    startCountdown();
}

void MagicIcon::addTimePlate(const char* frameName) {
    constexpr float kWidth = 90;
    timePlate_ = Node::create();
    timePlate_->setCascadeOpacityEnabled(true);
    timePlate_->setContentSize(Size(kWidth, 0));
    timePlate_->setAnchorPoint(Anchor::kMiddle);
    timePlate_->setPosition(0, -47);
    addChild(timePlate_);

    Sprite* ground = makeSprite(frameName);
    ground->setPosition(kWidth / 2, 2);
    timePlate_->addChild(ground);
    shortTime_ = addText(timePlate_, "", 17, kWhite, Anchor::kBottom, {45, -9.5f});
    longTime_ = addText(timePlate_, "", 14, kWhite, Anchor::kBottom, {45, -5});
}

void MagicIcon::setTimeVisible(bool visible) {
    if (timePlate_) timePlate_->setVisible(visible);
}

void MagicIcon::startCountdown() {
    schedule([this](float dt) { update(dt); }, 0.1f, kCountdown);
    // Fills the plate at once instead of after the first interval. It has to follow schedule(),
    // because update() cancels the countdown if the time is already up.
    update(0);
}

void MagicIcon::update(float) {
    const BalloonData* balloon = balloons()->getBalloonData(balloonId_);
    if (!timePlate_ || !balloon) return;
    const long left = (missionEndTime_ > 0 ? missionEndTime_ : balloon->getTimeLimit()) - Clock::seconds();
    showTime(left);
    // Must pick the label by the same test as showTime(), or the hidden label's text would be
    // passed on.
    leftTimeStr_ = (left > kHour ? longTime_ : shortTime_)->getString();
    if (left >= 1) return;
    unschedule(kCountdown); // the magic layer finds out that the balloon has expired
    if (missionEndTime_ > 0) endMission();
}

void MagicIcon::showTime(long seconds) {
    longTime_->setVisible(seconds > kHour);
    shortTime_->setVisible(seconds <= kHour);
    (seconds > kHour ? longTime_ : shortTime_)->setString(seconds < 1 ? "00:00" : getTimeLabelString(seconds));
}

// Too late for the mission, but the key can still be had.
void MagicIcon::endMission() {
    // Back at 0, it no longer overrides the balloon's own limit in update().
    missionEndTime_ = 0;
    balloons()->setMissionBalloonId(0);
    showPictures("key");
    // With timePlate_ null, update() and setTimeVisible() do nothing more.
    std::exchange(timePlate_, nullptr)->removeFromParent();
}
