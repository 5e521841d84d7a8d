#pragma once

#include <litehtml/litehtml.h>

#include <string>

// The layout library takes any page at its word: thousands of levels would end the program, a dozen tables
// inside one another stop it for minutes. Such pages are turned away.
namespace HtmlLimits {

bool canBeRead(const std::string& html);
// With its styles known: they can make a table of anything.
bool canBeLaidOut(litehtml::document& document);

} // namespace HtmlLimits
