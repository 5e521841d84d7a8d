#pragma once

#include "app/base_bars.h"
#include "engine/base/weak.h"
#include "ui/scene_type.h"

#include <functional>
#include <string>
#include <vector>

// Holds the bars of the current screen. The header bar hangs in whatever owns the screen at the moment,
// so that it is always drawn above it: popups push themselves, and give it back when they go.
class BaseUIController : public Ref {
public:
    static BaseUIController* getInstance();
    static void removeInstance();
    virtual bool init();

    void setBaseTopUILayer(BaseTopUILayer* layer) { header_ = layer; }
    void setBaseUnderUILayer(BaseUnderUILayer* layer) { footer_ = layer; }
    void forgetBarsOf(const BaseUnderUILayer* footer); // unless another screen's have taken their place

    void pushBaseUITopParentNode(Node* node);
    void popBaseUITopParentNode();
    void removeBaseUITopParentNode(Node* node);
    void popAllBaseUITopParentNode(); // back to the screen itself

    virtual void setEnabled(bool enabled);
    virtual void setVisible(bool visible);
    virtual void refresh();
    virtual void setRouteVisible(int routeId, int chapterNo);
    virtual void setNoticeLabels();
    void setBackgroundVisible(bool visible);
    void setBottomPanelVisible(bool visible);
    void setHeaderNotice();
    void setHeaderText(const std::string& text);
    void setBackButtonCallBack(std::function<void()> callback);

    void setTutorialStep(int step);
    virtual int getTutorialStep() const { return tutorialStep_; }
    virtual int getSceneType() const { return sceneType_; }
    virtual void setSceneType(int type) { sceneType_ = type; }

private:
    // A popup may be destroyed without a word.
    struct Parent {
        Node* node;
        Lifeline::Watch alive;
    };
    void settleHeader();

    int tutorialStep_ = 0;
    int sceneType_ = SCENE_NONE;
    std::vector<Parent> parents_;
    RefPtr<BaseTopUILayer> header_;
    RefPtr<BaseUnderUILayer> footer_;
};
