#pragma once

#include <filesystem>

#include "server/store/database.h"

namespace server {

// Opens accounts.db in the folder. When it is damaged and may be replaced, the accounts go on in a new file, with every
// other table that can be read whole; the damaged one stays beside it as accounts.db.broken.
Database openAccounts(const std::filesystem::path& folder, bool mayReplaceDamaged);

} // namespace server
