#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// The mine among the houses of the castle, with a small bar over it until it is full. It opens after the lessons.
class GoldMineHouse : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

private:
    engine::Ref<engine::Object> bar;
    engine::Ref<engine::Image> fill;
    engine::Ref<engine::Text> amount;
};

}  // namespace game
