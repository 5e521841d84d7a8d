#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/popup_layer.h"

enum STORY_CHANGE_LAYER_TYPE {
    STORY_CHANGE_TOP = 0, // a page; the others are dialogs
    STORY_CHANGE_AFTER_END = 1,
    STORY_CHANGE_DATA_CAPTION = 2,
};

// Where the story can be started over: the server resets it, and the player goes through the title again.
class StoryChangeBaseLayer : public PopupLayer {
public:
    virtual bool init(STORY_CHANGE_LAYER_TYPE type);
    using BaseLayer::init;

protected:
    virtual void initLaterAddNode() = 0; // the texts
    virtual void createButton() = 0;
    // The dialogs write into a panel that each of their three states has.
    void fillPanels(const char* name, const std::function<void(Node* panel)>& fill);
    void onStoryChangeClicked() { showConfirmDialog(); }

private:
    bool initLayout(STORY_CHANGE_LAYER_TYPE type);
    void showConfirmDialog();
    void sendStartNewGameAPI();

    HeldSheet sheet_{"image/ui/story_change.plist"};
};

// In the options: what is lost and what stays.
class StoryChangeTopLayer : public StoryChangeBaseLayer {
public:
    static StoryChangeTopLayer* create() { return createObject<StoryChangeTopLayer>(); }
    bool init() override { return StoryChangeBaseLayer::init(STORY_CHANGE_TOP); }

private:
    void initLaterAddNode() override;
    void createButton() override;
    void onCancelClicked();

    HeldPicture ground_{"image/bg/base/bg_main3.png"};
};

// At home after an ending: Pokkel offers a new story.
class StoryChangeAfterEndLayer : public StoryChangeBaseLayer {
public:
    static StoryChangeAfterEndLayer* create() { return createObject<StoryChangeAfterEndLayer>(); }
    bool init() override { return StoryChangeBaseLayer::init(STORY_CHANGE_AFTER_END); }

private:
    void initLaterAddNode() override;
    void createButton() override;
    void onCancelClicked() { close(); }
    void onCaptionClicked();

    HeldSheet tutorialSheet_{"image/ui/tutorial.plist"};
};

// Opened from there: what is lost and what stays.
class StoryChangeDataCaptionDialog : public StoryChangeBaseLayer {
public:
    static StoryChangeDataCaptionDialog* create() { return createObject<StoryChangeDataCaptionDialog>(); }
    bool init() override { return StoryChangeBaseLayer::init(STORY_CHANGE_DATA_CAPTION); }

private:
    void initLaterAddNode() override;
    void createButton() override;
    void onCloseButtonClicked() { close(); }
};
