/*
 * Does the sums of the shop: taking and adding money in its free and paid parts, checking a price
 * against what the player owns, and wording the refusal.
 */
#include "rules/wallet.h"

#include <algorithm>

namespace rules {

void spend(Money& money, int amount) {
    // With 30 free, a price of 50 takes 30 free and 20 paid. The paid part gives the rest
    // unchecked, so the caller must know beforehand that the money suffices.
    const int fromFree = std::min(std::max(money.free, 0), amount);
    money.free -= fromFree;
    money.paid -= amount - fromFree;
}

void addFree(Money& money, int amount, int limit) {
    // Added in 64 bits, since the sum of three ints may not fit in one.
    const long long total = static_cast<long long>(money.free) + money.paid + amount;
    // Paid money uses up room under the limit but is never cut. With 50 free, 40 paid and a limit
    // of 100, adding 20 leaves 60 free; with 90 free and 20 paid, free stays 90.
    money.free = total > limit ? std::max(money.free, limit - money.paid) : money.free + amount;
}

PurchaseCheck checkPrice(const Price& price, int charin, int gems) {
    if (charin < price.charin) return kCharinShort;
    if (gems < price.gems) return kGemsShort;
    return kCanPurchase;
}

PurchaseCheck checkPurchase(const Price& price, int charin, int gems, int ownedAfterwards, int limit) {
    return ownedAfterwards > limit ? kLimitReached : checkPrice(price, charin, gems);
}

PurchaseCheck checkExtension(const Price& price, int charin, int gems, int wantedCapa, int tenantCapa) {
    const PurchaseCheck check = checkPrice(price, charin, gems);
    if (check != kCanPurchase) return check;
    return tenantCapa >= wantedCapa ? kCanPurchase : kCaravanLevelTooLow;
}

std::string purchaseMessage(PurchaseCheck check, int neededCaravanLevel) {
    switch (check) {
    case kCanPurchase: return "";
    case kGemsShort: return "ジェムが足りません。";
    case kCharinShort: return "チャリンが足りません。";
    case kLimitReached: return "所持数オーバーです！";
    case kCaravanLevelTooLow:
        return "購入条件を満たしていません\n「キャラバンLv " + std::to_string(neededCaravanLevel) + "」";
    }
    return "";
}

Price storyPrice(int charinPrice, int charin, int charinPerGem) {
    // Without a usable rate the price stays in charin, and checkPrice then reports them short.
    if (charinPrice <= charin || charinPerGem <= 0) return {charinPrice, 0};
    // Rounded up to whole gems: 250 charin at 100 for a gem cost 3. The charin in hand are not
    // used as part payment.
    return {0, (charinPrice + charinPerGem - 1) / charinPerGem};
}

} // namespace rules
