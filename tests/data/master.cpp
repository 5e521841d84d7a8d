/*
 * Tests how master data, which arrive as lists in one JSON reply, are stored in tables and read
 * back as records. The usual path is that rebuild() parses and stores a reply, SQLHandler's
 * readers fill the caller's map, groups or list, and the helpers keys() and each() turn these into
 * short texts to compare. Many lists are out of order, hold a key twice or point at rows that
 * don't exist, so the expected texts fix the sort order, the row that wins and what a missing one
 * reads as. Cases that depend on dates set the Clock first.
 */
#include "tests/data/game_data.h"

namespace {
// GameData::json stops the test on text that isn't JSON, so false from here means that a
// well-formed reply could not be stored.
bool rebuild(const std::string& reply) { return SQLCreateTableHandler::createMasterDataTable(GameData::json(reply)); }
} // namespace

TEST_CASE_FIXTURE(GameData, "Lists that are missing or empty leave their tables alone") {
    REQUIRE(rebuild(R"({"itemList":[{"itemId":1},{"itemId":2}],"gachaList":[{"gachaId":1}]})"));
    // A reply replaces only the tables whose lists hold rows: items 1 and 2 give way to 3, the
    // empty gachaList leaves gacha 1, and a text in place of shopList makes no table. None of this
    // counts as a failure.
    REQUIRE(rebuild(R"({"itemList":[{"itemId":3}],"gachaList":[],"shopList":"none"})"));
    CHECK(rows("SELECT item_id FROM mst_item") == "3");
    CHECK(rows("SELECT gacha_id FROM mst_gacha") == "1");
    CHECK_FALSE(DatabaseManager::getInstance()->existTable("mst_shop"));
    // These six rows come from no reply; the rebuild adds them by itself.
    CHECK(rows("SELECT * FROM mst_caravanextend") == "1|1|1 2|2|2 3|3|3 4|4|3 5|5|4 6|6|4");
}

TEST_CASE_FIXTURE(GameData, "Odd rows are stored as far as they can be read") {
    struct Case {
        const char* list;
        const char* elements;
        const char* sql;
        const char* stored;
    };
    // A value of the wrong kind is stored as nothing: the name 5 as an empty text, the limit "9"
    // as 0. A bare 7 in the list has no fields and becomes the row with id 0. Of two items with
    // one key the first stays, while mst_reward keeps both of its rows. Numbers are cut towards
    // zero and stop at the 32-bit limits: -1.5 gives -1, and 99999999999 gives 2147483647.
    // mst_gacha keeps its dates as numbers, so a text there becomes 0.
    const Case cases[] = {
        {"itemList", R"({"itemId":1,"name":5,"caption":null,"itemType":true,"possLimit":"9"})",
         "SELECT * FROM mst_item", "1|||0|0"},
        {"itemList", R"({"itemId":1,"name":"a"},{"itemId":1,"name":"b"},{"itemId":2},7)",
         "SELECT item_id, name FROM mst_item", "0| 1|a 2|"},
        {"itemList", R"({"itemId":1,"possLimit":99999999999},{"itemId":2,"possLimit":-1e99})",
         "SELECT item_id, poss_limit FROM mst_item", "1|2147483647 2|-2147483648"},
        {"scenarioList", R"({"storyId":1,"chartIndexX":2.7,"chartIndexY":-1.5,"episodeId":4},{"chartIndexX":"2"})",
         "SELECT index_x, index_y, episode_id FROM mst_scenario", "2|-1|0 0|0|0"},
        {"bannerList", R"({"bannerId":1,"startDt":"2016/04/01 10:00:00"})", "SELECT start_dt FROM mst_banner",
         "2016-04-01 10:00:00"},
        {"missionList", R"({"missionId":1,"startDt":"2016/04/01"})", "SELECT start_dt FROM mst_mission", "2016/04/01"},
        {"gachaList", R"({"gachaId":1,"startDt":"2016/04/01"},{"gachaId":2,"startDt":null,"endDt":5})",
         "SELECT start_dt, end_dt FROM mst_gacha", "0|0 0|5"},
        {"loginVoiceList", R"({"loginVoiceId":1,"loginVoiceFile":"a"})",
         "SELECT login_voiceId, login_voice_file FROM mst_login_voice", "1|0"},
        {"shopItemList", R"({"shopItemId":1,"priceCoin":300,"priceMoney":10})",
         "SELECT price_coin, price_dia FROM mst_shopitem", "300|10"},
        {"rewardList", R"({"rewardId":1,"seq":1},{"rewardId":1,"seq":1})", "SELECT reward_id, seq FROM mst_reward",
         "1|1 1|1"},
    };
    for (const Case& c : cases) {
        CAPTURE(c.elements);
        CHECK(rebuild("{\"" + std::string(c.list) + "\":[" + c.elements + "]}"));
        CHECK(rows(c.sql) == c.stored);
    }

    sqlite3* db = DatabaseManager::getInstance()->getDB();
    // Called alone, the table's own function reports the refused duplicate as false, where the
    // whole rebuild above took one as a success. Both go on after it, so item 2 is stored.
    const json11::Json oneRefused = json(R"({"itemList":[{"itemId":1},{"itemId":1},{"itemId":2}]})");
    CHECK_FALSE(SQLCreateTableHandler::createItemMasterTable(oneRefused, db));
    CHECK(rows("SELECT item_id FROM mst_item") == "1 2");
}

TEST_CASE_FIXTURE(GameData, "A huge text is stored whole") {
    const std::string caption(5'000'000, 'x');
    REQUIRE(rebuild(R"({"itemList":[{"itemId":1,"caption":")" + caption + "\"}]}"));
    // The inner parentheses make this a plain bool, so that a failure doesn't print both texts of
    // five million characters.
    CHECK((SQLHandler::getItemInfo(1)->getCaption() == caption));
}

TEST_CASE_FIXTURE(GameData, "Event names are texts or numbers") {
    // A number as an event's name is kept as the text 12, unlike an item's name, where the number
    // 5 became an empty text.
    REQUIRE(rebuild(R"({"managedEventList":[{"eventId":1,"name":"花まつり"},{"eventId":2,"name":12}]})"));
    RecordMap<EventInfo> events;
    SQLHandler::getEventMaster(&events);
    CHECK(events[1]->getEventName() == "花まつり");
    CHECK(events[2]->getEventName() == "12");
}

TEST_CASE_FIXTURE(GameData, "A caller's own row becomes a record; columns that it lacks are 0") {
    sqlite3_stmt* row = nullptr;
    // The create functions take columns by place, not by name: 7, 8 and 9 land in the first three
    // fields, whatever these mean, and a column past the end reads as 0 or as an empty text. A
    // change to the column order of a SELECT therefore has to match the function that reads it.
    sqlite3_prepare_v2(DatabaseManager::getInstance()->getDB(), "SELECT 7, 8, 9", -1, &row, nullptr);
    REQUIRE(sqlite3_step(row) == SQLITE_ROW);
    CHECK(SQLHandler::createCharacterData(row)->getLovePt() == 9);
    CHECK(SQLHandler::createInformationInfo(row)->getDispOrder() == 8);
    CHECK(SQLHandler::createTenantInfo(row)->getObjImgFile() == "ruvo_tn_0007.png");
    CHECK(SQLHandler::createDecoInfo(row)->getObjImgFile() == "ruvo_dc_0007.png");
    CHECK(SQLHandler::createBoostInfo(row)->getBoostType() == 9);
    CHECK(SQLHandler::createVisitorInfo(row)->getTenantId() == 0);
    CHECK(SQLHandler::createVisitorLevelInfo(row)->getExp() == 9);
    CHECK(SQLHandler::createVisitorAppearInfo(row)->getStartDt() == "");
    CHECK(SQLHandler::createDropInfo(row)->getDropType() == 9);
    CHECK(SQLHandler::createDropCondInfo(row)->getOpeGroup() == 9);
    CHECK(SQLHandler::createRemarkInfo(row)->getMessage() == "9");
    CHECK(SQLHandler::createScenarioInfo(row)->getChapterNo() == 7);
    CHECK(SQLHandler::createScenarioProceedInfo(row)->getSwitchType() == 8);
    CHECK(SQLHandler::createStoryInfo(row)->getStoryType() == 9);
    CHECK(SQLHandler::createMissionInfo(row)->getCaption() == "9");
    CHECK(SQLHandler::createMissionClearInfo(row)->getCondType() == 9);
    CHECK(SQLHandler::createItemInfo(row)->getIconImgFile() == "ruvo_it_0007.png");
    CHECK(SQLHandler::createTopicCardInfo(row)->getCardType() == 9);
    CHECK(SQLHandler::createRewardInfo(row)->getItemType() == 9);
    CHECK(SQLHandler::createLoginBonusInfo(row)->getStampCnt() == 8);
    CHECK(SQLHandler::createLoginSheetInfo(row)->getCntLimit() == 9);
    // All the calls above read the same row, so the create functions must neither step nor
    // finalize the statement; it stays the caller's.
    sqlite3_finalize(row);
}

TEST_CASE_FIXTURE(GameData, "Caravan, tenants, decorations and their boosts") {
    REQUIRE(rebuild(R"({
        "caravanInfoList":[{"caravanLevel":1,"exp":0},{"caravanLevel":2,"exp":50,"coinBonus":3}],
        "caravanPosList":[{"caravanPosId":1,"bgType":3,"bgId":7},{"caravanPosId":1,"bgType":1,"bgId":2},
            {"caravanPosId":1,"bgType":3,"bgId":8},{"caravanPosId":2,"bgType":4}],
        "tenantInfoList":[{"tenantId":12,"name":"花屋"}],
        "decoInfoList":[{"decoId":5,"possLimit":3}],
        "boostList":[{"decoId":5,"seq":2,"boostType":2,"boostVal":10},
            {"decoId":5,"seq":1,"boostType":4,"condVal":8,"boostVal":1},
            {"decoId":5,"seq":1,"boostType":4,"condVal":8,"boostVal":1},
            {"decoId":6,"seq":1,"boostType":2,"boostVal":5}],
        "gameEnvList":[{"envType":8,"value":20},{"envType":8,"value":30}],
        "pokkelRemarkList":[{"seq":2,"message":"b"},{"seq":1,"message":"a","routeId":2,"chapterNo":3},
            {"seq":3,"message":"c","chapterNo":3}]})"));
    RecordMap<CaravanInfo> levels;
    SQLHandler::getCaravanMaster(&levels);
    CHECK(keys(levels) == "1 2");
    CHECK(SQLHandler::getCaravanInfo(2)->getCharinBonus() == 3);
    // Level 3 isn't stored and gives null. Level 0 isn't stored either, yet it gives a record
    // whose exp is 0.
    CHECK(SQLHandler::getCaravanInfo(3) == nullptr);
    CHECK(SQLHandler::getCaravanInfo(0)->getExp() == 0);
    RecordMap<CaravanPositionInfo> layers;
    // The map is keyed by bgType, so of the two rows of type 3 the later one, with bgId 8, wins.
    // Position 2 is left out.
    SQLHandler::getCaravanPositionMaster(&layers, 1);
    CHECK((keys(layers) == "1 3" && layers[3]->getBackgroundId() == 8));
    RecordMap<CaravanExtendInfo> steps;
    SQLHandler::getCaravanExtendMaster(&steps);
    CHECK((steps.size() == 6 && steps[6]->getPlaceId() == 4));
    RecordMap<CaravanPlaceInfo> places;
    SQLHandler::getCaravanPlaceMaster(&places);
    CHECK((places.size() == 4 && places[2]->getCharaScale() == 0.85f && places[3]->getTenantCenterAdjust() == 120));

    RecordMap<CaravanTenantInfo> tenants;
    SQLHandler::getTenantMaster(&tenants);
    CHECK((keys(tenants) == "12" && tenants[12]->getObjImgFile() == "ruvo_tn_0012.png"));
    CHECK(SQLHandler::getTenantInfo(12)->getName() == "花屋");
    // An unknown tenant gives a blank record with id 0 instead of null, hence the 0000 in the file
    // name.
    CHECK(SQLHandler::getTenantInfo(1)->getObjImgFile() == "ruvo_tn_0000.png");
    RecordMap<CaravanDecoInfo> decos;
    SQLHandler::getDecoMaster(&decos);
    CHECK(decos[5]->getObjImgFile() == "ruvo_dc_0005.png");
    const CaravanDecoInfo* deco = SQLHandler::getDecoInfo(5);
    CHECK(
        (!deco->checkPossLimit(-1) && deco->checkPossLimit(0) && deco->checkPossLimit(3) && !deco->checkPossLimit(4)));

    // Makes decoration 5 the only one in the player's data, which is what true limits the boosts
    // to below.
    SQLHandler::updateDecoData(5, 1);
    RecordGroups<BoostInfo> boosts;
    // Decoration 5 has three rows, two of them alike, and one of the twins is dropped. The rest is
    // sorted by seq, so condVal 8 comes first.
    SQLHandler::getBoostMaster(&boosts, false);
    CHECK((keys(boosts) == "5:2 6:1" && boosts[5][0]->getCondVal() == 8));
    SQLHandler::getBoostMaster(&boosts, true);
    CHECK(keys(boosts) == "5:2");
    SQLHandler::setSettingDecoData(json(R"([{"setId":1,"decoId":5},{"setId":2,"decoId":5},{"setId":3,"decoId":6}])"));
    // Sums over the placed decorations, of which 5 stands twice and 6 once: type 2 gives 10 + 10 +
    // 5 = 25. For type 4 both twin rows count, unlike in getBoostMaster, so it is 2 * (1 + 1) = 4.
    RecordList<BoostData> sums;
    SQLHandler::getSettingDecoBoostData(&sums);
    CHECK(each(sums, &BoostData::getBoostType) == "2 4");
    CHECK(each(sums, &BoostData::getSumBoostVal) == "25 4");

    RecordMap<GameEnvInfo> values;
    SQLHandler::getGameEnvMaster(&values);
    // The later row of an envType wins, so 30 replaces 20; a type without a row reads as 0.
    CHECK(GameEnvInfo::valueOf(values, GAME_ENV_VISIT_INTERVAL) == 30);
    CHECK(GameEnvInfo::valueOf(values, GAME_ENV_FEVER_TIME) == 0);
    RecordList<PokkelRemarkInfo> remarks;
    // A remark without route and chapter fits everywhere, so b joins a, and seq gives the order.
    // The remark c names chapter 3 but no route and is left out.
    SQLHandler::getPokkelRemarkMaster(&remarks, 2, 3);
    CHECK(each(remarks, &PokkelRemarkInfo::getMessage) == "a b");
}

TEST_CASE_FIXTURE(GameData, "Balloons and the chance game") {
    REQUIRE(rebuild(R"({
        "balloonList":[{"balloonId":3,"vitalVal3":9},{"balloonId":4}],
        "balloonCorrectionList":[{"type":1,"cond":1,"val":1},{"type":4,"cond":1,"val":10},
            {"type":4,"cond":1,"val":20}],
        "loveRuvoChanceList":[{"paramType":1,"chancePt":10,"addVal":2},
            {"paramType":1,"chancePt":5,"addVal":1},
            {"paramType":2,"chancePt":1}]})"));
    SQLHandler::setBalloonData(json(R"([{"balloonId":3},{"balloonId":8}])"), false);
    RecordMap<BalloonInfo> balloons;
    // Only balloons in both the player's data and the master list come back: 4 isn't owned, and 8
    // isn't in the master list.
    SQLHandler::getBalloonMasterByBalloonData(&balloons);
    CHECK((keys(balloons) == "3" && balloons[3]->getVitalVal3() == 9));
    RecordMap<BalloonCorrectionInfo> corrections;
    SQLHandler::getBalloonCorrectionMaster(&corrections);
    CHECK((keys(corrections) == "1" && corrections[1]->getVal() == 20));
    RecordList<LoveRuvoChanceInfo> steps;
    SQLHandler::getLoveRuvoChanceMaster(0, LoveRuvoChanceInfo::LOVE, &steps);
    CHECK(each(steps, &LoveRuvoChanceInfo::getAddVal) == "1 2");
}

TEST_CASE_FIXTURE(GameData, "Visitors come where and when they may") {
    // The clock is set to the very second at which appearance 4 starts, one second after
    // appearance 5 has ended, so a start counts from its own second on.
    Clock::startFrom(Clock::parse("2026-05-10T12:00:00"));
    REQUIRE(rebuild(R"({
        "visitorList":[{"visitorId":1,"levelupId":1},{"visitorId":2,"levelupId":2,"tenantId":7},
            {"visitorId":3,"levelupId":3}],
        "visitorAppearList":[
            {"appearId":1,"visitorId":3,"remarkId":5},
            {"appearId":2,"visitorId":2,"remarkId":5,"routeId":2,"chapterNo":3},
            {"appearId":3,"visitorId":1,"remarkId":6,"routeId":2,"chapterNo":4},
            {"appearId":4,"visitorId":3,"startDt":"2026/05/10 12:00:00","endDt":"2026/05/11 12:00:00"},
            {"appearId":5,"visitorId":3,"startDt":"2026/05/08 12:00:00","endDt":"2026/05/10 11:59:59"}],
        "visitorLevelList":[{"levelupId":2,"level":2,"exp":9},{"levelupId":2,"level":1},
            {"levelupId":1,"level":1},{"levelupId":3,"level":1}],
        "visitorLevelRewardList":[{"visitorId":2,"level":2,"rewardId":4}],
        "rewardList":[{"rewardId":4,"seq":2,"num":6},{"rewardId":4,"seq":1,"num":5},
            {"rewardId":4,"seq":1,"num":5}],
        "dropList":[{"dropId":1,"seq":2,"dropCondId":9},{"dropId":1,"seq":1,"dropCondId":9},
            {"dropId":2,"seq":1}],
        "dropCondList":[{"dropCondId":9,"seq":1},{"dropCondId":8,"seq":1}],
        "remarkList":[{"remarkId":5,"seq":1},{"remarkId":6,"seq":1}],
        "tributeList":[{"tributeId":1,"num":3},{"tributeId":1}]})"));
    RecordList<VisitorAppearInfo> appearances;
    // Appearance 2 names this route and chapter and comes first; 1 and 4 name none and fit
    // everywhere; 3 is for another chapter, and 5 is over.
    SQLHandler::getVisitorAppearMaster(&appearances, 2, 3);
    CHECK(each(appearances, &VisitorAppearInfo::getApperId) == "2 1 4");
    // With 0 and 0 just the appearances bound to no route remain, not all of them.
    SQLHandler::getVisitorAppearMaster(&appearances, 0, 0);
    CHECK(each(appearances, &VisitorAppearInfo::getApperId) == "1 4");

    RecordMap<VisitorInfo> visitors;
    SQLHandler::getVisitorMaster(&visitors);
    CHECK(keys(visitors) == "1 2 3");
    SQLHandler::getVisitorMaster(&visitors, 2, 3);
    CHECK(keys(visitors) == "2 3");
    SQLHandler::getThemeVisitorInfo(&visitors, 7);
    CHECK(keys(visitors) == "2");
    CHECK(SQLHandler::getVisitorInfo(2)->getTenantId() == 7);

    RecordGroups<VisitorLevelInfo> levels;
    // Here 0 and 0 means every visitor, unlike for the appearances above.
    SQLHandler::getVisitorLevelMaster(&levels, 0, 0);
    CHECK(keys(levels) == "1:1 2:2 3:1");
    SQLHandler::getVisitorLevelMaster(&levels, 2, 3);
    CHECK(keys(levels) == "2:2 3:1");
    RecordList<VisitorLevelInfo> curve;
    SQLHandler::getVisitorLevelMaster(&curve, 2);
    CHECK(each(curve, &VisitorLevelInfo::getLevel) == "1 2");
    CHECK(SQLHandler::getVisitorLevelInfo(2, 2)->getExp() == 9);
    RecordMap<VisitorLevelRewardInfo> levelRewards;
    SQLHandler::getVisitorLevelRewardMaster(&levelRewards, 2);
    CHECK(levelRewards[2]->getRewardId() == 4);
    RecordList<RewardInfo> rewards;
    // Goes from visitor 2 at level 2 to reward 4 and on to its rows by seq. The twin of seq 1 is
    // dropped, or the 5 would be given twice.
    SQLHandler::getRewardMasterFromVisitorLevelReward(2, 2, &rewards);
    CHECK(each(rewards, &RewardInfo::getNum) == "5 6");

    RecordGroups<DropInfo> drops;
    SQLHandler::getDropMaster(&drops);
    CHECK(keys(drops) == "1:2 2:1");
    RecordList<DropInfo> drop;
    SQLHandler::getDropMaster(&drop, 1);
    CHECK(each(drop, &DropInfo::getSeq) == "1 2");
    RecordGroups<DropCondInfo> conditions;
    SQLHandler::getDropCondMaster(&conditions, 0);
    CHECK(keys(conditions) == "8:1 9:1");
    SQLHandler::getDropCondMaster(&conditions, 1);
    CHECK(keys(conditions) == "9:2"); // named by two of its rows
    // Drop 2 names no condition. The reader has to clear the map, or group 9 would still be in it.
    SQLHandler::getDropCondMaster(&conditions, 2);
    CHECK(conditions.empty());
    RecordGroups<RemarkInfo> remarks;
    SQLHandler::getRemarkMaster(&remarks, 2, 3);
    CHECK(keys(remarks) == "5:1"); // once, though two appearances name it: else the first lines are drawn twice as often
    RecordGroups<TributeInfo> tributes;
    SQLHandler::getTributeMaster(&tributes);
    CHECK((keys(tributes) == "1:2" && tributes[1][0]->getItemNum() == 3));
}

TEST_CASE_FIXTURE(GameData, "Stories, their places and conditions") {
    REQUIRE(rebuild(R"({
        "storyList":[{"storyId":1010301,"charaViewId":4,"isStill":2,"scriptCode":"a"},
            {"storyId":1020801,"charaViewId":99}],
        "charaViewList":[{"charaViewId":4,"charaId":2}],
        "scenarioList":[{"chapterNo":3,"routeId":1,"storyId":1010301,"isProceed":4},
            {"chapterNo":8,"routeId":2,"storyId":1020801,"isProceed":3},
            {"chapterNo":1,"routeId":2,"storyId":1020101,"isProceed":5}],
        "scenarioProceedList":[{"storyId":1010301,"switchType":1,"seq":2,"condType":10,"condVal1":6},
            {"storyId":1010301,"switchType":1,"seq":1},
            {"storyId":1010301,"switchType":2,"condType":11,"condVal1":2,"condVal2":70},
            {"storyId":1010301,"switchType":2,"condType":11,"condVal1":2,"condVal2":80}],
        "routeList":[{"routeId":2,"name":"海","charaId":5}],
        "chapterList":[{"chapterId":9,"chapterNo":1,"routeId":2},
            {"chapterId":3,"chapterNo":2,"routeId":2,"regionId":4}],
        "choicesList":[{"choicesId":5,"storyId":1,"choiceGroup":2,"rewardId":7},
            {"choicesId":4,"storyId":1,"choiceGroup":2},{"choicesId":6,"storyId":1}]})"));
    RecordMap<StoryInfo> stories;
    // A story gets its character through its view: view 4 belongs to character 2. View 99 doesn't
    // exist, and that story must still come back, with character 0.
    SQLHandler::getStoryMaster(&stories, 0, 0);
    CHECK(keys(stories) == "1010301 1020801");
    CHECK((stories[1010301]->getCharaId() == 2 && stories[1010301]->getIsStill()));
    CHECK(stories[1020801]->getCharaId() == 0);
    SQLHandler::getStoryMaster(&stories, 1, 3);
    CHECK(keys(stories) == "1010301");
    CHECK(SQLHandler::getStoryInfo(1010301)->getScriptCode() == "a");
    CHECK(SQLHandler::getStoryInfo(5)->getStoryId() == 0);
    // Finds the story through its conditions: the row with condType 10 and condVal1 6 belongs to
    // story 1010301.
    CHECK(SQLHandler::getStoryInfoFromKeyItem(6)->getStoryId() == 1010301);

    RecordMap<ScenarioInfo> scenarios;
    SQLHandler::getScenarioMaster(&scenarios, 0, 0);
    CHECK(keys(scenarios) == "1010301 1020101 1020801");
    SQLHandler::getScenarioMaster(&scenarios, 2, 1);
    CHECK(keys(scenarios) == "1020101");
    // 0 means all only when it is given for both route and chapter. Next to route 2 it is taken
    // literally, and no scenario has chapter 0.
    SQLHandler::getScenarioMaster(&scenarios, 2, 0);
    CHECK(scenarios.empty());
    SQLHandler::getEndingScenarioMaster(&scenarios, 2);
    CHECK(keys(scenarios) == "1020801");
    CHECK(SQLHandler::getScenarioInfo(1010301)->getChapterNo() == 3);
    CHECK(SQLHandler::getEndingScenarioNum(5) == 2);
    ScenarioInfo* node = ScenarioInfo::create();
    node->setChapterNo(5);
    CHECK(node->getChapterNo() == 5);
    // The chapter set by hand gives way to the one inside the story id: 1030816 / 100 % 100 = 8.
    node->setStoryId(1030816);
    CHECK((node->getChapterNo() == 8 && node->isEnding()));

    RecordGroups<ScenarioProceedInfo> conditions;
    // true picks the rows of switchType 1 and false those of switchType 2. Route and chapter come
    // from the scenario with the same storyId, and 0 and 0 find nothing here.
    SQLHandler::getScenarioProceedMaster(&conditions, 1, 3, true);
    CHECK(each(conditions[1010301], &ScenarioProceedInfo::getSeq) == "1 2");
    SQLHandler::getScenarioProceedMaster(&conditions, 1, 3, false);
    CHECK(each(conditions[1010301], &ScenarioProceedInfo::getCondVal2) == "70 80");
    SQLHandler::getScenarioProceedMaster(&conditions, 0, 0, true);
    CHECK(conditions.empty());
    // The points come from condType 11 with the character in condVal1; for the rows with 70 and 80
    // the result is 80. Character 3 has no such row and gets 100.
    CHECK(SQLHandler::getLoveEndConquestPt(2) == 80);
    CHECK(SQLHandler::getLoveEndConquestPt(3) == 100);

    std::vector<int> choices{1};
    // The 1 put in beforehand is cleared. Choice 6 has no group and is left out, and the order is
    // that of the reply, not of the ids.
    SQLHandler::getChoiceInfoFromStoryId(&choices, 1, 2);
    CHECK(choices == std::vector<int>{5, 4});
    CHECK(SQLHandler::getChoiceInfo(5)["rewardId"].int_value() == 7);
    CHECK(SQLHandler::getChoiceInfo(9)["storyId"].is_number());

    RecordMap<RouteInfo> routes;
    SQLHandler::getRouteMaster(&routes);
    CHECK((keys(routes) == "2" && SQLHandler::getRouteInfo(2)->getRouteName() == "海"));
    RecordMap<ChapterInfo> chapters;
    SQLHandler::getChapterMaster(&chapters);
    CHECK(keys(chapters) == "3 9");
    CHECK(SQLHandler::getChapterInfo(2, 3)->getRegionId() == 4);
    // Looks up by chapterNo, not by id: number 1 is the chapter with id 9.
    CHECK(SQLHandler::getChapterInfo(1)->getChapterId() == 9);
}

TEST_CASE_FIXTURE(GameData, "Map, characters and what they say at home") {
    REQUIRE(rebuild(R"({
        "regionList":[{"regionId":2,"wordImgFile":"w"}],
        "mapList":[{"placeId":5,"posX":1},{"placeId":5,"posX":2}],
        "charaList":[{"charaId":2,"foodLike":"ミルク"}],
        "charaViewList":[{"charaViewId":4,"charaId":2,"realImgFile":"r"},{"charaViewId":3,"charaId":2},
            {"charaViewId":5},{"charaViewId":6,"charaId":10}],
        "homeList":[{"homeId":2,"charaViewId":4,"serif":"b"},{"homeId":1,"charaViewId":99,"serif":"a"}],
        "paramControlList":[{"charaId":2,"chapterNo":1},{"charaId":0,"chapterNo":3},
            {"charaId":0,"chapterNo":2}]})"));
    RecordMap<RegionInfo> regions;
    SQLHandler::getRegionMaster(&regions);
    CHECK(regions[2]->getWordImgFile() == "w");
    RecordMap<MapInfo> places;
    SQLHandler::getMapMaster(&places);
    CHECK((keys(places) == "5" && places[5]->getPosX() == 2));
    RecordMap<CharaInfo> charas;
    SQLHandler::getCharaMaster(&charas);
    CHECK(keys(charas) == "2");
    CharaInfo* chara = CharaInfo::create();
    SQLHandler::getCharaInfo(2, chara);
    // Character 3 isn't stored, so the record keeps what it holds of character 2, and the caller
    // gets no sign of the miss.
    SQLHandler::getCharaInfo(3, chara);
    CHECK(chara->getLikeFood() == "ミルク");

    RecordMap<CharaViewInfo> views;
    SQLHandler::getCharaViewMaster(&views);
    CHECK(keys(views) == "3 4 5 6");
    SQLHandler::getConquestCharaViewMaster(&views);
    CHECK(keys(views) == "3 4");
    RecordGroups<CharaViewInfo> byChara;
    SQLHandler::getCharaViewMasterGroupByCharaId(&byChara);
    CHECK(keys(byChara) == "2:2 10:1");
    CharaViewInfo* view = CharaViewInfo::create();
    SQLHandler::getCharaViewInfo(4, view);
    CHECK(view->getRealImgfile() == "r");

    RecordList<HomeInfo> lines;
    // Sorted by homeId. The view 99 of line a doesn't exist, but the line stays, with character 0.
    SQLHandler::getHomeMaster(&lines);
    CHECK((each(lines, &HomeInfo::getSerif) == "a b" && each(lines, &HomeInfo::getCharaId) == "0 2"));
    RecordList<ParamControlInfo> limits;
    // Sorted by character and then by chapter: 0 with 2 and 3, then 2 with 1.
    SQLHandler::getParamControlMaster(&limits);
    CHECK(each(limits, &ParamControlInfo::getChapterNo) == "2 3 1");
}

TEST_CASE_FIXTURE(GameData, "Missions and stills") {
    REQUIRE(rebuild(R"({
        "missionList":[{"missionId":2,"routeId":1,"chapterNo":3,"charaId":5,"clearCondId":7},
            {"missionId":1,"charaId":5}],
        "missionClearList":[{"clearCondId":7,"seq":2,"condType":14,"condVal1":30},
            {"clearCondId":7,"seq":1,"opeGroup":4},{"clearCondId":8}],
        "storyList":[{"storyId":1,"storyType":3},{"storyId":2,"storyType":4},{"storyId":3,"storyType":6}],
        "stillList":[{"stillId":12,"charaId":2,"storyId":1},
            {"stillId":11,"charaId":2,"storyId":1,"initPosX":5},
            {"stillId":13,"charaId":1,"storyId":2},{"stillId":14,"storyId":3}]})"));
    RecordMap<MissionInfo> missions;
    SQLHandler::getMissionMaster(&missions);
    CHECK(keys(missions) == "1 2");
    SQLHandler::getMissionMaster(&missions, 1, 3);
    CHECK(keys(missions) == "2");
    SQLHandler::getMissionMaster(&missions, 5);
    CHECK(keys(missions) == "1 2");
    CHECK(SQLHandler::getMissionInfo(2)->getClearCondId() == 7);
    // Goes from the condition to the mission: condType 14 with condVal1 30 belongs to clearCondId
    // 7, which mission 2 names. The value must match exactly, so 31 gives null.
    CHECK(SQLHandler::getMissionInfoByCondtion(14, 30)->getMissionId() == 2);
    CHECK(SQLHandler::getMissionInfoByCondtion(14, 31) == nullptr);
    RecordList<MissionClearInfo> clear;
    SQLHandler::getMissionClearInfos(&clear, 7);
    CHECK((each(clear, &MissionClearInfo::getSeq) == "1 2" && clear[0]->getOpeGroup() == 4));
    RecordGroups<MissionClearInfo> conditions;
    SQLHandler::getMissionClearMaster(&conditions);
    CHECK(keys(conditions) == "7:2 8:1");
    SQLHandler::getMissionClearMaster(&conditions, 1, 3);
    CHECK(keys(conditions) == "7:2");

    RecordGroups<StillInfo> stills;
    // The type of a still's story decides: type 3 is read here and type 4 by the event reader,
    // while still 14 with type 6 is in neither. Groups are by character and sorted by stillId, so
    // 11 with initPosX 5 comes first.
    SQLHandler::getMainStillMaster(&stills);
    CHECK((keys(stills) == "2:2" && stills[2][0]->getInitPosX() == 5));
    SQLHandler::getEventStillMaster(&stills);
    CHECK(keys(stills) == "1:1");
    RecordList<StillInfo> all;
    SQLHandler::getStillMaster(&all);
    // Sorted by character, then by stillId; 14 has no character, which counts as 0.
    CHECK(each(all, &StillInfo::getStillId) == "14 13 11 12");
    StillInfo* still = StillInfo::create();
    SQLHandler::getStillInfo(still, 11);
    SQLHandler::getStillInfo(still, 99);
    CHECK(still->getStillId() == 11);
}

TEST_CASE_FIXTURE(GameData, "Items, cards, rewards and stamps") {
    RecordGroups<ItemEfficacyInfo> efficacies;
    SQLHandler::getItemEfficacyMaster(&efficacies);
    CHECK(efficacies.empty());
    REQUIRE(rebuild(R"({
        "itemList":[{"itemId":8,"itemType":3,"possLimit":99},{"itemId":9,"itemType":1}],
        "itemEfficacyList":[{"itemId":8,"efficacyValue":5},{"itemId":8}],
        "cardList":[{"cardId":3,"getCond":"花"}],
        "rewardList":[{"rewardId":1,"seq":1,"num":4},{"rewardId":1,"seq":2,"num":5},{"rewardId":2}],
        "loginBonusList":[{"sheetId":1,"cnt":2,"rewardId":1},{"sheetId":1,"cnt":1,"rewardId":1},
            {"sheetId":2,"cnt":1,"rewardId":2}],
        "loginSheetList":[{"sheetId":1,"cntLimit":10}]})"));
    RecordMap<ItemInfo> items;
    SQLHandler::getItemMaster(&items);
    // Item 8 has an icon named after its id, but item 9, with itemType 1, gets 0111.
    CHECK((items[8]->getIconImgFile() == "ruvo_it_0008.png" && items[9]->getIconImgFile() == "ruvo_it_0111.png"));
    const ItemInfo* milk = SQLHandler::getItemInfo(8);
    CHECK((milk->checkPossLimit(99) && !milk->checkPossLimit(100) && !milk->checkPossLimitMax(98) &&
           milk->checkPossLimitMax(99)));
    SQLHandler::setItemDataTable(json(R"([{"itemId":8},{"itemId":9}])"));
    std::vector<int> ids;
    // This order goes by itemType, so 9 with type 1 comes before 8 with type 3.
    SQLHandler::getItemIdOrderByCategory(&ids);
    CHECK(ids == std::vector<int>{9, 8});
    SQLHandler::getItemIdOrderByGetTime(&ids);
    CHECK(ids == std::vector<int>{8, 9});
    SQLHandler::getItemEfficacyMaster(&efficacies);
    // Besides item 8 the map has an empty group under 0, so code that walks it must cope with
    // empty lists.
    CHECK(keys(efficacies) == "0:0 8:2");

    RecordMap<TopicCardInfo> cards;
    SQLHandler::getCardMaster(&cards);
    CHECK((keys(cards) == "3" && SQLHandler::getCardInfo(3)->getCondition() == "花"));
    CHECK(SQLHandler::getCardInfo(4) == nullptr);
    // The first row by seq stands for the whole reward. An unknown id gives a blank record, not
    // null as for the card above.
    CHECK((SQLHandler::getRewardInfo(1)->getNum() == 4 && SQLHandler::getRewardInfo(9)->getRewardId() == 0));
    CHECK(each(SQLHandler::getRewardInfos(1), &RewardInfo::getNum) == "4 5");
    RecordGroups<RewardInfo> rewards;
    SQLHandler::getRewardMaster(1, &rewards);
    CHECK(keys(rewards) == "1:2");
    RecordMap<LoginBonusInfo> stamps;
    SQLHandler::getLoginBonusMaster(1, &stamps);
    CHECK(keys(stamps) == "1 2");
    CHECK(SQLHandler::getLoginSheetInfo(1)->getCntLimit() == 10);
}

TEST_CASE_FIXTURE(GameData, "Shops, gachas, banners and the download screen") {
    Clock::startFrom(Clock::parse("2026-05-10T12:00:00"));
    // One period starts at this very second and must count; the other starts a second later and
    // must not.
    const std::string now = R"("startDt":"2026/05/10 12:00:00","endDt":"2026/05/11 12:00:00")";
    const std::string later = R"("startDt":"2026/05/10 12:00:01","endDt":"2026/05/11 12:00:00")";
    REQUIRE(rebuild(R"({
        "shopList":[{"shopId":1}],
        "shopItemList":[{"shopId":1,"shopItemId":5},{"shopId":1,"shopItemId":6,)" +
                    now + R"(},{"shopId":1,"shopItemId":7,)" + later + R"(},{"shopId":2}],
        "saleConditionList":[{"shopId":1,"shopItemId":6,"seq":1},{"shopId":1,"shopItemId":5,"seq":1}],
        "gachaList":[{"gachaId":2,"priceMoney":5,"priceCoin":6}],
        "gachaPrizeList":[{"gachaId":2,"itemId":4},{"gachaId":3},{"gachaId":2,"itemId":3}],
        "productList":[{"productId":"b","osType":2,"dispOrder":2},
            {"productId":"x","osType":1,"dispOrder":3},{"productId":"a","osType":2,"dispOrder":1}],
        "campaignList":[{"campaignId":1,)" +
                    now + R"(},{"campaignId":2,)" + later + R"(}],
        "charaList":[{"charaId":1,"name":"アシェル"}],
        "bannerList":[{"bannerId":2,"bannerType":1,"dispOrder":2},
            {"bannerId":1,"bannerType":1,"dispOrder":1,)" +
                    now + R"(},{"bannerId":3,"bannerType":1,)" + later + R"(}],
        "dlViewList":[{"dlViewId":2,"dispOrder":1,"viewVoiceFile":"v"},{"dlViewId":1}]})"));
    RecordMap<ShopInfo> shops;
    SQLHandler::getShopMaster(&shops);
    CHECK((keys(shops) == "1" && shops[1]->getStartDt() == ""));
    RecordGroups<ShopItemInfo> offers;
    // Offer 5 has no dates and is on sale at any time, 7 starts a second too late, and the last
    // one belongs to shop 2.
    SQLHandler::getShopItemMaster(1, &offers);
    CHECK(keys(offers) == "5:1 6:1");
    RecordGroups<SaleConditionInfo> conditions;
    SQLHandler::getSaleConditionMaster(1, &conditions);
    // This map has an empty group under -1, and the map of gacha prizes below has one under 1.
    CHECK(keys(conditions) == "-1:0 5:1 6:1");
    RecordMap<GachaInfo> gachas;
    SQLHandler::getGachaMaster(&gachas);
    CHECK((gachas[2]->getJemPrice() == 5 && gachas[2]->getCharinPrice() == 6));
    RecordGroups<GachaPrizeInfo> prizes;
    SQLHandler::getGachaPrizeMaster(&prizes);
    CHECK(keys(prizes) == "1:0 2:2 3:1");
    RecordList<GachaPrizeInfo> prize;
    SQLHandler::getGachaPrizeMaster(2, &prize);
    CHECK(each(prize, &GachaPrizeInfo::getItemId) == "4 3");

    RecordList<AppProductInfo> products;
    SQLHandler::getAppProductMaster(&products);
    CHECK(each(products, &AppProductInfo::getProductId) == "b x a");
    SQLHandler::getAppProductMasterDispSort(&products);
    CHECK(each(products, &AppProductInfo::getProductId) == "a b x");
    // Keeps osType 2 only and leaves the stored order, b before a, although a has the lower
    // dispOrder.
    SQLHandler::getAppProductMasterDispSortOS(&products);
    CHECK(each(products, &AppProductInfo::getProductId) == "b a");
    RecordList<CampaignInfo> campaigns;
    SQLHandler::getCampaignMaster(&campaigns);
    CHECK(each(campaigns, &CampaignInfo::getCampaignId) == "1");

    RecordList<BannerInfo> banners;
    SQLHandler::getBannerMaster(&banners, BANNER_LOGIN_NOTICE);
    CHECK(each(banners, &BannerInfo::getBannerId) == "1 2");
    // No banner in the reply has these ids; the four are added by the program itself.
    SQLHandler::getBannerMaster(&banners, BANNER_SHOP);
    CHECK(each(banners, &BannerInfo::getBannerId) == "10001 10002 10003 10004");
    CHECK((banners[0]->getName() == "アシェルエピローグバナー" &&
           banners[3]->getUrlImgFile() == "epilogue_banner_004.png"));
    RecordList<DownLoadInfo> views;
    SQLHandler::getDownLoadMaster(&views);
    CHECK(each(views, &DownLoadInfo::getId) == "1 2");
    SQLHandler::getDownLoadMasterFromShow(&views);
    CHECK(each(views, &DownLoadInfo::getCharaVoicefile) == "v");
}
