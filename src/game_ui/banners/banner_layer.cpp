/*
 * Shows banners one at a time and turns a tap on one into the page its link names. init puts up
 * the first banner; update counts the seconds and calls changeBanner, which slides the old banner
 * out and its neighbour in. A slide switches the layer off with setEnabled(false) and its last
 * action switches it on again, so two slides can't overlap. isEnabled joins enabled_ and covered_,
 * and both the timer and changeBanner obey it. shown_ is null when the list is empty or a picture
 * is missing, and the steps that use it allow for that.
 */
#include "game_ui/banners/banner_layer.h"

#include "data/sql_handler.h"
#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/control/menu.h"
#include "engine/event/touch.h"
#include "engine/node/scene.h"
#include "game_ui/cascade_opacity.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "resource/native_bridge.h"
#include "rules/tutorial_step.h"
#include "tutorial/lesson_given.h"
#include "ui/look.h"
#include "ui/scene_type.h"
#include "ui/screens.h"

// ---- links --------------------------------------------------------------------------------------------

namespace {

constexpr float kNewsFadeSeconds = 0.5f;

void openShop(SCENE_TYPE page, int gachaId = 0) { Stage::open(screens().shop, page, gachaId, SCENE_SHOP_TOP); }

// Until the lesson STEP_FIRST_KEY has been given, a message takes the place of the page and the
// shop stays closed.
void openCaravanShop(SCENE_TYPE page) {
    constexpr int kAboveAll = 1000;
    if (isLessonGiven(STEP_FIRST_KEY)) return openShop(page);
    EnviromentUtils::showModalDialogWithMessage("キャラバンのチュートリアルを\nクリアしたら解放されます", nullptr,
                                                kAboveAll);
}

void bringOn(Node* page) {
    if (!page) return;
    EnviromentUtils::transitionLayer(Director::getInstance()->getRunningScene(), nullptr, page, 0, false, true,
                                     Node::kNoTag, kNewsFadeSeconds, nullptr);
}

void openNewsList() { bringOn(screens().newsList()); }

void openNewsEntry(int id, float delay) {
    const InformationInfo* news = SQLHandler::getInformationData(id);
    if (news) bringOn(screens().newsEntry(news->getTitle(), news->getUpdateDt(), id, delay));
}

} // namespace

std::string getBannerLink(const BannerInfo& banner) {
    const std::string link = banner.getUrlLinkage();
    const auto* target = EnviromentUtils::bannerUrlLinkAnalys(link);
    // The order matters: target->value is a news id just for LINK_INFO, so the lookup waits for
    // that test. A record with id 0 stands for news that has gone, and the empty link then makes
    // addBanner show a plain picture.
    const bool hasGone = target && target->link == EnviromentUtils::LINK_INFO &&
                         SQLHandler::getInformationData(target->value)->getId() == 0;
    return hasGone ? "" : link;
}

// A link that can't be analysed does nothing. The meaning of target->value depends on the kind: a
// gacha's id for LINK_SHOP_GACHA, a news id for LINK_INFO. A web link goes to the browser whole.
void followBannerLink(const std::string& link, float newsDelay) {
    const auto* target = EnviromentUtils::bannerUrlLinkAnalys(link);
    if (!target) return;
    switch (target->link) {
    case EnviromentUtils::LINK_WEB: return platform::NativeBridge::openURL(link.c_str());
    case EnviromentUtils::LINK_SHOP_TOP: return openShop(SCENE_SHOP_TOP);
    case EnviromentUtils::LINK_SHOP_TENANT: return openCaravanShop(SCENE_SHOP_TENANT);
    case EnviromentUtils::LINK_SHOP_DECO: return openCaravanShop(SCENE_SHOP_DECO);
    case EnviromentUtils::LINK_SHOP_ITEM: return openShop(SCENE_SHOP_SPECIAL);
    case EnviromentUtils::LINK_SHOP_GACHA: return openShop(SCENE_SHOP_GACHA, target->value);
    case EnviromentUtils::LINK_INFO_TOP: return openNewsList();
    case EnviromentUtils::LINK_INFO: return openNewsEntry(target->value, newsDelay);
    }
}

// ---- the carousel -------------------------------------------------------------------------------------

namespace {

constexpr float kMiddleX = 320;
constexpr float kSlideWidth = 640;
constexpr float kSlideSeconds = 0.5f;
constexpr float kStaySeconds = 5;
constexpr float kDotStep = 20;
constexpr int kBannerZ = 1, kDotZ = 2;

// The picture, lit by a copy of itself.
Sprite* createPressedLook(Texture* texture) {
    Sprite* look = Sprite::createWithTexture(texture);
    Sprite* light = Sprite::createWithTexture(texture);
    light->setPosition(look->getContentSize().width / 2, look->getContentSize().height / 2);
    light->setBlendFunc(BlendFunc::kAdd);
    // Dims the added copy to 100/255, about 39%: a channel of 100 rises to about 139 where the
    // picture is opaque.
    light->setColor(Color3B(100, 100, 100));
    look->addChild(light);
    return look;
}

// A finger that moves is no tap: it may be turning to another banner.
class LinkMenu : public Menu {
public:
    void onTouchMoved(Touch* touch, Event* event) override {
        constexpr float kTapLength = 10;
        // Measured from where the finger came down, so a slow drag counts too: 6 across and 8 up
        // make exactly 10 and cancel the tap. Shorter moves leave the button pressed.
        if (touch->getLocation().distance(touch->getStartLocation()) >= kTapLength) onTouchCancelled(touch, event);
    }
};

Node* createLinkButton(Sprite* picture, const std::string& link, bool isEpilogue) {
    MenuItem* button = createBannerButton(picture, [link, isEpilogue] {
        AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
        // An epilogue's banner opens the epilogue page whatever its link says, but without a link
        // addBanner makes no button at all.
        if (isEpilogue) openShop(SCENE_SHOP_EPILOGUES);
        else followBannerLink(link, kNewsFadeSeconds);
    });
    button->setAnchorPoint(Anchor::kBottom);
    Menu* menu = createObject<LinkMenu>();
    menu->addChild(button);
    return menu;
}

// A banner without a link is a bare picture, not a Menu, so the cast gives null and there is
// nothing to switch. The same goes for a null banner.
void setLinkEnabled(Node* banner, bool enabled) {
    auto* menu = dynamic_cast<Menu*>(banner);
    if (!menu) return;
    menu->setEnabled(enabled);
    menu->getChildByType<MenuItem>()->setEnabled(enabled);
}

} // namespace

MenuItem* createBannerButton(Sprite* picture, std::function<void()> tapped) {
    auto* button = MenuItemSprite::create(picture, createPressedLook(picture->getTexture()),
                                          [tapped = std::move(tapped)](Ref*) { tapped(); });
    button->setName("banner");
    return button;
}

bool BannerLayer::init(const RecordList<BannerInfo>* banners) {
    if (!banners || !Layer::init()) return false;
    banners_ = *banners;
    if (!banners_.empty()) shown_ = addBanner(0, kMiddleX);
    addDots();
    scheduleUpdate();
    return true;
}

Node* BannerLayer::addBanner(int index, float x) {
    setBannerInfo(banners_[index]);
    Sprite* picture = XSprite::create("image/infomation/global_banner/" + bannerInfo_->getUrlImgFile());
    if (!picture) return nullptr;
    picture->setName(bannerInfo_->getUrlImgFile());
    picture->setAnchorPoint(Anchor::kBottom);
    const std::string link = getBannerLink(*bannerInfo_);
    Node* banner = link.empty() ? picture : createLinkButton(picture, link, bannerInfo_->getEpilogueBanner());
    banner->setPosition(x, 0);
    // Needs the finished tree, since it reaches just the children present now. Without it a
    // button's picture would not follow the fades of changeBanner.
    cascadeOpacity(banner);
    addChild(banner, kBannerZ, index + 1);
    return banner;
}

void BannerLayer::addDots() {
    const auto addDot = [this](const char* frame, float x) {
        Sprite* dot = Sprite::createWithSpriteFrameName(frame);
        // An empty sprite stands in for a missing frame, so that litDots_ keeps one entry per
        // banner and its indexes match banners_.
        if (!dot) dot = Sprite::create();
        dot->setPosition(x, -10);
        addChild(dot, kDotZ);
        return dot;
    };
    const int count = static_cast<int>(banners_.size());
    for (int index = 0; index < count; ++index) {
        // Centres the row. Three dots lie at 300, 320 and 340, four at 290, 310, 330 and 350; the
        // 2.f keeps the half step that an even count needs.
        const float x = kMiddleX + kDotStep * (index - (count - 1) / 2.f);
        addDot("parts_dot_v.png", x);
        // Added after the unlit dot at the same place and z, so it covers that one while visible.
        litDots_.emplace_back(addDot("parts_dot_p.png", x));
    }
    lightDot(0);
}

void BannerLayer::lightDot(int index) {
    for (int dot = 0; dot < static_cast<int>(litDots_.size()); ++dot) litDots_[dot]->setVisible(dot == index);
}

void BannerLayer::update(float dt) {
    // Starts again from 0 whenever the layer is off, so a banner gets its full five seconds after
    // a slide or after its page is uncovered.
    elapsed_ = isEnabled() ? elapsed_ + dt : 0;
    if (elapsed_ >= kStaySeconds) changeBanner(1, true);
}

void BannerLayer::setEnabled(bool enabled) {
    enabled_ = enabled;
    setLinkEnabled(shown_, isEnabled());
}

void BannerLayer::setCovered(bool covered) {
    covered_ = covered;
    setLinkEnabled(shown_, isEnabled());
}

void BannerLayer::changeBanner(int step, bool silent) {
    const int count = static_cast<int>(banners_.size());
    if (!isEnabled() || count < 2) return;
    // Must come while shown_ is still the old banner: it makes that one deaf to taps on its way
    // out, and turns away further calls until `arrive`.
    setEnabled(false);
    elapsed_ = 0;
    const auto slide = [step](FadeTo* fade) {
        return Spawn::create(MoveBy::create(kSlideSeconds, Vec2(-kSlideWidth * step, 0)), fade);
    };
    if (shown_) shown_->runAction(Sequence::create(slide(FadeOut::create(kSlideSeconds)), RemoveSelf::create()));

    // Adding count keeps the index from going negative: with three banners, -1 from index 0 gives
    // (-1 + 3) % 3 = 2.
    currentIndex_ = ((currentIndex_ + step) % count + count) % count;
    // The new banner starts one width away, on the side it comes from: for step 1 at 960, moving
    // left to 320 while the old one goes to -320; for step -1 at -320, moving right.
    shown_ = addBanner(currentIndex_, kMiddleX + kSlideWidth * step);
    if (shown_) {
        // setEnabled(false) above reached the old banner alone, so the new one is switched off
        // here until it arrives.
        setLinkEnabled(shown_, false);
        shown_->setOpacity(0);
        shown_->runAction(slide(FadeIn::create(kSlideSeconds)));
    }
    auto* arrive = CallFunc::create([this] {
        lightDot(currentIndex_);
        setEnabled(true);
    });
    // Runs on the layer, not on the banner, so that the dots and the enabled state come right even
    // if the new picture is missing.
    runAction(Sequence::create(DelayTime::create(kSlideSeconds), arrive));
    if (!silent) AudioManager::getInstance()->playSe(SE_TURN_PAGE);
}
