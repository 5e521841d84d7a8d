#pragma once

// A playthrough by chapters: 0 is the prologue, the next ones belong to several characters, then comes the route
// of one character with his missions, and at last its endings.
namespace rules {

inline constexpr int kFirstCharacterChapter = 4;
inline constexpr int kLastCharacterChapter = 7;
inline constexpr int kEndingChapter = 8;

} // namespace rules
