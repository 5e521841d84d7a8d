#pragma once

#include "animation/play/node_handle.h"
#include "engine/control/menu_item.h"

// The menu item of every button of the game: a picture that bounces, or an animation node that plays
// its layer "タップ" while pressed and "モーション" when released.
class AnimationButton : public MenuItemImage {
public:
    static AnimationButton* create(Node* normal, Node* selected, Callback callback);
    static AnimationButton* create(Node* normal, Node* selected, Node* disabled, Callback callback);
    static AnimationButton* create(const std::string& normal, const std::string& selected, Callback callback);
    static AnimationButton* create(const std::string& normal, const std::string& selected, const std::string& disabled,
                                   Callback callback);
    static AnimationButton* create(FlashMotion::NodeHandle node, Callback callback);

    enum Motion { kNone, kFired, kPressed, kReleased };
    void SetMotion(int motion);
    int getMotion() const { return motion_; }
    void setBounceOnFire(bool bounce) { bounceOnFire_ = bounce; }

    virtual FlashMotion::NodeHandle getFlNode() const { return flNode_; }
    virtual void setFlNode(FlashMotion::NodeHandle node) { flNode_ = node; }

    void activate() override;
    void selected() override;
    void unselected() override;
    void update(float dt) override;
    void cleanup() override;

private:
    void playAlone(const char* layer);
    bool isFiring() const;

    int motion_ = kNone;
    size_t motionFrame_ = 0;
    unsigned motionStart_ = 0; // the director's frame
    bool bounceOnFire_ = true;
    FlashMotion::NodeHandle flNode_;
};
