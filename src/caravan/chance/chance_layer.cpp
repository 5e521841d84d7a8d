/*
 * Gives the chance's layers what they share: a character's look, the shade, and the playing of a
 * motion with a callback at its end. A derived layer calls playMotion() itself or goes through one
 * of the two ChanceEffectLayer methods, which differ in whether the layer removes itself
 * afterwards. Shade, figure and touch blocker share one z-order below the layout, so among them
 * the one added later is drawn on top.
 */
#include "caravan/chance/chance_layer.h"

#include "caravan/common.h"
#include "game_ui/visitor_icon.h"
#include "manager/chart_manager.h"
#include "ui/layers/dialog.h"

namespace {
constexpr int kBehindLayout = -1;
}

CharaViewInfo* findChanceLook(int charaId) {
    const ChartManager* chart = ChartManager::getInstance();
    return chart->getCharaViewInfo(chart->getAppearedViewId(charaId, false));
}

void showChanceDialog(Dialog* dialog) {
    constexpr int kOverEverything = 1000;
    dialog->setModalMode(true);
    Director::getInstance()->getRunningScene()->addChild(dialog, kOverEverything);
}

bool ChanceLayer::init() {
    setEnterFinishEnabled(false);
    return BaseLayer::init();
}

void ChanceLayer::addShadeTo(Node* layer) {
    Node* shade = ShadeLayer::create(50, true);
    const uint8_t darkness = shade->getOpacity();
    // The opacity is read before it is zeroed, since the fade has to end at the value the shade
    // was created with.
    shade->setOpacity(0);
    shade->runAction(FadeTo::create(0.15f, darkness));
    layer->addChild(shade, kBehindLayout);
}

void ChanceLayer::swallowTouches() { addChild(ModalLayer::create(), kBehindLayout); }

void ChanceLayer::playMotion(const std::string& document, const std::string& motion, std::function<void()> ended) {
    actor_ = createActor(document);
    // Without the motion mainNode_ is not set here, so a caller that needs the layout must check
    // it.
    if (!actor_->play(motion)) return runAfter(this, 0, std::move(ended));
    actor_->setEndCallback([ended = std::move(ended)](Ref*) { ended(); });
    mainNode_ = actor_->getFLNode();
    mainNode_->setVisibleLayerAll(true);
}

VisitorIcon* ChanceLayer::addFigure(int charaId) {
    const CharaViewInfo* look = findChanceLook(charaId);
    if (!look) return nullptr;
    VisitorIcon* figure = VisitorIcon::create(look->getDeformImgFile(), true, false);
    figure->setPosition(320, 568);
    figure->setScale(2.5f);
    addChild(figure, kBehindLayout);
    return figure;
}

void ChanceEffectLayer::playAndStay(const std::string& document, const std::string& motion) {
    playMotion(document, motion, [this] {
        // A copy runs, since the callback may remove this layer and with it the member.
        if (const auto ended = endCallback_) ended();
    });
}

void ChanceEffectLayer::playAndLeave(const std::string& document, const std::string& motion) {
    playMotion(document, motion, [this] {
        // Keeps the layer alive if the callback drops it, as removeFromParent() still follows.
        const RefPtr<Node> held = this;
        if (endCallback_) endCallback_();
        removeFromParent();
    });
}
