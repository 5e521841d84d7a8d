#pragma once

#include "data/records/item.h"
#include "ui/layers/base_layer.h"

#include <array>

class Label;

using BonusMap = RecordMap<LoginBonusInfo>; // by stamp number
using RewardMap = RecordGroups<RewardInfo>; // by reward id
using Rewards = RecordList<RewardInfo>;

// Null without a bonus, and for one that gives nothing.
const Rewards* findRewards(const RewardMap& rewards, const LoginBonusInfo* bonus);
// Of the first of them, fitted into a square; null when it has none.
Node* createRewardPicture(const Rewards* rewards, float size);

// One day of a sheet: its number, what it gives, and Pokkel's stamp once it has been reached.
class LoginBonusItemIcon : public BaseLayer {
public:
    static LoginBonusItemIcon* create() { return createObject<LoginBonusItemIcon>(); }
    bool init() override;

    // Without bonus or rewards the place stays empty.
    void setBonusInfo(const LoginBonusInfo* bonus, const Rewards* rewards, int stampNumber, int currentCount);
    void reStart(); // today's is stamped now

private:
    RefPtr<Label> dayLabel_, countLabel_;
    RefPtr<Node> picture_;
    bool isToday_ = false;
};

// The page of a sheet on which today's stamp lies.
class StapmSheetLayer : public BaseLayer {
public:
    static constexpr int kStampsOnPage = 15;
    static constexpr int kDailyStamps = 10;

    static StapmSheetLayer* create() { return createObject<StapmSheetLayer>(); }
    bool init() override;

    void setLoginInfo(bool isDailySheet, int currentCount, const BonusMap& bonuses, const RewardMap& rewards);
    void reStart();

private:
    std::array<RefPtr<LoginBonusItemIcon>, kStampsOnPage> icons_;
};
