#pragma once

#include "engine/node/layer.h"

class Texture;

// What the player saw last. It lies over the screen and fades: whatever changes in the frame that shows it, before or
// after the call, comes or goes softly.
class Afterimage : public Layer {
public:
    // Seconds between the end of a movement and the change that follows: the last step, too, must have been seen.
    static constexpr float kLastStep = 1 / 30.f;

    static void show() { show(getScreen()); }
    static void show(Node* screen); // one that moves takes it along
    // One that hasn't begun to fade lies over the screen: it hides whatever comes now.
    static bool hidesChanges() { return hidesChanges(getScreen()); }
    static void fade(Node* window); // removes it
    bool init() override;
    ~Afterimage() override;
    void onExitTransitionDidStart() override;
    void onExit() override;
    void draw() override;

private:
    static Node* getScreen();
    static bool hidesChanges(const Node* screen);

    RefPtr<Texture> picture_;
};
