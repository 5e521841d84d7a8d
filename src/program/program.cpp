#include "program/program.h"

#include "adv/script/adv_engine.h"
#include "app/game_app.h"
#include "engine/app/player_script.h"
#include "engine/engine.h"
#include "net/web_api.h"
#include "platform/platform.h"
#include "platform/transfer.h"
#include "program/data_folder.h"
#include "program/options.h"
#include "program/register_screens.h"
#include "program/steps/agreement.h"
#include "program/steps/home_steps.h"
#include "program/steps/leftovers.h"
#include "program/steps/shop_steps.h"
#include "program/steps/shopkeeper.h"
#include "program/steps/stories.h"
#include "program/steps/traveller.h"
#include "program/steps/wanderer.h"
#include "resource/hosts.h"
#include "server/server.h"
#include "server/steps/script_steps.h"

#include <SDL_messagebox.h>

#include <chrono>
#include <cstdio>
#include <fstream>
#include <memory>
#include <stdexcept>
#include <thread>
#include <utility>

namespace {

// A phone sends the game to the background before it sleeps. A laptop only stands still, and what the game does on its
// return has to be made up for.
void passThroughBackground() {
    Application* app = Application::getInstance();
    app->applicationDidEnterBackground();
    app->applicationWillEnterForeground();
}

// In a window the frames follow the system's clock: thirty a second, never two to catch up.
// A script plays along; when it is through, the player goes on.
void runInWindow(Director* director, PlayerScript& script) {
    using Time = std::chrono::steady_clock;
    constexpr float kStoodStill = 0.5f;    // a frame that took longer counts as an ordinary one
    constexpr int64_t kShortestSleep = 60; // seconds that the time of day leaps: the steady clock sleeps, too
    auto last = Time::now();
    int64_t lastSecond = Clock::seconds();
    while (!director->isEnded() && director->getView()->pollEvents() && script.getFailure().empty()) {
        const auto now = Time::now();
        float dt = std::chrono::duration<float>(now - last).count();
        if (dt > kStoodStill) dt = director->getAnimationInterval();
        last = now;
        const int64_t second = Clock::seconds();
        if (second - lastSecond > kShortestSleep && !director->isPaused()) passThroughBackground();
        lastSecond = second;
        Transfer::obeyDelays(!script.isOver());
        script.update(dt);
        director->runFrame(dt);
        std::this_thread::sleep_until(now + std::chrono::duration<float>(director->getAnimationInterval()));
    }
}

// For whoever starts the next run where this one ended, also when it is killed.
void writeDownTime(const std::string& dataFolder) {
    static int64_t written = 0;
    if (std::exchange(written, Clock::seconds()) == Clock::seconds()) return;
    static std::ofstream file(dataFolder + "/script-time");
    file << written << std::endl;
}

// Off screen everything lives in game time, and no frame starts before the open work has come in.
void runOffscreen(Director* director, PlayerScript& script, const std::string& dataFolder,
                  const FrameRunner& runFrame) {
    constexpr double kWorkMustEndWithin = 30;
    director->setDrawing(false);
    Transfer::obeyDelays(true);
    while (!director->isEnded() && !script.isOver()) {
        if (!OpenWork::waitUntilDone(kWorkMustEndWithin)) return logLine("open work never ended");
        const float dt = director->getAnimationInterval();
        Clock::advance(dt);
        script.update(dt);
        writeDownTime(dataFolder);
        if (runFrame) runFrame(dt, script);
        else director->runFrame(dt);
    }
}

// Another server than our own, or the one that lives as long as the program.
std::unique_ptr<server::GameServer> openServer(const Options& options, std::string& address) {
    if (!options.server.empty()) {
        address = options.server;
        return nullptr;
    }
    server::Options serverOptions;
    serverOptions.data = options.data;
    serverOptions.hosts = options.hosts;
    serverOptions.clock = [] { return Clock::seconds(); };
    serverOptions.replacesDamagedAccounts = true;
    serverOptions.test = !options.script.empty();
    if (options.seed >= 0 || options.offscreen)
        serverOptions.seed = static_cast<uint32_t>(options.seed < 0 ? 1 : options.seed);
    auto own = std::make_unique<server::GameServer>(serverOptions);
    address = own->address();
    return own;
}

void addScriptSteps(const std::string& serverAddress) {
    server::addScriptSteps(serverAddress);
    Platform::addScriptSteps();
    addAgreementStep([serverAddress](auto take) { server::fetchAccount(serverAddress, std::move(take)); });
    addHomeSteps();
    addLeftoverSteps();
    addShopStep();
    addShopkeeperSteps();
    addStorySteps();
    addTravelStep();
    addWanderStep([serverAddress](const std::string& words) { server::changeNextAnswer(serverAddress, words); });
}

// Whoever clicked on an icon sees no terminal.
int refuseToStart(const std::string& reason) {
    std::fprintf(stderr, "%s\n", reason.c_str());
    if (!View::isOffscreen()) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Zelkora", reason.c_str(), nullptr);
    return 1;
}

constexpr const char* kAccountsAdvice =
    "\n\nEnd other programs that use this file, and make sure that you may write to it."
    "\nIf it is damaged, put back a copy, or move it away and begin anew.";

int play(const Options& options, const FrameRunner& runFrame) {
    std::string address;
    std::unique_ptr<server::GameServer> ownServer;
    try {
        ownServer = openServer(options, address);
    } catch (const std::runtime_error& error) {
        const std::string reason = error.what();
        const bool isAboutAccounts = reason.find("accounts.db") != std::string::npos;
        return refuseToStart(isAboutAccounts ? reason + kAccountsAdvice : reason);
    }
    const ServiceSettings& services = options.services;
    const auto orGameServer = [&](const std::string& host) { return host.empty() ? address : host; };
    hosts() = {address, orGameServer(services.downloadHost), orGameServer(services.imageHost),
               orGameServer(services.helpHost)};
    Platform::start({options.data, address, services.caFile, kVersion});
    addScriptSteps(address);
    registerScreens();

    PlayerScript script;
    if (!options.script.empty() && !script.load(options.script)) return 2;
    script.setShotsFolder(options.shots);

    GameApp app;
    app.initGLContextAttrs();
    Director* director = Director::getInstance();
    director->setView(View::create("Zelkora"));
    if (!director->getView() || !app.applicationDidFinishLaunching()) {
        std::fprintf(stderr, "The game could not open its picture.\n");
        return 1;
    }
    AdvEngine::share(); // becomes the director's script engine
    if (options.offscreen) runOffscreen(director, script, options.data, runFrame);
    else runInWindow(director, script);
    // A phone sends an app to the background before it ends it: that is where the game saves.
    if (!director->isPaused()) app.applicationDidEnterBackground();
    AdvEngine::deleter(); // a story that is still open ends unfinished
    FramePool::drain();
    WebApi::dropAllRequests();
    Platform::stop();
    if (script.hasPassed()) return 0;
    std::fprintf(stderr, "%s\n", script.getFailure().c_str());
    return 1;
}

// The first touch of memory can cost more than the picture that is put there. What the large pictures of the caravan
// need is touched before the window opens, and not in the middle of a frame.
void warmUpMemory() {
    constexpr size_t kNeeded = 160 << 20, kPage = 4096;
    const std::unique_ptr<volatile char[]> memory(new char[kNeeded]);
    for (size_t place = 0; place < kNeeded; place += kPage) memory[place] = 0;
}

std::string findObstacle(const Options& options) {
    if (!Files::get().folderExists(Options::packageFolder() + "/fonts"))
        return "The game's pictures and sounds are missing: ./play makes them.";
    return claimDataFolder(options.data);
}

} // namespace

// Read by jemalloc: pages are large, and what is freed is kept for the next picture, in one arena for all threads.
extern "C" {
const char* malloc_conf = "thp:always,narenas:1,dirty_decay_ms:-1,oversize_threshold:0";
}

int runProgram(int count, char** words, const FrameRunner& runFrame) {
    const Options options = Options::parse(count, words);
    if (!options.complaint.empty()) {
        std::fprintf(stderr, "%s\n\n%s", options.complaint.c_str(), Options::kHelp);
        return 2;
    }
    if (options.help) {
        std::fputs(Options::kHelp, stdout);
        return 0;
    }
    options.apply();
    if (const std::string obstacle = findObstacle(options); !obstacle.empty()) return refuseToStart(obstacle);
    warmUpMemory();
    return play(options, runFrame);
}
