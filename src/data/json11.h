#pragma once

#include "engine/base/value.h"

#include <rapidjson/document.h>
#include <rapidjson/error/en.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <algorithm>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace json11 {

// A place in a parsed text. Copies share the text, so that any part may outlive the whole. Reading
// never fails: what is missing or of another type is 0, false, "" or an empty list.
class Json {
public:
    Json() = default;

    // Nothing, and a text in `error`, when it can't be read.
    static Json parse(std::string text, std::string& error) {
        auto parsed = std::make_shared<Parsed>();
        parsed->text = std::move(text);
        // Iterative: a reply of a million brackets must not overflow the stack.
        parsed->document.ParseInsitu<rapidjson::kParseIterativeFlag>(parsed->text.data());
        if (parsed->document.HasParseError()) {
            error = std::string(rapidjson::GetParseError_En(parsed->document.GetParseError())) + " at " +
                    std::to_string(parsed->document.GetErrorOffset());
            return {};
        }
        error.clear();
        const rapidjson::Value* root = &parsed->document;
        return Json(std::move(parsed), root);
    }
    static Json parse(std::string text) {
        std::string error;
        return parse(std::move(text), error);
    }

    // An object of numbers and texts.
    static Json object(const ValueMap& members) {
        auto parsed = std::make_shared<Parsed>();
        parsed->document.SetObject();
        auto& memory = parsed->document.GetAllocator();
        for (const auto& [name, member] : members) {
            rapidjson::Value value(member.asInt());
            if (member.getType() == Value::Type::STRING) value.SetString(member.asString().c_str(), memory);
            parsed->document.AddMember(rapidjson::Value(name.c_str(), memory), value, memory);
        }
        const rapidjson::Value* root = &parsed->document;
        return Json(std::move(parsed), root);
    }

    bool is_null() const { return value_->IsNull(); }
    bool is_number() const { return value_->IsNumber(); }
    bool is_bool() const { return value_->IsBool(); }
    bool is_string() const { return value_->IsString(); }
    bool is_array() const { return value_->IsArray(); }
    bool is_object() const { return value_->IsObject(); }

    // Real numbers lose their fraction; what doesn't fit becomes the nearest that does.
    int int_value() const { return static_cast<int>(std::clamp<int64_t>(int64_value(), INT32_MIN, INT32_MAX)); }
    int64_t int64_value() const {
        if (value_->IsInt64()) return value_->GetInt64();
        const double number = number_value();
        if (number >= 0x1p63) return INT64_MAX;
        return number <= -0x1p63 ? INT64_MIN : static_cast<int64_t>(number);
    }
    double number_value() const { return value_->IsNumber() ? value_->GetDouble() : 0; }
    bool bool_value() const { return value_->IsTrue(); }
    std::string string_value() const { return std::string(text()); }
    // Lives as long as a part of the whole does.
    std::string_view text() const {
        return value_->IsString() ? std::string_view(value_->GetString(), value_->GetStringLength()) : "";
    }

    size_t size() const { return is_array() ? value_->Size() : 0; }
    Json operator[](size_t index) const { return index < size() ? Json(parsed_, &(*value_)[index]) : Json(); }
    Json operator[](std::string_view name) const {
        if (!is_object()) return {};
        const auto member = value_->FindMember(rapidjson::Value(rapidjson::StringRef(name.data(), name.size())));
        return member == value_->MemberEnd() ? Json() : Json(parsed_, &member->value);
    }
    std::vector<Json> array_items() const {
        std::vector<Json> items;
        items.reserve(size());
        for (size_t i = 0; i < size(); ++i) items.push_back((*this)[i]);
        return items;
    }

    std::string dump() const {
        rapidjson::StringBuffer text;
        rapidjson::Writer<rapidjson::StringBuffer> writer(text);
        value_->Accept(writer);
        return {text.GetString(), text.GetSize()};
    }

private:
    struct Parsed {
        std::string text; // the document's own texts lie in it
        rapidjson::Document document;
    };
    inline static const rapidjson::Value kNull;

    Json(std::shared_ptr<const Parsed> parsed, const rapidjson::Value* value)
        : parsed_(std::move(parsed)), value_(value) {}

    std::shared_ptr<const Parsed> parsed_;
    const rapidjson::Value* value_ = &kNull;
};

} // namespace json11
