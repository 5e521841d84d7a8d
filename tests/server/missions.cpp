/*
 * Plays missions over HTTP against a test server and checks their status, clock and balloon. Each
 * test starts its own server and a phone with a prepared account, sends requests and finds
 * missions in the replies by number. Time passes when a test moves server.now, so a limit of a day
 * is tested without waiting.
 */
#include <doctest/doctest.h>

#include <fstream>

#include "phone.h"

namespace {

constexpr int kRunning = 0, kDone = 1, kFailed = 2;
constexpr int kTimedMission = 552, kSilverKey = 151; // the key's balloon has its number
constexpr int kDay = 24 * 3600;

// Ends the story without a startstory.qvx before it. The reply carries the mission list that
// told() searches.
Reply read(Phone& phone, int storyId) { return phone.get("endstory.qvx", {{"storyid", std::to_string(storyId)}}); }
// A missing mission gives -1 just as a missing member does, so neither passes for kRunning or a
// timeLeft of 0.
int told(const Reply& reply, int missionId, const char* member) {
    return numberIn(reply.in("/missionList", "missionId", missionId), member);
}
bool offersKeyBalloon(Phone& phone) { return phone.get("getcaravan.qvx").in("/balloonList", "balloonId", kSilverKey); }

} // namespace

TEST_CASE("reading a chapter's goal fails its running missions, and no others") {
    TestServer server;
    Phone phone(server, "five_missions");
    const Reply before = phone.get("login.qvx");
    REQUIRE(told(before, 775, "status") == kRunning);
    const Reply after = read(phone, 1070704);
    CHECK(told(after, 775, "status") == kFailed);
    CHECK(told(after, 771, "status") == kDone);
}

TEST_CASE("buying only the key fails its timed mission and takes the balloon away") {
    TestServer server;
    Phone phone(server, "rich");
    const auto buyKey = [&](const char* offer) {
        return phone.get("buyitem.qvx", {{"shopid", "6"}, {"shopitemid", offer}, {"itemcnt", "1"}, {"charaid", "0"}});
    };
    CHECK(told(buyKey("5"), kTimedMission, "status") == kRunning); // another story's
    const Reply reply = buyKey("4");
    CHECK(told(reply, kTimedMission, "status") == kFailed);
    CHECK(told(reply, 551, "status") == kRunning);
    read(phone, 1050503);
    CHECK_FALSE(offersKeyBalloon(phone));
}

TEST_CASE("a timed mission's clock and balloon come with its story, also for a player who has the key") {
    TestServer server;
    Phone phone(server, "key_kept");
    phone.get("login.qvx");
    // Twice the mission's limit goes by before its story is read. The mission must still be
    // running then, and its timeLeft of 0 means a clock that hasn't started, not one that ran out.
    server.now += 2 * kDay;
    const Reply waiting = phone.get("login.qvx");
    CHECK(told(waiting, kTimedMission, "status") == kRunning);
    CHECK(told(waiting, kTimedMission, "timeLeft") == 0);

    CHECK(told(read(phone, 1050503), kTimedMission, "timeLeft") == kDay);
    CHECK(offersKeyBalloon(phone));
    server.now += 60;
    CHECK(told(phone.get("login.qvx"), kTimedMission, "timeLeft") == kDay - 60);
}

TEST_CASE("a mission costs what its key costs today") {
    const TempFolder updated;
    std::filesystem::copy("content/master", updated.path, std::filesystem::copy_options::recursive);
    // The stream is a temporary, so the file is written and closed at the end of this statement,
    // before the server restarts on it.
    std::ofstream(updated.path / "shopItemList.tsv") // the first offer has ended
        << "shopId\tshopItemId\titemType\titemId\tnum\tpriceMoney\tstartDt:d\tendDt:d\n"
           "6\t1\t4\t151\t1\t4000\t2025/12/01 00:00:00\t2025/12/31 23:59:59\n"
           "6\t2\t4\t151\t1\t5\t\t\n";

    TestServer server;
    server.master = updated.path;
    server.restart();
    Phone phone(server, "rich");
    // 8 gems for the mission itself and 5 for the key, by the second offer, make 13.
    CHECK(told(phone.get("clearmission.qvx", {{"missionid", "552"}, {"money", "13"}}), kTimedMission, "status") == 3);
    CHECK(phone.get("getuserinfo.qvx").number("/userData/dia_free") == 3000 - 13);
}
