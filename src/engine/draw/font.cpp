/*
 * Measures letters and supplies their pictures, from outline fonts drawn with FreeType or from
 * ready-made bitmap fonts. An outline letter is looked up in its font's cache; if new, it is
 * rasterised, blurred, and packed into texture pages that all outline fonts share. Once the pages
 * are used up, `Font::getGeneration` drops them and raises `generation`, and each outline font
 * empties its cache at its next `getGlyph`. Pages, generation and the table of fonts are shared
 * without a lock, so calls must not overlap.
 */
#include "engine/draw/font.h"

#include "engine/app/director.h"
#include "engine/base/log.h"
#include "engine/files/files.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <sstream>
#include <unordered_map>
#include <vector>

namespace {

// Times the size: a font of 20 points has lines of 24.
constexpr float kNaturalLineHeight = 1.2f;
// Stands in for a font that the package doesn't hold.
const char* const kFontOfTheSystem = "/usr/share/fonts/truetype/migmix/migmix-1p-bold.ttf";

// ---- letters in shared textures ---------------------------------------------------------------

unsigned generation = 1;

// Coverage of a letter, one byte a pixel.
struct Bitmap {
    int width = 0;
    int height = 0;
    int left = 0; // of the pen
    int top = 0;  // above the baseline
    // `width * height` bytes without padding, top row first.
    std::vector<uint8_t> coverage;
};

// Fills textures row by row, with a clear pixel around each letter.
class Atlas {
public:
    struct Place {
        Texture* texture = nullptr;
        int x = 0, y = 0;
    };

    Place put(const Bitmap& bitmap) {
        // One pixel more on each side, so that smooth sampling doesn't catch a neighbour: a letter
        // of 20 by 30 takes 22 by 32.
        const int width = bitmap.width + 2, height = bitmap.height + 2;
        // Too big for a page. The null texture makes `draw` return an empty glyph.
        if (width > kSide || height > kSide) return {};
        // The next row starts below the tallest letter of this one.
        if (x_ + width > kSide) {
            x_ = 0;
            y_ += rowHeight_;
            rowHeight_ = 0;
        }
        // Must come before the place is worked out, as a new page sets the position back to its
        // corner. What was left of the old page stays unused.
        if (pages_.empty() || y_ + height > kSide) addPage();
        const Place place{pages_.back(), x_ + 1, y_ + 1};
        x_ += width;
        rowHeight_ = std::max(rowHeight_, height);

        std::vector<uint8_t> pixels;
        pixels.reserve(bitmap.coverage.size() * kBytes);
        // White multiplied by its alpha: a coverage of 128 becomes the bytes 128, 128.
        for (uint8_t coverage : bitmap.coverage) pixels.insert(pixels.end(), kBytes, coverage);
        place.texture->update(pixels.data(), place.x, place.y, bitmap.width, bitmap.height);
        return place;
    }

    // True as soon as the last page is begun. `put` doesn't ask and would go on adding pages, so
    // the limit holds only if `Font::getGeneration` is called regularly. A page takes 2 MB, all of
    // them 48.
    bool isFull() const { return pages_.size() >= kMostPages; }
    void clear() {
        // Glyphs hold references to their textures, so a page lives on until the last glyph on it
        // is gone.
        pages_.clear();
        x_ = y_ = rowHeight_ = 0;
    }

private:
    static constexpr int kSide = 1024;
    static constexpr int kBytes = 2; // a pixel: white, and how much of it
    static constexpr size_t kMostPages = 24;

    void addPage() {
        static uint8_t clearPage[size_t(kSide) * kSide * kBytes]; // never written to, it takes no memory
        pages_.emplace_back(Texture::create(clearPage, kSide, kSide, Texture::Pixels::WHITE_AND_ALPHA));
        x_ = y_ = rowHeight_ = 0;
    }

    std::vector<RefPtr<Texture>> pages_;
    int x_ = 0;
    int y_ = 0;
    int rowHeight_ = 0;
};

Atlas& atlas() {
    static Atlas* shared = new Atlas; // textures must not go after the context
    return *shared;
}

// Spreads each pixel evenly over a square, first along the rows, then down the columns, which
// costs far less than the square at once. With radius 1, a lone 255 becomes 85 in three pixels and
// then 28 in nine.
void blur(Bitmap& bitmap, int radius) {
    if (radius <= 0) return;
    // Grows by the radius on each side. Left and top move along, so the letter stays where it was:
    // left 2 and top 10 with radius 3 become -1 and 13.
    Bitmap soft{bitmap.width + 2 * radius, bitmap.height + 2 * radius, bitmap.left - radius, bitmap.top + radius, {}};
    std::vector<float> wide(size_t(soft.width) * bitmap.height);
    const float share = 1.f / (2 * radius + 1);
    for (int y = 0; y < bitmap.height; ++y) {
        for (int x = 0; x < bitmap.width; ++x) {
            // Column `x` lies at `x + radius` in the wider picture, so this range is centred on
            // it.
            for (int to = x; to <= x + 2 * radius; ++to)
                wide[y * soft.width + to] += bitmap.coverage[y * bitmap.width + x] * share;
        }
    }
    std::vector<float> high(size_t(soft.width) * soft.height);
    for (int y = 0; y < bitmap.height; ++y) {
        for (int x = 0; x < soft.width; ++x) {
            for (int to = y; to <= y + 2 * radius; ++to) high[to * soft.width + x] += wide[y * soft.width + x] * share;
        }
    }
    soft.coverage.assign(high.begin(), high.end());
    bitmap = std::move(soft);
}

// ---- outline fonts ----------------------------------------------------------------------------

FT_Library library() {
    // Tried once. After a failure it stays null, and no outline font can be opened.
    static FT_Library shared = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made) != 0) logLine("FreeType doesn't start: there will be no text");
        return made;
    }();
    return shared;
}

class OutlineFont : public Font {
public:
    bool init(const std::string& file) {
        bytes_ = Files::get().read(file);
        if (bytes_.isNull() || FT_New_Memory_Face(library(), bytes_.data(), FT_Long(bytes_.size()), 0, &face_) != 0)
            return false;
        // Fonts made only of fixed pictures are refused, since letters are measured and drawn at
        // any size. The face is set to null so that the destructor doesn't close it again.
        if (FT_IS_SCALABLE(face_)) return true;
        FT_Done_Face(std::exchange(face_, nullptr));
        return false;
    }
    ~OutlineFont() override {
        if (face_) FT_Done_Face(face_);
    }

    float getAdvance(char32_t letter, float size) override {
        // Below 0x10000 an advance is measured once, with -1 for not yet; letters above are
        // measured at each call.
        if (letter < advances_.size() && advances_[letter] >= 0) return advances_[letter] * size;
        const float advance = measure(letter);
        if (letter < advances_.size()) advances_[letter] = advance;
        return advance * size;
    }

    float getBaseline(float size) const override {
        // The middle between ascender and descender is put on the middle of the line. With 800 and
        // -200 in 1000 units, size 20 gives -6: the baseline lies 6 points below the middle.
        return face_ ? -size * (face_->ascender + face_->descender) / 2 / face_->units_per_EM : 0;
    }

    float getLineHeight(float size) const override { return size * kNaturalLineHeight; }

    const Glyph& getGlyph(char32_t letter, const GlyphLook& look, float pixelsPerPoint) override {
        // The pages behind these glyphs have been dropped. References handed out earlier end here.
        if (drawnFor_ != generation) glyphs_.clear();
        drawnFor_ = generation;
        const Key key{letter, look, pixelsPerPoint};
        auto found = glyphs_.find(key);
        // Empty glyphs are kept too, so a blank isn't drawn again. References into the map survive
        // its growth.
        return found != glyphs_.end() ? found->second : glyphs_[key] = draw(letter, look, pixelsPerPoint);
    }

private:
    struct Key {
        char32_t letter;
        GlyphLook look;
        float scale;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        // Equality takes in any field added to `GlyphLook` by itself; this list doesn't, which
        // would only make more keys collide.
        size_t operator()(const Key& key) const {
            size_t hash = key.letter;
            for (float part : {key.look.size, key.look.outline, key.look.blur, key.scale}) {
                hash = hash * 1000003 + std::hash<float>()(part);
            }
            return hash;
        }
    };

    float measure(char32_t letter) const {
        // Unscaled font units serve every size. A letter that can't be loaded counts as one size
        // wide.
        if (!face_ || FT_Load_Char(face_, letter, FT_LOAD_NO_SCALE) != 0) return 1;
        return float(face_->glyph->metrics.horiAdvance) / face_->units_per_EM;
    }

    Glyph draw(char32_t letter, const GlyphLook& look, float scale) {
        Bitmap bitmap = rasterise(letter, look, scale);
        // A blank has no pixels. Leaving before the blur keeps it from getting a clear border and
        // a place in the atlas.
        if (bitmap.width == 0 || bitmap.height == 0) return {};
        blur(bitmap, int(std::lround(look.blur * scale)));
        const Atlas::Place place = atlas().put(bitmap);
        if (!place.texture) return {};
        const float width = place.texture->getPixelsWide(), height = place.texture->getPixelsHigh();
        // Back from pixels to points. `y` is the lower edge: top 20 and height 26 at scale 2 give
        // -3, so 3 points hang below the baseline.
        return {place.texture,
                bitmap.left / scale,
                (bitmap.top - bitmap.height) / scale,
                bitmap.width / scale,
                bitmap.height / scale,
                place.x / width,
                (place.x + bitmap.width) / width,
                place.y / height,
                (place.y + bitmap.height) / height};
    }

    Bitmap rasterise(char32_t letter, const GlyphLook& look, float scale) {
        FT_Glyph glyph = nullptr;
        // FreeType counts in 64ths, and at 72 dots per inch a point is a pixel: size 20 at scale
        // 1.5 is 30 pixels, or 1920. Embedded bitmaps are turned off because the stroker needs an
        // outline.
        if (!face_ || FT_Set_Char_Size(face_, 0, std::max(1L, std::lround(look.size * scale * 64)), 72, 72) != 0 ||
            FT_Load_Char(face_, letter, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0 ||
            FT_Get_Glyph(face_->glyph, &glyph) != 0) {
            return {};
        }
        if (look.outline > 0) {
            FT_Stroker stroker = nullptr;
            FT_Stroker_New(library(), &stroker);
            FT_Stroker_Set(stroker, std::lround(look.outline * scale * 64), FT_STROKER_LINECAP_ROUND,
                           FT_STROKER_LINEJOIN_ROUND, 0);
            // Keeps only the outer border, which gives the whole letter thickened, not a hollow
            // edge. The old glyph is freed and `glyph` points to the new one.
            FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
            FT_Stroker_Done(stroker);
        }
        Bitmap bitmap;
        // On success this frees the outline and puts the bitmap in its place; on failure `glyph`
        // stays as it was. Either way one `FT_Done_Glyph` is due below.
        if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
            const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
            const FT_Bitmap& pixels = drawn->bitmap;
            bitmap = {int(pixels.width), int(pixels.rows), drawn->left, drawn->top, {}};
            for (int row = 0; row < bitmap.height; ++row) {
                // Rows in FreeType's buffer may be padded, so each is found by the pitch and
                // copied without the rest.
                const uint8_t* line = pixels.buffer + row * pixels.pitch;
                bitmap.coverage.insert(bitmap.coverage.end(), line, line + bitmap.width);
            }
        }
        FT_Done_Glyph(glyph);
        return bitmap;
    }

    // FreeType reads from these for as long as the face is open, so they must stay until it is
    // closed.
    ByteBuffer bytes_;
    FT_Face face_ = nullptr;
    // 256 KB for each font.
    std::vector<float> advances_ = std::vector<float>(0x10000, -1); // in sizes
    std::unordered_map<Key, Glyph, Hash> glyphs_;
    // Starts below the first generation, so the first call finds them different and clears an
    // empty map.
    unsigned drawnFor_ = 0;
};

// ---- bitmap fonts: a picture and a list of its letters, one "char key=value ..." a line ---------

class BitmapFont : public Font {
public:
    bool init(const std::string& file) {
        const ByteBuffer bytes = Files::get().read(file);
        if (bytes.isNull()) return false;
        std::istringstream lines{std::string(bytes.text())};
        // The folder keeps its slash: "fonts/a.fnt" gives "fonts/", and a bare name gives an empty
        // folder.
        for (std::string line; std::getline(lines, line);) readLine(line, file.substr(0, file.rfind('/') + 1));
        if (texture_ && lineHeight_ > 0) return true;
        logLine("bitmap font %s is damaged", file.c_str());
        return false;
    }

    // The size is ignored: these letters come only as big as in their picture. An unknown one
    // takes no room.
    float getAdvance(char32_t letter, float) override {
        auto found = letters_.find(letter);
        return found == letters_.end() ? 0 : found->second.advance;
    }
    // A line of 40 with its base at 30 gives -10: the baseline is 10 below the middle.
    float getBaseline(float) const override { return lineHeight_ / 2 - base_; }
    float getLineHeight(float) const override { return lineHeight_; }
    const Glyph& getGlyph(char32_t letter, const GlyphLook&, float) override {
        static const Glyph none;
        auto found = letters_.find(letter);
        return found == letters_.end() ? none : found->second.glyph;
    }

private:
    struct Letter {
        float advance = 0;
        Glyph glyph;
    };

    static float number(const std::string& line, const char* key) {
        // The blank and the "=" make the whole key match, so "x" doesn't find "xoffset". The 2
        // steps over both. A missing key counts as 0.
        const size_t at = line.find(std::string(" ") + key + "=");
        return at == line.npos ? 0 : std::strtof(line.c_str() + at + std::strlen(key) + 2, nullptr);
    }

    void readLine(const std::string& line, const std::string& folder) {
        // Order matters: letters need the base from "common" and the picture from "page", and
        // those that come before a picture are passed over. Other lines are ignored.
        if (line.starts_with("common ")) {
            lineHeight_ = number(line, "lineHeight");
            base_ = number(line, "base");
        } else if (line.starts_with("page ")) {
            const size_t begin = line.find("file=\"") + 6, end = line.find('"', begin);
            if (end != line.npos)
                texture_ =
                    Director::getInstance()->getTextureCache()->addImage(folder + line.substr(begin, end - begin));
        } else if (line.starts_with("char ") && texture_) {
            const float x = number(line, "x"), y = number(line, "y"), width = number(line, "width"),
                        height = number(line, "height");
            const Size whole = texture_->getContentSize();
            // A float holds whole numbers exactly up to 16777216, beyond the last Unicode letter.
            // Offsets count down from the line's top and glyphs up from the baseline: base 30,
            // offset 5 and height 20 put the lower edge at 5.
            letters_[char32_t(number(line, "id"))] = {
                number(line, "xadvance"),
                {texture_, number(line, "xoffset"), base_ - number(line, "yoffset") - height, width, height,
                 x / whole.width, (x + width) / whole.width, y / whole.height, (y + height) / whole.height}};
        }
    }

    RefPtr<Texture> texture_;
    float lineHeight_ = 0;
    float base_ = 0; // from the line's top to the baseline
    std::unordered_map<char32_t, Letter> letters_;
};

std::unordered_map<std::string, RefPtr<Font>>& fonts() {
    // Never freed, for the same reason as the atlas: bitmap fonts hold textures.
    static auto* byFile = new std::unordered_map<std::string, RefPtr<Font>>;
    return *byFile;
}

} // namespace

Font* Font::get(const std::string& file) {
    // This reference stays good while the call below adds another entry, as an `unordered_map`
    // doesn't move its elements.
    RefPtr<Font>& font = fonts()[file];
    if (font) return font;
    auto made = RefPtr<OutlineFont>::adopt(new OutlineFont);
    if (!made->init(file)) {
        if (file == kFontOfTheSystem) {
            logLine("there is no font at all: text stays invisible");
        } else {
            // Remembered under the missing name too, so the file is looked for only once.
            return font = get(kFontOfTheSystem);
        }
    }
    // Also reached by the system's font when it fails: it is kept without a face, measures each
    // letter as one size wide and draws nothing.
    return font = made;
}

// A failure isn't remembered, so the next call tries the file again.
Font* Font::getBitmap(const std::string& file) {
    if (auto known = fonts().find(file); known != fonts().end()) return known->second;
    Font* font = createObject<BitmapFont>(file);
    if (font) fonts()[file] = font;
    return font;
}

// Call it where no glyph is in use, and fetch all glyphs anew when the number differs from the
// last one. Clearing empties the pages, so calling again at once changes nothing.
unsigned Font::getGeneration() {
    if (atlas().isFull()) {
        atlas().clear();
        ++generation;
    }
    return generation;
}
