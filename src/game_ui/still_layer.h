#pragma once

#include "data/records/mission.h"
#include "engine/control/scroll_view.h"
#include "ui/layers/base_layer.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

// A story's picture over the whole screen, one variant after another.
class StillLayer : public BaseLayer, public ScrollViewDelegate {
public:
    enum Mode {
        kPlain = 0,  // in a story: silent, stepped by `onNextStep`
        kViewer = 1, // in the album: dragged, pinched, and stepped by a tap
    };

    // `onEnd` is told once, by the step after the last variant. Whoever added the layer removes it.
    static StillLayer* create(StillInfo* still, int mode, std::function<void(Ref*)> onEnd) {
        return createObject<StillLayer>(still, mode, std::move(onEnd));
    }
    ~StillLayer() override;
    bool init(StillInfo* still, int mode, std::function<void(Ref*)> onEnd);
    using BaseLayer::init;

    void onNextStep();

    virtual StillInfo* getStillInfo() const { return still_; }
    virtual void setStillInfo(StillInfo* still) { still_ = still; }
    virtual int getStillMode() const { return mode_; }
    virtual void setStillMode(int mode) { mode_ = mode; }

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;

private:
    void createStillImage();
    Sprite* createPicture(int variant) const;
    ScrollView* createView(Sprite* picture, float fillScale) const;
    void fadeOver(Node* before, Node* next);
    void end();
    void forgetTaps();

    RefPtr<StillInfo> still_;
    int mode_ = kPlain;
    std::vector<RefPtr<Node>> variants_; // scroll views in the viewer, else sprites
    size_t shown_ = 0;
    bool ended_ = false;
    std::map<int, bool> touches_; // the fingers that are down: may it still be a tap?
    std::string archive_;
    std::function<void(Ref*)> onEnd_;
};
