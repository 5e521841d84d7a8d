/*
 * Gives the map's layers a centred picture that is never null, and lets them attach nodes to, or
 * measure, a holder that may be missing.
 */
#include "map/map_drawing.h"

#include "resource/cpk_manager.h"
#include "ui/enviroment_utils.h"

Sprite* makePicture(const std::string& file) {
    Sprite* picture = file.empty() ? nullptr : XSprite::create(file);
    if (!picture) {
        picture = Sprite::create();
        // An empty sprite has no size of its own, and callers may measure the picture.
        picture->setContentSize(EnviromentUtils::getVisibleSize());
    }
    picture->setAnchorPoint(Anchor::kMiddle);
    picture->setPosition(kScreenMiddle);
    return picture;
}

void putOn(Node* holder, Node* node) {
    static constexpr int kInFront = 10;
    if (holder) holder->addChild(node, kInFront);
}

Size sizeOf(const Node* holder) { return holder ? holder->getContentSize() : Size(); }
