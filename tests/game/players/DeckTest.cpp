#include <algorithm>
#include <gtest/gtest.h>
#include <set>

#include "app/Classes.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/FsmData.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/Deck.h"
#include "game/progress/Saves.h"
#include "game/start/LoadGameData.h"
#include "game/units/UpgradeWorker.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

constexpr int fighter = 101, spearman = 102, berserker = 103, archer = 111, wizard = 121, golem = 133;

class DeckTest : public testing::Test {
protected:
    static void Raise(int id, int level) {
        P::Get().MenuUpgradeWorker->UpgradeToLevel(
            level - 1, *MainGameData::Get().FindUnitOrBuildingModelById(id)->GetUpgrade(), true);
    }

    engine::Stage stage{(app::RegisterClasses(), engine::AppOptions()), LoadGameData};
};

TEST_F(DeckTest, ContainsTheCardsThatThePlayerChose) {
    Saves::Get().PutInt("deck_id", 1);
    Saves::Get().PutString("slots_units0", "121");
    Saves::Get().PutString("slots_units1", "111:x:0:101");
    Saves::Get().PutString("slots_tower0", "201:99999");
    Raise(archer, 4);
    const Deck deck = Deck::CreateMyDeck();
    ASSERT_EQ(deck.Units.size(), 2u) << "unknown cards are left out";
    EXPECT_EQ(deck.Units[0].Id, archer);
    EXPECT_EQ(deck.Units[0].Level, 4);
    EXPECT_EQ(deck.Units[1].Id, fighter);
    EXPECT_EQ(deck.Towers.size(), 1u);
    EXPECT_TRUE(deck.Contains(201));

    Saves::Get().PutString("slots_units1", "998:999");
    EXPECT_TRUE(Deck::CreateMyDeck().Contains(fighter)) << "a release has taken out all his cards";
}

TEST_F(DeckTest, ItsAverageLevelCountsTheBestFourUnits) {
    EXPECT_EQ(Deck::CalcAverageLevelMostUpgradeUnits(), 1);
    Raise(fighter, 10);
    Raise(archer, 5);
    EXPECT_EQ(Deck::CalcAverageLevelMostUpgradeUnits(), 7);
    for (const auto& [id, level] : {std::pair(spearman, 8), {wizard, 8}, {berserker, 2}}) {
        Saves::Get().PutBoolean("is_open_unit" + std::to_string(id), true);
        Raise(id, level);
    }
    EXPECT_EQ(Deck::CalcAverageLevelMostUpgradeUnits(), 7) << "31 of 4";
}

TEST_F(DeckTest, LevelsOfComputersFollowTheCastleThenThePlayer) {
    MetaCastle asThePlayer, strict;
    strict.LevelUnits = 3;
    strict.RewriteLevelUnits = {{.Id = golem, .Level = 2}};
    const struct {
        const char* when;
        int id;
        const MetaCastle& castle;
        int average, lowest, highest;
    } cases[] = {
        {"the castle names the unit", golem, strict, 20, 2, 2},
        {"the castle says it for all", fighter, strict, 20, 3, 3},
        {"as good as the player, more or less", fighter, asThePlayer, 6, 5, 7},
        {"a beginner's enemies are beginners", fighter, asThePlayer, 0, 1, 1},
        {"epic units are never weak", berserker, asThePlayer, 1, 5, 5},
        {"legendary ones still less", golem, asThePlayer, 1, 9, 9},
    };
    for (const auto& c : cases)
        for (int i = 0; i < 20; ++i) {
            const int level = Deck::GetCpuUnitLevel(c.id, c.castle, c.average);
            EXPECT_TRUE(level >= c.lowest && level <= c.highest) << c.when << ": " << level;
        }
}

TEST_F(DeckTest, AComputerDrawsEachCardOnce) {
    const Deck deck = Deck::CreateDeckAI({}, {});
    std::set<int> ids;
    for (const auto* cards : {&deck.Units, &deck.Towers})
        for (const Deck::Unit& card : *cards)
            ids.insert(card.Id);
    EXPECT_EQ(deck.Units.size(), 4u);
    EXPECT_EQ(ids.size(), deck.Units.size() + deck.Towers.size());
}

TEST_F(DeckTest, InTheArenaAComputersDeckIsFullAndMatchesThePlayers) {
    constexpr int healer = 131, frost = 122, gunTower = 201, beamTower = 202;
    FsmData equal;
    equal.pvpCpuLevelUnitsMin = equal.pvpCpuLevelUnitsMax = 0;
    const auto met = [&](int league) {
        std::set<int> ids;
        for (int i = 0; i < 100; ++i) {
            const Deck deck = Deck::CreateDeckAI({}, equal, league);
            EXPECT_EQ(deck.Units.size(), 4u) << "league " << league;
            EXPECT_EQ(deck.Towers.size(), 2u);
            EXPECT_TRUE(deck.Contains(gunTower) && deck.Contains(beamTower)) << "the two that are most common";
            for (const Deck::Unit& card : deck.Units)
                ids.insert(card.Id);
        }
        return ids;
    };
    EXPECT_EQ(met(1), std::set({fighter, spearman, archer, wizard})) << "as many as there are";
    EXPECT_EQ(met(8), std::set({fighter, spearman, archer, wizard, healer})) << "and nothing rare";
    MainGameData::Get().FindUnitOrBuildingModelById(berserker)->SetFirstOpen();
    EXPECT_FALSE(met(2).contains(berserker)) << "it would be four levels better than all else that he has";
    Saves::Get().PutBoolean("first_level_upg" + std::to_string(berserker), false);
    for (const int card : {fighter, archer, spearman, wizard}) {
        Saves::Get().PutBoolean("is_open_unit" + std::to_string(card), true);
        Raise(card, 5);
    }
    Saves::Get().PutBoolean("is_open_unit" + std::to_string(berserker), true);
    EXPECT_FALSE(met(2).contains(berserker)) << "he has a card of it, but too few to unlock it";
    MainGameData::Get().FindUnitOrBuildingModelById(berserker)->SetFirstOpen();
    const std::set<int> later = met(2);
    EXPECT_TRUE(later.contains(berserker)) << "as rare as his best";
    EXPECT_FALSE(later.contains(frost)) << "no chest of this league has it";
    EXPECT_FALSE(later.contains(golem));
}

// An opponent may get the crystal tower to complete his deck. Its first level is 5, but against a beginner it must have
// level 1.
TEST_F(DeckTest, ABeginnersOpponentsHaveNoCardOfAHigherLevel) {
    FsmData equal;
    equal.pvpCpuLevelUnitsMin = equal.pvpCpuLevelUnitsMax = 0;
    for (const MetaCastle& arena : P::Get().castlesConfig->Arenas) {
        const Deck deck = Deck::CreateDeckAI(arena, equal, 1);
        for (const auto* cards : {&deck.Units, &deck.Towers})
            for (const Deck::Unit& card : *cards)
                EXPECT_EQ(card.Level, 1) << card.Id << " in arena " << arena.Id;
    }
    MetaCastle strict;
    strict.LevelUnits = 3;
    EXPECT_EQ(Deck::CreateDeckAI(strict, equal, 1).Units.front().Level, 3) << "this arena sets the level";
}

TEST_F(DeckTest, TwoNewRareCardsMakeNoOpponentStronger) {
    FsmData equal;
    equal.pvpCpuLevelUnitsMin = equal.pvpCpuLevelUnitsMax = 0;
    for (const int card : {fighter, archer, spearman, wizard, berserker, golem}) {
        Saves::Get().PutBoolean("is_open_unit" + std::to_string(card), true);
        Raise(card, card == golem ? Deck::DefaultLegLevel : card == berserker ? Deck::DefaultEpicLevel : 2);
    }
    for (const Deck::Unit& card : Deck::CreateDeckAI({}, equal, 8).Units)
        EXPECT_EQ(card.Level, 2) << card.Id;
}

// A computer player needs a card that can be bought in the castle's first age. Otherwise it couldn't buy units at
// first.
TEST_F(DeckTest, AComputerHasACardForItsFirstCastle) {
    const auto isEarly = [](const Deck::Unit& card) {
        return std::ranges::count(P::Get().config->Collections.CastleAgesModel.front().LockUnits, card.Id) == 0;
    };
    for (int i = 0; i < 200; ++i)
        EXPECT_TRUE(std::ranges::any_of(Deck::CreateDeckAI({}, {}).Units, isEarly));
}

}  // namespace
}  // namespace game
