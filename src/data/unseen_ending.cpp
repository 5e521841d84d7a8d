/*
 * Marks an ending as under way by storing the player's id under one key, with 0 for nobody.
 */
#include "data/unseen_ending.h"

#include "data/sql_handler.h"

namespace {
constexpr const char* kWhose = "UnseenEndingUserId";
}

void UnseenEnding::begin() { SQLHandler::setLocalConstIntData(kWhose, UserData::getInstance()->getUserId()); }

void UnseenEnding::end() { SQLHandler::setLocalConstIntData(kWhose, 0); }

bool UnseenEnding::isUnderWay() {
    int userId = 0;
    SQLHandler::getLocalConstIntData(kWhose, &userId);
    // Without the first test a player id of 0 would match the cleared mark.
    return userId != 0 && userId == UserData::getInstance()->getUserId();
}
