#pragma once

#include "animation/animation.h"
#include "animation/atlas/pts_manager.h"
#include "animation/document/loader.h"
#include "animation/game/game_factory.h"
#include "tests/animation/samples.h"
#include "tests/engine/draw/stage.h"

#include <filesystem>
#include <fstream>

using FlashMotion::ActorPtr;
using FlashMotion::getActorManager;
using FlashMotion::NodeHandle;

// A folder that counts as the game's package, gone afterwards.
class Package {
public:
    Package() {
        std::string name = std::filesystem::temp_directory_path() / "animation-XXXXXX";
        REQUIRE(mkdtemp(name.data()));
        path = name + "/";
        Files::get().setPackageFolder(path);
        Files::get().setWritableFolder(path + "files/");
    }
    ~Package() { std::filesystem::remove_all(path); }

    void write(const std::string& name, const std::string& content) const {
        std::filesystem::create_directories(std::filesystem::path(path + name).parent_path());
        std::filesystem::remove(path + name); // overwriting would wait for the disk
        std::ofstream(path + name, std::ios::binary) << content;
    }

    std::string path;
};

// An empty stage that plays documents. It knows the pictures "red", "green" and "blue", 10 x 10.
class Playhouse : public EmptyStage {
public:
    Playhouse() {
        FlashMotion::FLFactoryVantor::install();
        (*this)->addChild(place);
        place->setPosition(0, kHeight);
        for (auto& [name, color] : {std::pair("red", kRed), {"green", kGreen}, {"blue", kBlue}})
            addPicture(name, color);
    }
    ~Playhouse() {
        place = nullptr;
        FlashMotion::ActorManager::destroyInstance();
        PTSManager::destroy();
    }

    static void addPicture(const std::string& name, Color4B color, int side = 10) {
        const std::vector<Color4B> pixels(side * side, color);
        Texture* texture = Texture::create(&pixels[0].r, side, side);
        Director::getInstance()->getFrameCache()->addSpriteFrame(SpriteFrame::create(texture, Rect(0, 0, side, side)),
                                                                 name);
    }

    // Plays the only scene, "main", with its first frame on stage.
    ActorPtr play(const std::string& body) {
        package.write("a.xml", makeXmlDocument(body));
        REQUIRE(getActorManager()->loadFile("a.xml"));
        const ActorPtr actor = getActorManager()->createActor("a.xml", place, true);
        REQUIRE(actor->play("main"));
        return actor;
    }
    // In the document's space: from the top left corner, y down.
    Color4B seen(int x, int y) {
        draw();
        return at(x, kHeight - 1 - y);
    }
    void tap(int x, int y) {
        Director::getInstance()->touchDown(0, Vec2(x, kHeight - y));
        run(1);
        Director::getInstance()->touchUp(0, Vec2(x, kHeight - y));
        run(1);
    }

    static constexpr int kHeight = 1136;
    Package package;
    RefPtr<Node> place = Node::create();
};
