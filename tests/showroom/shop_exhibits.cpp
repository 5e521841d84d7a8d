#include "tests/showroom/shop_exhibits.h"

#include "app/base_scene.h"
#include "data/sql_handler.h"
#include "engine/app/player_script.h"
#include "resource/event_names.h"
#include "shop/items/shop_item_layer.h"
#include "ui/enviroment_utils.h"
#include "ui/screens.h"

namespace {

class ItemPageScene : public BaseScene {
public:
    SCENE_TYPE getSceneType() const override { return SCENE_OPTION; }

    void initializeOnEnter() override {
        BaseScene::initializeOnEnter();
        SQLHandler::getItemMaster(&items_);
        SQLHandler::getShopItemMaster(Shop::kSpecialShop, &offers_);
        addChild(ShopItemLayer::create(&items_, &offers_), kPopupZ);
        listenWhileRunning(Events::kShopShowTop, [this](EventCustom*) { closePage(); });
    }

private:
    void closePage() {
        if (Node* page = getChildByType<ShopItemLayer>()) page->removeFromParent();
        removeShadeLayer();
        setModalLayer(false);
    }

    RecordMap<ItemInfo> items_;
    Shop::Offers offers_;
};

// Done once the shop has faded in.
bool enterShop(PlayerScript::Step& step) {
    const auto number = [&](size_t index, int otherwise) { return static_cast<int>(step.number(index, otherwise)); };
    if (Director::getInstance()->isInTransition()) return false;
    if (step.phase++ > 0) return step.phase > 2;
    EnviromentUtils::replaceScene(screens().shop(number(0, SCENE_SHOP_TOP), number(1, 0), number(2, SCENE_SHOP_TOP)));
    return false;
}

} // namespace

Scene* ShopExhibits::createItemPage() {
    return Scene::createWithScreen(createObject<ItemPageScene>(), "ItemPageScene");
}

void ShopExhibits::addScriptSteps() { PlayerScript::addStep("shop", enterShop); }
