#pragma once

#include "data/records.h"
#include "ui/layers/base_layer.h"
#include "ui/layers/overlays.h"

// The player asked less than 24 hours ago not to see it. Null: it was never shown.
bool isNoticeHidden(const BannerDispData* state);

// The announcements that greet the player, one window after another. It removes itself after the last.
class LoginNoticeLayer : public LoadingLayer {
public:
    // `states` by banner id.
    static LoginNoticeLayer* create(RecordList<BannerInfo> banners, RecordMap<BannerDispData> states) {
        return createObject<LoginNoticeLayer>(std::move(banners), std::move(states));
    }
    bool init(RecordList<BannerInfo> banners, RecordMap<BannerDispData> states);
    using LoadingLayer::init;
    void update(float dt) override;

    void closeLayer(); // the window shown
    void changeCheckValue(bool hidden) { getBannerDispData()->setNonDispFlg(hidden); }

    // Of the banner shown.
    virtual BannerDispData* getBannerDispData() const { return bannerDispData_; }
    virtual void setBannerDispData(BannerDispData* state) { bannerDispData_ = state; }
    virtual BannerInfo* getBannerInfo() const { return bannerInfo_; }
    virtual void setBannerInfo(BannerInfo* banner) { bannerInfo_ = banner; }

private:
    BannerDispData* getBannerDispData(int bannerId); // a new one for a banner never shown
    void dropHiddenBanners();
    void createBannerPopup();

    RecordList<BannerInfo> banners_;
    RecordMap<BannerDispData> dispMap_;
    size_t noticeIndex_ = 0;
    RefPtr<BannerDispData> bannerDispData_;
    RefPtr<BannerInfo> bannerInfo_;
    RefPtr<Node> window_;
    bool refreshPending_ = false;
    TouchBlocker touchBlocker_{this, TouchBlocker::kOverOwner};
};

// Around one banner: the box that hides it for a day, and the close button.
class LoginNoticeWindow : public BaseLayer {
public:
    static LoginNoticeWindow* create(LoginNoticeLayer* parent) { return createObject<LoginNoticeWindow>(parent); }
    virtual bool init(LoginNoticeLayer* parent);
    using BaseLayer::init;

    void showBanner(const BannerInfo& banner);

private:
    void onCheckBoxClicked();
    void showCheck(bool on);

    LoginNoticeLayer* notices_ = nullptr; // its parent
};
