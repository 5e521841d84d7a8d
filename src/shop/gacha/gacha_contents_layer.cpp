/*
 * Shows the contents of a gacha in a shop panel, under its name and with a counter of held prizes,
 * and asks the scene to close it once the list has left.
 */
#include "shop/gacha/gacha_contents_layer.h"

#include "manager/stage.h"
#include "resource/event_names.h"
#include "ui/placing.h"

using namespace Shop;

bool GachaContentsLayer::init(const GachaContents& contents) {
    if (!ShopBaseLayer::init(SHOP_GACHA_DETAIL)) return false;
    // Set before showList, as createListView reads it for the list and the name.
    contents_ = contents;
    addChild(ShadeLayer::create(70, true), -1);
    addPanelButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    showList();
    return true;
}

BaseListView* GachaContentsLayer::createListView(bool second) {
    auto* list = GachaContentsListView::create(contents_);
    list->setPosition(5, 106);
    const NodeHandle panel = second ? exitPanel() : livePanel();
    // Each number has at least two digits: 7 held of 24 gives 07/24.
    const std::string counter = formatText("%02d/%02d", list->getGetCount(), list->getTotalCount());
    placeTaggedLabel(panel->getCCNode("puw_ll"), contents_.gacha->getName(), 30, kTextColor, Anchor::kBottom,
                     Vec2(308, 830));
    placeTaggedLabel(panel->getCCNode("panel_gacha"), counter, 26, kWhite, Anchor::kBottom, Vec2(102, 5));
    return list;
}

void GachaContentsLayer::onCloseBtnClicked() {
    leaveWithList([] { Stage::dispatch(Events::kShopCloseDetail); });
}
