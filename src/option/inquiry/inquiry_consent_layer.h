#pragma once

#include "option/inquiry/inquiry_base_layer.h"

// Says what is done with the player's data, and leads to the privacy policy and to the form.
class InquiryConsentLayer : public InquiryBaseLayer {
public:
    static InquiryConsentLayer* create() { return createObject<InquiryConsentLayer>(); }
    bool init() override;

private:
    void showPrivacyPolicy();
};
