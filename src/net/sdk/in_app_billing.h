#pragma once

#include "data/records/shop.h"
#include "net/sdk/zymo3_protocols.h"

#include <functional>

// Gems from the store. Afterwards the server knows the new balance.
class InAppBilling : public Zymo3PaymentListener {
public:
    using Callback = std::function<void(bool ok)>;

    static InAppBilling* getInstance();

    // False at once for a product that the master data don't have.
    void purchaseDiamond(AppProductInfo* product, Callback callback);
    void purchaseDiamond(int index, Callback callback);
    int getIndex(AppProductInfo* product); // among the rows of all systems; -1: none

    void onItemListResult() override {}
    void onPurchasedResult() override;
    void onPurchasedFailture() override;

private:
    InAppBilling();
    void trackRevenue() const;
    void finish(bool ok);

    zymo3::ProtocolZymo3Payment* payment_ = nullptr;
    int price_ = 0; // of the product being bought
    Callback callback_;
};
