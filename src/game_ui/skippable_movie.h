#pragma once

#include "engine/node/layer.h"
#include "platform/media/movie.h"

#include <functional>
#include <memory>
#include <string>

// A movie over the whole screen, which begins at once. A tap pauses it and asks whether to skip it.
class SkippableMovie : public Layer {
public:
    // Told once, when the movie has ended or was skipped. Its last picture stays.
    using OnEnd = std::function<void(Node* picture)>;

    static SkippableMovie* create(const std::string& fullPath, const std::string& question, OnEnd onEnd) {
        return createObject<SkippableMovie>(fullPath, question, std::move(onEnd));
    }
    bool init(const std::string& fullPath, const std::string& question, OnEnd onEnd);
    using Layer::init;
    void onExitTransitionDidStart() override;
    void update(float dt) override;

private:
    bool isOver() const;
    void menuCallback();

    RefPtr<mana::Sprite> picture_;
    std::shared_ptr<mana::Player> player_;
    std::string question_;
    OnEnd onEnd_;
};
