/*
 * Runs the caravan's scene with its visitors, magics, music and voices, and checks what is seen or
 * heard over time. Parts that belong to other screens come through the hooks of screens(), which
 * have to be set before the scene that uses them is entered. Tests either replace the running
 * scene directly or go through enterCaravan(), which takes the game's own way in. From then on
 * they let frames pass and read positions, visibility and the cues that were asked for.
 */
#include "caravan/caravan_scene.h"
#include "caravan/common.h"
#include "caravan/editor/detail_layer.h"
#include "caravan/magic/magic_layer.h"
#include "caravan/visitors/heart_effect.h"
#include "caravan/visitors/visitor.h"
#include "resource/event_names.h"
#include "tests/ui/player.h"
#include "ui/screens.h"

#include <set>

TEST_CASE_FIXTURE(Player, "a message over the caravan lets it go on when it is closed") {
    logIn("small_caravan");
    // An empty node stands in for the gauge, which these tests don't look at.
    screens().caravanExpGauge = [] { return Node::create(); };
    director->replaceScene(CaravanScene::createScene());
    runSeconds(2);
    Stage::dispatch(Events::kCommonMessageDialog, "おしらせ");
    runSeconds(1);
    CHECK(shows("おしらせ"));
    tapButton("b_kau_set");
    runSeconds(1);
    tapButton("menu");
    runSeconds(1);
    CHECK(canPress("b_illust_fever_set"));
}

TEST_CASE_FIXTURE(Player, "back from the shop the fever's music plays on, and later the caravan has its own") {
    logIn("small_caravan");
    screens().caravanExpGauge = [] { return Node::create(); };
    const auto enterFromShop = [this] {
        Caravan::playBgm(BGM_SHOP);
        // The shop's own cue is forgotten before the scene changes, so what is heard afterwards
        // was asked for by the caravan.
        Sound::forgetAskedCues();
        director->replaceScene(CaravanScene::createScene());
        runSeconds(2);
        return heard();
    };
    Caravan::caravan()->setFever(true);
    // No cue is asked for here, since asking would start the music anew instead of letting it play
    // on.
    CHECK(enterFromShop().find("ruvo_bgm") == std::string::npos);
    Caravan::caravan()->setFever(false);
    CHECK(enterFromShop().find("ruvo_bgm_0008") != std::string::npos);
}

// With the magics that the server tells on the way there.
static void enterCaravan(Player& player, const std::string& account) {
    player.logIn(account);
    // Both the scene and the hearts are made through hooks, so these are set between the login and
    // the transition that needs them.
    screens().caravan = CaravanScene::createScene;
    screens().caravanExpGauge = [] { return Node::create(); };
    screens().heartEffect = [](VisitorInfo* visitor, int balloonId, int weakValue, bool available) {
        return CaravanHeartEffect::create(visitor, balloonId, weakValue, available);
    };
    Caravan::caravan()->transitCaravanScene();
    player.runSeconds(3);
}

TEST_CASE_FIXTURE(Player, "a list of magics that gets no time is there in the same frame") {
    enterCaravan(*this, "five_magics");
    all<MagicLayer>().front()->showMagicIconList(0);
    // A set keeps equal heights once, so icons side by side count as one. Icons still waiting at a
    // common start would give fewer than four. No frame runs between the call and the loop.
    std::set<float> heights;
    for (const MagicIcon* icon : all<MagicIcon>(all<MagicLayer>().front())) {
        CHECK(icon->getOpacity() == 255);
        heights.insert(icon->getPositionY());
    }
    CHECK(heights.size() == 4);
}

// One hidden ancestor hides the whole branch, so the node's own flag isn't enough. The walk ends
// above the root, where the parent is null and nothing has hidden the node.
static bool isSeen(const Node* node) { return !node || (node->isVisible() && isSeen(node->getParent())); }

TEST_CASE_FIXTURE(Player, "hearts end in the magic, wherever their visitors stand") {
    constexpr int kVisitors = 6;
    constexpr float kNearMiddle = 85; // they scatter
    enterCaravan(*this, "rich");
    for (int i = 0; i < kVisitors; ++i) {
        // The visitor is never put on the stage, so this reference is what keeps him for as long
        // as his hearts fly.
        const RefPtr<CaravanVisitor> visitor = CaravanVisitor::create(1002, nullptr, VISITOR_IDLE);
        // From 40 to 590 in steps of 110, so hearts set out from both sides.
        visitor->setPosition(40 + i * 110, 320);
        Stage::dispatch(Events::kCaravanGrowHeart, visitor.get());
        Vec2 heart;
        // The position is overwritten frame by frame until no effect is left, so `heart` ends as
        // the last place where a picture was seen. Hidden pictures are passed over, or they would
        // replace it with a place nobody saw.
        for (auto hearts = all<CaravanHeartEffect>(); !hearts.empty(); hearts = all<CaravanHeartEffect>()) {
            for (const Sprite* picture : all<Sprite>(hearts.front())) {
                if (isSeen(picture)) heart = picture->convertToWorldSpaceAR({});
            }
            runFrames();
        }
        // A position counts in the coordinates of the parent, so it is the parent that converts it
        // to the stage's.
        const MagicIcon* magic = all<MagicIcon>().front();
        CHECK(heart.distance(magic->getParent()->convertToWorldSpace(magic->getPosition())) < kNearMiddle);
    }
}

TEST_CASE_FIXTURE(Player, "who is served while he greets doesn't talk over himself") {
    Caravan::playRemarkVoice("pok_hello");
    runFrames(2);
    // The greeting is the newest cue by now; its id is kept, because the next voice takes that
    // place in the list.
    const PlaybackId greeting = Sound::getAskedCues().back().id;
    REQUIRE(Sound::getStatus(greeting) == Sound::kPlaying);
    Caravan::playRemarkVoice("pok_wow");
    runFrames(2);
    CHECK(Sound::getStatus(greeting) == Sound::kRemoved);
    // Something still speaks, so the greeting was replaced and not just cut off.
    CHECK(AudioManager::getInstance()->isPlayVoice());
}

TEST_CASE_FIXTURE(Player, "an empty slot lists none of the visitors who come for no tenant") {
    logIn("rich");
    const HeldSheet sheet("image/ui/caravan.plist"), menus("image/ui/caravan_menus.plist");
    // Nothing but the name is set. A slot without a tenant must not be matched with visitors who
    // have none either.
    CaravanTenantInfo* slot = CaravanTenantInfo::create();
    slot->setName("空き地");
    put(CaravanTenantDetailLayer::create(slot));
    runSeconds(1);
    CHECK(shows("空き地"));
    CHECK_FALSE(shows("花売りのリタ"));
}

TEST_CASE_FIXTURE(Player, "in the fullest street words hide neither a face nor other words") {
    logIn("fullest_caravan");
    screens().caravanExpGauge = [] { return Node::create(); };
    director->replaceScene(CaravanScene::createScene());
    runSeconds(3);
    size_t mostFaces = 0;
    bool spoke = false;
    // A hundred looks, 0.2 seconds apart, cover 20 seconds of street life.
    for (int moment = 0; moment < 100; ++moment) {
        runSeconds(0.2f);
        const auto visitors = all<CaravanVisitor>();
        mostFaces = std::max(mostFaces, visitors.size());
        std::vector<Rect> heard;
        for (const CaravanVisitor* speaker : visitors) {
            const Node* bubble = speaker->getChildByName("bubble");
            if (!bubble || !bubble->isVisible()) continue;
            spoke = true;
            // The lowest 18 units of a bubble are its tail, which may reach over others; the
            // rectangle of the words begins above it. Both corners are converted, so the size is
            // right when the bubble is scaled.
            constexpr float kTail = 18;
            const Size size = bubble->getContentSize();
            const Vec2 corner = bubble->convertToWorldSpace({0, kTail});
            const Rect words(corner, Size(bubble->convertToWorldSpace({size.width, size.height}) - corner));
            // Each bubble is compared with those found before it, which covers every pair once.
            for (const Rect& others : heard) CHECK_FALSE(words.intersects(others));
            heard.push_back(words);
            for (const CaravanVisitor* listener : visitors) {
                // A face counts as hidden when the listener's anchor point lies within the words.
                if (listener != speaker) CHECK_FALSE(words.contains(listener->convertToWorldSpaceAR({})));
            }
        }
    }
    // Without a crowd and at least one bubble the checks above would pass with nothing to compare.
    CHECK(mostFaces > 20);
    CHECK(spoke);
}
