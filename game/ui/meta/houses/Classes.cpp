#include "game/ui/meta/houses/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/houses/AgeButton.h"
#include "game/ui/meta/houses/AlertSlotAvailable.h"
#include "game/ui/meta/houses/AlertUpgradeAvailable.h"
#include "game/ui/meta/houses/AvailableCardItem.h"
#include "game/ui/meta/houses/GoldMineHouse.h"
#include "game/ui/meta/houses/LevelMark.h"
#include "game/ui/meta/houses/LibraryMenu.h"
#include "game/ui/meta/houses/OfflineCraftMenu.h"
#include "game/ui/meta/houses/PerkMenuItem.h"
#include "game/ui/meta/houses/TownHallHouse.h"
#include "game/ui/meta/houses/UpgradeParamTownhall.h"

namespace game {

void RegisterHouses() {
    engine::Classes::Get()
        .Add<AgeButton>("AgeButton")
        .Add<AlertSlotAvailable>("AlertSlotAvailable")
        .Add<AlertUpgradeAvailable>("AlertUpgradeAvailable")
        .Add<AvailableCardItem>("AvailableCardItem")
        .Add<GoldMineHouse>("GoldMineHouse")
        .Add<LevelMark>("LevelMark")
        .Add<LibraryMenu>("LibraryMenu")
        .Add<OfflineCraftMenu>("OfflineCraftMenu")
        .Add<PerkMenuItem>("PerkMenuItem")
        .Add<TownHallHouse>("TownHallHouse")
        .Add<UpgradeParamTownhall>("UpgradeParamTownhall");
}

}  // namespace game
