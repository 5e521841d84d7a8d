/*
 * Plays short scripts of player steps against a theatre and checks how they end. `play` writes the
 * lines to a temporary file, loads them, then lets the script and the director take turns until
 * the script is over, and returns the complaint or an empty string. Buttons and added steps write
 * into the diary, which shows what the script really did on stage. Steps, expectations and test
 * scenes have to be added before the script that uses them is played.
 */
#include "theatre.h"

#include "engine/app/player_script.h"

#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace {

// A script on the disk, for as long as this lives.
struct ScriptFile {
    // The process id keeps test runs at the same time from overwriting each other's files.
    explicit ScriptFile(const std::string& name, const std::string& lines)
        : path(std::filesystem::temp_directory_path() / (std::to_string(getpid()) + "-" + name)) {
        // The stream is a temporary that is closed at the end of this statement, so the lines are
        // on the disk before anyone loads them.
        std::ofstream(path) << lines;
    }
    ~ScriptFile() { std::filesystem::remove(path); }
    const std::filesystem::path path;
};

// Plays these lines and tells how it ended: "" when all went well.
std::string play(Theatre& theatre, const std::string& lines) {
    PlayerScript script;
    // The file is deleted as soon as this statement ends. Loading must therefore read everything,
    // and no step may go back to the disk for the script.
    REQUIRE(script.load(ScriptFile("zelkora-test.play", lines).path));
    // The limit ends the loop for a script that never finishes, after about 33 seconds of stage
    // time.
    for (int frames = 0; !script.isOver() && frames < 1000; ++frames) {
        // The script goes first, so the fingers it puts down are handled by the frame that
        // follows.
        script.update(Theatre::kFrame);
        theatre.run();
    }
    CHECK(script.hasPassed() == script.getFailure().empty());
    return script.getFailure();
}

void addButton(Theatre& theatre, const std::string& name, Vec2 place, Node* parent = nullptr) {
    Node* image = Node::create();
    // The picture has nothing to draw; its size gives the item an area that can be hit.
    image->setContentSize(Size(50, 50));
    auto* item = MenuItemSprite::create(image, nullptr, [&theatre, name](Ref*) { theatre.note(name); });
    item->setName(name);
    Menu* menu = Menu::createWithItem(item);
    menu->setPosition(place);
    (parent ? parent : theatre.scene.get())->addChild(menu);
}

} // namespace

TEST_CASE("a script plays the way a player does") {
    Theatre theatre;
    theatre.scene->setName("TitleScene");
    addButton(theatre, "b_ok", Vec2(100, 100));
    addButton(theatre, "b_ok", Vec2(300, 100));
    ScrollView* list = ScrollView::create(Size(100, 100));
    list->setPosition(Vec2(0, 500));
    // The list shows an area 100 high, and this button lies 200 below its origin. The one in the
    // clipping node is likewise outside its window. Neither is hidden by a flag, so the search has
    // to reckon with what cuts them off.
    addButton(theatre, "b_below", Vec2(0, -200), list); // scrolled out of sight
    theatre.scene->addChild(list);
    Sprite* window = Sprite::create();
    window->setTextureRect(Rect(0, 0, 100, 100));
    ClippingNode* clip = ClippingNode::create(window);
    addButton(theatre, "b_beside", Vec2(100, 0), clip);
    theatre.scene->addChild(clip);
    CHECK(PlayerScript::findButton("b_below") == nullptr);
    CHECK(PlayerScript::findButton("b_beside") == nullptr);
    // The first child is the menu of the first "b_ok". With it hidden, the step must pass over it
    // and tap the second button of that name.
    theatre.scene->getChildren().front()->setVisible(false);
    // Catches the touches no button takes. Taps on empty ground thus show up as "scene", while the
    // tap on "b_ok" leaves only the button's name.
    theatre.dispatcher->addEventListenerWithSceneGraphPriority(listen(theatre, "scene", true, true), theatre.scene);

    // A drag of 0.1 seconds takes three frames, hence three moves. Finger 2 goes down and up in
    // steps of its own.
    CHECK(play(theatre, "# a comment\n"
                        "expect scene TitleScene 2\n"
                        "tap node b_ok   # the visible one\n"
                        "tap 5 5\n"
                        "drag 10 10 50 10 0.1\n"
                        "touch 2 down 1 1\n\n"
                        "touch 2 up\n"
                        "expect node b_ok\n"
                        "expect gone b_no 1\n") == "");
    CHECK(theatre.read() ==
          "b_ok, scene, scene ended, scene, scene moved, scene moved, scene moved, scene ended, scene, scene ended");
}

TEST_CASE("a failed step tells where, what, and what was on the screen instead") {
    Theatre theatre;
    theatre.scene->setName("TitleScene");
    addButton(theatre, "b_ok", Vec2(100, 100));
    // Each failing step stands in the second line, after an empty line or a step that passes, so
    // the check for ":2" also proves that empty lines are counted. With "until", a missing target
    // isn't a failure by itself; the complaint is about the time running out.
    const std::pair<const char*, const char*> cases[] = {
        {"wait 0.1\nexpect scene HomeScene 0.5", "not so within 0.5 seconds"},
        {"\ntap node b_no", "there is nothing to tap"},
        {"\ndance", "there is no step \"dance\""},
        {"\nexpect luck", "nobody knows how to expect a \"luck\""},
        {"\nopen nothing", "there is no test scene \"nothing\""},
        {"\ntype abc", "no text entry is open"},
        {"\ntap node b_no until scene HomeScene 1", "not so within 1 seconds"},
    };
    for (auto& [lines, complaint] : cases) {
        const std::string failure = play(theatre, lines);
        CAPTURE(failure);
        CHECK(failure.find(complaint) != std::string::npos);
        CHECK(failure.find("zelkora-test.play:2") != std::string::npos);
        CHECK(failure.find("TitleScene") != std::string::npos);
        CHECK(failure.find("b_ok") != std::string::npos);
    }
}

TEST_CASE("the parts of the game add steps, expectations and test scenes") {
    Theatre theatre;
    // A step is called again in later frames until it returns true, and `phase` keeps its value in
    // between. Here it is 0 in the first call, which returns false, and 1 in the second, which
    // finishes.
    PlayerScript::addStep("account", [&](PlayerScript::Step& step) {
        theatre.note(step.word(0) + " " + step.option("level") + " " + std::to_string(step.phase));
        return ++step.phase == 2;
    });
    // The number at the end of the line is taken off as the time limit, leaving "door bell" as the
    // rest. With 0.5 the condition can't hold, and the complaint names that limit.
    PlayerScript::addExpectation(
        "sound", [&](PlayerScript::Step& step) { return step.rest == "door bell" && step.seconds >= 1; });
    PlayerScript::addTestScene(
        "dialogs", [&] { theatre.director->replaceScene(Scene::createWithScreen(Layer::create(), "Dialogs")); });
    CHECK(play(theatre, "account home level=3\nexpect sound door bell 2\nopen dialogs\nexpect scene Dialogs") == "");
    CHECK(theatre.read() == "home 3 0, home 3 1");
    CHECK(play(theatre, "expect sound door bell 0.5").find("0.5") != std::string::npos);
}

TEST_CASE("a tap is repeated until its expectation holds, and no longer") {
    Theatre theatre;
    addButton(theatre, "b_ok", Vec2(100, 100));
    int taps = 0;
    PlayerScript::addExpectation("tapped", [&](PlayerScript::Step& step) {
        // Reading empties the diary, so a tap is counted once however often the expectation is
        // asked.
        taps += !theatre.read().empty();
        return taps >= step.number(0);
    });
    // The second step finds three taps already counted and must not tap at all. The wait leaves
    // time for a stray tap to be noted, which the empty diary at the end would reveal.
    CHECK(play(theatre, "tap node b_ok until tapped 3\ntap 100 100 until tapped 3\nwait 1") == "");
    CHECK(taps == 3);
    CHECK(theatre.read() == "");
}

TEST_CASE("a missing picture fails a script that hasn't allowed it") {
    Theatre theatre;
    PlayerScript::addStep("show", [](PlayerScript::Step& step) {
        // The step itself reports success. The failure comes from the missing frame, and allowing
        // one name doesn't cover another.
        Sprite::createWithSpriteFrameName(step.rest);
        return true;
    });
    CHECK(play(theatre, "allow lost.png\nshow lost.png\nwait 0") == "");
    CHECK(play(theatre, "allow lost.png\nshow other.png\nwait 0").find("no frame other.png") != std::string::npos);
}

TEST_CASE("typing reaches the open text entry") {
    Theatre theatre;
    EditBox* box = EditBox::create(Size(300, 50), nullptr);
    theatre.scene->addChild(box);
    box->setPosition(300, 500);
    // Typing needs an open entry, so the tap on the box has to come first. Confirming closes it
    // again.
    CHECK(play(theatre, "tap 300 500\ntype ミレ\nconfirm") == "");
    CHECK(box->getText() == "ミレ");
    CHECK_FALSE(box->isEditing());
}

TEST_CASE("steps are repeated, and included from other files") {
    Theatre theatre;
    PlayerScript::addStep("say", [&theatre](PlayerScript::Step& step) {
        theatre.note(step.rest);
        return true;
    });
    const ScriptFile road("road.steps", "repeat 2\nsay b\nend\n");
    // The bare name is enough because both files lie in the same directory. The included repeat
    // runs inside the outer one: a, b, b twice, then c.
    CHECK(play(theatre, "repeat 2\nsay a\ninclude " + road.path.filename().string() + "\nend\nsay c\n") == "");
    CHECK(theatre.read() == "a, b, b, a, b, b, c");

    // Builds the very name ScriptFile will give to "broken.play", so the script includes itself.
    // Loading has to refuse that, just as it refuses a repeat without an end and a file that isn't
    // there.
    const std::string itself = "include " + std::to_string(getpid()) + "-broken.play";
    for (const std::string& lines : {std::string("repeat 2\nsay a"), std::string("include nothing.steps"), itself}) {
        CHECK_FALSE(PlayerScript().load(ScriptFile("broken.play", lines).path));
    }
}
