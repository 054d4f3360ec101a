#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
struct Sprite;
}  // namespace engine

namespace game {

// Beside a button: it shines again and again, so that somebody presses it.
class BlinkButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void SetActiveBlink(bool active);  // also before it starts
    void SetBlinkColor(const engine::Color& color);

private:
    void CreateShine(engine::Object& container);

    int siblingIndex = 0;               // of the shine among the button's children
    engine::Vec2 offsetMin, offsetMax;  // from the button's edges
    float offsetBlinkY = 0;
    engine::Asset<engine::Sprite> blinkSprite;
    engine::Color blinkColor;
    bool ignoreLayout = false;
    float timeMove = 0.5f, delayTime = 1.7f;  // seconds
    bool isNotActiveOnStart = true;           // it is shown from the start

    engine::Ref<engine::Object> objBlinkContainer;
    engine::Ref<engine::Image> blinkImage;
};

}  // namespace game
