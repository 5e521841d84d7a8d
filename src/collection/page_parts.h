#pragma once

#include "resource/event.h"
#include "ui/placing.h"

#include <string>

// The small things that the collection's pages and rows are made of. Each is added to its parent, which
// may be null when a layout lacks the node.
namespace PageParts {

inline constexpr const char* kHeaderText = "コレクション";

Node* addNewBadge(Node* parent, Vec2 position);

// The pink figure on the lower edge of a row.
void addRowScore(Node* row, const std::string& text);
// A page's title on the left of its strip, and a figure, unless that is empty, on the right.
void fillHeader(Node* strip, const std::string& title, const std::string& score);

void scaleToBox(Node* picture, Size box); // up or down; takes null, and an empty picture
int percentOf(int part, int whole);       // rounded; 0 of nothing

// On the node's own time: dropped when the node is removed.
void dispatchAfter(Node* node, float seconds, const Events::Event<>& event);
void dispatchAfter(Node* node, float seconds, const Events::Event<int>& event, int value);

} // namespace PageParts
