#pragma once

#include <string>
#include <vector>

namespace game {
enum class CategorySpawnObject;

// The player's decks in his save: either those of units or those of towers.
class DefaultSlotsGenerator {
public:
    explicit DefaultSlotsGenerator(CategorySpawnObject category) : category(category) {}

    static constexpr int emptySlot = -1;

    int Count() const;
    int GetDeckId() const;  // the first is 0
    void SetDeckId(int deck);
    // The card in each slot of a deck, or emptySlot. A deck that the player hasn't changed yet contains the cards that
    // everybody has from the beginning.
    std::vector<int> GetSlots(int deck) const;
    std::vector<int> GetSlots() const { return GetSlots(GetDeckId()); }
    void SaveSlots(const std::vector<int>& slots);  // of the chosen deck
    void AddToDeck(int card);

private:
    std::string KeyOf(int deck) const;
    std::string DeckKey() const;
    bool IsUnits() const;

    CategorySpawnObject category;
};

}  // namespace game
