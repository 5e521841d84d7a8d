#pragma once

// Comes with the server's refusal, and says what the button of its message does.
namespace SubCode {

inline constexpr int kRetry = 0; // asks again, where the sender can
inline constexpr int kToTitle = 1;
inline constexpr int kClose = 2;       // the usual one
inline constexpr int kAlsoToTitle = 3; // the game treats the two alike

inline bool leadsToTitle(long subCode) { return subCode == kToTitle || subCode == kAlsoToTitle; }

} // namespace SubCode
