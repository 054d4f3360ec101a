#pragma once

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {
class AddressableSpriteView;
}

namespace game {

// Shows the player's avatar and name and, once services have answered, his cups and league.
class RatingControllerComponent : public engine::Component, public engine::ClickHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnEnable() override { UpdateView(); }
    void OnUpdate() override;
    void OnClick(engine::PointerEvent& event) override;

private:
    void UpdateView();

    engine::Ref<engine::Text> text, nameText;
    engine::Ref<engine::Image> iconPlayer;
    engine::Ref<framework::AddressableSpriteView> iconLeague;
};

}  // namespace game
