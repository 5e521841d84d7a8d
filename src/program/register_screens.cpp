/*
 * Fills the table that `screens()` returns with functions that open a scene, layer or effect, so
 * that callers need the table and not the header of what they open. The table is one object, taken
 * by reference and passed on to the shop's part. Factories whose parameters fit are stored as they
 * are, and lambdas adapt the others. Nothing is opened while the table is being filled: a factory
 * runs when its entry is called, so the filling has to come before the first such call.
 */
#include "program/register_screens.h"

#include "adv/adventure_scene.h"
#include "caravan/caravan_scene.h"
#include "caravan/editor/layout_scene.h"
#include "caravan/top/exp_layer.h"
#include "caravan/visitors/heart_effect.h"
#include "chart/chart_scene.h"
#include "chart/missions/mission_effect_layer.h"
#include "collection/collection_scene.h"
#include "collection/ending/ending_credit_layer.h"
#include "collection/ending/ending_scene.h"
#include "collection/visitors/collection_visitor_scene.h"
#include "home/home_scene.h"
#include "map/locks/lock_dialogs.h"
#include "map/locks/scenario_effect_layer.h"
#include "map/map_manager.h"
#include "map/map_scene.h"
#include "option/help_layer.h"
#include "option/inquiry/inquiry_consent_layer.h"
#include "option/migration/model_change_popups.h"
#include "option/name_set_top_layer.h"
#include "option/news/news_layers.h"
#include "option/other_scene.h"
#include "option/restart/story_change_layers.h"
#include "shop/gems/jem_shop_layer.h"
#include "shop/purchase/shop_detail_charin_layer.h"
#include "shop/purchase/shop_detail_item_layers.h"
#include "shop/shop_scene.h"
#include "title/download_scene.h"
#include "title/launch_scene.h"
#include "title/title_scene.h"
#include "title/video_play_scene.h"
#include "ui/screens.h"

static void registerShop(Screens& table) {
    // The table speaks in plain ints, and the casts turn them into SCENE_TYPE without a range
    // check. A caller must pass values of that enum.
    table.shop = [](int page, int gachaId, int backScene) {
        return ShopScene::createScene(static_cast<SCENE_TYPE>(page), gachaId, static_cast<SCENE_TYPE>(backScene));
    };
    table.jemShop = JemShopLayer::create;
    // The factory wants an argument that the entry doesn't offer, so the lambda passes null.
    table.charinShop = [] { return CharinShopLayer::create(nullptr); };
    table.shopDetailCharin = ShopDetailCharinLayer::create;
    table.shopDetailItem = ShopDetailItemLayer::create;
    table.shopDetailItemCard = ShopDetailItemCardLayer::create;
    table.shopDetailSpecial = ShopDetailSpecialLayer::create;
}

void registerScreens() {
    Screens& table = screens();
    registerShop(table);
    table.launch = LaunchScene::createScene;
    table.title = TitleScene::createScene;
    // The `auto` parameters take their types from the entry's own signature, so the callback types
    // needn't be repeated here.
    table.download = [](auto first, auto urls, auto onEnd, bool autoEnd) {
        return DownloadScene::createScene(first, urls, onEnd, autoEnd);
    };
    table.movie = VideoPlayScene::createScene;
    table.fetchOpeningMovie = VideoPlayScene::backDonwloadMovie;
    table.home = HomeScene::createScene;
    table.option = OtherScene::createScene;
    table.caravan = CaravanScene::createScene;
    // Here too the mode arrives as an int and must be a value of LAYOUT_MODE; the three numbers
    // after it pass unchanged.
    table.caravanLayout = [](int mode, int tenantId, int decoId, int positionIndex) {
        return CaravanLayoutScene::createScene(static_cast<LAYOUT_MODE>(mode), tenantId, decoId, positionIndex);
    };
    table.caravanExpGauge = CaravanExpLayer::create;
    table.heartEffect = [](VisitorInfo* visitor, int balloonId, int weakValue, bool available) {
        return CaravanHeartEffect::create(visitor, balloonId, weakValue, available);
    };
    table.chart = ChartScene::createScene;
    table.map = MapScene::createScene;
    // Opens nothing: the entry only has the map manager set up its data again.
    table.resetMapView = [] { MapManager::getInstance()->initData(false); };
    table.lockEffect = ScenarioEffectLayer::createWithEndCallback;
    table.allMissionsCleared = ClearedAllMissionDialogLayer::createNotice;
    table.story = AdventureScene::createForStory;

    table.collection = CollectionScene::createScene;
    table.collectionAtStory = CollectionScene::createSceneWithStoryId;
    table.collectionVisitor = CollectionVisitorScene::createSceneWithVisitorId;
    table.ending = EndingScene::createScene;
    table.fetchEndingMovie = EndingCreditLayer::backDonwloadMovie;

    table.help = HelpLayer::create;
    table.newsList = NewsTopLayer::create;
    // Binds null as the first argument; what the caller passes becomes the second argument and
    // those after it.
    table.newsEntry = std::bind_front(NewsDetailLayer::create, nullptr);
    table.restartAfterEnding = StoryChangeAfterEndLayer::create;
    table.inquiry = InquiryConsentLayer::create;
    table.modelChange = ModelChangeExePopUp::create;
    table.nameEntry = NameSetTopLayer::create;
    // `type` must be a value of MISSION_EFFECT_TYPE. The callback is the lambda's own copy and
    // isn't needed afterwards, so it is moved on.
    table.missionEffect = [](int type, MissionInfo* mission, int condType, Node* shade, auto onEnd) {
        const auto effect = static_cast<MissionEffectLayer::MISSION_EFFECT_TYPE>(type);
        return MissionEffectLayer::create(effect, mission, condType, shade, std::move(onEnd));
    };
}
