#pragma once

// What the caravan has yet to report, in the settings: a program that is killed loses nothing.
// Every visit and every heart lies either under its own key or in the unanswered report, never in both.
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
inline constexpr const char* kUnansweredReport = "unansweredreport";
inline constexpr const char* kUnansweredGauge = "unansweredgauge"; // its balloon's points, once it is booked
inline constexpr const char* kRefusedReport = "refusedreport";     // the unanswered one, after a first refusal
inline constexpr const char* kAnsweredReport = "answeredreport";   // the identity of the last one

inline constexpr const char* kAll[] = {kAppeared,        kCollecting,    kAddingHearts,  kHearts,    kCollected,
                                       kSavedAt,         kCoins,         kBalloonId,     kBalloonPt, kUnansweredReport,
                                       kUnansweredGauge, kRefusedReport, kAnsweredReport};

} // namespace Leftovers
