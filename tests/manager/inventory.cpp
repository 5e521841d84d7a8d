// Wallet, inventory, and conditions asked of a real player.

#include "engine/base/clock.h"
#include "tests/manager/traveller.h"

namespace {

// Both offers are in shop 6, while the row in shop 5 repeats shopItemId 1 on purpose. Prices and
// limits are low enough for a few units to cross them.
struct SmallShop : Traveller {
    SmallShop() {
        setMaster(R"(
            "itemList": [{"itemId": 1, "itemType": 2}, {"itemId": 2, "itemType": 3, "possLimit": 5, "name": "飴"},
                         {"itemId": 5, "itemType": 1, "possLimit": 999}, {"itemId": 9, "itemType": 9},
                         {"itemId": 101, "itemType": 4, "possLimit": 1}],
            "itemEfficacyList": [{"itemId": 2, "seq": 1, "efficacyType": 2}, {"itemId": 2, "seq": 2, "efficacyType": 1}],
            "decoInfoList": [{"decoId": 3, "possLimit": 3}],
            "cardList": [{"cardId": 30, "storyId": 1000901}],
            "caravanInfoList": [{"caravanLevel": 1, "tenantCapa": 2}, {"caravanLevel": 2, "tenantCapa": 3},
                                {"caravanLevel": 3, "tenantCapa": 3}],
            "shopItemList": [
                {"shopId": 6, "shopItemId": 1, "itemType": 3, "itemId": 2, "num": 2, "priceCoin": 100, "priceMoney": 5},
                {"shopId": 6, "shopItemId": 2, "itemType": 4, "itemId": 101, "num": 1},
                {"shopId": 5, "shopItemId": 1, "itemType": 9, "itemId": 9}],
            "saleConditionList": [
                {"shopId": 6, "shopItemId": 1, "seq": 1, "opeGroup": 1, "condType": 4, "condVal1": 1},
                {"shopId": 6, "shopItemId": 1, "seq": 2, "opeGroup": 1, "condType": 7, "condVal1": 2, "condVal3": 3},
                {"shopId": 6, "shopItemId": 1, "seq": 3, "opeGroup": 2, "condType": 10, "condVal1": 2, "condVal2": 1, "condVal3": 3}])");
    }
};

} // namespace

TEST_CASE_FIXTURE(SmallShop, "the wallet") {
    // 900 + 50 + 100 would be 1050, but the limit is 999, so the free part rises only to 949.
    // Taking 960 comes out of the free part alone and leaves it at -11; with the charged 50 the
    // player still has 39.
    user()->setCoinFree(900), user()->setCoinCharge(50);
    inventory()->addCharin(100);
    CHECK(inventory()->getItemCount(5) == 999);
    inventory()->subCharin(960);
    CHECK(user()->getCoinFree() == -11);
    // Two kinds of gems are kept apart. Paying 5 uses up the 3 added with false first and then 2
    // of the others, which leaves 8.
    inventory()->addJem(3, false);
    inventory()->addJem(10, true);
    inventory()->subJem(5);
    CHECK(inventory()->getJem(false) == 0);
    CHECK(inventory()->getItemCount(1) == 8);
}

TEST_CASE_FIXTURE(SmallShop, "a purchase is refused for the first reason there is") {
    ShopItemInfo* offer = inventory()->getShopItemInfo(2);
    // Joins the code and the message, so one comparison covers both; an accepted purchase reads 0
    // with no text.
    const auto refusal = [&](auto* thing) {
        std::string message;
        const int code = inventory()->canPurchase(thing, offer, &message);
        return std::to_string(code) + message;
    };
    ItemInfo* candy = inventory()->getItemInfo(2);
    // Buying 2 on top of 4 would pass the limit of 5. The purse is empty too, but the limit is
    // looked at first, then charin, then gems.
    inventory()->setItemCount(2, 4);
    inventory()->addItemCntOfDeco(3, 3);
    CHECK(refusal(candy) == "3所持数オーバーです！");
    CHECK(refusal(SQLHandler::getDecoInfo(3)) == "3所持数オーバーです！");
    inventory()->addItemCount(2, -1, false);
    inventory()->addItemCntOfDeco(3, 2);
    CHECK(refusal(candy) == "2チャリンが足りません。");
    inventory()->addCharin(100);
    CHECK(refusal(inventory()->getCardInfo(30)) == "1ジェムが足りません。");
    inventory()->addJem(5, true);
    CHECK(refusal(candy) == "0");
    CHECK(refusal(SQLHandler::getDecoInfo(3)) == "0");
    CHECK(refusal(caravan()->getCaravanInfo(2)) == "0");
    // Extensions have to be bought in order: level 3 asks for level 2 first, even though the price
    // could be paid.
    CHECK(refusal(caravan()->getCaravanInfo(3)) == "4購入条件を満たしていません\n「キャラバンLv 2」");
    CHECK(refusal(caravan()->getCaravanInfo(6)) == "4購入条件を満たしていません\n「キャラバンLv 3」");
}

TEST_CASE_FIXTURE(SmallShop, "a reply brings totals of items and decorations, and new tenants, cards and stills") {
    inventory()->setItemCount(101, 1);
    // The counts are totals, not additions. A key item without a count ends at 0, although one was
    // held before, and item 404 is ignored because the master does not know it.
    inventory()->updataItem(json(R"({
        "itemList": [{"itemId": 2, "itemCnt": 3}, {"itemId": 404, "itemCnt": 1}], "keyItemList": [{"itemId": 101}],
        "tenantList": [{"tenantId": 7}], "decoList": [{"decoId": 3, "decoCnt": 3}], "cardList": [{"cardId": 30}],
        "stillList": [{"stillId": 1, "isNew": 1}, {"stillId": 2}]})"));
    CHECK(inventory()->getItemData(2)->getLatestGetTime() == Clock::seconds());
    // The same total a minute later is not a new gain, so the time of the last one stays where it
    // was.
    Clock::advance(60);
    inventory()->updataItem(json(R"({"itemList": [{"itemId": 2, "itemCnt": 3}]})"));
    CHECK(inventory()->getItemData(2)->getLatestGetTime() == Clock::seconds() - 60);
    CHECK(inventory()->getItemData(101)->getItemCnt() == 0);
    CHECK_FALSE(inventory()->getItemData(404));
    CHECK(inventory()->haveChangeParamItem(CHANGE_LOVE));
    CHECK_FALSE(inventory()->haveChangeParamItem(CHANGE_RUVO));
    CHECK(inventory()->checkMaxCount(7, rules::kTenant));
    CHECK(inventory()->checkMaxCount(3, rules::kDeco));
    CHECK_FALSE(inventory()->checkMaxCount(2, rules::kEffectItem));

    CHECK(inventory()->haveStoryCard(1000901));
    CHECK(inventory()->isCollectionReplayIsNew());
    // Having read the story in an earlier playthrough is enough to make the card's replay count as
    // seen.
    stories()->updateStoryStatus(1000901, true);
    CHECK_FALSE(inventory()->isCollectionReplayIsNew());
    CHECK(inventory()->existsNewStill());
    // Replaces the whole collection, so a still that is not in the list is no longer owned.
    inventory()->setStillData(json(R"([{"stillId": 2}])"));
    CHECK_FALSE(inventory()->haveStill(1));

    // This form takes the item type and a total: the count goes from 3 to 1, not to 4. Cards and
    // charin are not counted this way and give false.
    CHECK(inventory()->addItemCount(2, rules::kEffectItem, 1));
    CHECK(inventory()->getItemCount(2) == 1);
    CHECK_FALSE(inventory()->addItemCount(30, rules::kCard, 1));
    CHECK_FALSE(inventory()->addItemCount(5, rules::kCharin, 1));
    CHECK(ItemManager::isEpilogue(1000901));
    CHECK_FALSE(ItemManager::isEpilogue(2000901));
}

TEST_CASE_FIXTURE(SmallShop, "what is on sale, and how the player is told") {
    ShopItemInfo* candy = inventory()->getShopItemInfo(2);
    ShopItemInfo* key = inventory()->getShopItemInfo(101);
    CHECK_FALSE(conditions()->checkSaleCondition(candy));
    CHECK(conditions()->checkSaleCondition(inventory()->getDirectShopItemInfo(rules::kLove))); // same id, other shop
    // Conditions in one opeGroup must all hold, and one group that holds is enough. The first
    // condition has no text of its own, which is why the line starts with the joining word.
    CHECK(conditions()->getCondtionStr(candy) == " かつ\nキャラバンレベル 2以上\nまたは\n飴1以上");
    CHECK(conditions()->getCondtionStr(conditions()->getSaleConditionInfos(candy), "/") ==
          "/キャラバンレベル 2以上/飴1以上");
    CHECK(conditions()->getOpeGroupSaleCondInfos(candy).size() == 2);
    // One candy fulfils the second group, so the offer opens although the caravan level of the
    // first group is still too low.
    inventory()->setItemCount(2, 1);
    CHECK(conditions()->checkSaleCondition(candy));

    // No conditions means on sale, but only until the limit of 1 is reached.
    CHECK(conditions()->checkSaleCondition(key));
    inventory()->setItemCount(101, 1);
    CHECK_FALSE(conditions()->checkSaleCondition(key));
    CHECK_FALSE(conditions()->checkSaleCondition(inventory()->getShopItemInfo(404)));
}

TEST_CASE_FIXTURE(Traveller, "conditions ask the right manager about a rich player") {
    logIn("rich");
    // Every type needs a pair that holds and one that does not, or a check that gives the same
    // answer to everything would pass unnoticed.
    const struct {
        int type, val1, val2, otherVal1, otherVal2; // holds with the first values, not with the others
    } cases[] = {
        {rules::kInChapter, 5, 0, 4, 0},         {rules::kStoryRead, 1050502, 0, 1050503, 1},
        {rules::kChoiceTaken, 551, 0, 552, 1},   {rules::kOnRoute, 5, 0, 1, 0},
        {rules::kLovePoints, 1, 48, 2, 48},      {rules::kRuvoPoints, 1, 52, 404, 0},
        {rules::kCaravanLevel, 7, 0, 8, 0},      {rules::kTenantPlaced, 3, 0, 2, 0},
        {rules::kDecoPlaced, 5, 9, 2, 0},        {rules::kItemCount, 5, 500000, 2, 11},
        {rules::kConquestPoints, 1, 34, 2, 34},  {rules::kCaravanExtended, 2, 0, 3, 0},
        {rules::kCardOwned, 4000002, 0, 404, 1}, {rules::kFanLevel, 1002, 5, 1004, 0},
    };
    for (const auto& c : cases) {
        CAPTURE(c.type);
        CHECK(conditions()->check(c.type, c.val1, c.val2, 0));
        CHECK_FALSE(conditions()->check(c.type, c.otherVal1, c.otherVal2, 0));
    }
    CHECK(conditions()->getCondtionStr(rules::kChoiceTaken, 551, 0, 0) ==
          "アシェル５章１話で\nアシェルのLOVE度が上がる選択肢を選ぶ");
}

TEST_CASE_FIXTURE(Traveller, "a draw that fails changes nothing") {
    logIn("rich");
    RecordMap<GachaInfo> gachas;
    SQLHandler::getGachaMaster(&gachas);
    // The server turns the draw down. The callback must get its message, and the 3000 gems must
    // not have been charged in advance.
    setServer("path=buygacha.qvx retCode=900 retMsg=closed");
    std::string told;
    // Either sign of success, a prize or ok, is noted as won, so the message is kept only when
    // both are missing.
    inventory()->purchaseGacha(
        gachas.at(1), {}, [&](auto won, bool ok, std::string message) { told = ok || !won.empty() ? "won" : message; });
    // The answer comes later; until then told is empty, and the callback writes to it by
    // reference.
    settle();
    CHECK(told == "closed");
    CHECK(inventory()->getAllJem() == 3000);
}
