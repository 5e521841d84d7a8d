#pragma once

#include "caravan/visitors/visitor.h"
#include "engine/node/layer.h"
#include "resource/sprite_frame_cache_manager.h"

#include <list>
#include <vector>

// The street: it lets visitors come, puts back those who were there, and collects whom a finger touches.
class CaravanCharaLayer : public Layer {
public:
    using Looks = RecordGroups<CharaViewInfo>; // by character; the first one counts

    // The looks are borrowed.
    static CaravanCharaLayer* create(const Looks* looks) { return createObject<CaravanCharaLayer>(looks); }
    virtual bool init(const Looks* looks);
    using Layer::init;

    void update(float dt) override; // twenty times a second
    void refresh();                 // those who came while the game was in the background

    // Placed: stands in the street already; else walks in. True when somebody was chosen; the caller counts them.
    bool createVisitor(bool placed);
    bool checkUniqueVisitorAppear(bool placed) { return rollFor(VISITOR_UNIQUE, placed); }
    bool checkBonusVisitorAppear(bool placed) { return rollFor(VISITOR_BONUS, placed); }
    bool checkAppearance(int percent) const;

    // Null for an unknown visitor.
    virtual CaravanVisitor* addVisitor(int visitorId, bool placed);
    virtual void addCollectingVisitor(int visitorId);
    CaravanVisitor* addBalloonWaitVisitor(int visitorId, int balloonId);
    CaravanVisitor* addTutorialVisitor(int visitorId, TUTORIAL_STEP step);
    std::vector<RefPtr<CaravanVisitor>> getVisitors() const;  // from back to front
    CharaViewInfo* getLook(const VisitorInfo* visitor) const; // null: has none
    void removeAll();

    void collectVisitorByTouch(Vec2 point);
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;

    void pauseAll(CaravanVisitor* except);
    virtual void resumeAll();

    FIELD(bool, SchedulingFlg, true) // off: nobody comes

private:
    void preloadFigures();
    int restoreBalloonWaiter();
    void restoreVisitors(int waitingCharaId);
    int restore(CaravanManager::CountMap& counts, bool serving, int waitingCharaId);
    void placeVisitors(int count);
    void startTicking();

    bool isArrivalDue();
    bool rollFor(VisitorType type, bool placed);
    void letAppear(int visitorId, bool placed);
    CaravanVisitor* makeVisitor(int visitorId, VisitorStatus status) const;
    void putInStreet(CaravanVisitor* visitor, Vec2 point);
    void letWalkIn(CaravanVisitor* visitor, bool fromLeft, float speed, Vec2 target);
    void enter(CaravanVisitor* visitor);
    CaravanVisitor* addFirstVisitor(int visitorId);
    CaravanVisitor* addFirstPieceGiver(int visitorId);

    const Looks* charaViewMap_ = nullptr;
    std::list<HeldSheet> figureSheets_;
    std::vector<int> tenantVisitorIds_;
    float visitInterval_ = 0, feverVisitInterval_ = 0;
    float elapsed_ = 0; // since the last arrival
    bool wasFever_ = false;
    bool isPaused_ = false;
};
