/*
 * Sends the fighters of all squads to one shared shelter. Without a shelter they keep their
 * orders, but the task still counts as done.
 */
#include "game/ai/opponents/army/CpuRetreatState.h"

#include <vector>

#include "game/common/RandomExtension.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

engine::Task<bool> CpuRetreatState::Act() {
    std::vector<const NameAndMapObject*> refuges;
    for (const char* kind : {"ProtectBuild", "Castle"})
        if (const NameAndMapObject* all = Player().FindListObjectsByName(kind); all && !all->MapObjects.empty())
            refuges.push_back(all);
    // The kind is drawn before the object: with one castle and four objects of the kind
    // "ProtectBuild", the castle is chosen half of the time, not once in five.
    const NameAndMapObject* refuge = AnyOf(refuges);
    const MapObject* shelter = refuge ? AnyOf(refuge->MapObjects) : nullptr;
    if (!shelter)
        co_return true;
    for (const auto& squad : std::vector(Player().Squads())) {
        squad->ClearAllSaveAttackTarget(true);
        for (const engine::Ref<FightUnit>& unit : squad->Units)
            if (unit)
                Player().SetTargetForMovable(*unit, {.target = shelter->Position(), .minDistance = 1});
    }
    co_return true;
}

}  // namespace game
