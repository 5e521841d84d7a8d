#pragma once

#include "engine/app/player_script.h"
#include "engine/engine.h"
#include "platform/media/sound.h"
#include "resource/event.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

// The game on an empty scene, fingers to touch it with, and a diary of what happened.
class Player : public TestGame {
public:
    Player() {
        runFrames();
        Sound::forgetAskedCues();
    }
    ~Player() { director->getEventDispatcher()->removeEventListenersForTarget(this); }

    Scene* scene() const { return director->getRunningScene(); }
    template <class T>
    T* put(T* node, int z = 0) {
        REQUIRE(node);
        scene()->addChild(node, z);
        return node;
    }
    // Everything of that class in the running scene, in the order of drawing.
    template <class T>
    std::vector<T*> all(const Node* parent = nullptr) const {
        std::vector<T*> found;
        for (const auto& child : (parent ? parent : scene())->getChildren()) {
            if (auto* one = dynamic_cast<T*>(child.get())) found.push_back(one);
            for (T* below : all<T>(child)) found.push_back(below);
        }
        return found;
    }
    // 0 to 255, in the upper left corner, where no window reaches.
    int getLight() const {
        director->drawFrame();
        return director->getRenderer()->capture()->getPixels()[0];
    }
    static bool canPress(const std::string& button) { return PlayerScript::findButton(button) != nullptr; }

    void down(Vec2 place, int finger = 0) { director->touchDown(finger, place), runFrames(); }
    void move(Vec2 place, int finger = 0) { director->touchMove(finger, place), runFrames(); }
    void up(int finger = 0) { director->touchUp(finger), runFrames(); }
    void tap(Vec2 place) { down(place), up(); }
    void drag(Vec2 from, Vec2 step, int steps) {
        down(from);
        for (int i = 1; i <= steps; ++i) move(from + step * float(i));
        up();
    }
    // Whether a touch there gets past everything in the scene.
    bool getsThrough(Vec2 place = Vec2(320, 900)) {
        bool arrived = false;
        const RefPtr<TouchListener> last = TouchListener::create();
        last->onTouchBegan = [&](Touch*, Event*) { return arrived = true; };
        director->getEventDispatcher()->addEventListenerWithFixedPriority(last, 1);
        tap(place);
        director->getEventDispatcher()->removeEventListener(last);
        return arrived;
    }

    template <class... Names>
    void noteEvents(const Names&... events) {
        const auto noteOne = [this](const auto& event) {
            Stage::listen(
                event, [this, name = event.text] { note(name); }, 1, this);
        };
        (noteOne(events), ...);
    }
    void note(const std::string& what) { diary_ += (diary_.empty() ? "" : ", ") + what; }
    std::string read() { return std::exchange(diary_, ""); }
    // The cues that were asked for since the last call.
    static std::string heard() {
        std::string cues;
        for (const auto& cue : Sound::getAskedCues()) cues += (cues.empty() ? "" : " ") + cue.name;
        Sound::forgetAskedCues();
        return cues;
    }

    Director* const director = Director::getInstance();

private:
    std::string diary_;
};
