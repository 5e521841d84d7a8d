/*
 * Asks the SDK core for a transfer code and shows it with its expiry date. The page opens with the
 * code's parts hidden; the first code reveals them and creates the labels, and a later one only
 * changes their text. A loading layer covers the page from the request until either callback
 * answers.
 */
#include "option/migration/model_change_set_layer.h"

#include "manager/stage.h"
#include "option/page_change.h"
#include "ui/placing.h"

namespace {
constexpr int kShadePercent = 50;
constexpr const char* kCodeParts[] = {"txt2_hikitugicode", "panel_usercode", "note_lost", "note_system"};
}

bool ModelChangeSetLayer::init() {
    if (!PageLayer::init("image/ui/ModelChange/ModelChangeSet.xml", kShadePercent)) return false;
    for (const char* part : kCodeParts) mainNode_->setVisible(part, false);
    addLabel("設定して表示されたコードを新しい端末に\n入力することでプレイを引き継ぐことが出来ます。", 20, kTextColor,
             Anchor::kBottomLeft, Vec2(40, 856), 30);
    addButton("b_settei_set", BUTTON_DECIDE, [this] { onModelChangeClicked(); });
    addButton("b_modoru_s_set", BUTTON_CLOSE, [this] { onCloseClicked(); });
    return true;
}

void ModelChangeSetLayer::onModelChangeClicked() {
    auto* core = SdkListener::getCore();
    if (!core) return;
    Zymo3CallbackAdapter& answer = sdk_.listenAnew();
    answer.moveCode = [this](const char* code, const char* expiryDate) {
        connectingUnLock();
        setModelChangeCode(code, expiryDate);
    };
    answer.coreError = [this](long) { connectingUnLock(); };
    // The lock comes before the request and after the callbacks. If the core answered within the
    // call itself, the unlock would still find the loading layer, and none would be left behind.
    connectingLock();
    core->applicationDataMove();
}

void ModelChangeSetLayer::onCloseClicked() { closePage(this); }

void ModelChangeSetLayer::connectingLock() {
    // One layer at a time: a second one would overwrite the pointer, and the first could no longer
    // be removed.
    if (loadingLayer_) return;
    loadingLayer_ = LoadingLayer::create();
    addChild(loadingLayer_);
}

// The member is emptied in the same step, so that the next request can lock again.
void ModelChangeSetLayer::connectingUnLock() { Stage::remove(std::exchange(loadingLayer_, nullptr)); }

void ModelChangeSetLayer::setModelChangeCode(const char* code, const char* expiryDate) {
    // Both texts become std::string here, so neither pointer may be null.
    showModeChangeCode(code, expiryDate);
    showSuccessDialog();
}

void ModelChangeSetLayer::showModeChangeCode(const std::string& code, const std::string& expiryDate) {
    // code_ also tells whether the parts are already shown. Without this test every new code would
    // lay another set of labels and notes over the last.
    if (!code_) {
        for (const char* part : kCodeParts) mainNode_->setVisible(part, true);
        mainNode_->setVisible("moving", false);
        code_ = addLabel("", 28, kTextColor, Anchor::kBottom, Vec2(320, 513));
        code_->setName("migration_code");
        expiry_ = addLabel("", 22, kPink, Anchor::kBottom, Vec2(320, 456));
        addNote("機種の破損などで引き継ぎコードが新しく発行できない場合は、\n"
                "最後に設定した引き継ぎコードをお問い合わせフォームから\nご連絡ください。",
                kTextColor, 336);
        addNote("引き継ぎ先の端末のOSが、現在ご使用中の端末のOSと異なる\n場合、ジェムの引き継ぎができません。\n"
                "（例）iphoneからandroidへ、もしくはandroidから\niphoneへ引き継ぐ場合",
                kPink, 156);
    }
    code_->setString(code);
    expiry_->setString("有効期限 " + expiryDate);
}

// Their lines are as wide as the screen, and would run over the page's frame. They begin where the explanation does.
void ModelChangeSetLayer::addNote(const char* text, Color3B color, float y) {
    static constexpr float kScale = 0.9f;
    // Scaling works from the anchor at the lower left, so the left edge stays at 40 while letters
    // of size 22 shrink to 19.8.
    addLabel(text, 22, color, Anchor::kBottomLeft, Vec2(40, y), 32)->setScale(kScale);
}

void ModelChangeSetLayer::showSuccessDialog() {
    EnviromentUtils::showModalDialogWithMessage(
        "引き継ぎ登録が完了しました。\n \n引き継ぎコードは大切に保管し、\n有効期限内に引き継ぎを完了させて下さい。\n",
        nullptr, 0);
}
