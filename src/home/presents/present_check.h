#pragma once

#include "data/records/item.h"

enum RECEIVE_CHECK {
    RECEIVE_OK = 0,
    RECEIVE_AS_CHARIN = 1,         // the player has it already, and gets its worth
    RECEIVE_OVER_LIMIT = 2,        // also what is no present
    RECEIVE_CHARIN_OVER_LIMIT = 3, // its worth has no room either
};

// Whether there is room for a present among what the player owns.
RECEIVE_CHECK checkGetReceive(const ReceiveItemData& present);

// A card, tenant or decoration that the master data give no worth in charin.
bool checkIllegalMasterData(const ReceiveItemData& present);
