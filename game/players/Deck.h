#pragma once

#include <cstddef>
#include <utility>
#include <vector>

#include "engine/rooms/Value.h"

namespace game {
class FsmData;
class MetaCastle;
class ModelSpawnMapObject;
enum class CategorySpawnObject;

class Deck {
public:
    class Unit {
    public:
        int Id = 0;
        int Level = 1;
        int Weight = 0;
    };

    static constexpr int DefaultEpicLevel = 5, DefaultLegLevel = 9;  // the first levels of epic and legendary cards

    static std::size_t Slots(CategorySpawnObject category);

    Deck() = default;
    Deck(std::vector<Unit> units, std::vector<Unit> towers) : Units(std::move(units)), Towers(std::move(towers)) {}

    static std::vector<Unit> FirstCards(CategorySpawnObject category);
    static Deck CreateMyDeck();
    // The deck of a computer opponent. In an arena league, it prefers cards that the player could own as well; league 0
    // allows all cards.
    static Deck CreateDeckAI(const MetaCastle& castle, const FsmData& fsmData, int league = 0);

    // The average level of the player's four best units; 0 without units.
    static int CalcAverageLevelMostUpgradeUnits();
    // The level of a computer opponent's card, or of an object that the map places. If the castle's record sets no
    // level, it is drawn near averageLevel. fsmData says how near; null: as for neutral objects.
    static int GetCpuUnitLevel(int idUnit, const MetaCastle& castle, int averageLevel,
                               const FsmData* fsmData = nullptr);

    // The form in which a deck is sent to other devices: ids and levels of its units, then of its towers. Reading
    // throws if the values can't be a deck.
    static engine::Values DeckToObjectArrays(const Deck& deck);
    static Deck DeckFromObjectArrays(const engine::Values& arrays, std::size_t first);

    bool Contains(int id) const;
    // True if a player with this deck can buy the object: units and towers must be in it, all else is for everybody.
    bool Offers(const ModelSpawnMapObject& model) const;

    std::vector<Unit> Units, Towers;
};

}  // namespace game
