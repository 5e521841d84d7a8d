#pragma once

#include "option/inquiry/inquiry_base_layer.h"
#include "option/inquiry/inquiry_list_view.h"

// The form. It begins with the answers given before, and keeps its own whichever way it is left.
class InquiryLayer : public InquiryBaseLayer {
public:
    static InquiryLayer* create() { return createObject<InquiryLayer>(); }
    bool init() override;

private:
    void onCancelClicked();
    void onConfirmClicked();

    RefPtr<InquiryListView> list_;
};
