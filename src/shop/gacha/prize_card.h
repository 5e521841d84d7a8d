#pragma once

#include "animation/animation.h"
#include "data/records/shop.h"
#include "resource/sprite_frame_cache_manager.h"

// A drawn prize on its card, as the reveal and the result show it: picture, name, marks, and the strip that says
// what a prize over the limit was exchanged for. `layout` is the root of their layouts. What has no record or
// picture is left out. False, and nothing done, while the layout doesn't show its card yet.
namespace PrizeCard {

inline constexpr const char* kTopicCardNode = "characard_set";
inline constexpr const char* kGoodsNode = "decotnt_set";

bool showTopicCard(FlashMotion::NodeHandle layout, int cardId, bool overLimit);
// A tenant, a decoration, an item or money.
bool showGoods(FlashMotion::NodeHandle layout, GachaResultData* prize, bool overLimit);

// What these layouts are drawn with.
struct Pictures {
    HeldSheet effects{"image/effect/common/common.plist"}, cards{"image/ui/card.plist"};
    HeldPicture topicCard{"image/card/card_1.png"}, goodsCard{"image/card/card_x.png"};
    HeldPicture ground{"image/bg/shop/bg_gacha.png"}, white{"image/bg/shop/bg_white.png"};
};

} // namespace PrizeCard
