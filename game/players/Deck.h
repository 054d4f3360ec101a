#pragma once

#include <cstddef>
#include <utility>
#include <vector>

#include "engine/rooms/Value.h"

namespace game {
class FsmData;
class MetaCastle;
enum class CategorySpawnObject;

// The cards that somebody brings to a battle.
class Deck {
public:
    class Unit {
    public:
        int Id = 0;
        int Level = 1;
        int Weight = 0;  // with which it was drawn from a pool
    };

    static constexpr int DefaultEpicLevel = 5, DefaultLegLevel = 9;  // a computer's rare cards are never weaker

    static std::size_t Slots(CategorySpawnObject category);  // so many cards it holds

    Deck() = default;
    Deck(std::vector<Unit> units, std::vector<Unit> towers) : Units(std::move(units)), Towers(std::move(towers)) {}

    static std::vector<Unit> FirstCards(CategorySpawnObject category);  // what everybody has
    static Deck CreateMyDeck();  // as the player has chosen it in the barracks, else with the first cards
    // league: of the arena, where the computer's cards are such as the player may have himself; 0: any.
    static Deck CreateDeckAI(const MetaCastle& castle, const FsmData& fsmData, int league = 0);

    static int CalcAverageLevelMostUpgradeUnits();  // of the player's four best units; 0: he has none
    // Of a card or an object of the computer. fsmData: how that player thinks, if he does.
    static int GetCpuUnitLevel(int idUnit, const MetaCastle& castle, int averageLevel,
                               const FsmData* fsmData = nullptr);

    // As it travels between devices: numbers and levels of its units, then of its towers. What no deck can hold throws.
    static engine::Values DeckToObjectArrays(const Deck& deck);
    static Deck DeckFromObjectArrays(const engine::Values& arrays, std::size_t first);

    bool Contains(int id) const;

    std::vector<Unit> Units, Towers;
};

}  // namespace game
