#pragma once

#include "engine/node/layer.h"

class Texture;

// The screen as it is in this frame. It lies over the next ones and fades, so that whatever changes
// meanwhile comes or goes softly.
class Afterimage : public Layer {
public:
    static void show(Node* screen);
    bool init() override;
    ~Afterimage() override;
    void draw() override;

private:
    RefPtr<Texture> picture_;
};
