// The caravan, its boosts, balloons and visitors, on a few rows of master data.

#include "engine/base/clock.h"
#include "platform/settings.h"
#include "tests/manager/traveller.h"

namespace {

// Master data small enough to work out the expected numbers by hand. A test may call setMaster
// again with lists of its own; those it does not name stay, which is why visitor 11 and decoration
// 2 can still be used in the balloon test.
struct SmallCaravan : Traveller {
    SmallCaravan() {
        setMaster(R"(
            "caravanInfoList": [
                {"caravanLevel": 1, "exp": 100, "tenantCapa": 3, "decoCapa": 3, "visitorCapa": 20, "coinBonus": 4},
                {"caravanLevel": 2, "exp": 300, "tenantCapa": 4}],
            "gameEnvList": [{"envId": 1, "envType": 1, "value": 25}, {"envId": 2, "envType": 2, "value": 30},
                            {"envId": 3, "envType": 8, "value": 8}, {"envId": 4, "envType": 11, "value": 5}],
            "boostList": [{"decoId": 1, "boostType": 5, "boostVal": 48}, {"decoId": 2, "boostType": 3, "boostVal": 10},
                          {"decoId": 2, "seq": 2, "boostType": 4, "condVal": 11, "boostVal": 5},
                          {"decoId": 3, "boostType": 1, "boostVal": 7}],
            "visitorList": [{"visitorId": 11, "name": "ルネ", "visitorType": 1, "sex": 2, "balloonPt": 3, "levelupId": 1},
                            {"visitorId": 12, "visitorType": 4, "charaId": 2, "sex": 1, "balloonPt": 1}],
            "visitorAppearList": [{"appearId": 1, "visitorId": 11, "remarkId": 1}, {"appearId": 2, "visitorId": 12}],
            "visitorLevelList": [{"levelupId": 1, "level": 1, "balloonPt": 2},
                                 {"levelupId": 1, "level": 2, "exp": 2, "balloonPt": 2},
                                 {"levelupId": 1, "level": 3, "exp": 3, "balloonPt": 2},
                                 {"levelupId": 1, "level": 4, "exp": 4, "balloonPt": 5},
                                 {"levelupId": 1, "level": 5, "exp": 5, "balloonPt": 5},
                                 {"levelupId": 1, "level": 6, "exp": 6, "balloonPt": 5}],
            "visitorLevelRewardList": [{"visitorId": 11, "level": 2, "cond": 1}, {"visitorId": 11, "level": 3}])");
    }

    static void loadVisitors() { visitors()->initCurrentVisitorData(1, 1); }
    // Adds to the decorations already placed, all at the same spot, and commits at once:
    // place({3}) after place({2, 2}) leaves 2, 2, 3.
    static void place(std::initializer_list<int> decoIds) {
        for (int id : decoIds) caravan()->setDeco(id, 0.5f);
        caravan()->updateSettingDecoPosition(true);
    }
    // Reads the committed tenants, as many as there are slots at the moment, so the result grows
    // when the caravan is extended. An empty slot reads 0.
    static std::vector<int> getSlots() {
        std::vector<int> tenants;
        for (int slot = 0; slot < caravan()->getCurrentTenantCapa(); ++slot) {
            tenants.push_back(caravan()->getSettingTenantId(slot));
        }
        return tenants;
    }
};

} // namespace

TEST_CASE_FIXTURE(Traveller, "without any master data every question has a harmless answer") {
    // This has to stay although it is empty: doctest runs the test once for each subcase, and
    // without this one the checks below would run just with the tables dropped.
    SUBCASE("on a fresh install") {}
    SUBCASE("with tables that can't be read") {
        for (const std::string table : {"mst_tenant", "mst_deco", "mst_item", "mst_visitor", "mst_scenario",
                                        "mst_route", "mst_story", "mst_caravanextend"}) {
            rows("DROP TABLE IF EXISTS " + table);
        }
    }
    // Not 0, because a time of 0 gives no arrivals by itself. With 1, the zero expected below has
    // to come from the absent master data.
    user()->setLastCalcDt(1);
    CHECK(caravan()->getCurrentTenantCapa() == 1);
    CHECK(caravan()->getNextLevelExp() == -1);
    CHECK(caravan()->getExpRate() == 0);
    CHECK(caravan()->getOutCaravanVisitInterval() == 1);
    CHECK(caravan()->getInitialPlacementCustNumber() == 0);
    CHECK_FALSE(caravan()->canSetDeco());
    CHECK_FALSE(caravan()->isVisitorBonusUp(nullptr, 2));
    CHECK(balloons()->getHeartPt(nullptr) == 0);
    CHECK(boosts()->getBoostTypeStr(4, 11) == "客出現率アップ()");
    visitors()->initCurrentVisitorData(1, 1);
    CHECK(visitors()->getVisitorIdMostLovePt() == 0);
    CHECK(chart()->getMaxLovePt(1) == 0);
    CHECK(chart()->getChangedCharaId(0, 1) == 0);
    CHECK(chart()->getConquestState(1) == ChartManager::NOT_CONQUERED);
    CHECK(stories()->getCurrentRouteCharaId() == -1);
    CHECK_FALSE(stories()->isEndingState());
    // The same number serves as a condition type and as an item type, so one loop covers both. Id
    // 9 is in no table. What getCondtionStr returns is ignored, as it just has to get through
    // without a record.
    for (int type = 0; type <= 17; ++type) {
        CAPTURE(type);
        conditions()->getCondtionStr(type, 9, 1, 3);
        CHECK(conditions()->check(type, 9, 9, 3) == (type == rules::kAlways));
        CHECK(inventory()->checkMaxCount(9, type) == (type == rules::kDeco));
        CHECK(inventory()->getItemName(9, type).empty() == (type != rules::kLove && type != rules::kRuvo));
    }
    goHome();
}

TEST_CASE_FIXTURE(SmallCaravan, "level, intervals and fever") {
    // Level 1 begins at 100 and level 2 at 300. With 150 the player is 50 into a stretch of 200,
    // which is 25 percent, and 149 more gives 299, one short of the next level.
    user()->setExp(150);
    CHECK(caravan()->getCurrentExp() == 50);
    CHECK(caravan()->getNextLevelExp() == 200);
    CHECK(caravan()->getExpRate() == 25);
    CHECK_FALSE(caravan()->checkLevelUp(149));
    CHECK(caravan()->checkLevelUp(150));

    CHECK(caravan()->getVisitInterval() == 8);
    CHECK(caravan()->getFeverVisitInterval() == 2.5f);
    // Seconds away and the visitors expected to be waiting. 10000 seconds run into the visitorCapa
    // of 20. A last visit in the future (-60) and one that was never stored (time 0) both bring
    // nobody, instead of a negative count or a full house.
    const std::pair<int64_t, int> arrivals[] = {{14, 2}, {10000, 20}, {-60, 0}, {Clock::seconds(), 0}};
    for (const auto& [away, count] : arrivals) {
        user()->setLastCalcDt(Clock::seconds() - away);
        CHECK(caravan()->getInitialPlacementCustNumber() == count);
    }
    // Two boosts of 48 add up to 96, which would leave 0.32 of the interval of 8. The expected 0.8
    // is a tenth, so the boost stops at 90 percent, and the interval outside the caravan does not
    // sink below 1.
    place({1, 1});
    CHECK(caravan()->getVisitInterval() == doctest::Approx(0.8));
    CHECK(caravan()->getOutCaravanVisitInterval() == 1);

    caravan()->setFever(true);
    // A fever lasts 30 seconds here, so 29 leave one, and the next second must also switch the
    // fever off.
    caravan()->adjustFeverTime(29);
    CHECK(caravan()->getRemainingFeverTime() == 1);
    caravan()->adjustFeverTime(1);
    CHECK_FALSE(caravan()->getFever());
}

TEST_CASE_FIXTURE(SmallCaravan, "tenants change places and the caravan grows, for good") {
    // tenantPos counts from 1 and the slots from 0: tenant 7 is in slot 0 and tenant 8 in slot 1.
    // Tenant 9 is owned but has no place.
    SQLHandler::setSetTenantData(
        json(R"([{"tenantId": 7, "tenantPos": 1}, {"tenantId": 8, "tenantPos": 2}, {"tenantId": 9}])"));
    CHECK(caravan()->checkExtendCaravan(2));
    caravan()->setTargetTenantId(9);
    caravan()->changeTempTenantPositionId(0); // not placed: nothing to change places with
    CHECK(caravan()->getTempTenantId(0) == 7);
    caravan()->setTempTenantPositionId(0);
    CHECK(caravan()->getTempTenantId(0) == 9);
    // False throws the temporary places away and goes back to the committed ones, so tenant 7
    // returns to slot 0.
    caravan()->updateSettingTenantPosition(false);
    CHECK(caravan()->getTempTenantId(0) == 7);

    REQUIRE(caravan()->extendCaravan(nullptr));
    // The new third slot is empty. Changing places with it moves tenant 7 to slot 2 and leaves a 0
    // behind in slot 0, while tenant 8 is not touched.
    caravan()->setTargetTenantId(7);
    caravan()->changeTempTenantPositionId(2);
    caravan()->updateSettingTenantPosition(true);
    CHECK(getSlots() == std::vector{0, 8, 7});
    // The next call to caravan() has to build a new manager, so the same slots can come from
    // storage alone.
    CaravanManager::release();
    CHECK(getSlots() == std::vector{0, 8, 7});
    CHECK(caravan()->getTenantCapacity() == 3);
    CHECK(caravan()->getCurrentCaravanPlaceInfo());
    // With null the caravan takes the next extension by itself, as it did above. After this one
    // there is none left, and the same call is refused.
    REQUIRE(caravan()->extendCaravan(caravan()->getCaravanInfo(6)));
    CHECK_FALSE(caravan()->extendCaravan(nullptr));
}

TEST_CASE_FIXTURE(SmallCaravan, "decorations boost once they are committed") {
    CHECK(caravan()->canSetDeco());
    CHECK(boosts()->getCharinBonus() == 4);
    CHECK(boosts()->getBoostTypeCnt() == 1); // the level's own line
    inventory()->addItemCntOfDeco(2, 2);
    place({2, 2});
    CHECK_FALSE(caravan()->canSetDeco());
    // Both copies count: two of decoration 2 give 10 + 10 balloon points, and 5 + 5 for visitor
    // 11, who is named by the condVal of the boost.
    CHECK(boosts()->getBalloonPtBonus() == 20);
    CHECK(boosts()->getVisitorAppearRateBonus() == std::map<int, int>{{11, 10}});
    CHECK(boosts()->getBoostTypeStr(4, 11) == "客出現率アップ(ルネ)");

    // The removal and the move to 0.75 are temporary. Passing false brings back both decorations
    // at 0.5.
    caravan()->removeDeco(2);
    caravan()->removeDeco(0);
    caravan()->setDecoPosition(0, 0.75f);
    CHECK(caravan()->canSetDeco(2));
    caravan()->updateSettingDecoPosition(false);
    CHECK(caravan()->getSettingDecoPositionList() == std::vector{0.5f, 0.5f});

    // Decoration 3 adds its 7 to the level's own 4, which makes 11 in the same line. The count of
    // 3 is therefore charin, balloon points and appearance rate. Releasing the manager shows that
    // the decorations were stored too.
    place({3});
    CaravanManager::release();
    CHECK(caravan()->getSettingDecoIdList() == std::vector{2, 2, 3});
    CHECK(boosts()->getCharinBonus() == 11);
    CHECK(boosts()->getBoostTypeCnt() == 3);
}

TEST_CASE_FIXTURE(SmallCaravan, "visitors are counted from walking in to leaving, on disk too") {
    loadVisitors();
    const Settings& settings = Settings::get();
    // A visitor moves through three lists: appeared, collecting, collected. Each is stored as
    // id_count pairs, sorted by id and joined by commas, and an id leaves the text when its count
    // drops to 0.
    for (int id : {12, 11, 12}) caravan()->addAppeardVisitor(id);
    CHECK(settings.getText("appeardvisitorinfo") == "11_1,12_2");
    CHECK(caravan()->isFirstCollect(11));
    caravan()->addCollectingVisitor(11);
    CHECK_FALSE(caravan()->isFirstCollect(11));
    CHECK(settings.getText("appeardvisitorinfo") == "12_2");
    CHECK(settings.getText("collectingvisitorinfo") == "11_1");

    // Left as if a balloon had been charging earlier. Both numbers must be back at 0 after saving,
    // or points would be kept for a balloon that is not there.
    Settings::get().set({{"balloonid", 4}, {"balloonpt", 9}});
    caravan()->addCollectedVisitor(11);
    caravan()->saveCollectData();
    CHECK(settings.getText("collectingvisitorinfo") == "");
    CHECK(settings.getText("visitorinfo") == "11_1");
    CHECK(settings.getInt("balloonid") + settings.getInt("balloonpt") == 0); // none is charging
    CHECK(caravan()->existNewVisitor());
    CHECK_FALSE(caravan()->existVisitor(11, false));

    caravan()->removeVisitor(12);
    // Takes a character id, not a visitor id: character 2 belongs to visitor 12. Such a visitor is
    // found only when existVisitor is asked with true.
    caravan()->addUniqueVisitor(2);
    CHECK(caravan()->existVisitor(12, true));
    CHECK_FALSE(caravan()->existVisitor(12, false));

    // Odd entries are read as far as they go. 15_1x counts 1, a lone 7 becomes its own count, and
    // of two entries for 12 the later one wins. What the map held before stays in it.
    Settings::get().setText("visitorinfo", "12_3,15_1x,7,12_4");
    CaravanManager::CountMap counts{{1, 1}};
    CaravanManager::getVisitorDataFromUserDef(counts, "visitorinfo");
    CHECK(counts == CaravanManager::CountMap{{1, 1}, {7, 7}, {12, 4}, {15, 1}});
}

TEST_CASE_FIXTURE(SmallCaravan, "a fan rises to the cap, and only levels that bring something are announced") {
    SQLHandler::setVisitorData(json(R"([{"visitorId": 11, "level": 1, "maxLevel": 5}])"));
    loadVisitors();
    VisitorInfo* rene = visitors()->getVisitorInfo(11);
    const VisitorData* fan = caravan()->getVisitorData(11);
    CHECK(caravan()->getNeedVisitorLevelUpExp(rene) == 2);
    std::string visits;
    // Asking doesVisitorLevelUp is itself the visit: it adds the experience and raises the level.
    // It must be called exactly once per round, and before getLevel is read. The exp values in the
    // master are totals, so the second visit reaches level 2, whose reward has a cond and is not
    // announced; the sixth adds nothing, because level 5 is the cap.
    for (int visit = 0; visit < 6; ++visit) {
        visits += !caravan()->doesVisitorLevelUp(rene)                 ? '-'
                  : caravan()->isVisitorBonusUp(rene, fan->getLevel()) ? '!'
                                                                       : '+';
    }
    CHECK(visits == "-+!!!-"); // 3 has a reward, 4 more points, 5 is the cap
    CHECK(fan->getExp() == 5);
    CHECK(caravan()->getLevelUpVisitorId() == 11);
    CHECK(visitors()
              ->getCurrentVisitorLevelInfo(caravan()->getVisitorData(11), visitors()->getVisitorLevelMaster(1))
              ->getLevel() == 4);
}

TEST_CASE_FIXTURE(SmallCaravan, "balloons: their order, their mission and what a heart is worth") {
    setMaster(R"(
        "balloonList": [{"balloonId": 5, "weakType1": 1, "weakVal1": 2, "vitalType1": 1, "vitalVal1": 2},
                        {"balloonId": 4}, {"balloonId": 7, "balloonType": 3},
                        {"balloonId": 9, "balloonType": 4, "condType": 6, "condVal1": 2}],
        "balloonCorrectionList": [{"type": 4, "cond": 1, "val": 50}],
        "missionList": [{"missionId": 21, "clearCondId": 31}],
        "missionClearList": [{"clearCondId": 31, "condType": 14, "condVal1": 7}])");
    // Balloon 99 is not in the master, 4 and 7 share a sortOrder, and 5 and 9 have none. The same
    // reply is used three times below, each time meeting a different state.
    const json11::Json reply = json(R"({"missionList": [{"missionId": 21, "timeLeft": 60}], "balloonList": [
        {"balloonId": 5, "status": 1, "balloonPtGoal": 20, "balloonPt": 4}, {"balloonId": 7, "status": 3, "sortOrder": 2},
        {"balloonId": 9, "status": 3}, {"balloonId": 4, "status": 3, "sortOrder": 2}, {"balloonId": 99, "status": 3}]})");
    ChartManager::getInstance()->setMissionInfoList(reply);
    balloons()->takeBalloonReply(reply);
    CHECK(balloons()->getBalloonDataMap().empty()); // the tutorial has not come so far
    caravan()->setTutorialStepFlg(STEP_FEVER, true);
    balloons()->takeBalloonReply(reply);

    // No sortOrder counts as 0, so 5 and 9 come first; the tie between 4 and 7 is settled by id.
    // Balloon 99 is not shown, yet it is still kept and can be found by its status.
    CHECK(balloons()->getDispOrderBalloonIdList() == std::vector{5, 9, 4, 7});
    CHECK(rows("SELECT * FROM magic_order_data ORDER BY id") == "1|5 2|9 3|4 4|7");
    CHECK(balloons()->getBalloonIdByStatus(3, true) == 99);
    CHECK(balloons()->getBalloonIdByStatus(3, false) == 7);
    CHECK(balloons()->getBalloonIdByCharaId(2, 3) == 9);
    CHECK(balloons()->isRuvoBalloon(9));
    CHECK(balloons()->getMissionBalloonId() == 7);
    CHECK(balloons()->getMissionClearCondId() == 31);
    CHECK(balloons()->getMissionTimeLeft() == 60);

    place({2});
    loadVisitors();
    // 3 points are the visitor's own and 2 come from level 1. The 160 percent are 100, plus 10
    // from the placed decoration 2, plus 50 from the correction row.
    CHECK(balloons()->getHeartPt(visitors()->getVisitorInfo(11)) == 8); // (3 + 2) * 160 %
    CHECK(balloons()->getHeartPt(visitors()->getVisitorInfo(12)) == 0);
    balloons()->addBalloonPtAddingVisitor(12);
    CHECK(balloons()->getAddingBalloonPtVisitorCntMap().empty()); // whom this magic refuses gives the next one nothing
    balloons()->addBalloonPtAddingVisitor(11);
    CHECK_FALSE(balloons()->addBalloonPt(11, 4, 99)); // meant for one that charges no more
    CHECK(balloons()->getAddingBalloonPtVisitorCntMap().empty());
    // Balloon 5 starts with 4 of 20 points, so 8 more make 12 and it is not full. The reply taken
    // again still says 4, but must not undo what was gained here: the next 8 then reach 20
    // exactly.
    CHECK_FALSE(balloons()->addBalloonPt(11, 5, 8));
    balloons()->takeBalloonReply(reply);
    CHECK(balloons()->addBalloonPt(11, 5, 8));
}

TEST_CASE_FIXTURE(SmallCaravan, "who may come depends on tenants, stories and the place") {
    setMaster(R"(
        "caravanPosList": [{"caravanPosId": 0, "belongType": 2, "bgType": 1}],
        "visitorList": [{"visitorId": 1, "visitorType": 1}, {"visitorId": 2, "visitorType": 2, "tenantId": 7},
                        {"visitorId": 3, "tenantId": 8}, {"visitorId": 4, "visitorType": 9}, {"visitorId": 5},
                        {"visitorId": 6}, {"visitorId": 7, "visitorType": 1}, {"visitorId": 8}, {"visitorId": 9}],
        "visitorAppearList": [
            {"appearId": 1, "visitorId": 1, "startStoryId": "0"}, {"appearId": 2, "visitorId": 2},
            {"appearId": 3, "visitorId": 3}, {"appearId": 4, "visitorId": 4, "startStoryId": "1203_1207"},
            {"appearId": 5, "visitorId": 5, "startStoryId": "1203"}, {"appearId": 6, "visitorId": 6, "endStoryId": "1207_1"},
            {"appearId": 7, "visitorId": 7, "belongType": 2}, {"appearId": 8, "visitorId": 8, "belongType": 3},
            {"appearId": 9, "visitorId": 9, "routeId": 1, "chapterNo": 2}, {"appearId": 10, "visitorId": 99}])");
    // Tenant and story are set before the visitors are loaded. That lets in 2 through tenant 7,
    // and 4 because one read story out of its list is enough; it shuts out 6, whose end story has
    // been read.
    SQLHandler::insertTenantData(7, 1);
    stories()->updateStoryStatus(1207, false);
    loadVisitors();
    const auto idsOf = [](VisitorType type) {
        std::vector<int> ids;
        for (const auto& [id, appearance] : visitors()->getVisitorAppearMap(type)) ids.push_back(id);
        return ids;
    };
    // The ids are appearance ids, which equal the visitor ids except for the last row. Left out
    // are 3 (tenant not owned), 5 (story not read), 8 (another place), 9 (another chapter) and 10
    // (a visitor the master does not know). Visitor 4 has type 9 and shows up in the full list
    // alone.
    CHECK(idsOf(VISITOR_ALL) == std::vector{1, 2, 4, 7});
    CHECK(idsOf(VISITOR_COMMON) == std::vector{1, 7});
    CHECK(idsOf(VISITOR_TENANT) == std::vector{2});
}

TEST_CASE_FIXTURE(SmallCaravan, "the first thing that can drop drops; remarks keep to their moment") {
    setMaster(R"(
        "itemList": [{"itemId": 2, "itemType": 3, "possLimit": 1}],
        "paramControlList": [{"paramType": 1, "paramLimit": 10}],
        "dropList": [{"dropId": 1, "seq": 1, "itemType": 12, "itemId": 2, "num": 1},
                     {"dropId": 1, "seq": 2, "itemType": 5, "itemId": 30, "rate": 100, "dropCondId": 404},
                     {"dropId": 1, "seq": 3, "itemType": 5, "itemId": 31, "rate": 100, "dropCondId": 1},
                     {"dropId": 1, "seq": 4, "itemType": 3, "itemId": 2, "rate": 100}],
        "dropCondList": [{"dropCondId": 1, "opeGroup": 1, "condType": 2, "condVal1": 1203}],
        "remarkList": [{"remarkId": 1, "seq": 1, "timingType": 1, "rate": 0},
                       {"remarkId": 1, "seq": 2, "timingType": 2, "rate": 100}])");
    SQLHandler::setCharacterData(json(R"([{"charaId": 2, "ruvoPt": 100}])"));
    loadVisitors();
    // Returns the seq of the row that drops, or 0 when none can. The rows are tried in order, so
    // each step below opens or closes one of them.
    const auto dropped = [](bool roll) {
        const DropInfo* drop = visitors()->checkItemDrop(1, roll, STEP_NONE);
        return drop ? drop->getSeq() : 0;
    };
    // Row 1 waits for STEP_CHANCE, row 2 names a condition that does not exist, and row 3 needs
    // story 1203. That leaves row 4, until the item reaches its limit of 1.
    CHECK(dropped(false) == 4);
    inventory()->setItemCount(2, 1);
    CHECK(dropped(false) == 0);
    stories()->updateStoryStatus(1203, false);
    CHECK(dropped(false) == 3);
    caravan()->setTutorialStepFlg(STEP_CHANCE, true);
    // Row 1 now comes first, but only without the roll; with it the search passes on to row 3.
    CHECK(dropped(false) == 1);
    CHECK(dropped(true) == 3);
    chart()->addLovePt(2, 10, 0); // nothing is left to win
    CHECK(dropped(false) == 3);
    // The first pieces come in threes, though the row says 1. The larger number has to go on a
    // copy, since the row in the master is shared by later drops.
    CHECK(visitors()->checkItemDrop(1, true, STEP_FIRST_PIECES)->getNum() == 3);
    CHECK(visitors()->getDropInfos(1)->front()->getNum() == 1); // for everybody after that

    // Both rows belong to remark 1. The one for moment 1 has a rate of 0, so nothing is said, and
    // the row of another moment does not step in.
    CHECK_FALSE(visitors()->getRemarkInfo(1, 1));
    CHECK(visitors()->getRemarkInfo(1, 2)->getSeq() == 2);
}
