#pragma once

#include "app/base_ui_controller.h"
#include "engine/engine.h"
#include "resource/event_names.h"
#include "ui/layers/overlays.h"
#include "ui/scene_type.h"

#include <concepts>
#include <functional>
#include <vector>

// The layer that every main screen derives from: bars, music, touch effects, and the messages and
// popups that anybody may ask the running screen for by an event (resource/event_names.h).
//
// From back to front: background 1, touch sound 2, footer bar 5, dialogs and popups 6, touch blocker 8,
// touch effects 9.
class BaseScene : public Layer {
public:
    enum Zorder { kBackZ = 1, kTouchSoundZ = 2, kBarZ = 5, kPopupZ = 6, kModalZ = 8, kTouchEffectZ = 9 };

    BaseScene();
    ~BaseScene() override;
    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;

    static int getCurrentSceneType() { return currentSceneType; }
    static BaseScene* getRunningBaseScene(); // null while another kind of scene runs

    void createShadeLayer(int zOrder, int percent);
    void removeShadeLayer();
    void setModalLayer(bool on) { touchBlocker_.set(on); }

    virtual SCENE_TYPE getSceneType() const { return SCENE_NONE; }
    virtual void createJemShopLayer();
    virtual bool initMasterData() { return true; }
    virtual void createCustomEventListeners(); // derived ones add theirs afterwards, with `listen`
    virtual void removeCustomEventListeners();
    virtual void initializeOnEnter(); // once, on the first entry

    virtual void showMessagePopup(const std::string& message);
    virtual void showMessagePopupWithTitle(const Events::Message& message);
    virtual void showErrorMessagePopup(const Events::Message& message);
    virtual void showJemBuyCheckPopup();
    virtual void showCharinBuyCheckPopup();
    virtual void dispatchCommonMenuRefresh();
    virtual void showTenantDetail(int tenantId) {}
    virtual void closeTenantDetail() {}
    virtual void showDecoDetail(int decoId) {}
    virtual void closeDecoDetail() {}
    virtual void showShopItemDetail(ShopItemInfo* shopItem);
    virtual void showShopItemCardDetail(ShopItemInfo* shopItem);
    virtual void closeShopItemDetail();
    virtual void showShopSpecialDetail(ShopItemInfo* shopItem);
    virtual void proceedTutorial(int step) {}
    virtual void enterBackground() {}
    virtual void enterForeground() {}

protected:
    // The handler, a function or a method of the scene, takes what the event carries, or nothing.
    template <class... Types, class Handler>
    void listen(const Events::Event<Types...>& event, Handler handler) {
        listeners_.emplace_back(Stage::listen(event, std::move(handler), listenerPriority_++, this));
    }
    template <class... Types, class Scene, class... Taken>
    void listen(const Events::Event<Types...>& event, void (Scene::*handler)(Taken...)) {
        listen(event, std::bind_front(handler, static_cast<Scene*>(this)));
    }
    // For what opens something: a screen that is covered or fading out hears every event too.
    template <class... Types, class Handler>
    void listenWhileRunning(const Events::Event<Types...>& event, Handler handler) {
        const auto isRunning = [this] { return Director::getInstance()->isInRunningScene(this); };
        if constexpr (std::invocable<const Handler&>) {
            listen(event, [=] {
                if (isRunning()) handler();
            });
        } else {
            listen(event, [=](const auto& carried) {
                if (isRunning()) handler(carried);
            });
        }
    }
    template <class... Types, class Scene, class... Taken>
    void listenWhileRunning(const Events::Event<Types...>& event, void (Scene::*handler)(Taken...)) {
        listenWhileRunning(event, std::bind_front(handler, static_cast<Scene*>(this)));
    }

    virtual void startMusic() const;

    RefPtr<BaseUIController> controller_;
    RefPtr<BaseTopUILayer> header_;
    RefPtr<BaseUnderUILayer> footer_;

private:
    void takeOverBars();
    void showShopPopup(Node* popup);

    static int currentSceneType;
    HeldSheet loadingSheet_{LoadingLayer::kSheet}; // ready for every request, which may go off in the middle of a swipe
    bool initialized_ = false;
    int listenerPriority_ = 1; // of the next listener
    TouchBlocker touchBlocker_{this, kModalZ};
    std::vector<RefPtr<EventListener>> listeners_;
};
