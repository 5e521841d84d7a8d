#pragma once

#include "engine/base/ref.h"
#include "engine/draw/texture.h"

#include <string>

// How a letter is drawn: at which size in points, with an edge or blurred.
struct GlyphLook {
    float size = 0;
    float outline = 0; // width in points
    float blur = 0;    // radius in points
    bool operator==(const GlyphLook&) const = default;
};

// A letter's picture, in points from the pen on the baseline.
struct Glyph {
    RefPtr<Texture> texture; // null: nothing to be seen
    float x = 0, y = 0, width = 0, height = 0;
    float left = 0, right = 0, top = 0, bottom = 0; // in the texture
};

// Measures letters in points, the same on every screen, and draws them for the real pixels of the
// picture at hand. All fonts and sizes share a few textures, so that a page of text is one batch.
class Font : public Ref {
public:
    // By file, through the search order; any font serves for one that is missing. Never null.
    static Font* get(const std::string& file);
    // A bitmap font with its picture beside it; null when missing or damaged.
    static Font* getBitmap(const std::string& file);

    virtual float getAdvance(char32_t letter, float size) = 0;
    // From the middle of a line up or down to the baseline.
    virtual float getBaseline(float size) const = 0;
    virtual float getLineHeight(float size) const = 0;
    // Lives until the letters are dropped: see `getGeneration`.
    virtual const Glyph& getGlyph(char32_t letter, const GlyphLook& look, float pixelsPerPoint) = 0;
    // Rises when all letters that were handed out are void.
    static unsigned getGeneration();
};
