#pragma once

#include "shop/gacha/prize_card.h"
#include "ui/layers/base_layer.h"

// An animation over the whole screen that takes every touch. It calls its end function once, and removes itself.
class ShopGachaAnimeBaseLayer : public BaseLayer {
public:
    using EndFunction = std::function<void()>;
    enum SGANIME_LAYER_TYPE { DRUM = 1, EVENT_DRUM, CARD_REVEAL, CARAVAN_REVEAL, ITEM_REVEAL };

    bool onTouchBegan(Touch* touch, Event* event) override;
    void update(float dt) override;

protected:
    bool init(SGANIME_LAYER_TYPE kind, EndFunction onEnd);
    // A reveal: `showPrize` is asked each frame until the layout's card is there to take the prize.
    bool initReveal(SGANIME_LAYER_TYPE kind, EndFunction onEnd, std::function<bool()> showPrize);
    using BaseLayer::init;
    virtual void animeEndCallFunc();
    virtual void skip() {}

private:
    PrizeCard::Pictures pictures_;
    EndFunction onEnd_;
    std::function<bool()> showPrize_;
};

// The lottery drum turns. A tap cuts it short.
class SGAnimeGachaLayer : public ShopGachaAnimeBaseLayer {
public:
    enum SHOP_GACHA_ANIME_TYPE { NORMAL = 1, EVENT = 2 };

    static SGAnimeGachaLayer* create(SHOP_GACHA_ANIME_TYPE type, EndFunction onEnd) {
        return createObject<SGAnimeGachaLayer>(type, std::move(onEnd));
    }
    ~SGAnimeGachaLayer() override;
    virtual bool init(SHOP_GACHA_ANIME_TYPE type, EndFunction onEnd);
    using ShopGachaAnimeBaseLayer::init;

private:
    void animeEndCallFunc() override;
    void skip() override;

    HeldSheet drum_{"image/ui/gacha_drum.plist"};
};

// A topic card flies in.
class SGAnimeCardLayer : public ShopGachaAnimeBaseLayer, public PrizeCard::Topic {
public:
    static SGAnimeCardLayer* create(int cardId, bool overLimit, EndFunction onEnd) {
        return createObject<SGAnimeCardLayer>(cardId, overLimit, std::move(onEnd));
    }
    virtual bool init(int cardId, bool overLimit, EndFunction onEnd);
    using ShopGachaAnimeBaseLayer::init;
};

// A card with a tenant or a decoration on it flies in.
class SGAnimeCaravanLayer : public ShopGachaAnimeBaseLayer, public PrizeCard::Caravan {
public:
    static SGAnimeCaravanLayer* create(GachaResultData* prize, bool overLimit, EndFunction onEnd) {
        return createObject<SGAnimeCaravanLayer>(prize, overLimit, std::move(onEnd));
    }
    virtual bool init(GachaResultData* prize, bool overLimit, EndFunction onEnd);
    using ShopGachaAnimeBaseLayer::init;
};

// A card with any other prize on it flies in.
class SGAnimeItemLayer : public ShopGachaAnimeBaseLayer, public PrizeCard::Item {
public:
    static SGAnimeItemLayer* create(GachaResultData* prize, bool overLimit, EndFunction onEnd) {
        return createObject<SGAnimeItemLayer>(prize, overLimit, std::move(onEnd));
    }
    virtual bool init(GachaResultData* prize, bool overLimit, EndFunction onEnd);
    using ShopGachaAnimeBaseLayer::init;
};
