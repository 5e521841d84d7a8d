// The director's side of the engine: events go to the Lua functions that scripts have registered for them.

#include "adv/script/adv_engine.h"

#include "adv/script/binding/objects.h"

namespace {

constexpr int kLuaScriptType = 1;

void pushNumbers(lua_State* state, const std::vector<float>& numbers) {
    for (const float number : numbers) lua_pushnumber(state, number);
}

// Leaves one table on the stack. Lua counts from 1, so numbers[0] goes to key 1; while a number is
// on top, the table lies at -2.
void pushList(lua_State* state, const std::vector<float>& numbers) {
    lua_newtable(state);
    for (size_t i = 0; i < numbers.size(); ++i) {
        lua_pushnumber(state, numbers[i]);
        lua_rawseti(state, -2, static_cast<int>(i + 1));
    }
}

// The order of the pushes is the order of the Lua function's parameters. A TOUCH named "began"
// with the numbers {10, 20} and the number 3 calls it with "began", 10, 20, 3.
void pushArgumentsOf(const ScriptEvent& event, lua_State* state) {
    const auto name = [&] { lua_pushstring(state, event.name.c_str()); };
    const auto number = [&] { lua_pushinteger(state, event.number); };
    const auto object = [&] { binding::pushObject(state, event.object); };
    using Kind = ScriptEvent::Kind;
    switch (event.kind) {
    case Kind::NODE:
    case Kind::KEY: return name();
    case Kind::MENU_CLICK: return number(), object();
    case Kind::CALL: return object();
    case Kind::SCHEDULE:
    case Kind::ACCELEROMETER: return pushNumbers(state, event.numbers);
    case Kind::TOUCH: return name(), pushNumbers(state, event.numbers), number();
    // Unlike TOUCH, the numbers travel in one table, so the function has two parameters however
    // many there are.
    case Kind::TOUCHES: return name(), pushList(state, event.numbers);
    case Kind::CONTROL: return object(), number();
    // Without an object the function gets one argument, not a name and a nil.
    case Kind::COMMON: return event.object ? (name(), object()) : name();
    }
}

} // namespace

int AdvEngine::getScriptType() { return kLuaScriptType; }

// `stack_` is null until the first story is initialized; until then this and the functions below
// do nothing or answer 0.
void AdvEngine::removeScriptObjectByObject(Ref* object) {
    if (stack_) stack_->removeScriptObjectByObject(object);
}

void AdvEngine::removeScriptHandler(int handler) {
    if (stack_) stack_->removeScriptHandler(handler);
}

int AdvEngine::reallocateScriptHandler(int handler) { return stack_ ? stack_->reallocateScriptHandler(handler) : 0; }

int AdvEngine::executeString(const char* code) { return stack_ ? stack_->executeString(code) : 0; }

int AdvEngine::executeScriptFile(const char* file) { return stack_ ? stack_->executeScriptFile(file) : 0; }

int AdvEngine::executeGlobalFunction(const char* function) {
    return stack_ ? stack_->executeGlobalFunction(function) : 0;
}

void AdvEngine::addSearchPath(const std::string& path) {
    if (stack_) stack_->addSearchPath(path);
}

void AdvEngine::addLuaLoader(LuaStack::Loader loader) {
    if (stack_) stack_->addLuaLoader(loader);
}

int AdvEngine::sendEvent(ScriptEvent* event) { return event ? handleEvent(*event) : 0; }

int AdvEngine::handleEvent(const ScriptEvent& event) { return handleEvent(event, 1, nullptr); }

int AdvEngine::handleEvent(const ScriptEvent& event, int resultCount, const LuaStack::ReadResults& read) {
    if (!stack_) return 0;
    // Takes `event` by reference, so it must not be kept beyond this call.
    const auto push = [&](lua_State* state) { pushArgumentsOf(event, state); };
    return stack_->executeFunctionByHandler(event.handler, push, resultCount, read);
}

int AdvEngine::executeEventWithArgs(int handler, const std::vector<Ref*>& arguments) {
    if (!stack_) return 0;
    return stack_->executeFunctionByHandler(handler, [&](lua_State* state) {
        // Each object becomes one parameter, in the order of the vector. They go through
        // `pushUnboxed`, whereas events hand their object over with `pushObject`.
        for (Ref* argument : arguments) binding::pushUnboxed(state, argument);
    });
}

int AdvEngine::executeEvent(int handler, const std::string& name, Ref* object) {
    // The 0 and the empty list only fill fields that COMMON doesn't push. With a null object just
    // the name arrives.
    return handleEvent({ScriptEvent::Kind::COMMON, handler, name, object, 0, {}});
}

int AdvEngine::executeNotificationEvent(int observerHandler, const std::string& name) {
    return executeEvent(observerHandler, name);
}

int AdvEngine::executeCallFuncActionEvent(int handler, Node* target) {
    // CALL pushes nothing but the object, so the name, number and list are fillers.
    return handleEvent({ScriptEvent::Kind::CALL, handler, "", target, 0, {}});
}

int AdvEngine::executeSchedule(int handler, float seconds) {
    // The list holds one number, so the function gets exactly one argument, for example 0.5.
    return handleEvent({ScriptEvent::Kind::SCHEDULE, handler, "", nullptr, 0, {seconds}});
}
