/*
 * Moves an account to this device in two popups over the title. The first takes a code, checks its
 * length on the spot and asks the server whose it is; the reply makes it fade out and hand the
 * names and the code to the second. That one has the SDK core carry out the move once the player
 * agrees, then clears what the device knew and returns to the title. Both start hidden, fade in
 * when their layout has loaded, and leave their parent only after fading out.
 */
#include "option/migration/model_change_popups.h"

#include "engine/engine.h"
#include "game_ui/screen_request.h"
#include "manager/game_state_link.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "platform/settings.h"
#include "resource/audio_manager.h"
#include "resource/setting_keys.h"
#include "ui/placing.h"
#include "ui/screens.h"

namespace {

constexpr int kShadePercent = 50;
constexpr int kPopupZ = 1000;
constexpr size_t kCodeLength = 12;

// What is wrong with a code at first sight; null when nothing is.
const char* localCheck(const std::string& code) {
    // Null means the code may be sent. An empty code and one of 11 characters each get their own
    // message; 12 characters pass, and the field takes no more than that.
    if (code.empty()) return "引き継ぎコードを入力してください。";
    return code.size() < kCodeLength ? "引き継ぎコードに誤りがあります。\n入力し直してください。" : nullptr;
}

} // namespace

bool ModelChangePopUp::initWithLayout(const std::string& layout) {
    if (!initHidden(layout, kShadePercent)) return false;
    appearPopUp();
    return true;
}

void ModelChangePopUp::closePopUp() {
    // The popup stays a child until the fade has ended. Removing it may destroy it, so nothing may
    // follow in that callback.
    disappearPopUp([this] { removeFromParent(); });
}

// ---- the code ---------------------------------------------------------------------------------------------------

bool ModelChangeExePopUp::init() {
    if (!initWithLayout("image/ui/ModelChange/ModelChangeExe.xml")) return false;
    addLabel("データ引き継ぎコードを入力してください。", 26, kTextColor, Anchor::kBottom, Vec2(320, 676));
    addLabel("※引き継ぎコードは\nホーム内の「オプション」＞「機種引き継ぎ登録」から\n発行できます。", 20, kTextColor,
             Anchor::kBottom, Vec2(320, 556));
    addCodeField();
    addButton("b_hikitugi_set", BUTTON_DECIDE, [this] { onCheckBtnClicked(); });
    addButton("b_cancel_set", BUTTON_CANCEL, [this] { onCancelBtnClicked(); });
    return true;
}

void ModelChangeExePopUp::addCodeField() {
    codeField_ = EditBox::create(Size(400, 50), NineSliceSprite::createWithSpriteFrameName("karalayer.png"));
    codeField_->setName("code_field");
    codeField_->setFont(kFontFile, 26);
    codeField_->setFontColor(kBlack);
    codeField_->setPlaceHolder("引き継ぎコードを入力");
    codeField_->setPlaceholderFont(kFontFile, 26);
    codeField_->setPlaceholderFontColor(kLightGrey);
    codeField_->setMaxLength(kCodeLength);
    codeField_->setReturnType(EditBox::ReturnType::DONE);
    codeField_->setInputMode(EditBox::InputMode::NUMERIC);
    codeField_->setAnchorPoint(Anchor::kTopLeft);
    codeField_->setPosition(120, 523);
    content_->addChild(codeField_);
}

void ModelChangeExePopUp::onCheckBtnClicked() {
    AudioManager::getInstance()->playSe(SE_REFUSED);
    // Editing ends before the text is read, so the code comes from a field that is no longer being
    // typed in.
    codeField_->endEditing();
    const std::string code = codeField_->getText();
    // A code that fails here stays in the field to be corrected. Only one that has been sent is
    // cleared, and the request works with its own copy.
    if (const char* fault = localCheck(code)) {
        return EnviromentUtils::showModalDialogWithMessage(fault, nullptr, getLocalZOrder());
    }
    askWhoseItIs(code);
    codeField_->setText("");
}

void ModelChangeExePopUp::askWhoseItIs(const std::string& code) {
    ScreenRequest(this, GetMigrationUserInfoAPI::create(code))
        .onReply([this, code](const json11::Json& reply) {
            // The fade ends after the reply handler has returned, so the reply and the code are
            // copied into this callback; references to them would dangle by then.
            disappearPopUp([=, this] {
                // The reply's "name" is the hero's and "playerName" the user's, in the order that
                // create takes them. A field that is missing or no string gives an empty name.
                auto* account = ModelChangeCheckPopUp::create(reply["name"].string_value(),
                                                              reply["playerName"].string_value(), code);
                // The next popup goes to the scene and not to this one, which is about to leave.
                Director::getInstance()->getRunningScene()->addChild(account, kPopupZ);
                removeFromParent();
            });
        })
        .showFailureWith([this](const ScreenRequest::Failure& failure) {
            EnviromentUtils::showModalDialogWithErrorMsg(failure.message, failure.subCode, getLocalZOrder());
        })
        .send();
}

// ---- the account ------------------------------------------------------------------------------------------------

bool ModelChangeCheckPopUp::init(const std::string& heroName, const std::string& userName, const std::string& code) {
    if (!initWithLayout("image/ui/ModelChange/ModelChangeCheck.xml")) return false;
    code_ = code;
    addLabel("以下のデータを引き継ぎます。 \nご確認ください。", 28, kTextColor, Anchor::kBottom, Vec2(320, 616));
    addName("ユーザー名", userName, 496);
    addName("主人公名", heroName, 446);
    addButton("b_hikitugi_set", BUTTON_DECIDE, [this] { onExeBtnClicked(); });
    addButton("b_cancel_set", BUTTON_DECIDE, [this] { onCancelBtnClicked(); });
    return true;
}

void ModelChangeCheckPopUp::addName(const char* title, const std::string& name, float y) {
    // The tag colours only the name; the title before the colon keeps the label's own colour.
    const std::string text = formatText("%s:<color=F73170>%s</color>", title, name.c_str());
    Label* label =
        DrawManager::getInstance()->createLabelWithTag(text, 28, kTextColor, TextHAlignment::LEFT, kFontFile);
    label->setAnchorPoint(Anchor::kBottom);
    label->setPosition(325, y);
    content_->addChild(label);
}

void ModelChangeCheckPopUp::onExeBtnClicked() {
    auto* core = SdkListener::getCore();
    // Without a core nothing happens, and the popup stays as it is.
    if (!core) return;
    // A child of the popup: onMoveCompleted finds it by its type, and after an error it leaves
    // together with the popup.
    addChild(LoadingLayer::create());
    Zymo3CallbackAdapter& answer = sdk_.listenAnew();
    // Both callbacks are in place before the core is asked, so that no answer can come too early
    // to be heard.
    answer.moveCompleted = [this] { onMoveCompleted(); };
    answer.coreError = [this](long) { removeFromParent(); }; // the title hears it too, and tells the player
    core->applicationMigrationcode(code_);
}

// The device belongs to the other account from this moment, so what it knew can't wait for the player's tap.
void ModelChangeCheckPopUp::onMoveCompleted() {
    forgetPlayer();
    // Set after forgetPlayer, so that nothing which that call resets can undo it.
    Settings::get().setBool(SettingKeys::kAgreement, true);

    Stage::remove(getChildByType<LoadingLayer>());
    // The dialog's callback holds the popup, because replacing the scene may drop the last other
    // reference to it before closePopUp is called.
    const auto logInAnew = [self = RefPtr<ModelChangeCheckPopUp>(this)](int) {
        EnviromentUtils::replaceScene(screens().title(true));
        self->closePopUp();
    };
    EnviromentUtils::showModalDialogWithMessage("データの引き継ぎが完了しました。", logInAnew, kPopupZ);
}
