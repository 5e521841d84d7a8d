#pragma once

#include "chart/chart_ui_layer.h"
#include "data/records/chara.h"
#include "engine/node/shapes.h"
#include "game_ui/visitor_icon.h"

#include <functional>

// How many of a character's missions are cleared: the mascot walks along the bar towards him. It fills by
// itself; after its updates were stopped, `scheduleUpdate` lets it go on.
class ChartStatusBar : public ChartUILayer {
public:
    // Without a view there are no figures.
    static ChartStatusBar* create(int percent, CharaViewInfo* view) {
        return createObject<ChartStatusBar>(percent, view);
    }
    bool init(int percent, CharaViewInfo* view);
    using ChartUILayer::init;

    virtual int getMissionAchievementPer() const { return percent_; }
    virtual void setMissionAchievementPer(int percent) { percent_ = percent; }
    void setEndCallback(std::function<void()> callback) { onFilled_ = std::move(callback); }

    void update(float dt) override;
    void onExit() override;

protected:
    void resetUi() override;

private:
    Node* getTrack() const { return mainNode_->getCCNode("parts_shinryaku_zero"); }
    void arrive();
    void celebrate();

    int percent_ = 0;
    RefPtr<CharaViewInfo> view_;
    RefPtr<ProgressTimer> bar_;
    RefPtr<VisitorIcon> walker_, character_;
    RefPtr<Node> effect_;
    std::function<void()> onFilled_;
};
