#pragma once

#include "animation/animation.h"
#include "engine/control/menu.h"
#include "engine/node/layer.h"
#include "ui/layers/button_type.h"

#include <functional>
#include <string>

using FlashMotion::ActorPtr;
using FlashMotion::NodeHandle;

// A layer that shows one layout document and its buttons. Nearly everything a screen puts up is one.
//
// A click blocks the touches of the whole scene until the next such layer has entered, unless the
// click's function keeps them.
class BaseLayer : public Layer {
public:
    using Handler = std::function<void(Ref* sender)>;

    BaseLayer() = default;
    ~BaseLayer() override;
    bool init() override;
    void onEnterTransitionDidFinish() override;

    virtual void setEnabled(bool enabled);
    virtual bool getEnabled() const { return enabled_; }
    // Off: finishing the entry doesn't let touches through again.
    virtual bool getEnterFinishEnabled() const { return enterFinishEnabled_; }
    virtual void setEnterFinishEnabled(bool enabled) { enterFinishEnabled_ = enabled; }
    // Turns the named child of a node into a button of the menu.
    virtual void makeButton(NodeHandle node, const std::string& name, Menu* menu, Handler callback, bool enabled,
                            bool animated);
    virtual void setButtonEnabled(NodeHandle node, const std::string& name, Menu* menu, bool enabled);
    virtual Handler createMenuCallBack(BUTTON_TYPE type, Handler handler, bool keepTouch);

    // An actor without nodes when the document is missing, never null.
    ActorPtr createActor(const std::string& file);
    void playLayerMotion(const std::string& name);
    void playLRArrowMotion(NodeHandle node); // the nudge of the two paging arrows

protected:
    // Plays the document's "main" and makes its root the main node. False when it is missing.
    bool playLayout(const std::string& file);
    // Builds the layout anew, so its buttons go and so does whatever hangs in it. `ended` may remove the layer.
    void playAnew(std::function<void()> ended);
    // Of the states of a layout that comes and goes ("発生", "待機", "退場") only this one is seen.
    static void showState(NodeHandle layout, const char* state);
    // The usual button: a child of the main node in the layer's menu, which leaves touches on.
    void addButton(const std::string& name, BUTTON_TYPE type, std::function<void()> clicked);
    // A fresh menu for the layout's buttons; the first button made puts it on stage.
    Menu* createMenu();

    ActorPtr actor_;
    NodeHandle mainNode_;
    RefPtr<Node> actorRoot_; // at the upper left corner, where layouts count from
    RefPtr<Menu> menu_;

private:
    bool enabled_ = true;
    bool enterFinishEnabled_ = true;
};
