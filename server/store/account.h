#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/play/master.h"

namespace server {

// What an account holds, in the very form of the login reply: so it is stored, so it is sent, and so
// prepared accounts are written.

struct UserAccount {
    int userId = 0;
    std::string name; // the player's own
    int age = 20, state = 1;
    RECORD(userId, name, age, state)
};
struct UserData {
    int userId = 0;
    std::string name; // the heroine's
    int coin_free = 0, coin_charge = 0, dia_free = 0, dia_charge = 0;
    int isEnded = 0, charaId = 0, charaViewId = 0, chapterNo = 0, routeId = 1;
    RECORD(userId, name, coin_free, coin_charge, dia_free, dia_charge, isEnded, charaId, charaViewId, chapterNo,
           routeId)
};
struct Story {
    int storyId = 0, isNow = 0;
    RECORD(storyId, isNow)
};
struct Choice {
    int choiceId = 0, isLast = 0;
    RECORD(choiceId, isLast)
};
struct Mission {
    enum Status { kRunning = 0, kDone = 1, kFailed = 2, kPaid = 3 };
    int missionId = 0, status = kRunning, timeLeft = 0;
    std::string data;
    int64_t endDt = 0; // when the time is up; 0: no limit
    RECORD(missionId, status, timeLeft, data, endDt)

    bool isCleared() const { return status == kDone || status == kPaid; }
};
struct Tenant {
    int tenantId = 0;
    RECORD(tenantId)
};
struct Slot {
    int tenantId = 0, tenantPos = 0;
    RECORD(tenantId, tenantPos)
};
struct Deco {
    int decoId = 0, decoCnt = 0;
    RECORD(decoId, decoCnt)
};
struct PlacedDeco {
    int setId = 0, decoId = 0, xPos = 0;
    RECORD(setId, decoId, xPos)
};
struct Visitor {
    int visitorId = 0, collectCnt = 0, isNew = 0, level = 1, maxLevel = 0, exp = 0;
    RECORD(visitorId, collectCnt, isNew, level, maxLevel, exp)
};
struct Step {
    int stepId = 0;
    RECORD(stepId)
};
struct Still {
    int stillId = 0, isNew = 0;
    RECORD(stillId, isNew)
};
struct Card {
    int cardId = 0;
    RECORD(cardId)
};
struct Item {
    int itemId = 0, itemCnt = 0;
    RECORD(itemId, itemCnt)
};
struct Character {
    int charaId = 0, lovePt = 0, ruvoPt = 100, maxLovePt = 0, minRuvoPt = 100;
    int normalEndCnt = 0, loveEndCnt = 0, ruvoEndCnt = 0, pieceCnt = 0;
    RECORD(charaId, lovePt, ruvoPt, maxLovePt, minRuvoPt, normalEndCnt, loveEndCnt, ruvoEndCnt, pieceCnt)
};
struct Balloon {
    enum Status { kFinished = 0, kCharging = 1, kArrived = 2, kHeld = 3 };
    int balloonId = 0, status = kFinished, sortOrder = 0, balloonPtGoal = 0, balloonPt = 0, timeLeft = 0;
    int64_t endDt = 0;
    RECORD(balloonId, status, sortOrder, balloonPtGoal, balloonPt, timeLeft, endDt)
};
struct Present {
    int receiveId = 0, itemType = 0, itemId = 0, itemCnt = 0;
    int64_t limitDt = 0;
    std::string reason;
    RECORD(receiveId, itemType, itemId, itemCnt, limitDt, reason)
};
struct LoginSheet {
    int sheetId = 0, currentCnt = 0;
    std::string day; // of the last stamp
    RECORD(sheetId, currentCnt, day)
};
// What a reward became: overCnt is the part above the possession limit.
struct Received {
    int itemType = 0, itemId = 0, itemCnt = 0, overCnt = 0;
    RECORD(itemType, itemId, itemCnt, overCnt)
};
struct EventReward {
    int eventId = 0, itemType = 0, itemId = 0, itemCnt = 0;
    std::string message;
    RECORD(eventId, itemType, itemId, itemCnt, message)
};

// What one request has brought: the things that are new, and the ids of those whose totals have changed.
struct Gains {
    std::vector<Tenant> tenantList;
    std::vector<Card> cardList;
    std::vector<Still> stillList;
    std::vector<int> decoIds, itemIds, charaIds;
    int slots = 0;
    RECORD(tenantList, cardList, stillList, decoIds, itemIds, charaIds, slots)
};

// A player whose answer was lost tries again, with a new nonce. These are kept to know the request by,
// and to tell once more what it brought.
struct Report {
    std::string counts;
    std::vector<Received> balloonItemList;
    Gains gains;
    RECORD(counts, balloonItemList, gains)
};
// What a story cost when it was begun.
struct StoryCost {
    int storyId = 0, charin = 0, charinPerGem = 0;
    RECORD(storyId, charin, charinPerGem)
};
struct Reading {
    int storyId = 0;
    std::vector<Received> rewardItemList;
    std::vector<EventReward> eventRewardList;
    Gains gains;
    RECORD(storyId, rewardItemList, eventRewardList, gains)
};

struct Account {
    UserAccount userAccInfo;
    UserData userData;
    int caravanLevel = 1, exp = 0, caravanPosId = 1;
    int64_t lastCalcDt = 0;
    std::vector<Story> storyList;
    std::vector<Choice> choiceList;
    std::vector<Mission> missionList;
    std::vector<Tenant> tenantList;
    std::vector<Slot> setTenantList;
    std::vector<Deco> decoList;
    std::vector<PlacedDeco> setDecoList;
    std::vector<Visitor> visitorList;
    std::vector<Step> tutorialList;
    std::vector<Still> stillList;
    std::vector<Card> cardList;
    std::vector<Item> itemList, keyItemList;
    std::vector<Character> conquestList;
    std::vector<Balloon> balloonList;
    std::vector<Present> receiveItemList; // oldest first
    std::vector<LoginSheet> loginSheetList;
    int lastReceiveId = 0;
    Report lastReport;
    StoryCost begunStory;
    ScenarioRow begunScenario; // where it led then
    Reading lastReading;
    Gains lastPaidMissions;
    RECORD(userAccInfo, userData, caravanLevel, exp, caravanPosId, lastCalcDt, storyList, choiceList, missionList,
           tenantList, setTenantList, decoList, setDecoList, visitorList, tutorialList, stillList, cardList, itemList,
           keyItemList, conquestList, balloonList, receiveItemList, loginSheetList, lastReceiveId, lastReport,
           begunStory, begunScenario, lastReading, lastPaidMissions)
};

} // namespace server
