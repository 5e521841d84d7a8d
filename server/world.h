#pragma once

#include "server/http/hosts.h"
#include "server/play/master.h"
#include "server/server.h"
#include "server/store/accounts.h"
#include "server/store/answers.h"
#include "server/store/comments.h"

namespace server {

// What all accounts share.
class World {
public:
    explicit World(const Options& options);

    int64_t now() const { return clock_(); }
    // Gives the device a fresh account; refuses a name that nobody has prepared. Returns its auid.
    std::string prepareAccount(const std::string& name, const std::string& device);
    std::string accountOn(const std::string& device); // as it is stored; "{}" without one

    const bool isTest;
    const std::filesystem::path masterFolder; // the tables, and prepared accounts below it
    const Master master;
    Hosts hosts;
    Chance chance;
    Database db;
    Accounts accounts;
    Answers answers;
    Comments comments;

private:
    std::function<int64_t()> clock_;
};

// A time in local terms, in the format of strftime.
std::string localTime(int64_t seconds, const char* format);

} // namespace server
