/*
 * Loads atlases at once or on a loader thread, enters them into the engine's caches and keeps the
 * registered names per file, so that they can be checked and removed later. `loadAsync` queues a
 * `Load`; the loader thread decodes it and posts the entries to the main thread; there
 * `CreatePTSProcess` finds them on an update and enters them, and `LoadAsyncFinishProcess`
 * reports. The `Load` is shared by all these steps. A lock guards just the request queue and its
 * stop flag, so everything else belongs on the main thread.
 */
#include "animation/atlas/pts_manager.h"

#include "animation/atlas/atlas.h"
#include "engine/app/director.h"
#include "engine/base/main_thread.h"
#include "engine/event/event_dispatcher.h"
#include "engine/files/files.h"
#include "resource/cpk_manager.h"
#include "resource/process.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <thread>
#include <vector>

namespace {
enum ProcessType { kCreateProcess, kFinishProcess };

struct Entry {
    PTS::FrameList frames;
    RefPtr<PTS::ImageCustom> image;
    int format;
};
using Entries = std::vector<Entry>;

// What a file brought into the engine's caches.
struct CacheInfo {
    std::vector<std::string> textures;
    std::vector<std::string> frames;
};

// A load in the background. The entries are there once the loader thread is through with it.
struct Load {
    std::string fileName;
    PTSManager::Completion completion;
    // Unset means still being read. An empty list means read, but with nothing usable in it.
    std::optional<Entries> entries;
    int result = PTSManager::kLoaded;

    void createdCall(Entries read) { entries = std::move(read); }
};

// The entries that can be used. Any thread.
Entries readEntries(const std::string& fileName) {
    Entries entries;
    // The return value isn't needed: a missing or unreadable file leaves the list empty, and
    // `enter` turns that into `kNoAtlas`.
    PTS::createImageData(fileName, [&](PTS::FrameList frames, RefPtr<PTS::ImageCustom> image, int format) {
        if (image) entries.push_back({std::move(frames), std::move(image), format});
    });
    return entries;
}

FrameCache* frameCache() { return Director::getInstance()->getFrameCache(); }
TextureCache* textureCache() { return Director::getInstance()->getTextureCache(); }

void report(const Load& load) {
    if (load.completion) load.completion(load.fileName, load.result);
    Director::getInstance()->getEventDispatcher()->dispatchEvent(
        EventPTSLoadFinish::create(load.fileName, load.result));
}

// Reads and decodes one file after the other.
class LoaderThread {
public:
    LoaderThread() : thread_([this] { run(); }) {}
    ~LoaderThread() {
        {
            // Set under the lock, so that the change can't fall between the waiting thread's test
            // and its sleep, where the wake-up would be lost.
            std::lock_guard guard(lock_);
            stopped_ = true;
        }
        wake_.notify_one();
        // Waits until the file being read is through, however large it is.
        thread_.join();
    }

    void addLoadAsyncFile(std::shared_ptr<Load> load) {
        std::lock_guard guard(lock_);
        requests_.push_back({std::move(load), OpenWork::begin()});
        wake_.notify_one();
    }

private:
    struct Request {
        std::shared_ptr<Load> load;
        OpenWork::Token work;
    };

    void run() {
        while (auto request = waitForRequest()) {
            // Behind a shared pointer because the lambda's captures are const: the list can still
            // be moved out instead of copied. `request` lives to the end of the loop body, so its
            // work token is held until the result has been posted.
            const auto entries = std::make_shared<Entries>(readEntries(request->load->fileName));
            // The posted call owns its share of the `Load` and doesn't touch the manager, so it
            // may still run after the manager is gone.
            MainThread::run([load = std::move(request->load), entries] { load->createdCall(std::move(*entries)); });
        }
    }

    std::optional<Request> waitForRequest() {
        std::unique_lock guard(lock_);
        wake_.wait(guard, [this] { return stopped_ || !requests_.empty(); });
        // Stopping wins over waiting requests: with three files queued, none of the three is read
        // any more.
        if (stopped_) return std::nullopt;
        Request next = std::move(requests_.front());
        requests_.pop_front();
        return next;
    }

    std::mutex lock_;
    std::condition_variable wake_;
    std::deque<Request> requests_;
    bool stopped_ = false;
    // Last, because the thread starts in the constructor and uses the members above at once; they
    // must be built before it.
    std::thread thread_;
};
} // namespace

namespace PTS {
namespace {
// The key of a file in the cache.
struct HashString {
    // The key is the whole text and no digest, so two different names can't collide.
    static HashString createHash(const std::string& text) { return {text}; }
    auto operator<=>(const HashString&) const = default;

    std::string key;
};

// Waits for the loader thread, then has its entries put into the caches.
class CreatePTSProcess : public Process {
public:
    using Enter = std::function<int(const Entries&)>;
    CreatePTSProcess(std::shared_ptr<Load> load, Enter enter)
        : Process(kCreateProcess), load_(std::move(load)), enter_(std::move(enter)) {}

    void onUpdate(float) override {
        // Asks again on each update until the posted call has filled in the entries.
        if (!load_->entries) return;
        // The result goes into the shared `Load` before this process ends, since the follow-up
        // reports it from there.
        load_->result = enter_(*load_->entries);
        kill();
    }

private:
    std::shared_ptr<Load> load_;
    Enter enter_;
};

class LoadAsyncFinishProcess : public Process {
public:
    explicit LoadAsyncFinishProcess(std::shared_ptr<Load> load) : Process(kFinishProcess), load_(std::move(load)) {}

    void onUpdate(float) override {
        // Ends before reporting, as the completion is foreign code that may call the manager
        // again.
        kill();
        report(*load_);
    }

private:
    std::shared_ptr<Load> load_;
};
} // namespace
} // namespace PTS

struct PTSManager::Impl {
    using HashString = PTS::HashString;

    // Files are known by their full path; a name that only archives hold is its own.
    static HashString getKey(const std::string& name) { return HashString::createHash(Files::get().fullPath(name)); }
    // What `load` took out of an archive is kept apart from a loose file of that name.
    static HashString getArchiveKey(const std::string& name) { return HashString::createHash("cpk:" + name); }

    static bool exists(const std::string& fileName) {
        return CpkManager::getInstance()->isFileExist(fileName) || Files::get().exists(fileName);
    }

    // A record alone isn't enough, as others may have emptied the engine's caches: if a file
    // brought one texture and twenty frames and a single frame is gone, it counts as not cached
    // and is loaded again.
    bool isCached(const HashString& key) const {
        auto known = cache.find(key);
        if (known == cache.end()) return false;
        const auto& [textures, frames] = known->second;
        return std::all_of(textures.begin(), textures.end(),
                           [](auto& name) { return textureCache()->getTextureForKey(name); }) &&
               std::all_of(frames.begin(), frames.end(),
                           [](auto& name) { return frameCache()->getSpriteFrameByName(name); });
    }

    // Takes what it can: of three entries with one refused, two are recorded and the result is
    // `kLoaded`. Only when none gets in is it `kNoAtlas`, and an older record under the key then
    // stays as it was.
    int enter(const HashString& key, const Entries& entries) {
        CacheInfo info;
        for (auto& [frames, image, format] : entries) {
            if (!PTS::registPTSCache(frames, image, format)) continue;
            // The path is the key `registPTSCache` stores the texture under; `isCached` and
            // `forget` look it up by the same text.
            info.textures.push_back(image->getFilePath());
            for (auto& frame : frames) info.frames.push_back(frame->getName());
        }
        if (info.textures.empty()) return kNoAtlas;
        cache[key] = std::move(info);
        return kLoaded;
    }

    static void forget(const CacheInfo& info, bool withTextures) {
        for (auto& frame : info.frames) frameCache()->removeSpriteFrameByName(frame);
        if (!withTextures) return;
        for (auto& texture : info.textures) textureCache()->removeTextureForKey(texture);
    }

    // Looks under the full path, so it doesn't reach what `load` entered under its "cpk:" key. The
    // record goes even if the textures stay, so a second call for the file finds nothing.
    void remove(const std::string& fileName, bool withTextures) {
        auto known = cache.find(getKey(fileName));
        if (known == cache.end()) return;
        forget(known->second, withTextures);
        cache.erase(known);
    }

    // Covers the records of both `load` and `loadAsync`. Loads still under way aren't stopped and
    // enter their atlas afterwards.
    void removeAll(bool withTextures) {
        for (auto& [key, info] : cache) forget(info, withTextures);
        cache.clear();
    }

    void start(const std::shared_ptr<Load>& load, const HashString& key) {
        // Marked before the work is queued, so that a second request for the file meanwhile gets
        // `kAlreadyLoading`.
        loading.insert(key);
        if (!thread) thread = std::make_unique<LoaderThread>();
        thread->addLoadAsyncFile(load);

        const auto create = std::make_shared<PTS::CreatePTSProcess>(load, [this, key](const Entries& entries) {
            // Freed whatever `enter` returns; otherwise a failed file could never be requested
            // again.
            loading.erase(key);
            return enter(key, entries);
        });
        create->setFollowUp(std::make_shared<PTS::LoadAsyncFinishProcess>(load));
        processes.attach(create);
    }

    std::map<HashString, CacheInfo> cache;
    std::set<HashString> loading;
    ProcessManager processes;
    std::unique_ptr<LoaderThread> thread;
};

PTSManager* PTSManager::pInstance = nullptr;

PTSManager* PTSManager::getInstance() {
    if (!pInstance) pInstance = new PTSManager();
    return pInstance;
}

void PTSManager::destroy() {
    delete pInstance;
    pInstance = nullptr;
}

PTSManager::PTSManager() : impl_(std::make_unique<Impl>()) { impl_->processes.onAutoUpdate(); }

// The thread is joined first, which drops the requests still queued. Emptying the caches goes
// through the director, so it must still be there.
PTSManager::~PTSManager() {
    impl_->thread = nullptr;
    impl_->removeAll(true);
}

// Reads and decodes on the caller's thread. "a.pts" is kept as "cpk:a.pts" here but under its full
// path by `loadAsync`, so `cacheCheck` doesn't see it. A cached atlas is found before the archive
// is asked, so the archive needn't be bound any more.
bool PTSManager::load(const std::string& fileName) {
    const PTS::HashString key = Impl::getArchiveKey(fileName);
    if (impl_->isCached(key)) return true;
    if (!CpkManager::getInstance()->isFileExist(fileName) || PTS::getEXPType(fileName) != PTS::kPts) return false;
    return impl_->enter(key, readEntries(fileName)) == kLoaded;
}

// The tests run from cached through loading and missing to the wrong extension, and the first that
// fits decides. An existing "a.png" thus gives `kNoAtlas` without starting the thread.
void PTSManager::loadAsync(const std::string& fileName, Completion completion) {
    const PTS::HashString key = Impl::getKey(fileName);
    const auto load = std::make_shared<Load>(Load{fileName, std::move(completion), {}, kLoaded});
    if (impl_->isCached(key)) return report(*load);

    if (impl_->loading.contains(key)) {
        load->result = kAlreadyLoading;
    } else if (!Impl::exists(fileName)) {
        load->result = kNotFound;
    } else if (PTS::getEXPType(fileName) != PTS::kPts) {
        load->result = kNoAtlas;
    } else {
        return impl_->start(load, key);
    }
    // Runs before `loadAsync` returns, so callers must be ready for the completion by then.
    report(*load);
}

bool PTSManager::cacheCheck(const std::string& fileName) const { return impl_->isCached(Impl::getKey(fileName)); }
void PTSManager::removeWithName(const std::string& fileName) { impl_->remove(fileName, false); }
// The flag's value isn't read; passing one merely picks the overload that drops the textures too.
void PTSManager::removeWithName(const std::string& fileName, bool) { impl_->remove(fileName, true); }
void PTSManager::allRemove() { impl_->removeAll(false); }
void PTSManager::allRemove(bool) { impl_->removeAll(true); }

const char* const EventPTSLoadFinish::EventType = "EventPTSLoadFinish";

EventPTSLoadFinish::EventPTSLoadFinish(const std::string& fileName, int result)
    : EventCustom(EventType), fileName_(fileName), result_(result) {}

EventPTSLoadFinish* EventPTSLoadFinish::create(const std::string& fileName, int result) {
    auto* event = new EventPTSLoadFinish(fileName, result);
    event->autorelease();
    return event;
}
