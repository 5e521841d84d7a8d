/*
 * Runs the chart screen: portraits and a top layer at the base, and over them a character's page,
 * a profile, a mission list or an item picker. Requests arrive as events; the show methods clear
 * away what is in the way, load data and add the new layer through open(). Layers are found again
 * by tag, so a tag must belong to one layer at a time. characters_ is read again when values may
 * have changed, and missions_ holds the missions of the character loaded last.
 */
#include "chart/chart_scene.h"

#include "chart/chart_top_layer.h"
#include "chart/pages/chart_detail_layer.h"
#include "chart/pages/chart_profile_layer.h"
#include "chart/picker/change_love_ruvo_layer.h"
#include "manager/chara_views.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "rules/chapter.h"
#include "ui/run_after.h"

#include <algorithm>

namespace {

constexpr int kPageZ = 4;
constexpr int kShade = 40;
constexpr float kSlideTime = 0.5f;

// By chara id.
const std::map<int, Vec2> kPortraitPlaces{{1, {300, -530}}, {2, {430, -530}}, {3, {20, -280}}, {4, {150, -280}},
                                          {5, {350, -260}}, {6, {300, -720}}, {7, {20, -470}}};

// Where the page lies that comes next in this direction.
Vec2 besideScreen(int direction) { return Vec2(direction * EnviromentUtils::getVisibleSize().width, 0); }
ActionInterval* slideTo(Vec2 place) { return EaseAction::create(MoveTo::create(kSlideTime, place), Ease::IN_OUT, 2); }

} // namespace

// ---- entering -----------------------------------------------------------------------------------------

bool ChartScene::initMasterData() {
    SQLHandler::getCharacterData(&characters_);
    SQLHandler::getCharaMaster(&charas_);
    SQLHandler::getMissionClearMaster(&clearConditions_);
    SQLHandler::getCharaViewMaster(&views_);
    // Only missing charas_ make this fail. The other three tables may be empty.
    return !charas_.empty();
}

void ChartScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    controller_->setTutorialStep(SQLHandler::getMaxTutorialStep());
    // The portraits must exist before showCharaDetail below, which hides each of them.
    createMenuItems();
    // Without a route the id is 0 and no page opens by itself.
    const int charaId = getRoute() ? getRoute()->getCharaId() : 0;
    if (charaId != 0 && ChartManager::getInstance()->isFirstAppeared(charaId, true)) showCharaDetail(charaId);
    controller_->setHeaderText("心略図");
}

void ChartScene::createMenuItems() {
    open(ChartTopUILayer::create(getRoute()), kPageZ, kTopTag);
    for (const auto& [charaId, place] : kPortraitPlaces) {
        ChartCharaIcon* portrait = ChartCharaIcon::create(charaId);
        portrait->setPosition(place);
        addChild(portrait, kPageZ, kPortraitTag + charaId);
    }
}

void ChartScene::createCustomEventListeners() {
    BaseScene::createCustomEventListeners();
    listenWhileRunning(Events::kChartShowCharaDetail, &ChartScene::showCharaDetail);
    listenWhileRunning(Events::kChartChangeCharaDetail, [this](const Events::CharaAndDirection& next) {
        changeCharaDetail(next.charaId, next.direction);
    });
    listenWhileRunning(Events::kChartCloseCharaDetail, &ChartScene::closeCharaDetail);
    listenWhileRunning(Events::kChartShowMissionList, [this](const Events::CharaAndListType& wanted) {
        showMissionList(wanted.charaId, static_cast<MissionListLayer::MISSION_LIST_TYPE>(wanted.listType));
    });
    listen(Events::kRefreshMissionList, &ChartScene::refreshMissionList);
    listenWhileRunning(Events::kChartShowProfile, &ChartScene::showProfile);
    listenWhileRunning(Events::kChartShowLoveUp, [this](int charaId) { showLoveRuvoChange(CHANGE_LOVE, charaId); });
    listenWhileRunning(Events::kChartShowRuvoDown, [this](int charaId) { showLoveRuvoChange(CHANGE_RUVO, charaId); });
    listenWhileRunning(Events::kCaughtUp, [this] {
        // With no page open the id is 0: characters_ is still read again, and nothing else
        // happens.
        const auto* page = getChild<ChartDetailLayer>(kDetailTag);
        updateCharaDetail(page ? page->getCharaId() : 0);
    });
    listen(Events::kChartRefreshLoveRuvoChange, &ChartScene::refreshLoveRuvoChange);
}

void ChartScene::dispatchCommonMenuRefresh() {
    BaseScene::dispatchCommonMenuRefresh();
    if (auto* picker = getChild<ChangeLoveRuvoLayer>(kPickerTag)) picker->updateJem();
}

// ---- what it knows ------------------------------------------------------------------------------------

RouteInfo* ChartScene::getRoute() const {
    return ScenarioManager::getInstance()->getRouteInfo(UserData::getInstance()->getRouteId());
}

CharaViewInfo* ChartScene::getView(int charaId) const {
    // A character without a latest view is shown in the earliest one that has appeared.
    const int viewId = getLatestViewId(charaId);
    return findRecord(views_, viewId > 0 ? viewId : ChartManager::getInstance()->getEarlytAppearedViewId(charaId));
}

ChartManager::ChartConquestState ChartScene::getConquestState(int charaId) {
    // try_emplace adds an entry only for a character not asked about before. Later calls return
    // the stored state, so a page opened again shows the first answer.
    const auto [entry, isNew] = conquestStates_.try_emplace(charaId);
    if (isNew) entry->second = ChartManager::getInstance()->getConquestState(charaId);
    return entry->second;
}

void ChartScene::loadMissions(int charaId) {
    // Cleared first, so that no missions of the previous character are left among the new ones.
    missions_.clear();
    SQLHandler::getMissionMaster(&missions_, charaId);
}

// The button that asked for it has blocked all touches, and only a layer that enters lifts that.
void ChartScene::open(Node* layer, int z, Tag tag) {
    if (layer) return addChild(layer, z, tag);
    // No layer was made, so none will enter. The shade and the block on touches are taken back
    // here, or the screen would stay locked.
    removeShadeLayer();
    setModalLayer(false);
}

// ---- a character's page -------------------------------------------------------------------------------

void ChartScene::setVisibleCharaIcons(bool visible) {
    for (const auto& [charaId, place] : kPortraitPlaces) {
        auto* portrait = getChild<ChartCharaIcon>(kPortraitTag + charaId);
        portrait->setVisible(visible);
        if (visible) portrait->playWaitMotion();
    }
    if (auto* top = getChild<ChartTopUILayer>(kTopTag)) top->setVisibleMamaSet(visible);
}

void ChartScene::showCharaDetail(int charaId) {
    // An open picker belongs to the page that is about to go.
    closeLoveRuvoChange();
    // A page still under this tag is replaced, and characters_ is read again because its values
    // may have changed meanwhile. While pages are turned, the old one already has the leaving tag,
    // so it is not found here and can slide out.
    if (Node* oldPage = getChildByTag(kDetailTag)) {
        oldPage->removeFromParent();
        removeShadeLayer();
        SQLHandler::getCharacterData(&characters_);
    }
    loadMissions(charaId);
    const int conquestPer = ChartManager::getInstance()->getConquestPer(charaId, &missions_);
    auto* page = ChartDetailLayer::create(findRecord(characters_, charaId), findRecord(charas_, charaId),
                                          getView(charaId), getRoute(), getConquestState(charaId), conquestPer);
    // Closing brings back the portraits and the bottom panel, so a failed page leads back to the
    // plain chart.
    if (!page) return closeCharaDetail();
    open(page, kPageZ, kDetailTag);
    controller_->setBottomPanelVisible(false);
    setVisibleCharaIcons(false);
}

void ChartScene::updateCharaDetail(int charaId) {
    // Read before the check, so that characters_ is fresh even when no page needs updating.
    SQLHandler::getCharacterData(&characters_);
    auto* page = getChild<ChartDetailLayer>(kDetailTag);
    if (!page || page->getCharaId() != charaId) return; // a second finger may have turned the page
    page->updateParam(findRecord(characters_, charaId));
    // missions_ is whatever showCharaDetail or showMissionList loaded last, so this counts on
    // charaId being that character.
    page->resetConquestPer(ChartManager::getInstance()->getConquestPer(charaId, &missions_));
}

void ChartScene::closeCharaDetail() {
    Stage::remove(getChildByTag(kDetailTag));
    controller_->setBottomPanelVisible(true);
    setModalLayer(false);
    removeShadeLayer();
    setVisibleCharaIcons(true);
}

void ChartScene::showProfile(int charaId) {
    Stage::remove(getChildByTag(kProfileTag));
    // The shade has the same z as the profile and must be added first to lie beneath it.
    createShadeLayer(kPopupZ, kShade);
    open(ChartProfileLayer::create(findRecord(charas_, charaId), getView(charaId), true), kPopupZ, kProfileTag);
}

// ---- turning to the next character --------------------------------------------------------------------

void ChartScene::changeCharaDetail(int charaId, int direction) {
    // A page with the leaving tag means that a slide is still running, and a second turn is
    // ignored until it ends.
    if (!getChildByTag(kDetailTag) || getChildByTag(kLeavingDetailTag)) return;
    // The old page must give up its tag before showCharaDetail runs, which would otherwise remove
    // it at once. With direction 1 the old page leaves to the left and the new one comes in from
    // the right.
    slideOut(kDetailTag, kLeavingDetailTag, direction);
    showCharaDetail(charaId);
    slideIn(kDetailTag, direction);

    // An open profile turns along with the page.
    if (getChildByTag(kProfileTag)) {
        slideOut(kProfileTag, kLeavingProfileTag, direction);
        open(ChartProfileLayer::create(findRecord(charas_, charaId), getView(charaId), false), kPopupZ, kProfileTag);
        slideIn(kProfileTag, direction);
    }

    // The back button seems to stay where it is.
    for (const Tag tag : {kLeavingDetailTag, kDetailTag}) {
        // Both pages hide their own button, and a still picture of it stands in its place until
        // endSliding.
        if (auto* page = getChild<ChartDetailLayer>(tag)) page->setVisibleBackBtn(false);
    }
    restingBackButton_ = Sprite::createWithSpriteFrameName("b_modoru_s_n.png");
    if (restingBackButton_) {
        restingBackButton_->setPosition(100, 51.9f);
        addChild(restingBackButton_, kPageZ);
    }

    // Comes after the new layers are added, because a layer that enters lifts the block.
    setModalLayer(true); // the gauges and the mission icon have buttons of their own
    // Waits as long as the slides take, so the leaving pages are removed once they are off the
    // screen.
    runAfter(this, kSlideTime, [this] { endSliding(); });
}

void ChartScene::slideOut(Tag tag, Tag leavingTag, int direction) {
    Node* page = getChildByTag(tag);
    // From here on the usual tag is free for the page that comes next.
    page->setTag(leavingTag);
    page->runAction(slideTo(besideScreen(-direction)));
}

void ChartScene::slideIn(Tag tag, int direction) {
    auto* page = getChild<CharaPage>(tag);
    // The new page could not be made, so there is nothing to slide.
    if (!page) return;
    // Stays disabled until endSliding, so that no button is pressed on a moving page.
    page->setEnabled(false);
    page->setPosition(besideScreen(direction));
    page->runAction(slideTo(Vec2(0, 0)));
}

// Undoes what changeCharaDetail set up: the leaving pages and the still button go, the new pages
// can be used, and touches are let through again. Each page is looked up anew, as it may not have
// been made.
void ChartScene::endSliding() {
    Stage::remove(getChildByTag(kLeavingDetailTag));
    Stage::remove(getChildByTag(kLeavingProfileTag));
    Stage::remove(std::exchange(restingBackButton_, nullptr));
    if (auto* page = getChild<ChartDetailLayer>(kDetailTag)) {
        page->setEnabled(true);
        page->setVisibleBackBtn(true);
    }
    if (auto* profile = getChild<ChartProfileLayer>(kProfileTag)) profile->setEnabled(true);
    setModalLayer(false);
}

// ---- missions -----------------------------------------------------------------------------------------

void ChartScene::showMissionList(int charaId, MissionListLayer::MISSION_LIST_TYPE type) {
    // The old list takes its shade with it, so this comes before the new shade is created.
    closeMissionList();
    loadMissions(charaId);
    createShadeLayer(kPopupZ, kShade);
    // The endings are a chapter of their own, without missions.
    const int chapterNo = std::min(UserData::getInstance()->getChapterNo(), rules::kLastCharacterChapter);
    auto* list = MissionListLayer::create(type, charaId, chapterNo, missions_, clearConditions_);
    open(list, kPopupZ, kMissionListTag);
    // open() has already removed the shade and the block in this case.
    if (!list) return;
    list->setCloseCallBack([this, charaId] {
        // The page under the list is brought up to date before the list goes.
        updateCharaDetail(charaId);
        closeMissionList();
    });
}

void ChartScene::refreshMissionList(int charaId) {
    if (auto* list = getChild<MissionListLayer>(kMissionListTag)) list->refresh();
    if (auto* page = getChild<ChartDetailLayer>(kDetailTag)) {
        page->resetConquestPer(ChartManager::getInstance()->getConquestPer(charaId));
    }
}

void ChartScene::closeMissionList() {
    Node* list = getChildByTag(kMissionListTag);
    // Without a list the shade and the block may belong to another layer, so they are left alone.
    if (!list) return;
    removeShadeLayer();
    setModalLayer(false);
    list->removeFromParent();
}

// ---- the item picker ----------------------------------------------------------------------------------

void ChartScene::showLoveRuvoChange(CHANGE_PARAM param, int charaId) {
    // An open picker is replaced. Its items may have changed the character, so the page is updated
    // first, which also reads characters_ again for the new picker. The picker is told whether it
    // opens afresh or follows another.
    const bool wasOpen = closeLoveRuvoChange();
    if (wasOpen) updateCharaDetail(charaId);
    // With no fitting item left no picker opens, and the block that the button set is lifted here.
    if (!ItemManager::getInstance()->haveChangeParamItem(param)) return setModalLayer(false);
    static constexpr int kNoLock = -1;
    open(ChangeLoveRuvoLayer::create(param, findRecord(characters_, charaId), getView(charaId), !wasOpen, kNoLock),
         kPopupZ, kPickerTag);
}

void ChartScene::refreshLoveRuvoChange() {
    if (auto* picker = getChild<ChangeLoveRuvoLayer>(kPickerTag)) picker->refresh();
}

// Tells whether a picker was open, by which showLoveRuvoChange knows a replacement from a first
// opening.
bool ChartScene::closeLoveRuvoChange() {
    auto* picker = getChild<ChangeLoveRuvoLayer>(kPickerTag);
    if (!picker) return false;
    picker->releaseScroll();
    picker->removeFromParent();
    return true;
}
