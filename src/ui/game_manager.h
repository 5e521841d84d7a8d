/*
 * Keeps the times in milliseconds between which a touch is measured, and a display direction, in
 * one object that all callers share.
 */
#pragma once

#include "engine/base/clock.h"

#include <cstdint>

// How long a finger has been resting.
class GameManager {
public:
    using DisplayDirection = int;

    static GameManager* getInstance() {
        static GameManager manager;
        return &manager;
    }
    static int64_t getCurrentTimeMillis() { return Clock::millis(); }

    void touchStart() { start_ = getCurrentTimeMillis(); }
    // Each call also moves the end to now: started at 1000 and asked at 1600, it returns 600 and
    // leaves 1600 as the end.
    int64_t getTouchTime() { return (end_ = getCurrentTimeMillis()) - start_; }
    int64_t getTouchStartTime() const { return start_; }
    int64_t getTouchEndTime() const { return end_; }

    DisplayDirection getDisplayDirection() const { return direction_; }
    void setDisplayDirection(DisplayDirection direction) { direction_ = direction; }

private:
    int64_t start_ = 0;
    int64_t end_ = 0;
    DisplayDirection direction_ = 1;
};
