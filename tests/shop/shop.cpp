/*
 * Plays the shop's pages and dialogs as a player would, with a logged-in Customer who taps, drags
 * and lets frames run. A test either opens a whole page through enter, or puts a single layer,
 * list or row on stage and feeds it prepared offers. Events sent with Stage::dispatch stand in for
 * what other parts of the game would send. Stubs and listeners write down what happens with note,
 * and read gives it back for the check. Much of it needs frames to pass, which is why runFrames,
 * settle or press stand before many checks.
 */
#include "data/sql_handler.h"
#include "game_ui/banners/banner_choice.h"
#include "manager/item_manager.h"
#include "resource/event_names.h"
#include "rules/tutorial_step.h"
#include "shop/caravan/shop_caravan_lists.h"
#include "shop/gacha/gacha_anime_layers.h"
#include "shop/gacha/gacha_prize_details.h"
#include "shop/gacha/shop_detail_gacha_layer.h"
#include "shop/items/shop_item_list.h"
#include "shop/shop_scene.h"
#include "tests/ui/player.h"
#include "ui/screens.h"

namespace {

struct Customer : Player {
    Customer() { logIn("rich"); }

    // The new scene takes over only with a coming frame, so without the frames run here the search
    // could miss it or find the one before. backScene is the scene that closing the page leads to.
    ShopScene* enter(int page, int backScene = SCENE_SHOP_TOP) {
        director->replaceScene(ShopScene::createScene(SCENE_TYPE(page), 0, SCENE_TYPE(backScene)));
        runFrames(15);
        return all<ShopScene>().at(0);
    }

    Node* putTopMenu(int tutorialStep) {
        SQLHandler::getShopItemMaster(Shop::kSpecialShop, &specialOffers);
        const auto& items = ItemManager::getInstance()->getItemMaster();
        Node* menu = put(ShopTopUILayer::create(&banners, tutorialStep, true, &specialOffers, &items));
        runFrames(5);
        return menu;
    }

    // Fails the test if there is no such button. The middle of the button is turned into world
    // coordinates, since it may sit deep in nested nodes, and the 25 frames leave time for what
    // the press sets off.
    void press(const std::string& name) {
        const Node* button = PlayerScript::findButton(name);
        REQUIRE(button);
        tap(button->convertToWorldSpace(Vec2(button->getContentSize().width, button->getContentSize().height) / 2));
        runFrames(25);
    }

    // By the convention of cocos2d-x, create hands out an autoreleased object, so a test that
    // needs the offer over several frames holds it in a RefPtr.
    static ShopItemInfo* makeOffer(int itemType, int itemId, int amount = 1) {
        auto* offer = ShopItemInfo::create();
        offer->setItemType(itemType);
        offer->setItemId(itemId);
        offer->setNum(amount);
        return offer;
    }

    // Notes which of a row's two offers is sold.
    void noteSales(const Events::Event<ShopItemInfo*>& event, const ShopItemInfo* sale) {
        // Compares the objects themselves, as both offers of a row may have the same type and id.
        const auto sell = [this, sale](const ShopItemInfo* sold) { note(sold == sale ? "sale" : "normal"); };
        Stage::listen(event, sell, 1, static_cast<Player*>(this));
    }

    // The top menu gets the addresses of these two, so they live in the fixture and outlast it.
    // putTopMenu fills the offers; banners stay empty unless the test loads them first.
    RecordList<BannerInfo> banners;
    Shop::Offers specialOffers;
};

} // namespace

TEST_CASE_FIXTURE(Customer, "the caravan's pages close into the list of the layout editor that they came from") {
    screens().caravanLayout = [this](int mode, int, int, int) -> Scene* { return note(std::to_string(mode)), nullptr; };
    // Coming from SCENE_CARAVAN_LAYOUT, the page decides the mode: tenants give 3, decorations 4.
    // Coming from 8 or 9, the back scene decides: 8 gives 3 even from the decorations, 9 gives 4
    // even from the tenants.
    const struct {
        int page, backScene;
        const char* mode;
    } cases[] = {
        {SCENE_SHOP_TENANT, SCENE_CARAVAN_LAYOUT, "3"},
        {SCENE_SHOP_DECO, SCENE_CARAVAN_LAYOUT, "4"},
        {SCENE_SHOP_DECO, 8, "3"},
        {SCENE_SHOP_TENANT, 9, "4"},
        {SCENE_SHOP_TENANT, SCENE_SHOP_TOP, ""},
    };
    for (const auto& [page, backScene, mode] : cases) {
        enter(page, backScene);
        press("b_tojiru_l_set");
        CHECK(read() == mode);
    }
}

TEST_CASE_FIXTURE(Customer, "a press that opens nothing leaves the gacha page usable, over its shade") {
    ShopScene* shop = enter(SCENE_SHOP_GACHA);
    static constexpr int kUnknown = 999;
    for (const auto& event : {Events::kShopShowGachaContents, Events::kShopGachaTenantDetail,
                              Events::kShopGachaDecoDetail, Events::kShopGachaItemDetail}) {
        CAPTURE(event.text);
        // Locks touches first. As nothing has the id 999, no dialog opens that could unlock them
        // on closing, so the handler itself must leave no ModalLayer behind.
        Stage::dispatch(Events::kTouchDisable);
        Stage::dispatch(event, kUnknown);
        CHECK(all<ModalLayer>().empty());
        CHECK(all<ShadeLayer>().size() == 1);
        CHECK(shop->getChildByType<ShadeLayer>()->getLocalZOrder() == BaseScene::kBarZ);
    }
}

TEST_CASE_FIXTURE(Customer, "the header stays on the page when a dialog that never had it closes") {
    enter(SCENE_SHOP_GACHA);
    Stage::dispatch(Events::kShopCloseDetail);
    CHECK(all<BaseTopUILayer>().at(0)->getParent() == all<ShopGachaLayer>().at(0));
}

TEST_CASE_FIXTURE(Customer, "a purchase after the special page has gone doesn't reach it") {
    enter(SCENE_SHOP_SPECIAL);
    enter(SCENE_SHOP_TOP);
    // The special page was replaced by the top page, so a listener that it had left behind would
    // now be called for a layer that is gone. Getting past this line is part of the test.
    Stage::dispatch(Events::kShopPurchaseItem, 1);
    CHECK(all<ShopSpecialLayer>().empty());
}

TEST_CASE_FIXTURE(Customer, "a prize of a kind that the master data don't have has no details") {
    for (const char* table : {"mst_tenant", "mst_deco", "mst_item"}) rows(std::string("DROP TABLE ") + table);
    CHECK_FALSE(SGCaravanTenantDetail::create(1));
    CHECK_FALSE(SGCaravanDecoDetail::create(1));
    CHECK_FALSE(SGItemDetail::create(1));
}

TEST_CASE_FIXTURE(Customer, "without any gacha the page can only be closed") {
    const RecordMap<GachaInfo> none;
    put(ShopGachaLayer::create(&none, 1));
    runFrames(15);
    for (const char* button : {"b_mawasu_set", "b_nakami1_set", "b_left_p_set"}) CHECK_FALSE(canPress(button));
    noteEvents(Events::kShopShowTop);
    press("b_cancel_set");
    CHECK(read() == Events::kShopShowTop.text);
}

TEST_CASE_FIXTURE(Customer, "the item page lists what can be sold on it") {
    using List = ShopItemListView;
    const Shop::Offers none;
    const List* list = List::create(&ItemManager::getInstance()->getItemMaster(), &none);
    // This player owns the card 3010010 but not 4000001, and an unknown id such as 999 isn't
    // listed. The last two cases stand on either side of a limit: 87 more of decoration 2 can be
    // sold, 88 are too many, while even 500 of effect item 2 get a row.
    const struct {
        int itemType, itemId, amount;
        List::ShowState state;
    } cases[] = {
        {rules::kCard, 3010010, 1, List::kCardOwned},   {rules::kCard, 4000001, 1, List::kCardRow},
        {rules::kCard, 999, 1, List::kNotListed},       {rules::kLove, 9, 1, List::kNotListed},
        {rules::kEffectItem, 999, 1, List::kNotListed}, {rules::kEffectItem, 2, 500, List::kItemRow},
        {rules::kDeco, 2, 87, List::kItemRow},          {rules::kDeco, 2, 88, List::kTooMany},
    };
    for (const auto& [itemType, itemId, amount, state] : cases) {
        CAPTURE(itemId);
        CHECK(list->checkShowItem(makeOffer(itemType, itemId, amount)) == state);
    }
}

TEST_CASE_FIXTURE(Customer, "a single gacha has no arrows and ignores a swipe") {
    RecordMap<GachaInfo> gachas;
    SQLHandler::getGachaMaster(&gachas);
    // Keeps only the first gacha. std::next needs one to step over, so the master data must hold
    // at least one.
    gachas.erase(std::next(gachas.begin()), gachas.end());
    put(ShopGachaLayer::create(&gachas, 0));
    runFrames(15);
    drag(Vec2(500, 700), Vec2(-100, 0), 3);
    CHECK(heard().empty());
    CHECK_FALSE(canPress("b_right_p_set"));
    CHECK(canPress("b_mawasu_set"));
}

TEST_CASE_FIXTURE(Customer, "the button to the caravan's goods works from the ninth lesson") {
    for (const auto& [step, opens] : {std::pair{8, false}, {9, true}}) {
        Node* menu = putTopMenu(step);
        CHECK(canPress("b_illust_caravan_set") == opens);
        menu->removeFromParent();
    }
}

TEST_CASE_FIXTURE(Customer, "a swipe on a single banner follows no link, and a tap after it does") {
    screens().shop = [this](int, int, int) -> Scene* { return note("followed"), nullptr; };
    SQLHandler::getBannerMaster(&banners, BANNER_SHOP);
    banners.resize(1);
    putTopMenu(STEP_FEVER);
    CHECK_FALSE(canPress("next_banner"));
    // The swipe starts on the banner and must not count as a tap on it. The tap afterwards shows
    // that the banner still follows its link and wasn't left dead by the swipe.
    drag(Vec2(400, 900), Vec2(-50, 0), 3);
    runFrames(5);
    CHECK(read().empty());
    tap(Vec2(320, 900));
    CHECK(read() == "followed");
}

TEST_CASE_FIXTURE(Customer, "of the epilogues on offer, that of the character just finished has the banner") {
    logIn("shopper");
    SQLHandler::getBannerMaster(&banners, BANNER_SHOP);
    std::erase_if(banners, [](const auto& banner) { return !banner->getEpilogueBanner(); });
    // Trying both characters on the same banners shows that the preference decides and not the
    // order of the list. It has to be set before the menu is created, and the old menu has to go
    // before the next one is searched.
    for (const int charaId : {1, 2}) {
        ::preferEpilogueBannerOf(charaId);
        Node* menu = putTopMenu(STEP_FEVER);
        CHECK(all<BannerLayer>().at(0)->getBannerInfo()->getEpilogueCharaId() == charaId);
        CHECK_FALSE(canPress("next_banner"));
        menu->removeFromParent();
    }
}

TEST_CASE_FIXTURE(Customer, "a draw is confirmed with the very last coin, and without it only cancelled") {
    const int owned = ItemManager::getInstance()->getCharin();
    // The two prices stand on either side of the limit: one equal to what the player owns can
    // still be paid and leaves 0, one coin more can't.
    for (const auto& [price, canDraw] : {std::pair{owned, true}, {owned + 1, false}}) {
        const RefPtr<GachaInfo> gacha = GachaInfo::create();
        gacha->setCharinPrice(price);
        Node* question = put(ShopDetailGachaLayer::create(gacha));
        runFrames(15);
        CHECK(canPress("b_ok_set") == canDraw);
        CHECK(shows("足りないリン") != canDraw);
        CHECK(canPress("b_cancel_set"));
        question->removeFromParent();
    }
}

TEST_CASE_FIXTURE(Customer, "a drum ends once, whether it is watched or tapped twice") {
    for (const auto type : {SGAnimeGachaLayer::NORMAL, SGAnimeGachaLayer::EVENT}) {
        // Without taps the drum gets 300 frames to end by itself; with two it has to be over
        // within 10. As read joins several notes with commas, the plain "end" shows that the
        // callback ran once in each case.
        for (const int taps : {0, 2}) {
            CAPTURE(type);
            CAPTURE(taps);
            put(SGAnimeGachaLayer::create(type, [this] { note("end"); }));
            runFrames(5);
            CHECK(heard().empty() == (type == SGAnimeGachaLayer::EVENT));
            for (int i = 0; i < taps; ++i) tap(Vec2(320, 500));
            runFrames(taps > 0 ? 10 : 300);
            CHECK(read() == "end");
            CHECK(all<SGAnimeGachaLayer>().empty());
        }
    }
}

TEST_CASE_FIXTURE(Customer, "a draw stays the same one until its drum has ended, or until it turns out to be empty") {
    enter(SCENE_SHOP_GACHA);
    RecordMap<GachaInfo> gachas;
    SQLHandler::getGachaMaster(&gachas);
    GachaInfo* gacha = gachas.begin()->second;
    // The empty draw comes first, since no prize is left unseen after it. The second leaves its
    // drum running, which the tap after the loop then ends; only with that may the prize count as
    // seen.
    for (const auto& [prizes, isUnseen] :
         {std::pair{"", false}, {R"({"itemType": 2, "itemId": 1, "itemCnt": 5})", true}}) {
        CAPTURE(std::string(prizes));
        setServer(R"(path=buygacha.qvx reply={"gachaRsultList": [)" + std::string(prizes) + "]}");
        Stage::dispatch(Events::kShopPurchaseGacha, gacha);
        settle();
        CHECK(ItemManager::getInstance()->isPrizeUnseen(gacha) == isUnseen);
    }
    runSeconds(1);
    tap(Vec2(320, 500));
    CHECK_FALSE(ItemManager::getInstance()->isPrizeUnseen(gacha));
}

TEST_CASE_FIXTURE(Customer, "a row with a sale offer sells that one") {
    const HeldSheet sheet(Shop::kSheet), icons(Shop::kItemIconSheet);
    // The offers differ in their amount, 1 against 3, so the text with 3 shows that the row
    // displays the sale and not the normal offer.
    const RefPtr<ShopItemInfo> normal = makeOffer(rules::kEffectItem, 2), sale = makeOffer(rules::kEffectItem, 2, 3);
    const Shop::Offers none;
    auto* list = put(ShopItemListView::create(&ItemManager::getInstance()->getItemMaster(), &none));
    auto* row = ShopItemListIcon::create(ItemManager::getInstance()->getItemInfo(2), normal, sale, list);
    list->getContainer()->addChild(row);
    row->setPosition(-30, -160);
    noteSales(Events::kShopSelectItem, sale);
    runFrames(5);
    CHECK(PlayerScript::findText("恋いろキャンディ 3個"));
    press("b_kau_set");
    CHECK(read() == "sale");
}

TEST_CASE_FIXTURE(Customer, "a decoration with a sale offer shows both prices and sells at the second") {
    const HeldSheet sheet(Shop::kSheet), menus(Shop::kMenuSheet);
    const RefPtr<ShopItemInfo> normal = makeOffer(rules::kDeco, 1), sale = makeOffer(rules::kDeco, 1);
    normal->setCharinPrice(1300);
    sale->setCharinPrice(1100);
    const Shop::Offers none;
    RecordMap<CaravanDecoInfo> decos;
    SQLHandler::getDecoMaster(&decos);
    auto* list = put(ShopDecoLayer::create(&decos, &none));
    auto* row = ShopDecoListIcon::create(findRecord(decos, 1), normal, sale, list);
    list->getContainer()->addChild(row);
    row->setPosition(-10, -205);
    noteSales(Events::kShopSelectDeco, sale);
    runFrames(5);
    CHECK(shows("1,300"));
    CHECK(shows("1,100"));
    press("b_panel_kau_set");
    CHECK(read() == "sale");
}

TEST_CASE_FIXTURE(Customer, "a row can carry its amount beside the icon") {
    const HeldSheet sheet(Shop::kSheet), icons(Shop::kItemIconSheet);
    const Shop::Offers none;
    auto* list = put(ShopItemListView::create(&ItemManager::getInstance()->getItemMaster(), &none));
    // The row without an amount has to come first: rows stay in the container after their round,
    // so a 37 shown earlier would still be found in the second.
    for (const bool showsAmount : {false, true}) {
        const RefPtr<ShopItemListBaseIcon> row = new ShopItemListBaseIcon;
        REQUIRE(
            row->init(Sprite::create(), "", showsAmount, false, makeOffer(rules::kEffectItem, 2, 37), nullptr, list));
        list->getContainer()->addChild(row);
        row->setPosition(-30, -160);
        runFrames();
        CHECK(shows("37") == showsAmount);
    }
}

TEST_CASE_FIXTURE(Customer, "what was drawn is no longer on sale, on a page that was open before too") {
    enter(SCENE_SHOP_DECO);
    REQUIRE(shows("花のアーチ"));
    // Looks the layer up anew at each use, so that a list rebuilt after the draw isn't reached
    // through an old pointer.
    const auto list = [this] { return all<ShopDecoLayer>().at(0); };
    // Scrolls to the very end, container height less visible height. Once the drawn decoration's
    // row is gone the list is shorter, and this position would lie beyond it unless the page
    // corrects it.
    list()->setScrollPosY(list()->getContainer()->getContentSize().height - list()->getContentSize().height);
    RecordMap<GachaInfo> gachas;
    SQLHandler::getGachaMaster(&gachas);
    setServer(R"(path=buygacha.qvx reply={"decoList": [{"decoId": 1, "decoCnt": 3}], )"
              R"("gachaRsultList": [{"itemType": 7, "itemId": 1}]})");
    Stage::dispatch(Events::kShopPurchaseGacha, gachas.begin()->second);
    settle();
    int end = 0;
    CHECK_FALSE(list()->checkContainerY(end)); // nor does the list stay beyond its new end
    // Back to the top, where the row was seen before, so that its absence isn't just due to the
    // scrolling.
    list()->setScrollPosY(0);
    runFrames();
    CHECK_FALSE(shows("花のアーチ"));
}

TEST_CASE_FIXTURE(Customer,
                  "the button to the special offers is locked when the player comes back with the last card on offer") {
    logIn("hoarder");
    enter(SCENE_SHOP_TOP);
    CHECK(canPress("b_illust_item_set"));
    std::string error;
    ItemManager::getInstance()->updataItem(json11::Json::parse(R"({"cardList": [{"cardId": 4000001}]})", error));
    // The card arrives while the top page is already built, so the button can only be locked if
    // this event makes the page look at the offers again.
    Stage::dispatch(Events::kShopShowTop);
    runFrames();
    CHECK_FALSE(canPress("b_illust_item_set"));
}

TEST_CASE_FIXTURE(Customer, "another part of the game can turn the gacha page to a gacha") {
    logIn("settled");
    enter(SCENE_SHOP_GACHA);
    RecordMap<GachaInfo> gachas;
    SQLHandler::getGachaMaster(&gachas);
    // Picks the last gacha, so that a page which ignored the event and stayed on an earlier one
    // would ask about another name.
    Stage::dispatch(Events::kShopSelectGacha, gachas.rbegin()->first);
    runSeconds(1);
    press("b_mawasu_set");
    CHECK(shows(gachas.rbegin()->second->getName() + "を"));
}

TEST_CASE_FIXTURE(Customer, "any main screen opens the dialog that fits an offer, and stays usable without one") {
    screens().shopDetailCharin = [this](ShopItemInfo*, ItemInfo*) -> Node* { return note("charin"), nullptr; };
    screens().shopDetailItem = [this](ShopItemInfo*, ItemInfo*) -> Node* { return note("item"), nullptr; };
    ShopScene* screen = enter(SCENE_SHOP_TOP);
    for (const auto& [type, id] : {std::pair(rules::kCharin, 5), {rules::kEffectItem, 2}, {rules::kEffectItem, 999}}) {
        screen->setModalLayer(true);
        // The qualified call runs the version of BaseScene that other screens share, even if
        // ShopScene has its own. Both stubs return null and 999 is no known item, so no round gets
        // a dialog, yet the ModalLayer set before must be gone each time.
        screen->BaseScene::showShopItemDetail(makeOffer(type, id));
        CHECK(all<ModalLayer>().empty());
    }
    CHECK(read() == "charin, item");
}
