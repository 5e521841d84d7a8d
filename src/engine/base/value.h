#pragma once

#include <map>
#include <string>
#include <variant>
#include <vector>

class Value;
using ValueVector = std::vector<Value>;
using ValueMap = std::map<std::string, Value>;

// Nothing, an int, bool, float, double, text, a list or a dictionary. Readable as any simple type
// whatever it holds: 5 gives "5", "12" gives 12, nothing gives 0 and "".
class Value {
public:
    enum class Type { NONE, INTEGER, BOOLEAN, FLOAT, DOUBLE, STRING, VECTOR, MAP };
    static const Value kNull;

    Value() = default;
    Value(int v) : held_(v) {}
    Value(bool v) : held_(v) {}
    Value(float v) : held_(v) {}
    Value(double v) : held_(v) {}
    Value(const char* v) : held_(std::string(v ? v : "")) {}
    Value(std::string v) : held_(std::move(v)) {}
    Value(ValueVector v) : held_(std::move(v)) {}
    Value(ValueMap v) : held_(std::move(v)) {}

    Type getType() const { return static_cast<Type>(held_.index()); }
    bool isNull() const { return getType() == Type::NONE; }

    int asInt() const;
    bool asBool() const;
    float asFloat() const { return static_cast<float>(asDouble()); }
    double asDouble() const;
    std::string asString() const;
    // Empty when something else is held.
    const ValueVector& asVector() const;
    const ValueMap& asMap() const;
    // The entry of a dictionary; nothing when there is none.
    const Value& operator[](const std::string& key) const;

    bool operator==(const Value&) const = default;

private:
    std::variant<std::monostate, int, bool, float, double, std::string, ValueVector, ValueMap> held_;
};
