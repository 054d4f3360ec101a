/*
 * Splits a prepared amount of money among coins that fly to the counter and add their share on
 * landing. After a short wait SpawnCoins launches them all at once; the end of each coin's tween
 * then leads to Arrive, which passes the share to MetaMoneyController. The shares add up to
 * exactly the prepared amount.
 */
#include "game/ui/meta/FlyCoins.h"

#include <utility>

#include "engine/base/Random.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "game/goods/MetaMoneyController.h"

namespace game {

using engine::Ease;
using engine::Random;

void FlyCoins::Describe(engine::Archive& archive) {
    archive("minCoins", minCoins)("maxCoins", maxCoins)("pointToMove", pointToMove).Needs("Coin", coin);
}

void FlyCoins::OnStart() { Start(SpawnCoins()); }

void FlyCoins::OnDestroy() {
    if (isFlying)  // coins that are still flying when the menu closes are added to the counter at once
        MetaMoneyController::Get().Show(MetaMoneyController::Get().PreparedFlyCoins);
}

engine::Task<> FlyCoins::SpawnCoins() {
    co_await engine::Seconds(0.5f);
    const std::int64_t all = MetaMoneyController::Get().PreparedFlyCoins;
    if (all <= 0)
        co_return;
    isFlying = true;
    // minCoins must be at least 1, because the amount is divided by this count.
    const int count = Random::Get().Range(minCoins, maxCoins);
    // Integer division drops the remainder, so the last coin carries it: 100 for 30 coins gives 29
    // coins of 3, and 100 - 87 = 13 for the last. If there is less money than coins, the last one
    // brings it all.
    const std::int64_t moneyPerCoin = all / count;
    for (int i = 1; i < count; ++i)
        SpawnCoin(moneyPerCoin);
    SpawnCoin(all - moneyPerCoin * (count - 1));
}

void FlyCoins::SpawnCoin(std::int64_t money) {
    // Coins start at random places, up to `outside` beyond the screen's edges. The right part of the screen is left
    // out: it is `free` wide, and contains the counter.
    constexpr float outside = 200, free = 600;
    Random& random = Random::Get();
    const engine::Vec2 size = engine::UiRect::Of(*Owner())->Size();
    engine::Object* next = engine::Instantiate(coin.Get(), Owner());
    engine::UiRect::Of(*next)->position = {random.Range(-outside, size.x - free),
                                           random.Range(-outside, size.y + outside)};
    next->SetLocalTurn(static_cast<float>(random.Range(0, 120)));
    const float larger = random.Range(1.0f, 3.0f), flies = random.Range(0.6f, 1.2f);
    next->SetLocalScale({larger, larger});
    next->SetActive(true);
    engine::Move(next, pointToMove->Position(), flies).With(Ease::InExpo);
    engine::TurnTo(next, 0, flies / 2).With(Ease::Linear);
    // Scaling takes as long as moving, so the coin has reached the counter when it is destroyed
    // and its money is shown.
    engine::Scale(next, {1, 1}, flies).With(Ease::InExpo).OnDone([this, next, money] {
        engine::Destroy(next);
        Arrive(money);
    });
}

void FlyCoins::Arrive(std::int64_t money) {
    constexpr float pulse = 0.05f;
    MetaMoneyController::Get().Show(money);
    // Coins that land during a pulse start no second one, or the scalings would overlap.
    if (std::exchange(isScaledPointMove, true))
        return;
    engine::Scale(pointToMove.Get(), {1.3f, 1.3f}, pulse).With(Ease::Linear).Repeat(2, true).OnDone([this] {
        isScaledPointMove = false;
    });
}

}  // namespace game
