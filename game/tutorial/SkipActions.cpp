#include "game/tutorial/SkipActions.h"

#include <algorithm>
#include <utility>

#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoBuilding.h"
#include "game/data/units/InfoUnit.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/chests/MenuChests.h"
#include "game/players/DefaultSlotsGenerator.h"
#include "game/players/PerkProcessor.h"
#include "game/units/UpgradeWorker.h"

namespace game {

static const auto forFree = [](std::int64_t, std::int64_t) { return true; };

void UpgradeHpCastleSkipAction::RunAction() {
    const InfoUpgrade* upgrade = Castle ? Castle->GetUpgrade() : nullptr;
    UpgradeWorker& levels = *P::Get().MenuUpgradeWorker;
    if (upgrade && levels.GetStateUpgradeProperty(*upgrade, UpgradableParam::HP).level == 0)
        levels.AcceptUpgradeOneProperty(*upgrade, UpgradableParam::HP, forFree, nullptr);
}

void UpdateAttackPerkSkipAction::RunAction() {
    IPerk* perk = PerkProcessor::Get().GetPerkByName(PerkName);
    if (perk && perk->GetLevel() == 0 && perk->TryUpgradePerk())
        PerkProcessor::SavePerk(*perk);
}

void UpdatePeasantSkipAction::RunAction() {
    UpgradeWorker& levels = *P::Get().MenuUpgradeWorker;
    for (const auto& model : MainGameData::Get().unitsModel()) {
        const auto* upgrade = dynamic_cast<const InfoUpgrade*>(model.get());
        if (!Peasant || !upgrade || !upgrade->upgradeInMenu || upgrade->unitsUpgradeRef.empty())
            continue;
        const ModelMapObject* first = MainGameData::Get().GetModelFromName(upgrade->unitsUpgradeRef.front());
        if (!first || first->idObject != Peasant->idObject)
            continue;
        if (levels.GetStateUpgrade(*upgrade).level == 0)
            levels.AcceptUpgrade(*upgrade, forFree, nullptr, false);
        return;
    }
}

SetUnitsToDeckAction::SetUnitsToDeckAction(std::vector<const InfoUnit*> units, std::vector<const InfoBuilding*> towers)
    : unitsAdd(std::move(units)), towersAdd(std::move(towers)) {}

template <class T>
static void Lay(CategorySpawnObject category, const std::vector<const T*>& cards) {
    DefaultSlotsGenerator mine(category);
    std::vector<int> slots = mine.GetSlots();
    for (std::size_t slot = 0; slot < std::min(cards.size(), slots.size()); ++slot)
        if (cards[slot]) {
            std::ranges::replace(slots, cards[slot]->idObject, DefaultSlotsGenerator::emptySlot);
            slots[slot] = cards[slot]->idObject;
        }
    mine.SaveSlots(slots);
}

void SetUnitsToDeckAction::RunAction() {
    Lay(CategorySpawnObject::Units, unitsAdd);
    Lay(CategorySpawnObject::Towers, towersAdd);
}

void SetGoldToZero::RunAction() {
    MetaMoneyController& gold = MetaMoneyController::Get();
    gold.Decrement(gold.DirectValue(), true);
}

void ClearMainMenuChests::RunAction() {
    for (int place = 0; place < MenuChests::Places(); ++place)
        MenuChests::Clear(place);
}

}  // namespace game
