#pragma once

#include "manager/state_manager.h"
#include "manager/types.h"
#include "rules/visitor.h"

#include <array>

// As the rules take them.
rules::Fan toFan(const VisitorData* visitor);
rules::FanLevels toFanLevels(const RecordList<VisitorLevelInfo>* levels); // null: none

// Who may visit the caravan on the player's route and in this chapter, what they say and drop.
// Holds nothing until `initCurrentVisitorData`.
class RuvoManager : public StateManager<RuvoManager> {
public:
    using AppearMap = RecordMap<VisitorAppearInfo>; // by visitor

    void initData(bool reload);
    void releaseData();
    void initCurrentVisitorData(int routeId, int chapterNo);

    VisitorInfo* getVisitorInfo(int visitorId) const;
    const RecordMap<VisitorInfo>& getVisitorMaster() const { return visitors_; }
    VisitorAppearInfo* getVisitorAppearInfo(int visitorId) const;
    const AppearMap& getVisitorAppearMap(VisitorType type) const { return appearing_[type]; }
    int getVisitorIdMostLovePt() const; // of the unique visitors

    using Levels = RecordList<VisitorLevelInfo>;
    const Levels* getVisitorLevelMaster(int levelupId) const;
    VisitorLevelInfo* getVisitorLevelInfo(int levelupId, int level) const;
    // The level whose bonus the visitor brings.
    VisitorLevelInfo* getCurrentVisitorLevelInfo(VisitorData* visitor, const Levels* levels) const;

    const RecordList<RemarkInfo>* getRemarkInfos(int remarkId) const;
    RemarkInfo* getRemarkInfo(int remarkId, int timingType) const; // by chance

    const RecordList<DropInfo>* getDropInfos(int dropId) const;
    const RecordList<DropCondInfo>* getDropCondInfos(int dropCondId) const;
    bool checkItemDrop(DropInfo* drop, bool roll) const;
    DropInfo* checkItemDrop(int dropId, bool roll, TUTORIAL_STEP step) const;

private:
    friend class StateManager<RuvoManager>;
    RuvoManager() = default;

    bool mayAppear(VisitorAppearInfo* appearance, int belongType) const;

    RecordMap<VisitorInfo> visitors_;
    RecordList<VisitorAppearInfo> appearances_;
    std::array<AppearMap, 5> appearing_; // by VisitorType
    RecordGroups<DropInfo> drops_;
    RecordGroups<DropCondInfo> dropConditions_;
    RecordGroups<VisitorLevelInfo> levels_;
    RecordGroups<RemarkInfo> remarks_;
};
