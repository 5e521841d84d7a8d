#pragma once

#include "engine/files/byte_buffer.h"

#include <cstdint>
#include <map>
#include <shared_mutex>
#include <string>
#include <string_view>
#include <vector>

// Where the game's files are: search paths in their order, the package last. Reading, exists and
// full paths may be asked from several threads at once.
class Files {
public:
    static Files& get();
    virtual ~Files() = default;

    // Both end in "/".
    void setPackageFolder(const std::string& folder);
    void setWritableFolder(const std::string& folder);
    const std::string& getPackageFolder() const { return package_; }
    const std::string& getWritablePath() const { return writable_; }

    // Added at the end of the list. A relative one is a folder of the package.
    void addSearchPath(const std::string& path);
    std::vector<std::string> getSearchPaths() const;

    // The first hit in the search order; a name found nowhere comes back unchanged.
    std::string fullPath(const std::string& name) const;
    bool exists(const std::string& name) const;
    bool folderExists(const std::string& path) const;
    static bool isAbsolute(std::string_view path) { return !path.empty() && path.front() == '/'; }
    // Names from outside (the server, archives, pages): relative, "/" only, no "..", no NUL.
    // The one place that decides it.
    static bool isSafeName(std::string_view name);

    ByteBuffer read(const std::string& name) const;
    // Replaces the file in one step: readers see the old or the new one.
    bool write(const std::string& path, std::string_view content) const;
    bool removeFile(const std::string& path) const;
    bool makeFolder(const std::string& path) const;
    std::vector<std::string> list(const std::string& folder) const;
    int64_t getLastModifiedData(const std::string& path) const;
    // Deletes a file, or everything under a folder and the folder; false when something stayed.
    virtual bool removeForce(const std::string& path);

private:
    std::string resolve(const std::string& name) const;

    std::string package_;
    std::string writable_;
    std::vector<std::string> searchPaths_;
    mutable std::shared_mutex lock_;
};
