#pragma once

#include "engine/node/label.h"
#include "ui/input/x_keyboard_layer.h"

#include <string>

// The player's name and the heroine's, as a page shows them and lets them be typed. They begin as they are stored.
class NameFields : public XKeyboardDelegate {
public:
    enum Field { kUser = 1, kHero = 2 }; // also the tags of their keyboards

    explicit NameFields(Node* page); // holds the fields; keyboards and messages open over it
    ~NameFields() override;          // an open keyboard leaves with the page

    const std::string& getText(Field field) const { return field == kUser ? user_.text : hero_.text; }
    bool differFromStored() const;

    void show(Field field, Node* parent, Vec2 lowerLeft);
    void openKeyboard(Field field);
    // Tell the player what is wrong; true when nothing is.
    bool check(Field field, bool withSound);
    bool checkBoth() { return check(kHero, false) && check(kUser, false); }

    using XKeyboardDelegate::editBoxReturn;
    void editBoxReturn(XEditBox* box, XKeyboardLayer* keyboard) override;

private:
    struct Name {
        int maxLength; // in characters
        std::string text;
        RefPtr<Label> label;
    };
    Name& nameOf(Field field) { return field == kUser ? user_ : hero_; }

    Node* page_;
    Name user_, hero_;
    RefPtr<XKeyboardLayer> keyboard_; // the last one
};
