#pragma once

#include "animation/play/actor.h"
#include "engine/control/menu.h"
#include "engine/node/layer.h"
#include "engine/node/particle_system.h"
#include "resource/sprite_frame_cache_manager.h"

#include <functional>

// Makes one button of a node that covers the screen.
Menu* createBackdrop(Node* look, MenuItem::Callback tapped);

// Takes every touch that reaches it and shows nothing.
class ModalLayer : public Layer {
public:
    static ModalLayer* create() { return createObject<ModalLayer>(); }
    bool init() override;
};

// While it is on, nothing in the owner below that z-order can be touched, and nothing behind the owner.
class TouchBlocker {
public:
    static constexpr int kBehindOwner = -1000, kOverOwner = 100;

    TouchBlocker(Node* owner, int z) : owner_(owner), z_(z) {}
    void set(bool on);
    // On; then off by itself, which calls `then`. Setting it before puts an end to that.
    void setFor(float seconds, std::function<void()> then);

private:
    Node* owner_;
    int z_;
    RefPtr<ModalLayer> layer_;
};

// Darkens what is behind it, by percent.
class ShadeLayer : public ColorLayer {
public:
    static ShadeLayer* create(int percent, bool swallow) { return createObject<ShadeLayer>(percent, swallow); }
    bool init(int percent, bool swallow);
    using ColorLayer::init;
    void onExit() override;
};

// Says that something is being loaded, and lets nobody touch anything meanwhile. Whoever put it up
// takes it away, or leaves it to a scene that ends.
class LoadingLayer : public Layer {
public:
    using Procedure = std::function<void(Layer*)>;
    static constexpr const char* kSheet = "image/ui/loading.plist";
    static constexpr int kFaint = 50; // an opacity that leaves the screen visible

    static LoadingLayer* create() { return createObject<LoadingLayer>(); }
    static LoadingLayer* create(Procedure procedure, int opacity) {
        return createObject<LoadingLayer>(std::move(procedure), opacity);
    }
    // On the running scene.
    static LoadingLayer* show(int opacity = 100);
    // Those of the running scene, whoever put them up.
    static void removeAll();

    bool init() override { return init(nullptr, 100); }
    virtual bool init(Procedure procedure, int opacity);
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;
    void onExit() override;

    // The wheel rolls below what should stay in sight.
    void leaveMiddleFree();

    // Runs once the layer has entered.
    virtual Procedure getLoadProcedure() const { return procedure_; }
    virtual void setLoadProcedure(Procedure procedure) { procedure_ = std::move(procedure); }

protected:
    FlashMotion::ActorPtr actor_;

private:
    void createItems(int opacity);

    HeldSheet sheet_{kSheet};
    Procedure procedure_;
    RefPtr<Sprite> shade_;
    uint8_t opacity_ = 0;    // that the shade is to have
    Node* corner_ = nullptr; // where the animation hangs
};

// The sound of every touch. The touch itself goes on to whoever it is for.
class TouchSoundLayer : public Layer {
public:
    static TouchSoundLayer* create() { return createObject<TouchSoundLayer>(); }
    bool init() override;
    bool onTouchBegan(Touch* touch, Event* event) override;
};

// Sparks where the first finger touches, and a trail where it goes.
class TouchEffectLayer : public Layer {
public:
    static TouchEffectLayer* create() { return createObject<TouchEffectLayer>(); }
    bool init() override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override { onTouchEnded(touch, event); }

private:
    ParticleSystem* addParticles(const char* file, Vec2 place);

    RefPtr<ParticleSystem> trail_;
};
