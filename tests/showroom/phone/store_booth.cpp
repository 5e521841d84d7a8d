/*
 * Sells the products of the master table, one button for each, in the order the query gives them.
 * Every message on the board goes through tell, which reads the gem count afresh, so a finished
 * purchase shows the new total.
 */
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "manager/item_manager.h"
#include "net/sdk/in_app_billing.h"
#include "tests/showroom/phone/booth.h"
#include "tests/showroom/phone/booths.h"

namespace {

class StoreBooth : public Booth {
public:
    bool init() override {
        if (!build("ストア", "")) return false;
        RecordList<AppProductInfo> products;
        SQLHandler::getAppProductMasterDispSortOS(&products);
        for (const auto& product : products) addButton(product->getItemName(), [this, product] { buy(product); });
        tell("いらっしゃいませ。");
        return true;
    }

private:
    void buy(AppProductInfo* product) {
        tell("ストアの返事を待っています。");
        // The store may answer after the player has left; alive is tested before the booth is
        // touched.
        InAppBilling::getInstance()->purchaseDiamond(product, [this, alive = alive_.watch()](bool ok) {
            if (alive) tell(ok ? "購入しました。" : "購入できませんでした。");
        });
    }
    void tell(const char* news) {
        say(formatText("%s\n所持ジェム %d個", news, ItemManager::getInstance()->getAllJem()));
    }

    Lifeline alive_;
};

} // namespace

Scene* Booths::createStore() { return Booth::createScene<StoreBooth>("StoreBooth"); }
