#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace game {

// When the menu opens, the gold that the player got for watching an ad flies to its counter. He owns it already.
class FlyCoins : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    int minCoins = 30, maxCoins = 50;

private:
    engine::Task<> SpawnCoins();
    void SpawnCoin(std::int64_t money);
    void Arrive(std::int64_t money);

    engine::Ref<engine::Object> coin, pointToMove;
    bool isScaledPointMove = false, isFlying = false;
};

}  // namespace game
