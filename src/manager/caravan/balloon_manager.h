#pragma once

#include "manager/state_manager.h"

#include <set>
#include <utility>

class Node;
class WebApi;

// What the player's choices have made of his magics since the caravan last showed them.
struct MagicChange {
    enum Kind {
        NONE,
        ARRIVED,   // new ones were taken
        EXCHANGED, // another of those he held charges now
        CANCELLED, // one was given up, perhaps for a new one
    };
    Kind kind = NONE;
    std::set<int> chosenIds;
};

// The balloons and their magic: hearts of served visitors charge one of them, the others wait.
// Its reports share the caravan's one-at-a-time flag.
class BalloonManager : public StateManager<BalloonManager> {
public:
    using BalloonStatus = BalloonData::BalloonStatus;
    using enum BalloonData::BalloonStatus;
    enum BalloonType { MISSION_BALLOON = 3, LOVE_RUVO_BALLOON = 4, EVENT_BALLOON = 5 };

    void initData(bool reload);
    void releaseData();

    // ---- balloons -------------------------------------------------------------------------------
    const RecordMap<BalloonData>& getBalloonDataMap() const { return balloons_; }
    BalloonData* getBalloonData(int balloonId) const;
    BalloonInfo* getBalloonInfo(int balloonId) const;
    BalloonData* getBalloonDataByStatus(int status) const;
    int getBalloonIdByStatus(int status, bool includeLoveRuvo) const;
    int getBalloonIdByCharaId(int charaId, int status) const;
    bool hasEnded(int balloonId) const; // its time is over
    bool isLoveBalloon(int balloonId) const;
    bool isRuvoBalloon(int balloonId) const;
    const std::vector<int>& getDispOrderBalloonIdList() const { return displayOrder_; }

    // ---- hearts ---------------------------------------------------------------------------------
    int getVisitorBalloonPt(VisitorInfo* visitor) const;
    bool checkBalloonProperty(int type, int value, VisitorInfo* visitor) const;
    bool isHeartAvailable(VisitorInfo* visitor) const;
    int getWeakValue(VisitorInfo* visitor) const;
    int getHeartPt(VisitorInfo* visitor) const; // what one heart adds; 0 from who gives none
    Node* createHeartEffect(VisitorInfo* visitor) const;
    void addBalloonPtAddingVisitor(int visitorId);
    bool addBalloonPt(int visitorId, int balloonId, int points); // true: the magic is full
    bool existCollectData() const { return getBalloonPt() != 0; }
    void forgetHearts(); // those not yet reported
    std::map<int, int>& getBalloonPtVisitorCntMap() { return hearts_; }
    std::map<int, int>& getAddingBalloonPtVisitorCntMap() { return addingHearts_; }

    // ---- replies --------------------------------------------------------------------------------
    void takeBalloonReply(const json11::Json& reply); // its balloons and missions
    void setBalloonData(const json11::Json& reply, sqlite3* db, bool dropFirst);
    void setBalloonItemData(const json11::Json& reply, sqlite3* db);
    void setBalloonMissionData();
    void setDispOrderBalloonIdList(sqlite3* db);

    // ---- requests -------------------------------------------------------------------------------
    void callAddBalloonPtAPI();
    void callSelectBalloonAPI(int balloonId, int cancelBalloonId);
    // The player has tapped `balloonId` in the change that `askingBalloonId` began. For one that has just
    // arrived and finds no room, the tapped one is given up; else the tapped one charges.
    void changeMainBalloon(int balloonId, int askingBalloonId);
    void callCancelBalloonAPI(int balloonId);
    void callAddBalloonPtAndCollectvisitorAPI(Callback callback, Node* loadingLayer);
    void callAddBalloonPtAPINotSend(Callback callback); // what was left when the game last ended
    void callGetBalloonListAPI(Callback callback);

    FIELD(int, BalloonPt)       // added and not yet reported
    FIELD(int, AppearBalloonId) // the one being charged; 0: none
    FIELD(bool, BalloonItemFlg)
    const MagicChange& getMagicChange() const { return magicChange_; }
    MagicChange takeMagicChange() { return std::exchange(magicChange_, {}); } // to show it
    int64_t getCallAPITime() const { return callAPITime_; }
    FIELD(int, MissionBalloonId)
    FIELD(int64_t, MissionTimeLeft)
    FIELD(int, MissionId)
    FIELD(int, MissionClearCondId)

private:
    friend class StateManager<BalloonManager>;
    BalloonManager() = default;

    struct Hearts {
        int points = 0;
        std::map<int, int> givers;
    };

    void reloadBalloons();
    void sendChange(WebApi* request, MagicChange::Kind kind, int chosenId, RefPtr<Node> loading, Callback retry);
    void noteChange(MagicChange::Kind kind, int chosenId);
    Hearts readLeftoverHearts() const;
    void saveHearts(const Hearts& hearts) const;

    RecordMap<BalloonData> balloons_;
    RecordMap<BalloonInfo> master_;
    RecordMap<BalloonCorrectionInfo> corrections_;
    std::map<int, int> hearts_, addingHearts_; // by visitor
    std::vector<int> displayOrder_;
    MagicChange magicChange_;
    int64_t callAPITime_ = 0;
};
