#pragma once

#include "engine/action/action.h"
#include "engine/node/sprite.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

// A sprite that plays animations whose frames are the cells of one picture.
class SimpleAnimator : public Sprite {
public:
    struct AnimationInfo {
        struct Frame {
            int row = 0;
            int column = 0;
            int delay = 0; // milliseconds; 0: the animation's
        };
        std::string name;
        int defaultDelay = 0; // milliseconds
        int loops = 0;        // 0: for ever
        std::vector<Frame> frames;
        RefPtr<ActionInterval> animation; // once it is built
    };

    // Null when the picture is missing.
    static SimpleAnimator* createWithFileName(const std::string& image, int frameWidth, int frameHeight) {
        return createObject<SimpleAnimator>(image, Size(frameWidth, frameHeight));
    }
    bool init(const std::string& image, Size frameSize);
    using Sprite::init;

    // Both replace an animation of that name. The caller fills the record with frames.
    AnimationInfo* addAnimation(const std::string& name, int defaultDelay, int loops);
    void addAnimationWithStruct(const std::string& name, std::shared_ptr<AnimationInfo> info);
    void createAnimation(); // builds all
    void play(const std::string& name);
    void stop();
    void clear();

private:
    ActionInterval* build(const AnimationInfo& info) const;

    Size frameSize_;
    std::map<std::string, std::shared_ptr<AnimationInfo>> animations_;
    RefPtr<Action> running_;
};
