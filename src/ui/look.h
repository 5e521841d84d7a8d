#pragma once

#include "engine/base/types.h"

// What texts look like everywhere.
inline constexpr const char* kFontFile = "fonts/FOT-NewRodinPro-DB.otf";
inline constexpr Color3B kTextColor{27, 41, 120};

// The layers of a layout that comes and goes; one is shown at a time.
namespace LayoutState {
inline constexpr const char* kAppear = "発生";
inline constexpr const char* kIdle = "待機";
inline constexpr const char* kExit = "退場";
inline constexpr const char* kAll[] = {kAppear, kIdle, kExit};
}

// The layers of a button.
namespace ButtonLook {
inline constexpr const char* kTap = "タップ";
inline constexpr const char* kIdle = "待機";
inline constexpr const char* kLocked = "ロック";
}
