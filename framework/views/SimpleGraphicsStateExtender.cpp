/*
 * Paints a set of graphics and images to match one ViewState. OnCreate notes the sprite that each
 * image begins with, because SetState falls back to it, and then paints the first state. The
 * on/off setters go through Request, which calls SetState when the request changes something.
 */
#include "framework/views/SimpleGraphicsStateExtender.h"

#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"

namespace framework {

void SimpleGraphicsStateExtender::GraphicsColorState::Describe(engine::Archive& archive) {
    archive("graphic", graphic)("colors", colors);
}

void SimpleGraphicsStateExtender::GraphicsState::Describe(engine::Archive& archive) {
    archive("image", image)("sprites", sprites);
}

void SimpleGraphicsStateExtender::Describe(engine::Archive& archive) {
    archive("graphicsColorStateArray", graphicsColorStateArray);
    archive("graphicsSpriteStateArray", graphicsSpriteStateArray);
}

void SimpleGraphicsStateExtender::OnCreate() {
    for (GraphicsState& skin : graphicsSpriteStateArray)
        if (skin.image)
            skin.defaultSprite = skin.image->sprite;
    // Undefined becomes Normal here; a state set earlier is kept and painted again.
    SetState(currentState == ViewState::Undefined ? ViewState::Normal : currentState);
}

void SimpleGraphicsStateExtender::SetState(ViewState state) {
    currentState = state;
    for (const GraphicsColorState& part : graphicsColorStateArray)
        if (part.graphic)
            part.graphic->color = part.colors.Of(state);
    // A state without a sprite of its own gets the noted one, so the sprite of the previous state
    // doesn't stay.
    for (const GraphicsState& skin : graphicsSpriteStateArray)
        if (skin.image)
            skin.image->sprite = skin.sprites.Of(state) ? skin.sprites.Of(state) : skin.defaultSprite;
}

void SimpleGraphicsStateExtender::Request(ViewState state, bool on) {
    // Switching off an inactive state does nothing: SetOnError(false) during Loading compares
    // false with false, and Loading stays.
    if (on != (currentState == state))
        SetState(on ? state : ViewState::Normal);
}

}  // namespace framework
