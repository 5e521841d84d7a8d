#pragma once

#include "shop/gacha/prize_card.h"
#include "ui/base_layer.h"

// An animation over the whole screen that takes every touch. It calls its end function once, and removes itself.
class ShopGachaAnimeBaseLayer : public BaseLayer {
public:
    using EndFunction = std::function<void()>;

    bool onTouchBegan(Touch* touch, Event* event) override;
    void update(float dt) override;

protected:
    bool init(const char* layout, EndFunction onEnd);
    // A reveal: `showPrize` is asked each frame until the layout's card is there to take the prize.
    bool initReveal(const char* layout, EndFunction onEnd, std::function<bool()> showPrize);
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
class SGAnimeCardLayer : public ShopGachaAnimeBaseLayer {
public:
    static SGAnimeCardLayer* create(int cardId, bool overLimit, EndFunction onEnd) {
        return createObject<SGAnimeCardLayer>(cardId, overLimit, std::move(onEnd));
    }
    virtual bool init(int cardId, bool overLimit, EndFunction onEnd);
    using ShopGachaAnimeBaseLayer::init;
};

// A card with any other prize on it flies in.
class SGAnimeItemLayer : public ShopGachaAnimeBaseLayer {
public:
    static SGAnimeItemLayer* create(GachaResultData* prize, bool overLimit, EndFunction onEnd) {
        return createObject<SGAnimeItemLayer>(prize, overLimit, std::move(onEnd));
    }
    virtual bool init(GachaResultData* prize, bool overLimit, EndFunction onEnd);
    using ShopGachaAnimeBaseLayer::init;
};
using SGAnimeCaravanLayer = SGAnimeItemLayer; // a tenant or a decoration
