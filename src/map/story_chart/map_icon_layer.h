#pragma once

#include "data/records/story.h"
#include "map/story_chart/map_icon.h"
#include "map/story_chart/map_icon_fade_group.h"
#include "map/story_chart/map_icon_scroll_view.h"
#include "map/story_chart/scenario_effect_controller.h"
#include "resource/sprite_frame_cache_manager.h"
#include "tutorial/tutorial_data.h"
#include "ui/layers/base_layer.h"

#include <array>

// The story chart of the loaded chapter: an icon for each story and the routes between them, in a view that
// pans and zooms. It is built when it enters. What the story just read has changed is left out at first,
// and played by `startEffect`.
//
// map_icon_layer.cpp: icons and locks. map_icon_layer_routes.cpp: routes. map_icon_layer_view.cpp: the view.
class MapIconLayer : public BaseLayer, public ScrollViewDelegate {
public:
    static constexpr int kScrollViewTag = 0;

    // focusStory: the view centres on a story that can be read, instead of staying where it was.
    static MapIconLayer* create(bool focusStory) { return createObject<MapIconLayer>(focusStory); }
    virtual bool init(bool focusStory);
    using BaseLayer::init;
    void onEnter() override;
    void onExitTransitionDidStart() override;

    void startEffect();
    bool isPlayingEffects() const { return effects_ && effects_->isPlaying(); }
    bool isGoalReached() const { return goalReached_; }

    FIELD(int, RouteId)
    FIELD(int, ChapterNo)
    FIELD(int, LastReadStoryId) // whose routes are still to grow; 0: everything is drawn at once
    FIELD(bool, DisableMapIcon)
    FIELD(std::vector<int>, LockStoryIdList) // those whose lock has just fallen
    // The story whose lock dialog opened by itself.
    virtual ScenarioInfo* getLockStartedScenarioInfo() const { return lockStartedScenario_; }
    virtual void setLockStartedScenarioInfo(ScenarioInfo* scenario) { lockStartedScenario_ = scenario; }

    // ---- icons and locks ------------------------------------------------------------------------
    static bool isEndingIcon(const ScenarioInfo* scenario); // these stories have no icon to tap
    bool isLock(ScenarioInfo* scenario, bool read, bool open) const;
    void runNewlyUnlockedMapIconAction(ScenarioInfo* scenario);
    bool openMetLocks() { return effects_->openMetLocks(); } // with their effects; false: there are none
    std::vector<int> createUnlockMapIconAction(); // opens the locks whose conditions now hold, and names them
    CallFunc* createChangeIconAction(ScenarioInfo* scenario); // to the look of an open story

    // ---- the view -------------------------------------------------------------------------------
    void adjustScrollPosition(ScenarioInfo* scenario);
    CallFunc* createScrollAction(ScenarioInfo* scenario);
    CallFunc* createScrollEnableAction();
    void startFadeIn(float seconds);
    void startFadeOut(float seconds);
    static Action* createOpenIconAction();
    void setOpacity(uint8_t opacity) override;
    void update(float dt) override;
    void scrollViewDidScroll(ScrollView* view) override;
    void scrollViewDidZoom(ScrollView* view) override;

    // ---- for lessons; they hang in the chart's parent -------------------------------------------
    CallFunc* createTutorialArrowAction(ARROW_TYPE type, int x, int y);
    CallFunc* createTutorialArrowAction(ARROW_TYPE type, int x, int y, int holeX, int holeY, float scaleFrom,
                                        float scaleTo);
    // A spotlight. `then` may be null; it follows a moment after the hole has shrunk.
    static Node* createClippingNode(int x, int y, float scaleFrom, float scaleTo, CallFunc* then, bool swallow);

protected:
    static constexpr int kFirstEpisode = 1;
    enum Zorder { kCasingZ = -2, kDotsZ = -1, kRouteZ = 0, kGrowingRouteZ = 2, kIconZ = 4 }; // in the chart container

    virtual bool checkAlreadyRead(ScenarioInfo* scenario);
    virtual bool checkScenarioProceed(const RecordList<ScenarioProceedInfo>* conditions);
    virtual void createMapRoute();
    virtual void createMapIcon();
    virtual void addStartRouteSprite(ScenarioInfo* scenario);
    virtual void addGoalRouteSprite(ScenarioInfo* scenario); // a read goal ends the chapter
    virtual MenuItemSprite* createMapIconItem(ScenarioInfo* scenario, bool open, bool read, bool proceedable,
                                              bool locked, bool tapNow);

    static Vec2 getIconPosition(ScenarioInfo* scenario);
    static Vec2 getRoutePosition(ScenarioInfo* scenario); // the corner of a line that is centred on the icon
    static Vec2 getConnectionPosition(ScenarioInfo* scenario);
    static std::string getIconItemName(int storyId); // "story_1010002"
    // With width 0 the line is upright. It is added nowhere yet.
    static Sprite* createRouteSprite(float width, float height, Vec2 position, Color3B color, int opacity);
    std::array<Sprite*, 2> addOpenRouteSprite(float dx, float dy, Vec2 from, int z); // with dx 0 upright
    void addCloseRouteSprite(float dx, float dy, Vec2 position);                     // dotted
    void addToChart(Node* node, int z);                                              // it fades with the routes
    void createStartIcon(ScenarioInfo* scenario);
    void createGoalIcon(ScenarioInfo* scenario);
    void createEndingIcon(ScenarioInfo* scenario);
    // Which of the stories the view centres on: one in the middle of the lowest row. Null when there are none.
    static ScenarioInfo* lotterySenarioInfo(std::vector<ScenarioInfo*> candidates);

    RefPtr<Node> chartContainer_;
    RefPtr<MapIconScrollView> scrollView_;
    RefPtr<Sprite> upArrow_;

private:
    struct Approach; // the ways into one story
    enum class Line { NONE, SOLID, DOTTED };

    void addIconItem(MenuItemSprite* item, ScenarioInfo* scenario);
    void onIconClicked(int storyId, bool hasOpenDetail, MapIcon* icon);
    void addChapterPlate(const std::string& number, const ChapterInfo* chapter, Vec2 position);

    Approach getApproach(ScenarioInfo* scenario);
    void addRoutesInto(const Approach& approach, std::vector<int>* lockList);
    void addLink(const Approach& approach, ScenarioInfo* pre);
    void queueLinkAnimation(const Approach& approach, ScenarioInfo* pre);
    void queueRouteAction(int storyId, FiniteTimeAction* action, float interval);
    void addLine(Line line, float dx, float dy, Vec2 from);
    void addConnectionIcon(const Approach& approach, bool lit);
    void addJoin(Sprite* plate, const std::vector<int>& preStoryIds);
    void explainJoin(const std::vector<int>& preStoryIds);
    CallFunc* createLightConnectionAction(const Approach& approach);
    CallFunc* createRouteDrawAction(int width, int height, Vec2 position, float length, float seconds);
    bool isJustRead(ScenarioInfo* pre);
    Line isDrawRoute1(const Approach& approach, ScenarioInfo* pre);
    Line isDrawRoute2(const Approach& approach, ScenarioInfo* pre);
    Line isDrawRoute3(const Approach& approach);
    bool isAnimateRoute1(const Approach& approach, ScenarioInfo* pre);
    bool isAnimateRoute2(const Approach& approach, ScenarioInfo* pre);
    bool isAnimateRoute3(const Approach& approach, ScenarioInfo* pre);
    bool isLockingStory(const Approach& approach, ScenarioInfo* pre);

    void setMapScrollSetting();
    static Size getScenarioChartSize();
    Size getScrollSize(Size chartSize);
    void createScrollArrows();
    void centerOn(ScenarioInfo* scenario, bool animated);
    void startFade(float seconds, uint8_t opacity);

    HeldSheet sheet_{"image/ui/map.plist"};
    bool focusStory_ = false;
    bool goalReached_ = false;
    RefPtr<ScenarioInfo> lockStartedScenario_;
    std::vector<int> drawnRouteStoryIds_; // the last piece of a way into them is solid from the start
    RecordMap<DrawRouteActionInfo> routeActions_;
    RefPtr<ScenarioEffectController> effects_;
    RefPtr<MapIconFadeGroup> routeFadeGroup_, iconFadeGroup_;
    RefPtr<Sprite> leftArrow_, rightArrow_, downArrow_;
    int blinkMillis_ = 0;
    bool noHorizontalScroll_ = false, noVerticalScroll_ = false;
};
