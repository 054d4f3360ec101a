/*
 * Checks how JSON text is parsed, written and viewed. ParseJson and WriteJson share limits, 64
 * levels and 10,000 members, which the two helpers test exactly at and just above the border.
 * Broken text ends in an Error that names the source but does not repeat its content. JsonView, in
 * contrast, answers a wrong type or a missing member with a value.
 */
#include <cmath>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"

namespace engine {
namespace {

std::string Nested(int levels) { return std::string(levels, '[') + std::string(levels, ']'); }

// Puts a comma before each member but the first: a count of 2 gives {"0":0,"1":0}.
std::string WithMembers(int count) {
    std::string text = "{";
    for (int i = 0; i < count; ++i)
        text += (i ? ",\"" : "\"") + std::to_string(i) + "\":0";
    return text + "}";
}

TEST(JsonTest, ReadsAndWritesTheJsonOfOtherPrograms) {
    // The first number is 2^53 + 1, which a double can't hold, and the second is the largest
    // unsigned number of 64 bits. Both must come back digit by digit.
    const struct {
        const char* what;
        std::string text, written;
    } cases[] = {
        {"order and exact numbers", R"({"b":9007199254740993,"a":18446744073709551615,"c":-1})",
         R"({"b":9007199254740993,"a":18446744073709551615,"c":-1})"},
        {"whole fractions lose their point", "[5.0, 1e6, 0.1, 1.5e-9]", "[5,1000000,0.1,1.5e-09]"},
        {"a name twice: first place, last value", R"({"a":1,"b":2,"a":3,"a":4})", R"({"a":4,"b":2})"},
        {"letters stay", R"(["\u00e4\"\\\n€"])", "[\"ä\\\"\\\\\\n€\"]"},
        {"nothing at all", " \n\t", "null"},
        {"zero bytes at the end", std::string("[1]\0\0", 5), "[1]"},
        {"deep", Nested(64), Nested(64)},
        {"broad", WithMembers(10'000), WithMembers(10'000)},
    };
    for (const auto& c : cases)
        EXPECT_EQ(WriteJson(ParseJson(c.text, "test")), c.written) << c.what;
    EXPECT_EQ(WriteJson(Json{"\xff", INFINITY, NAN}), "[\"\uFFFD\",null,null]") << "always a text that can be read";
    EXPECT_EQ(
        WriteJson(ParseJson(R"({"a":{"at":[1,2],"b":[]},"c":["x"]})", ""), true),
        "{\n    \"a\": {\n        \"at\": [1, 2],\n        \"b\": []\n    },\n    \"c\": [\n        \"x\"\n    ]\n}\n");
}

TEST(JsonTest, RefusesBrokenAndTooLargeTexts) {
    const struct {
        std::string text, error;
    } cases[] = {
        {"[1,\n 2", "save.json: line 2"},
        {std::string("[1\0,2]", 6), "save.json: a zero byte at 2"},
        {"[1] 2", "save.json: line 1"},
        {"[\"\xff\"]", "save.json: line 1"},
        {"[1e999]", "save.json"},
        {Nested(65), "save.json: more than 64 levels"},
        {"{", "save.json: line 1"},
        {WithMembers(10'001), "save.json: more than 10000 members"},
        {"{\"key\": \"topsecret" + std::string(100'000, '.'), "save.json: line 1"},
        {"[" + std::string(100'000, '9') + "]", "save.json"},
    };
    for (const auto& c : cases)
        try {
            ParseJson(c.text, "save.json");
            // Reached if the text was accepted. It notes the failure without throwing, so the next
            // case still runs.
            ADD_FAILURE() << c.error;
        } catch (const Error& error) {
            const std::string what = error.what();
            // Compares just the beginning, so the parser's further words may change.
            EXPECT_EQ(what.substr(0, c.error.size()), c.error);
            EXPECT_LT(what.size(), 200u) << "it goes into the log";
            EXPECT_EQ(what.find("topsecret"), what.npos);
        }
}

TEST(JsonTest, WritesNothingThatCannotBeReadBack) {
    Json tree = ParseJson(WithMembers(10'000), "test");
    // Member number 10,001. The reader would refuse such a text, so the writer must not produce
    // it.
    tree["one more"] = 1;
    EXPECT_THROW(WriteJson(tree), Error);
}

TEST(JsonTest, AViewConvertsValuesAndNeverThrows) {
    const Json tree = ParseJson(R"({"number": -7.9, "huge": 1e30, "long": 9007199254740993, "text": " 42 ",
        "word": "x1", "no": "False", "yes": true, "null": null, "list": [1, {"a": 2}]})",
                                "");
    // The fallbacks 5, true and "else" appear for null and for an absent member. A value that
    // can't be converted gives 0, false or an empty text instead, as the list shows.
    const struct {
        const char* member;
        int whole;
        double number;
        bool isTrue;
        const char* text;
    } cases[] = {
        {"number", -7, -7.9, true, "-7.9"},
        {"huge", 2147483647, 1e30, true, "1e+30"},
        {"long", 2147483647, 9007199254740992.0, true, "9007199254740993"},
        {"text", 42, 42, true, " 42 "},
        {"word", 0, 0, true, "x1"},
        {"no", 0, 0, false, "False"},
        {"yes", 1, 1, true, "true"},
        {"null", 5, 5, true, "else"},
        {"absent", 5, 5, true, "else"},
        {"list", 0, 0, false, ""},
    };
    for (const auto& c : cases) {
        const JsonView view = JsonView(tree)[c.member];
        EXPECT_EQ(view.Int(5), c.whole) << c.member;
        EXPECT_EQ(view.Double(5), c.number) << c.member;
        EXPECT_EQ(view.Bool(true), c.isTrue) << c.member;
        EXPECT_EQ(view.Text("else"), c.text) << c.member;
    }
    const JsonView view = tree;
    EXPECT_EQ(view["long"].Long(), 9007199254740993);
    EXPECT_EQ(view["list"][1]["a"].Int(), 2);
    // A view of something absent can be asked further, so a long path needs no checks in between.
    EXPECT_FALSE(view["list"][9]["a"]["b"].Exists());
    // A member that is null does exist; it just has no value.
    EXPECT_TRUE(view["null"].Exists() && !view["null"].HasValue());
    EXPECT_EQ(view.Items().size(), 9u);
    // The members keep the order of the text, in which "text" is the fourth.
    EXPECT_EQ(view.Items()[3].first, "text");
}

}  // namespace
}  // namespace engine
