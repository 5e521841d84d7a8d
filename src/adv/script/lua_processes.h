#pragma once

#include "resource/process.h"

class AdvEngine;

// Knows the engine for which it works.
template <class Engine>
class Mediator {
protected:
    explicit Mediator(Engine* engine) : engine_(engine) {}
    Engine* engine_;
};

// Starts the loaded story and lets it play, until it says that it has ended or fails.
class LuaUpdateProcess : public Process, Mediator<AdvEngine> {
public:
    static constexpr int kType = 1;
    explicit LuaUpdateProcess(AdvEngine* engine) : Process(kType), Mediator(engine) {}
    void onInitialize() override;
    void onUpdate(float seconds) override;

private:
    bool failed_ = false;
};

// Stops a story whose script has failed.
class LuaForceStopProcess : public Process, Mediator<AdvEngine> {
public:
    static constexpr int kType = 2;
    explicit LuaForceStopProcess(AdvEngine* engine) : Process(kType), Mediator(engine) {}
    void onUpdate(float seconds) override;
};
