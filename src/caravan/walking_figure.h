#pragma once

#include "data/record.h"
#include "engine/node/sprite.h"

enum ActionType {
    ACTION_NONE = 0,
    ACTION_WALK = 1,
    ACTION_STAND = 2,
    ACTION_LEAVE = 3,
    ACTION_LEAVE_SADLY = 4,
    ACTION_JUMP = 5,
    ACTION_POSE = 6,
    ACTION_DROP = 7,
    ACTION_LOOK_AROUND = 8,
};

// What visitors and the mascot share: a 200 x 225 figure that walks straight to a point, so far in every frame.
class WalkingFigure : public Sprite {
public:
    static constexpr float kWidth = 200, kHeight = 225;

    bool init() override;
    bool hasArrive(); // stops along the axis on which it has

    FIELD(float, ActionTime) // seconds, counting down
    FIELD(ActionType, ActionType, ACTION_WALK)
    FIELD(ActionType, PlayActionType, ACTION_NONE)
    FIELD(float, PosX) // where it is going
    FIELD(float, PosY)
    FIELD(float, SpeedX) // points per frame
    FIELD(float, SpeedY)
    FIELD(bool, Direction, true) // faces right

    void setTarget(Vec2 target);
    void standAt(Vec2 point);
    void step();

protected:
    static inline const Vec2 kFigurePlace{100, 112};

    bool isFacingAwayFrom(Vec2 target) const;
    float headFor(Vec2 target, float speed); // gives the seconds from the last target to this one
    static void mirror(Node* node);
};
