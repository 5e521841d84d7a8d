#pragma once

#include "chart/chart_list.h"
#include "data/sql_handler.h"
#include "engine/node/label.h"

#include <string>

// One mission in the list: its name, how far it has come, and the buttons for details and for clearing it
// with gems.
class MissionListItem : public ChartListRow {
public:
    // The status and the condition, the mission's first, may be null.
    static MissionListItem* create(MissionInfo* mission, MissionStatusInfo* status, MissionClearInfo* condition) {
        return createObject<MissionListItem>(mission, status, condition);
    }
    bool init(MissionInfo* mission, MissionStatusInfo* status, MissionClearInfo* condition);
    using ChartListRow::init;

    static std::string getTimerText(int64_t seconds);

    virtual void setButtonEnabled(bool enabled);
    using ChartListRow::setButtonEnabled;
    virtual void updateTimer(); // every frame
    virtual void refresh();     // reads the status anew
    virtual bool isCleared() const;
    virtual bool isFailed() const;
    virtual NodeHandle getClearSetNode() const { return mainNode_->getNode("mission_clear_set"); }
    virtual NodeHandle getFailedSetNode() const { return mainNode_->getNode("mission_failed_set"); }
    virtual NodeHandle getFlagNode() const { return mainNode_->getNode("parts_shin_flag"); }
    virtual void hideJemClearBtn();
    virtual void pause(bool paused) {}
    using ChartListRow::pause;

protected:
    void createButton() override;
    void resetUi() override;
    void showResult(bool cleared, bool failed);

    virtual void onJemClearBtnClicked();
    virtual void onDetailBtnClicked();
    virtual void sendClearMissionAPI(int gems);

private:
    bool isOpen() const;
    int getCondType() const { return condition_ ? condition_->getCondType() : 0; }
    std::string getProgressText() const;
    void showJemClearBtn(BUTTON_TYPE type);
    void announceCleared();

    RefPtr<MissionInfo> mission_;
    RefPtr<MissionStatusInfo> status_;
    RefPtr<MissionClearInfo> condition_;
    RefPtr<Label> progressLabel_;
};

// Keeps its result to itself until it is let play.
class MissionListItemOnChapterEnd : public MissionListItem {
public:
    static MissionListItemOnChapterEnd* create(MissionInfo* mission, MissionStatusInfo* status,
                                               MissionClearInfo* condition) {
        return createObject<MissionListItemOnChapterEnd>(mission, status, condition);
    }
    void pause(bool paused) override { actor_->pause(paused); }
    using MissionListItem::pause;

protected:
    void createButton() override;
    void resetUi() override;
};
