#include "option/name_set_top_layer.h"

#include "data/records/player.h"
#include "engine/engine.h"
#include "net/requests.h"
#include "resource/audio_manager.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

namespace {

constexpr Color3B kNameColor{190, 179, 194};
constexpr Color3B kNoteColor{133, 82, 186};

} // namespace

bool NameSetTopLayer::init(std::function<void()> finished) {
    if (!PopupLayer::init("image/ui/NameSet/NameSetTop.xml")) return false;
    finished_ = std::move(finished);
    addButton("panel_usercode_1", BUTTON_SILENT, [this] { onUserInputClicked(); });
    addButton("panel_usercode_2", BUTTON_SILENT, [this] { onNameInputClicked(); });
    addButton("b_ok_l_set", BUTTON_DECIDE, [this] { onOKClicked(); });

    const std::string& heroName = UserData::getInstance()->userName;
    user_.text = UserAccInfoData::getInstance()->getUserName();
    hero_.text = heroName.empty() ? "ミレ" : heroName;
    showName(user_, Vec2(120, 436), "※お問い合わせ等で使用します", Vec2(110, 441));
    showName(hero_, Vec2(120, 281), "※ストーリー内で呼ばれる名前です", Vec2(110, 281));
    addLabel("※後から変更可能です", 22, kNoteColor, Vec2(0, 1), Vec2(200, 211), 22);
    return true;
}

void NameSetTopLayer::showName(Name& name, Vec2 position, const std::string& hint, Vec2 hintPosition) {
    static constexpr float kLift = 13; // the font leaves no room below its letters: the name would touch the hint
    name.label = addLabel(name.text, 26, kNameColor, Vec2(0, 0), position + Vec2(0, kLift));
    addLabel(hint, 24, kTextColor, Vec2(0, 1), hintPosition, 22);
}

// ---- typing -----------------------------------------------------------------------------------------------------

void NameSetTopLayer::openKeyboard(const Name& name) {
    auto* keyboard = XKeyboardLayer::create(name.text, name.maxLength, this, false);
    keyboard->setTag(name.tag);
    addChild(keyboard);
}

void NameSetTopLayer::editBoxReturn(XEditBox* box, XKeyboardLayer* keyboard) {
    for (Name* name : {&user_, &hero_}) {
        if (name->tag != keyboard->getTag()) continue;
        name->text = EnviromentUtils::trimmingUserNameSpace(box->getText());
        name->label->setString(name->text);
        check(*name, true);
    }
}

bool NameSetTopLayer::check(const Name& name, bool withSound) {
    const NAME_INPUT_TYPE verdict = EnviromentUtils::checkUserName(name.text, 1, name.maxLength);
    if (verdict == NAME_OK) return true;
    if (withSound) AudioManager::getInstance()->playSe(SE_REFUSED);
    EnviromentUtils::showModalDialogWithMessage(EnviromentUtils::getUserNameFraudErrorMessage(verdict), nullptr,
                                                getLocalZOrder());
    return false;
}

// ---- saving -----------------------------------------------------------------------------------------------------

void NameSetTopLayer::saveNameSetConf() {
    if (!check(user_, true)) return;
    NameResultDialog* dialog = NameResultDialog::create(user_.text, hero_.text);
    if (!dialog) return;
    dialog->setModalMode(true);
    dialog->buttonCallback = [self = RefPtr<NameSetTopLayer>(this)](Dialog::BUTTONTYPE button) {
        // The answer to an earlier question may have closed the page meanwhile.
        if (button == Dialog::YES_OK && self->isRunning()) self->saveNameSet();
    };
    Director::getInstance()->getRunningScene()->addChild(dialog, getLocalZOrder());
}

void NameSetTopLayer::saveNameSet() {
    if (!check(hero_, false) || !check(user_, false)) return;
    const RefPtr<NameSetTopLayer> self = this;
    auto* request = SetNameAPI::create(hero_.text, user_.text);
    request->setErrorMsgHandler([](long, std::string, long) {
        EnviromentUtils::showModalDialogWithMessage("名前登録に失敗しました。", nullptr, 0);
    });
    request->setJsonResponseHandler([self](json11::Json) {
        if (!self->isRunning()) return; // an impatient player may have confirmed twice
        if (self->finished_) self->finished_();
        self->removeFromParent();
    });
    request->send();
}

bool NameResultDialog::init(const std::string& userName, const std::string& heroName) {
    if (!Dialog::init("", DIALOG_OK_CANCEL, TextHAlignment::CENTER, true, kTextColor)) return false;
    static constexpr float kAboveButtons = 56; // the dialog's buttons reach up to 148
    const auto add = [this](const std::string& text, float x, float y) {
        Label* label =
            DrawManager::getInstance()->createLabelWithTag(text, 22, kTextColor, TextHAlignment::LEFT, kFontFile);
        label->setAnchorPoint(Vec2(0, 1));
        label->setPosition(x, y + kAboveButtons);
        addSprite(label);
    };
    add("ユーザー名：<color=F73170>" + userName + "</color>", 118, 310);
    add("主人公名：<color=F73170>" + heroName + "</color>", 140, 280);
    add("でよろしいですか？\n<color=8552BA>※後から変更可能です</color>", 150, 200);
    return true;
}
