#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class ModelSpawnMapObject;

// Says from which age on a class of units, or a tower, is available in battle.
class AlertSlotAvailable : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    const ModelSpawnMapObject* Model = nullptr;  // one unit of the class, or the tower

private:
    engine::Ref<engine::Image> iconUpgrade;
    engine::Ref<engine::Text> nameUpgrade, descUpgrade;
};

}  // namespace game
