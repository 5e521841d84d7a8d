#pragma once

// Comes with the server's error, and says what the button of its message does.
namespace SubCode {

inline constexpr long kStay = 0;
inline constexpr long kToTitle = 1;
inline constexpr long kAlsoToTitle = 3; // the game treats the two alike

inline bool leadsToTitle(long subCode) { return subCode == kToTitle || subCode == kAlsoToTitle; }

} // namespace SubCode
