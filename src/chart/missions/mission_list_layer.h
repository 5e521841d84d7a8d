#pragma once

#include "chart/chart_ui_layer.h"
#include "chart/missions/mission_list_view.h"

#include <functional>
#include <map>

// The missions of one chapter. It has no shade of its own, and whoever opened it removes it.
class MissionListLayer : public ChartUILayer {
public:
    enum MISSION_LIST_TYPE {
        ON_CHART = 0,         // with the chapters' tabs
        ON_MAP = 1,           // leads to the chart
        ON_CHAPTER_START = 2, // the mascot presents the missions
        ON_CHAPTER_END = 3,   // stamps the results
        ON_LAST_CHAPTER = 4,  // with tabs; offers to clear all that are left
    };

    // The missions are all of the character's; `chapterNo` is the one shown, and the last tab.
    static MissionListLayer* create(MISSION_LIST_TYPE type, int charaId, int chapterNo,
                                    const RecordMap<MissionInfo>& missions,
                                    const RecordGroups<MissionClearInfo>& clearConditions) {
        return createObject<MissionListLayer>(type, charaId, chapterNo, MissionBook{missions, clearConditions});
    }
    bool init(MISSION_LIST_TYPE type, int charaId, int chapterNo, MissionBook book);
    using ChartUILayer::init;

    // Once it has left. Without one it sends "close_mission_list".
    void setCloseCallBack(std::function<void()> callback) { onClosed_ = std::move(callback); }
    // Likewise. Without one the chart takes the running scene's place.
    void setOpenChartCallBack(std::function<void()> callback) { onOpenChart_ = std::move(callback); }
    virtual void refresh(); // on "refresh_mission_list"

    void fadeIn(std::function<void()> done) override;
    void fadeOut(std::function<void()> done) override;

protected:
    void createButton() override;
    void resetUi() override;

private:
    bool hasTabs() const { return type_ == ON_CHART || type_ == ON_LAST_CHAPTER; }
    bool hasMascot() const { return type_ == ON_CHAPTER_START || type_ == ON_CHAPTER_END; }
    bool hasTwoButtons() const { return type_ == ON_MAP || type_ == ON_LAST_CHAPTER; }
    Node* getPanel() const { return mainNode_->getCCNode("puw_ll"); }

    void createLabels();
    void createMissionList();
    MissionListView* createMissionListView() const;
    void stampResults();
    void createTabs();
    void refreshTab();
    void setIsAllCleared();

    void onTabBtnClicked(int chapterNo);
    void onHelpBtnClicked();
    void onCloseBtnClicked();
    void onOpenChartBtnClicked();
    void onAllClearBtnClicked();
    void sendAllClearMissionAPI(int gems);
    void showAllCleared();

    HeldSheet chapterSheet_{"image/ui/chapter.plist"};
    HeldSheet tutorialSheet_{"image/ui/tutorial.plist"};
    MISSION_LIST_TYPE type_ = ON_CHART;
    int charaId_ = 0;
    MissionBook book_;
    int currentChapterNo_ = 0;
    int selectedChapterNo_ = 0;
    RefPtr<MissionListView> list_;
    RefPtr<ScrollView> listWindow_;
    std::map<int, RefPtr<Menu>> tabs_; // by chapter
    std::function<void()> onClosed_, onOpenChart_;
    bool isAllCleared_ = false;
};
