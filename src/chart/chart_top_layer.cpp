/*
 * Draws the ground of the chart with its advice button, and the portraits that stand on it. A
 * portrait first settles which view of the character is known, then picks its layout file, the
 * layer to show and whether it can be tapped from that. A tap blocks touches, waits a moment and
 * dispatches an event with the chara id; the portrait opens no page itself. The advice depends on
 * the route id alone and appears as a dialog beside the ground layer, not inside it.
 */
#include "chart/chart_top_layer.h"

#include "app/base_scene.h"
#include "manager/chara_views.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "tutorial/lesson_given.h"
#include "ui/layers/dialog.h"
#include "ui/placing.h"

namespace {

constexpr const char* kMamaButton = "b_mama_set";
constexpr int kLastRouteOfFirstAdvice = 3;

constexpr const char* kFirstAdvice = "\n%sちゃん、これが<color=F73170>心略図</color>よ。\n"
                                     "アナタが出会った大切な人の情報が載っているわ。\n\n"
                                     "アナタが行動していくことで、ある人の\n"
                                     "<color=F73170>LOVE度・RUVO度</color>を見られるようになるはずよ。\n"
                                     "それは<color=F73170>運命の人</color>かもしれないわ。\n\n"
                                     "まずは気になる人と仲良くなって\n"
                                     "運命の人を見つけてね♪";
constexpr const char* kLaterAdvice = "%sちゃん、<color=F73170>心略図</color>には慣れたかしら？\n\n"
                                     "アナタにも<color=F73170>運命の人</color>が見つかったようね。\n"
                                     "その人の情報は、LOVE度・RUVO度のほかに\n"
                                     "<color=F73170>心略ミッション</color>が見られるようになったはずだわ。\n\n"
                                     "これはアナタたちの運命を切り開く大事なものだから\n"
                                     "しっかりチェックするのよ。\n"
                                     "<color=F73170>心略ミッション</color>をクリアして幸せを手に入れてね♪";

constexpr const char* kUnknownPortrait = "portrait_off";
constexpr const char* kPlainPortrait = "portrait_n_set";
constexpr const char* kConquestPortrait = "portrait_n2_set";
constexpr const char* kRouteMark = "レイヤー 2";

} // namespace

// ---- the ground ---------------------------------------------------------------------------------------

bool ChartTopUILayer::init(RouteInfo* route) {
    // No route counts as 0. Routes 0 to 3 get the first advice, 4 and above the later one.
    routeId_ = route ? route->getRouteId() : 0;
    return ChartUILayer::init(CHART_UI_TOP, false);
}

void ChartTopUILayer::createButton() {
    addButton(kMamaButton, BUTTON_OPEN, [this] { onClickedMamaButton(); });
}

void ChartTopUILayer::setVisibleMamaSet(bool visible) {
    mainNode_->setVisible(kMamaButton, visible);
    mainNode_->setVisible("kingdoms", visible);
}

void ChartTopUILayer::onClickedMamaButton() {
    const std::string& name = UserData::getInstance()->userName;
    const char* advice = routeId_ > kLastRouteOfFirstAdvice ? kLaterAdvice : kFirstAdvice;
    // Both texts hold exactly one %s for the name. An empty user name is replaced, so the sentence
    // never starts with a bare suffix.
    Dialog* letter = Dialog::create(formatText(advice, name.empty() ? "ミレ" : name.c_str()), DIALOG_OK);
    if (!letter) return;
    const Vec2 corner(letter->getDialogSize().width - 40, 100);
    letter->addSprite(placeLabel(nullptr, "ママより", 22, kTextColor, Anchor::kBottomRight, corner));
    // The dialog goes to the parent so that its z order is weighed against this layer's siblings.
    // As a child of this layer it could not rise above them.
    getParent()->addChild(letter, BaseScene::kPopupZ);
}

// ---- a portrait ---------------------------------------------------------------------------------------

bool ChartCharaIcon::init(int charaId) {
    if (!BaseLayer::init()) return false;
    const ChartManager* chart = ChartManager::getInstance();
    charaId_ = charaId;
    viewId_ = getLatestViewId(charaId);
    // A layout is needed even for a character who hasn't appeared. A positive view id decides,
    // then the special view of the masked character, then the chara id itself: for an unmasked
    // character with view 0 and id 5, ShinryakuIcon5.xml is loaded.
    const int layoutId = viewId_ > 0 ? viewId_ : charaId == kMaskedCharaId ? kMaskedViewId : charaId;
    // This comes after the layout is chosen on purpose: the fallback view makes the portrait known
    // and tappable, but doesn't change which file is loaded.
    if (viewId_ < 1 && chart->isFirstAppeared(charaId, true)) viewId_ = chart->getEarlytAppearedViewId(charaId);

    actor_ = createActor(formatText("image/ui/chart/ShinryakuIcon%d.xml", layoutId));
    actor_->play("mapati");
    mainNode_ = actor_->getFLNode();
    playWaitMotion();
    // Unknown characters get no button, nor does anyone before the home lesson was given. The
    // button is made on the layer that playWaitMotion has just shown, since both ask
    // getPortraitName.
    if (viewId_ > 0 && isLessonGiven(STEP_HOME)) {
        addButton(getPortraitName(), BUTTON_OPEN, [this] { onCharaIconClicked(); });
    }
    return true;
}

// Being unknown wins over the conquest state, which is asked only for characters with a view.
const char* ChartCharaIcon::getPortraitName() const {
    if (viewId_ < 1) return kUnknownPortrait;
    const bool isPlain = ChartManager::getInstance()->getConquestState(charaId_) == ChartManager::NOT_CONQUERED;
    return isPlain ? kPlainPortrait : kConquestPortrait;
}

void ChartCharaIcon::playWaitMotion() {
    const char* name = getPortraitName();
    mainNode_->setVisibleLayerOnly(name, true);
    if (viewId_ < 1) return;
    const NodeHandle portrait = mainNode_->getNode(name);
    portrait->restartLayerMotion(ButtonLook::kIdle);
    const RouteInfo* route = ScenarioManager::getInstance()->getRouteInfo(UserData::getInstance()->getRouteId());
    // The mark is set in the idle and the tap look alike, or it would change while the portrait is
    // pressed. Without a current route it is hidden in both.
    for (const char* look : {ButtonLook::kIdle, ButtonLook::kTap}) {
        portrait->getNode(look)->setVisible(kRouteMark, route && route->getCharaId() == charaId_);
    }
}

void ChartCharaIcon::onCharaIconClicked() {
    // Touches are blocked first, so that no second tap can fall into the 0.4 seconds before the
    // event. This class doesn't unblock them.
    Stage::dispatch(Events::kTouchDisable);
    auto* ask = CallFunc::create([charaId = charaId_] { Stage::dispatch(Events::kChartShowCharaDetail, charaId); });
    runAction(Sequence::create(DelayTime::create(0.4f), ask));
}
