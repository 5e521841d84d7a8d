/*
 * Owns the parts of the engine and runs them in a fixed order once a frame. runFrame sets the
 * clocks, advances the stage, runs the work waiting for the main thread and hands out input, then
 * updates actions and timers, visits the scenes, shows the picture and drains the pool. Calls
 * about scenes go to the stage. Touches, wheel and keys are added to the input object from outside
 * and take effect when runFrame hands them out.
 */
#include "engine/app/director.h"

#include "engine/action/action_manager.h"
#include "engine/app/input.h"
#include "engine/app/stage.h"
#include "engine/base/main_thread.h"
#include "engine/draw/renderer.h"
#include "engine/draw/sprite_frame.h"
#include "engine/draw/texture.h"
#include "engine/event/event_dispatcher.h"

#include <cmath>

Director::Director()
    : stage_(std::make_unique<Stage>()), input_(std::make_unique<Input>()), scheduler_(std::make_unique<Scheduler>()),
      actions_(std::make_unique<ActionManager>()), dispatcher_(RefPtr<EventDispatcher>::adopt(new EventDispatcher)),
      textures_(std::make_unique<TextureCache>()), frameCache_(std::make_unique<FrameCache>()),
      renderer_(std::make_unique<Renderer>()) {}

// Defined here, where the headers of the held types are included: unique_ptr needs complete types
// to delete them.
Director::~Director() = default;

Director* Director::makeInstance() {
    instance_ = new Director;
    return instance_;
}

void Director::destroyInstance() {
    if (!instance_) return;
    // The order matters: scenes close and the pool is drained while instance_ and its parts still
    // exist, and only then are they deleted.
    instance_->stage_->close();
    FramePool::drain(); // nodes take their leave of the scheduler and the others
    delete instance_;
    instance_ = nullptr;
}

// ---- view -----------------------------------------------------------------------------------------

void Director::setView(View* view) { view_ = view; }

Size Director::getWinSize() const { return view_ ? view_->getDesignResolution() : Size(640, 1136); }

// ---- loop -----------------------------------------------------------------------------------------

void Director::pause() { paused_ = true; }

void Director::resume() { paused_ = false; }

void Director::runFrame(float dt) {
    if (!animating_) return;
    ++frames_;
    scheduler_->beginFrame(dt);
    actions_->beginFrame();
    stage_->advance(dt);
    MainThread::runPending();
    input_->handOut(stage_->isFading());
    // A pause stops actions and timers only. Scenes, input and drawing go on, so a touch can still
    // lead to resume().
    if (!paused_) {
        // Actions are handed scaled time, 0.01 for a dt of 0.02 at scale 0.5, while the scheduler
        // gets dt itself.
        actions_->update(dt * scheduler_->getTimeScale());
        scheduler_->update(dt);
    }
    // The scenes are visited even when nothing is drawn; the flag tells the renderer which it is.
    visitScenes(drawing_);
    if (drawing_ && view_) {
        renderer_->showFrame();
        view_->swapBuffers();
    }
    // Last, so that what was autoreleased during the frame lasts through the visit.
    FramePool::drain();
}

// Visits the scenes as drawn without moving time on, showing the frame or swapping buffers.
void Director::drawFrame() { visitScenes(true); }

void Director::visitScenes(bool drawn) {
    picturing_ = drawn;
    renderer_->beginFrame(drawn);
    stage_->visit();
    renderer_->endFrame();
    picturing_ = false;
}

// ---- scenes ---------------------------------------------------------------------------------------

void Director::runWithScene(Scene* scene) { stage_->enterFirst(scene); }

void Director::replaceScene(Scene* scene) { stage_->ask(Stage::Change::REPLACE, scene); }

void Director::pushScene(Scene* scene) { stage_->ask(Stage::Change::PUSH, scene); }

void Director::popScene() { stage_->ask(Stage::Change::POP); }
void Director::dropCoveredScenes() { stage_->dropCovered(); }

Scene* Director::getRunningScene() const { return stage_->getRunning(); }

bool Director::isInRunningScene(const Node* node) const {
    return node && getRunningScene() && node->isInside(getRunningScene());
}

bool Director::isInTransition() const { return stage_->isFading(); }

Node* Director::getOverlay() const { return stage_->getOverlay(); }

// ---- input ----------------------------------------------------------------------------------------

void Director::touchDown(int finger, Vec2 place) { input_->add(Input::Kind::DOWN, finger, place); }

void Director::touchMove(int finger, Vec2 place) { input_->add(Input::Kind::MOVE, finger, place); }

void Director::touchUp(int finger, Vec2 place) { input_->add(Input::Kind::UP, finger, place); }

// For a source that gives no place when a finger lifts: the last one known for that finger is
// used.
void Director::touchUp(int finger) { touchUp(finger, input_->getLastPlace(finger)); }

void Director::touchCancel(int finger) { input_->add(Input::Kind::CANCEL, finger, Vec2()); }

void Director::wheel(Vec2 place, float steps) { input_->addWheel(place, steps); }

void Director::cancelTouches() { input_->cancelTouches(); }

void Director::keyBack() { input_->addKey("backClicked"); }

void Director::keyMenu() { input_->addKey("menuClicked"); }
