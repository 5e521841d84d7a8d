/*
 * Gathers what the player can see and press by walking over the nodes from back to front. A node
 * that takes all touches wipes what was gathered behind it, so that just the things in front
 * remain. The nodes are bare pointers, so a Sight has to be taken anew in each frame.
 */
#include "program/steps/sight.h"

#include "engine/app/on_screen.h"
#include "engine/engine.h"
#include "engine/node/clipping_node.h"
#include "ui/layers/overlays.h"

#include <algorithm>

namespace {

bool coversScreen(const Node* node) {
    const Size size = node->getContentSize(), screen = Director::getInstance()->getWinSize();
    return size.width >= screen.width && size.height >= screen.height;
}

bool takesAllTouches(const Node* node) {
    if (dynamic_cast<const ModalLayer*>(node)) return true;
    // What a spotlight shows through its hole is meant to be pressed.
    if (dynamic_cast<const ShadeLayer*>(node)) return !dynamic_cast<const ClippingNode*>(node->getParent());
    // A menu item as large as the window blocks like a layer does, and so it is never listed as a
    // button.
    return dynamic_cast<const MenuItem*>(node) && OnScreen::canBePressed(node) && coversScreen(node);
}

void notice(Node* node, Sight& sight) {
    if (takesAllTouches(node)) {
        sight.buttons.clear();
        sight.texts.clear();
        sight.nodes.clear();
    } else if (OnScreen::canBePressed(node) && OnScreen::contains(node)) {
        sight.buttons.push_back({node->getName(), OnScreen::middleOf(node)});
    } else if (const auto* label = dynamic_cast<Label*>(node); label && OnScreen::isReadable(label)) {
        sight.texts.push_back(label->getString());
    }
    // The blocker itself is kept, so findNode still finds the layer on top.
    sight.nodes.push_back(node);
}

} // namespace

Sight Sight::look() {
    Sight sight;
    if (const Scene* scene = Director::getInstance()->getRunningScene()) sight.scene = scene->describe();
    OnScreen::forEachNode([&](Node* node) { notice(node, sight); });
    return sight;
}

const Sight::Button* Sight::findButton(const std::string& name) const {
    // With two buttons of one name the later, frontmost one wins.
    const auto found = std::find_if(buttons.rbegin(), buttons.rend(), [&](auto& one) { return one.name == name; });
    return found == buttons.rend() ? nullptr : &*found;
}

bool Sight::reads(const std::string& words) const {
    return std::ranges::any_of(texts, [&](const std::string& text) { return text.find(words) != text.npos; });
}
