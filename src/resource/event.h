#pragma once

#include "engine/app/director.h"
#include "engine/base/value.h"
#include "engine/event/event_dispatcher.h"

#include <concepts>
#include <map>
#include <string>
#include <type_traits>
#include <variant>

class EventCustomEx;

namespace Events {

struct Nothing {};
using Keyed = const EventCustomEx*; // several things, each under its key

// The name of an event, and what it carries: `Event<>` nothing, `Event<int>` a number, and one with several
// types any one of them, in a `std::variant` that tells its listeners which came.
template <class First = Nothing, class... Others>
struct Event {
    using Payload = std::conditional_t<sizeof...(Others) == 0, First, std::variant<First, Others...>>;
    const char* text;
};

template <class... Types>
constexpr bool mayBeKeyed = (std::same_as<Types, Keyed> || ...);

} // namespace Events

// An event that carries several things at once. They belong to the sender and live as long as the dispatch: a
// listener copies what it needs later.
class EventCustomEx : public EventCustom {
public:
    template <class... Types>
    requires Events::mayBeKeyed<Types...>
    explicit EventCustomEx(const Events::Event<Types...>& name) : EventCustom(name.text) {}

    using EventCustom::getUserData;
    using EventCustom::setUserData;
    void setUserData(void* data, const std::string& key) { payload_[key] = data; }
    void* getUserData(const std::string& key) const {
        const auto found = payload_.find(key);
        return found == payload_.end() ? nullptr : found->second;
    }
    // A copy of it; an empty one when the sender has left it out.
    template <class T = Value>
    T get(const std::string& key) const {
        const void* data = getUserData(key);
        return data ? *static_cast<const T*>(data) : T();
    }

private:
    std::map<std::string, void*> payload_;
};

namespace Events {

// The one place that knows what lies behind the engine's untyped pointer.
template <class... Types>
typename Event<Types...>::Payload payloadOf(const EventCustom* sent) {
    if constexpr (mayBeKeyed<Types...>) {
        if (const auto* keyed = dynamic_cast<Keyed>(sent)) return keyed;
    }
    return *static_cast<const typename Event<Types...>::Payload*>(sent->getUserData());
}

// Null when something else came.
template <class... Types>
Keyed keyedOf(const std::variant<Types...>& carried) {
    const auto* keyed = std::get_if<Keyed>(&carried);
    return keyed ? *keyed : nullptr;
}

} // namespace Events

// How everybody reaches whatever screen is running. All listeners have run when `dispatch` returns.
namespace Stage {

template <class... Types>
void dispatch(const Events::Event<Types...>& event, typename Events::Event<Types...>::Payload payload) {
    EventCustom sent(event.text);
    sent.setUserData(&payload);
    Director::getInstance()->getEventDispatcher()->dispatchEvent(&sent);
}

template <class... Types>
requires std::constructible_from<typename Events::Event<Types...>::Payload, Events::Nothing>
void dispatch(const Events::Event<Types...>& event) { dispatch(event, Events::Nothing()); }

template <class T>
void dispatch(const Events::Event<bool>&, T*) = delete; // would be true

inline void dispatch(EventCustomEx& event) { Director::getInstance()->getEventDispatcher()->dispatchEvent(&event); }

// The handler takes what the event carries, or nothing.
template <class... Types, class Handler>
CustomListener* listen(const Events::Event<Types...>& event, Handler handler, int priority = 1, Owner owner = nullptr) {
    const auto receive = [handler = std::move(handler)](EventCustom* sent) {
        if constexpr (std::invocable<const Handler&>) handler();
        else handler(Events::payloadOf<Types...>(sent));
    };
    return Director::getInstance()->getEventDispatcher()->addCustomEventListener(event.text, receive, priority, owner);
}

} // namespace Stage
