#include "game_ui/possessions.h"

#include "manager/item_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "resource/event_names.h"

using json11::Json;

namespace {

void storeAllCounts(const Json& reply) {
    auto* inventory = ItemManager::getInstance();
    for (const auto& [itemId, owned] : inventory->getItemDataMap()) owned->setItemCnt(0); // unless it is listed
    inventory->updataItem(reply);
    Stage::dispatch(Events::kCommonMenuRefresh);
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
