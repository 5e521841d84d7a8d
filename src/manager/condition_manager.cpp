/*
 * Decides whether conditions hold for the player and puts them into words. Records of stories,
 * drops, missions and sales are first turned into rules::Condition, then judged by the rules
 * against playerFacts(), or captioned with the names that MasterNames looks up. The only state
 * kept is the sale conditions of one shop, which are read again when an item of another shop is
 * asked about. Pointers into them therefore last only until then.
 */
#include "manager/condition_manager.h"

#include "data/sql_handler.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/player_facts.h"
#include "manager/scenario_manager.h"
#include "rules/caption.h"
#include "ui/enviroment_utils.h"

#include <utility>

namespace {

// The rules know only ids; this class lets them ask for the matching names and records. It holds
// no data of its own, so the methods below make a new one whenever they need it.
class MasterNames : public rules::Names {
public:
    std::string number(int n) const override { return EnviromentUtils::intToEpisodeNumberStr(n); }
    // The id is that of a look, not of a character. The record is made here and filled by the
    // query, which is why no null check is needed.
    std::string character(int charaViewId) const override {
        const RefPtr<CharaViewInfo> view = CharaViewInfo::create();
        SQLHandler::getCharaViewInfo(charaViewId, view);
        return view->getName();
    }
    std::string belongType(int belongType) const override { return EnviromentUtils::getBelongTypeName(belongType); }
    std::string tenant(int tenantId) const override { return nameOf(SQLHandler::getTenantInfo(tenantId)); }
    std::string deco(int decoId) const override { return nameOf(SQLHandler::getDecoInfo(decoId)); }
    std::string item(int itemId) const override { return nameOf(SQLHandler::getItemInfo(itemId)); }
    std::string card(int cardId) const override { return nameOf(ItemManager::getInstance()->getCardInfo(cardId)); }
    std::string visitor(int visitorId) const override { return nameOf(SQLHandler::getVisitorInfo(visitorId)); }
    Story story(int storyId) const override {
        const ScenarioInfo* scenario = SQLHandler::getScenarioInfo(storyId);
        // An unknown story gives an empty Story instead of null, and route() does the same for an
        // unknown route.
        if (!scenario) return {};
        return {scenario->getChapterNo(), scenario->getEpisodeId(), scenario->getRouteId()};
    }
    Route route(int routeId) const override {
        const RouteInfo* route = SQLHandler::getRouteInfo(routeId);
        if (!route) return {};
        return {route->getCharaId(), route->getBelongType()};
    }
    Choice choice(int choiceId) const override {
        const json11::Json info = SQLHandler::getChoiceInfo(choiceId);
        // In json11 a missing key reads as null and its int_value() as 0, so an unknown choice
        // gives story 0 and a reward lookup with id 0 rather than an error.
        Choice choice{info["storyId"].int_value(), {}};
        for (const auto& reward : SQLHandler::getRewardInfos(info["rewardId"].int_value())) {
            choice.rewards.push_back({reward->getItemType(), reward->getItemId(), reward->getNum()});
        }
        return choice;
    }
};

// A template, so that the records of sales, drops, missions and stories can share it; they need
// only offer the same five getters. The order of the values must match the fields of
// rules::Condition.
template <class Record>
rules::Condition toCondition(const Record* record) {
    return {record->getOpeGroup(), record->getCondType(), record->getCondVal1(), record->getCondVal2(),
            record->getCondVal3()};
}

template <class Record>
std::vector<rules::Condition> toConditions(const RecordList<Record>* records) {
    std::vector<rules::Condition> conditions;
    // A missing list becomes an empty one, which leaves it to the rule that is called what having
    // no conditions means. The order of the records is kept.
    if (records) {
        for (const auto& record : *records) conditions.push_back(toCondition(record.get()));
    }
    return conditions;
}

bool holds(const rules::Condition& condition) { return rules::holds(condition, playerFacts()); }

// Works on the records themselves and not on rules::Condition, because the tests of the callers
// also need the expose flag. A missing list sets no condition and so holds.
template <class Test>
bool groupsHold(const RecordList<ScenarioProceedInfo>* conditions, Test test) {
    return !conditions || rules::groupsHold(
                              *conditions, [](auto& condition) { return condition->getOpeGroup(); }, test);
}

// Stands in saleShopId_ while nothing is loaded, so that the first item asked about differs from
// it and triggers the reading.
constexpr int kNoShop = -1;

} // namespace

void ConditionManager::initData(bool) {
    // Every call drops the sale conditions, whatever the argument says, so they are read afresh.
    releaseData();
    setInitializeFlg(true);
}

void ConditionManager::releaseData() {
    saleConditions_.clear();
    saleShopId_ = kNoShop;
}

bool ConditionManager::check(int condType, int condVal1, int condVal2, int condVal3) const {
    // A lone condition has no others to be grouped with, so the 1 only fills the field of the
    // group.
    return holds({1, condType, condVal1, condVal2, condVal3});
}

// ---- stories, drops, missions -------------------------------------------------------------------

bool ConditionManager::checkScenarioProceed(ScenarioProceedInfo* condition, int exposeFlg) const {
    // A condition with another flag counts as met: one with flag 1, asked about with 0, gives true
    // without a look at the player.
    return condition->getExposeFlg() != exposeFlg || holds(toCondition(condition));
}

bool ConditionManager::checkScenarioProceed(const RecordList<ScenarioProceedInfo>* conditions, int exposeFlg) const {
    return groupsHold(conditions, [&](auto& condition) { return checkScenarioProceed(condition, exposeFlg); });
}

bool ConditionManager::checkScenarioProceed_excludeLastReadStory(const RecordList<ScenarioProceedInfo>* conditions,
                                                                 int storyId) const {
    // Tells whether the way is open even without having read the given story. With storyId 120, a
    // condition that asks for story 120 counts as unmet although the player has read it, so its
    // group has to hold by other means. That is decided before the expose flag is looked at; the
    // remaining conditions are checked with flag 0.
    return groupsHold(conditions, [&](auto& condition) {
        const bool asksForStory = condition->getCondType() == rules::kStoryRead && condition->getCondVal1() == storyId;
        return !asksForStory && checkScenarioProceed(condition, 0);
    });
}

bool ConditionManager::checkDrop(DropCondInfo* condition) const { return holds(toCondition(condition)); }
// Each kind of list has its own rule: drops go through groupsHold, missions through allHold and
// sales through anyGroupHolds. They are not interchangeable.
bool ConditionManager::checkDrop(const RecordList<DropCondInfo>* conditions) const {
    return rules::groupsHold(toConditions(conditions), playerFacts());
}

bool ConditionManager::checkMissionClear(MissionClearInfo* condition) const { return holds(toCondition(condition)); }
bool ConditionManager::checkMissionClear(const RecordList<MissionClearInfo>* conditions) const {
    return rules::allHold(toConditions(conditions), playerFacts());
}

// ---- sales --------------------------------------------------------------------------------------

const RecordList<SaleConditionInfo>* ConditionManager::getSaleConditionInfos(ShopItemInfo* shopItem) {
    // Gives null without an item. The pointer it returns leads into saleConditions_ and must not
    // be kept past a question about another shop or a call of releaseData.
    if (!shopItem) return nullptr;
    if (saleShopId_ != shopItem->getShopId()) {
        saleConditions_.clear();
        // Noted even if the shop turns out to have no conditions, so that it is not read again for
        // each of its items.
        saleShopId_ = shopItem->getShopId();
        SQLHandler::getSaleConditionMaster(saleShopId_, &saleConditions_);
    }
    return findGroup(saleConditions_, shopItem->getShopItemId());
}

std::vector<RecordList<SaleConditionInfo>> ConditionManager::getOpeGroupSaleCondInfos(ShopItemInfo* shopItem) {
    std::vector<RecordList<SaleConditionInfo>> groups;
    const auto* conditions = getSaleConditionInfos(shopItem);
    if (!conditions) return groups;
    // Only neighbours are joined: groups 1, 1, 2 give two lists, but 1, 2, 1 would give three. The
    // records must therefore come sorted by group.
    for (const auto& condition : *conditions) {
        // The test for an empty result comes first because back() needs an element. Each new list
        // gets its first record right below, so groups.back().back() exists in the next round.
        if (groups.empty() || groups.back().back()->getOpeGroup() != condition->getOpeGroup()) groups.emplace_back();
        groups.back().push_back(condition);
    }
    return groups;
}

bool ConditionManager::checkSaleCondition(ShopItemInfo* shopItem) {
    if (!shopItem) return false;
    const bool oncePerPlayer = shopItem->getItemType() == rules::kKeyItem;
    // A key item is off sale as soon as the player has a record of it, whatever its conditions
    // say.
    if (oncePerPlayer && ItemManager::getInstance()->getItemData(shopItem->getItemId())) return false;
    return rules::anyGroupHolds(toConditions(getSaleConditionInfos(shopItem)), playerFacts());
}

// ---- captions -----------------------------------------------------------------------------------

std::string ConditionManager::getCondtionStr(ShopItemInfo* shopItem) {
    // An item without conditions passes an empty list on, and the rules choose the words for it.
    return rules::saleCaption(toConditions(getSaleConditionInfos(shopItem)), MasterNames());
}

std::string ConditionManager::getCondtionStr(int condType, int condVal1, int condVal2, int condVal3) const {
    return rules::caption({1, condType, condVal1, condVal2, condVal3}, MasterNames());
}

std::string ConditionManager::getCondtionStr(const RecordList<SaleConditionInfo>* conditions,
                                             const std::string& separator) const {
    std::string captions;
    std::string joint;
    for (const auto& condition : toConditions(conditions)) {
        // The joint is empty for the first caption and the separator from then on. Captions A and
        // B with the separator "/" give "A", then "A/B", with nothing left over at either end. A
        // missing list gives an empty text.
        captions += std::exchange(joint, separator) + rules::caption(condition, MasterNames());
    }
    return captions;
}

std::string ConditionManager::getCCName(int chapterNo, int routeId) const {
    return rules::routeName(chapterNo, routeId, MasterNames());
}
