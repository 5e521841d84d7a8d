/*
 * Assembles a panel from a grid of sprites and fits it to a content size. Cells are put one by one
 * into a list and become children; once the grid is full, `layOut` measures them, scales the
 * middle ones and places them. It runs on a change of the content size and on `setSpriteEnd`, so
 * replacing a cell does not by itself scale or place the new sprite.
 */
#include "adv/stage/combine_sprite.h"

#include "adv/adv_sprite_manager.h"

#include <algorithm>

namespace {

// The scale of one of `count` cells in a line, of which the first and the last keep their length, `fixed` together.
float scaleOf(int index, int count, float fixed, float natural, float wanted) {
    const bool stretches = count % 2 == 1 && index > 0 && index < count - 1;
    // Without a wanted size cells keep their own, and with no natural length between the ends the
    // division below would have no use or be by zero.
    if (!stretches || wanted <= 0 || natural <= fixed) return 1;
    // With ends of 40 together, a natural length of 100 and 160 wanted, the middle is scaled by
    // 120 / 60 = 2. A wanted length shorter than the ends gives 0 instead of a negative scale.
    return std::max(0.f, (wanted - fixed) / (natural - fixed));
}

} // namespace

CombineSprite* CombineSprite::createWithSize(int columns, int rows, Size size) {
    CombineSprite* panel = create(columns, rows);
    if (panel) panel->setContentSize(size);
    return panel;
}

bool CombineSprite::initWithNormal(int columns, int rows) {
    // Checked before anything changes, so a refused grid leaves the old one in place.
    if (std::min(columns, rows) < 1 || std::max(columns, rows) > kLargestGrid) return false;
    for (Sprite* cell : cells_) removeChild(cell);
    columns_ = columns;
    rows_ = rows;
    cells_.assign(columns * rows, nullptr);
    return true;
}

bool CombineSprite::initWithSize(int columns, int rows, Size size) {
    if (!initWithNormal(columns, rows)) return false;
    setContentSize(size);
    return true;
}

// ---- cells ----------------------------------------------------------------------------------------

void CombineSprite::setSprite(int column, int row, Sprite* sprite, bool flipX, bool flipY) {
    if (!sprite || !hasCell(column, row)) return;
    // The new sprite is in the list before the old one is removed, so `setGridFlip` below already
    // finds it.
    removeChild(std::exchange(cells_[row * columns_ + column], sprite));
    setGridFlip(column, row, flipX, flipY);
    addChild(sprite);
}

void CombineSprite::setSprite(int column, int row, const std::string& image, bool flipX, bool flipY) {
    setSprite(column, row, createSpriteFromFrameOrFile(image), flipX, flipY);
}

Sprite* CombineSprite::getGridSprite(int column, int row) const {
    return hasCell(column, row) ? cells_[row * columns_ + column].get() : nullptr;
}

void CombineSprite::setGridFlip(int column, int row, bool flipX, bool flipY) {
    Sprite* cell = getGridSprite(column, row);
    if (!cell) return;
    cell->setFlippedX(flipX);
    cell->setFlippedY(flipY);
}

bool CombineSprite::isComplete() const {
    // `all_of` holds for an empty list, so a panel without a grid has to be ruled out first.
    return !cells_.empty() && std::ranges::all_of(cells_, [](const Sprite* cell) { return cell != nullptr; });
}

void CombineSprite::setOpacity(uint8_t opacity) {
    Node::setOpacity(opacity);
    if (!isComplete()) return;
    for (Sprite* cell : cells_) cell->setOpacity(opacity);
}

// ---- layout ---------------------------------------------------------------------------------------

void CombineSprite::setSpriteEnd() {
    layOut();
    // One side of 0 is enough for both to be taken from the cells; `setContentSize` then lays out
    // again.
    if (isComplete() && (getContentSize().width == 0 || getContentSize().height == 0)) setContentSize(measure());
}

void CombineSprite::setContentSize(Size size) {
    Node::setContentSize(size);
    layOut();
}

// The widest row and the highest column, unstretched.
Size CombineSprite::measure() const {
    std::vector<float> widths(rows_), heights(columns_);
    for (int row = 0; row < rows_; ++row) {
        for (int column = 0; column < columns_; ++column) {
            widths[row] += sizeOf(column, row).width;
            heights[column] += sizeOf(column, row).height;
        }
    }
    return {std::ranges::max(widths), std::ranges::max(heights)};
}

void CombineSprite::layOut() {
    if (!isComplete()) return;
    const Size natural = measure(), wanted = getContentSize();
    std::vector<float> yOfColumn(columns_);
    // From the bottom row up, because y grows upwards; each column adds up its own height on the
    // way.
    for (int row = rows_ - 1; row >= 0; --row) {
        // A single column is counted twice here, which does no harm because `scaleOf` never
        // stretches it.
        const float fixedWidth = sizeOf(0, row).width + sizeOf(columns_ - 1, row).width;
        float x = 0;
        for (int column = 0; column < columns_; ++column) {
            const float fixedHeight = sizeOf(column, 0).height + sizeOf(column, rows_ - 1).height;
            Sprite* cell = getGridSprite(column, row);
            cell->setScale(scaleOf(column, columns_, fixedWidth, natural.width, wanted.width),
                           scaleOf(row, rows_, fixedHeight, natural.height, wanted.height));
            // With the anchor in the lower left corner, the scaled sizes simply add up to the next
            // position.
            cell->setAnchorPoint(Vec2());
            cell->setPosition(x, yOfColumn[column]);
            x += cell->getContentSize().width * cell->getScaleX();
            yOfColumn[column] += cell->getContentSize().height * cell->getScaleY();
        }
    }
}
