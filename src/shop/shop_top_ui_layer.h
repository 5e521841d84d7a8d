/*
 * Declares the shop's top page, which works from three borrowed masters and its own list of shown
 * banners. The touch handlers share swipeStart_ and bannerSwipe_ from the beginning of a touch to
 * its end. init must run before the other calls, as it makes the listener that setEnabled uses.
 */
#pragma once

#include "game_ui/banners/banner_layer.h"
#include "shop/shop_ui_layer.h"

class ShopScene;

// The shop's top menu: banners, and the buttons to the gachas, the caravan's goods and the special offers.
// The masters are the scene's.
class ShopTopUILayer : public ShopUILayer {
public:
    static ShopTopUILayer* create(const RecordList<BannerInfo>* banners, int tutorialStep, bool specialOpen,
                                  const Shop::Offers* specialOffers, const RecordMap<ItemInfo>* items) {
        return createObject<ShopTopUILayer>(banners, tutorialStep, specialOpen, specialOffers, items);
    }
    bool init(const RecordList<BannerInfo>* banners, int tutorialStep, bool specialOpen,
              const Shop::Offers* specialOffers, const RecordMap<ItemInfo>* items);
    using ShopUILayer::init;

    void setEnabled(bool enabled) override; // off: neither buttons nor banners take a touch
    // Can be repeated: a call with the present state changes nothing.
    void setSpecialButtonEnable(bool enable);
    // Chooses the banners anew from the masters, so it belongs after a change to them.
    void updateBanner();

    virtual bool getBannerSwipe() const { return bannerSwipe_; }
    virtual void setBannerSwipe(bool swipe) { bannerSwipe_ = swipe; }
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    void initButton(int tutorialStep);
    void addPageButton(const char* name, BUTTON_TYPE type, void (ShopTopUILayer::*clicked)());
    void onGachaBtnClicked();
    void onCaravanBtnClicked();
    void onSpecialBtnClicked();
    void openSoon(std::function<void(ShopScene*)> open);

    void updateShowBannerMaster();
    void initBanner();
    MenuItem* createArrow(const char* name, const char* frame, float x, void (ShopTopUILayer::*clicked)());
    void onLeftBtnClicked() { turnBanner(-1); }
    void onRightBtnClicked() { turnBanner(1); }
    void turnBanner(int step);
    void initEventListener();

    // Read again by each updateBanner, so the three must outlive this layer.
    const RecordList<BannerInfo>* bannerMaster_ = nullptr;
    const Shop::Offers* specialOffers_ = nullptr;
    const RecordMap<ItemInfo>* itemMaster_ = nullptr;
    // True matches the button as initButton leaves it.
    bool specialButtonEnabled_ = true;
    RefPtr<Sprite> specialClosed_;

    RecordList<BannerInfo> shownBanners_;
    // Created with the address of shownBanners_, so updateBanner removes it before that list is
    // filled again.
    RefPtr<BannerLayer> carousel_;
    RefPtr<Menu> arrows_;
    RefPtr<TouchListener> swipeListener_;
    // Where the touch began, or where it last turned a banner.
    Vec2 swipeStart_;
    bool bannerSwipe_ = false;
};
