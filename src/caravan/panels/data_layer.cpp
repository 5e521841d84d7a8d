/*
 * Builds the caravan's menu panel: a table of figures, a scrolling list of boosts and four
 * buttons. The figures and boosts are read when the panel is built and are not updated afterwards.
 * The layout and book buttons open another screen, the fever button makes a server call and then
 * asks for the fever dialog by an event, and the close button removes the panel and lets the
 * caravan resume. The button setters let the scene lock single ways out during a lesson.
 */
#include "caravan/panels/data_layer.h"

#include "caravan/common.h"
#include "caravan/layout_mode.h"
#include "manager/caravan/boost_manager.h"
#include "rules/boost.h"
#include "ui/screens.h"

using namespace Caravan;

namespace {

constexpr const char* kLayoutButton = "b_illust_layout_set";
constexpr const char* kFeverButton = "b_illust_fever_set";
constexpr const char* kBookButton = "b_illust_zukan_set";
constexpr const char* kCloseButton = "b_tojiru_l_set";
constexpr float kLeavingDelay = 0.2f;

struct Row {
    std::string caption, value;
};

// Without a record for the current level there are no rows, and the table stays empty.
std::vector<Row> describeCaravan() {
    const CaravanInfo* level = caravan()->getCurrentCaravanInfo();
    if (!level) return {};
    const int levelExp = caravan()->getNextLevelExp();
    // With 500 needed, 480 collected gives 20, and 520 gives 0 instead of -20.
    const int missingExp = std::max(levelExp - caravan()->getCurrentExp(), 0); // the next level may be due
    const int slots = caravan()->getTenantCapacity(), tenants = caravan()->getSettingTenantCnt();
    const int decos = static_cast<int>(caravan()->getSettingDecoPositionList().size());
    // The caption speaks of an extension when the level allows more slots than there are and all
    // present ones are taken: 4 tenants in 4 slots at a limit of 6 qualify, 3 tenants in 4 slots
    // do not.
    const bool canExtend = slots < level->getTenantCapa() && tenants == slots;
    // A negative levelExp means that there is no figure to show. It has to be tested itself, as
    // missingExp has been raised to 0 by then and would read as a level that is due.
    return {
        {"キャラバンLv", std::to_string(level->getCaravanLevel())},
        {"次のレベルまであと", levelExp < 0 ? "-" : std::to_string(missingExp)},
        {"最大来客数", formatText("%d 人", level->getVisitorCapa())},
        {canExtend ? "テナント数（増築できます）" : "テナント数", formatText("%d/%d", tenants, slots)},
        {"デコ設置数", formatText("%d/%d", decos, level->getDecoCapa())},
    };
}

} // namespace

// ---- the boosts -----------------------------------------------------------------------------------------------------

std::vector<std::string> BoostListView::describeBoosts() {
    // Lines are built from the manager's present state, so initData must have run before the list
    // is created.
    const auto* boosts = BoostManager::getInstance();
    std::vector<std::string> lines;
    const auto add = [&](int type, int condVal) {
        lines.push_back(formatText("%s + %d%%", boosts->getBoostTypeStr(type, condVal).c_str(),
                                   boosts->getBoostTypeVal(type, condVal)));
    };
    if (boosts->getCharinBonus() > 0) add(rules::kCharinBoost, 0);
    for (const auto& boost : boosts->getSettingDecoBoostList()) {
        // Types up to and including the charin boost are skipped, so the charin line added above
        // does not appear a second time.
        if (boost->getBoostType() > rules::kCharinBoost) add(boost->getBoostType(), boost->getCondVal());
    }
    return lines;
}

bool BoostListView::init() {
    constexpr int kViewHeight = 280, kRowHeight = 42;
    lines_ = describeBoosts();
    // The placeholder keeps the list at one row when there is no boost. The lines are complete
    // before the base init, so the row count and createListItems find them whenever the base class
    // asks.
    if (lines_.empty()) lines_.push_back("なし");
    scrollBarX_ += 10;
    return BaseListView::init(kViewHeight, kRowHeight);
}

void BoostListView::createListItems() {
    // Starts half a row below the top, less the margin. With a height of 280, rows of 42 and no
    // margin, the lines sit at 259, 217, 175 and so on.
    float y = viewHeight_ - itemHeight_ / 2 - itemMargin_;
    for (const std::string& line : lines_) {
        addText(menu_, line, 26, kTextColor, Anchor::kTopLeft, {50, y});
        y -= itemHeight_;
    }
}

// ---- the panel ------------------------------------------------------------------------------------------------------

bool CaravanDataLayer::init() {
    if (!CaravanUILayer::init(CARAVAN_UI_DATA) || !mainNode_) return false;
    setName("caravan_data");
    // Has to come before fillPanels, which creates the list that reads the boosts.
    BoostManager::getInstance()->initData(true);
    appear();
    // The callback builds its own texts and its own boost list for each panel it is handed, as a
    // node can have just one parent.
    fillPanels([this](NodeHandle panel) { setCaravanData(panel); });
    addPanelButton(kLayoutButton, BUTTON_LAYOUT, [this] { onLayoutBtnClicked(); });
    addPanelButton(kFeverButton, BUTTON_FEVER, [this] { onFeverBtnClicked(); });
    addPanelButton(kBookButton, BUTTON_VISITOR_BOOK, [this] { onBookBtnClicked(); });
    addPanelButton(kCloseButton, BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
    // While a fever runs, another cannot be asked for from here.
    setFevertBtnEnabled(!caravan()->getFever());
    return true;
}

void CaravanDataLayer::setCaravanData(NodeHandle panel) {
    Node* table = panel->getCCNode("panel_cvn_data");
    // Five rows at 162, 122, 82, 42 and 2. Captions grow rightwards from 50 and values leftwards
    // from 490, so long ones approach each other.
    float y = 162;
    for (const Row& row : describeCaravan()) {
        addText(table, row.caption, 22, kViolet, Anchor::kBottomLeft, {50, y});
        addText(table, row.value, 22, kTextColor, Anchor::kBottomRight, {490, y});
        y -= 40;
    }
    Node* ground = panel->getCCNode("puw_ll");
    Node* boosts = BoostListView::create();
    // The table is filled by now, so a missing node costs the panel its boost list and nothing
    // else.
    if (!ground || !boosts) return;
    boosts->setAnchorPoint(Anchor::kBottomLeft);
    boosts->setPosition(10, 360);
    ground->addChild(boosts, 1);
}

void CaravanDataLayer::setLayoutBtnEnabled(bool enabled) { setPanelButtonEnabled(kLayoutButton, enabled); }
void CaravanDataLayer::setBookBtnEnabled(bool enabled) { setPanelButtonEnabled(kBookButton, enabled); }
void CaravanDataLayer::setFevertBtnEnabled(bool enabled) { setPanelButtonEnabled(kFeverButton, enabled); }
void CaravanDataLayer::setCloseBtnEnabled(bool enabled) { setPanelButtonEnabled(kCloseButton, enabled); }

void CaravanDataLayer::onLayoutBtnClicked() {
    reportAndGoOn(this, kLeavingDelay,
                  [] { Stage::open(screens().caravanLayout, LAYOUT_TENANT_LIST, kNoTenant, kNoDeco, kNoPosition); });
}

void CaravanDataLayer::onBookBtnClicked() {
    constexpr int kAllVisitors = 0;
    const auto openBook = [] {
        caravan()->setBackCaravanFlg(true);
        Stage::open(screens().collectionVisitor, kAllVisitors);
    };
    reportAndGoOn(this, kLeavingDelay, openBook, LoadingLayer::show());
}

void CaravanDataLayer::onFeverBtnClicked() {
    // The callback holds a reference of its own, so the loading layer still exists when the answer
    // arrives and can be removed before the dialog is asked for.
    const RefPtr<Node> loading = LoadingLayer::show();
    const auto ask = [loading] {
        Stage::remove(loading);
        Stage::dispatch(Events::kShowFeverDialog);
    };
    caravan()->callAddBalloonPtAndCollectvisitorAPI(ask, loading);
}

void CaravanDataLayer::onCloseBtnClicked() {
    // The panel may be destroyed by its removal, so what follows must not touch a member.
    leave([this] {
        removeFromParent();
        Stage::dispatch(Events::kCaravanResume);
    });
}
