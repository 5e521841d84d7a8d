/*
 * Decides whether a gacha may be drawn and passes the outcome to the scene. judge finds the
 * verdict and plays its sound; tell turns a verdict into the event for the matching dialog. A
 * gacha for which isPrizeUnseen holds is neither complete nor too expensive, whatever the prizes
 * and the wallet say.
 */
#include "shop/gacha/gacha_check.h"

#include "data/sql_handler.h"
#include "manager/item_manager.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "shop/shop_parts.h"

#include <algorithm>

namespace GachaCheck {

namespace {

bool canBeWon(const RefPtr<GachaPrizeInfo>& prize) {
    switch (prize->getItemType()) {
    case rules::kCharin:
    case rules::kGem:
    case rules::kEffectItem:
    case rules::kCard:
    case rules::kTenant:
    case rules::kDeco: return !ItemManager::getInstance()->checkMaxCount(prize->getItemId(), prize->getItemType());
    default: return false;
    }
}

Verdict verdictOf(GachaInfo* gacha) {
    // Completeness comes before the price, so a player who can win nothing more hears that even
    // when short of money.
    if (doesComplete(gacha)) return kComplete;
    if (isAffordable(gacha)) return kMayDraw;
    return Shop::priceOf(gacha).inGems ? kGemsShort : kCharinShort;
}

} // namespace

bool doesComplete(GachaInfo* gacha) {
    if (ItemManager::getInstance()->isPrizeUnseen(gacha)) return false;
    RecordList<GachaPrizeInfo> prizes;
    SQLHandler::getGachaPrizeMaster(gacha->getGachaId(), &prizes);
    // True for an empty list as well, so a gacha without prizes, or with none of the kinds that
    // canBeWon knows, counts as complete.
    return std::ranges::none_of(prizes, canBeWon);
}

bool isAffordable(GachaInfo* gacha) {
    const Shop::Price price = Shop::priceOf(gacha);
    const auto* wallet = ItemManager::getInstance();
    return wallet->isPrizeUnseen(gacha) || (price.inGems ? wallet->getAllJem() : wallet->getCharin()) >= price.amount;
}

Verdict judge(GachaInfo* gacha) {
    const Verdict verdict = verdictOf(gacha);
    AudioManager::getInstance()->playSe(verdict == kMayDraw ? SE_DECIDE : SE_REFUSED);
    return verdict;
}

void tell(Verdict verdict, GachaInfo* gacha) {
    switch (verdict) {
    case kMayDraw: return Stage::dispatch(Events::kShopShowPurchaseGacha, gacha);
    case kComplete: return Stage::dispatch(Events::kCommonMessageDialog, kCompleteMessage);
    case kGemsShort: return Stage::dispatch(Events::kJemShortageDialog, gacha);
    case kCharinShort: return Stage::dispatch(Events::kCharinShortageDialog, gacha);
    }
}

} // namespace GachaCheck
