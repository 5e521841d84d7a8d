/*
 * Edits the text of a box in a dialog of the platform. XEditBox is the widget and hands text,
 * limits and modes to its editor, which gathers them in one request; a finished tap sends that
 * request to the dialog. The answer comes back as confirmed or cancelled, becomes the text of the
 * box and is passed on to the delegate. A static pointer tells which editor has the dialog, and a
 * later request takes it over.
 */
#include "ui/input/x_edit_box.h"

#include "engine/node/label.h"
#include "platform/services/text_dialog.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

namespace {

constexpr int kPassword = 0;

// Two hidden labels keep the text measured; what the player sees while editing is the dialog.
class EditBoxImplAndroid : public XEditBoxImpl {
public:
    explicit EditBoxImplAndroid(XEditBox* box) : box_(box) {}
    // The dialog may outlive the box: its answer is not wanted any more.
    ~EditBoxImplAndroid() override {
        // Another box may have the dialog by now, and withdrawing it would end the editing there.
        if (!isEditing()) return;
        asking_ = nullptr;
        withdrawXEditTextDialog();
    }

    bool initWithSize(Size size) override {
        // Has to be set before addLabel(), which works out the text size and position from it.
        size_ = size;
        label_ = addLabel(kWhite);
        placeHolderLabel_ = addLabel(kLightGrey);
        return true;
    }

    // Changes the placeholder as well, so a separate placeholder font has to be set after this
    // one.
    void setFont(const TextFont& font) override {
        applyFont(label_, font);
        applyFont(placeHolderLabel_, font);
    }
    void setPlaceholderFont(const TextFont& font) override { applyFont(placeHolderLabel_, font); }
    void setFontColor(Color3B color) override { label_->setColor(color); }
    void setPlaceholderFontColor(Color3B color) override { placeHolderLabel_->setColor(color); }
    void setInputMode(int mode) override { request_.inputMode = mode; }
    void setInputFlag(int flag) override { request_.inputFlag = flag; }
    void setMaxLength(int length) override { request_.maxLength = length; }
    int getMaxLength() const override { return request_.maxLength; }
    void setReturnType(int type) override { request_.returnType = type; }
    bool isEditing() const override { return asking_ == this; }

    void setText(const std::string& text) override {
        request_.text = text;
        placeHolderLabel_->setVisible(text.empty());
        // The flag is looked at only when a text is set; changing it later leaves the label as it
        // is until the next setText(). The request keeps the real text, and the asterisks go to
        // the label alone.
        const bool hidden = request_.inputFlag == kPassword;
        label_->setString(hidden ? std::string(EnviromentUtils::countCharNumber(text.c_str()), '*') : text);
        // Leaves 5 on either side: in a box 640 wide, the label starts at 5 and is held to a width
        // of 630.
        if (label_->getContentSize().width > size_.width - 10) {
            label_->setDimensions(size_.width - 10, label_->getContentSize().height);
        }
    }
    const std::string& getText() const override { return request_.text; }
    void setPlaceHolder(const std::string& text) override {
        request_.title = text;
        placeHolderLabel_->setString(text);
        if (request_.text.empty()) placeHolderLabel_->setVisible(true);
    }

    void doAnimationWhenKeyboardMove(float, float) override {}
    void closeKeyboard() override {
        // The answer names no box, so without this check it would go to whichever box has the
        // dialog.
        if (isEditing()) answerXEditTextDialog(true);
    }
    void enableReSizeHeight(int minLines, int maxLines) override {
        request_.resizeHeight = true;
        request_.minLines = minLines;
        request_.maxLines = maxLines;
    }
    void unenableReSizeHeight() override {
        request_.resizeHeight = false;
        request_.minLines = request_.maxLines = 0;
    }

    void openKeyboard() override {
        // The delegate hears of it first, so whatever it changes on the box in this call still
        // gets into the request.
        if (auto* delegate = box_->getDelegate()) delegate->editBoxEditingDidBegin(box_);
        // Set before the dialog is shown: an answer that came at once clears it, and setting it
        // afterwards would leave the box marked as editing.
        asking_ = this;
        showXEditTextDialog(
            request_, [this](const std::string& text) { confirmed(text); },
            [this](const std::string& text) { cancelled(text); });
    }

private:
    Label* addLabel(Color3B color) {
        // A box 50 high gets text of size 38 at y 25. The lower limit of 1 is for boxes of height
        // 13 or less, where the subtraction would leave 1, zero or a negative size.
        Label* label = Label::createWithSystemFont("", "", std::max(1.f, size_.height - 12));
        label->setAnchorPoint(Anchor::kLeft);
        label->setPosition(5, size_.height / 2);
        label->setVisible(false);
        label->setColor(color);
        box_->addChild(label);
        return label;
    }
    static void applyFont(Label* label, const TextFont& font) { label->setFontSize(font.size); }

    void confirmed(const std::string& text) {
        // The delegate is told three things, and may take the box and its owner away at the first.
        const RefPtr<Node> alive[] = {box_, box_->getParent()};
        // Cleared before the delegate is told, so that it can open the dialog again from its calls
        // without losing the mark.
        asking_ = nullptr;
        setText(text);
        // The delegate is a bare pointer. Where it is the parent of the box, as with
        // XKeyboardLayer, the reference to the parent held above keeps it alive through all three
        // calls.
        if (auto* delegate = box_->getDelegate()) {
            delegate->editBoxTextChanged(box_, text);
            delegate->editBoxEditingDidEnd(box_);
            delegate->editBoxReturn(box_);
        }
    }
    // The text handed back is stored here too, but the delegate gets this one call, without a
    // change, end or return.
    void cancelled(const std::string& text) {
        const RefPtr<Node> alive[] = {box_, box_->getParent()};
        asking_ = nullptr;
        setText(text);
        if (auto* delegate = box_->getDelegate()) delegate->editBoxCancel(box_, text);
    }

    static inline const EditBoxImplAndroid* asking_ = nullptr; // there is one dialog, and the latest request has it
    XEditBox* box_;
    TextDialogRequest request_;
    Size size_;
    RefPtr<Label> label_, placeHolderLabel_;
};

std::unique_ptr<XEditBoxImpl> __createSystemEditBox(XEditBox* box) { return std::make_unique<EditBoxImplAndroid>(box); }

} // namespace

bool XEditBox::initWithSizeAndBackgroundSprite(Size size) {
    if (!Widget::init()) return false;
    impl_ = __createSystemEditBox(this);
    // The editor must exist before any setter is used, since they pass their values straight to
    // it.
    impl_->initWithSize(size);
    impl_->setInputMode(0);
    setContentSize(size);
    setPosition(0, 0);
    setTouchEnabled(true);
    addTouchEventListener([this](Ref*, TouchEventType type) {
        if (type == TouchEventType::ENDED) impl_->openKeyboard();
    });
    return true;
}

void XEditBox::setText(const std::string& text) { impl_->setText(text); }

void XEditBox::setPlaceHolder(const std::string& text) {
    placeHolder_ = text;
    impl_->setPlaceHolder(text);
}

void XEditBox::setFont(const std::string& name, int size) {
    font_ = {name, size};
    // Nothing is passed on until both name and size are there, so the two can be set one by one in
    // either order.
    if (font_.isKnown()) impl_->setFont(font_);
}

void XEditBox::setPlaceholderFont(const std::string& name, int size) {
    placeholderFont_ = {name, size};
    if (placeholderFont_.isKnown()) impl_->setPlaceholderFont(placeholderFont_);
}

void XEditBox::enableReSizeHeight(int minLines, int maxLines) {
    setAnchorPoint(Anchor::kBottom);
    impl_->enableReSizeHeight(minLines, maxLines);
}

void XEditBox::keyboardWillShow(KeyboardInfo& info) {
    const Vec2 corner = convertToWorldSpace(Vec2(0, 0));
    const Rect box(corner.x, corner.y - 4, getContentSize().width, getContentSize().height);
    if (!box.intersects(info.end)) return;
    // The box counts as starting 4 below its corner: with the corner at y 100 and a keyboard
    // reaching up to 400, the distance is 400 - 96 = 304.
    adjustHeight_ = info.end.maxY() - box.minY();
    impl_->doAnimationWhenKeyboardMove(info.duration, adjustHeight_);
}

void XEditBox::keyboardWillHide(KeyboardInfo& info) {
    impl_->doAnimationWhenKeyboardMove(info.duration, -adjustHeight_);
}
