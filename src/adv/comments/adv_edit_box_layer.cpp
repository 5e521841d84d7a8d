/*
 * Shows the bar in which a comment is typed. A tap on the field opens the keyboard with the
 * present text, and the keyboard hands the result back through editBoxReturn. All changes go
 * through showText, which keeps the text and its display in step.
 */
#include "adv/comments/adv_edit_box_layer.h"

#include "adv/comments/comment_parts.h"
#include "ui/look.h"

namespace {

constexpr int kLongestComment = 150;
constexpr float kFieldWidth = 500, kFieldHeight = 54;

} // namespace

bool AdvEditBoxLayer::init() {
    if (!Layer::init()) return false;
    addChild(AdvCommentEdit::create());
    return true;
}

bool AdvCommentEdit::init() {
    if (!ColorLayer::init(Color4B(190, 227, 219), 640, 86)) return false;
    Menu* menu = addMenuAtOrigin(this);

    MenuItem* field = MenuItemSprite::create(ColorLayer::create(Color4B(255, 255, 255), kFieldWidth, kFieldHeight),
                                             nullptr, [this](Ref*) { openKeyboard(); });
    field->setAnchorPoint(Vec2());
    field->setPosition(5, 11);
    menu->addChild(field);

    // The height of 0 leaves the number of lines open. With the anchor at the top left, a longer
    // text grows downwards from the same corner.
    label_ = Label::createWithSystemFont("", "Arial", 24, Size(kFieldWidth, 0));
    label_->setAnchorPoint(Anchor::kTopLeft);
    label_->setPosition(10, 50);
    addChild(label_);
    showText("");

    MenuItem* send = MenuItemSprite::create(Sprite::createWithSpriteFrameName("btn_sendcomment_01.png"),
                                            Sprite::createWithSpriteFrameName("btn_sendcomment_02.png"),
                                            Sprite::createWithSpriteFrameName("btn_sendcomment_03.png"),
                                            [this](Ref*) { showText(""); });
    send->setName("btn_sendcomment");
    send->setAnchorPoint(Anchor::kTopLeft);
    send->setPosition(500, 86);
    menu->addChild(send);
    return true;
}

void AdvCommentEdit::openKeyboard() { addChild(XKeyboardLayer::create(text_, kLongestComment, this, true)); }

void AdvCommentEdit::editBoxReturn(XEditBox* box, XKeyboardLayer*) { showText(box->getText()); }

// The text is kept apart from the label, so the grey hint shown for an empty field never reaches
// the keyboard as if it had been typed.
void AdvCommentEdit::showText(const std::string& text) {
    text_ = text;
    label_->setString(text.empty() ? "コメント入力" : text);
    label_->setColor(text.empty() ? kLightGrey : kBlack);
}
