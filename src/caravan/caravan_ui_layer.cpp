/*
 * Turns a layer type into the layout document that it plays, and gives the caravan's panels and
 * effects a common start. init looks the type up, plays its document and hides the layers in it;
 * initEffect builds on that and shows them all again. The actor that plays the motion may be
 * absent, so onMotionEnd and the pause methods test it before use.
 */
#include "caravan/caravan_ui_layer.h"

#include "engine/action/actions.h"

#include <map>

namespace {

struct Document {
    const char* path;
    // Null keeps the whole document as the main node. A name narrows the layer to that one node.
    const char* rootNode = nullptr;
};

const std::map<CARAVAN_UI_TYPE, Document> kDocuments = {
    {CARAVAN_UI_DATA, {"image/ui/Caravan/CaravanData.xml"}},
    {CARAVAN_UI_CUT_IN, {"image/ui/Caravan/CaravanCutIn3.xml"}},
    {CARAVAN_UI_NEW_VISITOR, {"image/ui/Caravan/CaravanNewVisitor.xml"}},
    {CARAVAN_UI_LEVEL_UP, {"image/ui/Caravan/CaravanLvUp.xml"}},
    {CARAVAN_UI_MENU, {"image/ui/Caravan/caravan_botan_menu.xml"}},
    {CARAVAN_UI_FEVER_DIALOG, {"image/ui/Caravan/FeverDialog1.xml"}},
    {CARAVAN_UI_FEVER, {"image/effect/caravanef/Caravan_Fever.xml"}},
    {CARAVAN_UI_FEVER_NOW, {"image/effect/caravanef/caravan_fevernow.xml"}},
    {CARAVAN_UI_HEART, {"image/effect/caravanef/Caravanefe_kaisyuu.xml"}},
    {CARAVAN_UI_CHARIN, {"image/effect/caravanef/charin_kaisyuF.xml"}},
    {CARAVAN_UI_LAYOUT, {"image/ui/Caravan/CaravanLayout.xml"}},
    {CARAVAN_UI_TENANT_DETAIL, {"image/ui/Caravan/CaravanLayoutDetail1.xml"}},
    {CARAVAN_UI_DECO_DETAIL, {"image/ui/Caravan/CaravanLayoutDetail2.xml"}},
    {CARAVAN_UI_LAYOUT_BUTTONS, {"image/ui/Caravan/LayoutButtonSet.xml", "b_deco_set"}},
    {CARAVAN_UI_BALLOON_DATA, {"image/ui/Caravan/BalloonData.xml"}},
    {CARAVAN_UI_BALLOON_TIME_OUT, {"image/ui/Caravan/BalloonTimeOut.xml"}},
    {CARAVAN_UI_BALLOON_APPEAR, {"image/effect/caravanef/Caravan_Ballon_hassei.xml"}},
    {CARAVAN_UI_BALLOON_GET_ITEM, {"image/ui/Caravan/BalloonGetItem.xml"}},
    {CARAVAN_UI_BALLOON_GET_KEY_ITEM, {"image/ui/Caravan/BalloonGetKeyItem.xml"}},
    {CARAVAN_UI_BALLOON_GET_CARD, {"image/ui/Caravan/BalloonGetCard.xml"}},
    {CARAVAN_UI_MAGIC_APPEAR, {"image/effect/caravanef/caravan_mahouhassei.xml"}},
    {CARAVAN_UI_VISITOR_LEVEL_UP, {"image/effect/caravanef/murabito_lvupF.xml"}},
};

} // namespace

bool CaravanUILayer::init(CARAVAN_UI_TYPE type) {
    if (!BaseLayer::init()) return false;
    const auto found = kDocuments.find(type);
    // A type without an entry, such as CARAVAN_UI_NONE, still gives a valid layer, only with
    // nothing to play.
    if (found == kDocuments.end()) return true;

    const auto& [path, rootNode] = found->second;
    playLayout(path);
    // Everything is hidden while mainNode_ still stands for the whole document. The named node is
    // then shown again, and what surrounds it stays hidden.
    mainNode_->setVisibleLayerAll(false);
    if (rootNode) {
        mainNode_ = mainNode_->getNode(rootNode);
        mainNode_->setVisible(true);
    }
    return true;
}

bool CaravanUILayer::initEffect(CARAVAN_UI_TYPE type) {
    if (!init(type)) return false;
    setEnterFinishEnabled(false);
    // Has to follow init, which has just hidden these layers.
    mainNode_->setVisibleLayerAll(true);
    return true;
}

void CaravanUILayer::onMotionEnd(std::function<void()> ended) {
    // A motion that has already stopped would not report its end any more, so the callback goes
    // through an action. It is never called from inside this method.
    if (!actor_ || !actor_->isPlaying()) return runAction(CallFunc::create(std::move(ended)));
    actor_->setEndCallback([this, ended = std::move(ended)](Ref*) {
        const RefPtr<CaravanUILayer> self = this; // it may remove itself
        ended();
    });
}

void CaravanUILayer::pauseAnimation() {
    if (actor_) actor_->pause(true);
}

void CaravanUILayer::resumeAnimation() {
    if (actor_) actor_->pause(false);
}
