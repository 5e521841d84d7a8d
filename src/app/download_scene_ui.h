#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/base_layer.h"

#include <functional>

class Label;
class ProgressTimer;
class Sprite;

// The front of the download scene: dots for the pictures to leaf through, the progress, and at its end
// the button that starts the game.
class DownLoadSceneUI : public BaseLayer {
public:
    using PointChanged = std::function<void(int point, int value)>;

    // While the caller's flag is set, leafing rests.
    static DownLoadSceneUI* create(int, int pictureCount, PointChanged pointChanged, std::function<void()> gameStart,
                                   const bool* busy) {
        return createObject<DownLoadSceneUI>(pictureCount, std::move(pointChanged), std::move(gameStart), busy);
    }
    DownLoadSceneUI();
    ~DownLoadSceneUI() override;
    bool init(int pictureCount, PointChanged pointChanged, std::function<void()> gameStart, const bool* busy);
    using BaseLayer::init;

    void setNowGraphPoint(int point);
    void onGraphPointChange(int value); // tells which picture comes, and how
    int getGraphNum() const { return pictureCount_; }
    int getNowGraphPoint() const { return point_; }
    Vec2 getGraphPointPosition(int index) const;
    void updateDownLoadFile(float, float percent);
    void setGameStartBtnVisible(bool visible);

    void onLeftClicked(Ref* sender) { leaf(-1); }
    void onRightClicked(Ref* sender) { leaf(1); }
    void onGameStartBtnClicked(Ref* sender);

private:
    void leaf(int step);
    void addDots();
    void addProgress();

    HeldSheet sheet_{"image/ui/download.plist"};
    int pictureCount_ = 0;
    int point_ = 0;
    PointChanged pointChanged_;
    std::function<void()> gameStart_;
    const bool* busy_ = nullptr;
    RefPtr<Sprite> marker_, emptyBar_;
    RefPtr<Label> percent_;
    RefPtr<ProgressTimer> bar_;
};
