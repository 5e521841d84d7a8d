/*
 * Lets the player pick items and shows at once what they would make of the character's value. A
 * row's change comes back through the scene as refresh(), which takes the list's sum, caps it at
 * the chapter's limit and starts update() to run label and gauge there. Nothing is spent here: the
 * use button hands the choice to a confirmation dialog. The gauge and the list are made before the
 * base init, because resetUi() moves them into the panel.
 */
#include "chart/picker/change_love_ruvo_layer.h"

#include "app/base_scene.h"
#include "chart/picker/confirm_change_param_dialog.h"
#include "manager/stage.h"
#include "net/purchase_numbers.h"
#include "resource/event_names.h"
#include "ui/layers/dialog.h"
#include "ui/placing.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr const char* kUseButton = "b_tukau_set";
}

bool ChangeLoveRuvoLayer::init(CHANGE_PARAM param, CharacterData* character, CharaViewInfo* view, bool withFadeIn,
                               int lockValue) {
    if (!character || !view) return false;
    PurchaseNumbers::pageWasLeft(); // who uses the same items again means it
    const ChartManager* chart = ChartManager::getInstance();
    const bool love = param == CHANGE_LOVE;
    param_ = param;
    character_ = character;
    view_ = view;
    lockValue_ = lockValue;
    openingValue_ = love ? character->getLovePt() : character->getRuvoPt();
    // LOVE rises towards a maximum and RUVO falls towards a minimum, so the limit is an upper
    // bound for one and a lower bound for the other.
    limit_ = love ? chart->getMaxLovePt(character->getCharaId()) : chart->getMinRuvoPt(character->getCharaId());
    // All three start equal, so nothing runs until an item is chosen.
    shown_.start = shown_.current = shown_.target = openingValue_;

    gauge_ = ChartParamDetail::create(param, character, ChartManager::BEING_CONQUERED, false, false);
    if (!gauge_) return false;
    gauge_->setPosition(295, -316);
    gauge_->setEnterFinishEnabled(false);
    // Needs openingValue_ and limit_ to be set, as the list copies both.
    createItemList();
    addChild(ShadeLayer::create(40, true), -1);
    return ChartUILayer::init(CHART_UI_PICKER, withFadeIn);
}

void ChangeLoveRuvoLayer::createItemList() {
    list_ = ChangeParamItemListView::create(param_, openingValue_, limit_);
    listWindow_ = createListWindow(list_, Rect(-40, 120, 620, 290));
}

// Empties the field while handing the window over, so the layer no longer holds a reference to it.
void ChangeLoveRuvoLayer::releaseScroll() { Stage::remove(std::exchange(listWindow_, nullptr)); }

// ---- what it shows ------------------------------------------------------------------------------------

void ChangeLoveRuvoLayer::resetUi() {
    const bool love = param_ == CHANGE_LOVE;
    mainNode_->setVisible("title5_lovechange", love);
    mainNode_->setVisible("title5_ruvochange", !love);
    showUseButton(list_->getChangeValue() != 0);

    Node* panel = getPanel();
    const Node* arrow = mainNode_->getCCNode("arrow_shin02");
    // Without the arrow in the layout, both labels are placed around the origin.
    const Vec2 middle = arrow ? arrow->getPosition() : Vec2();
    const Vec2 top(0.5f, 1);
    placeLabel(panel, getValueText(openingValue_), 26, kTextColor, top, middle + Vec2(0, 58));
    shownLabel_ = placeLabel(panel, getValueText(shown_.current), 26, kTextColor, top, middle - Vec2(0, 30));
    const char* question =
        love ? "アイテムを使って%sのLOVE度を上げますか？" : "アイテムを使って%sのRUVO度を下げますか？";
    placeLabel(panel, formatText(question, view_->getNickname().c_str()), 22, kPink, top, Vec2(294, 450));
    moveInto(panel, gauge_);
    moveInto(panel, listWindow_);
}

std::string ChangeLoveRuvoLayer::getValueText(int value) const {
    return formatText(param_ == CHANGE_LOVE ? "%s LOVE度 %d" : "%s RUVO度 %d", view_->getNickname().c_str(), value);
}

// The gauge and the list leave the panel before the fade begins, and the rows are locked so that
// the choice can't change during it.
void ChangeLoveRuvoLayer::fadeOut(std::function<void()> done) {
    moveInto(nullptr, gauge_);
    moveInto(nullptr, listWindow_);
    list_->setEnabled(false);
    ChartUILayer::fadeOut(std::move(done));
}

// ---- following the choice -----------------------------------------------------------------------------

void ChangeLoveRuvoLayer::refresh() {
    // Has to come first: it adds up the rows, and the lines below read that sum.
    list_->refresh();
    showUseButton(list_->getChangeValue() != 0);
    const int projected = openingValue_ + list_->getChangeValue();
    // Items may overshoot, but the value shown stops at the limit. LOVE 50 with items worth 30 and
    // a limit of 70 gives 70, not 80; RUVO 50 with -30 and a limit of 40 gives 40, not 20.
    shown_.target = param_ == CHANGE_LOVE ? std::min(projected, limit_) : std::max(projected, limit_);
    // A choice made during a run goes on from the value now on screen instead of jumping back.
    shown_.start = shown_.current;
    scheduleUpdate();
}

void ChangeLoveRuvoLayer::updateJem() { list_->updateJem(); }

// Half a second for any way but a very short one.
void ChangeLoveRuvoLayer::update(float dt) {
    const float way = std::abs(shown_.target - shown_.start);
    // A way of 20 runs at 40 a second, so it takes half a second. A way of 2 runs at 5 a second
    // and takes 0.4, where doubling would crawl.
    const float step = (way >= 3 ? 2 * way : 5) * dt;
    // Clamping the target into one step's reach yields exactly the target at the end, so the
    // comparison of floats below does come true.
    shown_.current = std::clamp(shown_.target, shown_.current - step, shown_.current + step);
    shownLabel_->setString(getValueText(shown_.current));
    gauge_->updateParam(static_cast<int>(shown_.current));
    if (shown_.current != shown_.target) return;
    shown_.start = shown_.target;
    unscheduleUpdate();
}

// ---- buttons ------------------------------------------------------------------------------------------

void ChangeLoveRuvoLayer::createButton() {
    addButton("b_cancel_m_set", BUTTON_CANCEL, [this] { onCancelBtnClicked(); });
    addButton(kUseButton, BUTTON_DECIDE, [this] { onUseBtnClicked(); });
    // Nothing is chosen yet; refresh() unlocks it as soon as the sum isn't zero.
    showUseButton(false);
    list_->createListButton();
}

void ChangeLoveRuvoLayer::showUseButton(bool enabled) {
    mainNode_->setButtonEnabled(kUseButton, enabled);
    mainNode_->getNode(kUseButton)->setVisibleLayerOnly(ButtonLook::kLocked, !enabled);
}

void ChangeLoveRuvoLayer::onCancelBtnClicked() {
    fadeOut([this] {
        // The scene's shade is cleared on the chart. Elsewhere an event with the character's id is
        // sent instead, and it must go out before the layer removes itself.
        auto* scene = dynamic_cast<BaseScene*>(getParent());
        if (scene && scene->getSceneType() == SCENE_CHART) {
            scene->removeShadeLayer();
            scene->setModalLayer(false);
        } else {
            Stage::dispatch(Events::kMapCloseChangeLoveruvoLayer, character_->getCharaId());
        }
        removeFromParent();
    });
}

void ChangeLoveRuvoLayer::onUseBtnClicked() {
    Scene* scene = Director::getInstance()->getRunningScene();
    const std::vector<ChangeParamItemInfo> chosen = list_->createItemInfoList();
    if (chosen.empty()) return EnviromentUtils::showModalDialogWithMessage("個数を選択してください。", nullptr, 0);
    // Passes the target and not the current value, which may still be running when the button is
    // pressed.
    auto* confirmation =
        ConfirmChangeParamDialog::create(BaseScene::getCurrentSceneType(), param_, chosen, openingValue_,
                                         static_cast<int>(shown_.target), limit_, lockValue_, character_->getCharaId());
    if (confirmation) scene->addChild(confirmation);
}
