#pragma once

#include "engine/action/actions.h"
#include "game_ui/love_ruvo/love_ruvo_result_dialog.h"
#include "game_ui/visitor_icon.h"
#include "ui/layers/base_layer.h"

#include <functional>

// Items have been used on a character: he slides in and takes the heart or the cross; then a
// `ChangeLoveRuvoResultLayer` comes onto the running scene. Its buttons tell the chart or the map where to
// go on, by their events, and remove this layer's parent, the confirmation.
class ChangeLoveRuvoAnimationLayer : public BaseLayer {
public:
    // `sceneType`: SCENE_CHART or SCENE_MAP. The rest as in `LoveRuvoChange`. Null for an unknown view.
    static ChangeLoveRuvoAnimationLayer* create(int sceneType, CHANGE_PARAM param, int amount, int newValue,
                                                int charaViewId, bool atLimit, int lockValue, bool canContinue) {
        return createObject<ChangeLoveRuvoAnimationLayer>(
            sceneType, LoveRuvoChange{param, amount, newValue, atLimit, lockValue, canContinue}, charaViewId);
    }
    ~ChangeLoveRuvoAnimationLayer() override;
    bool init(int sceneType, const LoveRuvoChange& change, int charaViewId);
    using BaseLayer::init;

    virtual void fadeIn(std::function<void()> done);
    virtual void fadeOut(std::function<void()> done);

    CallFunc* createOkCallBack();
    CallFunc* createCancelCallBack();
    CallFunc* backToChangeLoveRuvoLayer(); // the picker
    CallFunc* backToChartDetail();
    CallFunc* backToMapTop();
    CallFunc* backToMapLockDialog();

private:
    void addEffect();
    void playEffect();
    void showResult();
    CallFunc* leaveAfter(std::function<void()> announce);

    HeldSheet sheet_{"image/ui/chart_loveruvo.plist"};
    HeldSheet caravanSheet_{"image/ui/caravan.plist"};
    HeldSheet effectSheet_{"image/effect/common/common.plist"};
    int sceneType_ = 0;
    LoveRuvoChange change_;
    RefPtr<CharaViewInfo> view_;
    RefPtr<VisitorIcon> icon_;
    ActorPtr effect_;
};
