/*
 * Prices the clearing of missions in gems and asks the player to confirm. Both public offers go
 * through the same helper, which gets the price, shows the dialog and, on a yes with enough gems,
 * hands the total to `pay`. Game data is gathered here into plain records, and the sum itself is
 * left to rules::priceOfMissions.
 */
#include "chart/missions/mission_price.h"

#include "chart/missions/confirm_clear_mission_dialog.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "manager/player_facts.h"
#include "manager/stage.h"
#include "resource/event_names.h"

namespace {

std::optional<rules::Reward> findKey(const MissionInfo& mission) {
    RecordGroups<ScenarioProceedInfo> conditions;
    SQLHandler::getScenarioProceedMaster(&conditions, mission.getRouteId(), mission.getChapterNo(), true);
    // The first item condition of the mission's story wins. For a story with no group the lookup
    // adds an empty one, so no key is found.
    for (const auto& condition : conditions[mission.getStoryId()]) {
        if (condition->getCondType() == rules::kItemCount)
            return rules::Reward{rules::kKeyItem, condition->getCondVal1(), condition->getCondVal2()};
    }
    return std::nullopt;
}

rules::MissionToPay toPay(const MissionInfo& mission) {
    RecordList<MissionClearInfo> conditions;
    SQLHandler::getMissionClearInfos(&conditions, mission.getClearCondId());
    rules::MissionToPay wanted{mission.getConquestPt(), mission.getStoryId(), findKey(mission), {}};
    for (const auto& condition : conditions)
        wanted.conditions.push_back({condition->getOpeGroup(), condition->getCondType(), condition->getCondVal1(),
                                     condition->getCondVal2(), condition->getCondVal3()});
    return wanted;
}

std::optional<rules::Offer> findOffer(rules::ItemType type, int itemId) {
    const ItemManager* items = ItemManager::getInstance();
    // A key item is looked up by its own id, other types by type alone, so itemId doesn't matter
    // for them.
    const ShopItemInfo* offer =
        type == rules::kKeyItem ? items->getShopItemInfo(itemId) : items->getDirectShopItemInfo(type);
    if (!offer) return std::nullopt;
    return rules::Offer{offer->getNum(), offer->getJemPrice()};
}

void offer(Node* parent, MissionInfo* mission, const RecordList<MissionInfo>& missions,
           std::function<void(int gems)> pay) {
    // The list has to hold a mission, since the dialog is given the first one's character;
    // `mission` itself is null when several are offered together.
    const rules::MissionPrice price = getMissionPrice(missions);
    Dialog* dialog = price.isOnSale ? ConfirmClearMissionDialog::create(mission, price, missions.front()->getCharaId())
                                    : Dialog::create("現在、購入できません。", DIALOG_OK);
    if (!dialog) return;
    parent->addChild(dialog);
    if (!price.isOnSale) return;
    dialog->buttonCallback = [total = price.total(), pay = std::move(pay)](Dialog::BUTTONTYPE button) {
        if (button != Dialog::YES_OK) return;
        // Just enough will do: at a total of 50, 50 gems pay and 49 open the shortage dialog. The
        // total was fixed when the dialog was made.
        if (ItemManager::getInstance()->getAllJem() < total) Stage::dispatch(Events::kJemShortageDialog);
        else pay(total);
    };
}

} // namespace

void offerMissionClear(Node* parent, MissionInfo* mission, std::function<void(int gems)> pay) {
    offer(parent, mission, {mission}, std::move(pay));
}

void offerAllMissionsClear(Node* parent, const RecordList<MissionInfo>& missions, std::function<void(int gems)> pay) {
    offer(parent, nullptr, missions, std::move(pay));
}

rules::MissionPrice getMissionPrice(const RecordList<MissionInfo>& missions) {
    std::vector<rules::MissionToPay> wanted;
    for (const auto& mission : missions) wanted.push_back(toPay(*mission));
    const int gemsPerPoint = CaravanManager::getInstance()->getGameEnvValue(GAME_ENV_CLEAR_PRICE);
    return rules::priceOfMissions(wanted, gemsPerPoint, playerFacts(), findOffer);
}
