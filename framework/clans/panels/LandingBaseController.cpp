/*
 * Animates an overlay in and out. std::exchange returns the former state, so a repeated call
 * starts no second animation.
 */
#include "framework/clans/panels/LandingBaseController.h"

#include <utility>

#include "framework/uikit/Appear.h"

namespace framework {

static constexpr float overlayTime = 0.3f;

void LandingBaseController::RunShowTransition() {
    if (!std::exchange(showed, true))
        Appear(*Owner(), overlayTime);
}

void LandingBaseController::RunHideTransition() {
    if (std::exchange(showed, false))
        Disappear(*Owner(), overlayTime);
}

}  // namespace framework
