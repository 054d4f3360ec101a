#include "game/ui/meta/houses/UnitDecks.h"

#include <algorithm>
#include <string>

#include "game/data/InfoUnit.h"
#include "game/data/MainGameData.h"
#include "game/flow/Saves.h"

namespace game {

static const char* const chosenKey = "deck_id";
static const char* const begunKey = "def_deck_caserne";
static std::string KeyOf(int deck) { return "slots_units" + std::to_string(deck); }

UnitDecks::UnitDecks() {
    if (Saves::Get().GetBoolean(begunKey))
        return;
    Saves::Get().PutBoolean(begunKey, true);
    if (const auto fighters = MainGameData::Get().ReturnListUnitBySelectedType(TypeSelectedIcon::SquadFight);
        Cards().front() == emptySlot && !fighters.empty())
        Put(0, fighters.front()->idObject);
}

int UnitDecks::Chosen() const { return Saves::Get().GetInt(chosenKey); }

void UnitDecks::Choose(int deck) {
    Saves::Get().PutInt(chosenKey, deck);
    Saves::Get().Save();
}

std::vector<int> UnitDecks::Cards(int deck) const {
    std::vector<int> cards = Saves::Get().GetArray(KeyOf(deck));
    cards.resize(Slots, emptySlot);
    std::ranges::replace(cards, 0, emptySlot);  // an entry without a number
    return cards;
}

void UnitDecks::Put(int slot, int id) {
    std::vector<int> cards = Cards();
    cards.at(slot) = id;
    Saves::Get().PutArray(KeyOf(Chosen()), cards);
    Saves::Get().Save();
}

}  // namespace game
