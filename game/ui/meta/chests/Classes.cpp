/*
 * Adds the chest components to the engine's class registry in one call.
 */
#include "game/ui/meta/chests/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/chests/AdsChest.h"
#include "game/ui/meta/chests/ChestCard.h"
#include "game/ui/meta/chests/ChestMenu.h"
#include "game/ui/meta/chests/ChestOpening.h"
#include "game/ui/meta/chests/FreeDailyChest.h"
#include "game/ui/meta/chests/MainScreenChest.h"
#include "game/ui/meta/chests/SpeedUpButtons.h"
#include "game/ui/meta/chests/SpeedUpChestAlert.h"
#include "game/ui/meta/chests/SubscriptionChest.h"

namespace game {

// MetaChest isn't in the list: its TimeOpen is pure virtual, so only classes derived from it can
// be created. A new component of this folder belongs in the list too.
void RegisterChests() {
    engine::Classes::Get()
        .Add<AdsChest, ChestCard, ChestMenu, ChestOpening, FreeDailyChest, MainScreenChest, SpeedUpButtons,
             SpeedUpChestAlert, SubscriptionChest>();
}

}  // namespace game
