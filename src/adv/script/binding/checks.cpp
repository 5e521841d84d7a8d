/*
 * Holds the tests that bindings make before they touch the node tree or open a file: one keeps the
 * tree free of circles, the other keeps file names inside the game's folders.
 */
#include "adv/script/binding/checks.h"

#include "engine/files/files.h"
#include "engine/node/clipping_node.h"

namespace binding {

namespace {

// A stencil is drawn by its clipping node without being its child.
bool draws(const Node* node, const Node* other) {
    if (node == other) return true;
    const auto* clipping = dynamic_cast<const ClippingNode*>(node);
    if (clipping && clipping->getStencil() && draws(clipping->getStencil(), other)) return true;
    return std::ranges::any_of(node->getChildren(), [other](const Node* child) { return draws(child, other); });
}

} // namespace

// The search starts at the child: if the parent turns up anywhere below it, stencils included, the
// link would make drawing recurse without end.
bool canAdopt(const Node* parent, const Node* child) {
    return !child->getParent() && !child->isRunning() && !draws(child, parent);
}

bool leavesGameFolders(std::string_view fileName) {
    // A name is judged by what follows the first folder it starts with; a bare folder leaves
    // nothing and passes.
    std::vector<std::string> folders = Files::get().getSearchPaths();
    folders.push_back(Files::get().getPackageFolder());
    const auto holder = std::ranges::find_if(folders, [=](const auto& folder) { return fileName.starts_with(folder); });
    if (holder != folders.end()) fileName.remove_prefix(holder->size());
    return !fileName.empty() && !Files::isSafeName(fileName);
}

} // namespace binding
