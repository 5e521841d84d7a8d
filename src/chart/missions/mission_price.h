#pragma once

#include "data/sql_handler.h"
#include "rules/mission_price.h"

#include <functional>

class Node;

// What clearing them with gems costs now. They are those of one character.
rules::MissionPrice getMissionPrice(const RecordList<MissionInfo>& missions);

// Asks the player, in a dialog on `parent`. `pay` gets the whole price when he agrees and has the gems.
void offerMissionClear(Node* parent, MissionInfo* mission, std::function<void(int gems)> pay);
void offerAllMissionsClear(Node* parent, const RecordList<MissionInfo>& missions, std::function<void(int gems)> pay);
