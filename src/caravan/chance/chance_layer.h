#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/base_layer.h"

#include <functional>
#include <string>

class CharaViewInfo;
class Dialog;
class VisitorIcon;

// The look in which a character plays the chance. Null before the player has met him in this playthrough.
CharaViewInfo* findChanceLook(int charaId);
// Modal, over everything on the running scene.
void showChanceDialog(Dialog* dialog);

// What the layers of the LOVE x RUVO chance have in common. Their coming leaves the scene's touch blocker alone,
// since a lesson may have put it up.
class ChanceLayer : public BaseLayer {
public:
    bool init() override;

    // Darkens and blocks what lies behind.
    static void addShadeTo(Node* layer);

protected:
    // With all its layers shown. `ended` comes in the next frame when the document is missing.
    void playMotion(const std::string& document, const std::string& motion, std::function<void()> ended);
    // Large, in the middle and behind the layout. Null when the character has no look.
    VisitorIcon* addFigure(int charaId);
    void swallowTouches();

private:
    HeldSheet sheet_{"image/ui/loveruvogame.plist"};
};

// One that plays a motion and says when it is over.
class ChanceEffectLayer : public ChanceLayer {
public:
    void setEndCallback(std::function<void()> callback) { endCallback_ = std::move(callback); }

protected:
    void playAndStay(const std::string& document, const std::string& motion);
    void playAndLeave(const std::string& document, const std::string& motion);

private:
    std::function<void()> endCallback_;
};
