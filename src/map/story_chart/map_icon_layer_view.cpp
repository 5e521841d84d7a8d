// The window on the story chart: scrolling, its arrows, fading, and what the lessons lay over it.

#include "map/story_chart/map_icon_layer.h"

#include "manager/scenario_manager.h"
#include "map/map_children.h"
#include "map/map_drawing.h"
#include "map/map_lessons.h"
#include "map/map_manager.h"
#include "tutorial/tutorial_layer.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/spotlight.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int kScrollViewZ = 4, kArrowZ = 5;
constexpr float kSmallestZoom = 0.75f;
constexpr int kBlinkMillis = 3000;
constexpr float kPauseAfterSpotlight = 0.5f;
constexpr float kIconToGap = 80, kIconReach = 90; // from a story's middle to the gap beside it, and up or down

// An arrow fades in for half a second, stays for one, fades out for half a second and is dark for
// the last one. 250 ms gives 125, 1000 gives 255, 1750 gives 125 and 2500 gives 0.
uint8_t blinkOpacity(int millis) {
    if (millis < 500) return millis / 2;
    if (millis < 1500) return 255;
    return millis < 2000 ? (2000 - millis) / 2 : 0;
}

} // namespace

// getScrollSize has to run here even for its side effect: it sets the two noScroll flags that the
// arrows read. The chart stands in the middle of the scroll content, so the margins fall evenly on
// both sides.
void MapIconLayer::setMapScrollSetting() {
    const Size chartSize = getScenarioChartSize();
    const Size scrollSize = getScrollSize(chartSize);
    chartContainer_ = Node::create();
    chartContainer_->setContentSize(chartSize);
    chartContainer_->setAnchorPoint(Anchor::kMiddle);
    chartContainer_->setPosition(scrollSize.width / 2, scrollSize.height / 2);

    const auto* lastView = MapManager::getInstance();
    scrollView_ = MapIconScrollView::create(EnviromentUtils::getVisibleSize());
    scrollView_->setBounceable(false);
    scrollView_->setContentSize(scrollSize);
    scrollView_->setMinScale(kSmallestZoom);
    scrollView_->setZoomScale(lastView->getScrollZoomScale());
    scrollView_->setContentOffset(lastView->getScrollOffset());
    scrollView_->setInset();
    // Set only after zoom and offset are restored. scrollViewDidZoom writes both to MapManager,
    // and a report from setZoomScale would replace the stored offset before it is read.
    scrollView_->setDelegate(this);
    scrollView_->addChild(chartContainer_);
    scrollView_->setTouchEnabled(!MapLessons::isChartHeldByLesson());
    addChild(scrollView_, kScrollViewZ, kScrollViewTag);
}

// The outermost story plus a fixed room decides each direction. A story at (400, 900) asks for 480
// by 1010; the chapter's goal there would ask for a height of 1170, the first episode for 850.
// Without stories the size is zero.
Size MapIconLayer::getScenarioChartSize() {
    Size size;
    for (const auto& [storyId, scenario] : ScenarioManager::getInstance()->getCurrentScenarioMaster()) {
        Vec2 corner = getIconPosition(scenario) + Vec2(80, 110);
        if (scenario->getEpisodeId() == kFirstEpisode) corner.y -= 160;
        if (scenario->getIsProceed() == ScenarioManager::CHAPTER_GOAL) corner.y += 160;
        size = Size(std::max(size.width, corner.x), std::max(size.height, corner.y));
    }
    return size;
}

// Also records in which directions the chart fits the view. In a view of 640 by 1136, a chart of
// 500 by 2000 gives 900 by 2240 and sets only noHorizontalScroll_.
Size MapIconLayer::getScrollSize(Size chartSize) {
    const Size visible = EnviromentUtils::getVisibleSize();
    noHorizontalScroll_ = chartSize.width < visible.width;
    noVerticalScroll_ = chartSize.height < visible.height;
    return Size(std::max(chartSize.width, visible.width) + 260, std::max(chartSize.height, visible.height) + 240);
}

// ---- where it looks -----------------------------------------------------------------------------

void MapIconLayer::adjustScrollPosition(ScenarioInfo* scenario) {
    // A lesson's story comes before the one to focus on; without either, the chart returns to
    // where it was last left.
    if (ScenarioInfo* taught = ScenarioManager::getInstance()->getCurrentScenarioInfo(MapLessons::getLessonStoryId()))
        centerOn(taught, false);
    else if (focusStory_) centerOn(scenario, false);
    else scrollView_->setContentOffset(MapManager::getInstance()->getScrollOffset());
}

CallFunc* MapIconLayer::createScrollAction(ScenarioInfo* scenario) {
    return CallFunc::create([this, scenario = RefPtr(scenario)] { centerOn(scenario, true); });
}

void MapIconLayer::centerOn(ScenarioInfo* scenario, bool animated) {
    if (!scenario) return;
    // Back to zoom 1 first: the offset below is reckoned in unscaled points, and the limits depend
    // on the zoom.
    scrollView_->setZoomScale(1);
    const Vec2 chartCorner = chartContainer_->getPosition() - chartContainer_->getAnchorPointInPoints();
    // With the chart's corner at (130, 120), the story at (400, 900) and the screen's middle at
    // (320, 568) this is (-210, -452). Near an edge of the chart the clamp wins, and the story
    // stays off the middle.
    const Vec2 wanted = kScreenMiddle - chartCorner - getIconPosition(scenario);
    const Vec2 least = scrollView_->minContainerOffset(), most = scrollView_->maxContainerOffset();
    scrollView_->setContentOffset(Vec2(std::clamp(wanted.x, least.x, most.x), std::clamp(wanted.y, least.y, most.y)),
                                  animated);
}

CallFunc* MapIconLayer::createScrollEnableAction() {
    return CallFunc::create([this] { scrollView_->setTouchEnabled(true); });
}

void MapIconLayer::scrollViewDidScroll(ScrollView* view) {
    MapManager::getInstance()->setScrollOffset(view->getContentOffset());
}

void MapIconLayer::scrollViewDidZoom(ScrollView* view) {
    // Zooming moves the content too, so the offset is stored along with the zoom. The bounce
    // limits depend on the zoom and have to follow it.
    scrollViewDidScroll(view);
    MapManager::getInstance()->setScrollZoomScale(view->getZoomScale());
    scrollView_->setInset();
}

// ---- arrows towards what is out of sight --------------------------------------------------------

void MapIconLayer::createScrollArrows() {
    const auto addArrow = [this](const std::string& name, Vec2 position, bool visible) {
        Sprite* arrow = makeSprite(name, position);
        arrow->setName(name);
        arrow->setVisible(visible);
        addChild(arrow, kArrowZ);
        return arrow;
    };
    leftArrow_ = addArrow("b_left_w_n.png", Vec2(40, 560), noHorizontalScroll_);
    rightArrow_ = addArrow("b_right_w_n.png", Vec2(600, 560), noHorizontalScroll_);
    upArrow_ = addArrow("b_up_w_n.png", Vec2(320, 1000), noVerticalScroll_);
    downArrow_ = addArrow("b_down_w_n.png", Vec2(320, 140), noVerticalScroll_);
}

void MapIconLayer::update(float dt) {
    blinkMillis_ = (blinkMillis_ + int(dt * 1000)) % kBlinkMillis;
    const auto blink = [opacity = blinkOpacity(blinkMillis_)](Sprite* arrow, bool visible) {
        arrow->setVisible(visible);
        arrow->setOpacity(opacity);
    };
    // Beside a story that lies under it, so that its face can be seen.
    const auto makeWay = [this](Sprite* arrow) {
        const float zoom = scrollView_->getZoomScale(), toGap = kIconToGap * zoom;
        float aside = 0;
        for (const auto& [storyId, scenario] : ScenarioManager::getInstance()->getCurrentScenarioMaster()) {
            // Measured from the arrow's position, which stays as it is, since only the anchor
            // moves. Otherwise the arrow would step aside in one frame and back in the next.
            const Vec2 icon = chartContainer_->convertToWorldSpace(getIconPosition(scenario)) - arrow->getPosition();
            if (std::abs(icon.x) >= toGap || std::abs(icon.y) >= kIconReach * zoom) continue;
            // At zoom 1, a story 30 to the right gives 30 - 80 = -50, so the arrow ends 80 to the
            // left of the story's middle. If several stories lie under it, the last one decides.
            aside = icon.x + (icon.x > 0 ? -toGap : toGap);
        }
        // A larger anchor draws the picture further left: -50 with a width of 100 gives 1. With
        // nothing underneath, the anchor goes back to the middle.
        arrow->setAnchorPoint(Vec2(0.5f - aside / arrow->getContentSize().width, 0.5f));
    };
    makeWay(upArrow_);
    makeWay(downArrow_);

    const Vec2 offset = scrollView_->getContentOffset(), least = scrollView_->minContainerOffset();
    // The offset runs from least up to 0. With least.x at -260, an offset of -100 shows both
    // arrows and 0 only the right one. The flags are needed because the margins let even a chart
    // that fits be moved.
    blink(leftArrow_, !noHorizontalScroll_ && offset.x < 0);
    blink(rightArrow_, !noHorizontalScroll_ && offset.x > least.x);
    blink(downArrow_, !noVerticalScroll_ && offset.y < 0);
    blink(upArrow_, !noVerticalScroll_ && offset.y > least.y);
}

// ---- fading -------------------------------------------------------------------------------------

void MapIconLayer::setOpacity(uint8_t opacity) {
    BaseLayer::setOpacity(opacity);
    if (routeFadeGroup_) routeFadeGroup_->setOpacity(opacity);
    if (iconFadeGroup_) iconFadeGroup_->setOpacity(opacity);
}

void MapIconLayer::startFadeIn(float seconds) { startFade(seconds, 255); }
void MapIconLayer::startFadeOut(float seconds) { startFade(seconds, 0); }

// First the routes, then the icons.
void MapIconLayer::startFade(float seconds, uint8_t opacity) {
    routeFadeGroup_->runAction(FadeTo::create(seconds / 2, opacity));
    // The icons wait the full time, not half of it. For 1 second the routes fade from 0 to 0.5 and
    // the icons from 1 to 1.5, so the whole takes one and a half times the given time.
    iconFadeGroup_->runAction(Sequence::create(DelayTime::create(seconds), FadeTo::create(seconds / 2, opacity)));
}

// One round takes four seconds and repeats until it is stopped, so this cannot be a step within a
// Sequence.
Action* MapIconLayer::createOpenIconAction() {
    return RepeatForever::create(Sequence::create(ScaleTo::create(1.5f, 1.05f), DelayTime::create(0.5f),
                                                  ScaleTo::create(1.5f, 1), DelayTime::create(0.5f)));
}

// ---- for lessons --------------------------------------------------------------------------------

CallFunc* MapIconLayer::createTutorialArrowAction(ARROW_TYPE type, int x, int y) {
    // The spotlight of the longer overload runs this action, and it hangs beside the chart, not in
    // it. So the action keeps the layer alive and gives up once the layer has left its parent.
    return CallFunc::create([=, self = RefPtr(this)] {
        if (!self->getParent()) return;
        TutorialLayer* arrow = TutorialLayer::create();
        self->getParent()->addChild(arrow, MapChild::kLessonZ, MapChild::kChartLesson);
        arrow->showArrowData(type, x, y);
    });
}

CallFunc* MapIconLayer::createTutorialArrowAction(ARROW_TYPE type, int x, int y, int holeX, int holeY, float scaleFrom,
                                                  float scaleTo) {
    return CallFunc::create([=, this] {
        Node* spotlight =
            createClippingNode(holeX, holeY, scaleFrom, scaleTo, createTutorialArrowAction(type, x, y), false);
        getParent()->addChild(spotlight, MapChild::kSpotlightZ, MapChild::kSpotlight);
    });
}

Node* MapIconLayer::createClippingNode(int x, int y, float scaleFrom, float scaleTo, CallFunc* then, bool swallow) {
    Spotlight* spotlight = Spotlight::create({{Vec2(x, y), scaleFrom, scaleTo}}, swallow);
    const float wait = scaleFrom == scaleTo ? 0 : Spotlight::kShrinkTime + kPauseAfterSpotlight;
    // The spotlight itself runs what follows, so taking it away early cancels that as well. A hole
    // that keeps its size has no shrinking to wait for.
    if (then) spotlight->runAction(Sequence::create(DelayTime::create(wait), then));
    return spotlight;
}
