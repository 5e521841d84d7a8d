/*
 * Turns documents into finished motions and keeps these in one static table, filed by document
 * name. Both load functions read into the same FLDocument, then setupDocment builds the library
 * items and scenes from it. Lookups take the path and then the name, and what isn't there comes
 * back as null or an empty list. The table and the document are shared and have no lock, so
 * loading and lookup mustn't run at the same time.
 */
#include "animation/document/loader.h"

#include "animation/play/factory.h"
#include "engine/base/log.h"
#include "engine/files/files.h"

namespace FlashMotion {

FLDocument Loader::flDoc;
std::map<std::string, Loader::Entry> Loader::elementDataMap;

bool Loader::loadXmlFile(const std::string& path) {
    // A failed load returns before setupDocment, so motions filed by an earlier load stay.
    if (!flDoc.loadXML(path)) {
        logContentError("loadXmlFile %s file not found", path.c_str());
        return false;
    }
    setupDocment();
    return true;
}

bool Loader::loadBinaryFile(const std::string& path) {
    if (!flDoc.loadBinary(path, Files::get().fullPath(path))) {
        logContentError("loadBinaryFile %s file not found", path.c_str());
        return false;
    }
    setupDocment();
    return true;
}

void Loader::unloadXmlFile(const std::string& path) { elementDataMap.erase(path); }

void Loader::setupDocment() {
    // The fresh Entry makes a reload start from nothing; otherwise buildMotions would append the
    // names a second time.
    Entry& entry = elementDataMap[flDoc.getDocumentName()] = Entry();
    buildMotions("LibraryItem", entry.symbols, entry.symbolNames);
    buildMotions("Scene", entry.scenes, entry.sceneNames);
}

// Of several with one name the last one stays.
void Loader::buildMotions(const char* tag, Motions& motions, std::vector<std::string>& names) {
    for (auto& element : flDoc.getRootElement()->getChildTypeElementAry(tag)) {
        MotionPtr motion = getFactory().newMotion(flDoc.getDocumentName(), *element, flDoc.getFrameRate(),
                                                  flDoc.getStageWidth(), flDoc.getStageHeight());
        // Duplicates stay in this list: two scenes "a" give two names but one motion.
        names.push_back(motion->getElementName());
        motions[names.back()] = std::move(motion);
    }
}

const Loader::Entry& Loader::getEntry(const std::string& path) {
    // Static, because getEntry returns a reference that has to outlive the call.
    static const Entry kNone;
    auto found = elementDataMap.find(path);
    return found == elementDataMap.end() ? kNone : found->second;
}

MotionPtr Loader::find(const Motions& motions, const std::string& name) {
    auto found = motions.find(name);
    return found == motions.end() ? nullptr : found->second;
}

MotionPtr Loader::getScene(const std::string& sceneName, const std::string& path) {
    return find(getEntry(path).scenes, sceneName);
}

MotionPtr Loader::getSymbol(const std::string& symbolName, const std::string& path) {
    return find(getEntry(path).symbols, symbolName);
}

std::vector<std::string> Loader::getSceneName(const std::string& path) { return getEntry(path).sceneNames; }
std::vector<std::string> Loader::getSymbolName(const std::string& path) { return getEntry(path).symbolNames; }

} // namespace FlashMotion
