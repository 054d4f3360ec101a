/*
 * Switches the figures' time scale between 0 and 1 as windows open and close.
 */
#include "game/ui/meta/StandsStill.h"

#include <utility>

#include "engine/motion/Skeleton.h"
#include "engine/objects/Object.h"
#include "framework/uikit/WindowNews.h"

namespace game {

void StandsStill::OnUpdate() {
    const bool isCovered = framework::WindowNews::Get().open > 0;
    // exchange returns the previous state, so the figures are searched only when it changes.
    if (std::exchange(stand, isCovered) == isCovered)
        return;
    for (engine::Skeleton* figure : Owner()->GetBelow<engine::Skeleton>())
        figure->timeScale = stand ? 0 : 1;
}

}  // namespace game
