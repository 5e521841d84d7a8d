#pragma once

#include "ui/layers/popup_layer.h"

// One reward of the ending. Sends "ending_end_memorial" when it has left; the scene removes it.
class EndingMemorialDialogLayer : public PopupLayer {
public:
    static EndingMemorialDialogLayer* create(int itemType, int itemId, int count, const std::string& message) {
        return createObject<EndingMemorialDialogLayer>(itemType, itemId, count, message);
    }
    bool init(int itemType, int itemId, int count, const std::string& message);
    using PopupLayer::init;

    // "チャリン 300枚 を獲得しました！"
    static std::string describeReward(const std::string& name, int count, int itemType);

private:
    Node* getRewardImage() const; // null for a kind without a picture
    void resetUiParts(NodeHandle state);
    void createButton();
    void onCloseBtnClicked();

    int itemType_ = 0;
    int itemId_ = 0;
    int count_ = 0;
    std::string message_;
};

// The last word: leads home, and after a LOVE ending also to the shop, where the epilogue can be bought once.
class EndingLeadDialogLayer : public PopupLayer {
public:
    static EndingLeadDialogLayer* create(int charaId, int endingType) {
        return createObject<EndingLeadDialogLayer>(charaId, endingType);
    }
    bool init(int charaId, int endingType);
    using PopupLayer::init;

private:
    void resetUiParts(NodeHandle state);
    void createButton();
    void onGoBackHomeBtnClicked();
    void onGoToShopBtnClicked();

    int charaId_ = 0;
    int endingType_ = 0;
};
