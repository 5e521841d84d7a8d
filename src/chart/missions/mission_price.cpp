#include "chart/missions/mission_price.h"

#include "chart/missions/confirm_clear_mission_dialog.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "rules/condition.h"

#include <algorithm>

void MissionPrice::add(const MissionInfo& mission, const RecordList<MissionClearInfo>& conditions) {
    missionGems += CaravanManager::getInstance()->getGameEnvValue(GAME_ENV_CLEAR_PRICE) * mission.getConquestPt();
    for (const auto& condition : conditions) {
        const int value = condition->getCondVal2();
        switch (condition->getCondType()) {
        case rules::kLovePoints: loveTarget = std::max(loveTarget, value); break;
        case rules::kRuvoPoints: ruvoTarget = ruvoTarget == kNoTarget ? value : std::min(ruvoTarget, value); break;
        case rules::kBalloonCast: addKeysFor(mission); break;
        default: break;
        }
    }
}

// A timed mission is about the key to its story, which comes in whole packs.
void MissionPrice::addKeysFor(const MissionInfo& mission) {
    if (ScenarioManager::getInstance()->checkAlreadyRead(mission.getStoryId())) return;
    RecordGroups<ScenarioProceedInfo> conditions;
    SQLHandler::getScenarioProceedMaster(&conditions, mission.getRouteId(), mission.getChapterNo(), true);
    const ScenarioProceedInfo* lock = nullptr;
    for (const auto& condition : conditions[mission.getStoryId()]) {
        if (condition->getCondType() == rules::kItemCount) lock = condition;
    }
    const ItemManager* items = ItemManager::getInstance();
    const int missing = lock ? lock->getCondVal2() - items->getItemCount(lock->getCondVal1()) : 0;
    if (missing <= 0) return;

    const ShopItemInfo* pack = items->getShopItemInfo(lock->getCondVal1());
    if (pack && pack->getNum() > 0)
        keyGems += EnviromentUtils::iCeilDevide(missing, pack->getNum()) * pack->getJemPrice();
    else keysOnSale = false;
}

void offerMissionClear(Node* parent, MissionInfo* mission, const MissionPrice& price, int charaId,
                       std::function<void(int gems)> pay) {
    auto* dialog = ConfirmClearMissionDialog::create(mission, price.missionGems, price.loveTarget, price.ruvoTarget,
                                                     SQLHandler::getCharacterData(charaId), price.keyGems);
    if (!dialog || !price.keysOnSale) {
        if (Dialog* refusal = Dialog::create("現在、購入できません。", DIALOG_OK)) parent->addChild(refusal);
        return;
    }
    const int total = price.missionGems + dialog->getNeedJemForParam() + price.keyGems;
    dialog->buttonCallback = [total, pay = std::move(pay)](Dialog::BUTTONTYPE button) {
        if (button != Dialog::YES_OK) return;
        if (ItemManager::getInstance()->getAllJem() < total) Stage::dispatch(Events::kJemShortageDialog);
        else pay(total);
    };
    parent->addChild(dialog);
}
