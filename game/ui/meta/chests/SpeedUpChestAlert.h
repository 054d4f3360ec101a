#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Skeleton;
class Text;
}  // namespace engine

namespace game {
class SpeedUpButtons;

class SpeedUpChestAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    int place = -1;
    bool IsFromLock = false;  // True: the player tapped another chest, which has to wait for this one.

private:
    engine::Ref<engine::Text> textTime, textHack;
    engine::Ref<engine::Skeleton> skeletonGraphic;
    engine::Ref<SpeedUpButtons> speedButton;
};

}  // namespace game
