#pragma once

#include <vector>

#include "framework/clans/panels/LandingBaseController.h"

namespace framework {

// Lies over the clans' window while somebody waits for the service. It goes with the last who asked for it.
class LoaderController : public LandingBaseController {
public:
    void Show(const engine::Referable* requester);
    void Hide(const engine::Referable* requester);
    void ShowAfterDelay(const engine::Referable* requester, float seconds);  // unless somebody shows or hides it before
    void ShowDelayed(const engine::Referable* requester);                    // at once what was to come after a delay

private:
    std::vector<engine::Ref<const engine::Referable>> requesters;
    bool awaitingDelay = false;
};

}  // namespace framework
