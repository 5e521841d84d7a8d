/*
 * Declares a node that reports touches to one callback, and the interface through which keyboard
 * changes are told. Touch is off until `setTouchEnabled(true)`, and a callback may be set before
 * or after that.
 */
#pragma once

#include "engine/event/event_listener.h"
#include "engine/node/node.h"

#include <functional>
#include <string>

class Touch;

// A node that tells how it is touched.
class Widget : public Node {
public:
    // CANCELED also comes when the finger is lifted outside the widget.
    enum class TouchEventType { BEGAN = 0, MOVED = 1, ENDED = 2, CANCELED = 3 };

    Widget();
    bool init() override;
    void setTouchEnabled(bool enabled);
    bool isTouchEnabled() const { return listener_ != nullptr; }
    // Takes the place of the callback before it; an empty one silences the widget, which still
    // claims its touches.
    void addTouchEventListener(std::function<void(Ref*, TouchEventType)> callback) { touched_ = std::move(callback); }
    virtual std::string getDescription() const { return "Widget"; }

private:
    bool isHit(Touch* touch) const;
    void tell(TouchEventType type);

    std::function<void(Ref*, TouchEventType)> touched_;
    RefPtr<TouchListener> listener_;
};

// The on-screen keyboard, where there is one.
struct KeyboardInfo {
    Rect begin;
    Rect end;
    float duration = 0;
};

// The bodies are empty, so a class overrides only the events it needs.
class InputMethodDelegate {
public:
    virtual ~InputMethodDelegate() = default;
    virtual void keyboardWillShow(KeyboardInfo& info) {}
    virtual void keyboardDidShow(KeyboardInfo& info) {}
    virtual void keyboardWillHide(KeyboardInfo& info) {}
    virtual void keyboardDidHide(KeyboardInfo& info) {}
};
