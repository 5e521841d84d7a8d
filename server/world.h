#pragma once

#include "server/accounts.h"
#include "server/answers.h"
#include "server/comments.h"
#include "server/hosts.h"
#include "server/master.h"
#include "server/server.h"

namespace server {

// What all accounts share.
class World {
public:
    explicit World(const Options& options);

    int64_t now() const { return clock_(); }
    // Gives the device a fresh account; refuses a name that nobody has prepared. Returns its auid.
    std::string prepareAccount(const std::string& name, const std::string& device);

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

} // namespace server
