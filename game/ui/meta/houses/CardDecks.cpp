/*
 * Keeps the decks in Saves as arrays of ids, one entry per slot, under separate keys for units and
 * towers. Choose and Put save at once.
 */
#include "game/ui/meta/houses/CardDecks.h"

#include <algorithm>

#include "game/flow/Saves.h"
#include "game/players/Deck.h"

namespace game {

std::string CardDecks::KeyOf(int deck) const {
    return (IsUnits() ? "slots_units" : "slots_tower") + std::to_string(deck);
}

int CardDecks::Chosen() const { return Saves::Get().GetInt(ChosenKey()); }

void CardDecks::Choose(int deck) {
    Saves::Get().PutInt(ChosenKey(), deck);
    Saves::Get().Save();
}

std::vector<int> CardDecks::Cards(int deck) const {
    std::vector<int> cards = Saves::Get().GetArray(KeyOf(deck));
    // A deck that the player has emptied is stored as emptySlot entries, so it does not get the
    // first cards again.
    if (cards.empty())
        for (const Deck::Unit& card : Deck::FirstCards(category))
            cards.push_back(card.Id);
    cards.resize(Deck::Slots(category), emptySlot);
    std::ranges::replace(cards, 0, emptySlot);  // an entry without a number
    return cards;
}

void CardDecks::Put(int slot, int id) {
    // The whole list is written back, so the first Put into a deck not yet begun also stores its
    // first cards.
    std::vector<int> cards = Cards();
    cards.at(slot) = id;
    Saves::Get().PutArray(KeyOf(Chosen()), cards);
    Saves::Get().Save();
}

}  // namespace game
