#pragma once

#include "engine/base/ref.h"

// The screen stays on while somebody holds this, and the game is in front.
class KeepScreenManager : public Ref {
public:
    static void On();
    static void Off();
    static void enterBackground();
    static void enterForeground();

    ~KeepScreenManager() override;

private:
    KeepScreenManager();
};
