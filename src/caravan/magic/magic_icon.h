#pragma once

#include "data/records/balloon.h"
#include "engine/control/menu.h"
#include "engine/node/label.h"
#include "engine/node/shapes.h"

#include <string>

// One magic as a round icon that fills with its charge, over the time it has left. A tap asks for its dialog.
class MagicIcon : public Layer {
public:
    static MagicIcon* createWithBalloonInfo(BalloonInfo* info) { return createObject<MagicIcon>(info); } // null without
    bool init(BalloonInfo* info) { return initWithBalloonInfo(info); }
    using Layer::init;
    virtual bool initWithBalloonInfo(BalloonInfo* info);
    void update(float dt) override; // the countdown, ten times a second

    static std::string getTimeLabelString(long seconds);
    static float chargeOf(const BalloonData* balloon); // percent, at most 100

    int getBalloonId() const { return balloonId_; }
    virtual std::string getLeftTimeStr() const { return leftTimeStr_; } // empty: no countdown runs
    void setPercentage(float percent);
    float getPercentage() const { return gauge_->getPercentage(); }
    void setTimeVisible(bool visible);
    void setMenuEnabled(bool enabled) { menu_->setEnabled(enabled); }

    FIELD(bool, MissionFlg) // the time is a mission's

private:
    void showPictures(const char* kind);
    void showMissionTime();
    void addTimePlate(const char* frameName);
    void startCountdown();
    void showTime(long seconds);
    void endMission();

    int balloonId_ = 0;
    int64_t missionEndTime_ = 0;
    std::string leftTimeStr_;
    RefPtr<Menu> menu_;
    RefPtr<ProgressTimer> gauge_;
    RefPtr<Node> timePlate_;
    RefPtr<Label> shortTime_, longTime_;
};
