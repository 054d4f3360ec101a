#pragma once

#include "engine/core/TaskList.h"
#include "game/battle/BattleManager.h"
#include "game/common/Singleton.h"

namespace game {

// Makes both devices agree on who has won. Each device sends its own result at once and shows it a moment later. If two
// victories or two defeats cross on their way, the battle is a tie.
class NetVictory : public Singleton<NetVictory> {
public:
    static constexpr float UntilCrossed = 1.3f;  // real seconds until the result is shown; messages usually take less

    void Begin();
    void Tell(GameOverState mine) const;
    void Hear(const PlayerController& player, GameOverState his);

private:
    static engine::Task<> Doubt(engine::Ref<const PlayerController> winner, GameOverState heard);

    engine::TaskHandle waiting;
};

}  // namespace game
