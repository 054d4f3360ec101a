#include <cmath>
#include <gtest/gtest.h>
#include <limits>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/data/Records.h"
#include "engine/language/Culture.h"
#include "foundation/Protected.h"

namespace foundation {
namespace {

BigInteger Big(const char* digits) { return BigInteger::Parse(digits).value(); }

template <class From, class To>
char How() {
    return std::is_convertible_v<From, To> ? 'i' : std::is_constructible_v<To, From> ? 'e' : '-';
}
template <class From>
std::string ToProtected() {
    return {How<From, PInt>(), How<From, PLong>(), How<From, PFloat>(), How<From, PDouble>(), How<From, PBigInteger>()};
}
template <class To>
std::string FromProtected() {
    return {How<PInt, To>(), How<PLong, To>(), How<PFloat, To>(), How<PDouble, To>(), How<PBigInteger, To>()};
}

TEST(ProtectedTest, WideningIsImplicitAndNarrowingIsExplicit) {
    const struct {
        const char* from;
        std::string found, expected;
    } cases[] = {
        {"from int", ToProtected<int>(), "iiiii"},       {"from long", ToProtected<std::int64_t>(), "eiiii"},
        {"from float", ToProtected<float>(), "eeiie"},   {"from double", ToProtected<double>(), "eeeie"},
        {"from PInt", ToProtected<PInt>(), "iiiii"},     {"from PLong", ToProtected<PLong>(), "eiiii"},
        {"from PFloat", ToProtected<PFloat>(), "eeiie"}, {"from PDouble", ToProtected<PDouble>(), "eeeie"},
        {"to int", FromProtected<int>(), "ieee-"},       {"to long", FromProtected<std::int64_t>(), "iiee-"},
        {"to float", FromProtected<float>(), "iiie-"},   {"to double", FromProtected<double>(), "iiii-"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(c.found, c.expected) << c.from;
    EXPECT_EQ(static_cast<int>(PDouble(-2.7)), -2);
    EXPECT_EQ(PInt(PLong((std::int64_t{1} << 32) + 5)).Value(), 5);
    EXPECT_EQ(PInt(1e30f).Value(), std::numeric_limits<int>::max());
    EXPECT_EQ(PInt(std::nan("")).Value(), 0);
}

TEST(ProtectedTest, CountsLikeAPlainNumber) {
    PInt gold = 3;
    gold += 4;
    gold = gold * 2 - 1;
    EXPECT_EQ(gold++, 13);
    EXPECT_EQ(gold / 4, 3);
    EXPECT_TRUE(gold > 13 && gold <= PLong(14) && -gold < 0);
    EXPECT_EQ((gold * 0.5f).Value(), 7.0f);
    EXPECT_EQ((PInt(std::numeric_limits<int>::max()) + 1).Value(), std::numeric_limits<int>::min());
    EXPECT_EQ((PLong(std::numeric_limits<std::int64_t>::min()) / -1).Value(), std::numeric_limits<std::int64_t>::min());
    EXPECT_THROW(gold / 0, engine::Error);
    EXPECT_EQ((PBigInteger(Big("1000000000000000000000")) * 1000 + 1).Value(), Big("1000000000000000000000001"));
    EXPECT_EQ((PBigInteger(-7) / 2).Value(), -3);
}

TEST(ProtectedTest, ComparesFractionsWithATolerance) {
    const auto signs = [](const auto& a, const auto& b) {
        return std::string(a == b ? "=" : "") + (a != b ? "!" : "") + (a.Equals(b) ? "e" : "");
    };
    EXPECT_EQ(signs(PFloat(1.0f), PFloat(1.005f)), "=");
    EXPECT_EQ(signs(PFloat(1.0f), PFloat(1.02f)), "!");
    EXPECT_EQ(signs(PDouble(1), PDouble(1.0005)), "!e");
    EXPECT_EQ(signs(PDouble(1), PDouble(std::nan(""))), "");
    EXPECT_EQ(signs(PInt(4), PInt(4)), "=e");
    EXPECT_FALSE(PInt(4).Equals(PLong(4)));
}

template <class P>
void ExpectToComeBack(const P& saved) {
    const std::string text = saved.ToString();
    EXPECT_EQ(P::Parse(text).Value(), saved.Value()) << text;
    EXPECT_NE(P::Parse(text).ToString(), text) << "each value has a key of its own";
    std::string edited = text;
    const std::size_t digit = text.find('|') - 1;
    edited[digit] = edited[digit] == '0' ? '1' : static_cast<char>(edited[digit] - 1);
    EXPECT_EQ(P::Parse(edited).Value(), decltype(saved.Value())()) << edited;
    P read = saved;
    EXPECT_TRUE(P::TryParse(edited, read));
    EXPECT_EQ(read.Value(), decltype(saved.Value())()) << edited;
}

TEST(ProtectedTest, ASavedNumberComesBackUnlessItWasEdited) {
    for (const int value : {0, 5, -7, std::numeric_limits<int>::min()})
        ExpectToComeBack(PInt(value));
    for (const std::int64_t value : {std::int64_t{-1}, std::numeric_limits<std::int64_t>::max()})
        ExpectToComeBack(PLong(value));
    ExpectToComeBack(PFloat(-0.1f));
    ExpectToComeBack(PDouble(1e300));
    for (const char* value : {"0", "-12", "9223372036854775807", "-123456789012345678901234567890"})
        ExpectToComeBack(PBigInteger(Big(value)));
}

TEST(ProtectedTest, AnEditedBigNumberReadsAsZero) {
    for (const char* value : {"4", "123456789012345678901234567890"}) {
        const std::string text = PBigInteger(Big(value)).ToString();
        const std::size_t begin = text.find('|') + 1, end = text.rfind('|');
        const BigInteger masked = Big(text.substr(begin, end - begin).c_str());
        for (int more = -1000; more <= 1000; ++more) {
            const std::string edited = text.substr(0, begin) + (masked + more).ToString() + text.substr(end);
            EXPECT_EQ(PBigInteger::Parse(edited), more == 0 ? Big(value) : 0) << value << " and " << more;
        }
    }
}

TEST(ProtectedTest, DamagedTextsReadAsZero) {
    const std::string five = PInt(5).ToString();
    const struct {
        std::string text;
        bool reads;
        int value;
    } cases[] = {{"", false, 0},
                 {"0", false, 0},
                 {"5|3", false, 0},
                 {"5|x|3", false, 0},
                 {"5|99999999999|3", false, 0},
                 {"0|0|0", true, 0},
                 {"5|5|0", true, 0},
                 {five + "|9", true, 5}};
    for (const auto& c : cases) {
        PInt read = 1;
        EXPECT_EQ(PInt::TryParse(c.text, read), c.reads) << c.text;
        EXPECT_EQ(read, c.value) << c.text;
    }
    EXPECT_EQ(PInt::Parse("0"), 0);
    EXPECT_EQ(PInt::Parse(five + "|9"), 0);
    EXPECT_THROW(PInt::Parse("5|x|3"), engine::Error);
}

struct Purse {
    PInt keys;
    std::map<std::string, PBigInteger> money;
    void Describe(engine::Archive& archive) { archive("keys", keys)("money", money); }
};

TEST(ProtectedTest, ADamagedSaveLoadsWithZeros) {
    const Purse purse{7, {{"gold", 5}, {"gems", 9}}};
    engine::Json saved = engine::WriteRecord(purse);
    saved["money"]["gems"] = "9|oops";
    saved["money"]["wood"] = 12;
    Purse read;
    engine::ReadRecord(saved, read, "save");
    EXPECT_EQ(read.keys, 7);
    EXPECT_EQ(read.money["gold"], 5);
    EXPECT_EQ(read.money["gems"], 0);
    EXPECT_EQ(read.money["wood"], 0);
}

TEST(ProtectedTest, ShowsItselfTheSameInEveryLanguageUnlessGroupsAreAskedFor) {
    const std::map<std::string, std::string> grouped = {
        {"en", "1,234,567"}, {"de", "1\u00A0234\u00A0567"}, {"ru", "1\u00A0234\u00A0567"}, {"C", "1,234,567"}};
    for (const auto& [language, expected] : grouped) {
        engine::Culture::SetLocal(language);
        EXPECT_EQ(PDouble(1.5).ToValueString(), "1.5");
        EXPECT_EQ(PDouble(1e15).ToValueString(), "1E+15");
        EXPECT_EQ(PDouble(0.1 + 0.2).ToValueString(), "0.3");
        EXPECT_EQ(PFloat(1234567.9f).ToValueString(), "1234568");
        EXPECT_EQ(PFloat(0.00001f).ToValueString(), "1E-05");
        EXPECT_EQ(PInt(-1234567).ToValueString(), "-1234567");
        EXPECT_EQ(PInt(1234567).ToValueString("N0"), expected);
        EXPECT_EQ(PDouble(1234566.5).ToValueString("N0"), expected);
        EXPECT_TRUE(PBigInteger(Big("-1234567123456781234567")).ToValueString("N0").ends_with(expected)) << language;
    }
    engine::Culture::SetLocal("");
}

TEST(ProtectedTest, AddsAndSpendsThroughTheInterface) {
    const PLong purse = 3;
    const auto left = purse.SpendValue(PLong(10));
    EXPECT_EQ(left->ToValueString(), "-7");
    EXPECT_TRUE(left->IsNegative());
    EXPECT_EQ(left->AddValue(PLong(8))->ToValueString(), "1");
    EXPECT_EQ(purse, 3);
    EXPECT_THROW(purse.AddValue(PInt(1)), std::bad_cast);
}

}  // namespace
}  // namespace foundation
