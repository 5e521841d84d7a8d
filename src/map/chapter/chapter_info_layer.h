#pragma once

#include "data/records.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/base_layer.h"

class CallFunc;
class Label;

enum CHAPTER_LAYER_TYPE { CHAPTER_STARTS = 0, CHAPTER_ENDS = 1 };

// What a chapter's banner tells. The missions belong to the map scene.
struct ChapterBanner {
    CHAPTER_LAYER_TYPE type = CHAPTER_STARTS;
    RefPtr<ChapterInfo> chapter;
    int charaId = 0; // of the route
    RefPtr<CharaViewInfo> view;
    int conquestPer = 0;
    const RecordMap<MissionInfo>* missions = nullptr;
    const RecordGroups<MissionClearInfo>* clearConditions = nullptr;

    const std::string& getSound() const;
};

// The words of a chapter's banner: number and name, the missions, at the end gauge and "clear", and last the
// prompt. Only then a tap closes it.
class ChapterInfoLayer : public BaseLayer {
public:
    static ChapterInfoLayer* create(const ChapterBanner& banner) { return createObject<ChapterInfoLayer>(banner); }
    bool init(const ChapterBanner& banner);
    using BaseLayer::init;
    void setOnTapCallback(std::function<void()> callback) { onTap_ = std::move(callback); }

    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch*, Event*) override;

private:
    void showTitle(float fadeSeconds);
    Sprite* createChapterNoSprite(Vec2 position) const;
    Label* createChapterTitleLabel(Vec2 position) const; // transparent
    void showStart();
    void showEnd();
    bool hasMissions() const;
    void showMissionList(std::function<void()> onClosed);
    void showConquest();
    CallFunc* createShowClearFunc();
    CallFunc* createShowTapFunc();
    void teachMissions();
    void showLesson(int subStep, std::function<void()> onEnd);
    static Node* createClippingNode(int x, int y, float scaleFrom, float scaleTo, CallFunc* then);
    void close();

    HeldSheet chapterSheet_{"image/ui/chapter.plist"};
    HeldSheet chartSheet_{"image/ui/chart.plist"};
    ChapterBanner banner_;
    bool tapEnabled_ = false;
    std::function<void()> onTap_;
};
