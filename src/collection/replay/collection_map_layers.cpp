/*
 * Adapts the map's story chart, its frame and its story detail to replaying. The chart builds all
 * icons in one pass and fixes for each whether its story was read. A tapped icon sends its story
 * id with the event for an open or a closed detail, and the detail answers with an event to replay
 * the story or to go back to the map. The three layers never call each other; they are joined by
 * these delayed events alone.
 */
#include "collection/replay/collection_map_layers.h"

#include "collection/page_parts.h"
#include "manager/condition_manager.h"
#include "manager/scenario_manager.h"
#include "resource/event_names.h"
#include "ui/list/scroll_view_menu.h"

using PageParts::dispatchAfter;

namespace {
constexpr float kUnderHeader = 965; // the map's own screen has none
}

// ---- the chart -----------------------------------------------------------------------------------------------------

bool CollectionMapIconLayer::init(bool focusStory) {
    if (!MapIconLayer::init(focusStory)) return false;
    setLastReadStoryId(0); // no route grows here: all are drawn at once
    scheduleUpdate();      // the arrows towards what is out of sight
    return true;
}

void CollectionMapIconLayer::onEnter() {
    MapIconLayer::onEnter();
    // Comes after the inherited onEnter, so that this height wins over one set there.
    upArrow_->setPositionY(kUnderHeader);
}

// Before the scroll view exists there is nothing to move, and the look is dropped.
void CollectionMapIconLayer::setScrollLookInfo(ScrollLookInfo look) {
    if (!scrollView_) return;
    // The zoom goes first, because the offset refers to the zoomed content and a later zoom could
    // shift it.
    scrollView_->setZoomScale(look.zoomScale);
    scrollView_->setContentOffset(look.offset);
}

// Both the icons and the goal's route ask here, so they agree on what counts as read.
bool CollectionMapIconLayer::checkAlreadyRead(ScenarioInfo* scenario) {
    return ScenarioManager::getInstance()->checkAlreadyTotalRead(scenario->getStoryId());
}

void CollectionMapIconLayer::createMapIcon() {
    const auto* scenarios = ScenarioManager::getInstance();
    menu_ = XScrollViewMenu::createWithArray({});
    std::vector<ScenarioInfo*> firstStories;

    for (const auto& [storyId, scenario] : scenarios->getCurrentScenarioMaster()) {
        // The predecessors serve twice: here to gather first episodes for the scroll position, and
        // further down to judge whether the story's condition is met.
        const auto* conditions = scenarios->getCurrentOpenScenarioProceedInfos(storyId);
        std::vector<int> preStoryIds;
        scenarios->getPreStoryIdList(conditions, &preStoryIds);
        for (const int preStoryId : preStoryIds) {
            ScenarioInfo* pre = scenarios->getCurrentScenarioInfo(preStoryId);
            // A first episode is added once for each story that names it as predecessor, so with
            // two followers it stands in the list twice.
            if (pre && pre->getEpisodeId() == kFirstEpisode) firstStories.push_back(pre);
        }

        // The start and goal icons are extras: those stories go on to get an ordinary icon as
        // well. An ending has only its own icon, hence the continue.
        if (scenario->getEpisodeId() == kFirstEpisode) {
            createStartIcon(scenario);
        } else if (isEndingIcon(scenario)) {
            createEndingIcon(scenario);
            continue;
        } else if (scenario->getIsProceed() == ScenarioManager::CHAPTER_GOAL) {
            createGoalIcon(scenario);
        }
        const bool read = checkAlreadyRead(scenario);
        // A story that was read, or that has no predecessor, counts as met without asking. The
        // condition manager is consulted only for the rest.
        const bool conditionMet =
            read || preStoryIds.empty() || ConditionManager::getInstance()->checkScenarioProceed(conditions, false);
        menu_->addChild(createMapIconItem(scenario, read, conditionMet), 1, storyId);
    }

    // Without a story to focus on, the scroll position stays as it was.
    if (ScenarioInfo* focus = lotterySenarioInfo(firstStories)) adjustScrollPosition(focus);
    menu_->setAnchorPoint(Anchor::kBottomLeft);
    menu_->setPosition(0, 0);
    chartContainer_->addChild(menu_, kIconZ);
    // Scrolling is switched on last, when the filled menu is in its container.
    scrollView_->setTouchEnabled(true);
}

MenuItemSprite* CollectionMapIconLayer::createMapIconItem(ScenarioInfo* scenario, bool read, bool conditionMet) {
    const int storyId = scenario->getStoryId();
    MapIcon* icon = MapIcon::create(ScenarioManager::getInstance()->getCurrentStoryInfo(storyId), scenario, read, read,
                                    MapIcon::LOCK_NONE, conditionMet);
    // The value of read is captured when the chart is built, so a story read later opens as such
    // only from a new chart.
    const auto clicked = [this, icon, storyId, read](Ref*) {
        // This only schedules the event: icon->tap() runs first, and the detail is asked for 0.4
        // seconds later.
        dispatchAfter(this, 0.4f,
                      read ? Events::kCollectionShowReplayDetailOpen : Events::kCollectionShowReplayDetailClose,
                      storyId);
        icon->tap();
    };
    auto* item = MenuItemSprite::create(icon, icon, createMenuCallBack(BUTTON_STORY_ICON, clicked, false));
    item->setName(getIconItemName(storyId));
    item->setPosition(getIconPosition(scenario));
    return item;
}

void CollectionMapIconLayer::addGoalRouteSprite(ScenarioInfo* scenario) {
    constexpr float kLength = 100;
    const Vec2 from = getRoutePosition(scenario);
    // The stretch has the same length and start in both cases; only its look depends on whether
    // the goal's story was read.
    if (checkAlreadyRead(scenario)) addOpenRouteSprite(0, kLength, from, kRouteZ);
    else addCloseRouteSprite(0, kLength, from);
}

// ---- its frame -----------------------------------------------------------------------------------------------------

bool CollectionReplayMapLayer::init() {
    if (!CollectionUILayer::init(REPLAY_MAP)) return false;
    addBlockingButton(kBackButton, BUTTON_CLOSE, [this] { onBackBtnClicked(); });
    return true;
}

void CollectionReplayMapLayer::onBackBtnClicked() { dispatchAfter(this, 0.3f, Events::kCollectionShowReplayMain); }

// ---- a story's detail ----------------------------------------------------------------------------------------------

void CollectionMapDetailLayer::createMenuItems() {
    createMenu();
    // Both groups are set explicitly, so it does not matter which of these nodes the layout shows
    // at first.
    for (const char* name : {"b_replay_set", "b_modoru_m_set"}) mainNode_->setVisible(name, true);
    for (const char* name : {"b_susumu_set", "b_susumu2_set", "b_modoru_set", "icon_rock2"})
        mainNode_->setVisible(name, false);

    const auto addButton = [this](const char* name, BUTTON_TYPE type, auto clicked) {
        // The handler arrives as a pointer to a member; bind_front ties it to this layer and
        // leaves the sender as the one open argument.
        mainNode_->makeButton(name, menu_, createMenuCallBack(type, std::bind_front(clicked, this), false));
    };
    // A story that is not open gets the locked look and no handler, so this button cannot send the
    // replay event for it.
    if (open_) addButton("b_replay_set", BUTTON_REPLAY, &CollectionMapDetailLayer::onReplayBtnClicked);
    else mainNode_->getNode("b_replay_set")->setVisibleLayerOnly(ButtonLook::kLocked, true);
    addButton("b_modoru_m_set", BUTTON_BACK, &CollectionMapDetailLayer::onBackBtnClicked);
}

void CollectionMapDetailLayer::onReplayBtnClicked(Ref*) {
    dispatchAfter(this, kPressTime, Events::kCollectionGoAdventure, storyId_);
}

void CollectionMapDetailLayer::onBackBtnClicked(Ref*) {
    dispatchAfter(this, kPressTime, Events::kCollectionBackReplayMap);
}
