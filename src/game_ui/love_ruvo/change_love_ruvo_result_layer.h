#pragma once

#include "engine/action/actions.h"
#include "game_ui/love_ruvo/balloon_get_love_ruvo_layer.h"
#include "game_ui/love_ruvo/love_ruvo_result_dialog.h"

// The popup after any change of LOVE or RUVO, over a shade of its own. After a button it fades, runs
// that button's action and removes itself.
class ChangeLoveRuvoResultLayer : public BalloonGetLoveRuvoLayer {
public:
    // The character's stored record must hold the new value already. The arguments are those of
    // `LoveRuvoChange`; without a lock pass -1 and true. `icon` may be null. Null for an unknown character.
    static ChangeLoveRuvoResultLayer* create(CHANGE_PARAM param, int amount, int newValue, CharaViewInfo* view,
                                             VisitorIcon* icon, bool atLimit, int lockValue, bool canContinue) {
        return createObject<ChangeLoveRuvoResultLayer>(
            LoveRuvoChange{param, amount, newValue, atLimit, lockValue, canContinue}, view, icon);
    }
    bool init(const LoveRuvoChange& change, CharaViewInfo* view, VisitorIcon* icon);
    using BalloonGetLoveRuvoLayer::init;

    void setOnOkCallBack(CallFunc* action) { onOk_ = action; }
    void setcancelCallBack(CallFunc* action) { onCancel_ = action; } // needed only with a lock

protected:
    void createMenuItems() override;
    const CharaViewInfo* getFigureView() const override { return view_; }
    void createDialog() override;
    using BalloonGetLoveRuvoLayer::createDialog;
    void createMissionClearEffect() override;
    void endCallback() override;
    void initVoiceFile() override {}
    void createRemarkAndAnimation() override {}

private:
    void close(CallFunc* action);

    LoveRuvoChange change_;
    RefPtr<CharaViewInfo> view_;
    RefPtr<CallFunc> onOk_, onCancel_;
};
