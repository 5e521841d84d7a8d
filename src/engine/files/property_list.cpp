/*
 * Reads the dictionary under the plist element into a ValueMap. readDictionary and readValue call
 * each other for nested content and hand the depth along, which ends the recursion at kDeepest.
 */
#include "engine/files/property_list.h"

#include "engine/base/log.h"
#include "engine/files/files.h"

#include <pugixml.hpp>

namespace {
constexpr int kDeepest = 64;

Value readValue(const pugi::xml_node& element, int depth);

ValueMap readDictionary(const pugi::xml_node& element, int depth) {
    ValueMap entries;
    for (auto key = element.child("key"); key; key = key.next_sibling("key")) {
        // The value is whatever follows the key. A key with nothing after it, or with another key,
        // gets an empty Value; of equal keys the last one wins.
        entries[key.text().get()] = readValue(key.next_sibling(), depth);
    }
    return entries;
}

Value readValue(const pugi::xml_node& element, int depth) {
    const std::string kind = element.name();
    if (kind == "string") return element.text().get();
    if (kind == "integer") return element.text().as_int();
    if (kind == "real") return element.text().as_double();
    if (kind == "true") return true;
    if (kind == "false") return false;
    // Only dictionaries and arrays get this far. At depth 64 they become an empty Value, so that
    // deep nesting can't use up the stack.
    if (depth >= kDeepest) return {};
    if (kind == "dict") return readDictionary(element, depth + 1);
    if (kind != "array") return {};
    ValueVector list;
    for (auto& entry : element.children()) list.push_back(readValue(entry, depth + 1));
    return list;
}
} // namespace

ValueMap readPropertyList(const std::string& path) {
    const ByteBuffer bytes = Files::get().read(path);
    if (bytes.isNull()) {
        logContentError("no property list at %s", path.c_str());
        return {};
    }
    return parsePropertyList(bytes.text(), path);
}

ValueMap parsePropertyList(std::string_view text, const std::string& nameForLog) {
    pugi::xml_document document;
    const auto result = document.load_buffer(text.data(), text.size());
    const auto root = document.child("plist").child("dict");
    // Both are tested, because pugixml keeps what it parsed before an error: a root may exist in a
    // damaged document.
    if (!result || !root) {
        logLine("damaged property list %s: %s", nameForLog.c_str(), result ? "no dictionary" : result.description());
        return {};
    }
    return readDictionary(root, 0);
}
