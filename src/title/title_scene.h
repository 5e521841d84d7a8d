#pragma once

#include "net/sdk/pellora_zymo3_manager.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/base_layer.h"

class Scene;

// Where the game begins, and where serious failures lead back to. It certifies the player with the publisher;
// then a tap starts the login.
class TitleScene : public BaseLayer {
public:
    // The scene is named "TitleScene": by that others know that the title is showing.
    static Scene* createScene(bool needLogin);
    static TitleScene* create(bool needLogin) { return createObject<TitleScene>(needLogin); }
    ~TitleScene() override;

    virtual bool init(bool needLogin);
    using BaseLayer::init;
    void onEnterTransitionDidFinish() override;
    void update(float dt) override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

    virtual bool getNeedLogin() const { return needLogin_; }
    virtual void setNeedLogin(bool needLogin) { needLogin_ = needLogin; }
    void setOpeningMoveEnable(bool enabled);

private:
    bool isOnLockedMovie(const Touch* touch) const;

    // ---- certification -------------------------------------------------------------------------
    bool zymoLogin();
    void certify();
    void onCertified();
    void onCoreError(long code);
    void loginSuccess();
    void start();

    // ---- the four side buttons -------------------------------------------------------------------
    void showModelChange();
    void showCacheDelete();
    void showInquiry();
    void showOpeningMove();
    void addSideButton(RefPtr<Menu>& menu, const char* node, BUTTON_TYPE clickType, std::function<void()> action);
    void modelChange();
    void cacheDelete();
    void inquiry();
    void openingMove();

    void showModelChangeDialog();
    void startAnew();
    void leaveOnlyInquiry();

    HeldSheet sheet_{"image/ui/title.plist"};
    HeldPicture sky_{"image/ui/bg_title.png"}, travellers_{"image/ui/img_titlemain_01.png"};
    HeldPicture name_{"image/ui/img_titlemain_02.png"}, white_{"image/bg/shop/bg_white.png"};

    bool startEnabled_ = false;
    bool certified_ = false;
    bool introReady_ = false;
    bool startsWhenCertified_ = false;
    RefPtr<Zymo3CallbackAdapter> adapter_;
    RefPtr<Menu> cacheMenu_, modelChangeMenu_, openingMenu_;
    bool needLogin_ = false;
};
