#pragma once

#include <cstddef>

class Node;

// On whose behalf something was registered: any object, known by its address. What a node registered
// goes with it, at the latest when it is destroyed.
struct Owner {
    Owner() = default;
    Owner(std::nullptr_t) {}
    Owner(const void* object) : key(object) {}
    Owner(const Node* node) : key(node), node(const_cast<Node*>(node)) {}

    const void* key = nullptr;
    Node* node = nullptr;
};
