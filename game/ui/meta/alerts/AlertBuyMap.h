#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace game {

// Says which league unlocks the campaign's map, and leads to the shop, where the player can buy it.
class AlertBuyMap : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Text> headerText, cups;
    engine::Ref<engine::Image> league;
    engine::Ref<engine::Button> buy, ok;
};

}  // namespace game
