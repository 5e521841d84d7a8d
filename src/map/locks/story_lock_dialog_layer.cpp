/*
 * Takes the player from a lock to its opening by one of several payments. A button picks the way,
 * confirm asks and checks the gems, a send method calls the server, and the reply leads to a
 * message or result whose button runs the closing action. That action dispatches kMapShowTopUnlock
 * and removes the dialog. Since an earlier payment may have gone through without its answer
 * arriving, isMet can lead straight to the message.
 */
#include "map/locks/story_lock_dialog_layer.h"

#include "chart/missions/mission_price.h"
#include "data/sql_handler.h"
#include "game_ui/love_ruvo/change_love_ruvo_result_layer.h"
#include "game_ui/screen_request.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/locks/confirm_clear_lock_dialog.h"
#include "map/map_children.h"
#include "net/requests.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"

using json11::Json;
using StoryLock::Kind;

namespace {

constexpr int kUnchanged = ConfirmClearLockDialog::kUnchanged;
constexpr int kShadePercent = 40;

void tellNotOnSale() { Stage::dispatch(Events::kCommonMessageDialog, "現在、購入できません。"); }

// The dialog's button waits for the banners of the missions that the key has cleared.
void announceClearedMissions(Dialog* dialog) {
    static constexpr const char* kButton = "b_kau_set";
    const std::list<int> missionIds = ChartManager::getInstance()->checkClearMissionIds({rules::kBalloonCast});
    if (missionIds.empty()) return;
    // The button is shut only when there are missions to show. The inner RefPtr keeps the dialog
    // alive until the effect calls back, whereas the outer lambda holds a plain pointer because
    // the dialog itself keeps that callback.
    dialog->setButtonEnabled(kButton, false);
    dialog->setAppearEndCallback([dialog, missionIds] {
        ChartManager::getInstance()->beginPlayMissionClearEffect(
            missionIds, [dialog = RefPtr(dialog)] { dialog->setButtonEnabled(kButton, true); });
    });
}

} // namespace

ShopItemInfo* StoryLockDialogLayer::getKeyOffer() const {
    return ItemManager::getInstance()->getShopItemInfo(lock_->getCondVal1());
}

MissionInfo* StoryLockDialogLayer::getMission() const {
    return ScenarioManager::getInstance()->getCurrentMissionInfo(story_->getStoryId());
}

// ---- choosing the way ---------------------------------------------------------------------------

void StoryLockDialogLayer::onChangeJemBtnLockClicked() {
    // The order matters: a lock already met must not be paid for again, and only a key lock can be
    // bought here, with a choice of prices if the story has a mission.
    if (StoryLock::isMet(story_->getStoryId())) showUnlocked(); // by something whose answer was lost
    else if (getLockKind() != Kind::KEY) showItemPicker();
    else if (getMission()) showMissionLockDialog();
    else createConfirmClearLockDialog(false, false);
}

void StoryLockDialogLayer::showMissionLockDialog() {
    MapDialogLayer2* dialog = create(DIALOG_MISSION_LOCK, story_);
    if (!dialog) return;
    const RefPtr<ShadeLayer> shade = ShadeLayer::create(kShadePercent, true);
    // Shade and dialog are siblings, so the No callback has to remove both. createCloseFunc runs
    // it too, once the mission is paid.
    dialog->setOnNoCallback([dialog, shade] {
        shade->removeFromParent();
        dialog->removeFromParent();
    });
    addChild(shade);
    addChild(dialog);
}

void StoryLockDialogLayer::showItemPicker() {
    // Without a positive value there is nothing to pick items for, so the dialog closes as if by
    // its close button.
    if (lock_->getCondVal2() <= 0) return onCloseBtnClicked();
    Stage::dispatch(getLockKind() == Kind::LOVE ? Events::kMapShowLoveUp : Events::kMapShowRuvoDown,
                    {lock_->getCondVal1(), getTargetValue()});
}

int StoryLockDialogLayer::getTargetValue() const {
    // For a bound of 30, kLess gives 29, kMore gives 31 and any other comparison 30 itself.
    switch (lock_->getCondVal3()) {
    case rules::kLess: return lock_->getCondVal2() - 1;
    case rules::kMore: return lock_->getCondVal2() + 1;
    default: return lock_->getCondVal2();
    }
}

void StoryLockDialogLayer::onChangeJemBtnLoveRuvoLockClicked() {
    const bool isLove = getLockKind() == Kind::LOVE;
    const int charaId = lock_->getCondVal1(), target = getTargetValue();
    // LOVE has to rise and RUVO to fall, so the sign makes both amounts positive: LOVE from 40 to
    // 50 and RUVO from 40 to 30 both give 10. Zero or less means that no points are missing.
    const int amount = (target - StoryLock::getCurrentValue(lock_)) * (isLove ? 1 : -1);
    if (amount <= 0) {
        if (StoryLock::isMet(story_->getStoryId())) showUnlocked();
        return;
    }
    const RefPtr<ShopItemInfo> offer =
        ItemManager::getInstance()->getDirectShopItemInfo(isLove ? rules::kLove : rules::kRuvo);
    if (!offer) return tellNotOnSale();

    const int gems = offer->getJemPrice() * amount;
    Dialog* question = ConfirmClearLockDialog::create(gems, isLove ? target : kUnchanged, isLove ? kUnchanged : target,
                                                      SQLHandler::getCharacterData(charaId), false, false);
    confirm(question, gems, [=, this] {
        sendBuyDirectItemAPI(offer->getShopId(), offer->getShopItemId(), amount, charaId,
                             isLove ? CHANGE_LOVE : CHANGE_RUVO, target);
    });
}

void StoryLockDialogLayer::createConfirmClearLockDialog(bool lockOnly, bool withMission) {
    if (!withMission && StoryLock::isMet(story_->getStoryId())) return showUnlocked(); // the mission's answer was lost
    const RefPtr<ShopItemInfo> key = getKeyOffer();
    const RefPtr<MissionInfo> mission = getMission();
    const rules::MissionPrice missionPrice = mission ? getMissionPrice({mission}) : rules::MissionPrice();
    // The key must be on offer even when the mission is bought. A pack of no keys is refused here,
    // before the division by its size.
    if (!key || key->getNum() <= 0 || (withMission && !(mission && missionPrice.isOnSale))) return tellNotOnSale();

    // Rounded up to whole packs: 5 keys in packs of 2 take 3 packs.
    const int packs = EnviromentUtils::iCeilDevide(lock_->getCondVal2(), key->getNum());
    const int gems = withMission ? missionPrice.total() : packs * key->getJemPrice();
    Dialog* question = ConfirmClearLockDialog::create(gems, kUnchanged, kUnchanged, nullptr, lockOnly, withMission);
    confirm(question, gems, [=, this] {
        if (withMission) sendClearMissionAPI(mission->getMissionId(), gems);
        else sendBuyKeyItemAPI(key->getShopId(), key->getShopItemId(), packs);
    });
}

void StoryLockDialogLayer::confirm(Dialog* question, int gems, Callback pay) {
    if (!question) return;
    // The question hangs on the parent and can outlive this dialog, hence the lifeline. The gems
    // are counted when Yes is pressed, so a balance that changed in the meantime is respected.
    question->buttonCallback = [this, gems, pay = std::move(pay), alive = alive_.watch()](Dialog::BUTTONTYPE button) {
        if (button != Dialog::YES_OK || !alive) return;
        if (ItemManager::getInstance()->getAllJem() >= gems) pay();
        else Stage::dispatch(Events::kJemShortageDialog);
    };
    getParent()->addChild(question, MapChild::kDialogZ);
}

// ---- paying -------------------------------------------------------------------------------------

void StoryLockDialogLayer::sendBuyKeyItemAPI(int shopId, int shopItemId, int count) {
    ScreenRequest(this, BuyItemAPI::create(shopId, shopItemId, count, 0)->keepNumber())
        .onReply([this](const Json&) { showUnlocked(); })
        .send();
}

void StoryLockDialogLayer::sendBuyDirectItemAPI(int shopId, int shopItemId, int count, int charaId, CHANGE_PARAM param,
                                                int target) {
    resultSheet_.emplace("image/ui/chart.plist"); // now: the result's frame has another large sheet to load
    ScreenRequest(this, BuyItemAPI::create(shopId, shopItemId, count, charaId)->keepNumber())
        .onReply([=, this](const Json&) { showChange(count, charaId, param, target); })
        .send();
}

void StoryLockDialogLayer::sendClearMissionAPI(int missionId, int gems) {
    ScreenRequest(this, ClearMissionAPI::create(missionId, gems))
        .onReply([this](const Json&) {
            // createCloseFunc rather than createUnlockFunc, so that the No callback also takes
            // away the shade behind the mission dialog.
            showSuccess("ロックを解除しました！\nミッションをクリアしました！", createCloseFunc());
        })
        .send();
}

// ---- paid ---------------------------------------------------------------------------------------

void StoryLockDialogLayer::showChange(int count, int charaId, CHANGE_PARAM param, int target) {
    AudioManager::getInstance()->playSe(SE_PURCHASE);
    const auto* chart = ChartManager::getInstance();
    // LOVE is limited from above and RUVO from below; the result layer is told whether the target
    // is that limit.
    const int limit = param == CHANGE_LOVE ? chart->getMaxLovePt(charaId) : chart->getMinRuvoPt(charaId);
    auto* result = ChangeLoveRuvoResultLayer::create(param, count, target, findLatestCharaView(charaId), nullptr,
                                                     limit == target, kUnchanged, true);
    // The points are already paid for, so without a result layer the unlocking still goes ahead.
    if (!result) return runAction(createUnlockFunc());
    result->setOnOkCallBack(createUnlockFunc());
    getParent()->addChild(result, MapChild::kDialogZ);
}

void StoryLockDialogLayer::showUnlocked() {
    AudioManager::getInstance()->playSe(SE_REWARD);
    showSuccess("ロックを解除しました！", createUnlockFunc());
}

void StoryLockDialogLayer::showSuccess(const std::string& message, CallFunc* close) {
    Dialog* dialog = Dialog::create(message, DIALOG_OK);
    if (!dialog) return runAction(close);
    dialog->setModalMode(true);
    // The action is autoreleased, so the RefPtr keeps it until the button is pressed.
    dialog->buttonCallback = [this, close = RefPtr(close)](Dialog::BUTTONTYPE) { runAction(close); };
    addChild(dialog, MapChild::kDialogZ);
    announceClearedMissions(dialog);
}

CallFunc* StoryLockDialogLayer::createUnlockFunc() {
    // showChange gives this action to a layer on the parent, which can outlive the dialog; hence
    // the lifeline.
    return CallFunc::create([this, alive = alive_.watch()] {
        if (!alive) return;
        // A handler of the event may remove the dialog, so self keeps it alive through the last
        // call.
        const RefPtr<Node> self = this;
        Stage::dispatch(Events::kMapShowTopUnlock);
        removeFromParent();
    });
}

CallFunc* StoryLockDialogLayer::createCloseFunc() {
    return CallFunc::create([this] {
        // onNo_ may already have removed the dialog, as the callback from showMissionLockDialog
        // does. self keeps it valid, and the removeFromParent below then does nothing.
        const RefPtr<Node> self = this;
        if (onNo_) onNo_();
        Stage::dispatch(Events::kMapShowTopUnlock);
        removeFromParent();
    });
}
