/*
 * Declares the scene that runs the shop, from the page it opens on to the result of a draw. The
 * page, gacha and return scene given to createScene travel through init into members, and are used
 * on entering. The records are filled by initMasterData and have to be there before
 * initializeOnEnter builds the menu and the first page from them. Listeners then call the public
 * methods, which share the page pointers, the dialog tags and the header.
 */
#pragma once

#include "app/base_scene.h"
#include "shop/caravan/shop_caravan_layer.h"
#include "shop/gacha/gacha_contents_layer.h"
#include "shop/gacha/shop_gacha_layer.h"
#include "shop/items/shop_item_layer.h"
#include "shop/shop_top_ui_layer.h"

// The shop. It owns the master data, the top menu and the pages, which are made on first use and kept.
// Pages and dialogs don't know each other: they send "shop_..." events, and the scene opens and closes them.
// The draw, from its confirmation to its result, is in shop_scene_gacha.cpp.
class ShopScene : public BaseScene {
public:
    // `page` is one of the shop's scene types. The caravan's pages lead back to `backScene`.
    static Scene* createScene(SCENE_TYPE page, int gachaId, SCENE_TYPE backScene);
    static ShopScene* create(SCENE_TYPE page, int gachaId, SCENE_TYPE backScene) {
        return createObject<ShopScene>(page, gachaId, backScene);
    }
    ShopScene();
    ~ShopScene() override;
    virtual bool init(SCENE_TYPE page, int gachaId, SCENE_TYPE backScene);
    using BaseScene::init;

    // The page the scene was opened for, not the one in view: page_ is set in init and stays the
    // same when the player moves on.
    SCENE_TYPE getSceneType() const override { return page_; }
    void onEnter() override;
    void onExit() override;
    bool initMasterData() override;
    void initializeOnEnter() override;
    void createCustomEventListeners() override;

    // ---- pages ----------------------------------------------------------------------------------
    void showGachaShop(int gachaId);
    void showCaravanShop();
    void changeCaravanTenant();
    void changeCaravanDeco();
    void showSpecialShop();
    void showShopTop();
    bool checkSpecialOpen() const;

    // ---- purchase dialogs -----------------------------------------------------------------------
    using BaseScene::showDecoDetail;
    using BaseScene::showTenantDetail;
    // Overloads the base class's method, which the using line above keeps visible.
    void showTenantDetail(ShopItemInfo* offer);
    void showDecoDetail(ShopItemInfo* offer);
    void showCaravanExtendDetail(ShopItemInfo* offer);
    void showShopItemDetail(ShopItemInfo* offer) override;
    void closeShopItemDetail() override;

    // ---- cards and prizes -----------------------------------------------------------------------
    void showTopicCardDetail(int cardId, SCENE_TYPE backScene, int value);
    void showGachaDetail(int gachaId);
    void showGachaContents(int gachaId);
    void showGachaTopicCardDetail(int cardId);
    void showGachaTenantDetail(int tenantId);
    void showGachaDecoDetail(int decoId);
    void showGachaItemDetail(int itemId);

    // ---- the draw; the event carries the gacha --------------------------------------------------
    void createGachaconfirmDialog(GachaInfo* gacha);
    void purchaseGacha(GachaInfo* chosen);
    // Plays the drum and then reveals the first result. With no results there is no drum, and the
    // draw is settled at once.
    void createGachaAnime(const RecordList<GachaResultData>& results, bool isEvent, GachaInfo* gacha);
    void createGachaResultCard(GachaResultData* prize, GachaInfo* gacha);
    void createGachaResultCaravan(GachaResultData* prize, GachaInfo* gacha);
    void createGachaResultItem(GachaResultData* prize, GachaInfo* gacha);

private:
    // A hidden caravan page lies under the menu, while the loading layer and the tutorial lie
    // above it.
    enum ShopZorder { kHiddenPageZ = 1, kTopMenuZ = 3, kLoadingZ = 7, kTutorialZ = 1000 };
    // The result of a draw has a tag of its own, so closeOpenDialogs, which looks for the first
    // two, leaves it standing.
    enum Tag { kDialogTag = 1, kOtherDialogTag = 2, kResultTag = 3, kTutorialTag = 111, kTutorialPictureTag = 112 };
    static constexpr int kShadePercent = 70;

    void createTopMenu(int tutorialStep);
    void openFirstPage();
    void coverTopMenu();
    void showPageShade();
    void putHeaderOn(Node* page);
    void switchCaravanPage(ShopCaravanLayer* shown, ShopCaravanLayer* hidden);
    void tutorialStepST07();
    void onSpecialPurchased();

    void showPurchaseDialog(Node* dialog, int tag);
    void onCardSelected(const std::variant<int, Events::Keyed>& card);
    void showPrizePopup(Node* popup);
    void closeOpenDialogs();
    void close(Node* popup);

    void readPrizeCards(const RecordList<GachaPrizeInfo>& prizes);
    void onDrawAnswered(const RecordList<GachaResultData>& results, bool ok, const std::string& message,
                        GachaInfo* gacha);
    void refreshGachaPage();
    void onPrizeShown(GachaInfo* gacha);
    void refreshGoodsPages();
    void revealPrize(GachaResultData* prize, GachaInfo* gacha);
    void showResult(Node* result);

    HeldSheet itemIcons_{Shop::kItemIconSheet}, sheet_{Shop::kSheet}, menuSheet_{Shop::kMenuSheet};
    SCENE_TYPE page_ = SCENE_SHOP_TOP;
    // Read when the first page is the gacha shop; other entries ignore it.
    int gachaId_ = 0;
    SCENE_TYPE backScene_ = SCENE_SHOP_TOP;

    // Pages and the contents list are given the addresses of these records, so the members must
    // stay valid for as long as those layers use them.
    RecordMap<CaravanTenantInfo> tenantMaster_;
    RecordMap<CaravanDecoInfo> decoMaster_;
    RecordMap<ItemInfo> itemMaster_;
    Shop::Offers specialOffers_, tenantOffers_, decoOffers_;
    RecordMap<GachaInfo> gachaMaster_;
    RecordGroups<GachaPrizeInfo> prizeMaster_;
    RecordMap<TopicCardInfo> prizeCards_; // of the open contents list
    // Keyed by story id, so cards of one story share an entry. Cleared and refilled together with
    // prizeCards_.
    RecordMap<StoryInfo> prizeStories_;
    RecordList<BannerInfo> banners_;

    RefPtr<ShopTopUILayer> topMenu_;
    // The pages are null until first opened, so methods that events can reach earlier test them
    // first.
    RefPtr<ShopGachaLayer> gachaPage_;
    // Made together; once they exist, one is visible and the other hidden.
    RefPtr<ShopCaravanLayer> tenantPage_, decoPage_;
    RefPtr<ShopSpecialLayer> specialPage_;
    RefPtr<GachaContentsLayer> contents_;
    RefPtr<Node> purchaseDialog_; // the one that carries the header
    // Callbacks that may run after the scene is gone take a watch on this and test it before they
    // touch the scene.
    Lifeline alive_;
};
