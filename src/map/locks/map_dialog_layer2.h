#pragma once

#include "engine/base/weak.h"
#include "manager/types.h"
#include "map/dialogs/map_dialog_layer.h"
#include "ui/look.h"

class Dialog;

// What the dialogs about locks share (lock_dialogs.h): they appear, wait with their buttons and leave, and they
// offer the ways to open a lock (lock_purchases.cpp). One that has opened its lock says so with
// Events::kMapShowTopUnlock and goes; one that is closed calls its No callback.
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
    virtual void onChangeJemBtnLockClicked();         // buys the key, or opens the item picker
    virtual void onChangeJemBtnLoveRuvoLockClicked(); // buys the missing LOVE or RUVO itself
    virtual void setButtonEnabled(const std::string& name, bool enabled);
    using BaseLayer::setButtonEnabled;

    void rebuildUi();
    void addNode(const std::string& holder, Node* node); // until the next rebuild
    // Centred, its top so far below that of the holder.
    void addText(const std::string& holder, const std::string& text, float belowTop, float size,
                 Color3B color = kTextColor);

    bool isKeyLock() const;
    ShopItemInfo* getKeyOffer() const;
    MissionInfo* getMission() const;
    static int getPriceWithMission(const ShopItemInfo* key, const MissionInfo* mission);
    void createConfirmClearLockDialog(bool lockOnly, bool withMission);

    RefPtr<ScenarioProceedInfo> lock_;
    Lifeline alive_;

private:
    static MapDialogLayer2* createMapDialogLayer(MAP_DIALOG_TYPE type, ScenarioInfo* story);
    void playState(const char* state, Callback done);

    void showMissionLockDialog();
    void showItemPicker();
    void confirm(Dialog* question, int gems, Callback pay);
    void sendBuyKeyItemAPI(int shopId, int shopItemId, int count);
    void sendBuyDirectItemAPI(int shopId, int shopItemId, int count, int charaId, CHANGE_PARAM param, int target);
    void sendClearMissionAPI(int missionId, int gems);
    void showChange(int count, int charaId, CHANGE_PARAM param, int target);
    void showUnlocked();
    void showSuccess(const std::string& message, CallFunc* close);
    CallFunc* createUnlockFunc();
    CallFunc* createCloseFunc();

    HeldSheet lockSheet_{"image/ui/map_lockunlock.plist"};
    std::optional<HeldSheet> resultSheet_;
    std::vector<RefPtr<Node>> addedNodes_;
};
