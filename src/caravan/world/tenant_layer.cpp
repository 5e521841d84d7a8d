/*
 * Draws the tenants slot by slot with the chassis in front, and lays a menu of tap areas over
 * them. Both take their places from positionOf. The sprites are drawn anew on each showTenant, but
 * the tap areas are made once and look up the slot's tenant only when touched. The editor's layer
 * keeps this drawing and changes which tenant a slot shows, how pale it is and what a tap does.
 */
#include "caravan/world/tenant_layer.h"

#include "caravan/common.h"
#include "caravan/world/living_details.h"
#include "caravan/world/long_press.h"
#include "game_ui/caravan_image_sprite.h"
#include "ui/draw_manager.h"

#include <algorithm>

using namespace Caravan;

namespace {

enum Side { kLeft = -1, kRight = 1 };

// By slot.
constexpr int TENANT_FLOOR[] = {1, 1, 2, 2, 3, 3};
// The third floor is the other way round: slot 4 stands on the right and slot 5 on the left.
constexpr Side TENANT_SIDE[] = {kLeft, kRight, kLeft, kRight, kRight, kLeft};
constexpr int TENANT_Z_INDEX[] = {6, 5, 4, 3, 1, 2};
// How far the second floor is shifted, by the number of slots less one.
constexpr int SECOND_X_ADJUST[] = {0, 0, 80, 80, 33, 33};

// Slot 0 has the same z. The chassis covers it because it is added later.
constexpr int kChassisTag = 0, kChassisZ = 6;
constexpr int kMenuZ = 100;

// A capacity above kTenantSlots adds no slots. Drawing, tap areas and table lookups all go by this
// count.
int slotCount() { return std::min(caravan()->getCurrentTenantCapa(), CaravanManager::kTenantSlots); }

// Up to two are stacked.
bool standSideBySide() { return slotCount() >= 3; }

// With four slots, slot 2 is on the second floor at the left: x is the base plus 80 less the
// centre adjustment, y is one tenant height up. With two slots, slot 1 is simply one height above
// slot 0.
Vec2 positionOf(int slot) {
    const CaravanPlaceInfo* at = place();
    const Vec2 foot(at->getTenantPosX(), at->getTenantPosY());
    if (!standSideBySide()) return foot + Vec2(0, slot * at->getTenantHeight());
    const int shift = TENANT_FLOOR[slot] == 2 ? SECOND_X_ADJUST[slotCount() - 1] : 0;
    return foot + Vec2(shift + at->getTenantCenterAdjust() * TENANT_SIDE[slot],
                       at->getTenantHeight() * (TENANT_FLOOR[slot] - 1));
}

} // namespace

bool CaravanTenantLayer::init(const Tenants* master) { return initWithMenu(master, CaravanTenantMenu::create()); }

bool CaravanTenantLayer::initWithMenu(const Tenants* master, Menu* menu) {
    if (!Layer::init()) return false;
    master_ = master;
    // Needs master_, and calls the virtual methods that choose tenant and opacity, so a subclass
    // must have set its own fields by now.
    showTenant();
    menu_ = menu;
    menu_->setAnchorPoint(Anchor::kBottomLeft);
    menu_->setPosition(0, 0);
    addChild(menu_, kMenuZ);
    createMenuItems();
    return true;
}

void CaravanTenantLayer::showTenant() {
    for (int slot = 0; slot < slotCount(); ++slot) showSlot(slot);

    // Taken off and added again after the tenants, to stay in front of a slot 0 that was just
    // redrawn.
    removeChildByTag(kChassisTag);
    Sprite* chassis = CaravanImageSprite::create("d0001.png");
    chassis->setAnchorPoint(Anchor::kBottom);
    chassis->setPosition(kScreenWidth / 2, place()->getBasePosY());
    addChild(chassis, kChassisZ, kChassisTag);
    LivingDetails::addTo(chassis, "wagon");
}

void CaravanTenantLayer::showSlot(int slot) {
    // Tag 0 belongs to the chassis.
    const int tag = slot + 1;
    removeChildByTag(tag);
    // Stored for an empty slot too, hence before the return below.
    caravan()->setTenantPosition(slot, positionOf(slot));
    const CaravanTenantInfo* info = findRecord(*master_, getDrawTenantId(slot));
    if (!info) return;

    Sprite* tenant = CaravanImageSprite::create(info->getObjImgFile());
    tenant->setScale(place()->getCaravanScale());
    tenant->setAnchorPoint(Anchor::kBottom);
    tenant->setPosition(positionOf(slot));
    // Side by side, the left tenants are flipped. Stacked ones are not, whatever side the table
    // gives their slot.
    const bool isMirrored = standSideBySide() && TENANT_SIDE[slot] == kLeft;
    tenant->setFlippedX(isMirrored);
    // Before the living details, which leave out a picture that is already faded.
    setTenantOpacity(tenant, slot);
    LivingDetails::addTo(tenant, formatText("shop_%d", info->getId()), isMirrored);
    addChild(tenant, TENANT_Z_INDEX[slot], tag);
}

int CaravanTenantLayer::getDrawTenantId(int slot) const { return caravan()->getSettingTenantId(slot); }

void CaravanTenantLayer::createMenuItems() {
    constexpr int kStackedWidth = 300;
    const int sideOffset = place()->getTenantCenterAdjust();
    // Twice the offset makes two neighbours meet in the middle: at offset 90 each area is 180 wide
    // and reaches from the centre line outwards. An offset below 1 gives the fixed width.
    const int width = sideOffset >= 1 ? 2 * sideOffset : kStackedWidth;
    for (int slot = 0; slot < slotCount(); ++slot) {
        Sprite* area =
            DrawManager::getInstance()->createSprite(width, place()->getTenantHeight(), kBlack, 0, 0, nullptr);
        MenuItem* item = MenuItemSprite::create(area, area, [this, slot](Ref*) {
            if (!isLessonGiven(STEP_FEVER)) return;
            caravan()->setTargetPositionId(slot);
            // The id is read at the tap, not captured, because the slot's tenant may have changed
            // since the menu was made.
            touchTenantAction(caravan()->getSettingTenantId(slot));
        });
        item->setName(formatText("slot_%d", slot + 1));
        item->setAnchorPoint(Anchor::kBottom);
        item->setPosition(positionOf(slot));
        // CaravanTenantMenu::update reads the slot from this tag. It is the plain slot, unlike the
        // sprites' tags.
        menu_->addChild(item, 0, slot);
    }
}

void CaravanTenantLayer::touchTenantAction(int tenantId) {
    playSe(SE_OPEN_WINDOW);
    Stage::dispatch(Events::kShowTenantDetail, tenantId);
}

// ---- the long press -------------------------------------------------------------------------------------------------

bool CaravanTenantMenu::onTouchBegan(Touch* touch, Event* event) {
    if (!Menu::onTouchBegan(touch, event)) return false;
    LongPress::begin();
    scheduleUpdate();
    return true;
}

void CaravanTenantMenu::onTouchMoved(Touch* touch, Event* event) {
    const MenuItem* before = selectedItem_;
    Menu::onTouchMoved(touch, event);
    // Leaving the item ends the long press for this touch. Sliding back does not start it again,
    // as only onTouchBegan schedules the update.
    if (selectedItem_.get() != before) unscheduleUpdate();
}

void CaravanTenantMenu::update(float) {
    // Stops for good once no item is held or special processing runs. The checks below only wait
    // for a later frame.
    if (!selectedItem_ || caravan()->getSpecialProcessing()) return unscheduleUpdate();
    if (!isLessonGiven(STEP_FEVER) || !LongPress::hasLastedLongEnough()) return;
    unscheduleUpdate();
    const int slot = selectedItem_->getTag();
    std::exchange(selectedItem_, nullptr)->unselected(); // lifting the finger is no tap any more
    caravan()->setTargetPositionId(slot);
    LongPress::openEditor(this, LAYOUT_SLOT, caravan()->getSettingTenantId(slot), kNoDeco, slot);
}

// ---- in the layout editor -------------------------------------------------------------------------------------------

bool CaravanLayoutTenantLayer::init(const Tenants* master, Mode mode, int, int targetPosition) {
    // Both fields are set before initWithMenu, which already draws the slots by them. The plain
    // Menu has no long press, so the editor cannot be opened from within itself.
    Mode_ = mode;
    targetPosition_ = targetPosition;
    return initWithMenu(master, Menu::create());
}

int CaravanLayoutTenantLayer::getDrawTenantId(int slot) const {
    return Mode_ == kArranging ? caravan()->getTempTenantId(slot) : caravan()->getSettingTenantId(slot);
}

void CaravanLayoutTenantLayer::setTenantOpacity(Sprite* tenant, int slot) const {
    if (Mode_ == kSlotSelected && slot != targetPosition_) tenant->setOpacity(128);
}

// The slot comes from caravan(), where the tap area's callback has just put it. With a slot
// selected, a tap moves the selection and redraws the fading; while arranging, it does something
// only if a tenant is being placed.
void CaravanLayoutTenantLayer::touchTenantAction(int) {
    const int slot = caravan()->getTargetPositionId();
    const int movedId = caravan()->getTargetTenantId();
    if (Mode_ == kSlotSelected) {
        targetPosition_ = slot;
        showTenant();
    } else if (Mode_ == kArranging && movedId != 0) {
        playSe(SE_TENANT_PUT_UP);
        // A tenant that is already set changes its slot; one that is not yet set is put into this
        // one.
        if (caravan()->isSettingTenant(movedId)) caravan()->changeTempTenantPositionId(slot);
        else caravan()->setTempTenantPositionId(slot);
        showTenant();
    }
}
