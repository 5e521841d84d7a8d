// What was collected.

#include "server/game.h"

namespace server {

namespace {

// One line of the replay list; `isNew` is 1 for a story that a card has opened but nobody has
// read.
struct Replay {
    int storyId = 0, isNew = 0;
    RECORD(storyId, isNew)
};

// Every story ever read, and those that an owned card opens.
void getReplayList(Call& call) {
    std::vector<Replay> replays;
    // Takes the whole list, whatever `isNow` says, so stories from earlier journeys stay open
    // after a new game.
    for (const Story& story : call.player.account.storyList) replays.push_back({story.storyId, 0});
    for (const Card& card : call.player.account.cardList) {
        const int storyId = call.player.storyOfCard(card.cardId);
        // A story number of 0 means that the card has none. Stories already read are left out,
        // because the loop above has listed them as not new.
        if (storyId != 0 && !call.player.isReadEver(storyId)) replays.push_back({storyId, 1});
    }
    call.reply.add("storyList", replays);
}

void getStillList(Call& call) { call.reply.add("stillList", call.player.account.stillList); }

void dropStillIsNew(Call& call) {
    Still* still = find(call.player.account.stillList, &Still::stillId, call.request.integer("stillid"));
    // An id that the player does not own changes nothing and is not refused.
    if (still) still->isNew = 0;
}

void getCardList(Call& call) { call.reply.add("cardList", call.player.account.cardList); }

void getConquestList(Call& call) { call.reply.add("conquestList", call.player.account.conquestList); }

// The user's data goes along with both kinds of items, in one answer.
void getItemList(Call& call) {
    const Account& account = call.player.account;
    call.reply.add("userData", account.userData)
        .add("itemList", account.itemList)
        .add("keyItemList", account.keyItemList);
}

} // namespace

// Apart from `dropstillisnew.qvx`, these requests only read the account.
Calls collectionCalls() {
    return {
        {"getreplaylist.qvx", getReplayList},     {"getstilllist.qvx", getStillList},
        {"dropstillisnew.qvx", dropStillIsNew},   {"getcardlist.qvx", getCardList},
        {"getconquestlist.qvx", getConquestList}, {"getitemlist.qvx", getItemList},
    };
}

} // namespace server
