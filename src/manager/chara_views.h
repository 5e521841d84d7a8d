#pragma once

#include "manager/chart_manager.h"

// One of the seven wears a mask until a story takes it off, and wears it again in every new playthrough.
inline constexpr int kMaskedCharaId = 4;
inline constexpr int kMaskedViewId = 11;
inline constexpr int kUnmaskedViewId = 4;

// The look in which a character was last seen, in any playthrough but for the mask; -1 when no story has shown him.
inline int getLatestViewId(int charaId) {
    return ChartManager::getInstance()->getAppearedViewId(charaId, charaId != kMaskedCharaId);
}
