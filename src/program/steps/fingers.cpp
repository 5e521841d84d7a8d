/*
 * Turns gestures into a queue of small actions and plays them as touches on the director, one
 * entry for each call of playFrame. Gestures only append, so those requested one after another
 * play in that order. An empty entry is a frame in which nothing happens.
 */
#include "program/steps/fingers.h"

#include "engine/app/director.h"

namespace {
constexpr int kFirst = 0, kSecond = 1;
Director* director() { return Director::getInstance(); }
}

void Fingers::tap(Vec2 place) { hold(place, 0); }

// With 0 frames, as in a tap, the finger lifts one frame after it came down; with 5 the hold takes
// 7.
void Fingers::hold(Vec2 place, int frames) {
    then([place] { director()->touchDown(kFirst, place); });
    rest(frames);
    then([] { director()->touchUp(kFirst); });
}

void Fingers::drag(Vec2 from, Vec2 to, int frames) {
    then([from] { director()->touchDown(kFirst, from); });
    // Counting from 1 to `frames` makes the last move land exactly on `to`; with 0 frames there is
    // no move at all.
    for (int frame = 1; frame <= frames; ++frame) {
        then([place = from + (to - from) * (float(frame) / frames)] { director()->touchMove(kFirst, place); });
    }
    then([] { director()->touchUp(kFirst); });
}

void Fingers::tapWithTwo(Vec2 first, Vec2 second) {
    then([first] { director()->touchDown(kFirst, first); });
    then([second] { director()->touchDown(kSecond, second); });
    then([] { director()->touchUp(kFirst); });
    then([] { director()->touchUp(kSecond); });
}

void Fingers::pinch(Vec2 middle, float fromDistance, float toDistance) {
    constexpr int kFrames = 6;
    then([=] {
        director()->touchDown(kFirst, middle - Vec2(fromDistance / 2, 0));
        director()->touchDown(kSecond, middle + Vec2(fromDistance / 2, 0));
    });
    for (int frame = 1; frame <= kFrames; ++frame) {
        // Half the distance, as each finger moves on its own side: from 100 to 220 it runs from 60
        // in the first step to 110 in the last.
        const Vec2 half((fromDistance + (toDistance - fromDistance) * frame / kFrames) / 2, 0);
        then([=] {
            director()->touchMove(kFirst, middle - half);
            director()->touchMove(kSecond, middle + half);
        });
    }
    then([] {
        director()->touchUp(kFirst);
        director()->touchUp(kSecond);
    });
}

void Fingers::rest(int frames) { frames_.insert(frames_.end(), frames, nullptr); }

void Fingers::then(std::function<void()> action) { frames_.push_back(std::move(action)); }

void Fingers::playFrame() {
    if (frames_.empty()) return;
    // The entry leaves the queue before it runs, so an action may queue more without disturbing
    // it.
    const std::function<void()> action = std::move(frames_.front());
    frames_.pop_front();
    if (action) action();
}
