/*
 * Checks how records turn into JSON and back. A record names its fields once in Describe, and that
 * one method serves both reading and writing. Reread drives most of the tests: it fills a default
 * Arena from a text and writes it out again, so that a test can compare texts instead of fields.
 * The rest check the wording of errors and how a list with broken elements is read.
 */
#include <array>
#include <gtest/gtest.h>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/base/Error.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"

namespace engine {
namespace {

enum class Mood { Calm, Angry };

// An element with a narrow number and a field that may be empty. An empty gems is not written at
// all, so {"best": {}} comes back as {"gold":1}.
struct Reward {
    void Describe(Archive& archive) { archive("gold", gold)("gems", gems); }
    // Eight bits hold -128 to 127, so the tests can reach both ends: -128 is kept, and 128 must be
    // refused instead of wrapping round.
    std::int8_t gold = 1;
    std::optional<int> gems;
};

struct Amount {  // is written as one text, such as "3|20"
    int whole = 0, rest = 0;
};
// Lets a type without Describe take part in records through the conversion functions of the JSON
// library. The Error thrown here names no field; the reader puts the file and the path before it,
// as in "castles.json: amount: an amount is written a|b".
void from_json(const Json& tree, Amount& amount) {
    const auto text = tree.get<std::string>();
    const std::size_t bar = text.find('|');
    if (bar == text.npos)
        throw Error("an amount is written a|b");
    // The first stoi stops at the bar by itself. For "3|20" the bar is at 1, so the parts are 3
    // and the number in "20".
    amount = {std::stoi(text), std::stoi(text.substr(bar + 1))};
}
void to_json(Json& tree, const Amount& amount) {
    tree = std::to_string(amount.whole) + "|" + std::to_string(amount.rest);
}

// Has one field for each kind of value that the tests read. The defaults are neither zero nor
// empty for most fields, so that a field which was skipped can be told from one that was read as
// empty. The order of the calls in Describe is the order of the fields in the written text.
struct Arena {
    void Describe(Archive& archive) {
        archive("name", name)("open", open)("size", size)("level", level)("mood", mood)("best", best)("rewards",
                                                                                                      rewards);
        archive("prices", prices)("pair", pair)("place", place)("tint", tint)("amount", amount)("extra", extra);
    }
    std::string name = "field";
    bool open = true;
    float size = 0.1f;
    std::int64_t level = 7;
    Mood mood = Mood::Angry;
    std::optional<Reward> best;
    std::vector<Reward> rewards{{5, 6}};
    std::map<std::string, int> prices{{"hut", 3}};
    std::array<int, 2> pair{1, 2};
    Vec3 place{1, 2, 3};
    Color tint{0.1f, 1, 1, 1};
    Amount amount{1, 2};
    Json extra;
};

// Begins with a new Arena each time, so whatever the text leaves out shows up in the result with
// its default.
std::string Reread(const std::string& text) {
    Arena arena;
    ReadRecord(ParseJson(text, "test"), arena, "castles.json");
    return WriteJson(WriteRecord(arena));
}

// The text of an untouched Arena. An empty best is missing from it, while an empty extra is
// written as null, and the float 0.1f appears as 0.1 without the digits of its rounding error.
const std::string fresh =
    R"({"name":"field","open":true,"size":0.1,"level":7,"mood":"Angry","rewards":[{"gold":5,"gems":6}],)"
    R"("prices":{"hut":3},"pair":[1,2],"place":[1,2,3],"tint":[0.1,1,1,1],"amount":"1|2","extra":null})";

TEST(RecordsTest, WhatIsWrittenReadsTheSame) {
    // Gives each field a value other than its default, among them the least 64-bit number. The
    // empty list and map must replace the filled defaults, not be added to them.
    const std::string full =
        R"({"name":"river","open":false,"size":2.5,"level":-9223372036854775808,"mood":"Calm",)"
        R"("best":{"gold":-128},"rewards":[],"prices":{},"pair":[3,4],"place":[0.3,0,-1],"tint":[2,0,0,0.5],)"
        R"("amount":"5|6","extra":{"a":[1,"x"]}})";
    EXPECT_EQ(Reread("{}"), fresh) << "missing fields keep their defaults";
    EXPECT_EQ(Reread(full), full);
}

TEST(RecordsTest, AcceptsOtherSpellingsOfTheSameValue) {
    // The expected text need only occur somewhere in the output. Null and unknown moods leave the
    // default, and a number picks a mood by its value, so 0 is Calm. In "ff000080" the last pair
    // is 128, and 128 / 255 gives 0.5019608. A place with two numbers keeps its third, here 3.
    const struct {
        const char *text, *expected;
    } cases[] = {
        {R"({"NAME": "a", "name": "b"})", R"("name":"b")"},  // the member with exactly this name is used
        {R"({"NAME": "a", "$type": 5, "unknown": []})", R"("name":"a")"},
        {R"({"name": 5.0})", R"("name":"5")"},
        {R"({"name": null, "rewards": null, "pair": null, "place": null, "amount": null})", R"("name":"field")"},
        {R"({"level": 5.0})", R"("level":5,)"},
        {R"({"mood": "cALM"})", R"("mood":"Calm")"},
        {R"({"mood": 0})", R"("mood":"Calm")"},
        {R"({"mood": "sad"})", R"("mood":"Angry")"},
        {R"({"mood": 77})", R"("mood":"Angry")"},
        {R"({"best": {}})", R"("best":{"gold":1})"},
        {R"({"prices": []})", R"("prices":{})"},
        {R"({"tint": "ff000080"})", R"("tint":[1,0,0,0.5019608])"},
        {R"({"place": [4, 5]})", R"("place":[4,5,3])"},
    };
    for (const auto& c : cases)
        EXPECT_NE(Reread(c.text).find(c.expected), std::string::npos) << c.text << "\ngives " << Reread(c.text);

    // Reread starts with an empty best, where a null that was ignored would go unnoticed, so this
    // record is filled first.
    Arena arena;
    arena.best.emplace();
    ReadRecord(ParseJson(R"({"best": null})", ""), arena, "");
    EXPECT_FALSE(arena.best) << "null empties what may be empty";
}

TEST(RecordsTest, SaysWhatDoesNotFitAndWhere) {
    // The whole message is compared: file, path to the value, what was expected and what was
    // found. The path uses the spelling of the text, so "GOLD" stays in capitals, and list items
    // count from 0. The refused level 9223372036854775808 is 2^63, one more than a signed 64-bit
    // number can hold.
    const struct {
        const char *text, *error;
    } cases[] = {
        {R"([])", "castles.json: expected an object, found a list"},
        {R"({"level": "many"})", R"(castles.json: level: expected a whole number, found "many")"},
        {R"({"level": 5.5})", "castles.json: level: expected a whole number, found 5.5"},
        {R"({"level": 9223372036854775808})",
         "castles.json: level: expected a whole number below 2^63, found 9223372036854775808"},
        {R"({"rewards": [{}, {"GOLD": 128}]})",
         "castles.json: rewards[1].GOLD: expected a whole number from -128 to 127, found 128"},
        {R"({"rewards": {"gold": 1}})", "castles.json: rewards: expected a list, found an object"},
        {R"({"prices": {"hut": true}})", "castles.json: prices.hut: expected a whole number, found true"},
        {R"({"prices": [1]})", "castles.json: prices: expected an object, found a list"},
        {R"({"open": 1})", "castles.json: open: expected true or false, found 1"},
        {R"({"name": {}})", "castles.json: name: expected a text, found an object"},
        {R"({"pair": [1]})", "castles.json: pair: expected 2 items, found 1"},
        {R"({"place": [1]})", "castles.json: place: expected 3 numbers, found 1"},
        {R"({"amount": "5"})", "castles.json: amount: an amount is written a|b"},
        {R"({"mood": []})", "castles.json: mood: expected one of Calm, Angry, found []"},
    };
    for (const auto& c : cases) {
        Arena arena;
        // Parsing stays outside the try block, so only an Error from ReadRecord can be compared
        // with the expected one.
        const Json tree = ParseJson(c.text, "");
        try {
            ReadRecord(tree, arena, "castles.json");
            ADD_FAILURE() << c.text << " was taken";
        } catch (const Error& error) {
            EXPECT_STREQ(error.what(), c.error);
        }
    }
}

TEST(RecordsTest, ABrokenElementIsLeftOutAndNamed) {
    std::string warnings;
    // Declared after the string it writes to and therefore destroyed before it, so the captured
    // reference stays valid for the listener's whole life.
    const LogListener listener([&](LogLevel, const std::string& line) { warnings += line; });
    const auto rewards = ReadEach<Reward>(ParseJson(R"([{"gold": 3}, {"gold": "x"}, 5, {"gold": 4}])", ""), "shop");
    // Must stop the test when it fails, as the next line reads the second element. Of the four
    // items, those with gold 3 and 4 remain; the warnings name the others by their places in the
    // original list, 1 and 2.
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_EQ(rewards[1].gold, 4);
    EXPECT_NE(warnings.find("shop: [1].gold: expected"), warnings.npos) << warnings;
    EXPECT_NE(warnings.find("shop: [2]: expected"), warnings.npos) << warnings;
}

}  // namespace
}  // namespace engine
