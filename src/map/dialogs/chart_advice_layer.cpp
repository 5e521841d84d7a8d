/*
 * Lays a modal hint about clearing failed missions with gems over the screen, and tells its owner
 * through a callback when it is closed.
 */
#include "map/dialogs/chart_advice_layer.h"

#include "map/map_drawing.h"
#include "ui/layers/overlays.h"

bool ChartAdviceLayer::init() {
    if (!BaseLayer::init() || !playLayout("image/ui/Map/ChapterEndDialog2.xml")) return false;
    addChild(ModalLayer::create(), -1);
    mainNode_->setVisibleLayerOnly(LayoutState::kAppear, true);
    mainNode_ = mainNode_->getNode(LayoutState::kAppear);

    Node* panel = mainNode_->getCCNode();
    putOn(panel, makeTaggedLabel("LOVE ENDへのヒント", 26, kPink, Anchor::kMiddle, Vec2(50, 220)));
    putOn(panel,
          makeTaggedLabel("失敗した心略ミッションは\n"
                          "<color=F73170>ミッションリスト</color>から<color=F73170>ジェムでクリア</color>できるます。",
                          22, kTextColor, Anchor::kMiddle, Vec2(50, 160)));
    addButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    return true;
}

void ChartAdviceLayer::onCloseBtnClicked() {
    // The callback may drop the last other reference to this layer, and removeFromParent still has
    // to run on it.
    const RefPtr<Node> self = this;
    if (onClose_) onClose_();
    removeFromParent();
}
