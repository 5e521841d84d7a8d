#pragma once

#include "collection/collection_ui_layer.h"
#include "data/records/story.h"

// A route's three endings and its epilogue. Those that were reached can be read again; the epilogue is
// offered for sale once the LOVE ending has been read.
class CollectionReplayEndingLayer : public CollectionUILayer {
public:
    static CollectionReplayEndingLayer* create(const RecordMap<StoryInfo>& stories, int routeId) {
        return createObject<CollectionReplayEndingLayer>(stories, routeId);
    }
    bool init(const RecordMap<StoryInfo>& stories, int routeId);
    using BaseLayer::init;

private:
    void showRoute(int routeId);
    void showEnding(const StoryInfo& story);
    void showEpilogue(const StoryInfo& story);
    void showStoryButton(const char* name, const StoryInfo& story, bool isOpen, std::function<void()> clicked);
    void offerEpilogue();

    void onNormalEndBtnClicked() { createGoAdventureEvent(normalEndStoryId_); }
    void onLoveEndBtnClicked() { createGoAdventureEvent(loveEndStoryId_); }
    void onRuvoEndBtnClicked() { createGoAdventureEvent(ruvoEndStoryId_); }
    void onEpilogueBtnClicked();
    void createGoAdventureEvent(int storyId);
    void createGoSpecialShopEvent();
    void onBackBtnClicked();

    int normalEndStoryId_ = 0;
    int loveEndStoryId_ = 0;
    int ruvoEndStoryId_ = 0;
    int epilogueStoryId_ = 0;
    bool isEpilogueForSale_ = false;
};
