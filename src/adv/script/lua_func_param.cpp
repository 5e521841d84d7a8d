/*
 * Carries a list of typed values onto the Lua stack as arguments and takes results off it in the
 * same order. The getters share one lookup that gives null for a wrong index or type, which each
 * turns into its default. Whatever is added, from the game or from Lua, passes the same size
 * limit.
 */
#include "adv/script/lua_func_param.h"

#include "engine/base/log.h"

#include <lua.hpp>

LuaFuncParam& LuaFuncParam::add(LuaFuncParamItem item) {
    if (GetCount() < kMostItems) items_.push_back(std::move(item));
    else logLine("a call into Lua has at most %d arguments and results", kMostItems);
    return *this;
}

// Nothing is converted: a stored number 5 asked for as a string gives null.
template <class T>
const T* LuaFuncParam::find(int index) const {
    return index >= 0 && index < GetCount() ? std::get_if<T>(&items_[index]) : nullptr;
}

// An index outside the list counts as nil, but a value of some other type does not.
bool LuaFuncParam::IsNil(int index) const { return index < 0 || index >= GetCount() || find<std::monostate>(index); }

double LuaFuncParam::GetNumber(int index) const {
    const double* number = find<double>(index);
    return number ? *number : 0;
}

// The pointer leads into the stored item, so it holds only until the list is changed, cleared or
// destroyed.
const char* LuaFuncParam::GetString(int index) const {
    const std::string* text = find<std::string>(index);
    return text ? text->c_str() : nullptr;
}

bool LuaFuncParam::GetBool(int index) const {
    const bool* value = find<bool>(index);
    return value && *value;
}

void* LuaFuncParam::GetLightUserData(int index) const {
    void* const* pointer = find<void*>(index);
    return pointer ? *pointer : nullptr;
}

int LuaFuncParam::PushToStack(lua_State* state) const {
    struct Pusher {
        lua_State* state;
        void operator()(std::monostate) const { lua_pushnil(state); }
        void operator()(bool value) const { lua_pushboolean(state, value); }
        void operator()(void* pointer) const { lua_pushlightuserdata(state, pointer); }
        void operator()(double number) const { lua_pushnumber(state, number); }
        void operator()(const std::string& text) const { lua_pushstring(state, text.c_str()); }
    };
    for (const LuaFuncParamItem& item : items_) std::visit(Pusher{state}, item);
    return GetCount();
}

void LuaFuncParam::GetFromStack(lua_State* state, int count) {
    // A count of 3 reads the indexes -3, -2 and -1. The values stay on the stack, for the caller
    // to remove.
    for (int index = -count; index < 0; ++index) {
        switch (lua_type(state, index)) {
        case LUA_TBOOLEAN: Bool(lua_toboolean(state, index)); break;
        case LUA_TLIGHTUSERDATA: LightUserData(lua_touserdata(state, index)); break;
        case LUA_TNUMBER: Number(lua_tonumber(state, index)); break;
        // Reached for real strings only; `lua_tostring` on a number would change the value on the
        // stack.
        case LUA_TSTRING: String(lua_tostring(state, index)); break;
        // Tables, functions and full user data become nil, so the results after them keep their
        // positions.
        default: Nil();
        }
    }
}
