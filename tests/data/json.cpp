/*
 * Tests the JSON reader on fields of the wrong kind or size, on a part that is kept longer than
 * its whole, and on text that isn't JSON.
 */
#include "data/json11.h"

#include <doctest/doctest.h>

using json11::Json;

TEST_CASE("JSON reads as what is asked for") {
    struct Case {
        const char* text;
        int number;
        int64_t wide;
        const char* string;
    };
    // Fractions are cut towards zero, and a number out of range stops at the limit: 4102444800
    // gives 2147483647 as an int. A number in quotes stays a text.
    const Case cases[] = {
        {"5", 5, 5, ""},
        {"2.7", 2, 2, ""},
        {"-1.5", -1, -1, ""},
        {"4102444800", INT32_MAX, 4102444800, ""},
        {"-9e99", INT32_MIN, INT64_MIN, ""},
        {"18446744073709551615", INT32_MAX, INT64_MAX, ""},
        {"true", 0, 0, ""},
        {"null", 0, 0, ""},
        {"[5]", 0, 0, ""},
        {R"("12")", 0, 0, "12"},
        {R"("a\u0000b\n")", 0, 0, "a"},
    };
    for (const Case& c : cases) {
        CAPTURE(c.text);
        const Json value = Json::parse("{\"value\":" + std::string(c.text) + "}")["value"];
        CHECK(value.int_value() == c.number);
        CHECK(value.int64_value() == c.wide);
        // Read as a C string, the text ends at its null character.
        CHECK(std::string(value.string_value().c_str()) == c.string);
    }
}

TEST_CASE("A part outlives the whole; what is missing reads as nothing") {
    Json part;
    {
        const Json whole = Json::parse(R"({"list":[{"id":1},{"id":2,"name":"ミレ"}]})");
        CHECK(whole["list"].array_items().size() == 2);
        CHECK(whole["none"]["deeper"][3].int_value() == 0);
        part = whole["list"][1];
    }
    CHECK(part["name"].string_value() == "ミレ");
    CHECK(part["list"].array_items().empty());
    CHECK(part.dump() == R"({"id":2,"name":"ミレ"})");
}

TEST_CASE("A text that is no JSON tells why") {
    // A million open brackets must end in an error, not use up the stack.
    for (std::string text : {std::string("{\"a\":1"), std::string("<html>"), std::string(), std::string("{} x"),
                             std::string(1000000, '[')}) {
        std::string error;
        CHECK(Json::parse(text, error).is_null());
        CHECK(error != "");
    }
}
