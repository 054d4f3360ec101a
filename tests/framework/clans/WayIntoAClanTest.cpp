#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class WayIntoAClanTest : public InClans {
public:
    void SetUp() override {
        StartedGame::SetUp();  // a player who has never opened the clans
        services::LocalServices::Get().Add<services::InventedPlayers>();
    }
};

TEST_F(WayIntoAClanTest, TakesLessThanAMinuteFromTheMenuToTheFirstMessage) {
    const double begin = stage.sinceBoot;
    Tap("Menu/Clans");
    Wait();
    Keep("way_0_name");
    EXPECT_FALSE(Screens().IsClansShowed()) << "he says first who he is";
    engine::Finger(*stage.app).Type("Greta");
    engine::Finger(*stage.app).Key("Enter");
    Wait();
    Tap("Save/Ok");
    Wait();
    Keep("way_1_recommended");
    EXPECT_EQ(TextOf("Region/Face/Title"), "For you") << "the recommended clans are shown first";
    Tap("ClanRow[0]");
    Wait();
    Keep("way_2_clan");
    Tap("ClanPage/Details/Join");
    Wait();
    Keep("way_3_chat");
    Tap("MentionAlert/Content/Ok");  // a hint that is shown once: how to answer a friend
    PutBadgesAway();
    Tap("Bar/Idle/Write");
    engine::Finger(*stage.app).Type("Hello!");
    engine::Finger(*stage.app).Key("Enter");
    Wait();
    Keep("way_4_said");
    EXPECT_TRUE(Sees("Hello!"));
    EXPECT_LT(stage.sinceBoot - begin, 60) << "a name, five taps, and less than a minute";

    PressBack();
    Tap("Menu/Clans");
    Wait();
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clan chat") << "from now on it opens at home";
}

}  // namespace
}  // namespace framework
