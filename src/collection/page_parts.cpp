#include "collection/page_parts.h"

#include "animation/game/flash_effect.h"
#include "engine/engine.h"
#include "manager/stage.h"
#include "ui/draw_manager.h"

#include <algorithm>
#include <cmath>

namespace PageParts {

namespace {

template <class T>
T* place(Node* parent, T* node, Vec2 anchor, Vec2 position) {
    if (!node) return nullptr;
    node->setAnchorPoint(anchor);
    node->setPosition(position);
    if (parent) parent->addChild(node);
    return node;
}

TextHAlignment alignmentOf(Vec2 anchor) {
    if (anchor.x == kLeft.x) return TextHAlignment::LEFT;
    return anchor.x == kRight.x ? TextHAlignment::RIGHT : TextHAlignment::CENTER;
}

} // namespace

Label* addLabel(Node* parent, const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position) {
    Label* label = DrawManager::getInstance()->createLabelWithTag(text, size, color, alignmentOf(anchor), kFontFile);
    return place(parent, label, anchor, position);
}

Sprite* addPicture(Node* parent, const std::string& frame, Vec2 anchor, Vec2 position) {
    return place(parent, Sprite::createWithSpriteFrameName(frame), anchor, position);
}

Node* addNewBadge(Node* parent, Vec2 position) {
    Node* badge = place(parent, FlashEffect::create(kNewBadge), kBottomLeft, position);
    badge->setLocalZOrder(1);
    badge->setName("new_badge");
    return badge;
}

// It lies across the row's frame, so it gets a rim.
void addRowScore(Node* row, const std::string& text, float x) {
    Label* score = addLabel(row, text, 35, kWhite, kBottomRight, Vec2(x, -15));
    score->setTextColor(Color4B(kPink.r, kPink.g, kPink.b, 255));
    score->enableOutline(Color4B(255, 255, 255, 255), 4);
}

void fillHeader(Node* strip, const std::string& title, const std::string& score) {
    constexpr float kTextSize = 30, kMargin = 15;
    if (!strip) return;
    const Size size = strip->getContentSize();
    const float top = size.height - (size.height - kTextSize) / 2;
    addLabel(strip, title, kTextSize, kWhite, kTopLeft, Vec2(kMargin, top));
    if (!score.empty()) addLabel(strip, score, kTextSize, kWhite, kTopRight, Vec2(size.width - kMargin, top));
}

void scaleToBox(Node* picture, Size box) {
    const Size size = picture ? picture->getContentSize() : Size();
    if (size.width <= 0 || size.height <= 0) return;
    picture->setScale(std::min(box.width / size.width, box.height / size.height));
}

int percentOf(int part, int whole) { return whole > 0 ? static_cast<int>(std::lround(100.0 * part / whole)) : 0; }

void runAfter(Node* node, float seconds, std::function<void()> function) {
    node->runAction(Sequence::create(DelayTime::create(seconds), CallFunc::create(std::move(function))));
}

void dispatchAfter(Node* node, float seconds, const char* event) {
    runAfter(node, seconds, [event] { Stage::dispatch(event); });
}

void dispatchAfter(Node* node, float seconds, const char* event, int value) {
    runAfter(node, seconds, [event, value] { Stage::dispatch(event, value); });
}

int numberOf(const EventCustom* event) { return static_cast<const Value*>(event->getUserData())->asInt(); }

} // namespace PageParts
