/*
 * Declares a message dialog whose type picks its buttons and whose text can be shifted after
 * creation.
 */
#pragma once

#include "ui/layers/panel_layer.h"

#include <string>

class Label;

enum PRESENTBOX_DIALOG_TYPE {
    PRESENTBOX_DIALOG_OK = 0,
    PRESENTBOX_DIALOG_TO_COLLECTION = 1,
    PRESENTBOX_DIALOG_TO_CARAVAN = 2,
};

// Says what became of a present, and may offer the way to where it is now.
class PresentBoxDialog : public PanelLayer {
public:
    static PresentBoxDialog* create(PRESENTBOX_DIALOG_TYPE type, const std::string& message) {
        return createObject<PresentBoxDialog>(type, message);
    }
    bool init(PRESENTBOX_DIALOG_TYPE type, const std::string& message);
    using PanelLayer::init;

    // Replaces the earlier offset instead of adding to it. Call it after init(), which creates the
    // label that it moves.
    void setMessageOffset(Vec2 offset);
    // The X and Y setters each keep the other axis, so they can be called in either order.
    void setMessageOffsetX(float x) { setMessageOffset(Vec2(x, messageOffset_.y)); }
    void setMessageOffsetY(float y) { setMessageOffset(Vec2(messageOffset_.x, y)); }

private:
    void addMessage(const std::string& message);
    void addButtons(PRESENTBOX_DIALOG_TYPE type);
    void close();

    HeldSheet sheet_{"image/ui/present_box.plist"};
    RefPtr<Label> message_;
    Vec2 messageOffset_;
};
