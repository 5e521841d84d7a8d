#pragma once

// The picture above the words of an empty list.
inline constexpr const char* kNothingHere = "img_nothing.png";
