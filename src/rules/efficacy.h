#pragma once

namespace rules {

// What an effect item does to the character it is used on.
enum Efficacy { kRaisesLove = 1, kLowersRuvo = 2 };

} // namespace rules
