/*
 * Buys gems through the publisher's payment plug-in and settles what each purchase came to.
 * purchaseDiamond notes price, callback and gem balance in purchase_ and then asks the store; the
 * plug-in answers through onPurchasedResult or onPurchasedFailture. Both move to the main thread,
 * take the notes out of purchase_ and fetch the user info anew, and the callback hears the result
 * only when that request has ended. purchase_ has room for one purchase at a time.
 */
#include "net/sdk/in_app_billing.h"

#include "data/sql_handler.h"
#include "engine/base/main_thread.h"
#include "net/game_state.h"
#include "net/requests.h"
#include "net/sdk/adjust.h"
#include "net/service_settings.h"
#include "resource/event_names.h"
#include "ui/enviroment_utils.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int kReleaseBuild = 2;
constexpr int kDialogZ = 1000;

// Read anew each time: the master data may have changed.
RecordList<AppProductInfo> readProducts() {
    RecordList<AppProductInfo> products;
    SQLHandler::getAppProductMaster(&products);
    return products;
}

int countGems() {
    const auto* user = UserData::getInstance();
    return user->getDiaFree() + user->getDiaCharge();
}

// Two events for one purchase: the first carries the price in yen, the second only marks that a
// purchase took place.
void trackRevenue(int price) {
    auto* revenue = AdjustEvent::create(serviceSettings().revenueEvent);
    revenue->setRevenue(price, "JPY");
    AdjustBridge::trackEvent(revenue);
    AdjustBridge::trackEvent(AdjustEvent::create(serviceSettings().purchaseEvent));
}

} // namespace

InAppBilling* InAppBilling::getInstance() {
    static InAppBilling* const billing = new InAppBilling;
    return billing;
}

InAppBilling::InAppBilling() {
    payment_ = PluginManager::getInstance()->loadPlugin<zymo3::ProtocolZymo3Payment>(zymo3::kPaymentPlugin);
    // Without the plug-in payment_ stays null, and purchaseDiamond answers every request with
    // kFailed.
    if (payment_) {
        payment_->initZymo3Payment(serviceSettings().storePublicKey);
        payment_->setBuildEnviroment(kReleaseBuild);
        payment_->loadZymo3PaymentGameEnv(zymo3::kReleaseEnvironment);
        payment_->setPaymentListener(this);
    }
}

int InAppBilling::getIndex(AppProductInfo* product) {
    const auto products = readProducts();
    const auto found = std::ranges::find_if(products, [&](const auto& row) {
        return row->getProductId() == product->getProductId() && row->getOsType() == product->getOsType();
    });
    // The -1 runs into the range check of purchaseDiamond(int), which is where an unknown product
    // fails.
    return found == products.end() ? -1 : static_cast<int>(found - products.begin());
}

void InAppBilling::purchaseDiamond(AppProductInfo* product, Callback callback) {
    purchaseDiamond(getIndex(product), std::move(callback));
}

void InAppBilling::purchaseDiamond(int index, Callback callback) {
    const auto products = readProducts();
    if (!payment_ || index < 0 || index >= std::ssize(products)) {
        if (callback) callback(Result::kFailed);
        return;
    }
    purchase_ = {products[index]->getPrice(), std::move(callback), std::nullopt};
    // While the game is behind, its own count is out of date and no measure for a later
    // comparison, so none is noted.
    if (!gameState().isBehind) purchase_.gemsBefore = countGems();
    // Comes last, since the answer looks for its purchase in purchase_.
    payment_->purchaseItem(products[index]->getProductId(), index);
}

// The store may answer on a thread of its own.
void InAppBilling::onPurchasedFailture() {
    MainThread::run([this] {
        // Empties purchase_ and lets the handlers keep their own copy, so they don't depend on
        // what is noted there later.
        const Purchase purchase = std::exchange(purchase_, {});
        // Perhaps only the answer was lost: the wallet tells.
        auto* request = GetUserInfoAPI::create();
        request->setJsonResponseHandler([purchase](json11::Json) {
            Stage::dispatch(Events::kCommonMenuRefresh);
            if (!purchase.gemsBefore) return purchase.tell(Result::kNotKnownYet);
            // With 100 gems before, 100 now means that nothing was bought; 160 means that the
            // purchase went through after all, and it is tracked like one that the store
            // confirmed.
            if (countGems() <= *purchase.gemsBefore) return purchase.tell(Result::kFailed);
            trackRevenue(purchase.price);
            purchase.tell(Result::kBought);
        });
        request->setErrorMsgHandler([purchase](long, std::string, long) { purchase.tell(Result::kNotKnownYet); });
        request->send();
    });
}

void InAppBilling::onPurchasedResult() {
    MainThread::run([this] {
        const Purchase purchase = std::exchange(purchase_, {});
        trackRevenue(purchase.price);
        auto* request = GetUserInfoAPI::create();
        request->setJsonResponseHandler([purchase](json11::Json) {
            Stage::dispatch(Events::kCommonMenuRefresh);
            purchase.tell(Result::kBought);
        });
        // What was paid for is paid for, though the game doesn't know yet.
        request->setErrorMsgHandler([purchase](long, std::string, long) {
            if (!WebApi::hasToldPlayer()) {
                EnviromentUtils::showModalDialogWithMessage(
                    "購入データの反映に失敗しました。\nタイトルへ戻ります",
                    [](int) { EnviromentUtils::returnToTitle(false); }, kDialogZ);
            }
            purchase.tell(Result::kBought);
        });
        request->send();
    });
}
