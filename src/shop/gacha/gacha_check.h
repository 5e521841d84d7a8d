#pragma once

#include "data/records/shop.h"

// Whether a gacha may be drawn: asked by its page, its confirmation and its result.
namespace GachaCheck {

inline constexpr const char* kCompleteMessage = "全アイテムの所持上限を越えるため、\nこれ以上回すことができません。";

// Nothing is left to win: the player owns as many of each prize as can be owned.
bool doesComplete(GachaInfo* gacha);
bool isAffordable(GachaInfo* gacha);

enum Verdict { kMayDraw, kComplete, kGemsShort, kCharinShort };
Verdict judge(GachaInfo* gacha); // with its sound
// Has the scene show the confirmation, or the reason why not.
void tell(Verdict verdict, GachaInfo* gacha);

} // namespace GachaCheck
