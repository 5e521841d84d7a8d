#include "server/play/missions.h"

#include <algorithm>
#include <cstdio>

#include "server/http/request.h"
#include "server/play/balloons.h"

namespace server {

namespace {

enum Status { kRunning = 0, kDone = 1, kFailed = 2, kPaid = 3 };
constexpr int kGemsPerConquestPoint = 9; // as an environment value

bool isCleared(const Mission& mission) { return mission.status == kDone || mission.status == kPaid; }

int servedCount(const Player& player, int visitorId) {
    int count = 0;
    for (const Visitor& visitor : player.account.visitorList)
        if (visitorId == 0 || visitor.visitorId == visitorId) count += visitor.collectCnt;
    return count;
}

bool isTooLate(const Player& player, const Mission& mission) {
    return mission.endDt != 0 && mission.endDt <= player.now;
}

Mission start(const Player& player, const MissionRow& row) {
    Mission mission;
    mission.missionId = row.missionId;
    for (const rules::Condition& condition : player.master.clearConditions(row.clearCondId)) {
        if (condition.type == rules::kVisitorsServed)
            mission.data =
                "15:" + std::to_string(condition.val1) + ":" + std::to_string(servedCount(player, condition.val1));
        if (condition.type == rules::kBalloonCast && condition.val2 > 0) mission.endDt = player.now + condition.val2;
    }
    return mission;
}

// "15:visitor:count before"
int countBefore(const Mission& mission) {
    int before = 0;
    std::sscanf(mission.data.c_str(), "15:%*d:%d", &before);
    return before;
}

bool isMet(const Player& player, const Mission& mission, const rules::Condition& condition) {
    if (condition.type != rules::kVisitorsServed) return rules::holds(condition, player);
    return rules::compare(servedCount(player, condition.val1) - countBefore(mission), condition.val3, condition.val2);
}

bool isDone(const Player& player, const Mission& mission, const MissionRow& row) {
    const std::vector<rules::Condition> conditions = player.master.clearConditions(row.clearCondId);
    return !conditions.empty() && std::all_of(conditions.begin(), conditions.end(),
                                              [&](const rules::Condition& c) { return isMet(player, mission, c); });
}

void finish(Player& player, Mission& mission, const MissionRow& row, Status status) {
    mission.status = status;
    mission.endDt = 0;
    for (const rules::Reward& reward : player.master.rewards(row.rewardId))
        player.send(reward, "心略ミッション「" + row.name + "」");
}

void grantKey(Player& player, int storyId) {
    for (const ScenarioProceedRow& lock : player.master.scenarioProceedList) {
        if (lock.storyId != storyId || lock.condType != rules::kItemCount) continue;
        const int missing = lock.condVal2 - player.itemCount(lock.condVal1);
        if (missing > 0) player.give({rules::kKeyItem, lock.condVal1, missing});
    }
}

void fulfil(Player& player, const MissionRow& row) {
    for (const rules::Condition& condition : player.master.clearConditions(row.clearCondId)) {
        Character* character = player.character(condition.val1);
        if (condition.type == rules::kLovePoints && character) {
            player.setLove(*character, std::max(character->lovePt, condition.val2));
        } else if (condition.type == rules::kRuvoPoints && character) {
            player.setRuvo(*character, std::min(character->ruvoPt, condition.val2));
        } else if (condition.type == rules::kBalloonCast) {
            grantKey(player, row.storyId);
            removeBalloon(player, condition.val1);
        }
    }
}

} // namespace

void followMissions(Player& player) {
    std::vector<Mission>& missions = player.account.missionList;
    const RouteRow* route = player.route();
    const int charaId = route ? route->charaId : 0;
    const auto isOthers = [&](const Mission& mission) {
        const MissionRow* row = find(player.master.missionList, &MissionRow::missionId, mission.missionId);
        return !row || charaId == 0 || row->charaId != charaId;
    };
    std::erase_if(missions, isOthers);
    for (const MissionRow& row : player.master.missionList) {
        if (charaId == 0 || row.charaId != charaId || row.chapterNo > player.chapterNo()) continue;
        Mission* mission = find(missions, &Mission::missionId, row.missionId);
        if (!mission) mission = &missions.emplace_back(start(player, row));
        if (mission->status != kRunning) continue;
        if (isTooLate(player, *mission)) mission->status = kFailed;
        else if (isDone(player, *mission, row)) finish(player, *mission, row, kDone);
    }
}

void castForMissions(Player& player, int balloonId) {
    for (Mission& mission : player.account.missionList) {
        const MissionRow* row = find(player.master.missionList, &MissionRow::missionId, mission.missionId);
        if (!row || mission.status != kRunning || isTooLate(player, mission)) continue;
        for (const rules::Condition& condition : player.master.clearConditions(row->clearCondId))
            if (condition.type == rules::kBalloonCast && condition.val1 == balloonId) {
                finish(player, mission, *row, kDone);
                break;
            }
    }
}

void clearForGems(Player& player, int missionId, int gems) {
    if (missionId != 0 && !find(player.account.missionList, &Mission::missionId, missionId))
        throw Refusal("ミッションが見つかりません。");
    std::vector<std::pair<Mission*, const MissionRow*>> wanted;
    int least = 0;
    for (Mission& mission : player.account.missionList) {
        const MissionRow* row = find(player.master.missionList, &MissionRow::missionId, mission.missionId);
        if (!row || isCleared(mission) || (missionId != 0 && mission.missionId != missionId)) continue;
        wanted.emplace_back(&mission, row);
        least += row->conquestPt * player.master.environment(kGemsPerConquestPoint);
    }
    if (wanted.empty()) { // asked again after its answer was lost
        player.gains = player.account.lastPaidMissions;
        return;
    }
    if (gems < least) throw Refusal("ミッションをクリアするには、ジェムが足りません。");
    player.pay({0, gems});
    for (const auto& [mission, row] : wanted) {
        fulfil(player, *row);
        finish(player, *mission, *row, kPaid);
    }
    player.account.lastPaidMissions = player.gains;
}

} // namespace server
