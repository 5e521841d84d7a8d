#pragma once

#include "engine/node/sprite.h"

#include <string>
#include <vector>

// A panel made of a grid of sprites, row 0 on top. With an odd number of columns the middle ones stretch to the
// content size, and so do the rows. Nothing is laid out while a cell is empty; cells outside the grid are ignored.
class CombineSprite : public Node {
public:
    static constexpr int kLargestGrid = 127; // columns or rows

    // Null for a grid that can't be.
    static CombineSprite* create(int columns, int rows) { return createObject<CombineSprite>(columns, rows); }
    static CombineSprite* createWithSize(int columns, int rows, Size size);
    bool init(int columns, int rows) { return initWithNormal(columns, rows); }
    using Node::init;
    bool initWithNormal(int columns, int rows);
    bool initWithSize(int columns, int rows, Size size);

    void setSprite(int column, int row, Sprite* sprite, bool flipX = false, bool flipY = false);
    void setSprite(int column, int row, const std::string& image, bool flipX = false, bool flipY = false);
    void setSpriteEnd(); // lays out; a panel without a size takes that of its cells
    Sprite* getGridSprite(int column, int row) const;
    void setGridFlip(int column, int row, bool flipX, bool flipY);

    void setContentSize(Size size) override;
    void setOpacity(uint8_t opacity) override;

private:
    bool hasCell(int column, int row) const { return column >= 0 && column < columns_ && row >= 0 && row < rows_; }
    bool isComplete() const;
    Size sizeOf(int column, int row) const { return getGridSprite(column, row)->getContentSize(); }
    Size measure() const;
    void layOut();

    int columns_ = 0;
    int rows_ = 0;
    std::vector<RefPtr<Sprite>> cells_; // row by row
};
