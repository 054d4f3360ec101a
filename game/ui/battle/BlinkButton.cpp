#include "game/ui/battle/BlinkButton.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/ui/battle/BlinkAnimation.h"

namespace game {

void BlinkButton::Describe(engine::Archive& archive) {
    archive("siblingIndex", siblingIndex)("offsetMin", offsetMin)("offsetMax", offsetMax)("offsetBlinkY", offsetBlinkY)(
        "blinkSprite", blinkSprite)("blinkColor", blinkColor)("ignoreLayout", ignoreLayout)("timeMove", timeMove)(
        "delayTime", delayTime)("isNotActiveOnStart", isNotActiveOnStart);
}

void BlinkButton::OnStart() {
    engine::Object& container = *engine::NewObject("BlinkContainer", Owner(), false);
    container.SetIndex(siblingIndex);
    auto* rect = container.Add<engine::UiRect>();
    rect->anchorMin = {0, 0};
    rect->anchorMax = {1, 1};
    rect->SetOffsetMin(offsetMin);
    rect->SetOffsetMax(offsetMax);
    container.Add<engine::Mask>();
    if (ignoreLayout)
        container.Add<engine::LayoutItem>()->ignoreLayout = true;
    CreateShine(container);
    objBlinkContainer = &container;
    container.SetActive(isNotActiveOnStart);
}

void BlinkButton::CreateShine(engine::Object& container) {
    auto* shine = engine::NewObject("blink", &container)->Add<engine::UiRect>();
    shine->anchorMin = shine->anchorMax = {0, 0.5f};
    shine->pivot = {1, 0.5f};
    shine->position = {0, offsetBlinkY};
    blinkImage = shine->Owner()->Add<engine::Image>();
    blinkImage->sprite = blinkSprite;
    blinkImage->color = blinkColor;
    blinkImage->takesTouches = false;
    blinkImage->preserveAspect = true;
    blinkImage->SetNativeSize();

    auto* sweep = container.Add<BlinkAnimation>();
    sweep->image = shine;
    sweep->timeMove = timeMove;
    sweep->delayTime = delayTime;
}

void BlinkButton::SetActiveBlink(bool active) {
    isNotActiveOnStart = active;
    if (objBlinkContainer)
        objBlinkContainer->SetActive(active);
}

void BlinkButton::SetBlinkColor(const engine::Color& color) {
    blinkColor = color;
    if (blinkImage)
        blinkImage->color = color;
}

}  // namespace game
