#pragma once

#include "chart/chart_ui_layer.h"
#include "engine/control/scroll_view.h"
#include "ui/list/base_list_view.h"

// A row of one of the chart's lists. A drag that begins on one of its buttons moves the list.
class ChartListRow : public ChartUILayer {
public:
    // Before the row can be touched.
    void setList(XScrollView* list) { buttons_->setScrollView(list); }

protected:
    bool initRow(CHART_UI_TYPE type) {
        setEnterFinishEnabled(false); // whether the screen may be touched is the page's affair
        menu_ = buttons_ = ScrollViewMenu::create(nullptr);
        return ChartUILayer::init(type, false);
    }

private:
    RefPtr<ScrollViewMenu> buttons_;
};

// Cuts a list off at the sides of its panel. The list scrolls by itself.
inline ScrollView* createListWindow(BaseListView* list, const Rect& place) {
    ScrollView* window = ScrollView::create(place.size);
    window->setContentSize(list->getContentSize());
    window->setAnchorPoint(Vec2(0, 0));
    window->setPosition(place.origin);
    window->setTouchEnabled(false);
    window->addChild(list);
    return window;
}
