/*
 * Exercises the path of player data from JSON replies into SQLite tables and back into objects,
 * mostly through SQLHandler. A typical case hands a JSON literal to a setter, loads the records
 * into a container, and compares either that container or the raw table, which rows() prints with
 * | between columns and a space between rows. RecordMap is indexed by record id, RecordList by
 * position. UserData and UserAccInfoData are shared instances, so a case has to restart or
 * overwrite them before a load proves anything. Steps inside a case build on the rows left by
 * earlier steps, so moving one changes later expectations.
 */
#include "tests/data/game_data.h"

#include "platform/settings.h"

#include <functional>

TEST_CASE_FIXTURE(GameData, "A new title makes the player's tables and resets the characters only") {
    REQUIRE(SQLCreateTableHandler::initDataBase());
    // The two 100s are the ruvo points and their minimum; love points, times and counts start at
    // 0.
    CHECK(rows("SELECT * FROM character_data WHERE chara_id IN (1, 7)") ==
          "1|100|0|0|100|0|0|0|0|0 7|100|0|0|100|0|0|0|0|0");
    CHECK(rows("SELECT count(*) FROM character_data") == "7");
    CHECK(rows("SELECT count(*) FROM new_data") == "0");

    // Both writes have to come before the second initDataBase. Character 3 then drops from 40 love
    // points back to 0, while item 8 keeps its count of 2, which shows that existing player tables
    // survive a new start.
    SQLHandler::setCharacterData(json(R"([{"charaId":3,"lovePt":40}])"));
    SQLHandler::setItemDataTable(json(R"([{"itemId":8,"itemCnt":2}])"));
    REQUIRE(SQLCreateTableHandler::initDataBase());
    CHECK(SQLHandler::getCharacterData(3)->getLovePt() == 0);
    CHECK(rows("SELECT * FROM item_data") == "8|2");
}

TEST_CASE_FIXTURE(GameData, "The player is saved and found again") {
    REQUIRE(SQLCreateTableHandler::initDataBase());
    UserData* user = UserData::getInstance();
    CHECK((user->getRouteId() == 1 && user->getCaravanLevel() == 1 && user->getUserId() == 0));
    SQLHandler::updateUserData(); // put into the background before the first login

    user->setCaravanLevel(4);
    user->setExp(900);
    // This value is above 2147483647, so it comes back intact only if the setter, the column and
    // the getter all hold more than a signed 32-bit number.
    user->setLastCalcDt(4102444800);
    user->setCoinCharge(7);
    // The reply has no paid coin count, so the 7 set above falls to 0. The caravan level is also
    // missing from it, yet stays at 4, so the two fields treat a missing key differently.
    user->setUserDataResponse(json(R"({"userId":5,"coin_free":10,"dia_charge":3,"routeId":2})"));
    CHECK((user->getCoinCharge() == 0 && user->getCaravanLevel() == 4));
    // Looking up a missing key in json11 gives a null value. The id 5 and the coins checked after
    // the restart show that such a reply leaves the earlier values alone.
    user->setUserDataResponse(json("{}")["userData"]); // a reply that says nothing of the player
    CHECK(SQLHandler::updateUserData());
    CHECK(user->userName == "");

    // Without the restart the checks below could pass on values still held in memory. The name was
    // empty when saved, but reads ミレ once the player is loaded.
    restart();
    SQLHandler::getUserData();
    user = UserData::getInstance();
    CHECK(user->getUserId() == 5);
    CHECK(user->userName == "ミレ");
    CHECK((user->getCoinFree() == 10 && user->getDiaCharge() == 3 && user->getRouteId() == 2));
    CHECK((user->getCaravanLevel() == 4 && user->getExp() == 900 && user->getLastCalcDt() == 4102444800));

    UserAccInfoData* account = UserAccInfoData::getInstance();
    account->setUserId(5);
    account->setUserName("ハナ");
    SQLHandler::updateUserAccInfoData();
    // Blanking the name in memory first means that ハナ can only come back from the stored row.
    account->setUserName("");
    SQLHandler::getUserAccInfoData();
    CHECK(account->getUserName() == "ハナ");

    CHECK_FALSE(user->checkOpeningMovieSaw());
    user->setOpeningMovieSaw();
    CHECK(user->checkOpeningMovieSaw());
    // Empties the settings so that nothing left in them reaches a later case.
    Settings::get().clear();
}

TEST_CASE_FIXTURE(GameData, "Versions") {
    CHECK(SQLHandler::getVersionCode("dataVersion") == "0");
    // The quote inside the version must survive being stored. Saving the data version afterwards
    // must also leave the master version as it was.
    CHECK(SQLHandler::setMasterDataVersion("m'12"));
    CHECK(SQLHandler::setDataVersion("34"));
    CHECK(SQLHandler::getVersionData()->getMasterVersion() == "m'12");
    CHECK(SQLHandler::getVersionCode("dataVersion") == "34");
    CHECK(SQLHandler::getVersionCode("flag") == "");
}

TEST_CASE_FIXTURE(GameData, "The last tutorial step counts only without gaps before it") {
    struct Case {
        const char* steps;
        int last;
    };
    for (const Case& c :
         {Case{"[]", 0}, Case{R"([{"stepId":3}])", 3}, Case{R"([{"stepId":1},{"stepId":2},{"stepId":15}])", 6},
          Case{R"([{"stepId":7},{"stepId":8},{"stepId":15}])", 8},
          Case{R"([{"stepId":7},{"stepId":8},{"stepId":9},{"stepId":15}])", 15}}) {
        CAPTURE(c.steps);
        SQLHandler::setTutorialData(json(c.steps));
        CHECK(SQLHandler::getMaxTutorialStep() == c.last);
    }
    // Relies on the last pass of the loop having stored step 15: adding a step that is already
    // there returns false, a new one such as 20 returns true.
    CHECK_FALSE(SQLHandler::addTutorialStep(15));
    CHECK(SQLHandler::addTutorialStep(20));
    CHECK(SQLHandler::getIsTutorialStep(20));
    CHECK_FALSE(SQLHandler::getIsTutorialStep(21));
}

TEST_CASE_FIXTURE(GameData, "Named numbers") {
    int value = 9;
    // A name that is not stored returns false and leaves the caller's variable untouched, so a
    // default can be put there beforehand.
    CHECK_FALSE(SQLHandler::getLocalConstIntData("CurrentRouteId", &value));
    CHECK(value == 9);
    SQLHandler::setLocalConstIntData("CurrentRouteId", 3);
    // The second write under the same name replaces the first, so 4 is read and not 3.
    SQLHandler::setLocalConstIntData("CurrentRouteId", 4);
    CHECK(SQLHandler::getLocalConstIntData("CurrentRouteId", &value));
    CHECK(value == 4);
}

TEST_CASE_FIXTURE(GameData, "Items, cards and stills") {
    // An object in place of an array is refused. In the next call item 1 has no count and is
    // stored with 0.
    CHECK_FALSE(SQLHandler::setItemDataTable(json(R"({"itemId":1})")));
    CHECK(SQLHandler::setItemDataTable(json(R"([{"itemId":2,"itemCnt":5},{"itemId":1}])")));
    RecordMap<ItemData> items;
    SQLHandler::getItemData(&items);
    CHECK(keys(items) == "1 2");
    CHECK(items[2]->getItemCnt() == 5);
    // The new flag depends on where the object came from: it is on for a freshly created item and
    // off for one loaded from the table.
    CHECK_FALSE(items[2]->getNewFlg());
    CHECK(ItemData::create()->getNewFlg());
    items[2]->setItemCnt(6);
    SQLHandler::updateItemData(&items);
    CHECK(rows("SELECT * FROM item_data") == "1|0 2|6");
    SQLHandler::deleteItemDataTable();
    // The map still holds items 1 and 2 here, so it ends up empty only because loading clears it
    // first.
    SQLHandler::getItemData(&items);
    CHECK(items.empty());

    const auto cardList = json(R"([{"cardId":3},{"cardId":5}])");
    SQLHandler::setCardDataTable(cardList);
    // Cards are appended, not replaced. Two calls leave four rows, which the map folds into ids 3
    // and 5, and writing those two back adds two more, making the six counted below.
    SQLHandler::setCardDataTable(cardList);
    RecordMap<CardData> cards;
    SQLHandler::getCardData(&cards);
    CHECK(keys(cards) == "3 5");
    SQLHandler::updateCardData(&cards);
    CHECK(rows("SELECT count(*) FROM card_data") == "6");

    // Still 1 is listed twice; the later entry wins, and as it has no isNew the flag ends up
    // false.
    SQLHandler::setStillDataTable(json(R"([{"stillId":1,"isNew":1},{"stillId":2,"isNew":1},{"stillId":1}])"));
    std::map<int, bool> stills;
    SQLHandler::getStillData(&stills);
    CHECK(stills == std::map<int, bool>{{1, false}, {2, true}});
}

TEST_CASE_FIXTURE(GameData, "Tenants and their slots") {
    const auto placed = [] { return rows("SELECT * FROM tenant_data"); };
    // Tenants from tenantList start at position 0, and setTenantList then places them. Tenant 5 is
    // only in the second list and still gets a row.
    SQLHandler::setAllTenantData(json(R"({"tenantList":[{"tenantId":1},{"tenantId":2},{"tenantId":3}],
        "setTenantList":[{"tenantId":2,"tenantPos":1},{"tenantId":5,"tenantPos":2}]})"));
    CHECK(placed() == "1|0 2|1 3|0 5|2");
    // Storing tenant 5 again sends it from position 2 back to 0. The single placement after it
    // moves tenant 1 to 3 without disturbing tenant 2 at 1.
    SQLHandler::setTenantData(json(R"([{"tenantId":5}])"));
    SQLHandler::setSetTenantData(json(R"([{"tenantId":1,"tenantPos":3}])"));
    CHECK(placed() == "1|3 2|1 3|0 5|0");

    // An empty slot counts as a slot, also the second time the caravan grows.
    SQLHandler::insertTenantData(0, 4);
    SQLHandler::insertTenantData(0, 5);
    // Tenant 2 already has a row, so its position stays 1 and the 6 is ignored, whereas the row of
    // id 0 did move from 4 to 5.
    SQLHandler::insertTenantData(2, 6);
    CHECK(placed() == "0|5 1|3 2|1 3|0 5|0");
    // The array index plus one becomes the position: 5 goes to 1, 0 to 2 and 2 to 3. The count of
    // 3 keeps the 99 from being read, and tenants not named, here 1 and 3, go to position 0.
    const int arranged[] = {5, 0, 2, 99};
    SQLHandler::updateTenantData(arranged, 3);
    CHECK(placed() == "0|2 1|0 2|3 3|0 5|1");

    // The entry 9 is there to show that this load adds to the map without clearing it. The owned
    // list below is different: its 7 is gone after loading. Position 0 means not placed, so
    // tenants 1 and 3 do not appear among the slots.
    std::map<int, int> slots{{9, 9}};
    SQLHandler::getSettingTenantData(&slots);
    CHECK(slots == std::map<int, int>{{1, 5}, {2, 0}, {3, 2}, {9, 9}});
    std::vector<int> owned{7};
    SQLHandler::getTenantData(&owned);
    CHECK(owned == std::vector<int>{0, 1, 2, 3, 5});
}

TEST_CASE_FIXTURE(GameData, "Decorations and where they stand") {
    SQLHandler::setDecoData(json(R"([{"decoId":4,"decoCnt":2}])"));
    // Decoration 5 has no row yet, so the update has to create one.
    SQLHandler::updateDecoData(5, 1);
    std::map<int, int> owned;
    SQLHandler::getDecoData(&owned);
    CHECK(owned == std::map<int, int>{{4, 2}, {5, 1}});

    // Results are ordered by setId, not by place in the list, so decoration 5 comes first. The
    // xPos values come back divided by 10000: 3250 as 0.325 and 2500 as 0.25.
    SQLHandler::setSettingDecoData(json(R"([{"setId":2,"decoId":4,"xPos":2500},{"setId":1,"decoId":5,"xPos":3250}])"));
    std::vector<int> ids;
    std::vector<float> places;
    SQLHandler::getSettingDecoData(&ids, &places);
    CHECK(ids == std::vector<int>{5, 4});
    CHECK(places == std::vector<float>{0.325f, 0.25f});

    // With three ids but two places, only the first two pairs are written, numbered from 1, and
    // the earlier rows are replaced. Places given here are stored as they are, with no division.
    ids = {4, 4, 5};
    places = {0.5f, 0.75f};
    SQLHandler::updateSettingDecoData(&ids, &places);
    CHECK(rows("SELECT * FROM setting_deco_data") == "1|4|0.5 2|4|0.75");
    SQLHandler::setSettingDecoData(json("[]"));
    CHECK(rows("SELECT * FROM setting_deco_data") == "");
}

TEST_CASE_FIXTURE(GameData, "Visitors") {
    SQLHandler::setVisitorData(json(R"([{"visitorId":8,"collectCnt":3,"isNew":1,"level":2,"maxLevel":5,"exp":30}])"));
    RecordMap<VisitorData> visitors;
    SQLHandler::getVisitorData(&visitors);
    CHECK((visitors[8]->getIsNew() && visitors[8]->getMaxLevel() == 5));
    visitors[8]->setCollectCnt(4);
    SQLHandler::updateVisitorData(&visitors);
    SQLHandler::updateVisitorDataIsNew(8);
    // Visitor 9 has no row and must not gain one; only the flag of visitor 8 is cleared.
    SQLHandler::updateVisitorDataIsNew(9);
    CHECK(rows("SELECT * FROM visitor_data") == "8|4|0|2|5|30");
}

TEST_CASE_FIXTURE(GameData, "A single character changes, a list replaces all") {
    REQUIRE(SQLCreateTableHandler::initDataBase());
    CharacterData* character = SQLHandler::getCharacterData(3);
    character->setItemUseTime(4102444800);
    character->setPieceCount(2);
    CHECK(SQLHandler::updateCharacterData(character));

    // A list of one entry updates that character in place: row 4 stays, and the item use time set
    // above is kept because the entry does not mention it. The piece count of 2 does fall to 0.
    SQLHandler::setCharacterData(json(R"([{"charaId":3,"lovePt":40,"ruvoPt":60,"maxLovePt":50,"minRuvoPt":55}])"));
    CHECK(rows("SELECT * FROM character_data WHERE chara_id IN (3, 4)") ==
          "3|60|40|4102444800|55|50|0|0|0|0 4|100|0|0|100|0|0|0|0|0");
    // With two entries the table is replaced as a whole. The other characters disappear, and
    // character 3 loses its item use time as well.
    SQLHandler::setCharacterData(json(R"([{"charaId":3},{"charaId":2,"normalEndCnt":1,"pieceCnt":6}])"));
    CHECK(rows("SELECT * FROM character_data") == "2|0|0|0|0|0|1|0|0|6 3|0|0|0|0|0|0|0|0|0");
    // An object in place of an array changes nothing; character 2 is still there to be edited
    // below.
    SQLHandler::setCharacterData(json("{}"));

    RecordMap<CharacterData> characters;
    SQLHandler::getCharacterData(&characters);
    characters[2]->setLoveEndCount(1);
    SQLHandler::updateCharacterData(&characters);
    CHECK(SQLHandler::getCharacterData(2)->getLoveEndCount() == 1);
    // A character without a row gives null, but id 0 gives an object with zero values, so a null
    // check does not catch it.
    CHECK(SQLHandler::getCharacterData(5) == nullptr);
    CHECK(SQLHandler::getCharacterData(0)->getRuvoPt() == 0);
}

TEST_CASE_FIXTURE(GameData, "Balloons end at a time of their own") {
    // The clock is set in microseconds and the limits are in seconds, hence the factor of 1000000.
    // The LL suffix is needed because the product does not fit in an int.
    Clock::startFrom(2000000000LL * 1000000);
    // The time left is turned into an absolute limit: 600 becomes 2000000600. Balloon 7 has no
    // timeLeft and gets 0. The last argument chooses between replacing the table (true) and adding
    // to it (false).
    SQLHandler::setBalloonData(json(R"([{"balloonId":12,"status":1,"timeLeft":600},{"balloonId":7,"balloonPt":5}])"),
                               true);
    // The limit of 2300000000 is above the signed 32-bit range, so it also tests the width of the
    // stored time.
    SQLHandler::setBalloonData(json(R"([{"balloonId":9,"timeLeft":300000000}])"), false);
    RecordMap<BalloonData> balloons;
    SQLHandler::getBalloonData(&balloons);
    CHECK(keys(balloons) == "7 9 12");
    CHECK(balloons[7]->getTimeLimit() == 0);
    CHECK(balloons[9]->getTimeLimit() == 2300000000);
    CHECK(balloons[12]->getTimeLimit() == 2000000600);
    SQLHandler::setBalloonData(json(R"([{"balloonId":1}])"), true);
    SQLHandler::getBalloonData(&balloons);
    CHECK(keys(balloons) == "1");

    SQLHandler::setBalloonItemData(json(R"([{"itemId":1,"itemCnt":1},{"itemId":1,"itemCnt":2,"overCnt":3}])"));
    RecordMap<BalloonItemData> items;
    SQLHandler::getBalloonItemData(&items);
    CHECK((keys(items) == "1" && items[1]->getOverCnt() == 3));

    // Written as balloon to position, read back as position to balloon, so two balloons sharing a
    // position could not both appear in the result.
    const std::map<int, int> positions{{12, 1}, {7, 2}};
    SQLHandler::setMagicOrderData(&positions);
    std::map<int, int> order;
    SQLHandler::getMagicOrderData(&order);
    CHECK(order == std::map<int, int>{{1, 12}, {2, 7}});
}

TEST_CASE_FIXTURE(GameData, "Missions remember the visitor they wait for") {
    struct Case {
        const char* data;
        const char* stored;
    };
    for (const Case& c :
         {Case{"15:204:37", "204|37"}, Case{"3:1:1", "0|0"}, Case{"", "0|0"}, Case{"15", "0|0"}, Case{"15:204", "0|0"},
          Case{"15:204:", "0|0"}, Case{"15:x:7", "0|0"}, Case{"15:99999999999:7", "0|0"}}) {
        CAPTURE(c.data);
        SQLHandler::setMissionStatusData(
            json(R"([{"missionId":1,"status":2,"timeLeft":9,"data":")" + std::string(c.data) + "\"}]"));
        CHECK(rows("SELECT * FROM mission_status_data") == "1|2|" + std::string(c.stored) + "|9");
    }
    RecordMap<MissionStatusInfo> missions;
    SQLHandler::getMissionStatusData(&missions);
    missions[1]->setStatus(3);
    SQLHandler::setMissionStatusData(&missions);
    CHECK(rows("SELECT status FROM mission_status_data") == "3");
}

TEST_CASE_FIXTURE(GameData, "Stories read, locked, and choices taken") {
    SQLHandler::setStoryStatusData(json(R"([{"storyId":5,"isNow":0},{"storyId":6,"isNow":1}])"));
    // Passing true also asks for the isNow flag: story 5 is found with false but not with true.
    // Story 7 has no row and is not read.
    CHECK(SQLHandler::getIsReadStory(5, false));
    CHECK_FALSE(SQLHandler::getIsReadStory(5, true));
    CHECK(SQLHandler::getIsReadStory(6, true));
    CHECK_FALSE(SQLHandler::getIsReadStory(7, false));
    CHECK_FALSE(UserData::getInstance()->checkPrologueSaw());
    StoryStatusData* prologue = StoryStatusData::create();
    // The prologue counts as seen once the row for this story id exists. Updating a single story
    // keeps rows 5 and 6.
    prologue->setStoryId(1010001);
    prologue->setNowFlg(true);
    SQLHandler::updateStoryStatusData(prologue);
    CHECK(UserData::getInstance()->checkPrologueSaw());
    RecordMap<StoryStatusData> stories;
    SQLHandler::getStoryStatusData(&stories);
    CHECK(keys(stories) == "5 6 1010001");
    SQLHandler::setStoryStatusData(json("[]"));
    SQLHandler::getStoryStatusData(&stories);
    CHECK(stories.empty());

    const std::map<int, bool> locked{{1, true}, {2, false}};
    SQLHandler::updateStoryLockData(&locked);
    // The extra entry 9 must vanish, as this load clears the map.
    std::map<int, bool> found{{9, true}};
    SQLHandler::getStoryLockData(&found);
    CHECK(found == locked);

    SQLHandler::setChoiceData(json(R"([{"choiceId":1,"isLast":1},{"choiceId":2,"isLast":0},{"choiceId":1}])"));
    CHECK(SQLHandler::getSelectChoice(1));
    CHECK(SQLHandler::setIsLastOffChoice(1));
    // Choice 2 is switched on and choice 3, which had no row, is added. Choice 1 stays off, and an
    // empty list returns false.
    CHECK(SQLHandler::setIsLastChoice({2, 3}));
    CHECK_FALSE(SQLHandler::setIsLastChoice({}));
    CHECK(rows("SELECT * FROM choice_data") == "1|0 2|1 3|1");
    RecordMap<ChoiceData> choices;
    SQLHandler::getChoiceData(&choices);
    CHECK(choices[3]->getIsLast());
}

// The flag of updateReceiveBoxData decides what happens to presents not in the list: true drops
// them, so an empty list clears the box, while false keeps them and overwrites the ones that
// match.
TEST_CASE_FIXTURE(GameData, "Presents, login sheets and event rewards") {
    SQLHandler::updateReceiveBoxData(json(R"([{"receiveId":1,"itemCnt":1},{"receiveId":2,"limitDt":4102444800}])"),
                                     true);
    SQLHandler::updateReceiveBoxData(json(R"([{"receiveId":1,"itemCnt":5,"reason":"お礼"}])"), false);
    RecordMap<ReceiveItemData> presents;
    SQLHandler::getReceiveBoxData(&presents);
    CHECK((presents[1]->getItemCnt() == 5 && presents[1]->getReason() == "お礼"));
    CHECK(presents[2]->getLimitDt() == 4102444800);
    SQLHandler::deleteReceiveBoxData(presents[1]);
    presents[2]->setItemId(3);
    SQLHandler::updateReceiveBoxData(presents[2]);
    CHECK(rows("SELECT receive_id, item_id FROM receivebox_data") == "2|3");
    SQLHandler::updateReceiveBoxData(json("[]"), true);
    CHECK(rows("SELECT * FROM receivebox_data") == "");

    SQLHandler::setLoginSheetData(json(R"([{"sheetId":1}])"));
    // The second list replaces the first, so sheet 1 is gone, and sheets are read in order of id.
    // Index 1 is therefore sheet 3.
    SQLHandler::setLoginSheetData(json(R"([{"sheetId":3,"bonusCaption":"ミルク"},{"sheetId":2,"currentCnt":4}])"));
    RecordList<LoginSheetData> sheets;
    SQLHandler::getLoginSheetData(&sheets);
    CHECK(each(sheets, &LoginSheetData::getLoginSheetId) == "2 3");
    CHECK(sheets[1]->getBonusCaption() == "ミルク");

    RecordList<EventRewardData> rewards;
    // Reading and deleting must work even before any reward has been stored.
    SQLHandler::getEventRewardData(1, &rewards);
    SQLHandler::deleteEventRewardData(1);
    const auto given = json(R"([{"eventId":1,"itemId":5,"message":"花"},{"eventId":2}])");
    SQLHandler::setEventRewardData(given);
    // Rewards have no unique key by event: storing the same list again doubles the rows. Deleting
    // event 1 removes both of its rows and leaves the two of event 2.
    SQLHandler::setEventRewardData(given);
    SQLHandler::getEventRewardData(1, &rewards);
    CHECK(each(rewards, &EventRewardData::getMessage) == "花 花");
    SQLHandler::deleteEventRewardData(1);
    CHECK(rows("SELECT event_id FROM event_reward_data") == "2 2");
}

TEST_CASE_FIXTURE(GameData, "News are new until they are opened") {
    SQLHandler::setInformationData(json(R"([{"infoId":1,"dispOrder":5,"isNew":1,"updateDt":"2016/04/01"},
        {"infoId":2,"priority":1,"dispOrder":1,"isNew":1},{"infoId":3,"priority":1,"dispOrder":3}])"));
    RecordList<InformationInfo> news;
    SQLHandler::getInformationData(&news);
    // Higher priority comes first, then higher dispOrder. Items 3 and 2 share priority 1 and are
    // ordered 3 before 1, while item 1 comes last despite its dispOrder of 5.
    CHECK(each(news, &InformationInfo::getId) == "3 2 1");
    CHECK_FALSE(news[0]->checkShowNew());
    CHECK(news[2]->checkShowNew());
    // Reading remembers the update date along with the id, which is why a changed date makes the
    // item new again. The second reading overwrites the same row.
    news[2]->readInfo();
    CHECK_FALSE(news[2]->checkShowNew());
    news[2]->setUpdateDt("2016/05/01"); // the server changed it
    CHECK(news[2]->checkShowNew());
    news[2]->readInfo();
    CHECK_FALSE(news[2]->checkShowNew());
    CHECK(rows("SELECT * FROM readinfo_data") == "1|1|2016/05/01");
    // A missing news item gives an object with an empty title, but a missing read mark gives null,
    // so callers must test them differently.
    CHECK(SQLHandler::getInformationData(9)->getTitle() == "");
    CHECK(SQLHandler::getReadInfoData(9) == nullptr);
    RecordList<ReadInfoInfo> marks;
    SQLHandler::getReadInfoData(&marks);
    // Saving under a changed id adds row 4 beside row 1. Saving the same mark through the other
    // overload adds no further row.
    marks[0]->setId(4);
    CHECK(SQLHandler::setReadInfoData(&marks));
    CHECK(SQLHandler::setReadInfoData(marks[0].get()));
    CHECK(rows("SELECT id FROM readinfo_data") == rows("SELECT 1 UNION SELECT 4"));

    SQLHandler::setNoticeData(json(R"([{"noticeId":1,"dispOrder":1},{"noticeId":2,"dispOrder":2,"detail":"花"}])"));
    RecordList<NotificationInfo> notices;
    SQLHandler::getNoticeData(&notices);
    // The second notice has no detail, so only the separating space follows the flower.
    CHECK(each(notices, &NotificationInfo::getDetail) == "花 ");
}

TEST_CASE_FIXTURE(GameData, "A list that a login leaves out is an empty one, or changes nothing") {
    struct Case {
        const char* table;
        // A std::function carries no default arguments, so the database pointer has to be passed
        // explicitly. The setters in the table must not be overloaded, or their bare names would
        // not convert.
        std::function<void(const json11::Json&, sqlite3*)> store;
        const char* rowsLeft;
    };
    const Case cases[] = {
        {"story_data", SQLHandler::setStoryStatusData, "0"},        {"choice_data", SQLHandler::setChoiceData, "0"},
        {"information_data", SQLHandler::setInformationData, "0"},  {"notice_data", SQLHandler::setNoticeData, "0"},
        {"setting_deco_data", SQLHandler::setSettingDecoData, "1"}, {"tutorial_data", SQLHandler::setTutorialData, "1"},
    };
    for (const Case& c : cases) {
        const std::string table = c.table;
        CAPTURE(table);
        c.store(json("[{}]"), nullptr);
        // A default Json is null, as when the key is absent from a reply. For the decorations null
        // differs from an empty list, which does clear the table.
        c.store(json11::Json(), nullptr);
        CHECK(rows("SELECT count(*) FROM " + table) == c.rowsLeft);
    }
}

TEST_CASE_FIXTURE(GameData, "Banners that the player hid") {
    SQLHandler::deleteBannerDispData(1);
    // One object is reused for all three rows, so each pass must set every field or the value of
    // the previous banner would be stored again.
    BannerDispData* banner = BannerDispData::create();
    for (int id : {1, 2, 3}) {
        banner->setBannerId(id);
        banner->setBannerType(id == 3 ? BANNER_HOME : BANNER_LOGIN_NOTICE);
        banner->setNonDispFlg(id == 2);
        banner->setLastDispTime(4102444800);
        SQLHandler::updateBannerDispData(banner);
    }
    RecordMap<BannerDispData> banners;
    SQLHandler::getBannerDispData(&banners, BANNER_LOGIN_NOTICE);
    CHECK(keys(banners) == "1 2");
    CHECK((banners[2]->getNonDispFlg() && banners[2]->getLastDispTime() == 4102444800));
    SQLHandler::deleteBannerDispData(BANNER_LOGIN_NOTICE);
    CHECK(rows("SELECT id FROM banner_disp_data") == "3");
}

TEST_CASE_FIXTURE(GameData, "What a login empties, what a reset drops, and what a killed game keeps") {
    DatabaseManager* db = DatabaseManager::getInstance();
    // Leaves at least one row in each table, creating the table if needed. Tables that already
    // have rows are skipped, and only the first column is given a value.
    const auto fill = [&] {
        for (const Table& table : userTables()) {
            SQLCreateTableHandler::createTable(table.name, db->getDB());
            if (db->selectCountTable(table.name) > 0) continue;
            rows(formatText("INSERT INTO %s(%s) VALUES(1)", table.name, table.columns[0].name));
        }
    };
    // Names are joined in the order of userTables(), each followed by a space, so the expected
    // strings must keep that order and the trailing space.
    const auto tablesWith = [&](auto holds) {
        std::string found;
        for (const Table& table : userTables()) {
            if (holds(db->selectCountTable(table.name))) found += std::string(table.name) + " ";
        }
        return found;
    };
    // Every table must still hold its one row after the kill, so the filled rows were not waiting
    // for an orderly shutdown.
    runAndKill(fill);
    CHECK(tablesWith([](int count) { return count != 1; }) == "");
    restart();
    REQUIRE(SQLCreateTableHandler::initDataBase());
    // These two differ because initDataBase refills character_data with seven rows and leaves
    // new_data empty.
    CHECK(tablesWith([](int count) { return count != 1; }) == "character_data new_data ");
    fill();

    CHECK(SQLHandler::deleteTableLoginData());
    CHECK(tablesWith([](int count) { return count == 0; }) ==
          "item_data tenant_data deco_data visitor_data character_data card_data still_data "
          "mission_status_data ");
    // Refilling the emptied tables brings every table to exactly one row, so a count of 1 below
    // means that the reset left it alone.
    fill();
    CHECK(SQLHandler::deleteTableAllData());
    CHECK(tablesWith([](int count) { return count == 1; }) ==
          "version_data still_data readinfo_data balloon_item_data magic_order_data ");
    // No table counts 0, so the others were dropped and not just emptied; a dropped table counts
    // as neither 0 nor 1.
    CHECK(tablesWith([](int count) { return count == 0; }) == "");
}
