/*
 * Turns names into paths and works with the files there. Reading, exists and the time of the last
 * change go through resolve, which walks the search paths under a shared lock, while the calls
 * that change folders or search paths take the lock alone. Writing, deleting, listing and making
 * folders use the path just as it is given.
 */
#include "engine/files/files.h"

#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <mutex>

namespace fs = std::filesystem;

namespace {
bool isFile(const std::string& path) {
    struct stat info;
    return stat(path.c_str(), &info) == 0 && S_ISREG(info.st_mode);
}

std::string withSlash(std::string folder) {
    // Names are appended straight to a folder, so the slash must be there. An empty folder stays
    // empty, since "/" would mean the root.
    if (!folder.empty() && folder.back() != '/') folder += '/';
    return folder;
}
} // namespace

Files& Files::get() {
    static Files files;
    return files;
}

void Files::setPackageFolder(const std::string& folder) {
    std::unique_lock guard(lock_);
    package_ = withSlash(folder);
}

void Files::setWritableFolder(const std::string& folder) {
    std::unique_lock guard(lock_);
    writable_ = withSlash(folder);
}

void Files::addSearchPath(const std::string& path) {
    std::unique_lock guard(lock_);
    // The slash is added before comparing, so "hd" and "hd/" count as one. A path that is added
    // again keeps its first place.
    const std::string folder = withSlash(path);
    if (std::find(searchPaths_.begin(), searchPaths_.end(), folder) == searchPaths_.end())
        searchPaths_.push_back(folder);
}

std::vector<std::string> Files::getSearchPaths() const {
    std::shared_lock guard(lock_);
    // A copy, made under the lock, so the caller can walk it while others add paths.
    return searchPaths_;
}

std::string Files::resolve(const std::string& name) const {
    if (name.empty()) return "";
    if (isAbsolute(name)) return isFile(name) ? name : "";

    std::shared_lock guard(lock_);
    for (auto& folder : searchPaths_) {
        // With the package "/p/", the search path "hd/" and the name "a.png", this tries
        // "/p/hd/a.png", and the line after the loop "/p/a.png". Folders of that name are no hit.
        std::string path = isAbsolute(folder) ? folder + name : package_ + folder + name;
        if (isFile(path)) return path;
    }
    std::string path = package_ + name;
    return isFile(path) ? path : "";
}

std::string Files::fullPath(const std::string& name) const {
    std::string path = resolve(name);
    return path.empty() ? name : path;
}

bool Files::exists(const std::string& name) const { return !resolve(name).empty(); }

bool Files::folderExists(const std::string& path) const {
    struct stat info;
    return stat(path.c_str(), &info) == 0 && S_ISDIR(info.st_mode);
}

bool Files::isSafeName(std::string_view name) {
    if (name.empty() || isAbsolute(name) || name.find('\\') != name.npos || name.find('\0') != name.npos) return false;
    // Compares whole parts between slashes, so "a..b" passes and "a/../b" does not.
    for (size_t begin = 0; begin <= name.size();) {
        const size_t end = std::min(name.find('/', begin), name.size());
        if (name.substr(begin, end - begin) == "..") return false;
        begin = end + 1;
    }
    return true;
}

ByteBuffer Files::read(const std::string& name) const {
    const std::string path = resolve(name);
    // Closes the file on every return below; the deleter is not called for a null file.
    std::unique_ptr<FILE, int (*)(FILE*)> file(path.empty() ? nullptr : std::fopen(path.c_str(), "rb"), std::fclose);
    if (!file) return {};
    struct stat info;
    // Asks the open file, not the path, so the size fits the content even if write puts a new file
    // there meanwhile.
    if (fstat(fileno(file.get()), &info) != 0) return {};
    ByteBuffer bytes(info.st_size);
    if (std::fread(bytes.data(), 1, bytes.size(), file.get()) != bytes.size()) return {};
    return bytes;
}

bool Files::write(const std::string& path, std::string_view content) const {
    // Lies beside the target, so that the rename stays within one folder and can replace the file
    // in one step.
    const std::string unfinished = path + ".part";
    FILE* file = std::fopen(unfinished.c_str(), "wb");
    if (!file) return false;
    const bool written = std::fwrite(content.data(), 1, content.size(), file) == content.size();
    // fclose comes first in the condition: the file is closed even after a short write, and a
    // failure to flush counts as a failed write.
    if (std::fclose(file) == 0 && written && std::rename(unfinished.c_str(), path.c_str()) == 0) return true;
    std::remove(unfinished.c_str());
    return false;
}

bool Files::removeFile(const std::string& path) const { return unlink(path.c_str()) == 0; }

bool Files::makeFolder(const std::string& path) const {
    std::error_code error;
    fs::create_directories(path, error);
    // Asks for the result instead of the error, so a folder that was there before counts as
    // success.
    return folderExists(path);
}

std::vector<std::string> Files::list(const std::string& folder) const {
    std::vector<std::string> names;
    std::error_code error;
    for (auto& entry : fs::directory_iterator(folder, error)) names.push_back(entry.path().filename());
    // Directory order is unspecified; sorting makes it repeatable. A folder that can't be opened
    // gives an empty list.
    std::sort(names.begin(), names.end());
    return names;
}

int64_t Files::getLastModifiedData(const std::string& path) const {
    struct stat info;
    return stat(fullPath(path).c_str(), &info) == 0 ? int64_t(info.st_mtime) : 0;
}

bool Files::removeForce(const std::string& path) {
    std::error_code error;
    fs::remove_all(path, error);
    // Looks at a link itself, not its target, so a dangling link that stayed is noticed. A path
    // that never existed gives true.
    return !error && !fs::exists(fs::symlink_status(path, error));
}
