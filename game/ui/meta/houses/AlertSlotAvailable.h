#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class ModelSpawnMapObject;

// Tells from which age on a class of units, or a tower, helps the player.
class AlertSlotAvailable : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    const ModelSpawnMapObject* Model = nullptr;  // one of them

private:
    engine::Ref<engine::Image> iconUpgrade;
    engine::Ref<engine::Text> nameUpgrade, descUpgrade;
};

}  // namespace game
