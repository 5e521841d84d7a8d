/*
 * Looks up names in a Lua state without running script code, and makes protected calls whose
 * nesting is bounded. All calls share a depth counter and the machine stack position of the
 * outermost one. While any call is running, a call hook measures the distance from that position
 * and raises a Lua error, which the protected call turns into an error code.
 */
#include "adv/script/lua_calls.h"

#include <cstdint>

namespace {

constexpr int kDeepestCall = 32;
constexpr intptr_t kMostStackBytes = 192 * 1024;

int depth = 0;
intptr_t stackAtOutermostCall = 0;

intptr_t stackPosition() { return reinterpret_cast<intptr_t>(__builtin_frame_address(0)); }

// LuaJIT limits only its own stack. Recursion through coroutines or library functions uses that of the machine.
void refuseDeepRecursion(lua_State* state, lua_Debug*) {
    // The machine stack grows downwards, so the difference is positive and grows with depth; past
    // 196608 bytes the call is refused.
    if (stackAtOutermostCall - stackPosition() > kMostStackBytes) luaL_error(state, "stack overflow");
}

} // namespace

void pushField(lua_State* state, int table, const char* name) {
    // The table is copied first because `table` may be relative: an index of -1 would mean the
    // name once that is pushed. In the end just the value is left on top, nil if there is none.
    lua_pushvalue(state, table);
    lua_pushstring(state, name);
    lua_rawget(state, -2);
    lua_remove(state, -2);
}

void pushGlobal(lua_State* state, const char* name) { pushField(state, LUA_GLOBALSINDEX, name); }

int callProtected(lua_State* state, int argumentCount, int resultCount, lua_CFunction messageHandler) {
    if (depth >= kDeepestCall) {
        // The function goes with its arguments, three values for two arguments, so the caller
        // finds only the message, as after a failed `lua_pcall`.
        lua_pop(state, argumentCount + 1);
        lua_pushstring(state, "calls between the game and its scripts are nested too deeply");
        return LUA_ERRRUN;
    }
    // With a height of 5 and two arguments the function is at 3. The handler is inserted there and
    // moves the function to 4, so the same index serves for the call and for the removal.
    const int function = lua_gettop(state) - argumentCount;
    if (messageHandler) {
        lua_pushcfunction(state, messageHandler);
        lua_insert(state, function);
    }
    if (depth++ == 0) {
        stackAtOutermostCall = stackPosition();
        lua_sethook(state, refuseDeepRecursion, LUA_MASKCALL, 0);
    }
    const int code = lua_pcall(state, argumentCount, resultCount, messageHandler ? function : 0);
    if (--depth == 0) lua_sethook(state, nullptr, 0, 0);
    if (messageHandler) lua_remove(state, function);
    return code;
}

std::string errorMessage(lua_State* state) {
    const char* message = lua_tostring(state, -1);
    return message ? message : "(no message)";
}

std::string printedText(lua_State* state, int index) {
    pushGlobal(state, "tostring");
    lua_pushvalue(state, index);
    lua_call(state, 1, 1);
    const std::string text = lua_isstring(state, -1) ? lua_tostring(state, -1) : "";
    lua_pop(state, 1);
    return text;
}
