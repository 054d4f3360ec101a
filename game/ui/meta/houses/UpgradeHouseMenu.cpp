#include "game/ui/meta/houses/UpgradeHouseMenu.h"

#include <algorithm>
#include <functional>
#include <map>
#include <ranges>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Rows.h"
#include "game/data/MainGameData.h"
#include "game/ui/meta/houses/CardDeckUnit.h"
#include "game/ui/meta/houses/CardDecks.h"
#include "game/ui/meta/houses/CardState.h"
#include "game/ui/meta/houses/DeckSwitcher.h"
#include "game/ui/meta/houses/HouseMenuInfo.h"
#include "game/ui/meta/houses/SquadFilter.h"

namespace game {

namespace {

const std::vector<SquadFilter::Choice> allFilters{{TypeSelectedIcon::None, "sprites/icons/cards"},
                                                  {TypeSelectedIcon::SquadFight, "sprites/icons/sword"},
                                                  {TypeSelectedIcon::SquadArrow, "sprites/icons/range"},
                                                  {TypeSelectedIcon::SquadWizard, "sprites/houses/hat"}};

std::vector<CardDeckUnit::Card> AsCards(const std::vector<const ModelSpawnMapObject*>& units) {
    std::vector<CardDeckUnit::Card> cards;
    for (const ModelSpawnMapObject* unit : units)
        cards.push_back({unit});
    return cards;
}

}  // namespace

void UpgradeHouseMenu::Describe(engine::Archive& archive) {
    archive("category", category);
    archive.Needs("Main", mainBlock).Needs("Info", infoBlock).Needs("Ribbon/Title", titleText).Needs("Back", backBtn);
    archive.Needs("Decks", decks).Needs("Slots", slots).Needs("Deck/Hint", hint).Needs("ReplaceHint", replaceHint);
    archive.Finds("Filters", filters).Needs("Available", available).Needs("Cards/Close", closed);
    archive.Needs("AvailableDivider", availableDivider).Needs("CloseDivider", closeDivider);
    archive.Needs("NoUnits", noUnits);
}

void UpgradeHouseMenu::OnStart() {
    backBtn->onClick.Connect(this, &UpgradeHouseMenu::ShowMain);
    slots->onPress.Connect(this, &UpgradeHouseMenu::TapSlot);
    decks->onPress.Connect(this, [this](std::size_t deck) {
        CardDecks(category).Choose(static_cast<int>(deck));
        ShowMain();
    });
    if (filters)
        filters->onPress.Connect(this, [this](std::size_t filter) {
            currentCategory = allFilters.at(filter).squad;
            ShowCards();
        });
    available->onPress.Connect(this, [this](std::size_t card) { ShowInfo(*availableUnits.at(card)); });
    closed->onPress.Connect(this, [this](std::size_t card) { ShowInfo(*closedUnits.at(card)); });
    infoBlock->useButton->onClick.Connect(this, &UpgradeHouseMenu::UseChosen);
    infoBlock->removeButton->onClick.Connect(this, &UpgradeHouseMenu::RemoveChosen);
    ShowMain();
}

UpgradeHouseMenu::Cards UpgradeHouseMenu::AllCards() const {
    std::multimap<int, const ModelSpawnMapObject*, std::greater<>> byLevel;
    for (const auto& model : MainGameData::Get().unitsModel())
        if (const auto* card = dynamic_cast<const ModelSpawnMapObject*>(model.get());
            card && card->categorySpawnObject == category && card->isShowInCaserne)
            byLevel.emplace(CardState(*card).Level(), card);
    Cards cards;
    std::ranges::copy(byLevel | std::views::values, std::back_inserter(cards));
    return cards;
}

void UpgradeHouseMenu::ShowMain() {
    isReplacing = false;
    infoBlock->Owner()->SetActive(false);
    mainBlock->SetActive(true);
    titleText->SetActive(true);
    backBtn->Owner()->SetActive(false);
    ShowDeck();
    ShowCards();
}

void UpgradeHouseMenu::ShowDeck() {
    const CardDecks mine(category);
    std::vector<DeckSwitcher::Tab> tabs;
    for (int deck = 0; deck < mine.Count(); ++deck) {
        const std::vector<int> cards = mine.Cards(deck);
        const bool isEmpty = std::ranges::all_of(cards, [](int id) { return id == CardDecks::emptySlot; });
        tabs.push_back({deck, deck == mine.Chosen(), isEmpty});
    }
    decks->Show<DeckSwitcher>(std::move(tabs));

    std::vector<CardDeckUnit::Card> cards;
    for (const int id : mine.Cards())
        cards.push_back({MainGameData::Get().FindUnitOrBuildingModelById(id), isReplacing});
    slots->Show<CardDeckUnit>(std::move(cards));
    hint->SetActive(!isReplacing);
    replaceHint->SetActive(isReplacing);
}

void UpgradeHouseMenu::ShowCards() {
    availableUnits.clear();
    closedUnits.clear();
    const std::vector<int> deck = CardDecks(category).Cards();
    const auto isWanted = [&](const ModelSpawnMapObject& card) {
        const auto* unit = dynamic_cast<const InfoUnit*>(&card);
        return currentCategory == TypeSelectedIcon::None || (unit && unit->typeSelectedIcon == currentCategory);
    };
    for (const ModelSpawnMapObject* unit : AllCards())
        if (isWanted(*unit) && std::ranges::find(deck, unit->idObject) == deck.end())
            (CardState(*unit).IsOpen() ? availableUnits : closedUnits).push_back(unit);
    available->Show<CardDeckUnit>(AsCards(availableUnits));
    closed->Show<CardDeckUnit>(AsCards(closedUnits));
    availableDivider->SetActive(!availableUnits.empty());
    closeDivider->SetActive(!closedUnits.empty());
    noUnits->SetActive(availableUnits.empty() && closedUnits.empty());

    if (!filters)
        return;
    std::vector<SquadFilter::Choice> choices = allFilters;
    for (SquadFilter::Choice& choice : choices)
        choice.isChosen = choice.squad == currentCategory;
    filters->Show<SquadFilter>(std::move(choices));
}

void UpgradeHouseMenu::ShowInfo(const ModelSpawnMapObject& unit) {
    if (isReplacing)
        ShowMain();  // he has thought better of it
    selectUnit = &unit;
    mainBlock->SetActive(false);
    titleText->SetActive(false);
    infoBlock->Owner()->SetActive(true);
    backBtn->Owner()->SetActive(true);
    const std::vector<int> deck = CardDecks(category).Cards();
    const bool isInDeck = std::ranges::find(deck, unit.idObject) != deck.end();
    const bool isLast = std::ranges::count(deck, CardDecks::emptySlot) == std::ssize(deck) - 1;
    infoBlock->LoadUnitInfo(unit, !isInDeck, isInDeck && !isLast);
}

void UpgradeHouseMenu::TapSlot(std::size_t slot) {
    if (isReplacing) {
        CardDecks(category).Put(static_cast<int>(slot), selectUnit->idObject);
        ShowMain();
    } else if (const auto* unit =
                   MainGameData::Get().FindUnitOrBuildingModelById(CardDecks(category).Cards().at(slot))) {
        ShowInfo(*unit);
    }
}

void UpgradeHouseMenu::UseChosen() {
    CardDecks mine(category);
    const std::vector<int> deck = mine.Cards();
    const auto free = std::ranges::find(deck, CardDecks::emptySlot);
    if (free != deck.end())
        mine.Put(static_cast<int>(free - deck.begin()), selectUnit->idObject);
    ShowMain();
    isReplacing = free == deck.end();
    backBtn->Owner()->SetActive(isReplacing);
    ShowDeck();
}

void UpgradeHouseMenu::RemoveChosen() {
    CardDecks mine(category);
    const std::vector<int> deck = mine.Cards();
    const auto slot = std::ranges::find(deck, selectUnit->idObject);
    mine.Put(static_cast<int>(slot - deck.begin()), CardDecks::emptySlot);
    ShowMain();
}

int UpgradeHouseMenu::News() const {
    return static_cast<int>(std::ranges::count_if(AllCards(), [](const ModelSpawnMapObject* unit) {
        const CardState state(*unit);
        return state.IsNew() || state.NextStep().WhyNot().empty();
    }));
}

}  // namespace game
