/*
 * Keeps the player's decks in his save, one array of card ids per deck, plus the number of the
 * chosen deck. The category picks the keys, so units and towers never mix. Reading fills in the
 * starting cards where a deck has no known card, but doesn't write them back; SaveSlots writes to
 * whichever deck is chosen at that moment.
 */
#include "game/players/DefaultSlotsGenerator.h"

#include <algorithm>

#include "game/data/MainGameData.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/players/Deck.h"
#include "game/progress/Saves.h"

namespace game {

bool DefaultSlotsGenerator::IsUnits() const { return category == CategorySpawnObject::Units; }

std::string DefaultSlotsGenerator::DeckKey() const { return IsUnits() ? "deck_id" : "deck_tower_id"; }

std::string DefaultSlotsGenerator::KeyOf(int deck) const {
    return (IsUnits() ? "slots_units" : "slots_tower") + std::to_string(deck);
}

int DefaultSlotsGenerator::Count() const { return IsUnits() ? 3 : 2; }

int DefaultSlotsGenerator::GetDeckId() const { return Saves::Get().GetInt(DeckKey()); }

void DefaultSlotsGenerator::SetDeckId(int deck) {
    Saves::Get().PutInt(DeckKey(), deck);
    Saves::Get().Save();
}

std::vector<int> DefaultSlotsGenerator::GetSlots(int deck) const {
    std::vector<int> slots = Saves::Get().GetArray(KeyOf(deck));
    // If the deck has no cards, the player hasn't changed it yet, or an update has removed them all.
    const auto isCard = [](int id) { return MainGameData::Get().FindUnitOrBuildingModelById(id) != nullptr; };
    if (std::ranges::none_of(slots, isCard)) {
        slots.clear();
        for (const Deck::Unit& card : Deck::FirstCards(category))
            slots.push_back(card.Id);
    }
    // Callers get exactly as many entries as the category has slots: extra cards are cut off,
    // missing ones become emptySlot.
    slots.resize(Deck::Slots(category), emptySlot);
    std::ranges::replace(slots, 0, emptySlot);  // Saves reads an entry that isn't a number as 0
    return slots;
}

void DefaultSlotsGenerator::SaveSlots(const std::vector<int>& slots) {
    Saves::Get().PutArray(KeyOf(GetDeckId()), slots);
    Saves::Get().Save();
}

// Does nothing if the deck is full or already has the card. For an unchanged deck, this also saves
// the starting cards.
void DefaultSlotsGenerator::AddToDeck(int card) {
    std::vector<int> slots = GetSlots();
    const auto free = std::ranges::find(slots, emptySlot);
    if (free == slots.end() || std::ranges::count(slots, card) > 0)
        return;
    *free = card;
    SaveSlots(slots);
}

}  // namespace game
