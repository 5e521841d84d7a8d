/*
 * Runs the album: a still page with two tabs, the thumbnails of one character, and a viewer above
 * them. The tabs' summaries are computed here and reach the page through pointers. A still opened
 * through dropStillIsNew goes to the server first; on the reply the thumbnail's badge is removed
 * and the viewer opens. While the viewer is up the controller is hidden, and closeStill brings it
 * back.
 */
#include "collection/album/collection_still_thumbnail_layer.h"
#include "collection/collection_scene.h"
#include "collection/page_parts.h"
#include "game_ui/screen_request.h"
#include "game_ui/still_layer.h"
#include "manager/item_manager.h"
#include "net/requests.h"
#include "resource/event_names.h"

#include <algorithm>

using json11::Json;

namespace {

int countOwned(const RecordList<StillInfo>& stills) {
    return static_cast<int>(std::ranges::count_if(
        stills, [](const auto& still) { return ItemManager::getInstance()->haveStill(still->getStillId()); }));
}

} // namespace

void CollectionScene::showStillLayer(COLLECTION_TYPE tab) {
    hydeAllLayer();
    // The page is built once and then only refreshed, so tab matters on the first visit alone.
    if (stillLayer_) {
        stillLayer_->refresh();
        showLayer(stillLayer_);
    } else {
        // Comes before create, because the page is handed pointers to both tabs and their
        // summaries.
        setStillGetPer();
        stillLayer_ =
            CollectionStillLayer::create(tab == COLLECTION_MAIN, &masters_.charas, &mainStills_, &eventStills_);
        addChild(stillLayer_, kPageZ);
    }
    leaveTopLayerFor(stillLayer_);
}

void CollectionScene::setStillGetPer() {
    // Main stills are summed up as a percentage of the group, event stills as a bare count.
    for (const auto& [charaId, stills] : masters_.mainStills)
        mainStills_.summaries[charaId] = PageParts::percentOf(countOwned(stills), static_cast<int>(stills.size()));
    for (const auto& [charaId, stills] : masters_.eventStills) eventStills_.summaries[charaId] = countOwned(stills);
}

void CollectionScene::showStillThumbnail(COLLECTION_TYPE tab, int charaId) {
    const StillTab& album = tab == COLLECTION_MAIN ? mainStills_ : eventStills_;
    const auto* stills = findGroup(*album.stills, charaId);
    // Returns before hydeAllLayer, so a character without stills leaves the present page in place.
    if (!stills) return setModalLayer(false);
    hydeAllLayer();
    addChild(CollectionStillThumbnailLayer::create(tab, findRecord(masters_.charas, charaId), *stills,
                                                   album.describeSummary(charaId)),
             kPageZ, kThumbnailsTag);
}

// The server hears of every still that is opened, new or not.
void CollectionScene::dropStillIsNew(StillInfo* still) {
    const int stillId = still->getStillId();
    ScreenRequest(this, DropStillIsNewAPI::create(stillId))
        .store([stillId](const Json&) {
            auto* inventory = ItemManager::getInstance();
            if (inventory->isStillIsNew(stillId)) inventory->setStillData(stillId, false);
        })
        .onReply([this, still](const Json&) {
            // The thumbnail page may be gone when the reply comes; the viewer opens either way.
            if (auto* page = getChildByType<CollectionStillThumbnailLayer>()) page->removeNewIcon(still->getStillId());
            showStill(still);
        })
        .send();
}

void CollectionScene::showStill(StillInfo* still) {
    closeStill();
    controller_->setVisible(false);
    stillViewer_ = StillLayer::create(still, StillLayer::kViewer, [](Ref* sender) {
        auto* viewer = static_cast<StillLayer*>(sender);
        // Disabled at once, since the viewer stays on screen for another 0.4 seconds before the
        // event is sent.
        viewer->setEnabled(false);
        PageParts::dispatchAfter(viewer, 0.4f, Events::kCollectionCloseStill);
    });
    addChild(stillViewer_, kPageZ);
    setModalLayer(false);
}

void CollectionScene::closeStill() {
    if (!stillViewer_) return;
    // The member is emptied first, while the temporary keeps the viewer alive until it has been
    // removed.
    std::exchange(stillViewer_, nullptr)->removeFromParent();
    controller_->setVisible(true);
}
