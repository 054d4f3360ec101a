#pragma once

#include <vector>

#include "game/common/MonoSingleton.h"
#include "game/ui/battle/map/RtsRaycaster.h"

namespace game {

// Marks a scene that can have lessons. It stands on the canvas for the guide and his pictures, in front of the scene's
// other canvases.
class TutorialMonoHelper : public MonoSingleton<TutorialMonoHelper> {
public:
    void Describe(engine::Archive& archive) override;
    void Remove();

    std::vector<engine::Ref<RtsRaycaster>> raycasters;
};

}  // namespace game
