#pragma once

#include "caravan/caravan_ui_layer.h"
#include "data/records/shop.h"

// Offers a fever for one milk; without milk, for the gems that one costs. "show_fever" says that it was paid for.
class CaravanFeverDialog : public CaravanUILayer {
public:
    static CaravanFeverDialog* create() { return createObject<CaravanFeverDialog>(); }
    bool init() override;

    void refresh(); // gems may have been bought over it
    void setCloseBtnEnabled(bool enabled);
    void onBuyJemBtnClicked();

private:
    bool hasMilk() const { return milkCount_ >= 1; }
    int jemPrice() const { return milkOffer_ ? milkOffer_->getJemPrice() : 0; }
    bool lacksJems() const;
    int countOwned() const; // of what it takes
    void setContent(NodeHandle panel);
    void onUseBtnClicked();
    void onCloseBtnClicked();

    std::vector<RefPtr<Label>> ownedLabels_, shortageLabels_; // one in each state of the panel
    int milkCount_ = 0;
    RefPtr<ShopItemInfo> milkOffer_; // only without milk, and while it is on sale
    bool tutorialPending_ = false;   // the mascot gives one
};
