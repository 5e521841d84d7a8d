#pragma once

#include "rules/wallet.h"
#include "shop/shop_ui_layer.h"

class WebApi;

// A dialog that asks before something is bought. Nothing behind it can be touched.
class ShopDetailBaseLayer : public ShopUILayer {
public:
    bool init(SHOP_SCENE_TYPE kind) override;
    using ShopUILayer::init;

protected:
    virtual void onCancelBtnClicked();
    void closeDetail(); // tells the scene, and is gone
};

// A dialog that buys one offer: checks, request, thanks or error, closing. A derived one shows the offer and
// says how it differs.
class ShopPurchaseLayer : public ShopDetailBaseLayer {
protected:
    enum Dialog { kDecoOrTenant, kExtension, kItemOrCard, kOverCharinShop };

    bool init(SHOP_SCENE_TYPE kind, Dialog dialog, ShopItemInfo* offer);
    using ShopDetailBaseLayer::init;
    void addButtons(const char* cancel, const char* buy, std::function<void()> onBuy);
    void purchase();

    virtual int canPurchase(std::string* message) const = 0; // a rules::PurchaseCheck
    virtual bool checkOwnConditions() { return true; }       // false: the player has been told why not
    virtual std::string getBuyString() const = 0;
    virtual void showPurchase() {}   // before the thanks, which come to lie over it
    virtual void announcePurchase(); // after them, so that lists follow
    bool isLocked() const;           // the offer's sale conditions don't hold

    RefPtr<ShopItemInfo> offer_;

private:
    bool checkPurchase();
    void sendRequest(WebApi* request);
    void onPurchased();
    void onFailed();
    void goAway();

    Dialog dialog_ = kItemOrCard;
    bool isBuying_ = false;
};

namespace Shop {

// Unless the check's answer is "can purchase": the refusal's sound and its dialog. True when it has refused.
bool refuse(int check, const std::string& message);
// The caravan grows only once all its slots are filled. False: the player has been told so.
bool checkSlotsFilled(CaravanExtendInfo* step);

// ---- what several dialogs show ------------------------------------------------------------------------------------
void addTitle(NodeHandle panel, const std::string& title);
void addCaption(Node* window, const std::string& caption, Vec2 position, float lineHeight = 36);
void addSalePeriod(Node* window, ShopItemInfo* offer, Vec2 position); // of an offer that ends
void addPrice(Node* window, Price price, Vec2 position);              // beside its mark
void addPriceMark(Node* window, const char* frame, Vec2 position);

} // namespace Shop
