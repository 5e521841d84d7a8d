#pragma once

#include <lua.hpp>

#include <string>

// Ways into a Lua state that no script can derail. Calls nest both ways, so nothing counts on an empty stack.

// Puts the stack back to the height it had.
class KeepStackHeight {
public:
    explicit KeepStackHeight(lua_State* state) : state_(state), height_(lua_gettop(state)) {}
    ~KeepStackHeight() { lua_settop(state_, height_); }
    KeepStackHeight(const KeepStackHeight&) = delete;

private:
    lua_State* state_;
    int height_;
};

// Past any metatable: a script's error outside a protected call would end the program.
void pushField(lua_State* state, int table, const char* name);
void pushGlobal(lua_State* state, const char* name);

// `lua_pcall` with a message handler, which may be null. Calls nested too deeply for the machine's stack fail.
int callProtected(lua_State* state, int argumentCount, int resultCount, lua_CFunction messageHandler);
std::string errorMessage(lua_State* state); // what a failed call left on top

// A value as the global `tostring` writes it. Only for functions that Lua calls: it may raise an error.
std::string printedText(lua_State* state, int index);
