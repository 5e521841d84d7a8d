/*
 * Reads game files out of CPK archives that are bound to one binder_. init unpacks bundle.cpk and
 * binds it; loadCpk adds further archives by name, whose files are then found by path alone,
 * without naming the archive. Textures go through the engine's cache and, unlike other data, are
 * also looked for outside the archives.
 */
#include "resource/cpk_manager.h"

#include "engine/app/director.h"
#include "engine/base/log.h"
#include "engine/draw/image.h"
#include "engine/files/files.h"
#include "engine/files/zip_memory.h"
#include "platform/media/still.h"
#include "resource/resource_handler.h"

CpkManager* CpkManager::getInstance() {
    static CpkManager* instance = [] {
        auto* manager = new CpkManager();
        manager->init();
        return manager;
    }();
    return instance;
}

void CpkManager::init() {
    unzipBundleCpk("bundle.cpk");
    // bundle_ is kept apart from archives_, so uncacheAll doesn't take it away.
    bundle_ = binder_.bind(Files::get().fullPath("bundle.cpk"));
    if (binder_.getStatus(bundle_) != ArchiveBinder::kComplete) logLine("bundle.cpk can't be read");
}

// The copy of the last start stays until the new one is whole.
bool CpkManager::unzipBundleCpk(const std::string& fileName) {
    ZipMemory bundle;
    if (!bundle.open(Files::get().read("bundle.zip"))) return false;
    const ByteBuffer archive = bundle.read(fileName);
    if (archive.isNull()) return false;
    return Files::get().write(ResourceHandler::getDownloadFilePath(fileName), archive.text());
}

void CpkManager::loadCpk(const std::string& name) {
    if (archives_.contains(name)) return;
    const int id = binder_.bind(Files::get().fullPath(name + ".cpk"));
    if (binder_.getStatus(id) == ArchiveBinder::kComplete) {
        archives_[name] = id;
    } else {
        // A failed archive isn't entered in archives_, so a later loadCpk tries again, for
        // instance after a download.
        binder_.unbind(id);
    }
}

void CpkManager::unloadCpk(const std::string& name) {
    auto bound = archives_.find(name);
    if (bound == archives_.end()) return;
    binder_.unbind(bound->second);
    archives_.erase(bound);
}

void CpkManager::uncacheAll() {
    for (auto& [name, id] : archives_) binder_.unbind(id);
    archives_.clear();
}

bool CpkManager::isFileExist(const std::string& path) const { return binder_.exists(path); }

ByteBuffer CpkManager::loadData(const std::string& path, bool addTerminator) const {
    const int64_t size = binder_.find(path);
    if (size < 0) return {};
    // The extra byte is for the terminator, which lies behind the bytes that load fills and isn't
    // counted in the size given to the buffer.
    auto* bytes = static_cast<uint8_t*>(std::malloc(size + 1));
    if (!bytes) return {};
    ByteBuffer file = ByteBuffer::adopt(bytes, size);
    if (addTerminator) bytes[size] = 0;
    return binder_.load(path, bytes, size) ? std::move(file) : ByteBuffer();
}

Texture* CpkManager::loadTexture(const std::string& path) const {
    TextureCache* textures = Director::getInstance()->getTextureCache();
    if (Texture* known = textures->getTextureForKey(path)) return known;
    ByteBuffer file = loadData(path);
    // An empty entry in the archives is treated like a missing one.
    if (file.isEmpty()) file = Files::get().read(path);

    Image image;
    if (readStill(file.text(), image)) return textures->addImage(&image, path);
    // Reports a file that was found but can't be read as a picture; a missing one just gives null,
    // and XSprite::create tells of it.
    if (!file.isNull()) logContentError("picture %s is damaged or of an unknown kind", path.c_str());
    return nullptr;
}

std::string CpkManager::loadPlist(const std::string& path) const {
    const ByteBuffer file = loadData(path, true);
    // Converted from a C string, hence the terminator; the text ends at its first zero byte.
    return file.isNull() ? "" : reinterpret_cast<const char*>(file.data());
}

Sprite* XSprite::create(const std::string& path) {
    Texture* texture = CpkManager::getInstance()->loadTexture(path);
    if (!texture) logContentError("there is no picture %s", path.c_str());
    return Sprite::createWithTexture(texture);
}
