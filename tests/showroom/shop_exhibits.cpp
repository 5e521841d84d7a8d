/*
 * Shows the item page on a scene of its own, filled from the item and special shop tables, and
 * closes it when the shop's event asks for the top page.
 */
#include "tests/showroom/shop_exhibits.h"

#include "app/base_scene.h"
#include "data/sql_handler.h"
#include "resource/event_names.h"
#include "shop/items/shop_item_layer.h"

namespace {

class ItemPageScene : public BaseScene {
public:
    SCENE_TYPE getSceneType() const override { return SCENE_OPTION; }

    void initializeOnEnter() override {
        BaseScene::initializeOnEnter();
        SQLHandler::getItemMaster(&items_);
        SQLHandler::getShopItemMaster(Shop::kSpecialShop, &offers_);
        // The page gets the addresses of both tables, so they are members, filled before it is
        // made.
        addChild(ShopItemLayer::create(&items_, &offers_), kPopupZ);
        listenWhileRunning(Events::kShopShowTop, [this] { closePage(); });
    }

private:
    void closePage() {
        // Without a page, as after a second event, only the shade and the modal state are cleared.
        if (Node* page = getChildByType<ShopItemLayer>()) page->removeFromParent();
        removeShadeLayer();
        setModalLayer(false);
    }

    RecordMap<ItemInfo> items_;
    Shop::Offers offers_;
};

} // namespace

Scene* ShopExhibits::createItemPage() {
    return Scene::createWithScreen(createObject<ItemPageScene>(), "ItemPageScene");
}
