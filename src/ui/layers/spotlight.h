#pragma once

#include "engine/node/node.h"

#include <functional>
#include <vector>

// Darkens the screen except for holes with a glowing rim, to show what a lesson speaks of. At scale 1 a hole is 152
// wide.
class Spotlight : public Node {
public:
    static constexpr float kShrinkTime = 0.5f;
    static constexpr float kWideOpen = 5; // the scale from which a hole usually shrinks

    struct Hole {
        Vec2 middle;
        float startScale;
        float endScale;
        float flatness = 1; // below 1 it is lower than wide: for lines of text and for buttons
    };

    // The holes go to their end scale together; then `onSettled` runs, which may remove the spotlight. Holes
    // that don't change have settled at once.
    static Spotlight* create(const std::vector<Hole>& holes, bool swallowsTouches,
                             std::function<void()> onSettled = nullptr) {
        return createObject<Spotlight>(holes, swallowsTouches, std::move(onSettled));
    }
    bool init(const std::vector<Hole>& holes, bool swallowsTouches, std::function<void()> onSettled);
    using Node::init;
    void onEnter() override;
};
