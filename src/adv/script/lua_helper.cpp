/*
 * Loads script files or looks up global functions, then calls them through one common protected
 * path. Binding a state comes first, since it also sets the key and picks the message handler.
 * Each run clears the results, puts a function on the stack, pushes the arguments, calls, and
 * copies the results out before the stack falls back to its old height. A failure answers false
 * and leaves its text for `GetErr`; a later success does not clear that text, so the answer alone
 * tells whether a call worked.
 */
#include "adv/script/lua_helper.h"

#include "adv/script/lua_calls.h"
#include "adv/script/xxtea.h"
#include "engine/base/boxes.h"
#include "engine/base/notification_center.h"
#include "resource/cpk_manager.h"
#include "ui/enviroment_utils.h"

#include <algorithm>

namespace {

constexpr const char* kSign = "XXTEA";

const char* errorClassOf(int code) {
    switch (code) {
    case LUA_ERRRUN: return "SCRIPT RUNTIME ERROR";
    case LUA_ERRSYNTAX: return "SCRIPT SYNTAX ERROR";
    case LUA_ERRMEM: return "SCRIPT MEMORY ERROR";
    case LUA_ERRFILE: return "SCRIPT FILE ERROR";
    default: return "";
    }
}

} // namespace

void LuaHelper::SetLua(lua_State* state) {
    state_ = state;
    setXXTEAKeyAndSign(ZELKORA_SCRIPT_KEY, kSign);

    const KeepStackHeight height(state_);
    // The handler stays null if `debug` is no table or its `traceback` is not a C function; calls
    // then report the bare message without a trace.
    messageHandler_ = nullptr;
    pushGlobal(state_, "debug");
    if (!lua_istable(state_, -1)) return;
    pushField(state_, -1, "traceback");
    messageHandler_ = lua_tocfunction(state_, -1);
}

void LuaHelper::Close() { state_ = nullptr; }

int LuaHelper::LuaPrint(lua_State* state) {
    const int count = lua_gettop(state);
    for (int i = 1; i <= count; ++i) {
        NotificationCenter::getInstance()->postNotification("LuaPrintMessage", TextBox::create(printedText(state, i)));
    }
    return 0;
}

void LuaHelper::setXXTEAKeyAndSign(std::string_view key, std::string_view sign) {
    cleanupXXTEAKeyAndSign();
    // A key without a sign, or a sign without a key, leaves both empty, and every file is then
    // loaded as it is.
    if (key.empty() || sign.empty()) return;
    key_ = key;
    sign_ = sign;
}

void LuaHelper::cleanupXXTEAKeyAndSign() {
    key_.clear();
    sign_.clear();
}

int LuaHelper::luaLoadBuffer(lua_State* state, std::string_view bytes, const std::string& chunkName) const {
    // Bytes that don't begin with the sign go to Lua unchanged. Otherwise the sign is cut off
    // first: with "XXTEA" the enciphered block begins at byte 5.
    if (sign_.empty() || !bytes.starts_with(sign_))
        return luaL_loadbuffer(state, bytes.data(), bytes.size(), chunkName.c_str());
    if (const auto plain = decipherXXTEA(bytes.substr(sign_.size()), key_))
        return luaL_loadbuffer(state, plain->data(), plain->size(), chunkName.c_str());
    // The message takes the place where Lua would leave its own, so callers treat this like any
    // failed load.
    lua_pushstring(state, "the file can't be deciphered");
    return LUA_ERRSYNTAX;
}

bool LuaHelper::DoFile(const std::string& path, LuaFuncParam* results, int resultCount, const LuaFuncParam* arguments) {
    const KeepStackHeight height(state_);
    if (results) results->Clear();
    const ByteBuffer file = CpkManager::getInstance()->loadData(path);
    if (const int code = luaLoadBuffer(state_, file.text(), path)) {
        AnalyzeError(code, "loading file<" + path + ">");
        return false;
    }
    return callTop("executing file<" + path + ">", results, resultCount, arguments);
}

bool LuaHelper::CallFunc(const std::string& name, LuaFuncParam* results, int resultCount,
                         const LuaFuncParam* arguments) {
    const KeepStackHeight height(state_);
    // Cleared before anything can fail, so no results of an earlier call remain. For the same
    // reason `results` and `arguments` must not be the same object.
    if (results) results->Clear();
    const std::string description = "calling function<" + name + ">";
    pushGlobal(state_, name.c_str());
    // Only a real function passes; a table that is callable through its metatable is refused too.
    if (!lua_isfunction(state_, -1)) {
        SetErr(description, "the function not found");
        return false;
    }
    return callTop(description, results, resultCount, arguments);
}

bool LuaHelper::searchFunction(const std::string& name) const {
    const KeepStackHeight height(state_);
    pushGlobal(state_, name.c_str());
    return lua_isfunction(state_, -1);
}

// Calls the function on top of the stack.
bool LuaHelper::callTop(const std::string& description, LuaFuncParam* results, int resultCount,
                        const LuaFuncParam* arguments) {
    // Keeps the request within what the list can hold: 12 becomes 10, and -1, which Lua would take
    // as "all results", becomes 0.
    resultCount = std::clamp(resultCount, 0, LuaFuncParam::kMostItems);
    const int argumentCount = arguments ? arguments->PushToStack(state_) : 0;
    if (const int code = callProtected(state_, argumentCount, resultCount, messageHandler_)) {
        AnalyzeError(code, description);
        return false;
    }
    // Lua fills missing results up with nil, so exactly `resultCount` values are there to be read.
    if (results) results->GetFromStack(state_, resultCount);
    return true;
}

void LuaHelper::AnalyzeError(int code, const std::string& description) {
    // The message is still on top of the stack here; it has to be copied before the caller's
    // `KeepStackHeight` drops it.
    SetErr(description, errorClassOf(code) + (" : " + errorMessage(state_)));
}

void LuaHelper::SetErr(const std::string& description, const std::string& text) {
    error_ = EnviromentUtils::cutUTF8(description + " : " + text, kLongestErrorText);
}
