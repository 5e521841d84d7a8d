#pragma once

// Steps of the tutorial, as the server counts them: 1 to 38.
using TUTORIAL_STEP = int;

enum CHANGE_PARAM {
    CHANGE_LOVE = 0, // raised
    CHANGE_RUVO = 1, // lowered
};

enum VisitorType {
    VISITOR_ALL = 0, // whoever may come now
    VISITOR_COMMON = 1,
    VISITOR_TENANT = 2,
    VISITOR_BONUS = 3,
    VISITOR_UNIQUE = 4, // the small figures of the seven characters
};
