#pragma once

#include "map/dialogs/map_dialog_layer.h"
#include "ui/look.h"

// What the dialogs about locks share (lock_dialogs.h): they appear, wait with their buttons and leave. One that is
// closed calls its No callback.
class MapDialogLayer2 : public MapDialogLayer {
public:
    // Null for the types that aren't about locks.
    static MapDialogLayer2* create(MAP_DIALOG_TYPE type, ScenarioInfo* story);
    // What several stories need.
    static MapDialogLayer2* create(MAP_DIALOG_TYPE type, const std::vector<int>& lockStoryIds);
    bool init(MAP_DIALOG_TYPE type, ScenarioInfo* story);
    bool init(MAP_DIALOG_TYPE type, const std::vector<int>& lockStoryIds);
    using MapUILayer::init;

    virtual void fadeIn(Callback done);
    virtual void fadeOut(Callback done);
    virtual void refresh() {} // LOVE, RUVO or the player's items have changed

protected:
    virtual std::string getXMLFileName() const = 0;
    virtual AUDIO_SE_TYPE getOpenSeType() const { return SE_OPEN_WINDOW; }
    virtual void changeActorNode(const std::string& state);
    virtual void createButton() = 0;
    virtual void resetUi() = 0; // fills the state that is shown

    virtual void onCloseBtnClicked();
    virtual void onGoCaravanBtnClicked();
    virtual void setButtonEnabled(const std::string& name, bool enabled);
    using BaseLayer::setButtonEnabled;

    void rebuildUi();
    void addNode(const std::string& holder, Node* node); // until the next rebuild
    // Centred, its top so far below that of the holder.
    Label* addText(const std::string& holder, const std::string& text, float belowTop, float size,
                   Color3B color = kTextColor);

    RefPtr<ScenarioProceedInfo> lock_; // null without a story

private:
    static MapDialogLayer2* createMapDialogLayer(MAP_DIALOG_TYPE type, ScenarioInfo* story);
    void playState(const char* state, Callback done);

    HeldSheet lockSheet_{"image/ui/map_lockunlock.plist"};
    std::vector<RefPtr<Node>> addedNodes_;
};
