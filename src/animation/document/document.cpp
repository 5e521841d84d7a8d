/*
 * Turns XML or binary bytes into a root element with frame rate and stage size. Both readers build
 * the new document in local variables and touch the members only after the last test that can
 * fail, which keeps the old document on failure. New checks belong before that point.
 */
#include "animation/document/document.h"

#include "animation/document/archive_records.h"
#include "animation/document/xml_element.h"
#include "engine/base/log.h"
#include "engine/files/files.h"
#include "resource/cpk_manager.h"

#include <cereal/archives/binary.hpp>

#include <sstream>

namespace FlashMotion {

FLDocument::FLDocument() = default;
FLDocument::~FLDocument() = default;

bool FLDocument::loadXML(const std::string& path, const std::string&) {
    ByteBuffer text = CpkManager::getInstance()->loadData(path);
    return readXML(path, text.isEmpty() ? Files::get().read(path) : std::move(text));
}

bool FLDocument::readXML(const std::string& documentName, ByteBuffer text) {
    if (text.isEmpty()) return false;
    auto xml = std::make_unique<pugi::xml_document>();
    // The parser writes into `text` and its nodes point there, so the buffer must be kept as long
    // as the tree.
    if (const auto result = xml->load_buffer_inplace(text.data(), text.size()); !result) {
        logLine("%s: %s at byte %td", documentName.c_str(), result.description(), result.offset);
        return false;
    }
    const pugi::xml_node root = xml->child("AnimationXml");
    if (!root) return false;

    // Replaced in this order, the old element goes before its tree, and the tree before its text.
    root_ = std::make_shared<FLElementXML>(root);
    xml_ = std::move(xml);
    text_ = std::move(text);
    // A missing attribute gives 0, not the initial 30.
    frameRate_ = root.attribute("frameRate").as_int();
    stageWidth_ = root.attribute("stageWidth").as_int();
    stageHeight_ = root.attribute("stageHeight").as_int();
    name_ = documentName;
    return true;
}

bool FLDocument::loadBinary(const std::string& documentName, const std::string& fullPath) {
    const ByteBuffer bytes = Files::get().read(fullPath);
    return !bytes.isNull() && readBinary(documentName, bytes);
}

bool FLDocument::readBinary(const std::string& documentName, const ByteBuffer& bytes) {
    auto root = std::make_shared<FLMotionArchiveRoot>();
    // The archive throws when the stream ends early; the half-filled root is then dropped.
    try {
        std::istringstream stream(std::string(bytes.text()));
        cereal::BinaryInputArchive archive(stream);
        archive(*root);
    } catch (const std::exception& error) {
        logLine("%s: %s", documentName.c_str(), error.what());
        return false;
    }
    // Taken before `root` is moved from.
    frameRate_ = root->frameRate;
    stageWidth_ = root->stageWidth;
    stageHeight_ = root->stageHeight;
    root_ = std::move(root);
    name_ = documentName;
    return true;
}

} // namespace FlashMotion
