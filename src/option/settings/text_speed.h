/*
 * Keeps the text speed as a number in the settings, where the enum's values are the stored ones,
 * so renumbering them would change the meaning of what players have saved.
 */
#pragma once

#include "platform/settings.h"
#include "resource/setting_keys.h"

// How fast a story's text is printed.
enum MESSAGE_SPEED_TYPE { MESSAGE_SPEED_NORMAL = 1, MESSAGE_SPEED_FAST = 2, MESSAGE_SPEED_SLOW = 3 };

// 2 and 3 stay as they are; 0, 1, 7 or whatever else is stored gives normal, so callers get one of
// the three speeds.
inline MESSAGE_SPEED_TYPE getMessageSpeedType(int stored) {
    const bool isKnown = stored == MESSAGE_SPEED_FAST || stored == MESSAGE_SPEED_SLOW;
    return isKnown ? MESSAGE_SPEED_TYPE(stored) : MESSAGE_SPEED_NORMAL;
}
inline int getMessageSpeedState(MESSAGE_SPEED_TYPE speed) { return getMessageSpeedType(speed); } // as it is stored
inline MESSAGE_SPEED_TYPE loadMessageSpeed() {
    return getMessageSpeedType(Settings::get().getInt(SettingKeys::kTextSpeed));
}
inline void storeMessageSpeed(MESSAGE_SPEED_TYPE speed) {
    Settings::get().setInt(SettingKeys::kTextSpeed, getMessageSpeedState(speed));
}
