#pragma once

// The settings that one screen writes and another reads.
namespace SettingKeys {

inline constexpr const char* kAgreement = "agreement"; // the terms have been accepted
inline constexpr const char* kTextSpeed = "TextSpeed";
inline constexpr const char* kVisitorNameVisible = "visitor_name_visible";

} // namespace SettingKeys
