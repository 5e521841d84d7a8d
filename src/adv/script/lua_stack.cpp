/*
 * Builds a Lua state with a reduced set of libraries and runs files, texts, global functions and
 * stored handlers in it. Handlers live in a registry table under number ids, so the game holds ids
 * and never Lua values. The ways into a script all end in `callTop`, which makes the protected
 * call, logs a failure with its traceback and turns the first result into an int. It leaves the
 * stack as the call left it; its callers restore the height.
 */
#include "adv/script/lua_stack.h"

#include "adv/script/binding/modules.h"
#include "adv/script/binding/objects.h"
#include "adv/script/lua_calls.h"
#include "engine/base/log.h"
#include "resource/cpk_manager.h"

namespace {

constexpr const char* kHandlers = "handlers"; // in the registry: functions by id

// ---- what scripts may use -------------------------------------------------------------------------

int print(lua_State* state) {
    std::string line;
    const int count = lua_gettop(state);
    for (int i = 1; i <= count; ++i) line += (i > 1 ? "\t" : "") + printedText(state, i);
    logDebug("[Lua] %s", line.c_str());
    return 0;
}

// The first argument of `load`: a text, or a function that gives it piece by piece.
std::string readSource(lua_State* state) {
    size_t length = 0;
    if (!lua_isfunction(state, 1)) {
        const char* text = luaL_checklstring(state, 1, &length);
        return {text, length};
    }
    // Pieces are joined until the function gives nil, an empty string or something that is no
    // text. Each is copied before it is popped, as Lua may free it afterwards. An error in the
    // function passes on to whoever called `load`.
    for (std::string source;; lua_pop(state, 1)) {
        lua_pushvalue(state, 1);
        lua_call(state, 0, 1);
        const char* piece = lua_tolstring(state, -1, &length);
        if (!piece || length == 0) return source;
        source.append(piece, length);
    }
}

// `load` and `loadstring` without bytecode, with which a script could reach any memory.
int loadText(lua_State* state) {
    constexpr int kName = 2, kEnvironment = 4;
    // Missing arguments become nil and surplus ones are dropped, so the indexes 1 to 4 are valid
    // however many the script gave.
    lua_settop(state, kEnvironment);
    const char* name = luaL_optstring(state, kName, "=(load)");
    const std::string source = readSource(state);
    // The mode "t" accepts source text only. A script's own mode, the third argument, is not
    // looked at.
    if (luaL_loadbufferx(state, source.data(), source.size(), name, "t") != LUA_OK) {
        lua_pushnil(state);
        // Puts nil below the message, so the script receives nil and then the message, as from
        // Lua's own `load`.
        lua_insert(state, -2);
        return 2;
    }
    if (lua_istable(state, kEnvironment)) {
        lua_pushvalue(state, kEnvironment);
        lua_setfenv(state, -2);
    }
    return 1;
}

void openLibraries(lua_State* state) {
    // In LuaJIT the base library brings `coroutine` with it.
    for (const lua_CFunction open :
         {luaopen_base, luaopen_table, luaopen_string, luaopen_math, luaopen_bit, luaopen_debug}) {
        lua_pushcfunction(state, open);
        lua_call(state, 0, 0);
    }
    // These must follow the base library, which defines functions of the same names that are
    // replaced here.
    lua_register(state, "print", print);
    lua_register(state, "load", loadText);
    lua_register(state, "loadstring", loadText);
}

// Has to run after everything that defines these names. `debug` is replaced by a new table with
// two functions; its `sethook`, for one, would let a script take away the hook that stops deep
// recursion.
void removeUnsafeFunctions(lua_State* state) {
    for (const char* name : {"dofile", "loadfile", "newproxy", "tolua"}) {
        lua_pushnil(state);
        lua_setglobal(state, name);
    }
    const KeepStackHeight height(state);
    lua_getglobal(state, "debug");
    lua_newtable(state);
    for (const char* name : {"traceback", "getinfo"}) {
        lua_getfield(state, -2, name);
        lua_setfield(state, -2, name);
    }
    lua_setglobal(state, "debug");
}

// The message handler of calls: it runs before the stack unwinds, while the failing functions can
// still be listed. Level 1 leaves the handler itself out. An error value that is neither text nor
// number, such as a table, gives a trace without a message.
int addTraceback(lua_State* state) {
    luaL_traceback(state, state, lua_tostring(state, 1), 1);
    return 1;
}

// Expects the message on top. The 0 it returns serves its callers as the result of a failed call.
int logError(lua_State* state) {
    logContentError("[Lua_Error] %s", errorMessage(state).c_str());
    return 0;
}

// Leaves one value on top: the function, or nil for an unknown or removed id.
void pushHandler(lua_State* state, int handler) {
    pushField(state, LUA_REGISTRYINDEX, kHandlers);
    lua_rawgeti(state, -1, handler);
    lua_remove(state, -2);
}

} // namespace

bool LuaStack::init() {
    state_ = luaL_newstate();
    if (!state_) return false;
    openLibraries(state_);
    binding::registerModules(state_);
    removeUnsafeFunctions(state_);
    // Creates the handler table, without which no handler could be stored.
    removeAllScriptHandlers();
    return true;
}

LuaStack::~LuaStack() {
    if (state_) lua_close(state_);
}

// ---- handlers -------------------------------------------------------------------------------------

int LuaStack::addScriptHandler(lua_State* state, int index) {
    // One counter serves all stacks, so an id kept from an earlier stack finds nil in a later one,
    // not some other function.
    static int lastHandler = 0;
    const KeepStackHeight height(state);
    // The function is copied before the table is pushed, since an index of -1 would then mean the
    // table. The two are swapped afterwards because `lua_rawseti` takes the value from the top.
    lua_pushvalue(state, index);
    pushField(state, LUA_REGISTRYINDEX, kHandlers);
    lua_insert(state, -2);
    lua_rawseti(state, -2, ++lastHandler);
    return lastHandler;
}

void LuaStack::removeScriptHandler(int handler) {
    const KeepStackHeight height(state_);
    pushField(state_, LUA_REGISTRYINDEX, kHandlers);
    lua_pushnil(state_);
    lua_rawseti(state_, -2, handler);
}

void LuaStack::removeAllScriptHandlers() {
    lua_newtable(state_);
    lua_setfield(state_, LUA_REGISTRYINDEX, kHandlers);
}

int LuaStack::reallocateScriptHandler(int handler) {
    const KeepStackHeight height(state_);
    pushHandler(state_, handler);
    // The two ids are independent: removing one leaves the function reachable by the other.
    return lua_isfunction(state_, -1) ? addScriptHandler(state_, -1) : 0;
}

void LuaStack::removeScriptObjectByObject(Ref* object) { binding::forgetObject(state_, object); }

// ---- calls ----------------------------------------------------------------------------------------

int LuaStack::executeFunctionByHandler(int handler, const PushArguments& push, int resultCount,
                                       const ReadResults& read) {
    const KeepStackHeight height(state_);
    pushHandler(state_, handler);
    // A handler that has been removed is passed over without a log entry.
    if (!lua_isfunction(state_, -1)) return 0;
    const int function = lua_gettop(state_);
    if (push) push(state_);
    // Counts what `push` has added: with the function at 3 and a height of 5 there are two
    // arguments.
    return callTop(lua_gettop(state_) - function, resultCount, read);
}

int LuaStack::executeString(const char* code) { return runChunk(code, code); }

int LuaStack::executeGlobalFunction(const char* name) {
    const KeepStackHeight height(state_);
    pushGlobal(state_, name);
    // A missing global is nil, and calling that fails, so it is logged like any script error.
    return callTop(0);
}

int LuaStack::executeScriptFile(const char* path) {
    // The list begins with an empty folder, so the path itself is tried first, then below each
    // folder in the order added. After adding "a", the script "x.lua" is sought as "x.lua" and
    // then as "a/x.lua".
    for (const std::string& folder : searchPaths_) {
        const ByteBuffer file = CpkManager::getInstance()->loadData(folder + path);
        if (!file.isNull()) return runChunk(file.text(), path);
    }
    for (const Loader loader : loaders_) {
        const KeepStackHeight height(state_);
        lua_pushcfunction(state_, loader);
        lua_pushstring(state_, path);
        // A loader that fails or gives no function is skipped silently, and the next one is asked.
        if (callProtected(state_, 1, 1, nullptr) == LUA_OK && lua_isfunction(state_, -1)) return callTop(0);
    }
    logContentError("[Lua_Error] there is no script %s", path);
    return 0;
}

int LuaStack::runChunk(std::string_view chunk, const char* name) {
    const KeepStackHeight height(state_);
    return luaL_loadbuffer(state_, chunk.data(), chunk.size(), name) == LUA_OK ? callTop(0) : logError(state_);
}

int LuaStack::callTop(int argumentCount, int resultCount, const ReadResults& read) {
    if (callProtected(state_, argumentCount, resultCount, addTraceback) != LUA_OK) return logError(state_);
    if (resultCount == 0) return 0;
    // The results are the topmost values, so the first of three is at -3. A boolean gives 1 or 0,
    // a number is cut to an int, and nil gives 0.
    const int first = -resultCount;
    const int result = lua_isboolean(state_, first) ? lua_toboolean(state_, first) : int(lua_tointeger(state_, first));
    if (read) read(state_, resultCount);
    return result;
}

void LuaStack::collectGarbage() { lua_gc(state_, LUA_GCCOLLECT, 0); }
