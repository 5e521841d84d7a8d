#pragma once

#include "resource/process.h"

class AdvEngine;

// Starts the loaded story and lets it play, until it says that it has ended or fails.
class LuaUpdateProcess : public Process {
public:
    static constexpr int kType = 1;
    explicit LuaUpdateProcess(AdvEngine* engine) : Process(kType), engine_(engine) {}
    void onInitialize() override;
    void onUpdate(float seconds) override;

private:
    AdvEngine* engine_;
    bool failed_ = false;
};

// Stops a story whose script has failed.
class LuaForceStopProcess : public Process {
public:
    static constexpr int kType = 2;
    explicit LuaForceStopProcess(AdvEngine* engine) : Process(kType), engine_(engine) {}
    void onUpdate(float seconds) override;

private:
    AdvEngine* engine_;
};
