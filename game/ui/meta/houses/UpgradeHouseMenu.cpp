#include "game/ui/meta/houses/UpgradeHouseMenu.h"

#include <algorithm>

#include "engine/core/Broker.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "game/common/GameMessages.h"
#include "game/ui/meta/houses/CardList.h"
#include "game/ui/meta/houses/CardState.h"
#include "game/ui/meta/houses/HouseMenuInfo.h"

namespace game {

void UpgradeHouseMenu::Describe(engine::Archive& archive) {
    archive("category", category).Needs("Main", cardList).Needs("Main", mainBlock).Needs("Info", infoBlock);
    archive.Needs("Ribbon/Title", titleText).Needs("Panel/Back", backBtn);
}

void UpgradeHouseMenu::OnStart() {
    backBtn->onClick.Connect(this, &UpgradeHouseMenu::ShowMain);
    engine::Broker::Get().Connect(this, MessageID::SelectCard, &UpgradeHouseMenu::ShowInfo);
    ShowMain();
    cardList->SelectCategory(squad);
}

void UpgradeHouseMenu::ShowMain() {
    infoBlock->Owner()->SetActive(false);
    mainBlock->SetActive(true);
    titleText->SetActive(true);
    backBtn->Owner()->SetActive(false);
    cardList->Show(category);
}

void UpgradeHouseMenu::ShowInfo(const SelectCardMsg& message) {
    if (!message.Model || !Owner()->IsActive())
        return;
    mainBlock->SetActive(false);
    titleText->SetActive(false);
    infoBlock->Owner()->SetActive(true);
    backBtn->Owner()->SetActive(true);
    infoBlock->LoadUnitInfo(*message.Model);
}

int UpgradeHouseMenu::News() const {
    return static_cast<int>(std::ranges::count_if(CardList::All(category), [](const ModelSpawnMapObject* unit) {
        const CardState state(*unit);
        return state.IsNew() || state.NextStep().WhyNot().empty();
    }));
}

}  // namespace game
