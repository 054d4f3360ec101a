#include "game/tutorial/TutorialMonoHelper.h"

#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"

namespace game {

void TutorialMonoHelper::Describe(engine::Archive& archive) {
    MonoSingleton::Describe(archive);
    archive("raycasters", raycasters);
}

void TutorialMonoHelper::Remove() { engine::Destroy(Owner()); }

}  // namespace game
