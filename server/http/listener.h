#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "server/http/request.h"

namespace server {

// Hears HTTP at 127.0.0.1 and hands one whole request after the other to `respond`, all on one
// thread of its own.
class Listener {
public:
    using Respond = std::function<Answer(const Request&)>;

    Listener(uint16_t port, Respond respond); // throws std::runtime_error when it cannot listen
    ~Listener();

    int port() const;
    int mostUnderWay() const; // the most game requests that one account ever had under way
    void forgetMost();

    // Another port, whose certificate nobody trusts. Opened when first asked for.
    int distrustedPort();

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
};

} // namespace server
