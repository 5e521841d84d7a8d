/*
 * Builds the lock dialogs and runs the life they share. A factory picks the subclass from the type
 * and the story's lock; init then loads its layout and plays the appear state, after which the
 * idle state is shown and the buttons are made. A change of state goes through changeActorNode,
 * which points mainNode_ at the shown state and has resetUi fill it again, so resetUi runs before
 * createButton.
 */
#include "map/locks/map_dialog_layer2.h"

#include "manager/stage.h"
#include "map/locks/lock_dialogs.h"
#include "map/locks/story_lock.h"
#include "map/map_drawing.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"

MapDialogLayer2* MapDialogLayer2::create(MAP_DIALOG_TYPE type, ScenarioInfo* story) {
    MapDialogLayer2* dialog = createMapDialogLayer(type, story);
    if (!dialog) return nullptr;
    // Handed to the autorelease pool before init, so a dialog whose init fails is freed without a
    // delete here.
    dialog->autorelease();
    return dialog->init(type, story) ? dialog : nullptr;
}

MapDialogLayer2* MapDialogLayer2::create(MAP_DIALOG_TYPE type, const std::vector<int>& lockStoryIds) {
    return createObject<DuplicateLockDialogLayer>(type, lockStoryIds);
}

MapDialogLayer2* MapDialogLayer2::createMapDialogLayer(MAP_DIALOG_TYPE type, ScenarioInfo* story) {
    if (type == DIALOG_ALL_MISSIONS_CLEARED) {
        AudioManager::getInstance()->playSe(SE_REWARD);
        return new ClearedAllMissionDialogLayer;
    }
    // Looked up only now because the notice above needs no story. From here on a null story, or
    // one without an exposed condition, gives no dialog.
    const ScenarioProceedInfo* lock = story ? StoryLock::getCondition(story->getStoryId()) : nullptr;
    if (!lock) return nullptr;
    if (type == DIALOG_MISSION_LOCK) return new MissionLockDialogLayer;
    if (type != DIALOG_LOCK && type != DIALOG_LOCK_FELL) return nullptr;
    // The alert advises to use magic and items, which don't open a lock of this kind.
    const bool isOther = StoryLock::getKind(lock) == StoryLock::Kind::OTHER;
    if (StoryLock::getRouteCharaId(story->getStoryId()) && !isOther) return new AlertLockDialogLayer;
    return new NormalLockDialogLayer;
}

bool MapDialogLayer2::init(MAP_DIALOG_TYPE type, const std::vector<int>& lockStoryIds) {
    // Stored before init, which already reaches resetUi through fadeIn.
    setLockStoryList(lockStoryIds);
    return init(type, static_cast<ScenarioInfo*>(nullptr));
}

bool MapDialogLayer2::init(MAP_DIALOG_TYPE type, ScenarioInfo* story) {
    dialogType_ = type;
    story_ = story;
    if (story) lock_ = StoryLock::getCondition(story->getStoryId());
    if (!BaseLayer::init()) return false;
    addChild(ModalLayer::create(), -1);
    actor_ = createActor(getXMLFileName());
    if (actor_->getSceneName().empty()) return false;

    fadeIn([this] {
        changeActorNode(LayoutState::kIdle);
        createButton();
    });
    AudioManager::getInstance()->playSe(getOpenSeType());
    return true;
}

// ---- states -------------------------------------------------------------------------------------

void MapDialogLayer2::fadeIn(Callback done) { playState(LayoutState::kAppear, std::move(done)); }
void MapDialogLayer2::fadeOut(Callback done) { playState(LayoutState::kExit, std::move(done)); }

void MapDialogLayer2::playState(const char* state, Callback done) {
    playAnew(std::move(done));
    changeActorNode(state);
}

void MapDialogLayer2::changeActorNode(const std::string& state) {
    actor_->getFLNode()->setVisibleLayerOnly(state, true);
    mainNode_ = actor_->getNode(state);
    rebuildUi();
}

void MapDialogLayer2::rebuildUi() {
    // The exchange empties the member first, so what resetUi adds is collected afresh, while the
    // temporary list keeps the old nodes alive until they are removed.
    for (const auto& node : std::exchange(addedNodes_, {})) node->removeFromParent();
    resetUi();
}

void MapDialogLayer2::addNode(const std::string& holder, Node* node) {
    putOn(mainNode_->getCCNode(holder), node);
    addedNodes_.emplace_back(node);
}

Label* MapDialogLayer2::addText(const std::string& holder, const std::string& text, float belowTop, float size,
                                Color3B color) {
    const Size room = sizeOf(mainNode_->getCCNode(holder));
    // y grows upwards: in a holder 100 high, a belowTop of 30 puts the top edge of the text at 70.
    const Vec2 top(room.width / 2, room.height - belowTop);
    Label* label = makeTaggedLabel(text, size, color, Anchor::kTop, top);
    addNode(holder, label);
    return label;
}

// ---- buttons ------------------------------------------------------------------------------------

void MapDialogLayer2::setButtonEnabled(const std::string& name, bool enabled) {
    setButtonEnabled(mainNode_, name, menu_, enabled);
    mainNode_->getNode(name)->setVisibleLayerOnly(enabled ? ButtonLook::kTap : ButtonLook::kLocked, true);
}

void MapDialogLayer2::onCloseBtnClicked() {
    // With a No callback the dialog stays in the tree, and the callback has to take it away.
    fadeOut([this] { onNo_ ? onNo_() : removeFromParent(); });
}

void MapDialogLayer2::onGoCaravanBtnClicked() {
    fadeOut([] { Stage::dispatch(Events::kMapGoCaravan); });
}
