#include "server/request.h"

#include <cctype>
#include <cstdio>

#include "server/json.h"

namespace server {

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
    json.Int(refusal.then);
    json.EndObject();
    json.EndObject();
    return text.GetString();
}

std::string percentEncoded(const std::string& text) {
    std::string result;
    for (const unsigned char c : text) {
        char code[4] = {static_cast<char>(c)};
        if (c >= 0x80 || !std::isalnum(c)) std::snprintf(code, sizeof code, "%%%02X", c);
        result += code;
    }
    return result;
}

}
