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

static void registerShop(Screens& roads) {
    roads.shop = [](int page, int gachaId, int backScene) {
        return ShopScene::createScene(static_cast<SCENE_TYPE>(page), gachaId, static_cast<SCENE_TYPE>(backScene));
    };
    roads.jemShop = JemShopLayer::create;
    roads.charinShop = [] { return CharinShopLayer::create(nullptr); };
    roads.shopDetailCharin = ShopDetailCharinLayer::create;
    roads.shopDetailItem = ShopDetailItemLayer::create;
    roads.shopDetailItemCard = ShopDetailItemCardLayer::create;
    roads.shopDetailSpecial = ShopDetailSpecialLayer::create;
}

void registerScreens() {
    Screens& roads = screens();
    registerShop(roads);
    roads.launch = LaunchScene::createScene;
    roads.title = TitleScene::createScene;
    roads.download = [](auto first, auto urls, auto onEnd, bool autoEnd) {
        return DownloadScene::createScene(first, urls, onEnd, autoEnd);
    };
    roads.movie = VideoPlayScene::createScene;
    roads.fetchOpeningMovie = VideoPlayScene::backDonwloadMovie;
    roads.home = HomeScene::createScene;
    roads.option = OtherScene::createScene;
    roads.caravan = CaravanScene::createScene;
    roads.caravanLayout = [](int mode, int tenantId, int decoId, int positionIndex) {
        return CaravanLayoutScene::createScene(static_cast<LAYOUT_MODE>(mode), tenantId, decoId, positionIndex);
    };
    roads.caravanExpGauge = CaravanExpLayer::create;
    roads.heartEffect = [](VisitorInfo* visitor, int balloonId, int weakValue, bool available) {
        return CaravanHeartEffect::create(visitor, balloonId, weakValue, available);
    };
    roads.chart = ChartScene::createScene;
    roads.map = MapScene::createScene;
    roads.resetMapView = [] { MapManager::getInstance()->initData(false); };
    roads.lockEffect = ScenarioEffectLayer::createWithEndCallback;
    roads.allMissionsCleared = ClearedAllMissionDialogLayer::createNotice;
    roads.story = AdventureScene::createForStory;

    roads.collection = CollectionScene::createScene;
    roads.collectionAtStory = CollectionScene::createSceneWithStoryId;
    roads.collectionVisitor = CollectionVisitorScene::createSceneWithVisitorId;
    roads.ending = EndingScene::createScene;
    roads.fetchEndingMovie = EndingCreditLayer::backDonwloadMovie;

    roads.help = HelpLayer::create;
    roads.newsList = NewsTopLayer::create;
    roads.newsEntry = std::bind_front(NewsDetailLayer::create, nullptr);
    roads.restartAfterEnding = StoryChangeAfterEndLayer::create;
    roads.inquiry = InquiryConsentLayer::create;
    roads.modelChange = ModelChangeExePopUp::create;
    roads.nameEntry = NameSetTopLayer::create;
    roads.missionEffect = [](int type, MissionInfo* mission, int condType, Node* shade, auto onEnd) {
        const auto effect = static_cast<MissionEffectLayer::MISSION_EFFECT_TYPE>(type);
        return MissionEffectLayer::create(effect, mission, condType, shade, std::move(onEnd));
    };
}
