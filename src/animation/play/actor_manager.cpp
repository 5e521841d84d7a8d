/*
 * Documents are registered here by name, actors are created from them, and one scheduled update
 * per frame moves the actors on. The list holds a reference to each actor, and an actor that
 * nobody else holds is dropped before or after the update, depending on its settings. Since
 * callbacks can change the list at any moment, actors are taken out of it before they are stopped,
 * and updates walk a copy.
 */
#include "animation/play/actor_manager.h"

#include "animation/document/loader.h"
#include "animation/play/factory.h"
#include "engine/app/director.h"

#include <algorithm>
#include <strings.h>

namespace FlashMotion {

namespace {
bool isXml(const std::string& name) {
    const size_t dot = name.rfind('.');
    return dot != std::string::npos && strcasecmp(name.c_str() + dot, ".xml") == 0;
}

// With its last separator; "" when it has none.
std::string folderOf(const std::string& path) {
    // The separator stays on, so "effects/title.xml" gives "effects/" and a file name can be
    // appended directly.
    size_t end = path.rfind('\\');
    if (end == std::string::npos) end = path.rfind('/');
    return end == std::string::npos ? "" : path.substr(0, end + 1);
}
} // namespace

ActorManager* ActorManager::getInstance() {
    if (!instance_) instance_ = new ActorManager();
    return instance_;
}

void ActorManager::destroyInstance() {
    delete instance_;
    instance_ = nullptr;
}

ActorManager::ActorManager() {
    Director::getInstance()->getScheduler()->scheduleEveryFrame(this, [this](float dt) { update(dt); });
}

ActorManager::~ActorManager() {
    // The scheduled function captures this object, so it has to be taken off before the object
    // goes.
    Director::getInstance()->getScheduler()->unschedule(this);
    clear();
}

bool ActorManager::loadFile(const std::string& name) {
    // A name already registered is not read again; to read a changed file, unload it first.
    if (isLoadFile(name)) return true;
    if (!(isXml(name) ? Loader::loadXmlFile(name) : Loader::loadBinaryFile(name))) return false;
    documents_[name] = {folderOf(name)};
    return true;
}

bool ActorManager::loadFile(const std::vector<std::string>& names) {
    return std::all_of(names.begin(), names.end(), [this](auto& name) { return loadFile(name); });
}

void ActorManager::loadFileAsync(const std::string& name, Completion completion) {
    loadFileAsync(std::vector{name}, name, std::move(completion));
}

void ActorManager::loadFileAsync(const std::vector<std::string>& names, const std::string& key, Completion completion) {
    // The key stays in the set until the completion has returned, so a completion that asks for
    // the same key again ends here and does not recurse. The ignored request gets no completion.
    if (!pending_.insert(key).second) return;
    // Results are not looked at: the completion is called even when a file failed to load, and
    // isLoadFile tells which ones are there.
    for (auto& name : names) loadFile(name);
    if (completion) completion(key);
    pending_.erase(key);
}

void ActorManager::unloadFile(const std::string& name) {
    // The actors are collected first and stopped once the list is settled, before their document
    // is unloaded.
    std::vector<ActorPtr> unloaded;
    std::erase_if(actors_, [&](auto& actor) {
        if (actor->getFileName() != name) return false;
        unloaded.push_back(actor);
        return true;
    });
    for (auto& actor : unloaded) actor->stop();
    Loader::unloadXmlFile(name);
    documents_.erase(name);
}

void ActorManager::unloadFile(const std::vector<std::string>& names) {
    for (auto& name : names) unloadFile(name);
}

void ActorManager::clear() {
    for (auto& actor : std::exchange(actors_, {})) actor->stop();
    Loader::clear();
    documents_.clear();
}

ActorPtr ActorManager::createActor(const std::string& documentName, Node* parent, bool fitted) {
    auto document = documents_.find(documentName);
    if (document == documents_.end() || !parent) return nullptr;

    Node* container = createObject<ActorContainer>();
    if (fitted) {
        const Size size = parent->getContentSize();
        // For a parent 640 wide and 960 high, the node starts at y 0 with the origin at the bottom
        // left, or at y 960 with the origin at the top.
        container = AdjustNode::create(0, originBottomLeft_ ? 0 : size.height, size.width, size.height);
    }
    ActorPtr actor = enterActor(documentName, parent, container);
    if (!document->second.baseDirectory.empty()) actor->setResourceRootPath(document->second.baseDirectory);
    return actor;
}

ActorPtr ActorManager::createEmptyActor(Node* parent) { return enterActor("", parent, createObject<ActorContainer>()); }

ActorPtr ActorManager::enterActor(const std::string& documentName, Node* parent, Node* container) {
    parent->addChild(container);
    // The factory returns a new object, and adopt takes over its first reference instead of adding
    // one.
    auto manager = RefPtr<Manager>::adopt(getFactory().newManager(documentName));
    return actors_.emplace_back(std::make_shared<Actor>(documentName, manager, container));
}

// Callbacks may create actors, unload documents, drop anything.
void ActorManager::update(float dt) {
    dropUnheld([](const Actor& actor) { return actor.isForceDelete() || actor.getManager()->isOrphaned(); });
    // The copy holds each actor while its callbacks run, even if they drop it. The search skips
    // actors removed during this round, and new ones wait for the next frame. The copy is gone
    // before dropUnheld counts references.
    for (auto& actor : std::vector(actors_)) {
        if (std::find(actors_.begin(), actors_.end(), actor) != actors_.end()) actor->update(dt);
    }
    // Asked after the update, so an actor without forced deletion can go in the same frame in
    // which it ends.
    dropUnheld([](const Actor& actor) { return actor.isForceDelete() || !actor.isPlaying(); });
}

void ActorManager::dropUnheld(bool (*isDone)(const Actor&)) {
    std::vector<ActorPtr> finished;
    std::erase_if(actors_, [&](auto& actor) {
        // A count of 1 means that only this list still holds the actor.
        if (actor.use_count() > 1 || !isDone(*actor)) return false;
        // Moved out so that the actor is stopped and destroyed only after the list is whole again.
        finished.push_back(std::move(actor));
        return true;
    });
    for (auto& actor : finished) actor->stop();
}

AdjustNode* AdjustNode::create(float x, float y, float width, float height) {
    auto* node = createObject<AdjustNode>();
    node->setAnchorPoint({0, 0});
    node->setPosition(x, y);
    node->setContentSize({width, height});
    node->setName("FLAdjustmentNode");
    return node;
}

} // namespace FlashMotion
