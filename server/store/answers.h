#pragma once

#include <functional>

#include "server/http/request.h"
#include "server/store/database.h"

namespace server {

// Carries each request out whole or not at all, and once: when its nonce comes again, or is named as that of the first
// try, so does the answer that it had. An answer that changed nothing is not kept.
class Answers {
public:
    explicit Answers(Database& db);

    std::string once(const Request& request, int64_t account, const std::function<std::string()>& carryOut);

private:
    Database& db_;
};

}
