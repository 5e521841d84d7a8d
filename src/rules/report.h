#pragma once

#include <map>
#include <string>

namespace rules {

// A caravan report that is sent again after a lost answer has a new nonce: it is known by this text, made of
// its parameters. The server doesn't book one that has the same as the last.
std::string reportIdentity(const std::map<std::string, std::string>& parameters);

} // namespace rules
