/*
 * Checks the game's calculations on plain numbers: fans and visits, random draws, caravan levels,
 * point limits, boosts and money. Rules that need chance take it as a function, and numbers feeds
 * them a fixed list, so each draw has one right result. Many values sit right at a limit, where a
 * wrong comparison or rounding would show.
 */
#include <doctest/doctest.h>

#include "rules/boost.h"
#include "rules/caravan.h"
#include "rules/limit.h"
#include "rules/visitor.h"
#include "rules/wallet.h"

namespace {

// Hands out the given numbers in order.
rules::Random numbers(std::vector<uint32_t> list) {
    // at throws when a rule draws more often than the list allows. An empty list therefore also
    // proves that nothing was drawn.
    return [list, next = size_t{0}]() mutable { return list.at(next++); };
}

// Ten levels, one visit more for each; 5 and 8 hold a visitor back.
rules::FanLevels tenLevels() {
    rules::FanLevels levels;
    // The first number is twice the index: level 2 stands at 2 and level 5 at 8, the exp that the
    // fans below start from or reach.
    for (int i = 0; i < 10; ++i) levels.push_back({i * 2, i == 4 || i == 7 ? 300 : 0, i, i * 10});
    return levels;
}

} // namespace

TEST_CASE("a visitor becomes a fan, one visit at a time") {
    const rules::FanLevels levels = tenLevels();
    rules::Fan fan{1, 5, 0};
    CHECK_FALSE(rules::growFan(fan, levels));
    CHECK(rules::visitsToNextLevel(fan, levels) == 1);
    CHECK(rules::growFan(fan, levels));
    CHECK(fan.level == 2);

    // Level 5 is also this fan's cap, so a visit adds neither a level nor exp.
    fan = {5, 5, 8};
    CHECK_FALSE(rules::growFan(fan, levels));
    CHECK(fan.exp == 8);
    CHECK(rules::visitsToNextLevel(fan, levels) == 0);

    CHECK(rules::nextLevelCap(levels, 0) == 5);
    CHECK(rules::nextLevelCap(levels, 5) == 8);
    CHECK(rules::nextLevelCap(levels, 8) == 10);

    struct {
        rules::Fan fan;
        int level;
    } earns[] = {{{3, 5, 0}, 3}, {{5, 5, 0}, 4}, {{10, 10, 0}, 10}};
    // A fan who stands at his cap of 5 earns as on level 4, but one on the last level earns in
    // full.
    for (const auto& e : earns) CHECK(rules::earningLevel(&e.fan, levels) == &levels[e.level - 1]);
    CHECK(rules::earningLevel(nullptr, levels) == &levels[0]);
    const rules::Fan unset{0, 0, 0}, beyond{11, 0, 0};
    CHECK(rules::earningLevel(&unset, levels) == nullptr);
    CHECK(rules::earningLevel(&beyond, levels) == nullptr);
}

TEST_CASE("what a visit brings") {
    const rules::Visitor visitor{1001, 7, 3, 3, 2, 1, 0};
    const rules::FanLevel level{0, 0, 2, 3};
    // The 10 is the visitor's 7 and the level's 3; without a level the 7 stands alone. Exp is
    // rounded up too: 3 and a tenth of it make 3.3, so 4.
    CHECK(rules::visitCoins(visitor, &level, 15) == 12); // 10 and 1.5, rounded up
    CHECK(rules::visitCoins(visitor, nullptr, 0) == 7);
    CHECK(rules::visitExp(visitor, 10) == 4);
    CHECK(rules::heartPt(rules::visitorBalloonPt(visitor, &level), 50, 10) == 8);

    CHECK(rules::givesHeart(visitor, {{}, {}, {}}));
    CHECK(rules::givesHeart(visitor, {{1, 2}, {}, {}}));
    CHECK_FALSE(rules::givesHeart(visitor, {{1, 1}, {}, {}}));
    // Two of the three conditions fit this visitor, and the table gives 50 for two. In the next
    // line all three fit, and as the table has no entry for three, the result is 0.
    CHECK(rules::weakValue(visitor, {{1, 2}, {4, 1001}, {2, 9}}, {{1, 20}, {2, 50}}) == 50);
    CHECK(rules::weakValue(visitor, {{1, 2}, {2, 1}, {4, 1001}}, {{1, 20}, {2, 50}}) == 0);
}

TEST_CASE("who comes and what drops") {
    const std::vector<rules::Candidate> two{{11, 30}, {12, 40}}; // in a range of 200
    // 229 in a range of 200 is 29, below 30, so the first comes. 30 to 69 belong to the second,
    // and from 70 on nobody comes.
    CHECK(rules::drawVisitor(two, numbers({229})) == 11);
    CHECK(rules::drawVisitor(two, numbers({30})) == 12);
    CHECK(rules::drawVisitor(two, numbers({70})) == 0);
    CHECK(rules::drawVisitor({}, numbers({})) == 0);
    CHECK(rules::drawTenantVisitor({5, 6}, 2, numbers({11, 3})) == 6);
    CHECK(rules::drawTenantVisitor({5, 6}, 2, numbers({12})) == 0);
    CHECK(rules::drawTenantVisitor({}, 2, numbers({0})) == 0);

    CHECK(rules::drawByPercent({30, 50}, numbers({79})) == 1);
    CHECK(rules::drawByPercent({30, 50}, numbers({85})) == rules::kNothing);
    // The weights add up to 3 and 5 leaves 2, which falls to the last. A weight of 0 has no share,
    // and with a sum of 0 no number is drawn.
    CHECK(rules::drawByWeight({1, 0, 2}, numbers({5})) == 2);
    CHECK(rules::drawByWeight({0, 0}, numbers({})) == rules::kNothing);
    CHECK(rules::hitsRate(30, numbers({129})));
    CHECK_FALSE(rules::hitsRate(30, numbers({130})));

    // The two differ in the third number alone: once it has come down to the fourth, no more
    // pieces drop.
    const rules::PieceOwner loved{100, 100, 50, 20}, finished{100, 100, 20, 20};
    CHECK(rules::canDropPiece(true, &loved));
    CHECK_FALSE(rules::canDropPiece(true, &finished));
    CHECK_FALSE(rules::canDropPiece(false, &loved));
    CHECK_FALSE(rules::canDropPiece(true, nullptr));
}

TEST_CASE("caravan levels, intervals and slots") {
    const std::vector<rules::CaravanLevel> levels{{1, 0}, {2, 200}, {3, 210}};
    CHECK(rules::expPercent(50, levels[0], &levels[1]) == 25.0f);
    CHECK(rules::expPercent(50, levels[2], nullptr) == 0.0f);
    CHECK(rules::expToNextLevel(levels[2], nullptr) == -1);
    CHECK(rules::levelAfterReport(1, 199, levels) == 1);
    // One report raises the level by one at most, however much exp it brings.
    CHECK(rules::levelAfterReport(1, 5000, levels) == 2);
    CHECK(rules::levelAfterReport(3, 5000, levels) == 3);

    // 95 percent off 10 would leave 0.5, but an interval doesn't go below 1. The same floor turns
    // 5 seconds at 0.5 into 5 visitors and not 10.
    CHECK(rules::visitInterval(10, 95) == 1.0f);
    CHECK(rules::visitorsWhileAway(10000, 300) == 33);
    CHECK(rules::visitorsWhileAway(5, 0.5f) == 5);
    CHECK(rules::visitorsInBackground(10, 2.5f) == 4);
    CHECK(rules::visitorsThatFit(30, 5, 0, 20) == 15);
    CHECK(rules::visitorsThatFit(30, 5, 32, 20) == 3);
    CHECK(rules::visitorsThatFit(30, 25, 32, 20) == 0);
    CHECK(rules::canExtendCaravan(2, 2, 3));
    CHECK_FALSE(rules::canExtendCaravan(2, 3, 4));
    CHECK_FALSE(rules::canExtendCaravan(3, 3, 3));
}

TEST_CASE("LOVE and RUVO within the limits of the chapter") {
    const std::vector<rules::ParamLimit> limits{{0, 3, 1, 40}, {2, 3, 1, 60}, {0, 7, 2, 10}};
    CHECK(rules::maxLovePt(limits, 1, 3) == 40);
    // An entry for route 2 goes before the one for route 0, which serves the routes without their
    // own.
    CHECK(rules::maxLovePt(limits, 2, 3) == 60);
    CHECK(rules::maxLovePt(limits, 2, 4) == 0);
    CHECK(rules::minRuvoPt(limits, 1, 8) == 10);
    CHECK(rules::minRuvoPt(limits, 1, 3) == 100);
    CHECK(rules::addableLove(90, 20, 100) == 10);
    // Points above the limit are pulled back to it, even when some are being added.
    CHECK(rules::addableLove(120, 5, 100) == -20);
    CHECK(rules::addableRuvo(30, -15, 20) == -10);
}

TEST_CASE("boosts of the placed decorations") {
    // Equal pairs of the first two numbers are added, 10 and 10. The two entries for 4 differ in
    // the second number and stay apart, so asking for 4 gives 8 and not 13.
    const auto sums = rules::sumBoosts({{5, 0, 10}, {4, 14, 8}, {5, 0, 10}, {4, 11, 5}});
    CHECK(sums.size() == 3);
    CHECK(rules::boostValue(sums, 5) == 20);
    CHECK(rules::boostValue(sums, 4) == 8);
    CHECK(rules::boostValue(sums, 4, 11) == 5);
    CHECK(rules::boostValue(sums, 1) == 0);
}

TEST_CASE("money and prices") {
    rules::Money gems{3, 10};
    // Free gems go first: 3 of them, then 2 of the 10 paid ones.
    rules::spend(gems, 5);
    CHECK(gems.free == 0);
    CHECK(gems.paid == 8);
    rules::Money charin{900, 50};
    // The limit counts paid and free together: 999 less 50 leaves 949. A limit that is already
    // exceeded takes nothing away.
    rules::addFree(charin, 100, 999);
    CHECK(charin.free == 949);
    rules::addFree(charin, 100, 500); // the limit was lowered
    CHECK(charin.free == 949);

    // Both are short here, and charin is named first. Likewise the limit below is reported before
    // the missing charin.
    CHECK(rules::checkPrice({100, 5}, 99, 4) == rules::kCharinShort);
    CHECK(rules::checkPrice({100, 5}, 100, 4) == rules::kGemsShort);
    CHECK(rules::checkPurchase({100, 0}, 0, 0, 4, 3) == rules::kLimitReached);
    CHECK(rules::checkPurchase({100, 0}, 100, 0, 3, 3) == rules::kCanPurchase);
    CHECK(rules::checkExtension({0, 1}, 0, 1, 3, 2) == rules::kCaravanLevelTooLow);
    CHECK(rules::purchaseMessage(rules::kCaravanLevelTooLow, 7) == "購入条件を満たしていません\n「キャラバンLv 7」");

    CHECK(rules::storyPrice(250, 250, 100).charin == 250);
    // One charin short turns the whole price into gems: 250 at 100 each is 2.5, rounded up to 3.
    CHECK(rules::storyPrice(250, 249, 100).gems == 3);
}
