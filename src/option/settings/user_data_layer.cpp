#include "option/settings/user_data_layer.h"

#include "engine/node/label.h"
#include "manager/item_manager.h"
#include "option/page_change.h"
#include "resource/native_bridge.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

namespace {
std::string getUserId() { return std::to_string(UserData::getInstance()->getUserId()); }
}

bool UserDataLayer::init() {
    if (!PageLayer::init("image/ui/UserData/UserData.xml")) return false;
    const auto addAmount = [this](float y) { return addLabel("", 30, kTextColor, Anchor::kTopRight, Vec2(510, y)); };
    paidGems_ = addAmount(870);
    freeGems_ = addAmount(780);
    paidCharin_ = addAmount(590);
    freeCharin_ = addAmount(500);
    updateDia();
    addLabel("※チャリンとジェムは無料分から先に消費されます。", 20, kTextColor, Anchor::kTop, Vec2(320, 426));
    addLabel(getUserId(), 38, kTextColor, Anchor::kTopRight, Vec2(395, 223));
    addButton("b_copy_set", BUTTON_OPEN, [this] { onCopyClicked(); });
    addButton("b_modoru_s_set", BUTTON_CLOSE, [this] { closePage(this); });
    return true;
}

void UserDataLayer::updateDia() {
    const auto show = [](Label* label, int amount) { label->setString(EnviromentUtils::format3digitNumber(amount)); };
    show(paidGems_, ItemManager::getInstance()->getJem(true));
    show(freeGems_, ItemManager::getInstance()->getJem(false));
    show(paidCharin_, UserData::getInstance()->getCoinCharge());
    show(freeCharin_, UserData::getInstance()->getCoinFree());
}

void UserDataLayer::onCopyClicked() {
    platform::NativeBridge::copyClipBoard(getUserId());
    EnviromentUtils::showModalDialogWithMessage("ユーザーIDをコピーしました。", nullptr, 0);
}
