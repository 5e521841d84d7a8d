#pragma once

#include "engine/base/ref.h"

#include <string>
#include <vector>

class Node;

// What happened, for the handlers that scripts registered.
struct ScriptEvent {
    enum class Kind { NODE, MENU_CLICK, CALL, SCHEDULE, TOUCH, TOUCHES, KEY, ACCELEROMETER, CONTROL, COMMON };
    Kind kind = Kind::COMMON;
    int handler = 0;
    std::string name;           // "enter", "exit", "enterTransitionFinish", "exitTransitionStart", "cleanup",
                                // "began", "moved", "ended", "cancelled", "backClicked", "menuClicked" ...
    Ref* object = nullptr;      // sender, target or item
    int number = 0;             // tag, touch id or mask
    std::vector<float> numbers; // x, y, id ... or the step
};

// The slot that the story player's scripting fills. Handler ids are above 0; 0 is none.
class ScriptEngine {
public:
    virtual ~ScriptEngine() = default;
    virtual int getScriptType() = 0; // 1 = Lua
    virtual void removeScriptObjectByObject(Ref* object) = 0;
    virtual void removeScriptHandler(int handler) = 0;
    virtual int reallocateScriptHandler(int handler) = 0;
    virtual int executeString(const char* code) = 0;
    virtual int executeScriptFile(const char* file) = 0;
    virtual int executeGlobalFunction(const char* function) = 0;
    virtual int sendEvent(ScriptEvent* event) = 0;
    virtual bool handleAssert(const char* message) = 0;
    virtual void setCalledFromScript(bool called) = 0;
    virtual bool isCalledFromScript() = 0;
    virtual int executeEventWithArgs(int handler, const std::vector<Ref*>& arguments) = 0;
    virtual bool parseConfig(int type, const std::string& text) = 0;
};
