/*
 * Shows the list of presents in a sliding panel and rebuilds it whenever the map is replaced. The
 * map is borrowed: init() and refresh() store the pointer, and createListView() reads it both for
 * the live list and for the copy that leaves with the exit panel. It therefore has to stay alive
 * until the box has been closed. The table of presents is deleted together with the layer.
 */
#include "home/presents/present_box_layer.h"

#include "data/database_manager.h"
#include "home/home_scene.h"
#include "resource/cpk_manager.h"
#include "ui/placing.h"

PresentBoxLayer::PresentBoxLayer() { CpkManager::getInstance()->loadCpk("caravan/caravan"); }

PresentBoxLayer::~PresentBoxLayer() { DatabaseManager::getInstance()->deleteTable(kPresentTable); }

bool PresentBoxLayer::init(const PresentMap* presents) {
    if (!PanelLayer::init() || !playLayout("image/ui/PresentBox/PresentBox.xml")) return false;
    presents_ = presents;
    appear();
    setVisibleInPanels("b_getall_red_set", false);
    setVisibleInPanels("parts_scrollbar", false); // the list has its own
    addPanelButton("b_tojiru_m_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    addPanelButton("b_getall_set", BUTTON_DECIDE, [this] { onAllReceiveBtnClicked(); });
    fillPanels([](NodeHandle panel) {
        placeLabel(panel->getCCNode("puw_ll"), "アイテムは受取期間を過ぎると削除されます", 18, kTextColor,
                   Anchor::kBottomLeft, Vec2(130, 120));
    });
    showPresents();
    return true;
}

PresentBoxListView* PresentBoxLayer::createListView(NodeHandle panel) {
    PresentBoxListView* list = PresentBoxListView::create(presents_);
    list->setAnchorPoint(Anchor::kBottomLeft);
    list->setPosition(10, 180);
    if (Node* ground = panel->getCCNode("puw_ll")) ground->addChild(list);
    return list;
}

void PresentBoxLayer::showPresents() {
    listView_ = createListView(livePanel());
    // Set on each rebuild, so the button goes dead once the last present is taken and revives when
    // new ones come.
    setPanelButtonEnabled("b_getall_set", !presents_->empty());
}

void PresentBoxLayer::refresh(const PresentMap* presents) {
    presents_ = presents;
    // Has to be read before the old list is removed, since the new one starts with its own
    // position.
    const float position = listView_->getScrollPosY();
    listView_->removeFromParent();
    showPresents();
    const float end = listView_->getContainer()->getContentSize().height - PresentBoxListView::kViewHeight;
    // The new list may be shorter, so the old position is limited to its end: a container 930 high
    // ends at 930 - 728 = 202, and a position of 300 becomes 202. Without the check on end,
    // std::clamp would get an upper bound below the lower one, which is undefined.
    if (end > 0) listView_->setScrollPosY(std::clamp(position, 0.f, end));
}

void PresentBoxLayer::onCloseBtnClicked() {
    // The exit panel gets a list of its own at the same scroll position, without input or scroll
    // bar, so the presents seem to slide out with it.
    PresentBoxListView* copy = createListView(exitPanel());
    copy->setScrollPosY(listView_->getScrollPosY());
    copy->setEnabled(false);
    copy->setScrollBarVisible(false);
    leave([this] {
        if (auto* home = dynamic_cast<HomeScene*>(getParent())) home->closePresentBox();
    });
}
