#pragma once

#include "adv/script/lua_helper.h"
#include "adv/script/lua_stack.h"
#include "engine/app/script_engine.h"
#include "engine/node/node.h"
#include "resource/event.h"
#include "resource/process.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

class AdvEngineImpl;

// Plays the script of one story at a time: `initialize` loads it, `startAdv` lets it run frame by frame, `stopLua`
// ends it. One Lua state with the common scripts serves all stories. It is also the director's script engine.
//
// A step that fails shows the alert "Lua_Error" and is tried once more; then the story counts as not loaded.
class AdvEngine : public ScriptEngine {
public:
    static AdvEngine* share(); // a new one takes the director's slot
    static void deleter();     // not while a script runs

    // ---- a story (adv_engine.cpp) ---------------------------------------------------------------
    bool initialize(const std::string& scriptPath);
    // The story also has to define this function and, if it is called, answer true.
    bool initWithCheckFunc(const std::string& scriptPath, const std::string& checkFunction, bool call);
    bool loadResource(); // the script names its files to `ADVSpriteManager`
    void startAdv();
    void startAdv(const std::string& scriptPath, const std::string& unused); // loads, without calling `advStart`
    virtual void update(float seconds);
    void stopLua();
    bool isRunning() const { return running_; }
    // The next stop dispatches this event, with the script's end status.
    void setEndEventName(const Events::Event<bool>& name) { endEventName_ = name; }

    // Where the script's nodes go; they are taken away when it stops. Not held.
    bool setRenderNode(Node* node);
    Node* getCurrScene() const { return renderNode_; }
    bool addChild(Node* node);
    bool addChild(Node* node, int zOrder);
    bool addChild(Node* node, int zOrder, int tag);
    bool setAddNodeItem(Node* node) { return addChild(node); }

    // ---- calls into the scripts -----------------------------------------------------------------
    bool DoLuaFile(const std::string& path);
    std::string GetLuaError() const { return helper_ ? helper_->GetErr() : ""; }
    LuaHelper* getLuaHelper() const { return helper_.get(); } // null before the first story
    bool ReloadLuaFiles(const std::string& mode);             // "Load" or "All"
    void callFunctionInterrupt(const std::string& first, const std::string& second);
    // False, after the alert, when the function fails.
    bool call(const std::string& function, const LuaFuncParam& arguments, LuaFuncParam* results, int resultCount);
    // False, after the alert, unless it answers true; with false it answers the text of the alert.
    bool callExpectingTrue(const std::string& function, const LuaFuncParam& arguments);
    bool callOrReload(const std::string& function, const LuaFuncParam& arguments);
    void WaitInputOnError(const std::string& source, const std::string& message);

    // ---- the handlers that scripts have registered (adv_engine_events.cpp) ----------------------
    int getScriptType() override;
    void removeScriptObjectByObject(Ref* object) override;
    void removeScriptHandler(int handler) override;
    int reallocateScriptHandler(int handler) override;
    int executeString(const char* code) override;
    int executeScriptFile(const char* file) override;
    int executeGlobalFunction(const char* function) override;
    int sendEvent(ScriptEvent* event) override;
    bool handleAssert(const char* message) override { return false; }
    void setCalledFromScript(bool called) override {}
    bool isCalledFromScript() override { return false; }
    int executeEventWithArgs(int handler, const std::vector<Ref*>& arguments) override;
    bool parseConfig(int type, const std::string& text) override { return false; }

    virtual void addSearchPath(const std::string& path);
    virtual void addLuaLoader(LuaStack::Loader loader);
    virtual int executeNodeEvent(Node* node, int action) { return 0; }
    virtual int executeMenuItemEvent(Node* item) { return 0; }
    virtual int executeNotificationEvent(int observerHandler, const std::string& name);
    virtual int executeCallFuncActionEvent(int handler, Node* target);
    virtual int executeSchedule(int handler, float seconds);
    virtual int executeLayerTouchesEvent(Node* layer, int eventType) { return 0; }
    virtual int executeLayerTouchEvent(Node* layer, int eventType) { return 0; }
    virtual int executeLayerKeypadEvent(Node* layer, int eventType) { return 0; }
    virtual int executeAccelerometerEvent(Node* layer) { return 0; }
    virtual int executeEvent(int handler, const std::string& name, Ref* object = nullptr);
    virtual int handleEvent(const ScriptEvent& event);
    virtual int handleEvent(const ScriptEvent& event, int resultCount, const LuaStack::ReadResults& read);
    virtual bool executeAssert(bool condition, const char* message) { return false; }
    virtual void callEvent(Ref* event) {}

private:
    AdvEngine();
    ~AdvEngine() override;

    bool AdvEngineInitialize();
    bool runCommonScripts();
    bool runExpectingTrue(const std::string& path, const LuaFuncParam& arguments);
    bool expectTrue(bool ran, const LuaFuncParam& results);
    bool callEndFunctions();
    void dropStory();

    static inline AdvEngine* instance_ = nullptr;
    RefPtr<LuaStack> stack_;
    std::unique_ptr<LuaHelper> helper_;
    Node* renderNode_ = nullptr;
    std::string scriptPath_;
    RefPtr<AdvEngineImpl> node_;
    bool running_ = false;
    std::vector<RefPtr<Node>> addedNodes_;
    std::optional<Events::Event<bool>> endEventName_;
    ProcessManager processes_;
    bool needsFirstInitialization_ = true;
};

inline AdvEngine* getAdvEngine() { return AdvEngine::share(); }
