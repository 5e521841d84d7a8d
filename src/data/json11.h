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

// A value in a parsed text that somebody else holds. Reading never fails: what is missing or of
// another type is 0, false, "" or an empty list.
class View {
public:
    View() = default;
    explicit View(const rapidjson::Value* value) : value_(value) {}

    bool is_null() const { return value_->IsNull(); }
    bool is_number() const { return value_->IsNumber(); }
    bool is_bool() const { return value_->IsBool(); }
    bool is_string() const { return value_->IsString(); }
    bool is_array() const { return value_->IsArray(); }
    bool is_object() const { return value_->IsObject(); }

    // Real numbers lose their fraction; what doesn't fit becomes the nearest that does.
    int int_value() const { return int(std::clamp<int64_t>(int64_value(), INT32_MIN, INT32_MAX)); }
    int64_t int64_value() const {
        if (value_->IsInt64()) return value_->GetInt64();
        const double number = number_value();
        if (number >= 0x1p63) return INT64_MAX;
        return number <= -0x1p63 ? INT64_MIN : static_cast<int64_t>(number);
    }
    double number_value() const { return value_->IsNumber() ? value_->GetDouble() : 0; }
    bool bool_value() const { return value_->IsTrue(); }
    std::string string_value() const { return std::string(text()); }
    std::string_view text() const {
        return value_->IsString() ? std::string_view(value_->GetString(), value_->GetStringLength()) : "";
    }

    size_t size() const { return is_array() ? value_->Size() : 0; }
    View at(size_t index) const { return index < size() ? View(&(*value_)[rapidjson::SizeType(index)]) : View(); }
    // Elements of a list mostly have their members in the same order: `place` is where the last one
    // had this member.
    View member(std::string_view name, rapidjson::SizeType& place) const {
        if (!is_object()) return {};
        const auto isIt = [&](const auto& member) {
            return std::string_view(member.name.GetString(), member.name.GetStringLength()) == name;
        };
        const auto begin = value_->MemberBegin();
        if (place < value_->MemberCount() && isIt(begin[place])) return View(&begin[place].value);
        const auto found = std::find_if(begin, value_->MemberEnd(), isIt);
        if (found == value_->MemberEnd()) return {};
        place = rapidjson::SizeType(found - begin);
        return View(&found->value);
    }
    View member(std::string_view name) const {
        rapidjson::SizeType place = 0;
        return member(name, place);
    }

    std::string dump() const {
        rapidjson::StringBuffer text;
        rapidjson::Writer<rapidjson::StringBuffer> writer(text);
        value_->Accept(writer);
        return {text.GetString(), text.GetSize()};
    }

protected:
    inline static const rapidjson::Value kNull;

    const rapidjson::Value* value_ = &kNull;
};

// A value that holds the text it lies in, so that any part may outlive the whole. Copies are cheap.
class Json : public View {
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
        const View root(&parsed->document);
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
        const View root(&parsed->document);
        return Json(std::move(parsed), root);
    }

    Json operator[](size_t index) const { return Json(parsed_, at(index)); }
    Json operator[](std::string_view name) const { return Json(parsed_, member(name)); }
    std::vector<Json> array_items() const {
        std::vector<Json> items;
        items.reserve(size());
        for (size_t i = 0; i < size(); ++i) items.push_back((*this)[i]);
        return items;
    }

private:
    struct Parsed {
        std::string text; // the document's own texts lie in it
        rapidjson::Document document;
    };

    Json(std::shared_ptr<const Parsed> parsed, View view) : View(view), parsed_(std::move(parsed)) {}

    std::shared_ptr<const Parsed> parsed_;
};

} // namespace json11
