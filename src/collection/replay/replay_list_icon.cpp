/*
 * Composes one row of the replay list: picture on the left, caption and title beside it, then a
 * percentage and a badge where they apply. init settles the chapter record first, because getLook
 * and getChapterLook rely on it, and then lays out whatever Look they return. The headings for
 * lists of cards come from the same function that names the rows, so both read alike.
 */
#include "collection/replay/replay_list_icon.h"

#include "collection/page_parts.h"
#include "manager/scenario_manager.h"

using namespace PageParts;

namespace {

struct RoutePictures {
    const char* chapters;
    const char* cards;
};

// By route; the first stands for all routes that have none.
constexpr RoutePictures kRoutePictures[] = {
    {"parts_panel_a0.png", "parts_panel_a0.png"},        {"parts_panel_a0.png", "parts_panel_xcard2.png"},
    {"parts_panel_akoku.png", "parts_panel_akoku2.png"}, {"parts_panel_bkoku.png", "parts_panel_bkoku2.png"},
    {"parts_panel_ckoku.png", "parts_panel_ckoku2.png"}, {"parts_panel_b1.png", "parts_panel_b1card2.png"},
    {"parts_panel_b2.png", "parts_panel_b2card2.png"},   {"parts_panel_c1.png", "parts_panel_c1card2.png"},
    {"parts_panel_c2.png", "parts_panel_c2card2.png"},   {"parts_panel_a1.png", "parts_panel_a1card2.png"},
    {"parts_panel_b3.png", "parts_panel_b3card2.png"},   {"parts_panel_c3.png", "parts_panel_c3card2.png"},
};

// The parameter is unsigned, so a negative route turns into a huge number and fails the same test
// as one past the end. With twelve entries, routes 0 to 11 have their own pictures, while -1 and
// 12 both get entry 0.
const RoutePictures& getRoutePictures(size_t routeId) {
    return kRoutePictures[routeId < std::size(kRoutePictures) ? routeId : 0];
}

std::string getRouteName(int routeId) {
    const RouteInfo* route = ScenarioManager::getInstance()->getRouteInfo(routeId);
    return route ? route->getRouteName() : "";
}

} // namespace

bool ReplayListIcon::init(ReplayListItem* item, int percent) {
    if (!initWithSpriteFrameName("panel_l_white2.png")) return false;
    item_ = item;
    const int type = item->getStoryType();
    if (type == ReplayListItem::CHAPTER) {
        chapter_ = ScenarioManager::getInstance()->getChapterInfo(item->getRouteId(), item->getChapterNo());
        // Stops here because getChapterLook reads chapter_ without a check.
        if (!chapter_) return false;
    }

    const auto [width, height] = getContentSize();
    const Look look = getLook();
    const Sprite* picture = placeFrame(this, look.picture, Vec2(15, height / 2), Anchor::kLeft);
    // Without a picture the width counts as 0, and the texts move left instead of the row failing.
    const float pictureWidth = picture ? picture->getContentSize().width : 0;
    if (!look.caption.empty())
        placeTaggedLabel(this, look.caption, 22, kTextColor, Anchor::kTopLeft, Vec2(pictureWidth + 30, height - 25));
    // Centred between the picture's right edge and a margin of 50 on the right. With a row 600
    // wide and a picture 100 wide, that is (100 + 15 + 600 - 50) / 2 = 332.5.
    placeTaggedLabel(this, look.title, 28, kTextColor, Anchor::kTop,
                     Vec2((pictureWidth + 15 + width - 50) / 2, height - 65));

    if (type != ReplayListItem::EVENT && type != ReplayListItem::OTHERS) addRowScore(this, formatText("%d%%", percent));
    if (item->hasUnreadCard()) addNewBadge(this, Vec2(-30, 110));
    return true;
}

// Gacha and event items must carry their record, which is read unchecked. Chapters and endings
// have no list title and get an empty one.
std::string ReplayListIcon::getCardListTitle(const ReplayListItem& item) {
    switch (item.getStoryType()) {
    case ReplayListItem::ROUTE_CARDS: return getRouteName(item.getRouteId());
    case ReplayListItem::GACHA: return item.getGachaInfo()->getName();
    case ReplayListItem::EVENT: return item.getEventInfo()->getEventName();
    case ReplayListItem::OTHERS: return "キャンペーン 他";
    default: return "";
    }
}

ReplayListIcon::Look ReplayListIcon::getLook() const {
    const std::string name = getCardListTitle(*item_);
    const RoutePictures& pictures = getRoutePictures(item_->getRouteId());
    switch (item_->getStoryType()) {
    case ReplayListItem::CHAPTER: return getChapterLook();
    case ReplayListItem::ENDINGS: return {pictures.chapters, getRouteName(item_->getRouteId()), "エンディング"};
    case ReplayListItem::ROUTE_CARDS: return {pictures.cards, name, "ネタカード"};
    case ReplayListItem::GACHA: return {"parts_gachadai.png", "ガチャ", name};
    case ReplayListItem::EVENT: return {"panel_event.png", "イベント", name};
    // The empty caption makes init leave out that label.
    default: return {"panel_etc.png", "", name};
    }
}

ReplayListIcon::Look ReplayListIcon::getChapterLook() const {
    const int routeId = item_->getRouteId(), chapterNo = item_->getChapterNo();
    // Chapter 0 is shown as the prologue without its route's name; chapter 3 gets the route's name
    // followed by " 第3章".
    return {getRoutePictures(routeId).chapters,
            chapterNo == 0 ? "プロローグ" : getRouteName(routeId) + formatText(" 第%d章", chapterNo),
            chapter_->getChapterName()};
}
