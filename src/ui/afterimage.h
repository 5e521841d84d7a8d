#pragma once

#include "engine/node/layer.h"

class Texture;

// What the player saw last. It lies over the screen and fades: whatever changes in the frame that shows it, before or
// after the call, comes or goes softly.
class Afterimage : public Layer {
public:
    static void show() { show(getScreen()); }
    static void show(Node* screen); // one that moves takes it along
    static bool isShown();
    static void fade(Node* window); // removes it
    bool init() override;
    ~Afterimage() override;
    void onExitTransitionDidStart() override;
    void onExit() override;
    void draw() override;

private:
    static Node* getScreen();

    RefPtr<Texture> picture_;
};
