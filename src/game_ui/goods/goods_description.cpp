/*
 * Fills one state of a detail window from the record of a tenant, a decoration or an item. Each
 * show function first hides the headings its kind doesn't use, stops there if the record is null,
 * and then hangs picture and texts into named nodes of the layout through put. The Window value
 * changes scales, positions and which counts appear. Texts and pictures are added and never
 * removed here, so a state should be filled once.
 */
#include "game_ui/goods/goods_description.h"

#include "animation/animation.h"
#include "data/sql_handler.h"
#include "engine/node/label.h"
#include "game_ui/caravan_image_sprite.h"
#include "game_ui/goods/reward_look.h"
#include "manager/caravan/boost_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

using FlashMotion::NodeHandle;
using namespace GoodsDescription;

namespace {

constexpr const char* kPanel = "puw_l";
constexpr const char* kOwnedPlate = "panel_shop_detail";
constexpr const char* kVisitorsHeading = "txt_cvn_visitor";
constexpr const char* kBoostsHeading = "txt_cvn_kouka";
constexpr const char* kPlacedMark = "icon_sechi";
constexpr float kTextX = 50, kCaptionY = 465;
const Vec2 kPictureFeet(288, 480);

// Tenants get a fixed scale, whereas a decoration is fitted into a box by its own size.
float getTenantScale(Window window) { return window == kPrize ? 0.75f : 0.7f; }
float getDecoScale(const Sprite* picture) { return RewardLook::getFittingScale(picture, Size(300, 300)); }

// Leaves the node out when the layout has no such parent or the node is null, so callers needn't
// check for a missing icon or plate.
void put(NodeHandle state, const char* parent, Node* node, Vec2 anchor, Vec2 place) {
    Node* holder = state->getCCNode(parent);
    if (!holder || !node) return;
    node->setAnchorPoint(anchor);
    node->setPosition(place);
    holder->addChild(node);
}

Label* createText(const std::string& text, float size = 24, Color3B color = kTextColor) {
    return DrawManager::getInstance()->createLabel(text, size, color, TextHAlignment::LEFT, kFontFile);
}

void showNameAndCaption(NodeHandle state, const std::string& name, const std::string& caption) {
    put(state, "panel_detail", createText(name, 24, kWhite), Anchor::kBottomLeft, Vec2(60, -8));
    Label* text = createText(caption);
    text->setLineHeight(36);
    put(state, kPanel, text, Anchor::kTopLeft, Vec2(kTextX, kCaptionY));
}

// One name per line from y 300 down in steps of 40: 300, 260, 220. Nothing limits the number of
// lines.
void listVisitors(NodeHandle state, const RecordMap<VisitorInfo>& visitors) {
    float y = 300;
    for (const auto& [id, visitor] : visitors) {
        put(state, kPanel, createText(visitor->getName()), Anchor::kTopLeft, Vec2(kTextX, y));
        y -= 40;
    }
}

std::vector<std::string> describeBoosts(int decoId) {
    RecordGroups<BoostInfo> boosts;
    SQLHandler::getBoostMaster(&boosts, false);
    std::vector<std::string> lines;
    for (const auto& boost : boosts[decoId]) {
        std::string line = BoostManager::getInstance()->getBoostTypeStr(boost->getBoostType(), boost->getCondVal());
        // The percentage is added only if both type and value are non-zero: a value of 10 appends
        // " + 10%". Otherwise the line is the type's text alone.
        if (boost->getBoostType() != 0 && boost->getBoostVal() != 0) {
            line = formatText("%s + %d%%", line.c_str(), boost->getBoostVal());
        }
        lines.push_back(line);
    }
    return lines;
}

void listBoosts(NodeHandle state, int decoId, Window window) {
    std::vector<std::string> lines = describeBoosts(decoId);
    // Says that there is no effect, except for a gacha's prize, where the space stays empty.
    if (lines.empty() && window != kPrize) lines.emplace_back("効果なし");
    // The caravan's lines start lower and stand wider apart: 250, 210, 170 against 260, 225, 190
    // in the other windows.
    float y = window == kCaravan ? 250 : 260;
    for (const std::string& line : lines) {
        put(state, kPanel, createText(line), Anchor::kBottomLeft, Vec2(kTextX, y));
        y -= window == kCaravan ? 40 : 35;
    }
}

void showDecoCounts(NodeHandle state, CaravanDecoInfo* deco, Window window) {
    // Anchored at its bottom right, so the text ends at x 540 however long the number is. It
    // stands just above the caption, which hangs down from the same y.
    put(state, kPanel, createText(formatText("最大所持数 : %d", deco->getPossLimit()), 22), Vec2(1, 0),
        Vec2(540, kCaptionY));
    const int owned = ItemManager::getInstance()->getDecoCount(deco->getId());
    if (window != kCaravan) {
        return put(state, kOwnedPlate, createText(formatText("所持数：%d", owned)), Anchor::kBottomLeft, Vec2(10, -13));
    }
    const int placed = CaravanManager::getInstance()->getSettingDecoCount(deco->getId());
    state->setVisible(kPlacedMark, placed > 0);
    // Shows how many are still free out of those owned: with 5 owned and 2 placed it reads "3/5".
    put(state, "panel_cvn_detail", createText(formatText("%d/%d", owned - placed, owned)), Anchor::kBottom,
        Vec2(47, -17));
}

} // namespace

void GoodsDescription::showTenant(NodeHandle state, CaravanTenantInfo* tenant, const RecordMap<VisitorInfo>& visitors,
                                  Window window) {
    // Done before the null check, so that a state without a tenant doesn't show headings that
    // belong to decorations.
    state->setVisible(kOwnedPlate, false);
    state->setVisible(kBoostsHeading, false);
    if (!tenant) return;
    if (window == kCaravan) {
        // Only the caravan's window touches this mark; in the others it stays as the layout has
        // it.
        state->setVisible(kPlacedMark, CaravanManager::getInstance()->isSettingTenant(tenant->getId()));
    }
    Sprite* picture = CaravanImageSprite::create(tenant->getObjImgFile());
    picture->setScale(getTenantScale(window));
    put(state, kPanel, picture, Anchor::kBottom, kPictureFeet);
    showNameAndCaption(state, tenant->getName(), tenant->getCaption());
    listVisitors(state, visitors);
}

void GoodsDescription::showDeco(NodeHandle state, CaravanDecoInfo* deco, Window window) {
    state->setVisible(kVisitorsHeading, false);
    if (!deco) return;
    Sprite* picture = CaravanImageSprite::create(deco->getObjImgFile());
    picture->setScale(getDecoScale(picture));
    // Centred, unlike a tenant or an item, which stands on kPictureFeet. The box of 300 around y
    // 625 reaches from 475 to 775.
    put(state, kPanel, picture, Vec2(0.5f, 0.5f), Vec2(288, 625));
    showNameAndCaption(state, deco->getName(), deco->getCaption());
    showDecoCounts(state, deco, window);
    listBoosts(state, deco->getId(), window);
}

void GoodsDescription::showItem(NodeHandle state, ItemInfo* item) {
    for (const char* unused : {kOwnedPlate, kBoostsHeading, kVisitorsHeading}) state->setVisible(unused, false);
    if (!item) return;
    put(state, kPanel, Sprite::createWithSpriteFrameName(item->getIconImgFile()), Anchor::kBottom, kPictureFeet);
    showNameAndCaption(state, item->getName(), item->getCaption());
}
