/*
 * Reads request parameters as text or checked numbers and builds the bodies and headers of answers
 * that refuse. text() looks a parameter up, number() parses it and integer() narrows it, so a
 * malformed value ends in a thrown Refusal. refusalBody turns a Refusal into JSON, while judged
 * puts its code and message into headers.
 */
#include "server/http/request.h"

#include <cctype>
#include <charconv>
#include <cstdio>
#include <limits>

#include "server/http/json.h"

namespace server {

std::string Request::text(const std::string& name) const {
    const auto found = parameters.find(name);
    return found == parameters.end() ? "" : found->second;
}

int64_t Request::number(const std::string& name) const {
    const std::string digits = text(name);
    if (digits.empty()) return 0;
    int64_t value = 0;
    const char* end = digits.data() + digits.size();
    const auto read = std::from_chars(digits.data(), end, value);
    // The whole text must be one number within int64_t: "12a" stops at the a and is refused, as is
    // a leading plus sign or blank.
    if (read.ec != std::errc() || read.ptr != end) throw Refusal("「" + name + "」の値が正しくありません。");
    return value;
}

int Request::integer(const std::string& name) const {
    const int64_t value = number(name);
    // 4294967297 would shrink to 1, so the narrowed value must equal the full one.
    if (value != static_cast<int>(value)) throw Refusal("「" + name + "」の値が正しくありません。");
    return static_cast<int>(value);
}

std::string refusalBody(const Refusal& refusal) {
    rapidjson::StringBuffer text;
    JsonWriter json(text);
    json.StartObject();
    json.Key("headerData");
    json.StartObject();
    json.Key("retCode");
    json.Int(refusal.code);
    json.Key("retMsg");
    json.String(refusal.what());
    json.Key("retSubCode");
    json.Int(refusal.subCode);
    json.EndObject();
    json.EndObject();
    return text.GetString();
}

Answer judged(const std::string& code, const std::string& message) {
    Answer answer;
    answer.body = "{}";
    answer.headers = {{"X-Judge", code}, {"message", percentEncoded(message)}};
    return answer;
}

std::string percentEncoded(const std::string& text) {
    std::string result;
    for (const unsigned char c : text) {
        char code[4] = {static_cast<char>(c)};
        // Bytes from 0x80 on are encoded whatever the locale says. A blank becomes %20: three
        // characters and the closing zero fill the buffer.
        if (c >= 0x80 || !std::isalnum(c)) std::snprintf(code, sizeof code, "%%%02X", c);
        result += code;
    }
    return result;
}

} // namespace server
