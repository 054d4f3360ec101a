/*
 * Claims rewards for invited friends from a local service and counts the crystals, 60 for each
 * friend. The point of the tests is that a reward is paid once, even if answers are late, refused
 * or repeated, or the game ends in the middle. Claims left open are sent again at the next start,
 * so many checks follow a restart. The last test checks the service alone.
 */
#include <nlohmann/json.hpp>

#include "engine/data/TempFolder.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/referrals/ReferralsFeature.h"
#include "game/goods/CrystalController.h"
#include "services/LocalServices.h"
#include "services/Referrals.h"
#include "tests/framework/started/StartedGame.h"
#include "tests/moments/Moments.h"

namespace framework {
namespace {

using engine::Json;
using engine::Seconds;

class ReferralsTest : public StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        playerId = QNGC::Feature<CoreDefaultsFeature>()->PlayerId();
        // The service pays only for friends it has seen arrive, so they are entered before a test
        // makes a claim.
        for (const char* one : {"100001", "100002", "100003"})
            Service().arrivals.push_back({playerId, one, 1'900'000'000});
    }
    static services::Referrals& Service() { return static_cast<services::Referrals&>(services::Local("referrals")); }
    std::string Take(const std::string& friendId) {
        std::string told = "nothing";
        // The coroutine refers to the variables of this function and to the lambda itself, so all
        // of them must stay alive while it runs. "nothing" remains if no answer has come by the
        // end.
        const auto take = [&]() -> engine::Task<> {
            const auto answer = co_await QNGC::Feature<ReferralsFeature>()->TakeInviteReward(playerId + "-" + friendId);
            told = answer.Success() ? "paid" : "refused";
        };
        const engine::TaskHandle taking = engine::App::Get().Start(take());
        // This must be longer than the game waits for an answer, as a reply delayed by 60 seconds
        // is expected to end as "refused" here.
        stage.Advance(Seconds(12));
        return told;
    }
    static int Crystals() { return static_cast<int>(game::CrystalController::Get().DirectValue().ToLong()); }
    void Restart() {
        stage.Restart();
        WaitForMenu(stage);
        // A claim that is repeated at the start needs a moment until it is answered and paid.
        stage.Advance(Seconds(1));
    }

    static constexpr const char* claim = "player/take-reward-for-list";
    std::string playerId;
};

TEST_F(ReferralsTest, EachFriendIsRewardedOnceEvenIfAnswersAreLost) {
    ASSERT_FALSE(playerId.empty());
    EXPECT_EQ(Take("100001"), "paid");
    EXPECT_EQ(Crystals(), 60);
    EXPECT_EQ(Take("100001"), "refused") << "he was thanked already";

    Service().script.Next(claim, {{"$delay", 60}});  // the reward is booked, but the answer comes too late
    EXPECT_EQ(Take("100002"), "refused");
    EXPECT_EQ(Crystals(), 60);
    // The open claim is sent during the restart, so the refusal has to be scripted before it. A
    // 429 must leave the claim open, or the next start could not pay it.
    Service().script.Next(claim, {{"$status", 429}});
    Restart();
    EXPECT_EQ(Crystals(), 60) << "the service had no time";
    Restart();
    EXPECT_EQ(Crystals(), 120) << "the game has asked again";
    Restart();
    EXPECT_EQ(Crystals(), 120);
    EXPECT_EQ(Take("100002"), "refused");

    Service().script.Next(claim, {{"$twice", true}});
    // The outcome of the claim itself is left open; what counts is that the friend adds 60 once,
    // from 120 to 180.
    Take("100003");
    Restart();
    EXPECT_EQ(Crystals(), 180);
}

// The claim is saved before the service is asked, so the game can ask again after a restart.
TEST_F(ReferralsTest, ARewardArrivesOnceIfTheGameIsKilledAtAnyMoment) {
    const std::filesystem::path data = stage.app->Options().data;
    engine::Moments moments(data);
    ASSERT_EQ(Take("100001"), "paid");
    moments.Stop();
    // With fewer moments the loop below would hardly test a kill in the middle of the claim.
    ASSERT_GT(moments.Count(), 2u);
    int before = 0;  // the crystals at the previous moment; 0 until the service has been asked
    for (std::size_t i = 0; i < moments.Count(); ++i) {
        // The game is gone before its files are put back, so it can't write over them.
        stage.app.reset();
        moments.GoBackTo(i);
        Restart();
        const int now = Crystals();
        // A moment from before the claim was saved gives 0, a later one 60. Once a moment has
        // given 60, none after it may fall back to 0.
        EXPECT_TRUE(now == 60 || (now == 0 && before == 0)) << now << " in moment " << i;
        // The second start must neither pay again nor lose what the first has paid.
        Restart();
        EXPECT_EQ(Crystals(), now) << "moment " << i;
        before = now;
    }
    EXPECT_EQ(before, 60);
}

TEST_F(ReferralsTest, AForgedAnswerPaysNothing) {
    // By its error code and its count the answer looks like a success for seven friends.
    const Json forged = {{"reward_count", 7}, {"rewards", Json::array()}, {"out_key", std::string(32, '0')}};
    Service().script.Next(claim, {{"error_code", 0}, {"response", forged}});
    EXPECT_EQ(Take("100001"), "refused");
    EXPECT_EQ(Crystals(), 0);
    EXPECT_EQ(Take("stranger"), "refused") << "this friend has never installed the game";
    EXPECT_EQ(Take("100001"), "paid") << "the button was his again";
    EXPECT_EQ(Crystals(), 60);
}

TEST(ReferralsServiceTest, ARestartOfTheServiceKeepsTheClaims) {
    const engine::Stage stage;
    const engine::TempFolder folder;
    remote::TakeReward claim;
    claim.playerId = "1";
    claim.ids = {"1-2"};
    claim.rand = "abcdef";
    // Signed last, when the other fields are filled in.
    claim.key = claim.Signature();
    // Both rounds use the same folder but a new service. The first finds the reward untaken and
    // claims it; the second can know of it only from the folder. It must still answer the same
    // claim with 1, so that a game that lost the answer can repeat it.
    for (int start = 0; start < 2; ++start) {
        services::LocalServices home([] { return 1'900'000'000.0; }, folder.Path());
        auto& service = static_cast<services::Referrals&>(home.Of("referrals"));
        service.arrivals = {{"1", "2", 5}};
        EXPECT_EQ(service.Tell({.playerId = "1"}).rewarded.at(0).RewardTaken, start > 0);
        EXPECT_EQ(service.Take(claim).count, 1) << "the same answer each time";
    }
}

}  // namespace
}  // namespace framework
