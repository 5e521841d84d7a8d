#pragma once

#include "engine/event/event.h"

#include <functional>
#include <memory>
#include <string>

// Loads texture atlases into the engine's caches and remembers what it loaded.
class PTSManager {
public:
    enum Result { kLoaded = 0, kNotFound = 1, kNoAtlas = 2, kAlreadyLoading = 3 };
    using Completion = std::function<void(const std::string& fileName, int result)>;

    static PTSManager* getInstance();
    // Waits for the loader thread; frames and textures go.
    static void destroy();

    // At once, and only from a bound archive. It stays until `allRemove`.
    bool load(const std::string& fileName);
    // Read and decoded in the background, wherever the file lies. Tells the completion first, then
    // dispatches EventPTSLoadFinish; both at once when there is nothing to load.
    void loadAsync(const std::string& fileName, Completion completion = nullptr);
    // Files loaded in the background.
    bool cacheCheck(const std::string& fileName) const;     // loaded, and still in the caches
    void removeWithName(const std::string& fileName);       // its frames
    void removeWithName(const std::string& fileName, bool); // and its texture
    void allRemove();
    void allRemove(bool);

private:
    struct Impl;
    PTSManager();
    ~PTSManager();

    static PTSManager* pInstance;
    std::unique_ptr<Impl> impl_;
};

class EventPTSLoadFinish : public EventCustom {
public:
    static const char* const EventType;
    static EventPTSLoadFinish* create(const std::string& fileName, int result);

    const std::string& getFileName() const { return fileName_; }
    int getResult() const { return result_; }

private:
    EventPTSLoadFinish(const std::string& fileName, int result);

    std::string fileName_;
    int result_;
};
