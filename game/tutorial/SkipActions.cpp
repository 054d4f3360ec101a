#include "game/tutorial/SkipActions.h"

#include <algorithm>
#include <string>

#include "game/common/P.h"
#include "game/data/InfoBuilding.h"
#include "game/data/InfoUnit.h"
#include "game/data/InfoUpgrade.h"
#include "game/data/MainGameData.h"
#include "game/flow/MenuChests.h"
#include "game/flow/MetaMoneyController.h"
#include "game/flow/Saves.h"
#include "game/players/PerkProcessor.h"
#include "game/ui/meta/houses/CardDecks.h"
#include "game/units/UpgradeWorker.h"

namespace game::SkipActions {

static const auto forFree = [](std::int64_t, std::int64_t) { return true; };

void UpgradeHpCastle(const InfoBuilding* castle) {
    const InfoUpgrade* upgrade = castle ? castle->GetUpgrade() : nullptr;
    UpgradeWorker& levels = *P::Get().MenuUpgradeWorker;
    if (upgrade && levels.GetStateUpgradeProperty(*upgrade, UpgradableParam::HP).level == 0)
        levels.AcceptUpgradeOneProperty(*upgrade, UpgradableParam::HP, forFree, nullptr);
}

void UpdateAttackPerk() {
    IPerk* perk = PerkProcessor::Get().GetPerkByName("attack_archer");
    if (perk && perk->GetLevel() == 0 && perk->TryUpgradePerk())
        PerkProcessor::SavePerk(*perk);
}

void UpdatePeasant(const InfoUnit* peasant) {
    UpgradeWorker& levels = *P::Get().MenuUpgradeWorker;
    for (const auto& model : MainGameData::Get().unitsModel()) {
        const auto* upgrade = dynamic_cast<const InfoUpgrade*>(model.get());
        if (!peasant || !upgrade || !upgrade->upgradeInMenu || upgrade->unitsUpgradeRef.empty())
            continue;
        const ModelMapObject* first = MainGameData::Get().GetModelFromName(upgrade->unitsUpgradeRef.front());
        if (!first || first->idObject != peasant->idObject)
            continue;
        if (levels.GetStateUpgrade(*upgrade).level == 0)
            levels.AcceptUpgrade(*upgrade, forFree, nullptr, false);
        return;
    }
}

template <class T>
static void Lay(CategorySpawnObject category, const std::vector<const T*>& cards) {
    CardDecks mine(category);
    for (std::size_t slot = 0; slot < std::min(cards.size(), mine.Cards().size()); ++slot)
        if (cards[slot])
            mine.Put(static_cast<int>(slot), cards[slot]->idObject);
}

void SetUnitsToDeck(const std::vector<const InfoUnit*>& units, const std::vector<const InfoBuilding*>& towers) {
    Lay(CategorySpawnObject::Units, units);
    Lay(CategorySpawnObject::Towers, towers);
}

void SetGoldToZero() {
    MetaMoneyController& gold = MetaMoneyController::Get();
    gold.Decrement(gold.DirectValue(), true);
}

void ClearMainMenuChests() {
    for (int place = 0; place < MenuChests::Places(); ++place)
        MenuChests::Clear(place);
}

}  // namespace game::SkipActions
