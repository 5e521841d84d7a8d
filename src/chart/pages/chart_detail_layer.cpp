/*
 * Builds a character's page in steps that depend on his state: name and silhouette first, then
 * gauges unless he is not conquered, then missions if the route is his. The parts left out stay
 * null, and the later updates from outside pass over them. The buttons send events, so closing the
 * page or opening the profile is left to the scene.
 */
#include "chart/pages/chart_detail_layer.h"

#include "chart/missions/chart_mission_icon.h"
#include "engine/app/director.h"
#include "manager/chara_views.h"
#include "manager/stage.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"

namespace {

constexpr const char* kBackButton = "b_modoru_s_set";
constexpr float kPressTime = 0.4f;

// Returns the piece so that the caller can keep it. A failed creation comes through as null and
// adds nothing.
template <class Piece>
Piece* place(Node* parent, Piece* piece, Vec2 position) {
    if (!piece) return nullptr;
    piece->setPosition(position);
    parent->addChild(piece);
    return piece;
}

} // namespace

ChartDetailLayer::~ChartDetailLayer() {
    // The shared cache would otherwise keep the picture after the page is gone. It is null when
    // init() failed early or the file didn't load.
    if (silhouette_) Director::getInstance()->getTextureCache()->removeTexture(silhouette_);
}

bool ChartDetailLayer::init(CharacterData* character, CharaInfo* chara, CharaViewInfo* view, RouteInfo* route,
                            ChartManager::ChartConquestState state, int conquestPer) {
    // Comes before the rest, which needs mainNode_ and the character's id.
    if (!initPage(CHART_UI_DETAIL, chara, view, false)) return false;
    if (state != ChartManager::NOT_CONQUERED) addGauges(character, state);
    // Without a route the panel is hidden and no mission parts are made.
    const bool isOnHisRoute = route && route->getCharaId() == getCharaId();
    mainNode_->setVisible("panel_shin", isOnHisRoute);
    if (isOnHisRoute) addMissions(conquestPer);
    return true;
}

void ChartDetailLayer::resetUi() {
    mainNode_->setVisible("bg_shinryaku", false); // the top layer's shows through, and doesn't slide along
    showName(mainNode_->getNode("chara_set"));
    showSilhouette();
    showArrows(mainNode_);
}

void ChartDetailLayer::showSilhouette() {
    // One character has a second silhouette, used in every view but the unmasked one. The others
    // go by their file code: "b3" gives "image/character/green_silhouette/b3_green.png".
    const bool wearsMask = getCharaId() == kMaskedCharaId && view_->getCharaViewId() != kUnmaskedViewId;
    const std::string file =
        formatText("image/character/green_silhouette/%s_green.png", wearsMask ? "c2m" : getFileCode());
    silhouette_ = CpkManager::getInstance()->loadTexture(file);
    Node* ground = mainNode_->getNode("chara_set")->getCCNode("karalayer");
    if (silhouette_ && ground) place(ground, Sprite::createWithTexture(silhouette_), Vec2(70, -480));
}

void ChartDetailLayer::addGauges(CharacterData* character, ChartManager::ChartConquestState state) {
    loveGauge_ = place(this, ChartParamDetail::create(CHANGE_LOVE, character, state, true, true), Vec2(0, -330));
    ruvoGauge_ = place(this, ChartParamDetail::create(CHANGE_RUVO, character, state, true, true), Vec2(350, -330));
}

void ChartDetailLayer::addMissions(int conquestPer) {
    place(this, ChartMissionIcon::create(getCharaId(), MissionListLayer::ON_CHART, false), Vec2(20, -690));
    // The bar is kept because resetConquestPer() changes it later; the icon above needs no further
    // access.
    statusBar_ = place(this, ChartStatusBar::create(conquestPer, view_), Vec2(10, -845));
}

void ChartDetailLayer::createButton() {
    addDelayedButton(mainNode_, kBackButton, BUTTON_CLOSE, kPressTime,
                     [] { Stage::dispatch(Events::kChartCloseCharaDetail); });
    // The id is copied into the callback, which therefore doesn't reach back into the page when
    // the delay is over.
    addDelayedButton(mainNode_->getNode("chara_set"), "b_profile_set", BUTTON_DETAIL, kPressTime,
                     [charaId = getCharaId()] { Stage::dispatch(Events::kChartShowProfile, charaId); });
    createArrowButtons(mainNode_);
}

void ChartDetailLayer::updateParam(CharacterData* character) {
    if (loveGauge_) loveGauge_->updateParam(character);
    if (ruvoGauge_) ruvoGauge_->updateParam(character);
}

void ChartDetailLayer::resetConquestPer(int percent) {
    // Null unless the player is on this character's route.
    if (!statusBar_) return;
    statusBar_->setMissionAchievementPer(percent);
    // The new percentage is set first, then the bar's update() is called each frame.
    statusBar_->scheduleUpdate();
}

void ChartDetailLayer::setVisibleBackBtn(bool visible) { mainNode_->setVisible(kBackButton, visible); }
