#pragma once

#include "collection/collection_ui_layer.h"

// Pokkel sends the letter off; a tap jumps to its arrival. Then it sends "collection_send_letter_end"
// and removes itself.
class SendLetterLayer : public CollectionUILayer {
public:
    static SendLetterLayer* create() { return createObject<SendLetterLayer>(); }
    bool init() override;
    bool onTouchBegan(Touch* touch, Event* event) override;

private:
    void finish();
    void leave();

    bool finished_ = false;
};
