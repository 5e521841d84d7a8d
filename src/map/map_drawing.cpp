#include "map/map_drawing.h"

#include "resource/cpk_manager.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"

Label* makeLabel(const std::string& text, Vec2 position, const TextLook& look) {
    Label* label =
        DrawManager::getInstance()->createLabelWithTag(text, look.size, look.color, look.alignment, kFontFile);
    label->setAnchorPoint(look.anchor);
    label->setPosition(position);
    return label;
}

Sprite* makeSprite(const std::string& frame, Vec2 position, float scale, Vec2 anchor) {
    Sprite* sprite = frame.empty() ? nullptr : Sprite::createWithSpriteFrameName(frame);
    if (!sprite) sprite = Sprite::create();
    sprite->setAnchorPoint(anchor);
    sprite->setPosition(position);
    sprite->setScale(scale);
    sprite->setCascadeOpacityEnabled(true);
    return sprite;
}

Sprite* makePicture(const std::string& file) {
    Sprite* picture = file.empty() ? nullptr : XSprite::create(file);
    if (!picture) {
        picture = Sprite::create();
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
