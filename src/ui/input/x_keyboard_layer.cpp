/*
 * Takes one text question from opening to closing. Setting up fills the edit box with the given
 * text or a draft of it and opens the dialog at once; the box reports to this layer, which passes
 * the events on to its own delegate. How the field was left decides whether that delegate gets the
 * text, a draft is stored or nothing happens.
 */
#include "ui/input/x_keyboard_layer.h"

#include "engine/action/actions.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/overlays.h"
#include "ui/look.h"
#include "ui/run_after.h"

namespace {
constexpr float kFadeTime = 0.25f;
}

bool XKeyboardLayer::init(const std::string& text, int maxLength, XKeyboardDelegate* delegate, bool multiLine) {
    if (!Layer::init()) return false;
    const Size size = EnviromentUtils::getVisibleSize();
    setContentSize(size);
    dim_ = ColorLayer::create(Color4B(0, 0, 0, 0), size.width, size.height);
    addChild(createBackdrop(dim_, [this](Ref* sender) {
        if (!opensNow_) onEditCloseClicked(sender);
    }));
    // Until this has run, taps on the backdrop are ignored, so the second of two quick taps
    // doesn't close what the first one opened.
    runAfter(this, kDoubleTap, [this] { opensNow_ = false; });

    delegate_ = delegate;
    before_ = text;
    // For a field holding "abc" with a draft "abcd", editing goes on from "abcd", while before_
    // stays "abc" as the key of the draft.
    begun_ = delegate && delegate->drafts_.contains(text) ? delegate->drafts_.at(text) : text;
    editBox_ = XEditboxLayer::create(Size(640, 50));
    editBox_->setFont(kFontFile, 36);
    editBox_->setFontColor(kBlack);
    editBox_->setPlaceholderFontColor(kBlack);
    editBox_->setMaxLength(maxLength);
    editBox_->setText(begun_);
    if (multiLine) editBox_->enableReSizeHeight(1, 3);
    editBox_->setReturnType(multiLine ? 0 : 1);
    editBox_->setInputMode(0);
    // Must precede open(), which already calls editBoxEditingDidBegin(). The layer has not been
    // added to a scene at that point.
    editBox_->setDelegate(this);
    editBox_->setPosition(320, 460);
    addChild(editBox_);
    open();
    return true;
}

void XKeyboardLayer::dropDraft() {
    if (delegate_) delegate_->drafts_.erase(before_);
}

void XKeyboardLayer::open() {
    dim_->runAction(FadeTo::create(kFadeTime, 128));
    editBox_->open();
}

void XKeyboardLayer::close() {
    dim_->runAction(Sequence::create(FadeTo::create(kFadeTime, 0), CallFunc::create([this] { removeFromParent(); })));
}

void XKeyboardLayer::onEditCloseClicked(Ref*) {
    // Set before the box is closed, because editBoxReturn() reads it when the answer arrives.
    isTappedAway_ = true;
    editBox_->close();
    close();
}

void XKeyboardLayer::editBoxEditingDidBegin(XEditBox* box) {
    isTappedAway_ = false;
    if (delegate_) delegate_->editBoxEditingDidBegin(box, this);
}

void XKeyboardLayer::editBoxEditingDidEnd(XEditBox* box) {
    if (delegate_) delegate_->editBoxEditingDidEnd(box, this);
}

void XKeyboardLayer::editBoxTextChanged(XEditBox* box, const std::string& text) {
    if (delegate_) delegate_->editBoxTextChanged(box, text, this);
}

// Who looked and tapped the field away has nothing to report.
void XKeyboardLayer::editBoxReturn(XEditBox* box) {
    close();
    if (!delegate_ || (isTappedAway_ && box->getText() == begun_)) return;
    if (isTappedAway_ && keepsDraft_) {
        delegate_->drafts_[before_] = box->getText();
        return;
    }
    // Dropped before the delegate is called, so a field that it opens again from there doesn't
    // start with the old draft.
    dropDraft();
    delegate_->editBoxReturn(box, this);
}

void XKeyboardLayer::editBoxCancel(XEditBox* box, const std::string& text) {
    dropDraft();
    if (delegate_) delegate_->editBoxCancel(box, text);
    close();
}
