/*
 * Fills a scrolling list with the news entries that are to be shown, one tappable row each, with a
 * badge on those still new. The records are read once in init and the rows are built from them. A
 * tap passes the entry to the callback given at creation, then marks it as read and hides its
 * badge.
 */
#include "option/news/news_list_view.h"

#include "animation/game/flash_effect.h"
#include "data/sql_handler.h"
#include "option/boxed_label.h"
#include "resource/audio_manager.h"
#include "ui/placing.h"

namespace {

constexpr int kViewHeight = 860, kRowHeight = 170;

void addTitleAndDate(Node* row, const InformationInfo& entry) {
    placeBoxedLabel(row, entry.getTitle(), 26, kTextColor, Rect(19, 59, 420, 30));
    Label* date = placeLabel(row, entry.getUpdateDt(), 22, kPaleViolet, Anchor::kBottomLeft, Vec2(19, 12));
    date->setDimensions(400, 80);
    date->setAlignment(TextHAlignment::RIGHT, TextVAlignment::BOTTOM);
}

} // namespace

bool NewsListView::init(Selected selected) {
    selected_ = std::move(selected);
    scrollBarX_ = 615;
    SQLHandler::getInformationData(&entries_);
    // Filtered before the base class starts, so that the row count and the rows built agree.
    std::erase_if(entries_, [](const auto& entry) { return !entry->checkShowItem(); });
    return BaseListView::init(kViewHeight, kRowHeight);
}

void NewsListView::createListItems() {
    float bottom = kViewHeight;
    // Each row's foot lies 170 below the one before: 690, 520, 350 and so on, below zero from the
    // sixth row.
    for (const auto& entry : entries_) addEntry(entry, bottom -= kRowHeight);
}

void NewsListView::addEntry(InformationInfo* entry, float bottom) {
    Sprite* ground = Sprite::createWithSpriteFrameName("panel_totsu_news.png");
    auto* row = MenuItemSprite::create(ground, ground);
    row->setAnchorPoint(Anchor::kBottom);
    row->setPosition(320, bottom + 4);
    menu_->addChild(row);
    addTitleAndDate(row, *entry);

    // Stays null for an entry already read, and the tap below allows for that.
    Node* newMark = entry->checkShowNew() ? FlashEffect::create(kNewBadge) : nullptr;
    if (newMark) {
        newMark->setName("new_mark");
        newMark->setAnchorPoint(Anchor::kBottomLeft);
        newMark->setPosition(-30, 80);
        row->addChild(newMark);
    }
    row->setCallback([this, entry, newMark](Ref*) { onEntryClicked(entry, newMark); });
}

void NewsListView::onEntryClicked(InformationInfo* entry, Node* newMark) {
    if (selected_) {
        // Whether it was new is taken from the badge before it is hidden below, so a second tap on
        // the same row reports false.
        selected_(entry->getTitle(), entry->getUpdateDt(), entry->getId(), newMark && newMark->isVisible());
        AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    }
    entry->readInfo();
    if (newMark) newMark->setVisible(false);
}
