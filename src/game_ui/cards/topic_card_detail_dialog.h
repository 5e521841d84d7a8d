#pragma once

#include "data/records/item.h"
#include "data/records/story.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/base_layer.h"
#include "ui/scene_type.h"

class SpriteFrame;

// One topic card, large, over a shade of its own. The player reads its story or cancels; the close-only
// form has a close button in their place. Either way it sends "show_card_detail_end" and removes
// itself. Screens add it at z 6.
class TopicCardDetailDialog : public BaseLayer {
public:
    // After the story the game returns to `backScene`, with `value`.
    static TopicCardDetailDialog* create(int cardId, bool closeStartsLocked, SCENE_TYPE backScene, bool closeOnly,
                                         int value) {
        return createObject<TopicCardDetailDialog>(cardId, closeStartsLocked, backScene, closeOnly, value);
    }
    bool init(int cardId, bool closeStartsLocked, SCENE_TYPE backScene, bool closeOnly, int value);
    using BaseLayer::init;

    void setCloseBtnEnabled(bool enabled);
    bool isRead() const { return isRead_; } // else it was only closed

    virtual TopicCardInfo* getCardInfo() const { return card_; }
    virtual void setCardInfo(TopicCardInfo* card) { card_ = card; }
    virtual StoryInfo* getStoryInfo() const { return story_; }
    virtual void setStoryInfo(StoryInfo* story) { story_ = story; }
    virtual void setCardSpriteFrame(SpriteFrame* frame);
    virtual SpriteFrame* getCardSpriteFrame();

private:
    void initCard();
    void initLabel();
    void initIcon();
    Sprite* getCardSprite() const;
    void offerClose(bool locked);
    void offerReadAndCancel();
    void addMotionlessButton(const char* name, BUTTON_TYPE type, Handler clicked);
    void onReadBtnClicked();
    void onCancelBtnClicked();
    void leave(std::function<void()> left);

    HeldSheet sheet_{"image/ui/shop.plist"};
    HeldSheet marksSheet_{"image/ui/card.plist"};
    HeldPicture blankCard_{"image/card/card_1.png"};
    int cardId_ = 0;
    SCENE_TYPE backScene_ = SCENE_NONE;
    int value_ = 0;
    bool isRead_ = false;
    RefPtr<TopicCardInfo> card_;
    RefPtr<StoryInfo> story_;
};
