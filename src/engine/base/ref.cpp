#include "engine/base/ref.h"

#include "engine/app/director.h"
#include "engine/app/script_engine.h"

#include <vector>

Ref::~Ref() {
    if (!knownToScripts_) return;
    if (ScriptEngine* scripts = Director::getInstance()->getScriptEngine()) {
        scripts->removeScriptObjectByObject(this);
    }
}

void Ref::release() {
    if (count_.fetch_sub(1, std::memory_order_acq_rel) != 1) return;
    // Destructors dispatch events and stop actions, and who is called there may hold this object for
    // the length of the call: that must not end it a second time.
    constexpr unsigned kEnding = 1u << 30;
    count_.store(kEnding, std::memory_order_relaxed);
    delete this;
}

Ref* Ref::autorelease() {
    FramePool::add(this);
    return this;
}

namespace {
std::vector<Ref*>& pool() {
    static std::vector<Ref*> objects;
    return objects;
}
} // namespace

void FramePool::add(Ref* object) { pool().push_back(object); }

void FramePool::drain() {
    // Destructors may add objects: they are released in the next round, still in this frame.
    while (!pool().empty()) {
        std::vector<Ref*> due;
        due.swap(pool());
        for (Ref* object : due) object->release();
    }
}
