#pragma once

#include "engine/base/types.h"

// What texts look like everywhere.
inline constexpr const char* kFontFile = "fonts/FOT-NewRodinPro-DB.otf";
inline constexpr Color3B kTextColor{27, 41, 120};
