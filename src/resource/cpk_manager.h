#pragma once

#include "engine/files/byte_buffer.h"
#include "engine/node/sprite.h"
#include "platform/archive_binder.h"

#include <map>
#include <string>

// Files in archives. A name is looked up in the bundle and in every bound archive at once.
class CpkManager {
public:
    static CpkManager* getInstance();

    // Copies the bundle out of the package and binds it for the whole run.
    void init();
    bool unzipBundleCpk(const std::string& fileName);

    // By its name without ".cpk", for instance "caravan/caravan". Bound once however often it is asked.
    void loadCpk(const std::string& name);
    void unloadCpk(const std::string& name);
    void uncacheAll(); // the bundle stays

    bool isFileExist(const std::string& path) const; // in an archive
    // The whole file; null when no archive has it or it is damaged. A terminator isn't counted in the
    // size. Any thread.
    ByteBuffer loadData(const std::string& path, bool addTerminator = false) const;
    // From the archives, else from the file system; null when nowhere.
    Texture* loadTexture(const std::string& path) const;
    std::string loadPlist(const std::string& path) const; // "" when no archive has it

    const ArchiveBinder& getBinder() const { return binder_; }

private:
    ArchiveBinder binder_;
    int bundle_ = 0;
    std::map<std::string, int> archives_;
};

// Sprites from `CpkManager::loadTexture`.
class XSprite {
public:
    static Sprite* create(const std::string& path); // null when the picture is nowhere
};
