/*
 * Plays a banner for the start or the clearing of a mission. It runs to a resting frame and pauses
 * there until a touch, or the end of a lesson, lets it go on. When the motion ends it removes the
 * shade, calls the handler it was given and then takes itself off.
 */
#include "chart/missions/mission_effect_layer.h"

#include "engine/app/director.h"
#include "engine/node/scene.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "rules/condition.h"
#include "tutorial/lesson_given.h"
#include "tutorial/tutorial_layer.h"
#include "ui/placing.h"

namespace {
constexpr int kRestingFrame = 20;
constexpr int kLessonZ = 101; // over the banner
constexpr int kLessonOnBanner = 1;
}

bool MissionEffectLayer::init(MISSION_EFFECT_TYPE type, MissionInfo* mission, int condType, Node* shade,
                              Handler onEnd) {
    const bool starts = type == MISSION_START;
    if (!mission || !BaseLayer::init()) return false;
    // The layout has to be loaded first, since the callbacks and the name label below need its
    // actor and nodes.
    if (!playLayout(starts ? "image/ui/Mission/MissionStart.xml" : "image/ui/Mission/MissionClear.xml")) return false;
    type_ = type;
    condType_ = condType;
    shade_ = shade;
    onEnd_ = std::move(onEnd);

    addFrameCallback(kRestingFrame, [this](Ref*) { hold(); });
    actor_->setEndCallback([this](Ref*) { end(); });
    Label* name = placeLabel(mainNode_->getCCNode("chart_mission1"), mission->getName(), 26, kWhite,
                             Anchor::kBottomLeft, Vec2(130, 12));
    name->setLineHeight(26);
    AudioManager::getInstance()->playSe(starts ? SE_MISSION_START : SE_MISSION_CLEAR);
    return true;
}

void MissionEffectLayer::hold() {
    // Touch is switched on only after the pause, so a tap can't skip the first part. If a lesson
    // is due it stays off, and the lesson's callback resumes the motion instead.
    setPause(true);
    const bool startsClock = type_ == MISSION_START && condType_ == rules::kBalloonCast;
    if (startsClock && !isLessonGiven(STEP_TIMED_MISSION)) teachTimedMissions();
    else setTouchEnabled(true);
}

void MissionEffectLayer::teachTimedMissions() {
    auto* lesson = TutorialLayer::create();
    Director::getInstance()->getRunningScene()->addChild(lesson, kLessonZ);
    lesson->setTutorialStep(STEP_TIMED_MISSION, kLessonOnBanner);
    // The lesson hangs in the running scene, not in this layer, and may outlive it. The watch
    // tells whether this layer still exists before it is resumed.
    lesson->setCallback([this, lesson, alive = alive_.watch()] {
        if (alive) setPause(false);
        lesson->removeFromParent();
    });
}

bool MissionEffectLayer::onTouchBegan(Touch*, Event*) {
    setPause(false);
    // One touch is enough; later ones during the closing motion are ignored. Returning false
    // leaves the touch unclaimed.
    setTouchEnabled(false);
    return false;
}

void MissionEffectLayer::end() {
    // The handler may drop this layer, which still has to take itself off afterwards. The shade
    // goes first, so it is already gone when the handler runs.
    const RefPtr<Node> alive = this;
    Stage::remove(shade_);
    if (onEnd_) onEnd_(this);
    removeFromParent();
}
