#pragma once

#include "animation/play/actor.h"
#include "engine/base/weak.h"
#include "engine/node/layer.h"
#include "resource/sprite_frame_cache_manager.h"

#include <optional>

// Plays an effect of image/effect/ over a story. It lies at the top left corner, from where effects are drawn.
class AdvFlashMotionLayer : public Layer {
public:
    static AdvFlashMotionLayer* create() { return createObject<AdvFlashMotionLayer>(); }
    ~AdvFlashMotionLayer() override;
    bool init() override;

    void createActor(const std::string& document, const std::string& sheet); // both without folder and extension
    void play(bool loop);
    void stop();

    void setOnFinished(std::function<void()> onFinished) { onFinished_ = std::move(onFinished); }
    const std::function<void()>& getOnFinished() const { return onFinished_; }

private:
    void dropActor();

    std::string document_;
    std::optional<HeldSheet> sheet_;
    RefPtr<Node> stage_;
    FlashMotion::ActorPtr actor_;
    std::function<void()> onFinished_;
    Lifeline alive_;
};
