#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Slider;
class UiRect;
}  // namespace engine

namespace framework {
class BattlePassInstance;

class ProgressLineController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    // The sizes of the stages along the line, in canvas units.
    float sizeOffset = 18, elementSize = 72, elementsSpacingSize = 18;

    void UpdateViews(const BattlePassInstance& pass);

private:
    engine::Task<> ShowWay(float steps, bool isFirst);

    engine::Ref<engine::UiRect> sliderRoot;
    engine::Ref<engine::Slider> progressSlider;
};

}  // namespace framework
