#pragma once

// What hangs in the map scene. The story chart adds and removes some of it itself.
namespace MapChild {

enum Tag {
    kRegion = 0,
    kOldRegion = 1, // while the region changes
    kMask = 2,
    kFigure = 3,
    kDetail = 4,
    kRegionPopUp = 5,
    kDialog = 6,     // of the queue before a story
    kLockDialog = 7, // after a lock has fallen
    kLockEffect = 9,
    kMissionList = 10,
    kChartLesson = 11,
    kSpotlight = 12,
    kDetailLesson = 13,
    kItemPicker = 14,
};

enum Zorder {
    kRegionZ = 1,
    kChartZ = 3,
    kRegionNameZ = 4, // under whatever opens while it is still there
    kDetailZ = 4,
    kDialogZ = 6,
    kLockEffectZ = 99,
    kSpotlightZ = 100,
    kLessonZ = 101,
};

} // namespace MapChild
