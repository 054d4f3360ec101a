#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class ModelSpawnMapObject;

class CardProgress : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void UpdateProgress(const ModelSpawnMapObject& model);

private:
    engine::Ref<engine::Text> levelText, textCards;
    engine::Ref<engine::Image> fillImg;
};

}  // namespace game
