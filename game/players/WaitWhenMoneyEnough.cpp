#include "game/players/WaitWhenMoneyEnough.h"

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> WaitWhenMoneyEnough(engine::Ref<PlayerControllerAI> player, int price, bool isCheckCavePresent) {
    constexpr double patienceSeconds = 30;
    const double begin = engine::Clock::Get().Time();
    bool hadCave = false;
    while (player && player->GetMoneyPlayer() < price) {
        const bool isAttacked = !engine::Same(player->LastAttackedPosBuilding, {});
        const bool hasCave = player->GetCountsObject("Cave") > 0;
        const bool isTooLong = engine::Clock::Get().Time() - begin > patienceSeconds;
        if (isAttacked || (isCheckCavePresent && (isTooLong || (hadCave && !hasCave))))
            co_return;
        hadCave = hasCave;
        co_await engine::NextFrame();
    }
}

}  // namespace game
