/*
 * Leads the player through the words of a chapter's banner as a chain of callbacks, each step
 * starting the next when its animation, list or pause ends. A start shows title, missions and
 * prompt; an end shows title, missions, gauge, "clear" and prompt, and without missions both skip
 * the list. Where a step's layer can't be created, the chain goes on with a later step, so that
 * the prompt is still reached. `tapEnabled_` stays false until then, and `close` only tells the
 * owner, which removes the banner.
 */
#include "map/chapter/chapter_info_layer.h"

#include "chart/missions/chart_status_bar.h"
#include "chart/missions/mission_list_layer.h"
#include "engine/action/actions.h"
#include "map/chapter/chapter_effects.h"
#include "map/map_drawing.h"
#include "map/map_lessons.h"
#include "map/story_chart/map_icon_layer.h"
#include "rules/chapter.h"
#include "tutorial/lesson_given.h"
#include "tutorial/tutorial_layer.h"
#include "ui/layers/overlays.h"

namespace {

constexpr int kNameFrame = 20;
constexpr float kTimeToReadName = 1.5f;
// The list and its shade have the default depth 0, so the spotlight covers them and the lesson
// lies over both.
constexpr int kSpotlightZ = 1, kLessonZ = 2;
constexpr int kShadePercent = 65; // of the picture, of which only pieces show around the list

} // namespace

const std::string& ChapterBanner::getSound() const {
    return AudioResource::getSeResourcePath(type == CHAPTER_STARTS ? SE_CHAPTER_START : SE_CHAPTER_END);
}

bool ChapterInfoLayer::init(const ChapterBanner& banner) {
    // The chapter is checked first because the title and the mission steps read it without asking
    // again.
    if (!banner.chapter || !BaseLayer::init() || !playLayout("image/ui/Map/ChapterInfo.xml")) return false;
    banner_ = banner;
    setTouchEnabled(true);
    if (banner.type == CHAPTER_STARTS) showStart();
    else showEnd();
    return true;
}

void ChapterInfoLayer::showTitle(float fadeSeconds) {
    // In the node's own coordinates: a node of 200 by 60 gives (100, 30).
    const auto middleOf = [](const Node* node) { return Vec2(sizeOf(node).width, sizeOf(node).height) / 2; };
    Node* number = mainNode_->getCCNode("chapter_number");
    putOn(number, createChapterNoSprite(middleOf(number)));

    Node* line = mainNode_->getCCNode("line_title");
    // Held by a RefPtr because the frame callback below copies it and uses it later.
    const RefPtr<Label> name = createChapterTitleLabel(middleOf(line) + Vec2(0, 10));
    putOn(line, name);
    // The label starts transparent and appears from frame 20 on, within 1 second at a start and 2
    // at an end.
    actor_->addFrameCallback(kNameFrame, [=](Ref*) { name->runAction(FadeIn::create(fadeSeconds)); });
}

Sprite* ChapterInfoLayer::createChapterNoSprite(Vec2 position) const {
    // Chapter 3 takes title_chapter3.png, so each chapter number shown needs a frame of that name.
    return makeSprite(formatText("title_chapter%d.png", banner_.chapter->getChapterNo()), position);
}

Label* ChapterInfoLayer::createChapterTitleLabel(Vec2 position) const {
    Label* name = makeTaggedLabel(banner_.chapter->getChapterName(), 35, kWhite, Anchor::kMiddle, position);
    name->setOpacity(0);
    return name;
}

void ChapterInfoLayer::showStart() {
    showTitle(1);
    actor_->setEndCallback([this](Ref*) {
        // With no list to close, the prompt comes as soon as the title animation ends.
        if (!hasMissions()) return runAction(createShowTapFunc());
        auto* showMissions = CallFunc::create([this] {
            showMissionList([this] { runAction(createShowTapFunc()); });
            // Comes after the list has been added, so that the lesson lies over it.
            if (banner_.chapter->getChapterNo() == rules::kFirstCharacterChapter) teachMissions();
        });
        runAction(Sequence::create(DelayTime::create(kTimeToReadName), showMissions));
    });
}

void ChapterInfoLayer::showEnd() {
    showTitle(2);
    actor_->setEndCallback([this](Ref*) {
        // Without missions there is no gauge either: after 3.2 seconds "clear" follows directly.
        if (!hasMissions()) return runAction(Sequence::create(DelayTime::create(3.2f), createShowClearFunc()));
        auto* showResults = CallFunc::create([this] { showMissionList([this] { showConquest(); }); });
        runAction(Sequence::create(DelayTime::create(2.5f), showResults));
    });
}

// ---- missions -----------------------------------------------------------------------------------

bool ChapterInfoLayer::hasMissions() const {
    // The map of missions may be null or empty, and chapters past the last character chapter show
    // no list even when it is filled.
    return banner_.missions && !banner_.missions->empty() &&
           banner_.chapter->getChapterNo() <= rules::kLastCharacterChapter;
}

void ChapterInfoLayer::showMissionList(std::function<void()> onClosed) {
    const auto type =
        banner_.type == CHAPTER_STARTS ? MissionListLayer::ON_CHAPTER_START : MissionListLayer::ON_CHAPTER_END;
    // Both maps are dereferenced here, so a banner with missions must bring its clear conditions
    // too.
    auto* list = MissionListLayer::create(type, banner_.charaId, banner_.chapter->getChapterNo(), *banner_.missions,
                                          *banner_.clearConditions);
    // Goes on as if the list had been closed; otherwise the prompt would not come.
    if (!list) return onClosed();
    Node* shade = ShadeLayer::create(kShadePercent, false);
    list->setCloseCallBack([=, onClosed = std::move(onClosed)] {
        // The list goes last, because removing it can destroy this callback together with the
        // captured `onClosed` and `shade`.
        onClosed();
        shade->removeFromParent();
        list->removeFromParent();
    });
    addChild(shade);
    addChild(list);
}

void ChapterInfoLayer::showConquest() {
    ChartStatusBar* gauge = ChartStatusBar::create(banner_.conquestPer, banner_.view);
    if (!gauge) return runAction(createShowClearFunc());
    gauge->setPosition(10, -640);
    // The "clear" waits for the gauge to finish and half a second more.
    gauge->setEndCallback([this] { runAction(Sequence::create(DelayTime::create(0.5f), createShowClearFunc())); });
    addChild(gauge);
    // A conquest of 0 percent gets no sparkle; the gauge still runs and leads on to "clear".
    if (banner_.conquestPer == 0) return;
    Node* sparkle = ChapterInfoKiranLayer::create();
    sparkle->setPosition(300, -170);
    gauge->addChild(sparkle);
}

// The map goes on with the lesson.
void ChapterInfoLayer::teachMissions() {
    enum { kMissionsHaveCome = 1, kFirstRoute = 2, kAnotherRoute = 3 };
    // Two parts in a row: part 1, then part 3 if a character's route has been begun before, else
    // part 2.
    showLesson(kMissionsHaveCome, [this] {
        showLesson(MapLessons::hasBegunAnyCharaRoute() ? kAnotherRoute : kFirstRoute, [this] {
            // Closes the banner without a tap or the list being closed, but only while the step
            // doesn't count as given.
            if (!isLessonGiven(STEP_MISSIONS)) close();
        });
    });
}

void ChapterInfoLayer::showLesson(int subStep, std::function<void()> onEnd) {
    Node* dusk = createClippingNode(kScreenMiddle.x, kScreenMiddle.y, 0, 0, nullptr);
    TutorialLayer* lesson = TutorialLayer::create();
    addChild(dusk, kSpotlightZ);
    addChild(lesson, kLessonZ);
    lesson->setTutorialStep(STEP_MISSIONS, subStep);
    lesson->setCallback([=] {
        dusk->removeFromParent();
        lesson->removeFromParent();
        onEnd();
    });
}

Node* ChapterInfoLayer::createClippingNode(int x, int y, float scaleFrom, float scaleTo, CallFunc* then) {
    return MapIconLayer::createClippingNode(x, y, scaleFrom, scaleTo, then, false);
}

// ---- the end ------------------------------------------------------------------------------------

CallFunc* ChapterInfoLayer::createShowClearFunc() {
    return CallFunc::create([this] {
        ChapterClearLayer* clear = ChapterClearLayer::create();
        // The prompt follows directly when the effect can't be made, since no end callback would
        // bring it.
        if (!clear) return runAction(createShowTapFunc());
        clear->setEndCallback([this] { runAction(createShowTapFunc()); });
        addChild(clear);
    });
}

CallFunc* ChapterInfoLayer::createShowTapFunc() {
    return CallFunc::create([this] {
        const Vec2 position(kScreenMiddle.x, 70);
        Sprite* prompt = makeSprite("tap1.png", position);
        Sprite* glow = makeSprite("tap2.png", position);
        prompt->setName("tap_prompt");
        addChild(prompt);
        addChild(glow);
        glow->runAction(RepeatForever::create(Sequence::create(FadeOut::create(1), FadeIn::create(1))));
        // Set together with the prompt, so that earlier taps do nothing.
        tapEnabled_ = true;
    });
}

void ChapterInfoLayer::onTouchEnded(Touch*, Event*) {
    // Taking the flag back at once makes a second tap during the fade do nothing.
    if (std::exchange(tapEnabled_, false)) close();
}

// The picture behind it takes it along.
void ChapterInfoLayer::close() {
    if (onTap_) onTap_();
}
