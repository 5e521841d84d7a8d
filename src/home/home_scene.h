#pragma once

#include "app/base_scene.h"
#include "data/json11.h"
#include "data/records.h"
#include "home/home_ui_layer.h"
#include "home/presents/present_box_dialog.h"
#include "home/presents/present_box_layer.h"
#include "rules/tutorial_step.h"
#include "tutorial/tutorial_layer.h"

// Where the player arrives and returns to. At every entry it asks the server for the player's state and then greets:
// with the day's stamps, and after them with the tutorial, a pending chance or the notices.
class HomeScene : public BaseScene {
public:
    static Scene* createScene();
    static HomeScene* create() { return createObject<HomeScene>(); }
    HomeScene();

    SCENE_TYPE getSceneType() const override { return SCENE_HOME; }
    void onEnter() override;
    void initializeOnEnter() override;
    void createCustomEventListeners() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;

    void checkNewsEvent(); // keeps the badge current
    void showPresentBox();
    void closePresentBox();

private:
    using Json = json11::Json;

    // ---- greeting (home_scene.cpp) ------------------------------------------------------------------
    void setLoading(bool loading);
    void setGetUserInfoAPI();
    void takeUserInfo(const Json& reply);
    void showLoginBonus(const Json& sheets);
    void onLoginBonusClosed();
    void showPopupsAfterBonus();
    void showLoginNotice();
    void showStoryChangeAfterEnd();

    // ---- tutorial (home_scene_tutorial.cpp) ---------------------------------------------------------
    void findTutorialStep();
    void showTutorial();
    void startTour();
    void showNextPartOfTour();
    void pointAtContinueButton();
    void leadToCaravan();
    void removeTutorial();

    // ---- present box (home_scene_presents.cpp) ------------------------------------------------------
    struct Receipt {
        std::string message;
        PRESENTBOX_DIALOG_TYPE dialogType = PRESENTBOX_DIALOG_OK;
    };
    void addPresentList();
    void reloadPresents();
    void getPresent(int receiveId);
    bool refusePresent(int receiveId);
    Receipt takeOnePresent(int receiveId, const Json& reply);
    Receipt takeAllPresents(const Json& reply);
    PRESENTBOX_DIALOG_TYPE checkPresentBoxDialogType(const ReceiveItemData& present) const;
    void showPresents(const Json& reply);
    int getOldestReceiveId() const; // 0 without presents

    HeldSheet itemIcons_{"image/ui/item_icon.plist"}, loginSheet_{"image/ui/login.plist"};
    HeldSheet effects_{"image/effect/common/common.plist"};
    HeldPicture pageGround_{"image/bg/base/bg_main3.png"};

    RefPtr<HomeUILayer> homeLayer_;
    RefPtr<LoadingLayer> loadingLayer_; // until the player's state is known
    bool showsLoginBonus_ = false;
    std::string stampsOfToday_;

    RefPtr<TutorialLayer> tutorial_;
    int tutorialStep_ = STEP_NONE; // the last one done, when the scene was entered
    int tutorialSubStep_ = 0;

    RefPtr<PresentBoxLayer> presentBoxLayer_;
    RecordMap<ReceiveItemData> presentMap_; // by receive id
    bool hasMorePresents_ = true;
    int lastReceiveId_ = 0; // the next page begins below it

    Lifeline alive_;
};
