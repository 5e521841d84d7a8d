#pragma once

#include "engine/base/types.h"

#include <string>
#include <vector>

class Node;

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

    std::string scene;
    std::vector<Button> buttons; // from back to front
    std::vector<std::string> texts;
    std::vector<Node*> nodes; // all that are visible, for this frame
};
