/*
 * Holds stateless helpers for the collection's pages, which place badges and labels, fit pictures,
 * work out percentages and send events after a delay.
 */
#include "collection/page_parts.h"

#include "animation/game/flash_effect.h"
#include "engine/engine.h"
#include "manager/stage.h"
#include "ui/run_after.h"

#include <algorithm>
#include <cmath>

namespace PageParts {

Node* addNewBadge(Node* parent, Vec2 position) {
    Node* badge = placePicture(parent, FlashEffect::create(kNewBadge), position, Anchor::kBottomLeft);
    // Lifts the badge above siblings that have the default order of 0.
    badge->setLocalZOrder(1);
    badge->setName("new_badge");
    return badge;
}

void addRowScore(Node* row, const std::string& text) {
    placeLabel(row, text, 35, kPink, Anchor::kBottomRight, Vec2(row->getContentSize().width - 24, 16));
}

void fillHeader(Node* strip, const std::string& title, const std::string& score) {
    constexpr float kTextSize = 30, kMargin = 15;
    if (!strip) return;
    const Size size = strip->getContentSize();
    // The labels hang from their top edge, so this centres them: a strip 60 high gives 60 - 15 =
    // 45, with 15 left above and below the text.
    const float top = size.height - (size.height - kTextSize) / 2;
    placeTaggedLabel(strip, title, kTextSize, kWhite, Anchor::kTopLeft, Vec2(kMargin, top));
    if (!score.empty())
        placeTaggedLabel(strip, score, kTextSize, kWhite, Anchor::kTopRight, Vec2(size.width - kMargin, top));
}

void scaleToBox(Node* picture, Size box) {
    // A null picture counts as size zero, so the next test catches it together with an empty one
    // and prevents a division by zero.
    const Size size = picture ? picture->getContentSize() : Size();
    if (size.width <= 0 || size.height <= 0) return;
    // The smaller ratio keeps the whole picture inside the box without distorting it.
    picture->setScale(std::min(box.width / size.width, box.height / size.height));
}

// 100.0 makes the division a floating one: 2 of 3 gives 67, where whole numbers would give 66.
int percentOf(int part, int whole) { return whole > 0 ? static_cast<int>(std::lround(100.0 * part / whole)) : 0; }

void dispatchAfter(Node* node, float seconds, const Events::Event<>& event) {
    // The event is captured by value, since the caller's reference may be gone when the time is
    // up.
    runAfter(node, seconds, [event] { Stage::dispatch(event); });
}

void dispatchAfter(Node* node, float seconds, const Events::Event<int>& event, int value) {
    runAfter(node, seconds, [event, value] { Stage::dispatch(event, value); });
}

} // namespace PageParts
