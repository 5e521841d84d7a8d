/*
 * Converts between Lua values and C++ types for the forms, which pick a fit by whether each read
 * succeeds. Reads are strict about the Lua type, so text that looks like a number doesn't pass as
 * one, and forms can differ by argument type alone. Numbers go through the double version, which
 * refuses infinities and NaN before the narrower types clamp. Points, sizes and rectangles travel
 * as tables with named fields.
 */
#include "adv/script/binding/values.h"

#include "adv/script/lua_calls.h"
#include "adv/script/lua_stack.h"

#include <algorithm>
#include <cfloat>
#include <climits>
#include <cmath>

namespace binding {

namespace {

// The type check comes first because looking up a field in a value that isn't a table could raise
// a Lua error.
bool readField(lua_State* state, int table, const char* name, float& value) {
    if (!lua_istable(state, table)) return false;
    const KeepStackHeight height(state);
    pushField(state, table, name);
    return read(state, -1, value);
}

void pushPair(lua_State* state, const char* firstName, float first, const char* secondName, float second) {
    lua_newtable(state);
    lua_pushnumber(state, first);
    lua_setfield(state, -2, firstName);
    lua_pushnumber(state, second);
    lua_setfield(state, -2, secondName);
}

} // namespace

// The index refers to the stack of the running call, so this has to happen before that call
// returns.
int Function::keep() const { return LuaStack::addScriptHandler(state, index); }

bool read(lua_State* state, int index, Class&) { return lua_istable(state, index); }

bool read(lua_State* state, int index, Function& value) {
    value = {state, index};
    return lua_isfunction(state, index);
}

bool read(lua_State* state, int index, bool& value) {
    // lua_toboolean accepts any value, hence the separate type check: nil or 0 doesn't fit.
    value = lua_toboolean(state, index);
    return lua_isboolean(state, index);
}

bool read(lua_State* state, int index, double& value) {
    value = lua_tonumber(state, index);
    // lua_isnumber would also accept the text "12"; comparing the type does not.
    return lua_type(state, index) == LUA_TNUMBER && std::isfinite(value);
}

bool read(lua_State* state, int index, int& value) {
    double number = 0;
    if (!read(state, index, number)) return false;
    // Clamped before the cast, which is undefined for values out of range. 3e10 becomes
    // 2147483647, and fractions are cut towards zero: -2.9 gives -2.
    value = static_cast<int>(std::clamp<double>(number, INT_MIN, INT_MAX));
    return true;
}

bool read(lua_State* state, int index, float& value) {
    double number = 0;
    if (!read(state, index, number)) return false;
    value = static_cast<float>(std::clamp<double>(number, -FLT_MAX, FLT_MAX));
    return true;
}

bool read(lua_State* state, int index, std::string& value) {
    // Checked first because lua_tostring would turn a number on the stack into text in place.
    if (lua_type(state, index) != LUA_TSTRING) return false;
    value = lua_tostring(state, index);
    return true;
}

// A missing y fails after x has been written, so the value counts only when the answer is true.
bool read(lua_State* state, int index, Vec2& value) {
    return readField(state, index, "x", value.x) && readField(state, index, "y", value.y);
}

bool read(lua_State* state, int index, Size& value) {
    return readField(state, index, "width", value.width) && readField(state, index, "height", value.height);
}

bool read(lua_State* state, int index, Rect& value) {
    // Both parts read the same flat table: x, y, width and height side by side.
    return read(state, index, value.origin) && read(state, index, value.size);
}

void push(lua_State* state, bool value) { lua_pushboolean(state, value); }
void push(lua_State* state, int value) { lua_pushinteger(state, value); }
void push(lua_State* state, double value) { lua_pushnumber(state, value); }
// Passed as a C string, so the text ends at its first zero byte.
void push(lua_State* state, const std::string& value) { lua_pushstring(state, value.c_str()); }
void push(lua_State* state, Vec2 value) { pushPair(state, "x", value.x, "y", value.y); }
void push(lua_State* state, Size value) { pushPair(state, "width", value.width, "height", value.height); }

} // namespace binding
