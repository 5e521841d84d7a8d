/*
 * Declares the menu layer that OtherScene puts into itself; it draws the entries and hands each
 * tap back to that scene, which opens the page.
 */
#pragma once

#include "option/other_scene.h"
#include "ui/layers/base_layer.h"

// The options' menu: seven rows and a banner.
class OptionTopLayer : public BaseLayer {
public:
    static OptionTopLayer* create(OtherScene* parent) { return createObject<OptionTopLayer>(parent); }
    bool init(OtherScene* parent);
    using BaseLayer::init;

    static const char* getTitle(OTHER_MENU_TYPE entry);
    void onMenuClicked(OTHER_MENU_TYPE entry);

private:
    MenuItem* addEntry(OTHER_MENU_TYPE entry, const char* frame, float top);

    HeldSheet sheet_{"image/ui/option.plist"};
    OtherScene* scene_ = nullptr; // its parent
};
