#include "game/ui/battle/BlinkAnimation.h"

#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"

namespace game {

void BlinkAnimation::Describe(engine::Archive& archive) {
    archive("image", image)("endPos", endPos)("timeMove", timeMove)("delayTime", delayTime);
}

void BlinkAnimation::OnEnable() { Start(Sweep()); }

engine::Vec2 BlinkAnimation::End() const {
    return endPos ? endPos->position : *begin + engine::Vec2{image->Parent()->Size().x + image->Size().x, 0};
}

engine::Task<> BlinkAnimation::Sweep() {
    co_await engine::NextFrame();  // by then, the code that created this component has set its fields
    if (!begin)
        begin = image->position;
    image->position = *begin;
    for (;;) {
        co_await engine::Seconds(delayTime);
        image->position = *begin;
        engine::Animate(image.Get(), &engine::UiRect::position, End(), timeMove).With(engine::Ease::Linear);
        co_await engine::Seconds(timeMove);
    }
}

}  // namespace game
