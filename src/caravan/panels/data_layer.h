#pragma once

#include "caravan/caravan_ui_layer.h"
#include "ui/list/base_list_view.h"

#include <string>
#include <vector>

// What the caravan's level and its decorations add to every visit, a line each.
class BoostListView : public BaseListView {
public:
    static BoostListView* create() { return createObject<BoostListView>(); }
    bool init() override;
    int getListItemCnt() override { return static_cast<int>(lines_.size()); }

    static std::vector<std::string> describeBoosts();

private:
    void createListItems() override;

    std::vector<std::string> lines_;
};

// The caravan's menu: its figures and boosts, and the ways to the layout editor, the visitor book and a fever.
class CaravanDataLayer : public CaravanUILayer {
public:
    static CaravanDataLayer* create() { return createObject<CaravanDataLayer>(); }
    bool init() override;

    void setLayoutBtnEnabled(bool enabled);
    void setBookBtnEnabled(bool enabled);
    void setFevertBtnEnabled(bool enabled);
    void setCloseBtnEnabled(bool enabled);

private:
    void setCaravanData(NodeHandle panel);
    void onLayoutBtnClicked();
    void onBookBtnClicked();
    void onFeverBtnClicked();
    void onCloseBtnClicked();
};
