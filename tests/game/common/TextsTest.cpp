#include <gtest/gtest.h>
#include <stdexcept>

#include "engine/language/Culture.h"
#include "game/common/FormatDigits.h"
#include "game/common/P.h"
#include "tests/folder/TestRun.h"

namespace game {
namespace {

// Short prices, times and Roman numbers are written alike in all countries.
class TextsTest : public testing::TestWithParam<const char*> {
protected:
    TextsTest() { engine::Culture::SetLocal(GetParam()); }
    ~TextsTest() override { engine::Culture::SetLocal(""); }

    engine::TestRun run;
};
INSTANTIATE_TEST_SUITE_P(Countries, TextsTest, testing::Values("en", "de", "ru", "C"));

TEST_P(TextsTest, PricesAreShort) {
    const struct {
        const char *value, *text;
    } cases[] = {
        {"0", "0"},
        {"-5000", "-5000"},
        {"1000", "1000"},
        {"1001", "1K"},
        {"1000000", "1000K"},
        {"1000001", "1M"},
        {"1004999", "1M"},
        {"1050000", "1.05M"},
        {"1234567", "1.23M"},
        {"1500000", "1.50M"},
        {"999999999999", "999.99B"},
        {"12000000000000000", "12KD"},
        {"7770000000000000000000000000000000", "7.77YY"},
        {"1234567890000000000000000000000000000000", "1234567.89YY"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(FormatDigits::Format(foundation::BigInteger::Parse(c.value).value()), c.text) << c.value;
}

TEST_P(TextsTest, FormatsTimesAndRomanNumbers) {
    const P& p = P::Get();
    const struct {
        std::string found, expected;
    } cases[] = {
        {p.FormatTime(59, false), "00:59"},
        {p.FormatTime(3661, false), "01:01"},
        {p.FormatTime(3600, true), "01:00:00"},
        {p.FormatTime(3909, true), "01:05:09"},
        {p.FormatTime(360000, true), "100:00:00"},
        {p.FormatTime(-5, true), "00:00:00"},
        {p.ToRoman(0), ""},
        {p.ToRoman(1994), "MCMXCIV"},
        {p.ToRoman(3999), "MMMCMXCIX"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(c.found, c.expected);
    EXPECT_THROW(p.ToRoman(4000), std::out_of_range);
    EXPECT_THROW(p.ToRoman(-1), std::out_of_range);
}

}  // namespace
}  // namespace game
