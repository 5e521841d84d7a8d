/*
 * Measures texts through the phone's Java side, and uses the widths to break lines and shorten
 * texts. Fonts are looked up in a shared list first and measured only when new. The CString
 * methods turn a failed measurement into a size of 0 by 0, so to the functions built on them such
 * a text seems to fit any width.
 */
#include "adv/text/cfont.h"

#include "adv/text/encodings.h"
#include "net/sdk/java_request_util.h"

#include <algorithm>

namespace {

constexpr std::string_view kEllipsis = "..";

std::vector<RefPtr<CFont>> fonts;

// Null when the phone can't measure it.
const CTextProperty* measure(const std::string& utf8, const CFont* font, Size limit) {
    // The result lies in one shared object, so its numbers have to be read before the next
    // measurement. A limit of 0 means none.
    const bool measured = font && CTextProperty::getTextPropertyFromJava(utf8, int(limit.width), int(limit.height),
                                                                         TextHAlignment::CENTER, font->getFontName(),
                                                                         font->getPointSize(), font->getStyle());
    return measured ? &CTextProperty::sharedTextProperty() : nullptr;
}

} // namespace

// ---- fonts ----------------------------------------------------------------------------------------

CFont* CFont::fontWithName(CString::Bytes name, float pointSize, int style) {
    const std::string fontName(name);
    if (CFont* known = findFont(fontName.c_str(), pointSize, style)) return known;
    CFont* font = createObject<CFont>(fontName, pointSize, style);
    // A font that failed to measure isn't kept, so the next request for it tries again.
    if (font) addFont(font);
    return font;
}

bool CFont::init(const std::string& name, float pointSize, int style) {
    // Name, size and style must be set before measuring, since measure reads them back from this
    // font.
    name_ = name;
    pointSize_ = pointSize;
    style_ = style;
    const CTextProperty* letter = measure("a", this, Size());
    if (!letter || (letter->width == 0 && letter->height == 0)) return false;
    lineHeight_ = letter->height;
    ascent_ = letter->ascent;
    descent_ = letter->descent;
    return true;
}

CFont* CFont::findFont(const char* name, float pointSize, int style) {
    const auto found = std::ranges::find_if(fonts, [=](const CFont* font) {
        return name && font->name_ == name && font->pointSize_ == pointSize && font->style_ == style;
    });
    return found == fonts.end() ? nullptr : found->get();
}

void CFont::addFont(CFont* font) { fonts.emplace_back(font); }

// ---- measuring ------------------------------------------------------------------------------------

Size CString::sizeWithFont(const CFont* font) const {
    const CTextProperty* text = measure(GetStrUTF8(), font, Size());
    return text ? Size(text->width, text->height) : Size();
}

Size CString::sizeWithFont(const CFont* font, int widthLimit, int) const {
    const CTextProperty* text = measure(GetStrUTF8(), font, Size(widthLimit, 0));
    // The height is that of one line of the font, whatever height was measured.
    return text ? Size(text->width, font->getLineHeight()) : Size();
}

Size CString::sizeWithFont(const CFont* font, Size box, int) const {
    constexpr int kMargin = 2;
    const CTextProperty* text = measure(GetStrUTF8(), font, box);
    return text ? Size(text->width + kMargin, text->height) : Size();
}

int CalcNewLineIndexFromNSString(const CString* string, const CFont* font, int width) {
    if (!string || !font) return -1;
    // Measured without limits: given a box, the phone answers with the size of the box.
    if (string->Find('\r', 0) < 0 && string->sizeWithFont(font).width <= width) return -1;

    // The first line ends at whichever comes first, its carriage return or the character that
    // overflows. With a width of 50 and characters 20 wide, the room goes 30, 10, -10 and the
    // answer is 2. It is 0 when even the first character is too wide, so a caller that cuts there
    // must still make progress.
    const int firstLineLength = string->lineRangeForRange({0, 0}).length;
    float room = width;
    int index = 0;
    for (const std::string_view character : string->characters()) {
        room -= CString(character).sizeWithFont(font).width;
        if (room < 0 || index == firstLineLength) return index;
        ++index;
    }
    return -1;
}

// ---- shortening -----------------------------------------------------------------------------------

std::string StringEllipsis(const CString* string, const CFont* font, int width) {
    if (!string || !font) return "";
    CString candidate(string);
    // Each round cuts the original text anew and measures it with the dots. With letters 10 wide,
    // dots 5 and a width of 40, "abcdef" measures 60, then 60, 50 and 40 with 5, 4 and 3 letters
    // left, and ends as "abc..". One character and the dots stay even if they are too wide.
    for (int count = string->length() - 1; count >= 1 && candidate.sizeWithFont(font).width > width; --count)
        candidate.SetString(string->SubString(0, count).append(kEllipsis));
    return candidate.GetStrSJIS();
}

std::string StringEllipsis(CString::Bytes text, float fontSize, int width, CString::Bytes fontName) {
    return StringEllipsis(NSStringFromUTF8First(std::string(text)), CFont::fontWithName(fontName, fontSize, 0), width);
}

std::string StringEllipsis(const std::string& text, int characterLimit) {
    constexpr std::string_view kNarrow = "abcdefghijklmnopqrstuvwxyz0123456789";
    const CString string(text);
    const auto narrow = std::ranges::count_if(string.characters(), [=](std::string_view character) {
        return character.size() == 1 && kNarrow.find(character) != kNarrow.npos;
    });
    // Every four narrow characters allow one more: a limit of 10 and 8 small letters allow 12.
    // Capitals don't count as narrow.
    const int allowed = characterLimit + static_cast<int>(narrow / 4);
    if (string.length() < allowed) return text;
    // A text of exactly the allowed length is shortened too: 12 characters become 10 and the dots.
    // The lower bound of 0 matters because SubString takes an unsigned count, in which a negative
    // one would be huge.
    return string.SubString(0, std::max(0, allowed - int(kEllipsis.size()))).append(kEllipsis);
}
