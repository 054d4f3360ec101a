#pragma once

#include <string>
#include <vector>

namespace game {
enum class CategorySpawnObject;

// The player's decks: one object keeps the decks of units, another those of towers. The player takes the chosen deck
// into battle.
class DefaultSlotsGenerator {
public:
    explicit DefaultSlotsGenerator(CategorySpawnObject category) : category(category) {}

    static constexpr int emptySlot = -1;

    int Count() const;      // the number of decks
    int GetDeckId() const;  // the chosen deck; the first is 0
    void SetDeckId(int deck);
    // The card in each slot of a deck, or emptySlot. A deck that the player hasn't changed yet holds the first cards.
    std::vector<int> GetSlots(int deck) const;
    std::vector<int> GetSlots() const { return GetSlots(GetDeckId()); }
    void SaveSlots(const std::vector<int>& slots);  // saves the slots of the chosen deck
    void AddToDeck(int card);  // puts the card into the chosen deck's first free slot, if there is one

private:
    std::string KeyOf(int deck) const;
    std::string DeckKey() const;
    bool IsUnits() const;

    CategorySpawnObject category;
};

}  // namespace game
