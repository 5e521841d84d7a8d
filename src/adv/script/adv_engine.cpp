/*
 * Loads a story's Lua script, lets it run and ends it again. The first `initialize` builds the Lua
 * state and runs the common scripts; later stories reuse both. Loading sets `running_` and creates
 * the sprite and audio managers, `startAdv` attaches the process that gets the frames, and
 * `stopLua` asks the script for its end status before it drops nodes, managers and handlers. Calls
 * into Lua go through `helper_`; `call` and `expectTrue` turn a failure into an alert and false.
 */
#include "adv/script/adv_engine.h"

#include "adv/adv_audio_manager.h"
#include "adv/adv_sprite_manager.h"
#include "adv/adv_user_data.h"
#include "adv/script/adv_engine_impl.h"
#include "adv/script/lua_processes.h"
#include "adv/stage/coord_system.h"
#include "engine/engine.h"
#include "ui/enviroment_utils.h"

namespace {

constexpr const char* kGlobalsScript = "script/Common/ExplicitGlobals.luac";
constexpr const char* kMainScript = "script/Main/AdvMain.luac";
constexpr const char* kReloadScript = "script/Main/Reload.luac";
constexpr double kInitWidth = 320, kInitHeight = 480;
constexpr int kAnswerAndText = 2; // results

// An alert ends with what happens next.
constexpr const char* kWillRetry = "Reload OK__?";
constexpr const char* kWillGoOn = "Exit OK__?";
constexpr const char* kWillEnd = "End...";

// The second try runs only after a false first one, so a step that alerts on failure can alert
// twice.
template <class Step>
bool tryTwice(Step step) {
    return step() || step();
}

} // namespace

AdvEngine* AdvEngine::share() {
    if (!instance_) instance_ = new AdvEngine;
    return instance_;
}

void AdvEngine::deleter() {
    if (!instance_) return;
    // The end functions may call `share`, so `instance_` has to be set still; otherwise they would
    // make a second engine.
    instance_->stopLua();
    delete std::exchange(instance_, nullptr);
}

AdvEngine::AdvEngine() : node_(AdvEngineImpl::create(this)) {
    Director* director = Director::getInstance();
    director->setScriptEngine(this);
    CoordSystem::setWindowSize(director->getWinSize());
    CoordSystem::setResolutionSize(director->getView() ? director->getView()->getFrameSize() : director->getWinSize());
}

AdvEngine::~AdvEngine() {
    Director::getInstance()->setScriptEngine(nullptr);
    // Others may still hold the node, which knows this engine by a plain pointer, so its frames
    // and notifications end here.
    node_->shutDown();
    if (helper_) helper_->Close();
}

// ---- loading --------------------------------------------------------------------------------------

bool AdvEngine::AdvEngineInitialize() {
    // After a failed first try an old helper still works on the old state; it goes before the
    // stack is replaced.
    helper_ = nullptr;
    stack_ = LuaStack::create();
    if (!stack_) return false;
    helper_ = std::make_unique<LuaHelper>();
    helper_->SetLua(stack_->getLuaState());
    helper_->InitPrintFunc();

    // Not fatal: after the alert the main script is tried all the same.
    if (!helper_->DoFile(kGlobalsScript)) WaitInputOnError(GetLuaError(), kWillGoOn);
    return tryTwice([this] { return runCommonScripts(); });
}

// Both steps belong to one try, so an "advInit" that fails runs the main script again too. Its
// answers are dropped; it only has to run without an error.
bool AdvEngine::runCommonScripts() {
    return runExpectingTrue(kMainScript, {}) &&
           call("advInit", LuaFuncParam().Number(kInitWidth).Number(kInitHeight), nullptr, kAnswerAndText);
}

bool AdvEngine::initialize(const std::string& scriptPath) {
    if (needsFirstInitialization_ && !AdvEngineInitialize()) return false;
    // Stays true after a failure, so that the next story builds the state anew.
    needsFirstInitialization_ = false;
    // Has to come before the managers are created, for ending the previous story deletes them.
    stopLua();

    // Set before loading, because `stopLua` returns at once without it and a failed load has to be
    // cleaned up below.
    running_ = true;
    scriptPath_ = scriptPath;
    ADVSpriteManager::create();
    ADVAudioManager::create();
    addedNodes_.clear();

    const auto load = [this] { return callExpectingTrue("advLoad", LuaFuncParam().String(scriptPath_)); };
    // A failed "advLoad" is tried once more after a reload of "All". When the "Load" step itself
    // fails twice, that second way is not taken.
    const bool loaded = ReloadLuaFiles("Load") && (load() || (ReloadLuaFiles("All") && load()));
    if (!loaded) stopLua();
    processes_.allDetach();
    return loaded;
}

bool AdvEngine::initWithCheckFunc(const std::string& scriptPath, const std::string& checkFunction, bool callIt) {
    if (!initialize(scriptPath)) return false;
    // Looked up only now, as loading the story is what defines it. With `callIt` false its
    // existence is enough.
    bool accepted = helper_->searchFunction(checkFunction);
    if (accepted && callIt) {
        LuaFuncParam results;
        if (!call(checkFunction, {}, &results, kAnswerAndText)) return false;
        accepted = results.GetBool(0);
    }
    if (!accepted) stopLua();
    return accepted;
}

bool AdvEngine::ReloadLuaFiles(const std::string& mode) {
    return tryTwice([&] { return runExpectingTrue(kReloadScript, LuaFuncParam().String(mode)); });
}

bool AdvEngine::loadResource() {
    ADVUserData::share()->setDownload(true);
    const auto ask = [this](const char* function) {
        return tryTwice([&] { return call(function, LuaFuncParam().String(scriptPath_), nullptr, kAnswerAndText); });
    };
    return ask("InitLoadResource") && ask("userLoadResource");
}

// ---- playing --------------------------------------------------------------------------------------

void AdvEngine::startAdv() {
    // A second start would otherwise leave two update processes attached.
    processes_.allDetach();
    processes_.attach(std::make_shared<LuaUpdateProcess>(this));
    running_ = true;
    node_->scheduleUpdate();
}

void AdvEngine::startAdv(const std::string& scriptPath, const std::string&) {
    if (initialize(scriptPath)) node_->scheduleUpdate();
}

void AdvEngine::update(float seconds) {
    if (running_) processes_.update(seconds);
}

bool AdvEngine::setRenderNode(Node* node) {
    // The caller has to set another node, or null, before this one is destroyed; `addChild`
    // refuses nodes while it is null.
    renderNode_ = node;
    return true;
}

bool AdvEngine::addChild(Node* node) { return node && addChild(node, node->getLocalZOrder()); }

bool AdvEngine::addChild(Node* node, int zOrder) { return node && addChild(node, zOrder, node->getTag()); }

bool AdvEngine::addChild(Node* node, int zOrder, int tag) {
    // A node that contains the render node is refused, since adding it would close a loop in the
    // tree.
    if (!renderNode_ || !node || node->getParent() || renderNode_->isInside(node)) return false;
    // Every letter of a story passes through here: those that have been taken away needn't wait for its end.
    std::erase_if(addedNodes_, [](const RefPtr<Node>& added) { return !added->getParent(); });
    addedNodes_.emplace_back(node);
    renderNode_->addChild(node, zOrder, tag);
    return true;
}

// ---- stopping -------------------------------------------------------------------------------------

void AdvEngine::stopLua() {
    if (!running_) return;
    // Cleared first, so that a `stopLua` from within the end functions returns at once.
    running_ = false;
    node_->unscheduleUpdate();
    processes_.allDetach();

    // Asked while the story's nodes and managers still exist. Without a helper the status is
    // false.
    const bool endStatus = helper_ && callEndFunctions();
    dropStory();
    // The name is taken out before the dispatch: a listener may load the next story and set a new
    // one, which must survive.
    if (const auto event = std::exchange(endEventName_, {})) Stage::dispatch(*event, endStatus);
}

// Answers the end status.
bool AdvEngine::callEndFunctions() {
    LuaFuncParam status;
    if (!helper_->CallFunc("advEndStatus", &status, 1)) WaitInputOnError(GetLuaError(), kWillEnd);
    if (!helper_->CallFunc("advEnd", nullptr, 1)) WaitInputOnError(GetLuaError(), kWillEnd);
    return status.GetBool(0);
}

void AdvEngine::dropStory() {
    // The member is emptied first, so an `addChild` during the removal cannot change the vector
    // being walked.
    for (const auto& node : std::exchange(addedNodes_, {})) node->removeFromParent();
    ADVSpriteManager::deleter();
    ADVAudioManager::deleter();
    Director::getInstance()->getScheduler()->setTimeScale(1);
    if (!stack_) return;
    stack_->removeAllScriptHandlers(); // one that knows the node it belongs to would keep it for ever
    stack_->collectGarbage();
    stack_->collectGarbage(); // what the first round has finalized
}

// ---- calls into the scripts -----------------------------------------------------------------------

bool AdvEngine::DoLuaFile(const std::string& path) {
    if (helper_ && helper_->DoFile(path)) return true;
    logLine("DoluaFile: %s", GetLuaError().c_str());
    return false;
}

void AdvEngine::callFunctionInterrupt(const std::string& first, const std::string& second) {
    NotificationCenter::getInstance()->postNotification("resumeLua");
    callOrReload("setInterruptFunction", LuaFuncParam().String(first).String(second));
}

bool AdvEngine::call(const std::string& function, const LuaFuncParam& arguments, LuaFuncParam* results,
                     int resultCount) {
    if (!helper_) return false;
    if (helper_->CallFunc(function, results, resultCount, &arguments)) return true;
    WaitInputOnError(GetLuaError(), kWillRetry);
    return false;
}

bool AdvEngine::callOrReload(const std::string& function, const LuaFuncParam& arguments) {
    // This can alert three times: for the failed call, for a first failed reload and for the
    // second call.
    return call(function, arguments, nullptr, 0) || (ReloadLuaFiles("All") && call(function, arguments, nullptr, 0));
}

bool AdvEngine::callExpectingTrue(const std::string& function, const LuaFuncParam& arguments) {
    LuaFuncParam results;
    return helper_ && expectTrue(helper_->CallFunc(function, &results, kAnswerAndText, &arguments), results);
}

bool AdvEngine::runExpectingTrue(const std::string& path, const LuaFuncParam& arguments) {
    LuaFuncParam results;
    return helper_ && expectTrue(helper_->DoFile(path, &results, kAnswerAndText, &arguments), results);
}

bool AdvEngine::expectTrue(bool ran, const LuaFuncParam& results) {
    if (ran && results.GetBool(0)) return true;
    // May be null. A script that answers false and "no file" gets the alert "no file." with
    // "Reload OK__?" on the next line; without a reason only the latter is shown.
    const char* reason = results.GetString(1);
    WaitInputOnError(!ran ? GetLuaError() : reason ? reason : "", kWillRetry);
    return false;
}

void AdvEngine::WaitInputOnError(const std::string& source, const std::string& message) {
    const std::string text = source.empty() ? message : source + ".\r\n" + message;
    showMessageBox(EnviromentUtils::cutUTF8(text, LuaHelper::kLongestErrorText), "Lua_Error");
}
