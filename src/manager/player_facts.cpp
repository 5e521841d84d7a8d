/*
 * Lets the rules ask about the player without knowing the managers or the database. Each question
 * is passed on to its source when it is asked, and nothing is kept here, so an answer reflects
 * what that source holds at that moment. The class is hidden in this file, and playerFacts hands
 * out its one shared instance as the plain interface.
 */
#include "manager/player_facts.h"

#include "data/sql_handler.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"

namespace {

class PlayerFacts : public rules::Facts {
public:
    int chapterNo() const override { return UserData::getInstance()->getChapterNo(); }
    int routeId() const override { return UserData::getInstance()->getRouteId(); }
    int caravanLevel() const override { return UserData::getInstance()->getCaravanLevel(); }

    bool isReadNow(int storyId) const override { return ScenarioManager::getInstance()->checkAlreadyRead(storyId); }
    bool isReadEver(int storyId) const override {
        return ScenarioManager::getInstance()->checkAlreadyTotalRead(storyId);
    }
    bool isChosen(int choiceId) const override { return SQLHandler::getSelectChoice(choiceId); }
    // A choice without a storyId gives 0, because a missing JSON value reads as the number 0.
    int storyOfChoice(int choiceId) const override {
        return SQLHandler::getChoiceInfo(choiceId)["storyId"].int_value();
    }

    // An unknown character gives no value instead of 0, so the rules can tell it from one whose
    // love is really 0.
    std::optional<int> lovePt(int charaId) const override {
        const CharacterData* character = SQLHandler::getCharacterData(charaId);
        return character ? std::optional(character->getLovePt()) : std::nullopt;
    }
    std::optional<int> ruvoPt(int charaId) const override {
        const CharacterData* character = SQLHandler::getCharacterData(charaId);
        return character ? std::optional(character->getRuvoPt()) : std::nullopt;
    }
    int conquestPt(int charaId) const override { return ChartManager::getInstance()->getConquestPt(charaId); }

    bool isTenantPlaced(int tenantId) const override {
        return CaravanManager::getInstance()->isSettingTenant(tenantId);
    }
    int placedDecoCount(int decoId) const override {
        return CaravanManager::getInstance()->getSettingDecoCount(decoId);
    }
    bool canExtendCaravan(int filledSlots) const override {
        return CaravanManager::getInstance()->checkExtendCaravan(filledSlots);
    }

    int itemCount(int itemId) const override { return ItemManager::getInstance()->getItemCount(itemId); }
    bool hasCard(int cardId) const override { return ItemManager::getInstance()->haveCard(cardId); }
    int storyOfCard(int cardId) const override {
        const TopicCardInfo* card = ItemManager::getInstance()->getCardInfo(cardId);
        // 0 stands for a card that is not known.
        return card ? card->getStoryId() : 0;
    }
    int fanLevel(int visitorId) const override {
        const VisitorData* visitor = CaravanManager::getInstance()->getVisitorData(visitorId);
        // A visitor without a record counts as level 1, so a rule that asks for level 1 holds for
        // strangers too.
        return visitor ? visitor->getLevel() : 1;
    }
};

} // namespace

const rules::Facts& playerFacts() {
    // Built on the first call and kept until the program ends, so callers may hold on to the
    // reference.
    static const PlayerFacts facts;
    return facts;
}
