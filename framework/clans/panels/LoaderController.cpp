/*
 * Keeps a list of requesters and runs the show and hide transitions from it. A delayed request
 * waits on a real-time timer, and the flag awaitingDelay tells that timer whether it still counts.
 */
#include "framework/clans/panels/LoaderController.h"

#include <algorithm>

#include "engine/tweens/Animate.h"

namespace framework {

void LoaderController::Show(const engine::Referable* requester) {
    if (!requester || std::ranges::find(requesters, requester) != requesters.end())
        return;
    awaitingDelay = false;
    requesters.emplace_back(requester);
    RunShowTransition();
}

void LoaderController::Hide(const engine::Referable* requester) {
    awaitingDelay = false;
    // Empty references go too, so they can't keep the list from running out.
    std::erase_if(requesters, [&](const auto& one) { return !one || one == requester; });
    if (requesters.empty())
        RunHideTransition();
}

void LoaderController::ShowAfterDelay(const engine::Referable* requester, float seconds) {
    if (!requesters.empty())
        return Show(requester);
    // A null requester leaves the flag down, so its timer does nothing.
    awaitingDelay = requester != nullptr;
    engine::Later(this, seconds, [this, waiting = engine::Ref(requester)] { ShowDelayed(waiting.Get()); }).RealTime();
}

void LoaderController::ShowDelayed(const engine::Referable* requester) {
    if (awaitingDelay)
        Show(requester);
}

}  // namespace framework
