/*
 * Adds the listed components to the engine's class registry in a single call.
 */
#include "game/common/Classes.h"

#include "engine/base/Classes.h"
#include "game/common/ButtonClickSound.h"
#include "game/common/FpsCounter.h"
#include "game/common/IconLoader.h"
#include "game/common/PlayParticle.h"
#include "game/common/RemoveComponentWhenAwake.h"
#include "game/common/SoundManager.h"
#include "game/common/SyncScroll.h"
#include "game/common/UIElementScaler.h"
#include "game/common/UILayerContainer.h"

namespace game {

// A new component of this folder has to be added to the list as well, or engine::Classes won't
// learn of it here.
void RegisterCommon() {
    engine::Classes::Get()
        .Add<ButtonClickSound, FpsCounter, IconLoader, PlayParticle, RemoveComponentWhenAwake, SoundManager, SyncScroll,
             UIElementScaler, UILayerContainer>();
}

}  // namespace game
