#pragma once

#include "home/presents/present_box_list.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/panel_layer.h"

// Holds the presents only while the box is open.
inline constexpr const char* kPresentTable = "receivebox_data";

// The window onto the presents that the server keeps for the player. They belong to the home scene, which fetches
// them, hands them out and takes the box away.
class PresentBoxLayer : public PanelLayer {
public:
    static PresentBoxLayer* create(const PresentMap* presents) { return createObject<PresentBoxLayer>(presents); }
    PresentBoxLayer();
    ~PresentBoxLayer() override;
    virtual bool init(const PresentMap* presents);
    using PanelLayer::init;

    void refresh(const PresentMap* presents); // stays where it was scrolled to

    virtual void onAllReceiveBtnClicked() { askForPresent(kAllPresents); }
    virtual void onCloseBtnClicked();

private:
    void showPresents();
    PresentBoxListView* createListView(NodeHandle panel);

    HeldSheet sheet_{"image/ui/present_box.plist"}, cards_{"image/ui/Card.plist"}, shop_{"image/ui/shop.plist"};
    const PresentMap* presents_ = nullptr;
    RefPtr<PresentBoxListView> listView_;
};
