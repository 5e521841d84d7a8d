#pragma once

#include "engine/base/ref.h"

#include <lua.hpp>

#include <typeinfo>

// The game's objects as Lua values. A userdata holds its object, except the node that the story plays in: that one's
// userdata is emptied when it goes. The userdata of a singleton stands for whichever instance is the current one.
namespace binding {

void prepareObjects(lua_State* state);
// Objects for which `isOne` holds get the methods of this tolua++ user type. Bases come before what derives from them.
void addObjectType(lua_State* state, const char* typeName, bool (*isOne)(Ref*));
void addSingletonType(lua_State* state, const char* typeName, const std::type_info& type);

void pushObject(lua_State* state, Ref* object);  // under its most derived type; nil for null
void pushUnboxed(lua_State* state, Ref* object); // the same, but a boxed number, text or bool as a plain value
void pushSingleton(lua_State* state, const std::type_info& type);

Ref* toObject(lua_State* state, int index); // null for everything else
bool isSingleton(lua_State* state, int index, const std::type_info& type);
void forgetObject(lua_State* state, Ref* object);

} // namespace binding
