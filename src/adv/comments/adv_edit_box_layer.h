#pragma once

#include "engine/node/label.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/input/x_keyboard_layer.h"

// A bar with a field for a comment and a button, which only empties the field.
class AdvCommentEdit : public ColorLayer, public XKeyboardDelegate {
public:
    static AdvCommentEdit* create() { return createObject<AdvCommentEdit>(); }
    bool init() override;
    void editBoxReturn(XEditBox* box, XKeyboardLayer* layer) override;

private:
    void openKeyboard();
    void showText(const std::string& text);

    std::string text_;
    RefPtr<Label> label_;
};

// Holds the bar, and the sheets with its pictures.
class AdvEditBoxLayer : public Layer {
public:
    static AdvEditBoxLayer* create() { return createObject<AdvEditBoxLayer>(); }
    bool init() override;

private:
    HeldSheet snsSheet_{"image/UI/Sns.plist"};
    HeldSheet diarySheet_{"image/UI/Diary.plist"};
};
