#pragma once

#include "map/chapter/chapter_info_layer.h"

// The banner at a chapter's start and end: its picture fades in over the whole screen, then come its words.
// When it has been tapped away it calls back and goes.
class ChapterInfoBgLayer : public Layer {
public:
    // Not over the map: on a dark ground. The missions have to outlive the banner.
    static ChapterInfoBgLayer* create(CHAPTER_LAYER_TYPE type, bool overMap, ChapterInfo* chapter, int charaId,
                                      CharaViewInfo* view, int conquestPer, const RecordMap<MissionInfo>* missions,
                                      const RecordGroups<MissionClearInfo>* clearConditions) {
        return createObject<ChapterInfoBgLayer>(
            ChapterBanner{type, chapter, charaId, view, conquestPer, missions, clearConditions}, overMap);
    }
    bool init(const ChapterBanner& banner, bool overMap);
    using Layer::init;
    void setOnTapCallback(std::function<void()> callback) { onTap_ = std::move(callback); }

    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onExit() override;

private:
    void showWords();
    void close();

    ChapterBanner banner_;
    std::function<void()> onTap_;
};
