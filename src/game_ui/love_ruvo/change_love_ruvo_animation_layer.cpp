/*
 * Plays the show after items are used and then hands over to the result popup. Control runs
 * through callbacks: init slides the layer in, playEffect starts figure and effect, the effect's
 * end fades the layer out, and showResult passes the figure on. change_ and sceneType_ then decide
 * which event a popup button sends. The emptied layer stays under its parent until the button's
 * action removes that parent.
 */
#include "game_ui/love_ruvo/change_love_ruvo_animation_layer.h"

#include "engine/app/director.h"
#include "engine/node/scene.h"
#include "game_ui/cascade_opacity.h"
#include "game_ui/love_ruvo/change_love_ruvo_result_layer.h"
#include "manager/chart_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "ui/look.h"
#include "ui/scene_type.h"

namespace {

struct Documents {
    const char* ground;
    const char* effect;
};
constexpr Documents kHeart{"image/ui/chart/Shinryaku_heart.xml", "image/ui/chart/Shinryaku_ani_heart.xml"};
constexpr Documents kCross{"image/ui/chart/Shinryaku_batu.xml", "image/ui/chart/Shinryaku_ani_batu.xml"};

const Documents& documentsOf(CHANGE_PARAM param) { return param == CHANGE_LOVE ? kHeart : kCross; }

constexpr float kFigureScale = 1.5f;

} // namespace

ChangeLoveRuvoAnimationLayer::~ChangeLoveRuvoAnimationLayer() {
    // The end callback holds a bare pointer to this layer, and the actor may be held elsewhere for
    // longer, so it is unhooked here.
    if (effect_) effect_->setEndCallback(nullptr);
}

bool ChangeLoveRuvoAnimationLayer::init(int sceneType, const LoveRuvoChange& change, int charaViewId) {
    view_ = ChartManager::getInstance()->getCharaViewInfo(charaViewId);
    if (!view_ || !BaseLayer::init()) return false;
    sceneType_ = sceneType;
    change_ = change;
    playLayout(documentsOf(change.param).ground);
    mainNode_ = actor_->getNode("batu");

    icon_ = VisitorIcon::create(view_->getDeformImgFile(), true, false);
    icon_->setAnchorPoint(Anchor::kBottom);
    icon_->setPosition(160, 506);
    icon_->setScale(kFigureScale);
    addChild(icon_);
    // Must come before fadeIn, whose callback uses effect_ without a null check.
    addEffect();

    setAnchorPoint(Anchor::kLeft);
    setPosition(EnviromentUtils::getVisibleSize().width, 0);
    AudioManager::getInstance()->playSe(SE_ITEM_THROWN);
    fadeIn([this] { playEffect(); });
    return true;
}

// ---- the show -----------------------------------------------------------------------------------------

// A figure's worth of stage, opposite the character.
void ChangeLoveRuvoAnimationLayer::addEffect() {
    Node* holder = Node::create();
    holder->setContentSize(Size(200, 225));
    holder->setAnchorPoint(Anchor::kBottom);
    holder->setPosition(100, 112);
    addChild(holder);

    auto* actors = FlashMotion::getActorManager();
    const char* document = documentsOf(change_.param).effect;
    actors->loadFile(document);
    effect_ = actors->createActor(document, holder, true);
    // An empty actor replaces one that couldn't be created, so the calls below and in playEffect
    // need no null check.
    if (!effect_) effect_ = actors->createEmptyActor(holder);
    effect_->getAdjustNode()->setPosition(320, 730);
    effect_->setScale(kFigureScale);
    effect_->play("stand");
}

// An override must call done when it has finished, or playEffect never starts.
void ChangeLoveRuvoAnimationLayer::fadeIn(std::function<void()> done) {
    runAction(Sequence::create(MoveTo::create(0.5f, Vec2(0, 0)), CallFunc::create(std::move(done))));
}

void ChangeLoveRuvoAnimationLayer::playEffect() {
    const auto finish = [this](Ref*) { fadeOut([this] { showResult(); }); };
    icon_->playAnimation("amemuti");
    // If the action doesn't start, there is no end to wait for, so the show goes straight on to
    // the fade.
    if (effect_->play("action")) effect_->setEndCallback(finish);
    else finish(nullptr);
}

void ChangeLoveRuvoAnimationLayer::fadeOut(std::function<void()> done) {
    cascadeOpacity(this);
    runAction(Sequence::create(FadeOut::create(0.3f), CallFunc::create(std::move(done))));
}

void ChangeLoveRuvoAnimationLayer::showResult() {
    // Taken out before the other children are removed, and without cleanup, so that the figure's
    // running actions survive; icon_ keeps it alive. Its displayed opacity is still that of the
    // faded layer and has to be put back to 255.
    icon_->removeFromParent(false);
    icon_->updateDisplayedOpacity(255);
    removeAllChildren();
    auto* result = createObject<ChangeLoveRuvoResultLayer>(change_, view_, icon_);
    // Without a popup there is no button to press, so the layer takes the cancel way by itself.
    if (!result) return runAction(createCancelCallBack());
    result->setOnOkCallBack(createOkCallBack());
    result->setcancelCallBack(createCancelCallBack());
    Director::getInstance()->getRunningScene()->addChild(result);
}

// ---- the ways back ------------------------------------------------------------------------------------

CallFunc* ChangeLoveRuvoAnimationLayer::createOkCallBack() {
    if (sceneType_ == SCENE_CHART) return change_.atLimit ? backToChartDetail() : backToChangeLoveRuvoLayer();
    // An opened lock comes before canContinue: with both true the map's top is shown, not the
    // picker. With neither, the lock dialog comes back.
    if (change_.opensLock()) return backToMapTop();
    return change_.canContinue ? backToChangeLoveRuvoLayer() : backToMapLockDialog();
}

CallFunc* ChangeLoveRuvoAnimationLayer::createCancelCallBack() {
    return sceneType_ == SCENE_CHART ? backToChartDetail() : backToMapLockDialog();
}

CallFunc* ChangeLoveRuvoAnimationLayer::backToChangeLoveRuvoLayer() {
    const bool love = change_.param == CHANGE_LOVE;
    const int charaId = view_->getCharaId();
    if (sceneType_ == SCENE_CHART) {
        return leaveAfter(
            [=] { Stage::dispatch(love ? Events::kChartShowLoveUp : Events::kChartShowRuvoDown, charaId); });
    }
    return leaveAfter([love, charaId, lockValue = change_.lockValue] {
        Stage::dispatch(love ? Events::kMapShowLoveUp : Events::kMapShowRuvoDown, {charaId, lockValue});
    });
}

CallFunc* ChangeLoveRuvoAnimationLayer::backToChartDetail() {
    return leaveAfter([charaId = view_->getCharaId()] { Stage::dispatch(Events::kChartShowCharaDetail, charaId); });
}

CallFunc* ChangeLoveRuvoAnimationLayer::backToMapTop() {
    return leaveAfter([charaId = view_->getCharaId()] {
        Stage::dispatch(Events::kMapCloseChangeLoveruvoLayer, charaId);
        Stage::dispatch(Events::kMapShowTopUnlock);
    });
}

CallFunc* ChangeLoveRuvoAnimationLayer::backToMapLockDialog() {
    return leaveAfter(
        [charaId = view_->getCharaId()] { Stage::dispatch(Events::kMapCloseChangeLoveruvoLayer, charaId); });
}

CallFunc* ChangeLoveRuvoAnimationLayer::leaveAfter(std::function<void()> announce) {
    // getParent is read when the action is created, so that has to happen while the layer is
    // attached; the RefPtr then keeps the confirmation alive until the action runs. The event goes
    // out before the removal, which takes this layer along.
    return CallFunc::create([announce = std::move(announce), confirmation = RefPtr<Node>(getParent())] {
        announce();
        if (confirmation) confirmation->removeFromParent();
    });
}
