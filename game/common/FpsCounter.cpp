/*
 * Writes the frame rate into the object's Text every half second, taken from the last frame alone
 * and not from an average.
 */
#include "game/common/FpsCounter.h"

#include <algorithm>
#include <string>

#include "engine/canvas/Text.h"
#include "engine/core/Clock.h"
#include "engine/objects/Object.h"

namespace game {

void FpsCounter::OnStart() { Start(Count()); }

engine::Task<> FpsCounter::Count() {
    while (auto* text = Owner()->Get<engine::Text>()) {
        // The lower bound prevents a division by zero and limits the result to about 10000.
        const float lastFrame = std::max(engine::Clock::Get().RealDelta(), 0.0001f);
        text->text = "FPS: " + std::to_string(static_cast<int>(1 / lastFrame));
        co_await engine::RealSeconds(0.5f);
    }
}

}  // namespace game
