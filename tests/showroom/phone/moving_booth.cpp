/*
 * Moves a player's account between devices: one button asks for a code, another opens a keyboard
 * to enter one. The answers don't come back from those calls but through the adapter, whose
 * handlers write them on the board.
 */
#include "engine/engine.h"
#include "net/sdk/pellora_zymo3_manager.h"
#include "net/web_api.h"
#include "tests/showroom/phone/booth.h"
#include "tests/showroom/phone/booths.h"
#include "ui/enviroment_utils.h"
#include "ui/input/x_keyboard_layer.h"

namespace {

constexpr int kCodeLength = 12;

class MovingBooth : public Booth, public XKeyboardDelegate {
public:
    // The handlers hold a bare pointer to this booth, so the manager must let go of the adapter
    // before the booth is gone.
    ~MovingBooth() override { PelloraZymo3Manager::getSharedInstance()->removeAdapter(adapter_); }

    bool init() override {
        if (!build("引き継ぎ", "前の端末でコードを発行して、\n新しい端末で入力します。")) return false;
        addButton("コードを発行する", [] { WebApi::getZymo3CoreInstance()->applicationDataMove(); });
        addButton("コードを入力する", [this] { addChild(XKeyboardLayer::create("", kCodeLength, this, false), 1); });
        addButton("タイトルへ", [] { EnviromentUtils::returnToTitle(true); });

        adapter_->moveCode = [this](const char* code, const char* expiry) {
            // The expiry is printed first, although the handler gets it second.
            say(formatText("有効期限 %s\nコード：%s", expiry, code));
        };
        adapter_->moveCompleted = [this] { say("引き継ぎました。"); };
        // The code is shown in hexadecimal: 255 would read ff.
        adapter_->coreError = [this](long code) { say(formatText("できませんでした。\nエラーコード: %lx", code)); };
        PelloraZymo3Manager::getSharedInstance()->addAdapter(adapter_);
        return true;
    }

    void editBoxReturn(XEditBox* box, XKeyboardLayer*) override {
        say("コードを確かめています。");
        WebApi::getZymo3CoreInstance()->applicationMigrationcode(box->getText());
    }

private:
    RefPtr<Zymo3CallbackAdapter> adapter_ = Zymo3CallbackAdapter::create();
};

} // namespace

Scene* Booths::createMoving() { return Booth::createScene<MovingBooth>("MovingBooth"); }
