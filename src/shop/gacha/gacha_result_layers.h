#pragma once

#include "shop/gacha/prize_card.h"
#include "ui/layers/base_layer.h"
#include "ui/scene_type.h"

// The drawn prize under sparkles, until the player closes it or a new draw's result takes its place.
class ShopGachaResultBaseLayer : public BaseLayer {
public:
    enum SGRESULT_LAYER_TYPE { CARD_RESULT = 1, CARAVAN_RESULT, ITEM_RESULT };

protected:
    bool init(SGRESULT_LAYER_TYPE kind, GachaInfo* gacha);
    using BaseLayer::init;
    // Close, the prize's own button, and again.
    void addButtons(const char* holder, const char* ownButton, BUTTON_TYPE type, std::function<void()> clicked);

private:
    void addSparkles();
    void onCancelBtnClicked();
    void onAgainBtnClicked();

    PrizeCard::Pictures pictures_;
    RefPtr<GachaInfo> gacha_;
};

// A topic card, whose story can be read at once. The game returns from it to `backScene`.
class SGResultCardLayer : public ShopGachaResultBaseLayer, public PrizeCard::Topic {
public:
    static SGResultCardLayer* create(int cardId, bool overLimit, SCENE_TYPE backScene, GachaInfo* gacha) {
        return createObject<SGResultCardLayer>(cardId, overLimit, backScene, gacha);
    }
    virtual bool init(int cardId, bool overLimit, SCENE_TYPE backScene, GachaInfo* gacha);
    using ShopGachaResultBaseLayer::init;

private:
    void onReadBtnClicked(int cardId, SCENE_TYPE backScene) const;
};

// A tenant or a decoration.
class SGResultCaravanLayer : public ShopGachaResultBaseLayer, public PrizeCard::Caravan {
public:
    static SGResultCaravanLayer* create(GachaResultData* prize, bool overLimit, GachaInfo* gacha) {
        return createObject<SGResultCaravanLayer>(prize, overLimit, gacha);
    }
    virtual bool init(GachaResultData* prize, bool overLimit, GachaInfo* gacha);
    using ShopGachaResultBaseLayer::init;

private:
    void onDetailClicked() const;
};

// Any other prize.
class SGResultItemLayer : public ShopGachaResultBaseLayer, public PrizeCard::Item {
public:
    static SGResultItemLayer* create(GachaResultData* prize, bool overLimit, GachaInfo* gacha) {
        return createObject<SGResultItemLayer>(prize, overLimit, gacha);
    }
    virtual bool init(GachaResultData* prize, bool overLimit, GachaInfo* gacha);
    using ShopGachaResultBaseLayer::init;

private:
    void onDetailClicked() const;
};
