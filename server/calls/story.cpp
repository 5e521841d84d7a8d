// Reading: what a story costs, gives and leads to. Comments. Missions paid in gems.

#include <algorithm>
#include <sstream>

#include "server/game.h"
#include "server/play/missions.h"

namespace server {

namespace {

// Values of isProceed in a scenario row. proceed tests the three endings as a range, so they have
// to stay next to each other.
enum Proceed { kBranch = 1, kGoal = 2, kNormalEnding = 3, kLoveEnding = 4, kRuvoEnding = 5, kChapterEnd = 6 };
constexpr int kCharinPerGem = 7; // as an environment value
constexpr int kFirstChoice = 11;

int storyFrom(const Call& call) {
    const int storyId = call.request.integer("storyid");
    if (!find(call.world.master.storyList, &StoryRow::storyId, storyId)) throw Refusal("ストーリーが見つかりません。");
    return storyId;
}

// One answer to each question; whatever else a request names brings nothing.
std::vector<const ChoiceRow*> choicesFrom(const Request& request, const Master& master) {
    std::vector<const ChoiceRow*> taken;
    std::istringstream ids(request.text("choicelist"));
    for (std::string id; std::getline(ids, id, ',');) {
        // Text that is no number becomes 0 through atoi, which lies below kFirstChoice and refuses
        // the whole request.
        const ChoiceRow* row = find(master.choicesList, &ChoiceRow::choicesId, std::atoi(id.c_str()));
        if (!row || row->choicesId < kFirstChoice || row->storyId != request.integer("storyid"))
            throw Refusal("選択肢が見つかりません。");
        // The first answer to a question stands: when 21 and 22 share a choiceGroup and come as
        // "21,22", only 21 is taken and 22 is dropped without a refusal.
        if (std::ranges::none_of(taken, [&](const ChoiceRow* other) { return other->choiceGroup == row->choiceGroup; }))
            taken.push_back(row);
    }
    return taken;
}

// Epilogues and others that are no part of the journey are opened by their card.
bool isCardMissing(const Player& player, int storyId) {
    if (find(player.master.scenarioList, &ScenarioRow::storyId, storyId)) return false;
    const CardRow* card = find(player.master.cardList, &CardRow::storyId, storyId);
    return card && !player.hasCard(card->cardId);
}

void markRead(Player& player, int storyId) {
    Story* story = find(player.account.storyList, &Story::storyId, storyId);
    if (!story) story = &player.account.storyList.emplace_back(Story{storyId, 0});
    story->isNow = 1;
}

// Of each group, only what was chosen last counts.
void markChosen(Player& player, const ChoiceRow& chosen) {
    // Old answers are kept with isLast 0 instead of being removed: after 21, choosing 22 of the
    // same group leaves both in the list, with only 22 marked.
    for (const ChoiceRow& row : player.master.choicesList) {
        if (row.storyId != chosen.storyId || row.choiceGroup != chosen.choiceGroup) continue;
        Choice* choice = find(player.account.choiceList, &Choice::choiceId, row.choicesId);
        if (choice) choice->isLast = 0;
    }
    Choice* choice = find(player.account.choiceList, &Choice::choiceId, chosen.choicesId);
    if (!choice) choice = &player.account.choiceList.emplace_back(Choice{chosen.choicesId, 0});
    choice->isLast = 1;
}

void enterRoute(Player& player, int routeId) {
    UserData& user = player.account.userData;
    user.routeId = routeId;
    // Asked after routeId is set, so the character is that of the new route; without a route row
    // both charaId and charaViewId end as 0.
    const RouteRow* route = player.route();
    user.charaId = route ? route->charaId : 0;
    user.charaViewId = 0;
    // Among the views whose first story was read, the one with the highest story id wins: with
    // views from stories 100, 200 and 300 and the first two read, it is that of 200, in whatever
    // order the rows stand.
    int latest = 0;
    for (const CharaViewRow& view : player.master.charaViewList) {
        if (user.charaId == 0 || view.charaId != user.charaId || view.firstAppearStoryId <= latest) continue;
        if (!player.isReadEver(view.firstAppearStoryId)) continue;
        latest = view.firstAppearStoryId;
        user.charaViewId = view.charaViewId;
    }
}

// The game finds these in its master data, and shows them by itself.
void sendAtEnding(Player& player, int rewardId, const std::string& message) {
    for (const rules::Reward& reward : player.master.rewards(rewardId)) player.send(reward, message);
}

// The game keeps the list, and shows it after the next ending.
void sendEventRewards(Player& player, Reading& reading) {
    for (const EventRewardRow& row : player.master.eventStoryRewardList) {
        if (row.storyId != reading.storyId) continue;
        for (const rules::Reward& reward : player.master.rewards(row.rewardId)) {
            player.send(reward, row.message);
            reading.eventRewardList.push_back({row.eventId, reward.itemType, reward.itemId, reward.count, row.message});
        }
    }
}

void reachEnding(Player& player, int ending) {
    // Set even when the route has no character; the counters and rewards below need one.
    player.account.userData.isEnded = 1;
    const RouteRow* route = player.route();
    const CharaRow* row = route ? find(player.master.charaList, &CharaRow::charaId, route->charaId) : nullptr;
    Character* character = row ? player.character(row->charaId) : nullptr;
    if (!character) return;
    player.touch(*character);
    sendAtEnding(player, row->normalEndRewardId, "エンディングのおくりもの");
    if (ending == kNormalEnding) ++character->normalEndCnt;
    // The count is compared before it is raised: the first LOVE END moves it from 0 to 1 and sends
    // the reward, the second moves it to 2 and sends none.
    if (ending == kLoveEnding && character->loveEndCnt++ == 0)
        sendAtEnding(player, row->loveEndRewardId, "LOVE ENDのおくりもの");
    if (ending == kRuvoEnding && character->ruvoEndCnt++ == 0)
        sendAtEnding(player, row->ruvoEndRewardId, "RUVO ENDのおくりもの");
}

void proceed(Player& player, const ScenarioRow& scenario) {
    if (scenario.caravanPosId > 0) player.account.caravanPosId = scenario.caravanPosId;
    // The caravan has moved by now, but reading a goal of an earlier chapter again must not
    // advance anyone: in chapter 4, the goal of chapter 3 changes nothing below.
    if (scenario.chapterNo != player.chapterNo() || scenario.routeId != player.routeId()) return;
    if (scenario.isProceed == kGoal) {
        ++player.account.userData.chapterNo;
        enterRoute(player, scenario.nextRouteId != 0 ? scenario.nextRouteId : player.routeId());
    } else if (scenario.isProceed >= kNormalEnding && scenario.isProceed <= kRuvoEnding) {
        reachEnding(player, scenario.isProceed);
    }
}

// Null when it is no part of the journey.
const ScenarioRow* scenarioOf(const Master& master, int storyId) {
    return find(master.scenarioList, &ScenarioRow::storyId, storyId);
}

StoryCost costOf(const Master& master, int storyId) {
    const ScenarioRow* scenario = scenarioOf(master, storyId);
    return {storyId, scenario ? scenario->subscriptionVal : 0, master.environment(kCharinPerGem)};
}

// Paid at its end: until then nothing was spent. A story that is read already was reported before, and
// only the answer was lost.
Reading finishStory(Call& call) {
    Player& player = call.player;
    const int storyId = storyFrom(call);
    Reading& last = player.account.lastReading;
    // A repeated report pays and gives nothing. It gets the stored reading if that is of the same
    // story, otherwise an empty one.
    if (player.isReadNow(storyId)) return last.storyId == storyId ? last : Reading();
    if (isCardMissing(player, storyId)) throw Refusal("このストーリーのネタカードを持っていません。");

    Reading reading;
    reading.storyId = storyId;
    const std::vector<const ChoiceRow*> choices = choicesFrom(call.request, player.master);
    // What startStory settled counts if it was for this story, otherwise the present master data:
    // begun at 3 charin, the story still costs 3 when its row now says 5. The pointer may lead
    // into the account, so begunScenario must stay untouched until proceed is through.
    const ScenarioRow& begunScenario = player.account.begunScenario;
    const ScenarioRow* scenario =
        begunScenario.storyId == storyId ? &begunScenario : scenarioOf(player.master, storyId);
    const StoryCost& begun = player.account.begunStory;
    const StoryCost cost = begun.storyId == storyId ? begun : costOf(player.master, storyId);
    player.pay(rules::storyPrice(cost.charin, player.charin(), cost.charinPerGem));
    // Has to come before markRead, after which the story counts as read.
    if (!player.isReadEver(storyId)) sendEventRewards(player, reading);
    markRead(player, storyId);
    for (const ChoiceRow* choice : choices) {
        markChosen(player, *choice);
        for (const rules::Reward& reward : player.master.rewards(choice->rewardId))
            reading.rewardItemList.push_back(player.giveOrSend(reward, "ストーリーのおくりもの"));
    }
    for (const StillRow& still : player.master.stillList)
        if (still.storyId == storyId && !find(player.account.stillList, &Still::stillId, still.stillId))
            reading.rewardItemList.push_back(player.give({rules::kStill, still.stillId, 1}));
    // Comes after markRead because enterRoute picks the view by the stories read, this one
    // included.
    if (scenario) proceed(player, *scenario);
    // Taken after all the steps above and kept in lastReading, so that a repeated report can tell
    // the same gains.
    reading.gains = player.gains;
    return last = reading;
}

// Costs nothing yet, but what it costs at its end is settled, and where it leads: the player has seen that.
void startStory(Call& call) {
    const int storyId = storyFrom(call);
    const ScenarioRow* scenario = scenarioOf(call.world.master, storyId);
    call.player.account.begunStory = costOf(call.world.master, storyId);
    // A copy, since the account is stored as JSON and the master data may change in between.
    // Outside the journey an empty row replaces that of an earlier start.
    call.player.account.begunScenario = scenario ? *scenario : ScenarioRow();
}

void endStory(Call& call) {
    const Reading reading = finishStory(call);
    // On a repeated report nothing was gained in this call; the stored gains take their place
    // before tell writes them into the reply.
    call.player.gains = reading.gains;
    call.reply.add("rewardItemList", reading.rewardItemList).add("eventRewardList", reading.eventRewardList);
    call.tell();
}

// Pays, gives and advances like endStory, but adds nothing to the reply.
void endPrologue(Call& call) { finishStory(call); }

void clearMission(Call& call) {
    const int gems = call.request.integer("money");
    if (gems < 0) throw Refusal("「money」の値が正しくありません。");
    clearForGems(call.player, call.request.integer("missionid"), gems);
    call.tell();
}

int64_t userOf(const Call& call) { return call.player.account.userData.userId; }

void replayStory(Call& call) { call.reply.add("commentList", call.world.comments.on(storyFrom(call), userOf(call))); }

void postComment(Call& call) {
    call.world.comments.post(storyFrom(call), call.request.integer("pageno"), userOf(call),
                             call.request.text("comment"));
}

void sendGood(Call& call) { call.world.comments.mark(call.request.number("commentid"), userOf(call), Comments::kGood); }

void notify(Call& call) {
    call.world.comments.mark(call.request.number("commentid"), userOf(call), Comments::kReported);
}

} // namespace

void leaveEndedChapters(Player& player) {
    for (const ScenarioRow& row : player.master.scenarioList) {
        // Worked out anew for each row, since proceed changes chapter and route: in chapter 1,
        // with the goals of 1 and 2 read, listed in that order and on the same route, one pass
        // ends in chapter 3. Only goals are taken up, as an ending would be counted and rewarded
        // again.
        const bool isHere = row.chapterNo == player.chapterNo() && row.routeId == player.routeId();
        if (isHere && row.isProceed == kGoal && player.isReadNow(row.storyId)) proceed(player, row);
    }
}

Calls storyCalls() {
    return {
        {"startstory.qvx", startStory},     {"startprologue.qvx", startStory},
        {"replaystory.qvx", replayStory},   {"endstory.qvx", endStory},
        {"endprologue.qvx", endPrologue},   {"postcomment.qvx", postComment},
        {"sendgood.qvx", sendGood},         {"notify.qvx", notify},
        {"clearmission.qvx", clearMission},
    };
}

} // namespace server
