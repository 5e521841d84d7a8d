/*
 * Walks the nodes of the running scene and the overlay and tells which of them a player could see
 * or press. A hidden node is skipped with all below it. The questions about a single node don't
 * check visibility again, so they suit nodes that forEachNode has handed over.
 */
#include "engine/app/on_screen.h"

#include "engine/app/director.h"
#include "engine/control/menu.h"
#include "engine/control/widget.h"
#include "engine/node/label.h"
#include "engine/node/scene.h"

namespace {

// A parent comes before its children; the root itself is not handed over.
void walk(const Node* node, const std::function<void(Node*)>& function) {
    if (!node || !node->isVisible()) return;
    for (const auto& child : node->getChildren()) {
        if (!child->isVisible()) continue;
        function(child);
        walk(child, function);
    }
}

} // namespace

Vec2 OnScreen::middleOf(const Node* node) {
    const Size size = node->getContentSize();
    return node->convertToWorldSpace(Vec2(size.width / 2, size.height / 2));
}

bool OnScreen::contains(const Node* node) {
    const Vec2 middle = middleOf(node);
    // Any ancestor may clip, so a single one that hides the middle settles it.
    for (const Node* parent = node->getParent(); parent; parent = parent->getParent()) {
        if (!parent->showsChildrenAt(middle)) return false;
    }
    return Rect(Vec2(), Director::getInstance()->getWinSize()).contains(middle);
}

void OnScreen::forEachNode(const std::function<void(Node*)>& function) {
    walk(Director::getInstance()->getRunningScene(), function);
    walk(Director::getInstance()->getOverlay(), function);
}

bool OnScreen::canBePressed(const Node* node) {
    if (const auto* widget = dynamic_cast<const Widget*>(node)) return widget->isTouchEnabled();
    const auto* item = dynamic_cast<const MenuItem*>(node);
    if (!item || !item->isEnabled()) return false;
    // An item counts only directly below a menu, which must be enabled and able to reach it.
    const auto* menu = dynamic_cast<const Menu*>(item->getParent());
    return menu && menu->isEnabled() && menu->canReach(item);
}

bool OnScreen::isReadable(const Label* label) {
    return label->getDisplayedOpacity() > 0 && !label->getString().empty() && contains(label);
}
