#pragma once

#include "engine/base/boxes.h"
#include "engine/control/menu.h"

#include <string>

// The menu of a story's answers.
class CCMyMenu : public Menu {
public:
    static CCMyMenu* createWithArray(ObjectArray* items); // up to the first that is no menu item
    static CCMyMenu* createWithItem(MenuItem* item);
    void setTouchPriority(int) {}
};

// An answer's button, without its text.
class CCMyMenuImage : public MenuItemSprite {
public:
    // Of any three pictures, always with a face and the mark of a gift.
    static CCMyMenuImage* create(const std::string& normal, const std::string& selected, const std::string& disabled);
    // By its record: pink for LOVE, violet for RUVO, marked when it gives something else, and with the face of whom
    // it is for. Named "choice_" and its id. Null without a record.
    static CCMyMenuImage* createSelect(int choiceId);

private:
    void addPicture(const std::string& image, Vec2 position);
    void addGiftMark();
};
