#pragma once

#include "game/units/effects/FlamingEffect.h"
#include "game/units/effects/Looks.h"

namespace game {

// The target bleeds for a while: once a second it loses hit points and flashes red.
class BloodEffect : public FlamingEffect {
public:
    void Describe(engine::Archive& archive) override {
        FlamingEffect::Describe(archive);
        archive("colorBlood", colorBlood);
    }

    std::string_view TextKey() const override { return "EFFECT_BLEEDING"; }
    EffectName PlayAnimationEffect() const override { return EffectName::none; }

protected:
    void TickDecrement(MapObject& flamingObject) const override { flamingObject.Start(Flash(&flamingObject)); }

    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Chance] * 100, ValueOf(owner, UpgradableParam::Attack), with[EffectParam::Duration]};
    }

private:
    engine::Task<> Flash(engine::Ref<MapObject> target) const {
        const Looks red(*target, 1, colorBlood);
        co_await engine::Seconds(0.3f);
    }

    engine::Color colorBlood{0.9f, 0.2f, 0.25f};
};

}  // namespace game
