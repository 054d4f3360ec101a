#pragma once

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
struct Sprite;
class Text;
}  // namespace engine

namespace game {

// Beside a Button that gives something for a film. While there is none it looks so, and says it when it is pressed.
class AdsLoadButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    engine::Event<> OnClick;  // there is a film, or the player is a subscriber and needs none

private:
    void Press();

    std::shared_ptr<const engine::Sprite> adsIcon, loadIcon;
    engine::Color enable, load{1, 1, 1, 0.6f};  // of its words
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> text;
};

}  // namespace game
