/*
 * Checks the base layer that other engine code rests on: counted references, loosely typed values,
 * work handed to the main thread, open work, chance and the clock. Much of this is shared by the
 * whole process, so the cases drain the pool, run the pending functions or seed chance themselves
 * instead of waiting for a frame.
 */
#include "engine/base/clock.h"
#include "engine/base/main_thread.h"
#include "engine/base/ref.h"
#include "engine/base/value.h"

#include <doctest/doctest.h>

#include <thread>

namespace {
// Counts its living instances, so that a test sees when the last reference has gone.
struct Counted : Ref {
    static int alive;
    Counted() { ++alive; }
    ~Counted() override { --alive; }
    bool init(bool works) { return works; }
};
int Counted::alive = 0;
} // namespace

TEST_CASE("objects live as long as someone holds them") {
    CHECK(createObject<Counted>(false) == nullptr);
    CHECK(Counted::alive == 0);

    RefPtr<Counted> held = createObject<Counted>(true);
    // Nobody keeps this one, yet it lives until the pool is drained: 2 alive before, 1 after.
    createObject<Counted>(true);
    CHECK(Counted::alive == 2);
    FramePool::drain();
    CHECK(Counted::alive == 1);
    // Releasing the old object before retaining the new one would destroy it here, as both are the
    // same.
    held = held.get(); // to itself
    CHECK(held->getReferenceCount() == 1);
    held = nullptr;
    CHECK(Counted::alive == 0);
}

TEST_CASE("values are readable as any simple type") {
    CHECK(Value(5).asString() == "5");
    CHECK(Value("12").asInt() == 12);
    CHECK(Value("12.7").asInt() == 12);
    CHECK(Value().asString() == "");
    CHECK(Value().asInt() == 0);
    // 1e20 does not fit into an int, so the largest one is expected.
    CHECK(Value(1e20).asInt() == INT32_MAX);
    CHECK(Value(ValueMap{{"a", 1}})["a"].asFloat() == 1.f);
    CHECK(Value(3)["a"].isNull());
}

TEST_CASE("a function handed over while others run waits for the next frame") {
    std::string order;
    MainThread::run([&] {
        order += "a";
        // Added while "a" runs, so the first `runPending` must leave it to the second, though "b"
        // still gets its turn.
        MainThread::run([&] { order += "c"; });
    });
    MainThread::run([&] { order += "b"; });
    MainThread::runPending();
    CHECK(order == "ab");
    MainThread::runPending();
    CHECK(order == "abc");
}

TEST_CASE("open work ends with its last token") {
    auto token = OpenWork::begin();
    CHECK(!OpenWork::waitUntilDone(0.01));
    // The token moves into the thread, so the test holds none itself and the wait can end only
    // through the worker.
    std::thread worker([token = std::move(token)]() mutable { token = nullptr; });
    CHECK(OpenWork::waitUntilDone(10));
    worker.join();
}

TEST_CASE("one seed repeats a run, the stepped clock moves by steps only") {
    Chance::seed(7);
    const uint32_t first = Chance::arc4random();
    Chance::seed(7);
    CHECK(Chance::arc4random() == first);
    CHECK(Chance::below(0) == 0);

    Clock::startFrom(Clock::parse("2026-01-01T10:00:00"));
    CHECK(Clock::local(Clock::seconds()).tm_hour == 10);
    const int64_t before = Clock::micros();
    Clock::advance(0.5);
    CHECK(Clock::micros() == before + 500000);
    Clock::runFrom(0);
}
