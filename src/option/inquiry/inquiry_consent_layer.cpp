/*
 * Connects the buttons of the consent page: one opens the privacy policy, one closes the page, and
 * one puts the inquiry form in its place.
 */
#include "option/inquiry/inquiry_consent_layer.h"

#include "engine/engine.h"
#include "option/help_layer.h"
#include "option/inquiry/inquiry_layer.h"
#include "option/page_change.h"
#include "resource/hosts.h"

bool InquiryConsentLayer::init() {
    if (!InquiryBaseLayer::init(CONSENT)) return false;
    addButton("txt_inquiry_p", BUTTON_SILENT, [this] { showPrivacyPolicy(); });
    addButton("b_modoru_set", BUTTON_CLOSE, [this] { closePage(this); });
    addButton("b_toi_set", BUTTON_DECIDE, [this] { giveWayTo(InquiryLayer::create(), 0); });
    return true;
}

void InquiryConsentLayer::showPrivacyPolicy() {
    HelpLayer* policy = HelpLayer::create(hosts().help + "/tovaril/help/privacy.html", 0);
    // The policy goes into the same parent at the same order, and this page is not given up for
    // it.
    openPage(getParent(), policy, getLocalZOrder(), kNoTag);
}
