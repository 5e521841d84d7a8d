/*
 * Draws one mission's row, keeps its progress and clock current, and lets the player clear it for
 * gems. What the row shows follows from status_: resetUi reads it first, updateTimer turns it to
 * failed when the clock runs out, and refresh fetches it again. A tap on the gem button leads
 * through a confirmation to sendClearMissionAPI, whose reply announces the result, refreshes this
 * row and tells other listeners. Both status_ and condition_ may be null.
 */
#include "chart/missions/mission_list_item.h"

#include "chart/missions/mission_price.h"
#include "engine/app/director.h"
#include "engine/node/scene.h"
#include "game_ui/screen_request.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "resource/event_names.h"
#include "rules/condition.h"
#include "ui/layers/dialog.h"
#include "ui/placing.h"

namespace {

constexpr const char* kGemButton = "b_jclear_set";
constexpr const char* kDetailButton = "b_syousai_set";
constexpr const char* kDialogButton = "b_kau_set";

Scene* runningScene() { return Director::getInstance()->getRunningScene(); }

Dialog* showDialog(const std::string& title, const std::string& message) {
    Dialog* dialog =
        Dialog::createWithTitle(title, message, DIALOG_OK, TextHAlignment::CENTER, true, kTextColor, kTextColor);
    if (dialog) runningScene()->addChild(dialog);
    return dialog;
}

} // namespace

// The row can't do without a mission. Its buttons start disabled; the layer enables them through
// setListItemButtonEnable once the list is in place.
bool MissionListItem::init(MissionInfo* mission, MissionStatusInfo* status, MissionClearInfo* condition) {
    mission_ = mission;
    status_ = status;
    condition_ = condition;
    if (!mission || !initRow(CHART_UI_MISSION_ROW)) return false;
    setButtonEnabled(false);
    return true;
}

bool MissionListItem::isOpen() const { return status_ && status_->getStatus() == ChartManager::OPEN; }
bool MissionListItem::isFailed() const { return status_ && status_->getStatus() == ChartManager::FAILED; }
bool MissionListItem::isCleared() const {
    return status_ &&
           (status_->getStatus() == ChartManager::CLEARED || status_->getStatus() == ChartManager::CLEARED_BY_JEM);
}

// ---- what the row shows -------------------------------------------------------------------------------

void MissionListItem::resetUi() {
    Node* panel = mainNode_->getCCNode("panel_kari");
    Label* name = placeLabel(panel, mission_->getName(), 20, kTextColor, Anchor::kLeft, Vec2(170, 108));
    DrawManager::getInstance()->abridgeLabelInWidth(name, 380, "...");
    // Only an open mission shows progress. Empty text makes no label, and progressLabel_ stays
    // null, which updateTimer and refresh take to mean there is nothing to update.
    const std::string progress = isOpen() ? getProgressText() : "";
    if (!progress.empty()) {
        progressLabel_ = placeLabel(panel, progress, 18, kViolet, Anchor::kLeft, Vec2(170, 78.4f));
    }
    getClearSetNode()->setVisible(false);
    getFailedSetNode()->setVisible(false);
    showResult(isCleared(), isFailed());
}

void MissionListItem::showResult(bool cleared, bool failed) {
    mainNode_->setVisible("mission_clear", cleared);
    mainNode_->setVisible("mission_failed", failed);
    getFlagNode()->setVisible(cleared);
    mainNode_->setVisible("parts_shin_flag2", !cleared);
}

std::string MissionListItem::getProgressText() const {
    auto* caravan = CaravanManager::getInstance();
    switch (getCondType()) {
    case rules::kLovePoints:
    case rules::kRuvoPoints: {
        const CharacterData* character = SQLHandler::getCharacterData(mission_->getCharaId());
        if (!character) return "";
        const bool love = getCondType() == rules::kLovePoints;
        return formatText("現在：%d", love ? character->getLovePt() : character->getRuvoPt());
    }
    case rules::kCaravanLevel: return formatText("現在：Lv%d", UserData::getInstance()->getCaravanLevel());
    case rules::kBalloonCast:
        if (status_->getTimeLeft() <= 0) return ""; // its clock hasn't started
        return getTimerText(ChartManager::getInstance()->getMissionTimeLeft(status_->getTimeLeft()));
    case rules::kVisitorsServed:
        // Counts from the number kept in the status: a collected count of 37 with 30 before shows
        // 7.
        return formatText("現在：%d人", caravan->getCollectCnt(condition_->getCondVal1()) - status_->getBeforeCnt());
    case rules::kFanLevel: {
        const VisitorData* visitor = findRecord(caravan->getVisitorDataMap(), condition_->getCondVal1());
        return formatText("現在：Lv%d", visitor ? visitor->getLevel() : 1);
    }
    default: return "";
    }
}

// Hours aren't wrapped into days: 3725 seconds give 01：02：05 and 90000 give 25：00：00. Negative
// time shows as zero.
std::string MissionListItem::getTimerText(int64_t seconds) {
    const int left = static_cast<int>(std::max<int64_t>(seconds, 0));
    return formatText("%02d：%02d：%02d", left / 3600, left / 60 % 60, left % 60);
}

void MissionListItem::updateTimer() {
    // A clock that hasn't started got no label from resetUi, so the first test keeps it from being
    // taken for one that has run out.
    if (!progressLabel_ || !isOpen() || getCondType() != rules::kBalloonCast) return;
    const ChartManager* chart = ChartManager::getInstance();
    const int64_t left = chart->getMissionTimeLeft(status_->getTimeLeft());
    if (left > 0) return progressLabel_->setString(getTimerText(left));

    // Reached on the first frame with no time left. The failed status makes isOpen false, so later
    // frames return at the top.
    progressLabel_->setString("時間切れ");
    status_->setStatus(ChartManager::FAILED); // the server will say the same
    showResult(false, true);
    if (chart->canClearMissionWithJem(status_)) showJemClearBtn(BUTTON_DECIDE);
}

void MissionListItem::refresh() {
    status_ = ChartManager::getInstance()->getMissionStatus(mission_->getMissionId());
    if (!status_ || UserData::getInstance()->getIsEnded() > 0) return;
    showResult(isCleared(), isFailed());
    // A failed mission gets the gem button whatever the chapter's progress, an open one only while
    // isBeforeChapterEnd holds.
    if (isFailed() || (isOpen() && ScenarioManager::getInstance()->isBeforeChapterEnd())) {
        showJemClearBtn(BUTTON_DETAIL);
    } else {
        hideJemClearBtn();
    }
    // The member is emptied before the label leaves the stage, so updateTimer finds null
    // afterwards. A failed mission keeps its last text.
    if (isCleared()) Stage::remove(std::exchange(progressLabel_, nullptr));
    else if (progressLabel_ && isOpen()) progressLabel_->setString(getProgressText());
}

void MissionListItemOnChapterEnd::resetUi() {
    MissionListItem::resetUi();
    // The base has just drawn the real result, so it is hidden again and the row's animation held
    // until the list calls pause(false).
    showResult(false, false);
    pause(true);
}

void MissionListItemOnChapterEnd::createButton() {
    MissionListItem::createButton();
    // Has to follow the base call, which may have just shown the gem button.
    hideJemClearBtn();
}

// ---- buttons ------------------------------------------------------------------------------------------

void MissionListItem::createButton() {
    if (ChartManager::getInstance()->canClearMissionWithJem(status_)) showJemClearBtn(BUTTON_DECIDE);
    else hideJemClearBtn();
    mainNode_->setVisible("b_jclear_red_set", false);
    addButton(kDetailButton, BUTTON_DETAIL, [this] { onDetailBtnClicked(); });
    mainNode_->getNode(kDetailButton)->setVisibleLayerOnly(ButtonLook::kIdle, true);
}

void MissionListItem::showJemClearBtn(BUTTON_TYPE type) {
    const NodeHandle button = mainNode_->getNode(kGemButton);
    // Both refresh and updateTimer can come here again. A node that is already a MenuItem has its
    // callback, so it is only shown and enabled, and the type passed then has no effect.
    if (!dynamic_cast<MenuItem*>(button->getCCNode())) addButton(kGemButton, type, [this] { onJemClearBtnClicked(); });
    button->setVisibleLayerOnly(ButtonLook::kIdle, true);
    button->setButtonEnabled(true);
    button->setVisible(true);
}

void MissionListItem::hideJemClearBtn() {
    mainNode_->setButtonEnabled(kGemButton, false);
    mainNode_->setVisible(kGemButton, false);
}

void MissionListItem::setButtonEnabled(bool enabled) { setEnabled(enabled); }

void MissionListItem::onDetailBtnClicked() {
    showDialog(formatText("第%d章 %s", mission_->getChapterNo(), mission_->getName().c_str()), mission_->getCaption());
}

// ---- clearing with gems -------------------------------------------------------------------------------

void MissionListItem::onJemClearBtnClicked() {
    // Another tab may replace the list while the dialog is open. The counted pointer keeps the row
    // valid, and isRunning drops the request if the row has left the stage.
    offerMissionClear(runningScene(), mission_, [row = RefPtr(this)](int gems) {
        if (row->isRunning()) row->sendClearMissionAPI(gems);
    });
}

void MissionListItem::sendClearMissionAPI(int gems) {
    ScreenRequest(this, ClearMissionAPI::create(mission_->getMissionId(), gems))
        .onReply([this](const json11::Json&) {
            announceCleared();
            refresh();
            Stage::dispatch(Events::kRefreshMissionList, mission_->getCharaId());
        })
        .send();
}

void MissionListItem::announceCleared() {
    Dialog* dialog =
        showDialog("ミッションクリア！",
                   formatText("第%d章 %s\nをクリアしました！", mission_->getChapterNo(), mission_->getName().c_str()));
    const std::list<int> cleared = ChartManager::getInstance()->checkClearMissionIds({getCondType()});
    if (!dialog || cleared.empty()) return;
    dialog->setButtonEnabled(kDialogButton, false);
    // The banners wait until the dialog has appeared. The dialog keeps this callback itself, so a
    // counted pointer here would make it own itself; the inner callback goes to ChartManager and
    // may hold one.
    dialog->setAppearEndCallback([dialog, cleared] {
        ChartManager::getInstance()->beginPlayMissionClearEffect(
            cleared, [dialog = RefPtr(dialog)] { dialog->setButtonEnabled(kDialogButton, true); });
    });
}
