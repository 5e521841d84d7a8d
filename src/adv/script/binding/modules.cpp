/*
 * Registers the script modules and routes each call from Lua to a C++ form. Every method becomes a
 * closure that carries a pointer to its Method; when called, it tries the forms in order until one
 * fits the arguments. What happens when none fits depends on the C function chosen at
 * registration: no results, or a Lua error. Registration runs from the tolua++ setup through the
 * object tables to the classes and functions.
 */
#include "adv/script/binding/modules.h"

#include "adv/script/binding/checks.h"
#include "adv/script/lua_calls.h"

#include <tolua++.h>

#include <algorithm>

namespace binding {

namespace {

const Method& calledMethod(lua_State* state) {
    return *static_cast<const Method*>(lua_touserdata(state, lua_upvalueindex(1)));
}

// A form reads all its arguments before it calls anything, so one that doesn't fit has no effect
// and the next can be tried. Zero results counts as a fit; a mismatch is -1.
int callFittingForm(lua_State* state) {
    for (const Form& form : calledMethod(state).forms) {
        if (const int results = form(state); results != Form::kDoesNotFit) return results;
    }
    return Form::kDoesNotFit;
}

// Lua needs a count of results, so a mismatch of -1 becomes 0 and the script receives nothing.
int callLeniently(lua_State* state) { return std::max(callFittingForm(state), 0); }

int raise(lua_State* state, const char* format) {
    lua_pushfstring(state, format, calledMethod(state).name);
    return lua_error(state);
}

int callStrictly(lua_State* state) {
    const int results = callFittingForm(state);
    return results != Form::kDoesNotFit ? results : raise(state, "#ferror in function '%s'.");
}

// Catches a method called without its object, which would otherwise get the less telling message
// of callStrictly.
int callMethodStrictly(lua_State* state) {
    return lua_isnoneornil(state, 1) ? raise(state, "invalid 'self' in function '%s'") : callStrictly(state);
}

// Into the module or class on top of the stack.
void addMethods(lua_State* state, const Methods& methods, lua_CFunction call) {
    for (const Method& method : methods) {
        lua_pushstring(state, method.name);
        // Only the address is stored, so the Method must stay in place for as long as scripts can
        // call it.
        lua_pushlightuserdata(state, const_cast<Method*>(&method));
        lua_pushcclosure(state, call, 1);
        lua_rawset(state, -3);
    }
}

// A class table of tolua++ comes with metamethods that trust their arguments, and a script could call them with any.
// All that a class needs of it is to hand its methods down.
void keepOnlyInheritance(lua_State* state, const char* typeName) {
    const KeepStackHeight height(state);
    luaL_getmetatable(state, typeName);
    // Setting an existing field to nil is allowed during lua_next. The key is copied first because
    // lua_rawset pops one and lua_next needs the other to go on.
    for (lua_pushnil(state); lua_next(state, -2);) {
        lua_pop(state, 1);
        lua_pushvalue(state, -1);
        lua_pushnil(state);
        lua_rawset(state, -4);
    }
    lua_pushstring(state, "__index");
    lua_pushvalue(state, -2);
    lua_rawset(state, -3);
}

void addClass(lua_State* state, const BoundClass& bound) {
    tolua_usertype(state, bound.name);
    tolua_cclass(state, bound.name, bound.name, bound.base, nullptr);
    // Has to come before addMethods, since it empties the very table that receives the methods.
    keepOnlyInheritance(state, bound.name);
    tolua_beginmodule(state, bound.name);
    addMethods(state, bound.methods, bound.onMismatch == OnMismatch::RAISE_ERROR ? callMethodStrictly : callLeniently);
    tolua_endmodule(state);
    if (bound.isOne) addObjectType(state, bound.name, bound.isOne);
    if (bound.singleton) addSingletonType(state, bound.name, *bound.singleton);
}

struct Module {
    const char* name;
    BoundClasses classes;
    Methods functions;
    lua_CFunction callFunction;
};

} // namespace

Form namingFiles(Form form) {
    // Looks at every text argument before the wrapped call runs. Texts inside tables are not
    // looked at.
    form.call_ = [call = form.call_](lua_State* state) {
        for (int index = 1; index <= lua_gettop(state); ++index) {
            std::string name;
            if (read(state, index, name) && leavesGameFolders(name)) return Form::kDoesNotFit;
        }
        return call(state);
    };
    return form;
}

void registerModules(lua_State* state) {
    // Static because the closures point into these lists.
    static const Module kModules[] = {
        {"cBase", engineClasses(), engineFunctions(), callLeniently},
        {"cClass", storyClasses(), {}, callLeniently},
        {"cFunc", {}, storyFunctions(), callStrictly},
    };
    const KeepStackHeight height(state);
    tolua_open(state);
    keepOnlyInheritance(state, "tolua_commonclass"); // the base of those that name none
    // Has to precede addClass, which adds to the tables made here.
    prepareObjects(state);
    tolua_beginmodule(state, nullptr);
    for (const Module& module : kModules) {
        tolua_module(state, module.name, 0);
        tolua_beginmodule(state, module.name);
        for (const BoundClass& bound : module.classes) addClass(state, bound);
        addMethods(state, module.functions, module.callFunction);
        tolua_endmodule(state);
    }
}

} // namespace binding
