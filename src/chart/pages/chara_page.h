#pragma once

#include "chart/chart_ui_layer.h"
#include "data/records/chara.h"

// A page about one of the seven. Once two of them have appeared, a swipe or an arrow asks the scene for the
// neighbour's page, by `Events::kChartChangeCharaDetail`.
class CharaPage : public ChartUILayer {
public:
    int getCharaId() const { return chara_->getCharaId(); }
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;

protected:
    bool initPage(CHART_UI_TYPE type, CharaInfo* chara, CharaViewInfo* view, bool withFadeIn);
    const char* getFileCode() const; // in the names of his pictures
    const char* getFullName() const;
    void showName(NodeHandle parent) const; // in its "name_set"
    void showArrows(NodeHandle parent) const;
    void createArrowButtons(NodeHandle parent);

    RefPtr<CharaInfo> chara_;
    RefPtr<CharaViewInfo> view_;

private:
    enum Direction { kPrevious = -1, kNext = 1 };
    void turn(Direction direction);

    bool canTurn_ = false;
    float swipeStartX_ = 0;
};
