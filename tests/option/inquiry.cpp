/*
 * Checks the input rules of the inquiry form and the JSON built from it. The check functions
 * return true for an error, while checkRequiredInput returns true when the answers suffice.
 */
#include "data/json11.h"
#include "option/inquiry/inquiry_data.h"

#include <doctest/doctest.h>

TEST_CASE("Mail addresses and inquiry numbers are checked as a whole") {
    for (const char* good : {"mi.re-1_a@caravan.example", "a@b.c.d"}) CHECK_FALSE(checkMailAddressError(good));
    // The last address has a valid first line; it fails because the whole text must match, line
    // breaks included.
    for (const char* bad : {"", "mire@caravan", "a@b@c.d", "mi re@c.d", "a@b.c\nbcc: x"}) {
        CHECK_MESSAGE(checkMailAddressError(bad), bad);
    }
    for (const char* good : {"", "0012"}) CHECK_FALSE(checkPreinqidError(good));
    for (const char* bad : {"12a", " 12", "１２"}) CHECK_MESSAGE(checkPreinqidError(bad), bad);
}

TEST_CASE("An inquiry needs its five answers, and is sent as it was written") {
    InquiryInfoData answers;
    answers.setModelName("でんわ");
    answers.setInqType("その他");
    answers.setFrequency(kNothingChosen);
    answers.setTimeZone(kNothingChosen);
    // Quotes, a line break and a backslash must survive the escaping and come back unchanged from
    // the parser.
    answers.setInqText("\"ミルク\"\n\\が足りない");
    answers.setMailAddress("mire@caravan.example");
    CHECK_FALSE(answers.checkRequiredInput());
    answers.setTimeZone("常に");
    CHECK(answers.checkRequiredInput());

    const auto sent = json11::Json::parse(InquiryJsonCreating::create(answers)->getJsonString());
    CHECK(sent["inqtext"].string_value() == answers.getInqText());
    CHECK(sent["timezone"].string_value() == "常に");
    CHECK(sent["frequency"].string_value() == kNothingChosen);
    // No number was set, and "0" is sent in its place.
    CHECK(sent["preinqid"].string_value() == "0");
    FramePool::drain();
}
