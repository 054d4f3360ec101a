#pragma once

#include <string>
#include <vector>

#include "game/data/ModelSpawnMapObject.h"

namespace game {

// The decks of units, or of towers, that the player has laid out. The chosen one goes with him into battle.
class CardDecks {
public:
    explicit CardDecks(CategorySpawnObject category) : category(category) {}

    int Count() const { return IsUnits() ? 3 : 2; }
    int Chosen() const;
    void Choose(int deck);

    std::vector<int> Cards(
        int deck) const;  // what lies in its slots, or emptySlot; who has not begun it brings his first cards
    std::vector<int> Cards() const { return Cards(Chosen()); }
    void Put(int slot, int id);  // into the chosen one

    static constexpr int emptySlot = -1;

private:
    std::string KeyOf(int deck) const;
    std::string ChosenKey() const { return IsUnits() ? "deck_id" : "deck_tower_id"; }

    bool IsUnits() const { return category == CategorySpawnObject::Units; }

    CategorySpawnObject category;
};

}  // namespace game
