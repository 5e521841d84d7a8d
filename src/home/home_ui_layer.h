#pragma once

#include "data/records.h"
#include "game_ui/banners/banner_layer.h"
#include "ui/layers/base_layer.h"

#include <string>

class FiniteTimeAction;
class Label;

// What stands between the home's bars: the buttons to the other screens with their badges, the banners, and a
// character who speaks when he is tapped (home_ui_layer_chara.cpp).
class HomeUILayer : public BaseLayer {
public:
    static HomeUILayer* create() { return createObject<HomeUILayer>(); }
    ~HomeUILayer() override;
    bool init() override;

    void setUIEnable(bool enabled); // off: the banners are hidden too
    void setPresentBadge(int count);
    void setNewsBadge(bool shown);
    void setPokkelAway(bool away); // he lives here until a character is won over
    void setNewIcon(); // on the collection's button, when it holds something new

    virtual bool getBannerSwipe() const { return bannerSwipe_; }
    virtual void setBannerSwipe(bool swipes) { bannerSwipe_ = swipes; }
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    // ---- buttons ------------------------------------------------------------------------------------
    void addBadges();
    void addMenuButtons();
    void onPresentBtnClicked();
    void onNoticeBtnClicked();
    void onSettingBtnClicked();
    void onRestartBtnClicked();
    void onContinueBtnClicked();
    void onChartBtnClicked();
    void onCollectionBtnClicked();
    void onEventBtnClicked() {} // the layout has no such button

    // ---- banners ------------------------------------------------------------------------------------
    void updateShowBannerMaster();
    void addBanners();
    void listenToSwipes();
    void onLeftBtnClicked() { turnBanner(1); }
    void onRightBtnClicked() { turnBanner(-1); }
    void turnBanner(int step);
    bool canTurnBanners() const { return shownBanners_.size() >= 2; }

    // ---- the character ------------------------------------------------------------------------------
    void chooseChara();
    void addChara();
    void onCharaChangeBtnClicked();
    FiniteTimeAction* createHomeCharaChangeAction(bool withLine);
    void showPose(const HomeInfo& pose);
    void speak(const HomeInfo& pose);

    RefPtr<Label> presentCountLabel_;
    RefPtr<Node> newMark_;

    RecordList<BannerInfo> shownBanners_;
    RefPtr<BannerLayer> bannerLayer_; // null without banners
    RefPtr<Menu> arrowMenu_;
    RefPtr<TouchListener> swipeListener_;
    Vec2 touchStart_;
    bool bannerSwipe_ = false;

    RecordList<HomeInfo> poses_;
    bool specialPose_ = false; // he still wears his mask
    std::string charaArchive_;
    RefPtr<Layer> charaLayer_;
    RefPtr<Label> line_;
};
