#include <cmath>
#include <gtest/gtest.h>

#include "engine/language/Culture.h"
#include "foundation/AmountUtils.h"
#include "foundation/ColorUtils.h"
#include "foundation/DateUtils.h"
#include "tests/folder/TestRun.h"

namespace foundation {
namespace {

// What these helpers write must not depend on the country that the device is set to.
class TextsTest : public testing::TestWithParam<const char*> {
protected:
    TextsTest() { engine::Culture::SetLocal(GetParam()); }
    ~TextsTest() override { engine::Culture::SetLocal(""); }

    engine::TestRun run;
};
INSTANTIATE_TEST_SUITE_P(Countries, TextsTest, testing::Values("en", "de", "ru", "C"));

TEST_P(TextsTest, LargeAmountsAreShort) {
    const struct {
        double amount;
        const char* text;
    } cases[] = {{999, "999"},       {999.6, "1000"},   {1000, "1k"},     {1234, "1.23k"}, {1500, "1.5k"},
                 {2350000, "2.35M"}, {999999, "1000k"}, {-5000, "-5000"}, {0, "0"},        {1e75, "1000YYY"}};
    for (const auto& c : cases)
        EXPECT_EQ(AmountUtils::ToPrettyString(c.amount), c.text) << c.amount;
    EXPECT_EQ(AmountUtils::ToPrettyString(1999.9, true, "{0:0.####}{1}"), "1.999k");

    AmountUtils::SetupMultipliersFromString("| тыс.| млн");
    AmountUtils::SetupMultipliersFromString("");
    EXPECT_EQ(AmountUtils::ToPrettyString(5e9), "5000 млн");
    EXPECT_EQ(AmountUtils::ToPrettyString(5e9, false, AmountUtils::DefaultFormat, true), "5G");
}

TEST_P(TextsTest, TimesReadAsOnAClock) {
    using namespace DateUtils;
    const struct {
        std::string found, expected;
    } cases[] = {
        {SecondsToHHMMSS(3725), "01:02:05"},
        {SecondsToHHMMSS(0), "00:00:00"},
        {SecondsToHHMMSS(360000), "100:00:00"},
        {SecondsToHHMMSS(59.9996f), "00:01:00"},
        {SecondsToMMSS(3725), "02:05"},
        {BuildHHMMSS(-1), "00:00:00"},
        {BuildHHMMSS(90000), "25:00:00"},
        {BuildHHMMSS(std::nan("")), "00:00:00"},
        {BuildMMSS(-0.5), "00:00"},
        {BuildDDHHMMSSWithDaysPlaceholderFlexible(86399), "23:59:59"},
        {BuildDDHHMMSSWithDaysPlaceholderFlexible(86400), "1{0} 00:00:00"},
        {BuildDDHHMMSSWithDaysPlaceholderFlexible(2 * SecondsInDay + 5 * SecondsInHour + 189), "2{0} 05:03:09"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(c.found, c.expected);
}

TEST_P(TextsTest, TimesAreWrittenInTheirLargestUnit) {
    using namespace DateUtils;
    const struct {
        TimedMessage found;
        const char* expected;
    } cases[] = {
        {SecondsToTimedMessage(366.0 * SecondsInDay), "PLURAL_YEARS 1"},
        {SecondsToTimedMessage(365.0 * SecondsInDay), "PLURAL_MONTH 12"},
        {SecondsToTimedMessage(31.0 * SecondsInDay), "PLURAL_MONTH 1"},
        {SecondsToTimedMessage(30.0 * SecondsInDay), "PLURAL_DAYS 30"},
        {SecondsToTimedMessage(7199), "PLURAL_HOURS 1"},
        {SecondsToTimedMessage(60), "PLURAL_MINUTES 1"},
        {SecondsToTimedMessage(59), "JUST_NOW 0"},
        {SecondsToTimedMessage(59, true), "PLURAL_SECONDS 59"},
        {SecondsToTimedMessage(-5, true), "PLURAL_SECONDS -5"},
        {SecondsToTimedMessageWithPrefix(400.0 * SecondsInDay), "FOR_PLURAL_DAYS 400"},
        {SecondsToTimedMessageWithPrefix(0), "FOR_PLURAL_SECONDS 0"},
        {SecondsToHourTimedMessage(90000), "PLURAL_HOURS 25"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(c.found.ToDebugString(), c.expected);
}

TEST(DateUtilsTest, DaysBeginAtMidnightBefore1970Too) {
    using namespace DateUtils;
    EXPECT_EQ(GetDayStartTimestamp(86399), 0);
    EXPECT_EQ(GetDayStartTimestamp(-1), -86400);
    EXPECT_EQ(AddDays(86399, 1), 86400);
    EXPECT_EQ(GetDaysCount(0, 86399), 0);
    EXPECT_EQ(GetDaysCount(0, 86400), 1);
    EXPECT_EQ(GetDaysCount(86400, 0), -1);
}

TEST(ColorUtilsTest, ReadsRedFirstAndAlphaLast) {
    EXPECT_EQ(ColorUtils::FromHex(0xFF003380), (engine::Color{1, 0, 0.2f, 128 / 255.0f}));
}

}  // namespace
}  // namespace foundation
