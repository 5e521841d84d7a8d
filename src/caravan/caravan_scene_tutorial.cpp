// The caravan's lessons, in the order in which a player meets them. Their pages: tutorial/lessons.cpp.
// A lesson's sub-step is the page that comes next.

#include "caravan/caravan_scene.h"

#include "caravan/chance/effect_layers.h"
#include "caravan/common.h"
#include "caravan/magic/balloon_detail_dialog.h"
#include "caravan/magic/magic_layer.h"
#include "caravan/top/menu_layer.h"
#include "caravan/top/top_ui_layer.h"
#include "caravan/visitors/chara_layer.h"
#include "game_ui/balloon/balloon_get_item_layers.h"
#include "game_ui/cards/topic_card_detail_dialog.h"
#include "game_ui/love_ruvo/change_love_ruvo_result_layer.h"
#include "manager/chart_manager.h"
#include "manager/ruvo_manager.h"
#include "resource/cpk_manager.h"
#include "rules/chapter.h"
#include "tutorial/named_button.h"
#include "tutorial/tutorial_layer.h"
#include "ui/afterimage.h"
#include "ui/layers/dialog.h"
#include "ui/screens.h"

#include <algorithm>

using namespace Caravan;

namespace {

// Both lessons about the magic, tutorialStep12 and tutorialStep13, use this hole. It starts wide
// open and closes to 1.3.
const Spotlight::Hole kOnTheMagic{{80, 940}, Spotlight::kWideOpen, 1.3f};
// Names the pending timer, so that continueFeverLessonSoon can cancel its own earlier wait before
// starting another.
constexpr const char* kNextFeverPage = "next fever page";

int subStepOf(TUTORIAL_STEP step) { return caravan()->getTutorialSubStep(step); }
void finish(TUTORIAL_STEP step) { caravan()->setTutorialStepFlg(step, true); }

// Gives the page that is due, the first one being 1, and moves on.
int takePage(TUTORIAL_STEP step) {
    // A stored 0 means that the lesson has not begun, and counts as page 1. The next number is
    // stored before the page is even shown: with 0 stored the first call returns 1 and leaves 2,
    // the second returns 2 and leaves 3. Code that reads the sub-step while a page stands
    // therefore sees the page after it.
    const int page = std::max(1, subStepOf(step));
    caravan()->setTutorialSubStep(step, page + 1);
    return page;
}

Node* dimmed() { return ShadeLayer::create(30, false); }
Node* dimmedAndBlocked() { return ShadeLayer::create(30, true); }
Node* blocked() { return ShadeLayer::create(0, true); }

Node* withBoard(Node* background, const char* picture) {
    // Without its picture the background comes back as it was, so the lesson still runs, only
    // without a board.
    if (Sprite* board = XSprite::create(picture)) {
        board->setPosition(320, 568);
        background->addChild(board);
    }
    return background;
}

// While it lives, the mascot and the arrow of new tutorial layers stand on their places instead of hanging there.
struct StandingFigures {
    // The origin is a setting of the shared actor manager, so an object on the stack switches it
    // and the destructor puts it back on every way out, including the early return in
    // tutorialStep12. It must be built before the tutorial layer whose figures it is to affect.
    StandingFigures() { FlashMotion::getActorManager()->changeOrigin(false); }
    ~StandingFigures() { FlashMotion::getActorManager()->changeOrigin(true); }
};

} // namespace

// ---- what all lessons use -------------------------------------------------------------------------------------------

TutorialLayer* CaravanScene::createTutorialLayer(TUTORIAL_STEP step, int subStep, Node* background,
                                                 std::function<void()> onEnd) {
    TutorialLayer* page = TutorialLayer::create();
    page->setTutorialStep(step, subStep);
    page->setBgLayer(background);
    page->setName("tutorial");
    setPokkelAway(true); // he is the one who teaches
    // The order matters: onEnd often opens the next page, so the mascot's return and the removal
    // of this page have to come first. Run later, they would undo what the next page has just set
    // up.
    page->setCallback([this, page, onEnd = std::move(onEnd)] {
        setPokkelAway(false);
        page->removeFromParent();
        if (onEnd) onEnd();
    });
    // Pages and the fever arrows share this one tag, so whatever stood there goes before the new
    // layer comes, and two lessons never lie over each other.
    removeChildByTag(kTutorialTag);
    addChild(page, kPopupZ, kTutorialTag);
    // Lifts the touch block that a previous step may have set for a wait, as tutorialStep11 does.
    // A caller that wants the page delayed passes it to showAfter, which sets the block again
    // after this line.
    setModalLayer(false);
    return page;
}

void CaravanScene::setPokkelAway(bool away) {
    topUILayer_->setPokkelAway(away);
    magicLayer_->setPokkelAway(away);
}

void CaravanScene::showAfter(float seconds, TutorialLayer* page) {
    if (seconds == 0) return; // hidden, it would be missed for a frame
    page->setVisible(false);
    // The page exists already but can't be seen yet, so touches are held back until it shows.
    // Otherwise the player could act during the wait.
    setModalLayer(true);
    runAfter(page, seconds, [this, page] {
        Afterimage::show();
        page->setVisible(true);
        setModalLayer(false);
    });
}

void CaravanScene::addClippingNode(const std::vector<Spotlight::Hole>& holes, bool swallow,
                                   std::function<void()> onSettled) {
    // There is one spotlight at most: a new one replaces the old. A lesson that leaves its
    // spotlight standing between pages must remove it by this tag at its end.
    removeChildByTag(kSpotlightTag);
    addChild(Spotlight::create(holes, swallow, std::move(onSettled)), kPopupZ, kSpotlightTag);
}

// The hole is centred 10 to the left of the visitor's position and `below` under it: for a visitor
// at (300, 400) and 15, that is (290, 385). The next step runs only when the hole has closed to
// endScale.
void CaravanScene::spotlightVisitor(const CaravanVisitor* visitor, float below, float endScale,
                                    std::function<void()> then) {
    const Vec2 middle = visitor->getPosition() - Vec2(10, below);
    addClippingNode({{middle, Spotlight::kWideOpen, endScale}}, true, std::move(then));
}

void CaravanScene::unlockQuestion() {
    // With no question open, or another kind of node under the tag, the cast gives null and
    // nothing happens.
    if (auto* question = dynamic_cast<Dialog*>(getChildByTag(kQuestionTag)))
        question->setButtonEnabled("b_ok_set", true);
}

// ---- which lesson is due --------------------------------------------------------------------------------------------

namespace {

// With pieces in hand, their dialog teaches the rest. A late report may have brought them on the way here.
bool needsPieceGiver() {
    constexpr int kFirstChapter = 3;
    const int chapter = UserData::getInstance()->getChapterNo();
    // The giver comes only from chapter 3 up to the last character chapter, both included, and
    // only while the lesson about the pieces is still open.
    if (isLessonGiven(STEP_FIRST_PIECES) || chapter < kFirstChapter || chapter > rules::kLastCharacterChapter)
        return false;
    auto* chart = ChartManager::getInstance();
    // The list is loaded before the chart is asked. If a chance is waiting already, no giver is
    // needed.
    chart->loadLoveRuvoChanceCharaIdList();
    return !chart->isLoveRuvoChance();
}

} // namespace

// Runs before beginLessons, which relies on it: the giver's sub-step that is tested there is
// stored by tutorialStepC09 here. One branch at most is taken, so a later lesson waits until the
// earlier ones are done.
void CaravanScene::prepareLessons() {
    if (!isLessonGiven(STEP_FIRST_VISITORS)) controller_->setTutorialStep(STEP_CHARIN_NEEDED);
    else if (!isLessonGiven(STEP_FEVER)) controller_->setTutorialStep(STEP_FIRST_VISITORS);
    else if (needsPieceGiver()) tutorialStepC09(kPlaceGiver);
}

void CaravanScene::beginLessons() {
    constexpr float kFirstLook = 0.5f;
    if (!isLessonGiven(STEP_FIRST_VISITORS)) {
        // Only a lesson whose sub-step is still 0 is opened here. One that was left in the middle
        // keeps its place and waits for proceedTutorial.
        if (subStepOf(STEP_FIRST_VISITORS) == 0) runAfter(this, kFirstLook, [this] { tutorialStep08(); });
    } else if (!isLessonGiven(STEP_FEVER)) {
        if (subStepOf(STEP_FEVER) == 0) runAfter(this, kFirstLook, [this] { tutorialStep09(); });
    } else if (subStepOf(STEP_FIRST_PIECES) == kPlaceGiver) {
        tutorialStepC09(kSpotlightGiver);
    }
}

void CaravanScene::proceedTutorial(int step) {
    // A call that arrives while another scene is running is dropped, and the sub-step stays as it
    // was.
    if (!Director::getInstance()->isInRunningScene(this)) return;
    switch (step) {
    case STEP_FIRST_VISITORS: return tutorialStep08();
    case STEP_FEVER: return tutorialStep09();
    case STEP_FIRST_HEART: return tutorialStep12();
    case STEP_FIRST_KEY: return tutorialStep13();
    case STEP_BALLOON_LIKES: return tutorialStepC02();
    case STEP_LOVE_RUVO_BALLOON: return tutorialStepC03();
    case STEP_FAN_LEVEL: return tutorialStepC04();
    // This lesson takes its state as an argument instead of counting pages, so the stored state is
    // handed back. With kAwaitSwipe stored, the call means that the swipe has happened, and the
    // lesson moves on to kPiecePage.
    case STEP_FIRST_PIECES: return tutorialStepC09(subStepOf(STEP_FIRST_PIECES));
    }
}

// ---- the first visitors ---------------------------------------------------------------------------------------------

void CaravanScene::tutorialStep08() {
    enum { kWelcome = 1, kSwipe = 2, kOneInside = 3, kBothInside = 4, kCoin = 5, kCard = 6 };
    controller_->setTutorialStep(STEP_CHARIN_NEEDED);
    const int page = takePage(STEP_FIRST_VISITORS);
    // Every call counts one event, even one without a page. The first call shows the welcome, the
    // timer's call the swipe page, the third and fourth only move the counter, the fifth shows the
    // coin and the sixth the card.
    if (page == kOneInside || page == kBothInside) return;

    pauseCaravan(true);
    createTutorialLayer(STEP_FIRST_VISITORS, page, page == kCard ? nullptr : dimmed(), [this, page] {
        // The card page lies over an open card dialog, so it leaves the caravan paused and only
        // gives the dialog its close button back.
        if (page == kCard) {
            removeShadeLayer();
            if (auto* card = getChildByType<TopicCardDetailDialog>()) card->setCloseBtnEnabled(true);
            return;
        }
        resumeCaravan();
        if (page == kWelcome) {
            charaLayer_->addTutorialVisitor(kFirstPayerId, STEP_FIRST_VISITORS);
            charaLayer_->addTutorialVisitor(kCardGiverId, STEP_FIRST_VISITORS);
            // The sub-step is already 2 here, so this call brings the swipe page once the two
            // visitors have had three seconds to come.
            runAfter(this, 3, [this] { tutorialStep08(); });
        } else if (page == kSwipe) {
            for (const auto& visitor : charaLayer_->getVisitors()) {
                visitor->showSwipeAnimation();
                visitor->setIsAvailable(true);
            }
        } else if (page == kCoin) {
            // The lesson counts as given from the coin on. The sub-step is left alone, so the card
            // page can still follow as number 6.
            finish(STEP_FIRST_VISITORS);
        }
    });
}

// ---- the first fever ------------------------------------------------------------------------------------------------

namespace {
// The order is part of the logic. takePage begins at 1, tutorialStep09 treats kToMenu to kToOk as
// one range of arrows, and continueFeverLessonSoon compares stored values with these numbers, so a
// new page must be put in at its proper place.
enum FeverLesson { kMilkPage = 1, kToMenu = 2, kToFever = 3, kToUse = 4, kToOk = 5, kSwipePage = 6, kFarewellPage = 7 };
}

void CaravanScene::tutorialStep09() {
    if (subStepOf(STEP_FEVER) == 0) controller_->setTutorialStep(STEP_FIRST_VISITORS);
    const int subStep = takePage(STEP_FEVER);
    // Steps 2 to 5 only point with an arrow, while 1, 6 and 7 are pages with text. Anything above
    // 7 shows nothing.
    if (subStep >= kToMenu && subStep <= kToOk) pointTowardsFever(subStep);
    else if (subStep <= kFarewellPage) showFeverPage(subStep);
}

void CaravanScene::showFeverPage(int page) {
    pauseCaravan(true);
    removeChildByTag(kFingerTag);
    createTutorialLayer(STEP_FEVER, page, dimmed(), [this, page] {
        // The milk page goes straight on to the first arrow with the caravan still paused. Only
        // the swipe page sets it going again, and its finger stays until the next page removes it.
        if (page == kMilkPage) return tutorialStep09();
        if (page == kFarewellPage) return finishFeverLesson();
        resumeCaravan();
        addChild(createSwipeFinger({100, 250}, 500, 1, 1), kWorldZ, kFingerTag);
    });
}

void CaravanScene::pointTowardsFever(int subStep) {
    const StandingFigures standing;
    TutorialLayer* arrow = TutorialLayer::create();
    // The spotlight of kToUse is no longer wanted when the next arrow comes. Removed before the
    // switch, it also can't take away the one that kToUse is about to add.
    removeChildByTag(kSpotlightTag);
    switch (subStep) {
    case kToMenu:
        arrow->showArrowData(ARROW_RIGHT, 320, 823);
        menuLayer_->setEnabled(true);
        break;
    case kToFever: arrow->showArrowData(ARROW_DOWN, 225, 370); break;
    case kToUse:
        arrow->showArrowData(ARROW_UP, 355, 180);
        // Touches are blocked only while the two holes close, and the spotlight's callback frees
        // them again.
        setModalLayer(true);
        addClippingNode({{{180, 560}, Spotlight::kWideOpen, 1.5f}, {{450, 381}, Spotlight::kWideOpen, 1.85f, 0.55f}},
                        false, [this] { setModalLayer(false); });
        break;
    case kToOk:
        arrow->showArrowData(ARROW_UP, 355, 260);
        topUILayer_->setTutorialFlg(true);
        charaLayer_->setSchedulingFlg(true);
        break;
    }
    removeChildByTag(kTutorialTag);
    addChild(arrow, kPopupZ, kTutorialTag);
}

// When the first visitors of the fever are in sight, and nothing else is open.
void CaravanScene::continueFeverLessonSoon() {
    const int subStep = subStepOf(STEP_FEVER);
    // The fever takes the last arrow away: while one still points, an error has closed the menu.
    if (subStep > kToMenu && subStep <= kSwipePage && getChildByTag(kTutorialTag)) {
        caravan()->setTutorialSubStep(STEP_FEVER, kToMenu);
        return tutorialStep09();
    }
    if (subStep != kSwipePage) return;
    const auto showPage = [this](float) {
        // If something has paused the caravan by then, the page is left out this time and stays
        // due, because takePage has not been called.
        if (!isPaused_) tutorialStep09();
    };
    // Repeated calls start the three seconds afresh instead of bringing several pages.
    unschedule(kNextFeverPage);
    scheduleOnce(showPage, 3, kNextFeverPage);
}

void CaravanScene::finishFeverLesson() {
    finish(STEP_FEVER);
    // The flag is set, so beginLessons won't open the lesson again in spite of the 0, and
    // continueFeverLessonSoon finds nothing due.
    caravan()->setTutorialSubStep(STEP_FEVER, 0);
    topUILayer_->setTutorialFlg(true);
    controller_->setTutorialStep(STEP_FEVER);
    pauseCaravan(true);
    // The map opens from the callback of this request, not right after it is sent, and the loading
    // layer covers the wait.
    balloons()->callAddBalloonPtAndCollectvisitorAPI([] { Stage::open(screens().map, true, true); },
                                                     LoadingLayer::show());
}

// ---- the first key: its balloon, a heart, the cast ------------------------------------------------------------------

void CaravanScene::tutorialStep11() {
    // The dialog is looked up at each use because it doesn't exist yet when the first page is
    // shown, and may be gone by the time of the second.
    const auto setOkEnabled = [this](bool enabled) {
        if (auto* dialog = getChildByType<BalloonDetailDialog>()) dialog->setOKButtonEnabled(enabled);
    };
    const int page = takePage(STEP_FIRST_BALLOON);
    createTutorialLayer(STEP_FIRST_BALLOON, page, dimmed(), [this, page, setOkEnabled] {
        if (page != 1) {
            setOkEnabled(true);
            return finish(STEP_FIRST_BALLOON);
        }
        // From the end of page 1 until page 2 is created the player can touch nothing: the balloon
        // is announced, its dialog opens, and 1.7 seconds later this method runs again with page
        // 2. OK stays disabled until that page has been read.
        setModalLayer(true);
        announceBalloon([this, setOkEnabled] {
            openBalloonDialog(getShowBalloonSelectDialog(false), 30);
            setOkEnabled(false);
            setModalLayer(true);
            runAfter(this, 1.7f, [this] { tutorialStep11(); });
        });
    });
}

void CaravanScene::tutorialStep12() {
    const StandingFigures standing;
    if (takePage(STEP_FIRST_HEART) == 1) {
        pauseCaravan(true);
        magicLayer_->setPokkLayerMove(false);
        magicLayer_->updateChargeGauge();
        // This spotlight stays open beneath both pages, and the end of the second removes it and
        // lets the layer move again.
        addClippingNode({kOnTheMagic}, true, nullptr);
        return showAfter(0.5f, createTutorialLayer(STEP_FIRST_HEART, 1, blocked(), [this] { tutorialStep12(); }));
    }
    Node* board = withBoard(dimmedAndBlocked(), "image/bg/tutorial/img_tutorial_12_01.png");
    createTutorialLayer(STEP_FIRST_HEART, 2, board, [this] {
        finish(STEP_FIRST_HEART);
        removeChildByTag(kSpotlightTag);
        magicLayer_->setPokkLayerMove(true);
        resumeCaravan();
    });
}

// The page about the full balloon is passed over when a report of visits has cast it.
void CaravanScene::tutorialStep13() {
    const RefPtr<BalloonGetKeyItemLayer> key = getChildByType<BalloonGetKeyItemLayer>();
    // No sub-step is read here: whether the key's layer is open decides which page is due.
    if (key) {
        // The action belongs to the layer itself, so it holds a plain pointer. A RefPtr in it
        // would make the layer keep itself alive. The page's callback below does hold one, since
        // it may run when the layer has left the scene.
        runAfter(key, 1, [key = key.get()] { showOpen(key); }); // its buttons have come by then
        return showAfter(1, createTutorialLayer(STEP_FIRST_KEY, 2, dimmedAndBlocked(), [key] {
                             key->setStoryBtnEnabled(true);
                             finish(STEP_FIRST_KEY);
                         }));
    }
    iconLayer_->setVisible(false);
    addClippingNode({kOnTheMagic}, true, nullptr);
    showAfter(0.5f, createTutorialLayer(STEP_FIRST_KEY, 1, blocked(), [this] {
                  removeChildByTag(kSpotlightTag);
                  resumeCaravan();
              }));
}

// ---- the first new level --------------------------------------------------------------------------------------------

void CaravanScene::tutorialStepC01(Dialog* levelUpDialog) {
    // The callback owns a reference, so the dialog still exists when the page is closed, and only
    // then does its button work.
    showAfter(0.7f, createTutorialLayer(STEP_CARAVAN_LEVEL, 0, dimmedAndBlocked(), [dialog = RefPtr(levelUpDialog)] {
                  dialog->setButtonEnabled("b_kau_set", true);
                  finish(STEP_CARAVAN_LEVEL);
              }));
}

// The extension.
void CaravanScene::tutorialStepC06() {
    showOpen(getChildByTag(kQuestionTag));
    if (takePage(STEP_EXTENSION) == 1) {
        return showAfter(0.5f, createTutorialLayer(STEP_EXTENSION, 1, dimmed(), [this] { tutorialStepC06(); }));
    }
    Node* board = withBoard(Layer::create(), "image/bg/tutorial/img_tutorial_30_01.png");
    createTutorialLayer(STEP_EXTENSION, 2, board, [this] {
        unlockQuestion();
        finish(STEP_EXTENSION);
    });
}

// ---- balloons that like somebody, and those that a character brings -------------------------------------------------

void CaravanScene::tutorialStepC02() {
    // takePage stores 2 as soon as the first balloon page opens, so a sub-step above 0 without the
    // flag means that this lesson is under way.
    if (!isLessonGiven(STEP_FIRST_BALLOON) && subStepOf(STEP_FIRST_BALLOON) > 0) return; // one lesson at a time
    setModalLayer(true);
    // The page is created only after the hole has closed, and then waits another second. The block
    // set above lasts until then, since showAfter renews it.
    addClippingNode({{{207, 551}, Spotlight::kWideOpen, 2.63f, 0.475f}}, false, [this] {
        showAfter(1, createTutorialLayer(STEP_BALLOON_LIKES, 0, ShadeLayer::create(0, false), [this] {
                      removeChildByTag(kSpotlightTag);
                      finish(STEP_BALLOON_LIKES);
                  }));
    });
}

void CaravanScene::tutorialStepC03() {
    static constexpr int kLastPage = 3;
    // The counter runs past the last page when the lesson is called again: with 4 stored, page 3
    // is shown once more.
    const int page = std::min(takePage(STEP_LOVE_RUVO_BALLOON), kLastPage);
    pauseCaravan(true);
    createTutorialLayer(STEP_LOVE_RUVO_BALLOON, page, nullptr, [this, page] {
        if (page < kLastPage) return tutorialStepC03();
        removeChildByTag(kSpotlightTag);
        showBalloonDetailDialog(tutorialBalloonId_);
    });
}

// ---- fans -----------------------------------------------------------------------------------------------------------

void CaravanScene::spotlightNewFan(CaravanVisitor* visitor) {
    pauseCaravan(false);
    // The page about fans waits for the hole to close on this visitor, and its end removes the
    // spotlight and resumes the caravan.
    spotlightVisitor(visitor, 15, 1.7f, [this] { tutorialStepC04(); });
}

void CaravanScene::tutorialStepC04() {
    Node* board = withBoard(dimmedAndBlocked(), "image/bg/tutorial/img_tutorial_28_01.png");
    showAfter(0.8f, createTutorialLayer(STEP_FAN_LEVEL, 0, board, [this] {
                  finish(STEP_FAN_LEVEL);
                  removeChildByTag(kSpotlightTag);
                  resumeCaravan();
              }));
}

// The letter: the visitor book goes on with it.
void CaravanScene::tutorialStepC05() {
    showOpen(getChildByTag(kQuestionTag));
    showAfter(0.8f, createTutorialLayer(STEP_LETTER, 1, dimmed(), [this] {
                  unlockQuestion();
                  // Only the sub-step moves on. The flag stays unset, so the lesson still counts
                  // as not given.
                  caravan()->setTutorialSubStep(STEP_LETTER, 2);
              }));
}

// ---- the first pieces, and the chance that they bring ---------------------------------------------------------------

bool CaravanScene::isPieceGiverBeingIntroduced() const {
    const int subStep = subStepOf(STEP_FIRST_PIECES);
    // True from the placing of the giver until his page is closed. Once he may be swiped, the
    // state is kAwaitSwipe and this is false.
    return subStep >= kPlaceGiver && subStep <= kGiverPage;
}

void CaravanScene::tutorialStepC09(int type) {
    // Unlike takePage, this stores the state that begins now. They follow one another so:
    // prepareLessons places the giver, beginLessons lights him, the closed spotlight brings his
    // page, its end allows the swipe, proceedTutorial reports it, and showChancePieces asks for
    // the page about the pieces.
    caravan()->setTutorialSubStep(STEP_FIRST_PIECES, type);
    switch (type) {
    case kPlaceGiver: return placePieceGiver();
    case kSpotlightGiver:
        return runAfter(this, 0.3f, [this] {
            spotlightVisitor(findPieceGiver(), 15, 1.7f, [this] { tutorialStepC09(kGiverPage); });
        });
    case kGiverPage:
        pauseCaravan(true);
        createTutorialLayer(STEP_FIRST_PIECES, kGiverPage, dimmed(), [this] { letPieceGiverBeSwiped(); });
        return;
    case kAwaitSwipe: // he has been swiped
        // The finger was added to the visitors' layer, not to the scene, so it must be removed
        // from there.
        charaLayer_->removeChildByTag(kFingerTag);
        return caravan()->setTutorialSubStep(STEP_FIRST_PIECES, kPiecePage);
    case kPiecePage:
        pauseCaravan(true);
        return showAfter(2, createTutorialLayer(STEP_FIRST_PIECES, kPiecePage, dimmed(), [this] {
                             finish(STEP_FIRST_PIECES);
                             // The next page follows at once over the same dialog. With a delay of
                             // 0 showAfter does nothing, so the page never goes out of sight.
                             tutorialStepC10(kOverPieces, 0);
                         }));
    }
}

// With nobody to give pieces the lesson is passed over: the map leads here until it is done.
void CaravanScene::placePieceGiver() {
    pauseCaravan(true);
    const int visitorId = RuvoManager::getInstance()->getVisitorIdMostLovePt();
    // When he has been added the caravan stays paused, until letPieceGiverBeSwiped resumes it.
    if (charaLayer_->addTutorialVisitor(visitorId, STEP_FIRST_PIECES)) return;
    caravan()->setTutorialSubStep(STEP_FIRST_PIECES, 0);
    finish(STEP_FIRST_PIECES);
}

CaravanVisitor* CaravanScene::findPieceGiver() const {
    for (const auto& visitor : charaLayer_->getVisitors()) {
        // The giver is known by the step that he was given when he was added, not by his id. The
        // result is null when no visitor carries it.
        if (visitor->getTutorialStep() == STEP_FIRST_PIECES) return visitor;
    }
    return nullptr;
}

void CaravanScene::letPieceGiverBeSwiped() {
    constexpr int kBeforeEverybody = 1136;
    CaravanVisitor* giver = findPieceGiver();
    const float scale = place()->getCharaScale();
    // Offset and swipe shrink with the characters: at scale 0.5 and a giver at (400, 300), the
    // finger starts at (375, 265) and its second value is 100.
    charaLayer_->addChild(createSwipeFinger(giver->getPosition() - Vec2(50, 70) * scale, 200 * scale, 1, 1),
                          kBeforeEverybody, kFingerTag);
    giver->setIsAvailable(true);
    removeChildByTag(kSpotlightTag);
    caravan()->setTutorialSubStep(STEP_FIRST_PIECES, kAwaitSwipe);
    resumeCaravan();
}

// The delay holds for the page over the pieces.
void CaravanScene::tutorialStepC10(int type, float delay) {
    caravan()->setTutorialSubStep(STEP_CHANCE, type);
    pauseCaravan(true);
    const auto resumePieces = [this] {
        const Node* dialog = getChildByTag(kPieceDialogTag);
        // The pieces are looked up when the page closes. Over the choice their dialog may be gone,
        // and then there is nothing to set going.
        auto* pieces = dialog ? dialog->getChildByType<LoveRuvoGameGetPieceLayer>() : nullptr;
        if (pieces) pieces->pauseAnimation(false);
    };
    // Other pages wait 1.5 seconds whatever delay is given: showChanceChoice passes 0 and still
    // gets 1.5.
    showAfter(type == kOverPieces ? delay : 1.5f,
              createTutorialLayer(STEP_CHANCE, type, dimmedAndBlocked(), resumePieces));
}

// The result.
void CaravanScene::tutorialStepC11(int page) {
    constexpr int kBoardPage = 2;
    Node* background = page == 0 ? blocked() : dimmedAndBlocked();
    if (page == kBoardPage) withBoard(background, "image/bg/tutorial/img_tutorial_37_01.png");
    createTutorialLayer(STEP_CHANCE_RESULT, page, background, [this, page] {
        // Pages 0, 1 and 2 follow one another through this call. Only the end of page 2 gives the
        // result its close button back and marks the lesson as given. No sub-step is stored, so a
        // lesson that breaks off starts again at page 0.
        if (page != kBoardPage) return tutorialStepC11(page + 1);
        if (auto* result = getChildByType<ChangeLoveRuvoResultLayer>()) result->setCloseBtnEnabled(true);
        finish(STEP_CHANCE_RESULT);
    });
}
