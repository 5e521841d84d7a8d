/*
 * Builds the panel that introduces a visitor, and leads from it either back to the caravan or on
 * to the visitor book. Closing resumes the caravan through the callback given to leave(). The book
 * button removes the panel and calls pushVisitorBook(), which resumes the caravan itself only if
 * there is no page to open.
 */
#include "caravan/visitors/new_visitor_layer.h"

#include "caravan/common.h"
#include "caravan/visitors/visitor.h"
#include "ui/screens.h"

using namespace Caravan;

void pushVisitorBook(int visitorId) {
    Scene* book = screens().collectionVisitor(visitorId);
    // Without this the caravan would stay paused, as no page would be closed later.
    if (!book) return Stage::dispatch(Events::kCaravanResume);
    caravan()->setBackCaravanFlg(true);
    Director::getInstance()->pushScene(EnviromentUtils::createTransitionScene(book));
}

bool CaravanNewVisitorLayer::init(VisitorInfo* visitor, CharaViewInfo* look) {
    if (!visitor || !init(CARAVAN_UI_NEW_VISITOR) || !mainNode_) return false;
    setName("new_visitor");
    playSe(SE_NEW_VISITOR);
    visitor_ = visitor;
    look_ = look;
    appear();
    fillPanels([this](NodeHandle panel) { setVisitorInfo(panel); });
    addPanelButton("b_charge_set", BUTTON_VISITOR_BOOK, [this] { onVisitorBookBtnClicked(); });
    addPanelButton("b_akirame_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    return true;
}

void CaravanNewVisitorLayer::setVisitorInfo(NodeHandle panel) {
    addText(panel->getCCNode("panel_detail"), visitor_->getName(), 26, kWhite, Anchor::kBottom, {250, -8});
    Node* holder = panel->getCCNode("karalayer");
    if (!holder) return;
    Node* figure = VisitorIcon::create(CaravanVisitor::getFigureFile(visitor_->getVisitorId(), look_),
                                       visitor_->getVisitorType() == VISITOR_UNIQUE, true);
    figure->setAnchorPoint(Anchor::kBottomLeft);
    figure->setPosition(-140, -90);
    figure->setScale(1.5f);
    holder->addChild(figure);
}

void CaravanNewVisitorLayer::onCloseBtnClicked() {
    runAfter(this, kExitTime, [this] { leave([] { Stage::dispatch(Events::kCaravanResume); }, 0.4f); });
}

void CaravanNewVisitorLayer::onVisitorBookBtnClicked() {
    runAfter(this, kButtonDelay, [this] {
        // The id is copied first, because removing the panel may destroy it together with
        // visitor_.
        const int visitorId = visitor_->getVisitorId();
        removeFromParent();
        pushVisitorBook(visitorId);
    });
}
