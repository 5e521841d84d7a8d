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

void BaseUIController::removeInstance() { instance = nullptr; }

bool BaseUIController::init() {
    parents_.clear();
    tutorialStep_ = 0;
    return true;
}

// ---- where the header bar hangs ---------------------------------------------------------------------------------

void BaseUIController::forgetDeadParents() {
    std::erase_if(parents_, [](const Parent& parent) { return !parent.alive; });
}

void BaseUIController::hangHeaderInto(Node* node) {
    if (!header_) return;
    header_->removeFromParent(false);
    node->addChild(header_);
}

void BaseUIController::pushBaseUITopParentNode(Node* node) {
    if (!node) return;
    forgetDeadParents();
    hangHeaderInto(node);
    std::erase_if(parents_, [=](const Parent& parent) { return parent.node == node; });
    auto* mark = node->getChildByType<AliveMark>();
    if (!mark) {
        mark = AliveMark::create();
        node->addChild(mark);
    }
    parents_.push_back({node, mark->line.watch()});
}

void BaseUIController::removeBaseUITopParentNode(Node* node) {
    const auto found =
        std::find_if(parents_.begin(), parents_.end(), [=](const Parent& parent) { return parent.node == node; });
    if (!node || found == parents_.end()) return;
    const bool hadHeader = found + 1 == parents_.end();
    parents_.erase(found);
    forgetDeadParents();
    if (hadHeader && !parents_.empty()) hangHeaderInto(parents_.back().node);
}

void BaseUIController::popBaseUITopParentNode() {
    forgetDeadParents();
    if (!parents_.empty()) removeBaseUITopParentNode(parents_.back().node);
}

void BaseUIController::popAllBaseUITopParentNode() {
    forgetDeadParents();
    if (header_) header_->removeFromParent(false);
    if (parents_.empty()) return;
    parents_.resize(1, parents_.front());
    hangHeaderInto(parents_.front().node);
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
    if (footer_) footer_->setBackButtonCallBack(std::move(callback));
}
