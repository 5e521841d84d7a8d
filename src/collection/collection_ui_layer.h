#pragma once

#include "ui/layers/base_layer.h"

// A page of the collection or of the visitor book: plays the layout of its kind.
class CollectionUILayer : public BaseLayer {
public:
    enum COLLECTION_SCENE_TYPE {
        TOP = 0,
        REPLAY = 1,
        REPLAY_MAP = 2,
        REPLAY_ENDING = 3,
        REPLAY_CARD_LIST = 4,
        STILL = 5,
        STILL_THUMBNAIL = 6,
        VISITOR = 7,
        VISITOR_DETAIL = 8,
        FAN_BONUS_LIST = 9,
        SEND_LETTER = 10,
    };

    static CollectionUILayer* create(COLLECTION_SCENE_TYPE type) { return createObject<CollectionUILayer>(type); }
    bool init(COLLECTION_SCENE_TYPE type);
    using BaseLayer::init;

    static std::string getLayoutFile(COLLECTION_SCENE_TYPE type);

protected:
    static constexpr const char* kBackButton = "b_modoru_s_set";

    // A child of the main node whose click blocks all touches, until the next layer has entered.
    void addBlockingButton(const std::string& name, BUTTON_TYPE type, std::function<void()> clicked);
    Handler createBlockingCallback(BUTTON_TYPE type, std::function<void()> clicked);
};
