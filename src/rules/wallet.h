#pragma once

#include <string>

namespace rules {

struct Money {
    int free = 0;
    int paid = 0;
    int total() const { return free + paid; }
};

void spend(Money& money, int amount);              // the free part first
void addFree(Money& money, int amount, int limit); // up to the limit; who has more keeps it

struct Price {
    int charin = 0;
    int gems = 0;
};

enum PurchaseCheck {
    kCanPurchase = 0,
    kGemsShort = 1,
    kCharinShort = 2,
    kLimitReached = 3,
    kCaravanLevelTooLow = 4,
};

// Both prices count. Charin are looked at first.
PurchaseCheck checkPrice(const Price& price, int charin, int gems);

// The possession limit is looked at before the price: nothing above it may be owned afterwards.
PurchaseCheck checkPurchase(const Price& price, int charin, int gems, int ownedAfterwards, int limit);

// The price is looked at before the caravan's level.
PurchaseCheck checkExtension(const Price& price, int charin, int gems, int wantedCapa, int tenantCapa);

// What the player is told; empty when nothing stands in the way.
std::string purchaseMessage(PurchaseCheck check, int neededCaravanLevel = 0);

// A story is paid in charin, or in gems when they do not suffice.
Price storyPrice(int charinPrice, int charin, int charinPerGem);

} // namespace rules
