/*
 * Checks how a magic is put into words and numbers: the time it has left, how far it is charged,
 * and what it likes. Each test runs a table of cases through static functions of MagicIcon or
 * MagicLikes, so no scene is opened.
 */
#include "caravan/magic/magic_icon.h"
#include "caravan/magic/magic_likes.h"
#include "tests/ui/player.h"

using Words = std::vector<std::string>;

TEST_CASE("the time left reads in days, in hours, and below an hour as a clock") {
    // Only the largest unit is told and the rest is dropped: 90061 seconds are 25 hours and a bit,
    // which reads as one day.
    const std::pair<long, const char*> kCases[] = {
        {-5, ""},
        {0, ""},
        {59, "00:59"},
        {3599, "59:59"},
        {3600, "あと1時間"},
        {7200, "あと2時間"},
        {86399, "あと23時間"},
        {90061, "あと1日"},
    };
    for (const auto& [seconds, text] : kCases) CHECK(MagicIcon::getTimeLabelString(seconds) == text);
}

TEST_CASE("a charge is between nothing and full, whatever the server says") {
    // 150 of 100 stops at 100, and a goal of 0 gives 0, where a plain division would fail.
    const std::tuple<int, int, float> kCases[] = {{50, 100, 50}, {150, 100, 100}, {5, 0, 0}};
    for (const auto& [points, goal, percent] : kCases) {
        BalloonData* balloon = BalloonData::create();
        balloon->setBalloonPt(points);
        balloon->setBalloonPtGoal(goal);
        CHECK(MagicIcon::chargeOf(balloon) == percent);
    }
}

TEST_CASE_FIXTURE(Player, "the mascot makes a sentence of what a magic likes, and leaves out what has no name") {
    logIn("rich");
    // In the third row the dialog lists a word that the mascot skips, keeping only his closing
    // sentence; with nothing to list he says nothing.
    const struct {
        int type1, value1, type2, value2;
        Words listed, said;
    } kCases[] = {
        {1, 2, 3, 1, {"女の子", "ひだまりパン屋"}, {"女の人と、", "ひだまりパン屋は、", "愛情いっぱいもらえるリン"}},
        {4, 9999, 2, 2, {"雪の国出身"}, {"雪の国の人は、", "愛情いっぱいもらえるリン"}},
        {1, 3, 2, 9, {"その他出身"}, {"愛情いっぱいもらえるリン"}},
        {0, 0, 1, 1, {}, {}},
    };
    for (const auto& row : kCases) {
        BalloonInfo* balloon = BalloonInfo::create();
        balloon->setWeakType1(row.type1);
        balloon->setWeakVal1(row.value1);
        balloon->setWeakType2(row.type2);
        balloon->setWeakVal2(row.value2);
        CHECK(MagicLikes::listForDialog(balloon) == row.listed);
        CHECK(MagicLikes::commentsOfMascot(balloon) == row.said);
    }
}
