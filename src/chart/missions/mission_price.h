#pragma once

#include "data/sql_handler.h"

#include <functional>

class Node;

// What clearing missions with gems costs, before the character's LOVE and RUVO are looked at.
struct MissionPrice {
    static constexpr int kNoTarget = -1;

    int missionGems = 0;
    int loveTarget = kNoTarget;
    int ruvoTarget = kNoTarget;
    int keyGems = 0;
    bool keysOnSale = true;

    void add(const MissionInfo& mission, const RecordList<MissionClearInfo>& conditions);

private:
    void addKeysFor(const MissionInfo& mission);
};

// Asks the player, in a dialog on `parent`. `pay` gets the whole price when he agrees and has the gems.
// Without a mission the question is about all that are left.
void offerMissionClear(Node* parent, MissionInfo* mission, const MissionPrice& price, int charaId,
                       std::function<void(int gems)> pay);
