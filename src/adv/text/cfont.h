#pragma once

#include "adv/text/cstring.h"

// A font as the phone measures it. Each is made once and kept for good.
class CFont : public Ref {
public:
    static CFont* fontWithName(CString::Bytes name, float pointSize, int style); // null when it can't be measured
    static CFont* systemFontOfSize(float pointSize) { return fontWithName("SANS_SERIF", pointSize, 0); }
    static CFont* findFont(const char* name, float pointSize, int style);
    static void addFont(CFont* font);

    const std::string& getFontName() const { return name_; }
    float getPointSize() const { return pointSize_; }
    int getStyle() const { return style_; }
    int getLineHeight() const { return lineHeight_; }
    int getAscent() const { return ascent_; }
    int getDescent() const { return descent_; }

    bool init(const std::string& name, float pointSize, int style);

private:
    std::string name_;
    float pointSize_ = 0;
    int style_ = 0;
    int lineHeight_ = 0, ascent_ = 0, descent_ = 0;
};

// The first character that no longer belongs to the first line of this width; -1 when all do.
int CalcNewLineIndexFromNSString(const CString* string, const CFont* font, int width);

// As much of the text as fits the width, with ".." for the rest; in Shift-JIS.
std::string StringEllipsis(const CString* string, const CFont* font, int width);
std::string StringEllipsis(CString::Bytes text, float fontSize, int width, CString::Bytes fontName);
// The same by a number of characters, of which small letters and digits count less; in the text's own encoding.
std::string StringEllipsis(const std::string& text, int characterLimit);
