/*
 * Shows one character's stills of one tab as a grid of thumbnails. The page copies the list of
 * stills and passes it to its list view, which makes a tappable cell for an owned still and a bare
 * frame for the others. A tap sends the still's record with an event after a short wait, and the
 * back button returns to the album tab that the page was opened from. Badges are taken off one at
 * a time by still id, without rebuilding the list.
 */
#include "collection/album/collection_still_thumbnail_layer.h"

#include "animation/game/flash_effect.h"
#include "collection/album/collection_still_layer.h"
#include "collection/page_parts.h"
#include "engine/engine.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "ui/run_after.h"

using namespace PageParts;

namespace {
constexpr const char* kThumbnailArchive = "still/ruvo_st_icon";
}

// ---- the list -----------------------------------------------------------------------------------------------------

bool CollectionStillThumbnailListView::init(const RecordList<StillInfo>& stills) {
    stills_ = stills;
    scrollBarX_ = 580;
    return BaseListView::init(kListHeight, kCellHeight);
}

void CollectionStillThumbnailListView::createListItems() {
    int index = 0;
    for (StillInfo* still : stills_) {
        // The index moves on for every still, even if its icon can't be made, so a cell's place
        // depends only on the still's position in the list.
        const Vec2 position = getCellPosition(index++);
        const bool isOwned = ItemManager::getInstance()->haveStill(still->getStillId());
        Sprite* icon = createStillThumbnailIcon(still, isOwned);
        if (!icon) continue;
        // An empty frame goes straight into the container and not into the menu, so it can't be
        // tapped.
        if (!isOwned) {
            icon->setPosition(position);
            container_->addChild(icon);
            continue;
        }
        MenuItem* item = addItem(icon, icon, position, [this, still](Ref*) { onThumbnailTapped(still); });
        // The tag is what removeNewIcon searches by, so it has to be the still's id.
        item->setTag(still->getStillId());
        item->setName(formatText("still_%d", still->getStillId()));
    }
}

Sprite* CollectionStillThumbnailListView::createStillThumbnailIcon(const StillInfo* still, bool isOwned) const {
    Sprite* frame = Sprite::createWithSpriteFrameName("parts_stillsam_0.png");
    // An unowned still gets the frame alone, with neither picture nor badge. If the picture of an
    // owned one can't be loaded, its cell stays usable with just the frame.
    if (!frame || !isOwned) return frame;
    if (Sprite* picture = XSprite::create("image/pic/" + still->getThumbnailFileName())) {
        picture->setPosition(frame->getContentSize().width / 2, frame->getContentSize().height / 2);
        frame->addChild(picture);
    }
    if (ItemManager::getInstance()->isStillIsNew(still->getStillId())) addNewBadge(frame, Vec2(-15, 180));
    return frame;
}

// The back button waits too: it would take the page away from under the viewer.
void CollectionStillThumbnailListView::onThumbnailTapped(StillInfo* still) {
    Stage::dispatch(Events::kTouchDisable);
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    // Only the pointer is captured, so the record must still exist when the 0.4 seconds are over.
    runAfter(this, 0.4f, [this, still] { Stage::dispatch(Events::kCollectionShowStill, still); });
}

// Only owned stills have an item in the menu; for another id the search gives null and nothing
// happens. The cast holds because addItem puts nothing but MenuItemSprite into the menu. The badge
// was not kept when it was added, so it is found by its type.
void CollectionStillThumbnailListView::removeNewIcon(int stillId) {
    if (const auto* item = static_cast<MenuItemSprite*>(menu_->getChildByTag(stillId)))
        Stage::remove(item->getNormalImage()->getChildByType<FlashEffect>());
}

// ---- the page -----------------------------------------------------------------------------------------------------

CollectionStillThumbnailLayer::CollectionStillThumbnailLayer() {
    // Loading here and unloading in the destructor keeps the two calls paired even when init
    // fails.
    CpkManager::getInstance()->loadCpk(kThumbnailArchive);
}

CollectionStillThumbnailLayer::~CollectionStillThumbnailLayer() {
    CpkManager::getInstance()->unloadCpk(kThumbnailArchive);
}

bool CollectionStillThumbnailLayer::init(COLLECTION_TYPE tab, const CharaInfo* chara,
                                         const RecordList<StillInfo>& stills, const std::string& summary) {
    if (!CollectionBaseLayer::init(STILL_THUMBNAIL)) return false;
    // The tab and the stills come before showList, which calls createListView and so reads
    // stills_.
    tab_ = tab;
    stills_ = stills;
    fillHeader(mainNode_->getCCNode("panel_detail"), StillListIcon::getCharaName(chara), summary);
    addBlockingButton(kBackButton, BUTTON_CLOSE, [this] { onBackBtnClicked(); });
    showList();
    return true;
}

void CollectionStillThumbnailLayer::removeNewIcon(int stillId) {
    // The cast holds because createListView makes no other kind of list for this page.
    static_cast<CollectionStillThumbnailListView*>(listView_.get())->removeNewIcon(stillId);
}

void CollectionStillThumbnailLayer::onBackBtnClicked() {
    // Keeps a thumbnail from being tapped during the 0.2 seconds before the page changes.
    setListEnabled(false);
    dispatchAfter(this, 0.2f,
                  tab_ == COLLECTION_EVENT ? Events::kCollectionShowStillEvent : Events::kCollectionShowStillMain);
}
