/*
 * Gives the inquiry pages their layouts, their error dialogs and the step from one page to the
 * next. The input checks and the clearing of input are passed on to the shared inquiry data.
 */
#include "option/inquiry/inquiry_base_layer.h"

#include "engine/engine.h"
#include "option/inquiry/inquiry_data.h"
#include "resource/audio_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/placing.h"

namespace {

void refuse(const char* message) {
    AudioManager::getInstance()->playSe(SE_REFUSED);
    EnviromentUtils::showModalDialogWithMessage(message, nullptr, InquiryBaseLayer::kTopZ);
}

} // namespace

bool InquiryBaseLayer::init(LAYER_TYPE type) {
    switch (type) {
    case CONSENT: return PageLayer::init("image/ui/Inquiry/InquiryConsent.xml");
    case FORM: return PageLayer::init("image/ui/Inquiry/Inquiry.xml");
    // The confirmation, and whatever else is passed.
    default: return PageLayer::init("image/ui/Inquiry/InquiryCheck.xml");
    }
}

void InquiryBaseLayer::giveWayTo(Node* nextPage, int zOrder) {
    // If the next page could not be made, the present one stays.
    if (!nextPage) return;
    Director::getInstance()->getRunningScene()->addChild(nextPage, zOrder);
    // Comes last, because it may release this page.
    removeFromParent();
}

bool InquiryBaseLayer::checkRequiredInput() { return InquiryInfoData::sharedInstance()->checkRequiredInput(); }
void InquiryBaseLayer::deleteInputData() { InquiryInfoData::deleteInstance(); }

void InquiryBaseLayer::popRequiredDialog() { refuse("必須項目を入力してください。"); }
void InquiryBaseLayer::showPreinqidErrorDialog() { refuse("お問い合わせ番号に誤りがあります。\nご確認ください。"); }
void InquiryBaseLayer::showMailAddressErrorDialog() { refuse("メールアドレスに誤りがあります。\nご確認ください。"); }

void InquiryBaseLayer::addRequiredMark(Label* title) {
    // The title's position is its upper left corner, so adding its width gives the place right
    // behind it. A title with another anchor would get its mark in the wrong place.
    const Vec2 behindTitle = title->getPosition() + Vec2(title->getContentSize().width, 0);
    placeLabel(title->getParent(), "（必須）", 24, kPink, Anchor::kTopLeft, behindTitle);
}
