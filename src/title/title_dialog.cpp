/*
 * Asks for consent to the terms of use in a popup whose buttons come from the layout. The question
 * is answered through `answer_`, handed over as the popup closes: true for agreeing, false for
 * closing. Reading the terms answers nothing, so the dialog still waits afterwards.
 */
#include "title/title_dialog.h"

#include "platform/settings.h"
#include "resource/hosts.h"
#include "resource/setting_keys.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"
#include "ui/screens.h"

bool TitleDialogBase::init(TITLE_DIALOG_TYPE) { return PopupLayer::init("image/ui/Title/TitleDialog1.xml"); }

bool TitleDialog1::init(Answer answer) {
    if (!TitleDialogBase::init(TITLE_DIALOG_TERMS)) return false;
    answer_ = std::move(answer);
    // The menu is made once, together with the lambda, and takes all three buttons.
    const auto addStillButton = [this, menu = createMenu()](const char* name, BUTTON_TYPE type, Handler clicked) {
        mainNode_->makeButton(name, menu, createMenuCallBack(type, std::move(clicked), true), false);
    };
    addStillButton("b_riyoukiyaku_set", BUTTON_OPEN, [this](Ref*) { onShowTermsClicked(); });
    addStillButton("b_kaisi_set", BUTTON_DECIDE, [this](Ref*) { onConTermsClicked(); });
    addStillButton("b_tojiru_l_set", BUTTON_CLOSE, [this](Ref*) { onCloseClicked(); });
    addLabel("「ZELKORA」をプレイするには\n「利用規約」の内容をご確認の上、\n「同意して開始」を押してください。", 26,
             kTextColor, Anchor::kBottom, Vec2(320, 586), 45);
    return true;
}

void TitleDialog1::onShowTermsClicked() {
    Node* terms = screens().help(hosts().help + "/tovaril/help/terms.html", 0);
    EnviromentUtils::transitionLayer(this, nullptr, terms, terms->getLocalZOrder(), true, true, 0, 0.5f, nullptr);
}

void TitleDialog1::onConTermsClicked() {
    // `TitleLoadingLayer::termsProcess` reads this key and doesn't ask again once it is set.
    Settings::get().setBool(SettingKeys::kAgreement, true);
    close([this] { answer_(true); });
}

void TitleDialog1::onCloseClicked() {
    close([this] { answer_(false); });
}
