/*
 * Shows the missions of one chapter in a window whose buttons, tabs and mascot depend on type_.
 * fadeIn builds the list, so it has to run before createButton, refresh or fadeOut, which use
 * list_. A tab changes selectedChapterNo_ and rebuilds the list from the same book_, while
 * currentChapterNo_ stays the last tab that can be chosen. Closing goes through fadeOut, and only
 * then is the callback run or the event sent.
 */
#include "chart/missions/mission_list_layer.h"

#include "chart/missions/mission_price.h"
#include "engine/app/director.h"
#include "engine/node/scene.h"
#include "game_ui/screen_request.h"
#include "manager/chart_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "resource/event_names.h"
#include "rules/chapter.h"
#include "ui/draw_manager.h"
#include "ui/layers/dialog.h"
#include "ui/look.h"
#include "ui/screens.h"

#include <algorithm>

namespace {

constexpr const char* kWideClose = "b_tojiru_l_set";
constexpr const char* kNarrowClose = "b_tojiru_m_set";
constexpr const char* kOpenChart = "b_toshin_set";
constexpr const char* kClearAll = "b_mclear_red_set";
constexpr const char* kHelpButton = "b_hatena_set";

constexpr const char* kHelp = "４章以降の各章には<color=F73170>心略ミッション</color>があります。\n"
                              "攻略キャラクターとの<color=F73170>LOVE END</color>を迎えるためには、\n"
                              "<color=F73170>すべての心略ミッション</color>をクリアしましょう！\n\n"
                              "心略ミッションに挑戦できるのは、その<color=F73170>章を読み終える\nまで</color>です。\n"
                              "もしミッションに失敗してしまった場合でも、後から\nジェムでクリアできます。";

std::string tabName(int chapterNo) { return formatText("tab_list%d_set", chapterNo); }

} // namespace

bool MissionListLayer::init(MISSION_LIST_TYPE type, int charaId, int chapterNo, MissionBook book) {
    type_ = type;
    charaId_ = charaId;
    currentChapterNo_ = selectedChapterNo_ = chapterNo;
    book_ = std::move(book);
    setIsAllCleared();
    return ChartUILayer::init(CHART_UI_MISSION_LIST, true);
}

// ---- coming and going ---------------------------------------------------------------------------------

void MissionListLayer::fadeIn(std::function<void()> done) {
    // When the fade ends, the caller's callback runs first, then the window goes into the panel
    // found at that moment, and only then do the stamps begin.
    ChartUILayer::fadeIn([this, done = std::move(done)] {
        if (done) done();
        moveInto(getPanel(), listWindow_);
        if (type_ == ON_CHAPTER_END) stampResults();
    });
    if (type_ == ON_CHAPTER_END) mainNode_->getNode(kWideClose)->setVisibleLayerOnly(ButtonLook::kLocked, true);
    createMissionList();
}

void MissionListLayer::stampResults() {
    // The whole layer is disabled until the list reports its last stamp; fadeIn has already given
    // the close button its locked look for that time.
    setEnabled(false);
    list_->onEndFadeIn([this] {
        mainNode_->getNode(kWideClose)->setVisibleLayerOnly(ButtonLook::kLocked, false);
        setEnabled(true);
    });
}

void MissionListLayer::fadeOut(std::function<void()> done) {
    tabs_.clear();
    list_->setListItemButtonEnable(false);
    // The window is out of the panel while the base starts the fade, then goes into the panel that
    // getPanel finds afterwards.
    moveInto(nullptr, listWindow_);
    ChartUILayer::fadeOut(std::move(done));
    moveInto(getPanel(), listWindow_);
}

// ---- what it shows ------------------------------------------------------------------------------------

void MissionListLayer::resetUi() {
    mainNode_->setVisible("pokk_normal_set", hasMascot());
    mainNode_->setVisible("txtbox", hasMascot());
    mainNode_->setVisible("title5_missionlist", !hasMascot());
    mainNode_->setVisible(kHelpButton, !hasMascot());
    // The wide close button is for types where it stands alone, the narrow one for those where it
    // sits beside the chart or clear-all button. createButton has to choose by the same test, or
    // the button on show would have no callback.
    mainNode_->setVisible(kWideClose, !hasTwoButtons());
    mainNode_->setVisible(kNarrowClose, hasTwoButtons());
    mainNode_->setVisible(kOpenChart, type_ == ON_MAP);
    mainNode_->setVisible(kClearAll, type_ == ON_LAST_CHAPTER);
    if (isAllCleared_) mainNode_->getNode(kClearAll)->setVisibleLayerOnly(ButtonLook::kLocked, true);

    const NodeHandle chapterTitle = mainNode_->getNode("chapter_number");
    chapterTitle->setVisible(type_ == ON_MAP);
    chapterTitle->setVisibleLayerOnly(formatText("title_chapter%d", selectedChapterNo_), true);
    // Needed for types without tabs too, since this is what hides the tab pictures there.
    refreshTab();
    if (hasMascot()) createLabels();
}

void MissionListLayer::createLabels() {
    Node* box = mainNode_->getCCNode("txtbox");
    if (!box) return;
    const std::string speech = type_ == ON_CHAPTER_START
                                   ? formatText("これが%d章心略ミッションリン\nがんばるリン〜！", selectedChapterNo_)
                                   : "心略ミッション結果発表リン！";
    Label* label = DrawManager::getInstance()->createLabel(speech, 18, kTextColor, TextHAlignment::CENTER, kFontFile);
    label->setAnchorPoint(Anchor::kMiddle);
    label->setPosition(box->getContentSize().width / 2, box->getContentSize().height / 2);
    box->addChild(label);
}

// Serves both the first list and each change of tab. The new rows come with their buttons off, so
// they have to be enabled afterwards.
void MissionListLayer::createMissionList() {
    Stage::remove(listWindow_);
    list_ = createMissionListView();
    listWindow_ = createListWindow(list_, Rect(-20, 125, 616, 786));
    moveInto(getPanel(), listWindow_);
}

MissionListView* MissionListLayer::createMissionListView() const {
    if (type_ == ON_CHAPTER_END) return createObject<MissionListViewOnChapterEnd>(selectedChapterNo_, book_);
    return createObject<MissionListView>(selectedChapterNo_, book_);
}

void MissionListLayer::refresh() {
    list_->refresh();
    setIsAllCleared();
    if (type_ == ON_LAST_CHAPTER && isAllCleared_) setButtonEnabled(mainNode_, kClearAll, menu_, false);
}

// Looks at all the statuses the manager holds, whatever chapter is shown. With no statuses the
// answer is true, and the clear-all button is locked.
void MissionListLayer::setIsAllCleared() {
    const ChartManager* chart = ChartManager::getInstance();
    isAllCleared_ = std::ranges::all_of(chart->getMissionStatusList(),
                                        [chart](const auto& status) { return chart->isClearedMission(status.first); });
}

// ---- tabs ---------------------------------------------------------------------------------------------

void MissionListLayer::createTabs() {
    // Chapters past the current one get a picture but no menu, so they can't be chosen: if 6 is
    // current, no later tab takes a tap. Each tab has a menu of its own, which lets refreshTab
    // disable just the selected one.
    for (int chapterNo = rules::kFirstCharacterChapter;
         chapterNo <= std::min(currentChapterNo_, rules::kLastCharacterChapter); ++chapterNo) {
        const Handler clicked = [this, chapterNo](Ref*) { onTabBtnClicked(chapterNo); };
        Menu* menu = tabs_[chapterNo] = Menu::create();
        makeButton(mainNode_, tabName(chapterNo), menu, createMenuCallBack(BUTTON_FIRST_TAB, clicked, true), true,
                   false);
    }
    refreshTab();
}

void MissionListLayer::refreshTab() {
    for (const auto& [chapterNo, menu] : tabs_) menu->setEnabled(chapterNo != selectedChapterNo_);
    for (int chapterNo = rules::kFirstCharacterChapter; chapterNo <= rules::kLastCharacterChapter; ++chapterNo) {
        // With 6 current and 5 selected, tab 5 wears "n", tab 6 wears "n2" and later ones wear
        // "off".
        const char* look = chapterNo == selectedChapterNo_ ? "n" : chapterNo <= currentChapterNo_ ? "n2" : "off";
        const NodeHandle tab = mainNode_->getNode(tabName(chapterNo));
        tab->setVisible(hasTabs());
        tab->setVisibleLayerOnly(formatText("tab_list%d_%s", chapterNo, look), true);
    }
}

void MissionListLayer::onTabBtnClicked(int chapterNo) {
    // Has to be set before the calls below, which read it.
    selectedChapterNo_ = chapterNo;
    refreshTab();
    createMissionList();
    list_->setListItemButtonEnable(true);
}

// ---- buttons ------------------------------------------------------------------------------------------

void MissionListLayer::createButton() {
    addButton(hasTwoButtons() ? kNarrowClose : kWideClose, BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    if (!hasMascot()) addButton(kHelpButton, BUTTON_DETAIL, [this] { onHelpBtnClicked(); });
    if (type_ == ON_MAP) addButton(kOpenChart, BUTTON_CHART, [this] { onOpenChartBtnClicked(); });
    if (type_ == ON_CHAPTER_END) mainNode_->getNode(kWideClose)->setVisibleLayerOnly(ButtonLook::kLocked, true);
    if (type_ == ON_LAST_CHAPTER) {
        addButton(kClearAll, BUTTON_DECIDE, [this] { onAllClearBtnClicked(); });
        // resetUi changes only the look; this disables the button itself, and has to come after
        // addButton has made it.
        if (isAllCleared_) setButtonEnabled(mainNode_, kClearAll, menu_, false);
    }
    if (hasTabs()) createTabs();
    list_->setListItemButtonEnable(true);
}

void MissionListLayer::onHelpBtnClicked() {
    Dialog* help = Dialog::createWithTitle("心略ミッションとは", kHelp, DIALOG_OK, TextHAlignment::LEFT, true,
                                           kTextColor, kTextColor);
    if (help) Director::getInstance()->getRunningScene()->addChild(help);
}

void MissionListLayer::onCloseBtnClicked() {
    fadeOut([this] {
        if (onClosed_) onClosed_();
        else Stage::dispatch(Events::kCloseMissionList);
    });
}

void MissionListLayer::onOpenChartBtnClicked() {
    // With a callback the list fades out first; without one the chart opens at once, with no fade.
    if (onOpenChart_) fadeOut(onOpenChart_);
    else Stage::open(screens().chart);
}

// ---- clearing all that are left -----------------------------------------------------------------------

void MissionListLayer::onAllClearBtnClicked() {
    const ChartManager* chart = ChartManager::getInstance();
    RecordList<MissionInfo> left;
    // Gathers the uncleared missions of all chapters in the book, not just the one shown. A
    // mission is taken only if it has both a status and an entry in book_; a status without such
    // an entry is passed over.
    for (const auto& [missionId, status] : chart->getMissionStatusList()) {
        MissionInfo* mission = findRecord(book_.missions, missionId);
        if (mission && !chart->isClearedMission(missionId)) left.emplace_back(mission);
    }
    if (!left.empty()) {
        offerAllMissionsClear(this, left, [this](int gems) { sendAllClearMissionAPI(gems); });
    } else if (Dialog* notice = Dialog::create("すべてのミッションがクリア済みです！", DIALOG_OK)) {
        addChild(notice);
    }
}

void MissionListLayer::sendAllClearMissionAPI(int gems) {
    static constexpr int kAllMissions = 0;
    ScreenRequest(this, ClearMissionAPI::create(kAllMissions, gems))
        .store([](const json11::Json&) {
            ChartManager::getInstance()->forgetClearedMissions(); // one notice in place of their banners
        })
        .onReply([this](const json11::Json&) {
            // Comes first so that the rows and the clear-all button are already up to date behind
            // the notice.
            refresh();
            showAllCleared();
        })
        .send();
}

void MissionListLayer::showAllCleared() {
    ShadeLayer* shade = ShadeLayer::create(40, true);
    Node* notice = screens().allMissionsCleared([this, shade] {
        onCloseBtnClicked();
        shade->removeFromParent();
    });
    // Nothing goes on stage until the notice is known to exist, since only its callback takes the
    // shade away. The shade is added first so that it lies under the notice.
    if (!notice) return;
    addChild(shade);
    addChild(notice);
}
