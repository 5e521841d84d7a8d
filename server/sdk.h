#pragma once

#include <map>
#include <optional>

#include "server/http/request.h"
#include "server/world.h"

namespace server {

// What stands behind the publisher's SDK and the store: POST /sdk/..., a JSON object each way.
class Sdk {
public:
    explicit Sdk(World& world) : world_(world) {}
    Answer answer(const Request& request);

private:
    struct Call;
    std::string certify(const Call& call);
    std::string moveCode(const Call& call);
    std::string migrate(const Call& call);
    std::string purchase(const Call& call);
    std::string inquiry(const Call& call);
    std::string clear(const Call& call);

    World& world_;

    // The last code that each account was told, with the nonce: codes never lie on disk in the clear.
    struct ToldCode {
        std::string nonce, answer;
    };
    std::map<int64_t, ToldCode> toldCodes_;
};

} // namespace server
