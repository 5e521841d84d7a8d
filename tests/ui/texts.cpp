/*
 * Holds text helpers against tables of expected results, with broken UTF-8, empty input and very
 * long strings among them. The plain functions run without a game; the label tests need one, since
 * colours are read back from a drawn frame and widths depend on the font.
 */
#include "tests/ui/player.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

using Utils = EnviromentUtils;

TEST_CASE("characters are counted and names trimmed, also in broken texts") {
    // F0 begins a sequence of four bytes, but two are there, so stepping by four would pass the
    // end. The cut rest counts as one character: 40 + 1 = 41.
    const std::string cutShort = "aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa\xF0\x9F"; // on the heap
    // halfWidth counts the one-byte characters, spaces and controls included: 3 of the 7 in the
    // third row. The byte FF, which can begin no character, ends the text: ab remains.
    const struct {
        std::string text;
        int characters, halfWidth;
        std::string trimmed;
    } cases[] = {
        {"", 0, 0, ""},
        {"あa", 2, 1, "あa"},
        {"　 ミ レ\t　", 7, 3, "ミ レ"},
        {"　", 1, 0, ""},
        {"\u200B\u3164 \u2003\x7F", 5, 2, ""}, // nobody would see this name
        {"❤\uFE0F", 2, 0, "❤\uFE0F"},
        {"ab\xFF"
         "cd",
         2, 2, "ab"},
        {cutShort, 41, 40, cutShort},
    };
    for (const auto& [text, characters, halfWidth, trimmed] : cases) {
        CAPTURE(text);
        CHECK(Utils::countCharNumber(text.c_str()) == characters);
        CHECK(Utils::countHalfWidthCharNumber(text.c_str()) == halfWidth);
        CHECK(Utils::trimmingUserNameSpace(text) == trimmed);
    }
    CHECK(Utils::checkUserName("", 1, 8) == NAME_WRONG_LENGTH);
    CHECK(Utils::checkUserName("", 0, 8) == NAME_EMPTY);
    // Limits count characters: eight kana are 24 bytes and still fit into 8.
    CHECK(Utils::checkUserName("あいうえおかきく", 1, 8) == NAME_OK);
    CHECK(Utils::checkUserName("あいうえおかきくけ", 1, 8) == NAME_WRONG_LENGTH);
}

TEST_CASE("texts are split, replaced and matched") {
    using Pieces = std::vector<std::string>;
    CHECK(Utils::split("a::b::::", "::") == Pieces{"a", "b", "", ""});
    CHECK(Utils::split("ab", ":") == Pieces{"ab"});
    CHECK(Utils::split("ab", "") == Pieces{"ab"});
    // What was put in is not searched again, or this would have no end.
    CHECK(Utils::replace("aaa", "a", "aa") == "aaaaaa");
    CHECK(Utils::replace("aaa", "", "b") == "aaa");
    // The pattern has to fit the whole text, which ends at its first zero byte: 12 fits, 12x does
    // not.
    CHECK(Utils::checkString(std::string("12\0x", 4), "[0-9]+"));
    CHECK_FALSE(Utils::checkString("12x", "[0-9]+"));
    CHECK(Utils::checkString(std::string(1500, 'a'), "([a-z]|[0-9])*")); // the longest text that can be typed
    CHECK_FALSE(Utils::checkString(std::string(1'000'000, 'a'), ".*"));
}

TEST_CASE("numbers and dates as screens show them") {
    // INT32_MIN has no positive counterpart in 32 bits, so simply turning the sign would overflow.
    for (const auto& [number, text] :
         {std::pair(0, "0"), {999, "999"}, {-1000, "-1,000"}, {INT32_MIN, "-2,147,483,648"}}) {
        CHECK(Utils::convertCommaSeparatedNumber(number) == text);
    }
    for (const auto& [a, b, quotient] : {std::tuple(7, 3, 3), {-7, -3, 3}, {6, 3, 2}, {5, 0, 0}}) {
        CHECK(Utils::iCeilDevide(a, b) == quotient);
    }
    CHECK(Utils::intToEpisodeNumberStr(9) + Utils::intToEpisodeNumberStr(10) == "９10");

    const auto label = Utils::convertTimeStringToTimeLabelStr;
    // The two numbers are the first and last field, from 1 for the year to 6 for the second; -1 to
    // 9 is cut to that range. Month and day lose their leading zero, the time keeps it.
    CHECK(label("2016/03/05 07:09:00", 1, 5, false, "%d/%d/%d %d:%d") == "2016/3/5 07:09");
    CHECK(label("2016-03-05 07:09:00", 2, 5, false, "%d月%d日%d:%d") == "3月5日07:09");
    CHECK(label("2016-03-05 07:09:01", -1, 9, false, "%d年") == "2016年3年5070901");
}

TEST_CASE("percent-encoding") {
    CHECK(Utils::urlEncode("aZ9 -あ") == "aZ9%20%2D%E3%81%82");
    CHECK(Utils::urlDecode("aZ9%20%2d%E3%81%82") == "aZ9 -あ");
    // Broken escapes stay as they are, while a decoded zero byte ends the text.
    CHECK(Utils::urlDecode("%zz%4") == "%zz%4");
    CHECK(Utils::urlDecode("a%00b") == "a");
}

TEST_CASE("links of banners") {
    // A meaning is the link and its value. The value is read up to the first character that is no
    // digit, 5 from 5x:6, and is 0 when nothing follows the colon. Keywords must stand at the
    // start, in their exact case.
    const std::pair<std::string, std::string> cases[] = {
        {"SHOP_TOP", "1 0"},        {"SHOP_TENANT:4", "2 4"},
        {"SHOP_DECO: 5x:6", "3 5"}, {"SHOP_SPECIAL:3", "4 3"},
        {"SHOP_GACHA:12", "5 12"},  {"SHOP_GACHA:", "5 0"},
        {"INFO_TOP", "6 0"},        {"INFO:7", "7 7"},
        {"http://SHOP", "8 0"},     {"https://" + std::string(1'000'000, 'a'), "8 0"},
        {"HTTPS://a", "dead"},      {"MYSHOP_TOP", "dead"},
        {"INFO:SHOP", "dead"},      {"", "dead"},
    };
    for (const auto& [text, meaning] : cases) {
        const auto* link = Utils::bannerUrlLinkAnalys(text);
        CHECK((link ? formatText("%d %d", link->link, link->value) : "dead") == meaning);
    }
    FramePool::drain();
}

TEST_CASE_FIXTURE(Player, "tags colour the letters between them") {
    // A letter for the colour of each drawn block: red, green, yellow, or the label's blue.
    const auto colours = [&](const std::string& text) {
        Label* label = put(DrawManager::getInstance()->createLabelWithTag(text, 40, Color3B(0, 0, 255),
                                                                          TextHAlignment::LEFT, kFontFile));
        label->setPosition(320, 568);
        director->drawFrame();
        const Image* picture = director->getRenderer()->capture();
        std::string seen;
        for (int i = 0; auto* letter = label->getLetter(i); ++i) {
            const Vec2 at = label->convertToWorldSpace(letter->getPosition());
            const uint8_t* pixel = picture->getPixels() + ((1135 - int(at.y)) * 640 + int(at.x)) * 4;
            // Red counts 4, green 2 and blue 1 in the index: yellow is 4 + 2 = 6, the letter y.
            seen += "-bgcrmyw"[(pixel[0] > 128) * 4 + (pixel[1] > 128) * 2 + (pixel[2] > 128)];
        }
        label->removeFromParent();
        return seen;
    };
    CHECK(colours("■■<color=FF0000>■■</color>■<color=00ff00>■</color>") == "bbrrbg");
    // A tag left open colours the rest, and one that is cut short is not drawn.
    CHECK(colours("■<color=GGFF00>■■") == "byy");
    CHECK(colours("■<color=00") == "b");
    CHECK(colours("<color=FF0000>■\xE3</color>").front() == 'r');
}

TEST_CASE_FIXTURE(Player, "a line is shortened between its characters until it fits") {
    const auto abridged = [](const std::string& text, float width) {
        Label* label = DrawManager::getInstance()->createLabel(text, 20, kTextColor, TextHAlignment::LEFT, kFontFile);
        DrawManager::getInstance()->abridgeLabelInWidth(label, width, "…");
        return label->getString();
    };
    CHECK(abridged("あいうえおかきくけこ", 205) == "あいうえおかきくけこ");
    // At about 20 a character, three and the … make 80; a fourth would need 100. The … stays even
    // where it does not fit itself, and a text of two lines is left alone.
    CHECK(abridged("あいうえおかきくけこ", 85) == "あいう…");
    CHECK(abridged("あいうえお", 5) == "…");
    CHECK(abridged("あいう\nえお", 5) == "あいう\nえお");
    CHECK(DrawManager::getInstance()->getSpriteScale(Size(10, 10), Size(20, 20)) == 1);
    // The tighter side decides: 20 / 40 = 0.5, 20 / 80 = 0.25. Smaller pictures are not enlarged.
    CHECK(DrawManager::getInstance()->getSpriteScale(Size(40, 80), Size(20, 20)) == 0.25f);
}
