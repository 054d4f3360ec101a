#include "game/map/EffectsEmitter.h"

#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "game/battle/BattleManager.h"
#include "game/common/PlayParticle.h"
#include "game/players/PlayerController.h"
#include "game/units/MapObject.h"

namespace game {

void EffectsEmitter::Describe(engine::Archive& archive) { archive("smokePurchaseEffect", smokePurchaseEffect); }

void EffectsEmitter::OnStart() { Start(Listen()); }

engine::Task<> EffectsEmitter::Listen() {
    co_await engine::Until([] { return BattleManager::IsRunning(); });
    if (PlayerController* player = BattleManager::ThisPlayerController())
        player->Shop.onBought.Connect(
            this, [this](const ModelSpawnMapObject&, const MapObject& bought) { SmokePurchase(bought.Position()); });
}

void EffectsEmitter::SmokePurchase(engine::Vec2 position) {
    constexpr float smokeSeconds = 1.5f;
    if (PlayParticle* smoke = engine::Instantiate(smokePurchaseEffect.Get(), position, Owner())) {
        smoke->Play();
        engine::Destroy(smoke->Owner(), smokeSeconds);
    }
}

}  // namespace game
