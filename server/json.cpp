/*
 * Splits a comma-separated list into names without blanks or newlines; an empty list gives one
 * empty name.
 */
#include "server/json.h"

namespace server {

std::vector<std::string> splitNames(const char* list) {
    std::vector<std::string> names(1);
    for (const char* c = list; *c; ++c) {
        if (*c == ',') names.emplace_back();
        else if (*c != ' ' && *c != '\n') names.back() += *c;
    }
    return names;
}

}
