#pragma once

#include "app/base_scene.h"
#include "resource/sprite_frame_cache_manager.h"

#include <deque>
#include <string>

// The end of a character's route. It is entered twice: for the ending's title, which leads into its
// story, and after that story for the credits, the rewards and the way home.
class EndingScene : public BaseScene {
public:
    // The state is the ScenarioManager's: the ending's type while its story is unread, else ENDING_READ.
    static Scene* createScene(int charaId, int endingType, int endingState);
    static EndingScene* create(int charaId, int endingType, int endingState) {
        return createObject<EndingScene>(charaId, endingType, endingState);
    }
    virtual bool init(int charaId, int endingType, int endingState);
    using BaseScene::init;

    SCENE_TYPE getSceneType() const override { return SCENE_ENDING; }
    void createCustomEventListeners() override;
    void initializeOnEnter() override;
    void showErrorMessagePopup(const Events::Message& message) override;

private:
    struct Reward {
        int itemType;
        int itemId;
        int count;
        std::string message;
    };

    void createConfirmLayer();
    void playEndingStory();
    void playCredit();
    void endJourney();
    void createRewardList();
    void addRewards(int rewardId);
    void showMemorialDialog();
    void showLeadDialog();

    HeldSheet sheet_{"image/ui/ending.plist"};
    int charaId_ = 0;
    int endingType_ = 0;
    int endingState_ = 0;
    std::deque<Reward> rewards_; // still to be shown
};
