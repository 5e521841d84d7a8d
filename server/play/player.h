#pragma once

#include "rules/wallet.h"
#include "server/play/master.h"
#include "server/store/account.h"

namespace server {

class Reply;

// One account at play: what the rules may ask it, and everything that can happen to it.
// Remembers what was gained, for the reply.
class Player : public rules::Facts {
public:
    Player(Account& account, const Master& master, int64_t now);

    Account& account;
    const Master& master;
    const int64_t now;
    Gains gains; // since the request began

    // Facts
    int chapterNo() const override { return account.userData.chapterNo; }
    int routeId() const override { return account.userData.routeId; }
    int caravanLevel() const override { return account.caravanLevel; }
    bool isReadNow(int storyId) const override;
    bool isReadEver(int storyId) const override;
    bool isChosen(int choiceId) const override;
    int storyOfChoice(int choiceId) const override;
    std::optional<int> lovePt(int charaId) const override;
    std::optional<int> ruvoPt(int charaId) const override;
    int conquestPt(int charaId) const override;
    bool isTenantPlaced(int tenantId) const override;
    int placedDecoCount(int decoId) const override;
    bool canExtendCaravan(int filledSlots) const override;
    int itemCount(int itemId) const override;
    bool hasCard(int cardId) const override;
    int storyOfCard(int cardId) const override;
    int fanLevel(int visitorId) const override;

    // A prepared account begins to live: its limits of time run from now on.
    void begin();

    bool hasStep(int stepId) const;
    void finishStep(int stepId);
    const RouteRow* route() const;
    const CaravanRow* caravan() const; // of its level
    int tenantCapacity() const;

    // Money
    int charin() const { return account.userData.coin_free + account.userData.coin_charge; }
    int gems() const { return account.userData.dia_free + account.userData.dia_charge; }
    void pay(const rules::Price& price); // refuses when something is short
    void earnCharin(int amount);         // up to the possession limit; who has more keeps it

    // Gains. What is above a possession limit is not taken over: it stands in overCnt.
    int overLimit(const rules::Reward& reward) const;
    Received give(const rules::Reward& reward);
    Received giveOrSend(const rules::Reward& reward, const std::string& reason); // the rest by present
    void send(const rules::Reward& reward, const std::string& reason);           // into the present box
    void useUp(int itemId, int count);                                           // refuses when there are too few
    void changeLove(Character& character, int add); // both within the limits of the chapter
    void changeRuvo(Character& character, int add);
    void setLove(Character& character, int points);
    void setRuvo(Character& character, int points);
    Character* character(int charaId);
    void touch(const Character& character) { gains.charaIds.push_back(character.charaId); }

    // As the client reads them: with the seconds that are left.
    std::vector<Mission> missions() const;
    std::vector<Balloon> balloons() const;
    std::vector<Present> presents() const; // none whose time is up

    void tellGains(Reply& reply) const;

private:
    void add(int itemType, int itemId, int count);
    void addItem(std::vector<Item>& items, int itemId, int count);
    Received givePoints(const rules::Reward& reward);
    int secondsLeft(int64_t end) const;
    Received giveSlot(const rules::Reward& reward);
    int possessionLimit(int itemId) const;
    int roomFor(int itemType, int itemId) const;
};

} // namespace server
