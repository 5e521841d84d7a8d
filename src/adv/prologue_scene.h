/*
 * Declares the layer that tells the prologue line by line; createScene wraps it in a scene of its
 * own.
 */
#pragma once

#include "engine/node/layer.h"

#include <string>

class Label;
class Scene;
class Sprite;

// The beginning of the story, told in a few lines. Then the opening movie.
class PrologueScene : public Layer {
public:
    static Scene* createScene(int storyId);
    static PrologueScene* create(int storyId) { return createObject<PrologueScene>(storyId); }
    bool init(int storyId);
    using Layer::init;
    void onEnterTransitionDidFinish() override;
    // Claiming the touch is what brings its end to onTouchEnded, where the story moves on.
    bool onTouchBegan(Touch* touch, Event* event) override { return true; }
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    void showLine();
    void showFigure(const std::string& figure, const std::string& mood);
    void finish();

    int storyId_ = 0;
    // Index of the line on show; it must stay below the length of the table.
    size_t line_ = 0;
    // Null while nobody stands there.
    RefPtr<Sprite> figure_;
    RefPtr<Node> plate_;
    RefPtr<Label> name_, text_;
};
