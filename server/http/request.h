#pragma once

#include "rules/sub_code.h"

#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

namespace server {

struct Request {
    std::string method, path, body; // the path without its leading slash
    std::map<std::string, std::string> parameters;
    std::vector<std::string> headerNames; // in the order in which they came

    // The three certification headers: who asks, from which device, and which request this is.
    std::string account, device, nonce;
    std::string firstTry; // the nonce under which a purchase was first asked for, when that went unanswered

    std::string text(const std::string& name) const; // "" when it is missing
    int64_t number(const std::string& name) const;   // 0 when it is missing; refuses what is no number
    int integer(const std::string& name) const;
};

struct Answer {
    enum Delivery { kWhole, kCutOff, kClosed };

    int status = 200;
    std::string body;
    std::string type = "application/json; charset=utf-8";
    std::vector<std::pair<std::string, std::string>> headers;
    std::filesystem::path file; // sent instead of the body
    Delivery delivery = kWhole;
    double hang = 0; // real seconds before anything is sent
};

// A request that is not carried out. Nothing of it is kept; the player reads the message.
struct Refusal : std::runtime_error {
    explicit Refusal(const std::string& message, int subCode = SubCode::kClose, int code = 100)
        : std::runtime_error(message), subCode(subCode), code(code) {}
    int subCode;
    int code;
};
std::string refusalBody(const Refusal& refusal);

// The SDK judges the answer before the game reads it: without code 1 the game only tells the player.
constexpr const char* kMovedAccount = "0x81000008"; // the account belongs to another device by now
constexpr const char* kBackToTitle = "0x10000001";
Answer judged(const std::string& code, const std::string& message);

std::string percentEncoded(const std::string& text);

} // namespace server
