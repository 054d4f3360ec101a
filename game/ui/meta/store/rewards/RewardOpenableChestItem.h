/*
 * Declares a chest tile that leaves the opening to whoever listens to its event, but opens the
 * details window itself.
 */
#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Skeleton;
}  // namespace engine

namespace game {
class ChestData;

class RewardOpenableChestItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // Needs the references from Describe, because it changes the skeleton at once.
    void Initialization(const ChestData& chestData, int id);

    engine::Event<> OnClickCallback;  // raised only once

private:
    int chestId = 0;
    engine::Ref<engine::Skeleton> spine;
    engine::Ref<engine::Button> infoButton;
};

}  // namespace game
