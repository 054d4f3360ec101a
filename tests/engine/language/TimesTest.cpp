/*
 * Checks writing and reading of times as seconds since 1970. The fixture moves the process to a
 * zone other than UTC, so that mixing up local time and UTC changes the results.
 */
#include <cstdlib>
#include <ctime>
#include <gtest/gtest.h>
#include <limits>

#include "engine/language/Times.h"

namespace engine {
namespace {

class TimesTest : public testing::Test {
protected:
    // In TZ the sign counts the other way round from the usual notation, so -3 lies east of UTC.
    TimesTest() { Move("XYZ-3"); }  // three hours ahead of UTC
    ~TimesTest() override { Move("UTC"); }
    static void Move(const char* zone) {
        setenv("TZ", zone, 1);
        // Makes the C library take over the changed variable.
        tzset();
    }
};

TEST_F(TimesTest, WritesAndReadsTimes) {
    constexpr std::int64_t time = 1709993133;  // 2024-03-09, 14:05:33 UTC
    EXPECT_EQ(TimeText(time, "yyyy-MM-ddTHH:mm:ss.f", false), "2024-03-09T14:05:33.0");
    EXPECT_EQ(TimeText(time, "dd.MM.yy, HH:mm", true), "09.03.24, 17:05");
    // The year of this time has far more than four digits, yet the result must keep to four.
    EXPECT_EQ(TimeText(std::numeric_limits<std::int64_t>::max(), "yyyy", true).size(), 4);

    // A text without a zone is local time: "2024-03-09" is midnight there, 21:00 UTC the day
    // before, or 1709931600. With -07:30, 06:35:33 becomes 14:05:33 UTC. Fractions of a second are
    // dropped.
    const struct {
        std::string_view text;
        std::optional<std::int64_t> seconds;
    } cases[] = {
        {"2024-03-09T14:05:33Z", time},
        {" 2024-03-09 14:05:33.1234567+00:00 ", time},
        {"2024-03-09T17:05:33+0300", time},
        {"2024-03-09T06:35:33-07:30", time},
        {"2024-03-09T17:05:33", time},
        {"2024-03-09", 1709931600},
        {"2024-03-09T14:05Z", 1709993100},
        {"2024-02-30", {}},
        {"2024-3-9", {}},
        {"09.03.2024", {}},
        {"2024-03-09T25:00", {}},
        {"2024-03-09T14:05:33Zebra", {}},
        {"2024-03-09T14:05:33+", {}},
        {"", {}},
    };
    for (const auto& c : cases)
        EXPECT_EQ(ParseTime(c.text), c.seconds) << c.text;
}

}  // namespace
}  // namespace engine
