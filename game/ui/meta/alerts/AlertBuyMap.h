#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace game {

// The campaign's map is still closed: which league opens it, and where it can be bought.
class AlertBuyMap : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Text> headerText, cups;  // cups: held, and needed
    engine::Ref<engine::Image> league;
    engine::Ref<engine::Button> buy, ok;
};

}  // namespace game
