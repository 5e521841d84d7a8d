/*
 * Fills a popup layout with the message and wires its two buttons. A click fades the dialog out
 * and reports the choice to the callback; without a callback the dialog closes itself and, for the
 * caravan button, changes to the caravan scene.
 */
#include "app/charin_short_dialog.h"

#include "engine/node/label.h"
#include "manager/caravan/caravan_manager.h"
#include "ui/draw_manager.h"
#include "ui/look.h"
#include "ui/screens.h"

namespace {
constexpr const char* kCaravanButton = "b_zerokara_set";
}

bool CharinShortDialog::init(Callback callback, const std::string& message) {
    if (!PopupLayer::init("image/ui/Common/CharinShortDialog.xml")) return false;
    callback_ = std::move(callback);
    // The label is made once for each motion state, so the text is there whichever state is
    // showing. A state without the panel is skipped.
    for (const char* motion : LayoutState::kAll) initLabel(actor_->getNode(motion), message);
    initButton();
    return true;
}

void CharinShortDialog::initLabel(NodeHandle motion, const std::string& message) {
    Node* panel = motion->getCCNode("puw_m");
    if (!panel) return;
    Label* label = DrawManager::getInstance()->createLabel(message, 22, kTextColor, TextHAlignment::CENTER, kFontFile);
    label->setAnchorPoint(Anchor::kLeft);
    label->setPosition(20, 240);
    // The width wraps the text; height 0 lets it take as many lines as it needs.
    label->setDimensions(494, 0);
    panel->addChild(label);
}

void CharinShortDialog::initButton() {
    addButton("b_cancel_set", BUTTON_CLOSE, [this] { onCancelClicked(); });
    addButton(kCaravanButton, BUTTON_DECIDE, [this] { onGoToCaravanClicked(); });
}

void CharinShortDialog::onGoToCaravanClicked() {
    // The callback is read from the dialog after the fade, so the dialog has to exist until then.
    if (callback_) return fadeOut([this] { callback_(GO_TO_CARAVAN); });
    close([] { CaravanManager::getInstance()->transitCaravanScene(); });
}

void CharinShortDialog::onCancelClicked() {
    if (callback_) return fadeOut([this] { callback_(CANCEL); });
    close();
}
