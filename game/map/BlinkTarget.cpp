/*
 * Flashes the mark's sprite by repeated fading and then calls onEnd.
 */
#include "game/map/BlinkTarget.h"

#include <utility>

#include "engine/map/SpriteView.h"
#include "engine/objects/Object.h"
#include "engine/tweens/Animate.h"

namespace game {

void BlinkTarget::PlayAnim(std::function<void()> onEnd) {
    constexpr float fadeSeconds = 0.2f;
    constexpr int times = 5;
    auto* sprite = Owner()->Get<engine::SpriteView>();
    // A mark that is used again may still be transparent from its last run.
    sprite->color.a = 1;
    engine::Fade(sprite, 0, fadeSeconds).Repeat(times, true).OnDone(std::move(onEnd));
}

}  // namespace game
