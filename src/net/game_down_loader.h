/*
 * Interface of a downloader that reports through three callbacks: progress while data comes in,
 * one call for each file, and one for the end. Nothing is fetched until startDownLoad is called.
 * The state is a position in the list and a count of failures for the file at that position.
 */
#pragma once

#include "engine/base/ref.h"
#include "engine/base/weak.h"
#include "resource/resource_handler.h"

#include <functional>
#include <string>
#include <vector>

// Fetches a list of files, one after the other; zips are unpacked in their place. A file that fails is
// tried three times.
class GameDownLoader : public Ref {
public:
    using Progress =
        std::function<void(const std::string& url, const std::string& path, float filePercent, float totalPercent)>;
    using FileDone = std::function<void(bool ok, const std::string& path)>;
    using End = std::function<void(bool ok)>;

    // Progress and fileDone may be empty, and so may end: each is tested before it is called.
    static GameDownLoader* create(const std::vector<std::string>& files, Progress progress, FileDone fileDone,
                                  End end) {
        return createObject<GameDownLoader>(files, std::move(progress), std::move(fileDone), std::move(end));
    }
    // For a single file the end says all there is to say, so no callback for files is set.
    static GameDownLoader* create(const std::string& file, Progress progress, End end) {
        return create(std::vector<std::string>{file}, std::move(progress), nullptr, std::move(end));
    }
    ~GameDownLoader() override;
    virtual bool init(const std::vector<std::string>& files, Progress progress, FileDone fileDone, End end);

    // Starts at index_, not at the head of the list, so files already done are not fetched again.
    void startDownLoad() { onFileDownLoadStart(); } // the current file, from its start
    const std::vector<std::string>& getFiles() const { return files_; }
    int getCurrentDownLoadIndex() const;
    std::string getCurrentDownLoadFileName() const;
    // True while a file is left to fetch; false from the start for an empty list.
    bool checkDownLoad() const { return index_ < files_.size(); }
    void endDownLoad(bool ok);

private:
    static constexpr int kMostAttempts = 3;
    static constexpr float kRetryDelay = 1.5f; // seconds

    void onFileDownLoadStart();
    void progress(const std::string& url, const std::string& path, float filePercent);
    void onFinished(bool ok, const std::string& path);
    bool unpack();

    std::vector<std::string> files_;
    Progress progress_;
    FileDone fileDone_;
    End end_;
    // Number of files done, and so the place of the current one. It runs from 0 to files_.size(),
    // where the list is finished.
    size_t index_ = 0;
    RefPtr<ResourceHandler> handler_;
    int attempts_ = 0;
    // The download callbacks watch it before they touch this object. As the last member it is the
    // first to be destroyed.
    Lifeline alive_;
};
