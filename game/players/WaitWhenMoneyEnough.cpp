#include "game/players/WaitWhenMoneyEnough.h"

#include "engine/core/Waits.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> WaitWhenMoneyEnough(engine::Ref<PlayerControllerAI> player, int price, bool isCheckCavePresent) {
    bool hadCave = false;
    while (player && player->GetMoneyPlayer() < price) {
        const bool isAttacked = !engine::Same(player->LastAttackedPosBuilding, {});
        const bool hasCave = player->GetCountsObject("Cave") > 0;
        if (isAttacked || (isCheckCavePresent && hadCave && !hasCave))
            co_return;
        hadCave = hasCave;
        co_await engine::NextFrame();
    }
}

}  // namespace game
