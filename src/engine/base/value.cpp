/*
 * Converts whatever a Value holds at the moment it is read. Numeric readers go through asDouble,
 * and asInt then limits the result to the int range. Lists and dictionaries come back by
 * reference, with a shared empty one standing in for other types.
 */
#include "engine/base/value.h"

#include "engine/base/log.h"

#include <cstdlib>

const Value Value::kNull;

int Value::asInt() const {
    const double number = asDouble();
    // Negated so that NaN, which fails every comparison, ends here and gives 0 instead of reaching
    // the cast.
    if (!(number > -2147483649.0)) return number != number ? 0 : INT32_MIN;
    return number >= 2147483648.0 ? INT32_MAX : static_cast<int>(number);
}

bool Value::asBool() const {
    // Text is judged as text: "0.0" is true, though its number is 0.
    if (auto* text = std::get_if<std::string>(&held_)) return !text->empty() && *text != "0" && *text != "false";
    return asDouble() != 0;
}

double Value::asDouble() const {
    switch (getType()) {
    case Type::INTEGER: return std::get<int>(held_);
    case Type::BOOLEAN: return std::get<bool>(held_) ? 1 : 0;
    case Type::FLOAT: return std::get<float>(held_);
    case Type::DOUBLE: return std::get<double>(held_);
    // Reads the leading number: "12px" gives 12, "abc" gives 0.
    case Type::STRING: return std::strtod(std::get<std::string>(held_).c_str(), nullptr);
    default: return 0;
    }
}

std::string Value::asString() const {
    switch (getType()) {
    case Type::INTEGER: return std::to_string(std::get<int>(held_));
    case Type::BOOLEAN: return std::get<bool>(held_) ? "true" : "false";
    case Type::FLOAT: return formatText("%.9g", double(std::get<float>(held_)));
    case Type::DOUBLE: return formatText("%.17g", std::get<double>(held_));
    case Type::STRING: return std::get<std::string>(held_);
    default: return "";
    }
}

const ValueVector& Value::asVector() const {
    static const ValueVector none;
    auto* list = std::get_if<ValueVector>(&held_);
    return list ? *list : none;
}

const ValueMap& Value::asMap() const {
    static const ValueMap none;
    auto* map = std::get_if<ValueMap>(&held_);
    return map ? *map : none;
}

const Value& Value::operator[](const std::string& key) const {
    const ValueMap& map = asMap();
    auto found = map.find(key);
    // Lookups can be chained, as a missing entry is itself a null Value.
    return found == map.end() ? kNull : found->second;
}
