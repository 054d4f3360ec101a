/*
 * Checks that a table of rows survives WriteGraph and ReadGraph, and that the bytes match the
 * serialized form of a .NET list. The shape holds the names that the bytes must carry, and each
 * test writes with one shape and reads with the same or a changed one. Files of other programs are
 * imitated by replacing pieces of written bytes.
 */
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/data/Graph.h"

namespace engine {
namespace {

const GraphShape shape{"Castles, Version=1.0", "Game.SaveState", "saves", "Game.Save", {"key", "data"}};

// Goes on searching behind the inserted text, so it also ends when the new text contains the old
// one. What is searched for must not be empty.
std::string Replaced(std::string bytes, std::string_view what, std::string_view by) {
    for (std::size_t at = bytes.find(what); at != bytes.npos; at = bytes.find(what, at + by.size()))
        bytes.replace(at, what.size(), by);
    return bytes;
}

TEST(GraphTest, GivesBackWhatWasWritten) {
    // A missing text and an empty one must stay different, and 70,000 letters need a length of
    // more than one byte.
    const std::vector<GraphRow> tables[] = {
        {},
        {{"state", "{}"}},
        {{"a", std::nullopt}, {std::nullopt, ""}, {"ä", std::string(70'000, 'x')}},
    };
    for (const auto& rows : tables)
        EXPECT_EQ(ReadGraph(shape, WriteGraph(shape, rows)), rows);
}

TEST(GraphTest, WritesTheExpectedBytes) {
    const std::string list = "System.Collections.Generic.List`1[[E, L]]";
    const auto number = [](char value) { return std::string{value, 0, 0, 0}; };
    // Writes the length as a single byte, which fits this format for texts of up to 127 bytes.
    const auto text = [](const std::string& value) { return std::string(1, static_cast<char>(value.size())) + value; };
    const std::string expected =
        std::string(1, 0) + number(1) + "\xff\xff\xff\xff" + number(1) + number(0) +                       //
        "\x0c" + number(2) + text("L") +                                                                   //
        "\x05" + number(1) + text("R") + number(1) + text("m") + "\x03" + text(list) + number(2) +         //
        "\x09" + number(3) +                                                                               //
        "\x04" + number(3) + text(list) + number(3) + text("_items") + text("_size") + text("_version") +  //
        std::string("\x04\0\0", 3) + text("E[]") + number(2) + "\x08\x08" + "\x09" + number(4) + number(2) +
        number(2) +                                                                                        //
        "\x07" + number(4) + std::string(1, 0) + number(1) + number(2) + "\x04" + text("E") + number(2) +  //
        "\x09" + number(5) + "\x09" + number(6) +                                                          //
        "\x05" + number(5) + text("E") + number(1) + text("f") + "\x01" + number(2) + "\x06" + number(7) +
        text("x") +  //
        "\x01" + number(6) + number(5) + "\x0a" + "\x0b";
    EXPECT_EQ(WriteGraph({"L", "R", "m", "E", {"f"}}, {{"x"}, {std::nullopt}}), expected);
}

TEST(GraphTest, ReadsWhatOtherBuildsWrote) {
    const std::string bytes = WriteGraph(shape, {{"a", "b"}, {"c", "d"}});
    GraphShape older = shape;
    older.library = "Castles, Version=0.9";
    EXPECT_EQ(ReadGraph(older, bytes).size(), 2u) << "another version behind the names";

    // Another build's array may be longer than its list. The array then ends with empty entries.
    const std::string two{2, 0, 0, 0};
    const std::string length = std::string(1, 0) + std::string{1, 0, 0, 0} + two;
    std::string roomy = Replaced(bytes, length, std::string(1, 0) + std::string{1, 0, 0, 0} + std::string{4, 0, 0, 0});
    // The array's length was raised from 2 to 4, so two empty entries have to follow. They go
    // right behind the five bytes that refer to the second row.
    roomy.insert(roomy.find(std::string{9, 6, 0, 0, 0}) + 5, "\x0d\x02");
    EXPECT_EQ(ReadGraph(shape, roomy), ReadGraph(shape, bytes));

    // A text that occurs again may be written as a reference to the first one.
    const std::string again = Replaced(bytes, std::string{6, 10, 0, 0, 0, 1, 'd'}, std::string{9, 7, 0, 0, 0});
    // The rows have the numbers 5 and 6, and the texts a to d the numbers 7 to 10. With "d"
    // replaced by a reference to 7, the second row reads c and a.
    EXPECT_EQ(ReadGraph(shape, again)[1], (GraphRow{"c", "a"}));
}

TEST(GraphTest, RefusesWhatItDoesNotKnow) {
    const std::string bytes = WriteGraph(shape, {{"a", "b"}});
    GraphShape other = shape;
    other.element = "Game.Load";
    EXPECT_THROW(ReadGraph(other, bytes), Error);
    other = shape;
    other.fields = {"key", "text"};
    EXPECT_THROW(ReadGraph(other, bytes), Error);
    EXPECT_THROW(ReadGraph(shape, ""), Error);
    EXPECT_THROW(ReadGraph(shape, bytes.substr(0, bytes.size() - 1)), Error);
    // The byte 2 behind the name keeps Game.SaveState and the list's type name unchanged. Both
    // names have nine letters, so the lengths before them still hold and the name alone is wrong.
    EXPECT_THROW(ReadGraph(shape, Replaced(bytes, "Game.Save\2", "Game.Evil\2")), Error);
}

}  // namespace
}  // namespace engine
