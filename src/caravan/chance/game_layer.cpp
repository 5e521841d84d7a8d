/*
 * Runs the tapping game from its first motion to its report. A tap goes through setChancePoint(),
 * which works out the phase from the table and updates bar and segments; each end of the layout's
 * motion takes one play off playCount_, and the last one leads to timeUp(). The phase counts
 * upwards in both modes, and getAddPoint() puts the sign back for the report. init() must start
 * the motion before it builds gauge and clock, since both hang their pictures into mainNode_.
 */
#include "caravan/chance/game_layer.h"

#include "caravan/common.h"
#include "engine/node/fading_node.h"
#include "game_ui/visitor_icon.h"

#include <algorithm>
#include <cstdlib>

using namespace Caravan;

namespace {

constexpr int kSegments = 3;
constexpr int kHighestNumber = 5; // that has a picture, on a segment and on the clock
constexpr int kFlashingPlays = 2;

// In place of what the layout's node showed.
void showIn(Node* holder, Node* picture, Vec2 position = Vec2(0, 0)) {
    if (!holder) return;
    holder->removeAllChildren();
    picture->setPosition(position);
    holder->addChild(picture);
}

} // namespace

bool LoveRuvoGameLayer::init(CHANGE_PARAM mode, int playCount, int charaId, const Table* table) {
    if (!ChanceLayer::init()) return false;
    icon_ = addFigure(charaId);
    if (!icon_) return false;
    setName("chance_game");
    mode_ = mode;
    playCount_ = playCount;
    chanceInfoList_ = table;
    fullPoint_ = findFullPoint();
    setTouchEnabled(true);

    playMotion(formatText("image/ui/Caravan/caravan_minigame_%s.xml", modeName()), "main", createEndFunc());
    // playMotion() leaves this null when the motion can't be played, and the gauge and the clock
    // need it.
    if (!mainNode_) return false;
    showIn(mainNode_->getCCNode("chance"), makeSprite(formatText("cvn_LR_chance_%s.png", modeName())),
           Vec2(210.5f, 31));
    createGauge();
    showTimeLeft();
    letControlsAppear();
    playBgm(BGM_CHANCE_GAME);
    return true;
}

const char* LoveRuvoGameLayer::modeName() const { return mode_ == CHANGE_LOVE ? "love" : "ruvo"; }

void LoveRuvoGameLayer::letControlsAppear() {
    controls_ = FadingNode::create();
    controls_->setContentSize(getContentSize());
    controls_->setAnchorPoint(Anchor::kMiddle);
    controls_->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    addChild(controls_);
    // Only the layout moves into the fading node; the figure stays a child of the layer and
    // neither fades nor springs.
    actorRoot_->moveTo(controls_);

    controls_->setOpacity(0);
    controls_->setScale(1.15f);
    auto* spring =
        Sequence::create(ScaleTo::create(0.15f, 1), ScaleTo::create(0.07f, 1.03f), ScaleTo::create(0.07f, 1));
    controls_->runAction(Spawn::create(FadeIn::create(0.15f), spring));
}

// The layer goes at once; what was on it fades behind the next one.
void LoveRuvoGameLayer::letControlsLeave() {
    // The motion plays on while it fades, and its end callback would reach for a layer that may be
    // gone.
    actor_->setEndCallback(nullptr);
    controls_->stopAllActions();
    controls_->moveTo(getParent(), getLocalZOrder());
    controls_->runAction(Sequence::create(FadeOut::create(0.2f), CallFunc::create([actor = actor_] { actor->stop(); }),
                                          RemoveSelf::create()));
}

// ---- what the points are worth --------------------------------------------------------------------------------------

int LoveRuvoGameLayer::getLoveRuvoPhase() const {
    int phase = 1;
    // The last row reached counts. With rows of 10, 30 and 60 points worth 1, 2 and 3, 35 points
    // pass the second and stop at the third, which gives 2. The RUVO game negates the worth, so -2
    // gives 2 as well.
    for (const auto& row : *chanceInfoList_) {
        if (chancePoint_ < row->getChancePt()) break;
        phase = mode_ == CHANGE_LOVE ? row->getAddVal() : -row->getAddVal();
    }
    return phase;
}

int LoveRuvoGameLayer::getAddPoint(int phase) const { return mode_ == CHANGE_LOVE ? phase : -phase; }
// Phase 1 gives 3, phase 4 gives 4, and phase 7 gives 5.
int LoveRuvoGameLayer::getMaxLoveRuvoPoint(int phase) { return std::clamp(phase, kSegments, kHighestNumber); }

int LoveRuvoGameLayer::getLoveRuvoPercentage() const {
    // Together with the next line this keeps a full point of 0 out of the division. The result is
    // rounded down: 7 of 60 points give 11.
    if (chancePoint_ >= fullPoint_) return 100;
    return chancePoint_ <= 0 ? 0 : chancePoint_ * 100 / fullPoint_;
}

int LoveRuvoGameLayer::findFullPoint() const {
    // Ends with the points of the last row worth at most 3 either way. If rows of 10, 30, 60 and
    // 100 points are worth 1 to 4, the bar is full at 60. An empty table gives 0.
    int points = 0;
    for (const auto& row : *chanceInfoList_) {
        if (std::abs(row->getAddVal()) > kSegments) break;
        points = row->getChancePt();
    }
    return points;
}

// ---- the gauge ------------------------------------------------------------------------------------------------------

void LoveRuvoGameLayer::createGauge() {
    for (int segment = 1; segment <= kSegments; ++segment) showSegment(segment, segment, segment == 1);
    gaugeBar_ = ProgressTimer::create(makeSprite(formatText("cvn_LR_gauge_full_%s.png", modeName())));
    gaugeBar_->setBarChangeRate(Vec2(1, 0));
    gaugeBar_->setMidpoint(Vec2(0, 0.5f));
    showIn(mainNode_->getCCNode("gauge_full"), gaugeBar_, Vec2(296.5f, 59));
    setChancePoint(0);
}

void LoveRuvoGameLayer::setChancePoint(int points) {
    // Set first, as percentage and phase are both worked out from it.
    chancePoint_ = points;
    gaugeBar_->setPercentage(getLoveRuvoPercentage());

    const int before = std::exchange(phase_, getLoveRuvoPhase());
    // Segments light only while the phase rises, and a fall does not put them out. From 2 to 3 the
    // last segment lights with a 3; from 3 to 4 the sound plays and a 4 takes its place; a jump
    // from 1 to 4 lights the second segment as well. From 5 on nothing changes.
    if (before <= 1 && phase_ > 1) lightSegment(2, 2);
    if (phase_ < kSegments || phase_ <= before || before >= kHighestNumber) return;
    if (phase_ > kSegments) playSe(SE_FIGURE_POSES);
    lightSegment(kSegments, getMaxLoveRuvoPoint(phase_));
}

Sprite* LoveRuvoGameLayer::showSegment(int segment, int number, bool isLit) {
    Sprite* picture = makeSprite(formatText("cvn_LR_gauge%d_%s_%s.png", number, isLit ? "on" : "off", modeName()));
    if (isLit) picture->setName(formatText("lit_%d", number));
    showIn(mainNode_->getNode(formatText("gauge_%d", segment))->getCCNode("dummy"), picture);
    return picture;
}

void LoveRuvoGameLayer::lightSegment(int segment, int number) {
    auto* pop = Sequence::create(ScaleTo::create(0.2f, 1.3f), ScaleTo::create(0.1f, 1));
    showSegment(segment, number, true)->runAction(pop);
}

// ---- a tap ----------------------------------------------------------------------------------------------------------

bool LoveRuvoGameLayer::onTouchBegan(Touch* touch, Event*) {
    addChancePoint(1);
    for (const char* kind : {"many", "maru", "single"}) {
        addParticles(formatText("particle/cvn_LR_%s_%s.plist", kind, modeName()), touch->getLocation());
    }
    addParticles("particle/cvn_LR_kira.plist", icon_->getPosition() - Vec2(0, 70));
    react();
    playSe(mode_ == CHANGE_LOVE ? SE_CHANCE_LOVE_TAP : SE_CHANCE_RUVO_TAP);
    return true;
}

void LoveRuvoGameLayer::addParticles(const std::string& file, Vec2 position) {
    auto* particles = ParticleSystem::create(file);
    if (!particles) return;
    particles->setAutoRemoveOnFinish(true);
    particles->setPosition(position);
    addChild(particles);
}

void LoveRuvoGameLayer::react() {
    icon_->stopAllActions(); // the wait after the last reaction would cut this one short
    icon_->playAnimation(formatText("damage_%s", modeName()), [icon = icon_](Ref*) {
        // The wait runs on the icon itself, which is how the stop above can cancel it.
        runAfter(icon, 0.1f, [icon] { icon->playAnimation("stand", nullptr); });
    });
}

// ---- the clock ------------------------------------------------------------------------------------------------------

std::function<void()> LoveRuvoGameLayer::createEndFunc() {
    return [this] {
        // With 3 plays the first end leaves 2, the second 1, and the third calls timeUp(). A count
        // of 0 still gets one play.
        if (--playCount_ <= 0) return timeUp();
        actor_->replay2();
        showTimeLeft();
    };
}

// With 8 plays left the clock shows 5, the highest picture there is; from 2 down the other screen
// layer takes over.
void LoveRuvoGameLayer::showTimeLeft() {
    showIn(mainNode_->getNode("count_second")->getCCNode("dummy"),
           makeSprite(formatText("cvn_LR_count_%d.png", std::min(playCount_, kHighestNumber))));
    mainNode_->setVisible("screen", playCount_ > kFlashingPlays);
    mainNode_->setVisible("screen_tikatika", playCount_ <= kFlashingPlays);
}

void LoveRuvoGameLayer::timeUp() {
    const RefPtr<Node> held = this;
    // Comes before the callback, so that the fading controls are in the parent before the next
    // layer joins it, and before the removal, after which there is no parent to ask for.
    letControlsLeave();
    if (endCallback_) endCallback_(getAddPoint(getLoveRuvoPhase()), chancePoint_);
    removeFromParent();
}
