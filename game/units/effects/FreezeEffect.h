#pragma once

#include "engine/map/SpriteView.h"
#include "game/units/effects/Looks.h"
#include "game/units/effects/StanEffect.h"

namespace game {

// A stun that freezes the target in mid-movement and colours it like ice.
class FreezeEffect : public StanEffect {
public:
    void Describe(engine::Archive& archive) override {
        StanEffect::Describe(archive);
        archive("freezeColor", freezeColor);
    }

    std::string_view TextKey() const override { return "EFFECT_FREEZING"; }
    std::string DescriptionKey() const override { return "EFFECT_STUN_DESC"; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        const Looks frozen(*hit.target, 0, freezeColor);
        const ShownEffect ice(*hit.target, EffectName::Ice);
        const FrozenIcon icon(*hit.target, freezeColor);
        co_await StanEffect::InvokeEffect(hit, with);
    }

protected:
    bool IsPlayIdle() const override { return false; }

private:
    // Colours the picture of a target that has no skeleton.
    class FrozenIcon {
    public:
        FrozenIcon(const MapObject& target, engine::Color color) {
            const engine::Object* child = target.spineAnimation ? nullptr : target.Owner()->Child("icon");
            if (child)
                view = child->Get<engine::SpriteView>();
            if (view)
                view->color = color;
        }
        FrozenIcon(const FrozenIcon&) = delete;
        ~FrozenIcon() {
            if (view)
                view->color = {};
        }

    private:
        engine::Ref<engine::SpriteView> view;
    };

    engine::Color freezeColor{0.03f, 0.94f, 1, 1};
};

}  // namespace game
