#pragma once

#include "engine/files/byte_buffer.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <shared_mutex>
#include <string>

// Reads a file by its name; null when it is missing or damaged.
using FileReader = std::function<ByteBuffer(const std::string& name)>;

// Archives whose files are found by name across all that are bound; the one bound last answers first.
// An archive stays readable after its file has been deleted. Finding and loading may be called from
// several threads at once. Every call is over when it returns, so each status is a final one.
class ArchiveBinder {
public:
    enum Status { kNone = 0, kComplete = 2, kFailed = 6 };

    ArchiveBinder();
    ~ArchiveBinder();

    // An id above 0, whether it worked or not: ask for its status.
    int bind(const std::string& fullPath);
    Status getStatus(int id) const;
    void unbind(int id);

    // The unpacked size, or -1 when no bound archive has this path.
    int64_t find(const std::string& path) const;
    bool exists(const std::string& path) const { return find(path) >= 0; }
    // Fills `size` bytes, the size that `find` told; false when the file is missing or damaged.
    bool load(const std::string& path, uint8_t* to, size_t size) const;
    // The whole file; null when it is missing or damaged.
    ByteBuffer read(const std::string& path) const;
    // Reads the files of a zip inside an archive, also after that is unbound. One that is not packed again is read
    // where it lies, file by file. Empty when it is missing or its directory is damaged.
    FileReader openZip(const std::string& path) const;

private:
    class Archive;
    std::shared_ptr<Archive> holderOf(const std::string& path) const;

    mutable std::shared_mutex lock_;
    std::map<int, std::shared_ptr<Archive>> archives_; // null: failed to bind
    int lastId_ = 0;
};
