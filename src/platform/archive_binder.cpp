/*
 * Maps zips into memory and looks files up across them by name. bind adds an archive under a new
 * id, and find, load, read and openZip all get theirs from holderOf. The lock guards only the map:
 * a shared pointer taken under it keeps the mapping alive while the reading goes on without the
 * lock.
 */
#include "platform/archive_binder.h"

#include "engine/files/zip_memory.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <mutex>

// A zip mapped into memory: its bytes stay there when the file is deleted, and any number of threads
// may read them.
class ArchiveBinder::Archive {
public:
    static std::shared_ptr<Archive> open(const std::string& path) {
        const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
        if (file < 0) return nullptr;
        struct stat info;
        void* bytes = MAP_FAILED;
        // An empty file can't be mapped, and a folder can be opened but is no archive.
        if (fstat(file, &info) == 0 && S_ISREG(info.st_mode) && info.st_size > 0) {
            bytes = mmap(nullptr, info.st_size, PROT_READ, MAP_PRIVATE, file, 0);
        }
        // The mapping doesn't need the descriptor any more.
        close(file);
        if (bytes == MAP_FAILED) return nullptr;

        // From here on the destructor unmaps, also when the zip turns out to be damaged and null
        // is returned.
        std::shared_ptr<Archive> archive(new Archive(bytes, info.st_size));
        return archive->zip_.open(archive->bytes_) ? archive : nullptr;
    }
    ~Archive() { munmap(const_cast<char*>(bytes_.data()), bytes_.size()); }

    const ZipMemory& zip() const { return zip_; }
    // What was read stays in the system's file cache, and no longer counts as the game's memory.
    void releasePages() const { madvise(const_cast<char*>(bytes_.data()), bytes_.size(), MADV_DONTNEED); }

private:
    Archive(void* bytes, size_t size) : bytes_(static_cast<char*>(bytes), size) {}

    std::string_view bytes_;
    ZipMemory zip_;
};

ArchiveBinder::ArchiveBinder() = default;
ArchiveBinder::~ArchiveBinder() = default;

int ArchiveBinder::bind(const std::string& fullPath) {
    // Opened before the lock is taken, so that other threads can read meanwhile. A failure is kept
    // as null under its id, which getStatus tells apart from an unknown id.
    auto archive = Archive::open(fullPath);
    std::unique_lock guard(lock_);
    archives_[++lastId_] = std::move(archive);
    return lastId_;
}

ArchiveBinder::Status ArchiveBinder::getStatus(int id) const {
    std::shared_lock guard(lock_);
    auto found = archives_.find(id);
    if (found == archives_.end()) return kNone;
    return found->second ? kComplete : kFailed;
}

void ArchiveBinder::unbind(int id) {
    std::unique_lock guard(lock_);
    archives_.erase(id);
}

std::shared_ptr<ArchiveBinder::Archive> ArchiveBinder::holderOf(const std::string& path) const {
    std::shared_lock guard(lock_);
    // Ids only grow, so going backwards meets the latest archive first. Of 1, 2 and 3 with the
    // path in 1 and 2, the answer is 2.
    for (auto bound = archives_.rbegin(); bound != archives_.rend(); ++bound) {
        if (bound->second && bound->second->zip().find(path)) return bound->second;
    }
    return nullptr;
}

int64_t ArchiveBinder::find(const std::string& path) const {
    const auto archive = holderOf(path);
    return archive ? int64_t(archive->zip().find(path)->size) : -1;
}

bool ArchiveBinder::load(const std::string& path, uint8_t* to, size_t size) const {
    const auto archive = holderOf(path);
    if (!archive) return false;
    const auto* entry = archive->zip().find(path);
    return entry->size == size && archive->zip().read(*entry, to, size);
}

ByteBuffer ArchiveBinder::read(const std::string& path) const {
    const auto archive = holderOf(path);
    return archive ? archive->zip().read(path) : ByteBuffer();
}

FileReader ArchiveBinder::openZip(const std::string& path) const {
    const auto archive = holderOf(path);
    if (!archive) return {};
    const auto inner = std::make_shared<ZipMemory>();
    // An inner zip that is merely stored is viewed inside the mapping; a packed one is unpacked
    // whole first.
    const std::optional<std::string_view> stored = archive->zip().viewStored(path);
    if (!(stored ? inner->open(*stored) : inner->open(archive->zip().read(path)))) return {};
    // The reader holds the archive too, as the inner zip may point into its bytes. Released pages
    // are read from the file again when next touched.
    return [archive, inner](const std::string& name) {
        ByteBuffer content = inner->read(name);
        archive->releasePages();
        return content;
    };
}
