#include "framework/clans/perks/PerksStorage.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class PerksPageTest : public InClans {
public:
    void OpenSkills() {
        OpenClans();
        Tap("Side/Clan");
        Tap("ClanPage/Tabs/Upgrades");
        Wait();
    }
};

TEST_F(PerksPageTest, ALeaderBuysSkillsForPointsAndResetsThemForCrystals) {
    auto home = *Service().clans.Find(id);
    home.points = 3;
    home.learned = nullptr;
    Service().clans.Put(home);
    Join(ClanRole::Administrator);
    Core().Game().AddHardCurrency(60.0);
    OpenSkills();
    Keep("skills");
    EXPECT_EQ(TextOf("Upgrades/Points/Amount"), "3");
    for (const bool opens : {true, false}) {
        Tap("Points/Faq");
        Keep(opens ? "skills_faq" : "skills_faq_closed");
        EXPECT_EQ(TextOf("Answer/Content/Text").empty(), !opens);
    }
    Tap("PerkRow/End/Button[0]");
    Wait();
    Keep("skills_learned");
    EXPECT_EQ(TextOf("PerkRow/End/Level/Title"), "Level 1");
    EXPECT_EQ(TextOf("Upgrades/Points/Amount"), "2");
    Tap("PerkRow[0]");
    Keep("skills_sheet");
    EXPECT_EQ(TextOf("PerkPanel/Panel/Content/Title"), "Level 1");
    PressBack();
    EXPECT_EQ(TextOf("PerkPanel/Panel/Content/Title"), "") << "the back key closes the sheet first";
    EXPECT_EQ(TextOf("Upgrades/Points/Amount"), "2");
    Tap("Upgrades/Points/Reset");
    Wait();
    Keep("skills_reset");
    Tap("PerkReset/Panel/Buttons/Confirm");
    Wait();
    EXPECT_EQ(TextOf("Upgrades/Points/Amount"), "3");
    EXPECT_EQ(Core().Game().CurrencyAmount(), "10");
}

TEST_F(PerksPageTest, ResettingSkillsTwiceAtOnceCostsOnce) {
    auto home = *Service().clans.Find(id);
    home.points = 3;
    home.learned = nullptr;
    Service().clans.Put(home);
    Join(ClanRole::Administrator);
    Core().Game().AddHardCurrency(200.0);
    PerksStorage& perks = *Core().Modules.Get<PerksStorage>();
    ASSERT_TRUE(Ended(perks.TryToValidateWithServer(true)).Success());
    EXPECT_FALSE(Ended(perks.ResetPerks()).Success()) << "there is nothing to forget";
    ASSERT_TRUE(Ended(perks.LevelUpPerk(0)).Success());
    const auto first = perks.ResetPerks();
    EXPECT_FALSE(Ended(perks.ResetPerks()).Success());
    EXPECT_TRUE(Ended(first).Success());
    Wait();
    EXPECT_EQ(Core().Game().CurrencyAmount(), "150");
}

TEST_F(PerksPageTest, TheSlowerOfTwoModeratorsPaysNothing) {
    const std::string faster = "Somebody was faster. It cost you nothing.";
    Join(ClanRole::Moderator);
    Core().Game().AddHardCurrency(100.0);
    OpenSkills();
    const auto haveOnePoint = [this] {
        auto home = *Service().clans.Find(id);
        home.points = 1;
        home.learned = nullptr;
        Service().clans.Put(home);
        ++Service().ChangesOf(id).clan;
        Wait(8);  // until the last message has disappeared
        ASSERT_EQ(TextOf("Upgrades/Points/Amount"), "1");
        ASSERT_EQ(TextOf("Toast/Title"), "");
    };
    // The leader has just bought the same skill, or has spent the last point on another one.
    for (const std::int64_t taught : {0, 1}) {
        haveOnePoint();
        Service().perks.Learn({.playerId = leader.id, .perkId = taught});
        Tap("PerkRow/End/Button[0]");
        Wait();
        Keep("skills_too_late");
        EXPECT_EQ(TextOf("Toast/Title"), faster) << taught;
    }
    Wait(8);
    Service().perks.Forget({.playerId = leader.id});
    EXPECT_FALSE(Ended(Core().Modules.Get<PerksStorage>()->ResetPerks()).Success());
    Wait();
    EXPECT_EQ(TextOf("Toast/Title"), faster) << "nobody forgets twice";
    EXPECT_EQ(Core().Game().CurrencyAmount(), "100");
}

TEST_F(PerksPageTest, MembersCanSeeButNotChangeSkills) {
    auto home = *Service().clans.Find(id);
    home.points = 3;
    home.learned = nullptr;
    Service().clans.Put(home);
    Join(ClanRole::Member);
    OpenSkills();
    Keep("skills_member");
    EXPECT_EQ(TextOf("PerkRow/End/Level/Title"), "Level 0");
    EXPECT_EQ(TextOf("PerkRow/End/Button/Title"), "");
    EXPECT_EQ(TextOf("Upgrades/Points/Reset/Title"), "");
}

}  // namespace
}  // namespace framework
