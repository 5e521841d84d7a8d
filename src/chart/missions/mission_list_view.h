/*
 * Holds a character's missions with their conditions, and the two lists that show one chapter of
 * them. missions_ is what the chapter has and rows_ what was built from it; the chapter-end list
 * differs only in the rows it makes and in what onEndFadeIn does.
 */
#pragma once

#include "chart/missions/mission_list_item.h"

#include <functional>
#include <vector>

// A character's missions and what clears them.
struct MissionBook {
    RecordMap<MissionInfo> missions;
    RecordGroups<MissionClearInfo> clearConditions;

    // Gives an empty list when the mission's condition id has no group, so test it before taking
    // the first.
    RecordList<MissionClearInfo> conditionsOf(const MissionInfo& mission) const {
        const auto found = clearConditions.find(mission.getClearCondId());
        return found == clearConditions.end() ? RecordList<MissionClearInfo>() : found->second;
    }
};

// The rows of one chapter's missions.
class MissionListView : public BaseListView {
public:
    virtual bool init(int chapterNo, const MissionBook& book);
    using BaseListView::init;

    // `done` runs through an action: without delay here, after the last stamp at a chapter's end.
    virtual void onEndFadeIn(std::function<void()> done);
    void setListItemButtonEnable(bool enabled);
    void update(float dt) override;
    void refresh() override;
    int getListItemCnt() override { return static_cast<int>(missions_.size()); }

protected:
    virtual MissionListItem* createMissionIcon(MissionInfo* mission, MissionClearInfo* condition);
    void createListItems() override;

    std::vector<RefPtr<MissionListItem>> rows_;

private:
    struct Entry {
        RefPtr<MissionInfo> mission;
        RefPtr<MissionClearInfo> condition; // the first one
    };
    void addDivider(float nextRowY);

    std::vector<Entry> missions_;
};

// Stamps each row with its result, one after another.
class MissionListViewOnChapterEnd : public MissionListView {
public:
    void onEndFadeIn(std::function<void()> done) override;

protected:
    MissionListItem* createMissionIcon(MissionInfo* mission, MissionClearInfo* condition) override;
};
