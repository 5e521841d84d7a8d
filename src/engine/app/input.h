#pragma once

#include "engine/app/director.h"
#include "engine/event/touch.h"

#include <map>
#include <string>
#include <vector>

// What fingers and keys did since the last frame.
class Director::Input {
public:
    enum class Kind { DOWN, MOVE, UP, CANCEL, KEY, WHEEL };

    void add(Kind kind, int finger, Vec2 place);
    Vec2 getLastPlace(int finger) const;
    void addKey(const std::string& name);
    void addWheel(Vec2 place, float steps);
    // While two scenes fade, new touches are held back: a finger that is still down at the end
    // touches from then on.
    void handOut(bool holdBack);
    void cancelTouches();

private:
    struct Happening {
        Kind kind;
        int finger; // kNoFinger for keys and the wheel
        Vec2 place;
        std::string key = "";
        float steps = 0;
    };
    void begin(int finger, Vec2 place);
    void goOn(const Happening& happening);

    std::vector<Happening> happenings_;
    std::map<int, RefPtr<Touch>> touches_;
    std::map<int, Vec2> heldBack_;
};
