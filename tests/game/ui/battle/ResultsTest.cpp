#include <algorithm>
#include <cmath>

#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/GameOverController.h"
#include "game/battle/Member.h"
#include "game/battle/SelfPlay.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/players/PlayerController.h"
#include "game/players/PlayerData.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/results/ScreenWithPlayerData.h"
#include "game/ui/meta/results/ScreenWithSpine.h"
#include "game/ui/meta/store/rewards/RewardTile.h"
#include "game/units/MapObject.h"
#include "tests/framework/started/StartedGame.h"
#include "tests/game/campaign/Commander.h"

namespace game {
namespace {

using engine::Seconds;

class ResultsTest : public framework::StartedGame {
protected:
    void Begin(const std::shared_ptr<BattleSettings>& battle) {
        BattleManager::Get().StartBattle(battle);
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
        stage.Advance(Seconds(1));
    }
    void End(GameOverState state) {
        BattleManager::Get().GameOver(state, GameOverStatus::Debug);
        stage.Advance(Seconds(4));
    }
    bool IsInMenu() {
        stage.Advance(Seconds(1));
        if (!TextOf("AdReward/Panel/Title").empty())
            Tap("AdReward/Panel/Cancel");
        stage.Advance(Seconds(1));
        return engine::Scenes::Get().Named("MenuScene");
    }
    static std::int64_t Gold() { return MetaMoneyController::Get().DirectValue().ToLong(); }
    static std::shared_ptr<BattleSettings> OfArena() {
        BattleDefinition battle = *BattleSettings::OfCampaign(1);
        battle.GameMode = GameMode::QuickPvP;
        battle.RatingGame = true;
        battle.ArenaId = 1;
        auto settings = std::make_shared<BattleSettings>(battle);
        settings->AutoTeamPlayers({.playersData = {PlayerData::GetMyPlayerData()}, .standardGeneratedBotData = false});
        return settings;
    }
};

TEST_F(ResultsTest, TheHealthBarShowsAnEnemyWhoseCastleStillStands) {
    constexpr int gambitsBoard = 17;
    Begin(BattleSettings::OfCampaign(gambitsBoard));
    stage.Advance(Seconds(2));
    const auto enemies = BattleManager::GetEnemyPlayers(*BattleManager::ThisPlayer(), false);
    ASSERT_GE(enemies.size(), 2u);
    MapObject& first = *enemies[0]->PlayerController->FirstCastle();
    first.DecrementHp(first.Health.Hp, false);
    stage.Advance(Seconds(2));
    const MapObject& other = *enemies[1]->PlayerController->FirstCastle();
    EXPECT_EQ(TextOf("Duel/Enemy/Bar/Amount"), std::to_string(std::lround(other.Health.Hp)) + " HP");
}

TEST_F(ResultsTest, ABattleCanBeWonByTapsAndItsGoldTakenHome) {
    Begin(BattleSettings::OfCampaign(0));
    SelfPlay::Get().Begin(SelfPlay::Leads::Enemies);
    Commander(stage).Play(Seconds(600));
    const std::int64_t won = Gold();  // the player may have found a chest with gold on the map
    EXPECT_GE(won, BattleManager::CastleConfig().RewardGold) << "he has it before he sees it";
    stage.Advance(Seconds(4));
    EXPECT_EQ(TextOf("Win/Ribbon/Title"), "Victory!");
    EXPECT_EQ(TextOf("Win/Text"), "Level 1 complete");
    EXPECT_EQ(TextOf("GameOver/Gold/Amount"), std::to_string(won));
    Tap("RewardBlock/Continue");
    EXPECT_TRUE(IsInMenu());
    EXPECT_EQ(TextOf("Rewards/Ribbon/Title"), "") << "the menu does not tell it again";
    EXPECT_EQ(Gold(), won);
}

TEST_F(ResultsTest, APlayerIsToldIfABattleCannotBegin) {
    const auto battle = BattleSettings::OfCampaign(0);
    battle->CastleConfig.MapId = 77;
    BattleManager::Get().StartBattle(battle);
    EXPECT_TRUE(stage.Until([this] { return !TextOf("Toast/Title").empty(); }));
    EXPECT_TRUE(IsInMenu());
    EXPECT_EQ(stage.TakeErrors().size(), 1u);
}

TEST_F(ResultsTest, ADefeatOrDrawInTheCampaignBringsNothing) {
    const struct {
        GameOverState state;
        const char *title, *reason;
    } cases[] = {{GameOverState::Lose, "Defeat", "The battle is lost"},
                 {GameOverState::Tie, "A draw", "Both castles still stand"}};
    Saves::Get().PutBoolean("show_rate_stars", true);  // as after a victory
    for (const auto& c : cases) {
        Begin(BattleSettings::OfCampaign(0));
        if (c.state == GameOverState::Lose) {
            Tap("Battle/Pause");
            Tap("Buttons/No");
            stage.Advance(Seconds(4));
        } else {
            End(c.state);
        }
        EXPECT_EQ(TextOf("Lose/Ribbon/Title"), c.title);
        EXPECT_EQ(TextOf("Lose/Title"), c.reason);
        PressBack();
        EXPECT_TRUE(IsInMenu());
        EXPECT_EQ(Gold(), 0);
    }
    EXPECT_FALSE(Saves::Get().GetBoolean("show_rate_stars")) << "nobody rates the game after a defeat";
}

TEST_F(ResultsTest, ADefeatOrDrawOutsideTheCampaignBringsHalfTheGold) {
    std::int64_t gold = 0;
    for (const GameOverState state : {GameOverState::Lose, GameOverState::Tie}) {
        Begin(BattleSettings::OfTutorial(0));
        gold += BattleManager::CastleConfig().RewardGold / 2;
        End(state);
        EXPECT_EQ(Gold(), gold);
        const engine::Object* words =
            engine::Scenes::Get().Find<ScreenWithSpine>()->Owner()->Child("Lose")->Child("Text");
        const engine::Object* tile = engine::Scenes::Get().Find<RewardTile>()->Owner();
        EXPECT_GT(words->Position().y, tile->Get<engine::UiRect>()->Corners()[1].y) << "the gold lies over the words";
        Tap("RewardBlock/Continue");
        EXPECT_TRUE(IsInMenu());
    }
    EXPECT_GT(gold, 0);
}

TEST_F(ResultsTest, RewardsArriveOnceIfTheGameIsClosedAtTheResult) {
    constexpr int last = 5;  // the chest of this castle is opened at once
    Begin(BattleSettings::OfCampaign(last));
    BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::CastleDestroyed);
    const std::int64_t gold = Gold();
    EXPECT_GT(gold, BattleManager::CastleConfig().RewardGold) << "with the chest's";
    const std::int64_t crystals = BattleManager::CastleConfig().RewardCrystal;
    stage.Advance(Seconds(1));
    stage.Restart();
    WaitForMenu(stage);
    EXPECT_EQ(Gold(), gold);
    EXPECT_EQ(CrystalController::Get().DirectValue().ToLong(), crystals);
    EXPECT_TRUE(Saves::Get().GetBoolean("pass_cas_chest_5"));
    EXPECT_EQ(TextOf("Rewards/Ribbon/Title"), "");
}

TEST_F(ResultsTest, ACastlesChestOpensFromTheRewards) {
    // Continue also opens the chest, so the player can't miss it.
    for (const char* way : {"Rewards/RewardChest", "RewardBlock/Continue"}) {
        Begin(BattleSettings::OfCampaign(5));
        End(GameOverState::Win);
        Tap(way);
        stage.Advance(Seconds(2));
        const OpenedChests& chest = OfferRewards::Get().opened;
        EXPECT_GT(chest.FromChest.size(), 1u);
        const std::size_t rewards = chest.FromChest.size() + (chest.GoldFromChest > 0 ? 1 : 0);
        for (std::size_t left = rewards; left > 0; --left) {
            EXPECT_EQ(TextOf("ChestOpening/Continue/Title"), left == rewards ? "Open!" : "Continue")
                << left << " are still in it";
            Tap("ChestOpening/Continue");
        }
        EXPECT_EQ(TextOf("ChestOpening/Continue/Title"), "Take");
        Tap("ChestOpening/ChestBackground/Shade");
        stage.Advance(Seconds(0.5f));
        if (!TextOf("RewardBlock/Continue/Title").empty()) {
            EXPECT_GT(engine::Scenes::Get().FindAll<RewardTile>().size(), chest.FromChest.size())
                << "they join the others";
            Tap("RewardBlock/Continue");
        }
        EXPECT_TRUE(IsInMenu());
    }
}

TEST_F(ResultsTest, AnAdDoublesTheGoldOfAVictory) {
    Begin(BattleSettings::OfCampaign(0));
    End(GameOverState::Win);
    const std::int64_t gold = Gold();
    Tap("RewardBlock/Continue");
    Tap("AdReward/Panel/Ad");
    stage.Advance(Seconds(2));
    EXPECT_EQ(TextOf("RewardTile/Name/Title"), "Bonus");
    EXPECT_EQ(Gold(), 2 * gold);
    Tap("Rewards/Continue");
    EXPECT_TRUE(IsInMenu());

    ShopUtil::Get().SetSubscription("knight");
    Begin(BattleSettings::OfCampaign(0));
    End(GameOverState::Win);
    EXPECT_EQ(Gold(), 4 * gold) << "without a question";
    Tap("RewardBlock/Continue");
    EXPECT_EQ(TextOf("AdReward/Panel/Title"), "");
}

TEST_F(ResultsTest, APlayerWhoLostByLeavingIsToldWhy) {
    const std::pair<GameOverStatus, const char*> ways[] = {
        {GameOverStatus::PausePvP, "You left the game, and a duel waits for nobody"},
        {GameOverStatus::LongPause, "You stayed away for too long"},
        {GameOverStatus::Disconnected, "You have lost the connection"}};
    for (const auto& [status, words] : ways) {
        Begin(OfArena());
        BattleManager::Get().GameOver(GameOverState::Lose, status);
        stage.Advance(Seconds(4));
        EXPECT_EQ(TextOf("Lose/Text"), words);
        Tap("RewardBlock/Continue");
        Tap("Leagues/Top/Back");
        EXPECT_TRUE(IsInMenu());
    }
}

TEST_F(ResultsTest, TheArenasResultShowsBothPlayersAndTheirCards) {
    Begin(OfArena());
    End(GameOverState::Win);
    EXPECT_EQ(TextOf("Left/Title"), PlayerData::GetMyPlayerData()->Name);
    EXPECT_NE(TextOf("Right/Title"), "");
    const auto isCard = [](const engine::Widget& one) { return one.path.find("Right/Cards/") != std::string::npos; };
    EXPECT_TRUE(std::ranges::any_of(engine::VisibleWidgets(*stage.app), isCard));
    const auto colourOf = [](const std::string& text) {
        return engine::Scenes::Get().FindObject("GameOver/Arena/" + text)->Get<engine::Text>()->color;
    };
    EXPECT_EQ(colourOf("Left/Rating/Amount"), colourOf("Left/Rating/Gain"));
    EXPECT_NE(colourOf("Left/Rating/Amount"), colourOf("Right/Rating/Amount")) << "his own catches the eye";

    auto& screen = *engine::Scenes::Get().Find<ScreenWithPlayerData>();
    Saves::Get().PutInt("count_pvp_fight", 3);
    EXPECT_TRUE(screen.CheckBattlesPvp());
    EXPECT_EQ(TextOf("BattlesLeft/Amount"), "4/5");
    EXPECT_FALSE(screen.CheckBattlesPvp());
    stage.Advance(Seconds(2));
    EXPECT_TRUE(TextOf("BattlesLeft/Amount").starts_with("23:59:5")) << TextOf("BattlesLeft/Amount");
    Saves::Get().PutLong("end_time_pvp_battles", P::Get().GetTimeSeconds());
    stage.Advance(Seconds(2));
    EXPECT_EQ(TextOf("BattlesLeft/Amount"), "1/5") << "another day";
    Tap("RewardBlock/Continue");
    Tap("AdReward/Panel/Cancel");
    Tap("Leagues/Top/Back");
    EXPECT_TRUE(IsInMenu());
}

}  // namespace
}  // namespace game
