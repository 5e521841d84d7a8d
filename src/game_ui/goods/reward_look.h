#pragma once

#include "engine/base/types.h"

#include <string>

class Node;
class Sprite;

// What a thing that the player gets looks like and is called, by its `rules::ItemType` and id. Cards,
// tenants, decorations and items have their own picture and name. A thing without a record has a null
// picture and an empty name.
namespace RewardLook {

// In the gacha and after an ending: charin and gems are a coin and a gem; keys and all else have no look.
Sprite* createPrizePicture(int itemType, int itemId);
std::string getPrizeName(int itemType, int itemId);

// On stamp sheets and in the present box: charin, gems, keys and all else look like the item of that id.
Sprite* createPresentPicture(int itemType, int itemId);
std::string getPresentName(int itemType, int itemId);

const char* getUnit(int itemType); // "枚" for charin, else "個"

// Scales a picture down into the box, never up. Takes null, and an empty picture.
void fitInto(Node* picture, Size box);
float getFittingScale(const Node* picture, Size box); // the scale that this gives it

} // namespace RewardLook
