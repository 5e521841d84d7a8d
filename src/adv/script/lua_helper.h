#pragma once

#include "adv/script/lua_func_param.h"

#include <string>
#include <string_view>

// Runs script files and calls global functions in one Lua state, protected, and keeps the text of the last error.
// A file is source or bytecode, plain or enciphered behind the sign "XXTEA". Bytecode is not verified: a script is
// only as safe as the host it came from.
class LuaHelper {
public:
    static constexpr size_t kLongestErrorText = 2047; // bytes

    // Binds the state, with the key that the program was built with; without one no file is deciphered.
    void SetLua(lua_State* state);
    lua_State* GetLua() const { return state_; }
    void Close();           // lets go of the state; the `LuaStack` that owns it closes it
    void InitPrintFunc() {} // scripts print through their stack's own `print`
    // A `print` that posts each of its arguments as the notification "LuaPrintMessage".
    static int LuaPrint(lua_State* state);

    void setXXTEAKeyAndSign(std::string_view key, std::string_view sign);
    void cleanupXXTEAKeyAndSign();

    // `results` and `arguments` may be null. A file that no archive has runs as an empty one.
    bool DoFile(const std::string& path, LuaFuncParam* results = nullptr, int resultCount = 0,
                const LuaFuncParam* arguments = nullptr);
    bool CallFunc(const std::string& name, LuaFuncParam* results = nullptr, int resultCount = 0,
                  const LuaFuncParam* arguments = nullptr);
    bool searchFunction(const std::string& name) const;
    const std::string& GetErr() const { return error_; }

    // Leaves the chunk or a message on the stack, and answers Lua's code.
    int luaLoadBuffer(lua_State* state, std::string_view bytes, const std::string& chunkName) const;

private:
    bool callTop(const std::string& description, LuaFuncParam* results, int resultCount, const LuaFuncParam* arguments);
    void AnalyzeError(int code, const std::string& description);
    void SetErr(const std::string& description, const std::string& text);

    lua_State* state_ = nullptr;
    std::string error_;
    int (*messageHandler_)(lua_State*) = nullptr;
    std::string key_;
    std::string sign_; // empty: nothing is deciphered
};
