#pragma once

#include <vector>

#include "framework/clans/panels/LandingBaseController.h"

namespace framework {

// The loader stays until everyone who has shown it has hidden it.
class LoaderController : public LandingBaseController {
public:
    void Show(const engine::Referable* requester);
    void Hide(const engine::Referable* requester);
    // Shows the loader after the delay, unless somebody shows or hides it before.
    void ShowAfterDelay(const engine::Referable* requester, float seconds);
    void ShowDelayed(const engine::Referable* requester);

private:
    std::vector<engine::Ref<const engine::Referable>> requesters;
    bool awaitingDelay = false;
};

}  // namespace framework
