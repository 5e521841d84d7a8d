#pragma once

#include "data/json11.h"

#include <string>

// The text of the dialog that lists what a story has given, from the server's "rewardItemList". Empty when nothing
// in it is listed, as LOVE and RUVO are not.
std::string composeRewardText(const json11::Json& rewards);
