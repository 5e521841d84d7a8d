#pragma once

#include "app/base_scene.h"

enum OTHER_MENU_TYPE {
    OTHER_MENU_GAME_SETTING = 0,
    OTHER_MENU_HOME_CHARA = 1,
    OTHER_MENU_HELP = 2,
    OTHER_MENU_INQUIRY = 3,
    OTHER_MENU_RESTART = 4,
    OTHER_MENU_MODEL_CHANGE = 5,
    OTHER_MENU_USER_DATA = 6,
    OTHER_MENU_SOCIAL = 7,
    OTHER_MENU_DEBUG = 8, // has no row
};

// The options: a menu whose pages open inside the scene and close themselves. The footer is the way out.
class OtherScene : public BaseScene {
public:
    static Scene* createScene();
    static OtherScene* create() { return createObject<OtherScene>(); }
    bool init() override;

    SCENE_TYPE getSceneType() const override { return SCENE_OPTION; }
    virtual SCENE_TYPE getSceneTyep() const { return SCENE_OPTION; }
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void dispatchCommonMenuRefresh() override;

    void onMenuClicked(OTHER_MENU_TYPE entry);
    void onBackButtonClicked();
    void setHeaderText(); // the menu's own
    void setBottomPanelVisible(bool visible);

private:
    void openUnderHeader(OTHER_MENU_TYPE entry, Node* page);
    void openOverBars(OTHER_MENU_TYPE entry, Node* page);

    HeldPicture pageGround_{"image/bg/base/bg_main3.png"};
};
