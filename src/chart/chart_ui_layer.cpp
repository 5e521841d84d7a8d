/*
 * Loads one of the chart's layouts by type and shows one state of it at a time. Each change of
 * state passes through changeActorNode, which points mainNode_ at the new state and lets the
 * subclass fill it in resetUi. Buttons follow in createButton: at once for a layout that starts at
 * rest, or after the appearing motion has ended. Subclasses take part through these virtual
 * methods, which already run inside init.
 */
#include "chart/chart_ui_layer.h"

#include "engine/action/actions.h"
#include "ui/look.h"
#include "ui/run_after.h"

namespace {

struct Layout {
    const char* document;
    const char* timeline;
    const char* firstNode; // null: the root
};

// The table is built on the first call and kept. `at` throws for a type without an entry;
// CHART_UI_NONE is the only one, and init turns it away before asking. A new type needs a row
// here.
const Layout& layoutOf(CHART_UI_TYPE type) {
    static const std::map<CHART_UI_TYPE, Layout> kLayouts{
        {CHART_UI_TOP, {"image/ui/chart/ShinryakuTop.xml", "main", nullptr}},
        {CHART_UI_DETAIL, {"image/ui/chart/ShinryakuMain.xml", "main", nullptr}},
        {CHART_UI_RUVO_LOVE, {"image/ui/chart/ShinryakuRuvoLove.xml", "main", nullptr}},
        {CHART_UI_MASCOT, {"image/ui/chart/ShinryakuPokk.xml", "mapati", "pokk_shinryaku_set"}},
        {CHART_UI_STATUS_BAR, {"image/ui/chart/StatesShinryaku.xml", "mapati", nullptr}},
        {CHART_UI_MISSION_ICON, {"image/ui/chart/b_illust_mission.xml", "mapati", nullptr}},
        {CHART_UI_MISSION_LIST, {"image/ui/chart/ShinryakuList.xml", "main", nullptr}},
        {CHART_UI_MISSION_ROW, {"image/ui/chart/ShinryakuList2.xml", "main", "puw_shin_list2"}},
        {CHART_UI_PROFILE, {"image/ui/chart/ShinryakuProfile.xml", "main", LayoutState::kIdle}},
        {CHART_UI_PICKER, {"image/ui/chart/ShinryakuChange.xml", "main", LayoutState::kIdle}},
        {CHART_UI_PICKER_ROW, {"image/ui/chart/ShinryakuChangeList.xml", "main", "loveruvo_change"}},
    };
    return kLayouts.at(type);
}

} // namespace

// Calls resetUi and possibly createButton before it returns, so a subclass must set the fields
// these read before it calls this init.
bool ChartUILayer::init(CHART_UI_TYPE type, bool withFadeIn) {
    if (type == CHART_UI_NONE || !BaseLayer::init()) return false;
    const Layout& layout = layoutOf(type);
    actor_ = createActor(layout.document);
    if (actor_->getSceneName().empty()) return false;

    // The timeline and first node of the table are not used on this path. Init returns true while
    // the layout is still appearing, so the buttons don't exist yet.
    if (withFadeIn) {
        fadeIn([this] {
            changeActorNode(LayoutState::kIdle);
            createButton();
        });
        return true;
    }
    actor_->play(layout.timeline);
    if (layout.firstNode) {
        changeActorNode(layout.firstNode);
    } else {
        mainNode_ = actor_->getFLNode();
        resetUi();
    }
    createButton();
    return true;
}

void ChartUILayer::fadeIn(std::function<void()> done) { playState(LayoutState::kAppear, std::move(done)); }
void ChartUILayer::fadeOut(std::function<void()> done) { playState(LayoutState::kExit, std::move(done)); }

void ChartUILayer::playState(const char* state, std::function<void()> done) {
    // The rebuild comes before the nodes are looked up; the other way round, mainNode_ would point
    // into the old tree.
    playAnew(std::move(done));
    changeActorNode(state);
}

void ChartUILayer::changeActorNode(const std::string& name) {
    // mainNode_ has to be set before resetUi, which works on it.
    mainNode_ = actor_->getNode(name);
    actor_->getFLNode()->setVisibleLayerOnly(name, true);
    resetUi();
}

void ChartUILayer::addDelayedButton(NodeHandle parent, const std::string& name, BUTTON_TYPE type, float delay,
                                    std::function<void()> action) {
    const Handler wait = [this, delay, action = std::move(action)](Ref*) { runAfter(this, delay, action); };
    parent->makeButton(name, menu_ ? menu_.get() : createMenu(), createMenuCallBack(type, wait, false));
}

void ChartUILayer::moveInto(Node* parent, Node* node) {
    if (!node) return;
    // Taking the node off may drop the last reference to it, so one is held until the new parent
    // has its own.
    const RefPtr<Node> alive = node;
    node->removeFromParent(false);
    if (parent) parent->addChild(node);
}
