/*
 * Counts the archers and melee units that this player spawns until both numbers reach the target's
 * parameters. Counting runs through a subscription, while each check refreshes the shown name and
 * compares.
 */
#include "game/players/targets/BuildArcherAndMeleeTarget.h"

#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/data/units/InfoUnit.h"
#include "game/players/PlayerController.h"

namespace game {

void BuildArcherAndMeleeTarget::InitTarget(const MapController&, const Params& param) {
    maxCountArcher = WholeParam(param, 1);
    maxCountMelee = WholeParam(param, 2);
}

// The player's controller must exist by now. Units spawned before the subscription aren't counted.
void BuildArcherAndMeleeTarget::OnEnable() {
    spawned = BattleManager::ThisPlayerController()->onSpawned.Subscribe([this](const ModelSpawnMapObject& model) {
        const auto* unit = dynamic_cast<const InfoUnit*>(&model);
        // Adds 0 or 1; models that aren't units give null and add 0.
        curCountArcher += unit && unit->typeSelectedIcon == TypeSelectedIcon::SquadArrow;
        curCountMelee += unit && unit->typeSelectedIcon == TypeSelectedIcon::SquadFight;
    });
}

bool BuildArcherAndMeleeTarget::CheckConfirmTarget(const MapController&, const Params&) {
    ShowName();
    return curCountArcher >= maxCountArcher && curCountMelee >= maxCountMelee;
}

std::string BuildArcherAndMeleeTarget::NameTarget() const {
    const auto share = [](std::int64_t count, std::int64_t of) {
        return std::to_string(count) + "/" + std::to_string(of);
    };
    // Archers fill the first place of the text and melee units the second, for example 3/5 and
    // 1/2.
    return engine::TextTable::Get().Find("TARGET_SPAWN_MELEE_AND_ARCHER",
                                         {share(curCountArcher, maxCountArcher), share(curCountMelee, maxCountMelee)});
}

}  // namespace game
