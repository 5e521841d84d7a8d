/*
 * Puts up a hall of buttons that open dialogs, popups, pages and a download, with one label below
 * that shows the latest answer. Some buttons build their layer directly and get the result through
 * a callback that writes to the label. Others only dispatch an event with pointers to local values
 * and leave the display to whoever listens. The scene adds the button layer at its back level, and
 * the layer adds popups to its own parent, so it must be attached before a button is pressed.
 */
#include "tests/showroom/hall_scene.h"

#include "app/base_scene.h"
#include "app/base_ui_controller.h"
#include "app/download_layers.h"
#include "resource/event_names.h"
#include "rules/tutorial_step.h"
#include "tests/showroom/pages.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/event_custom_ex.h"
#include "ui/layers/dialog.h"
#include "ui/layers/popup_layer.h"
#include "ui/look.h"

namespace {

constexpr const char* kLongMessage = "キャラバンは花の国を出て、雪の峠へ向かいます。\n"
                                     "道中では<color=F73170>めずらしいお客さま</color>に出会えるかもしれません。"
                                     "お店を増やして、にぎやかに迎えましょう。\n\n"
                                     "<color=8552BA>※峠をこえるまで、街へは戻れません。</color>\n\n"
                                     "出発しますか？";

// Declaring an init with a callback hides the inherited overloads, so the using declaration brings
// them back into view.
class GreetingPopup : public PopupLayer {
public:
    bool init(std::function<void()> closed) {
        if (!PopupLayer::init("image/ui/Showroom/Popup.xml")) return false;
        addLabel("ようこそリン！", 34, kTextColor, Anchor::kMiddle, Vec2(320, 660));
        addLabel("文字も絵も、窓といっしょに動きます。", 24, kTextColor, Anchor::kMiddle, Vec2(320, 570));
        // `closed` is copied into the lambda because the parameter is gone by the time the button
        // is pressed.
        addButton("b_tojiru_l_set", BUTTON_CLOSE, [this, closed] { close(closed); });
        return true;
    }
    using PopupLayer::init;
};

// The doors, and below them what came of the last one.
class Doors : public BaseLayer {
public:
    // The checks stop at the first failure, so the layout is not played on a layer whose base init
    // failed, and no label or button is added after either failure.
    bool init() override {
        if (!BaseLayer::init() || !playLayout("image/ui/Showroom/Hall.xml")) return false;
        // The label is created before the buttons because nearly all of their outcomes are written
        // to it through answer().
        answer_ = DrawManager::getInstance()->createLabel("どれを見ますか？", 26, kTextColor, TextHAlignment::CENTER,
                                                          kFontFile);
        answer_->setPosition(320, 260);
        addChild(answer_);

        addButton("b_yesno_set", BUTTON_OPEN, [this] { ask(Dialog::create("旅に出ますか？", DIALOG_YES_NO)); });
        addButton("b_message_set", BUTTON_OPEN, [this] { sendMessage(); });
        addButton("b_titled_set", BUTTON_OPEN, [this] { sendTitledMessage(); });
        addButton("b_long_set", BUTTON_OPEN, [this] { askAtLength(); });
        addButton("b_pictures_set", BUTTON_OPEN, [this] { askWithPictures(); });
        addButton("b_error_set", BUTTON_OPEN, [this] { sendError(); });
        // This door and the next only dispatch an event and pass no callback, so the label keeps
        // its earlier text.
        addButton("b_jem_set", BUTTON_OPEN,
                  [this] { getEventDispatcher()->dispatchCustomEvent(Events::kJemShortageDialog); });
        addButton("b_charin_set", BUTTON_OPEN,
                  [this] { getEventDispatcher()->dispatchCustomEvent(Events::kCharinShortageDialog); });
        addButton("b_popup_set", BUTTON_OPEN,
                  [this] { show(createObject<GreetingPopup>([this] { answer("またね"); })); });
        addButton("b_loading_set", BUTTON_OPEN, [this] { download(); });
        addButton("b_list_set", BUTTON_OPEN, [] { ShowroomPages::openList(); });
        addButton("b_settings_set", BUTTON_OPEN, [] { ShowroomPages::openSettings(); });
        return true;
    }

private:
    void answer(const std::string& text) { answer_->setString("答え：" + text); }
    // Popups become siblings of this layer. As its children they would be drawn at this layer's
    // own level, kBackZ, whatever z-order they were given, and could end up beneath other parts of
    // the screen.
    void show(Node* popup) { getParent()->addChild(popup, BaseScene::kPopupZ); }

    // The label shows dots until a button is chosen, so an old answer is not mistaken for the new
    // one. The callback is set before the dialog is shown. YES_OK stands for agreement in both
    // yes/no and OK/cancel dialogs, and any other button counts as a no.
    void ask(Dialog* dialog) {
        answer("……");
        dialog->buttonCallback = [this](Dialog::BUTTONTYPE button) {
            answer(button == Dialog::YES_OK ? "はい" : "いいえ");
        };
        show(dialog);
    }

    void askAtLength() {
        ask(Dialog::createWithTitle("雪の峠", kLongMessage, DIALOG_OK_CANCEL, TextHAlignment::LEFT, true, kTextColor,
                                    kTextColor));
    }

    void askWithPictures() {
        Dialog* dialog = Dialog::create("チャリンを集めに行きますか？", DIALOG_OK_CANCEL);
        dialog->setRightButtonImg("b_tocvn_n.png", "b_tocvn_off.png");
        dialog->setMessageOffsetY(-50);
        Sprite* coin = Sprite::createWithSpriteFrameName("parts_charin.png");
        coin->setScale(0.5f);
        // The position is relative to the dialog, so half of its width centers the coin whatever
        // the dialog's size.
        coin->setPosition(dialog->getDialogSize().width / 2, 310);
        dialog->addSprite(coin);
        ask(dialog);
    }

    // The listeners run inside the dispatch call, so passing the address of a local value works
    // here. A listener that needs the text later has to copy it.
    void sendMessage() {
        Value message("プレゼントを受け取りました。");
        getEventDispatcher()->dispatchCustomEvent(Events::kCommonMessageDialog, &message);
    }

    void sendTitledMessage() {
        Value title("おしらせ"), message("新しいお話が届いています。\n<color=F73170>ストーリー</color>から読めます。");
        // Two values have to travel with one event, so each is stored under its own key, and the
        // listener must read them by the same keys.
        EventCustomEx event(Events::kCommonMessageDialogWithTitle);
        event.setUserData(&title, Events::kTitle);
        event.setUserData(&message, Events::kMsg);
        getEventDispatcher()->dispatchEvent(&event);
    }

    void sendError() {
        Value message("通信に失敗しました。\nもう一度お試しください。"), code(0);
        // The event carries a pointer to this local function object. A dialog that offers the
        // retry after the dispatch has returned must hold its own copy of it.
        std::function<void()> retry = [this] { answer("もう一度"); };
        EventCustomEx event(Events::kErrorMessageDialog);
        event.setUserData(&message, Events::kMsg);
        event.setUserData(&code, Events::kCode);
        event.setUserData(&retry, Events::kCallback);
        getEventDispatcher()->dispatchEvent(&event);
    }

    void download() {
        const std::vector<std::string> voices = {"sound/ash.cpk", "sound/fin.cpk"};
        // The layer goes on the running scene rather than on this layer. Its callback clears the
        // loading layers after a failure as well as after a success.
        Director::getInstance()->getRunningScene()->addChild(DownLoadLayer::create(voices, [this](bool ok) {
            answer(ok ? "受け取りました" : "受け取れません");
            LoadingLayer::removeAll();
        }));
    }

    HeldSheet sheet_{"image/ui/showroom.plist"};
    RefPtr<Label> answer_;
};

class Hall : public BaseScene {
public:
    SCENE_TYPE getSceneType() const override { return SCENE_OPTION; }

    void initializeOnEnter() override {
        BaseScene::initializeOnEnter();
        controller_->setTutorialStep(STEP_LAST);
        controller_->setHeaderText("ショールーム");
        addChild(createObject<Doors>(), kBackZ);
    }

    // The header shows which of the two callbacks ran last. After a trip to the background it
    // keeps the foreground greeting, since neither callback restores the first title.
    void enterBackground(EventCustom*) override { controller_->setHeaderText("おやすみ"); }
    void enterForeground(EventCustom*) override { controller_->setHeaderText("おかえり"); }
};

} // namespace

Scene* HallScene::createScene() { return Scene::createWithScreen(createObject<Hall>(), "HallScene"); }
