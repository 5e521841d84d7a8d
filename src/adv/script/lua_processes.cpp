/*
 * Plays a story by calling its `advStart` once and then its `advUpdate` with the seconds of each
 * update. A failure is only noted when it happens; the next update hands over to a follow-up
 * process that stops the story.
 */
#include "adv/script/lua_processes.h"

#include "adv/adv_user_data.h"
#include "adv/script/adv_engine.h"

void LuaUpdateProcess::onInitialize() {
    ADVUserData::share()->setDownload(false);
    failed_ = !engine_->callExpectingTrue("advStart", {});
}

void LuaUpdateProcess::onUpdate(float seconds) {
    if (!engine_->isRunning()) return; // `advStart` has stopped the story
    if (failed_) {
        setFollowUp(std::make_shared<LuaForceStopProcess>(engine_));
        return kill();
    }
    LuaFuncParam hasEnded;
    failed_ = !engine_->call("advUpdate", LuaFuncParam().Number(seconds), &hasEnded, 1);
    if (!hasEnded.GetBool(0)) return;
    engine_->stopLua();
    kill();
}

void LuaForceStopProcess::onUpdate(float) {
    engine_->stopLua();
    kill();
}
