/*
 * Keeps one shared pair of bars and a list of nodes that can carry the header, which hangs in the
 * last one still alive. Pushing, popping and removing change the list and then settle the header
 * again. The other calls pass on to the bars that are set and skip those that aren't. Setting a
 * bar moves nothing by itself, so bars have to be set before a parent is pushed.
 */
#include "app/base_ui_controller.h"

#include <algorithm>

namespace {

RefPtr<BaseUIController> instance;

// Lives as long as the node it hangs in.
class AliveMark : public Node {
public:
    static AliveMark* create() { return createObject<AliveMark>(); }
    Lifeline line;
};

} // namespace

BaseUIController* BaseUIController::getInstance() {
    if (!instance) instance = createObject<BaseUIController>();
    return instance;
}

// Whoever holds a reference keeps the old controller; the next getInstance makes a new one with no
// bars and no parents.
void BaseUIController::removeInstance() { instance = nullptr; }

bool BaseUIController::init() {
    parents_.clear();
    tutorialStep_ = 0;
    return true;
}

void BaseUIController::forgetBarsOf(const BaseUnderUILayer* footer) {
    // The footer stands for the pair: if it is another screen's, the header is left alone too.
    if (footer_ != footer) return;
    header_ = nullptr;
    footer_ = nullptr;
}

// ---- where the header bar hangs ---------------------------------------------------------------------------------

// The header goes to the last parent that is still there.
void BaseUIController::settleHeader() {
    // Dead entries have to go before back() is used, because their node pointers no longer lead
    // anywhere.
    std::erase_if(parents_, [](const Parent& parent) { return !parent.alive; });
    if (!header_ || parents_.empty() || header_->getParent() == parents_.back().node) return;
    header_->moveTo(parents_.back().node);
}

void BaseUIController::pushBaseUITopParentNode(Node* node) {
    if (!node) return;
    // A node is listed once: with A and B in the list, pushing A again gives B, A, and the header
    // moves to A.
    std::erase_if(parents_, [=](const Parent& parent) { return parent.node == node; });
    // The mark is a child of the node and dies with it, which is how the watch learns of the end.
    // A node pushed again reuses its mark.
    auto* mark = node->getChildByType<AliveMark>();
    if (!mark) {
        mark = AliveMark::create();
        node->addChild(mark);
    }
    parents_.push_back({node, mark->line.watch()});
    settleHeader();
}

void BaseUIController::removeBaseUITopParentNode(Node* node) {
    // Compares addresses without following them, so a dead entry can be removed as well.
    if (std::erase_if(parents_, [=](const Parent& parent) { return parent.node == node; })) settleHeader();
}

// A parent that has died since it was pushed is still the one that is meant.
void BaseUIController::popBaseUITopParentNode() {
    // The list isn't cleared of dead entries first. With A and a dead B, this drops B and leaves
    // the header to A; clearing first would have dropped A too.
    if (!parents_.empty()) removeBaseUITopParentNode(parents_.back().node);
}

void BaseUIController::popAllBaseUITopParentNode() {
    // Settling first makes the first entry a living one: from a dead A, then B and C, B is kept.
    settleHeader();
    if (parents_.size() > 1) parents_.erase(parents_.begin() + 1, parents_.end());
    // With no parent left the header is only detached; header_ still holds it for the next push.
    if (header_ && parents_.empty()) header_->removeFromParent(false);
    settleHeader();
}

// ---- both bars --------------------------------------------------------------------------------------------------

void BaseUIController::setEnabled(bool enabled) {
    if (header_) header_->setEnabled(enabled);
    if (footer_) footer_->setEnabled(enabled);
}

void BaseUIController::setVisible(bool visible) {
    if (header_) header_->setVisible(visible);
    if (footer_) footer_->setVisible(visible);
}

void BaseUIController::refresh() {
    if (header_) header_->refresh();
    if (footer_) footer_->refresh();
}

void BaseUIController::setTutorialStep(int step) {
    // Kept here as well, so the step can be asked for while no bars are set. Bars set later aren't
    // told it.
    tutorialStep_ = step;
    if (header_) header_->setTutorialStep(step);
    if (footer_) footer_->setTutorialStep(step);
}

// ---- the footer bar ---------------------------------------------------------------------------------------------

void BaseUIController::setRouteVisible(int routeId, int chapterNo) {
    if (footer_) footer_->setRouteVisible(routeId, chapterNo);
}
void BaseUIController::setNoticeLabels() {
    if (footer_) footer_->setNoticeLabels();
}
void BaseUIController::setBackgroundVisible(bool visible) {
    if (footer_) footer_->setBackgroundVisible(visible);
}
void BaseUIController::setBottomPanelVisible(bool visible) {
    if (footer_) footer_->setBottomPanelVisible(visible);
}
void BaseUIController::setHeaderNotice() {
    if (footer_) footer_->setHeaderNotice();
}
void BaseUIController::setHeaderText(const std::string& text) {
    if (footer_) footer_->setHeaderText(text);
}
void BaseUIController::setBackButtonCallBack(std::function<void()> callback) {
    // The footer keeps the callback, so without a footer it is dropped, and a footer set later
    // doesn't get it.
    if (footer_) footer_->setBackButtonCallBack(std::move(callback));
}
