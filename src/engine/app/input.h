#pragma once

#include "engine/app/director.h"
#include "engine/event/touch.h"

#include <map>
#include <string>
#include <vector>

// What fingers and keys did since the last frame.
class Director::Input {
public:
    enum class Kind { DOWN, MOVE, UP, CANCEL, KEY };

    void add(Kind kind, int finger, Vec2 place);
    Vec2 getLastPlace(int finger) const;
    void addKey(const std::string& name);
    // While two scenes fade, new touches are held back: a finger that is still down at the end
    // touches from then on.
    void handOut(bool holdBack);
    void cancelTouches();

private:
    struct Happening {
        Kind kind;
        int finger;
        Vec2 place;
        std::string key;
    };
    void begin(int finger, Vec2 place);
    void goOn(const Happening& happening);

    std::vector<Happening> happenings_;
    std::map<int, RefPtr<Touch>> touches_;
    std::map<int, Vec2> heldBack_;
};
