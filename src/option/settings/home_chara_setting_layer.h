#pragma once

#include "data/records/chara.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/page_layer.h"

#include <array>
#include <map>
#include <string>
#include <vector>

// Chooses who stands at home: a character whom the player has met, the heroine, Pokkel, or whoever is loved most.
// A character speaks by his present LOVE, or at a stage that the player has reached with him at some time.
class HomeCharaSettingLayer : public PageLayer {
public:
    static HomeCharaSettingLayer* create() { return createObject<HomeCharaSettingLayer>(); }
    bool init() override;

    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    struct Target {
        std::string picture;
        std::vector<int> stageLoves; // from which LOVE on each stage is open; none but for characters
        int love = 0;
        int highestLove = 0;
        int stage = 0; // the one chosen, from 1

        bool isCharacter() const { return !stageLoves.empty(); }
        int countStagesOpenAt(int lovePt) const;
    };

    void onChangeToThisLayer() { setTouchEnabled(true); }
    void initOtherButton();
    void createHeartBtn();
    void initMasterData();
    void initCharacter();
    Target& target() { return targets_.at(targetId_); }

    void showTarget();
    void setStatus();
    void showHeart();
    void showCharaDetail();

    void onHeartClicked(int stage);
    void onNowClicked() { setFollowsLove(true); }
    void onTotalClicked() { setFollowsLove(false); }
    void setFollowsLove(bool follows);
    void onLeftArrowClicked() { changeTarget(-1); }
    void onRightArrowClicked() { changeTarget(1); }
    void changeTarget(int direction);
    void onHatenaClicked();
    void onSaveButtonClicked() { saveSetting(); }
    void saveSetting();
    void onCloseButtonClicked();

    HeldSheet sheet_{"image/ui/setting.plist"};
    HeldPicture ground_{"image/bg/base/bg_main3.png"};
    std::map<int, Target> targets_;
    int targetId_ = 0;
    bool followsLove_ = true; // else the stage is chosen freely
    std::array<RefPtr<Label>, 2> modeLabels_;
    RefPtr<Node> picture_;
};
