/*
 * Puts a panel for typing a text into the Director's overlay and hands the text to one of two
 * callbacks. openDialog holds the one dialog that may still answer. The buttons, the return and
 * escape keys and answerXEditTextDialog meet in TextDialog::answer, which posts to the main
 * thread, checks openDialog again there, closes the dialog and only then calls back. Showing a
 * dialog first withdraws the one before it, whose callbacks are then not called.
 */
#include "platform/services/text_dialog.h"

#include "engine/app/director.h"
#include "engine/base/log.h"
#include "engine/base/main_thread.h"
#include "engine/control/edit_box.h"
#include "engine/control/menu.h"
#include "engine/node/label.h"
#include "engine/node/layer.h"
#include "engine/node/shapes.h"
#include "platform/services/panel.h"

#include <algorithm>

namespace {
// Both are 0 but belong to different fields: kPassword is compared with inputFlag, kSeveralLines
// with returnType.
constexpr int kPassword = 0;
constexpr int kSeveralLines = 0;
constexpr float kWidth = 600, kMargin = 24, kLineHeight = 44;
constexpr float kButtonWidth = 220, kButtonHeight = 64;
constexpr float kTop = 1000; // a phone's keyboard would cover the lower half

class TextDialog;
RefPtr<TextDialog> openDialog;

// The return key of one line, and the escape key, answer the dialog.
class Entry : public EditBox {
public:
    static Entry* create(Size size) { return createObject<Entry>(size, nullptr); }
    bool isMultiLine = false;

    void confirm() override;
    void cancel() override;
};

class TextDialog : public Widget, EditBoxDelegate {
public:
    static TextDialog* create(const TextDialogRequest& request, TextDialogAnswer confirmed,
                              TextDialogAnswer cancelled) {
        return createObject<TextDialog>(request, std::move(confirmed), std::move(cancelled));
    }

    bool init(const TextDialogRequest& request, TextDialogAnswer confirmed, TextDialogAnswer cancelled) {
        if (!Widget::init()) return false;
        confirmed_ = std::move(confirmed);
        cancelled_ = std::move(cancelled);
        maxLength_ = request.maxLength;
        // Several lines means at least two, even when maxLines is left at 1.
        const int lines = request.returnType == kSeveralLines ? std::max(request.maxLines, 2) : 1;
        const float entryHeight = lines * kLineHeight + 12;
        // From the bottom: margin, buttons, margin, entry, 40 for the title, margin. One line
        // makes an entry of 44 + 12 = 56 and a panel of 56 + 64 + 40 + 72 = 232.
        const Size size(kWidth, entryHeight + kButtonHeight + 40 + kMargin * 3);

        // Anchored at its top edge, so a taller panel grows downwards from kTop.
        setAnchorPoint(Vec2(0.5f, 1));
        setContentSize(size);
        setPosition(320, kTop);
        setTouchEnabled(true); // what lies behind the panel is not touched through it
        addChild(Panel::create(size, Panel::kPaper), -1);
        addTitle(request.title);
        addEntry(request, Size(kWidth - kMargin * 2, entryHeight), lines > 1);
        addButtons();
        // Needs entry_ and count_, so it comes after addTitle and addEntry. The first text was set
        // before the delegate, so it is counted here.
        showCount();
        return true;
    }
    using Widget::init;

    void begin() { entry_->beginEditing(); }
    void answer(bool confirmed);
    void close() {
        // The delegate goes first, or the end of editing would be reported to a dialog that is
        // closing.
        entry_->setDelegate(nullptr);
        entry_->endEditing();
        removeFromParent();
    }

private:
    void addTitle(const std::string& title) {
        const float y = getContentSize().height - kMargin - 14;
        Label* label = Panel::createText(title, 24);
        label->setAnchorPoint(Vec2(0, 0.5f));
        label->setPosition(kMargin, y);
        addChild(label);
        count_ = Panel::createText("", 20);
        count_->setAnchorPoint(Vec2(1, 0.5f));
        count_->setPosition(kWidth - kMargin, y);
        addChild(count_);
    }
    void addEntry(const TextDialogRequest& request, Size size, bool multiLine) {
        entry_ = Entry::create(size);
        entry_->isMultiLine = multiLine;
        entry_->setMultiLine(multiLine);
        entry_->setFont(Panel::kFont, 30);
        entry_->setFontColor(Panel::kInk);
        entry_->setInputMode(static_cast<EditBox::InputMode>(request.inputMode));
        if (request.inputFlag == kPassword) entry_->setInputFlag(EditBox::InputFlag::PASSWORD);
        entry_->setText(request.text);
        entry_->setMaxLength(request.maxLength);
        entry_->setDelegate(this);
        entry_->setAnchorPoint(Vec2());
        entry_->setPosition(kMargin, kMargin * 2 + kButtonHeight);
        Node* ground = Panel::create(size, Panel::kWhite);
        ground->setPosition(entry_->getPosition());
        addChild(ground);
        addChild(entry_);
    }
    void addButtons() {
        Menu* menu = Menu::create();
        menu->setPosition(0, 0);
        menu->addChild(createButton("キャンセル", "b_text_cancel", kMargin, false));
        menu->addChild(createButton("決定", "b_text_ok", kWidth - kMargin - kButtonWidth, true));
        addChild(menu);
    }
    Node* createButton(const std::string& caption, const std::string& name, float x, bool confirms) {
        const Size size(kButtonWidth, kButtonHeight);
        const Panel::Gloss& gloss = confirms ? Panel::kPink : Panel::kViolet;
        // The plain `this` holds because the button is a descendant of the dialog, and answer()
        // takes a reference of its own.
        auto* button = MenuItemSprite::create(Panel::createButton(size, gloss, false),
                                              Panel::createButton(size, gloss, true),
                                              [this, confirms](Ref*) { answer(confirms); });
        Label* label = Panel::createText(caption, 26);
        label->setColor(Color3B(255, 255, 255));
        label->setPosition(size.width / 2, size.height / 2 + 2);
        button->addChild(label, 1);
        button->setName(name);
        button->setAnchorPoint(Vec2());
        button->setPosition(x, kMargin);
        return button;
    }

    // A tap beside the entry doesn't take the keyboard away while the dialog stands.
    void editBoxEditingDidEnd(EditBox*) override {
        // Looks again when its turn comes: by then the dialog may be closed, or another receiver
        // may have the focus, and neither may lose the keyboard to this entry.
        MainThread::run([self = RefPtr<TextDialog>(this)] {
            if (openDialog == self && !TextInputReceiver::getFocused()) self->begin();
        });
    }
    void editBoxTextChanged(EditBox*, const std::string&) override { showCount(); }
    void showCount() {
        if (maxLength_ <= 0) return;
        const std::string& text = entry_->getText();
        // Counts characters, not bytes: UTF-8 continuation bytes look like 10xxxxxx and are
        // skipped. "あb" has four bytes, two of them continuations, and counts as 2.
        const auto count = std::count_if(text.begin(), text.end(), [](char byte) { return (byte & 0xc0) != 0x80; });
        count_->setString(formatText("%d / %d", int(count), maxLength_));
    }

    TextDialogAnswer confirmed_, cancelled_;
    Entry* entry_ = nullptr;
    Label* count_ = nullptr;
    int maxLength_ = 0;
};

// Later: whoever asked may still be in the call that asked, and is perhaps gone when the answer's turn comes.
void TextDialog::answer(bool confirmed) {
    MainThread::run([self = RefPtr<TextDialog>(this), confirmed] {
        if (openDialog != self) return; // withdrawn, replaced or answered
        // Closed before the callback runs, so the callback may open a new dialog without losing
        // it, and a second queued answer, as after a double tap, finds openDialog changed. `self`
        // keeps the entry and the callbacks alive until the end.
        withdrawXEditTextDialog();
        const std::string text = self->entry_->getText();
        const auto& tell = confirmed ? self->confirmed_ : self->cancelled_;
        if (tell) tell(text);
    });
}

void Entry::confirm() {
    // With several lines the return key belongs to the text, so it can't confirm.
    if (isMultiLine) return insertText("\n");
    if (openDialog) openDialog->answer(true);
}

void Entry::cancel() {
    if (openDialog) openDialog->answer(false);
}
} // namespace

void showXEditTextDialog(const TextDialogRequest& request, TextDialogAnswer confirmed, TextDialogAnswer cancelled) {
    withdrawXEditTextDialog();
    openDialog = TextDialog::create(request, std::move(confirmed), std::move(cancelled));
    Director::getInstance()->getOverlay()->addChild(openDialog);
    // Editing begins only when the dialog stands in the overlay.
    openDialog->begin();
}

void withdrawXEditTextDialog() {
    // openDialog is empty before close() runs, so whatever closing sets off no longer finds an
    // open dialog. The local reference keeps the dialog alive until close() is through.
    if (const RefPtr<TextDialog> dialog = std::exchange(openDialog, nullptr)) dialog->close();
}

bool isXEditTextDialogOpen() { return openDialog != nullptr; }

void answerXEditTextDialog(bool confirmed) {
    // Takes the same delayed way as a button, so the dialog may still count as open when this
    // returns.
    if (openDialog) openDialog->answer(confirmed);
}
