#pragma once

#include "caravan/chance/chance_layer.h"
#include "data/records.h"
#include "manager/types.h"

class ProgressTimer;

// The tapping game: every tap is a chance point, and a table says what the points are worth. When the time is
// up it reports both and removes itself. Null for a character without a look.
class LoveRuvoGameLayer : public ChanceLayer {
public:
    using Table = RecordList<LoveRuvoChanceInfo>; // by rising points
    using EndCallback = std::function<void(int change, int chancePoint)>;

    // The time is `playCount` plays of the layout's motion. The table must outlive the layer.
    static LoveRuvoGameLayer* create(CHANGE_PARAM mode, int playCount, int charaId, const Table* table) {
        return createObject<LoveRuvoGameLayer>(mode, playCount, charaId, table);
    }
    bool init(CHANGE_PARAM mode, int playCount, int charaId, const Table* table);
    using ChanceLayer::init;

    void setEndCallback(EndCallback callback) { endCallback_ = std::move(callback); }
    bool onTouchBegan(Touch* touch, Event* event) override;

    void setChancePoint(int points);
    void addChancePoint(int points) { setChancePoint(chancePoint_ + points); }
    int getLoveRuvoPhase() const; // the size of the change so far, 1 at first
    int getLoveRuvoPercentage() const;
    int getAddPoint(int phase) const;          // with its sign
    static int getMaxLoveRuvoPoint(int phase); // the number on the last segment

private:
    int findFullPoint() const;
    void createGauge();
    Sprite* showSegment(int segment, int number, bool isLit);
    void lightSegment(int segment, int number);
    void react();
    void addParticles(const std::string& file, Vec2 position);
    void letControlsAppear();
    void letControlsLeave();
    std::function<void()> createEndFunc();
    void showTimeLeft();
    void timeUp();
    const char* modeName() const; // as in the names of its pictures and motions

    HeldPicture loveFrame_{"image/bg/loveruvogame/cvn_LR_screen_love.png"};
    HeldPicture ruvoFrame_{"image/bg/loveruvogame/cvn_LR_screen_ruvo.png"};
    CHANGE_PARAM mode_ = CHANGE_LOVE;
    const Table* chanceInfoList_ = nullptr;
    int playCount_ = 0;
    int chancePoint_ = 0;
    int fullPoint_ = 0; // the bar is full; more points show on the last segment alone
    int phase_ = 1;     // as the segments show it
    RefPtr<ProgressTimer> gaugeBar_;
    VisitorIcon* icon_ = nullptr; // a child
    RefPtr<Node> controls_;       // all but the figure, who stays until the chance is over
    EndCallback endCallback_;
};
