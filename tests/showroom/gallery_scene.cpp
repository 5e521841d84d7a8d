/*
 * Builds one piece of UI at a time from the words of a script step and shows it in a scene that
 * also logs events. The step handler looks up the first word in a table of creator functions, runs
 * the match with the whole step and hands the new node to the running gallery. The gallery swaps
 * out the previous piece and empties its log, so the label names only events heard since the
 * latest piece went up. The step works only while the gallery is the running scene.
 */
#include "tests/showroom/gallery_scene.h"

#include "app/base_scene.h"
#include "caravan/magic/balloon_detail_dialog.h"
#include "caravan/magic/magic_effects.h"
#include "data/sql_handler.h"
#include "engine/app/player_script.h"
#include "game_ui/balloon/balloon_get_item_layers.h"
#include "game_ui/banners/banner_layer.h"
#include "game_ui/cards/topic_card_detail_dialog.h"
#include "game_ui/love_ruvo/balloon_get_love_ruvo_layer.h"
#include "game_ui/love_ruvo/change_love_ruvo_animation_layer.h"
#include "map/dialogs/chart_advice_layer.h"
#include "map/locks/scenario_effect_layer.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "ui/placing.h"

#include <cstdlib>
#include <map>
#include <tuple>

using Step = PlayerScript::Step;

namespace {

constexpr int kCharaId = 1;
// Adding an event here is enough to have it logged, because initializeOnEnter walks the whole
// tuple. A tuple lets the entries differ in type, which the generic lambda there accepts.
constexpr std::tuple kListedEvents{
    Events::kCaravanResume,
    Events::kShowFever,
    Events::kProceedTutorial,
    Events::kShowCardDetailEnd,
    Events::kChartShowLoveUp,
    Events::kChartShowRuvoDown,
    Events::kMapShowLoveUp,
    Events::kMapShowRuvoDown,
    Events::kChartShowCharaDetail,
    Events::kMapShowTopUnlock,
    Events::kMapCloseChangeLoveruvoLayer,
};

int numberAt(const Step& step, size_t index) { return static_cast<int>(step.number(index)); }
// atoi gives 0 for text without a leading number, so `more=yes` has the same effect as `more=0`.
int optionOf(const Step& step, const char* name) { return std::atoi(step.option(name).c_str()); }

// ---- the pieces ---------------------------------------------------------------------------------------

// card ID
Node* createCard(const Step& step) {
    return TopicCardDetailDialog::create(numberAt(step, 1), false, SCENE_HOME, false, 0);
}

// banners LINK...
Node* createBanners(const Step& step) {
    CpkManager::getInstance()->loadCpk("infomation/infomation");
    RecordList<BannerInfo> banners;
    // Word 0 is the kind, so links start at 1 and the same index picks the image: `banners a b`
    // pairs home_banner_0001.png with a and home_banner_0002.png with b.
    for (size_t i = 1; i < step.words.size(); ++i) {
        BannerInfo* banner = banners.emplace_back(BannerInfo::create());
        banner->setUrlImgFile(formatText("home_banner_%04zu.png", i));
        banner->setUrlLinkage(step.word(i));
    }
    Node* carousel = BannerLayer::create(&banners);
    carousel->setPositionY(600);
    return carousel;
}

// balloon TYPE ID COUNT
Node* createBalloonReward(const Step& step) {
    BalloonItemData* reward = BalloonItemData::create();
    reward->setItemType(numberAt(step, 1));
    reward->setItemId(numberAt(step, 2));
    reward->setItemCnt(numberAt(step, 3));
    return BalloonGetLayer::createFor(reward);
}

Node* createChancePiece(const Step&) {
    auto* notice = BalloonGetKakeraLayer::create(true);
    // Closing takes the notice out of the gallery at once, without waiting for the next `exhibit`
    // step to replace it.
    notice->setOnCloseCallback([notice] { notice->removeFromParent(); });
    return notice;
}

// change chart|map love|ruvo [limit=1] [lock=VALUE] [more=1]
Node* createChange(const Step& step) {
    constexpr int kAmount = 5;
    const CharacterData* character = SQLHandler::getCharacterData(kCharaId);
    // Anything but `love` means ruvo, just as anything but `chart` means the map below. For
    // example, `change map ruvo limit=1` passes SCENE_MAP, CHANGE_RUVO, an amount of 5, the
    // character's ruvo points and a limit of 1.
    const bool love = step.word(2) == "love";
    Node* confirmation = ShadeLayer::create(40, true);
    confirmation->addChild(ChangeLoveRuvoAnimationLayer::create(
        step.word(1) == "chart" ? SCENE_CHART : SCENE_MAP, love ? CHANGE_LOVE : CHANGE_RUVO, kAmount,
        love ? character->getLovePt() : character->getRuvoPt(), findLatestCharaView(kCharaId)->getCharaViewId(),
        optionOf(step, "limit"), optionOf(step, "lock"), optionOf(step, "more")));
    return confirmation;
}

// The magic that charges slides in from the right.
Node* createSlidingMagic(const Step&) {
    BalloonDataLayer* holder = BalloonDataLayer::createWithBalloonId(0);
    holder->changeBalloon();
    return holder;
}

// All creators share one function pointer type. A lambda that creates a derived layer therefore
// spells out `-> Node*`; with a deduced derived pointer it would not convert. `nothing` puts up an
// empty node, which clears both the previous piece and the log.
const std::map<std::string, Node* (*)(const Step&)> kPieces = {
    {"nothing", [](const Step&) { return Node::create(); }},
    {"card", createCard},
    {"banners", createBanners},
    {"balloon", createBalloonReward},
    {"piece", createChancePiece},
    {"change", createChange},
    {"magic", createSlidingMagic},
    {"cast", [](const Step&) -> Node* { return CastMagicLayer::create(); }},
    {"advice", [](const Step&) -> Node* { return ChartAdviceLayer::create(); }},
    {"effect", [](const Step& step) -> Node* { return ScenarioEffectLayer::create(numberAt(step, 1)); }},
};

// ---- the scene ----------------------------------------------------------------------------------------

class Gallery : public BaseScene {
public:
    SCENE_TYPE getSceneType() const override { return SCENE_OPTION; }

    void initializeOnEnter() override {
        BaseScene::initializeOnEnter();
        controller_->setHeaderText("ショールーム");
        eventList_ = placeLabel(this, "", 18, kTextColor, Anchor::kMiddle, Vec2(320, 200));
        eventList_->setLocalZOrder(kBarZ);
        // The callback runs long after this lambda has returned, so it keeps its own `name`
        // instead of referring to the parameter `event`.
        const auto list = [this](const auto& event) {
            listen(event, [this, name = event.text] { listEvents(events_ + " " + name); });
        };
        // The fold over the comma operator calls `list` once for each tuple entry, in order.
        std::apply([&](const auto&... events) { (list(events), ...); }, kListedEvents);
    }

    // The old piece goes before the new one takes over its tag, so the tag finds one node at most.
    // The log is cleared last, which drops events heard while the pieces were being swapped.
    void exhibit(Node* piece) {
        removeChildByTag(kPieceTag);
        addChild(piece, kPopupZ, kPieceTag);
        setModalLayer(false);
        listEvents("");
    }

private:
    static constexpr int kPieceTag = 7000;

    // Each name is appended with a space before it, so an empty log reads `[ ]` and two events a
    // and b read `[ a b ]`.
    void listEvents(const std::string& events) {
        events_ = events;
        eventList_->setString("[" + events + " ]");
    }

    // The sheets are members of the scene, not of a piece, so they are held across every change of
    // piece.
    HeldSheet caravanSheet_{"image/ui/caravan.plist"};
    HeldSheet caravanMenusSheet_{"image/ui/caravan_menus.plist"};
    HeldSheet caravanEffectSheet_{"image/effect/caravanef/caravanef.plist"};
    RefPtr<Label> eventList_;
    std::string events_;
};

// Both problems are reported through step.failure, while the return value is true in either case.
// The creator runs only when a gallery is there to take its node, and a creator that returns null
// is reported like an unknown kind.
bool exhibit(Step& step) {
    auto* gallery = dynamic_cast<Gallery*>(BaseScene::getRunningBaseScene());
    const auto kind = kPieces.find(step.word(0));
    if (!gallery) step.failure = "that needs `open gallery`";
    else if (Node* piece = kind == kPieces.end() ? nullptr : kind->second(step)) gallery->exhibit(piece);
    else step.failure = "there is no such piece";
    return true;
}

} // namespace

Scene* GalleryScene::createScene() { return Scene::createWithScreen(createObject<Gallery>(), "GalleryScene"); }

void GalleryScene::addScriptSteps() { PlayerScript::addStep("exhibit", exhibit); }
