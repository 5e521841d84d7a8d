/*
 * Checks what a screen hears of its request to the server when the reply is good, bad or missing,
 * and when the sender is gone. ask() covers a request tied to a node, report() one that is
 * repeated after a loss. The scripted server answers, and the callbacks leave notes to compare.
 */
#include "game_ui/screen_request.h"

#include "net/requests.h"
#include "tests/ui/player.h"

namespace {

struct Asker : Player {
    Asker() { logIn("home"); }

    void ask(Node* sender) {
        ScreenRequest(sender, GetUserInfoAPI::create())
            .store([this](const json11::Json&) { note("stored"); })
            .onReply([this](const json11::Json&) { note("replied"); })
            .onFailure([this] { note("failed"); })
            .send();
    }

    void report() {
        ScreenRequest(scene(), GetUserInfoAPI::create())
            .onReply([this](const json11::Json&) { note("replied"); })
            .repeatWhenLost([this](const ScreenRequest::Failure&) { note("given up"); })
            .send();
        settle();
    }
};

} // namespace

TEST_CASE_FIXTURE(Asker, "a screen's request ends on a usable screen, and leaves a removed sender alone") {
    enum Sender { kStays, kRemoved, kRemovedButHeld };
    const struct {
        const char* server;
        Sender sender;
        // The reply is stored even when the sender has gone, but neither onReply nor onFailure is
        // called then, and no message appears.
        const char* heard;
        int messages;
    } cases[] = {
        {"delay=2", kStays, "stored, replied", 0},
        {"delay=2", kRemoved, "stored", 0},
        {"delay=2", kRemovedButHeld, "stored", 0},
        {"delay=2 status=500", kStays, "failed", 1},
        {"delay=2 retCode=7 retMsg=\"だめ\"", kStays, "failed", 1},
        {"delay=2 status=500", kRemoved, "", 0},
    };
    for (const auto& one : cases) {
        CAPTURE(one.server);
        CAPTURE(one.sender);
        RefPtr<Node> sender = put(Node::create());
        setServer(std::string("path=getuserinfo.qvx ") + one.server);
        ask(sender);
        CHECK(!getsThrough());
        if (one.sender != kStays) sender->removeFromParent();
        // Dropping the last hold lets the node be destroyed before the delayed reply;
        // kRemovedButHeld keeps it alive but off the screen.
        if (one.sender == kRemoved) sender = nullptr;
        settle();
        CHECK(read() == one.heard);
        REQUIRE(countDialogs() == one.messages);
        if (one.messages) closeDialog();
        CHECK(getsThrough());
    }
}

TEST_CASE_FIXTURE(Asker, "a lost report is repeated until the server has been of no use for half a minute") {
    struct Answer {
        const char* server;
        double secondsUntilPress;
    };
    // An error code gives up at once. Useless answers give up when a later one comes over 30
    // seconds after the first. A closed connection starts the count anew: in the fourth case only
    // 20 seconds lie between the last two 502s.
    const std::pair<std::vector<Answer>, const char*> cases[] = {
        {{{"retCode=7", 0}}, "given up"},
        {{{"status=502", 1}, {"broken", 1}, {"status=502", 40}}, "replied"}, // it may be back by now
        {{{"status=502", 40}, {"broken", 0}}, "given up"},
        {{{"status=502", 20}, {"close", 20}, {"status=502", 20}, {"status=502", 0}}, "replied"},
        {{{"close", 40}, {"close", 40}}, "replied"},
    };
    for (const auto& [answers, heard] : cases) {
        std::string told;
        for (const Answer& answer : answers) told += std::string(answer.server) + " ";
        CAPTURE(told);
        setServer(std::string("path=getuserinfo.qvx ") + answers[0].server);
        report();
        for (size_t i = 0; i < answers.size(); ++i) {
            REQUIRE(read() == "");
            REQUIRE(countDialogs() == 1);
            skip(answers[i].secondsUntilPress);
            // Has to be set before the dialog closes, because closing it sends the request again.
            // Each setting serves one request, so the repeat after the last entry gets a normal
            // reply.
            if (i + 1 < answers.size()) setServer(std::string("path=getuserinfo.qvx ") + answers[i + 1].server);
            closeDialog();
            settle();
        }
        CHECK(read() == heard);
    }
}
