/*
 * Gives the drawing tests a scene without a window, a way to read colours from it, and simple
 * pictures to put there. Constructing EmptyStage sets up the one Director with a fixed clock and
 * seed; draw() then renders and captures, and at() reads that capture. The Director is shared, so
 * one stage must be gone before the next is made.
 */
#pragma once

#include "engine/engine.h"

#include <doctest/doctest.h>

// An empty scene off screen, and the picture of what a test puts on it.
class EmptyStage {
public:
    EmptyStage() {
        Clock::startFrom(Clock::parse("2026-01-01T10:00:00"));
        Chance::seed(1);
        View::setOffscreen(true);
        director_->setView(View::create("test"));
        REQUIRE(director_->getView());
        director_->setDrawing(false);
        director_->runWithScene(scene_);
    }
    // Members would be released after this body, when the Director is already destroyed, so scene
    // and picture are let go first.
    ~EmptyStage() {
        scene_ = nullptr;
        picture_ = nullptr;
        Director::destroyInstance();
    }

    Scene* operator->() const { return scene_; }
    void run(int frames) {
        for (int i = 0; i < frames; ++i) director_->runFrame(1.f / 30);
    }
    void draw() {
        director_->drawFrame();
        picture_ = director_->getRenderer()->capture();
        REQUIRE(picture_);
        FramePool::drain();
    }
    const Image* getPicture() const { return picture_; }

    // Of the last picture, in design points.
    Color4B at(int x, int y) const {
        // Rows are stored from the top while y counts from the bottom: y = 0 is row height - 1.
        // There is no range check, and draw() must have run.
        const uint8_t* p =
            picture_->getPixels() + (size_t(picture_->getHeight() - 1 - y) * picture_->getWidth() + x) * 4;
        return Color4B(p[0], p[1], p[2], p[3]);
    }

private:
    Director* director_ = Director::getInstance();
    RefPtr<Scene> scene_ = Scene::create();
    RefPtr<Image> picture_;
};

inline constexpr Color4B kBlack(0, 0, 0), kWhite(255, 255, 255), kRed(255, 0, 0), kGreen(0, 255, 0), kBlue(0, 0, 255),
    kYellow(255, 255, 0);

// As an eye would compare them.
struct Near {
    Color4B color;
    int tolerance = 3;
};

// Alpha is not compared.
inline bool operator==(const Color4B& a, const Near& b) {
    const auto close = [&](int x, int y) { return std::abs(x - y) <= b.tolerance; };
    return close(a.r, b.color.r) && close(a.g, b.color.g) && close(a.b, b.color.b);
}

inline doctest::String toString(const Color4B& c) { return formatText("(%d, %d, %d)", c.r, c.g, c.b).c_str(); }
inline doctest::String toString(const Near& near) { return toString(near.color); }

// Red and green above blue and yellow, each `part` pixels wide and high.
inline Texture* createFourColors(int part = 10, int border = 0) {
    const int side = 2 * part + 2 * border;
    std::vector<Color4B> pixels(side * side, Color4B(0, 0, 0, 0));
    for (int y = 0; y < 2 * part; ++y) {
        for (int x = 0; x < 2 * part; ++x) {
            pixels[(y + border) * side + x + border] =
                y < part ? (x < part ? kRed : kGreen) : (x < part ? kBlue : kYellow);
        }
    }
    // The colours are passed as plain bytes, four for each pixel, with the top row first.
    return Texture::create(&pixels[0].r, side, side);
}

template <class T>
T* put(Node* parent, T* node, Vec2 place) {
    REQUIRE(node);
    node->setPosition(place);
    parent->addChild(node);
    return node;
}

inline Sprite* createPlain(Size size, Color4B color) {
    Sprite* sprite = Sprite::create();
    sprite->setTextureRect(Rect(Vec2(), size));
    sprite->setColor(Color3B(color));
    // The colour's alpha becomes the opacity.
    sprite->setOpacity(color.a);
    return sprite;
}
