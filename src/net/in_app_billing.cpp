/*
 * Takes a purchase from the chosen product to the caller's callback. The payment plugin is asked
 * to buy, and its answer is moved to the main thread. A success is tracked and the player's data
 * is fetched again before the callback hears of it. One purchase can be under way at a time, since
 * its product index and callback are kept in single members.
 */
#include "net/in_app_billing.h"

#include "data/sql_handler.h"
#include "engine/app/director.h"
#include "engine/base/main_thread.h"
#include "engine/event/event_dispatcher.h"
#include "net/adjust.h"
#include "net/requests.h"
#include "net/service_settings.h"
#include "resource/event_names.h"
#include "ui/enviroment_utils.h"

#include <utility>

namespace {
constexpr int kReleaseBuild = 2;
constexpr int kDialogZ = 1000;
}

InAppBilling* InAppBilling::getInstance() {
    // Made on the first call and not deleted, so the plugin's listener stays valid.
    static InAppBilling* const billing = new InAppBilling;
    return billing;
}

InAppBilling::InAppBilling() {
    payment_ = PluginManager::getInstance()->loadPlugin<zymo3::ProtocolZymo3Payment>(zymo3::kPaymentPlugin);
    // Without the plugin the object still works, but each purchase fails at once.
    if (payment_) {
        payment_->initZymo3Payment(serviceSettings().storePublicKey);
        payment_->setBuildEnviroment(kReleaseBuild);
        payment_->loadZymo3PaymentGameEnv(zymo3::kReleaseEnvironment);
        payment_->setPaymentListener(this);
    }
    readProducts();
}

void InAppBilling::readProducts() { SQLHandler::getAppProductMaster(&products_); }

int InAppBilling::getIndex(AppProductInfo* product) {
    // The returned index counts in the list as read here, so it belongs to products_ in its
    // present state.
    readProducts();
    for (size_t i = 0; i < products_.size(); ++i) {
        // The product id alone doesn't decide: the entry has to be for the same system too.
        if (products_[i]->getProductId() == product->getProductId() &&
            products_[i]->getOsType() == product->getOsType()) {
            return static_cast<int>(i);
        }
    }
    return -1;
}

void InAppBilling::purchaseDiamond(AppProductInfo* product, Callback callback) {
    const int index = getIndex(product);
    if (index >= 0) purchaseDiamond(index, std::move(callback));
    else if (callback) callback(false);
}

void InAppBilling::purchaseDiamond(int index, Callback callback) {
    // Kept for trackRevenue, which looks up the price when the store has answered. The index must
    // be a valid place in products_; it isn't checked here.
    index_ = index;
    callback_ = std::move(callback);
    if (payment_) payment_->purchaseItem(products_[index]->getProductId(), index);
    else finish(false);
}

void InAppBilling::finish(bool ok) {
    // Emptied before the call, so a callback is called once at most, and may itself begin another
    // purchase without losing the new callback.
    if (const Callback callback = std::exchange(callback_, nullptr)) callback(ok);
}

void InAppBilling::trackRevenue() const {
    auto* revenue = AdjustEvent::create(serviceSettings().revenueEvent);
    // The first event carries the price in yen, the second only counts the purchase.
    revenue->setRevenue(products_[index_]->getPrice(), "JPY");
    AdjustBridge::trackEvent(revenue);
    AdjustBridge::trackEvent(AdjustEvent::create(serviceSettings().purchaseEvent));
}

// The store may answer on a thread of its own.
void InAppBilling::onPurchasedFailture() {
    MainThread::run([this] { finish(false); });
}

void InAppBilling::onPurchasedResult() {
    MainThread::run([this] {
        // Tracked before the request, so the revenue counts even if the player's data can't be
        // fetched.
        trackRevenue();
        auto* request = GetUserInfoAPI::create();
        request->setJsonResponseHandler([this](json11::Json) {
            // The menu is told to refresh before the caller goes on.
            Director::getInstance()->getEventDispatcher()->dispatchCustomEvent(Events::kCommonMenuRefresh);
            finish(true);
        });
        // What was paid for is paid for, though the game doesn't know yet.
        request->setErrorMsgHandler([this](long, std::string, long) {
            // The message says that the purchase couldn't be shown in the data yet and that the
            // game returns to the title, which happens when the dialog is closed.
            EnviromentUtils::showModalDialogWithMessage(
                "購入データの反映に失敗しました。\nタイトルへ戻ります",
                [](int) { EnviromentUtils::returnToTitle(false); }, kDialogZ);
            finish(true);
        });
        request->send();
    });
}
