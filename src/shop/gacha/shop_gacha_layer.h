#pragma once

#include "shop/shop_ui_layer.h"

// The gachas, one board at a time, turned by arrow or swipe. The page asks the scene, whose master it shows,
// for a gacha's contents and for the draw.
class ShopGachaLayer : public ShopBaseLayer {
public:
    // With an id that is 0 or unknown it opens on the first.
    static ShopGachaLayer* create(const RecordMap<GachaInfo>* gachas, int gachaId) {
        return createObject<ShopGachaLayer>(gachas, gachaId);
    }
    virtual bool init(const RecordMap<GachaInfo>* gachas, int gachaId);
    using ShopBaseLayer::init;

    void refresh() override;
    void showGachaDetail(int gachaId);                                  // 0: the present one
    static bool doesOpen(GachaInfo* gacha) { return gacha != nullptr; } // no gacha has closing hours

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;

private:
    void checkAvailableGachaIdList(const RecordMap<GachaInfo>& gachas);
    void createMenuItems();
    void addDelayedButton(const char* name, BUTTON_TYPE type, std::function<void()> action);
    int gachaIdToIndex(int gachaId) const;
    GachaInfo* getGacha() const; // null when there is none at all

    void setGachaInfo(NodeHandle panel, GachaInfo* gacha, bool complete);
    void createBoardSprite(NodeHandle panel, GachaInfo* gacha);
    Node* getBoard() const;
    void changeGachaIndex(int step);
    void onLeftBtnClicked();
    void onRightBtnClicked();
    void turnByArrow(int step);
    void onNakamiBtnClicked();
    void onMawasuBtnClicked();
    void onCloseBtnClicked();

    RecordList<GachaInfo> gachas_;
    int index_ = 0;
    RefPtr<Touch> swipe_;
};
