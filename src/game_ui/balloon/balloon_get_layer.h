#pragma once

#include "data/records/balloon.h"
#include "engine/base/weak.h"
#include "game_ui/visitor_icon.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/dialog.h"

#include <set>
#include <string>
#include <vector>

// What a balloon's magic has brought: it arrives ("発生"), then waits ("待機") for the player. The kinds
// are in balloon_get_item_layers.h and love_ruvo/. Scenes add them at z 6.
class BalloonGetLayer : public BaseLayer {
public:
    // The layer that suits the reward's item type. It sends "caravan_resume" when it closes, and is gone.
    static BalloonGetLayer* createFor(BalloonItemData* reward);

    virtual bool initWithBalloonItemData(BalloonItemData* reward);

    virtual int getItemId() const { return itemId_; }
    virtual int getItemType() const { return itemType_; }
    virtual int getItemCnt() const { return itemCnt_; }
    virtual int getOverCnt() const { return overCnt_; } // beyond the possession limit
    virtual std::string getItemName() const { return itemName_; }
    virtual float getSoundAdjustTime() const { return soundAdjustTime_; }

protected:
    static constexpr float kNoArrivalSound = -1;
    // The dialog's only button, and its two.
    static constexpr const char* kOnlyButton = "b_kau_set";
    static constexpr const char* kOkButton = "b_ok_set";
    static constexpr const char* kCancelButton = "b_cancel_set";

    virtual std::string getXMLFileName() { return ""; }
    virtual void createMenuItems() {}
    virtual void createDialog() {}
    virtual void createDialog(const std::string& text) {}
    virtual void createDialog(DIALOGTYPE type, const std::string& text);
    virtual void createMissionClearEffect() {}
    virtual void endCallback() {} // it has arrived

    bool playArrival(); // false: the layout is missing
    NodeHandle arriving() const;
    NodeHandle waiting() const;
    void showDialog(Dialog* dialog); // below the reward
    void setLabel(NodeHandle node, const std::string& text);
    // The banners of missions with these conditions that were just cleared; the dialog's buttons wait.
    void announceClearedMissions(const std::vector<int>& condTypes, const std::vector<std::string>& buttons);
    // Locks a button of the dialog. One that waits for banners stays locked until they have played.
    void setDialogButtonEnabled(const std::string& name, bool enabled);
    void resumeCaravanAfter(float seconds);

    int itemId_ = 0;
    int itemType_ = 0;
    int itemCnt_ = 0;
    int overCnt_ = 0;
    std::string itemName_;
    RefPtr<VisitorIcon> visitorIcon_;
    float soundAdjustTime_ = 0; // seconds before the arrival's sound
    RefPtr<Dialog> dialog_;
    Lifeline alive_;

private:
    void onArrived();
    void showButtonLock(const std::string& name);

    HeldSheet effectSheet_{"image/effect/advef_loveruvo/advef_loveruvo.plist"};
    HeldSheet caravanSheet_{"image/ui/caravan.plist"};
    std::set<std::string> lockedButtons_;
    bool missionBannersPlay_ = false;
};
