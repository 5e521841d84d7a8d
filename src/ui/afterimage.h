#pragma once

#include "engine/node/layer.h"

#include <functional>

class Texture;

// The screen as it is in this frame, and as dark as it was until then. It lies over the next ones and fades, so that
// whatever changes from the next frame on comes or goes softly.
class Afterimage : public Layer {
public:
    // `change` runs in the next frame.
    static void show(Node* screen, std::function<void()> change = nullptr);
    // The window goes in the next frame.
    static void fade(Node* window);
    bool init() override;
    ~Afterimage() override;
    void draw() override;

private:
    RefPtr<Texture> picture_;
};
