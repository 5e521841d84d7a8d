/*
 * Shows a tutorial page with up to three animated parts: a mascot, a speech balloon with its text,
 * and an arrow. Each part is a layer around one motion document; the shared base loads that
 * document and holds the sprite sheet while the layer lives. TutorialUIPartsLayer owns the three:
 * setTutorialData hides the parts that the page leaves out, then places and plays the others. The
 * balloon finds its lines by step and sub-step, so setStep has to come before setTutorialData. For
 * two of the steps a character's name is put into the lines first.
 */
#include "tutorial/tutorial_parts.h"

#include "animation/animation.h"
#include "data/sql_handler.h"
#include "engine/node/label.h"
#include "manager/chart_manager.h"
#include "manager/ruvo_manager.h"
#include "manager/scenario_manager.h"
#include "resource/sprite_frame_cache_manager.h"
#include "rules/tutorial_step.h"
#include "tutorial/lessons.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

namespace {
constexpr const char* kSheet = "image/ui/tutorial.plist";
}

// The constructor runs before init, so the sheet's frames are registered before initWithDocument
// loads anything. The destructor makes the matching call.
TutorialUIActorLayer::TutorialUIActorLayer() {
    SpriteFrameCacheManager::getInstance()->addSpriteFramesWithFile(kSheet);
}

TutorialUIActorLayer::~TutorialUIActorLayer() {
    // actor_ is still null when init failed or never ran. The motion stops before its frames are
    // given back.
    if (actor_) actor_->stop();
    SpriteFrameCacheManager::getInstance()->removeSpriteFramesFromFile(kSheet);
}

bool TutorialUIActorLayer::initWithDocument(const std::string& document, Size size) {
    if (!Layer::init()) return false;
    setContentSize(size);
    auto* actors = FlashMotion::getActorManager();
    // A document that can't be loaded is replaced by an empty actor. Init still succeeds then, and
    // the play methods, which don't test actor_, have something to call.
    actor_ = actors->loadFile(document) ? actors->createActor(document, this, true) : actors->createEmptyActor(this);
    actor_->setIsAutoCacheDelete(true);
    return true;
}

// ---- Pokkel -----------------------------------------------------------------------------------------

bool TutorialUIPokkLayer::init() { return initWithDocument("image/ui/Tutorial/PokkTutorial.xml", Size(600, 300)); }

// The names follow the order of the faces from POKK_NORMAL on, so a new face needs its name at the
// same place. A value outside the range is remembered but leaves the motion alone; the next valid
// face then counts as a change and plays.
void TutorialUIPokkLayer::play(int face) {
    static constexpr const char* kMotions[] = {"normal", "manzoku", "kangeki", "komaru", "hatena", "bikkuri"};
    if (face == face_) return;
    face_ = face;
    if (face >= POKK_NORMAL && face <= POKK_BIKKURI) actor_->play(kMotions[face - POKK_NORMAL]);
}

// ---- the balloon ------------------------------------------------------------------------------------

namespace {

constexpr const char* kSomebody = "あの人"; // when there is nobody to name

// Works on its own copy of the lines. In each line the first "%s" gives way to the name, or to
// kSomebody when the name is empty; lines without the mark stay as they are.
std::vector<BaloonTextData> withName(std::vector<BaloonTextData> lines, const std::string& name) {
    for (BaloonTextData& line : lines) {
        const size_t place = line.text.find("%s");
        if (place != std::string::npos) line.text.replace(place, 2, name.empty() ? kSomebody : name);
    }
    return lines;
}

Label* createLine(const BaloonTextData& line) {
    Label* label =
        DrawManager::getInstance()->createLabelWithTag(line.text, 22, kTextColor, TextHAlignment::LEFT, kFontFile);
    // The anchor is the upper left corner, so the offsets name the place where the text begins and
    // further rows grow downwards.
    label->setAnchorPoint({0, 1});
    label->setLineHeight(25);
    label->setPosition(line.offsetX, line.offsetY);
    return label;
}

} // namespace

bool TutorialUIBaloonLayer::init() { return initWithDocument("image/ui/Tutorial/TxtBox.xml", Size(590, 260)); }

void TutorialUIBaloonLayer::play() {
    static constexpr const char* kMotions[] = {"txtbox_s", "txtbox_m", "txtbox_l"};
    if (size_ >= BALOON_SMALL && size_ <= BALOON_LARGE) actor_->play(kMotions[size_ - BALOON_SMALL]);
}

void TutorialUIBaloonLayer::setText(int size, int step, int subStep, int pageIndex) {
    if (textLayer_) textLayer_->removeFromParent();
    // Any size other than small or medium counts as large, so play() finds a motion for whatever
    // the page asks.
    size_ = size == BALOON_SMALL || size == BALOON_MEDIUM ? size : BALOON_LARGE;
    play();

    // The text becomes a child of the box inside the animation, so it moves and scales with it.
    // Without such a node the balloon stays without text: the old lines are gone by now.
    Node* box = actor_->getCCNode("txtbox");
    if (!box) return;
    textLayer_ = Layer::create();
    textLayer_->setPosition(90, 140);
    box->addChild(textLayer_);
    // The lines of all pages come back together; those of this page alone become labels.
    for (const BaloonTextData& line : getBaloonTextData(step, subStep)) {
        if (line.page == pageIndex) textLayer_->addChild(createLine(line));
    }
}

std::vector<BaloonTextData> TutorialUIBaloonLayer::getBaloonTextData(int step, int kind) {
    if (step == STEP_MISSIONS) return getBaloonTextDataST02(kind);
    if (step == STEP_FIRST_PIECES) return getBaloonTextDataC09(kind);
    return TutorialTables::getLines(step, kind);
}

// The character of this route, by the name under which the player met him.
std::vector<BaloonTextData> TutorialUIBaloonLayer::getBaloonTextDataST02(int kind) {
    const auto* chart = ChartManager::getInstance();
    const int charaId = ScenarioManager::getInstance()->getCurrentRouteCharaId();
    const CharaViewInfo* view = chart->getCharaViewInfo(chart->getEarlytAppearedViewId(charaId));
    // A character without view info gives an empty name, which withName turns into kSomebody.
    return withName(TutorialTables::getLines(STEP_MISSIONS, kind), view ? view->getName() : "");
}

// The character who loves the player most.
std::vector<BaloonTextData> TutorialUIBaloonLayer::getBaloonTextDataC09(int kind) {
    const auto* visitors = RuvoManager::getInstance();
    CharaInfo chara;
    // Without such a visitor the query is left out and chara keeps the name it was constructed
    // with.
    if (const VisitorInfo* visitor = visitors->getVisitorInfo(visitors->getVisitorIdMostLovePt()))
        SQLHandler::getCharaInfo(visitor->getCharaId(), &chara);
    return withName(TutorialTables::getLines(STEP_FIRST_PIECES, kind), chara.getName());
}

// ---- the arrow --------------------------------------------------------------------------------------

bool TutorialUIArrowLayer::init() { return initWithDocument("image/ui/Tutorial/TutorialArrow.xml", Size(190, 170)); }

void TutorialUIArrowLayer::play(int direction) {
    // One angle for each direction, in the order from ARROW_RIGHT to ARROW_DOWN. The unturned
    // picture points right, and 90 degrees turn it down. A direction outside the range keeps the
    // last angle.
    static constexpr float kDegrees[] = {0, 180, 270, 90};
    if (direction >= ARROW_RIGHT && direction <= ARROW_DOWN) setRotation(kDegrees[direction - ARROW_RIGHT]);
    if (!isPlaying()) actor_->play("main");
}

void TutorialUIArrowLayer::pointAt(int tipX, int tipY, ARROW_TYPE direction) {
    // The caller gives the point that the tip should touch. Page works out from it and the
    // direction where the layer itself has to stand.
    const TutorialData place = Page().pointing(direction, tipX, tipY).data;
    setPosition(place.arrowX, place.arrowY);
    play(direction);
}

// ---- all three --------------------------------------------------------------------------------------

bool TutorialUIPartsLayer::init() {
    if (!Layer::init()) return false;
    // The order of adding is the order of drawing: the balloon lies over the mascot and the arrow
    // over both.
    addChild(pokkel_ = TutorialUIPokkLayer::create());
    addChild(balloon_ = TutorialUIBaloonLayer::create());
    addChild(arrow_ = TutorialUIArrowLayer::create());
    return true;
}

// Just stores the numbers; the balloon changes at the next setTutorialData.
void TutorialUIPartsLayer::setStep(int step, int subStep) {
    step_ = step;
    subStep_ = subStep;
}

void TutorialUIPartsLayer::setTutorialData(const TutorialData* page, int pageIndex) {
    // Without a page everything stays as it was shown last.
    if (!page) return;
    balloon_->setVisible(page->balloonType > BALOON_NONE);
    if (balloon_->isVisible()) {
        balloon_->setPosition(page->balloonX, page->balloonY);
        balloon_->setText(page->balloonType, step_, subStep_, pageIndex);
    }
    // A hidden mascot keeps his face, so coming back with the same one doesn't restart the motion.
    pokkel_->setVisible(page->mascotMotion != POKK_NONE);
    if (pokkel_->isVisible()) {
        pokkel_->setPosition(page->mascotX, page->mascotY);
        pokkel_->play(page->mascotMotion);
    }
    arrow_->setVisible(page->arrowDirection != ARROW_NONE);
    if (arrow_->isVisible()) showArrowData(page->arrowDirection, page->arrowX, page->arrowY);
}

// Takes the layer's own place, not the tip's as pointAt does, and doesn't make a hidden arrow
// visible.
void TutorialUIPartsLayer::showArrowData(int direction, int x, int y) {
    arrow_->setPosition(x, y);
    arrow_->play(direction);
}
