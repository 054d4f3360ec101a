#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
struct Sprite;
}  // namespace engine

namespace game {

// Put it beside a button: a shine sweeps across the button again and again, to draw attention to it.
class BlinkButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void SetActiveBlink(bool active);
    void SetBlinkColor(const engine::Color& color);

private:
    void CreateShine(engine::Object& container);

    int siblingIndex = 0;
    engine::Vec2 offsetMin, offsetMax;
    float offsetBlinkY = 0;
    engine::Asset<engine::Sprite> blinkSprite;
    engine::Color blinkColor;
    bool ignoreLayout = false;
    float timeMove = 0.5f, delayTime = 1.7f;  // seconds that a sweep takes, and seconds before each sweep
    bool isNotActiveOnStart = true;           // despite its name, true: the button shines from the start

    engine::Ref<engine::Object> objBlinkContainer;
    engine::Ref<engine::Image> blinkImage;
};

}  // namespace game
