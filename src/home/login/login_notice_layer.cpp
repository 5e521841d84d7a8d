/*
 * Shows login notices one window at a time and remembers which of them the player wants hidden for
 * a day. init drops the hidden ones and opens the first window; the window reports its check box
 * and its close button back to the layer. closeLayer stores the state and only asks for the next
 * window, which update then builds in a later step. The layer's current banner and state always
 * belong to the window on show, so the box writes into the right record.
 */
#include "home/login/login_notice_layer.h"

#include "data/sql_handler.h"
#include "engine/engine.h"
#include "game_ui/banners/banner_layer.h"
#include "manager/stage.h"
#include "resource/cpk_manager.h"
#include "ui/afterimage.h"
#include "ui/placing.h"
#include "ui/run_after.h"

namespace {
constexpr int64_t kHidingSeconds = 24 * 60 * 60;
constexpr const char* kChecked = "parts_check2_on";
constexpr const char* kUnchecked = "parts_check2_off";
}

bool isNoticeHidden(const BannerDispData* state) {
    // The stored time alone hides nothing, since it is also written when a window is closed with
    // the box empty.
    if (!state || !state->getNonDispFlg()) return false;
    const int64_t age = Clock::seconds() - state->getLastDispTime();
    // A notice closed at 10:00 with the box ticked stays away until 09:59:59 the next day; at an
    // age of exactly 86400 seconds it is shown again.
    return age >= 0 && age < kHidingSeconds; // the clock may have been ahead when it was ticked
}

// ---- the notices --------------------------------------------------------------------------------------------------

bool LoginNoticeLayer::init(RecordList<BannerInfo> banners, RecordMap<BannerDispData> states) {
    if (!LoadingLayer::init(nullptr, 0)) return false;
    if (actor_) actor_->setVisible(false); // nothing is being loaded
    banners_ = std::move(banners);
    dispMap_ = std::move(states);
    dropHiddenBanners();
    // Nothing left to show counts as a failed init. The stored rows have been tidied by then all
    // the same.
    if (banners_.empty()) return false;

    addChild(ColorLayer::create(Color4B(0, 0, 0, 173)));
    if (Sprite* frame = Sprite::createWithSpriteFrameName("puw_ll.png")) {
        frame->setPosition(320, 568);
        addChild(frame);
    }
    createBannerPopup();
    scheduleUpdate();
    return true;
}

BannerDispData* LoginNoticeLayer::getBannerDispData(int bannerId) {
    // An unknown id makes a null entry, which is filled through this reference. The map keeps the
    // record alive, so callers may hold the plain pointer.
    RefPtr<BannerDispData>& state = dispMap_[bannerId];
    if (state) return state;
    state = BannerDispData::create();
    state->setBannerId(bannerId);
    // The type has to be set, as the rows are deleted by it.
    state->setBannerType(BANNER_LOGIN_NOTICE);
    return state;
}

// Only the hidden ones keep their rows; the others get one again when they are closed.
void LoginNoticeLayer::dropHiddenBanners() {
    // This also clears the rows of notices that are no longer in the list.
    SQLHandler::deleteBannerDispData(BANNER_LOGIN_NOTICE);
    std::erase_if(banners_, [this](const auto& banner) {
        const BannerDispData* state = getBannerDispData(banner->getBannerId());
        if (!isNoticeHidden(state)) return false;
        SQLHandler::updateBannerDispData(state);
        return true;
    });
}

void LoginNoticeLayer::createBannerPopup() {
    // The order matters: the state is looked up by the banner just set, and the check value is
    // written into that state.
    setBannerInfo(banners_[noticeIndex_]);
    setBannerDispData(getBannerDispData(getBannerInfo()->getBannerId()));
    changeCheckValue(false); // as its box shows, whatever was asked for a day ago

    Stage::remove(window_);
    LoginNoticeWindow* window = LoginNoticeWindow::create(this);
    window->showBanner(*getBannerInfo());
    addChild(window);
    window_ = window;
}

void LoginNoticeLayer::closeLayer() {
    // The old window is still there until update runs, and a second press on its button would skip
    // a notice.
    if (refreshPending_) return;
    bannerDispData_->setLastDispTime(Clock::seconds());
    SQLHandler::updateBannerDispData(bannerDispData_);
    // With three notices the first two closings give 1 and 2 and ask for another window; the third
    // gives 3 and the layer fades out.
    refreshPending_ = ++noticeIndex_ < banners_.size();
    if (!refreshPending_) Afterimage::fade(this);
}

void LoginNoticeLayer::update(float) {
    // The flag is taken and cleared in one go, so each closing builds one window. Doing this in
    // closeLayer would remove the window while its own button's callback is still running.
    if (!std::exchange(refreshPending_, false)) return;
    Afterimage::show();
    createBannerPopup();
    touchBlocker_.setFor(kDoubleTap, nullptr); // the next one wants to be seen, too
}

// ---- a window -----------------------------------------------------------------------------------------------------

bool LoginNoticeWindow::init(LoginNoticeLayer* parent) {
    if (!BaseLayer::init()) return false;
    // A plain pointer is enough, because the window is a child of the layer it points to.
    notices_ = parent;
    playLayout("image/ui/Login/LoginNews.xml");
    playLayerMotion(LayoutState::kAppear);
    placeLabel(this, "２４時間表示しない", 26, kTextColor, Anchor::kBottomLeft, Vec2(210, 208));
    addButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { notices_->closeLayer(); });

    Sprite* touchArea = DrawManager::getInstance()->createSprite(240, 60, Color3B(), 0, 0, nullptr);
    const Handler tapped = [this](Ref*) { onCheckBoxClicked(); };
    // The box itself is drawn by the layout; this item only takes the tap, over an area that
    // reaches beyond the mark.
    auto* checkBox = MenuItemSprite::create(touchArea, touchArea, createMenuCallBack(BUTTON_OPEN, tapped, true));
    checkBox->setName("hide_for_a_day");
    checkBox->setAnchorPoint(Anchor::kLeft);
    checkBox->setPosition(130, -920);
    menu_->addChild(checkBox);
    // Matches the false that createBannerPopup has written into the state.
    showCheck(false);
    return true;
}

void LoginNoticeWindow::showBanner(const BannerInfo& banner) {
    Sprite* picture = XSprite::create("image/infomation/login_banner/" + banner.getUrlImgFile());
    // Without its picture the window still has its box and close button, so the player can go on.
    if (!picture) return;
    const std::string link = getBannerLink(banner);
    if (link.empty()) {
        picture->setPosition(320, 648);
        return addChild(picture);
    }
    // The link is copied into the callback, which runs long after this call and its reference to
    // the banner.
    MenuItem* button = createBannerButton(picture, [link] { followBannerLink(link, 0); });
    button->setName("notice");
    button->setAnchorPoint(Anchor::kMiddle);
    button->setPosition(320, 648);
    Menu* menu = Menu::createWithItem(button);
    // A menu starts out in the middle of the screen; at the origin its button lands where the
    // plain picture would.
    menu->setPosition(0, 0);
    addChild(menu);
}

void LoginNoticeWindow::onCheckBoxClicked() {
    // The visible mark is the only record of the box's state in this window, so showCheck must
    // keep the two pictures opposite.
    const bool on = !mainNode_->getNode(kChecked)->getVisible();
    showCheck(on);
    notices_->changeCheckValue(on);
}

void LoginNoticeWindow::showCheck(bool on) {
    mainNode_->setVisible(kChecked, on);
    mainNode_->setVisible(kUnchecked, !on);
}
