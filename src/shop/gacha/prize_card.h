#pragma once

#include "animation/animation.h"
#include "data/records.h"
#include "resource/sprite_frame_cache_manager.h"

// A drawn prize on its card, as the reveal and the result show it: picture, name, marks, and the strip that says
// what a prize over the limit was exchanged for. What has no record or picture is left out.
// `initCard` takes the root of their layouts. It is false, and does nothing, while that doesn't show its card yet.
namespace PrizeCard {

inline constexpr const char* kTopicCardNode = "characard_set";
inline constexpr const char* kGoodsNode = "decotnt_set";

class Topic {
public:
    TopicCardInfo* getCardInfo() const { return card_; }
    void setCardInfo(TopicCardInfo* card) { card_ = card; }
    StoryInfo* getStoryInfo() const { return story_; }
    void setStoryInfo(StoryInfo* story) { story_ = story; }

protected:
    void initMaster(int cardId);
    bool initCard(FlashMotion::NodeHandle layout, bool overLimit) const;

private:
    RefPtr<TopicCardInfo> card_;
    RefPtr<StoryInfo> story_;
};

// A tenant or a decoration.
class Caravan {
public:
    CaravanTenantInfo* getTenantInfo() const { return tenant_; }
    void setTenantInfo(CaravanTenantInfo* tenant) { tenant_ = tenant; }
    CaravanDecoInfo* getDecoInfo() const { return deco_; }
    void setDecoInfo(CaravanDecoInfo* deco) { deco_ = deco; }

protected:
    void initMaster(GachaResultData* prize);
    bool initCard(FlashMotion::NodeHandle layout, bool overLimit) const;

private:
    RefPtr<GachaResultData> prize_;
    RefPtr<CaravanTenantInfo> tenant_;
    RefPtr<CaravanDecoInfo> deco_;
};

// An item or money.
bool initItemCard(FlashMotion::NodeHandle layout, GachaResultData* prize, bool overLimit);

// What these layouts are drawn with.
struct Pictures {
    HeldSheet effects{"image/effect/common/common.plist"}, cards{"image/ui/card.plist"};
    HeldPicture topicCard{"image/card/card_1.png"}, goodsCard{"image/card/card_x.png"};
    HeldPicture ground{"image/bg/shop/bg_gacha.png"}, white{"image/bg/shop/bg_white.png"};
};

} // namespace PrizeCard
