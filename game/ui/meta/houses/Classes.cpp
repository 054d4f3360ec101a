#include "game/ui/meta/houses/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/houses/AgeButton.h"
#include "game/ui/meta/houses/AlertSlotAvailable.h"
#include "game/ui/meta/houses/AlertUpgradeAvailable.h"
#include "game/ui/meta/houses/AvailableCardItem.h"
#include "game/ui/meta/houses/CardDeckUnit.h"
#include "game/ui/meta/houses/CardDeckUnitState.h"
#include "game/ui/meta/houses/CardList.h"
#include "game/ui/meta/houses/CardSlotButton.h"
#include "game/ui/meta/houses/DeckSwitcher.h"
#include "game/ui/meta/houses/EffectItem.h"
#include "game/ui/meta/houses/GoldMineHouse.h"
#include "game/ui/meta/houses/HouseMenuInfo.h"
#include "game/ui/meta/houses/LevelMark.h"
#include "game/ui/meta/houses/LibraryMenu.h"
#include "game/ui/meta/houses/OfflineCraftMenu.h"
#include "game/ui/meta/houses/ParamItem.h"
#include "game/ui/meta/houses/PerkMenuItem.h"
#include "game/ui/meta/houses/SpineMenuLoader.h"
#include "game/ui/meta/houses/SquadFilter.h"
#include "game/ui/meta/houses/TowersHouse.h"
#include "game/ui/meta/houses/TownHallHouse.h"
#include "game/ui/meta/houses/UpgradeHouseMenu.h"
#include "game/ui/meta/houses/UpgradeParamTownhall.h"

namespace game {

void RegisterHouses() {
    engine::Classes::Get()
        .Add<AgeButton, AlertSlotAvailable, AlertUpgradeAvailable, AvailableCardItem, CardDeckUnit, CardDeckUnitState,
             CardList, CardSlotButton, DeckSwitcher, EffectItem, GoldMineHouse, HouseMenuInfo, LevelMark, LibraryMenu,
             OfflineCraftMenu, ParamItem, PerkMenuItem, SpineMenuLoader, SquadFilter, TowersHouse, TownHallHouse,
             UpgradeHouseMenu, UpgradeParamTownhall>();
}

}  // namespace game
