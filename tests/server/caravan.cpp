/*
 * Drives a test server through a simulated phone and checks its replies about the caravan: visits
 * and their pay, the magics in balloonList, dropped pieces, the layout and fan levels. The test
 * cases share no state: each starts a TestServer of its own, and a Phone on a named starting state
 * sends requests whose Reply is read by JSON path or by a search for an id. Many requests are sent
 * twice, because a repeated report must give the same answer without paying again. In balloonList,
 * status 2 is a magic that waits to be accepted, 1 is charging, 3 is held and 0 has just been
 * cast.
 */
#include <doctest/doctest.h>

#include <fstream>
#include <random>

#include "phone.h"

namespace {

// Entries of visitorinfo are a visitor id and a number of visits, so 1001_2 is visitor 1001 twice.
// The same lastcalcdt marks a report as a repeat, so a test that wants these visits paid again has
// to change it.
const Phone::Parameters kVisits = {
    {"visitorinfo", "2_1,1001_2,1002_1"}, {"recollectcoincnt", "5"}, {"lastcalcdt", "1767229100"}};

// Takes its first argument by value, so a shared constant such as kVisits stays as it is. A name
// found in both maps gets the value from the second, which lets a test spoil or renew a single
// field of a valid request.
Phone::Parameters with(Phone::Parameters parameters, const Phone::Parameters& more) {
    for (const auto& [name, value] : more) parameters[name] = value;
    return parameters;
}

// The list is a JSON path in the reply, such as /keyItemList, and the entry is found by its
// itemId, not by its position.
int itemCount(const Reply& reply, const char* list, int itemId) {
    return numberIn(reply.in(list, "itemId", itemId), "itemCnt");
}

// These ids are counted apart from the ordinary magics: one of each sort may be on offer at the
// same time.
bool isCarried(int balloonId) { return balloonId >= 11 && balloonId <= 27; } // by a character

} // namespace

TEST_CASE("visits pay what the caravan showed") {
    TestServer server;
    Phone phone(server, "rich"); // 11 % more charin: an arch and level 7
    const Reply reply = phone.get("collectvisitor.qvx", kVisits);
    // Stops the test case here on failure, since every number below depends on this report having
    // been counted.
    REQUIRE(reply.isFine());
    // Finn, on level 2: 30 + 4. Rita, twice, is held back at level 4 and pays as on level 3:
    // 5 + 1. Toto, level 5: 7 + 1. And five picked up again.
    CHECK(reply.number("/userData/coin_free") == 500000 + 34 + 12 + 8 + 5);
    // Ten for Finn's visit, one for each of Rita's two and one for Toto's: 720 becomes 733.
    CHECK(reply.number("/exp") == 720 + 10 + 2 + 1);
    CHECK(reply.number("/caravanLevel") == 7);
    CHECK(numberIn(reply.in("/visitorList", "visitorId", 2), "level") == 2);
    CHECK(numberIn(reply.in("/visitorList", "visitorId", 1001), "exp") == 12);
    CHECK(numberIn(reply.in("/visitorList", "visitorId", 1001), "collectCnt") == 20);
    CHECK(numberIn(reply.in("/visitorList", "visitorId", 1002), "exp") == 22);

    // The answer was lost, and the player tries again.
    CHECK(phone.get("collectvisitor.qvx", kVisits).number("/userData/coin_free") == 500059);
    // With a new lastcalcdt the same visits count as a second report and pay the same 59 coins:
    // 500059 becomes 500118. The repeat just above left the coins at 500059.
    CHECK(
        phone.get("collectvisitor.qvx", with(kVisits, {{"lastcalcdt", "1767229108"}})).number("/userData/coin_free") ==
        500118);
    CHECK(phone.get("getcaravan.qvx").number("/lastCalcDt") == 1767229108);

    // One level for each report, however much came in.
    const Reply many = phone.get("collectvisitor.qvx", {{"visitorinfo", "1_500"}});
    // Finn's visit was worth 10 above, so 500 of them bring 5000 on top of what was there. That is
    // enough for more than one level, yet the caravan goes from 7 to 8 only; the surplus is kept,
    // and the next small report brings level 9.
    CHECK(many.number("/exp") > 5000);
    CHECK(many.number("/caravanLevel") == 8);
    CHECK(phone.get("collectvisitor.qvx", {{"visitorinfo", "1001_1"}}).number("/caravanLevel") == 9);
}

TEST_CASE("a visitor met for the first time") {
    TestServer server;
    Phone phone(server, "home");
    const Reply met = phone.get("collectnewvisitor.qvx", {{"visitorid", "1003"}});
    const auto* visitor = met.in("/visitorList", "visitorId", 1003);
    CHECK(numberIn(visitor, "isNew") == 1);
    CHECK(numberIn(visitor, "level") == 1);
    CHECK(numberIn(visitor, "maxLevel") == 4);
    CHECK(numberIn(visitor, "collectCnt") == 0);
    CHECK(phone.get("dropvisitorisnew.qvx", {{"visitorid", "1003"}}).isFine());
    // Meeting the visitor again must not set isNew back to 1 once the phone has dropped it.
    const Reply again = phone.get("collectnewvisitor.qvx", {{"visitorid", "1003"}});
    CHECK(numberIn(again.in("/visitorList", "visitorId", 1003), "isNew") == 0);
}

TEST_CASE("hearts charge a magic, and full it is cast") {
    TestServer server;
    Phone phone(server, "rich"); // the silver key's magic: 20 of 50, and a mission waits for it
    // Sends no lastcalcdt, so these calls are told apart by their hearts and by what has become of
    // the magic. Extra fields such as exitflg come in through the second argument.
    const auto charge = [&](const char* points, const Phone::Parameters& more = {}) {
        return phone.get("collectvisitor.qvx", with({{"balloonid", "151"}, {"balloonpt", points}}, more));
    };
    Reply reply = charge("29");
    CHECK(reply.size("/balloonItemList") == 0);
    CHECK(numberIn(reply.in("/balloonList", "balloonId", 151), "balloonPt") == 49);
    // The magic stands at 49, and 70 more would make 119, but the count stops at the 50 it needs.
    // Being full is not enough while exitflg is set: the cast comes with the next report without
    // it.
    reply = charge("70", {{"exitflg", "1"}}); // left over from the last run: counted, not cast
    CHECK(reply.size("/balloonItemList") == 0);
    CHECK(numberIn(reply.in("/balloonList", "balloonId", 151), "balloonPt") == 50);

    reply = charge("1");
    CHECK(reply.number("/balloonItemList/0/itemId") == 151);
    CHECK(itemCount(reply, "/keyItemList", 151) == 1);
    // A cast magic leaves the list, and its place as the charging one passes to the held magic 3
    // without a request from the phone.
    CHECK(reply.in("/balloonList", "balloonId", 151) == nullptr);
    CHECK(numberIn(reply.in("/balloonList", "balloonId", 3), "status") == 1); // the held one goes on
    CHECK(numberIn(reply.in("/balloonList", "balloonId", 3), "timeLeft") == 5400);
    CHECK(numberIn(reply.in("/missionList", "missionId", 552), "status") == 1);
    reply = charge("1"); // the answer was lost, and the player tries again
    CHECK(reply.number("/balloonItemList/0/itemId") == 151);
    CHECK(itemCount(reply, "/keyItemList", 151) == 1);

    // Moves the server's clock by exactly the timeLeft read above, so the magic has to be gone at
    // the moment its time runs out, not a second later.
    server.now += 5400;
    CHECK(phone.get("getcaravan.qvx").in("/balloonList", "balloonId", 3) == nullptr);
}

TEST_CASE("a magic that was left full is cast by any report, too late for a mission whose time is up") {
    TestServer server;
    Phone phone(server, "rich");
    phone.get("collectvisitor.qvx", {{"balloonid", "151"}, {"balloonpt", "30"}, {"exitflg", "1"}});
    // The magic was filled from 20 to 50 before this jump, but is cast only after it. The key
    // still comes, while mission 552 ends with status 2 instead of the 1 it gets when the cast is
    // in time. The report that triggers the cast names no balloon.
    server.now += 43200;
    const Reply reply = phone.get("collectvisitor.qvx", kVisits);
    CHECK(reply.number("/balloonItemList/0/itemId") == 151);
    CHECK(numberIn(reply.in("/missionList", "missionId", 552), "status") == 2);
}

TEST_CASE("the first magic is the key that a story waits for") {
    TestServer server;
    Phone phone(server, "home");
    const auto comeIn = [&] { return phone.get("getcaravan.qvx"); };
    for (const char* step : {"8", "9"}) phone.get("settutorialstep.qvx", {{"stepid", step}});
    // The list is checked before each of the five stories ends, so the offer must come with the
    // end of the last one and no sooner.
    for (int storyId = 1010101; storyId <= 1010105; ++storyId) {
        CHECK(comeIn().size("/balloonList") == 0);
        phone.get("endstory.qvx", {{"storyid", std::to_string(storyId)}});
    }
    const Reply offered = comeIn();
    REQUIRE(offered.size("/balloonList") == 1);
    CHECK(offered.number("/balloonList/0/balloonId") == 101);
    CHECK(offered.number("/balloonList/0/status") == 2);
    CHECK(phone.get("selectballoon.qvx", {{"balloonid", "101"}}).number("/balloonList/0/status") == 1);
    const Reply cast = phone.get("collectvisitor.qvx", {{"balloonid", "101"}, {"balloonpt", "15"}, {"stepid", "13"}});
    CHECK(itemCount(cast, "/keyItemList", 101) == 1);
    CHECK(comeIn().number("/balloonList/0/status") == 2); // from now on others come
}

TEST_CASE("the magic of a key goes when nothing needs it any more") {
    // Buys one of the key that magic 103 would bring, which leaves the magic without a purpose.
    const Phone::Parameters key = {{"shopid", "6"}, {"shopitemid", "3"}, {"itemcnt", "1"}, {"charaid", "0"}};
    const struct {
        std::string meanwhile;
        Phone::Parameters parameters;
        bool stays;
    } cases[] = {
        {"endstory.qvx", {{"storyid", "1040306"}}, true},  // beside the lock
        {"endstory.qvx", {{"storyid", "1040313"}}, false}, // the chapter's last
        {"buyitem.qvx", key, false},
        {"startnewgame.qvx", {}, false},
    };
    // A fresh server for each case, so that what one event removes cannot hide the result of the
    // next.
    for (const auto& [meanwhile, parameters, stays] : cases) {
        CAPTURE(meanwhile);
        TestServer server;
        Phone phone(server, "sea_kingdom");
        REQUIRE(numberIn(phone.get("getcaravan.qvx").in("/balloonList", "balloonId", 103), "status") == 2);
        // Accepted first, so the cases show that even a magic already taken up is removed, not
        // merely one on offer.
        REQUIRE(phone.get("selectballoon.qvx", {{"balloonid", "103"}}).isFine());
        REQUIRE(phone.get(meanwhile, parameters).isFine());
        const bool isThere = phone.get("getcaravan.qvx").in("/balloonList", "balloonId", 103);
        CHECK(isThere == stays);
    }
}

TEST_CASE("a mission's magic brings a key that is there already, and no second one") {
    TestServer server;
    Phone phone(server, "key_kept");
    // The count before the cast is the base for the check below: exactly one present more, the
    // mission's reward. A second key sent to the box would make it two.
    const int presents = phone.get("getuserinfo.qvx").number("/receiveItemListCnt");
    REQUIRE(phone.get("getcaravan.qvx").in("/balloonList", "balloonId", 151));
    const Reply cast = phone.get("collectvisitor.qvx", {{"balloonid", "151"}, {"balloonpt", "50"}});
    CHECK(cast.number("/balloonItemList/0/itemId") == 151);
    CHECK(cast.number("/balloonItemList/0/itemCnt") == 1);
    CHECK(cast.number("/balloonItemList/0/overCnt") == 0);
    CHECK(numberIn(cast.in("/missionList", "missionId", 552), "status") == 1);
    const Reply after = phone.get("getuserinfo.qvx"); // the mission sends its reward
    CHECK(after.number("/receiveItemListCnt") == presents + 1);
    CHECK(itemCount(phone.get("login.qvx"), "/keyItemList", 151) == 1);
}

TEST_CASE("a new game begins without the magics of those who are met in it, and keeps the others") {
    TestServer server;
    Phone phone(server, "before_first_pieces");
    const int ordinary = phone.get("getcaravan.qvx").number("/balloonList/0/balloonId");
    // The order matters: magic 11 is accepted last and goes straight to charging, so the hearts
    // sent below reach it and not the ordinary one.
    for (const int balloonId : {ordinary, 11}) {
        REQUIRE(phone.get("selectballoon.qvx", {{"balloonid", std::to_string(balloonId)}}).isFine());
    }
    const Phone::Parameters hearts = {{"balloonid", "11"}, {"balloonpt", "7"}};
    REQUIRE(numberIn(phone.get("collectvisitor.qvx", hearts).in("/balloonList", "balloonId", 11), "balloonPt") == 7);
    REQUIRE(phone.get("startnewgame.qvx").isFine());
    const Reply after = phone.get("getballoonlist.qvx");
    CHECK(after.in("/balloonList", "balloonId", 11) == nullptr);
    // With magic 11 gone, the ordinary one is charging again; the new game neither drops it nor
    // makes the player accept it anew.
    CHECK(numberIn(after.in("/balloonList", "balloonId", ordinary), "status") == 1);
}

TEST_CASE("the LOVE that a story asks for waits for its character, cast after cast") {
    TestServer server;
    Phone phone(server, "before_first_pieces"); // before two locks; Asher has more LOVE than Finn
    const auto statusIn = [](const Reply& reply) {
        return numberIn(reply.in("/balloonList", "balloonId", 11), "status");
    };
    // Counts up with each visit, so that no report carries the lastcalcdt of an earlier one and is
    // taken for its repeat.
    int time = 0;
    const auto visit = [&] {
        return phone.get("collectvisitor.qvx", {{"visitorinfo", "1001_1"}, {"lastcalcdt", std::to_string(++time)}});
    };
    const Reply entered = phone.get("getcaravan.qvx");
    CHECK(entered.size("/balloonList") == 2); // beside an ordinary one
    // Twenty reports in a row, so that an offer that depended on chance or wore off after a while
    // would be noticed.
    for (int i = 0; i < 20; ++i) REQUIRE(statusIn(visit()) == 2);

    const std::string ordinary = std::to_string(entered.number("/balloonList/0/balloonId"));
    phone.get("selectballoon.qvx", {{"balloonid", ordinary}});
    phone.get("collectvisitor.qvx", {{"balloonid", ordinary}, {"balloonpt", "7"}});
    const Reply accepted = phone.get("selectballoon.qvx", {{"balloonid", "11"}});
    CHECK(statusIn(accepted) == 1); // at once, and the other one loses nothing
    CHECK(accepted.number("/balloonList/0/balloonPt") == 7);

    phone.get("cancelballoon.qvx", {{"balloonid", ordinary}});
    const Reply cast = phone.get("collectvisitor.qvx", {{"balloonid", "11"}, {"balloonpt", "25"}});
    CHECK(cast.number("/balloonItemList/0/itemCnt") == 12);
    CHECK(statusIn(cast) == 0);                       // he sees it full
    CHECK(cast.number("/balloonList/1/status") == 2); // and the next ordinary one is there
    // Status 0 is shown in the reply to the cast alone. The next report already offers the same
    // magic again.
    CHECK(statusIn(visit()) == 2);
}

TEST_CASE("magics come, wait, charge and go by their rules") {
    TestServer server;
    // A fixed seed: mt19937 gives the same sequence everywhere, so a failing step can be reached
    // again by running the test once more.
    std::mt19937 random(7);
    Phone phone(server, "rich");
    std::map<int, int> seen;
    std::string last;
    for (int step = 0; step < 400; ++step) {
        CAPTURE(step);
        const Reply reply = phone.get("getballoonlist.qvx");
        // Counted afresh from each reply. A magic just cast, with status 0, adds to none of the
        // counts, and waitingId may be an ordinary magic or a carried one, whichever comes last in
        // the list.
        int charging = 0, held = 0, waiting = 0, carried = 0, chosen = 0, waitingId = 0;
        for (const auto& balloon : reply.json["balloonList"].GetArray()) {
            const int status = numberIn(&balloon, "status"), id = numberIn(&balloon, "balloonId");
            charging += status == 1, held += status == 3, waiting += status == 2 && !isCarried(id);
            carried += status != 0 && isCarried(id);
            if (status == 1) chosen = id;
            if (status == 2) waitingId = id;
            ++seen[id];
        }
        REQUIRE(charging <= 1);
        REQUIRE(held + charging <= 4);
        REQUIRE(waiting <= 1);
        REQUIRE(carried <= 1);
        // A held magic implies a charging one: when the charging one is cast or cancelled, a held
        // one has to take its place at once.
        REQUIRE((charging == 1 || held == 0));

        const std::string balloon = std::to_string(chosen), arrived = std::to_string(waitingId);
        // Four accepted magics are the limit, so a further one is taken in exchange for the
        // charging one, which exists by the check above. With room left, a waiting one is accepted
        // half the time. Otherwise one draw in twenty cancels the charging magic, and the rest
        // report a visit and 9 hearts, with a lastcalcdt that differs from step to step.
        if (waitingId != 0 && held + charging == 4)
            last = phone.get("selectballoon.qvx", {{"balloonid", arrived}, {"cancelballoonid", balloon}}).body;
        else if (waitingId != 0 && random() % 2) last = phone.get("selectballoon.qvx", {{"balloonid", arrived}}).body;
        else if (random() % 20 == 0) last = phone.get("cancelballoon.qvx", {{"balloonid", balloon}}).body;
        else
            last = phone
                       .get("collectvisitor.qvx", {{"visitorinfo", "1001_1"},
                                                   {"lastcalcdt", std::to_string(step + 1)},
                                                   {"balloonid", balloon},
                                                   {"balloonpt", "9"}})
                       .body;
    }
    CHECK(seen.size() >= 8); // all six kinds that anybody gets, Asher's LOVE and RUVO
    CHECK(seen.contains(11));
    CHECK(seen.contains(21));
    CHECK_FALSE(seen.contains(12)); // not his route
}

TEST_CASE("what is placed in the caravan brings more magics") {
    // Declared before the server, so it is destroyed after it, and the folder outlives the server
    // that reads from it.
    const TempFolder updated;
    std::filesystem::copy("content/master", updated.path, std::filesystem::copy_options::recursive);
    // Appends to the copy, never to the real tables. The temporary stream is closed at the end of
    // this statement, so the row is on disk before the server starts reading.
    std::ofstream(updated.path / "boostList.tsv", std::ios::app) << "3\t2\t6\t0\t300\n"; // four times as many
    TestServer server;
    server.master = updated.path;
    // The server is already running with the usual tables; the new path counts only after a
    // restart, which has to come before the phone connects.
    server.restart();
    Phone phone(server, "rich"); // a lantern stands there
    for (int visit = 1; visit <= 10; ++visit) {
        CAPTURE(visit);
        const Reply reply =
            phone.get("collectvisitor.qvx", {{"visitorinfo", "1001_1"}, {"lastcalcdt", std::to_string(visit)}});
        int offered = 0;
        for (const auto& balloon : reply.json["balloonList"].GetArray()) {
            const int id = numberIn(&balloon, "balloonId");
            if (numberIn(&balloon, "status") == 2 && !isCarried(id)) offered = id;
        }
        REQUIRE(offered != 0);
        // Only one ordinary magic waits at a time, so the offer is turned down to make room. The
        // next visit must then bring another, ten times out of ten.
        phone.get("cancelballoon.qvx", {{"balloonid", std::to_string(offered)}});
    }
}

TEST_CASE("a dropped piece completes a chance, which is played once") {
    TestServer server;
    Phone phone(server, "rich"); // two of Asher's three pieces
    const Phone::Parameters drop = {
        {"lottovisitor", "1"}, {"dropid", "1"}, {"itemtype", "12"}, {"itemid", "1"}, {"itemcnt", "1"}};
    Reply reply = phone.get("collectvisitor.qvx", drop);
    REQUIRE(reply.size("/conquestList") == 1);
    CHECK(reply.number("/conquestList/0/pieceCnt") == 3);
    // Each request differs from the accepted one in a single field, so the refusal can only come
    // from that field.
    CHECK_FALSE(phone.get("collectvisitor.qvx", with(drop, {{"itemcnt", "2"}})).isFine()); // nobody drops two
    CHECK_FALSE(phone.get("collectvisitor.qvx", with(drop, {{"itemid", "2"}})).isFine());

    // The second round is the repeat of a lost answer. LOVE stays at 53, where adding the 5 points
    // again would give 58, and the pieces stay spent.
    for (int i = 0; i < 2; ++i) {
        reply =
            phone.get("loveruvochance.qvx", {{"charaid", "1"}, {"lovept", "5"}, {"ruvopt", "0"}, {"chancept", "40"}});
        CHECK(reply.number("/conquestList/0/lovePt") == 53);
        CHECK(reply.number("/conquestList/0/pieceCnt") == 0);
    }
}

TEST_CASE("the first pieces are given again to whoever lost them to a new journey") {
    constexpr int kFirstPieces = 35;
    TestServer server;
    Phone phone(server, "first_chance_at_limits"); // holds them
    // Whether they were given is read from the login reply: step 35 is in tutorialList or it is
    // not.
    const auto wereGiven = [&] {
        return phone.get("login.qvx").in("/tutorialList", "stepId", kFirstPieces) != nullptr;
    };
    CHECK(wereGiven());
    // Their answer was lost, and he brings them once more.
    const Reply again =
        phone.get("collectvisitor.qvx",
                  {{"lottovisitor", "1"}, {"dropid", "1"}, {"itemtype", "12"}, {"itemid", "1"}, {"itemcnt", "3"}});
    // Three more pieces on top of those held leave the count at 3. The request is accepted with an
    // itemcnt of 3, although an ordinary drop may bring only one.
    CHECK(again.number("/conquestList/0/pieceCnt") == 3);
    REQUIRE(phone.get("startnewgame.qvx").isFine());
    CHECK_FALSE(wereGiven());

    // Once their chance has been played, others drop.
    for (const char* step : {"35", "36"}) phone.get("settutorialstep.qvx", {{"stepid", step}});
    CHECK(wereGiven());
}

TEST_CASE("the layout editor") {
    TestServer server;
    Phone phone(server, "rich"); // bakery, clock shop, a free slot; the tea salon is in store
    // One tenant id for each slot, in order of position, with 0 for a free slot.
    const auto slots = [&] {
        std::vector<int> tenants;
        const Reply caravan = phone.get("getcaravan.qvx");
        for (const auto& slot : caravan.json["setTenantList"].GetArray())
            tenants.push_back(numberIn(&slot, "tenantId"));
        return tenants;
    };
    CHECK(phone.get("settenant.qvx", {{"tenantpos", "1"}, {"tenantid", "2"}}).isFine());
    CHECK(slots() == std::vector{2, 3, 0});
    // Tenant 2 already stands in slot 1. Placing it in slot 3 moves it, so slot 1 becomes free and
    // the tenant is never in two places.
    CHECK(phone.get("settenant.qvx", {{"tenantpos", "3"}, {"tenantid", "2"}}).isFine());
    CHECK(slots() == std::vector{0, 3, 2});
    CHECK_FALSE(phone.get("settenant.qvx", {{"tenantpos", "4"}, {"tenantid", "1"}}).isFine()); // no such slot
    CHECK_FALSE(phone.get("settenant.qvx", {{"tenantpos", "1"}, {"tenantid", "8"}}).isFine()); // not owned

    // placed is how many decorations must be there after an accepted layout, and -1 marks one that
    // must be refused. An accepted layout may therefore have 0. In an entry the second number is
    // the item: 1 appears twice in the first layout, which is allowed, and three times in the
    // second.
    struct {
        const char* layout;
        int placed;
    } layouts[] = {
        {"1_1_2500,2_1_-150,3_9_10000", 3},
        {"1_1_0,2_1_0,3_1_0", -1},                   // owns two of them
        {"1_1_0,2_1_0,3_2_0,4_3_0,5_3_0,6_5_0", -1}, // more than the caravan carries
        {"1_1", -1},
        {"", 0},
    };
    for (const auto& l : layouts) {
        CAPTURE(l.layout);
        CHECK(phone.get("syncsetdeco.qvx", {{"setdecoinfo", l.layout}}).isFine() == (l.placed >= 0));
        // The stored layout is read back through another request, which shows that it was saved
        // and replaced the one before it.
        if (l.placed >= 0) CHECK(phone.get("getcaravan.qvx").size("/setDecoList") == l.placed);
    }
}

TEST_CASE("a letter lets a fan grow") {
    TestServer server;
    Phone phone(server, "rich"); // Rita is held back at level 4
    Reply reply = phone.get("releasevisitorlevelcap.qvx", {{"visitorid", "1001"}});
    CHECK(reply.number("/visitor/maxLevel") == 7);
    CHECK(reply.number("/userData/coin_free") == 500000 - 200);
    // The cap is already raised, so the repeat must not take another 200 coins.
    reply = phone.get("releasevisitorlevelcap.qvx", {{"visitorid", "1001"}}); // tried again
    CHECK(reply.number("/userData/coin_free") == 500000 - 200);
    // Raising the cap lets the held-back growth happen at once, and the present for fan level 4
    // arrives in the box without another visit.
    CHECK(phone.get("getreceivebox.qvx", {{"limit", "1"}}).text("/receiveItemList/0/reason") ==
          "ファンレベル4のおくりもの");
}
