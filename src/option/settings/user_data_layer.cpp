/*
 * Fills a page with four amounts and the user id. init loads the layout, makes the amount labels
 * empty and lets updateDia write them, so the same path serves the first showing and each later
 * refresh. The amounts are asked for anew each time and not kept here.
 */
#include "option/settings/user_data_layer.h"

#include "engine/node/label.h"
#include "manager/item_manager.h"
#include "option/page_change.h"
#include "resource/native_bridge.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

namespace {

std::string getJemPaiedCnt() { return EnviromentUtils::format3digitNumber(ItemManager::getInstance()->getJem(true)); }
std::string getJemFreeCnt() { return EnviromentUtils::format3digitNumber(ItemManager::getInstance()->getJem(false)); }
std::string getCarinPaiedCnt() { return EnviromentUtils::format3digitNumber(UserData::getInstance()->getCoinCharge()); }
std::string getCarinFreeCnt() { return EnviromentUtils::format3digitNumber(UserData::getInstance()->getCoinFree()); }
// Not grouped like the amounts; the label and the clipboard both take it from here, so what is
// copied is what is shown.
std::string getUserId() { return std::to_string(UserData::getInstance()->getUserId()); }

} // namespace

bool UserDataLayer::init() {
    if (!PageLayer::init("image/ui/UserData/UserData.xml")) return false;
    // Anchored at the right, so the amounts end at x 510 and longer ones grow to the left.
    const auto addAmount = [this](float y) { return addLabel("", 30, kTextColor, Anchor::kTopRight, Vec2(510, y)); };
    paidGems_ = addAmount(870);
    freeGems_ = addAmount(780);
    paidCharin_ = addAmount(590);
    freeCharin_ = addAmount(500);
    // Needs all four labels, so it comes after the last of them is made.
    updateDia();
    addLabel("※チャリンとジェムは無料分から先に消費されます。", 20, kTextColor, Anchor::kTop, Vec2(320, 426));
    addLabel(getUserId(), 38, kTextColor, Anchor::kTopRight, Vec2(395, 223));
    addButton("b_copy_set", BUTTON_OPEN, [this] { onCopyClicked(); });
    addButton("b_modoru_s_set", BUTTON_CLOSE, [this] { onCloseClicked(); });
    return true;
}

void UserDataLayer::updateDia() {
    paidGems_->setString(getJemPaiedCnt());
    freeGems_->setString(getJemFreeCnt());
    paidCharin_->setString(getCarinPaiedCnt());
    freeCharin_->setString(getCarinFreeCnt());
}

void UserDataLayer::onCopyClicked() {
    platform::NativeBridge::copyClipBoard(getUserId());
    EnviromentUtils::showModalDialogWithMessage("ユーザーIDをコピーしました。", nullptr, 0);
}

void UserDataLayer::onCloseClicked() { closePage(this); }
