/*
 * Follows badges from progress to level, news, purchase and wearing, mostly through
 * PlayerBadgesStorage and less through screens. The fixture registers a player on a started game.
 * Progress raises a badge's level, each rise queues news that TakeNews reads and closes, and time
 * has to advance for the news to appear. Restarting the stage shows what is remembered, and the
 * scripted phone store decides whether the player still counts as a knight.
 */
#include <nlohmann/json.hpp>

#include "engine/assets/Assets.h"
#include "engine/phone/PhoneScript.h"
#include "engine/picture/Sprite.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "game/goods/shop/ShopUtil.h"
#include "services/Backend.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::Seconds;

class BadgesTest : public StartedGame {
protected:
    void SetUp() override {
        // The game has to be running before a player can register in it.
        StartedGame::SetUp();
        Register(stage);
    }
    static PlayerBadgesStorage& Badges() { return *ClanCore::Get().Modules.Get<PlayerBadgesStorage>(); }
    // A badge that the player doesn't have counts as level 0, so callers needn't handle a missing
    // one.
    static int LevelOf(const std::string& id) {
        const PlayerBadge* badge = Badges().FindBadgeById(id);
        return badge ? badge->Level : 0;
    }
    // Reads the waiting news and closes it, so a second call returns the next one or an empty
    // text. The two seconds let it appear, and the last one lets it go.
    std::string TakeNews() {
        stage.Advance(Seconds(2));
        std::string news = TextOf("NewBadge/Content/Text");
        if (!news.empty())
            Tap("NewBadge/Content/Buttons/Back");
        stage.Advance(Seconds(1));
        return news;
    }
};

TEST_F(BadgesTest, EachLevelIsAnnouncedOnce) {
    const std::string id = CoreBadges::TotalMessagesKey;
    // A copy, so it can still be used after the restart below.
    const CoreBadge kind = *Badges().FindGameBadgeById(id);
    // One short of the first level, which must neither raise the badge nor bring news.
    Badges().UpdateBadgeProgress(id, kind.GetUpgradeValue(0) - 1, false);
    EXPECT_EQ(LevelOf(id), 0);
    EXPECT_EQ(TakeNews(), "");
    // Upgrade values count from 0 and levels from 1, so reaching value 1 gives level 2. The jump
    // over level 1 brings one piece of news, for level 2.
    Badges().UpdateBadgeProgress(id, kind.GetUpgradeValue(1), true);
    EXPECT_EQ(LevelOf(id), 2);
    EXPECT_EQ(TakeNews(), kind.GetLocalizedDescription(2));
    EXPECT_EQ(TakeNews(), "");
    Badges().UpdateBadgeProgress(id, 1e9, false);
    EXPECT_EQ(LevelOf(id), kind.MaxLevel());
    // Clears the news of the highest level. Otherwise the check after the restart couldn't tell
    // old news from repeated news.
    TakeNews();
    stage.Restart();
    WaitForMenu(stage);
    EXPECT_EQ(LevelOf(id), kind.MaxLevel());
    EXPECT_EQ(TakeNews(), "");
    // An unknown id has to be ignored, not end the game.
    Badges().UpdateBadgeProgress("nobody knows it", 5, true);
}

TEST_F(BadgesTest, SeasonBadgesTakeTurnsWithThreePictures) {
    const std::string stem = PVPArenaBadges::SeasonBadgeTemplate;
    for (int season = 1; season <= 8; ++season) {
        // Seasons 1, 2 and 3 have pictures 1, 2 and 3, then season 4 starts again with 1, and
        // season 8 has (8 - 1) % 3 + 1 = 2.
        const std::string picture = "sprites/live/season_" + std::to_string((season - 1) % 3 + 1);
        EXPECT_EQ(Badges().FindGameBadgeById(stem + std::to_string(season))->GetLargeIcon(1),
                  engine::Assets::Get().LoadNow<engine::Sprite>(picture))
            << season;
    }
    // The season isn't known right after the start, and its id is above 0 once it is.
    ASSERT_TRUE(stage.Until([] { return QNGC::Feature<PVPArenaFeature>()->SeasonState().SeasonId > 0; }));
    std::vector<std::string> open;
    for (const CoreBadge& badge : Badges().GameBadges())
        if (badge.Id().starts_with(stem) && Badges().CanBeEarned(badge))
            open.push_back(badge.Id());
    const int now = QNGC::Feature<PVPArenaFeature>()->SeasonState().SeasonId;
    // Comparing the whole list also proves that past and future seasons are closed.
    EXPECT_EQ(open, std::vector{stem + std::to_string(now)});
}

TEST_F(BadgesTest, ABonusCodeCanContainABadge) {
    const std::string id = CoreBadges::TotalMessagesKey;
    const double enough = Badges().FindGameBadgeById(id)->GetUpgradeValue(0);
    // The code grants progress, not a level. The amount is just what the first level needs, hence
    // level 1 below.
    dynamic_cast<services::Backend&>(services::Local("backend")).codes["TALKER"] = {
        {"core", {{"replace", {{"badge_list", {{{"id", id}, {"progress", enough}}}}}}}}};
    QNGC::Feature<ZELKFeature>()->RequestCode("TALKER", {}, {});
    stage.Advance(Seconds(2));
    EXPECT_EQ(LevelOf(id), 1);
    Tap("NewBadge/Content/Buttons/Back");
    EXPECT_EQ(TextOf("Others/Name/Title"), "Badge") << "he sees what he has got";
}

TEST_F(BadgesTest, ABadgeIsBoughtOnceAndOnlyKnightsCanWearIt) {
    const std::string id = "player_smile";
    const auto& game = *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter();
    EXPECT_EQ(*Badges().FindGameBadgeById(id)->GetPrice(0), 60);
    QNGC::Feature<CoreDefaultsFeature>()->GameAdapter()->AddHardCurrency(200);
    // Three touches before any answer leave three questions, which the loop answers one after
    // another.
    for (int taps = 0; taps < 3; ++taps)
        Badges().BuyBadge(id);
    // "No" leaves level 0, the first "Buy" gives level 1, and the second changes nothing and costs
    // nothing: 200 - 60 = 140.
    for (const char* answer : {"No", "Buy", "Buy"}) {
        stage.Advance(Seconds(1));
        Tap("SpendCrystals/Panel/Buttons/" + std::string(answer));
        stage.Advance(Seconds(1));
        EXPECT_EQ(LevelOf(id), answer == std::string("Buy")) << "he said " << answer;
    }
    EXPECT_EQ(LevelOf(id), 1);
    EXPECT_EQ(game.CurrencyAmount(), "140");
    EXPECT_FALSE(Badges().CanSetActiveBadge());
    // Without a subscription this has no effect, even for a badge that he owns.
    Badges().SetActiveBadge(id, 1);
    EXPECT_FALSE(Badges().GetActiveBadge());
}

TEST_F(BadgesTest, AKnightWearsHisBadgeForAsLongAsHePays) {
    const std::string id = CoreBadges::TotalMessagesKey;
    game::ShopUtil::Get().BuyProduct("com.castles.game.iap.sub10", {}, {});
    EXPECT_FALSE(TakeNews().empty());
    Badges().UpdateBadgeProgress(id, 1e9, false);
    TakeNews();
    Badges().SetActiveBadge(id, 1);
    stage.Advance(Seconds(1));
    // He stays a knight both when the store answers and when it can't be reached, because silence
    // doesn't prove that the subscription ended.
    for (const bool isStoreOpen : {true, false}) {
        stage.Restart();
        if (!isStoreOpen)
            engine::PhoneScript().Next("billing/start", "PurchasingUnavailable", 0);
        WaitForMenu(stage);
        EXPECT_EQ(TakeNews(), "") << "he knows that he is a knight";
        EXPECT_EQ(LevelOf(StoreAdditionalBadges::SubscriptionBadgeKey), 1);
        ASSERT_TRUE(Badges().GetActiveBadge());
        EXPECT_EQ(Badges().GetActiveBadge()->Id, id);
    }
    stage.Restart();
    // Here the store does answer, and he owns nothing. That ends the subscription, so its badge is
    // lost and the other one is taken off. The answer is set before the menu is awaited, in time
    // for the store's start.
    engine::PhoneScript().Next("billing/start", {{"owned", engine::Json::array()}});
    WaitForMenu(stage);
    stage.Advance(Seconds(2));
    EXPECT_EQ(LevelOf(StoreAdditionalBadges::SubscriptionBadgeKey), 0);
    EXPECT_FALSE(Badges().GetActiveBadge());
}

}  // namespace
}  // namespace framework
