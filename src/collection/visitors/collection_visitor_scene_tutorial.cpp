/*
 * Teaches the first letter in four steps: the button, the confirmation, the result and the
 * farewell. LetterLesson::ask stores a step in the manager and sends the tutorial event;
 * tutorialStepC05 reads the step back, clears the last one's layers and builds the next. The
 * result's callback leads straight to the farewell, but after the confirmation the lesson pauses
 * until the letter is sent and its result dialog asks for more. The layers are children of the
 * scene, found by tag, so removeLesson can end any step.
 */
#include "collection/page_parts.h"
#include "collection/visitors/collection_visitor_detail_layer.h"
#include "collection/visitors/collection_visitor_scene.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "tutorial/named_button.h"
#include "tutorial/tutorial_layer.h"
#include "ui/layers/dialog.h"
#include "ui/layers/spotlight.h"
#include "ui/run_after.h"

namespace {

constexpr int kShadePercent = 30;
constexpr float kFirstTapDelay = 0.3f;

// Gives null when no dialog is open, as in a farewell after a lost answer.
Dialog* findLetterDialog(const Node* scene) {
    return dynamic_cast<Dialog*>(scene->getChildByTag(LetterLesson::kDialogTag));
}

} // namespace

void LetterLesson::ask(SubStep subStep) {
    // Stored before the event, whose handler reads it back.
    CaravanManager::getInstance()->setTutorialSubStep(STEP_LETTER, subStep);
    Stage::dispatch(Events::kProceedTutorial, STEP_LETTER);
}

void CollectionVisitorScene::proceedTutorial(int step) {
    if (step == STEP_LETTER) tutorialStepC05();
}

void CollectionVisitorScene::tutorialStepC05() {
    // Blocks touches while the steps change. Each teach function lifts this itself, and a new one
    // has to do so too.
    setModalLayer(true);
    removeLesson();
    switch (CaravanManager::getInstance()->getTutorialSubStep(STEP_LETTER)) {
    case LetterLesson::kConfirmation: return teachConfirmation();
    case LetterLesson::kResult: return teachResult();
    case LetterLesson::kFarewell: return teachFarewell();
    // Also takes kNotStarted, so a lesson that was finished or never begun starts at the button.
    default: return teachLetterButton();
    }
}

void CollectionVisitorScene::teachLetterButton() {
    addClippingNode(430, 490, Spotlight::kWideOpen, 1, false, [this] {
        if (auto* page = getDetailPage()) page->setSendLetterButtonEnabled(true);
        setModalLayer(false);
        // The layer is made only after the spotlight that holds this callback, so it is looked up
        // by tag, and may be gone by then.
        if (Node* tutorial = getChildByTag(kTutorialTag)) tutorial->setVisible(true);
    });
    createTutorialLayer(STEP_LETTER, LetterLesson::kLetterButton, nullptr)->setVisible(false);
    setModalLayer(false);
}

void CollectionVisitorScene::teachConfirmation() {
    auto* tutorial =
        createTutorialLayer(STEP_LETTER, LetterLesson::kConfirmation, ShadeLayer::create(kShadePercent, true));
    tutorial->setVisible(false);
    runAfter(tutorial, 0.8f, [this, tutorial] {
        showOpen(findLetterDialog(this));
        setModalLayer(false);
        tutorial->setVisible(true);
    });
    tutorial->setCallback([this] {
        if (Dialog* dialog = findLetterDialog(this)) {
            // Undoes the lock from confirmLetter now that the explanation has been read.
            dialog->setButtonEnabled("b_ok_set", true);
            auto* arrow = TutorialUIArrowLayer::create();
            arrow->pointAt(450, 410, ARROW_UP);
            dialog->addChild(arrow);
            dialog->pressedCallback = [arrow] { arrow->setVisible(false); }; // what it points at leaves
        }
        // Comes last, because it takes away the layer that holds this callback.
        removeLesson();
    });
}

void CollectionVisitorScene::teachResult() {
    auto* tutorial = createTutorialLayer(STEP_LETTER, LetterLesson::kResult, ShadeLayer::create(0, true));
    runAfter(this, kFirstTapDelay, [this] { setModalLayer(false); });
    tutorial->setCallback([] { LetterLesson::ask(LetterLesson::kFarewell); });
}

void CollectionVisitorScene::teachFarewell() {
    auto* tutorial = createTutorialLayer(STEP_LETTER, LetterLesson::kFarewell, ShadeLayer::create(kShadePercent, true));
    runAfter(this, kFirstTapDelay, [this] { setModalLayer(false); });
    tutorial->setCallback([this] {
        if (Dialog* dialog = findLetterDialog(this)) dialog->setButtonEnabled("b_kau_set", true);
        // Leaves no half-finished step behind for the next start.
        CaravanManager::getInstance()->setTutorialSubStep(STEP_LETTER, LetterLesson::kNotStarted);
        // Matches the lock that confirmLetter put on the controller for the length of the lesson.
        controller_->setEnabled(true);
        removeLesson();
    });
}

// A player who can't pay is let out of the lesson; it begins again with the next capped visitor.
void CollectionVisitorScene::showCharinBuyCheckPopup() {
    removeLesson();
    BaseScene::showCharinBuyCheckPopup();
}

TutorialLayer* CollectionVisitorScene::createTutorialLayer(TUTORIAL_STEP step, int subStep, Node* background) {
    auto* tutorial = TutorialLayer::create();
    tutorial->setTutorialStep(step, subStep);
    tutorial->setBgLayer(background);
    addChild(tutorial, kPopupZ, kTutorialTag);
    return tutorial;
}

void CollectionVisitorScene::addClippingNode(int x, int y, float scale, float targetScale, bool swallow,
                                             std::function<void()> onEnd) {
    addChild(Spotlight::create({{Vec2(x, y), scale, targetScale}}, swallow, std::move(onEnd)), kPopupZ, kSpotlightTag);
}

void CollectionVisitorScene::removeLesson() {
    // Only the button step has a spotlight, so in the later steps there is none to find.
    Stage::remove(getChildByTag(kSpotlightTag));
    Stage::remove(getChildByTag(kTutorialTag));
}
