/*
 * Declares a text box, the interface through which typed text reaches it, and the delegate that
 * hears what happens to it. The static focus function picks the one receiver; an EditBox calls it
 * when editing begins and ends, and implements the typing methods as changes to its text and
 * composition. State lives in Impl, so users of the header see none of the parts.
 */
#pragma once

#include "engine/control/widget.h"
#include "engine/node/sprite.h"

#include <memory>
#include <string>

class EditBox;
class Label;

// Each callback has an empty body, so a delegate overrides just those it needs. The box stores a
// plain pointer: the delegate must outlive it or be reset.
class EditBoxDelegate {
public:
    virtual ~EditBoxDelegate() = default;
    virtual void editBoxEditingDidBegin(EditBox* box) {}
    virtual void editBoxEditingDidEnd(EditBox* box) {}
    virtual void editBoxTextChanged(EditBox* box, const std::string& text) {}
    virtual void editBoxReturn(EditBox* box) {}
};

// What is typed goes to one focused receiver: text from the keyboard or an input method, with the
// unfinished part that the method still shows.
class TextInputReceiver {
public:
    virtual void insertText(const std::string& text) = 0;
    // Replaces the whole unfinished part; an empty string removes it.
    virtual void setComposition(const std::string& text) = 0;
    virtual void deleteBackward() = 0;
    virtual void confirm() = 0; // return key
    virtual void cancel() = 0;  // escape key

    static void focus(TextInputReceiver* receiver, const Rect& designRect); // null ends it
    static TextInputReceiver* getFocused();

protected:
    // Protected and not virtual: a receiver can't be deleted through this interface, which owns
    // nothing.
    ~TextInputReceiver() = default;
};

// A line or several of typed text. Lengths count characters, not bytes.
class EditBox : public Widget, public TextInputReceiver {
public:
    // NUMERIC, PHONE and DECIMAL restrict the characters; the other modes take any text.
    enum class InputMode { ANY = 0, EMAIL = 1, NUMERIC = 2, PHONE = 3, URL = 4, DECIMAL = 5, SINGLE_LINE = 6 };
    enum class InputFlag { PASSWORD = 0, SENSITIVE = 1, DEFAULT = 5 };
    enum class ReturnType { DEFAULT = 0, DONE = 1, SEND = 2, SEARCH = 3, GO = 4 };

    static EditBox* create(Size size, NineSliceSprite* background) { return createObject<EditBox>(size, background); }
    bool init(Size size, NineSliceSprite* background);
    using Widget::init;
    EditBox();
    ~EditBox() override;

    void setText(const std::string& text);
    // Settled text without the composition, as a reference that changes with the box.
    const std::string& getText() const;
    void setFont(const std::string& font, float size);
    void setFontColor(Color3B color);
    void setPlaceHolder(const std::string& text);
    void setPlaceholderFont(const std::string& font, float size);
    void setPlaceholderFontColor(Color3B color);
    void setMaxLength(int characters); // what comes after is refused
    void setInputMode(InputMode mode);
    void setInputFlag(InputFlag flag);
    // Has no effect here.
    void setReturnType(ReturnType type);
    void setMultiLine(bool multiLine);
    void setDelegate(EditBoxDelegate* delegate);
    void beginEditing();
    void endEditing();
    bool isEditing() const;

    void insertText(const std::string& text) override;
    void setComposition(const std::string& text) override;
    void deleteBackward() override;
    void confirm() override;
    void cancel() override;

    void setContentSize(Size size) override;
    void onExit() override;
    std::string getDescription() const override { return "EditBox"; }

private:
    void showText();
    void replaceLabel(Label*& label, const std::string& font, float size);
    bool take(const std::string& text);
    void tellChange();

    struct Impl;
    // Impl is incomplete here, so constructor and destructor have to be defined where it is
    // complete.
    std::unique_ptr<Impl> impl_;
};
