/*
 * Shows the time-out message for one balloon and, once closed, hands the balloon's id to the
 * scene's timeOutBalloon().
 */
#include "caravan/magic/balloon_time_out_dialog.h"

#include "caravan/caravan_scene.h"
#include "caravan/common.h"

using namespace Caravan;

bool BalloonTimeOutDialog::initWithBalloonId(int balloonId) {
    if (!init(CARAVAN_UI_BALLOON_TIME_OUT) || !mainNode_) return false;
    balloonId_ = balloonId;
    appear();
    fillPanels([](NodeHandle panel) {
        addText(panel->getCCNode("puw_mm"), "時間切れ", 38, kTextColor, Anchor::kBottom, {320, 400});
        addText(panel->getCCNode("puw_mm"), "バルーンを割るのに失敗しました", 26, kTextColor, Anchor::kBottom,
                {320, 350});
    });
    addPanelButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    return true;
}

void BalloonTimeOutDialog::onCloseBtnClicked() {
    // The id is copied and the scene looked up before removeFromParent(): after it the dialog has
    // no parent to search through and may already be destroyed.
    leave([this, balloonId = balloonId_] {
        CaravanScene* scene = CaravanScene::of(this);
        removeFromParent();
        if (scene) scene->timeOutBalloon(balloonId);
    });
}
