/*
 * Gathers helpers for UTF-8 texts, names, numbers, dates and plain pictures. Most are static and
 * keep nothing between calls; the single instance holds the scroll tolerance. The text functions
 * walk through a string with nextCharacter, which takes its lengths from cntByte, so counting and
 * trimming agree on what a character is. Links, dates and replacements build on simple splitting
 * and searching. The picture functions return new nodes that the caller puts into the scene.
 */
#include "ui/enviroment_utils.h"

#include "engine/app/director.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/node/layer.h"
#include "engine/node/sprite.h"
#include "rules/kingdom.h"
#include "rules/name.h"
#include "ui/look.h"
#include "ui/uri_codec.h"

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <regex>

EnviromentUtils* EnviromentUtils::getInstance() {
    // Created at the first call and not destroyed at the program's end, so late destructors can
    // still reach it.
    static EnviromentUtils* const utils = new EnviromentUtils;
    return utils;
}

// ---- screen and clock -----------------------------------------------------------------------------

Size EnviromentUtils::getVisibleSize() { return Director::getInstance()->getVisibleSize(); }

float EnviromentUtils::getXScrollViewMovementTolerance() {
    // Worked out once and then kept, even if the visible size changes later. A screen of 640 x
    // 1136 gives 2 + 1 = 3; one twice as wide gives 4.
    if (scrollTolerance_ <= 0) {
        const Size size = getVisibleSize();
        scrollTolerance_ = static_cast<float>(2 + (size.width / 640.0) * (size.height / 1136.0));
    }
    return scrollTolerance_;
}

int64_t EnviromentUtils::getCurrentTimeMs() { return Clock::millis(); }
int64_t EnviromentUtils::getCurrentTimeSec() { return Clock::seconds(); }

// ---- UTF-8 ----------------------------------------------------------------------------------------

int EnviromentUtils::cntByte(unsigned char leadByte) {
    if (leadByte < 0x80) return 1;
    // 0x80 to 0xBF continue a character, and 0xC0 and 0xC1 occur in no valid UTF-8. The lead byte
    // 0xE3, for example, announces three bytes.
    if (leadByte < 0xC2) return 0;
    if (leadByte < 0xE0) return 2;
    if (leadByte < 0xF0) return 3;
    if (leadByte < 0xF8) return 4;
    if (leadByte < 0xFC) return 5;
    return leadByte < 0xFE ? 6 : 0;
}

namespace {

// The next character of the text, "" at its end and where none can begin. One that is cut short ends
// with the text.
std::string_view nextCharacter(const char* text) {
    const int length = *text ? EnviromentUtils::cntByte(*text) : 0;
    // Counts up to the NUL instead of relying on the announced length, which could reach past the
    // end of the text.
    int whole = 0;
    while (whole < length && text[whole]) ++whole;
    return {text, static_cast<size_t>(whole)};
}

bool isSpace(std::string_view character) {
    static constexpr std::string_view kIdeographicSpace = "　";
    return character == kIdeographicSpace ||
           (character.size() == 1 && std::string_view(" \t\n\v\f\r").find(character[0]) != std::string_view::npos);
}

} // namespace

int EnviromentUtils::countCharNumber(const char* text) {
    int count = 0;
    // Stops at the NUL or at a byte that can't begin a character; whatever follows isn't counted.
    for (auto character = nextCharacter(text); !character.empty(); character = nextCharacter(text += character.size()))
        ++count;
    return count;
}

int EnviromentUtils::countHalfWidthCharNumber(const char* text) {
    int count = 0;
    for (auto character = nextCharacter(text); !character.empty();
         character = nextCharacter(text += character.size())) {
        // Characters of one byte are the ASCII ones. Half-width katakana take three bytes and
        // don't count.
        if (cntByte(character[0]) == 1) ++count;
    }
    return count;
}

std::string EnviromentUtils::cutUTF8(const std::string& text, size_t mostBytes) {
    // A cut inside a character moves back to its first byte: "あい" has six bytes, and at most 4
    // leaves the three of "あ". At the full length text[length] is the NUL, which ends the loop at
    // once.
    size_t length = std::min(text.size(), mostBytes);
    while (length > 0 && (text[length] & 0xC0) == 0x80) --length;
    return text.substr(0, length);
}

// ---- names ----------------------------------------------------------------------------------------

NAME_INPUT_TYPE EnviromentUtils::checkUserName(const std::string& name, int minLength, int maxLength) {
    const int length = countCharNumber(name.c_str());
    // The length is judged first, so an empty name is NAME_EMPTY only where minLength allows 0;
    // with a minimum of 1 it is NAME_WRONG_LENGTH.
    if (length < minLength || length > maxLength) return NAME_WRONG_LENGTH;
    return name.empty() ? NAME_EMPTY : NAME_OK;
}

std::string EnviromentUtils::getUserNameFraudErrorMessage(NAME_INPUT_TYPE type) {
    switch (type) {
    case NAME_HAS_SPACE: return "空白は使用出来ません。";
    case NAME_EMPTY: return "名前が入力されていません";
    default: return "その名前は使用出来ません。";
    }
}

// Remembers where the first character that isn't a space begins and where the last one ends.
// Spaces between them stay: " あ い " becomes "あ い". Both ASCII and ideographic spaces are trimmed.
std::string EnviromentUtils::trimmingUserNameSpace(const std::string& name) {
    if (rules::isBlank(name)) return "";
    const char* const text = name.c_str();
    const char* first = nullptr;
    const char* end = text;
    for (const char* at = text;;) {
        const auto character = nextCharacter(at);
        if (character.empty()) break;
        at += character.size();
        if (isSpace(character)) continue;
        if (!first) first = character.data();
        end = at;
    }
    return first ? std::string(first, end) : "";
}

bool EnviromentUtils::checkString(const std::string& text, const std::string& pattern) {
    // The standard expressions recurse once a character: a long text from a server would end the program.
    static constexpr size_t kLongest = 4096;
    const std::string checked = text.c_str();
    // The length is tested first, so a longer text never reaches the expression. The pattern must
    // be valid, as std::regex throws on a malformed one.
    return checked.size() <= kLongest && std::regex_match(checked, std::regex(pattern));
}

// ---- texts and numbers ----------------------------------------------------------------------------

std::vector<std::string> EnviromentUtils::split(const std::string& text, const std::string& delimiter) {
    // Neighbouring delimiters give empty pieces: "a::b" has three. The rest is added in any case,
    // so the result is never empty, and an empty delimiter returns the whole text as one piece.
    std::vector<std::string> pieces;
    size_t start = 0;
    if (!delimiter.empty()) {
        for (size_t end; (end = text.find(delimiter, start)) != std::string::npos; start = end + delimiter.size()) {
            pieces.push_back(text.substr(start, end - start));
        }
    }
    pieces.push_back(text.substr(start));
    return pieces;
}

std::string EnviromentUtils::replace(const std::string& text, const std::string& from, const std::string& to) {
    // An empty search text would be found at every place, without end.
    if (from.empty()) return text;
    std::string replaced = text;
    // Goes on behind the inserted text, so replacing "a" by "aa" doesn't find its own result
    // again.
    for (size_t at = 0; (at = replaced.find(from, at)) != std::string::npos; at += to.size()) {
        replaced.replace(at, from.size(), to);
    }
    return replaced;
}

std::string EnviromentUtils::format3digitNumber(int number) { return convertCommaSeparatedNumber(number); }

std::string EnviromentUtils::convertCommaSeparatedNumber(int number) {
    // Widened before abs, because the smallest int has no positive counterpart in int.
    const std::string digits = std::to_string(std::abs(static_cast<int64_t>(number)));
    std::string grouped = number < 0 ? "-" : "";
    for (size_t i = 0; i < digits.size(); ++i) {
        // A comma stands where the digits left are a multiple of three: in 1234567 before the 2
        // and the 5, giving 1,234,567. The test for i keeps 123456 from beginning with one.
        if (i > 0 && (digits.size() - i) % 3 == 0) grouped += ',';
        grouped += digits[i];
    }
    return grouped;
}

int EnviromentUtils::iCeilDevide(int a, int b) {
    if (b == 0) return 0;
    // Adding one less than the divisor carries a remainder over to the next whole number: 7 by 3
    // is 9 / 3 = 3, while 6 by 3 is 8 / 3 = 2. For two negative numbers the signs are mirrored: -7
    // by -3 is -9 / -3 = 3. A divisor of 0 gives 0.
    return b > 0 ? (a + b - 1) / b : (a + b + 1) / b;
}

std::string EnviromentUtils::intToEpisodeNumberStr(int number) {
    static constexpr const char* kFullWidth[] = {"０", "１", "２", "３", "４", "５", "６", "７", "８", "９"};
    return number >= 0 && number <= 9 ? kFullWidth[number] : std::to_string(number);
}

std::string EnviromentUtils::getBelongTypeName(int belongType) {
    switch (belongType) {
    case rules::kFlowerKingdom: return "花の国";
    case rules::kSnowKingdom: return "雪の国";
    case rules::kSeaKingdom: return "海の国";
    case rules::kElsewhere: return "その他";
    default: return "";
    }
}

std::string EnviromentUtils::urlEncode(const std::string& text) { return UriCodec::UriEncode(text); }
// Passing through c_str ends the result at the first decoded NUL.
std::string EnviromentUtils::urlDecode(const std::string& text) { return UriCodec::UriDecode(text).c_str(); }

std::string EnviromentUtils::convertTimeStringToTimeLabelStr(const std::string& text, int first, int last, bool,
                                                             const std::string& format) {
    const bool slashes = text.find('/') != std::string::npos;
    // Zeroed first, since strptime fills just the fields that it reads.
    std::tm date{};
    strptime(text.c_str(), slashes ? "%Y/%m/%d %H:%M:%S" : "%Y-%m-%d %H:%M:%S", &date);

    // "%d月%d日" falls into "", "月", "日". The first piece opens the label, and each further one
    // follows its field.
    std::vector<std::string> pieces = split(format, "%d");
    const std::string tail = pieces.back();
    for (auto& piece : split(tail, "%s")) pieces.push_back(piece);
    // A format with fewer marks than fields gives empty text for the missing pieces.
    const auto piece = [&](size_t n) { return n < pieces.size() ? pieces[n] : std::string(); };

    if (first < 0) first = 1;
    // Limited before last is, because clamp needs a lower bound that isn't above the upper one. A
    // last below first is raised to it.
    first = std::min(first, 6);
    last = std::clamp(last, first, 6);

    // The unused 0 in front lets the field numbers 1 to 6 serve as indices. tm counts years from
    // 1900 and months from 0.
    const int fields[] = {0,           date.tm_year + 1900, date.tm_mon + 1, date.tm_mday, date.tm_hour,
                          date.tm_min, date.tm_sec};
    std::string label = pieces[0];
    for (int field = std::max(first, 1); field <= last; ++field) {
        // Hours, minutes and seconds get two digits, so 7 becomes "07"; year, month and day stay
        // unpadded.
        label += formatText(field >= 4 ? "%02d" : "%d", fields[field]) + piece(field - first + 1);
    }
    return label;
}

// ---- plain pictures -------------------------------------------------------------------------------

Sprite* EnviromentUtils::createBlankSpriteWithSize(Size size) {
    Sprite* blank = Sprite::create();
    // Tinting multiplies, so a white picture takes on exactly the colour that a caller sets later.
    blank->setColor(kWhite);
    blank->setTextureRect(Rect(0, 0, size.width, size.height));
    return blank;
}

Sprite* EnviromentUtils::createBlankWithSize(Size size, int opacity) {
    Sprite* blank = createBlankSpriteWithSize(size);
    blank->setColor(kBlack);
    blank->setOpacity(static_cast<uint8_t>(opacity));
    return blank;
}

Layer* EnviromentUtils::createPopupBackGroundMini(int height) {
    static constexpr float kBottomEdge = 20;
    Layer* background = Layer::create();
    background->setContentSize(Size(540, height));
    const auto add = [&](const char* frame, float y) {
        Sprite* slice = Sprite::createWithSpriteFrameName(frame);
        // A missing frame is replaced by an empty sprite, so the positions below can be set all
        // the same.
        if (!slice) slice = Sprite::create();
        // Positions name the lower left corner, and stretching the middle makes it grow upwards
        // from its lower edge.
        slice->setAnchorPoint(Anchor::kBottomLeft);
        slice->setPosition(0, y);
        background->addChild(slice);
        return slice;
    };
    // Added first, so that the top and bottom slices cover its ends. The top goes to its real
    // place once its height is known.
    Sprite* middle = add("img_bg_popup_mid01.png", kBottomEdge);
    Sprite* top = add("img_bg_popup_top01.png", 0);
    add("img_bg_popup_btm01.png", 0);

    // The height that most popups have was fitted by hand.
    if (height == 440) {
        top->setPositionY(410);
        middle->setScaleY(13.2f);
        return background;
    }
    const float topHeight = top->getContentSize().height;
    top->setPositionY(height - topHeight);
    const float middleHeight = middle->getContentSize().height;
    // The middle fills the space between the bottom edge and the top slice, and a little more to
    // leave no gap. With a height of 300, a top of 30 and a middle of 10 the scale is 250 / 10 *
    // 1.015 = 25.375, so it reaches 3.75 under the top. An empty middle has no height to divide
    // by.
    if (middleHeight > 0) middle->setScaleY((height - topHeight - kBottomEdge) / middleHeight * 1.015f);
    return background;
}
