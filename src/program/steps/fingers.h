#pragma once

#include "engine/base/types.h"

#include <deque>
#include <functional>

// What a scripted player's hands are about to do, frame by frame.
class Fingers {
public:
    void tap(Vec2 place);
    void hold(Vec2 place, int frames);
    void drag(Vec2 from, Vec2 to, int frames);
    void tapWithTwo(Vec2 first, Vec2 second);
    void pinch(Vec2 middle, float fromDistance, float toDistance);
    void rest(int frames);
    void then(std::function<void()> action); // takes a frame

    bool isBusy() const { return !frames_.empty(); }
    void playFrame();

private:
    std::deque<std::function<void()>> frames_;
};
