#pragma once

#include "engine/base/weak.h"
#include "engine/node/layer.h"
#include "rules/tutorial_step.h"
#include "tutorial/tutorial_parts.h"

#include <functional>
#include <vector>

// The overlay through which every screen plays its tutorial. It turns the pages of a step (lessons.cpp) tap by
// tap, stores the step where a page says so, and calls the screen back, which then takes it away:
//
//     auto* tutorial = TutorialLayer::create();
//     tutorial->setTutorialStep(STEP_CARAVAN_SHOP, 0);
//     tutorial->setBgLayer(ShadeLayer::create(50, true));
//     tutorial->setCallback([tutorial] { tutorial->removeFromParent(); });
//     addChild(tutorial, 1000);
class TutorialLayer : public Layer {
public:
    static TutorialLayer* create() { return createObject<TutorialLayer>(); }

    // Shows the first page at once, and removes the background. A step without pages shows nothing and never
    // calls back.
    void setTutorialStep(int step, int subStep);
    void setBgLayer(Node* layer); // behind the pages; null: none
    // Once the last page has been tapped away and the step is stored. It may remove the overlay or start
    // another step on it.
    void setCallback(std::function<void()> onEnd) { onEnd_ = std::move(onEnd); }
    void setPageCallback(std::function<void(int page)> onPage) { onPage_ = std::move(onPage); }
    // The arrow without pages: a tap goes through to the screen, and calls back.
    void showArrowData(int direction, int x, int y);

    int getSubStep() const { return subStep_; }
    int getPage() const { return page_; }
    static const std::vector<TutorialData>& getTutorialData(int step, int subStep);
    // Stores the step on the server, then here. When that fails, the next tap tries again.
    void setTutorialStepAPI(int step);

    void onExit() override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    enum class Save { NOT_DUE, DUE, UNDER_WAY, FAILED };

    void initTutorialUI();
    void removeTutorialUI();
    void showNextPage();
    void showPage(const TutorialData& page);
    void finish();
    void ignoreTapsFor(float seconds);
    void setSwallowing(bool swallow);

    int step_ = 0;
    int subStep_ = 0;
    int page_ = 0;
    std::vector<TutorialData> pages_;
    RefPtr<TutorialUIPartsLayer> parts_;
    RefPtr<Node> background_;
    std::function<void()> onEnd_;
    std::function<void(int)> onPage_;
    Save save_ = Save::NOT_DUE;
    bool isReady_ = true; // for a tap
    bool hasGreeted_ = false;
    Lifeline thisStep_; // an answer may come when the overlay has gone, or has begun another step
};
