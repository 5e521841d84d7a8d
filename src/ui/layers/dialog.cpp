/*
 * Builds a message box from a layout document, text labels and buttons, and takes it through
 * appearing, waiting and leaving. The text is measured first, since its line count picks between
 * two sizes of document; then the document is loaded and the appear motion starts. When that ends,
 * the idle state is shown and gets the labels and the buttons. A tap starts the exit motion, whose
 * end reports the answer and removes the dialog. Each motion builds the layout anew, so labels,
 * pictures and locks are kept in members and put on again.
 */
#include "ui/layers/dialog.h"

#include "engine/control/menu_item.h"
#include "engine/node/label.h"
#include "engine/node/sprite.h"
#include "ui/afterimage.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

#include <algorithm>

namespace {

constexpr float kMessageSize = 22;
constexpr float kTitleSize = 26;
constexpr float kLineHeight = 36;
constexpr float kWidth = 520;
constexpr float kLargeWidth = 602;
constexpr int kContentZ = 10;

// The values index buttonImages_, which has three places, so they must stay 0 to 2.
enum Side { kLeft, kRight, kMiddle };
struct Button {
    const char* name;
    Side place;
    bool agrees;
    BUTTON_TYPE clickType;
};
struct Form {
    const char* document;
    const char* largeDocument;
    std::vector<Button> buttons;
};

const Form& formOf(DIALOGTYPE type) {
    static const Form kYesNo{"image/ui/Common/DialogYesNo.xml",
                             "image/ui/Common/DialogYesNo2.xml",
                             {{"b_no_set", kLeft, false, BUTTON_CANCEL}, {"b_yes_set", kRight, true, BUTTON_DECIDE}}};
    static const Form kOk{
        "image/ui/Common/DialogOk.xml", "image/ui/Common/DialogOk2.xml", {{"b_kau_set", kMiddle, true, BUTTON_DECIDE}}};
    static const Form kOkCancel{
        "image/ui/Common/DialogOkCancel.xml",
        "image/ui/Common/DialogOkCancel2.xml",
        {{"b_cancel_set", kLeft, false, BUTTON_CANCEL}, {"b_ok_set", kRight, true, BUTTON_DECIDE}}};
    return type == DIALOG_OK ? kOk : type == DIALOG_OK_CANCEL ? kOkCancel : kYesNo;
}

// The first call wraps the text at this width with the height left open; the second fixes the
// height that came of it, which putLabel counts with.
void fixSize(Label* label, float width) {
    label->setDimensions(width, 0);
    label->setDimensions(width, label->getContentSize().height);
}

} // namespace

Dialog* Dialog::create(const std::string& message, DIALOGTYPE type, TextHAlignment alignment, bool shade,
                       Color3B messageColor) {
    return createObject<Dialog>(message, type, alignment, shade, messageColor);
}

Dialog* Dialog::create(const std::string& message, DIALOGTYPE type) {
    return create(message, type, TextHAlignment::CENTER, true, kTextColor);
}

Dialog* Dialog::createWithTitle(const std::string& title, const std::string& message, DIALOGTYPE type,
                                TextHAlignment alignment, bool shade, Color3B titleColor, Color3B messageColor) {
    return createObject<Dialog>(title, message, type, alignment, shade, titleColor, messageColor);
}

bool Dialog::init(const std::string& message, DIALOGTYPE type, TextHAlignment alignment, bool shade,
                  Color3B messageColor) {
    return initWithTitle("", message, type, alignment, shade, messageColor, messageColor);
}

bool Dialog::initWithTitle(const std::string& title, const std::string& message, DIALOGTYPE type,
                           TextHAlignment alignment, bool shade, Color3B titleColor, Color3B messageColor) {
    if (!BaseLayer::init()) return false;
    title_ = title;
    message_ = message;
    type_ = type;
    alignment_ = alignment;
    shade_ = shade;
    titleColor_ = titleColor;
    messageColor_ = messageColor;
    initLabel();
    initDialogSize();
    initBackground();
    // createActor never gives null, so a missing document is known by the empty scene name; init
    // then fails before a motion is started.
    if (actor_->getSceneName().empty()) return false;
    initDialog();
    return true;
}

// ---- building -----------------------------------------------------------------------------------------

void Dialog::initLabel() {
    const auto make = [](const std::string& text, float size, Color3B color, TextHAlignment alignment, float& width) {
        Label* label = DrawManager::getInstance()->createLabelWithTag(text, size, color, alignment, kFontFile);
        label->setLineHeight(kLineHeight);
        // Taken before the wrap below, while the text still has its natural width, which
        // initDialogSize needs.
        width = label->getContentSize().width;
        label->setDimensions(kWidth, 0);
        label->setAnchorPoint(Anchor::kMiddle);
        return label;
    };
    messageLabel_ = make(message_, kMessageSize, messageColor_, alignment_, messageWidth_);
    if (!title_.empty()) titleLabel_ = make(title_, kTitleSize, titleColor_, TextHAlignment::CENTER, titleWidth_);
}

void Dialog::initDialogSize() {
    // A title takes room, so fewer message lines fit: 5 lines make the dialog large with a title,
    // 7 without. A title of two lines does so alone. Lines are counted as wrapped at kWidth, even
    // if the large width is then used.
    const int lineLimit = titleLabel_ ? 5 : 7;
    large_ = (titleLabel_ && titleLabel_->getStringNumLines() > 1) || messageLabel_->getStringNumLines() >= lineLimit;
    const float widest = large_ ? kLargeWidth : kWidth;
    // A text 300 wide gets a label of 300; one of 560 gets 520 in the small dialog and 560 in the
    // large one.
    fixSize(messageLabel_, std::min(widest, messageWidth_));
    if (titleLabel_) fixSize(titleLabel_, std::min(widest, titleWidth_));
}

void Dialog::initBackground() {
    const Form& form = formOf(type_);
    actor_ = createActor(large_ ? form.largeDocument : form.document);
    if (shade_) addChild(ShadeLayer::create(kShadePercent, true), -1);
}

void Dialog::initDialog() {
    setAnchorPoint(Anchor::kBottomLeft);
    setPosition(0, 0);
    // The idle state comes first, because the labels and buttons go to whatever mainNode_ is. The
    // callback is taken out before it runs, so it runs once and may set another one itself.
    fadeIn([this] {
        showMotion(LayoutState::kIdle);
        putLabel(true);
        createButton();
        if (const auto appeared = std::exchange(onAppeared_, nullptr)) appeared();
    });
}

// ---- motions ------------------------------------------------------------------------------------------

void Dialog::showMotion(const char* motion) {
    showState(actor_->getFLNode(), motion);
    mainNode_ = actor_->getNode(motion);
}

void Dialog::playMotion(const char* motion, std::function<void()> done) {
    // The old layout goes here, with the pictures and locks put on it. The labels outlive it since
    // members hold them; they are placed after showMotion, which chooses their new panel.
    playAnew(std::move(done));
    showMotion(motion);
    changeButtonImage(mainNode_);
    showLocks();
    putLabel(true);
}

void Dialog::fadeIn(std::function<void()> done) { playMotion(LayoutState::kAppear, std::move(done)); }
void Dialog::fadeOut(std::function<void()> done) { playMotion(LayoutState::kExit, std::move(done)); }

void Dialog::onYesOkBtnClicked(Ref*) { close(YES_OK); }
void Dialog::onNoBtnClicked(Ref*) { close(NO_CANCEL); }

// pressedCallback runs with the tap, buttonCallback after the exit motion. The rebuild in fadeOut
// takes the buttons away, so a second tap finds none.
void Dialog::close(BUTTONTYPE button) {
    if (pressedCallback) pressedCallback();
    fadeOut([this, button] {
        // buttonCallback may remove the dialog, and this reference keeps it alive for the two
        // calls that follow.
        const RefPtr<Node> self = this;
        Afterimage::show();
        if (buttonCallback) buttonCallback(button);
        putLabel(false);
        removeFromParent();
    });
}

// ---- what lies on the panel -----------------------------------------------------------------------------

NodeHandle Dialog::getBackGroundNode() const { return mainNode_->getNode(large_ ? "puw_mm" : "puw_m"); }

Size Dialog::getDialogSize() const {
    const Node* panel = getBackGroundNode()->getCCNode();
    return panel ? panel->getContentSize() : Size();
}

// Moves the labels and extra nodes to the panel of the present motion, as each state has a panel
// of its own; false lets go of the labels for good.
void Dialog::putLabel(bool put) {
    if (!put) {
        titleLabel_ = nullptr;
        messageLabel_ = nullptr;
        return;
    }
    Node* panel = getBackGroundNode()->getCCNode();
    if (!panel) return;
    const auto place = [&](Node* node) {
        node->removeFromParent(false);
        panel->addChild(node, kContentZ);
    };
    const Size size = panel->getContentSize();
    int titleSpace = 0;
    if (titleLabel_) {
        // A title 36 high in the small form is centred 36 below the top and takes 72 from the
        // message; on a panel 400 high the message then stands at (400 - 72 + 120) / 2 = 224,
        // without a title at 260. The large form moves the title one line further down.
        titleSpace = static_cast<int>((large_ ? kLineHeight : 0) + titleLabel_->getContentSize().height);
        place(titleLabel_);
        titleLabel_->setPosition(Vec2(size.width / 2, size.height - titleSpace) + titleOffset_);
        titleSpace += static_cast<int>(kLineHeight);
    }
    if (messageLabel_) {
        place(messageLabel_);
        messageLabel_->setPosition(Vec2(size.width / 2, (size.height - titleSpace + 120) / 2) + messageOffset_);
    }
    for (auto& node : extraNodes_) place(node);
}

void Dialog::addSprite(Node* node) {
    extraNodes_.emplace_back(node);
    if (Node* panel = getBackGroundNode()->getCCNode()) panel->addChild(node, kContentZ);
}

void Dialog::setTitleOffset(Vec2 offset) {
    // The position already holds the old offset, so that is taken off: going from 10 to 25 moves
    // the title by 15, and setting 25 again moves nothing.
    if (titleLabel_) titleLabel_->setPosition(titleLabel_->getPosition() + offset - titleOffset_);
    titleOffset_ = offset;
}

void Dialog::setMessageOffset(Vec2 offset) {
    if (messageLabel_) messageLabel_->setPosition(messageLabel_->getPosition() + offset - messageOffset_);
    messageOffset_ = offset;
}

float Dialog::getTitleMargin() const {
    if (!titleLabel_) return 0;
    return titleOffset_.x + (getDialogSize().width - titleLabel_->getContentSize().width) / 2;
}

float Dialog::getMessageMargin() const {
    if (!messageLabel_) return messageOffset_.x;
    return messageOffset_.x + (getDialogSize().width - messageLabel_->getContentSize().width) / 2;
}

void Dialog::addAppearEndCallback(std::function<void()> callback) {
    if (!onAppeared_) return setAppearEndCallback(std::move(callback));
    // setAppearEndCallback replaces what is there, so the earlier callback moves into the new one
    // and runs first.
    setAppearEndCallback([first = std::move(onAppeared_), then = std::move(callback)] {
        first();
        then();
    });
}

// ---- buttons ------------------------------------------------------------------------------------------

void Dialog::createButton() {
    Menu* menu = createMenu();
    for (const Button& button : formOf(type_).buttons) {
        const auto clicked = [this, agrees = button.agrees](Ref* sender) {
            agrees ? onYesOkBtnClicked(sender) : onNoBtnClicked(sender);
        };
        mainNode_->makeButton(button.name, menu, createMenuCallBack(button.clickType, clicked, true));
    }
    showLocks();
}

void Dialog::setButtonEnabled(const std::string& name, bool enabled) {
    if (enabled) lockedButtons_.erase(name);
    else lockedButtons_.insert(name);
    // The looks are switched in each state's copy of the button, so that the lock still shows when
    // the state changes; the menu's button belongs to the idle state alone.
    for (const char* motion : LayoutState::kAll) {
        const NodeHandle button = actor_->getNode(motion)->getNode(name);
        button->setVisible(ButtonLook::kTap, enabled);
        button->setVisible(ButtonLook::kIdle, enabled);
        button->setVisible(ButtonLook::kLocked, !enabled);
    }
    setButtonEnabled(actor_->getNode(LayoutState::kIdle), name, menu_, enabled);
}

void Dialog::setCancelButtonEnabled(bool enabled) {
    // True does nothing. Of the forms, DIALOG_OK_CANCEL alone has a button of this name.
    if (!enabled) setButtonEnabled("b_cancel_set", false);
}

void Dialog::showLocks() {
    // Walks a copy, because setButtonEnabled writes to lockedButtons_.
    for (const std::string& name : std::set(lockedButtons_)) setButtonEnabled(name, false);
}

void Dialog::setLeftButtonImg(const std::string& normal, const std::string& locked) {
    setButtonImg(kLeft, normal, locked);
}
void Dialog::setRightButtonImg(const std::string& normal, const std::string& locked) {
    setButtonImg(kRight, normal, locked);
}
void Dialog::setMiddleButtonImg(const std::string& normal, const std::string& locked) {
    setButtonImg(kMiddle, normal, locked);
}

void Dialog::setButtonImg(int place, const std::string& normal, const std::string& locked) {
    buttonImages_[place] = {normal, locked};
    // The exit state is left out: fadeOut builds the layout anew and playMotion paints it then.
    changeButtonImage(actor_->getNode(LayoutState::kAppear));
    changeButtonImage(actor_->getNode(LayoutState::kIdle));
}

void Dialog::changeButtonImage(NodeHandle motion) {
    const auto paint = [](Node* look, const std::string& frame) {
        Sprite* picture = look ? Sprite::createWithSpriteFrameName(frame) : nullptr;
        if (!picture) return;
        picture->setAnchorPoint(Anchor::kBottomLeft);
        look->addChild(picture);
    };
    for (const Button& button : formOf(type_).buttons) {
        const NodeHandle node = motion->getNode(button.name);
        const ButtonImage& image = buttonImages_[button.place];
        // Both frames are needed, else the layout's own picture stays. A picture set for a place
        // where the form has no button, such as the left of DIALOG_OK, is kept but not shown.
        if (image.normal.empty() || image.locked.empty()) continue;
        paint(node->getCCNode(ButtonLook::kTap), image.normal);
        paint(node->getCCNode(ButtonLook::kIdle), image.normal);
        paint(node->getCCNode(ButtonLook::kLocked), image.locked);
    }
}
