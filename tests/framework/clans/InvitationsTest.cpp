#include "engine/widgets/Clipboard.h"
#include "framework/marketing/referrals/ReferralsFeature.h"
#include "remote/Invitation.h"
#include "services/Referrals.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class InvitationsTest : public InClans {
public:
    void SetUp() override {
        InClans::SetUp();
        Register(stage);
        auto& referrals = static_cast<services::Referrals&>(services::Local("referrals"));
        const std::vector<services::Player> known = MembersOf("role > 0");
        const auto now = static_cast<std::int64_t>(stage.utc);
        for (std::size_t i = 0; i < 2; ++i)
            referrals.arrivals.push_back({Core().PlayerId(), known.at(i).id, now - 5000});
        referrals.clicks.push_back({Core().PlayerId(), "", now - 4000});
        stage.Away(engine::Seconds(700));  // long enough for the game to ask again which friends have come
    }
};

TEST_F(InvitationsTest, TheCardsLeadToRewardsForInvitedFriends) {
    OpenClans();
    Wait(2);
    Keep("cards");
    EXPECT_EQ(TextOf("Content/Friends/Badge/Amount"), "2");
    EXPECT_EQ(TextOf("Side/Friends/Badge/Amount"), "2") << "members of a clan have this badge, not the strip";
    EXPECT_EQ(TextOf("GameCard/Title"), "Star Farmers");
    Tap("Cards/List/View/Content/Friends");
    Wait(2);
    EXPECT_EQ(TextOf("Invite/Link/Text"), "You play alone: nobody can come yet");
    EXPECT_EQ(TextOf("Invite/Share/Title"), "");
    PressBack();
    Wait(2);
    remote::OwnInvitation::Get() = {"myhome.example:8090",
                                    {.mark = "theirs", .seal = "sha256//" + std::string(44, 'x')}};
    Tap("Cards/List/View/Content/Friends");
    Wait(2);
    Keep("friends");
    EXPECT_EQ(TextOf("Invite/Amount"), "+60");
    Tap("Invite/Share");
    Keep("letter");
    Tap("YesNo/Panel/Buttons/Yes");  // copies the email, which the game shows if no mail program opens
    const std::string letter = engine::Clipboard::Get().Text();
    EXPECT_NE(letter.find("./run --services myhome.example:8090 --invitation "), std::string::npos);
    EXPECT_EQ(remote::Invitation::Read(letter.substr(letter.rfind(' ') + 1)).inviter, Core().PlayerId());
    Wait(4);
    Tap("Available/Rows/FriendRow/End/Button[0]");
    Wait(2);
    Keep("thanked");
    EXPECT_EQ(Core().Game().CurrencyAmount(), "60");
    PressBack();
    Wait(2);
    EXPECT_EQ(TextOf("Friends/Badge/Amount"), "1");

    Tap("Cards/List/View/Content/Friends");
    Wait(2);
    EXPECT_EQ(TextOf("End/Button/Price/Amount"), "+60");
    auto& referrals = *QNGC::Feature<ReferralsFeature>();
    const auto friends = Ended(referrals.Referrals().LoadRewardInformation(Core().PlayerId())).Result();
    const auto left = std::ranges::find(friends->rewardedItems(), false, &RewardedItem::RewardTaken);
    EXPECT_TRUE(Ended(referrals.TakeInviteReward(left->InstallationId)).Success());
    EXPECT_EQ(TextOf("End/Button/Price/Amount"), "") << "a friend who was paid for behind the screen brings no more";
}

TEST_F(InvitationsTest, APageListsTheDevelopersOtherGames) {
    OpenClans();
    Wait(2);
    Tap("Cards/Next");
    Wait(1);
    Tap("Cards/List/View/Content/All");
    Wait(2);
    Keep("games");
    EXPECT_EQ(TextOf("GameRow/Title"), "Star Farmers");
    Tap("GameRow/End/Button[3]");
    EXPECT_NE(TextOf("Toast/Title").find("frosthall"), std::string::npos);
}

TEST_F(InvitationsTest, SettingsShowOtherGames) {
    services::Local("promotion").script.Next("banners", {{"$delay", 2}});
    Tap("Menu/Settings");
    EXPECT_EQ(TextOf("GameTile/Title"), "") << "the list of games isn't loaded yet";
    Keep("settings_loading");
    Wait(4);
    Keep("settings");
    EXPECT_EQ(TextOf("GameTile/Title"), "Star Farmers");
    Tap("Content/GameTile/Face[0]");
    Keep("store");
    EXPECT_NE(TextOf("Toast/Title").find("starfarmers"), std::string::npos) << "a tap shows where it leads";
}

}  // namespace
}  // namespace framework
