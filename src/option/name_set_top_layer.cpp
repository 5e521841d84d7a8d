/*
 * Asks for both names, has them confirmed in a dialog and sends them to the server. NameFields
 * holds the typed texts throughout, and the dialog only displays them. A successful reply moves
 * the page into the background and calls the function given at creation; a failure shows a message
 * and leaves the page open for another try.
 */
#include "option/name_set_top_layer.h"

#include "engine/engine.h"
#include "game_ui/screen_request.h"
#include "net/requests.h"
#include "ui/afterimage.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

bool NameSetTopLayer::init(std::function<void()> finished) {
    if (!PopupLayer::init("image/ui/NameSet/NameSetTop.xml")) return false;
    finished_ = std::move(finished);
    addButton("panel_usercode_1", BUTTON_SILENT, [this] { onUserInputClicked(); });
    addButton("panel_usercode_2", BUTTON_SILENT, [this] { onNameInputClicked(); });
    addButton("b_ok_l_set", BUTTON_DECIDE, [this] { onOKClicked(); });

    showName(NameFields::kUser, "※お問い合わせ等で使用します", 441);
    showName(NameFields::kHero, "※ストーリー内で呼ばれる名前です", 281);
    addLabel("※後から変更可能です", 22, kViolet, Anchor::kTopLeft, Vec2(200, 211), 22);
    return true;
}

void NameSetTopLayer::showName(NameFields::Field field, const std::string& hint, float hintTop) {
    static constexpr float kNameAboveHint = 16; // its field reaches below its letters
    // The hint hangs down from hintTop and the name stands 16 above it. For the user name that
    // puts the hint's top at 441 and the name's foot at 457.
    names_.show(field, content_, Vec2(120, hintTop + kNameAboveHint));
    addLabel(hint, 24, kTextColor, Anchor::kTopLeft, Vec2(110, hintTop), 22);
}

// ---- saving -----------------------------------------------------------------------------------------------------

void NameSetTopLayer::saveNameSetConf() {
    if (!names_.check(NameFields::kUser, true)) return;
    NameResultDialog* dialog =
        NameResultDialog::create(names_.getText(NameFields::kUser), names_.getText(NameFields::kHero));
    if (!dialog) return;
    dialog->setModalMode(true);
    // The dialog belongs to the scene, so its callback keeps the page alive by itself. Any button
    // but YES_OK leaves the page as it was.
    dialog->buttonCallback = [self = RefPtr<NameSetTopLayer>(this)](Dialog::BUTTONTYPE button) {
        if (button == Dialog::YES_OK) self->saveNameSet();
    };
    Director::getInstance()->getRunningScene()->addChild(dialog, getLocalZOrder());
}

void NameSetTopLayer::saveNameSet() {
    // The hero's name is checked first, and the user's only if that passes, so no more than one
    // message opens.
    if (!names_.checkBoth()) return;
    const auto showFailure = [](const ScreenRequest::Failure&) {
        EnviromentUtils::showModalDialogWithMessage("名前登録に失敗しました。", nullptr, 0);
    };
    // The hero's name goes first here, while the dialog takes the user's first. Both are strings,
    // so the compiler wouldn't notice a swap.
    ScreenRequest(this, SetNameAPI::create(names_.getText(NameFields::kHero), names_.getText(NameFields::kUser)))
        .onReply([this](const json11::Json&) { finish(); })
        .showFailureWith(showFailure)
        .send();
}

// The page stays behind the shade of the loading layer that asked for it, and leaves with that.
void NameSetTopLayer::finish() {
    constexpr int kBehindShade = -1;
    Afterimage::show();
    // The page is moved back before finished_ runs, since that call may already put something else
    // on the screen.
    setLocalZOrder(kBehindShade);
    if (finished_) finished_();
}

bool NameResultDialog::init(const std::string& userName, const std::string& heroName) {
    if (!Dialog::init("", DIALOG_OK_CANCEL, TextHAlignment::CENTER, true, kTextColor)) return false;
    static constexpr float kAboveButtons = 56; // the dialog's buttons reach up to 148
    const auto add = [this](const std::string& text, float x, float y) {
        Label* label =
            DrawManager::getInstance()->createLabelWithTag(text, 22, kTextColor, TextHAlignment::LEFT, kFontFile);
        label->setAnchorPoint(Anchor::kTopLeft);
        // The heights below count from above the buttons: 310, 280 and 200 become 366, 336 and
        // 256.
        label->setPosition(x, y + kAboveButtons);
        addSprite(label);
    };
    add("ユーザー名：<color=F73170>" + userName + "</color>", 118, 310);
    add("主人公名：<color=F73170>" + heroName + "</color>", 140, 280);
    add("でよろしいですか？\n<color=8552BA>※後から変更可能です</color>", 150, 200);
    return true;
}
