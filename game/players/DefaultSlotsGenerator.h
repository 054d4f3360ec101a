#pragma once

#include <string>
#include <vector>

namespace game {
enum class CategorySpawnObject;

// The decks of units, or of towers, that the player has laid out. The chosen one goes with him into battle.
class DefaultSlotsGenerator {
public:
    explicit DefaultSlotsGenerator(CategorySpawnObject category) : category(category) {}

    static constexpr int emptySlot = -1;

    int Count() const;      // decks
    int GetDeckId() const;  // the chosen one; the first is 0
    void SetDeckId(int deck);
    // What lies in the slots of a deck, or emptySlot. Who has not begun it brings his first cards.
    std::vector<int> GetSlots(int deck) const;
    std::vector<int> GetSlots() const { return GetSlots(GetDeckId()); }
    void SaveSlots(const std::vector<int>& slots);  // of the chosen one
    void TakeIn(int card);                          // into its first free slot, if there is one

private:
    std::string KeyOf(int deck) const;
    std::string DeckKey() const;
    bool IsUnits() const;

    CategorySpawnObject category;
};

}  // namespace game
