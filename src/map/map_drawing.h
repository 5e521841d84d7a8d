#pragma once

#include "ui/placing.h"

#include <string>

// How the map's layers put things on their layouts.

inline const Vec2 kScreenMiddle(320, 568);

Sprite* makePicture(const std::string& file); // in the middle of the screen; empty when the file is missing

// In front of what a layout's node shows. The node may be missing.
void putOn(Node* holder, Node* node);
Size sizeOf(const Node* holder);
