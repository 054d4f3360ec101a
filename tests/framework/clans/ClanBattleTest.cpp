#include <gmock/gmock.h>

#include "framework/clans/events/EventsCore.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

// The clans fight from Saturday to Sunday. It is Sunday afternoon.
class ClanBattleTest : public InClans {
public:
    static constexpr float hour = 3600, day = 24 * hour;

    // What the card says, also after the game was closed for a moment.
    std::string Card(const std::string& name) {
        OpenClans();
        const std::string before = Line();
        Keep("battle_card_" + name);
        stage.Restart(engine::Seconds(1));
        WaitForMenu(stage);
        Wait(4);
        OpenClans();
        EXPECT_EQ(Line().substr(0, 5), before.substr(0, 5)) << name;
        return Line();
    }
    std::string Line() const { return TextOf("Side/BattleCard/Text"); }
    void Pass(float seconds) {
        PressBack();
        stage.Away(engine::Seconds(seconds));
        Wait(2);
    }
};

TEST_F(ClanBattleTest, ItsCardGoesThroughTheWeekend) {
    Join(ClanRole::Member);
    EXPECT_THAT(Card("on"), testing::HasSubstr("left"));
    Tap("Side/BattleCard");
    Wait();
    Keep("battle_on");
    EXPECT_EQ(TextOf("State/Title"), "Battle is on!");
    PressBack();

    Pass(7 * hour);
    EXPECT_EQ(Card("over"), "take your chest!");
    Tap("Side/BattleCard");
    Wait();
    Keep("battle_over");
    EXPECT_EQ(TextOf("State/Title"), "Well fought!");
    Tap("State/Reward");
    Wait();
    Keep("battle_taken");
    EXPECT_EQ(TextOf("State/Reward/Title"), "") << "each prize once";
    if (!TextOf("State/TopReward/Title").empty())  // he is one of the best, too
        Tap("State/TopReward");
    Wait();
    PressBack();
    Wait(2);
    EXPECT_EQ(Line(), "") << "all is told";
    PressBack();
    EXPECT_EQ(Card("gone"), "");

    Pass(4.5f * day);
    EXPECT_THAT(Card("announced"), testing::HasSubstr("starts in"));
    Tap("Side/BattleCard");
    Wait();
    Keep("battle_announced");
    EXPECT_EQ(TextOf("State/Title"), "Get ready");
    PressBack();
    Pass(day);
    EXPECT_THAT(Card("on_again"), testing::HasSubstr("left"));
}

}  // namespace
}  // namespace framework
