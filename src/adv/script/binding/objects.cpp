/*
 * Gives C++ objects and singletons a Lua identity. Two registry tables are shared by all functions
 * here: one finds the userdata already made for an object, the other the metatable for a type.
 * prepareObjects creates both, the add functions fill in the types, and then the push functions
 * can build userdata. An object's userdata keeps a reference until Lua collects it, except for the
 * current scene, whose userdata is emptied through forgetObject instead. Reading an emptied
 * userdata gives null, so it fits no object parameter.
 */
#include "adv/script/binding/objects.h"

#include "adv/script/adv_engine.h"
#include "adv/script/lua_calls.h"
#include "engine/base/boxes.h"

namespace binding {

namespace {

// In the registry.
constexpr const char* kUserdata = "userdata";     // by the address of their objects, weak
constexpr const char* kMetatables = "metatables"; // those of objects as a list, those of singletons by type

// Stands for an object or for a singleton type, with the other pointer null. Both are null once it
// has been emptied.
struct Userdata {
    Ref* object = nullptr;
    bool holds = false;
    const std::type_info* singleton = nullptr;
};
using IsOne = bool (*)(Ref*);

// Scripts can make no userdata of their own, so every one of this size is ours.
Userdata* toUserdata(lua_State* state, int index) {
    if (lua_type(state, index) != LUA_TUSERDATA || lua_objlen(state, index) != sizeof(Userdata)) return nullptr;
    return static_cast<Userdata*>(lua_touserdata(state, index));
}

// Through the frame's pool: a destructor must not run in the middle of a collection.
int collect(lua_State* state) {
    Userdata* userdata = toUserdata(state, 1);
    // Gives back the reference taken in pushObject; a userdata without one leaves its object
    // alone.
    if (userdata->holds) userdata->object->autorelease();
    *userdata = {};
    return 0;
}

// Hidden from scripts, which would otherwise be able to run code inside a collection.
void pushNewMetatable(lua_State* state, const char* typeName) {
    // Separate from the class table, which is reached through __index. This way the collector hook
    // isn't among the methods that scripts can look up.
    lua_newtable(state);
    luaL_getmetatable(state, typeName);
    lua_setfield(state, -2, "__index");
    lua_pushcfunction(state, collect);
    lua_setfield(state, -2, "__gc");
    lua_pushstring(state, typeName);
    lua_setfield(state, -2, "__metatable");
}

// Walks the list from its end, so types added later are asked first. With a base at 1 and a
// derived type at 2, a derived object stops at 2, while a plain base object is refused there and
// gets 1.
void pushMetatableFor(lua_State* state, Ref* object) {
    pushField(state, LUA_REGISTRYINDEX, kMetatables);
    for (int i = static_cast<int>(lua_objlen(state, -1));; --i) { // the first type takes every object
        lua_rawgeti(state, -1, i);
        pushField(state, -1, "isOne");
        const auto isOne = reinterpret_cast<IsOne>(lua_touserdata(state, -1));
        lua_pop(state, 1);
        // Drops the list from under the metatable, which stays on top as the result.
        if (isOne(object)) return lua_remove(state, -2);
        lua_pop(state, 1);
    }
}

// Turns the metatable on top into a userdata with it.
void makeUserdata(lua_State* state, Userdata content) {
    new (lua_newuserdata(state, sizeof(Userdata))) Userdata(content);
    lua_insert(state, -2);
    lua_setmetatable(state, -2);
}

// Leaves nil on the stack for an object that has no userdata yet.
void pushKnownUserdata(lua_State* state, Ref* object) {
    pushField(state, LUA_REGISTRYINDEX, kUserdata);
    lua_pushlightuserdata(state, object);
    lua_rawget(state, -2);
    lua_remove(state, -2);
}

void rememberTopFor(lua_State* state, Ref* object) {
    pushField(state, LUA_REGISTRYINDEX, kUserdata);
    lua_pushlightuserdata(state, object);
    // The userdata is at -3 by now, below the table and the key.
    lua_pushvalue(state, -3);
    lua_rawset(state, -3);
    lua_pop(state, 1);
}

} // namespace

void prepareObjects(lua_State* state) {
    lua_newtable(state);
    lua_setfield(state, LUA_REGISTRYINDEX, kMetatables);

    // Weak values let Lua collect a userdata that scripts have dropped; a strong table would keep
    // each one, and its object, for good.
    lua_newtable(state);
    lua_newtable(state);
    lua_pushstring(state, "v");
    lua_setfield(state, -2, "__mode");
    lua_setmetatable(state, -2);
    lua_setfield(state, LUA_REGISTRYINDEX, kUserdata);
}

void addObjectType(lua_State* state, const char* typeName, IsOne isOne) {
    const KeepStackHeight height(state);
    pushField(state, LUA_REGISTRYINDEX, kMetatables);
    pushNewMetatable(state, typeName);
    lua_pushlightuserdata(state, reinterpret_cast<void*>(isOne));
    lua_setfield(state, -2, "isOne");
    // Appends at length plus one, so the order of registration is the order that pushMetatableFor
    // relies on.
    lua_rawseti(state, -2, static_cast<int>(lua_objlen(state, -2)) + 1);
}

void addSingletonType(lua_State* state, const char* typeName, const std::type_info& type) {
    const KeepStackHeight height(state);
    pushField(state, LUA_REGISTRYINDEX, kMetatables);
    pushNewMetatable(state, typeName);
    // Keyed by type name, which keeps singletons out of the numbered list that is searched for
    // objects.
    lua_setfield(state, -2, type.name());
}

// An object keeps one userdata while scripts hold it, so two references to it compare equal in
// Lua.
void pushObject(lua_State* state, Ref* object) {
    if (!object) return lua_pushnil(state);
    pushKnownUserdata(state, object);
    // Fails for nil and also for an emptied userdata left at this address; either way a new one is
    // made and takes its place in the table.
    if (toObject(state, -1)) return;
    lua_pop(state, 1);

    const bool holds = object != AdvEngine::share()->getCurrScene();
    if (holds) object->retain();
    else object->setKnownToScripts(true);
    pushMetatableFor(state, object);
    makeUserdata(state, {object, holds, nullptr});
    rememberTopFor(state, object);
}

// Null passes every cast and ends as nil in pushObject.
void pushUnboxed(lua_State* state, Ref* object) {
    if (auto* number = dynamic_cast<IntBox*>(object)) return lua_pushinteger(state, number->getValue());
    if (auto* text = dynamic_cast<TextBox*>(object)) return lua_pushstring(state, text->getValue().c_str());
    if (auto* number = dynamic_cast<DoubleBox*>(object)) return lua_pushnumber(state, number->getValue());
    if (auto* number = dynamic_cast<FloatBox*>(object)) return lua_pushnumber(state, number->getValue());
    if (auto* flag = dynamic_cast<BoolBox*>(object)) return lua_pushboolean(state, flag->getValue());
    pushObject(state, object);
}

// Makes a new userdata on each call and stores just the type, so the instance is looked up when an
// argument is read. Two of them don't compare equal in Lua.
void pushSingleton(lua_State* state, const std::type_info& type) {
    pushField(state, LUA_REGISTRYINDEX, kMetatables);
    pushField(state, -1, type.name());
    lua_remove(state, -2);
    makeUserdata(state, {nullptr, false, &type});
}

Ref* toObject(lua_State* state, int index) {
    const Userdata* userdata = toUserdata(state, index);
    return userdata ? userdata->object : nullptr;
}

bool isSingleton(lua_State* state, int index, const std::type_info& type) {
    const Userdata* userdata = toUserdata(state, index);
    return userdata && userdata->singleton && *userdata->singleton == type;
}

void forgetObject(lua_State* state, Ref* object) {
    const KeepStackHeight height(state);
    pushKnownUserdata(state, object);
    // Scripts may still hold the userdata, so it is emptied in place. Nothing happens if the
    // object was never pushed.
    if (Userdata* userdata = toUserdata(state, -1)) *userdata = {};
}

} // namespace binding
