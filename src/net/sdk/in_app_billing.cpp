#include "net/sdk/in_app_billing.h"

#include "data/sql_handler.h"
#include "engine/app/director.h"
#include "engine/base/main_thread.h"
#include "engine/event/event_dispatcher.h"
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

} // namespace

InAppBilling* InAppBilling::getInstance() {
    static InAppBilling* const billing = new InAppBilling;
    return billing;
}

InAppBilling::InAppBilling() {
    payment_ = PluginManager::getInstance()->loadPlugin<zymo3::ProtocolZymo3Payment>(zymo3::kPaymentPlugin);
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
    return found == products.end() ? -1 : static_cast<int>(found - products.begin());
}

void InAppBilling::purchaseDiamond(AppProductInfo* product, Callback callback) {
    purchaseDiamond(getIndex(product), std::move(callback));
}

void InAppBilling::purchaseDiamond(int index, Callback callback) {
    const auto products = readProducts();
    if (!payment_ || index < 0 || index >= std::ssize(products)) {
        if (callback) callback(false);
        return;
    }
    price_ = products[index]->getPrice();
    callback_ = std::move(callback);
    payment_->purchaseItem(products[index]->getProductId(), index);
}

void InAppBilling::finish(bool ok) {
    if (const Callback callback = std::exchange(callback_, nullptr)) callback(ok);
}

void InAppBilling::trackRevenue() const {
    auto* revenue = AdjustEvent::create(serviceSettings().revenueEvent);
    revenue->setRevenue(price_, "JPY");
    AdjustBridge::trackEvent(revenue);
    AdjustBridge::trackEvent(AdjustEvent::create(serviceSettings().purchaseEvent));
}

// The store may answer on a thread of its own.
void InAppBilling::onPurchasedFailture() {
    MainThread::run([this] {
        // Perhaps only the answer was lost: the wallet tells.
        auto* request = GetUserInfoAPI::create();
        request->setErrorMsgHandler([](long, std::string, long) {});
        request->send();
        finish(false);
    });
}

void InAppBilling::onPurchasedResult() {
    MainThread::run([this] {
        trackRevenue();
        auto* request = GetUserInfoAPI::create();
        request->setJsonResponseHandler([this](json11::Json) {
            Stage::dispatch(Events::kCommonMenuRefresh);
            finish(true);
        });
        // What was paid for is paid for, though the game doesn't know yet.
        request->setErrorMsgHandler([this](long, std::string, long) {
            if (!WebApi::hasToldPlayer()) {
                EnviromentUtils::showModalDialogWithMessage(
                    "購入データの反映に失敗しました。\nタイトルへ戻ります",
                    [](int) { EnviromentUtils::returnToTitle(false); }, kDialogZ);
            }
            finish(true);
        });
        request->send();
    });
}
