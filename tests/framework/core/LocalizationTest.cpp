#include <gtest/gtest.h>

#include "engine/language/Times.h"
#include "engine/translations/TextTable.h"
#include "framework/core/LocalizationFeature.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

TEST(LocalizationTest, UpdatesTextsAsOftenAsConfigured) {
    engine::Stage stage;
    engine::TextSource source("game");
    EXPECT_FALSE(LocalizationFeature::MayUpdate(source, UpdateFrequency::Always)) << "there is nobody to ask";
    source.remoteUrl = "https://texts.example";
    source.lastImport = "";
    EXPECT_TRUE(LocalizationFeature::MayUpdate(source, UpdateFrequency::OnlyOnce));
    const struct {
        UpdateFrequency frequency;
        // Hours since the last update: too few for the next one, and just enough. -1: not tested.
        int tooEarly, inTime;
    } cases[] = {
        {UpdateFrequency::Always, -1, 0},        {UpdateFrequency::Never, 10'000, -1},
        {UpdateFrequency::Daily, 23, 24},        {UpdateFrequency::EveryOtherDay, 47, 48},
        {UpdateFrequency::Weekly, 191, 192},     {UpdateFrequency::Monthly, 743, 744},
        {UpdateFrequency::OnlyOnce, 10'000, -1},
    };
    for (const auto& c : cases)
        for (const int hours : {c.tooEarly, c.inTime}) {
            if (hours < 0)
                continue;
            const auto last = static_cast<std::int64_t>(stage.utc) - hours * 3600;
            source.lastImport = engine::TimeText(last, "yyyy-MM-ddTHH:mm:ssZ", false);
            EXPECT_EQ(LocalizationFeature::MayUpdate(source, c.frequency), hours == c.inTime)
                << static_cast<int>(c.frequency) << " after " << hours << " hours";
        }
}

TEST(LocalizationTest, FindsTextsOfOtherLanguagesWithoutSwitching) {
    engine::Stage stage;
    LocalizationFeature feature({});
    int changes = 0;
    feature.OnLocalizeEvent.Connect(&feature, [&] { ++changes; });
    const std::string english = feature.Get("MENU_FIGHT");
    EXPECT_NE(english, feature.Get("MENU_FIGHT", Modificator::DontModify, "German"));
    EXPECT_EQ(feature.Get("LEAVE", Modificator::ToUpper), "LEAVE");
    EXPECT_EQ(feature.Get("LEAVE", Modificator::ToLower), "leave");
    EXPECT_EQ(feature.Get("leave", Modificator::ToUpperFirst), "leave") << "no text, no change";
    EXPECT_EQ(feature.Get("MENU_FIGHT"), english);
    EXPECT_EQ(feature.Get("NO_SUCH_KEY"), "NO_SUCH_KEY");
    feature.SetCurrentLanguageCode("en");
    EXPECT_EQ(changes, 0);
    feature.SetCurrentLanguageCode("de");
    EXPECT_EQ(changes, 1);
}

TEST(LocalizationTest, ALanguageThatSomeTextsLackIsReplaced) {
    engine::Stage stage;
    engine::TextTable& texts = engine::TextTable::Get();
    LocalizationFeature feature({});
    texts.SetLanguage("de");
    feature.FixCurrentLanguage();
    EXPECT_EQ(feature.CurrentLanguageCode(), "de");
    for (engine::Language& language : texts.sources.back()->languages)
        language.enabled = language.code != "de";
    EXPECT_EQ(feature.GetActiveLanguageCodeList(), (std::vector<std::string>{"en", "ru"}));
    feature.FixCurrentLanguage();
    EXPECT_EQ(feature.CurrentLanguageCode(), "en");
}

}  // namespace
}  // namespace framework
