#pragma once

#include "engine/app/scheduler.h"
#include "engine/app/view.h"
#include "engine/base/ref.h"
#include "engine/base/types.h"

#include <functional>
#include <memory>
#include <vector>

class ActionManager;
class EventDispatcher;
class FrameCache;
class Node;
class Renderer;
class Scene;
class ScriptEngine;
class TextureCache;

// Runs the frames and owns what there is one of.
//
// A frame, in this order: scene changes asked for in the last one, functions handed to the main
// thread, touches and keys, actions, per-frame updates and intervals, drawing, the pool.
class Director {
public:
    static Director* getInstance() { return instance_ ? instance_ : makeInstance(); }
    // Drops everything, for the end of the program and between tests.
    static void destroyInstance();

    // ---- view -------------------------------------------------------------------------------
    void setView(View* view);
    View* getView() const { return view_; }
    Size getWinSize() const;
    Size getVisibleSize() const { return getWinSize(); }
    // A custom event for those who keep things in the graphics memory. The desktop never sends it.
    static constexpr const char* kRendererRecreated = "renderer_recreated";

    // ---- loop -------------------------------------------------------------------------------
    void setAnimationInterval(float seconds) { interval_ = seconds; }
    float getAnimationInterval() const { return interval_; }
    void setDisplayStats(bool) {}
    // While the loop is stopped, frames pass without any effect.
    void startAnimation() { animating_ = true; }
    void stopAnimation() { animating_ = false; }
    bool isAnimating() const { return animating_; }
    void pause();
    void resume();
    bool isPaused() const { return paused_; }
    // One whole frame of this length.
    void runFrame(float dt);
    // Draws the current state, without advancing it: for pictures.
    void drawFrame();
    // Off screen every frame is visited, only those that someone reads are drawn.
    void setDrawing(bool drawing) { drawing_ = drawing; }
    // Nodes are being visited for a picture, not only for their own sake.
    bool isDrawing() const { return picturing_; }
    void end() { ended_ = true; }
    bool isEnded() const { return ended_; }
    unsigned getTotalFrames() const { return frames_; }

    // ---- scenes -----------------------------------------------------------------------------
    void runWithScene(Scene* scene);
    // Both wait for the next frame and keep their order.
    void replaceScene(Scene* scene);
    void pushScene(Scene* scene);
    void popScene();
    // At once: the scenes below the top one will never be returned to.
    void dropCoveredScenes();
    // During a fade the incoming one. After a replace call, until the next frame, still the old one.
    Scene* getRunningScene() const;
    bool isInRunningScene(const Node* node) const;
    bool isInTransition() const;
    // Drawn after the scenes and asked for touches first: text entry.
    Node* getOverlay() const;

    // ---- what there is one of ---------------------------------------------------------------
    Scheduler* getScheduler() const { return scheduler_.get(); }
    ActionManager* getActionManager() const { return actions_.get(); }
    EventDispatcher* getEventDispatcher() const { return dispatcher_; }
    TextureCache* getTextureCache() const { return textures_.get(); }
    FrameCache* getFrameCache() const { return frameCache_.get(); }
    Renderer* getRenderer() const { return renderer_.get(); }
    void setScriptEngine(ScriptEngine* engine) { scripts_ = engine; }
    ScriptEngine* getScriptEngine() const { return scripts_; }

    // ---- input, from the window, a player script or a test ------------------------------------
    // Given out in the next frame; moves of one finger are merged.
    void touchDown(int finger, Vec2 place);
    void touchMove(int finger, Vec2 place);
    void touchUp(int finger, Vec2 place);
    void touchUp(int finger); // where it was last
    void touchCancel(int finger);
    // Steps of the mouse wheel, away from the player.
    void wheel(Vec2 place, float steps);
    void keyBack();
    void keyMenu();

private:
    Director();
    ~Director();
    static Director* makeInstance();
    void visitScenes(bool drawn);
    void cancelTouches();

    class Stage; // scenes, their stack and the fade between two of them
    class Input;

    static inline Director* instance_ = nullptr;
    std::unique_ptr<Stage> stage_;
    std::unique_ptr<Input> input_;
    RefPtr<View> view_;
    std::unique_ptr<Scheduler> scheduler_;
    std::unique_ptr<ActionManager> actions_;
    RefPtr<EventDispatcher> dispatcher_;
    std::unique_ptr<TextureCache> textures_;
    std::unique_ptr<FrameCache> frameCache_;
    std::unique_ptr<Renderer> renderer_;
    ScriptEngine* scripts_ = nullptr;
    float interval_ = 1.f / 30;
    unsigned frames_ = 0;
    bool animating_ = true;
    bool paused_ = false;
    bool drawing_ = true;
    bool picturing_ = false;
    bool ended_ = false;
};
