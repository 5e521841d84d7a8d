#pragma once

#include "option/inquiry/inquiry_base_layer.h"

class InquiryListView;

// The form. It begins with the answers given before, and keeps its own whichever way it is left.
class InquiryLayer : public InquiryBaseLayer {
public:
    // The questions that are answered from a sheet.
    enum SLECT_TYPE { INQUIRY_TYPE = 1, FREQUENCY, TIME_BAND, EXCHANGE_COUNT };

    static InquiryLayer* create() { return createObject<InquiryLayer>(); }
    bool init() override;

private:
    void onCancelClicked();
    void onConfirmClicked();

    InquiryListView* list_ = nullptr; // a child
};
