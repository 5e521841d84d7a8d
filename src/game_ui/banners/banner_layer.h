#pragma once

#include "data/records/news.h"
#include "engine/node/layer.h"

#include <functional>
#include <string>
#include <vector>

class MenuItem;
class Sprite;

// Goes where a banner's link says: to a shop page, the news, one news entry or the browser. Plays no
// sound. `newsDelay`: the seconds before an entry's web page shows.
void followBannerLink(const std::string& link, float newsDelay);

// Where it leads; nowhere when it has no link, or its news has gone.
std::string getBannerLink(const BannerInfo& banner);

// A picture that lights up while it is pressed.
MenuItem* createBannerButton(Sprite* picture, std::function<void()> tapped);

// Banners one at a time, centred at the layer's bottom over a row of dots. The next one slides in every
// five seconds, or when asked. A banner with a link is a button.
class BannerLayer : public Layer {
public:
    // The list is copied.
    static BannerLayer* create(const RecordList<BannerInfo>* banners) { return createObject<BannerLayer>(banners); }
    bool init(const RecordList<BannerInfo>* banners);
    using Layer::init;
    void update(float dt) override;

    // 1: the next one, -1: the one before. Nothing while it is disabled or slides, or with one banner.
    void changeBanner(int step, bool silent);
    void setEnabled(bool enabled); // off, until the end of a slide under way: no taps and no timer
    bool isEnabled() const { return enabled_ && !covered_; }
    // While its page lies under another one: disabled, whatever slide ends meanwhile.
    void setCovered(bool covered);

    virtual BannerInfo* getBannerInfo() const { return bannerInfo_; } // the one built last
    virtual void setBannerInfo(BannerInfo* banner) { bannerInfo_ = banner; }

private:
    Node* addBanner(int index, float x);
    void addDots();
    void lightDot(int index);

    bool enabled_ = true;
    bool covered_ = false;
    float elapsed_ = 0;
    int currentIndex_ = 0;
    RecordList<BannerInfo> banners_;
    RefPtr<BannerInfo> bannerInfo_;
    RefPtr<Node> shown_; // null when its picture is missing
    std::vector<RefPtr<Node>> litDots_;
};
