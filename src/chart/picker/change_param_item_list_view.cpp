/*
 * Lists the owned items that move one value in the wanted direction, and counts how many of each
 * the player chooses. A row changes just its own count and then sends an event; the refresh() that
 * follows adds up all rows and locks or unlocks their buttons by the common total. The rows start
 * locked until createListButton() is called.
 */
#include "chart/picker/change_param_item_list_view.h"

#include "app/base_scene.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "rules/efficacy.h"
#include "ui/placing.h"

#include <cstdlib>

namespace {
constexpr const char* kMinus = "b_minus_v_set";
constexpr const char* kPlus = "b_plus_v_set";
constexpr int kViewHeight = 290;
constexpr int kRowHeight = 140;
}

// ---- a row --------------------------------------------------------------------------------------------

bool ChangeLoveRuvoListItem::init(CHANGE_PARAM param, ItemData* owned, ItemInfo* item) {
    const auto* efficacies = item ? ItemManager::getInstance()->getItemEfficacyInfos(item->getItemId()) : nullptr;
    // A failed init makes create() return null, so the list gets no row for an item without an
    // effect.
    if (!owned || !efficacies || efficacies->empty()) return false;
    param_ = param;
    item_ = item;
    ownedCount_ = owned->getItemCnt();
    changePerItem_ = efficacies->back()->getEfficacyValue(); // the last one counts
    return initRow(CHART_UI_PICKER_ROW);
}

void ChangeLoveRuvoListItem::resetUi() {
    Node* ground = mainNode_->getCCNode("karalayer");
    Sprite* icon = Sprite::createWithSpriteFrameName(item_->getIconImgFile());
    if (ground && icon) {
        icon->setScale(0.3f);
        icon->setPosition(0, 5);
        ground->addChild(icon);
    }
    // The text names the direction itself, so the negative change of RUVO is printed without its
    // sign.
    const char* effect = param_ == CHANGE_LOVE ? "1個消費でLOVE度%dアップ" : "1個消費でRUVO度%dダウン";
    placeLabel(ground, formatText(effect, std::abs(changePerItem_)), 22, kTextColor, Anchor::kBottomLeft,
               Vec2(-40, 33));
    placeLabel(ground, formatText("（所持数%d）", ownedCount_), 22, kTextColor, Anchor::kBottomRight, Vec2(480, 33));
    countLabel_ = placeLabel(ground, "0", 40, kTextColor, Anchor::kMiddle, Vec2(330, -18));
}

void ChangeLoveRuvoListItem::createButton() {
    addButton(kMinus, BUTTON_LEFT, [this] { changeCount(-1); });
    addButton(kPlus, BUTTON_RIGHT, [this] { changeCount(+1); });
    // Stays so until the list's createListButton() enables the rows.
    setEnabled(false);
}

void ChangeLoveRuvoListItem::changeCount(int delta) {
    // Keeps the count between 0 and the owned number, whatever state the buttons are in.
    if (count_ + delta < 0 || count_ + delta > ownedCount_) return;
    count_ += delta;
    countLabel_->setString(std::to_string(count_));
    const bool onChart = BaseScene::getCurrentSceneType() == SCENE_CHART;
    // Sent after the count has changed, since the refresh reads it. The event depends on the scene
    // in which the picker is open.
    Stage::dispatch(onChart ? Events::kChartRefreshLoveRuvoChange : Events::kMapRefreshLoveRuvoChange);
}

void ChangeLoveRuvoListItem::setButtonEnable(int projected, int limit) {
    // Plus stays open while the total is short of the limit, so the last item may overshoot. With
    // LOVE 50, a limit of 70 and items of 15, one gives 65 and a second may be added; at 80 plus
    // is locked.
    const bool shortOfLimit = param_ == CHANGE_LOVE ? projected < limit : projected > limit;
    showButton(kMinus, count_ > 0);
    showButton(kPlus, count_ < ownedCount_ && shortOfLimit);
}

void ChangeLoveRuvoListItem::showButton(const char* name, bool enabled) {
    mainNode_->setButtonEnabled(name, enabled);
    mainNode_->getNode(name)->setVisibleLayerOnly(ButtonLook::kLocked, !enabled);
}

std::optional<ChangeParamItemInfo> ChangeLoveRuvoListItem::createItemInfo() const {
    if (count_ < 1) return std::nullopt;
    return ChangeParamItemInfo{item_, count_};
}

// ---- the list -----------------------------------------------------------------------------------------

bool ChangeParamItemListView::init(CHANGE_PARAM param, int openingValue, int limit) {
    param_ = param;
    openingValue_ = openingValue;
    limit_ = limit;
    scrollBarX_ = 598;
    return BaseListView::init(kViewHeight, kRowHeight);
}

int ChangeParamItemListView::getListItemCnt() {
    const int wanted = param_ == CHANGE_LOVE ? rules::kRaisesLove : rules::kLowersRuvo;
    auto* inventory = ItemManager::getInstance();
    // Built from nothing each time, so asking again doesn't list an item twice.
    items_.clear();
    for (const auto& [itemId, owned] : inventory->getItemDataMap()) {
        const ItemInfo* item = inventory->getItemInfo(itemId);
        // Used-up items, items without a master record and those of another type are passed over
        // before the effect is compared.
        if (owned->getItemCnt() <= 0 || !item || item->getItemType() != rules::kEffectItem) continue;
        if (inventory->getItemEfficacyType(itemId) != wanted) continue;
        items_.push_back(owned);
    }
    return static_cast<int>(items_.size());
}

void ChangeParamItemListView::createListItems() {
    const float x = items_.size() < 3 ? 5 : 0; // more of them make room for the scroll bar
    // The first row stands at -290 - 70 - 405 = -765, less the margin. A single row goes down by a
    // further 70, half a row's height.
    float y = -kViewHeight - (kRowHeight / 2 + itemMargin_) - 405;
    if (items_.size() == 1) y -= kRowHeight / 2;
    for (const auto& owned : items_) {
        ItemInfo* item = ItemManager::getInstance()->getItemInfo(owned->getItemId());
        auto* row = ChangeLoveRuvoListItem::create(param_, owned, item);
        // Passed over before y moves, so a missing row leaves no gap.
        if (!row) continue;
        row->setList(this);
        row->setPosition(x, y);
        container_->addChild(row);
        rows_.emplace_back(row);
        y -= kRowHeight;
    }
    updateJem();
}

void ChangeParamItemListView::createListButton() {
    setEnabled(true);
    // Enabling comes first; this then sets each plus and minus by the counts.
    refresh();
}

void ChangeParamItemListView::setEnabled(bool enabled) {
    BaseListView::setEnabled(enabled);
    for (const auto& row : rows_) row->setEnabled(enabled);
}

void ChangeParamItemListView::refresh() {
    // Added up anew from all rows, so repeated calls don't let the sum drift.
    changeValue_ = 0;
    for (const auto& row : rows_) changeValue_ += row->getChangeValue();
    updateJem();
}

void ChangeParamItemListView::updateJem() {
    // Every row gets the same total, so reaching the limit with one item locks plus on the others
    // too. The sum is used as it stands and isn't added up again.
    for (const auto& row : rows_) row->setButtonEnable(openingValue_ + changeValue_, limit_);
}

// Keeps the order of the rows and leaves out those with a count of 0. An empty result means
// nothing was chosen.
std::vector<ChangeParamItemInfo> ChangeParamItemListView::createItemInfoList() const {
    std::vector<ChangeParamItemInfo> chosen;
    for (const auto& row : rows_) {
        if (const auto info = row->createItemInfo()) chosen.push_back(*info);
    }
    return chosen;
}
