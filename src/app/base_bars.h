#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/base_layer.h"
#include "ui/scene_type.h"

#include <functional>
#include <string>
#include <vector>

class Label;
class Sprite;

// A bar that every main screen shows.
class BaseUIBaseLayer : public BaseLayer {
public:
    virtual bool init(SCENE_TYPE sceneType);
    using BaseLayer::init;
    virtual void refresh() {}

protected:
    // A button that can't be used: it shows its lock.
    void lock(NodeHandle panel, const std::string& name);

    SCENE_TYPE sceneType_ = SCENE_NONE;
};

// The header: coins, gems, and the way to more of them.
class BaseTopUILayer : public BaseUIBaseLayer {
public:
    static BaseTopUILayer* create(SCENE_TYPE sceneType) { return createObject<BaseTopUILayer>(sceneType); }
    bool init(SCENE_TYPE sceneType) override;
    using BaseUIBaseLayer::init;
    void refresh() override;
    void setTutorialStep(int step);

    void onPlusJemBtnClicked(Ref* sender);
    void onPlusCharinBtnClicked(Ref* sender);

private:
    void addPlusButton(const char* name, Handler clicked);
    Label* addCounter(float x);
    NodeHandle buttonPanel() const;

    RefPtr<Label> charin_, jem_;
};

// The footer: the four main screens, caption or notices, and the ribbon of route and chapter.
class BaseUnderUILayer : public BaseUIBaseLayer {
public:
    static BaseUnderUILayer* create(SCENE_TYPE sceneType) { return createObject<BaseUnderUILayer>(sceneType); }
    bool init(SCENE_TYPE sceneType) override;
    using BaseUIBaseLayer::init;
    void refresh() override;
    virtual void setRouteVisible(int routeId, int chapterNo);
    void update(float dt) override;

    void setBackgroundVisible(bool visible);
    void setBottomPanelVisible(bool visible);
    void setHeaderNotice();
    void setHeaderText(const std::string& text);
    void setNoticeLabels(); // runs through the header, over and over
    void setBackButtonCallBack(std::function<void()> callback) { backButton_ = std::move(callback); }
    void setTutorialStep(int step);
    void setButtonEnabled(bool enabled);
    using BaseLayer::setButtonEnabled;

private:
    void makeMainButtons();
    void onHomeBtnClicked(Ref* sender);
    void onStoryBtnClicked(Ref* sender);
    void onCaravanBtnClicked(Ref* sender);
    void onShopBtnClicked(Ref* sender);
    // Reports first what the caravan has collected.
    void leaveFor(std::function<void()> goOn, Ref* button, float delay);
    void showHowToStartAgain();
    NodeHandle buttonPanel() const;

    RefPtr<Label> route_, caption_;
    RefPtr<Sprite> ribbon_;
    std::function<void()> backButton_;
    std::vector<RefPtr<Label>> notices_;
    float wrapTo_ = 0;
    float leftLimit_ = 0;
    std::vector<std::string> buttons_; // those that lead somewhere
};

// The moving background of the home screen and others.
class BaseBackLayer : public Layer {
public:
    static BaseBackLayer* create() { return createObject<BaseBackLayer>(); }
    bool init() override;

private:
    static constexpr const char* kSky = "image/bg/base/bg_home.png";
    HeldPicture sky_{kSky};
    HeldPicture cloud_{"image/bg/base/home_anime_batuparts.png"};
    HeldPicture balloon_{"image/bg/base/home_anime_batumatome.png"};
    ActorPtr actor_;
};
