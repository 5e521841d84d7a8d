#pragma once

#include "adv/script/binding/objects.h"
#include "engine/base/types.h"

#include <optional>
#include <string>
#include <vector>

// How arguments come from Lua and results go there, by their C++ type. `read` is false for a value that doesn't fit,
// which includes numbers that are not finite.
namespace binding {

struct Class {};      // the class table on which `create` and its like are called
struct Function {     // a Lua function
    int keep() const; // as a handler; answers its id
    lua_State* state = nullptr;
    int index = 0;
};
template <class T>
struct Rest : std::vector<T> {}; // all remaining arguments

template <class T>
concept Singleton = requires {
    T::share();
};

bool read(lua_State* state, int index, Class& value);
bool read(lua_State* state, int index, Function& value);
bool read(lua_State* state, int index, bool& value);
bool read(lua_State* state, int index, int& value);
bool read(lua_State* state, int index, float& value);
bool read(lua_State* state, int index, double& value);
bool read(lua_State* state, int index, std::string& value);
bool read(lua_State* state, int index, Vec2& value); // {x =, y =}
bool read(lua_State* state, int index, Size& value); // {width =, height =}
bool read(lua_State* state, int index, Rect& value); // all four

template <class T>
bool read(lua_State* state, int index, T*& value) {
    if constexpr (Singleton<T>) value = isSingleton(state, index, typeid(T)) ? T::share() : nullptr;
    else value = dynamic_cast<T*>(toObject(state, index));
    return value != nullptr;
}

template <class T>
bool read(lua_State* state, int index, std::optional<T>& value) {
    return lua_isnoneornil(state, index) || read(state, index, value.emplace());
}

template <class T>
bool read(lua_State* state, int index, Rest<T>& values) {
    for (; index <= lua_gettop(state); ++index) {
        if (!read(state, index, values.emplace_back())) return false;
    }
    return true;
}

void push(lua_State* state, bool value);
void push(lua_State* state, int value);
void push(lua_State* state, double value);
void push(lua_State* state, const std::string& value);
void push(lua_State* state, Vec2 value);
void push(lua_State* state, Size value);

template <class T>
void push(lua_State* state, T* value) {
    if constexpr (Singleton<T>) pushSingleton(state, typeid(T));
    else pushObject(state, value);
}

} // namespace binding
