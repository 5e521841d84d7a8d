/*
 * Forwards calls and releases to the director's script engine, and does nothing while there is
 * none.
 */
#include "adv/script/script_handler.h"

#include "engine/app/director.h"
#include "engine/app/script_engine.h"

namespace {
ScriptEngine* scripts() { return Director::getInstance()->getScriptEngine(); }
}

// Setting the id that is already held releases nothing, so the function stays usable.
void ScriptHandler::reset(int id) {
    const int before = std::exchange(id_, id);
    if (before != 0 && before != id && scripts()) scripts()->removeScriptHandler(before);
}

void ScriptHandler::operator()(const std::vector<Ref*>& arguments) const {
    if (id_ != 0 && scripts()) scripts()->executeEventWithArgs(id_, arguments);
}
