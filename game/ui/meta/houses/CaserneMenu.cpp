/*
 * Lets the player look through his unit cards and lay out the chosen deck, in two views that take
 * turns: the main block with deck, filters and cards, and the info block about one unit. The decks
 * live in UnitDecks, so a handler first writes there and then redraws through ShowMain, which also
 * ends a replacement. selectUnit carries the unit from ShowInfo to the use and remove buttons, and
 * to TapSlot while isReplacing is set.
 */
#include "game/ui/meta/houses/CaserneMenu.h"

#include <algorithm>
#include <functional>
#include <map>
#include <ranges>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "foundation/Protected.h"
#include "framework/uikit/Rows.h"
#include "game/data/MainGameData.h"
#include "game/flow/MetaMoneyController.h"
#include "game/ui/meta/houses/CardDeckUnit.h"
#include "game/ui/meta/houses/DeckSwitcher.h"
#include "game/ui/meta/houses/HouseMenuInfo.h"
#include "game/ui/meta/houses/SquadFilter.h"
#include "game/ui/meta/houses/UnitCardState.h"
#include "game/ui/meta/houses/UnitDecks.h"

namespace game {

namespace {

// The place in this list is the index that comes back from a press on filters, so the order here
// is also the order of the buttons. None lets every unit through.
const std::vector<SquadFilter::Choice> allFilters{{TypeSelectedIcon::None, "sprites/icons/cards"},
                                                  {TypeSelectedIcon::SquadFight, "sprites/icons/sword"},
                                                  {TypeSelectedIcon::SquadArrow, "sprites/icons/range"},
                                                  {TypeSelectedIcon::SquadWizard, "sprites/houses/hat"}};

// The best first, else in the order of the records.
std::vector<const InfoUnit*> AllCards() {
    // A multimap keeps equal keys in the order of insertion, so levels 2, 5, 2 come out as 5, then
    // the first 2, then the second.
    std::multimap<int, const InfoUnit*, std::greater<>> byLevel;
    for (const auto& model : MainGameData::Get().unitsModel())
        if (const auto* unit = dynamic_cast<const InfoUnit*>(model.get());
            unit && unit->categorySpawnObject == CategorySpawnObject::Units && unit->isShowInCaserne)
            byLevel.emplace(UnitCardState(*unit).Level(), unit);
    std::vector<const InfoUnit*> units;
    std::ranges::copy(byLevel | std::views::values, std::back_inserter(units));
    return units;
}

std::vector<CardDeckUnit::Card> AsCards(const std::vector<const InfoUnit*>& units) {
    std::vector<CardDeckUnit::Card> cards;
    for (const InfoUnit* unit : units)
        cards.push_back({unit});
    return cards;
}

}  // namespace

void CaserneMenu::Describe(engine::Archive& archive) {
    archive.Needs("Main", mainBlock).Needs("Info", infoBlock).Needs("Ribbon/Title", titleText).Needs("Back", backBtn);
    archive.Needs("Decks", decks).Needs("Slots", slots).Needs("Deck/Hint", hint).Needs("ReplaceHint", replaceHint);
    archive.Needs("Filters", filters).Needs("Available", available).Needs("Cards/Close", closed);
    archive.Needs("AvailableDivider", availableDivider).Needs("CloseDivider", closeDivider);
    archive.Needs("NoUnits", noUnits).Needs("Gold/Amount", gold);
}

void CaserneMenu::OnStart() {
    MetaMoneyController::Get().onUpdateView.Connect(this, &CaserneMenu::ShowGold);
    backBtn->onClick.Connect(this, &CaserneMenu::ShowMain);
    slots->onPress.Connect(this, &CaserneMenu::TapSlot);
    // Choose goes before ShowMain, which reads the chosen deck again.
    decks->onPress.Connect(this, [this](std::size_t deck) {
        UnitDecks().Choose(static_cast<int>(deck));
        ShowMain();
    });
    filters->onPress.Connect(this, [this](std::size_t filter) {
        currentCategory = allFilters.at(filter).squad;
        ShowCards();
    });
    available->onPress.Connect(this, [this](std::size_t card) { ShowInfo(*availableUnits.at(card)); });
    closed->onPress.Connect(this, [this](std::size_t card) { ShowInfo(*closedUnits.at(card)); });
    infoBlock->useButton->onClick.Connect(this, &CaserneMenu::UseChosen);
    infoBlock->removeButton->onClick.Connect(this, &CaserneMenu::RemoveChosen);
    // The first fill, as the handlers above act only on later events.
    ShowGold();
    ShowMain();
}

void CaserneMenu::ShowGold() {
    gold->text = foundation::PBigInteger(MetaMoneyController::Get().DirectValue()).ToValueString("N0");
}

void CaserneMenu::ShowMain() {
    // Cleared before ShowDeck, which draws the slots and picks the hint by this flag.
    isReplacing = false;
    infoBlock->Owner()->SetActive(false);
    mainBlock->SetActive(true);
    titleText->SetActive(true);
    backBtn->Owner()->SetActive(false);
    ShowDeck();
    ShowCards();
}

void CaserneMenu::ShowDeck() {
    const UnitDecks mine;
    std::vector<DeckSwitcher::Tab> tabs;
    for (int deck = 0; deck < UnitDecks::Count; ++deck) {
        const std::vector<int> cards = mine.Cards(deck);
        // A single slot with anything but emptySlot is enough for the deck not to count as empty.
        const bool isEmpty = std::ranges::all_of(cards, [](int id) { return id == UnitDecks::emptySlot; });
        tabs.push_back({deck, deck == mine.Chosen(), isEmpty});
    }
    decks->Show<DeckSwitcher>(std::move(tabs));

    std::vector<CardDeckUnit::Card> cards;
    // A number that leads to no InfoUnit gives a null unit, and so a free slot.
    for (const int id : mine.Cards())
        cards.push_back(
            {dynamic_cast<const InfoUnit*>(MainGameData::Get().FindUnitOrBuildingModelById(id)), isReplacing});
    slots->Show<CardDeckUnit>(std::move(cards));
    hint->SetActive(!isReplacing);
    replaceHint->SetActive(isReplacing);
}

void CaserneMenu::ShowCards() {
    // Both lists are refilled together with their rows, since a press comes back as an index into
    // them.
    availableUnits.clear();
    closedUnits.clear();
    const std::vector<int> deck = UnitDecks().Cards();
    // Cards that already lie in the chosen deck are left out, so they are not offered a second
    // time.
    for (const InfoUnit* unit : AllCards())
        if ((currentCategory == TypeSelectedIcon::None || unit->typeSelectedIcon == currentCategory) &&
            std::ranges::find(deck, unit->idObject) == deck.end())
            (UnitCardState(*unit).IsOpen() ? availableUnits : closedUnits).push_back(unit);
    available->Show<CardDeckUnit>(AsCards(availableUnits));
    closed->Show<CardDeckUnit>(AsCards(closedUnits));
    availableDivider->SetActive(!availableUnits.empty());
    closeDivider->SetActive(!closedUnits.empty());
    noUnits->SetActive(availableUnits.empty() && closedUnits.empty());

    std::vector<SquadFilter::Choice> choices = allFilters;
    for (SquadFilter::Choice& choice : choices)
        choice.isChosen = choice.squad == currentCategory;
    filters->Show<SquadFilter>(std::move(choices));
}

void CaserneMenu::ShowInfo(const InfoUnit& unit) {
    // ShowMain refills the card lists, yet unit stays valid, as it refers to the model itself and
    // not to an entry of those lists.
    if (isReplacing)
        ShowMain();  // he has thought better of it
    selectUnit = &unit;
    mainBlock->SetActive(false);
    titleText->SetActive(false);
    infoBlock->Owner()->SetActive(true);
    backBtn->Owner()->SetActive(true);
    const std::vector<int> deck = UnitDecks().Cards();
    infoBlock->LoadUnitInfo(unit, std::ranges::find(deck, unit.idObject) != deck.end());
}

// During a replacement the selected unit takes the tapped slot, its old card leaves the deck, and
// ShowMain ends the replacement. Otherwise the tap opens the card that lies there, and a slot
// without a unit does nothing.
void CaserneMenu::TapSlot(std::size_t slot) {
    if (isReplacing) {
        UnitDecks().Put(static_cast<int>(slot), selectUnit->idObject);
        ShowMain();
    } else if (const auto* unit = dynamic_cast<const InfoUnit*>(
                   MainGameData::Get().FindUnitOrBuildingModelById(UnitDecks().Cards().at(slot)))) {
        ShowInfo(*unit);
    }
}

// Puts the selected unit into the first free slot: with a card, a gap and a card it lands in slot
// 1. A full deck stays as it is for now, and the next tap on a slot decides which card has to go.
void CaserneMenu::UseChosen() {
    UnitDecks mine;
    const std::vector<int> deck = mine.Cards();
    const auto free = std::ranges::find(deck, UnitDecks::emptySlot);
    if (free != deck.end())
        mine.Put(static_cast<int>(free - deck.begin()), selectUnit->idObject);
    ShowMain();
    // Set after ShowMain, which clears the flag and hides the back button; the second ShowDeck
    // then draws the slots as replaceable. The iterator is still good after Put, because deck is a
    // local copy.
    isReplacing = free == deck.end();
    backBtn->Owner()->SetActive(isReplacing);
    ShowDeck();
}

void CaserneMenu::RemoveChosen() {
    UnitDecks mine;
    const std::vector<int> deck = mine.Cards();
    // The unit has to lie in the chosen deck: if it did not, the search would end at deck.end()
    // and the slot would be one past the last.
    const auto slot = std::ranges::find(deck, selectUnit->idObject);
    mine.Put(static_cast<int>(slot - deck.begin()), UnitDecks::emptySlot);
    ShowMain();
}

// Counts over all cards, whatever the filter and the deck. A unit that is new and can also take
// its next step counts once; an empty WhyNot means that nothing stands in the way.
int CaserneMenu::News() const {
    return static_cast<int>(std::ranges::count_if(AllCards(), [](const InfoUnit* unit) {
        const UnitCardState state(*unit);
        return state.IsNew() || state.NextStep().WhyNot().empty();
    }));
}

}  // namespace game
