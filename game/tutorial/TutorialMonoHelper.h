#pragma once

#include <vector>

#include "game/common/MonoSingleton.h"
#include "game/ui/battle/map/RtsRaycaster.h"

namespace game {

// Where a scene can teach: a canvas over its others for the guide and his pictures, and whatever takes touches below
// it.
class TutorialMonoHelper : public MonoSingleton<TutorialMonoHelper> {
public:
    void Describe(engine::Archive& archive) override;
    void Remove();  // nothing more is taught here

    std::vector<engine::Ref<RtsRaycaster>> raycasters;
};

}  // namespace game
