/*
 * Keeps values by key in memory and mirrors them in a JSON file. open() replaces what is in memory
 * with the file's content; the getters read through find(). set, remove and clear change the map
 * and then call write(), which replaces the whole file or, while a OneWrite lives, only notes that
 * a write is owed. One mutex guards all of it, and write() expects its caller to hold it.
 */
#include "platform/settings.h"

#include "engine/base/log.h"
#include "engine/files/files.h"

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <fcntl.h>
#include <unistd.h>

#include <cstdio>

namespace {
Value toValue(const rapidjson::Value& json) {
    if (json.IsBool()) return Value(json.GetBool());
    // Must come before IsNumber, which is true for integers too. An integer too large for int
    // becomes a double; null, arrays and objects end as an empty Value.
    if (json.IsInt()) return Value(json.GetInt());
    if (json.IsNumber()) return Value(json.GetDouble());
    if (json.IsString()) return Value(std::string(json.GetString(), json.GetStringLength()));
    return Value();
}

std::string toJson(const ValueMap& values) {
    rapidjson::StringBuffer text;
    // Without this flag the writer refuses NaN and infinity and would leave a key without a value.
    // open() parses with the matching flag.
    rapidjson::Writer<rapidjson::StringBuffer, rapidjson::UTF8<>, rapidjson::UTF8<>, rapidjson::CrtAllocator,
                      rapidjson::kWriteNanAndInfFlag>
        writer(text);
    writer.StartObject();
    for (auto& [key, value] : values) {
        writer.Key(key.data(), key.size());
        switch (value.getType()) {
        case Value::Type::BOOLEAN: writer.Bool(value.asBool()); break;
        case Value::Type::INTEGER: writer.Int(value.asInt()); break;
        case Value::Type::FLOAT:
        case Value::Type::DOUBLE: writer.Double(value.asDouble()); break;
        default: writer.String(value.asString().data(), value.asString().size());
        }
    }
    writer.EndObject();
    return {text.GetString(), text.GetSize()};
}

// Under its name only when it is whole, and for nobody else to read: it may hold a device's identity.
bool replacePrivately(const std::string& file, const std::string& content) {
    const std::string unfinished = file + ".part";
    const int handle = open(unfinished.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (handle < 0) return false;
    const bool written = write(handle, content.data(), content.size()) == ssize_t(content.size());
    // close() stands first so that the handle is closed even after a failed or short write; only a
    // complete file is renamed over the old one.
    return close(handle) == 0 && written && std::rename(unfinished.c_str(), file.c_str()) == 0;
}
} // namespace

Settings& Settings::get() {
    static Settings settings;
    return settings;
}

void Settings::open(const std::string& file) {
    std::lock_guard guard(lock_);
    file_ = file;
    values_.clear();

    const ByteBuffer content = Files::get().read(file);
    // file_ is already set, so the first change creates the missing file.
    if (content.isNull()) return;
    rapidjson::Document json;
    json.Parse<rapidjson::kParseNanAndInfFlag>(content.text().data(), content.size());
    // The damaged file stays on disk until the next write replaces it.
    if (!json.IsObject()) return logLine("%s is damaged: starting with empty settings", file.c_str());
    for (auto& member : json.GetObject()) values_[member.name.GetString()] = toValue(member.value);
}

Value Settings::find(const std::string& key, const Value& otherwise) const {
    std::lock_guard guard(lock_);
    auto found = values_.find(key);
    return found == values_.end() ? otherwise : found->second;
}

bool Settings::getBool(const std::string& key, bool otherwise) const { return find(key, otherwise).asBool(); }
int Settings::getInt(const std::string& key, int otherwise) const { return find(key, otherwise).asInt(); }
float Settings::getFloat(const std::string& key, float otherwise) const { return find(key, otherwise).asFloat(); }
std::string Settings::getText(const std::string& key, const std::string& otherwise) const {
    return find(key, otherwise).asString();
}

void Settings::set(const ValueMap& values) {
    std::lock_guard guard(lock_);
    bool changed = false;
    for (auto& [key, value] : values) {
        Value& held = values_[key];
        // Setting what is already held costs no write.
        changed |= !(held == value);
        held = value;
    }
    if (changed) write();
}

void Settings::remove(const std::string& key) {
    std::lock_guard guard(lock_);
    if (values_.erase(key)) write();
}

void Settings::clear() {
    std::lock_guard guard(lock_);
    values_.clear();
    write();
}

void Settings::write() {
    // The only place that decides between now and later. Without a file name there is nothing to
    // write, which is no failure; after a failed write the values still hold in memory.
    isUnwritten_ = waiting_ > 0;
    if (isUnwritten_) return;
    if (file_.empty() || replacePrivately(file_, toJson(values_))) return;
    logLine("settings can't be written to %s", file_.c_str());
}

Settings::OneWrite::OneWrite(Settings& settings) : settings_(settings) {
    std::lock_guard guard(settings_.lock_);
    ++settings_.waiting_;
}

Settings::OneWrite::~OneWrite() {
    std::lock_guard guard(settings_.lock_);
    // OneWrites may overlap: with two alive waiting_ goes from 2 to 1 to 0, and only the last end
    // writes, if anything changed meanwhile.
    if (--settings_.waiting_ == 0 && settings_.isUnwritten_) settings_.write();
}
