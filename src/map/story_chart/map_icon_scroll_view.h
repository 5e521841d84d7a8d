#pragma once

#include "engine/control/scroll_view.h"

// The window on the story chart. It comes to rest sooner than the engine's own.
class MapIconScrollView : public ScrollView {
public:
    static MapIconScrollView* create(Size viewSize, Node* container = nullptr) {
        return createObject<MapIconScrollView>(viewSize, container);
    }
    bool initWithViewSize(Size viewSize, Node* container) { return init(viewSize, container); }

    void setInset(); // how far it may bounce, at the present zoom
    void onTouchEnded(Touch* touch, Event* event) override;

protected:
    void deaccelerateScrolling(float dt) override;
};
