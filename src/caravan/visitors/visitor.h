#pragma once

#include "caravan/walking_figure.h"
#include "data/records/chara.h"
#include "game_ui/visitor_icon.h"
#include "manager/caravan/caravan_manager.h"
#include "resource/event.h"

#include <optional>
#include <vector>

class FiniteTimeAction;

// A visit: ENTER, IDLE (with WAIT) until a touch; COLLECTED, TO_TENANT, IN_TENANT; perhaps DROP; LEAVE, which
// BALLOON_WAIT may interrupt. Touched while leaving, the visitor goes in once more.
enum VisitorStatus {
    VISITOR_WAIT = 1, // for the action time; then the next status
    VISITOR_ENTER = 2,
    VISITOR_IDLE = 3,
    VISITOR_COLLECTED = 4,
    VISITOR_TO_TENANT = 5,
    VISITOR_IN_TENANT = 6,
    VISITOR_DROP = 7,
    VISITOR_BALLOON_WAIT = 8,
    VISITOR_LEAVE = 10,
};

enum RemarkTimingType {
    REMARK_ARRIVAL = 1,
    REMARK_COLLECTED = 2,
    REMARK_LEAVING = 3,
    REMARK_IDLE = 4,
    REMARK_DROP = 5,
    REMARK_BALLOON_BROUGHT = 6,
    REMARK_BALLOON_FILLING = 7,
    REMARK_BALLOON_FAILED = 10,
    REMARK_DROP_HINT = 11,
};

// The two who come in the first lesson.
inline constexpr int kCardGiverId = 1001;
inline constexpr int kFirstPayerId = 1002;

// One visitor in the street. What concerns the scene is sent to it as an event that carries the visitor.
class CaravanVisitor : public WalkingFigure, public DroppingVisitor {
public:
    // `look` may be null. Null for an unknown visitor.
    static CaravanVisitor* create(int visitorId, CharaViewInfo* look, VisitorStatus status) {
        return createObject<CaravanVisitor>(visitorId, look, status);
    }
    virtual bool init(int visitorId, CharaViewInfo* look, VisitorStatus status);
    using WalkingFigure::init;
    static std::string getFigureFile(int visitorId, const CharaViewInfo* look); // for a VisitorIcon

    void update(float dt) override;
    void pause() override;
    bool isUnique() const { return visitorInfo_->getVisitorType() == VISITOR_UNIQUE; }

    // ---- what the scene and the player's finger have it do ---------------------------------------
    virtual void runCollectAction();
    virtual void dropCharin();
    virtual bool dropItem(); // false: it has none
    virtual void levelUp();
    void showSwipeAnimation();

    // ---- walking ---------------------------------------------------------------------------------
    Vec2 getMovePoint(bool near) const;           // somewhere in the street; near: the player's side of it
    Vec2 getFreePoint(const Node* street) const;  // such a point where nobody else stands, if there is room
    float setMovePoint(Vec2 target, float speed); // gives seconds
    void changeDirection();
    virtual void adjustZorder();

    // ---- gestures; the caller runs them on the visitor -------------------------------------------
    // Raised: the bubble is drawn at the global z of `changeChatGlobalZOrder`.
    virtual FiniteTimeAction* createTalkAction(int seconds, RemarkTimingType timing, bool raise);
    FiniteTimeAction* createTalkAction(int seconds, RemarkInfo* line, bool raise);
    virtual FiniteTimeAction* createTurnAroundAction();
    virtual FiniteTimeAction* createLookAroundAction();
    virtual FiniteTimeAction* createJoyAction();
    virtual FiniteTimeAction* createSadAction();
    void changeChatGlobalZOrder(int z);

    // ---- the figure ------------------------------------------------------------------------------
    void playAnimation(ActionType type); // loops
    void playAnimation(const std::string& motion);
    void playRandomAnimation();
    void pauseAnimation();
    void resumeAnimation();
    void setOpacity(uint8_t opacity) override;

    int getVisitorId() const override { return visitorInfo_->getVisitorId(); }
    virtual CharaViewInfo* getCharaViewInfo() const { return charaViewInfo_; }
    virtual VisitorInfo* getVisitorInfo() const { return visitorInfo_; }
    virtual VisitorAppearInfo* getVisitorAppearInfo() const { return visitorAppearInfo_; }
    DropInfo* getDropInfo() const override { return dropInfo_; }
    virtual void setDropInfo(DropInfo* drop) { dropInfo_ = drop; }
    virtual bool getEnter() const { return VisitorStatus_ == VISITOR_ENTER; }
    virtual bool getDropItemFlg() const { return dropItemFlg_; }
    int getDropId() const { return visitorAppearInfo_ ? visitorAppearInfo_->getDropId() : 0; }

    FIELD(VisitorStatus, VisitorStatus, VISITOR_IDLE)
    FIELD(VisitorStatus, NextStatus, VISITOR_IDLE)
    FIELD(bool, Fever)
    FIELD(bool, Talking)
    FIELD(bool, SadFlg)
    FIELD(bool, Waiting) // frozen, with its animation
    FIELD(TUTORIAL_STEP, TutorialStep, STEP_NONE)
    FIELD(float, ChatGlobalZOrder)
    FIELD(int, VisitCount)         // how often it was collected in this visit
    FIELD(bool, IsAvailable, true) // to a touch
    FIELD(int, BalloonId)          // the LOVE or RUVO balloon that it has brought
    FIELD(int, TargetBalloonId)    // the one that its heart flies to
    FIELD(int, BalloonPt)

    // How long a visit to a tenant takes.
    static float drawTimeInTenant();
    static Vec2 drawTenantDoor();

private:
    enum Tag { kFigureTag = 0, kBubbleTag = 1, kWaitingEffectTag = 2, kFingerTag = 3 };

    void wait();
    void arrive();
    void idle();
    void chat();
    void setOutForTenant();
    void enterTenant();
    void leaveTenant();
    bool isHeldBackByLesson();
    void waitForBalloon(bool arrived);
    void stopWaitingForBalloon(bool failed);
    void showWaitingEffect();
    void offerBalloon();
    void walkOff();
    void disappear();

    void takeOwnBalloon();
    void onMotionEnded();
    void keepMotionPlaying();
    void waitThen(float seconds, VisitorStatus next);
    void say(int seconds, RemarkTimingType timing);
    void showBubble(int seconds, const RemarkInfo* line, bool raise);
    std::vector<CaravanVisitor*> getOthers() const;
    Vec2 getWayIn(float seconds) const;
    Rect getFace() const;
    Rect getSpeech(float width, float aside) const;
    Rect getSpeech() const; // of whoever has a bubble
    bool isHeard() const;
    bool isRoomFor(const Rect& speech, float seconds) const;
    std::optional<float> findRoomToSpeak(float width, float seconds) const;
    void silenceOthersIn(const Rect& speech) const;
    void silence();
    void keepBubbleInPlace();
    void removeBubble();
    int getRemarkId() const { return visitorAppearInfo_ ? visitorAppearInfo_->getRemarkId() : 0; }
    void send(const Events::Event<CaravanVisitor*>& event);

    RefPtr<VisitorIcon> figure_;
    RefPtr<CharaViewInfo> charaViewInfo_;
    RefPtr<VisitorInfo> visitorInfo_;
    RefPtr<VisitorAppearInfo> visitorAppearInfo_;
    RefPtr<DropInfo> dropInfo_;
    ActionType actionBeforeDrop_ = ACTION_NONE;
    bool dropItemFlg_ = false; // it may hint at a present
    float speechAside_ = 0;    // from the speaker to the middle of the words
};
