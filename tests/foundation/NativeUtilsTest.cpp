#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/phone/PhoneScript.h"
#include "foundation/EmailUtils.h"
#include "foundation/NativeUtils.h"
#include "tests/stage/Stage.h"

namespace foundation {
namespace {

class NativeUtilsTest : public testing::Test {
protected:
    // Returns the operations that the game has called on the phone since the last Calls().
    std::string Calls() {
        std::string names;
        for (const engine::Json& call : engine::PhoneScript().calls)
            names += call["call"].get<std::string>() + " ";
        engine::PhoneScript().calls.clear();
        return names;
    }

    engine::Stage stage;
};

TEST_F(NativeUtilsTest, TheRegionIsThatOfTheDevice) {
    const struct {
        const char *locale, *region;
    } cases[] = {{"en", "EN"}, {"en_US", "US"}, {"de_de", "de"}, {"", "RU"}, {"english", "RU"}, {"zh_CN_#Hans", "CN"}};
    for (const auto& c : cases) {
        engine::PhoneScript().Next("device/data", {{"locale", c.locale}});
        EXPECT_EQ(NativeUtils::GetLocaleRegion(), c.region) << c.locale;
    }
}

TEST_F(NativeUtilsTest, ALinkThatNoAppOpensLeadsToTheStore) {
    NativeUtils::OpenApplication("https://castles.example", "castles");
    EXPECT_EQ(Calls(), "links/canOpen links/open ");
    engine::PhoneScript().Next("links/canOpen", false);
    NativeUtils::OpenApplication("https://castles.example", "castles");
    EXPECT_EQ(Calls(), "links/canOpen links/store ");
    engine::PhoneScript().Next("links/open", false);
    NativeUtils::OpenUrl("https://group.example", "https://site.example");
    EXPECT_EQ(Calls(), "links/open links/open ");
    NativeUtils::OpenUrl("", "https://site.example");
    EXPECT_EQ(Calls(), "");
}

TEST_F(NativeUtilsTest, AMailToSupportNamesThePlayerAndHisDevice) {
    engine::PhoneScript().Next(
        "device/data", {{"version", "2.1"}, {"build", "77"}, {"system", "Os"}, {"systemVersion", "9"}, {"model", "M1"}},
        0);
    EmailUtils::SendMailByUrl("p7", "c3", "help@castles.example", "Help me");
    const engine::Json& mail = engine::PhoneScript().calls.back();
    EXPECT_EQ(mail["subject"], "Help me");
    EXPECT_EQ(mail["text"], "PlayerID: p7\nGameVersion: 2.1(77)\nOS: Os 9\nDevice: M1\nConfig version: c3\n\n\n");
}

}  // namespace
}  // namespace foundation
