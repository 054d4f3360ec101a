#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Skeleton;
class Text;
}  // namespace engine

namespace game {

// Tells how long the chest that opens still takes, and opens it at once for crystals.
class SpeedUpChestAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    int place = -1;

private:
    void SpeedUp();

    engine::Ref<engine::Text> textTime, priceSpeedUp;
    engine::Ref<engine::Skeleton> skeletonGraphic;
    engine::Ref<engine::Button> speedButton;
};

}  // namespace game
