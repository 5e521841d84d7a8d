#pragma once

#include "app/base_ui_controller.h"
#include "engine/engine.h"
#include "ui/layers/overlays.h"
#include "ui/scene_type.h"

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

    virtual void showMessagePopup(EventCustom* event);
    virtual void showMessagePopupWithTitle(EventCustom* event);
    virtual void showErrorMessagePopup(EventCustom* event);
    virtual void showJemBuyCheckPopup(EventCustom* event);
    virtual void showCharinBuyCheckPopup(EventCustom* event);
    virtual void dispatchCommonMenuRefresh(EventCustom* event);
    virtual void showTenantDetail(EventCustom* event) {}
    virtual void closeTenantDetail(EventCustom* event) {}
    virtual void showDecoDetail(EventCustom* event) {}
    virtual void closeDecoDetail(EventCustom* event) {}
    virtual void showShopItemDetail(EventCustom* event);
    virtual void showShopItemCardDetail(EventCustom* event);
    virtual void closeShopItemDetail(EventCustom* event);
    virtual void showShopSpecialDetail(EventCustom* event);
    virtual void proceedTutorial(EventCustom* event) {}
    virtual void enterBackground(EventCustom* event) {}
    virtual void enterForeground(EventCustom* event) {}

protected:
    void listen(const char* event, std::function<void(EventCustom*)> handler);
    // For what opens something: a screen that is covered or fading out hears every event too.
    void listenWhileRunning(const char* event, std::function<void(EventCustom*)> handler);

    RefPtr<BaseUIController> controller_;
    RefPtr<BaseTopUILayer> header_;
    RefPtr<BaseUnderUILayer> footer_;

private:
    void takeOverBars();
    void startMusic() const;
    void showShopPopup(Node* popup);

    static int currentSceneType;
    HeldSheet loadingSheet_{LoadingLayer::kSheet}; // ready for every request, which may go off in the middle of a swipe
    bool initialized_ = false;
    int listenerPriority_ = 1; // of the next listener
    TouchBlocker touchBlocker_{this, kModalZ};
    std::vector<RefPtr<EventListener>> listeners_;
};
