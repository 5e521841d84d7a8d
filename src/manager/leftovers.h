#pragma once

// What the caravan has yet to report, in the settings: a program that is killed loses nothing.
namespace Leftovers {

inline constexpr const char* kAppeared = "appeardvisitorinfo";
inline constexpr const char* kCollecting = "collectingvisitorinfo";
inline constexpr const char* kAddingHearts = "addingballoonvisitorinfo";
inline constexpr const char* kHearts = "balloonvisitorinfo";
inline constexpr const char* kCollected = "visitorinfo";
inline constexpr const char* kSavedAt = "lastcalcdt";
inline constexpr const char* kCoins = "recollectcoincnt";
inline constexpr const char* kBalloonId = "balloonid";
inline constexpr const char* kBalloonPt = "balloonpt";
// The time that went with a report whose answer has not come: by it the server knows a repetition.
inline constexpr const char* kSentWith = "sentlastcalcdt";

} // namespace Leftovers
