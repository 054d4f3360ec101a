#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// The gold mine among the castle's houses. A small bar shows how much gold it holds, until it is full. The mine appears
// after the tutorial's battles.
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
