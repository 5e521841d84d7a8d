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
};

} // namespace

TEST_CASE_FIXTURE(Asker, "a screen's request ends on a usable screen, and leaves a removed sender alone") {
    enum Sender { kStays, kRemoved, kRemovedButHeld };
    const struct {
        const char* server;
        Sender sender;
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
        if (one.sender == kRemoved) sender = nullptr;
        settle();
        CHECK(read() == one.heard);
        REQUIRE(countDialogs() == one.messages);
        if (one.messages) closeDialog();
        CHECK(getsThrough());
    }
}
