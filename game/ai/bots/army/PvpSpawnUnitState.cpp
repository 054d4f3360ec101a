#include "game/ai/bots/army/PvpSpawnUnitState.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/PlayerData.h"
#include "game/units/fight/FightUnit.h"

namespace game {

engine::Task<> PvpSpawnUnitState::Act() {
    const ModelSpawnMapObject* card = Player().DrawCard(Player().PlayerData().Deck.Units);
    if (!card)
        co_return;
    co_await SaveUp(Player().Shop.PriceOf(*card));
    if (priorityAttacked <= 0 && priorityDefence <= 0) {
        priorityAttacked = static_cast<int>(Param(FsmParamNames::S_Param));
        priorityDefence = static_cast<int>(Param(FsmParamNames::P_Param));
    }
    if (auto* unit = dynamic_cast<FightUnit*>(co_await Player().SpawnObjectWithCoolDown(*card)))
        Sort(*unit);
}

void PvpSpawnUnitState::Sort(FightUnit& unit) {
    const int most = Root().SquadLimit();
    const int attackers =
        static_cast<int>(std::clamp(Param(FsmParamNames::SP_Param), 0.0f, 1.0f) * static_cast<float>(most));
    bool isAttacker = priorityDefence < priorityAttacked && Player().AttackedUnits.Count() < attackers;
    if (!isAttacker && Player().DefenceUnits.Count() >= most - attackers)
        isAttacker = engine::Random::Get().Unit() > 0.5f;
    (isAttacker ? Player().AttackedUnits : Player().DefenceUnits).Add(unit);
    --(isAttacker ? priorityAttacked : priorityDefence);
}

}  // namespace game
