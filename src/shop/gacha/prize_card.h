#pragma once

#include "animation/animation.h"
#include "data/records.h"
#include "engine/node/sprite.h"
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
    SpriteFrame* getCardSpriteFrame() const { return picture_; }
    void setCardSpriteFrame(SpriteFrame* picture) { picture_ = picture; }

protected:
    void initMaster(int cardId);
    bool initCard(FlashMotion::NodeHandle layout, bool overLimit) const;

private:
    RefPtr<TopicCardInfo> card_;
    RefPtr<StoryInfo> story_;
    RefPtr<SpriteFrame> picture_;
};

// A plain card with the prize's picture on it.
class Goods {
protected:
    bool showGoods(FlashMotion::NodeHandle layout, bool overLimit, int exchangedCharin) const;

    RefPtr<GachaResultData> prize_;
    RefPtr<Sprite> picture_;

private:
    static Sprite* getCardSprite(FlashMotion::NodeHandle layout);
    void initLabel(Sprite* card) const;
    void initIcon(FlashMotion::NodeHandle layout) const;
};

// A tenant or a decoration.
class Caravan : public Goods {
public:
    CaravanTenantInfo* getTenantInfo() const { return tenant_; }
    void setTenantInfo(CaravanTenantInfo* tenant) { tenant_ = tenant; }
    CaravanDecoInfo* getDecoInfo() const { return deco_; }
    void setDecoInfo(CaravanDecoInfo* deco) { deco_ = deco; }
    void setCaravanSprite(Sprite* picture) { picture_ = picture; }

protected:
    void initMaster(GachaResultData* prize);
    bool initCard(FlashMotion::NodeHandle layout, bool overLimit) const;

private:
    Sprite* getCaravanSprite() const;

    RefPtr<CaravanTenantInfo> tenant_;
    RefPtr<CaravanDecoInfo> deco_;
};

// An item or money.
class Item : public Goods {
public:
    void setItemSprite(Sprite* picture) { picture_ = picture; }

protected:
    void initMaster(GachaResultData* prize);
    bool initCard(FlashMotion::NodeHandle layout, bool overLimit) const;

private:
    Sprite* getItemSprite() const;
};

// What these layouts are drawn with.
struct Pictures {
    HeldSheet effects{"image/effect/common/common.plist"}, cards{"image/ui/card.plist"};
    HeldPicture topicCard{"image/card/card_1.png"}, goodsCard{"image/card/card_x.png"};
    HeldPicture ground{"image/bg/shop/bg_gacha.png"}, white{"image/bg/shop/bg_white.png"};
};

} // namespace PrizeCard
