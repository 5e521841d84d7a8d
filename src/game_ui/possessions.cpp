/*
 * Asks for the item list and, only after its reply, for LOVE and RUVO, so `done` runs when both
 * have arrived; a failure of either request ends the chain.
 */
#include "game_ui/possessions.h"

#include "manager/item_manager.h"
#include "net/requests.h"

using json11::Json;

namespace {

void storeAllCounts(const Json& reply) {
    auto* inventory = ItemManager::getInstance();
    // This comes before the reply is taken over: an item that the reply leaves out would otherwise
    // keep its old count.
    for (const auto& [itemId, owned] : inventory->getItemDataMap()) owned->setItemCnt(0); // unless it is listed
    UserData::getInstance()->setUserDataResponse(reply["userData"]);
    inventory->updataItem(reply);
}

} // namespace

void fetchPossessions(Node* sender, std::function<void()> done,
                      std::function<void(const ScreenRequest::Failure&)> showFailure) {
    const auto fetchLoveAndRuvo = [=](const Json&) {
        ScreenRequest(sender, GetConquestListAPI::create())
            .onReply([done](const Json&) { done(); })
            .showFailureWith(showFailure)
            .send();
    };
    ScreenRequest(sender, GetItemListAPI::create())
        .store(storeAllCounts)
        .onReply(fetchLoveAndRuvo)
        .showFailureWith(showFailure)
        .send();
}
