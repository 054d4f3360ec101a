#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// The gold mine among the castle's houses, with a small bar that shows how full it is. It can be opened after the
// tutorial.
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
