#pragma once

#include "data/records/caravan.h"
#include "engine/node/layer.h"
#include "engine/node/sprite.h"

// The decorations in front of the caravan. A tap asks for one's details, a long press opens the layout editor.
class CaravanFrontDecoLayer : public Layer {
public:
    using Decos = RecordMap<CaravanDecoInfo>;

    // The master is borrowed. The layer comes scaled and placed for the caravan's size.
    static CaravanFrontDecoLayer* create(const Decos* master) { return createObject<CaravanFrontDecoLayer>(master); }
    virtual bool init(const Decos* master);
    using Layer::init;

    virtual void showFrontDeco(); // draws all anew

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override { forgetTouch(); }
    void update(float dt) override;

protected:
    static constexpr int kNone = -1;

    virtual void setDecoOpacity(Sprite* deco, int index) const {}
    virtual void touchDecoAction(int index);

    Sprite* createDeco(int decoId, float x) const; // null for an unknown one
    int findDecoAt(Touch* touch) const;            // the index of the one in front, or kNone

private:
    void forgetTouch();

    const Decos* master_ = nullptr;
    int touchedIndex_ = kNone;
};

// In the layout editor: one decoration is picked up and follows the finger; the others are pale.
class CaravanLayoutFrontDecoLayer : public CaravanFrontDecoLayer {
public:
    enum Mode { kOnlyDrawn = 0, kMoving = 1 };

    static CaravanLayoutFrontDecoLayer* create(const Decos* master, Mode mode, int decoId, int index) {
        return createObject<CaravanLayoutFrontDecoLayer>(master, mode, decoId, index);
    }
    virtual bool init(const Decos* master, Mode mode, int decoId, int index);
    using CaravanFrontDecoLayer::init;

    void showSetDeco(int decoId, float x); // one more is placed, and picked up
    void pickUp(int index);                // one that is placed already
    void putDeco();                        // the one that is picked up is put away

    FIELD(Mode, Mode, kOnlyDrawn)
    virtual int getTargetDecoId() const { return targetDecoId_; }
    virtual int getTargetIndex() const { return targetIndex_; }

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    void setDecoOpacity(Sprite* deco, int index) const override { deco->setOpacity(128); }
    bool dragTo(Touch* touch);

    int targetDecoId_ = 0;
    int targetIndex_ = kNone;
    bool isDragging_ = false;
};
