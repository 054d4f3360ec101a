#include "game/ui/meta/houses/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/houses/GoldMineHouse.h"
#include "game/ui/meta/houses/LibraryMenu.h"
#include "game/ui/meta/houses/OfflineCraftMenu.h"
#include "game/ui/meta/houses/PerkMenuItem.h"

namespace game {

void RegisterHouses() {
    engine::Classes::Get()
        .Add<GoldMineHouse>("GoldMineHouse")
        .Add<LibraryMenu>("LibraryMenu")
        .Add<OfflineCraftMenu>("OfflineCraftMenu")
        .Add<PerkMenuItem>("PerkMenuItem");
}

}  // namespace game
