#pragma once

#include "data/json11.h"
#include "engine/base/weak.h"
#include "home/login/login_bonus_parts.h"

#include <string>
#include <vector>

// The sheets on which the player has got a stamp today, one after another: those of campaigns, then the daily one.
// After the last it removes itself; when it is gone it says so by Events::kHomeCloseLoginBonus.
class LoginInfoLayer : public BaseLayer {
public:
    static LoginInfoLayer* create() { return createObject<LoginInfoLayer>(); }
    ~LoginInfoLayer() override;
    bool init() override;
    virtual bool initWithData(LoginSheetData*) { return init(); } // the sheets come by setLoginBonusList

    void setLoginBonusList(const json11::Json& list); // a reply's "loginBonusList", not empty

    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    struct Sheet {
        int id;
        int stamps; // with today's
        std::string picture;
        std::string name;

        bool isDaily() const { return id == 1; }
    };

    const Sheet& sheet() const { return sheets_[listIndex_]; }
    bool isLastSheet() const { return listIndex_ + 1 == sheets_.size(); }
    void setBonusSheet();
    void showDailyBonus(int stamps);
    void reStart();
    void showGetItemDetail();
    void leaveSheet();
    void close();

    std::vector<Sheet> sheets_;
    size_t listIndex_ = 0;
    BonusMap bonusMaster_; // of the sheet shown
    RewardMap rewardMaster_;

    RefPtr<StapmSheetLayer> stampSheet_;
    RefPtr<LoginBonusItemLayer> itemLayer_;
    RefPtr<LoginBonusBackLayer> backLayer_;
    RefPtr<Node> cover_; // black between the sheets
    Lifeline alive_;
};
