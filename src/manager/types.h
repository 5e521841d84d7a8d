#pragma once

#include "rules/tutorial_step.h"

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
