#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class ModelSpawnMapObject;

class RareTypeBadge : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void SetRare(const ModelSpawnMapObject& unitModel);

private:
    engine::Ref<engine::Text> rareTypeText;
    engine::Ref<engine::Object> age;
    engine::Ref<engine::Image> ageIcon;
};

}  // namespace game
