#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Slider;
class UiRect;
}  // namespace engine

namespace framework {
class BattlePassInstance;

// The road through all stages, as far as the player has come.
class ProgressLineController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    float sizeOffset = 18, elementSize = 72, elementsSpacingSize = 18;  // of the stages along it, in canvas units

    void UpdateViews(const BattlePassInstance& pass);

private:
    engine::Task<> ShowWay(float steps, bool isFirst);

    engine::Ref<engine::UiRect> sliderRoot;
    engine::Ref<engine::Slider> progressSlider;
};

}  // namespace framework
