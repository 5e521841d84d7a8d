/*
 * Splits the member names that RECORD turns into text, and tests strings for valid UTF-8.
 */
#include "server/http/json.h"

namespace server {

std::vector<std::string> splitNames(const char* list) {
    std::vector<std::string> names(1);
    for (const char* c = list; *c; ++c) {
        if (*c == ',') names.emplace_back();
        else if (*c != ' ' && *c != '\n') names.back() += *c;
    }
    return names;
}

bool isUtf8(const std::string& text) {
    rapidjson::StringBuffer out;
    // With this flag String returns false at an invalid sequence; what is written is thrown away.
    rapidjson::Writer<rapidjson::StringBuffer, rapidjson::UTF8<>, rapidjson::UTF8<>, rapidjson::CrtAllocator,
                      rapidjson::kWriteValidateEncodingFlag>
        writer(out);
    return writer.String(text.c_str(), static_cast<rapidjson::SizeType>(text.size()));
}

} // namespace server
