#pragma once

#include "engine/core/TaskList.h"
#include "game/battle/BattleManager.h"
#include "game/common/Singleton.h"

namespace game {

// Brings both devices to the same verdict. Each tells its own at once, and shows it a moment later: where two
// victories, or two defeats, cross on their way, it is a tie.
class NetVictory : public Singleton<NetVictory> {
public:
    static constexpr float UntilCrossed = 1.3f;  // real seconds: longer than any message takes

    void Begin();  // a new battle
    void Tell(GameOverState mine) const;
    void Hear(const PlayerController& player, GameOverState his);  // what another player's device says of him

private:
    static engine::Task<> Doubt(engine::Ref<const PlayerController> winner, GameOverState heard);

    engine::TaskHandle waiting;
};

}  // namespace game
