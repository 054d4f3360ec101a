#include <gmock/gmock.h>
#include <set>

#include "app/Classes.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Scenes.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/GameOverController.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/PlayerController.h"
#include "game/players/PlayerData.h"
#include "game/progress/Campaign.h"
#include "game/progress/Saves.h"
#include "game/start/LoadGameData.h"
#include "game/start/LoaderController.h"
#include "game/units/MapObject.h"
#include "game/units/UpgradeWorker.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class BattleManagerTest : public testing::Test {
protected:
    BattleManagerTest() { engine::NewObject("Loaders")->Add<LoaderController>(); }

    using Change = std::function<void(BattleDefinition&, MapPlayerPreset&)>;

    static std::shared_ptr<BattleSettings> Settings(const Change& change = {}) {
        BattleDefinition definition;
        definition.CastleConfig = P::Get().castlesConfig->MetaCastles.front();
        auto preset = std::make_shared<MapPlayerPreset>();
        preset->PlayerPresets =
            MainGameData::Get().MapPlayerPresetData->Find(definition.CastleConfig.SpawnPresetId).PlayerPresets;
        if (change)
            change(definition, *preset);
        const auto settings = std::make_shared<BattleSettings>(definition, preset);
        settings->AutoTeamPlayers({.playersData = {PlayerData::GetMyPlayerData()}});
        return settings;
    }

    bool Starts() {
        return stage.Until([] { return BattleManager::BattleState() != BattleState::Initializing; }) &&
               BattleManager::IsRunning();
    }

    engine::Stage stage{(app::RegisterClasses(), engine::AppOptions()), LoadGameData};
};

TEST_F(BattleManagerTest, OnlyOneBattleRunsAtATime) {
    BattleManager& manager = BattleManager::Get();
    for (int i = 0; i < 2; ++i) {
        manager.StartBattle(Settings());
        ASSERT_TRUE(Starts());
        manager.StartBattle(Settings());
        EXPECT_THAT(stage.TakeErrors(), ElementsAre(HasSubstr("Can't start battle, current battle state Running")));

        manager.GameOver(GameOverState::Win, GameOverStatus::GoalAchieved);
        manager.GameOver(GameOverState::Lose, GameOverStatus::CastleDestroyed);
        EXPECT_THAT(stage.TakeErrors(), ElementsAre(HasSubstr("Can't end battle, current battle state Ended")));
        EXPECT_EQ(GameOverController::Get().State(), GameOverState::Win) << "the first to tell decides";
    }
}

TEST_F(BattleManagerTest, EachPlayerBeginsWithTheObjectsOfTheMap) {
    BattleManager::Get().StartBattle(Settings([](BattleDefinition& battle, MapPlayerPreset& preset) {
        // On this map the enemy has a tower and a deck with levels, and creeps live between the castles.
        battle.CastleConfig = P::Get().castlesConfig->MetaCastles.at(2);
        preset = MainGameData::Get().MapPlayerPresetData->Find(battle.CastleConfig.SpawnPresetId);
        preset.PlayerPresets[1].MapSpawnPreset.listPreset[0].upgradableParam = {{UpgradableParam::CastleAge, "1"}};
    }));
    ASSERT_TRUE(Starts());
    stage.Advance(engine::Seconds(1));
    const PlayerController& player = *BattleManager::Players()[0]->PlayerController;
    const PlayerController& enemy = *BattleManager::Players()[1]->PlayerController;
    const PlayerController& creeps = *BattleManager::Players()[2]->PlayerController;

    const auto& castle = *enemy.FirstCastle();
    EXPECT_TRUE(castle.IsFlip);
    EXPECT_GT(player.SpawnPoint.front()->Position().x, 12) << "in front of the left castle";
    EXPECT_LT(enemy.SpawnPoint.front()->Position().x, 88) << "and of the right one";
    EXPECT_EQ(player.CastleLevel(), 0);
    EXPECT_EQ(enemy.CastleLevel(), 1);
    EXPECT_GT(enemy.GetCountsObject("ProtectBuild"), 0);
    EXPECT_GT(creeps.GetCountsObject("FightUnit"), 0);

    ASSERT_FALSE(enemy.PlayerData().Deck.Units.empty());
    for (const Deck::Unit& card : enemy.PlayerData().Deck.Units) {
        const InfoUpgrade* upgrade = MainGameData::Get().FindUnitOrBuildingModelById(card.Id)->GetUpgrade();
        EXPECT_EQ(enemy.UpgradeWorker()->GetStateUpgrade(*upgrade).level, card.Level - 1);
    }
}

TEST_F(BattleManagerTest, EachObjectHasItsOwnNumber) {
    BattleManager::Get().StartBattle(Settings([](auto&, MapPlayerPreset& preset) {
        std::uint32_t number = 5;
        for (MapPlayerPreset::Player& player : preset.PlayerPresets)
            player.MapSpawnPreset.listPreset.back().spawnId = number++;
    }));
    ASSERT_TRUE(Starts());
    std::multiset<int> numbers;
    for (const auto& player : BattleManager::Players())
        for (const NameAndMapObject& kind : player->PlayerController->SpawnObjects())
            for (const MapObject* object : kind.MapObjects)
                numbers.insert(object->spawnId);
    ASSERT_GT(numbers.size(), 10u);
    for (const int number : numbers)
        EXPECT_EQ(numbers.count(number), 1u) << number;
}

TEST_F(BattleManagerTest, ABrokenBattleLeadsBackToTheMenu) {
    const struct {
        const char* expected;
        Change change;
    } cases[] = {
        {"content_77", [](BattleDefinition& battle, MapPlayerPreset&) { battle.CastleConfig.MapId = 77; }},
        {"win_by_luck",
         [](BattleDefinition& battle, MapPlayerPreset&) { battle.CastleConfig.EndTarget = {"win_by_luck"}; }},
    };
    for (const auto& c : cases) {
        BattleManager::Get().StartBattle(Settings(c.change));
        EXPECT_FALSE(Starts());
        EXPECT_THAT(stage.TakeErrors(), ElementsAre(HasSubstr(c.expected)));
        stage.Frames(2);
        EXPECT_TRUE(engine::Scenes::Get().Named("MenuScene"));
    }
    BattleManager::Get().StartBattle(Settings());
    EXPECT_TRUE(Starts()) << "the next battle has nothing to do with it";
}

// Published data may lack records that a map names.
TEST_F(BattleManagerTest, UnknownObjectsOfAMapAreLeftOut) {
    const auto towers = [this](const char* name) {
        BattleManager::Get().StartBattle(Settings([name](BattleDefinition& battle, MapPlayerPreset& preset) {
            battle.CastleConfig = P::Get().castlesConfig->MetaCastles.at(2);
            preset = MainGameData::Get().MapPlayerPresetData->Find(battle.CastleConfig.SpawnPresetId);
            MapSpawnPreset& seat = preset.PlayerPresets[1].MapSpawnPreset;
            seat.AnotherLoadIdUnits.emplace_back(name, "");
            for (auto& placed : seat.listPreset)
                if (placed.spawnMapObjectName.NameObject().ends_with("Tower"))
                    placed.spawnMapObjectName = {name, {}};
        }));
        EXPECT_TRUE(Starts());
        const int count = BattleManager::Players()[1]->PlayerController->GetCountsObject("ProtectBuild");
        BattleManager::Get().GameOver(GameOverState::Tie, GameOverStatus::Debug);
        return count;
    };
    EXPECT_GT(towers("GunTower"), 0);
    EXPECT_EQ(towers("Dragon"), 0);
}

TEST_F(BattleManagerTest, ThePlayersDataCanChangeWhileABattleLoads) {
    Saves::Get().PutArray("slots_units0", {113, 133, 112, 111});  // the map itself doesn't need most of these units
    BattleManager::Get().StartBattle(Settings());
    const std::size_t cards = PlayerData::GetMyPlayerData()->Deck.Units.size();
    ASSERT_EQ(cards, 4u);
    // These lists may take the memory in which his cards were before, so that an old reference to the cards would be
    // noticed.
    std::vector<std::vector<Deck::Unit>> others;
    while (BattleManager::BattleState() == BattleState::Initializing) {
        PlayerData::GetMyPlayerData();
        others.emplace_back(cards);
        stage.Frames(1);
    }
    ASSERT_TRUE(BattleManager::IsRunning());
    for (const Deck::Unit& card : PlayerData::GetMyPlayerData()->Deck.Units)
        EXPECT_NO_THROW(MainGameData::Get().FindUnitOrBuildingModelById(card.Id)->GetPrefab()) << card.Id;
}

TEST_F(BattleManagerTest, ACancelledStartLeavesNothingForTheNextBattle) {
    BattleManager::Get().StartBattle(BattleSettings::OfCampaign(1));
    stage.Frames(3);
    BattleManager::Get().ResetBattleState();
    BattleManager::Get().StartBattle(Settings());
    ASSERT_TRUE(Starts());
    const auto castles = [] { return BattleManager::ThisPlayerController()->GetCountsObject("Castle"); };
    EXPECT_EQ(castles(), 1);
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(castles(), 1);
}

TEST_F(BattleManagerTest, AnUnknownChestDoesNotPreventAVictory) {
    BattleManager::Get().StartBattle(
        Settings([](BattleDefinition& battle, auto&) { battle.CastleConfig.ChestId = 77; }));
    ASSERT_TRUE(Starts());
    BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::GoalAchieved);
    stage.Frames(2);
    EXPECT_TRUE(engine::Scenes::Get().Named(GameOverController::Name));
    EXPECT_TRUE(Campaign::IsComplete(0));
    EXPECT_TRUE(Campaign::HasTaken(0, Campaign::Prize::Chest)) << "he has the best of his league in its place";
}

TEST_F(BattleManagerTest, ARunningRatedBattleIsSaved) {
    BattleManager::Get().StartBattle(Settings());
    ASSERT_TRUE(Starts());
    EXPECT_FALSE(Saves::Get().HasKey("battle_going"));
    BattleManager::Get().GameOver(GameOverState::Tie, GameOverStatus::Debug);

    BattleManager::Get().StartBattle(Settings([](BattleDefinition& battle, auto&) { battle.RatingGame = true; }));
    ASSERT_TRUE(Starts());
    EXPECT_TRUE(Saves::Get().GetBoolean("battle_going"));
    EXPECT_EQ(Saves::Get().GetInt("last_enemy_rating"), BattleManager::Players()[1]->PlayerData->Rating());
}

}  // namespace
}  // namespace game
