#pragma once

#include "app/base_scene.h"
#include "collection/visitors/letter_lesson.h"
#include "collection/visitors/visitor_masters.h"
#include "resource/sprite_frame_cache_manager.h"

class CollectionVisitorDetailLayer;
class CollectionVisitorLayer;
class TutorialLayer;

// The picture book of the caravan's visitors: their list, and a page for each.
//
// Opened on its list, it replaces the running scene. The caravan also pushes it, opened on one visitor.
// The caravan sets the manager's back-caravan flag before either; the book clears it when it leaves.
class CollectionVisitorScene : public BaseScene {
public:
    static Scene* createScene() { return createSceneWithVisitorId(0); }
    static Scene* createSceneWithVisitorId(int visitorId); // below 1: the list

    CollectionVisitorScene();
    ~CollectionVisitorScene() override;
    virtual bool initWithVisitorId(int visitorId);
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;

    SCENE_TYPE getSceneType() const override { return SCENE_COLLECTION; }
    bool initMasterData() override;
    void createCustomEventListeners() override;
    void initializeOnEnter() override;
    void proceedTutorial(int step) override;
    void showCharinBuyCheckPopup() override;

private:
    void initVisitorData();
    bool isPushedByCaravan() const;
    void showVisitorLayer();
    void openVisitorDetail(int visitorId);
    void refuseVisitorDetail(const std::string& message);
    void showVisitorDetail(int visitorId);
    void slideIn(CollectionVisitorDetailLayer* page);
    void removeStandIns();
    void changeVisitorDetail(int direction);
    CollectionVisitorDetailLayer* getDetailPage() const;
    void showLettersAgain();
    void startSendLetter();
    void finishSendLetter();

    // collection_visitor_scene_tutorial.cpp
    void tutorialStepC05();
    TutorialLayer* createTutorialLayer(TUTORIAL_STEP step, int subStep, Node* background);
    void addClippingNode(int x, int y, float scale, float targetScale, bool swallow, std::function<void()> onEnd);
    void teachLetterButton();
    void teachConfirmation();
    void teachResult();
    void teachFarewell();
    void removeLesson();

    static constexpr int kPageZ = 4;
    enum Tag {
        kDetailTag = 1,
        kLeavingDetailTag = 2,
        kTutorialTag = 5,
        kSpotlightTag = 6,
        kPaperTag = 7,
        kBackButtonTag = 8,
    };

    HeldSheet figureSheet_{"image/caravan/minichara/minichara_common.plist"};
    HeldSheet sheet_{"image/ui/collection_visitor.plist"};
    HeldPicture paper_{"image/bg/base/bg_main.png"};
    VisitorMasters masters_;
    RefPtr<CollectionVisitorLayer> listLayer_; // null when the book was opened on a visitor
    int slideDirection_ = 0;                   // of the next page
    int openedWithVisitorId_ = 0;
    int currentVisitorId_ = 0;
};
