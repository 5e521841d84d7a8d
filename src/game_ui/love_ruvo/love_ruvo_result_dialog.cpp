/*
 * Reports a finished change of LOVE or RUVO in a dialog. `init` first stores the change in
 * `change_`, and the buttons, message, value lines and gauge are then worked out from it. The
 * message is a single text whose runs of line breaks keep space free; the values and the gauge are
 * placed over that space afterwards.
 */
#include "game_ui/love_ruvo/love_ruvo_result_dialog.h"

#include "engine/base/log.h"
#include "game_ui/love_ruvo/chart_param_detail.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

#include <algorithm>

namespace {

struct Wording {
    const char* headline;
    const char* value;
    const char* limitMark;
    const char* lockNote;
    const char* limitNote;
    // Line breaks before the limit note when no lock note stands above it. LOVE's 8 make nine
    // lines and RUVO's 7 make eight, so `offsetOfLongMessage` answers -40 for the one and -22 for
    // the other.
    int linesAboveLimitNote;
};
constexpr Wording kLove{"<color=F73170>%sのLOVE度が %d UPしました！</color>",
                        "LOVE度 %d",
                        " (MAX)",
                        "<color=F73170>※ストーリーロック解除にはLOVE度 %d 必要です。</color>",
                        "<color=F73170>※現在のストーリーの限界値よりLOVE度は増えません。</color>",
                        8};
constexpr Wording kRuvo{"<color=8552BA>%sのRUVO度が %d DOWNしました！</color>",
                        "RUVO度 %d",
                        " (MIN)",
                        "<color=F73170>※ストーリーロック解除にはRUVO度 %d 必要です。</color>",
                        "<color=F73170>※現在のストーリーの限界値よりRUVO度は減りません。</color>",
                        7};

const Wording& wordingOf(CHANGE_PARAM param) { return param == CHANGE_LOVE ? kLove : kRuvo; }

// A message is centred: one of fewer than nine lines moves up, or its headline would touch the values.
float offsetOfLongMessage(const std::string& message) {
    constexpr float kOffset = -40, kHalfLine = 18;
    const auto lines = std::ranges::count(message, '\n') + 1;
    return lines < 9 ? kOffset + kHalfLine : kOffset;
}

} // namespace

bool LoveRuvoResultDialog::init(CHANGE_PARAM param, int amount, CharacterData* character, CharaViewInfo* view,
                                bool atLimit, int lockValue, bool canContinue) {
    if (!character || !view) return false;
    const int value = param == CHANGE_LOVE ? character->getLovePt() : character->getRuvoPt();
    change_ = {param, amount, value, atLimit, lockValue, canContinue};
    const DIALOGTYPE type = asksToContinue() ? DIALOG_OK_CANCEL : DIALOG_OK;
    const std::string message = composeMessage(view->getNickname());
    if (!Dialog::init(message, type, TextHAlignment::CENTER, false, kTextColor)) return false;
    const float height = getDialogSize().height;
    setMessageOffsetY(isLarge() ? offsetOfLongMessage(message) : 96);
    addValues(isLarge() ? Vec2(180, height - 220) : Vec2(150, height - 170));
    addGauge(character, isLarge() ? Vec2(300, -641) : Vec2(260, -746));
    return true;
}

// Empty lines leave room for the values and the gauge.
std::string LoveRuvoResultDialog::composeMessage(const std::string& nickname) const {
    const Wording& wording = wordingOf(change_.param);
    const bool lockedStill = change_.leavesLockClosed();
    std::string message = formatText(wording.headline, nickname.c_str(), change_.amount);
    if (lockedStill) {
        // Seven breaks put the question on line eight and the lock note on line nine; without the
        // question the lock note itself stands on line eight.
        message += change_.canContinue ? "\n\n\n\n\n\n\nつづけて変更しますか？\n" : "\n\n\n\n\n\n\n";
        message += formatText(wording.lockNote, change_.lockValue);
    }
    // Below a lock note one break is enough, since the space for the values is already there.
    if (change_.atLimit)
        message += std::string(lockedStill ? 1 : wording.linesAboveLimitNote, '\n') + wording.limitNote;
    return message;
}

void LoveRuvoResultDialog::addValues(Vec2 arrowPlace) {
    if (Sprite* arrow = Sprite::createWithSpriteFrameName("arrow_shin02.png")) {
        arrow->setPosition(arrowPlace);
        addSprite(arrow);
    }
    const Wording& wording = wordingOf(change_.param);
    const auto addLine = [this](const std::string& text) {
        Label* line = DrawManager::getInstance()->createLabel(text, 22, kTextColor, TextHAlignment::LEFT, kFontFile);
        line->setAnchorPoint(Anchor::kTopLeft);
        addSprite(line);
        return line;
    };
    // The amount is positive for both, so the sign depends on the parameter: 30 after a change of
    // 5 was 25 for LOVE but 35 for RUVO.
    const int oldValue = change_.newValue + (change_.param == CHANGE_LOVE ? -change_.amount : change_.amount);
    Label* after = addLine(formatText(wording.value, change_.newValue) + (change_.atLimit ? wording.limitMark : ""));
    Label* before = addLine(formatText(wording.value, oldValue));
    // Both lines share this left edge, which centres the new value on the arrow: an arrow at 180
    // and a width of 100 give 130.
    const float left = arrowPlace.x - after->getContentSize().width / 2;
    after->setPosition(left, arrowPlace.y - 30);
    before->setPosition(left, arrowPlace.y + 58);
}

void LoveRuvoResultDialog::addGauge(CharacterData* character, Vec2 place) {
    const RefPtr<ChartParamDetail> gauge =
        ChartParamDetail::create(change_.param, character, ChartManager::BEING_CONQUERED, false, true);
    if (!gauge) return;
    gauge->setAnchorPoint(Anchor::kMiddle);
    gauge->setPosition(place);
    // The gauge rests until the dialog has finished appearing. The callback holds a reference of
    // its own, so the gauge still exists when it is started.
    gauge->unscheduleUpdate();
    addSprite(gauge);
    addAppearEndCallback([gauge] { gauge->scheduleUpdate(); });
}
