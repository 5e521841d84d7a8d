/*
 * Drives a panel and a spotlight through taps and passing time, asking along the way whether
 * touches get past them. Their callbacks count or write in the diary, so a report that comes too
 * early, twice or not at all shows up in the next check.
 */
#include "tests/ui/player.h"
#include "ui/layers/panel_layer.h"
#include "ui/layers/spotlight.h"

namespace {

struct Panel : PanelLayer {
    bool init() override {
        if (!BaseLayer::init() || !playLayout("image/ui/Shop/ShopCaravanBuy.xml")) return false;
        appear();
        addPanelButton("b_kau_set", BUTTON_DECIDE, [this] { leave([this] { ++exits; }); });
        return true;
    }
    void lock() { setPanelButtonEnabled("b_kau_set", false); }
    bool leavesLocked() const { return exitPanel()->getNode("b_kau_set")->getNode("ロック")->getVisible(); }

    int exits = 0;
    HeldSheet sheet{"image/ui/shop_menus.plist"};
};

} // namespace

TEST_CASE_FIXTURE(Player, "a panel leaves once, blocks touches meanwhile, and can come back") {
    auto* panel = put(createObject<Panel>());
    for (int round = 1; round <= 2; ++round) {
        runSeconds(1);
        tapButton("b_kau_set");
        // The button's leave is already under way, so this second one must be dropped together
        // with its callback; the empty diary after the loop proves it.
        panel->leave([&] { note("left twice"); });
        CHECK(!getsThrough());
        // The callback waits until the panel has gone, so the count is still that of the round
        // before.
        CHECK(panel->exits == round - 1);
        runSeconds(1);
        CHECK(panel->exits == round);
        CHECK(getsThrough());
        CHECK(!canPress("b_kau_set"));
        panel->appear();
    }
    CHECK(read() == "");
    runSeconds(1);
    panel->lock();
    CHECK(!canPress("b_kau_set"));
    CHECK(panel->leavesLocked());
}

TEST_CASE_FIXTURE(Player, "a spotlight tells once that its holes have settled, and swallows touches if asked") {
    for (const bool swallows : {false, true}) {
        Spotlight* light = put(Spotlight::create({{Vec2(320, 900), 5, 1.5f}, {Vec2(100, 100), 5, 1.5f}}, swallows,
                                                 [&] { note("settled"); }));
        CHECK(getsThrough() == !swallows);
        CHECK(read() == "");
        runSeconds(1);
        CHECK(read() == "settled");
        light->removeFromParent();
    }
}
