/*
 * Checks the way of a unit's numbers from record to screen. PropertyData keeps a value as text
 * with a decimal comma and parses it when asked, the format classes turn numbers into what the
 * player sees, and InfoUpgrade fills gaps in the upgrade steps while its record is read.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/Records.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/data/units/PropertyData.h"
#include "game/data/units/PropertyFormat.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

using engine::Json;

TEST(PropertyDataTest, ReadsNumbersWithAComma) {
    const struct {
        const char* text;
        float number;
    } cases[] = {{"0,5", 0.5f}, {" -12 ", -12}, {"+3", 3}, {"1.000,5", 1000.5f}, {"1.5", 15}, {"2,5e2", 250}};
    // The comma is the decimal sign, and a dot is merely a group separator that is skipped:
    // 1.000,5 is 1000.5, but 1.5 becomes 15.
    for (const auto& c : cases)
        EXPECT_EQ(PropertyData(UpgradableParam::Speed, c.text).GetValueFloat(), c.number) << c.text;

    const PropertyData absent;
    EXPECT_EQ(absent.GetValueInt() + absent.GetValueLong() + absent.GetValueFloat() + absent.GetValueBool(), 0);
    // A flag is a whole number above zero, so 2 is true and -1 is false.
    EXPECT_TRUE(PropertyData(UpgradableParam::IsHide, "2").GetValueBool());
    EXPECT_FALSE(PropertyData(UpgradableParam::IsHide, "-1").GetValueBool());
}

TEST(PropertyDataTest, AnInvalidNumberIsNamedInTheError) {
    const auto failure = [](const char* text, auto read) -> std::string {
        try {
            read(PropertyData(UpgradableParam::ShardsToOpen, text));
        } catch (const std::exception& error) {
            return error.what();
        }
        return "none";
    };
    const std::string end = " with property name \"ShardsToOpen\"";
    EXPECT_EQ(failure("a few", [](const PropertyData& p) { p.GetValueFloat(); }),
              "Value \"a few\" not parse to float" + end);
    // GetValueBool parses a whole number, hence the int in the message. The next case exceeds the
    // int range, which ends at 2147483647: it is refused, not wrapped.
    EXPECT_EQ(failure("0,5", [](const PropertyData& p) { p.GetValueBool(); }), "Value \"0,5\" not parse to int" + end);
    EXPECT_EQ(failure("3000000000", [](const PropertyData& p) { p.GetValueInt(); }),
              "Value \"3000000000\" not parse to int" + end);
    EXPECT_EQ(failure("", [](const PropertyData& p) { p.GetValueLong(); }), "Value \"\" not parse to long" + end);
}

TEST(PropertyDataTest, WritesWhatItReads) {
    const struct {
        float number;
        const char* text;
    } cases[] = {{0.1f + 0.2f, "0,3"}, {2, "2"}, {-1.5f, "-1,5"}, {16777216, "16777216"}, {30000000, "30000000"}};
    // No exponent may appear: 30000000 is written out and not as 3e+07.
    for (const auto& c : cases) {
        const std::string text = PropertyData::ConvertFloatToString(c.number);
        EXPECT_EQ(text, c.text);
        EXPECT_FLOAT_EQ(PropertyData(UpgradableParam::HP, text).GetValueFloat(), c.number);
    }
}

TEST(PropertyFormatTest, ShowsAtMostTwoDecimals) {
    engine::Stage stage;
    const struct {
        float value;
        const char* text;
    } cases[] = {{1.f / 3, "0,33"}, {1, "1"}, {0.125f, "0,12"}, {0.375f, "0,38"}};
    // 0.125 and 0.375 are exact in binary, so they are true ties, and both go to the even digit:
    // 0,12 and 0,38.
    for (const auto& c : cases)
        EXPECT_EQ(PropertyFormat().Format(c.value), c.text);
    // The speed is shown as the inverse of the value: 1 / 0.5 = 2 per second.
    EXPECT_EQ(FormatAttackSpeed().Format(0.5f), "2 / s");
    EXPECT_EQ(FormatAttackSpeed().Format(0), "∞ / s");
    EXPECT_EQ(FormatSec().Format(2.5f), "2,5 / SEC");
}

TEST(InfoUpgradeTest, AnUpgradeStepInheritsMissingValues) {
    const Json file = Json::parse(R"({"upgradableParam": {"DependPoints": [7, "8"]}, "upgradeParam": [
        {"priceUpgrade": 20, "upgradeProperties": {"HP": 12, "Speed": "0,1"}}, {"priceUpgrade": 50}, {},
        {"upgradeProperties": {"HP": 15}}]})");
    InfoUpgrade upgrade;
    engine::ReadRecord(file, upgrade, "Archer.json");
    ASSERT_EQ(upgrade.upgradeParam.size(), 4u);
    // Step 2 is empty: it takes the price 50 from step 1, and the properties of step 0, which step
    // 1 had inherited.
    EXPECT_EQ(upgrade.upgradeParam[2].priceUpgrade, 50);
    EXPECT_FLOAT_EQ(upgrade.upgradeParam[2].GetProperty(UpgradableParam::Speed).GetValueFloat(), 0.1f);
    EXPECT_EQ(upgrade.upgradeParam[3].GetProperty(UpgradableParam::HP).GetValueInt(), 15);
    // Step 3 has properties of its own, and they replace the whole set: Speed is absent and reads
    // as 0. An inherited 0,1 would throw here, as it is no int.
    EXPECT_EQ(upgrade.upgradeParam[3].GetProperty(UpgradableParam::Speed).GetValueInt(), 0);
    EXPECT_EQ(upgrade.upgradableParam[0].GetArrayInt(), (std::vector{7, 8}));

    InfoUpgrade again;
    const Json written = engine::WriteRecord(upgrade);
    engine::ReadRecord(written, again, "Archer.json");
    EXPECT_EQ(engine::WriteRecord(again), written);

    const Json wrong = Json::parse(R"({"upgradableParam": {"Speed": 1.5}})");
    EXPECT_THROW(engine::ReadRecord(wrong, again, ""), std::exception) << "as a text that would be fifteen";
}

}  // namespace
}  // namespace game
