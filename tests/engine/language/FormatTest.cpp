/*
 * Checks how values are put into patterns with numbered placeholders, and how numbers are read
 * back. Most cases are tables that Check runs with the invariant culture, so the results do not
 * depend on the machine. One test compares countries, both by passing a culture and by setting the
 * local one, which is shared state that the fixture resets after each test.
 */
#include <gtest/gtest.h>
#include <limits>

#include "engine/language/Format.h"

namespace engine {
namespace {

struct FormatCase {
    std::string_view pattern;
    std::vector<TextValue> values;
    std::string_view text;
};

class FormatTest : public testing::Test {
protected:
    ~FormatTest() override { Culture::SetLocal("en-US"); }
    // Passes the culture explicitly, so the local one has no influence on these tables.
    static void Check(std::span<const FormatCase> cases, const Culture& culture) {
        for (const auto& c : cases)
            EXPECT_EQ(Format(c.pattern, c.values, culture), c.text) << c.pattern;
    }
};

TEST_F(FormatTest, WritesNumbersInTheRequestedFormat) {
    // The least number has no positive counterpart in 64 bits, so it cannot be written by negating
    // it and adding a sign.
    constexpr std::int64_t most = std::numeric_limits<std::int64_t>::max(),
                           least = std::numeric_limits<std::int64_t>::min();
    // Up to three parts, parted by semicolons, serve positive, negative and zero values. The
    // choice follows the rounded number: -0.4 becomes 0 and takes the third part, and with only
    // two parts -0.04 is written by the first as "+0.0". Letters without a meaning are copied, but
    // the sign goes before them, so "x0" turns -3 into "-x3".
    const FormatCase cases[] = {
        {"{0:D2}:{1:D2}:{2:D2}", {100, 2, 5}, "100:02:05"},
        {"{0:D3}", {-7}, "-007"},
        {"{0:N0}", {1234567}, "1,234,567"},
        {"{0:N0}", {-999}, "-999"},
        {"{0:N}", {1234.5}, "1,234.50"},
        {"{0:N0}", {least}, "-9,223,372,036,854,775,808"},
        {"{0:F1}|{0:F}|{0:F0}", {2.25}, "2.3|2.25|2"},
        {"{0:00}:{1:00}", {5, 123}, "05:123"},
        {"{0:0.##}{1}", {2.345, "M"}, "2.35M"},
        {"{0:0.##}", {1.5f}, "1.5"},
        {"{0:0.##}", {2.0}, "2"},
        {"{0:0.000}", {1.5}, "1.500"},
        {"{0:0.}", {999.5}, "1000"},
        {"{0:#.##}", {0.5}, ".5"},
        {"{0:+#;-#;0}", {12.4}, "+12"},
        {"{0:+#;-#;0}", {-3}, "-3"},
        {"{0:+#;-#;0}", {-0.4}, "0"},
        {"{0:+0.0;-0.0}", {-0.04}, "+0.0"},
        {"{0:x0}", {-3}, "-x3"},
        {"{0:s}", {1709993133}, "2024-03-09T14:05:33"},
        {"{0}", {most}, "9223372036854775807"},
        // Halves are rounded away from zero, even if the stored number is a tiny bit smaller, as for 2.675 and 1.005.
        {"{0:F2} {1:F2} {2:F0} {3:F0}", {2.675, 1.005, 0.5, -2.5}, "2.68 1.01 1 -3"},
        {"{0:F2}", {-0.001}, "0.00"},
        {"{0:F1}", {9.96}, "10.0"},
    };
    Check(cases, Culture::Invariant());
}

TEST_F(FormatTest, WritesPlainNumbersWithTheFewestDigits) {
    // The type of the value decides the number of digits: a third has 16 as a double but 7 as a
    // float, and 0.1f must not show the digits it gains when widened. Very large and very small
    // numbers get an exponent, while 0.00001 is still written out. Minus zero loses its sign.
    const FormatCase cases[] = {
        {"{0}", {0.1}, "0.1"},
        {"{0}", {0.1f}, "0.1"},
        {"{0}", {1 / 3.0}, "0.3333333333333333"},
        {"{0}", {1 / 3.0f}, "0.3333333"},
        {"{0}", {100000.0}, "100000"},
        {"{0}", {12345678.0f}, "12345678"},  // a price must be shown as an exact whole number
        {"{0}", {-0.0}, "0"},
        {"{0}", {1e25}, "1E+25"},
        {"{0}", {-1.5e-9}, "-1.5E-9"},
        {"{0}", {0.00001}, "0.00001"},
        {"{0:F1} {1}",
         {std::numeric_limits<double>::infinity(), std::numeric_limits<float>::quiet_NaN()},
         "Infinity NaN"},
    };
    Check(cases, Culture::Invariant());
}

TEST_F(FormatTest, LeavesFaultyPlaceholdersAsTheyAre) {
    // A placeholder without a value or with an unknown format stays in the text, and surplus
    // values are ignored. Inserted values are not searched again, so the value "{1}}}" appears as
    // it is. Four parts in a format are one too many.
    const FormatCase cases[] = {
        {"{0} of {1}", {3}, "3 of {1}"},
        {"{0}{{0}} {1:00}", {2, 5}, "2{0} 05"},
        {"{0}", {3, 4, "surplus"}, "3"},
        {"{0}", {"{1}}}", 5}, "{1}}}"},
        {"{x} {} {0 {0:Q} {0:F999} { {-1} } {0:0;0;0;0}", {1}, "{x} {} {0 {0:Q} {0:F999} { {-1} } {0:0;0;0;0}"},
        {"{0:F2}", {"text"}, "text"},
        {"{{{0}}}", {1}, "{1}"},
        {"{", {1}, "{"},
    };
    Check(cases, Culture::Invariant());
    // Each pair of braces gives one, so a million become 500,000.
    const std::string braces(1000000, '{');
    EXPECT_EQ(Format(braces, {1}).size(), braces.size() / 2);
}

TEST_F(FormatTest, CountriesDifferOnlyInGroupsAndDecimalPoint) {
    // The second column is the result with an explicit culture, the third the one with the local
    // culture. The local one takes the grouping from the country but keeps the point before
    // decimals. German groups, which use a point themselves, are therefore parted by a no-break
    // space. Hindi groups hold two digits above the last three.
    const struct {
        std::string_view code, number, local;
    } cases[] = {
        {"en-US", "1,234,567.5", "1,234,567.5"},
        {"de_DE.UTF-8", "1.234.567,5", "1\u00A0234\u00A0567.5"},
        {"ru", "1\u00A0234\u00A0567,5", "1\u00A0234\u00A0567.5"},
        {"fr-FR", "1\u00A0234\u00A0567,5", "1\u00A0234\u00A0567.5"},
        {"hi-IN", "12,34,567.5", "12,34,567.5"},
        {"ar-EG", "1,234,567.5", "1,234,567.5"},
        {"C", "1,234,567.5", "1,234,567.5"},
        {"en_US_POSIX", "1,234,567.5", "1,234,567.5"},
        {"no such place", "1,234,567.5", "1,234,567.5"},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(Format("{0:N1}", {1234567.5}, Culture::Of(c.code)), c.number) << c.code;
        Culture::SetLocal(c.code);
        EXPECT_EQ(Format("{0:N1}", {1234567.5}), c.local) << c.code;
        // Formats that do not ask for groups look the same in each country, with a plain point.
        EXPECT_EQ(Format("{0} {0:0.##}", {1234567.5}), "1234567.5 1234567.5") << c.code;
    }
    // The encoding is dropped and the underscore becomes a hyphen.
    EXPECT_EQ(Culture::Of("de_DE.UTF-8").Code(), "de-DE");
}

TEST_F(FormatTest, ReadsNumbersAsACountryWritesThem) {
    // Group signs are skipped wherever they stand before the decimal sign, so "1.5" in German is
    // 15. Behind the decimal sign they are refused, as in "1.5,000". A plain space and the narrow
    // no-break space also part groups. The text must be a number to its end, and one too large for
    // a double, such as 1e999, gives no result.
    const struct {
        std::string_view text, code;
        std::optional<double> number;
    } cases[] = {
        {" -1,234.5e2 ", "", -123450},
        {"+.5", "", 0.5},
        {"5.", "", 5},
        {"1.5", "de", 15},
        {"0,75", "de", 0.75},
        {"1.234,5", "de", 1234.5},
        {"1 234,5", "ru", 1234.5},
        {"1\u202F234,5", "fr", 1234.5},
        {"", "", {}},
        {".", "", {}},
        {"-", "", {}},
        {"1.2.3", "", {}},
        {"12 apples", "", {}},
        {"1e", "", {}},
        {"1e999", "", {}},
        {"nan", "", {}},
        {"0x10", "", {}},
        {"--1", "", {}},
        {"1.5,000", "", {}},
    };
    for (const auto& c : cases)
        EXPECT_EQ(ParseNumber(c.text, Culture::Of(c.code)), c.number) << c.text;
}

}  // namespace
}  // namespace engine
