/*
 * Checks the string class and its helpers for paths, dates, hashes and text width by comparing
 * results with fixed values. Many string checks go through inBothEncodings, which hands the test a
 * maker of strings: literals stay in UTF-8, the maker stores them in the encoding under test, and
 * results are mostly turned back to UTF-8. One table of cases thus serves for both encodings.
 */
#include "adv/text/cdate.h"
#include "adv/text/cfont.h"
#include "adv/text/encodings.h"
#include "adv/text/paths.h"
#include "adv/text/utilities.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

namespace {

// Runs the checks with texts in UTF-8, then in Shift-JIS.
template <class Checks>
void inBothEncodings(Checks checks) {
    for (const unsigned encoding : {CString::kUTF8, CString::kShiftJIS}) {
        // Both rounds fail on the same source line, so the captured encoding tells which one it
        // was.
        CAPTURE(encoding);
        checks([encoding](const char* utf8) { return CString::stringWithCString(utf8, encoding); });
    }
}

} // namespace

TEST_CASE_FIXTURE(TestGame, "strings are counted and cut by characters") {
    // The second text opens with a byte order mark, which isn't counted: its length is 3 and its
    // second character is "b". The last one has letters that take one, two or three bytes
    // depending on the encoding.
    const struct {
        const char* text;
        int length;
        const char *fromSecond, *withoutSecond;
    } kCases[] = {
        {"", 0, "", ""},
        {"\xEF\xBB\xBF"
         "abc",
         3, "bc", "ac"},
        {"あい", 2, "い", "あ"},
        {"aソｱ表", 4, "ソｱ表", "aｱ表"},
    };
    inBothEncodings([&](auto make) {
        for (const auto& each : kCases) {
            CString* string = make(each.text);
            CHECK(string->length() == each.length);
            CHECK(string->substringFromIndex(1, true)->GetStrUTF8() == each.fromSecond);
            // Index 5 lies past the end of even the longest case, which has 4 characters, and
            // gives an empty text.
            CHECK(string->SubString(5, 1) == "");
            // The index just behind the last character is allowed and gives 0.
            CHECK(string->characterAtIndex(each.length) == 0);
            // For the empty text this range lies outside, and the text has to stay as it is.
            string->deleteCharactersInRange({1, 1});
            CHECK(string->GetStrUTF8() == each.withoutSecond);
        }
    });
    // The three bytes of あ make one character, and the two bytes of the unfinished one count as
    // one more.
    CHECK(CString("あ\xE3\x81").length() == 2); // cut off
    CHECK(CString("\x82\xA0\x82").length() == 2);
}

TEST_CASE_FIXTURE(TestGame, "strings are joined, parted and given in either encoding") {
    inBothEncodings([&](auto make) {
        const CString* string = make("aソ表");
        CHECK(string->substringToIndex(2)->GetStrUTF8() == "aソ");
        // The range asks for 9 characters where 2 are left, and is cut at the end of the text.
        CHECK(string->substringWithRange({1, 9}, true)->GetStrUTF8() == "ソ表");
        CHECK(string->stringByAppendingString(make("あ"), true)->GetStrUTF8() == "aソ表あ");
        CHECK(string->stringByAppendingFormat("%02d", 7)->GetStrUTF8() == "aソ表07");
        CHECK(std::string(UTF8FromNSString(string)) == "aソ表");
        CHECK(std::string(ShiftJISFromNSString(string)) == "a\x83\x5C\x95\x5C");
        // One byte for "a" and two each for ソ and 表.
        CHECK(string->lengthOfBytesUsingEncoding(CString::kShiftJIS) == 5);
        CHECK((CanBeConvertedToUTF8(string) && CanBeConvertedToShiftJIS(string)));
    });
    CString formatted;
    // Format keeps at most 255 characters of the 300 spaces; appendFormat has its own limit of
    // 1023 for what it adds.
    formatted.Format("%300s", "");
    CHECK(formatted.GetLength() == 255);
    formatted.appendFormat("%2000s", "");
    CHECK(formatted.GetLength() == 255 + 1023);
}

TEST_CASE_FIXTURE(TestGame, "strings are searched") {
    // Characters are numbered from 0, so いB stands at 1 and 4 in あいBあいB. A miss gives {0, 0}, and
    // so does a search with neither kFirst nor kLast.
    const struct {
        const char* pattern;
        unsigned options;
        _Range found;
    } kCases[] = {
        {"いB", CString::kFirst, {1, 2}},
        {"いB", CString::kLast, {4, 2}},
        {"いB", 0, {0, 0}},
        {"いb", CString::kFirst, {0, 0}},
        {"いb", CString::kLast | CString::kIgnoreCase, {4, 2}},
    };
    inBothEncodings([&](auto make) {
        for (const auto& each : kCases)
            CHECK(make("あいBあいB")->rangeOfString(make(each.pattern), each.options) == each.found);
        CHECK(make("あ12a3")->rangeOfCharacterFromSet("123") == _Range{1, 2});
        // A miss is {kNotFound, 0} here, unlike in rangeOfString. The second byte of ア in
        // Shift-JIS mustn't pass for the letter.
        CHECK(make("ア")->rangeOfCharacterFromSet("A") == _Range{CString::kNotFound, 0});
        // A line includes its closing \r: the second one is い, う and \r, at 2 to 4. A range that
        // touches two lines gives both, here 5 characters.
        CHECK(make("あ\rいう\rえ")->lineRangeForRange({3, 1}) == _Range{2, 3});
        CHECK(make("あ\rいう\rえ")->lineRangeForRange({0, 3}) == _Range{0, 5});
        CHECK(make("あ、、い")->componentsSeparatedByString(make("、"), true)->count() == 3);
        // A separator of two characters doesn't part the text, which comes back as a single piece.
        CHECK(make("あ、、い")->componentsSeparatedByString(make("、、"), true)->count() == 1);
    });
}

// In Shift-JIS ア ends with an "A" and ソ with a backslash.
TEST_CASE_FIXTURE(TestGame, "only whole characters are replaced and lowercased") {
    // What was put in isn't searched again, so "aXa" ends as "aaXaa" with 2 replacements. An empty
    // pattern replaces nothing.
    const struct {
        const char *text, *pattern, *replacement, *result;
        int count;
    } kCases[] = {
        {"aXa", "a", "aa", "aaXaa", 2},
        {"ソ\\", "\\", "/", "ソ/", 1},
        {"アAア", "ア", "", "A", 2},
        {"あ", "", "x", "あ", 0},
    };
    inBothEncodings([&](auto make) {
        for (const auto& each : kCases) {
            CString* string = make(each.text);
            CHECK(string->Replace(make(each.pattern), each.replacement) == each.count);
            CHECK(string->GetStrUTF8() == each.result);
        }
        CHECK(make("アAbc")->lowercaseString()->GetStrUTF8() == "アabc");
        // The space, the exclamation mark and the star go, while the quote stays.
        CHECK(make("a b\"!あ★漢")->prohibitCharFiltered()->GetString() == "ab\"あ漢");
    });
}

TEST_CASE_FIXTURE(TestGame, "what Shift-JIS lacks is refused or left out") {
    CHECK(CString("あい").GetStrSJIS() == "\x82\xA0\x82\xA2");
    CHECK_FALSE(CString::stringWithCString("a", 2));
    CHECK_FALSE((new CString)->initWithCString("あ😀", CString::kShiftJIS));
    const CString mixed("あ😀a");
    CHECK_FALSE(NSString_ThatCanBeConvertedToShiftJISWithoutLoss(&mixed));
    CHECK(NSString_ThatCanBeConvertedToShiftJISWithoutLossFiltered(&mixed)->GetStrUTF8() == "あa");
    int bytes = 0;
    CHECK(get_UCS4_code("😀", &bytes) == 0x1F600);
    CHECK(bytes == 4);
    CHECK(CString::stringWithFormat("%2000d", 1)->GetLength() == 1023);
    // The hash is built from capitals: 'A' is multiplied, then 'B' is xored in.
    CHECK(HashString::hashName("ab") == (('A' * 16777619u) ^ 'B'));
}

TEST_CASE_FIXTURE(TestGame, "paths are taken apart") {
    // A relative path gains a leading slash, but a lone name has no folder at all, while "a/"
    // gives the root.
    const std::pair<const char*, std::string> kFolders[] = {{"a/b/c", "/a/b"}, {"/a/b", "/a"}, {"a", ""}, {"a/", "/"}};
    for (const auto& [path, folder] : kFolders)
        CHECK(CString(path).stringByDeletingLastPathComponent(true)->GetString() == folder);
    CHECK(CString("a/").stringByAppendingPathComponent("b.c.png", true)->pathExtension()->GetString() == "png");
    // The ".zip" inside ".zipper" mustn't be taken for the end of the archive's name.
    CHECK(ZipPath("a.zipper/b.zip:c/d") == "a.zipper/b.zip");
    CHECK(FilePath("b.zip:c/d") == "c/d");
    CHECK(FileID("b.zip:c/d") == "d");
    CHECK(AP_MakeSelectedName("x.png")->GetString() == "x_on.png");
    CHECK(IsCachePath(AP_GetCachePath() + "x"));
}

TEST_CASE_FIXTURE(TestGame, "dates are read and written in local time") {
    const CDate* date = CDate::dateWithCString("2026/01/01_10.00.30");
    // Holds as long as the fixture's clock stands at 10:00:00 of that day.
    CHECK(date->timeIntervalSinceDate(CDate::date()) == 30);
    CHECK(date->compare(CDate::date()) == 1);
    CHECK(date->stringFromDate(CDate::kTimeOfDay)->GetString() == "10:00");
    CHECK(date->stringFromDate(2)->IsEmpty());
    // The phone answers with the day alone.
    CHECK(stringJPTimeYYMMDDhhmmssToDate("260305070900")->stringFromDate(CDate::kDateAndTime)->GetString() ==
          "2026-03-05 00:00:00");
}

TEST_CASE_FIXTURE(TestGame, "texts are broken and shortened to a width") {
    const CFont* font = CFont::systemFontOfSize(20);
    CHECK(font == CFont::systemFontOfSize(20));
    inBothEncodings([&](auto make) {
        CHECK(CalcNewLineIndexFromNSString(make("あいうえお"), font, 200) == -1);
        // Five characters just fit into 100, so each takes about 20: three fit into 70, and the
        // new line starts at index 3. With a \r at index 1 it starts at 2.
        CHECK(CalcNewLineIndexFromNSString(make("あいうえお"), font, 70) == 3);
        CHECK(CalcNewLineIndexFromNSString(make("あ\rいう"), font, 200) == 2);
        CHECK(ShiftJISToUTF8(StringEllipsis(make("あいうえお"), font, 100)) == "あいうえお");
        CHECK(ShiftJISToUTF8(StringEllipsis(make("あいうえお"), font, 79)) == "あいう..");
        // However narrow the width, one character stays in front of the dots.
        CHECK(ShiftJISToUTF8(StringEllipsis(make("あいうえお"), font, 1)) == "あ..");
        CHECK(CString(StringEllipsis(make("あいうえお")->GetString(), 5)).GetStrUTF8() == "あいう..");
        CHECK(CString(StringEllipsis(make("あabcd")->GetString(), 5)).GetStrUTF8() == "あabcd");
    });
}
