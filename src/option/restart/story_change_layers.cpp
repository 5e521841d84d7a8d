/*
 * Lets the player start the story over, from a page in the options or a dialog after an ending.
 * The base class sets the order: layout first, then the texts and buttons each subclass supplies.
 * The decide button of either leads to a confirmation, then to the server request, and success
 * returns to the title. A third dialog only explains what is lost and what stays.
 */
#include "option/restart/story_change_layers.h"

#include "game_ui/screen_request.h"
#include "net/requests.h"
#include "option/page_change.h"
#include "rules/sub_code.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/dialog.h"
#include "ui/placing.h"

namespace {

constexpr int kShadePercent = 40;

constexpr const char* kWhatIsLost = "・ストーリーの進行状況\n・心略図の情報\n　(LOVE度、RUVO度、心略ミッション)\n"
                                    "・LOVEとRUVOの魔法、チャンスのカケラ";
// A std::string, so that each screen can put its own first lines in front with +.
const std::string kCollectionStays = "・コレクション\n　(獲得済のストーリー、ネタカード\n　 スチル、お客さん図鑑)";

} // namespace

bool StoryChangeBaseLayer::init(STORY_CHANGE_LAYER_TYPE type) {
    // The texts and buttons go into the loaded layout, so nothing follows if it fails. The hooks
    // are virtual and are called from init, not from a constructor, where the subclass's versions
    // would not run.
    if (!initLayout(type)) return false;
    initLaterAddNode();
    createButton();
    return true;
}

bool StoryChangeBaseLayer::initLayout(STORY_CHANGE_LAYER_TYPE type) {
    switch (type) {
    // The top type skips the popup's init, as it is a page; the default case serves the caption
    // dialog.
    case STORY_CHANGE_TOP: return PageLayer::init("image/ui/StoryChange/StoryChangeTop.xml", kShadePercent);
    case STORY_CHANGE_AFTER_END: return PopupLayer::init("image/ui/StoryChange/StoryStartDialog1.xml", kShadePercent);
    default: return PopupLayer::init("image/ui/StoryChange/StoryStartDialog2.xml", kShadePercent);
    }
}

void StoryChangeBaseLayer::fillPanels(const char* name, const std::function<void(Node*)>& fill) {
    // Each state that has the panel gets its own copy of the text, so `fill` may run several times
    // and must create new nodes each time. A state without the panel is passed over.
    for (const char* state : LayoutState::kAll) {
        if (Node* panel = actor_->getNode(state)->getCCNode(name)) fill(panel);
    }
}

void StoryChangeBaseLayer::showConfirmDialog() {
    Dialog* dialog = Dialog::create("新しくストーリーを始めます。\n本当によろしいですか？", DIALOG_OK_CANCEL);
    if (!dialog) return;
    dialog->setRightButtonImg("b_zerokara_red_n.png", "b_zerokara_off.png");
    // Only the OK button sends the request; any other answer leaves the story as it is.
    dialog->buttonCallback = [this](Dialog::BUTTONTYPE button) {
        if (button == Dialog::YES_OK) sendStartNewGameAPI();
    };
    addChild(dialog);
}

// Everything else comes anew with the next login.
void StoryChangeBaseLayer::sendStartNewGameAPI() {
    WebApi* request = StartNewGameAPI::create();
    // Success goes straight to the title. A refusal by the server keeps its own sub code; any
    // other failure has its code replaced by the one for the title, while its message stays.
    ScreenRequest(this, request)
        .store([](const json11::Json&) { EnviromentUtils::returnToTitle(true); })
        .showFailureWith([request](const ScreenRequest::Failure& failure) {
            // Without an answer it may have begun: the title finds out.
            const long subCode = request->wasRefused() ? failure.subCode : SubCode::kToTitle;
            ScreenRequest::showFailure({failure.message, subCode});
        })
        .send();
}

void StoryChangeTopLayer::initLaterAddNode() {
    const std::string whatStays = "・チャリン、ジェム、アイテム\n・キャラバン\n" + kCollectionStays;
    addLabel(kWhatIsLost, 24, kTextColor, Anchor::kBottomLeft, Vec2(50, 626), 35);
    addLabel(whatStays, 24, kTextColor, Anchor::kBottomLeft, Vec2(50, 336), 30);
}

void StoryChangeTopLayer::createButton() {
    addButton("b_modoru_m_set", BUTTON_CANCEL, [this] { onCancelClicked(); });
    addButton("b_zerokara_set", BUTTON_DECIDE, [this] { onStoryChangeClicked(); });
}

// This page was opened by openPage(), so it leaves by closePage(), which gives the options their
// caption and footer back. The two dialogs use close() instead.
void StoryChangeTopLayer::onCancelClicked() { closePage(this); }

void StoryChangeAfterEndLayer::initLaterAddNode() {
    fillPanels("txtbox", [](Node* box) {
        const Vec2 middle(box->getContentSize().width / 2, box->getContentSize().height / 2);
        Label* hint = placeLabel(box, "「はじめから」を選択すると\n新しくストーリーが始まるリン！", 18, kTextColor,
                                 Anchor::kMiddle, middle);
        hint->setHorizontalAlignment(TextHAlignment::LEFT);
        hint->setLineHeight(35);
    });
}

void StoryChangeAfterEndLayer::createButton() {
    addButton("b_modoru_m_set", BUTTON_CLOSE, [this] { onCancelClicked(); });
    addButton("b_newstart_set", BUTTON_DETAIL, [this] { onCaptionClicked(); });
    addButton("b_zerokara_set", BUTTON_DECIDE, [this] { onStoryChangeClicked(); });
}

// The caption dialog lies on top of this one, which is still there when it closes.
void StoryChangeAfterEndLayer::onCaptionClicked() { addChild(StoryChangeDataCaptionDialog::create()); }

void StoryChangeDataCaptionDialog::initLaterAddNode() {
    fillPanels("puw_mm", [](Node* panel) {
        // Both texts hang from the panel's top edge: in a panel 600 high they would start at 520
        // and 320.
        const float top = panel->getContentSize().height;
        const std::string whatStays = "・チャリン、ジェム、アイテム、キャラバン\n" + kCollectionStays;
        placeLabel(panel, kWhatIsLost, 24, kTextColor, Anchor::kTopLeft, Vec2(20, top - 80))->setLineHeight(38);
        placeLabel(panel, whatStays, 24, kTextColor, Anchor::kTopLeft, Vec2(20, top - 280))->setLineHeight(38);
    });
}

void StoryChangeDataCaptionDialog::createButton() {
    addButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { onCloseButtonClicked(); });
}
