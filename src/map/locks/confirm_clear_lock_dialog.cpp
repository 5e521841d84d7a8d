/*
 * Words the question about spending gems on a lock and stacks its lines in an OK/cancel dialog:
 * the question on top, then the character's change if there is one, then the price. The heights
 * are fixed and count from kBase, so a longer question has to be lifted.
 */
#include "map/locks/confirm_clear_lock_dialog.h"

#include "engine/base/log.h"
#include "game_ui/love_ruvo/balloon_get_love_ruvo_layer.h"
#include "map/map_drawing.h"

namespace {
// The heights of the lines count from here, which keeps the last one clear of the buttons.
constexpr float kBase = 36;
} // namespace

bool ConfirmClearLockDialog::init(int gems, int loveTarget, int ruvoTarget, CharacterData* character, bool lockOnly,
                                  bool withMission) {
    static constexpr float kRoomForChange = 68;
    if (!Dialog::init("", DIALOG_OK_CANCEL, TextHAlignment::CENTER, true, kTextColor)) return false;
    // The order decides: lockOnly wins over withMission, and both win over the targets. A target
    // counts from 0 upwards, so 0 is a real goal and kUnchanged is none.
    if (lockOnly) addQuestion("ジェムを消費して<color=F73170>ロックのみ</color>解除しますか？", 0);
    else if (withMission)
        addQuestion(
            "ジェムを消費して<color=F73170>ロックの解除</color>と\n<color=F73170>ミッションをクリア</color>しますか？",
            0);
    else if (loveTarget >= 0) addQuestion("ジェムを消費して\nLOVE度を上げてロックを解除しますか？", kRoomForChange);
    else if (ruvoTarget >= 0) addQuestion("ジェムを消費して\nRUVO度を下げてロックを解除しますか？", kRoomForChange);
    else addQuestion("ジェムを消費してロックを解除しますか？", 0);

    if (character) addChange(character, loveTarget, ruvoTarget);
    addSprite(makeSprite("parts_jem.png", Vec2(162, kBase + 169), Anchor::kMiddle, 0.25f));
    addSprite(makeTaggedLabel(formatText("消費ジェム：%d個", gems), 22, kTextColor, Anchor::kTop,
                              Vec2(getDialogSize().width / 2, kBase + 181)));
    return true;
}

// lift makes room for the line of addChange. Two lines of 34 take up 68, so a question lifted by
// 68 runs from 393 down to 325, clear of the change line, whose top is at 285.
void ConfirmClearLockDialog::addQuestion(const std::string& question, float lift) {
    Label* label =
        makeTaggedLabel(question, 22, kTextColor, Anchor::kTop, Vec2(getDialogSize().width / 2, kBase + 289 + lift));
    label->setLineHeight(34);
    addSprite(label);
}

void ConfirmClearLockDialog::addChange(const CharacterData* character, int loveTarget, int ruvoTarget) {
    const CharaViewInfo* view = findLatestCharaView(character->getCharaId());
    const std::string nickname = view ? view->getNickname() : "";
    // LOVE goes first; without a love target the RUVO target is printed as it is, so a character
    // should come with one real target.
    const bool isLove = loveTarget >= 0;
    const std::string change = isLove ? formatText("%s<color=F73170>LOVE</color>度 %d → <color=F73170>%d</color>",
                                                   nickname.c_str(), character->getLovePt(), loveTarget)
                                      : formatText("%s<color=8552BA>RUVO</color>度 %d → <color=8552BA>%d</color>",
                                                   nickname.c_str(), character->getRuvoPt(), ruvoTarget);
    addSprite(makeSprite(isLove ? "parts_love_full.png" : "parts_ruvo_full.png", Vec2(130, kBase + 236), Anchor::kRight,
                         0.5f));
    // Moved 26 to the right of the middle to leave room for the icon, which ends at 130.
    addSprite(makeTaggedLabel(change, 22, kTextColor, Anchor::kTop, Vec2(getDialogSize().width / 2 + 26, kBase + 249)));
}
