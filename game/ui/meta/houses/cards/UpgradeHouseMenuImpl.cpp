#include "game/ui/meta/houses/cards/UpgradeHouseMenuImpl.h"

#include <algorithm>

#include "engine/core/Broker.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "game/common/GameMessages.h"
#include "game/ui/meta/houses/cards/CardList.h"
#include "game/ui/meta/houses/cards/CardState.h"
#include "game/ui/meta/houses/cards/HouseMenuInfo.h"

namespace game {

void UpgradeHouseMenuImpl::Describe(engine::Archive& archive) {
    archive.Needs("Main", cardList).Needs("Main", mainBlock).Needs("Info", infoBlock);
    archive.Needs("Ribbon/Title", titleText).Needs("Panel/Back", backBtn);
}

void UpgradeHouseMenuImpl::OnStart() {
    backBtn->onClick.Connect(this, &UpgradeHouseMenuImpl::ShowMain);
    engine::Broker::Get().Connect(this, MessageID::SelectCard, &UpgradeHouseMenuImpl::LoadUnitInfo);
    infoBlock->deltaValueForAge = [this](UpgradableParam key, float value) { return DeltaValueForAge(key, value); };
    infoBlock->perkValue = [this](UpgradableParam key, float value) { return PerkValue(key, value); };
    InitParamItems();
    ShowMain();
}

void UpgradeHouseMenuImpl::ShowMain() {
    infoBlock->Owner()->SetActive(false);
    mainBlock->SetActive(true);
    titleText->SetActive(true);
    backBtn->Owner()->SetActive(false);
    cardList->CreateListOfCards();
}

void UpgradeHouseMenuImpl::LoadUnitInfo(const SelectCardMsg& message) {
    if (!message.Model || !Owner()->IsActive())
        return;
    selectUnit = message.Model;
    mainBlock->SetActive(false);
    titleText->SetActive(false);
    infoBlock->Owner()->SetActive(true);
    backBtn->Owner()->SetActive(true);
    infoBlock->LoadUnitInfo(*selectUnit);
}

int UpgradeHouseMenuImpl::CountOffersByCondition() const {
    return static_cast<int>(std::ranges::count_if(
        CardList::All(category), [](const ModelSpawnMapObject* unit) { return CardState(*unit).IsNew(); }));
}

int UpgradeHouseMenuImpl::CountBuyCards() const {
    return static_cast<int>(std::ranges::count_if(CardList::All(category), [](const ModelSpawnMapObject* unit) {
        const CardState state(*unit);
        return !state.IsNew() && state.NextStep().WhyNot().empty();
    }));
}

}  // namespace game
