/*
 * Measures how long the server takes for one booked request while fifty players send theirs at
 * once, and then checks that no booking was lost or counted twice. Each player has a `Phone` and a
 * thread of its own; after all threads have ended, a login per phone reads the final sums. A wrong
 * sum makes the program return 1.
 */
#include "bench/bench.h"
#include "tests/server/phone.h"

#include <chrono>
#include <string>
#include <thread>

namespace {

// Fifty rich players who buy and serve at the same time: 500 charin for 5 gems, and 6 charin from Rita.
constexpr int kPlayers = 50, kRounds = 50;
// With 50 rounds, 500000 + 50 * 506 = 525300 charin and 3000 - 50 * 5 = 2750 gems.
constexpr int kCharin = 500000 + kRounds * (500 + 6), kGems = 3000 - kRounds * 5;
constexpr double kWantedMicros = 1e6 / 500;

void play(Phone& phone) {
    for (int round = 1; round <= kRounds; ++round) {
        phone.get("buyitem.qvx", {{"shopid", "2"}, {"shopitemid", "1"}, {"itemcnt", "1"}, {"charaid", "0"}});
        // The round number makes each report differ from the one before; a report that the server
        // takes for a repeat is not booked again.
        phone.get("collectvisitor.qvx", {{"visitorinfo", "1001_1"}, {"lastcalcdt", std::to_string(round)}});
    }
}

bool isRight(Phone& phone) {
    const Reply login = phone.get("login.qvx");
    return login.number("/userData/coin_free") == kCharin && login.number("/userData/dia_free") == kGems;
}

} // namespace

int main() {
    TestServer server;
    std::vector<Phone> phones;
    // The vector is complete before a thread starts, since growing it would move the phones that
    // the threads refer to.
    for (int i = 0; i < kPlayers; ++i) phones.emplace_back(server, "rich", "phone " + std::to_string(i));

    const auto begin = std::chrono::steady_clock::now();
    {
        // The inner block ends the threads: a `jthread` joins when it is destroyed, so the clock
        // is read after the last answer.
        std::vector<std::jthread> players;
        for (Phone& phone : phones) players.emplace_back([&phone] { play(phone); });
    }
    const std::chrono::duration<double, std::micro> time = std::chrono::steady_clock::now() - begin;
    Bench::report("purchases and visits, one booked", time.count() / (kPlayers * kRounds * 2), kWantedMicros, 1);

    const auto wrong = std::count_if(phones.begin(), phones.end(), [](Phone& phone) { return !isRight(phone); });
    if (wrong == 0) return 0;
    std::printf("the sums of %d players are wrong\n", static_cast<int>(wrong));
    return 1;
}
