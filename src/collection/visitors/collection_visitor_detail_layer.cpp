/*
 * Runs a visitor's page: it fills in the visitor's data, swaps the figure's looks and reacts to
 * buttons and swipes. init stores the data first, then builds the buttons, then lets resetUi draw
 * the page and decide whether the letter is offered or taught. The enabled flag and the tutorial
 * flag are shared by the handlers and hold back input while a change or the lesson is under way.
 * Turning to another visitor is left to whoever receives the event, since the page knows just its
 * own.
 */
#include "collection/visitors/collection_visitor_detail_layer.h"

#include "app/base_scene.h"
#include "app/base_ui_controller.h"
#include "collection/page_parts.h"
#include "collection/visitors/fan_bonus_list_layer.h"
#include "collection/visitors/letter_lesson.h"
#include "collection/visitors/visitor_panels.h"
#include "game_ui/visitor_icon.h"
#include "manager/ruvo_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "tutorial/lesson_given.h"
#include "ui/draw_manager.h"
#include "ui/run_after.h"

using namespace PageParts;

namespace {

constexpr const char* kLookButton = "b_change2_set";
constexpr const char* kLeftButton = "b_left_p_set";
constexpr const char* kRightButton = "b_right_p_set";
constexpr const char* kBonusButton = "b_bonus_set";

constexpr int kStars = 5;
// Stands for "pick one" in changeVisitorAnimation, so it must not be a real motion index.
constexpr int kRandomMotion = -1;
constexpr float kShortestSwipe = 128;
constexpr float kClickDelay = 0.4f;

// Stands in for the missing record of a visitor who has never come, so that the level and bonus
// code can use fan_ without testing for null.
VisitorData* createStranger() {
    VisitorData* stranger = VisitorData::create();
    stranger->setLevel(1);
    stranger->setMaxLevel(5);
    return stranger;
}

} // namespace

bool CollectionVisitorDetailLayer::init(VisitorInfo* visitor, const RecordList<CharaViewInfo>* views, VisitorData* fan,
                                        bool fromCaravan) {
    if (!CollectionUILayer::init(VISITOR_DETAIL)) return false;
    table_ = FanTable::load(visitor);
    fan_ = fan ? fan : createStranger();
    // Null leaves the list empty; showFigure then falls back to the visitor's own picture.
    if (views) views_ = *views;
    // Has to be set before createButton, which decides by it whether the arrows work.
    fromCaravan_ = fromCaravan;

    setTouchEnabled(true); // for the swipe; it also keeps touches from the list below
    createButton();
    resetUi();
    actor_->setEndCallback([this](Ref*) {
        // The flag is read when the callback runs, not now, so the lesson speaks up only if it is
        // still on by then.
        if (tutorialMode_) LetterLesson::ask(LetterLesson::kLetterButton);
    });
    return true;
}

void CollectionVisitorDetailLayer::createButton() {
    addButton(kLookButton, BUTTON_RIGHT, [this] { onChangeSubCharaRightBtnClicked(); });
    if (fromCaravan_) {
        // The arrows are hidden and also get no callback; onTouchEnded refuses the swipe for the
        // same case.
        mainNode_->getNode(kLeftButton)->setVisibleLayerAll(false);
        mainNode_->getNode(kRightButton)->setVisibleLayerAll(false);
    } else {
        addBlockingButton(kLeftButton, BUTTON_LEFT, [this] { onChangeCharaLeftBtnClicked(); });
        addBlockingButton(kRightButton, BUTTON_RIGHT, [this] { onChangeCharaRightBtnClicked(); });
    }

    // The tap area is separate from the figure, so it stays in place when showFigure replaces the
    // figure with another look.
    Sprite* figureArea = DrawManager::getInstance()->createSprite(220, 310, kWhite, 0, 0, nullptr);
    auto* figureButton = MenuItemSprite::create(
        figureArea, figureArea, createBlockingCallback(BUTTON_SILENT, [this] { onChangeAnimationBtnClicked(); }));
    figureButton->setPosition(320, -371);
    menu_->addChild(figureButton);

    addBlockingButton(kLetterButton, BUTTON_SILENT, [this] { onLevelLimitReleaseBtnClicked(); });
    addBlockingButton(kBonusButton, BUTTON_DETAIL, [this] { onFanBonusBtnClicked(); });
    addBlockingButton(kBackButton, BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
}

// ---- what the page shows ------------------------------------------------------------------------------------------

void CollectionVisitorDetailLayer::resetUi() {
    // All pieces go onto the ground with the same z, so the paper is added first to lie beneath
    // the others.
    paper_ = Sprite::createWithSpriteFrameName("bg_main.png");
    addToPaper(paper_, Anchor::kBottomLeft, Vec2(0, 0));
    mainNode_->setVisible(kLookButton, views_.size() > 1);
    setVisitorInfo();
    setAttributeInfo();
    setLevelInfo();

    // Remembers the state the page was drawn for. When the cap is raised later, this is still true
    // while isCapped() is false, and isUpToDate reports the difference.
    offersLetter_ = isCapped();
    if (offersLetter_ && !isLessonGiven(STEP_LETTER)) setTutorialMode(true);
    // Comes after setTutorialMode because it reads the flag: when the lesson starts, the letter
    // button is off too, even though the visitor is capped.
    setSendLetterButtonEnabled(offersLetter_ && !tutorialMode_);
}

bool CollectionVisitorDetailLayer::isUpToDate() const {
    return offersLetter_ == isCapped() && !(isInLesson() && isLessonGiven(STEP_LETTER));
}

void CollectionVisitorDetailLayer::setVisitorInfo() {
    const VisitorInfo* visitor = table_.visitor;
    placeTaggedLabel(mainNode_->getCCNode("panel_name"), visitor->getName(), 32, kWhite, Anchor::kBottom,
                     Vec2(254.5f, -20));
    const NodeHandle stars = mainNode_->getNode("star_set");
    for (int star = 1; star <= kStars; ++star) {
        // Each place has a gold and an empty star, and exactly one is shown. Rarity 3 shows gold
        // for 1 to 3 and empty for 4 and 5.
        stars->setVisible(formatText("star_gold%d", star), visitor->getRarityType() >= star);
        stars->setVisible(formatText("star_none%d", star), visitor->getRarityType() < star);
    }
    showFigure();

    const VisitorLevelInfo* bonus = RuvoManager::getInstance()->getCurrentVisitorLevelInfo(fan_, &table_.levels);
    // The level's bonus is added to the visitor's own value, and a level without a record adds
    // nothing: 100 with a bonus of 20 shows 120, without one 100.
    const int charin = visitor->getCharin() + (bonus ? bonus->getBonusCharin() : 0);
    const int hearts = visitor->getBalloonPt() + (bonus ? bonus->getBalloonPt() : 0);
    Node* details = mainNode_->getCCNode("panel_fundetail");
    placeTaggedLabel(details, std::to_string(charin), 26, kTextColor, Anchor::kBottomRight, Vec2(530, 207));
    placeTaggedLabel(details, std::to_string(hearts), 26, kTextColor, Anchor::kBottomRight, Vec2(530, 164));
    placeTaggedLabel(details, visitor->getCaption(), 24, kTextColor, Anchor::kTopLeft, Vec2(32, 163))
        ->setLineHeight(36);
}

void CollectionVisitorDetailLayer::showFigure() {
    const VisitorInfo* visitor = table_.visitor;
    const std::string file =
        views_.empty() ? VisitorIcon::getVisitorFile(visitor->getVisitorId()) : views_[viewIndex_]->getDeformImgFile();
    // The old figure has to go first, or both would stand on the page once figure_ is overwritten.
    Stage::remove(figure_);
    figure_ = VisitorIcon::create(file, visitor->getVisitorType() == VISITOR_UNIQUE, false);
    figure_->setScale(1.7f);
    addToPaper(figure_, Anchor::kBottom, Vec2(320, 610));
}

void CollectionVisitorDetailLayer::setAttributeInfo() {
    addToPaper(CollectionVisitorAttributeSprite::create(table_.visitor), Anchor::kBottomLeft, Vec2(10, 630));
}

void CollectionVisitorDetailLayer::setLevelInfo() {
    const int level = fan_->getLevel();
    // At the top there is no next level to look up, so -1 is passed instead. Below it, a fan at
    // level 3 gets the visits for level 4.
    const int nextVisits = table_.isAtTop(*fan_) ? -1 : table_.getVisitsFor(level + 1);
    addToPaper(CollectionVisitorLevelSprite::create(fan_, table_.getTopLevel(), table_.getVisitsFor(level), nextVisits),
               Anchor::kBottomLeft, Vec2(337, 570));
}

void CollectionVisitorDetailLayer::addToPaper(Node* node, Vec2 anchor, Vec2 position) {
    Node* ground = mainNode_->getCCNode("bg_main");
    // A missing piece or ground is skipped without a word, so the rest of the page still appears.
    if (!node || !ground) return;
    node->setAnchorPoint(anchor);
    node->setPosition(position);
    ground->addChild(node, 1);
}

void CollectionVisitorDetailLayer::setVisibleHideParts(bool visible) {
    if (paper_) paper_->setVisible(visible);
    mainNode_->setVisible(kBackButton, visible);
}

void CollectionVisitorDetailLayer::setSendLetterButtonEnabled(bool enabled) {
    setButtonEnabled(mainNode_, kLetterButton, menu_, enabled);
}

// Switches the common controls and the page's own buttons together. The letter button isn't among
// them; its state has to be set separately with setSendLetterButtonEnabled.
void CollectionVisitorDetailLayer::setTutorialMode(bool on) {
    tutorialMode_ = on;
    BaseUIController::getInstance()->setEnabled(!on);
    for (const char* button : {kBonusButton, kBackButton, kLookButton, kLeftButton, kRightButton})
        setButtonEnabled(mainNode_, button, menu_, !on);
}

// ---- the figure ---------------------------------------------------------------------------------------------------

void CollectionVisitorDetailLayer::onChangeAnimationBtnClicked() {
    AudioManager::getInstance()->playSe(SE_TOUCH);
    changeVisitorAnimation(kRandomMotion);
    // The delay keeps touch off for 0.8 seconds, so that quick taps don't restart the motion.
    dispatchAfter(this, 0.8f, Events::kTouchEnable);
}

void CollectionVisitorDetailLayer::changeVisitorAnimation(int motionIndex) {
    // The cast relies on showFigure having put a VisitorIcon into figure_.
    auto* figure = static_cast<VisitorIcon*>(figure_.get());
    figure->playAnimation(motionIndex == kRandomMotion ? figure->playRandomAnimation() : motionIndex);
}

void CollectionVisitorDetailLayer::changeCharaViewSoon(int direction) {
    // Must return before the page is disabled, as nothing would enable it again. It also keeps an
    // empty list from reaching the division by count in changeCharaView.
    if (views_.size() < 2) return;
    // Blocks swipes during the delay, since onTouchEnded checks this flag; changeCharaView lifts
    // it.
    setEnabled(false);
    runAfter(this, kClickDelay, [this, direction] { changeCharaView(direction); });
}

void CollectionVisitorDetailLayer::changeCharaView(int direction) {
    const int count = static_cast<int>(views_.size());
    // Adding count keeps the sum from going negative. With 3 looks, going back from 0 gives (0 - 1
    // + 3) % 3 = 2, and going on from 2 gives (2 + 1 + 3) % 3 = 0.
    viewIndex_ = (viewIndex_ + direction + count) % count;
    showFigure();
    setEnabled(true);
}

// ---- leaving the page ---------------------------------------------------------------------------------------------

void CollectionVisitorDetailLayer::onChangeCharaLeftBtnClicked() {
    // The argument is a direction, not a visitor: -1 here and for a swipe to the right, 1 for the
    // opposite.
    Stage::dispatch(Events::kCollectionChangeVisitorDetail, -1);
}

void CollectionVisitorDetailLayer::onChangeCharaRightBtnClicked() {
    Stage::dispatch(Events::kCollectionChangeVisitorDetail, 1);
}

void CollectionVisitorDetailLayer::onTouchEnded(Touch* touch, Event*) {
    if (!isVisible() || !getEnabled() || fromCaravan_ || tutorialMode_) return;
    // Measures from start to end along x alone. From 500 to 400 is -100, too short to count; from
    // 500 to 350 is -150 and turns the page with 1.
    const float distance = touch->getLocation().x - touch->getStartLocation().x;
    if (std::abs(distance) < kShortestSwipe) return;
    // Keeps a second swipe from turning again while the event is handled; this method doesn't
    // enable the page afterwards.
    setEnabled(false);
    AudioManager::getInstance()->playSe(SE_TURN_PAGE);
    Stage::dispatch(Events::kCollectionChangeVisitorDetail, distance > 0 ? -1 : 1);
}

void CollectionVisitorDetailLayer::onFanBonusBtnClicked() {
    // The list is attached to the page's parent, not to the page, and gets the same fan and table
    // the page shows.
    runAfter(this, kClickDelay,
             [this] { getParent()->addChild(FanBonusListLayer::create(fan_, table_), BaseScene::kPopupZ); });
}

void CollectionVisitorDetailLayer::onCloseBtnClicked() {
    // The caravan's case ends by popping the scene, so it skips the shade and touch events below.
    if (fromCaravan_) return returnToCaravan();
    runAfter(this, kClickDelay, [this] {
        Stage::dispatch(Events::kCommonRemoveShade);
        Stage::dispatch(Events::kTouchEnable);
        // Comes last because it may destroy the page, after which nothing here may be used.
        removeFromParent();
    });
}

// Uses no member, so it can be called without a page. It must run in a scene that was pushed over
// another, since popScene returns to the one beneath.
void CollectionVisitorDetailLayer::returnToCaravan() {
    static constexpr int kOverEverything = 1000;
    EnviromentUtils::transitionLayer(Director::getInstance()->getRunningScene(), nullptr, nullptr, kOverEverything,
                                     false, false, 0, 0.5f, [] { Director::getInstance()->popScene(); });
}
