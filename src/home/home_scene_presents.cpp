// The present box shows what the home fetches for it, and tells the home what the player wants.

#include "home/home_scene.h"

#include "data/sql_handler.h"
#include "engine/base/clock.h"
#include "game_ui/screen_request.h"
#include "home/presents/present_check.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "net/purchase_numbers.h"
#include "net/requests.h"
#include "resource/audio_manager.h"

namespace {

constexpr int kPresentPageSize = 20;
constexpr int kShadePercent = 70;

enum ReceiveType { kReceiveOne = 1, kReceiveAll = 2 };

// A missing flag reads as 0 and counts as not set.
bool isSet(const json11::Json& flag) { return flag.int_value() == 1; }

} // namespace

// ---- the list -----------------------------------------------------------------------------------------------------

int HomeScene::getOldestReceiveId() const { return presentMap_.empty() ? 0 : presentMap_.begin()->first; }

// Opens the box only once the first page has come. The page goes into the local table and the map
// is read back from there, so the box shows the table's contents and not the reply itself.
void HomeScene::showPresentBox() {
    const auto open = [this](const Json& reply) {
        if (reply["receiveItemList"].is_array()) SQLHandler::updateReceiveBoxData(reply["receiveItemList"], true);
        SQLHandler::getReceiveBoxData(&presentMap_);
        lastReceiveId_ = getOldestReceiveId();
        hasMorePresents_ = true;
        createShadeLayer(kPopupZ, kShadePercent);
        // The box is given the address of the scene's own map, which must therefore outlive it.
        presentBoxLayer_ = PresentBoxLayer::create(&presentMap_);
        // The shade is already up at this point; closing takes it away again.
        if (!presentBoxLayer_) return closePresentBox();
        addChild(presentBoxLayer_, kPopupZ);
        homeLayer_->setEnabled(true);
        homeLayer_->setPresentBadge(reply["receiveItemListCnt"].int_value());
    };
    ScreenRequest(this, GetReceiveBoxAPI::create(kPresentPageSize, 0)).onReply(open).send();
}

void HomeScene::closePresentBox() {
    PurchaseNumbers::pageWasLeft(); // later presents are others
    Stage::remove(std::exchange(presentBoxLayer_, nullptr));
    removeShadeLayer();
    setModalLayer(false);
}

// Until the first page has come again, and when it doesn't, the old list stays.
void HomeScene::reloadPresents() {
    // The event for catching up can arrive while no box is open.
    if (!presentBoxLayer_) return;
    const auto replace = [this](const Json& reply) {
        if (reply["receiveItemList"].is_array()) SQLHandler::updateReceiveBoxData(reply["receiveItemList"], true);
        showPresents(reply);
        lastReceiveId_ = getOldestReceiveId();
        hasMorePresents_ = true;
    };
    ScreenRequest(presentBoxLayer_, GetReceiveBoxAPI::create(kPresentPageSize, 0)).onReply(replace).send();
}

// The box is the sender: a page that comes after it has closed is dropped.
void HomeScene::addPresentList() {
    if (!hasMorePresents_ || !presentBoxLayer_) return;
    const auto addPage = [this](const Json& reply) {
        if (reply["receiveItemList"].is_array()) SQLHandler::updateReceiveBoxData(reply["receiveItemList"], false);
        showPresents(reply);
        // Compared before lastReceiveId_ moves on. If the oldest id was 61 and the page brings 60
        // to 41, the oldest is now 41 and there may be more. If it is still 61, nothing older came
        // and addPresentList stops asking.
        hasMorePresents_ = getOldestReceiveId() != lastReceiveId_;
        lastReceiveId_ = getOldestReceiveId();
    };
    ScreenRequest(presentBoxLayer_, GetReceiveBoxAPI::create(kPresentPageSize, lastReceiveId_)).onReply(addPage).send();
}

void HomeScene::showPresents(const Json& reply) {
    SQLHandler::getReceiveBoxData(&presentMap_);
    // getPresent sends from the scene and not from the box, so its reply may find the box closed.
    // The table, the header and the badge are brought up to date all the same.
    if (presentBoxLayer_) presentBoxLayer_->refresh(&presentMap_);
    controller_->refresh();
    homeLayer_->setPresentBadge(reply["receiveItemListCnt"].int_value());
}

// ---- receiving ----------------------------------------------------------------------------------------------------

void HomeScene::getPresent(int receiveId) {
    const bool takesAll = receiveId == kAllPresents;
    // Only a single present is checked here beforehand; for all of them the server decides.
    if (!takesAll && refusePresent(receiveId)) return;

    const auto tell = [=, this](const Json& reply) {
        // Must come before showPresents: takeOnePresent deletes the row that would otherwise be
        // read back, and both look into the map as it was when the player asked.
        const Receipt receipt = takesAll ? takeAllPresents(reply) : takeOnePresent(receiveId, reply);
        showPresents(reply); // not only with the next page, which may never come
        // The end of the list may have been reached before, and addPresentList would then return
        // at once. After taking all, the first page is fetched anew instead, since takeAllPresents
        // deletes no rows itself.
        hasMorePresents_ = true;
        takesAll ? reloadPresents() : addPresentList();
        setModalLayer(false);
        addChild(PresentBoxDialog::create(receipt.dialogType, receipt.message), kPopupZ);
    };
    ScreenRequest(this, ReceiveFromBoxAPI::create(takesAll ? kReceiveAll : kReceiveOne, receiveId)->keepNumber())
        .onReply(tell)
        .onFailure([] { AudioManager::getInstance()->playSe(SE_REFUSED); })
        .send();
}

// Tells the player, and spares the server the question.
bool HomeScene::refusePresent(int receiveId) {
    const ReceiveItemData* present = findRecord(presentMap_, receiveId);
    const RECEIVE_CHECK check = present ? checkGetReceive(*present) : RECEIVE_OK;
    // An id that isn't in the map passes as well and is left to the server. A present that will be
    // turned into Charin may be taken; only the remaining results are refused.
    if (check == RECEIVE_OK || check == RECEIVE_AS_CHARIN) return false;
    const char* message =
        check == RECEIVE_OVER_LIMIT
            ? "プレゼントを受け取れませんでした。"
            : "チャリンに換金されるプレゼントですが\nチャリンが所持上限のため\n受け取れませんでした。";
    AudioManager::getInstance()->playSe(SE_REFUSED);
    EnviromentUtils::showModalDialogWithMessageTitle("所持上限を超えています", message, nullptr, kPopupZ);
    return true;
}

HomeScene::Receipt HomeScene::takeOnePresent(int receiveId, const Json& reply) {
    // The row is kept, so the present stays in the list and can be asked for again.
    if (isSet(reply["ownLimitFlg"])) {
        AudioManager::getInstance()->playSe(SE_REFUSED);
        return {"プレゼントを受け取れませんでした"};
    }
    const ReceiveItemData* present = findRecord(presentMap_, receiveId);
    // When the present's master data is illegal, the exchange isn't mentioned and the player reads
    // the plain message.
    const bool becameCharin = isSet(reply["changeCoinFlg"]) && !(present && checkIllegalMasterData(*present));
    const char* message = becameCharin ? "プレゼントはチャリンに換金されました" : "プレゼントを受け取りました！";
    if (!present) return {message};
    SQLHandler::deleteReceiveBoxData(present);
    // The record can still be read after its row is gone, because the map holds it until
    // showPresents fills it again.
    return {message, checkPresentBoxDialogType(*present)};
}

// What has run out is the server's to say: this device's clock may be wrong.
HomeScene::Receipt HomeScene::takeAllPresents(const Json& reply) {
    const int64_t now = reply["nowDt"].int64_value();
    const bool hasOneRunOut =
        std::ranges::any_of(presentMap_, [=](const auto& present) { return present.second->getLimitDt() <= now; });
    // The first reason that fits is told: with a present that has run out and another over the
    // limit, the player hears only of the period. A limit equal to the server's time already
    // counts as run out.
    if (hasOneRunOut) return {"受取期間内のアイテムだけを\n受け取りました"};
    if (isSet(reply["ownLimitFlg"])) return {"これ以上受け取れないアイテムは、\n一括受け取りできませんでした"};
    return {"すべてのアイテムを受け取りました"};
}

PRESENTBOX_DIALOG_TYPE HomeScene::checkPresentBoxDialogType(const ReceiveItemData& present) const {
    const int type = present.getItemType();
    if (type == rules::kCard) return PRESENTBOX_DIALOG_TO_COLLECTION;
    const bool isForCaravan = type == rules::kTenant || type == rules::kDeco;
    // Tenants and decorations point to the caravan only for a player who had not done
    // STEP_FIRST_VISITORS when the scene was entered.
    return isForCaravan && tutorialStep_ < STEP_FIRST_VISITORS ? PRESENTBOX_DIALOG_TO_CARAVAN : PRESENTBOX_DIALOG_OK;
}
