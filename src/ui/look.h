#pragma once

#include "engine/base/types.h"

// The game's font and colours.
inline constexpr const char* kFontFile = "fonts/FOT-NewRodinPro-DB.otf";
inline constexpr Color3B kTextColor{27, 41, 120};
inline constexpr Color3B kWhite{255, 255, 255};
inline constexpr Color3B kBlack{0, 0, 0};
inline constexpr Color3B kPink{247, 49, 112};        // prices, warnings, what matters in a text
inline constexpr Color3B kViolet{133, 82, 186};      // headings and notes
inline constexpr Color3B kPaleViolet{190, 179, 194}; // captions and dates
inline constexpr Color3B kLightGrey{166, 166, 166};  // what is not chosen, or not yet written

namespace Anchor {
inline const Vec2 kTopLeft{0, 1}, kTop{0.5f, 1}, kTopRight{1, 1};
inline const Vec2 kLeft{0, 0.5f}, kMiddle{0.5f, 0.5f}, kRight{1, 0.5f};
inline const Vec2 kBottomLeft{0, 0}, kBottom{0.5f, 0}, kBottomRight{1, 0};
}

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
