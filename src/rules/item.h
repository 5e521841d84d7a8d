#pragma once

namespace rules {

// What can be owned, sold, dropped, won or given. "itemId" names the thing within its type;
// for LOVE, RUVO and pieces it is the character.
enum ItemType {
    kCharin = 1,
    kGem = 2,
    kEffectItem = 3,
    kKeyItem = 4,
    kCard = 5,
    kTenant = 6,
    kDeco = 7,
    kStill = 8,
    kLove = 9,
    kRuvo = 10,
    kCaravanExtension = 11,
    kPiece = 12,
};

constexpr int kMilk = 8;            // the effect item that starts a fever
constexpr int kCharinLimitItem = 5; // the item whose possession limit caps the charin
constexpr int kPiecesForChance = 3;

struct Reward {
    int itemType = 0;
    int itemId = 0;
    int count = 0;
};

} // namespace rules
