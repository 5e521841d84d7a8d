// The routes of the story chart. A link from one story to the next has three pieces: up from the story
// before, across to the next story's column, and up into it.

#include "map/story_chart/map_icon_layer.h"

#include "data/sql_handler.h"
#include "manager/condition_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/dialogs/condition_dialog.h"
#include "map/locks/story_lock.h"
#include "map/map_drawing.h"
#include "map/map_lessons.h"
#include "resource/event_names.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/list/scroll_view_menu.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

// Lines are anchored at their left edge, so an upright at x 300 covers 300 to 307. Must not become
// 1: `createRouteDrawAction` takes a width of 1 to mean a level line.
constexpr int kThickness = 7;
constexpr int kCasing = 3; // on every side of a line, so that it stands out on any ground
constexpr Color3B kCasingColor{84, 46, 100};
constexpr float kLift = 10; // lines are drawn this much above their place
constexpr float kDotDistance = 20;
// Height of the piece that goes up into a story. The crossing lies this far below the story's
// route position, so the first piece gets what is left of the climb.
constexpr float kLastPiece = 120;
constexpr float kStartLength = 120;
constexpr float kGoalDotsLength = 80, kGoalLength = 100;
constexpr float kGoalGrowTime = 0.5f, kGoalPause = 1;
constexpr float kPauseAfterLink = 0.5f;

// The geometry of one link. From (100, 200) to (300, 500) the rise is 180, the width 200 and the
// last piece 120, together the length of 500; the corners are (100, 380) and (300, 380).
struct LinkShape {
    Vec2 from, to;

    float rise() const { return to.y - from.y - kLastPiece; }
    float width() const { return std::abs(to.x - from.x); }
    float length() const { return width() + to.y - from.y; }
    float direction() const { return to.x < from.x ? -1 : 1; }
    Vec2 firstCorner() const { return Vec2(from.x, to.y - kLastPiece); }
    Vec2 secondCorner() const { return Vec2(to.x, to.y - kLastPiece); }
};

// Expects a line that already has its final scale. That scale is read as the target first, then
// the line is cut to one unit along its run and scaled back up. Its thickness stays as it is.
void growAlong(Sprite* line, bool upright, float seconds) {
    auto* whole = ScaleTo::create(seconds, line->getScaleX(), line->getScaleY());
    // The sign is kept for level lines: one with a negative scale runs to the left, and would
    // otherwise flip over its starting point while growing.
    if (upright) line->setScaleY(1);
    else line->setScaleX(std::copysign(1.f, line->getScaleX()));
    line->runAction(whole);
}

bool isGoal(const ScenarioInfo* scenario) { return scenario->getIsProceed() == ScenarioManager::CHAPTER_GOAL; }

} // namespace

// What the drawing rules need to know about a story, worked out once by `getApproach` and then
// passed around. Actions that run later hold a copy, and the `RefPtr` keeps the story alive for
// them.
struct MapIconLayer::Approach {
    RefPtr<ScenarioInfo> story;
    const RecordList<ScenarioProceedInfo>* conditions = nullptr;
    std::vector<int> preStoryIds;
    bool alternatives = false; // one of them is enough
    bool read = false;
    bool closed = false;
    bool passable = false;        // its plain conditions hold, and it isn't closed
    bool followsLastRead = false; // never an ending

    // Counts the ways in from other chapters too, though no line is drawn for those.
    bool joins() const { return preStoryIds.size() >= 2; }
};

MapIconLayer::Approach MapIconLayer::getApproach(ScenarioInfo* scenario) {
    const auto* scenarios = ScenarioManager::getInstance();
    Approach approach;
    approach.story = scenario;
    approach.conditions = scenarios->getCurrentOpenScenarioProceedInfos(scenario->getStoryId());
    approach.alternatives = scenarios->getPreStoryIdList(approach.conditions, &approach.preStoryIds);
    approach.read = checkAlreadyRead(scenario);
    approach.closed = scenarios->checkScenarioClosed(scenario->getStoryId());
    approach.passable =
        !approach.closed && ConditionManager::getInstance()->checkScenarioProceed(approach.conditions, false);
    // An ending is left out on purpose of the "opened by the last story" rules: with this false,
    // its last piece is solid as soon as it is passable, and doesn't grow.
    approach.followsLastRead = !scenario->isEnding() && std::ranges::count(approach.preStoryIds, getLastReadStoryId());
    return approach;
}

// Draws what is already settled and collects the growing pieces in `routeActions_` on the way.
// These go to `effects_` in one go at the end, together with the stories whose locks are affected.
void MapIconLayer::createMapRoute() {
    drawnRouteStoryIds_.clear();
    std::vector<int> lockList;
    for (const auto& [storyId, scenario] : ScenarioManager::getInstance()->getCurrentScenarioMaster()) {
        if (scenario->getEpisodeId() == kFirstEpisode) addStartRouteSprite(scenario);
        // Must come before `addRoutesInto`, which looks at `goalReached_` to decide whether the
        // goal's join is lit now or by the closing sequence.
        if (isGoal(scenario)) addGoalRouteSprite(scenario);
        addRoutesInto(getApproach(scenario), &lockList);
    }
    // A solid last piece means that the way in was open before the last story was read, or that
    // the story itself has been read. Such a story has no lock to play, so its id is dropped.
    for (int storyId : drawnRouteStoryIds_) std::erase(lockList, storyId);

    // The exchange leaves `routeActions_` empty, so that building the routes again doesn't queue
    // the same actions twice.
    effects_->appendDrawRouteAction(std::exchange(routeActions_, {}));
    effects_->appendLockStoryIdList(lockList);
    for (int storyId : lockList) StoryLock::storeShut(storyId, true);
    setLockStoryIdList(lockList);
}

void MapIconLayer::addStartRouteSprite(ScenarioInfo* scenario) {
    addLine(Line::SOLID, 0, kStartLength, getRoutePosition(scenario) - Vec2(0, kStartLength));
}

// The dots above the goal are drawn in any case. Once the goal has been read, a solid line grows
// over them and the chapter end is announced.
void MapIconLayer::addGoalRouteSprite(ScenarioInfo* scenario) {
    addLine(Line::DOTTED, 0, kGoalDotsLength, getRoutePosition(scenario));
    if (!checkAlreadyRead(scenario)) return;

    goalReached_ = true;
    // Input is shut off here, while the chart is being built, so that nothing can be tapped before
    // the closing sequence has run. This method doesn't turn it on again.
    Stage::dispatch(Events::kTouchDisable);
    setEnabled(false);
    setDisableMapIcon(true);
    // The draw action merely starts the growth and finishes at once. The delay therefore has to
    // cover the 0.5 s of growing as well as the pause of 1 s, before the event goes out.
    auto* endChapter =
        Sequence::create(createLightConnectionAction(getApproach(scenario)),
                         createRouteDrawAction(kThickness, 1, getRoutePosition(scenario), kGoalLength, kGoalGrowTime),
                         DelayTime::create(kGoalGrowTime + kGoalPause),
                         CallFunc::create([] { Stage::dispatch(Events::kMapShowChapterEnd); }));
    queueRouteAction(scenario->getStoryId(), endChapter, 0);
}

void MapIconLayer::addRoutesInto(const Approach& approach, std::vector<int>* lockList) {
    ScenarioInfo* story = approach.story;
    bool isLinked = false;
    for (int preStoryId : approach.preStoryIds) {
        ScenarioInfo* pre = ScenarioManager::getInstance()->getCurrentScenarioInfo(preStoryId);
        if (!pre) continue; // of another chapter
        isLinked = true;
        addLink(approach, pre);
        queueLinkAnimation(approach, pre);
        if (isLockingStory(approach, pre)) lockList->push_back(story->getStoryId());
    }
    // With no way in from this chapter there is neither a join nor an arrow to draw.
    if (!isLinked) return;

    if (approach.joins()) {
        // True when a queued action will light the join. An unread story that follows the last
        // read one starts with an unlit plate, and its link animation adds the lit one; for a
        // reached goal the closing sequence does so.
        const bool lightsLater = approach.read ? goalReached_ && isGoal(story) : approach.followsLastRead;
        addConnectionIcon(approach, (approach.read || approach.passable) && !lightsLater);
    }
    if (story->getIsProceed() > 0 && story->getIsProceed() != ScenarioManager::CHAPTER_END)
        addToChart(makeSprite("map_sankaku.png", getRoutePosition(story) + Vec2(3, -70)), kRouteZ);
}

void MapIconLayer::addLink(const Approach& approach, ScenarioInfo* pre) {
    const LinkShape link{getRoutePosition(pre), getRoutePosition(approach.story)};
    addLine(isDrawRoute1(approach, pre), 0, link.rise(), link.from);

    const Line across = isDrawRoute2(approach, pre);
    // The extra thickness fills the corner. A crossing from x 100 to 300 is 207 wide and ends
    // flush with the right edge of the upright at 300.
    const float width = link.width() + kThickness;
    // Dots are laid from the earlier story's column towards the next, so their width carries a
    // sign. A solid crossing is drawn from its left corner with a positive width, whichever way
    // the link goes.
    if (across == Line::DOTTED) addLine(across, width * link.direction(), 0, link.firstCorner());
    else addLine(across, width, 0, link.direction() < 0 ? link.secondCorner() : link.firstCorner());

    const Line into = isDrawRoute3(approach);
    addLine(into, 0, kLastPiece, link.secondCorner());
    // Remembered for `createMapRoute`, which takes these stories off the lock list. An id is added
    // once per link, so it can occur several times.
    if (into == Line::SOLID) drawnRouteStoryIds_.push_back(approach.story->getStoryId());
}

// A link grows in about a second, however long it is.
void MapIconLayer::queueLinkAnimation(const Approach& approach, ScenarioInfo* pre) {
    const LinkShape link{getRoutePosition(pre), getRoutePosition(approach.story)};
    std::vector<FiniteTimeAction*> steps;
    float growTime = 0;
    const auto grow = [&](int width, int height, Vec2 from, float length, float share) {
        // Time is shared out by length. With a rise of 180, a width of 200 and a last piece of
        // 120, the steps take 186/500, 200/500 and 120/500 s, or 1.012 s together.
        const float seconds = share / link.length();
        steps.push_back(createRouteDrawAction(width, height, from, length, seconds));
        // Holds the sequence until the piece has grown, since the draw action itself takes no
        // time.
        steps.push_back(DelayTime::create(seconds));
        growTime += seconds;
    };

    if (isAnimateRoute1(approach, pre)) grow(kThickness, 1, link.from, link.rise() + 6, link.rise() + 6);
    if (isAnimateRoute2(approach, pre)) {
        // The start is shifted so that both directions cover the same ground. Between columns 100
        // and 300 a line to the right runs from 101 to 307, and one to the left from 307 to 101.
        const Vec2 from = link.firstCorner() + Vec2(link.direction() < 0 ? kThickness : 1, 0);
        grow(1, kThickness, from, (link.width() + 6) * link.direction(), link.width());
    }
    if (isAnimateRoute3(approach, pre)) {
        // The join lights up before the line leaves it, and the icon changes when the line has
        // arrived.
        steps.push_back(createLightConnectionAction(approach));
        grow(kThickness, 1, link.secondCorner(), kLastPiece, kLastPiece);
        steps.push_back(createChangeIconAction(approach.story));
    }
    if (steps.empty()) return;
    steps.push_back(DelayTime::create(kPauseAfterLink));
    queueRouteAction(approach.story->getStoryId(), Sequence::create(steps), 2 * growTime);
}

void MapIconLayer::queueRouteAction(int storyId, FiniteTimeAction* action, float interval) {
    // The lookup makes an empty entry for a story that has none yet. When a story is queued again,
    // the longer interval is kept.
    RefPtr<DrawRouteActionInfo>& queued = routeActions_[storyId];
    if (!queued) queued = DrawRouteActionInfo::create();
    queued->setDrawRouteActionMap({action});
    queued->setTotalInterval(std::max(queued->getTotalInterval(), interval));
}

// ---- which piece is drawn how -------------------------------------------------------------------

bool MapIconLayer::isJustRead(ScenarioInfo* pre) {
    return pre->getStoryId() == getLastReadStoryId() && checkAlreadyRead(pre);
}

// Solid if the earlier story was read before now and the way leads somewhere. A story just read
// gets dots, over which the link then grows. At a join the finished ways are solid even while
// others are still missing.
MapIconLayer::Line MapIconLayer::isDrawRoute1(const Approach& approach, ScenarioInfo* pre) {
    const bool leadsOn = approach.read || approach.passable || approach.joins();
    return leadsOn && checkAlreadyRead(pre) && !isJustRead(pre) ? Line::SOLID : Line::DOTTED;
}

MapIconLayer::Line MapIconLayer::isDrawRoute2(const Approach& approach, ScenarioInfo* pre) {
    return pre->getIndexX() == approach.story->getIndexX() ? Line::NONE : isDrawRoute1(approach, pre);
}

MapIconLayer::Line MapIconLayer::isDrawRoute3(const Approach& approach) {
    if (approach.read) return Line::SOLID;
    if (!approach.passable) return Line::DOTTED;
    // Asks whether the story would be open without the last read one. If either A or B is enough,
    // A was read earlier and B just now, the way was open already and is solid at once. If both
    // are needed, it starts dotted.
    const bool wasOpenBefore =
        !approach.followsLastRead || ConditionManager::getInstance()->checkScenarioProceed_excludeLastReadStory(
                                         approach.conditions, getLastReadStoryId());
    return wasOpenBefore ? Line::SOLID : Line::DOTTED;
}

// Being passable isn't asked for: the line grows as far as the crossing even if the story still
// waits for other ways. The last piece has the stricter test, in `isAnimateRoute3`.
bool MapIconLayer::isAnimateRoute1(const Approach& approach, ScenarioInfo* pre) {
    if (!isJustRead(pre)) return false;
    return approach.story->isEnding() ? ScenarioManager::getInstance()->isEndingState() : !approach.closed;
}

bool MapIconLayer::isAnimateRoute2(const Approach& approach, ScenarioInfo* pre) {
    return isAnimateRoute1(approach, pre) && pre->getIndexX() != approach.story->getIndexX();
}

// A story that was read before doesn't open again when another way leads to it.
bool MapIconLayer::isAnimateRoute3(const Approach& approach, ScenarioInfo* pre) {
    if (!isJustRead(pre)) return false;
    return approach.read ? isGoal(approach.story) : approach.passable && approach.followsLastRead;
}

bool MapIconLayer::isLockingStory(const Approach& approach, ScenarioInfo* pre) {
    // Compares the id alone, without asking as `isJustRead` does whether that story counts as
    // read. Stories that were open before are still included here and are taken out in
    // `createMapRoute`.
    return (approach.read || approach.passable) && pre->getStoryId() == getLastReadStoryId() &&
           StoryLock::getCondition(approach.story->getStoryId());
}

// ---- lines and joins ----------------------------------------------------------------------------

void MapIconLayer::addLine(Line line, float dx, float dy, Vec2 from) {
    if (line == Line::SOLID) addOpenRouteSprite(dx, dy, from, kRouteZ);
    if (line == Line::DOTTED) addCloseRouteSprite(dx, dy, from);
}

// The sprite is one unit long, so its scale along the run equals the length. A negative width
// makes it run to the left of `position`, because the anchor is at the bottom left.
Sprite* MapIconLayer::createRouteSprite(float width, float height, Vec2 position, Color3B color, int opacity) {
    const bool upright = width == 0;
    Sprite* line = DrawManager::getInstance()->createSprite(upright ? kThickness : 1, upright ? 1 : kThickness, color,
                                                            opacity, 0, nullptr);
    line->setScale(upright ? 1 : width, upright ? height : 1);
    line->setAnchorPoint(Anchor::kBottomLeft);
    line->setPosition(position + Vec2(0, kLift));
    return line;
}

// All casings lie below all lines, which keeps the joins clean. Returns both.
std::array<Sprite*, 2> MapIconLayer::addOpenRouteSprite(float dx, float dy, Vec2 from, int z) {
    // The thickness is scaled by 1 + 6/7, which turns 7 into 13: the line and 3 on either side.
    constexpr float kBothSides = 2 * kCasing, kAcross = 1 + kBothSides / kThickness;
    const bool upright = dx == 0;
    Sprite* casing =
        createRouteSprite(dx, dy, from - Vec2(std::copysign(float(kCasing), dx), kCasing), kCasingColor, 255);
    casing->setScale(upright ? kAcross : dx + std::copysign(kBothSides, dx), upright ? dy + kBothSides : kAcross);
    Sprite* line = createRouteSprite(dx, dy, from, kWhite, 255);
    addToChart(casing, kCasingZ);
    addToChart(line, z);
    return {casing, line};
}

void MapIconLayer::addCloseRouteSprite(float dx, float dy, Vec2 position) {
    const Vec2 direction = dx == 0 ? Vec2(0, 1) : Vec2(std::copysign(1.f, dx), 0);
    const float length = dx == 0 ? dy : std::abs(dx);
    // The end is included, so a length of 120 gives seven dots, from 0 to 120. A negative length
    // gives none.
    for (float distance = 0; distance <= length; distance += kDotDistance)
        addToChart(makeSprite("parts_story_dot.png", position + Vec2(3, 3 + kLift) + direction * distance), kDotsZ);
}

CallFunc* MapIconLayer::createRouteDrawAction(int width, int height, Vec2 position, float length, float seconds) {
    // The lines are made when the action runs, not when it is queued. They are added in full and
    // cut short within the same call, so the finished line doesn't flash up first.
    return CallFunc::create([=, this] {
        const bool upright = width != 1;
        for (Sprite* line : addOpenRouteSprite(upright ? 0 : length, upright ? length : 0, position, kGrowingRouteZ))
            growAlong(line, upright, seconds);
    });
}

void MapIconLayer::addConnectionIcon(const Approach& approach, bool lit) {
    // `lit` makes a difference only where one way is enough. A join that needs all its ways has
    // one look, and shows their number instead.
    const char* frame = !approach.alternatives ? "parts_bunki.png" : lit ? "parts_or_n.png" : "parts_or_off.png";
    Sprite* plate = makeSprite(frame, getConnectionPosition(approach.story));
    if (!approach.alternatives) addJoin(plate, approach.preStoryIds);
    addToChart(plate, kIconZ);
}

// A number on the plate, and a button over it that tells what the number means.
void MapIconLayer::addJoin(Sprite* plate, const std::vector<int>& preStoryIds) {
    const Size size = plate->getContentSize();
    putOn(plate, makeTaggedLabel(std::to_string(preStoryIds.size()), 24, kTextColor, Anchor::kMiddle,
                                 Vec2(size.width / 2 - 1, size.height / 2 - 24)));

    Sprite* area = EnviromentUtils::createBlankWithSize(size, 0);
    // The capture copies the list of ids, so the button can still explain the join after the
    // `Approach` it came from is gone.
    auto* button = MenuItemSprite::create(area, area, [=, this](Ref*) { explainJoin(preStoryIds); });
    button->setName("join");
    button->setPosition(size.width / 2, size.height / 2);
    Menu* menu = XScrollViewMenu::createWithArray({button});
    menu->setPosition(0, 0);
    putOn(plate, menu);
}

void MapIconLayer::explainJoin(const std::vector<int>& preStoryIds) {
    // A tap is ignored while the icons or the layer are disabled, or while a lesson holds the
    // chart.
    if (getDisableMapIcon() || !getEnabled() || MapLessons::isChartHeldByLesson()) return;
    const auto isRead = [this](int storyId) {
        const RefPtr<ScenarioInfo> scenario = SQLHandler::getScenarioInfo(storyId); // perhaps of another chapter
        // A story that can't be found counts as unread. With three ways of which two are read, the
        // dialog shows 2 / 3.
        return scenario && checkAlreadyRead(scenario);
    };
    const int ways = int(preStoryIds.size()), read = int(std::ranges::count_if(preStoryIds, isRead));
    showConditionDialog(formatText(
        "ここで合流する<color=F73170>%dつの道</color>の\nストーリーをすべて読む\n現在 : %d / %d", ways, read, ways));
}

CallFunc* MapIconLayer::createLightConnectionAction(const Approach& approach) {
    // Captured by value, since the action runs long after the caller's `Approach` has gone. The
    // lit plate is added over the first one, which stays. For a story with a single way in the
    // action does nothing, so callers needn't check.
    return CallFunc::create([this, approach] {
        if (approach.joins()) addConnectionIcon(approach, true);
    });
}
