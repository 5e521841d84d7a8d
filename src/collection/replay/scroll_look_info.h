#pragma once

#include "engine/base/types.h"

// Where a chapter's chart was left.
struct ScrollLookInfo {
    Vec2 offset;
    float zoomScale = 1;
};
