/*
 * Story ids and picture names contain these values, so they must stay fixed.
 */
#pragma once

enum EndingType { NORMAL_ENDING = 1, LOVE_ENDING = 2, RUVO_ENDING = 3 };
