#pragma once

#include <array>

#include "engine/objects/Component.h"

namespace engine {
class Skeleton;
class Text;
}  // namespace engine

namespace game {

class AlertInfoChest : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    int chestId = 0;

private:
    engine::Ref<engine::Text> nameChest, descriptionChest, goldCount;
    std::array<engine::Ref<engine::Text>, 3> percents;  // chances of common, epic and legendary cards
    engine::Ref<engine::Skeleton> skeletonGraphic;
};

}  // namespace game
