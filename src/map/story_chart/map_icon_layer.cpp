/*
 * Builds the scrolling chart of a chapter: a button for each story that isn't an ending, plates
 * for the chapters before and after, and pictures for the endings. onEnter() sets up the fade
 * groups and the effects, then draws routes and icons into the chart. A story that follows the one
 * last read starts out disabled, and is exchanged for an open icon by an action once its route has
 * grown. A click is sent as an event with the story's id, and the lock state is read from and
 * written to StoryLock and ScenarioManager.
 */
#include "map/story_chart/map_icon_layer.h"

#include "manager/condition_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/locks/story_lock.h"
#include "map/map_drawing.h"
#include "map/map_lessons.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "ui/list/scroll_view_menu.h"
#include "ui/run_after.h"

#include <algorithm>

namespace {

constexpr int kItemZ = 1;
constexpr float kPlateDistance = 160;
constexpr const char* kLatestSparkle = "particle/saisinwa_kira.plist";
constexpr const char* kOpenedSparkles[] = {"particle/saisinwa_hajime.plist", "particle/saisinwa_hajime2.plist"};

void addSparkle(MenuItemSprite* item, const char* file, bool autoRemove) {
    // Relies on the item's normal image being a MapIcon, as createMapIconItem() makes it.
    auto* icon = static_cast<MapIcon*>(item->getNormalImage());
    ParticleSystem* sparkle = ParticleSystem::create(file);
    if (!sparkle) return;
    sparkle->setAnchorPoint(Anchor::kMiddle);
    sparkle->setPosition(icon->getContentSize().width / 2, icon->getContentSize().height / 2 + 10);
    icon->addParicle(sparkle, autoRemove);
}

MapIcon::LockType lockTypeOf(int storyId) {
    // Without a condition there is no badge at all. Any kind other than LOVE and RUVO shows the
    // key.
    if (!StoryLock::getCondition(storyId)) return MapIcon::LOCK_NONE;
    switch (StoryLock::getKind(storyId)) {
    case StoryLock::Kind::LOVE: return MapIcon::LOCK_LOVE;
    case StoryLock::Kind::RUVO: return MapIcon::LOCK_RUVO;
    default: return MapIcon::LOCK_KEY;
    }
}

} // namespace

bool MapIconLayer::init(bool focusStory) {
    if (!BaseLayer::init()) return false;
    focusStory_ = focusStory;
    const auto* scenarios = ScenarioManager::getInstance();
    // Route and chapter are taken from the first record. With an empty master they are not set
    // here.
    if (const auto& master = scenarios->getCurrentScenarioMaster(); !master.empty()) {
        setRouteId(master.begin()->second->getRouteId());
        setChapterNo(master.begin()->second->getChapterNo());
    }
    const int lastRead = scenarios->getLastReadStoryId();
    // 0 if that story doesn't count as read. No predecessor matches it then, so no icon waits for
    // a route.
    setLastReadStoryId(scenarios->checkAlreadyRead(lastRead) ? lastRead : 0);
    return true;
}

void MapIconLayer::onEnter() {
    BaseLayer::onEnter();
    if (scrollView_) return; // back from a scene that covered the map
    // These must exist before anything is drawn: addToChart() and addIconItem() enter their nodes
    // in the groups.
    routeFadeGroup_ = MapIconFadeGroup::create();
    iconFadeGroup_ = MapIconFadeGroup::create();
    effects_ = ScenarioEffectController::create();
    effects_->initWithLayer(this);
    addChild(routeFadeGroup_);
    addChild(iconFadeGroup_);
    addChild(effects_);

    setMapScrollSetting();
    createMapRoute();
    createMapIcon();
    createScrollArrows();
}

void MapIconLayer::startEffect() {
    scheduleUpdate();
    effects_->run();
}

void MapIconLayer::onExitTransitionDidStart() {
    BaseLayer::onExitTransitionDidStart();
    // Covers the actions run on this layer itself, the unlocking of a story among them.
    stopAllActions();
}

bool MapIconLayer::checkAlreadyRead(ScenarioInfo* scenario) {
    return ScenarioManager::getInstance()->checkAlreadyRead(scenario->getStoryId());
}

bool MapIconLayer::checkScenarioProceed(const RecordList<ScenarioProceedInfo>* conditions) {
    return ConditionManager::getInstance()->checkScenarioProceed(conditions, false);
}

// ---- where things stand -------------------------------------------------------------------------

Vec2 MapIconLayer::getIconPosition(ScenarioInfo* scenario) {
    // The indices count from 1, in cells of 160 by 220. (1, 1) lies at (80, 270) and (2, 3) at
    // (240, 710), so later rows stand higher.
    return Vec2((scenario->getIndexX() - 1) * 160 + 80, (scenario->getIndexY() - 1) * 220 + 270);
}

Vec2 MapIconLayer::getRoutePosition(ScenarioInfo* scenario) { return getIconPosition(scenario) - Vec2(3, 3); }
Vec2 MapIconLayer::getConnectionPosition(ScenarioInfo* scenario) { return getIconPosition(scenario) - Vec2(0, 105); }

// The node hangs in the chart, so that it scrolls along, and is listed in the group, so that it
// fades with the routes.
void MapIconLayer::addToChart(Node* node, int z) {
    chartContainer_->addChild(node, z);
    routeFadeGroup_->addNode(node);
}

// ---- icons --------------------------------------------------------------------------------------

void MapIconLayer::createMapIcon() {
    const auto* scenarios = ScenarioManager::getInstance();
    const auto* rules = ConditionManager::getInstance();
    menu_ = XScrollViewMenu::createWithArray({});
    menu_->setEnabled(getEnabled());
    std::vector<ScenarioInfo*> candidates;

    for (const auto& [storyId, scenario] : scenarios->getCurrentScenarioMaster()) {
        if (scenario->getEpisodeId() == kFirstEpisode) createStartIcon(scenario);
        createGoalIcon(scenario);
        createEndingIcon(scenario);
        // An ending has its picture from createEndingIcon() and gets no button.
        if (isEndingIcon(scenario)) continue;

        const bool read = checkAlreadyRead(scenario);
        const auto* opening = scenarios->getCurrentOpenScenarioProceedInfos(storyId);
        const auto* closing = scenarios->getCurrentCloseScenarioProceedInfos(storyId);
        std::vector<int> preStoryIds;
        // For a story already read the list stays empty. It then counts as proceedable and as not
        // following the last one, and is open unless its closing conditions are met.
        if (!read) scenarios->getPreStoryIdList(opening, &preStoryIds);
        const bool proceedable = preStoryIds.empty() || rules->checkScenarioProceed(opening, false);
        // Say story 10 was read last and 11 comes after it, with its conditions met. 11 isn't
        // opened yet unless its route is already drawn: it awaits the route and is disabled below.
        // A story whose predecessor is another one opens at once.
        const bool followsLastRead = std::ranges::count(preStoryIds, getLastReadStoryId()) > 0;
        const bool closed = closing && rules->checkScenarioProceed(closing, false);
        const bool open =
            std::ranges::count(drawnRouteStoryIds_, storyId) || (proceedable && !followsLastRead && !closed);
        const bool awaitsRoute = followsLastRead && proceedable;

        MenuItemSprite* item =
            createMapIconItem(scenario, open, read, proceedable, isLock(scenario, read, proceedable), false);
        if (awaitsRoute && !closed) item->setEnabled(false); // it is replaced when its route has grown
        if (!read && open) addSparkle(item, kLatestSparkle, false);
        addIconItem(item, scenario);
        // The chart scrolls to one of the stories that can be read next, including those whose
        // icon is about to open.
        if ((!read && open) || (awaitsRoute && !closed)) candidates.push_back(scenario);
    }

    if (ScenarioInfo* focus = lotterySenarioInfo(candidates)) adjustScrollPosition(focus);
    menu_->setAnchorPoint(Anchor::kBottomLeft);
    menu_->setPosition(0, 0);
    chartContainer_->addChild(menu_, kIconZ);
}

MenuItemSprite* MapIconLayer::createMapIconItem(ScenarioInfo* scenario, bool open, bool read, bool proceedable,
                                                bool locked, bool tapNow) {
    const int storyId = scenario->getStoryId();
    // The item needs two images, normal and selected, and a node can't serve as both. The tap
    // motion plays on the normal one, which is why the click handler is given that one.
    const auto createIcon = [&] {
        MapIcon* icon = MapIcon::create(ScenarioManager::getInstance()->getCurrentStoryInfo(storyId), scenario, open,
                                        read, locked ? lockTypeOf(storyId) : MapIcon::LOCK_NONE, proceedable);
        icon->setCascadeOpacityEnabled(true);
        return icon;
    };
    MapIcon* normal = createIcon();
    if (tapNow) normal->tap();

    const auto clicked = [=, this](Ref*) { onIconClicked(storyId, open || read, normal); };
    auto* item = MenuItemSprite::create(normal, createIcon(), createMenuCallBack(BUTTON_STORY_ICON, clicked, false));
    item->setName(getIconItemName(storyId));
    item->setAnchorPoint(Anchor::kMiddle);
    item->setPosition(getIconPosition(scenario));
    // Comes last here, but createMapIcon() may still disable the item afterwards.
    item->setEnabled(MapLessons::isMapIconEnable(storyId));
    return item;
}

std::string MapIconLayer::getIconItemName(int storyId) { return formatText("story_%d", storyId); }

void MapIconLayer::addIconItem(MenuItemSprite* item, ScenarioInfo* scenario) {
    // The story id serves as the tag, by which createChangeIconAction() finds the icon to replace.
    menu_->addChild(item, kItemZ, scenario->getStoryId());
    iconFadeGroup_->addNode(item->getNormalImage());
}

// While the icons are disabled the effects are playing, and their end lets the touches through again.
void MapIconLayer::onIconClicked(int storyId, bool hasOpenDetail, MapIcon* icon) {
    if (getDisableMapIcon()) return;
    // Open or already read stories show the full detail, the others the closed one. The event goes
    // out a moment later, when the tap motion has already begun.
    const auto event = hasOpenDetail ? Events::kMapShowDetailOpen : Events::kMapShowDetailClose;
    runAfter(this, 0.01f, [=] { Stage::dispatch(event, storyId); });
    icon->tap();
}

// The work is done when the action runs, not when it is made, so the lock is judged at that
// moment. The scenario is held until then.
CallFunc* MapIconLayer::createChangeIconAction(ScenarioInfo* scenario) {
    return CallFunc::create([this, scenario = RefPtr(scenario)] {
        const bool locked = isLock(scenario, false, true);
        MenuItemSprite* item = createMapIconItem(scenario, true, false, true, locked, false);
        // The old item has to go before the new one is added, because both carry the same tag.
        menu_->removeChildByTag(scenario->getStoryId());
        addIconItem(item, scenario);
        addSparkle(item, kLatestSparkle, false);
        // A story that opens its route but is still locked gets the lasting sparkle, without the
        // sound and the burst.
        if (locked) return;
        AudioManager::getInstance()->playSe(SE_NEW_STORY);
        for (const char* sparkle : kOpenedSparkles) addSparkle(item, sparkle, true);
    });
}

// Nothing is drawn by lot. Of the candidates in the lowest row, one or two give the first in the
// list, and more give the middle one. Columns 1, 3 and 5 give 3; columns 1 to 4, sorted downwards
// as 4, 3, 2, 1, give 2.
ScenarioInfo* MapIconLayer::lotterySenarioInfo(std::vector<ScenarioInfo*> candidates) {
    if (candidates.empty()) return nullptr;
    const int lowestRow = std::ranges::min(candidates, {}, &ScenarioInfo::getIndexY)->getIndexY();
    std::erase_if(candidates, [=](const ScenarioInfo* scenario) { return scenario->getIndexY() != lowestRow; });
    if (candidates.size() <= 2) return candidates.front();
    std::ranges::stable_sort(candidates, std::greater(), &ScenarioInfo::getIndexX);
    return candidates[candidates.size() / 2];
}

// ---- start, goal and endings --------------------------------------------------------------------

void MapIconLayer::createStartIcon(ScenarioInfo* scenario) {
    addChapterPlate(getChapterNo() == 0 ? "プロローグ" : formatText("第 %d 章", getChapterNo()),
                    ScenarioManager::getInstance()->getChapterInfo(scenario),
                    getIconPosition(scenario) - Vec2(0, kPlateDistance));
}

void MapIconLayer::createGoalIcon(ScenarioInfo* scenario) {
    if (scenario->getIsProceed() != ScenarioManager::CHAPTER_GOAL) return;
    // A next route of 0 means that the chapter after this one is on the same route.
    const int routeId = scenario->getNextRouteId() ? scenario->getNextRouteId() : scenario->getRouteId();
    const int chapterNo = getChapterNo() + 1;
    addChapterPlate(formatText("第 %d 章", chapterNo),
                    ScenarioManager::getInstance()->getChapterInfo(routeId, chapterNo),
                    getIconPosition(scenario) + Vec2(0, kPlateDistance));
}

// A chapter without a record still gets its plate, with the number and an empty name.
void MapIconLayer::addChapterPlate(const std::string& number, const ChapterInfo* chapter, Vec2 position) {
    Sprite* plate = makeSprite("parts_story_title.png", position);
    const float middle = plate->getContentSize().width / 2;
    putOn(plate, makeTaggedLabel(number, 20, kWhite, Anchor::kBottom, Vec2(middle, 70)));
    putOn(plate,
          makeTaggedLabel(chapter ? chapter->getChapterName() : "", 20, kTextColor, Anchor::kBottom, Vec2(middle, 15)));
    addToChart(plate, kIconZ);
}

bool MapIconLayer::isEndingIcon(const ScenarioInfo* scenario) {
    // Works only as long as the three ending values follow one another in the enum.
    return scenario->getIsProceed() >= ScenarioManager::ENDING_1 &&
           scenario->getIsProceed() <= ScenarioManager::ENDING_3;
}

// The LOVE ending has none: it shares the place of the normal one.
void MapIconLayer::createEndingIcon(ScenarioInfo* scenario) {
    const auto add = [&](const char* frame) { addToChart(makeSprite(frame, getIconPosition(scenario)), kIconZ); };
    if (scenario->getIsProceed() == ScenarioManager::ENDING_1) add("story_ending.png");
    // The Ruvo ending shows its own picture only after it has been cleared.
    if (scenario->getIsProceed() == ScenarioManager::ENDING_3)
        add(ScenarioManager::getInstance()->isClearRuvoEnd() ? "story_ruvoend.png" : "story_xend.png");
}

// ---- locks --------------------------------------------------------------------------------------

bool MapIconLayer::isLock(ScenarioInfo* scenario, bool read, bool open) const {
    if (read) return false;
    if (ScenarioManager::getInstance()->getLockStatus(scenario->getStoryId())) return true;
    return std::ranges::any_of(StoryLock::getExposedConditions(scenario->getStoryId()), [=](auto* condition) {
        return !open || !ConditionManager::getInstance()->checkScenarioProceed(condition, true);
    });
}

void MapIconLayer::runNewlyUnlockedMapIconAction(ScenarioInfo* scenario) {
    // Stored before the effect starts, so the story stays unlocked even if the effect is cut
    // short.
    StoryLock::storeShut(scenario->getStoryId(), false);
    runAction(effects_->createNewlyUnlockedAction(scenario));
}

// Makes no action itself. It clears the stored locks that have lost their reason, and returns the
// stories whose opening is still news to the player.
std::vector<int> MapIconLayer::createUnlockMapIconAction() {
    auto* scenarios = ScenarioManager::getInstance();
    std::vector<int> opened;
    for (const auto& [storyId, shut] : scenarios->getLockDataMap()) {
        const auto* conditions = scenarios->getCurrentOpenScenarioProceedInfos(storyId);
        if (!shut || !conditions || !ConditionManager::getInstance()->checkScenarioProceed(conditions, false)) continue;
        // A story that isn't in the chapter being shown counts as unread here, and so has to meet
        // its lock's condition.
        const bool read = scenarios->getCurrentScenarioInfo(storyId) && scenarios->checkAlreadyRead(storyId);
        // A read story loses its lock without that test, since its opening conditions are enough.
        if (!read && !StoryLock::isMet(storyId)) continue;
        StoryLock::storeShut(storyId, false);
        // Read stories and closed ones are unlocked silently: their ids are left out of the
        // result.
        if (!read && !scenarios->checkScenarioClosed(storyId)) opened.push_back(storyId);
    }
    return opened;
}
