/*
 * Draws the placed decorations from the list of ids and positions that caravan() holds, and turns
 * touches on them into a request for details or for the layout editor. Each sprite's tag carries
 * its index in that list, so a touch leads from sprite to index and from there to id and position.
 * In the editor the picked-up decoration is the list's last entry and has a sprite with a tag of
 * its own, and a drag changes the sprite and the stored position together.
 */
#include "caravan/world/front_deco_layer.h"

#include "caravan/common.h"
#include "caravan/world/living_details.h"
#include "caravan/world/long_press.h"
#include "game_ui/caravan_image_sprite.h"

using namespace Caravan;

namespace {

constexpr float kGroundY = 430;
constexpr int kPickedUpTag = 1;
// A placed decoration has this tag plus its list index, so index 2 has tag 102. The picked-up
// one's tag 1 lies below that range.
constexpr int kFirstPlacedTag = 100;

int placedCount() { return static_cast<int>(caravan()->getSettingDecoIdList().size()); }

} // namespace

bool CaravanFrontDecoLayer::init(const Decos* master) {
    if (!Layer::init()) return false;
    master_ = master;
    setScale(place()->getDecoScale());
    setAnchorPoint(Anchor::kBottom);
    setPosition(0, kGroundY);
    setTouchEnabled(true);
    // A touch that a decoration claims still goes on to the listeners behind this layer.
    touchListener_->setSwallowTouches(false);
    showFrontDeco();
    return true;
}

void CaravanFrontDecoLayer::showFrontDeco() {
    removeAllChildren();
    for (int index = 0; index < placedCount(); ++index) {
        const int decoId = caravan()->getSettingDecoIdList()[index];
        Sprite* deco = createDeco(decoId, caravan()->getSettingDecoPosition(index));
        // An unknown id leaves a gap in the tags. The others keep the tag of their own list index,
        // which findDecoAt relies on.
        if (!deco) continue;
        setDecoOpacity(deco, index);
        LivingDetails::addTo(deco, formatText("deco_%d", decoId));
        addChild(deco, 0, kFirstPlacedTag + index);
    }
}

Sprite* CaravanFrontDecoLayer::createDeco(int decoId, float x) const {
    const CaravanDecoInfo* info = decoId > 0 ? findRecord(*master_, decoId) : nullptr;
    if (!info) return nullptr;
    Sprite* deco = CaravanImageSprite::create(info->getObjImgFile());
    // Stored positions count from the middle of the screen, so x = -50 lies 50 points left of it.
    // Half the height as y puts the picture's foot on the ground line.
    deco->setPosition(kScreenWidth / 2 + x, deco->getContentSize().height / 2);
    return deco;
}

int CaravanFrontDecoLayer::findDecoAt(Touch* touch) const {
    const Vec2 point = convertToNodeSpace(touch->getLocation());
    // At equal z the sprite added last is drawn on top, so the search runs from the last index
    // down.
    for (int index = placedCount() - 1; index >= 0; --index) {
        const Node* deco = getChildByTag(kFirstPlacedTag + index);
        if (deco && deco->getBoundingBox().contains(point)) return index;
    }
    return kNone;
}

bool CaravanFrontDecoLayer::onTouchBegan(Touch* touch, Event*) {
    if (caravan()->getSpecialProcessing()) return false;
    touchedIndex_ = findDecoAt(touch);
    if (touchedIndex_ == kNone) return false;
    LongPress::begin();
    scheduleUpdate();
    return true;
}

void CaravanFrontDecoLayer::onTouchMoved(Touch* touch, Event*) {
    // Sliding off the decoration, or onto another one in front of it, ends both the tap and the
    // long press.
    if (findDecoAt(touch) != touchedIndex_) forgetTouch();
}

void CaravanFrontDecoLayer::onTouchEnded(Touch* touch, Event*) {
    // Copied because forgetTouch() clears it. After a long press it is already kNone, so lifting
    // the finger asks for no details.
    const int touched = touchedIndex_;
    forgetTouch();
    if (touched != kNone && findDecoAt(touch) == touched) touchDecoAction(touched);
}

void CaravanFrontDecoLayer::touchDecoAction(int index) { Stage::dispatch(Events::kShowDecoDetail, index); }

void CaravanFrontDecoLayer::update(float) {
    if (caravan()->getSpecialProcessing()) return unscheduleUpdate();
    if (touchedIndex_ == kNone || !LongPress::hasLastedLongEnough()) return;
    const int index = touchedIndex_;
    // Forgotten before the editor opens, so that the next frame does not open it again.
    forgetTouch();
    if (index >= placedCount()) return;
    LongPress::openEditor(this, LAYOUT_PLACE_DECO, kNoTenant, caravan()->getSettingDecoIdList()[index], index);
}

void CaravanFrontDecoLayer::forgetTouch() {
    touchedIndex_ = kNone;
    unscheduleUpdate();
}

// ---- in the layout editor -------------------------------------------------------------------------------------------

bool CaravanLayoutFrontDecoLayer::init(const Decos* master, Mode mode, int decoId, int index) {
    Mode_ = mode;
    if (!init(master)) return false;
    // decoId only decides whether something is picked up. The id that is then carried comes from
    // the list.
    if (mode == kMoving && decoId >= 1 && index >= 0 && index < placedCount()) pickUp(index);
    return true;
}

// Id and position are read first because removeDeco drops the entry. The decoration comes back as
// the last one: of three, index 0 is taken out, two remain, and it is placed again as index 2.
void CaravanLayoutFrontDecoLayer::pickUp(int index) {
    const int decoId = caravan()->getSettingDecoIdList()[index];
    const float x = caravan()->getSettingDecoPosition(index);
    caravan()->removeDeco(index);
    showSetDeco(decoId, x);
}

void CaravanLayoutFrontDecoLayer::showSetDeco(int decoId, float x) {
    Sprite* deco = createDeco(decoId, x);
    if (!deco) return;
    Mode_ = kMoving;
    targetDecoId_ = decoId;
    // The order matters. The count before setDeco is the index the new entry gets, and
    // showFrontDeco must run before it too, or a pale copy would be drawn as well. The carried
    // sprite is added last because showFrontDeco removes all children.
    targetIndex_ = placedCount();
    showFrontDeco();
    caravan()->setDeco(decoId, x);
    addChild(deco, 0, kPickedUpTag);
}

void CaravanLayoutFrontDecoLayer::putDeco() {
    if (Mode_ != kMoving) return;
    removeChildByTag(kPickedUpTag);
    // The mode stays kMoving, so a touch on another placed decoration can still pick that one up.
    caravan()->removeDeco(std::exchange(targetIndex_, kNone));
}

bool CaravanLayoutFrontDecoLayer::onTouchBegan(Touch* touch, Event*) {
    isDragging_ = false;
    if (Mode_ != kMoving) return true;
    const Node* pickedUp = getChildByTag(kPickedUpTag);
    isDragging_ = pickedUp && pickedUp->getBoundingBox().contains(convertToNodeSpace(touch->getLocation()));
    // The carried decoration wins where it overlaps others. Its own list entry has no sprite with
    // a placed tag, so findDecoAt passes over it. One carried until now keeps its entry and is
    // redrawn among the pale ones.
    if (const int index = findDecoAt(touch); !isDragging_ && index != kNone) {
        pickUp(index);
        isDragging_ = true;
    }
    return true;
}

void CaravanLayoutFrontDecoLayer::onTouchMoved(Touch* touch, Event*) { dragTo(touch); }

void CaravanLayoutFrontDecoLayer::onTouchEnded(Touch* touch, Event*) {
    if (dragTo(touch)) playSe(SE_TENANT_SET_DOWN);
}

bool CaravanLayoutFrontDecoLayer::dragTo(Touch* touch) {
    Node* pickedUp = getChildByTag(kPickedUpTag);
    if (Mode_ != kMoving || !isDragging_ || !pickedUp) return false;
    pickedUp->setPositionX(convertToNodeSpace(touch->getLocation()).x);
    // Takes off the half screen that createDeco adds. Only x follows the finger.
    caravan()->setDecoPosition(targetIndex_, pickedUp->getPositionX() - kScreenWidth / 2);
    return true;
}
