#pragma once

#include <array>

#include "engine/objects/Component.h"

namespace engine {
class Skeleton;
class Text;
}  // namespace engine

namespace game {

// What a chest holds: its gold, and how often its cards are rare. The music steps back for it.
class AlertInfoChest : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    int chestId = 0;

private:
    engine::Ref<engine::Text> nameChest, descriptionChest, goldCount;
    std::array<engine::Ref<engine::Text>, 3> percents;  // common, epic, legendary
    engine::Ref<engine::Skeleton> skeletonGraphic;
};

}  // namespace game
