#pragma once

#include "animation/play/node_handle.h"
#include "data/records.h"

// Fills one state ("発生" or "退場") of a detail window: the name in "panel_detail", picture and texts in
// "puw_l", the counts, and which headings and marks show. Price and buttons are the window's own.
namespace GoodsDescription {

enum Window {
    kCaravan,  // the caravan and its layout editor: tells what is placed
    kPurchase, // the shop's purchase dialog
    kPrize,    // a gacha's prize
};

// With the visitors it attracts (SQLHandler::getThemeVisitorInfo).
void showTenant(FlashMotion::NodeHandle state, CaravanTenantInfo* tenant, const RecordMap<VisitorInfo>& visitors,
                Window window);
// With its boosts, how many are owned and how many may be.
void showDeco(FlashMotion::NodeHandle state, CaravanDecoInfo* deco, Window window);
// As a gacha's prize.
void showItem(FlashMotion::NodeHandle state, ItemInfo* item);

} // namespace GoodsDescription
