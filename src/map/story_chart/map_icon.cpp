/*
 * Draws one story of the chart from a motion document chosen by its character. The flags given to
 * init() decide which icon node of the document is shown, and whether the story has a mission
 * decides which pair of motions it uses, waiting and tapped. The later calls look the node up
 * again by the same flags, which don't change after init(): a story whose state changes needs a
 * new icon.
 */
#include "map/story_chart/map_icon.h"

#include "engine/action/actions.h"
#include "manager/scenario_manager.h"
#include "map/map_drawing.h"
#include "ui/run_after.h"

using FlashMotion::NodeHandle;

namespace {

constexpr int kWidth = 151, kHeight = 132;
constexpr float kTapTime = 0.5f;

const char* documentOf(const StoryInfo* story) {
    static const std::map<int, const char*> kByCharaId = {
        {1, "image/ui/Map/MapIconB1.xml"}, {2, "image/ui/Map/MapIconB2.xml"}, {3, "image/ui/Map/MapIconC1.xml"},
        {4, "image/ui/Map/MapIconC2.xml"}, {5, "image/ui/Map/MapIconA1.xml"}, {6, "image/ui/Map/MapIconB3.xml"},
        {7, "image/ui/Map/MapIconC3.xml"}, {10, "image/ui/Map/MapIconG.xml"}};
    // A missing story or a character without a document of its own gets the neutral icon.
    const auto found = story ? kByCharaId.find(story->getCharaId()) : kByCharaId.end();
    return found == kByCharaId.end() ? "image/ui/Map/MapIconX.xml" : found->second;
}

// The file has to be loaded before an actor can be made from it. If that fails, an empty actor
// takes its place, so that the icon can go on using actor_ without a test.
FlashMotion::ActorPtr createActorOn(Node* host, const char* document) {
    auto* actors = FlashMotion::getActorManager();
    actors->loadFile(document);
    const FlashMotion::ActorPtr actor = actors->createActor(document, host, true);
    return actor ? actor : actors->createEmptyActor(host);
}

} // namespace

bool MapIcon::init(StoryInfo* story, ScenarioInfo* scenario, bool open, bool read, LockType lockType, bool preEvent) {
    if (!scenario || !Sprite::init()) return false;
    story_ = story;
    scenario_ = scenario;
    open_ = open;
    read_ = read;
    lockType_ = lockType;
    preEvent_ = preEvent;
    const bool hasMission = ScenarioManager::getInstance()->getCurrentMissionInfo(scenario->getStoryId());
    // These are names of nodes inside the documents and must match them to the letter.
    tapMotion_ = hasMission ? "タップ（ミッション）" : "タップ";
    waitMotion_ = hasMission ? "待機（ミッション）" : "待機";
    setContentSize(Size(kWidth, kHeight));

    Node* host = Node::create();
    // This gives (-25, 178.5). The documents count y downwards, so their (100, 112.5) comes to lie
    // at (75, 66), the middle of the icon.
    host->setPosition(kWidth / 2 - 100, kHeight / 2 + 112.5f); // the documents draw around (100, 112.5)
    addChild(host);
    actor_ = createActorOn(host, documentOf(story));
    actor_->setIsAutoCacheDelete(true);
    actor_->play("mapati");

    // Leaves a single layer visible, so the lock's badge has to be switched on after it.
    actor_->getFLNode()->setVisibleLayerOnly(getIconName(), true);
    showLockBadge();
    const NodeHandle icon = actor_->getNode(getIconName());
    icon->setVisibleLayerOnly(waitMotion_, true);
    if (open && preEvent && lockType != LOCK_NONE) actor_->pause(true);
    setCharin(icon->getNode(waitMotion_), scenario->getSubscriptionVal());
    return true;
}

// The n2 node is for a story that can be taken up now: open and unread without a lock, or open and
// locked with the stories before it read. An open story already read gives story_n_set, and one
// neither open nor read story_off.
const char* MapIcon::getIconName() const {
    if (open_ && (lockType_ == LOCK_NONE ? !read_ : preEvent_)) return "story_n2_set";
    return read_ ? "story_n_set" : "story_off";
}

void MapIcon::showLockBadge() {
    const NodeHandle root = actor_->getFLNode();
    root->setVisible("icon_loverock2", lockType_ == LOCK_LOVE);
    root->setVisible("icon_ruvorock2", lockType_ == LOCK_RUVO);
    root->setVisible("icon_rock2", lockType_ == LOCK_KEY);
}

void MapIcon::setCharin(NodeHandle node, int charin) {
    static constexpr const char* kName = "price";
    Node* board = node->getCCNode();
    // The waiting and the tapped node each carry their own price. The name keeps a second tap from
    // adding another label.
    if (!board || board->getChildByName(kName)) return;
    Label* price =
        makeTaggedLabel(std::to_string(charin), 22, read_ ? kViolet : kWhite, Anchor::kBottomRight, Vec2(126, 2));
    price->setName(kName);
    board->setCascadeOpacityEnabled(true);
    putOn(board, price);
}

void MapIcon::tap() {
    const NodeHandle icon = actor_->getNode(getIconName());
    if (!(open_ || read_) || !icon->isExistNode(tapMotion_)) return;
    setCharin(icon->getNode(tapMotion_), scenario_->getSubscriptionVal());
    icon->setVisibleLayerOnly(tapMotion_, true);
    icon->restartMotion();
    // The handle and the name are copied, so the way back to waiting doesn't read the icon's
    // members.
    const auto rest = [icon, wait = waitMotion_] { icon->setVisibleLayerOnly(wait, true); };
    runAfter(this, kTapTime, rest);
}

// Unlike tap(), this doesn't go back to the waiting motion.
void MapIcon::unlock() {
    const NodeHandle icon = actor_->getNode(getIconName());
    icon->setVisible(tapMotion_, true);
    icon->setVisible(waitMotion_, false);
}

void MapIcon::addParicle(ParticleSystem* particles, bool autoRemove) {
    if (!particles) return;
    addChild(particles);
    if (autoRemove) particles->setAutoRemoveOnFinish(true);
    else particles_.emplace_back(particles);
}

// The actor and the particles don't take the opacity from the sprite. The actor is handed it here,
// and may still be missing while init() runs. Particles are shown only at the full 255.
void MapIcon::updateDisplayedOpacity(uint8_t parentOpacity) {
    Sprite::updateDisplayedOpacity(parentOpacity);
    if (actor_) actor_->setOpacity(parentOpacity);
    for (const auto& particles : particles_) particles->setVisible(parentOpacity == 255);
}
