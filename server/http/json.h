/*
 * Converts between C++ values and JSON by way of the RECORD macro. RECORD gives a struct its
 * member names as text and its members as a tuple, both from one list, and forEachMember walks the
 * two side by side. read and write are overloaded for numbers, strings, lists and records, and
 * call each other for what is nested; toJson and fromJson are the ways in. A member left out of
 * RECORD is neither written nor read.
 */
#pragma once

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <cstdint>
#include <string>
#include <tuple>
#include <vector>

namespace server {

using JsonValue = rapidjson::Value;
using JsonWriter = rapidjson::Writer<rapidjson::StringBuffer>;

// Spaces and line breaks are dropped: "dataType, url" gives dataType and url.
std::vector<std::string> splitNames(const char* list);
bool isUtf8(const std::string& text); // else no client could read it

// Names the members of a record once. The same names stand in replies, in the stored accounts and
// in the first line of the master tables.
#define RECORD(...)                                                                                                    \
    static const std::vector<std::string>& names() {                                                                   \
        static const std::vector<std::string> list = ::server::splitNames(#__VA_ARGS__);                               \
        return list;                                                                                                   \
    }                                                                                                                  \
    auto members() { return std::tie(__VA_ARGS__); }                                                                   \
    auto members() const { return std::tie(__VA_ARGS__); }

// Keeps the record overloads apart from those for numbers, strings and lists, which have no
// names().
template <class T>
concept Record = requires {
    T::names();
};

// Calls step(name, member) for each member.
template <class R, class Step>
void forEachMember(R& record, Step step) {
    // Pairs by position; the comma fold runs from left to right, so the names keep in step with
    // the members.
    auto name = std::decay_t<R>::names().begin();
    std::apply([&](auto&... member) { (step(*name++, member), ...); }, record.members());
}

// A member that is missing or of another type keeps its value.
inline void read(const JsonValue& json, int& value) {
    // A number beyond int, such as 3000000000, counts as another type.
    if (json.IsInt()) value = json.GetInt();
}
inline void read(const JsonValue& json, int64_t& value) {
    if (json.IsInt64()) value = json.GetInt64();
}
inline void read(const JsonValue& json, std::string& value) {
    if (json.IsString()) value.assign(json.GetString(), json.GetStringLength());
}
// Declared ahead, since lists may hold records and records lists.
template <Record R>
void read(const JsonValue& json, R& record);
template <class T>
void read(const JsonValue& json, std::vector<T>& list) {
    if (!json.IsArray()) return;
    list.clear();
    // An element that cannot be read still gets its place and stays at its default, so the length
    // is kept.
    for (const JsonValue& element : json.GetArray()) read(element, list.emplace_back());
}
template <Record R>
void read(const JsonValue& json, R& record) {
    if (!json.IsObject()) return;
    forEachMember(record, [&](const std::string& name, auto& member) {
        const auto found = json.FindMember(name.c_str());
        if (found != json.MemberEnd()) read(found->value, member);
    });
}

inline void write(JsonWriter& json, int value) { json.Int(value); }
inline void write(JsonWriter& json, int64_t value) { json.Int64(value); }
inline void write(JsonWriter& json, const std::string& value) {
    json.String(value.c_str(), static_cast<rapidjson::SizeType>(value.size()));
}
template <Record R>
void write(JsonWriter& json, const R& record);
template <class T>
void write(JsonWriter& json, const std::vector<T>& list) {
    json.StartArray();
    for (const T& element : list) write(json, element);
    json.EndArray();
}
template <Record R>
void write(JsonWriter& json, const R& record) {
    json.StartObject();
    forEachMember(record, [&](const std::string& name, const auto& member) {
        json.Key(name.c_str(), static_cast<rapidjson::SizeType>(name.size()));
        write(json, member);
    });
    json.EndObject();
}

template <class T>
std::string toJson(const T& value) {
    rapidjson::StringBuffer text;
    JsonWriter json(text);
    write(json, value);
    return {text.GetString(), text.GetSize()};
}

template <class T>
T fromJson(const std::string& text) {
    T value;
    rapidjson::Document json;
    json.Parse(text.c_str(), text.size());
    // Text that does not parse gives a T with its defaults, not an error.
    if (!json.HasParseError()) read(json, value);
    return value;
}

} // namespace server
