#pragma once

#include "data/records.h"
#include "net/web_api.h"

// Tells the server what happened in the caravan. When no answer comes, nobody knows whether it was booked.
// The server knows a repetition only by its being the same, time included: so a report is kept as it was
// sent, over a kill too, and is repeated before any other until it has been answered or given up.
class CaravanReport : public WebApi {
public:
    static bool existsUnanswered();
    static CaravanReport* createUnanswered();  // null: all were answered
    static void keepUnansweredPointsOnGauge(); // the server may not know of them yet

    bool tellsOfVisits() const;
    bool tellsOfHearts() const { return values_.contains("balloonid"); }

    void keepUntilAnswered() const; // takes what it tells out of the other leftovers
    void setAnswered() const;
    bool wasRefusedBefore() const;
    void setRefused() const;
    void giveUp() const;

protected:
    // The first value under a name stays.
    void add(const std::string& name, const std::string& value) { values_.emplace(name, value); }
    void add(const std::string& name, int64_t value) { add(name, std::to_string(value)); }
    void addBalloon(int balloonId, int points);
    void close(); // nothing more is added

private:
    static std::map<std::string, std::string> readUnanswered();
    std::string toText() const;

    std::map<std::string, std::string> values_;
};

// What the caravan's visitors did since the last report. Everything is read from the managers when
// the request is made, unless it is given.
class CollectVisitorAPI : public CaravanReport {
public:
    static CollectVisitorAPI* create() { return create("", 0, 0); }
    static CollectVisitorAPI* create(int visitorId, DropInfo* drop); // and what a visitor has dropped
    static CollectVisitorAPI* create(const std::string& visitorInfo, int recollectCoinCnt, int64_t lastCalcDt);

    bool existsSendData() const { return hasData_; }

private:
    void addDrop(int visitorId, const DropInfo* drop);
    void addVisits(std::string visitors, int coins, int64_t lastCalcDt);

    bool hasData_ = false;
};

// The hearts that charged the balloon. With a text of visitors it is what was left from the last run.
class AddBalloonPtAPI : public CaravanReport {
public:
    static bool isDue(); // the magic is full, and not yet cast
    static AddBalloonPtAPI* create() { return create("", 0, 0); }
    static AddBalloonPtAPI* create(const std::string& balloonVisitorInfo, int balloonId, int balloonPt);
};
