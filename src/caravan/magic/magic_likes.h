#pragma once

#include "data/records/balloon.h"

#include <string>
#include <vector>

// Whose hearts a magic likes best (weak), or takes alone (vital), in words.
namespace MagicLikes {

enum Kind { kNone, kWeak, kVital };

Kind kindOf(const BalloonInfo* balloon);
std::vector<std::string> listForDialog(const BalloonInfo* balloon);
// One sentence of the mascot's, in the pieces that he says one after another.
std::vector<std::string> commentsOfMascot(const BalloonInfo* balloon);

} // namespace MagicLikes
