/*
 * Keeps one window size and one resolution size for the whole program, and gives scripts thin
 * helpers to place and size nodes.
 */
#pragma once

#include "engine/node/node.h"

#include <cmath>

// The sizes of window and screen for scripts, and their way to place nodes: y counts downwards.
class CoordSystem {
public:
    static void setWindowSize(Size size) { windowSize_ = size; }
    static Size getWindowSize() { return windowSize_; }
    static void setResolutionSize(Size size) { resolutionSize_ = size; }
    static Size getResolutionSize() { return resolutionSize_; }
    // Both sides must reach their limit: 640 by 1136 passes, 1136 by 640 does not.
    static bool isHD() { return resolutionSize_.width >= 640 && resolutionSize_.height >= 960; }
    // A width of 600 gives 20 and one of 700 gives -30; fractions are cut towards zero.
    static float getUIOriginPosX() { return std::trunc(320 - windowSize_.width / 2); }
    static float getUIOriginPosY() { return std::trunc((568 - windowSize_.height) / 2); }

    static void setPosition(Node* node, Vec2 position) { node->setPosition(position); }
    static void setPositionX(Node* node, float x) { node->setPositionX(x); }
    static void setPositionY(Node* node, float y) { node->setPositionY(-y); }
    static void setContentSize(Node* node, int width, int height) { node->setContentSize(Size(width, height)); }
    static Size getContentSize(Node* node) { return node->getContentSize(); }

private:
    static inline Size windowSize_;
    static inline Size resolutionSize_;
};
