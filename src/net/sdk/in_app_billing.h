#pragma once

#include "data/records/shop.h"
#include "net/sdk/zymo3_protocols.h"

#include <functional>
#include <optional>

// Gems from the store. Afterwards the game knows the new balance.
class InAppBilling : public Zymo3PaymentListener {
public:
    // Not known yet: the answers were lost, and the player may have paid.
    enum class Result { kFailed, kBought, kNotKnownYet };
    using Callback = std::function<void(Result result)>;

    static InAppBilling* getInstance();

    // Fails at once for a product that the master data don't have.
    void purchaseDiamond(AppProductInfo* product, Callback callback);
    void purchaseDiamond(int index, Callback callback);
    int getIndex(AppProductInfo* product); // among the rows of all systems; -1: none

    void onItemListResult() override {}
    void onPurchasedResult() override;
    void onPurchasedFailture() override;

private:
    struct Purchase {
        int price = 0;
        Callback callback;
        std::optional<int> gemsBefore; // none: an earlier answer was lost, and the game didn't know

        void tell(Result result) const {
            if (callback) callback(result);
        }
    };
    InAppBilling();

    zymo3::ProtocolZymo3Payment* payment_ = nullptr;
    Purchase purchase_; // that the store has yet to answer
};
