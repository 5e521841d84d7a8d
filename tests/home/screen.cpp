/*
 * Puts layers of the home screen on a stage and looks at what a player would notice. AtHome logs
 * in and loads the pack; openAndTapBanner then builds the home layer, taps the banner and takes
 * the layer away, leaving the opened address or the noted shop page to be checked. The voice test
 * reads the list of asked cues, and the stamp test hands its own maps to the sheet.
 */
#include "home/home_ui_layer.h"
#include "home/login/stamp_sheet.h"
#include "platform/services/phone.h"
#include "resource/cpk_manager.h"
#include "resource/sprite_frame_cache_manager.h"
#include "rules/item.h"
#include "tests/ui/player.h"
#include "ui/scene_type.h"
#include "ui/screens.h"

namespace {

struct AtHome : Player {
    AtHome() {
        logIn("shopper");
        CpkManager::getInstance()->loadCpk("infomation/infomation");
    }

    void openAndTapBanner() {
        Node* home = put(HomeUILayer::create());
        runSeconds(2);
        tapButton("banner");
        home->removeFromParent();
    }
};

} // namespace

TEST_CASE_FIXTURE(AtHome, "A banner with a web address opens the browser") {
    rows("UPDATE mst_banner SET url_linkage = 'https://example.com/festival'");
    openAndTapBanner();
    REQUIRE_FALSE(Phone::getOpenedUrls().empty());
    CHECK(Phone::getOpenedUrls().back() == "https://example.com/festival");
}

TEST_CASE_FIXTURE(AtHome, "The banner of an epilogue that can be bought leads to the epilogues") {
    rows("DELETE FROM mst_banner");
    // The comma notes the page number and then hands back null, so no shop scene is built here.
    screens().shop = [this](int page, int, int) -> Scene* { return note(std::to_string(page)), nullptr; };
    openAndTapBanner();
    CHECK(read() == std::to_string(SCENE_SHOP_EPILOGUES));
}

TEST_CASE_FIXTURE(AtHome, "Quick taps on the character let only the last voice go on, for two seconds at most") {
    put(HomeUILayer::create());
    runSeconds(2);
    // Sounds asked for while the layer opened are dropped, so that what is counted below comes
    // from the three taps.
    Sound::forgetAskedCues();
    const auto voices = [] {
        auto cues = Sound::getAskedCues();
        std::erase_if(cues, [](auto& cue) { return !cue.name.starts_with("tap_"); });
        return cues;
    };
    for (int taps = 0; taps < 3; ++taps) {
        tapButton("home_chara");
        runFrames(5);
    }
    REQUIRE(voices().size() == 3);
    // A voice that was cut off stays in the list of asked cues, so its status has to be looked up
    // by id.
    const auto sounds = [](auto& cue) { return Sound::getStatus(cue.id) != Sound::kRemoved; };
    CHECK(std::ranges::count_if(voices(), sounds) == 1);
    CHECK(sounds(voices().back()));
    runSeconds(2);
    CHECK_FALSE(sounds(voices().back()));
}

TEST_CASE_FIXTURE(AtHome, "A long campaign shows the page of today's stamp") {
    const HeldSheet sheet("image/ui/login.plist");
    RewardMap rewards;
    RewardInfo* reward = rewards[0].emplace_back(RewardInfo::create());
    reward->setItemType(rules::kGem);
    reward->setItemId(1);
    BonusMap twentyDays;
    for (int day = 1; day <= 20; ++day) twentyDays[day] = LoginBonusInfo::create();

    auto* page = put(StapmSheetLayer::create());
    // Fifteen days fill a page. Day 15 still shows 1 to 15; day 16 turns to the rest, 16 to 20,
    // which makes five icons, and day 20 stays there.
    for (const auto& [today, shownDays, lastDay] : {std::tuple(15, 15, "15"), {16, 5, "20"}, {20, 5, "20"}}) {
        CAPTURE(today);
        page->setLoginInfo(false, today, twentyDays, rewards);
        runFrames();
        CHECK(std::ranges::count_if(all<LoginBonusItemIcon>(), &Node::isVisible) == shownDays);
        CHECK(shows(lastDay));
        CHECK(shows("16") == (today > 15));
    }
}
