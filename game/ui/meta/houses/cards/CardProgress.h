#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class ModelSpawnMapObject;

// The level of a unit or tower, and how many cards the player has for the next one.
class CardProgress : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void UpdateProgress(const ModelSpawnMapObject& model);

private:
    engine::Ref<engine::Text> levelText, textCards;
    engine::Ref<engine::Image> fillImg;
};

}  // namespace game
