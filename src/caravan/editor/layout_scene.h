#pragma once

#include "app/base_scene.h"
#include "caravan/layout_mode.h"
#include "data/records/caravan.h"
#include "resource/sprite_frame_cache_manager.h"
#include "rules/tutorial_step.h"
#include "ui/layers/spotlight.h"

#include <list>

class CaravanLayoutFrontDecoLayer;
class CaravanLayoutLayer;
class CaravanLayoutTenantLayer;
class CaravanLayoutUILayer;

// The layout editor: which tenant stands in which slot, and where the decorations stand. It shows either the
// list window or the caravan with a bar of buttons. What is changed stays in `CaravanManager`'s working
// arrangement until the server has confirmed it.
class CaravanLayoutScene : public BaseScene {
public:
    // `positionIndex` is the tenant's slot, or the decoration's index among the placed ones.
    static Scene* createScene(LAYOUT_MODE mode, int tenantId, int decoId, int positionIndex);
    static CaravanLayoutScene* create(LAYOUT_MODE mode, int tenantId, int decoId, int positionIndex) {
        return createObject<CaravanLayoutScene>(mode, tenantId, decoId, positionIndex);
    }
    CaravanLayoutScene();
    bool init(LAYOUT_MODE mode, int tenantId, int decoId, int positionIndex);
    using BaseScene::init;

    SCENE_TYPE getSceneType() const override { return SCENE_CARAVAN_LAYOUT; }

    // ---- asked for by the buttons and the list ---------------------------------------------------
    void showTenantList();
    void showDecoList();
    void closeLayoutLayer();
    void putDeco();
    void fixLayout();
    void cancelLayout();

    // The player has been to the list while placing decorations: cancelling leads back there, and closing the
    // list back to placing.
    FIELD(bool, ChangeDecoFLg)

private:
    enum Z { kWorldZ = 3, kButtonsZ = 4 };
    enum Tag { kListTag = 6, kDetailTag, kButtonsTag, kResultTag, kTutorialTag, kSpotlightTag };

    bool initMasterData() override;
    void initializeOnEnter() override;
    void createWorld(bool movesDeco);
    Node* addOverlay(float bottom, float top);
    void createCustomEventListeners() override;

    bool isListOpen() const { return layoutMode_ == LAYOUT_TENANT_LIST || layoutMode_ == LAYOUT_DECO_LIST; }
    void setLayoutMode(LAYOUT_MODE mode);
    void setLayoutLayerVisible(bool visible);
    void createMenuItems();
    CaravanLayoutUILayer* buttonBar() const;
    void setDecoSettingInfo();
    void showCaravanAgain();

    void showTenantDetail(int tenantId) override;
    void showDecoDetail(int decoId) override;
    void closeTenantDetail() override { closeDetail(); }
    void closeDecoDetail() override { closeDetail(); }
    void showDetail(Node* window);
    void closeDetail();

    void setTenant(int tenantId);
    void setDeco(int decoId, bool fromList);
    bool showSetDecoMaxDialog(int decoId);

    void callSetTenantAPI();
    void callSyncSetDecoAPI();
    void showSetTenantDialog();
    void showSetDecoDialog();
    void showResult(Node* dialog);
    void backToCaravan();

    void tutorialStepC07(int subStep);
    void tutorialStepC08(int subStep);
    void showLesson(TUTORIAL_STEP step, int subStep);
    void showExample(TUTORIAL_STEP step);
    void addClippingNode(const Spotlight::Hole& hole);

    std::list<HeldSheet> sheets_;
    RecordMap<CaravanTenantInfo> tenantMaster_;
    RecordMap<CaravanDecoInfo> decoMaster_;

    LAYOUT_MODE layoutMode_ = LAYOUT_TENANT_LIST;
    // What it was opened with.
    int tenantId_ = kNoTenant;
    int decoId_ = kNoDeco;
    int positionIndex_ = kNoPosition;

    // The tree holds these.
    CaravanLayoutTenantLayer* tenantLayer_ = nullptr;
    CaravanLayoutFrontDecoLayer* frontDecoLayer_ = nullptr;
    CaravanLayoutLayer* layoutLayer_ = nullptr;
    Node* tenantOverlay_ = nullptr;
    std::vector<Node*> decoOverlays_; // below and above the decorations
    Label* decoCountLabel_ = nullptr;
    Lifeline alive_;
};
