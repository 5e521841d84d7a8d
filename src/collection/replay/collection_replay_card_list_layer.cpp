/*
 * Shows the topic cards of one ReplayListItem as a page with a header, a back button and a list.
 * The page hands its item to the list view, which makes a row for each story, and the row asks the
 * item manager whether the card is owned. A tap turns the story id into a card id and sends it as
 * an event, while the way back depends on the item's story type. The page and the list each hold
 * the item in a RefPtr, which has to be set before the rows are built.
 */
#include "collection/replay/collection_replay_card_list_layer.h"

#include "collection/page_parts.h"
#include "collection/replay/replay_list_icon.h"
#include "engine/engine.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"

using namespace PageParts;

// ---- a row --------------------------------------------------------------------------------------------------------

bool CardListIcon::init(StoryInfo* story) {
    // The background frame gives the row its size, from which the positions below are worked out,
    // so nothing can be placed without it.
    if (!initWithSpriteFrameName("panel_l_white2.png")) return false;
    story_ = story;
    auto* inventory = ItemManager::getInstance();
    const int storyId = story->getStoryId();
    const TopicCardInfo* card = inventory->getCardInfo(inventory->getCardId(storyId));
    const auto [width, height] = getContentSize();

    // The picture starts at 15, so adding 30 to its width leaves a gap of 15: one that is 100 wide
    // ends at 115 and the text starts at 130.
    const float textLeft = addCardPicture(card) + 30;
    if (story->getIsVoice()) placeFrame(this, "icon_speak_p.png", Vec2(25, 22), Anchor::kBottomLeft);
    if (story->getIsStill()) placeFrame(this, "icon_camera_p.png", Vec2(80, 22), Anchor::kBottomLeft);

    if (inventory->haveStoryCard(storyId)) {
        placeFrame(this, FileNames::kRightArrow, Vec2(573, height / 2 + 2), Anchor::kRight);
        addText(story->getName(), textLeft, true);
        // The badge marks an owned card whose story has not been read in any playthrough.
        if (!ScenarioManager::getInstance()->checkAlreadyTotalRead(storyId)) addNewBadge(this, Vec2(-30, 110));
    } else {
        // A missing card and a card without a condition both end in the question marks.
        addText(card && !card->getCondition().empty() ? card->getCondition() : " ? ? ? ", textLeft, false);
        placeFrame(this, "panel_l_rock.png", Vec2(width / 2, height / 2));
    }
    return true;
}

float CardListIcon::addCardPicture(const TopicCardInfo* card) {
    const Vec2 position(15, getContentSize().height / 2);
    const Sprite* picture = card ? placeFrame(this, card->getCardIconImgFile(), position, Anchor::kLeft) : nullptr;
    // Stands in when there is no card or its frame cannot be placed. If this fails too, the width
    // is 0 and the text starts at 30.
    if (!picture) picture = placeFrame(this, "parts_panel_xcard.png", position, Anchor::kLeft);
    return picture ? picture->getContentSize().width : 0;
}

void CardListIcon::addText(const std::string& text, float x, bool isOwned) {
    constexpr float kWidestTitle = 370, kSmallSize = 24;
    const float height = getContentSize().height;
    Label* label = placeTaggedLabel(this, text, 28, kTextColor, Anchor::kTopLeft, Vec2(x, height - 65));
    // Only an owned card's title is wrapped, and only when it is too wide; the text of a locked
    // row keeps its own line breaks.
    if (isOwned && label->getContentSize().width > kWidestTitle) label->setWidth(kWidestTitle);
    // Counted after the wrap, which may have added lines. A single line stays where it was placed.
    const int lines = label->getStringNumLines();
    if (lines <= 1) return;

    // A title of two lines keeps size 28, while a condition of two lines drops to 24. From three
    // lines on, both drop to 24 and the lines also move closer together.
    if (lines > 2 || !isOwned) label->setFontSize(kSmallSize);
    if (lines > 2) label->setLineHeight(label->getLineHeight() * 0.85f);
    label->setAnchorPoint(Anchor::kLeft);
    // Several lines are placed by their middle instead of their top, 12 below the row's middle for
    // two lines and 4 below it for more.
    label->setPositionY(height / 2 - (lines > 2 ? 4 : 12));
}

// ---- the list -----------------------------------------------------------------------------------------------------

bool CollectionReplayCardListView::init(ReplayListItem* item) {
    // Set before the inherited init, because getListItemCnt and createListItems both read it.
    item_ = item;
    scrollBarX_ = 615;
    return BaseListView::init(kListHeight, kRowHeight);
}

void CollectionReplayCardListView::createListItems() {
    if (item_->getStories().empty()) return showNoItemMessage(0);
    int index = 0;
    for (const auto& [storyId, story] : item_->getStories()) {
        CardListIcon* icon = CardListIcon::create(story);
        // The index moves on only for a row that was created, so a failed one leaves no gap. The
        // id is copied, as the loop's binding is gone by the time of a tap.
        if (icon) addItem(icon, icon, getRowPosition(index++), [this, id = storyId](Ref*) { onListItemClicked(id); });
    }
}

void CollectionReplayCardListView::onListItemClicked(int storyId) {
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    const auto* inventory = ItemManager::getInstance();
    // A row without its card plays the sound but sends nothing.
    if (inventory->haveStoryCard(storyId))
        Stage::dispatch(Events::kCollectionSelectReplayCard, inventory->getCardId(storyId));
}

// ---- the page -----------------------------------------------------------------------------------------------------

bool CollectionReplayCardListLayer::init(ReplayListItem* item) {
    if (!CollectionBaseLayer::init(REPLAY_CARD_LIST)) return false;
    item_ = item;
    addBlockingButton(kBackButton, BUTTON_CLOSE, [this] { onBackBtnClicked(); });
    // Has to follow the assignment of item_, which createListView passes on to the list.
    showList();
    const int type = item->getStoryType();
    // Other types pass an empty text, for which fillHeader leaves out the figure.
    const bool showsPercent = type == ReplayListItem::ROUTE_CARDS || type == ReplayListItem::GACHA;
    fillHeader(mainNode_->getCCNode("panel_detail"), ReplayListIcon::getCardListTitle(*item),
               showsPercent ? formatText("%d%%", item->getPercent()) : "");
    return true;
}

void CollectionReplayCardListLayer::onBackBtnClicked() {
    // Keeps a row from being tapped during the 0.3 seconds before the page changes.
    setListEnabled(false);
    const bool isMain = ReplayListItem::isMainStory(item_->getStoryType());
    dispatchAfter(this, 0.3f, isMain ? Events::kCollectionShowReplayMain : Events::kCollectionShowReplayEvent);
}
