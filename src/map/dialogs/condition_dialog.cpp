/*
 * Plays the window sound and puts an OK dialog with the condition's text on the running scene, at
 * the height for popups.
 */
#include "map/dialogs/condition_dialog.h"

#include "app/base_scene.h"
#include "resource/audio_manager.h"
#include "ui/layers/dialog.h"
#include "ui/look.h"

void showConditionDialog(const std::string& condition) {
    AudioManager::getInstance()->playSe(SE_OPEN_WINDOW);
    Dialog* dialog =
        Dialog::createWithTitle("進行条件", condition, DIALOG_OK, TextHAlignment::CENTER, true, kTextColor, kTextColor);
    if (dialog) Director::getInstance()->getRunningScene()->addChild(dialog, BaseScene::kPopupZ);
}
