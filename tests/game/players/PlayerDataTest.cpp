#include <algorithm>
#include <gtest/gtest.h>

#include "engine/rooms/Value.h"
#include "game/arena/BattleHistoryManager.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/PerkProcessor.h"
#include "game/players/PlayerData.h"
#include "game/units/UpgradeWorker.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

TEST(PlayerDataTest, NoComputerOpponentHasTheNameOfAnotherInTheBattleHistory) {
    const Battlefield field;
    BattleHistoryManager& history = BattleHistoryManager::Get();
    for (int i = 0; i < 300; ++i) {
        BattleData battle;
        battle.enemyName = PlayerData::CreateGeneratedPlayerDataAI()->Name;
        ASSERT_EQ(std::ranges::count(history.GetHistory().battles, battle.enemyName, &BattleData::enemyName), 0);
        history.AddNewBattle(std::move(battle));
    }
    P::Get().playerNicknames = {"Rowan", "Mira"};
    for (const char* name : {"Rowan", "Mira", "Rowan"}) {
        BattleData battle;
        battle.enemyName = name;
        history.AddNewBattle(std::move(battle));
        EXPECT_NE(PlayerData::CreateGeneratedPlayerDataAI()->Name, name) << "not twice in a row, however few there are";
    }
}

TEST(PlayerDataTest, ArrivesUnchangedOrIsRefusedIfDamaged) {
    const Battlefield field;
    PlayerData& mine = *PlayerData::GetMyPlayerData();
    mine.Name = "Änne";
    mine.ClanName = "Owls";
    mine.SetRating(1234);
    mine.League = 3;
    mine.AvatarId = 2;
    const auto raise = [](int id, int level) {
        P::Get().MenuUpgradeWorker->UpgradeToLevel(
            level - 1, *MainGameData::Get().FindUnitOrBuildingModelById(id)->GetUpgrade(), true);
    };
    raise(101, 4);
    raise(111, 2);
    PlayerData::GetMyPlayerData();
    mine.Deck = {{{101, 4}, {111, 2}}, {{201, 1}}};
    ASSERT_TRUE(mine.Perks.front()->TrySetLevel(2));

    const engine::Values packed = PlayerData::PlayerDataToObjectArray(&mine);
    const auto copy = PlayerData::PlayerDataFromObjectArray(packed);
    ASSERT_TRUE(copy);
    EXPECT_FALSE(copy->IsLocalPlayerData());
    EXPECT_EQ(copy->Name, "Änne");
    EXPECT_EQ(copy->ClanName, "Owls");
    EXPECT_EQ(copy->Rating(), 1234);
    EXPECT_EQ(copy->League, 3);
    EXPECT_EQ(copy->GetAvatarSprite(), mine.GetAvatarSprite());
    EXPECT_EQ(copy->Perks.front()->GetLevel(), 2);
    ASSERT_EQ(copy->Deck.Units.size(), 2u);
    EXPECT_EQ(copy->Deck.Units.front().Level, 4);
    EXPECT_TRUE(copy->Deck.Contains(201));
    EXPECT_EQ(PlayerData::PlayerDataToObjectArray(copy.get()), packed);

    engine::Values boasting = packed;
    boasting[2] = INT32_MAX;
    EXPECT_LT(PlayerData::PlayerDataFromObjectArray(boasting)->Rating(), INT32_MAX / 2) << "battles are reckoned by it";

    constexpr int storm = 123;
    mine.Deck = {{{101, 99}, {storm, 99}}, {}};
    EXPECT_FALSE(PlayerData::PlayerDataFromObjectArray(PlayerData::PlayerDataToObjectArray(&mine)))
        << "a player with this card has a higher level of it";
    mine.Deck.Units.pop_back();
    EXPECT_EQ(
        PlayerData::PlayerDataFromObjectArray(PlayerData::PlayerDataToObjectArray(&mine))->Deck.Units.front().Level, 4)
        << "it fights so";

    for (std::size_t i = 0; i < packed.size(); ++i) {
        constexpr std::size_t perks = 6;
        engine::Values damaged = packed;
        damaged[i] = engine::Value(true);
        EXPECT_EQ(PlayerData::PlayerDataFromObjectArray(damaged) != nullptr, i == perks) << i;
        damaged.resize(i);
        EXPECT_FALSE(PlayerData::PlayerDataFromObjectArray(damaged)) << i;
    }
}

}  // namespace
}  // namespace game
