// Pokkel shows a new player around the home, and sends on those who have come back too early.

#include "home/home_scene.h"

#include "data/sql_handler.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/stage.h"
#include "resource/cpk_manager.h"
#include "tutorial/lesson_given.h"
#include "ui/layers/dialog.h"
#include "ui/look.h"

namespace {

constexpr int kBelowBarsZ = 4; // an arrow alone leaves the bars free

// The sub-steps of STEP_HOME.
enum Tour {
    kWelcome = 1,
    kCollectionButton = 2,
    kChartButton = 3,
    kFirstChartBoard = 4,
    kLastChartBoard = 7,
    kFarewell = 8,
    kContinueButton = 9, // after the day's stamps
    kOnlyTheArrow = 10,
};
constexpr int kCalledToCaravan = 2; // of STEP_CHARIN_NEEDED

const Rect kScreen(0, 0, 640, 1136);
constexpr float kSolid = 0.9f; // a button's soft shadow and smooth edge stay dark

Node* createDim() { return ShadeLayer::create(Dialog::kShadePercent, false); }

// Dark but for the shape of a button.
Node* createCutOut(const char* buttonFrame, Vec2 buttonMiddle) {
    // The stencil marks the button, and inverting it draws the dark sheet everywhere else. If the
    // frame is missing the stencil stays empty, and the whole screen is dark.
    Node* stencil = Node::create();
    if (Sprite* shape = Sprite::createWithSpriteFrameName(buttonFrame)) {
        shape->setPosition(buttonMiddle);
        stencil->addChild(shape);
    }
    ClippingNode* cutOut = ClippingNode::create(stencil);
    cutOut->setInverted(true);
    cutOut->setAlphaThreshold(kSolid);
    Sprite* dark = EnviromentUtils::createBlankWithSize(kScreen.size, 128);
    dark->setAnchorPoint(Anchor::kBottomLeft);
    cutOut->addChild(dark);
    return cutOut;
}

// Null when its picture is missing.
Node* createBoard(int number) {
    Sprite* board = XSprite::create(formatText("image/bg/tutorial/img_tutorial_06_%02d.png", number));
    if (board) board->setPosition(320, 568);
    return board;
}

Node* createTourBackground(int subStep) {
    if (subStep == kCollectionButton) {
        Node* both = Node::create();
        both->addChild(createCutOut("b_illust_collect_n.png", Vec2(529, 508)));
        // The cut-out is useful without its board, so a missing picture leaves only the dark.
        if (Node* board = createBoard(1)) both->addChild(board);
        return both;
    }
    if (subStep == kChartButton) return createCutOut("b_illust_shinryaku_n.png", Vec2(529, 688));
    // Sub-steps 4 to 7 show boards 2 to 5; board 1 belongs to the collection button.
    if (subStep >= kFirstChartBoard && subStep <= kLastChartBoard) return createBoard(2 + subStep - kFirstChartBoard);
    return createDim();
}

} // namespace

void HomeScene::findTutorialStep() {
    tutorialStep_ = SQLHandler::getMaxTutorialStep();
    if (tutorialStep_ == STEP_MAP_EXTRA && !isLessonGiven(STEP_KEY_LOCK)) tutorialStep_ = STEP_FEVER;

    // Tells the controller which lesson is under way: the home up to STEP_HOME, then the caravan
    // up to STEP_FIRST_VISITORS. For players beyond that it is not called.
    if (tutorialStep_ <= STEP_HOME) controller_->setTutorialStep(STEP_HOME);
    else if (tutorialStep_ <= STEP_FIRST_VISITORS) controller_->setTutorialStep(STEP_CHARIN_NEEDED);
}

void HomeScene::showTutorial() {
    removeTutorial();
    tutorial_ = TutorialLayer::create();
    addChild(tutorial_, kPopupZ);
    switch (tutorialStep_) {
    // Comes here twice in one visit, as tutorialStep_ keeps its value from the entry. The sub-step
    // tells the visits apart: 0 starts the tour, and the 9 that the tour leaves behind leads to
    // the button after the server's reply.
    case STEP_PROLOGUE_READ: return tutorialSubStep_ < kContinueButton ? startTour() : pointAtContinueButton();
    case STEP_HOME: tutorial_->showArrowData(ARROW_RIGHT, 130, 950); return tutorial_->setLocalZOrder(kBelowBarsZ);
    case STEP_CHARIN_NEEDED:
    case STEP_FIRST_VISITORS: return leadToCaravan();
    default: return;
    }
}

void HomeScene::removeTutorial() { Stage::remove(std::exchange(tutorial_, nullptr)); }

void HomeScene::startTour() {
    homeLayer_->setUIEnable(false);
    homeLayer_->setPokkelAway(true); // he is the one who teaches
    // onEnter has raised the loading layer, and no request is running yet that would take it down.
    setLoading(false);
    tutorialSubStep_ = 0;
    tutorial_->setCallback([this] { showNextPartOfTour(); });
    showNextPartOfTour();
}

void HomeScene::showNextPartOfTour() {
    // Counts before it compares: the call from startTour shows part 1, the callbacks show 2 to 8,
    // and the next one reaches 9 and ends the tour. The menu stays disabled until
    // pointAtContinueButton gives it back or the request fails.
    if (++tutorialSubStep_ == kContinueButton) {
        removeTutorial();
        homeLayer_->setPokkelAway(false);
        return setGetUserInfoAPI();
    }
    tutorial_->setTutorialStep(STEP_HOME, tutorialSubStep_);
    tutorial_->setBgLayer(createTourBackground(tutorialSubStep_));
}

void HomeScene::pointAtContinueButton() {
    homeLayer_->setPokkelAway(true);
    tutorial_->setTutorialStep(STEP_HOME, kContinueButton);
    tutorial_->setBgLayer(createCutOut("b_tuduki_n.png", Vec2(467, 858)));
    // The first tap puts the lesson away. The arrow stays, below the bars, and the menu works from
    // here on, so the player can follow it.
    tutorial_->setCallback([this] {
        tutorial_->setTutorialStep(STEP_HOME, kOnlyTheArrow);
        tutorial_->setLocalZOrder(kBelowBarsZ);
        tutorial_->setCallback(nullptr);
        homeLayer_->setPokkelAway(false);
        homeLayer_->setUIEnable(true);
    });
}

void HomeScene::leadToCaravan() {
    homeLayer_->setUIEnable(false);
    homeLayer_->setPokkelAway(true);
    tutorial_->setTutorialStep(STEP_CHARIN_NEEDED, kCalledToCaravan);
    tutorial_->setBgLayer(createDim());
    tutorial_->setCallback([this] {
        // The scene may be gone when this is called, so alive is held by the callback itself and
        // asked before a member is touched. If the home is still there, what was locked above is
        // released.
        CaravanManager::getInstance()->transitCaravanScene([this, alive = alive_.watch()] {
            if (!alive) return;
            removeTutorial();
            homeLayer_->setPokkelAway(false);
            homeLayer_->setUIEnable(true);
        });
    });
}
