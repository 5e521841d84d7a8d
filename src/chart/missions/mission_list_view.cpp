/*
 * Picks one chapter's missions from the book, stacks their rows from the top down, and passes
 * clock updates, refreshes and button switching on to them. init has to gather missions_ before
 * createListItems can turn them into rows_. The chapter-end list makes rows that hold their
 * animation and releases them one by one in onEndFadeIn.
 */
#include "chart/missions/mission_list_view.h"

#include "engine/action/actions.h"
#include "manager/chart_manager.h"
#include "resource/audio_manager.h"
#include "ui/look.h"

namespace {
constexpr int kViewHeight = 700;
constexpr int kRowHeight = 164;
constexpr int kRowGap = 4;
constexpr float kRowOrigin = 1050; // from a row's middle down to the origin of its layer
constexpr float kStampFalls = 5 / 30.f; // seconds
constexpr float kStampInterval = 0.5f;
}

bool MissionListView::init(int chapterNo, const MissionBook& book) {
    for (const auto& [missionId, mission] : book.missions) {
        if (mission->getChapterNo() != chapterNo) continue;
        const auto conditions = book.conditionsOf(*mission);
        // A mission whose conditions aren't found is still listed, with a null condition.
        missions_.push_back({mission, conditions.empty() ? nullptr : conditions.front()});
    }
    scrollBarX_ = 610;
    return BaseListView::init(kViewHeight, kRowHeight);
}

void MissionListView::createListItems() {
    // With no margin the first origin is 700 - 82 - 1050 = -432, which puts the row's middle at
    // 618. The second row's is 168 lower, at -600.
    float y = kViewHeight - (kRowHeight / 2 + itemMargin_) - kRowOrigin;
    for (const auto& [mission, condition] : missions_) {
        MissionListItem* row = createMissionIcon(mission, condition);
        if (!row) continue;
        if (!rows_.empty()) {
            addDivider(y);
            y -= kRowGap;
        }
        row->setList(this);
        row->setPosition(40, y);
        container_->addChild(row);
        rows_.emplace_back(row);
        y -= kRowHeight;
    }
}

void MissionListView::addDivider(float nextRowY) {
    Sprite* dots = Sprite::createWithSpriteFrameName("dot_green1.png");
    if (!dots) return;
    dots->setAnchorPoint(Anchor::kBottomLeft);
    // 1128 is the 1050 up to a row's middle plus half a row, 82, less the gap of 4. With no margin
    // the first divider gets -596 and stands at 532, the lower edge of the gap.
    dots->setPosition(50, nextRowY + 1128);
    container_->addChild(dots);
}

MissionListItem* MissionListView::createMissionIcon(MissionInfo* mission, MissionClearInfo* condition) {
    return MissionListItem::create(mission, ChartManager::getInstance()->getMissionStatus(mission->getMissionId()),
                                   condition);
}

void MissionListView::update(float dt) {
    BaseListView::update(dt);
    for (const auto& row : rows_) row->updateTimer();
}

void MissionListView::refresh() {
    for (const auto& row : rows_) row->refresh();
}

void MissionListView::setListItemButtonEnable(bool enabled) {
    for (const auto& row : rows_) row->setButtonEnabled(enabled);
}

void MissionListView::onEndFadeIn(std::function<void()> done) {
    if (done) runAction(CallFunc::create(std::move(done)));
}

// ---- at a chapter's end -------------------------------------------------------------------------------

MissionListItem* MissionListViewOnChapterEnd::createMissionIcon(MissionInfo* mission, MissionClearInfo* condition) {
    return MissionListItemOnChapterEnd::create(
        mission, ChartManager::getInstance()->getMissionStatus(mission->getMissionId()), condition);
}

void MissionListViewOnChapterEnd::onEndFadeIn(std::function<void()> done) {
    std::vector<FiniteTimeAction*> steps;
    for (const auto& row : rows_) {
        // Each row takes half a second, with the sound 5/30 of a second after its release. Three
        // rows take 1.5 seconds before `done` runs; with no rows nothing delays it.
        row->getClearSetNode()->setVisible(row->isCleared());
        row->getFailedSetNode()->setVisible(row->isFailed());
        steps.push_back(CallFunc::create([row] { row->pause(false); }));
        steps.push_back(DelayTime::create(kStampFalls));
        steps.push_back(CallFunc::create([] { AudioManager::getInstance()->playSe(SE_MISSION_STAMP); }));
        steps.push_back(DelayTime::create(kStampInterval - kStampFalls));
    }
    steps.push_back(CallFunc::create(std::move(done)));
    runAction(Sequence::create(steps));
}
