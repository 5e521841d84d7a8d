/*
 * Runs the real game inside a test, without showing a window, against a game server of its own.
 * The constructor fixes time zone, clock, folders and random seed, starts the server and then the
 * program; the destructor takes them down the other way round. Game time moves only when the test
 * runs frames or skips ahead, and before each frame open background work is waited for, so a run
 * does not depend on the speed of the machine. Requests, taps and logins are built on the same
 * waiting methods, runUntil and settle.
 */
#include "tests/support/game.h"

#include "app/game_app.h"
#include "data/database_manager.h"
#include "data/sql_create_table_handler.h"
#include "data/sql_handler.h"
#include "engine/app/player_script.h"
#include "engine/engine.h"
#include "manager/game_state_link.h"
#include "net/requests.h"
#include "net/sdk/pellora_zymo3_manager.h"
#include "platform/platform.h"
#include "platform/transfer.h"
#include "resource/hosts.h"
#include "ui/layers/dialog.h"
#include "ui/layers/overlays.h"
#include "ui/screens.h"

#include <sqlite3.h>
#include <unistd.h>

#include <filesystem>
#include <future>
#include <sstream>
#include <stdexcept>

namespace fs = std::filesystem;
using json11::Json;

namespace {

constexpr float kFrame = 1.f / 30;
constexpr double kWorkMustEndWithin = 120; // real seconds

Director* director() { return Director::getInstance(); }

Scene* emptyScene(const std::string& name) {
    Scene* scene = Scene::create();
    scene->setName(name);
    return scene;
}

void registerEmptyScreens() {
    // Clears the whole table first, so no entry from elsewhere remains. The scenes hold nothing
    // but a name, which is how a test sees through getSceneName where the game wanted to go.
    Screens& table = screens() = {};
    table.launch = [] { return emptyScene("Stage"); };
    table.title = [](bool) { return emptyScene("TitleScene"); };
    table.home = [] { return emptyScene("HomeScene"); };
    table.map = [](bool, bool) { return emptyScene("MapScene"); };
    table.download = [](auto, auto, auto, bool) { return emptyScene("DownloadScene"); };
    table.caravanExpGauge = [] { return Node::create(); };
    table.fetchOpeningMovie = [] {};
    table.fetchEndingMovie = [](int, int) {};
    table.resetMapView = [] {};
}

// View, caches and plug-ins are there once in a process, as in the game.
void launchOnce() {
    // A later game in the same process finds the application there and goes on with it; endProgram
    // has to clear what the last game left behind.
    if (Application::getInstance()) return;
    auto app = std::make_unique<GameApp>();
    app->initGLContextAttrs();
    if (!app->applicationDidFinishLaunching()) throw std::runtime_error("the game has no picture");
    director()->setDrawing(false);
    WebApi::initZymo3CoreInstance(nullptr);
    static const auto kRunning = std::move(app); // ends before all that it has brought to life
}

template <class T>
int countInside(const Node* node) {
    // Counts the node itself as well as everything below it.
    int count = dynamic_cast<const T*>(node) ? 1 : 0;
    for (const auto& child : node->getChildren()) count += countInside<T>(child);
    return count;
}

std::string emptyFolder() {
    // The process id keeps tests that run side by side out of each other's folders.
    const fs::path folder = fs::temp_directory_path() / ("test-game-" + std::to_string(getpid()));
    fs::remove_all(folder);
    return folder;
}

Json replyOf(const TestGame::Outcome& outcome) {
    // For callers that cannot go on without a good reply: a refusal becomes an exception with its
    // code and message.
    if (!outcome.ok) throw std::runtime_error("refused with " + std::to_string(outcome.code) + ": " + outcome.message);
    return outcome.reply;
}

} // namespace

TestGame::TestGame(Hosts served) : TestGame(emptyFolder(), served) {}

TestGame::TestGame(std::string dataFolder, Hosts served) : folder(std::move(dataFolder)) {
    fs::create_directories(folder + "/files");
    // In this notation the sign is reversed: JST-9 means nine hours ahead of UTC. The zone is set
    // before the start time is parsed.
    setenv("TZ", "JST-9", 1);
    tzset();
    Clock::startFrom(Clock::parse("2026-01-01T10:00:00"));
    View::setOffscreen(true);
    Transfer::obeyDelays(true);
    Files::get().setPackageFolder(fs::absolute("build/content"));
    Files::get().setWritableFolder(folder + "/files/");

    server::Options options;
    options.data = folder;
    if (served == kEmptyHosts) options.hosts = folder + "/hosts";
    options.master = "content/master";
    options.seed = 1;
    // The server reads the game's clock, so skipping time in a test moves both sides together.
    options.clock = Clock::seconds;
    options.test = true;
    server_ = std::make_unique<server::GameServer>(options);
    // The address is asked for once the server is up, and the program started below needs it.
    const std::string address = getAddress();
    hosts() = {address, address, address, address};
    registerEmptyScreens();
    startProgram();
    // Seeded after the start, because only the first game in a process goes through the launch.
    // Any chance used up there then makes no difference to the test.
    Chance::seed(1);
}

TestGame::~TestGame() {
    // The program ends while its server is still there. The folder is deleted last, even one that
    // the caller named.
    endProgram();
    server_.reset();
    fs::remove_all(folder);
}

void TestGame::startProgram() {
    Platform::start({.dataFolder = folder, .server = getAddress(), .caFile = ""});
    launchOnce();
    SQLCreateTableHandler::initDataBase();
    SQLHandler::getUserData();
}

void TestGame::endProgram() {
    WebApi::dropAllRequests();
    // No request may outlive the platform that carries it, so they are dropped before it stops.
    Platform::stop();
    PelloraZymo3Manager::getSharedInstance()->removeAllAdapter();
    director()->replaceScene(emptyScene("Stage"));
    // Runs at least one frame, in which the change of scene can begin, then goes on until the old
    // scene has left.
    do director()->runFrame(kFrame);
    while (director()->isInTransition());
    // The frames just run may have asked for something new.
    WebApi::dropAllRequests();

    // Managers, database and user data go after the old scene, whose nodes could still use them
    // while leaving.
    resetStateManagers();
    DatabaseManager::getInstance()->close();
    UserData::releaseInstance();
    auto* account = UserAccInfoData::getInstance();
    // The account object is kept between games, unlike the user data, so these values are set back
    // by hand.
    account->setReviewMode(0);
    account->setServerDomain("");
    FramePool::drain();
}

// ---- the player -------------------------------------------------------------------------------------

void TestGame::chooseAccount(const std::string& name) {
    askServer("test/account", name);
    const RefPtr<Zymo3CallbackAdapter> adapter = Zymo3CallbackAdapter::create();
    // Shared with the handlers, so an answer after this method has ended still has a place to go.
    // 0 means no answer yet, 1 certified, and anything else is thrown as a failure.
    const auto result = std::make_shared<long>(0);
    adapter->certification = adapter->coreError = [result](long code) { *result = code; };
    PelloraZymo3Manager::getSharedInstance()->addAdapter(adapter);
    WebApi::getZymo3CoreInstance()->certificateUser();
    runUntil([&] { return *result != 0; });
    PelloraZymo3Manager::getSharedInstance()->removeAdapter(adapter);
    if (*result != 1) throw std::runtime_error("not certified: " + std::to_string(*result));
}

Json TestGame::logIn(const std::string& account) {
    chooseAccount(account);
    return logInAgain();
}

Json TestGame::logInAgain() {
    // The master data is asked for after the login, and a refusal of either throws. The caller
    // gets the reply to the login.
    const Json reply = replyOf(ask(LoginAPI::create()));
    replyOf(ask(GetMasterAPI::create()));
    return reply;
}

// Folder and server stay as they are, so the program finds its saved data again, as after closing
// and reopening the game.
void TestGame::restart() {
    endProgram();
    startProgram();
}

// ---- time -------------------------------------------------------------------------------------------

void TestGame::runFrames(int count) {
    for (int frame = 0; frame < count; ++frame) {
        // This limit is in real seconds, while all others here count game time. It ends a test
        // whose background work hangs.
        if (!OpenWork::waitUntilDone(kWorkMustEndWithin)) throw std::runtime_error("open work never ended");
        Clock::advance(kFrame);
        director()->runFrame(kFrame);
    }
}

// Rounds to whole frames: 1 second gives 30, and 0.01 gives none.
void TestGame::runSeconds(double seconds) { runFrames(static_cast<int>(std::lround(seconds / kFrame))); }

void TestGame::runUntil(const std::function<bool()>& isSo, double mostSeconds) {
    // The condition is tested first, so one that already holds runs no frame. On a timeout the
    // exception describes the screen.
    for (double waited = 0; !isSo(); waited += kFrame) {
        if (waited > mostSeconds) throw std::runtime_error("waited in vain; " + PlayerScript::describeScreen());
        runFrames();
    }
}

void TestGame::settle() {
    const auto isCalm = [] { return !WebApi::isAnyUnderWay() && !director()->isInTransition(); };
    do {
        runUntil(isCalm);
        runFrames(); // a change of scenes begins in the frame after it was asked for
    } while (!isCalm());
}

// Moves the clock without a frame: dates and server time jump, but actions and timers on the
// screen do not advance.
void TestGame::skip(double seconds) { Clock::advance(seconds); }

// ---- requests and the server --------------------------------------------------------------------------

TestGame::Outcome TestGame::ask(WebApi* request) {
    // The handlers share the outcome, as the request may keep them longer than this call lasts.
    const auto outcome = std::make_shared<Outcome>();
    request->setJsonResponseHandler([outcome](Json reply) {
        outcome->ok = true;
        outcome->reply = reply;
    });
    request->setErrorMsgHandler([outcome](long code, std::string message, long subCode) {
        *outcome = {false, Json(), code, message, subCode};
    });
    request->send();
    // Waits for more than the reply: requests and scene changes that follow from it are finished
    // too when the outcome is returned.
    settle();
    return *outcome;
}

std::string TestGame::askServer(const std::string& path, const std::string& body) {
    Transfer::Request request;
    request.url = getAddress() + "/" + path;
    // Names the device, so the server can tell whose request it is.
    request.headers = {WebApi::getZymo3CoreInstance()->getCertificationDeviceuidHeader()};
    request.body = body;
    request.post = true;
    const auto answer = std::make_shared<std::promise<Transfer::Reply>>();
    const auto transfer = Transfer::start(request, [answer](Transfer::Reply reply) { answer->set_value(reply); });
    // Blocks the calling thread with no frame run and no game time passed, so the reply has to be
    // delivered without the frame loop.
    const Transfer::Reply reply = answer->get_future().get();
    if (reply.status != 200) throw std::runtime_error(path + " " + body + ": " + reply.body + reply.errorText);
    return reply.body;
}

void TestGame::setServer(const std::string& switches) { askServer("test/server", switches); }

std::vector<Json> TestGame::getServerLog(const std::string& path) {
    std::vector<Json> requests;
    std::istringstream log(askServer("test/log"));
    // The log holds one JSON object on each line; an empty path keeps them all.
    for (std::string line, error; std::getline(log, line);) {
        const Json request = Json::parse(line, error);
        if (path.empty() || request["path"].string_value() == path) requests.push_back(request);
    }
    return requests;
}

// ---- the screen -------------------------------------------------------------------------------------

std::string TestGame::getSceneName() const { return director()->getRunningScene()->getName(); }

bool TestGame::shows(const std::string& text) const { return PlayerScript::findText(text) != nullptr; }

int TestGame::countDialogs() const { return countInside<Dialog>(director()->getRunningScene()); }

int TestGame::countLoadingLayers() const { return countInside<LoadingLayer>(director()->getRunningScene()); }

void TestGame::tapButton(const std::string& layerName) {
    Node* button = nullptr;
    // The search waits for the transition to end, and the button kept is the one found by the
    // check that succeeded. After 5 seconds of game time it gives up with an exception.
    runUntil([&] { return !director()->isInTransition() && (button = PlayerScript::findButton(layerName)); }, 5);
    const Size size = button->getContentSize();
    // The middle of the button is turned from its own coordinates into those of the world, so
    // scaled or nested buttons are hit as well.
    director()->touchDown(0, button->convertToWorldSpace(Vec2(size.width / 2, size.height / 2)));
    // Lets the game see the finger down before it is lifted.
    runFrames();
    director()->touchUp(0);
    runFrames();
}

void TestGame::closeDialog() {
    const RefPtr<Scene> scene = director()->getRunningScene();
    runSeconds(1); // all of them have their buttons
    // Remembers the dialogs themselves rather than their number, since closing one may open the
    // next and leave the count the same. Holding them also keeps their addresses from being used
    // again. Only direct children of the scene are looked at.
    std::vector<RefPtr<Node>> dialogs;
    for (const auto& child : scene->getChildren()) {
        if (dynamic_cast<Dialog*>(child.get())) dialogs.push_back(child);
    }
    if (dialogs.empty()) throw std::runtime_error("no dialog; " + PlayerScript::describeScreen());
    tapButton("b_kau_set");
    const auto isGone = [&](const RefPtr<Node>& dialog) { return !director()->isInRunningScene(dialog); };
    // One of them leaving is enough, as a tap closes just the one it hits.
    runUntil([&] { return std::ranges::any_of(dialogs, isGone); }, 5);
    settle();
}

std::string TestGame::rows(const std::string& sql) {
    std::string text;
    const auto add = [](void* to, int count, char** values, char**) {
        auto& text = *static_cast<std::string*>(to);
        if (!text.empty()) text += ' ';
        // Values are joined by a bar and rows by a space: the rows (1, a) and (2, null) give `1|a
        // 2|NULL`. A query without rows gives an empty text.
        for (int i = 0; i < count; ++i) text += (i ? "|" : "") + std::string(values[i] ? values[i] : "NULL");
        // Anything but 0 would make SQLite stop the query.
        return 0;
    };
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    if (sqlite3_exec(db, sql.c_str(), add, &text, nullptr) != SQLITE_OK) throw std::runtime_error(sqlite3_errmsg(db));
    return text;
}
