#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"

#include <algorithm>

// One finger, from began to ended or cancelled: the same object in every call.
// Places are design points; the `InView` forms count from the window's top left corner, y down.
class Touch : public Ref {
public:
    Touch(int id, Vec2 location) : id_(id), start_(location), previous_(location), location_(location) {}

    int getId() const { return id_; }
    Vec2 getLocation() const { return location_; }
    Vec2 getPreviousLocation() const { return previous_; }
    Vec2 getStartLocation() const { return start_; }
    Vec2 getDelta() const { return location_ - previous_; }
    float getReach() const { return reach_; } // how far from its start it has been, even if it came back
    Vec2 getLocationInView() const;
    Vec2 getPreviousLocationInView() const;

    // The finger was lifted. A listener that rested at that moment never heard of it.
    bool isOver() const { return over_; }
    void end() { over_ = true; }

    void moveTo(Vec2 location) {
        previous_ = location_;
        location_ = location;
        reach_ = std::max(reach_, location.distance(start_));
    }

private:
    int id_;
    Vec2 start_;
    Vec2 previous_;
    Vec2 location_;
    float reach_ = 0;
    bool over_ = false;
};
