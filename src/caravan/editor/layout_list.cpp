/*
 * Fills the editor's list with one row for each tenant or decoration that the player owns. The
 * view collects the ids from the item manager and looks up each record in the borrowed master; the
 * row then draws picture, name and placed mark and decides whether its set button works. Those
 * marks are read from the caravan manager while the row is built, so a later change shows only in
 * new rows. A press isn't handled here but sent on as an event with the goods' id.
 */
#include "caravan/editor/layout_list.h"

#include "caravan/common.h"
#include "game_ui/caravan_image_sprite.h"
#include "manager/item_manager.h"
#include "ui/draw_manager.h"
#include "ui/list/nothing_here.h"

using namespace Caravan;

namespace {

constexpr const char* kContent = "panel_kari";
constexpr const char* kPlacedMark = "icon_sechi";
constexpr const char* kSetButton = "b_sechi2_set";

std::vector<int> ownedTenantIds() {
    std::vector<int> ids = ItemManager::getInstance()->getTenantIdList();
    std::erase(ids, 0); // the empty slot
    return ids;
}

std::vector<int> ownedDecoIds() {
    std::vector<int> ids;
    // The count is passed over: several copies of one decoration share a single row.
    for (const auto& [id, count] : ItemManager::getInstance()->getDecoDataMap()) ids.push_back(id);
    return ids;
}

} // namespace

// ---- the list -------------------------------------------------------------------------------------------------------

bool CaravanLayoutItemListView::init(const Tenants* tenants, const Decos* decos) {
    constexpr int kViewHeight = 680, kRowHeight = 175;
    tenantMaster_ = tenants;
    decoMaster_ = decos;
    // Set before the base's init(), so the ids are there whenever the base asks for the row count
    // or the rows.
    ids_ = tenants ? ownedTenantIds() : ownedDecoIds();
    scrollBarX_ = 580;
    if (!BaseListView::init(kViewHeight, kRowHeight)) return false;
    // The notice is for decorations only; a tenant list without ids stays empty.
    if (decos && ids_.empty()) {
        addText(this, "まだ何もありません。", 30, kTextColor, Anchor::kMiddle, {300, 320});
        placeFrame(this, kNothingHere, Vec2(300, 350), Anchor::kBottom);
    }
    return true;
}

void CaravanLayoutItemListView::createListItems() {
    for (const int id : ids_) {
        // A null from findRecord() keeps its record type, so the matching init() still runs and
        // gives a blank row.
        auto* row = tenantMaster_ ? CaravanLayoutListIcon::create(findRecord(*tenantMaster_, id), this)
                                  : CaravanLayoutListIcon::create(findRecord(*decoMaster_, id), this);
        // The line divides a row from the next, so the last row goes without.
        if (row) row->setBorderLineVisible(id != ids_.back());
        addRow(row, 20);
    }
}

// ---- a row ----------------------------------------------------------------------------------------------------------

bool CaravanLayoutListIcon::initWithTenantInfo(CaravanTenantInfo* tenant, XScrollView* list) {
    tenant_ = tenant;
    return initWithNone(list);
}

bool CaravanLayoutListIcon::initWithDecoInfo(CaravanDecoInfo* deco, XScrollView* list) {
    deco_ = deco;
    return initWithNone(list);
}

bool CaravanLayoutListIcon::initWithNone(XScrollView* list) {
    if (!ListRow::init("image/ui/Caravan/CaravanLayoutListItem.xml", list)) return false;
    playLayerMotion(ButtonLook::kIdle);
    // The record has to be stored before this point, because the look, the set button and the ids
    // sent later all depend on which of the two is there.
    if (tenant_) setTenantInfo();
    else if (deco_) setDecoInfo();
    else mainNode_->setVisible(kPlacedMark, false);

    const auto addRowButton = [this](const char* name, BUTTON_TYPE type, Handler clicked) {
        mainNode_->makeButton(name, menu_, createMenuCallBack(type, std::move(clicked), false));
    };
    // A row that can't be set gets the locked look and no menu item at all, so a press on it sends
    // nothing.
    if (canBeSet()) addRowButton(kSetButton, BUTTON_PLACE, [this](Ref*) { onSetBtnClicked(); });
    else mainNode_->getNode(kSetButton)->setVisibleLayerOnly(ButtonLook::kLocked, true);
    addRowButton("b_syousai_set", BUTTON_DETAIL, [this](Ref*) { onDetailBtnClicked(); });

    borderLine_ = makeSprite("dot_green1.png");
    borderLine_->setAnchorPoint(Anchor::kBottom);
    borderLine_->setPositionX(280);
    // The RefPtr holds the line even when there is no content node to add it to, so
    // setBorderLineVisible() can still be called.
    if (Node* content = mainNode_->getCCNode(kContent)) content->addChild(borderLine_);
    return true;
}

void CaravanLayoutListIcon::setTenantInfo() {
    Sprite* picture = CaravanImageSprite::create(tenant_->getObjImgFile());
    picture->setScale(0.35f);
    showGoods(picture, tenant_->getName(), caravan()->isSettingTenant(tenant_->getId()));
}

void CaravanLayoutListIcon::setDecoInfo() {
    Sprite* picture = CaravanImageSprite::create(deco_->getObjImgFile());
    // A decoration's scale is worked out from its own size and a box of 220 by 165, while tenants
    // share the fixed 0.35.
    picture->setScale(DrawManager::getInstance()->getSpriteScale(picture->getContentSize(), Size(220, 165)));
    showGoods(picture, deco_->getName(), caravan()->getSettingDecoCount(deco_->getId()) > 0);
}

void CaravanLayoutListIcon::showGoods(Sprite* picture, const std::string& name, bool isPlaced) {
    mainNode_->setVisible(kPlacedMark, isPlaced);
    Node* content = mainNode_->getCCNode(kContent);
    if (!content) return;
    picture->setAnchorPoint(Anchor::kBottom);
    picture->setPosition(100, 10);
    content->addChild(picture);
    addText(content, name, 22, kTextColor, Anchor::kBottomLeft, {220, 70});
}

// The caravan's only tenant stays where it is.
bool CaravanLayoutListIcon::canBeSet() const {
    // A decoration can be chosen even when no copy is left or the caravan is full: the scene then
    // offers to move one instead.
    if (!tenant_) return deco_ != nullptr;
    // A placed tenant may be chosen again if another stands beside it, since the two can change
    // places. With one placed tenant its own row is locked, while the rows of tenants not yet
    // placed stay open.
    return !caravan()->isSettingTenant(tenant_->getId()) || caravan()->getSettingTenantCnt() > 1;
}

int CaravanLayoutListIcon::getGoodsId() const { return tenant_ ? tenant_->getId() : deco_ ? deco_->getId() : 0; }

void CaravanLayoutListIcon::onSetBtnClicked() {
    runAfter(this, kButtonDelay,
             [this] { Stage::dispatch(tenant_ ? Events::kLayoutSetTenant : Events::kLayoutSetDeco, getGoodsId()); });
}

void CaravanLayoutListIcon::onDetailBtnClicked() {
    constexpr float kDetailDelay = 0.2f;
    menu_->setEnabled(false);
    runAfter(this, kDetailDelay, [this] {
        // Takes up the row's present state rather than plain true, so a row that was disabled
        // during the delay doesn't come back to life.
        menu_->setEnabled(getEnabled());
        Stage::dispatch(tenant_ ? Events::kShowTenantDetail : Events::kShowDecoDetail, getGoodsId());
    });
}
