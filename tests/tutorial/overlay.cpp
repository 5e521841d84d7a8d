/*
 * Plays the tutorial overlay with taps and frames, and checks what it shows, when it turns its
 * pages and what it stores on the server. The fixture `Lessons` puts one overlay into the running
 * scene and counts its end callbacks; two helpers find visible nodes and measure them in world
 * coordinates. Some tests hand pages straight to the layer that draws them, others go through
 * `setTutorialStep` and tap. A step that is stored needs a login first.
 */
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "manager/ruvo_manager.h"
#include "manager/scenario_manager.h"
#include "resource/sprite_frame_cache_manager.h"
#include "tests/support/game.h"
#include "tutorial/tutorial_layer.h"

#include <doctest/doctest.h>

namespace {

// Searches depth first, beginning with the node itself. An invisible node hides all that is below
// it. Null gives null, so calls can be nested even if the outer layer isn't found.
template <class T>
T* findInside(Node* node) {
    if (!node || !node->isVisible()) return nullptr;
    if (auto* found = dynamic_cast<T*>(node)) return found;
    for (const auto& child : node->getChildren()) {
        if (T* found = findInside<T>(child)) return found;
    }
    return nullptr;
}

// Sorts the two corners, so that an arrow that is mirrored or turned by a quarter still gives a
// rectangle of positive size.
Rect onScreen(const Node* node) {
    const Size size = node->getContentSize();
    const Vec2 a = node->convertToWorldSpace({0, 0}), b = node->convertToWorldSpace({size.width, size.height});
    return Rect(std::min(a.x, b.x), std::min(a.y, b.y), std::abs(a.x - b.x), std::abs(a.y - b.y));
}

class Lessons : public TestGame {
public:
    Lessons() {
        tutorial->setCallback([this] { ++ends; });
        Director::getInstance()->getRunningScene()->addChild(tutorial);
    }

    // Down and up take a frame each.
    void tap() {
        Director::getInstance()->touchDown(0, {320, 568});
        runFrames();
        Director::getInstance()->touchUp(0);
        runFrames();
    }
    // 0.6 s is longer than the 0.5 s for which a first page refuses taps.
    void readAndTap() {
        runSeconds(0.6);
        tap();
    }
    size_t countSaves() { return getServerLog("settutorialstep.qvx").size(); }

    // A reference besides that of the scene: taking the overlay out of the scene doesn't destroy
    // it as long as this one is held.
    RefPtr<TutorialLayer> tutorial = TutorialLayer::create();
    int ends = 0;
};

} // namespace

TEST_CASE_FIXTURE(Lessons, "every line fits its balloon, and no arrow covers it or leaves the screen") {
    logIn("rich"); // アシェル's route: no name is longer
    ScenarioManager::getInstance()->initCurrentStoryData();
    RuvoManager::getInstance()->initCurrentVisitorData(5, 5);
    auto* parts = TutorialUIPartsLayer::create();
    tutorial->addChild(parts);

    for (int step = 1; step <= 38; ++step) {
        for (int subStep = 0; subStep <= 10; ++subStep) {
            const auto& pages = TutorialTables::getPages(step, subStep);
            // Compares addresses, not contents: a sub-step that is given the very table of
            // sub-step 0 has had its pages checked already.
            if (subStep > 0 && &pages == &TutorialTables::getPages(step, 0)) continue;
            parts->setStep(step, subStep);
            for (int i = 0; i < int(pages.size()); ++i) {
                INFO("step ", step, ", sub-step ", subStep, ", page ", i);
                parts->setTutorialData(&pages[i], i);
                runFrames();
                const Label* label = findInside<Label>(parts);
                REQUIRE((label != nullptr) == (pages[i].balloonType != BALOON_NONE));
                if (!label) continue;

                const Rect words = onScreen(label);
                CHECK(words.minX() >= 168);
                CHECK(words.maxX() <= 624);
                // The balloon's type is also the number of lines it has room for: type 2 takes two
                // at most.
                CHECK(label->getStringNumLines() <= pages[i].balloonType);
                // Tags such as <color=F73170> and placeholders must have been resolved before the
                // text gets to the label.
                CHECK(label->getString().find_first_of("<>[]{}%") == std::string::npos);

                const Sprite* arrow = findInside<Sprite>(findInside<TutorialUIArrowLayer>(parts));
                REQUIRE((arrow != nullptr) == (pages[i].arrowDirection != ARROW_NONE));
                if (!arrow) continue;
                const Rect place = onScreen(arrow), screen(0, 0, 640, 1136);
                CHECK(!place.intersects(words));
                CHECK(screen.contains({place.minX(), place.minY()}));
                CHECK(screen.contains({place.maxX(), place.maxY()}));
            }
        }
    }
}

TEST_CASE_FIXTURE(Lessons, "the arrow ends just before what a page points at, from all four sides") {
    const struct {
        int step, subStep, page;
        Vec2 tip, direction;
    } cases[] = {
        {6, 10, 0, {320, 865}, {1, 0}},
        {13, 1, 0, {165, 940}, {-1, 0}},
        {29, 1, 2, {450, 410}, {0, 1}},
        {31, 3, 0, {450, 200}, {0, -1}},
    };
    auto* parts = TutorialUIPartsLayer::create();
    tutorial->addChild(parts);
    for (const auto& [step, subStep, page, tip, direction] : cases) {
        INFO("step ", step);
        parts->setTutorialData(&TutorialTables::getPages(step, subStep).at(page), page);
        runSeconds(2.1);
        const Sprite* arrow = findInside<Sprite>(findInside<TutorialUIArrowLayer>(parts));
        const Size size = arrow->getContentSize();
        // The arrow's point is the middle of its right edge, in its own coordinates. It should
        // stop 10 short of the tip: for the first case at (310, 865). The 20 allowed below leave
        // room for its swinging.
        const Vec2 miss = arrow->convertToWorldSpace({size.width, size.height / 2}) - (tip - direction * 10);
        CHECK(std::hypot(miss.x, miss.y) < 20);

        const Vec2 before = arrow->convertToWorldSpace({});
        runFrames(3);
        CHECK(arrow->convertToWorldSpace({}) != before); // it never tires
    }
}

TEST_CASE_FIXTURE(Lessons, "a first page stands for 0.5 s, each later one for 0.4 s") {
    std::vector<int> shown;
    tutorial->setPageCallback([&](int page) { shown.push_back(page); });
    tutorial->setTutorialStep(5, 0);
    // A tap takes two frames itself. 11 + 2 + 2 make the 15 frames of 0.5 s at 30 a second, so the
    // second tap turns the page; 8 + 2 + 2 make the 12 frames of 0.4 s, so the fourth does.
    const struct { int framesBefore, page; } taps[] = {{11, 0}, {2, 1}, {8, 1}, {2, 2}, {12, 3}, {1, 3}};
    for (const auto& [framesBefore, page] : taps) {
        runFrames(framesBefore);
        tap();
        CHECK(tutorial->getPage() == page);
    }
    // The first page is reported too, which is why the callback is set before the step. Taps that
    // come too early report nothing.
    CHECK(shown == std::vector{0, 1, 2, 3});
}

TEST_CASE_FIXTURE(Lessons, "an overlay that has stored one step plays the next like a new one") {
    logIn("home");
    tutorial->setTutorialStep(6, 8);
    readAndTap();
    settle();
    readAndTap(); // it has ended once and for all
    CHECK(ends == 1);

    tutorial->setTutorialStep(6, 1);
    CHECK(shows("じゃーん"));
    readAndTap();
    CHECK(ends == 2);
    // Sub-step 1 stores nothing, so the only request is still that of sub-step 8.
    CHECK(countSaves() == 1);

    SUBCASE("the late answer for an earlier step doesn't end it") {
        setServer("path=settutorialstep.qvx delay=2");
        tutorial->setTutorialStep(23, 0);
        readAndTap();
        // Replaces step 23 while its answer is still 2 s away.
        tutorial->setTutorialStep(31, 3);
        settle();
        CHECK(SQLHandler::getIsTutorialStep(23));
        // The answer has come and step 23 is stored, but the step now on screen has not ended.
        CHECK(ends == 2);
        readAndTap();
        settle();
        CHECK(SQLHandler::getIsTutorialStep(31));
    }
    SUBCASE("a step without pages shows nothing and never calls back") {
        tutorial->setTutorialStep(15, 0);
        readAndTap();
        CHECK(tutorial->getChildren().empty());
        CHECK(ends == 2);
    }
}

TEST_CASE_FIXTURE(Lessons, "a new step takes the background away, and the last part the sheet") {
    // Held here, so that their parents can still be asked for after the overlay has let them go.
    const RefPtr<Layer> first = Layer::create(), second = Layer::create();
    tutorial->setBgLayer(first);
    tutorial->setBgLayer(second);
    CHECK(!first->getParent());
    CHECK(second->getLocalZOrder() == -1);
    tutorial->setTutorialStep(4, 0);
    CHECK(!second->getParent());

    const auto* sheets = SpriteFrameCacheManager::getInstance();
    const std::string sheet = SpriteFrameCacheManager::getKeyName("image/ui/tutorial.plist");
    CHECK(sheets->exists(sheet));
    // Gives up the fixture's own reference as well; otherwise the overlay would live on, and the
    // sheet with it.
    std::exchange(tutorial, nullptr)->removeFromParent();
    runFrames(2);
    CHECK(!sheets->exists(sheet));
}

TEST_CASE_FIXTURE(Lessons, "Pokkel's motion starts anew only for another face") {
    auto* pokkel = TutorialUIPokkLayer::create();
    tutorial->addChild(pokkel);
    const auto pictureAfter = [&](int face) {
        pokkel->play(face);
        runFrames();
        // Keeps the old picture alive. If it were freed, a new one could get the same address and
        // pass for it in the comparisons below.
        return RefPtr(findInside<Sprite>(pokkel));
    };
    const RefPtr<Sprite> calm = pictureAfter(POKK_NORMAL);
    REQUIRE(calm);
    CHECK(pictureAfter(POKK_NORMAL).get() == calm.get());
    CHECK(pictureAfter(7).get() == calm.get());
    CHECK(pictureAfter(POKK_KOMARU).get() != calm.get());
}
