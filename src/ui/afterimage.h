#pragma once

#include "engine/node/layer.h"

#include <functional>

class Texture;

// The screen as it is in this frame. It lies over the next ones and fades, so that whatever changes
// from the next frame on comes or goes softly.
class Afterimage : public Layer {
public:
    // `change` runs in the next frame.
    static void show(Node* screen, std::function<void()> change = nullptr);
    bool init() override;
    ~Afterimage() override;
    void draw() override;

private:
    RefPtr<Texture> picture_;
};
