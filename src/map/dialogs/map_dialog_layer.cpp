/*
 * Builds the question or notice shown before a story starts and passes the player's answer on. The
 * type picks the layout in init, and then one of the show functions fills it with texts and
 * buttons. Most buttons go through playExit, which hands the answer to the exit motion, and
 * finishWith then calls the stored callback and removes the layer. The callbacks are set after
 * creation and looked up only when an answer is given, so an owner can set them on the finished
 * dialog.
 */
#include "map/dialogs/map_dialog_layer.h"

#include "chart/missions/chart_status_bar.h"
#include "chart/missions/mission_list_layer.h"
#include "engine/action/actions.h"
#include "game_ui/love_ruvo/balloon_get_love_ruvo_layer.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/locks/story_lock.h"
#include "map/map_drawing.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "rules/chapter.h"
#include "rules/kingdom.h"
#include "ui/run_after.h"

#include <map>

namespace {

constexpr int kChoiceOfKingdom = 1010220; // a story

// This is also the list of types that init accepts. The lock types 1, 7, 8 and 9 have no entry, so
// init fails for them before anything is built.
const std::map<MapDialogLayer::MAP_DIALOG_TYPE, MapUILayer::MAP_LAYER_TYPE> kLayerTypes = {
    {MapDialogLayer::DIALOG_REPLAY, MapUILayer::LAYER_REPLAY},
    {MapDialogLayer::DIALOG_CHARIN, MapUILayer::LAYER_CHARIN},
    {MapDialogLayer::DIALOG_BRANCH, MapUILayer::LAYER_BRANCH},
    {MapDialogLayer::DIALOG_NEXT_CHAPTER, MapUILayer::LAYER_NEXT_CHAPTER},
    {MapDialogLayer::DIALOG_EACH_CHAPTER_END, MapUILayer::LAYER_EACH_CHAPTER_END},
    {MapDialogLayer::DIALOG_LAST_CHAPTER_END, MapUILayer::LAYER_LAST_CHAPTER_END},
};

std::string branchText(int storyId) {
    if (storyId == kChoiceOfKingdom) {
        return formatText("このストーリーの<color=F73170>選択肢</color>で\n<color=F73170>%sルート</color>か\n"
                          "<color=F73170>%sルート</color>に進むリン！\nその他の読み残しはないリン？",
                          EnviromentUtils::getBelongTypeName(rules::kSnowKingdom).c_str(),
                          EnviromentUtils::getBelongTypeName(rules::kSeaKingdom).c_str());
    }
    // A story without a route character, or one whose character has no view, gets only the
    // question about unread stories. That covers id 0 too, which showBranchDialog passes when it
    // has no story.
    const int charaId = StoryLock::getRouteCharaId(storyId);
    const CharaViewInfo* view = charaId ? findLatestCharaView(charaId) : nullptr;
    if (!view) return "読み残しはないリン？";
    return formatText("ここから先は<color=F73170>%sとの物語</color>だリン！\nその他の読み残しはないリン？",
                      view->getNickname().c_str());
}

} // namespace

MapDialogLayer* MapDialogLayer::create(MAP_DIALOG_TYPE type, const std::vector<int>& lockStoryIds) {
    MapDialogLayer* dialog = create(type, static_cast<ScenarioInfo*>(nullptr));
    // init has already run here, so nothing it builds can depend on the list.
    if (dialog) dialog->setLockStoryList(lockStoryIds);
    return dialog;
}

bool MapDialogLayer::init(MAP_DIALOG_TYPE type, ScenarioInfo* story, int conquestPer, CharaViewInfo* view) {
    if (!kLayerTypes.contains(type) || !MapUILayer::init(kLayerTypes.at(type))) return false;
    dialogType_ = type;
    story_ = story;
    addChild(ModalLayer::create(), -1);
    appear();
    AudioManager::getInstance()->playSe(SE_OPEN_WINDOW);

    switch (type) {
    case DIALOG_REPLAY: showReplayDialog(); break;
    case DIALOG_CHARIN: showCharinDialog(); break;
    case DIALOG_BRANCH: showBranchDialog(); break;
    case DIALOG_NEXT_CHAPTER: showNextChapterDialog(); break;
    case DIALOG_EACH_CHAPTER_END: showEachChapterEndDialog(); break;
    // Only DIALOG_LAST_CHAPTER_END gets here, as the table check above has turned away the types
    // without a case.
    default: showLastChapterEndDialog(conquestPer, view); break;
    }
    return true;
}

// ---- the dialogs --------------------------------------------------------------------------------

void MapDialogLayer::showReplayDialog() {
    addText("シナリオを読み直す？\n※リプレイ中のデータは\nゲームに反映されません。", 22, kTextColor,
            Anchor::kBottomLeft, Vec2(-20, 0));
    addPanelButton("b_cancel_m_set", BUTTON_CANCEL, [this] { onCancelBtnClicked(); });
    addPanelButton("b_yomu_set", BUTTON_READ, [this] { onReadBtnClicked(); });
}

void MapDialogLayer::showCharinDialog() {
    // Comes on top of the opening sound that init has just started.
    AudioManager::getInstance()->playSe(SE_REFUSED);
    addText("チャリンが不足しています。\nチャリンはキャラバンで集めることができます。", 22, kTextColor, Anchor::kBottom,
            Vec2(127, 50));
    addPanelButton("b_jtukau_set", BUTTON_UNLOCK, [this] { onChangeJemBtnCharinClicked(); });
    addPanelButton("b_tocvn_set", BUTTON_TO_CARAVAN, [this] { onGoCaravanBtnClicked(); });
    addPanelButton("b_tojiru_l_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
}

void MapDialogLayer::showBranchDialog() {
    const int storyId = story_ ? story_->getStoryId() : 0;
    // The text for the choice of kingdom has four lines and the others have two at most, so it
    // starts higher: its top is at 118 instead of 70.
    addCenteredText(branchText(storyId), 26, kTextColor, Anchor::kTop, storyId == kChoiceOfKingdom ? 118 : 70);
    addGoOnButtons("b_susumu_red_set", "b_susumu_set");
}

void MapDialogLayer::showNextChapterDialog() {
    addCenteredText("このストーリーを読むと<color=F73170>次の章</color>に進むリン！", 26, kTextColor, Anchor::kTop, 60);
    addCenteredText("※今までのストーリーは\nコレクションから読み返せます", 24, kViolet, Anchor::kTop, 0);
    addGoOnButtons("b_susumu_set", "b_susumu_red_set");
}

void MapDialogLayer::showEachChapterEndDialog() { addMissionButtons(BUTTON_OPEN); }

void MapDialogLayer::showLastChapterEndDialog(int conquestPer, CharaViewInfo* view) {
    // Kept in a member because there is just one gauge, and playExit has to carry it over to the
    // exit panel.
    gauge_ = ChartStatusBar::create(conquestPer, view);
    if (gauge_) {
        gauge_->setPosition(-278, -800);
        putOn(livePanel()->getCCNode(), gauge_);
    }
    addCenteredText("リストから心略ミッションをクリアしますか？", 22, kTextColor, Anchor::kMiddle, -160);
    addMissionButtons(BUTTON_CANCEL);
}

void MapDialogLayer::addText(const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position) {
    // The label is made inside the lambda so that each panel gets its own, since a node can have
    // only one parent.
    fillPanels(
        [&](NodeHandle panel) { putOn(panel->getCCNode(), makeTaggedLabel(text, size, color, anchor, position)); });
}

void MapDialogLayer::addCenteredText(const std::string& text, float size, Color3B color, Vec2 anchor, float y) {
    // The middle is taken from the live panel and used for each panel that is filled, so the text
    // is centred only where the panels are equally wide.
    addText(text, size, color, anchor, Vec2(sizeOf(livePanel()->getCCNode()).width / 2, y));
}

// The layout holds the go-on button in two looks. Each caller names the one to use and the one to
// hide, and the two callers choose opposite ones.
void MapDialogLayer::addGoOnButtons(const char* shown, const char* hidden) {
    setVisibleInPanels(hidden, false);
    addPanelButton("b_cancel_m_set", BUTTON_CANCEL, [this] { onCancelBtnClicked(); });
    addPanelButton(shown, BUTTON_READ, [this] { onReadBtnClicked(); });
}

void MapDialogLayer::addMissionButtons(BUTTON_TYPE listType) {
    addPanelButton("b_tojiru_l_set", BUTTON_CANCEL, [this] { onCancelBtnClicked(); });
    addPanelButton("b_liste_set", listType, [this] { onShowMissionClicked(); });
    addPanelButton("b_konomama_set", BUTTON_READ, [this] { onReadBtnClicked(); });
}

// Each run shows one label, hides the other and queues itself with the two swapped: first at 0 s,
// second at 2 s, first again at 4 s. The references keep both labels alive during the wait. The
// layer itself is held by a plain pointer, so the returned action must not outlive it.
CallFunc* MapDialogLayer::createFadeInFadeOut(Label* first, Label* second) {
    static constexpr float kTurn = 2;
    return CallFunc::create([this, first = RefPtr(first), second = RefPtr(second)] {
        first->setVisible(true);
        second->setVisible(false);
        runAction(Sequence::create(DelayTime::create(kTurn), createFadeInFadeOut(second, first)));
    });
}

// ---- their buttons ------------------------------------------------------------------------------

void MapDialogLayer::onCancelBtnClicked() {
    playExit([this] { finishWith(onNo_); });
}

void MapDialogLayer::onReadBtnClicked() {
    playExit([this] { finishWith(onOk_); });
}

void MapDialogLayer::onGoCaravanBtnClicked() {
    // Neither onOk_ nor onNo_ is called on this way out; the event alone tells where to go.
    playExit([] { Stage::dispatch(Events::kMapGoCaravan); });
}

void MapDialogLayer::onChangeJemBtnCharinClicked() {
    runAfter(this, kExitTime, [this] {
        // The handler takes a callback for cancelling and gets none from here. Without a handler
        // no further dialog follows, so the touches are asked for again.
        if (onNeedJem_) onNeedJem_(nullptr);
        else Stage::dispatch(Events::kTouchEnable);
    });
}

void MapDialogLayer::onShowMissionClicked() {
    const int charaId = ScenarioManager::getInstance()->getCurrentRouteCharaId();
    // Without a route character there is no mission list to show, so the click counts as a no and
    // closes the dialog without the exit motion.
    if (charaId <= 0) return finishWith(onNo_);
    const bool isLast = story_ && story_->getChapterNo() == rules::kLastCharacterChapter;
    Stage::dispatch(Events::kChartShowMissionList,
                    {charaId, isLast ? MissionListLayer::ON_LAST_CHAPTER : MissionListLayer::ON_MAP});
    // The mission list takes over from here, so neither answer is given.
    removeFromParent();
}

void MapDialogLayer::playExit(Callback done) {
    // Must come before leave: the texts were put into the panels one by one, but the single gauge
    // would be missing from the exit motion if it stayed in the live panel.
    if (gauge_) gauge_->moveTo(exitPanel()->getCCNode());
    leave(std::move(done));
    mainNode_->restartMotion(); // in some layouts the states lie below the root
}

void MapDialogLayer::finishWith(Callback callback) {
    // The callback may release this layer, while removeFromParent still needs it afterwards.
    const RefPtr<Node> self = this;
    if (callback) callback();
    removeFromParent();
}
