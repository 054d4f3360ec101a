#include <gtest/gtest.h>

#include "services/Rules.h"

namespace services {
namespace {

std::string Times(int count, const std::string& what) {
    std::string text;
    for (int i = 0; i < count; ++i)
        text += what;
    return text;
}

TEST(RulesTest, CleanLineRemovesInvisibleCharactersAndLineBreaks) {
    const struct {
        std::string said, shown;
    } cases[] = {
        {"Greta", "Greta"},
        {" two  words\t here \n", "two words here"},
        {"a" + Times(198, "\u2028") + "b", "a b"},
        {"a" + Times(198, "\u3000") + "b\u2029\u0085c", "a b c"},
        {"Gre\u200Dta\uFE0F\u00AD\u2060", "Greta"},  // otherwise there could be two players called Greta
        {"\u202Eadmin\u2066", "admin"},
        {"\u3164\u200B\u2800\u115F\uFFA0\U000E0041", ""},
        {"👩\u200D🚀 ☺\uFE0F", "👩\u200D🚀 ☺\uFE0F"},
        {"می\u200Cخواهم", "می\u200Cخواهم"},
        {"नमस्ते, Việt, שָׁלוֹם", "नमस्ते, Việt, שָׁלוֹם"},
        {"e" + Times(50, "\u0301"), "e" + Times(4, "\u0301")},
        {"\u0301\u0301x", "x"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(CleanLine(c.said, 300), c.shown);
    EXPECT_THROW(CleanLine("a\u3164\u3164b\u200B", 25, 3), remote::Refusal);
    EXPECT_EQ(CleanLine("ab😀", 3), "ab");
}

}  // namespace
}  // namespace services
