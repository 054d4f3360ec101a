#pragma once

#include <vector>

namespace game {

// The decks of units that the player has laid out. The chosen one goes with him into battle.
class UnitDecks {
public:
    static constexpr int Count = 3, Slots = 4;

    UnitDecks();  // a new player finds a fighter in his first one

    int Chosen() const;
    void Choose(int deck);

    std::vector<int> Cards(int deck) const;  // what lies in its slots; emptySlot
    std::vector<int> Cards() const { return Cards(Chosen()); }
    void Put(int slot, int id);  // into the chosen one

    static constexpr int emptySlot = -1;
};

}  // namespace game
