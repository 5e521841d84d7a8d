#pragma once

#include "manager/caravan_manager.h"
#include "net/web_api.h"

// What the caravan's visitors did since the last report. Everything is read from the managers when
// the request is made, unless it is given.
class CollectVisitorAPI : public WebApi {
public:
    static CollectVisitorAPI* create();
    static CollectVisitorAPI* create(int visitorId, DropInfo* drop); // and what a visitor has dropped
    static CollectVisitorAPI* create(const std::string& visitorInfo, int recollectCoinCnt, int64_t lastCalcDt);

    bool existsSendData() const { return hasData_; }

private:
    void addVisitors(const std::string& given);
    void addDrop(int visitorId, DropInfo* drop);
    void addCoins(int given, int64_t lastCalcDt);
    void addBalloon();

    std::string balloonVisitors_;
    bool hasData_ = false;
};

// The hearts that charged the balloon. With a text of visitors it is what was left from the last run.
class AddBalloonPtAPI : public WebApi {
public:
    static AddBalloonPtAPI* create() { return create("", 0, 0); }
    static AddBalloonPtAPI* create(const std::string& balloonVisitorInfo, int balloonId, int balloonPt);
};
