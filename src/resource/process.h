#pragma once

#include <functional>
#include <list>
#include <memory>
#include <vector>

// Long work in small steps, one a frame, on the main thread. A killed process hands over to its
// follow-up.
class Process {
public:
    using Function = std::function<void(Process*)>;

    explicit Process(int type) : type_(type) {}
    virtual ~Process() = default;
    virtual void onAttach() {}
    virtual void onUpdate(float seconds) {}
    virtual void onInitialize() {} // before its first update
    virtual void kill() { dead_ = true; }
    virtual void togglePause() { paused_ = !paused_; }
    virtual void privateInitialize();
    virtual void privateUpdate(float seconds);

    void setUpdateCallback(Function function) { updateCallback_ = std::move(function); }
    // Once, in the first update at which the process is this old.
    void setTimeCallback(float time, Function function);
    void setFollowUp(std::shared_ptr<Process> process) { followUp_ = std::move(process); }
    const std::shared_ptr<Process>& getFollowUp() const { return followUp_; }

    int getType() const { return type_; }
    bool isDead() const { return dead_; }
    bool isActive() const { return active_; }
    bool isPaused() const { return paused_; }
    bool isAttached() const { return attached_; }
    void setAttached(bool attached) { attached_ = attached; }

private:
    friend class ProcessManager;
    struct Timed {
        float time;
        Function function;
    };

    std::shared_ptr<Process> followUp_;
    Function updateCallback_;
    std::vector<Timed> timed_;
    size_t nextTimed_ = 0;
    float elapsed_ = 0;
    int type_;
    bool dead_ = false;
    bool active_ = true;
    bool paused_ = false;
    bool needsInitialization_ = true;
    bool attached_ = false;
};

class ProcessManager {
public:
    ProcessManager() = default;
    ~ProcessManager();
    ProcessManager(const ProcessManager&) = delete;

    void attach(std::shared_ptr<Process> process);
    void detach(const std::shared_ptr<Process>& process);
    void allDetach();
    std::shared_ptr<Process> getProcess(int type) const; // the first of this type
    // Alive, or about to hand over to its follow-up.
    bool isProcessActive(int type) const;
    bool empty() const { return getCount() == 0; }
    size_t getCount() const;
    // What a process attaches to the end is reached in the same pass, unless the last one attached it.
    void update(float seconds);
    // With the frames, from now on.
    void onAutoUpdate();
    void offAutoUpdate();

private:
    void step(const std::shared_ptr<Process>& process, float seconds);
    void sweep();

    std::list<std::shared_ptr<Process>> processes_; // null where one was detached during a pass
    float timeScale_ = 1;
    int passes_ = 0;
    bool autoUpdate_ = false;
};
