/*
 * Holds the game's rules as plain rows, one struct for each kind of table, and the Master that
 * gathers them into lists. Master::load fills the lists from JSON by the names given in RECORD, so
 * a member's name has to match the column's head. The rows refer to each other by number: a
 * mission names its conditions and its reward, and the methods of Master collect the rows that
 * share such a number. For a single row there is find, which searches a list by one member.
 */
#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "rules/boost.h"
#include "rules/caravan.h"
#include "rules/condition.h"
#include "rules/item.h"
#include "rules/limit.h"
#include "rules/visitor.h"
#include "server/http/json.h"
#include "server/play/news.h"

namespace server {

// The members that the server itself needs of each master list. The client gets all of them.

struct TenantRow {
    int tenantId = 0, exchangedCoin = 0;
    RECORD(tenantId, exchangedCoin)
};
struct DecoRow {
    int decoId = 0, possLimit = 0, exchangedCoin = 0;
    RECORD(decoId, possLimit, exchangedCoin)
};
// levelupId is the number by which fanLevels picks rows of visitorLevelList, so visitors with the
// same number share their levels.
struct VisitorRow {
    int visitorId = 0, visitorType = 0, charaId = 0, exp = 0, coin = 0, levelupId = 0;
    RECORD(visitorId, visitorType, charaId, exp, coin, levelupId)
};
struct VisitorLevelRow {
    int levelupId = 0, level = 0, exp = 0, coin = 0, balloonPt = 0, coinBonus = 0;
    RECORD(levelupId, level, exp, coin, balloonPt, coinBonus)
};
struct VisitorLevelRewardRow {
    enum When { kOnLevel = 0, kOnLetter = 1 };
    int visitorId = 0, level = 0, cond = 0, rewardId = 0;
    RECORD(visitorId, level, cond, rewardId)
};
struct DropRow {
    int dropId = 0, itemType = 0, itemId = 0, num = 0;
    RECORD(dropId, itemType, itemId, num)
};
struct CaravanRow {
    int caravanLevel = 0, exp = 0, tenantCapa = 0, decoCapa = 0, visitorCapa = 0, coinBonus = 0;
    RECORD(caravanLevel, exp, tenantCapa, decoCapa, visitorCapa, coinBonus)
};
struct StoryRow {
    int storyId = 0;
    RECORD(storyId)
};
struct ScenarioRow {
    int chapterNo = 0, routeId = 0, storyId = 0, isProceed = 0, nextRouteId = 0, subscriptionVal = 0;
    int caravanPosId = 0;
    RECORD(chapterNo, routeId, storyId, isProceed, nextRouteId, subscriptionVal, caravanPosId)
};
// A route with charaId 0 belongs to no character; followMissions then empties the player's mission
// list.
struct RouteRow {
    int routeId = 0, belongType = 0, charaId = 0;
    RECORD(routeId, belongType, charaId)
};
// What locks a story. With condType kItemCount, condVal1 is the key item and condVal2 the number
// of them, which is how missions.cpp finds the key that a mission's story needs.
struct ScenarioProceedRow {
    int storyId = 0, switchType = 0, condType = 0, condVal1 = 0, condVal2 = 0;
    RECORD(storyId, switchType, condType, condVal1, condVal2)
};
// A mission is followed while the player is on the route of charaId and has reached chapterNo. It
// is given up if it is still unfinished in a later chapter. conquestPt, the conditions and the key
// for storyId go into its price in gems; rewardId names what finishing it sends.
struct MissionRow {
    std::string name;
    int missionId = 0, chapterNo = 0, storyId = 0, charaId = 0, clearCondId = 0, conquestPt = 0, rewardId = 0;
    RECORD(name, missionId, chapterNo, storyId, charaId, clearCondId, conquestPt, rewardId)
};
// Rows with the same clearCondId must hold together. The values depend on condType: for
// kBalloonCast condVal1 is the balloon and condVal2 the seconds allowed, 0 for no limit; for
// kVisitorsServed condVal1 is the visitor, 0 for all of them, and the other two go into the
// comparison; for kLovePoints and kRuvoPoints they are the character and the points.
struct MissionClearRow {
    int clearCondId = 0, condType = 0, condVal1 = 0, condVal2 = 0, condVal3 = 0;
    RECORD(clearCondId, condType, condVal1, condVal2, condVal3)
};
struct SaleConditionRow {
    int shopId = 0, shopItemId = 0, opeGroup = 0, condType = 0, condVal1 = 0, condVal2 = 0, condVal3 = 0;
    RECORD(shopId, shopItemId, opeGroup, condType, condVal1, condVal2, condVal3)
};
struct StillRow {
    int stillId = 0, storyId = 0;
    RECORD(stillId, storyId)
};
struct CharaRow {
    int charaId = 0, normalEndRewardId = 0, loveEndRewardId = 0, ruvoEndRewardId = 0;
    RECORD(charaId, normalEndRewardId, loveEndRewardId, ruvoEndRewardId)
};
struct CharaViewRow {
    int charaViewId = 0, charaId = 0, firstAppearStoryId = 0;
    RECORD(charaViewId, charaId, firstAppearStoryId)
};
struct ParamControlRow {
    int charaId = 0, chapterNo = 0, paramType = 0, paramLimit = 0;
    RECORD(charaId, chapterNo, paramType, paramLimit)
};
struct GameEnvRow {
    int envType = 0, value = 0;
    RECORD(envType, value)
};
struct ItemRow {
    int itemId = 0, itemType = 0, possLimit = 0;
    RECORD(itemId, itemType, possLimit)
};
struct ItemEfficacyRow {
    int itemId = 0, efficacyType = 0, efficacyValue = 0;
    RECORD(itemId, efficacyType, efficacyValue)
};
struct CardRow {
    int cardId = 0, storyId = 0, exchangedCoin = 0;
    RECORD(cardId, storyId, exchangedCoin)
};
struct ProductRow {
    std::string productId;
    int osType = 0, num = 0, addedNum = 0;
    RECORD(productId, osType, num, addedNum)
};
// An offer sells num pieces as one pack. When missions are paid for, the pack's size and
// priceMoney are what the price is worked out from.
struct ShopItemRow {
    int shopId = 0, shopItemId = 0, itemType = 0, itemId = 0, num = 0, priceCoin = 0, priceMoney = 0;
    // Compared as texts by isInSeason, so months, days and hours need their leading zeros:
    // "2016/4/01" would sort after "2016/10/01".
    std::string startDt, endDt;
    RECORD(shopId, shopItemId, itemType, itemId, num, priceCoin, priceMoney, startDt, endDt)
};
bool isInSeason(const ShopItemRow& offer, int64_t now);
struct GachaRow {
    int gachaId = 0, priceMoney = 0, priceCoin = 0;
    RECORD(gachaId, priceMoney, priceCoin)
};
struct GachaPrizeRow {
    int gachaId = 0, itemType = 0, itemId = 0, num = 0, rate = 0;
    RECORD(gachaId, itemType, itemId, num, rate)
};
struct LoginBonusRow {
    int sheetId = 0, cnt = 0, rewardId = 0;
    std::string name, caption;
    RECORD(sheetId, cnt, rewardId, name, caption)
};
struct LoginSheetRow {
    int sheetId = 0, cntLimit = 0;
    std::string name, sheetImgFile;
    RECORD(sheetId, cntLimit, name, sheetImgFile)
};
struct LoginVoiceRow {
    std::string name;
    int rate = 0;
    RECORD(name, rate)
};
// Several rows may share a rewardId; together they are one reward, and rewards returns them in the
// order of the table.
struct RewardRow {
    int rewardId = 0, itemType = 0, itemId = 0, num = 0;
    RECORD(rewardId, itemType, itemId, num)
};
struct BoostRow {
    int decoId = 0, boostType = 0, condVal = 0, boostVal = 0;
    RECORD(decoId, boostType, condVal, boostVal)
};
struct BalloonRewardRow { // of the magics whose master row does not say it
    int balloonId = 0, itemType = 0, itemId = 0, num = 0;
    RECORD(balloonId, itemType, itemId, num)
};
struct EventRewardRow { // for the first reading of an event's story
    std::string message;
    int storyId = 0, eventId = 0, rewardId = 0;
    RECORD(message, storyId, eventId, rewardId)
};
struct ChoiceRow {
    int choicesId = 0, storyId = 0, choiceGroup = 0, rewardId = 0;
    RECORD(choicesId, storyId, choiceGroup, rewardId)
};
struct BalloonRow {
    int balloonId = 0, balloonType = 0, balloonPt = 0, condType = 0, condVal1 = 0, condVal2 = 0, condVal3 = 0;
    int timeLimit = 0;
    RECORD(balloonId, balloonType, balloonPt, condType, condVal1, condVal2, condVal3, timeLimit)
};

// The rules of the game as data. Members are called as the lists of the reply.
struct Master {
    // Each list is filled from the table whose file name without the extension is the member's
    // name: itemList.tsv becomes itemList.
    std::vector<TenantRow> tenantInfoList;
    std::vector<DecoRow> decoInfoList;
    std::vector<VisitorRow> visitorList;
    std::vector<VisitorLevelRow> visitorLevelList;
    std::vector<VisitorLevelRewardRow> visitorLevelRewardList;
    std::vector<DropRow> dropList;
    std::vector<CaravanRow> caravanInfoList;
    std::vector<StoryRow> storyList;
    std::vector<ScenarioRow> scenarioList;
    std::vector<ScenarioProceedRow> scenarioProceedList;
    std::vector<RouteRow> routeList;
    std::vector<MissionRow> missionList;
    std::vector<MissionClearRow> missionClearList;
    std::vector<SaleConditionRow> saleConditionList;
    std::vector<StillRow> stillList;
    std::vector<CharaRow> charaList;
    std::vector<CharaViewRow> charaViewList;
    std::vector<ParamControlRow> paramControlList;
    std::vector<GameEnvRow> gameEnvList;
    std::vector<ItemRow> itemList;
    std::vector<ItemEfficacyRow> itemEfficacyList;
    std::vector<CardRow> cardList;
    std::vector<ProductRow> productList;
    std::vector<ShopItemRow> shopItemList;
    std::vector<GachaRow> gachaList;
    std::vector<GachaPrizeRow> gachaPrizeList;
    std::vector<LoginBonusRow> loginBonusList;
    std::vector<LoginSheetRow> loginSheetList;
    std::vector<LoginVoiceRow> loginVoiceList;
    std::vector<RewardRow> rewardList;
    std::vector<BoostRow> boostList;
    std::vector<ChoiceRow> choicesList;
    std::vector<BalloonRow> balloonList;
    std::vector<BalloonRewardRow> balloonRewardList;
    std::vector<EventRewardRow> eventStoryRewardList;
    RECORD(tenantInfoList, decoInfoList, visitorList, visitorLevelList, visitorLevelRewardList, dropList,
           caravanInfoList, storyList, scenarioList, scenarioProceedList, routeList, missionList, missionClearList,
           saleConditionList, stillList, charaList, charaViewList, paramControlList, gameEnvList, itemList,
           itemEfficacyList, cardList, productList, shopItemList, gachaList, gachaPrizeList, loginBonusList,
           loginSheetList, loginVoiceList, rewardList, boostList, choicesList, balloonList, balloonRewardList,
           eventStoryRewardList)

    std::string version;
    // Made once by load from the very text that the lists were parsed from. version, reply and
    // news stay out of RECORD, because load sets them itself after parsing. The news are not part
    // of this body.
    std::string reply; // the whole body for a client that has another version
    News news;

    // Reads every *.tsv of the folder. The first line names the members: "name:s" is a text,
    // "startDt:d" a date text, "posX:f" a number with a fraction, everything else an int.
    static Master load(const std::filesystem::path& folder);

    // A row that holds 0 looks the same as no row. If a type occurs twice, the first row counts.
    int environment(int type) const; // 0 when there is none
    std::vector<rules::Reward> rewards(int rewardId) const;
    rules::FanLevels fanLevels(int levelupId) const;
    std::vector<rules::CaravanLevel> caravanLevels() const;
    std::vector<rules::ParamLimit> paramLimits() const;
    std::vector<rules::Condition> clearConditions(int clearCondId) const;
};

// The row whose member has this value, or null: find(master.itemList, &ItemRow::itemId, 8).
template <class Row, class Value>
const Row* find(const std::vector<Row>& rows, Value Row::*member, const Value& value) {
    // The first match wins. The pointer leads into the vector itself, so it is lost as soon as the
    // vector grows or erases rows before it. Value is deduced from both the member and the
    // argument, so their types must agree exactly.
    for (const Row& row : rows)
        if (row.*member == value) return &row;
    return nullptr;
}
template <class Row, class Value>
Row* find(std::vector<Row>& rows, Value Row::*member, const Value& value) {
    // as_const picks the overload above; without it this one would call itself forever. The rows
    // came in as not const, so the cast only takes back what as_const added.
    return const_cast<Row*>(find(std::as_const(rows), member, value));
}

} // namespace server
