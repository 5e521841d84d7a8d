#pragma once

#include "engine/base/weak.h"
#include "manager/types.h"
#include "map/locks/map_dialog_layer2.h"
#include "map/locks/story_lock.h"

#include <optional>

class Dialog;

// A dialog about the lock of one story, with the ways to open it: with a key bought, with the mission cleared too,
// with the player's items, or with LOVE or RUVO bought directly. Once the lock is open it says so with
// Events::kMapShowTopUnlock and goes.
class StoryLockDialogLayer : public MapDialogLayer2 {
protected:
    virtual void onChangeJemBtnLockClicked();         // buys the key, or opens the item picker
    virtual void onChangeJemBtnLoveRuvoLockClicked(); // buys the missing LOVE or RUVO itself

    StoryLock::Kind getLockKind() const { return StoryLock::getKind(lock_); }
    ShopItemInfo* getKeyOffer() const;
    MissionInfo* getMission() const;
    void createConfirmClearLockDialog(bool lockOnly, bool withMission);

    Lifeline alive_;

private:
    void showMissionLockDialog();
    void showItemPicker();
    int getTargetValue() const; // the LOVE or RUVO with which the lock opens
    void confirm(Dialog* question, int gems, Callback pay);
    void sendBuyKeyItemAPI(int shopId, int shopItemId, int count);
    void sendBuyDirectItemAPI(int shopId, int shopItemId, int count, int charaId, CHANGE_PARAM param, int target);
    void sendClearMissionAPI(int missionId, int gems);
    void showChange(int count, int charaId, CHANGE_PARAM param, int target);
    void showUnlocked();
    void showSuccess(const std::string& message, CallFunc* close);
    CallFunc* createUnlockFunc();
    CallFunc* createCloseFunc();

    std::optional<HeldSheet> resultSheet_;
};
