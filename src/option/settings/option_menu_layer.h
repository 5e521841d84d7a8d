#pragma once

#include "engine/control/menu.h"
#include "engine/node/sprite.h"
#include "option/settings/text_speed.h"
#include "resource/sprite_frame_cache_manager.h"

#include <map>
#include <vector>

// Volumes and text speed on a panel that needs no layout and can be added to any scene. A volume counts when its
// knob is let go, and is stored when the panel is gone.
class OptionMenuLayer : public Layer {
public:
    static OptionMenuLayer* create() { return createObject<OptionMenuLayer>(); }
    ~OptionMenuLayer() override;
    bool init() override;

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override { onTouchEnded(touch, event); }

private:
    struct Knob {
        RefPtr<Sprite> resting, pressed;
        std::function<void(float)> setVolume;
    };

    Sprite* addPicture(const char* frame, Vec2 upperLeft);
    void addCaption(const char* text, Vec2 top);
    void addVolumeRow(const char* title, float knobY, float volume, std::function<void(float)> setVolume);
    void addSpeedItems(Menu* menu);
    void showSpeed(MESSAGE_SPEED_TYPE speed);
    void addCloseButton(Menu* menu);

    HeldSheet sheet_{"image/UI/MissionList.plist"};
    std::vector<Knob> knobs_;
    Knob* heldKnob_ = nullptr;
    bool hasMoved_ = false;
    std::map<MESSAGE_SPEED_TYPE, RefPtr<MenuItem>> speedItems_;
};
