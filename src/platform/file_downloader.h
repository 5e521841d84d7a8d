#pragma once

#include "platform/transfer.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>

struct DownloadTask {
    std::string requestUrl;
    std::string storagePath;
    std::string identifier;
};

// Fetches files off the main thread. A transfer begins after the running call has returned, so that the
// caller can make the folder and delete the old file first. The file appears under its name when it is
// whole. All running transfers report to the latest callbacks, on the main thread; letting go of the
// downloader ends them and their reports.
class FileDownloader : public std::enable_shared_from_this<FileDownloader> {
public:
    static std::shared_ptr<FileDownloader> create();

    using Task = std::shared_ptr<const DownloadTask>;
    Task createDownloadFileTask(const std::string& url, const std::string& storagePath,
                                const std::string& identifier = "");

    // Expected is 0 while the size is unknown.
    std::function<void(const DownloadTask&, int64_t now, int64_t received, int64_t expected)> onTaskProgress;
    std::function<void(const DownloadTask&)> onFileTaskSuccess;
    // Code -1: no connection, or cut off; else the HTTP status. The internal code is the library's.
    std::function<void(const DownloadTask&, int code, int internalCode, const std::string& text)> onTaskError;

private:
    struct Progress;
    FileDownloader() = default;
    void begin(const Task& task);
    void reportProgress(const Task& task, Progress& progress);
    void finish(const Task& task, const Transfer::Reply& reply);

    std::map<Task, Transfer::Handle> transfers_;
};
