/*
 * Builds the popup that shows what a visitor's fan levels bring. The layer sets up the popup,
 * places the list over a panel of the layout and adds the close button. The list copies its
 * bonuses in init before the base class's init runs, because both the row count and the rows come
 * from that copy. Each row is then made from one bonus: getLook picks icon and text, and the fan's
 * own state decides whether the row is marked as obtained.
 */
#include "collection/visitors/fan_bonus_list_layer.h"

#include "collection/page_parts.h"
#include "engine/engine.h"
#include "manager/item_manager.h"
#include "ui/draw_manager.h"

using namespace PageParts;

namespace {

constexpr int kBonusListHeight = 700;
constexpr int kBonusRowHeight = 164;
// Slightly taller than kBonusRowHeight: rows set 164 apart overlap by 6.
const Size kRowSize{560, 170};
constexpr float kTextLeft = 170;

struct BonusLook {
    std::string icon;
    std::string text;
};

// For a card the value is an id, so icon and name come from the card's record. An unknown id gives
// an empty look, and the row then shows only its heading.
BonusLook getLook(const FanBonus& bonus) {
    switch (bonus.type) {
    case FanBonus::CHARIN: return {"parts_charin.png", formatText("買物額 +%d", bonus.value)};
    case FanBonus::HEART: return {"parts_visitorlove.png", formatText("愛情度 +%d", bonus.value)};
    case FanBonus::JEM: return {"parts_jem.png", formatText("ジェム %d個", bonus.value)};
    case FanBonus::CARD: break;
    }
    const TopicCardInfo* card = ItemManager::getInstance()->getCardInfo(bonus.value);
    return card ? BonusLook{card->getCardIconImgFile(), card->getName()} : BonusLook{};
}

} // namespace

bool FanBonusListView::init(VisitorData* fan, const FanTable& table) {
    fan_ = fan;
    bonuses_ = table.getBonuses();
    scrollBarX_ = 610;
    return BaseListView::init(kBonusListHeight, kBonusRowHeight);
}

void FanBonusListView::createListItems() {
    float y = viewHeight_;
    for (const FanBonus& bonus : bonuses_) {
        // Stepping down before placing puts the first bonus at the top: with a view of 492 and
        // rows of 164 they land at 328, 164 and 0.
        y -= itemHeight_;
        Node* row = createListIcon(bonus);
        row->setAnchorPoint(Anchor::kBottomLeft);
        row->setPosition(40, y);
        container_->addChild(row);
        // Compares addresses, not contents, so only the last row goes without a dotted line.
        if (&bonus != &bonuses_.back()) placeFrame(container_, "dot_green1.png", Vec2(50, y - 4), Anchor::kBottomLeft);
    }
}

Node* FanBonusListView::createListIcon(const FanBonus& bonus) const {
    Sprite* row = DrawManager::getInstance()->createSprite(kRowSize.width, kRowSize.height, kWhite, 0, 0, nullptr);
    const float middle = kRowSize.height / 2;
    const BonusLook look = getLook(bonus);

    const std::string when = formatText("Lv%d%s", bonus.level, bonus.onReaching ? " 到達" : " 上限解放");
    Label* heading = placeTaggedLabel(row, when, 22, kPink, Anchor::kTopLeft, Vec2(kTextLeft, 0));
    // The label hangs from its top edge, so one line height above the middle makes it rest on the
    // middle.
    heading->setPositionY(middle + heading->getLineHeight());
    Label* text = placeTaggedLabel(row, look.text, 20, kTextColor, Anchor::kTopLeft, Vec2(kTextLeft, 0));
    text->setPositionY(middle - (text->getLineHeight() - text->getFontSize()) / 2);

    if (!look.icon.empty()) scaleToBox(placeFrame(row, look.icon, Vec2(5, 5), Anchor::kBottomLeft), Size(160, 160));
    if (bonus.isObtainedBy(*fan_)) placeFrame(row, "parts_get2.png", Vec2(75, 85));
    return row;
}

bool FanBonusListLayer::init(VisitorData* fan, const FanTable& table) {
    if (!PopupLayer::init(CollectionUILayer::getLayoutFile(CollectionUILayer::FAN_BONUS_LIST), 40)) return false;
    createFanBonusList(fan, table);
    createButton();
    return true;
}

void FanBonusListLayer::createButton() {
    addButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
}

void FanBonusListLayer::createFanBonusList(VisitorData* fan, const FanTable& table) {
    const Node* panel = mainNode_->getCCNode("puw_ll");
    if (table.levels.empty() || !panel) return;
    Node* holder = FanBonusListView::create(fan, table)->createHolder(Size(616, 786));
    // The holder is a child of content_, not of the panel, so the panel's point has to go through
    // world coordinates.
    holder->setPosition(panel->convertToWorldSpace(Vec2(-15, 175)));
    content_->addChild(holder);
}
