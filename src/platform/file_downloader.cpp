#include "platform/file_downloader.h"

#include "engine/base/main_thread.h"

#include <mutex>
#include <utility>

namespace {
constexpr long kOk = 200;

// However fast the bytes come in, one report a frame is enough.
struct LatestProgress {
    std::mutex lock;
    bool isReporting = false;
    int64_t received = 0;
    int64_t expected = 0;
    int64_t reported = 0;
};
} // namespace

std::shared_ptr<FileDownloader> FileDownloader::create() { return std::shared_ptr<FileDownloader>(new FileDownloader); }

FileDownloader::Task FileDownloader::createDownloadFileTask(const std::string& url, const std::string& storagePath,
                                                            const std::string& identifier) {
    auto task = std::make_shared<const DownloadTask>(DownloadTask{url, storagePath, identifier});
    MainThread::run([weak = weak_from_this(), task] {
        if (auto self = weak.lock()) self->begin(task);
    });
    return task;
}

void FileDownloader::begin(const Task& task) {
    Transfer::Request request;
    request.url = task->requestUrl;
    request.file = task->storagePath;

    auto done = [weak = weak_from_this(), task, work = OpenWork::begin()](Transfer::Reply reply) {
        MainThread::run([weak, task, reply = std::move(reply)] {
            if (auto self = weak.lock()) self->finish(task, reply);
        });
    };
    auto progress = [weak = weak_from_this(), task, latest = std::make_shared<LatestProgress>()](int64_t received,
                                                                                                 int64_t expected) {
        std::lock_guard guard(latest->lock);
        latest->received = received;
        latest->expected = expected;
        if (std::exchange(latest->isReporting, true)) return;
        MainThread::run([weak, task, latest] {
            std::unique_lock guard(latest->lock);
            latest->isReporting = false;
            const int64_t received = latest->received, expected = latest->expected;
            const int64_t now = received - std::exchange(latest->reported, received);
            guard.unlock();
            auto self = weak.lock();
            if (!self || !self->onTaskProgress) return;
            const auto report = self->onTaskProgress; // may replace itself
            report(*task, now, received, expected);
        });
    };
    transfers_[task] = Transfer::start(std::move(request), std::move(done), std::move(progress));
}

void FileDownloader::finish(const Task& task, const Transfer::Reply& reply) {
    transfers_.erase(task);
    if (reply.complete && reply.status == kOk) {
        if (const auto report = onFileTaskSuccess) report(*task);
        return;
    }
    const int code = reply.complete ? int(reply.status) : -1;
    const std::string text = reply.complete ? "the server answered " + std::to_string(reply.status) : reply.errorText;
    if (const auto report = onTaskError) report(*task, code, reply.error, text);
}
