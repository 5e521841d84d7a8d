/*
 * Shows the inquiry form and decides whether its answers may go on to the check page. The
 * questions live in a child list. Both buttons first have that list write its labels into the
 * shared InquiryInfoData, and confirming then judges the stored answers, not the labels.
 */
#include "option/inquiry/inquiry_layer.h"

#include "option/inquiry/inquiry_check_layer.h"
#include "option/inquiry/inquiry_data.h"
#include "option/inquiry/inquiry_list_view.h"
#include "option/page_change.h"

bool InquiryLayer::init() {
    if (!InquiryBaseLayer::init(FORM)) return false;
    for (const char* sample :
         {"title4_blanck", "panel_white", "panel_choice", "panel_m_white", "panel_white2", "parts_scrollbar"}) {
        mainNode_->setVisible(sample, false);
    }
    addButton("b_cancel_m_set", BUTTON_CANCEL, [this] { onCancelClicked(); });
    addButton("b_kakunin2_set", BUTTON_DECIDE, [this] { onConfirmClicked(); });

    list_ = InquiryListView::create();
    if (!list_) return false;
    list_->setPosition(40, 150);
    list_->setClipping(true);
    addChild(list_, 1);
    return true;
}

void InquiryLayer::onCancelClicked() {
    list_->saveInputData();
    closePage(this);
}

void InquiryLayer::onConfirmClicked() {
    list_->saveInputData();
    const InquiryInfoData* answers = InquiryInfoData::sharedInstance();
    // The checks run in this order and the first that fails ends the method, so the player hears
    // of one fault at a time.
    if (!checkRequiredInput()) return popRequiredDialog();
    if (checkPreinqidError(answers->getPreinqid())) return showPreinqidErrorDialog();
    if (checkMailAddressError(answers->getMailAddress())) return showMailAddressErrorDialog();
    giveWayTo(InquiryCheckLayer::create(), kTopZ);
}
