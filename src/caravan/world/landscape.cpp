/*
 * Builds the scenery from pictures chosen by the background ids of the caravan's current position.
 * The sky is one strip repeated across the screen, and the ground is a grid of tiles cut from one
 * picture, with the horizon laid over its upper edge. Both layers are drawn once, in init.
 */
#include "caravan/world/landscape.h"

#include "caravan/common.h"
#include "caravan/world/living_details.h"
#include "game_ui/caravan_image_sprite.h"

#include <cmath>

using namespace Caravan;

namespace {

enum BackgroundType { kHorizon = 1, kGroundTile = 3, kSky = 4 };

constexpr float kHorizonY = 530;

int backgroundId(BackgroundType type) {
    const CaravanPositionInfo* position = findRecord(caravan()->getCurrentCaravanPositionMap(), type);
    // A position without an entry for this type gets background 1.
    return position ? position->getBackgroundId() : 1;
}

constexpr float kTileSize = 99;

Sprite* createPiece(const std::string& name, float x, float y) {
    Sprite* piece = CaravanImageSprite::create(name);
    piece->setAnchorPoint(Anchor::kBottomLeft);
    piece->setPosition(x, y);
    return piece;
}

// Tiles that lie side by side in the picture do so on the ground. A small picture repeats.
Sprite* createTile(const std::string& name, int column, int rowFromTop, float y) {
    Sprite* tile = createPiece(name, column * kTileSize, y);
    // Without a texture there is no picture size to take the remainder by.
    if (!tile->getTexture()) return tile;
    const Size picture = tile->getContentSize();
    // The remainder makes the picture repeat: if it is 198 wide, column 3 starts at 297 and shows
    // the part from 99 on, as column 1 does.
    tile->setTextureRect(Rect(std::fmod(column * kTileSize, picture.width),
                              std::fmod(rowFromTop * kTileSize, picture.height), kTileSize, kTileSize));
    return tile;
}

} // namespace

bool CaravanBackGroundLayer::init() {
    constexpr int kStrips = 15, kStripWidth = 48;
    if (!Layer::init()) return false;
    const std::string name = formatText("ruvo_car_bg_s_%04d.png", backgroundId(kSky));
    // 15 strips of 48 points cover 720 points.
    for (int strip = 0; strip < kStrips; ++strip) addChild(createPiece(name, strip * kStripWidth, kHorizonY));
    return true;
}

bool CaravanGroundLayer::init() {
    if (!Layer::init()) return false;
    showTile();
    return true;
}

void CaravanGroundLayer::showTile() {
    constexpr int kTilesEachWay = 7;
    const std::string name = formatText("ruvo_car_bg_j_%04d.png", backgroundId(kGroundTile));
    Node* tiles = SpriteBatchNode::createWithTexture(CaravanImageSprite::create(name)->getTexture());
    for (int column = 0; column < kTilesEachWay; ++column) {
        for (int row = 0; row < kTilesEachWay; ++row) {
            // Rows count upwards on the screen but downwards in the picture. Row 0 lies at y = -99
            // and shows picture row 6; row 6 lies at 495 and shows picture row 0. Its top edge at
            // 594 is above the horizon's foot at 530, so the horizon needs the higher z.
            tiles->addChild(createTile(name, column, kTilesEachWay - 1 - row, (row - 1) * kTileSize));
        }
    }
    addChild(tiles, 1);

    const int horizonId = backgroundId(kHorizon);
    Sprite* horizon = createPiece(formatText("ruvo_car_bg_e_%04d.png", horizonId), 0, kHorizonY);
    LivingDetails::addTo(horizon, formatText("land_%d", horizonId));
    addChild(horizon, 2);
}
