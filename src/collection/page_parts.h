#pragma once

#include "engine/base/types.h"
#include "ui/look.h"

#include <functional>
#include <string>

class EventCustom;
class Label;
class Node;
class Sprite;

// The small things that the collection's pages and rows are made of. Each is added to its parent, which
// may be null when a layout lacks the node.
namespace PageParts {

inline constexpr const char* kHeaderText = "コレクション";

inline constexpr Color3B kWhite{255, 255, 255};
inline constexpr Color3B kPink{247, 49, 112};

inline const Vec2 kTopLeft{0, 1}, kTop{0.5f, 1}, kTopRight{1, 1};
inline const Vec2 kLeft{0, 0.5f}, kMiddle{0.5f, 0.5f}, kRight{1, 0.5f};
inline const Vec2 kBottomLeft{0, 0}, kBottom{0.5f, 0}, kBottomRight{1, 0};

// Its lines are aligned to the anchor's side. The text may carry colours.
Label* addLabel(Node* parent, const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position);
// Null when there is no such frame.
Sprite* addPicture(Node* parent, const std::string& frame, Vec2 anchor, Vec2 position);
Node* addNewBadge(Node* parent, Vec2 position);

// The pink figure on the lower edge of a row, its right end at x.
void addRowScore(Node* row, const std::string& text, float x);
// A page's title on the left of its strip, and a figure, unless that is empty, on the right.
void fillHeader(Node* strip, const std::string& title, const std::string& score);

void scaleToBox(Node* picture, Size box); // up or down; takes null, and an empty picture
int percentOf(int part, int whole);       // rounded; 0 of nothing

// On the node's own time: dropped when the node is removed.
void runAfter(Node* node, float seconds, std::function<void()> function);
void dispatchAfter(Node* node, float seconds, const char* event);
void dispatchAfter(Node* node, float seconds, const char* event, int value);
int numberOf(const EventCustom* event); // the value that it was sent with

} // namespace PageParts
