/*
 * Two child sprites show cuts of the same picture, and the fill level decides how many columns
 * each one shows. setSpriteFrame must come first, as it makes the sprites and remembers the uncut
 * rectangle; each later change of level, ends or side goes through setPercentage, which lays both
 * out again.
 */
#include "animation/game/node_percent_bar.h"

#include "engine/app/director.h"

#include <algorithm>

Sprite* NodePercentBar::addSprite(const std::string& name, Sprite* reference) {
    SpriteFrame* frame = Director::getInstance()->getFrameCache()->getSpriteFrameByName(name);
    Sprite* sprite = frame ? Sprite::createWithSpriteFrame(frame) : Sprite::create(name);
    if (!sprite) return nullptr;
    sprite->setAnchorPoint({0, 0});
    sprite->setColor(reference->getColor());
    sprite->setOpacity(reference->getOpacity());
    addChild(sprite);
    return sprite;
}

void NodePercentBar::setSpriteFrame(const std::string& name, Sprite* reference, float percentage, bool twoEnded) {
    if (!reference) return;
    removeAllChildren();
    twoEnded_ = twoEnded;
    left_ = addSprite(name, reference);
    right_ = addSprite(name, reference);
    if (left_) {
        // Kept because showColumns overwrites the sprite's own rectangle; each cut is counted from
        // this uncut one.
        frame_ = left_->getTextureRect();
        rotated_ = left_->isTextureRectRotated();
    }
    // setPercentage reads the width from the content size, so this has to come before it.
    setContentSize(reference->getTextureRect().size);
    setPercentage(percentage);
}

void NodePercentBar::setPercentage(float percentage) {
    percentage_ = percentage;
    if (!left_ || !right_) return;
    const float part = std::clamp(percentage, 0.f, 100.f) / 100;
    const float width = getContentSize().width;
    // With a width of 200, two ends and 25 percent, length is 25: the left sprite shows columns 0
    // to 25, the right one 175 to 200, placed at 25 so that they touch. Fixed to the right, they
    // stand at 150 and 175.
    const float length = (twoEnded_ ? width / 2 : width) * part;
    const float start = fixedRight_ ? width * (1 - part) : 0;

    showColumns(left_, 0, length);
    left_->setPosition(start, 0);
    right_->setVisible(twoEnded_);
    if (!twoEnded_) return;
    showColumns(right_, width - length, length);
    right_->setPosition(fixedRight_ ? width - length : length, 0);
}

// A picture that lies turned in its texture has its columns one below the other.
void NodePercentBar::showColumns(Sprite* sprite, float from, float width) {
    Rect part(frame_.origin, Size(width, getContentSize().height));
    (rotated_ ? part.origin.y : part.origin.x) += from;
    sprite->setTextureRect(part, rotated_, part.size);
}

void NodePercentBar::setIsRadiusBar(bool twoEnded) {
    twoEnded_ = twoEnded;
    setPercentage(percentage_);
}

void NodePercentBar::setFixedRight(bool fixedRight) {
    fixedRight_ = fixedRight;
    setPercentage(percentage_);
}

void NodePercentBar::updateSpriteParameter() {
    for (Sprite* sprite : {left_.get(), right_.get()}) {
        if (!sprite) continue;
        sprite->setColor(getColor());
        sprite->setOpacity(getOpacity());
    }
}
