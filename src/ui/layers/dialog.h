#pragma once

#include "ui/layers/base_layer.h"
#include "ui/layers/overlays.h"

#include <array>
#include <set>
#include <string>
#include <vector>

class Label;

enum DIALOGTYPE {
    DIALOG_YES_NO = 1,
    DIALOG_OK = 2,
    DIALOG_OK_CANCEL = 3,
};

// The game's message box: it appears, waits for a button, leaves, tells which button it was and is gone.
// Messages may carry colours (see DrawManager). Put it on the running scene; screens use z 6.
class Dialog : public BaseLayer {
public:
    enum BUTTONTYPE { YES_OK = 0, NO_CANCEL = 1 };
    static constexpr int kShadePercent = 40;

    static Dialog* create(const std::string& message, DIALOGTYPE type, TextHAlignment alignment, bool shade,
                          Color3B messageColor);
    static Dialog* createWithTitle(const std::string& title, const std::string& message, DIALOGTYPE type,
                                   TextHAlignment alignment, bool shade, Color3B titleColor, Color3B messageColor);
    // Centred, with shade, in the usual colour.
    static Dialog* create(const std::string& message, DIALOGTYPE type);

    bool init(const std::string& message, DIALOGTYPE type, TextHAlignment alignment, bool shade, Color3B messageColor);
    bool initWithTitle(const std::string& title, const std::string& message, DIALOGTYPE type, TextHAlignment alignment,
                       bool shade, Color3B titleColor, Color3B messageColor);
    bool init(const std::string& title, const std::string& message, DIALOGTYPE type, TextHAlignment alignment,
              bool shade, Color3B titleColor, Color3B messageColor) {
        return initWithTitle(title, message, type, alignment, shade, titleColor, messageColor);
    }
    using BaseLayer::init;

    std::function<void(BUTTONTYPE)> buttonCallback;
    std::function<void()> pressedCallback; // with the tap, before the dialog leaves

    virtual void fadeIn(std::function<void()> done);
    virtual void fadeOut(std::function<void()> done);

    void setModalMode(bool modal) { touchBlocker_.set(modal); } // nothing outside can be touched
    // Once, when the buttons have come.
    void setAppearEndCallback(std::function<void()> callback) { onAppeared_ = std::move(callback); }
    void addAppearEndCallback(std::function<void()> callback);
    void setButtonEnabled(const std::string& name, bool enabled);
    using BaseLayer::setButtonEnabled;
    void setCancelButtonEnabled(bool enabled); // can only be locked

    // Other pictures on the buttons: frame names of the normal and the locked look.
    void setLeftButtonImg(const std::string& normal, const std::string& locked);
    void setRightButtonImg(const std::string& normal, const std::string& locked);
    void setMiddleButtonImg(const std::string& normal, const std::string& locked);

    void setTitleOffset(Vec2 offset);
    void setTitleOffsetX(float x) { setTitleOffset(Vec2(x, titleOffset_.y)); }
    void setTitleOffsetY(float y) { setTitleOffset(Vec2(titleOffset_.x, y)); }
    void setMessageOffset(Vec2 offset);
    void setMessageOffsetX(float x) { setMessageOffset(Vec2(x, messageOffset_.y)); }
    void setMessageOffsetY(float y) { setMessageOffset(Vec2(messageOffset_.x, y)); }
    void addSprite(Node* node);             // on the panel, through all its motions
    bool isLarge() const { return large_; } // for many lines
    Size getDialogSize() const;
    float getTitleMargin() const;
    float getMessageMargin() const;
    NodeHandle getBackGroundNode() const;

protected:
    void onYesOkBtnClicked(Ref* sender);
    void onNoBtnClicked(Ref* sender);

private:
    struct ButtonImage {
        std::string normal;
        std::string locked;
    };

    void initLabel();
    void initDialogSize();
    void initBackground();
    void initDialog();
    void putLabel(bool put);
    void createButton();
    void changeButtonImage(NodeHandle motion);
    void setButtonImg(int place, const std::string& normal, const std::string& locked);
    void showLocks();
    void playMotion(const char* motion, std::function<void()> done);
    void showMotion(const char* motion);
    void close(BUTTONTYPE button);

    std::string title_, message_;
    DIALOGTYPE type_ = DIALOG_OK;
    TextHAlignment alignment_ = TextHAlignment::CENTER;
    Color3B titleColor_, messageColor_;
    bool shade_ = true;
    bool large_ = false;
    std::set<std::string> lockedButtons_;
    RefPtr<Label> titleLabel_, messageLabel_;
    float titleWidth_ = 0, messageWidth_ = 0; // on one line
    Vec2 titleOffset_, messageOffset_;
    std::vector<RefPtr<Node>> extraNodes_;
    std::array<ButtonImage, 3> buttonImages_;
    std::function<void()> onAppeared_;
    TouchBlocker touchBlocker_{this, TouchBlocker::kBehindOwner};
};
