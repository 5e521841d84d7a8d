/*
 * Starts transfers from the main thread's queue and brings their news back to the callbacks.
 * createDownloadFileTask only queues begin, which keeps the transfer's handle in transfers_ until
 * finish removes it. Progress goes through a shared record, so that many small steps become one
 * report.
 */
#include "platform/file_downloader.h"

#include "engine/base/main_thread.h"

#include <atomic>
#include <utility>

// However fast the bytes come in, one report a frame is enough.
struct FileDownloader::Progress {
    // The atomic ones pass between the transfer and the main thread; `reported` is used only in
    // reportProgress.
    std::atomic<int64_t> received = 0, expected = 0;
    std::atomic<bool> isOnItsWay = false;
    int64_t reported = 0;
};

std::shared_ptr<FileDownloader> FileDownloader::create() { return std::shared_ptr<FileDownloader>(new FileDownloader); }

FileDownloader::Task FileDownloader::createDownloadFileTask(const std::string& url, const std::string& storagePath,
                                                            const std::string& identifier) {
    auto task = std::make_shared<const DownloadTask>(DownloadTask{url, storagePath, identifier});
    // Held weakly, so a downloader let go before its turn starts nothing.
    MainThread::run([weak = weak_from_this(), task] {
        if (auto self = weak.lock()) self->begin(task);
    });
    return task;
}

void FileDownloader::begin(const Task& task) {
    Transfer::Request request;
    request.url = task->requestUrl;
    request.file = task->storagePath;

    auto done = [this, task](const Transfer::Reply& reply) { finish(task, reply); };
    auto moved = [weak = weak_from_this(), task, progress = std::make_shared<Progress>()](int64_t received,
                                                                                          int64_t expected) {
        progress->expected = expected;
        progress->received = received;
        // The numbers are stored first, so a report already queued picks up the newest ones.
        if (progress->isOnItsWay.exchange(true)) return;
        MainThread::run([weak, task, progress] {
            if (auto self = weak.lock()) self->reportProgress(task, *progress);
        });
    };
    transfers_[task] = Transfer::ask(std::move(request), std::move(done), std::move(moved));
}

void FileDownloader::reportProgress(const Task& task, Progress& progress) {
    // Cleared before reading: bytes that come in after the read then queue another report instead
    // of being lost.
    progress.isOnItsWay = false;
    const int64_t received = progress.received;
    // With 300 reported before and 1000 received, `now` is 700.
    const int64_t now = received - std::exchange(progress.reported, received);
    if (const auto report = onTaskProgress) report(*task, now, received, progress.expected);
}

void FileDownloader::finish(const Task& task, const Transfer::Reply& reply) {
    const auto held = shared_from_this(); // a report may let go of the downloader
    transfers_.erase(task);
    if (reply.isOk()) {
        // A copy is called, so the callback may replace itself while it runs.
        if (const auto report = onFileTaskSuccess) report(*task);
        return;
    }
    // A full answer of 404 gives code 404; a broken one gives -1 and the transfer's own error
    // text.
    const int code = reply.complete ? int(reply.status) : -1;
    const std::string text = reply.complete ? "the server answered " + std::to_string(reply.status) : reply.errorText;
    if (const auto report = onTaskError) report(*task, code, reply.error, text);
}
