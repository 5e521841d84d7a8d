/*
 * Checks where particles appear, how long a system emits and how colour and size change with age.
 * The cases start from the same spark and add only the entries they need. Time passes frame by
 * frame through `run`, so the frame counts are chosen to fall clearly before or after the
 * durations.
 */
#include "stage.h"

namespace {
ValueVector numbers(std::initializer_list<double> list) {
    ValueVector values;
    for (double number : list) values.emplace_back(number);
    return values;
}

// A square that stands still where it was born, for a second.
ValueMap createSpark() { return {{"burst", 1}, {"life", numbers({1, 1})}, {"size", numbers({20, 20})}}; }
} // namespace

TEST_CASE("particles stay where they were born, unless the parent moves") {
    EmptyStage stage;
    Node* parent = put(stage.operator->(), Node::create(), Vec2());
    ParticleSystem* system = put(parent, ParticleSystem::create(createSpark()), Vec2(100, 100));
    stage.run(2);
    // The particle is already born at 100, 100, so moving the system must not take it along.
    system->setPosition(Vec2(200, 100));
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kWhite});
    CHECK(stage.at(200, 100) == Near{kBlack});
    // The parent's move does count: 100, 100 becomes 100, 150.
    parent->setPosition(Vec2(0, 50));
    // The square shrinks from 20 to 10 and now ends at 105, so 108 is black; at full size it would
    // still be covered.
    system->setScale(0.5f);
    stage.draw();
    CHECK(stage.at(100, 150) == Near{kWhite});
    CHECK(stage.at(108, 150) == Near{kBlack});
}

TEST_CASE("a system emits over its duration, and goes when it is spent") {
    EmptyStage stage;
    ValueMap description = createSpark();
    description["rate"] = 30;
    description["duration"] = 0.5;
    RefPtr<ParticleSystem> system = ParticleSystem::create(description);
    system->setAutoRemoveOnFinish(true);
    stage->addChild(system);
    CHECK(system->isActive());
    stage.run(20);
    CHECK(!system->isActive());
    // Emitting is over, but the last particles live on for up to a second, and until then the
    // system is not spent.
    CHECK(!system->isSpent());
    stage.run(40);
    CHECK(system->isSpent());
    CHECK(system->getParent() == nullptr);

    // A negative duration means no end, so only `stopSystem` makes this one stop.
    description["duration"] = -1;
    ParticleSystem* endless = put(stage.operator->(), ParticleSystem::create(description), Vec2());
    stage.run(100);
    CHECK(endless->isActive());
    endless->stopSystem();
    stage.run(40);
    CHECK(endless->isSpent());
    // Without auto-remove a spent system stays with its parent.
    CHECK(endless->getParent() != nullptr);
}

TEST_CASE("colours and sizes change over a particle's life") {
    EmptyStage stage;
    ValueMap description = createSpark();
    description["colors"] = ValueVector{numbers({1, 0, 0, 1}), numbers({0, 0, 1, 1})};
    // Full size at birth, nothing halfway, full size at the end. After 16 frames the square is so
    // small that a point 5 from its centre is black.
    description["scales"] = numbers({1, 0, 1});
    put(stage.operator->(), ParticleSystem::create(description), Vec2(100, 100));
    stage.run(1);
    stage.draw();
    CHECK(stage.at(100, 100) == Near{kRed, 12});
    stage.run(15);
    stage.draw();
    CHECK(stage.at(105, 100) == Near{kBlack});
    stage.run(13);
    stage.draw();
    // The life is not quite over, so a little red is left and the tolerance is wider.
    CHECK(stage.at(100, 100) == Near{kBlue, 30});
}
