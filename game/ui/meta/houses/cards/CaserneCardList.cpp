#include "game/ui/meta/houses/cards/CaserneCardList.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "framework/uikit/Rows.h"
#include "game/common/P.h"
#include "game/ui/meta/houses/cards/SquadFilter.h"

namespace game {

namespace {

const std::vector<SquadFilter::Choice> allFilters{{TypeSelectedIcon::None, "sprites/icons/cards"},
                                                  {TypeSelectedIcon::SquadFight, "sprites/icons/sword"},
                                                  {TypeSelectedIcon::SquadArrow, "sprites/icons/range"},
                                                  {TypeSelectedIcon::SquadWizard, "sprites/houses/hat"}};

TypeSelectedIcon SquadOf(const ModelSpawnMapObject& card) {
    const auto* unit = dynamic_cast<const InfoUnit*>(&card);
    return unit ? unit->typeSelectedIcon : TypeSelectedIcon::None;
}

}  // namespace

void CaserneCardList::Describe(engine::Archive& archive) {
    CardList::Describe(archive);
    archive.Needs("Filters", filters).Needs("NoUnits", notAvailableUnitsText);
}

void CaserneCardList::OnStart() {
    CardList::OnStart();
    filters->onPress.Connect(this, [this](std::size_t filter) { SelectCategory(allFilters.at(filter).squad); });
}

void CaserneCardList::SelectCategory(TypeSelectedIcon typeSelectedIcon) {
    currentCategory = typeSelectedIcon;
    ConditionChanged();
}

bool CaserneCardList::ConditionCardList(const ModelSpawnMapObject& card) const {
    return currentCategory == TypeSelectedIcon::None || SquadOf(card) == currentCategory;
}

void CaserneCardList::ComeIntoView(const ModelSpawnMapObject& card) {
    if (currentCategory != TypeSelectedIcon::None)
        currentCategory = SquadOf(card);
}

void CaserneCardList::ShowCards() {
    CardList::ShowCards();
    std::vector<SquadFilter::Choice> choices = allFilters;
    for (SquadFilter::Choice& choice : choices)
        choice.isChosen = choice.squad == currentCategory;
    filters->Show<SquadFilter>(std::move(choices));
    const int age = currentCategory == TypeSelectedIcon::SquadWizard  ? 3
                    : currentCategory == TypeSelectedIcon::SquadArrow ? 2
                                                                      : 1;
    notAvailableUnitsText->text = engine::TextTable::Get().Find("OPEN_AGE_FOR_UNITS", {P::Get().ToRoman(age)});
}

}  // namespace game
