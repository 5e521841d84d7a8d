/*
 * Splits a text box into a widget that its owner configures, an abstract editor that does the work
 * on the platform, and a delegate that hears how the editing goes. The box creates its editor
 * during init and owns it; most setters go straight through to it, so they need an initialised
 * box. The delegate isn't owned and has to stay valid for as long as it is set.
 */
#pragma once

#include "engine/control/widget.h"

#include <memory>
#include <string>

class Label;
class XEditBox;

// Who asked for a text.
class XEditBoxDelegate {
public:
    virtual ~XEditBoxDelegate() = default;
    // With the dialog editor this comes first. A confirmed answer then brings
    // editBoxTextChanged(), editBoxEditingDidEnd() and editBoxReturn(), in that order; a cancelled
    // one brings editBoxCancel() alone.
    virtual void editBoxEditingDidBegin(XEditBox* box) {}
    virtual void editBoxEditingDidEnd(XEditBox* box) {}
    virtual void editBoxTextChanged(XEditBox* box, const std::string& text) {}
    virtual void editBoxReturn(XEditBox* box) = 0;
    // The box already holds this text when the call comes.
    virtual void editBoxCancel(XEditBox* box, const std::string& text) {}
};

struct TextFont {
    std::string name;
    int size = -1; // not known
    // Half a font doesn't count: a size of 36 without a name is as unknown as a name with size -1.
    bool isKnown() const { return !name.empty() && size != -1; }
};

// Does the editing for a box, with what the platform has for it.
class XEditBoxImpl {
public:
    virtual ~XEditBoxImpl() = default;
    // Comes before the other calls: the dialog editor creates the labels here that its font,
    // colour and text setters change.
    virtual bool initWithSize(Size size) = 0;
    virtual void setFont(const TextFont& font) = 0;
    virtual void setFontColor(Color3B color) = 0;
    virtual void setPlaceholderFont(const TextFont& font) = 0;
    virtual void setPlaceholderFontColor(Color3B color) = 0;
    virtual void setInputMode(int mode) = 0;
    virtual void setInputFlag(int flag) = 0;
    virtual void setMaxLength(int length) = 0;
    virtual int getMaxLength() const = 0;
    virtual void setReturnType(int type) = 0;
    virtual bool isEditing() const = 0;
    virtual void setText(const std::string& text) = 0;
    virtual const std::string& getText() const = 0;
    virtual void setPlaceHolder(const std::string& text) = 0;
    // The distance is positive when the keyboard appears and the same amount negative when it
    // goes, so an editor can move back by what it moved before.
    virtual void doAnimationWhenKeyboardMove(float duration, float distance) = 0;
    virtual void openKeyboard() = 0;
    virtual void closeKeyboard() = 0;
    virtual void enableReSizeHeight(int minLines, int maxLines) = 0;
    virtual void unenableReSizeHeight() = 0;
    virtual void updatePosition() {} // for an editor that lies over the box; a dialog has a place of its own
};

// A text that is edited in the platform's own dialog.
class XEditBox : public Widget, public InputMethodDelegate {
public:
    static XEditBox* create(Size size) { return createObject<XEditBox>(size); }
    bool init(Size size) { return initWithSizeAndBackgroundSprite(size); }
    using Widget::init;
    bool initWithSizeAndBackgroundSprite(Size size);

    void setText(const std::string& text);
    // Refers to the editor's own string, which the next setText() or answer changes; copy it to
    // compare later.
    const std::string& getText() const { return impl_->getText(); }
    void setPlaceHolder(const std::string& text);
    // Kept in the box itself, because the editor's interface has no way to read it back.
    const std::string& getPlaceHolder() const { return placeHolder_; }
    void setFont(const std::string& name, int size);
    // Keeps the size set before. While that is still -1, the name is just remembered, and
    // setFontSize() completes the font.
    void setFontName(const std::string& name) { setFont(name, font_.size); }
    void setFontSize(int size) { setFont(font_.name, size); }
    void setFontColor(Color3B color) { impl_->setFontColor(color); }
    void setPlaceholderFont(const std::string& name, int size);
    void setPlaceholderFontName(const std::string& name) { setPlaceholderFont(name, placeholderFont_.size); }
    void setPlaceholderFontSize(int size) { setPlaceholderFont(placeholderFont_.name, size); }
    void setPlaceholderFontColor(Color3B color) { impl_->setPlaceholderFontColor(color); }
    void setInputMode(int mode) { impl_->setInputMode(mode); }
    void setInputFlag(int flag) { impl_->setInputFlag(flag); } // 0: a password
    void setMaxLength(int characters) { impl_->setMaxLength(characters); }
    int getMaxLength() const { return impl_->getMaxLength(); }
    void setReturnType(int type) { impl_->setReturnType(type); }
    void setDelegate(XEditBoxDelegate* delegate) { delegate_ = delegate; }
    XEditBoxDelegate* getDelegate() const { return delegate_; }
    void enableReSizeHeight(int minLines, int maxLines); // grows upwards
    void unenableReSizeHeight() { impl_->unenableReSizeHeight(); }

    void updatePosition() { impl_->updatePosition(); }
    void keyboardWillShow(KeyboardInfo& info) override;
    void keyboardWillHide(KeyboardInfo& info) override;
    std::string getDescription() const override { return "XEditBox"; }

protected:
    // Within reach of derived classes, so that XEditboxLayer can open and close the editor
    // directly.
    std::unique_ptr<XEditBoxImpl> impl_;

private:
    XEditBoxDelegate* delegate_ = nullptr;
    std::string placeHolder_;
    TextFont font_, placeholderFont_;
    float adjustHeight_ = 0; // how far the keyboard covers the box
};

// Opened and closed by its owner.
class XEditboxLayer : public XEditBox {
public:
    static XEditboxLayer* create(Size size) { return createObject<XEditboxLayer>(size); }
    // Needs no tap, but a tap on the box opens the dialog as well, since the listener from the
    // base class stays.
    void open() { impl_->openKeyboard(); }
    // Without effect unless this box has the dialog. It answers the dialog instead of withdrawing
    // it.
    void close() { impl_->closeKeyboard(); }
};
