/*
 * Declares the dialog that stands between choosing a story and reading it. An owner creates it by
 * type, sets the callbacks for yes, no and missing gems, and adds it to the scene. The buttons
 * then lead to one of these callbacks or to an event for the stage. The protected state is what
 * the lock dialogs share: the type, the story or list of stories, and the two answers.
 */
#pragma once

#include "data/records.h"
#include "map/map_ui_layer.h"
#include "resource/sprite_frame_cache_manager.h"

#include <functional>
#include <vector>

class CallFunc;
class Label;

// What the player is told or asked before a story starts. The dialogs about locks build on it
// (locks/map_dialog_layer2.h).
class MapDialogLayer : public MapUILayer {
public:
    enum MAP_DIALOG_TYPE {
        DIALOG_REPLAY = 0,
        DIALOG_LOCK = 1,
        DIALOG_CHARIN = 2,
        DIALOG_BRANCH = 3,
        DIALOG_NEXT_CHAPTER = 4,
        DIALOG_EACH_CHAPTER_END = 5, // missions are still running
        DIALOG_LAST_CHAPTER_END = 6, // the LOVE ending is out of reach
        DIALOG_LOCK_FELL = 7,
        DIALOG_MISSION_LOCK = 8,
        DIALOG_ALL_MISSIONS_CLEARED = 9,
    };
    using Callback = std::function<void()>;

    // Null for the types that are about locks.
    static MapDialogLayer* create(MAP_DIALOG_TYPE type, ScenarioInfo* story) {
        return createObject<MapDialogLayer>(type, story);
    }
    static MapDialogLayer* create(MAP_DIALOG_TYPE type, const std::vector<int>& lockStoryIds);
    // Only this type uses conquestPer and view, for its gauge; the plain create would leave them
    // at 0 and null.
    static MapDialogLayer* createLastChapterEnd(ScenarioInfo* story, int conquestPer, CharaViewInfo* view) {
        return createObject<MapDialogLayer>(DIALOG_LAST_CHAPTER_END, story, conquestPer, view);
    }
    bool init(MAP_DIALOG_TYPE type, ScenarioInfo* story, int conquestPer = 0, CharaViewInfo* view = nullptr);
    using MapUILayer::init;

    void setOnOkCallback(Callback callback) { onOk_ = std::move(callback); }
    void setOnNoCallback(Callback callback) { onNo_ = std::move(callback); }
    // The handler is given what to do on cancel, and must accept null: the dialog about missing
    // charin passes that.
    void setOnShowNeedJemDialogCallback(std::function<void(Callback cancel)> callback) {
        onNeedJem_ = std::move(callback);
    }
    void setLockStoryList(std::vector<int> storyIds) { lockStoryIds_ = std::move(storyIds); }

    // The two labels take turns, for as long as the layer runs.
    CallFunc* createFadeInFadeOut(Label* first, Label* second);
    // Without the exit.
    void onOkGoCaravanBtnClicked() { finishWith(onOk_); }
    void onNoGoCaravanBtnClicked() { finishWith(onNo_); }

protected:
    MAP_DIALOG_TYPE dialogType_ = DIALOG_REPLAY;
    // Null when the dialog is made for a list of stories or for none, so check it before use.
    RefPtr<ScenarioInfo> story_;
    // Either may be empty, and finishWith then only removes the layer.
    Callback onOk_, onNo_;
    std::vector<int> lockStoryIds_;

private:
    void showReplayDialog();
    void showCharinDialog();
    void showBranchDialog();
    void showNextChapterDialog();
    void showEachChapterEndDialog();
    void showLastChapterEndDialog(int conquestPer, CharaViewInfo* view);
    void addText(const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position);
    void addCenteredText(const std::string& text, float size, Color3B color, Vec2 anchor, float y);
    void addGoOnButtons(const char* shown, const char* hidden);
    void addMissionButtons(BUTTON_TYPE listType);

    void onCancelBtnClicked();
    void onReadBtnClicked();
    // Closing counts as a no, so onNo_ is called.
    void onCloseBtnClicked() { onCancelBtnClicked(); }
    void onGoCaravanBtnClicked();
    void onChangeJemBtnCharinClicked();
    void onShowMissionClicked();
    void playExit(Callback done);
    void finishWith(Callback callback);

    HeldSheet sheet_{"image/ui/chapter.plist"};
    // Null except in the last chapter's dialog.
    RefPtr<Node> gauge_;
    std::function<void(Callback)> onNeedJem_;
};
