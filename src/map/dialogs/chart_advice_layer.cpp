#include "map/dialogs/chart_advice_layer.h"

#include "map/map_drawing.h"
#include "ui/layers/overlays.h"

bool ChartAdviceLayer::init() {
    if (!BaseLayer::init() || !playLayout("image/ui/Map/ChapterEndDialog2.xml")) return false;
    addChild(ModalLayer::create(), -1);
    mainNode_->setVisibleLayerOnly(LayoutState::kAppear, true);
    mainNode_ = mainNode_->getNode(LayoutState::kAppear);

    Node* panel = mainNode_->getCCNode();
    putOn(panel, makeLabel("LOVE ENDへのヒント", Vec2(50, 220), {26, Anchor::kMiddle, Color3B(247, 49, 112)}));
    putOn(panel, makeLabel("失敗した心略ミッションは\n"
                           "<color=F73170>ミッションリスト</color>から<color=F73170>ジェムでクリア</color>できるます。",
                           Vec2(50, 160), {22, Anchor::kMiddle}));
    addButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    return true;
}

void ChartAdviceLayer::onCloseBtnClicked() {
    const RefPtr<Node> self = this;
    if (onClose_) onClose_();
    removeFromParent();
}
