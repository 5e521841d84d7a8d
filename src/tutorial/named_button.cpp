/*
 * Walks the dialog's node tree, itself included, and gives each button named b_ok_set its tap
 * look, changing nothing but which parts are visible.
 */
#include "tutorial/named_button.h"

#include "animation/game/animation_button.h"
#include "animation/game/game_node.h"
#include "ui/look.h"

void showOpen(Node* dialog) {
    if (!dialog) return;
    auto* button = dynamic_cast<AnimationButton*>(dialog);
    if (button && button->getName() == "b_ok_set") {
        button->getFlNode()->setVisible(ButtonLook::kTap, true);
        button->getFlNode()->setVisible(ButtonLook::kLocked, false);
    }
    for (const auto& child : dialog->getChildren()) showOpen(child);
}
