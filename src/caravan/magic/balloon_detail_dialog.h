#pragma once

#include "caravan/caravan_ui_layer.h"
#include "caravan/magic/magic_icon.h"

// One magic: what it brings, how full it is, whom it likes. A new one is accepted or refused; one that is held
// is charged, exchanged or given up.
class BalloonDetailDialog : public CaravanUILayer {
public:
    // Null when the player has no such balloon.
    static BalloonDetailDialog* createWithBalloonId(int balloonId) {
        return createObject<BalloonDetailDialog>(balloonId);
    }
    bool init(int balloonId) { return initWithBalloonId(balloonId); }
    using CaravanUILayer::init;
    virtual bool initWithBalloonId(int balloonId);
    void onEnterTransitionDidFinish() override;
    void update(float dt) override; // the time left, ten times a second

    virtual void setOKButtonEnabled(bool enabled);

protected:
    static constexpr const char* kOk = "b_ok_set";
    static constexpr const char* kLargeOk = "b_ok_l_set";
    static constexpr const char* kCancel = "b_cancel_m_set";
    static constexpr const char* kClose = "b_tojiru_m_set";
    static constexpr const char* kLargeClose = "b_tojiru_l_set";
    static constexpr const char* kGiveUp = "b_akirame_set";
    static constexpr const char* kCharge = "b_charge_set";
    static constexpr const char* kChange = "b_change_set";

    virtual void createMenuItems();
    virtual void setButtonVisible(NodeHandle panel);
    virtual void setButtonEnabled();
    using CaravanUILayer::setButtonEnabled;
    virtual void setDetailText(NodeHandle panel);
    virtual void lockEnded(); // its time is over

    virtual void onCloseBtnClicked();
    virtual void onGiveUpBtnClicked();
    virtual void onReplaceBtnClicked();
    virtual void onChargeBtnClicked();
    virtual void onOkBtnClicked();
    virtual void onCancelBtnClicked();
    virtual void onLeftBtnClicked() {} // the layout's arrows stay hidden
    virtual void onRightBtnClicked() {}

    void offer(const char* button, BUTTON_TYPE type, std::function<void()> clicked); // the others are hidden
    void moveToBottomRow(NodeHandle panel, const char* button);

    int balloonId_ = 0;

private:
    void showBalloonDetail(NodeHandle panel);
    void showCharge(NodeHandle panel, BalloonInfo* info, const BalloonData* balloon);
    void showTimeLeft(NodeHandle panel);
    void createPropertyItem(NodeHandle panel, const BalloonInfo* info);
    void ask(const std::string& question, std::function<void()> agreed);
    bool isCharging() const;

    bool keyItemBalloon_ = false;
    bool selecting_ = false; // it has just arrived
    bool listFull_ = false;
    std::vector<const char*> offered_;
    RefPtr<MagicIcon> icon_;
    RefPtr<Label> timeLabel_;
};

// Holds the dialog of the magic that charges, out of sight at the right unless that is the one asked for.
class BalloonDataLayer : public BaseLayer {
public:
    static BalloonDataLayer* createWithBalloonId(int balloonId) { return createObject<BalloonDataLayer>(balloonId); }
    bool init(int balloonId) { return initWithBalloonId(balloonId); }
    using BaseLayer::init;
    bool initWithBalloonId(int balloonId);

    void changeBalloon(); // slides it in, when no balloon was asked for

private:
    int balloonId_ = 0;
    RefPtr<BalloonDetailDialog> dialog_;
};
