#pragma once

#include <string>

// Takes the folder for this game alone: two would write over each other's settings, database and accounts.
// Returns what stands in the way, or nothing.
std::string claimDataFolder(const std::string& folder);
