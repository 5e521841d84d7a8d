#pragma once

#include <optional>

#include "server/http/request.h"
#include "server/store/account.h"
#include "server/store/database.h"
#include "server/store/secret.h"

namespace server {

// Who plays on which device. What proves it, device ids and codes, is stored only as digests.
class Accounts {
public:
    Accounts(Database& db, Chance& chance);

    struct Entry {
        int64_t id = 0;
        std::string auid;         // what the device calls it
        bool isHere = false;      // on the asking device
        bool isElsewhere = false; // on another one; an account left behind is on none
    };
    std::optional<Entry> named(const std::string& auid, const std::string& device);
    std::optional<Entry> on(const std::string& device);

    std::string create(Account start, const std::string& device); // the device's older one is left alone
    // What it holds; throws when that is damaged, so that nobody takes it for an empty account and saves that.
    // Loaded and saved in one transaction: another server may work on the same file.
    std::string load(int64_t id);
    void save(int64_t id, const std::string& state);
    void forget(const std::string& device);

    // Codes by which an account moves to another device: one for each account, good for once.
    struct MoveCode {
        std::string code;
        int64_t expires = 0;
    };
    MoveCode newCode(int64_t id, int64_t now);
    // While somebody guesses none is looked up, not even a right one.
    struct TryLater : Refusal {
        TryLater() : Refusal("ただいま混み合っています。\nしばらくしてから\nもう一度お試しください。") {}
    };
    std::optional<Entry> ofCode(const std::string& code, int64_t now);
    void move(int64_t id, const std::string& device); // uses the code up

private:
    std::optional<Entry> read(Database::Rows row, const std::string& device);

    Database& db_;
    Chance& chance_;
    int64_t lastAskedFor_ = 0; // when a code was last asked for
    int wrongCodes_ = 0;       // in that second
};

} // namespace server
