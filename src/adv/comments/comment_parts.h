/*
 * Small helpers that build menus and picture buttons for the comment layers and add them to their
 * parent. The returned pointers are for further settings.
 */
#pragma once

#include "engine/engine.h"

// A button of the frames NAME_n.png and, while it is disabled, NAME_off.png.
inline MenuItem* addFrameButton(Menu* menu, const std::string& name, Vec2 position, std::function<void()> onTap) {
    // Without a picture for the pressed state; the third one appears after setEnabled(false).
    MenuItem* button = MenuItemSprite::create(Sprite::createWithSpriteFrameName(name + "_n.png"), nullptr,
                                              Sprite::createWithSpriteFrameName(name + "_off.png"),
                                              [onTap = std::move(onTap)](Ref*) { onTap(); });
    button->setName(name);
    button->setPosition(position);
    menu->addChild(button);
    return button;
}

inline Menu* addMenuAtOrigin(Node* parent) {
    Menu* menu = Menu::create();
    // With the menu at zero, positions given to its items are positions in the parent.
    menu->setPosition(0, 0);
    parent->addChild(menu);
    return menu;
}
