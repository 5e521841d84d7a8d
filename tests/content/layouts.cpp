/*
 * Plays the content as it was built and checks that the game finds in it what it looks up.
 * Playhouse sets up the package, the sheets and the factory that turns layouts into nodes; actors
 * are then hung under its `place`. The large test is driven by the layouts.tsv tables, which name
 * the scenes to play and the nodes expected in them. Smaller ones look at the characters' atlases
 * and at the timing of one dialog. Paths such as "content" and "build/content" are relative, so
 * the tests have to run from the folder that holds both.
 */
#include "animation/animation.h"
#include "animation/atlas/pts_manager.h"
#include "animation/game/game_factory.h"
#include "resource/cpk_manager.h"
#include "resource/sprite_frame_cache_manager.h"
#include "tests/engine/draw/stage.h"

#include <cmath>
#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

namespace fs = std::filesystem;
using namespace FlashMotion;

namespace {

// The built package, on an empty stage.
class Playhouse : public EmptyStage {
public:
    Playhouse() {
        // mkdtemp() replaces the six X in place, so the string has to be writable and holds the
        // real name afterwards.
        std::string name = fs::temp_directory_path() / "layouts-XXXXXX";
        REQUIRE(mkdtemp(name.data()));
        writable_ = name + "/";
        // The folders are set before the package manager starts, and its minichara package is
        // loaded before loadSheets() asks for sheets from there.
        Files::get().setPackageFolder(fs::absolute("build/content").string() + "/");
        Files::get().setWritableFolder(writable_);
        Files::get().addSearchPath(writable_);
        CpkManager::getInstance()->init();
        CpkManager::getInstance()->loadCpk("caravan/minichara");
        loadSheets();
        FLFactoryVantor::install();
        (*this)->addChild(place);
        // The engine's y axis points up, so the actors' origin is lifted to the upper edge.
        place->setPosition(0, kHeight);
    }
    ~Playhouse() {
        // The managers are singletons and outlive this object unless they are destroyed here; the
        // next Playhouse then begins with new ones. The folder goes last.
        place = nullptr;
        ActorManager::destroyInstance();
        PTSManager::destroy();
        SpriteFrameCacheManager::destroyInstance();
        fs::remove_all(writable_);
    }

    static constexpr int kHeight = 1136;
    RefPtr<Node> place = Node::create();

private:
    // All sheets at once, and the single pictures that screens register as frames.
    static void loadSheets() {
        auto* sheets = SpriteFrameCacheManager::getInstance();
        const fs::path package = "build/content";
        for (auto& file : fs::recursive_directory_iterator(package)) {
            // image/ui/caravan.png becomes image/ui/caravan.plist, seen from the package's root. A
            // picture without such a sheet is passed over.
            const std::string sheet = fs::relative(file.path(), package).replace_extension(".plist");
            if (file.path().extension() == ".png" && CpkManager::getInstance()->isFileExist(sheet))
                sheets->addSpriteFramesWithFile(sheet);
        }
        for (const char* name : {"minichara_common", "ua0003", "ruvo_vn_1001", "ruvo_vn_1002"}) {
            sheets->addSpriteFramesWithFile(formatText("image/caravan/minichara/%s.plist", name));
        }
        for (const int look : {0, 1, 2, 3, 4, 5, 6, 7, 11}) {
            sheets->addSpriteFramesWithFile(formatText("image/caravan/minichara/ruvo_vu_%02d.plist", look));
        }
        for (const char* name : {"card/card_1", "card/card_x", "bg/base/bg_main3", "bg/base/bg_shinryaku",
                                 "bg/loveruvogame/cvn_LR_screen_love", "bg/loveruvogame/cvn_LR_screen_ruvo"}) {
            const std::string path = formatText("image/%s.png", name);
            // The frame is registered without its folder: image/card/card_1.png becomes
            // card_1.png. Two pictures of the same file name would therefore collide.
            sheets->addSpriteFrameName(path, fs::path(path).filename());
        }
    }

    std::string writable_;
};

// One line of a table. For a row of the kind "motion" the name is a scene; for others it is a node
// below `parent`.
struct Row {
    std::string document, parent, name, kind, remark;
    // Parent "a>b" and name "c" give "a>b>c", the form that find() takes apart again.
    std::string path() const { return parent.empty() ? name : parent + ">" + name; }
};

std::vector<Row> readRows(const fs::path& table) {
    std::vector<Row> rows;
    std::ifstream file(table);
    // A table that can't be opened yields no rows, and a line with fewer than five cells leaves
    // the remaining ones empty.
    for (std::string line; std::getline(file, line);) {
        std::istringstream cells(line);
        Row row;
        for (auto* cell : {&row.document, &row.parent, &row.name, &row.kind, &row.remark})
            std::getline(cells, *cell, '\t');
        rows.push_back(row);
    }
    return rows;
}

NodeHandle find(const ActorPtr& actor, const std::string& path) {
    NodeHandle node = actor->getFLNode();
    std::istringstream names(path);
    // Goes down one level for each name, starting at the actor's root.
    for (std::string name; std::getline(names, name, '>');) node = node->getNode(name);
    return node;
}

} // namespace

TEST_CASE("every layout plays, and every node that a screen looks up is on stage") {
    Playhouse house;
    int nodes = 0;
    for (auto& folder : fs::directory_iterator("content")) {
        std::map<std::string, std::vector<Row>> motions, documents;
        // Splits the table by kind, with the rows grouped by document. The loop below follows the
        // motions, so a document without one isn't played.
        for (Row& row : readRows(folder.path() / "layouts.tsv"))
            (row.kind == "motion" ? motions : documents)[row.document].push_back(row);
        for (auto& [document, scenes] : motions) {
            CAPTURE(document);
            REQUIRE(getActorManager()->loadFile(document));
            const ActorPtr actor = getActorManager()->createActor(document, house.place, true);
            for (const Row& scene : scenes) {
                CAPTURE(scene.name);
                REQUIRE(actor->play(scene.name));
                for (const Row& row : documents[document]) {
                    // A node marked "only in main" is expected while "main" plays and skipped in
                    // the document's other scenes.
                    if (row.remark.starts_with("only in") && row.remark != "only in " + scene.name) continue;
                    CAPTURE(row.path());
                    const NodeHandle node = find(actor, row.path());
                    // Two separate demands: the layout knows the node, and the node has a picture
                    // or container on the engine's side.
                    REQUIRE(node);
                    CHECK(node->getCCNode());
                    ++nodes;
                }
            }
            actor->stop();
        }
    }
    // Nodes count once for each scene they are checked in. The limit keeps the test from passing
    // on empty tables.
    CHECK(nodes > 2000);
}

TEST_CASE("bodies and faces of the characters are atlases that the game reads") {
    Playhouse house;
    for (const int character : {0, 1, 2, 3, 4, 5, 6, 7}) {
        CAPTURE(character);
        // The package's number has two digits and the atlas's three: character 3 is adv_chara_03
        // and ruvo_b_003_001.
        CpkManager::getInstance()->loadCpk(formatText("image/adv_chara_%02d", character));
        CHECK(PTSManager::getInstance()->load(formatText("image/character/main/ruvo_b_%03d_001.pts", character)));
        CHECK(PTSManager::getInstance()->load(formatText("image/character/main/ruvo_f_%03d_01.pts", character)));
        auto* frames = Director::getInstance()->getFrameCache();
        const SpriteFrame* body = frames->getSpriteFrameByName(formatText("ruvo_b_%03d_001", character));
        const SpriteFrame* face = frames->getSpriteFrameByName(formatText("ruvo_f_%03d_01_03", character));
        // The inner brackets make one value of the condition, since the macro can't take an &&
        // apart.
        REQUIRE((body && face));
        // These are the sizes before trimming. Being equal, they let a face lie over its body at
        // the same position.
        CHECK(body->getOriginalSize().width == face->getOriginalSize().width);
        CHECK(body->getOriginalSize().height == face->getOriginalSize().height);
    }
}

TEST_CASE("an exit ends out of sight, with what the game has hung in it") {
    Playhouse house;
    const std::string document = "image/ui/Common/DialogOk.xml";
    REQUIRE(getActorManager()->loadFile(document));
    const ActorPtr actor = getActorManager()->createActor(document, house.place, true);
    REQUIRE(actor->play("main"));
    // The label stands for something that the game adds itself; the layout knows nothing of it and
    // can hide it only through its parent.
    Node* label = Node::create();
    actor->getCCNode("退場")->addChild(label);
    CHECK(label->isVisibleInTree());
    house.run(30);
    CHECK_FALSE(label->isVisibleInTree());
}

TEST_CASE("while a layout begins, its buttons rest: the look that is pressed plays behind another") {
    Playhouse house;
    const std::string document = "image/ui/Common/DialogOk.xml";
    REQUIRE(getActorManager()->loadFile(document));
    const ActorPtr actor = getActorManager()->createActor(document, house.place, true);
    REQUIRE(actor->play("main"));
    const NodeHandle button = actor->getNode("待機")->getNode("b_kau_set");
    const Node* pressed = button->getCCNode("タップ");
    const Node* resting = button->getCCNode("待機");
    // After two frames the layout is still coming in, the time in which the buttons must not look
    // pressed.
    house.run(2);
    // Required first: the pressed look really is shrinking its face, so the order checked below
    // matters.
    REQUIRE(pressed->getChildByName("face")->getScaleX() < 1);
    CHECK(resting->getChildByName("face")->getScaleX() == 1);
    // The higher order is drawn later and so covers the pressed look.
    CHECK(resting->getLocalZOrder() > pressed->getLocalZOrder());
}
