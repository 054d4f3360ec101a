#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
}

namespace game {
class ModelMapObject;

// Something that is available in battle in an age of the castle: a slot for a class of units or for a tower, or an
// upgrade.
class AvailableCardItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const ModelMapObject* model);

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Object> back, backSlotUnit, backSlotTower;
};

}  // namespace game
