#pragma once

#include "chart/chart_ui_layer.h"
#include "data/records/story.h"

// The ground of the chart, and the button for a word of advice from the heroine's mother.
class ChartTopUILayer : public ChartUILayer {
public:
    static ChartTopUILayer* create(RouteInfo* route) { return createObject<ChartTopUILayer>(route); }
    bool init(RouteInfo* route);
    using ChartUILayer::init;

    void setVisibleMamaSet(bool visible); // and the kingdoms, on which the portraits stand

protected:
    void createButton() override;

private:
    void onClickedMamaButton();

    HeldSheet topSheet_{"image/ui/chart_top.plist"};
    int routeId_ = 0;
};

// A portrait on the chart: a question mark until the character has appeared. Tapped, it asks for his page.
class ChartCharaIcon : public BaseLayer {
public:
    static ChartCharaIcon* create(int charaId) { return createObject<ChartCharaIcon>(charaId); }
    bool init(int charaId);
    using BaseLayer::init;

    void playWaitMotion();

private:
    const char* getPortraitName() const;
    void onCharaIconClicked();

    HeldSheet topSheet_{"image/ui/chart_top.plist"};
    int charaId_ = 0;
    int viewId_ = 0; // below 1: he hasn't appeared
};
