/*
 * Builds a small message window whose buttons depend on the dialog type. init() plays the layout,
 * puts the text into the middle part of the panel, wires the wanted buttons and hides the others,
 * and lays a shade underneath. The closing buttons lead to close(), which fades the window out
 * after a short delay, while the other two take the player to the collection or the caravan.
 */
#include "home/presents/present_box_dialog.h"

#include "manager/caravan/caravan_manager.h"
#include "manager/stage.h"
#include "ui/afterimage.h"
#include "ui/placing.h"
#include "ui/screens.h"

namespace {
constexpr int kShadePercent = 40;
constexpr float kMessageWidth = 520;
constexpr float kRoomForButtons = 120;
constexpr float kPressTime = 0.1f;
}

bool PresentBoxDialog::init(PRESENTBOX_DIALOG_TYPE type, const std::string& message) {
    if (!PanelLayer::init() || !playLayout("image/ui/PresentBox/PresentBoxDialog.xml")) return false;
    appear();
    addMessage(message);
    addButtons(type);
    addChild(ShadeLayer::create(kShadePercent, true), -1);
    return true;
}

void PresentBoxDialog::addMessage(const std::string& message) {
    message_ =
        DrawManager::getInstance()->createLabelWithTag(message, 22, kTextColor, TextHAlignment::CENTER, kFontFile);
    message_->setLineHeight(36);
    // A short text keeps its natural width, and a longer one is wrapped: 600 becomes 520, while
    // 300 stays 300.
    message_->setWidth(std::min(kMessageWidth, message_->getContentSize().width));
    message_->setAnchorPoint(Anchor::kMiddle);
    Node* ground = livePanel()->getCCNode("puw_m");
    if (!ground) return;
    const Size size = ground->getContentSize();
    // Centres the text in what is left above the buttons. On a ground 300 high it sits at (300 +
    // 120) / 2 = 210 instead of 150.
    message_->setPosition(size.width / 2, (size.height + kRoomForButtons) / 2);
    ground->addChild(message_, 10);
}

void PresentBoxDialog::setMessageOffset(Vec2 offset) {
    // The offset counts from the original place, so the previous one is taken back first. Offsets
    // of 10 and then 30 end at 30, not 40.
    message_->setPosition(message_->getPosition() + offset - messageOffset_);
    messageOffset_ = offset;
}

void PresentBoxDialog::addButtons(PRESENTBOX_DIALOG_TYPE type) {
    const auto add = [this](const char* name, bool isWanted, BUTTON_TYPE sound, std::function<void()> clicked) {
        // The layout contains the whole set of buttons, so an unwanted one must be hidden
        // explicitly.
        if (isWanted) addPanelButton(name, sound, std::move(clicked), true);
        else livePanel()->setVisible(name, false);
    };
    add("b_ok_set", type == PRESENTBOX_DIALOG_OK, BUTTON_DECIDE, [this] { close(); });
    // Both types that offer a way elsewhere also get this button, so the player can decline.
    add("b_tojiru_m_set", type != PRESENTBOX_DIALOG_OK, BUTTON_CLOSE, [this] { close(); });
    add("b_tocollect_set", type == PRESENTBOX_DIALOG_TO_COLLECTION, BUTTON_COLLECTION,
        [] { Stage::open(screens().collection); });
    add("b_tocvn_set", type == PRESENTBOX_DIALOG_TO_CARAVAN, BUTTON_TO_CARAVAN,
        [] { CaravanManager::getInstance()->transitCaravanScene(); });
}

void PresentBoxDialog::close() {
    // Input is cut off at once, so a second press can't start another fade during the delay that
    // lets the button's press be seen.
    setEnabled(false);
    scheduleOnce([this](float) { Afterimage::fade(this); }, kPressTime, "close");
}
