#pragma once

#include <string>
#include <variant>
#include <vector>

struct lua_State;

// Nil, a bool, light user data, a number or a string.
using LuaFuncParamItem = std::variant<std::monostate, bool, void*, double, std::string>;

// The arguments of a call into Lua, or its results. What is missing or of another type reads as false, 0 or null.
class LuaFuncParam {
public:
    static constexpr int kMostItems = 10; // a further one is refused

    LuaFuncParam& Number(double number) { return add(number); }
    LuaFuncParam& String(const std::string& text) { return add(std::string(text.c_str())); }
    LuaFuncParam& Nil() { return add({}); }
    LuaFuncParam& Bool(bool value) { return add(value); }
    LuaFuncParam& LightUserData(void* pointer) { return add(pointer); }
    void Clear() { items_.clear(); }

    int GetCount() const { return static_cast<int>(items_.size()); }
    bool IsNil(int index) const;
    double GetNumber(int index) const;
    const char* GetString(int index) const;
    bool GetBool(int index) const;
    void* GetLightUserData(int index) const;

    int PushToStack(lua_State* state) const;        // answers how many
    void GetFromStack(lua_State* state, int count); // appends the topmost values, the deepest first

private:
    LuaFuncParam& add(LuaFuncParamItem item);
    template <class T>
    const T* find(int index) const;

    std::vector<LuaFuncParamItem> items_;
};
