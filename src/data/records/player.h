#pragma once

#include "data/json11.h"
#include "data/record.h"

// The player, as the server last told.
class UserData : public Record<UserData> {
public:
    static UserData* getInstance();
    // The next getInstance starts anew.
    static void releaseInstance();

    COLUMN(0, int, UserId)
    std::string userName; // the heroine's; shown and stored as "ミレ" while empty
    std::string& at(At<1>) { return userName; }
    COLUMN(2, int, CoinFree)
    COLUMN(3, int, CoinCharge)
    COLUMN(4, int, DiaFree)
    COLUMN(5, int, DiaCharge)
    COLUMN(6, int, IsEnded)
    COLUMN(7, int, CharaId)
    COLUMN(8, int, CharaViewId)
    COLUMN(9, int, ChapterNo)
    COLUMN(10, int, RouteId, 1)
    COLUMN(11, int, CaravanLevel, 1)
    COLUMN(14, int, Exp)
    COLUMN(13, int64_t, LastCalcDt) // seconds

    // A reply's "userData"; without one nothing changes. Level, exp and time of the caravan come from elsewhere.
    void setUserDataResponse(const json11::Json& user);

    bool checkPrologueSaw() const;
    void setOpeningMovieSaw();
    bool checkOpeningMovieSaw() const;
};

// The player's account.
class UserAccInfoData : public Record<UserAccInfoData> {
public:
    static UserAccInfoData* getInstance();

    COLUMN(0, int, ReviewMode) // not 0: requests go to serverDomain, if there is one
    FIELD(std::string, ServerDomain)
    COLUMN(1, int, UserId)
    COLUMN(2, std::string, UserName)
    COLUMN(3, int, UserAge)
    COLUMN(4, int, UserState) // 1 normal, 2 frozen, 3 stopped
    FIELD(std::string, LoginVoice)
};

// Which downloads and which master data are stored here.
class VersionData : public Record<VersionData> {
    COLUMN(0, int, FlagFlag)
    COLUMN(1, std::string, DataVersion)
    COLUMN(2, std::string, MasterVersion)
};
