#pragma once

#include "ui/input/x_edit_box.h"

#include "engine/node/layer.h"

#include <map>
#include <string>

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
    std::map<std::string, std::string> drafts_; // by the text that each of them would replace
};

// Dims the screen, asks for a text at once, tells the delegate and closes. Put it on the running scene.
class XKeyboardLayer : public Layer, public XEditBoxDelegate {
public:
    static XKeyboardLayer* create(const std::string& text, int maxLength, XKeyboardDelegate* delegate, bool multiLine) {
        return createObject<XKeyboardLayer>(text, maxLength, delegate, multiLine);
    }
    virtual bool init(const std::string& text, int maxLength, XKeyboardDelegate* delegate, bool multiLine);
    using Layer::init;

    // On: tapped away, the text isn't reported. It stays a draft, which is there when the field opens again.
    void setRetuenStatus(bool status) { keepsDraft_ = status; }
    virtual void onEditCloseClicked(Ref* sender);
    virtual void open();
    virtual void close();

    void editBoxEditingDidBegin(XEditBox* box) override;
    void editBoxEditingDidEnd(XEditBox* box) override;
    void editBoxTextChanged(XEditBox* box, const std::string& text) override;
    void editBoxReturn(XEditBox* box) override;
    void editBoxCancel(XEditBox* box, const std::string& text) override;

private:
    void dropDraft();

    RefPtr<ColorLayer> dim_;
    RefPtr<XEditboxLayer> editBox_;
    XKeyboardDelegate* delegate_ = nullptr;
    std::string before_; // the text in its field
    std::string begun_;  // the same, or the draft with which the player went on
    bool keepsDraft_ = false;
    bool isTappedAway_ = false;
    bool opensNow_ = true;
};
