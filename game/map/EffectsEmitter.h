#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace game {
class PlayParticle;

// Shows a cloud of smoke where something appears that the player at this device has bought.
class EffectsEmitter : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void SmokePurchase(engine::Vec2 position);

private:
    engine::Task<> Listen();

    engine::Ref<PlayParticle> smokePurchaseEffect;
};

}  // namespace game
