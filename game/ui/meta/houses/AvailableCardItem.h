#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
}

namespace game {
class ModelMapObject;

// What an age of the castle makes available in battles: a place for one class of units or a tower, or an upgrade.
class AvailableCardItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const ModelMapObject* model);

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Object> back, backSlotUnit, backSlotTower;
};

}  // namespace game
