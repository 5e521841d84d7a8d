#pragma once

#include "data/records.h"

#include <string>
#include <vector>

// One line of the list of what a visitor's fan levels bring.
struct FanBonus {
    enum BonusType { CHARIN = 0, HEART = 1, JEM = 2, CARD = 3 };

    BonusType type;
    int level;
    bool onReaching; // else when a letter raises the cap at that level
    int value;       // the rise, the number of gems, or the card's id

    bool isObtainedBy(const VisitorData& fan) const;
};

// A visitor's fan levels and their rewards, and what the book says about them. A level outside the
// table counts as the nearest one in it.
struct FanTable {
    struct Reward {
        bool onReaching = true;
        RecordList<RewardInfo> items;
    };

    static FanTable load(VisitorInfo* visitor);

    RefPtr<VisitorInfo> visitor;
    RecordList<VisitorLevelInfo> levels; // level 1 first
    std::map<int, Reward> rewards;       // by level

    int getTopLevel() const;
    bool isAtTop(const VisitorData& fan) const { return fan.getLevel() >= getTopLevel(); }
    bool isCapped(const VisitorData& fan) const { return fan.getLevel() == fan.getMaxLevel() && !isAtTop(fan); }
    int getVisitsFor(int level) const; // all that it takes to reach it
    int getLetterPrice(int level) const;
    std::vector<FanBonus> getBonuses() const;

    std::string describeLetter(int level, bool isFree) const;
    std::string describeLetterResult(const VisitorData& fan) const; // once the cap is raised

private:
    const VisitorLevelInfo* getRow(int level) const; // null only without levels
    std::string describeRises(int level) const;
    std::string describePresents(int level) const;
};
