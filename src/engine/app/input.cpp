/*
 * Collects what fingers, keys and the wheel report and turns it into events when handOut is
 * called. Everything goes into one list, so the order between the kinds of input is kept. A finger
 * stands in touches_ from its BEGAN to its end, or in heldBack_ if it went down during a fade, and
 * handOut goes by these two maps to decide what a later move or end means.
 */
#include "engine/app/input.h"

#include "engine/app/script_engine.h"
#include "engine/event/event_dispatcher.h"

#include <algorithm>

namespace {
constexpr int kNoFinger = -1;
}

void Director::Input::add(Kind kind, int finger, Vec2 place) {
    // Lists glide at the speed of the last move: one a frame, however many the screen reported.
    const auto last = std::find_if(happenings_.rbegin(), happenings_.rend(),
                                   [=](auto& happening) { return happening.finger == finger; });
    // Down, move to A, move to B leaves down and move to B. A move after an up and a new down is
    // not merged, as the finger's last entry is then no move.
    if (kind == Kind::MOVE && last != happenings_.rend() && last->kind == Kind::MOVE) {
        last->place = place;
    } else {
        happenings_.push_back({kind, finger, place});
    }
}

Vec2 Director::Input::getLastPlace(int finger) const {
    // Newest first: the list is younger than either map. An unknown finger gives the zero point.
    for (auto happening = happenings_.rbegin(); happening != happenings_.rend(); ++happening) {
        if (happening->finger == finger) return happening->place;
    }
    if (const auto waiting = heldBack_.find(finger); waiting != heldBack_.end()) return waiting->second;
    const auto touching = touches_.find(finger);
    return touching == touches_.end() ? Vec2() : touching->second->getLocation();
}

void Director::Input::addKey(const std::string& name) { happenings_.push_back({Kind::KEY, kNoFinger, Vec2(), name}); }

void Director::Input::addWheel(Vec2 place, float steps) {
    happenings_.push_back({Kind::WHEEL, kNoFinger, place, "", steps});
}

void Director::Input::handOut(bool holdBack) {
    if (!holdBack) {
        // Before the new list, so that a move or an up in it finds its touch already begun.
        for (const auto& [finger, place] : std::exchange(heldBack_, {})) begin(finger, place);
    }
    // The list is swapped out first: input that a handler adds during the loop waits for the next
    // call.
    for (const Happening& happening : std::exchange(happenings_, {})) {
        if (happening.kind == Kind::KEY) {
            ScriptEvent event;
            event.kind = ScriptEvent::Kind::KEY;
            event.name = happening.key;
            if (ScriptEngine* scripts = getInstance()->getScriptEngine()) scripts->sendEvent(&event);
        } else if (happening.kind == Kind::WHEEL) {
            if (!holdBack) getInstance()->getEventDispatcher()->dispatchWheel(happening.place, happening.steps);
        } else if (happening.kind == Kind::DOWN && holdBack) {
            heldBack_[happening.finger] = happening.place;
        } else if (happening.kind == Kind::DOWN) {
            begin(happening.finger, happening.place);
        } else if (heldBack_.count(happening.finger)) {
            // A finger lifted during the fade is forgotten, and no handler ever hears of it.
            heldBack_[happening.finger] = happening.place;
            if (happening.kind != Kind::MOVE) heldBack_.erase(happening.finger);
        } else {
            goOn(happening);
        }
    }
}

void Director::Input::begin(int finger, Vec2 place) {
    goOn({Kind::CANCEL, finger, place}); // one whose end was never reported
    const RefPtr<Touch> touch = RefPtr<Touch>::adopt(new Touch(finger, place));
    touches_[finger] = touch;
    getInstance()->getEventDispatcher()->dispatchTouch(TouchPhase::BEGAN, touch);
}

void Director::Input::goOn(const Happening& happening) {
    const auto known = touches_.find(happening.finger);
    if (known == touches_.end()) return;
    const RefPtr<Touch> touch = known->second;
    const bool stayed = touch->getLocation() == happening.place;
    if (happening.kind == Kind::MOVE && stayed) return;
    if (happening.kind != Kind::CANCEL) touch->moveTo(happening.place);
    // Removed before the handlers run, so they can change touches_ freely; the local reference
    // keeps the touch alive.
    if (happening.kind != Kind::MOVE) touches_.erase(known);
    const TouchPhase phase = happening.kind == Kind::MOVE ? TouchPhase::MOVED
                             : happening.kind == Kind::UP ? TouchPhase::ENDED
                                                          : TouchPhase::CANCELLED;
    getInstance()->getEventDispatcher()->dispatchTouch(phase, touch);
}

void Director::Input::cancelTouches() {
    // Later moves and ups of these fingers find no touch and do nothing until the next down.
    touches_.clear();
    getInstance()->getEventDispatcher()->cancelAllTouches();
}
