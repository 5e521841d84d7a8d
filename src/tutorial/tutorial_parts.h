#pragma once

#include "animation/play/actor.h"
#include "engine/node/layer.h"
#include "tutorial/tutorial_data.h"

#include <vector>

// A layer that plays one of the tutorial's three documents. The picture hangs below the layer's place, or
// stands on it when the layer was made after `ActorManager::changeOrigin(false)`.
class TutorialUIActorLayer : public Layer {
public:
    TutorialUIActorLayer();
    ~TutorialUIActorLayer() override;

protected:
    bool initWithDocument(const std::string& document, Size size);

    FlashMotion::ActorPtr actor_;
};

// Pokkel.
class TutorialUIPokkLayer : public TutorialUIActorLayer {
public:
    static TutorialUIPokkLayer* create() { return createObject<TutorialUIPokkLayer>(); }
    bool init() override;

    void play(int face); // the face that he shows already doesn't start again

private:
    int face_ = POKK_NONE;
};

// His speech balloon.
class TutorialUIBaloonLayer : public TutorialUIActorLayer {
public:
    static TutorialUIBaloonLayer* create() { return createObject<TutorialUIBaloonLayer>(); }
    bool init() override;

    void play();
    void setText(int size, int step, int subStep, int pageIndex);

    // The lines of all pages, with the names that hold now.
    static std::vector<BaloonTextData> getBaloonTextData(int step, int kind);

private:
    static std::vector<BaloonTextData> getBaloonTextDataST02(int kind);
    static std::vector<BaloonTextData> getBaloonTextDataC09(int kind);

    RefPtr<Layer> textLayer_;
    int size_ = BALOON_NONE;
};

// The pointing arrow. Screens also put it up on its own.
class TutorialUIArrowLayer : public TutorialUIActorLayer {
public:
    static TutorialUIArrowLayer* create() { return createObject<TutorialUIArrowLayer>(); }
    bool init() override;

    void play(int direction); // while it plays it only turns
    void pointAt(int tipX, int tipY, ARROW_TYPE direction);
    bool isPlaying() const { return actor_->isPlaying(); }
};

// The three together: they show a page.
class TutorialUIPartsLayer : public Layer {
public:
    static TutorialUIPartsLayer* create() { return createObject<TutorialUIPartsLayer>(); }
    bool init() override;

    void setStep(int step, int subStep); // whose lines the balloon shows
    void setTutorialData(const TutorialData* page, int pageIndex);
    void showArrowData(int direction, int x, int y);

private:
    RefPtr<TutorialUIBaloonLayer> balloon_;
    RefPtr<TutorialUIArrowLayer> arrow_;
    RefPtr<TutorialUIPokkLayer> pokkel_;
    int step_ = 0;
    int subStep_ = 0;
};
