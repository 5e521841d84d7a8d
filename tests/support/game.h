#pragma once

#include "net/web_api.h"
#include "server/server.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

// The whole game without its screens, off screen and in game time, with an empty disk and a game server of
// its own. One at a time. For `zelkora_test(NAME DEPS support app)`:
//
//     TEST_CASE_FIXTURE(TestGame, "a gacha costs gems") {
//         logIn("rich");
//         const Outcome bought = ask(BuyGachaAPI::create(1));
//         CHECK(bought.reply["userData"]["dia_free"].int_value() == UserData::getInstance()->getDiaFree());
//     }
//
// Every screen of `screens()` is an empty scene; that of the title is named "TitleScene", that of the
// download "DownloadScene", the first one "Stage". What can't be done is thrown, which fails a test.
class TestGame {
public:
    // What the download, image and help hosts serve: the sample content, or what a test puts into `folder`/hosts.
    enum Hosts { kSampleHosts, kEmptyHosts };
    explicit TestGame(Hosts served = kSampleHosts);
    explicit TestGame(std::string dataFolder, Hosts served = kSampleHosts); // goes on with what lies there
    ~TestGame();

    // ---- the player -----------------------------------------------------------------------------
    // "new", "home", "rich" or "ending" (content/master/accounts): certified, not yet logged in.
    void chooseAccount(const std::string& name);
    // Chooses it, logs in and fetches the master data, as the title does. Gives the login's reply.
    json11::Json logIn(const std::string& account);
    json11::Json logInAgain();
    // Forgets what the program holds in memory, and drops what is under way. Disk and server stay.
    void restart();

    // ---- time -----------------------------------------------------------------------------------
    void runFrames(int count = 1);
    void runSeconds(double seconds);
    void runUntil(const std::function<bool()>& isSo, double mostSeconds = 30);
    void settle();             // until no request waits or is under way, and no scene fades
    void skip(double seconds); // the clock of game and server alike, without frames

    // ---- requests ---------------------------------------------------------------------------------
    struct Outcome {
        bool ok = false; // the reply handler ran
        json11::Json reply;
        long code = 0; // what the error handler heard
        std::string message;
        long subCode = 0;
    };
    // Sends it with handlers of its own, and settles.
    Outcome ask(WebApi* request);

    // ---- the server (its test steps: server/server.h) -----------------------------------------------
    void setServer(const std::string& switches); // "path=login.qvx status=500 times=3"
    // The requests that it has seen, all or those to one path.
    std::vector<json11::Json> getServerLog(const std::string& path = "");
    std::string askServer(const std::string& path, const std::string& body = "");
    std::string getAddress() const { return server_->address(); }

    // ---- the screen -----------------------------------------------------------------------------
    std::string getSceneName() const;
    bool shows(const std::string& text) const; // a visible label contains it
    int countDialogs() const;
    int countLoadingLayers() const;
    void tapButton(const std::string& layerName);
    void closeDialog(); // the foremost one-button dialog, by its button; until it is gone

    // "1|first 2|second": the rows of a query to the game's database.
    static std::string rows(const std::string& sql);

    const std::string folder; // the data folder, gone afterwards

private:
    void startProgram();
    void endProgram();

    std::unique_ptr<server::GameServer> server_;
};
