#pragma once

#include "animation/play/actor.h"
#include "caravan/walking_figure.h"
#include "resource/sprite_frame_cache_manager.h"

// The mascot, while no magic keeps him at his post: he floats about the sky, and hurries home when he is tapped.
class CaravanPokkel : public WalkingFigure {
public:
    static inline const Vec2 kHome{100, 900};

    static CaravanPokkel* create() { return createObject<CaravanPokkel>(); }
    bool init() override;

    Vec2 getMovePoint() const;
    float setMovePoint(Vec2 target, float speed); // gives seconds
    float goHomePoint(float speed) { return setMovePoint(kHome, speed); }
    bool hasArrive();
    bool isHomePosition() const { return Vec2(getPosX(), getPosY()) == kHome; } // or is on his way there
    void changeDirection(bool right);
    void lookAction();

private:
    void onTapped();
    void playOnce(const char* motion, std::function<void()> ended);
    void walk();

    HeldSheet sheet_{"image/caravan/minichara/ua0003.plist"};
    FlashMotion::ActorPtr actor_;
};
