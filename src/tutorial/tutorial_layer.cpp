/*
 * Plays a step as a small state machine. A tap moves page_ on, then showNextPage stores the step
 * if the page just left asked for that, shows the page at page_, or ends the lesson. Storing holds
 * the lesson until the server answers, and a good answer calls showNextPage again.
 */
#include "tutorial/tutorial_layer.h"

#include "data/sql_handler.h"
#include "net/requests.h"
#include "resource/audio_manager.h"
#include "ui/afterimage.h"

namespace {

constexpr int kBackgroundZ = -1;

// A hasty second tap must not take away a page that nobody has read.
constexpr float kPauseAfterPage = 0.5f;
constexpr float kPauseAfterTap = 0.4f;
constexpr const char* kPause = "pause";

} // namespace

const std::vector<TutorialData>& TutorialLayer::getTutorialData(int step, int subStep) {
    return TutorialTables::getPages(step, subStep);
}

void TutorialLayer::setTutorialStep(int step, int subStep) {
    step_ = step;
    subStep_ = subStep;
    pages_ = getTutorialData(step, subStep);
    page_ = 0;
    save_ = Save::NOT_DUE;
    // Answers to requests of the previous step must no longer turn pages here.
    thisStep_.cut();
    isReady_ = true;
    setBgLayer(nullptr);
    if (pages_.empty()) return removeTutorialUI();

    initTutorialUI();
    parts_->setStep(step, subStep);
    ignoreTapsFor(kPauseAfterPage);
    showNextPage();
}

void TutorialLayer::setBgLayer(Node* layer) {
    // Held before the old background goes, so that passing the current one again doesn't destroy
    // it.
    const RefPtr<Node> next = layer;
    if (background_ || next) Afterimage::show();
    if (background_) background_->removeFromParent();
    background_ = next;
    if (background_) addChild(background_, kBackgroundZ);
}

void TutorialLayer::onExit() {
    Layer::onExit();
    if (background_) Afterimage::show();
}

void TutorialLayer::showArrowData(int direction, int x, int y) {
    initTutorialUI();
    parts_->showArrowData(direction, x, y);
}

void TutorialLayer::initTutorialUI() {
    if (parts_) return;
    parts_ = TutorialUIPartsLayer::create();
    addChild(parts_);
    setTouchEnabled(true);
    // Must follow setTouchEnabled, since without a listener the call does nothing.
    setSwallowing(false);
}

void TutorialLayer::removeTutorialUI() {
    if (parts_) parts_->removeFromParent();
    parts_ = nullptr;
    setTouchEnabled(false);
}

// ---- turning the pages ------------------------------------------------------------------------------

void TutorialLayer::onTouchEnded(Touch*, Event*) {
    // Screens hide the overlay until its moment has come.
    if (!isReady_ || save_ == Save::UNDER_WAY || !isVisible()) return;
    // After a failed save page_ has already moved on, so this tap only repeats the request. With
    // an arrow alone there are no pages, and the tap leads straight to finish.
    if (save_ != Save::FAILED && page_ < int(pages_.size())) ++page_;

    ignoreTapsFor(kPauseAfterTap);
    showNextPage();
}

void TutorialLayer::showNextPage() {
    const RefPtr<TutorialLayer> self = this; // the screen's callbacks may remove it
    if (save_ != Save::NOT_DUE) setTutorialStepAPI(step_);
    else if (page_ < int(pages_.size())) showPage(pages_[page_]);
    else finish();
}

void TutorialLayer::showPage(const TutorialData& page) {
    parts_->setTutorialData(&page, page_);
    // Sounds once per overlay, at the first page with a mascot; a new step doesn't reset it.
    if (page.mascotMotion != POKK_NONE && !std::exchange(hasGreeted_, true))
        AudioManager::getInstance()->playSe(SE_OPEN_WINDOW);
    if (page.isSave) save_ = Save::DUE;
    setSwallowing(page.isSwallow);
    // Called through a copy, because the callback may set another one while it runs.
    if (const auto onPage = onPage_) onPage(page_);
}

void TutorialLayer::finish() {
    // Otherwise the pause begun by the last tap would make the overlay ready again after its end.
    // This comes before onEnd, which may start a new step with a pause of its own.
    unschedule(kPause);
    isReady_ = false;
    setSwallowing(false);
    if (const auto onEnd = onEnd_) onEnd();
}

void TutorialLayer::ignoreTapsFor(float seconds) {
    isReady_ = false;
    unschedule(kPause);
    scheduleOnce([this](float) { isReady_ = true; }, seconds, kPause);
}

void TutorialLayer::setSwallowing(bool swallow) {
    if (touchListener_) touchListener_->setSwallowTouches(swallow);
}

// ---- storing the step -------------------------------------------------------------------------------

void TutorialLayer::setTutorialStepAPI(int step) {
    save_ = Save::UNDER_WAY;
    // Even if the page let taps through, none may reach the screen while the answer is pending;
    // the next page or finish sets this anew.
    setSwallowing(true);

    const Lifeline::Watch isAwaited = thisStep_.watch();
    auto* request = SetTutorialStepAPI::create(step);
    request->setJsonResponseHandler([this, step, isAwaited](json11::Json) {
        // Recorded even when nobody waits any more, as the server has accepted the step. Members
        // may be touched only after the check below.
        SQLHandler::addTutorialStep(step);
        if (!isAwaited) return;
        save_ = Save::NOT_DUE;
        ignoreTapsFor(kPauseAfterPage);
        showNextPage();
    });
    request->setErrorMsgHandler([this, isAwaited](long, std::string, long) {
        if (isAwaited) save_ = Save::FAILED;
    });
    request->send();
}
