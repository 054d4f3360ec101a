#include "engine/widgets/Toggle.h"
#include "framework/clans/screens/edit/ScoreRequirementEditController.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class ClanEditTest : public InClans {
public:
    void Type(const std::string& field, const std::string& text) {
        Tap(field);
        engine::Finger(*stage.app).Type(text);
        Wait(0.1f);
    }
    void Press(const std::string& path) {
        Tap(path);
        Wait();
    }
    void Change() {
        OpenClans();
        Press("Side/Clan");
        Press("InClan/More/Edit");
    }
};

TEST_F(ClanEditTest, AClanIsFoundedOnceItHasANameAndIsPaidFor) {
    Core().Game().AddHardCurrency(60.0);
    OpenClans();
    Press("NoClan/Buttons/Create");
    Keep("found");
    EXPECT_EQ(TextOf("Submit/Price/Amount"), "50");
    Press("Emblem/Submit");
    EXPECT_EQ(TextOf("Name/Wrong/Text"), "At least 3 letters");
    EXPECT_EQ(TextOf("Emblem/Submit/Title"), "") << "nobody pays for a clan without a name";
    Type("Name/Field", "Attic Owls of Old");
    EXPECT_EQ(TextOf("Name/Wrong/Text"), "17/25");
    Press("Choices/Private");
    Keep("found_named");
    Press("Emblem/Submit");
    Press("SpendCrystals/Panel/Buttons/No");
    EXPECT_FALSE(Core().State.IsUserInClan());
    EXPECT_EQ(TextOf("Name/Field/Text"), "Attic Owls of Old") << "he may think it over";
    Press("Emblem/Submit");
    Press("SpendCrystals/Panel/Buttons/Buy");
    Keep("founded");
    ASSERT_TRUE(Core().State.Is(ClanRole::Administrator));
    EXPECT_EQ(Core().Game().CurrencyAmount(), "10");
    EXPECT_EQ(Core().State.OwnClan()->Title, "Attic Owls of Old");
    EXPECT_FALSE(Core().State.OwnClan()->IsPublic);
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clan chat");
}

TEST_F(ClanEditTest, AModeratorChangesTheEmblemAndTheCups) {
    Join(ClanRole::Moderator);
    Change();
    Keep("change_moderator");
    EXPECT_EQ(TextOf("Form/View/Content/Name/Label"), "");
    EXPECT_EQ(TextOf("Disband/Title"), "");
    EXPECT_EQ(TextOf("Emblem/Submit/Title"), "") << "there is nothing to save";
    const double before = Core().State.OwnClan()->JoinRequirement;
    Press("Entry/Score/Plus");
    EXPECT_EQ(TextOf("Emblem/Submit/Title"), "Save");
    Press("Entry/Score/Minus");
    EXPECT_EQ(TextOf("Emblem/Submit/Title"), "");
    Press("Entry/Score/Plus");
    Press("Emblem/Submit");
    EXPECT_EQ(Service().clans.Find(id)->JoinRequirement, before + 100);
    EXPECT_EQ(TextOf("TopStrip/Title"), "Your clan") << "back on its page";
}

TEST_F(ClanEditTest, ALeaderMayEndHisClan) {
    Join(ClanRole::Administrator);
    Change();
    Keep("change_leader");
    engine::Finger(*stage.app).Drag("ClanEdit/Form", {0, 500}, 0.3f);
    Wait();
    Keep("change_leader_down");
    Press("Disband/End/Button");
    Press("YesNo/Panel/Buttons/Yes");
    Keep("ended");
    EXPECT_FALSE(Core().State.IsUserInClan());
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clans");
}

// While the founder was away, another member has become the leader.
TEST_F(ClanEditTest, AClanReturnsToItsFounderWhenItsActingLeaderLeaves) {
    Join(ClanRole::Administrator);
    SetRole(leader, ClanRole::Moderator);
    auto clan = *Service().clans.Find(id);
    clan.owner = leader.id;
    Service().clans.Put(clan);
    ASSERT_TRUE(Ended(Core().Validate()).Success());
    Change();
    EXPECT_EQ(TextOf("Disband/Title"), "");
    PressBack();
    Wait();
    Press("InClan/More/Exit");
    EXPECT_TRUE(Sees("Leave the clan?"));
    Press("YesNo/Panel/Buttons/Yes");
    EXPECT_FALSE(Core().State.IsUserInClan());
    EXPECT_EQ(Service().players.Find(leader.id)->role, 3);
}

}  // namespace
}  // namespace framework
