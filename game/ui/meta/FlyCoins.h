#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace game {

// Gold that a film has brought flies to its counter when the menu opens. The player has it already: the counter alone
// lags behind, until the last coin has come.
class FlyCoins : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    int minCoins = 30, maxCoins = 50;  // the number of coins is below the second

private:
    engine::Task<> SpawnCoins();
    void SpawnCoin(std::int64_t money);
    void Arrive(std::int64_t money);

    engine::Ref<engine::Object> coin, pointToMove;
    bool isScaledPointMove = false, isFlying = false;
};

}  // namespace game
