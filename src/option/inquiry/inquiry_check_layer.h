#pragma once

#include "option/inquiry/inquiry_base_layer.h"
#include "option/sdk_listener.h"
#include "ui/layers/overlays.h"

#include <string>

// The answers once more, to be corrected or sent.
class InquiryCheckLayer : public InquiryBaseLayer {
public:
    static InquiryCheckLayer* create() { return createObject<InquiryCheckLayer>(); }
    ~InquiryCheckLayer() override;
    bool init() override;

private:
    void addAnswers();
    void sendInquiry();
    void showOutcome(const std::string& message, bool wasSent);

    RefPtr<LoadingLayer> loadingLayer_; // until the publisher has answered
    SdkListener sdk_;
};
