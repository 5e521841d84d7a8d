/*
 * Passes frames to the engine and keys to the story's script, and answers the stop notification
 * with a fade. `init` enters the node and subscribes it; `shutDown` undoes both before the engine
 * goes. On a stop, a transparent layer is put over the story, turns black and then calls
 * `stopLua`.
 */
#include "adv/script/adv_engine_impl.h"

#include "adv/script/adv_engine.h"
#include "engine/engine.h"

#include <climits>

namespace {

// Covers a story that is being stopped; nothing in it can be tapped any more.
class FrontLayer : public ColorLayer {
public:
    static FrontLayer* create() { return createObject<FrontLayer>(Color4B(0, 0, 0, 0)); }
    void onEnter() override {
        ColorLayer::onEnter();
        setTouchEnabled(true);
    }
    bool onTouchBegan(Touch*, Event*) override { return true; }
};

constexpr float kWaitBeforeFade = 0.5f;
constexpr float kFadeTime = 1.5f;

} // namespace

bool AdvEngineImpl::init(AdvEngine* engine) {
    engine_ = engine;
    // No parent will enter this node, so it is done by hand.
    onEnter();
    NotificationCenter::getInstance()->addObserver(
        this, [this](Ref*) { onLuaStopProcess(); }, kStopNotification);
    return true;
}

void AdvEngineImpl::shutDown() {
    onExit();
    NotificationCenter::getInstance()->removeObserver(this, kStopNotification);
    cleanup();
}

void AdvEngineImpl::update(float seconds) { engine_->update(seconds); }

void AdvEngineImpl::callEvent(NamedEvent* event) {
    const LuaFuncParam key = LuaFuncParam().String(event->getText());
    if (event->getName() == "EventKeyDown") {
        engine_->callOrReload("keyDownFunc", key);
        // The script hears the key first; then its files are reloaded.
        if (event->getText() == "R") engine_->ReloadLuaFiles("All");
    } else if (event->getName() == "EventKeyUp") {
        engine_->callOrReload("keyUpFunc", key);
    }
}

void AdvEngineImpl::onLuaStopProcess() {
    FrontLayer* front = FrontLayer::create();
    // Without a render node `addChild` refuses the layer, and the story goes on.
    if (!engine_->isRunning() || !engine_->addChild(front, INT_MAX)) return;
    // The story keeps running for 0.5 + 1.5 = 2 seconds at normal time scale before it stops.
    front->runAction(Sequence::create(DelayTime::create(kWaitBeforeFade), FadeIn::create(kFadeTime),
                                      CallFunc::create([] { AdvEngine::share()->stopLua(); })));
}
