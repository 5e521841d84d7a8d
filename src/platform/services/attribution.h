#pragma once

#include <map>
#include <string>
#include <vector>

// Events for the attribution service. Here they are kept in a list.
struct AttributionEvent {
    std::string token;
    double revenue = 0;
    std::string currency;
    std::string transactionId;
    std::string receipt;
    std::map<std::string, std::string> callbackParameters;
    std::map<std::string, std::string> partnerParameters;
    bool isValid() const { return !token.empty(); }
};

namespace Attribution {

void track(const AttributionEvent& event);
const std::vector<AttributionEvent>& getTracked();
void forget();

} // namespace Attribution
