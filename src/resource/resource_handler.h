#pragma once

#include "engine/base/ref.h"
#include "platform/file_downloader.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

// The download folder, which is the game's writable one: its paths, and what fills and empties it.
class ResourceHandler : public Ref {
public:
    // ---- paths ----------------------------------------------------------------------------------
    // A "/" in front of the path doesn't count; "" is the folder itself, ending in "/".
    static std::string getDownloadFilePath(const std::string& path);
    static bool isDownloadedFileExist(const std::string& path);
    static bool createDirectory(const std::string& path);
    static void ensureDirectoryPath(const std::string& filePath); // every missing folder on the way

    static bool removeFilesInDirectory(const std::string& folder);
    // All but the database. Bound archives stay readable.
    static void removeAllDownloadFiles();
    // After all listed files have come. Films are in no list: each is fetched when it is needed, after a change anew.
    static void storeDataVersion(const std::string& version, const std::vector<std::string>& listedFiles);

    // ---- transfers --------------------------------------------------------------------------------
    using Progress = std::function<void(const std::string& url, const std::string& storagePath, float percent)>;
    using Finished = std::function<void(bool ok, const std::string& path)>;
    using Error = std::function<void(const DownloadTask&, int code, int internalCode, const std::string& text)>;

    static ResourceHandler* create() { return createObject<ResourceHandler>(); }
    virtual bool init();
    ~ResourceHandler() override;

    void downloadFile(const std::string& path, Progress progress, Finished finished);
    void downloadFileFromImages(const std::string& path, Progress progress, Finished finished);
    virtual Error getErrorCallback() const { return error_; }
    virtual void setErrorCallback(Error error) { error_ = std::move(error); }

    static bool isInsideDownloadList(const std::string& path);
    static void removeFromDownloadingList(const std::string& path, bool ok);

    // Beside itself; the zip is deleted when all of it has been unpacked.
    static bool unzipFile(const std::string& zipPath);

private:
    void prepare(const std::string& storagePath);
    void reportProgress(const Progress& progress);

    std::shared_ptr<FileDownloader> downloader_;
    Error error_;
};
