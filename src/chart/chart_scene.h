/*
 * Declares the scene that stacks the chart's pages as tagged children and finds them again by tag,
 * so it keeps no pointers to them. Portraits and pages reach it through events, and most of its
 * private methods take the id of the character concerned. The records and the held pictures are
 * members and live as long as the scene does.
 */
#pragma once

#include "app/base_scene.h"
#include "chart/missions/mission_list_layer.h"
#include "manager/chart_manager.h"

// The chart of the seven characters: their portraits, and the pages that open over them. These talk to it
// through the events "chart_...".
class ChartScene : public BaseScene {
public:
    static Scene* createScene() { return Scene::createWithScreen(createObject<ChartScene>()); }

    SCENE_TYPE getSceneType() const override { return SCENE_CHART; }
    bool initMasterData() override;
    void initializeOnEnter() override;
    void createCustomEventListeners() override;
    void dispatchCommonMenuRefresh() override;
    void setVisibleCharaIcons(bool visible);

private:
    // A page that slides out gets a leaving tag, so that its successor can carry the normal tag
    // while both are children. The portrait tag has to stay the highest, because the chara id is
    // added to it: id 3 gives 12. A new fixed tag above 9 could collide with a portrait.
    enum Tag {
        kTopTag = 2,
        kDetailTag = 3,
        kLeavingDetailTag = 4,
        kProfileTag = 5,
        kLeavingProfileTag = 6,
        kPickerTag = 7,
        kMissionListTag = 8,
        kPortraitTag = 9, // plus the chara id
    };
    template <class Child>
    Child* getChild(int tag) const {
        // Null both when no child has the tag and when the child is of another class, so test the
        // result before use.
        return dynamic_cast<Child*>(getChildByTag(tag));
    }
    RouteInfo* getRoute() const;
    CharaViewInfo* getView(int charaId) const;
    ChartManager::ChartConquestState getConquestState(int charaId);
    void loadMissions(int charaId);
    void open(Node* layer, int z, Tag tag);

    void createMenuItems();
    void showCharaDetail(int charaId);
    void changeCharaDetail(int charaId, int direction);
    void slideOut(Tag tag, Tag leavingTag, int direction);
    void slideIn(Tag tag, int direction);
    void endSliding();
    void updateCharaDetail(int charaId);
    void closeCharaDetail();
    void showProfile(int charaId);

    void showMissionList(int charaId, MissionListLayer::MISSION_LIST_TYPE type);
    void refreshMissionList(int charaId);
    void closeMissionList();

    void showLoveRuvoChange(CHANGE_PARAM param, int charaId);
    void refreshLoveRuvoChange();
    bool closeLoveRuvoChange(); // false: it wasn't open

    HeldSheet sheet_{"image/ui/chart.plist"};
    HeldPicture ground_{"image/bg/base/bg_shinryaku.png"};
    RecordMap<CharacterData> characters_;
    RecordMap<CharaInfo> charas_;
    RecordMap<CharaViewInfo> views_;
    RecordGroups<MissionClearInfo> clearConditions_;
    RecordMap<MissionInfo> missions_; // of the character whose page is open
    std::map<int, ChartManager::ChartConquestState> conquestStates_;
    RefPtr<Sprite> restingBackButton_; // while the pages slide
};
