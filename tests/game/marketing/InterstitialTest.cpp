/*
 * Checks that an interstitial ad stops the game's clock and that the clock afterwards returns to
 * the state it had before. The fixture starts a game whose content switches such ads on, and Show
 * requests one and returns a short record of what happened. The tests compare that record for a
 * normal ad, a failed one, an already paused game and a subscriber.
 */
#include <optional>

#include "engine/core/Clock.h"
#include "engine/phone/PhoneScript.h"
#include "game/common/P.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/marketing/AdsManager.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Seconds;

// The shipped game shows no interstitial ads, but published data may switch them on.
class InterstitialTest : public testing::Test {
public:
    InterstitialTest() {
        app::RegisterClasses();
        // Must be written before the stage starts, which is why stage is an optional that is
        // filled afterwards.
        content.Write("config/ads_defaults.json", R"({"rewarded_distribution": {"default": {"applovin_max": 1}},
            "interstitial_distribution": {"default": {"applovin_max": 1}},
            "applovin_max": {"rewarded_placement_id_android": "films", "interstitial_placement_id_android": "pages"}})");
        stage.emplace(engine::AppOptions{.scene = "Start", .content = content.Path()});
        framework::StartedGame::WaitForMenu(*stage);
        stage->Advance(Seconds(2));
    }
    // Writes down the clock after 0.3 seconds, the callback whenever it comes, and the clock 3
    // seconds later. "stands seen runs" means that the ad was on screen at the first look and over
    // at the second; in "none runs runs" the refusal came before the first look.
    std::string Show() {
        std::string heard;
        AdsManager::Get().ShowInterstitial([&](auto&) { heard += "seen "; }, [&](auto...) { heard += "none "; });
        stage->Advance(Seconds(0.3f));
        heard += engine::Clock::Get().StandsStill() ? "stands " : "runs ";
        stage->Advance(Seconds(3));
        return heard + (engine::Clock::Get().StandsStill() ? "stands" : "runs");
    }

    framework::OwnContent content;
    std::optional<engine::Stage> stage;
};

TEST_F(InterstitialTest, TheGamePausesDuringAnAdAndContinuesAsBefore) {
    EXPECT_EQ(Show(), "stands seen runs");
    EXPECT_EQ(framework::StartedGame::TextOf(*stage, "Film/Title"), "");
    engine::PhoneScript().Next("ads/show", 7);
    EXPECT_EQ(Show(), "none runs runs");
    const engine::Referable pause;
    P::Get().SetPause(pause, true, false);
    EXPECT_EQ(Show(), "stands seen stands") << "it was paused before";
    P::Get().SetPause(pause, false, false);
    ShopUtil::Get().SetSubscription("knight");
    EXPECT_EQ(Show(), "seen runs runs") << "subscribers see none";
}

}  // namespace
}  // namespace game
