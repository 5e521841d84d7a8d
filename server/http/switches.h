#pragma once

#include <functional>
#include <map>
#include <optional>
#include <set>
#include <vector>

#include "server/http/request.h"

namespace server {

// What a test does to the next answers, and what it reads about the requests.
class Switches {
public:
    // "path=login.qvx status=500 times=3"; refuses words that it does not know.
    void add(const std::string& words);
    void reset();

    // Some changes come instead of carrying the request out, the others spoil its answer.
    Answer apply(const Request& request, const std::function<Answer()>& carryOut,
                 const std::function<int()>& distrustedPort);

    std::string log() const; // one JSON object a line

private:
    struct Change {
        std::map<std::string, std::string> what;
        int times = 1;
        std::string text(const std::string& name) const;
        bool has(const std::string& name) const { return what.contains(name); }
    };
    void note(const Request& request);
    std::optional<Change> changeFor(const Request& request);

    std::vector<Change> changes_;
    std::string lastNonce_; // a request that comes again at once meets the same again
    std::optional<Change> lastChange_;
    std::set<std::string> nonces_;
    std::string log_;
};

} // namespace server
