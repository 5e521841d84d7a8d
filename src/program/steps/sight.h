#pragma once

#include "engine/node/node.h"

#include <functional>
#include <string>
#include <vector>

// What a player who looks at the screen can read and press. What lies behind a shade, a loading layer or
// another layer that takes all touches doesn't count.
struct Sight {
    struct Button {
        std::string name; // of its layer; some have none
        Vec2 place;
    };

    static Sight look();

    const Button* findButton(const std::string& name) const; // the foremost one
    bool reads(const std::string& words) const;
    template <class T>
    T* findNode(const std::function<bool(T*)>& fits = nullptr) const {
        for (Node* node : nodes) {
            if (auto* found = dynamic_cast<T*>(node); found && (!fits || fits(found))) return found;
        }
        return nullptr;
    }

    std::string scene;
    std::vector<Button> buttons; // from back to front
    std::vector<std::string> texts;
    std::vector<Node*> nodes; // all that are visible, for this frame
};
