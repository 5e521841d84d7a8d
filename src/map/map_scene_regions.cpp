// The picture of the region under the chart, how it changes, and its name.

#include "map/map_scene.h"

#include "manager/scenario_manager.h"
#include "map/map_children.h"
#include "map/map_drawing.h"
#include "map/map_manager.h"
#include "resource/audio_manager.h"

namespace {

constexpr float kChangeTime = 1;
constexpr float kPauseAfterChange = 0.3f;
// The new picture sets out 0.8 seconds after the old one, whose own change takes 1 second, so the
// two overlap for 0.2 seconds.
constexpr float kPauseBeforeArrival = 0.8f;
constexpr float kCloudTime = 0.2f;

// A bank of clouds goes along with a picture that moves, grows or shrinks. It stays opaque while the picture fades, so
// that its edge never shows.
Sprite* addClouds(Node* region) {
    Sprite* clouds = makePicture("image/bg/map/ruvo_map_clouds.png");
    clouds->setOpacity(0);
    region->addChild(clouds);
    return clouds;
}

// 0.2 seconds in, 0.6 opaque and 0.2 out fill the one second of the change. The clouds needn't
// remove themselves: they are a child of the old picture and go with it.
void leaveInClouds(Node* region) {
    addClouds(region)->runAction(Sequence::create(
        FadeIn::create(kCloudTime), DelayTime::create(kChangeTime - 2 * kCloudTime), FadeOut::create(kCloudTime)));
}

// After the pause the clouds take 0.2 + 0.8 + 0.2 = 1.2 seconds, a little longer than the
// picture's own change. They are gone before the 0.3 seconds of kPauseAfterChange are over, and
// must remove themselves because the new picture stays.
void arriveInClouds(Node* region, float pause = 0) {
    addClouds(region)->runAction(Sequence::create(DelayTime::create(pause), FadeIn::create(kCloudTime),
                                                  DelayTime::create(kChangeTime - kCloudTime),
                                                  FadeOut::create(kCloudTime), RemoveSelf::create()));
}

// With a rate of 2 the progress is the square of the time: after half the time a quarter of the
// way is done.
ActionInterval* accelerating(ActionInterval* action) { return EaseIn::create(action, 2); }

// Each of the four changes starts the old picture's part, and gives the new one's.

FiniteTimeAction* fallFromAfar(Node* old, Node* next) {
    AudioManager::getInstance()->playSe(SE_FAR_JOURNEY);
    leaveInClouds(old);
    arriveInClouds(next, kPauseBeforeArrival);
    old->runAction(Spawn::create(FadeOut::create(kChangeTime), ScaleTo::create(kChangeTime, 0.1f),
                                 MoveBy::create(kChangeTime, Vec2(0, -old->getContentSize().width))));
    // One screen height above the middle, from where the picture falls into place while it grows
    // from a tenth of its size.
    next->setPositionY(3 * kScreenMiddle.y);
    next->setScale(0.1f);
    next->setOpacity(0);
    return Sequence::create(DelayTime::create(kPauseBeforeArrival),
                            Spawn::create(MoveTo::create(kChangeTime, kScreenMiddle), FadeIn::create(kChangeTime),
                                          ScaleTo::create(kChangeTime, 1)));
}

// The old picture does nothing. It lies behind and is covered as the new one grows over it from
// half size.
FiniteTimeAction* goDeeper(Node*, Node* next) {
    arriveInClouds(next);
    next->setScale(0.5f);
    next->setOpacity(0);
    return accelerating(Spawn::create(FadeIn::create(kChangeTime), ScaleTo::create(kChangeTime, 1)));
}

// The new picture is already in its place, and the old one shrinks away in front of it. The
// returned delay only makes the caller's sequence wait until that is done.
FiniteTimeAction* comeBack(Node* old, Node*) {
    leaveInClouds(old);
    old->runAction(accelerating(Spawn::create(FadeOut::create(kChangeTime), ScaleTo::create(kChangeTime, 0.5f))));
    return DelayTime::create(kChangeTime);
}

// Both pictures move left by one screen width with the same easing, so they stay edge to edge all
// the way.
FiniteTimeAction* slide(Node* old, Node* next) {
    const Vec2 width(2 * kScreenMiddle.x, 0);
    addClouds(old)->runAction(FadeIn::create(kCloudTime)); // to the end: it leaves the screen, but doesn't fade itself
    arriveInClouds(next);
    old->runAction(accelerating(MoveTo::create(kChangeTime, kScreenMiddle - width)));
    next->setPosition(kScreenMiddle + width);
    return accelerating(MoveTo::create(kChangeTime, kScreenMiddle));
}

// Regions of different groups, or one without a record, are far apart. Within a group the priority
// is the depth: from 1 to 2 goes deeper, from 2 to 1 comes back, and from 1 to 1 slides sideways.
// The four functions must keep one signature, as the return type is deduced from them.
auto chooseChange(const RegionInfo* from, const RegionInfo* to) {
    if (!from || !to || from->getRegionGroup() != to->getRegionGroup()) return fallFromAfar;
    if (from->getRegionPriority() == to->getRegionPriority()) return slide;
    return from->getRegionPriority() < to->getRegionPriority() ? goDeeper : comeBack;
}

} // namespace

// Only sets the ids; changeMapSprite() then reads both to draw the change. The old id has to be
// stored before it is overwritten. False means that the region is already shown, and leaves the
// previous id as it was.
bool MapScene::moveToRegion(int regionId) {
    auto* view = MapManager::getInstance();
    if (regionId == view->getMapId()) return false;
    view->setPreMapId(view->getMapId());
    view->setMapId(regionId);
    return true;
}

RegionInfo* MapScene::getShownRegion() const {
    return findRecord(regionMaster_, MapManager::getInstance()->getMapId());
}

// An unknown region is blank; the zoom still needs something to run on.
Sprite* MapScene::addRegionSprite(int regionId, int tag) {
    const RegionInfo* region = findRecord(regionMaster_, regionId);
    Sprite* picture = makePicture(region ? "image/bg/map/" + region->getRegionImgFile() : "");
    addChild(picture, MapChild::kRegionZ, tag);
    return picture;
}

void MapScene::showRegion(int regionId) {
    addRegionSprite(regionId, MapChild::kRegion);
    createMapMaskLayer();
    ScenarioManager::getInstance()->setLastRegionId(regionId);
}

void MapScene::createMapMaskLayer() {
    // Siblings of the same z are drawn in the order they were added. The mask is therefore made
    // anew after each region picture, or it would lie beneath it.
    removeChildByTag(MapChild::kMask);
    addChild(ColorLayer::create(Color4B(58, 44, 70, kMaskOpacity)), MapChild::kRegionZ, MapChild::kMask);
}

// From the previous map id to the present one. The bars and the chart are hidden, and stay so.
void MapScene::changeMapSprite(Callback then) {
    hideGlobalMenu();
    createFuncMapIconLayerHide()();
    // The present picture goes first because its tag is given to the new one below. The old region
    // is then drawn afresh under kOldRegion.
    removeChildByTag(MapChild::kRegion);

    const auto* view = MapManager::getInstance();
    const auto change = chooseChange(findRecord(regionMaster_, view->getPreMapId()), getShownRegion());
    // The order of adding decides which picture lies in front. In three of the changes the old one
    // is added first and lies behind.
    Sprite* old = change == comeBack ? nullptr : addRegionSprite(view->getPreMapId(), MapChild::kOldRegion);
    Sprite* next = addRegionSprite(view->getMapId(), MapChild::kRegion);
    if (!old) old = addRegionSprite(view->getPreMapId(), MapChild::kOldRegion); // it shrinks in front of the next
    createMapMaskLayer();

    auto* arrive = CallFunc::create([this, then = std::move(then)] {
        removeChildByTag(MapChild::kOldRegion);
        if (then) then();
    });
    // The sequence runs on the new picture, since the old one is removed at its end. Both pictures
    // are in place until the pause is over, and `then` follows the removal.
    next->runAction(Sequence::create(change(old, next), DelayTime::create(kPauseAfterChange), arrive));
    ScenarioManager::getInstance()->setLastRegionId(view->getMapId());
}

// `then` runs when the name begins to fade.
void MapScene::createMapNameSprite(RegionInfo* region, Callback then) {
    static constexpr float kFadeTime = 0.6f;
    if (missionIcon_) missionIcon_->setEnabled(false);
    regionNameSprite_ = makePicture(region ? "image/map/" + region->getWordImgFile() : "");
    regionNameSprite_->setName("region_name");
    regionNameSprite_->setAnchorPoint(Anchor::kBottomLeft);
    regionNameSprite_->setPosition(0, 600);
    regionNameSprite_->setOpacity(0);
    addChild(regionNameSprite_, MapChild::kRegionNameZ);

    // An action can't be run twice, so each use gets a fresh one. The name rises from 600 to 700
    // as it appears and on to 800 as it fades.
    const auto rise = [] { return MoveBy::create(kFadeTime, Vec2(0, 100)); };
    // 0.3 + 0.6 + 0.7 puts `then` at 1.6 seconds, and the name is gone at 2.2.
    regionNameSprite_->runAction(Sequence::create(
        DelayTime::create(0.3f), Spawn::create(rise(), FadeIn::create(kFadeTime)), DelayTime::create(0.7f),
        CallFunc::create(std::move(then)), Spawn::create(rise(), FadeOut::create(kFadeTime)),
        CallFunc::create([this] { removeRegionName(); })));
}

void MapScene::removeRegionName() {
    // The member is cleared before the sprite goes, so a second call finds nothing to remove.
    if (regionNameSprite_) std::exchange(regionNameSprite_, nullptr)->removeFromParent();
}
