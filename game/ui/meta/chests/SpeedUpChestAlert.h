#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Skeleton;
class Text;
}  // namespace engine

namespace game {
class SpeedUpButtons;

// Tells how long the chest that opens still takes, and how to have it sooner.
class SpeedUpChestAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    int place = -1;
    bool IsFromLock = false;  // the player has tapped another chest, which must wait for this one

private:
    engine::Ref<engine::Text> textTime, textHack;
    engine::Ref<engine::Skeleton> skeletonGraphic;
    engine::Ref<SpeedUpButtons> speedButton;
};

}  // namespace game
