#include "game/ui/meta/chests/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/chests/ChestMenu.h"
#include "game/ui/meta/chests/MainScreenChest.h"
#include "game/ui/meta/chests/SpeedUpChestAlert.h"

namespace game {

void RegisterChests() {
    engine::Classes::Get()
        .Add<ChestMenu>("ChestMenu")
        .Add<MainScreenChest>("MainScreenChest")
        .Add<SpeedUpChestAlert>("SpeedUpChestAlert");
}

}  // namespace game
