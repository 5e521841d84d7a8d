#pragma once

#include "caravan/caravan_ui_layer.h"
#include "data/records/chara.h"
#include "data/records/visitor.h"

// Introduces a visitor who is collected for the first time, and offers their page of the visitor book.
class CaravanNewVisitorLayer : public CaravanUILayer {
public:
    // `look` may be null. Null without a visitor.
    static CaravanNewVisitorLayer* create(VisitorInfo* visitor, CharaViewInfo* look) {
        return createObject<CaravanNewVisitorLayer>(visitor, look);
    }
    bool init(VisitorInfo* visitor, CharaViewInfo* look);
    using CaravanUILayer::init;

private:
    void setVisitorInfo(NodeHandle panel);
    void onCloseBtnClicked();
    void onVisitorBookBtnClicked();

    RefPtr<VisitorInfo> visitor_;
    RefPtr<CharaViewInfo> look_;
};

// Opens the visitor's page over the caravan, which goes on when the page is closed.
void pushVisitorBook(int visitorId);
