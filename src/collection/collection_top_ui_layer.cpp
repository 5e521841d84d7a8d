/*
 * Offers the ways into the replays, the album and the visitor book, with badges for what is new. A
 * click waits a moment and then sends an event for the scene's own pages, or replaces the scene
 * for the visitor book. The methods that ask the server store the fresh list first and then go on
 * through the same click handlers, so both ways end alike.
 */
#include "collection/collection_top_ui_layer.h"

#include "animation/game/flash_effect.h"
#include "collection/page_parts.h"
#include "collection/visitors/collection_visitor_scene.h"
#include "data/sql_handler.h"
#include "game_ui/screen_request.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "resource/event_names.h"
#include "ui/run_after.h"

using json11::Json;
using namespace PageParts;

namespace {
// These names find both the button and the tile that carries its badge, so they have to match the
// layout.
constexpr const char* kReplayEntry = "b_illust_replay_set";
constexpr const char* kAlbumEntry = "b_illust_album_set";
constexpr const char* kBookEntry = "b_illust_zukan_set";
// In seconds, from the click to the event or the change of scene.
constexpr float kOpenDelay = 0.4f;
} // namespace

bool CollectionTopUILayer::init(int maxTutorialStep) {
    if (!CollectionUILayer::init(TOP)) return false;
    addBlockingButton(kReplayEntry, BUTTON_COLLECTION_REPLAY, [this] { onReplayHallBtnClicked(); });
    addBlockingButton(kAlbumEntry, BUTTON_COLLECTION_ALBUM, [this] { onStillAlbumBtnClicked(); });
    // Before STEP_FEVER the book's entry shows its locked look and gets no button, so it can't be
    // clicked.
    if (maxTutorialStep < STEP_FEVER) mainNode_->getNode(kBookEntry)->setVisibleLayerOnly(ButtonLook::kLocked, true);
    else addBlockingButton(kBookEntry, BUTTON_COLLECTION_VISITORS, [this] { onVisitorBookBtnClicked(); });
    setNewIcon();
    return true;
}

// Can be called again after the lists change, since showBadge replaces what is there.
void CollectionTopUILayer::setNewIcon() {
    showBadge(kReplayEntry, Vec2(145, 103), ItemManager::getInstance()->isCollectionReplayIsNew());
    showBadge(kAlbumEntry, Vec2(145, 82), ItemManager::getInstance()->existsNewStill());
    showBadge(kBookEntry, Vec2(145, 85), CaravanManager::getInstance()->existNewVisitor());
}

void CollectionTopUILayer::showBadge(const char* entry, Vec2 position, bool isNew) {
    Node* tile = mainNode_->getCCNode(entry);
    if (!tile) return;
    // Removing the old badge first keeps repeated calls from stacking badges and clears one whose
    // entry is no longer new.
    Stage::remove(tile->getChildByType<FlashEffect>());
    // The name tells the badges apart: the album's is "new_on_b_illust_album_set".
    if (isNew) addNewBadge(tile, position)->setName(formatText("new_on_%s", entry));
}

void CollectionTopUILayer::onReplayHallBtnClicked() {
    // Asks for the main tab; a replay page that exists already keeps the tab it had.
    dispatchAfter(this, kOpenDelay, Events::kCollectionShowReplayMain);
}

void CollectionTopUILayer::onStillAlbumBtnClicked() {
    dispatchAfter(this, kOpenDelay, Events::kCollectionShowStillMain);
}

void CollectionTopUILayer::onVisitorBookBtnClicked() {
    // The visitor book isn't a page of this scene, so no event is sent and the whole scene is
    // replaced.
    runAfter(this, kOpenDelay, [] { EnviromentUtils::replaceScene(CollectionVisitorScene::createScene()); });
}

// ---- with a fresh list from the server ----------------------------------------------------------------------------

void CollectionTopUILayer::getReplayListAPI() {
    ScreenRequest(this, GetReplayListAPI::create())
        .store([](const Json& reply) {
            // A reply without an array leaves the known list untouched.
            if (reply["storyList"].is_array()) ScenarioManager::getInstance()->setReplayNew(reply["storyList"]);
        })
        .onReply([this](const Json&) { onReplayHallBtnClicked(); })
        .send();
}

void CollectionTopUILayer::getStillListAPI() {
    ScreenRequest(this, GetStillListAPI::create())
        .store([](const Json& reply) {
            if (reply["stillList"].is_array()) ItemManager::getInstance()->setStillData(reply["stillList"]);
        })
        .onReply([this](const Json&) { onStillAlbumBtnClicked(); })
        .send();
}

void CollectionTopUILayer::getVisitorListAPI() {
    ScreenRequest(this, GetVisitorListAPI::create())
        .store([](const Json& reply) {
            if (!reply["visitorList"].is_array()) return;
            // The reply goes into the database first, and the manager's map is then filled from
            // there, so the order matters.
            SQLHandler::setVisitorData(reply["visitorList"]);
            SQLHandler::getVisitorData(&CaravanManager::getInstance()->getVisitorDataMap());
        })
        .onReply([this](const Json&) {
            LoadingLayer::show(); // goes with the scene
            // Uses the button's path, so the opening delay applies here too.
            onVisitorBookBtnClicked();
        })
        .send();
}
