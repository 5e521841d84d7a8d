#pragma once

#include "home/login/stamp_sheet.h"

#include <string>

class Sprite;

// Today's bonus of the daily sheet, shown large.
class LoginBonusItemLayer : public BaseLayer {
public:
    static LoginBonusItemLayer* create() { return createObject<LoginBonusItemLayer>(); }
    bool init() override;

    void setBonusInfo(const Rewards& rewards);
    void reStart();

private:
    static void setTodayBonus(NodeHandle text, const Rewards& rewards);
};

// Behind the stamps: a campaign's own picture, or somebody who greets the player.
class LoginBonusBackLayer : public Layer {
public:
    static LoginBonusBackLayer* create() { return createObject<LoginBonusBackLayer>(); }

    void setBackImage(const std::string& fileName);
    void setCaracter(); // one of the seven, by chance
    void reStart();     // his greeting comes

private:
    bool showPicture(const std::string& path, Vec2 middle);

    RefPtr<Sprite> caption_;
};
