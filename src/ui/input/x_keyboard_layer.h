#pragma once

#include "ui/input/x_edit_box.h"

#include "engine/node/layer.h"

#include <map>
#include <tuple>

class XKeyboardLayer;

// Who asked the player to type something.
class XKeyboardDelegate {
public:
    virtual ~XKeyboardDelegate() = default;
    virtual void editBoxEditingDidBegin(XEditBox* box, XKeyboardLayer* layer) {}
    virtual void editBoxEditingDidEnd(XEditBox* box, XKeyboardLayer* layer) {}
    virtual void editBoxTextChanged(XEditBox* box, const std::string& text, XKeyboardLayer* layer) {}
    virtual void editBoxReturn(XEditBox* box, XKeyboardLayer* layer) = 0;
    virtual void editBoxCancel(XEditBox* box, const std::string& text) {}

private:
    friend class XKeyboardLayer;
    // What was typed in fields that were tapped away: it is there when such a field opens again. The text before, the
    // longest length and whether there are several lines tell them apart.
    using Field = std::tuple<std::string, int, bool>;
    std::map<Field, std::string> drafts_;
};

// Dims the screen, asks for a text at once, tells the delegate and closes. Put it on the running scene.
class XKeyboardLayer : public Layer, public XEditBoxDelegate {
public:
    static XKeyboardLayer* create(const std::string& text, int maxLength, XKeyboardDelegate* delegate, bool multiLine) {
        return createObject<XKeyboardLayer>(text, maxLength, delegate, multiLine);
    }
    virtual bool init(const std::string& text, int maxLength, XKeyboardDelegate* delegate, bool multiLine);
    using Layer::init;

    // On: tapped away, the overlay doesn't report the text any more.
    void setRetuenStatus(bool status) { dropsWhenClosed_ = status; }
    virtual void onEditCloseClicked(Ref* sender);
    virtual void open();
    virtual void close();

    void editBoxEditingDidBegin(XEditBox* box) override;
    void editBoxEditingDidEnd(XEditBox* box) override;
    void editBoxTextChanged(XEditBox* box, const std::string& text) override;
    void editBoxReturn(XEditBox* box) override;
    void editBoxCancel(XEditBox* box, const std::string& text) override;

private:
    std::string findDraft() const; // or the text as it was before
    void dropDraft();

    RefPtr<ColorLayer> dim_;
    RefPtr<XEditboxLayer> editBox_;
    XKeyboardDelegate* delegate_ = nullptr;
    XKeyboardDelegate::Field field_;
    bool reportsReturn_ = true;
    bool dropsWhenClosed_ = false;
    bool opensNow_ = true;
};
