#include "game/data/PrefabLinks.h"

#include "engine/objects/Template.h"
#include "engine/sound/SoundClip.h"
#include "framework/core/PredefinedIconsContainer.h"

namespace game {

void PrefabLinks::Describe(engine::Archive& archive) {
    archive("MainPlayerControllerPrefab", MainPlayerControllerPrefab)("PlayerControllerAIPrefab",
                                                                      PlayerControllerAIPrefab)(
        "PlayerControllerSenderPrefab", PlayerControllerSenderPrefab)("PlayerControllerReceiverPrefab",
                                                                      PlayerControllerReceiverPrefab)(
        "PlayerControllerAISender", PlayerControllerAISender)("PlayerControllerAIReceiver", PlayerControllerAIReceiver)(
        "MapTargetUI", MapTargetUI)("MapTargetIronUI", MapTargetIronUI)("BackMusic", BackMusic)("ProfileIcons",
                                                                                                ProfileIcons);
}

}  // namespace game
