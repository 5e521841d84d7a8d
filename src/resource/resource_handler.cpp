#include "resource/resource_handler.h"

#include "data/database_manager.h"
#include "data/records/player.h"
#include "data/sql_handler.h"
#include "engine/base/log.h"
#include "engine/base/main_thread.h"
#include "engine/files/files.h"
#include "engine/files/zip_memory.h"
#include "platform/media/media_reader.h"
#include "resource/cpk_manager.h"
#include "resource/hosts.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <set>

namespace {

constexpr const char* kNoVersion = "0";

// Who waits for a file that is being fetched, by the path that was asked for. The first transfer of a
// path that ends answers all of them.
struct Requester {
    const ResourceHandler* handler;
    ResourceHandler::Finished finished;
};
// Never destroyed: a download in the background may last until the program's statics go, in any order.
auto& downloadinglist = *new std::multimap<std::string, Requester>;

std::string withoutSlash(const std::string& path) { return path.starts_with('/') ? path.substr(1) : path; }

// Names come from outside: none may lead out of the folder, or onto the database and its journals.
bool mayWrite(const std::string& folder, const std::string& name) {
    const auto plain = [](const std::string& path) { return std::filesystem::path(path).lexically_normal().string(); };
    return Files::isSafeName(name) &&
           !plain(folder + name).starts_with(plain(DatabaseManager::getInstance()->getDBPath()));
}

// Other tools make other kinds of films and pictures than ours.
bool canBeShown(const std::string& file) {
    const auto reader = MediaReader::open(file);
    MediaReader::Picture picture;
    return reader && reader->readPicture(picture);
}

// By its first bytes. A network that wants a login of its own answers everything with its page.
bool isOfItsKind(const std::string& file) {
    static const std::string kZip = "PK";
    static const std::map<std::string, std::string> kBeginnings = {
        {".cpk", kZip},  {".zip", kZip},    {".png", "\x89PNG"},         {".jpg", "\xFF\xD8"},
        {".gif", "GIF"}, {".webp", "RIFF"}, {".usm", "\x1A\x45\xDF\xA3"}};
    const auto known = kBeginnings.find(std::filesystem::path(file).extension());
    if (known == kBeginnings.end()) return true;
    std::string beginning(known->second.size(), 0);
    std::ifstream(file).read(beginning.data(), std::ssize(beginning));
    return beginning == known->second || (known->second != kZip && canBeShown(file));
}

// False: it was something else, and is gone.
bool keepIfSound(const std::string& file) {
    if (isOfItsKind(file)) return true;
    logLine("%s is something else", file.c_str());
    Files::get().removeFile(file);
    return false;
}

// A film is fetched again when it is needed; anything else has to go if it hides a newer file of the package.
bool isOutdated(const std::string& file) {
    if (file.ends_with(".usm")) return true;
    const Files& files = Files::get();
    const std::string packaged = files.getPackageFolder() + file;
    if (!files.exists(packaged)) return false; // files only: a downloaded folder may be a link to another disk
    return files.getLastModifiedData(packaged) > files.getLastModifiedData(ResourceHandler::getDownloadFilePath(file));
}

void removeOutdatedFiles(const std::vector<std::string>& listedFiles) {
    std::set<std::string> listed;
    for (const std::string& file : listedFiles) listed.insert(withoutSlash(file));
    for (const std::string folder : {"", "sound/", "still/"}) {
        for (const std::string& name : Files::get().list(ResourceHandler::getDownloadFilePath(folder))) {
            const std::string file = folder + name;
            if (!listed.contains(file) && isOutdated(file))
                Files::get().removeFile(ResourceHandler::getDownloadFilePath(file));
        }
    }
}

} // namespace

bool ResourceHandler::init() {
    downloader_ = FileDownloader::create();
    return true;
}

// Its transfers end with it, and whoever asked through it may be gone as well.
ResourceHandler::~ResourceHandler() {
    std::erase_if(downloadinglist, [this](const auto& entry) { return entry.second.handler == this; });
}

// ---- transfers --------------------------------------------------------------------------------------------

void ResourceHandler::prepare(const std::string& storagePath) {
    Files::get().removeFile(storagePath);
    ensureDirectoryPath(storagePath);
}

void ResourceHandler::reportProgress(const Progress& progress) {
    downloader_->onTaskProgress = [progress](const DownloadTask& task, int64_t, int64_t received, int64_t expected) {
        const double percent = expected > 0 ? received * 100.0 / expected : 0;
        if (progress) progress(task.requestUrl, task.storagePath, static_cast<float>(percent));
    };
}

void ResourceHandler::downloadFile(const std::string& path, Progress progress, Finished finished) {
    const std::string name = withoutSlash(path);
    if (!mayWrite(getDownloadFilePath(""), name)) {
        logLine("refused to download %s", name.c_str());
        if (finished) MainThread::run([finished, path] { finished(false, path); });
        return;
    }
    const bool review = UserAccInfoData::getInstance()->getReviewMode() != 0;
    const std::string url = hosts().download + (review ? "/sp/zelkora/review/" : "/sp/zelkora/real/") + name;
    const std::string storagePath = getDownloadFilePath(name);

    if (!isInsideDownloadList(path)) prepare(storagePath);
    reportProgress(progress);
    downloader_->onFileTaskSuccess = [path, finished](const DownloadTask& task) {
        const bool ok = keepIfSound(task.storagePath);
        if (isInsideDownloadList(path)) removeFromDownloadingList(path, ok);
        else if (finished) finished(ok, task.storagePath);
    };
    downloader_->onTaskError = [this, path](const DownloadTask& task, int code, int internalCode,
                                            const std::string& text) {
        if (isInsideDownloadList(path)) removeFromDownloadingList(path, false);
        else if (const Error error = error_) error(task, code, internalCode, text);
    };
    downloadinglist.emplace(path, Requester{this, std::move(finished)});
    downloader_->createDownloadFileTask(url, storagePath);
}

void ResourceHandler::downloadFileFromImages(const std::string& path, Progress progress, Finished finished) {
    const std::string name = withoutSlash(path);
    const std::string url = hosts().image + "/spn/games/zelkora/" + name;
    const std::string storagePath = getDownloadFilePath(name);
    const auto fail = [this](const DownloadTask& task, int code, int internalCode, const std::string& text) {
        if (const Error error = error_) error(task, code, internalCode, text);
    };
    if (!mayWrite(getDownloadFilePath(""), name)) {
        logLine("refused to download %s", name.c_str());
        MainThread::run([self = RefPtr<ResourceHandler>(this), fail, url, storagePath] {
            fail({url, storagePath, ""}, -1, 0, "no such file");
        });
        return;
    }
    prepare(storagePath);
    reportProgress(progress);
    downloader_->onFileTaskSuccess = [finished, fail](const DownloadTask& task) {
        if (!keepIfSound(task.storagePath)) fail(task, -1, 0, "something else");
        else if (finished) finished(true, task.storagePath);
    };
    downloader_->onTaskError = fail;
    downloader_->createDownloadFileTask(url, storagePath);
}

bool ResourceHandler::isInsideDownloadList(const std::string& path) { return downloadinglist.contains(path); }

void ResourceHandler::removeFromDownloadingList(const std::string& path, bool ok) {
    // Taken out first: a callback may ask for the same path again.
    const auto [first, last] = downloadinglist.equal_range(path);
    std::vector<Finished> waiting;
    for (auto entry = first; entry != last; ++entry) waiting.push_back(std::move(entry->second.finished));
    downloadinglist.erase(first, last);
    for (const Finished& finished : waiting) {
        if (finished) finished(ok, path);
    }
}

// ---- unpacking and clearing -----------------------------------------------------------------------------------

bool ResourceHandler::unzipFile(const std::string& zipPath) {
    const bool isInFolder = zipPath.starts_with(getDownloadFilePath(""));
    const std::string fullPath = isInFolder ? zipPath : getDownloadFilePath(zipPath);
    const std::string folder = fullPath.substr(0, fullPath.rfind('/') + 1);

    ZipMemory zip;
    if (!zip.open(Files::get().read(fullPath))) return false;
    bool complete = true;
    for (const std::string& name : zip.getNames()) {
        const bool isFolder = name.ends_with('/');
        if (!mayWrite(folder, isFolder ? name.substr(0, name.size() - 1) : name)) continue;
        const std::string target = folder + name;
        ensureDirectoryPath(target);
        if (isFolder) continue;
        const ByteBuffer content = zip.read(name);
        complete = !content.isNull() && Files::get().write(target, content.text()) && complete;
    }
    if (complete) Files::get().removeFile(fullPath);
    return complete;
}

bool ResourceHandler::removeFilesInDirectory(const std::string& folder) {
    if (!folder.empty() && !folder.ends_with('/')) return false;
    return Files::get().removeForce(folder);
}

// The next login fetches them again. The database and its journals lie between them and stay.
void ResourceHandler::removeAllDownloadFiles() {
    const std::string folder = getDownloadFilePath("");
    for (const std::string& name : Files::get().list(folder)) {
        if (mayWrite(folder, name)) Files::get().removeForce(folder + name);
    }
    SQLHandler::setDataVersion(kNoVersion);
}

void ResourceHandler::storeDataVersion(const std::string& version, const std::vector<std::string>& listedFiles) {
    const std::string before = SQLHandler::getVersionCode("dataVersion");
    // First the files: who is interrupted has the old version, and comes here again.
    if (before != version && before != kNoVersion) removeOutdatedFiles(listedFiles);
    CpkManager::getInstance()->uncacheAll(); // those that are bound are older than the files
    SQLHandler::setDataVersion(version);
}
