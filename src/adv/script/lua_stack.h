#pragma once

#include "engine/base/ref.h"

#include <functional>
#include <string>
#include <vector>

struct lua_State;

// Owns the Lua state of the stories, with the modules "cClass", "cFunc" and "cBase". Scripts can arrive by download,
// so they get no files, processes or native memory: only the base, coroutine, table, string, math and bit
// libraries, and `traceback` and `getinfo` of debug.
class LuaStack : public Ref {
public:
    using Loader = int (*)(lua_State*);

    static LuaStack* create() { return createObject<LuaStack>(); }
    bool init();
    ~LuaStack() override;
    lua_State* getLuaState() const { return state_; }

    // ---- handlers: Lua functions that the game keeps by an id above 0. No id is given twice. ----
    static int addScriptHandler(lua_State* state, int index);
    void removeScriptHandler(int handler);
    void removeAllScriptHandlers();
    int reallocateScriptHandler(int handler); // a second id for its function; 0 when there is none
    void removeScriptObjectByObject(Ref* object);

    // ---- calls: they answer the first result as a number, 0 after an error ----
    using PushArguments = std::function<void(lua_State*)>;
    using ReadResults = std::function<void(lua_State*, int count)>;
    int executeFunctionByHandler(int handler, const PushArguments& push, int resultCount = 1,
                                 const ReadResults& read = nullptr);
    int executeString(const char* code);
    int executeGlobalFunction(const char* name);
    // From the archives, also below a search path; else the function that a loader gives for the name.
    int executeScriptFile(const char* path);
    void addSearchPath(const std::string& path) { searchPaths_.push_back(path + "/"); }
    void addLuaLoader(Loader loader) { loaders_.push_back(loader); }

    void collectGarbage();

private:
    int callTop(int argumentCount, int resultCount = 1, const ReadResults& read = nullptr);
    int runChunk(std::string_view chunk, const char* name);

    lua_State* state_ = nullptr;
    std::vector<std::string> searchPaths_{""};
    std::vector<Loader> loaders_;
};
