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

    // In canvas units along the line: the space before the first stage, the length of a stage, and the space between
    // two.
    float sizeOffset = 18, elementSize = 72, elementsSpacingSize = 18;

    void UpdateViews(const BattlePassInstance& pass);

private:
    engine::Task<> ShowWay(float steps, bool isFirst);

    engine::Ref<engine::UiRect> sliderRoot;
    engine::Ref<engine::Slider> progressSlider;
};

}  // namespace framework
