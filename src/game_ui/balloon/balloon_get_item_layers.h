#pragma once

#include "game_ui/balloon/balloon_get_layer.h"

#include <functional>

// Charin, gems or an item. Milk can be used at once, which sends "show_fever".
class BalloonGetItemLayer : public BalloonGetLayer {
public:
    bool initWithBalloonItemData(BalloonItemData* reward) override;

private:
    std::string getXMLFileName() override;
    void createMenuItems() override;
    void showIcon(NodeHandle state, const std::string& frame);
    void onCloseBtnClicked();
    void onUseBtnClicked();

    bool usable_ = false;
};

// A story's key, and the question whether to go and read. The first one sends "proceed_tutorial" and has
// both buttons locked.
class BalloonGetKeyItemLayer : public BalloonGetLayer {
public:
    bool initWithBalloonItemData(BalloonItemData* reward) override;

    virtual void setStoryBtnEnabled(bool enabled);
    virtual void setCancelBtnEnabled(bool enabled);

private:
    std::string getXMLFileName() override;
    void createMenuItems() override;
    void endCallback() override;
    void createDialog(const std::string& text) override;
    using BalloonGetLayer::createDialog;
    void createMissionClearEffect() override;
    void onStoryBtnClicked();
    void onCloseBtnClicked();
};

// A piece of the LOVE x RUVO chance. Without text it has no button either. Whoever added it removes it.
class BalloonGetKakeraLayer : public BalloonGetLayer {
public:
    static BalloonGetKakeraLayer* create(bool withText) { return createObject<BalloonGetKakeraLayer>(withText); }
    virtual bool init(bool withText);
    using BalloonGetLayer::init;

    void setOnCloseCallback(std::function<void()> callback) { onCloseCallback_ = std::move(callback); }

private:
    std::string getXMLFileName() override;
    void createMenuItems() override;
    void endCallback() override;

    bool withText_ = false;
    std::function<void()> onCloseCallback_;
};
