#include "title/title_dialog.h"

#include "platform/settings.h"
#include "resource/hosts.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"
#include "ui/screens.h"

namespace {
constexpr const char* kSheet = "image/ui/title.plist";
}

TitleDialogBase::TitleDialogBase() { SpriteFrameCacheManager::getInstance()->addSpriteFramesWithFile(kSheet); }
TitleDialogBase::~TitleDialogBase() { SpriteFrameCacheManager::getInstance()->removeSpriteFramesFromFile(kSheet); }

bool TitleDialogBase::init(TITLE_DIALOG_TYPE) { return PopupLayer::init("image/ui/Title/TitleDialog1.xml"); }

bool TitleDialog1::init(Answer answer) {
    if (!TitleDialogBase::init(TITLE_DIALOG_TERMS)) return false;
    answer_ = std::move(answer);
    Menu* menu = createMenu();
    const auto addButton = [&](const char* name, int clickType, void (TitleDialog1::*clicked)(Ref*)) {
        mainNode_->makeButton(name, menu,
                              createMenuCallBack(
                                  clickType, [this, clicked](Ref* sender) { (this->*clicked)(sender); }, true),
                              false);
    };
    addButton("b_riyoukiyaku_set", 2, &TitleDialog1::onShowTermsClicked);
    addButton("b_kaisi_set", 1, &TitleDialog1::onConTermsClicked);
    addButton("b_tojiru_l_set", 10, &TitleDialog1::onCloseClicked);
    addLabel("「ZELKORA」をプレイするには\n「利用規約」の内容をご確認の上、\n「同意して開始」を押してください。", 26,
             kTextColor, Vec2(0.5f, 0), Vec2(320, 586), 45);
    return true;
}

void TitleDialog1::onShowTermsClicked(Ref*) {
    Node* terms = screens().help(hosts().help + "/tovaril/help/terms.html", 0);
    EnviromentUtils::transitionLayer(this, nullptr, terms, terms->getLocalZOrder(), true, true, 0, 0.5f, nullptr);
}

void TitleDialog1::onConTermsClicked(Ref*) {
    Settings::get().setBool("agreement", true);
    leave(true);
}

void TitleDialog1::onCloseClicked(Ref*) { leave(false); }

void TitleDialog1::leave(bool agreed) {
    fadeOut([this, agreed] {
        const RefPtr<TitleDialog1> self = this;
        if (answer_) answer_(agreed);
        removeFromParent();
    });
}
