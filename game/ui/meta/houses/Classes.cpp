#include "game/ui/meta/houses/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/houses/AgeButton.h"
#include "game/ui/meta/houses/AlertSlotAvailable.h"
#include "game/ui/meta/houses/AlertUpgradeAvailable.h"
#include "game/ui/meta/houses/AvailableCardItem.h"
#include "game/ui/meta/houses/CardDeckUnit.h"
#include "game/ui/meta/houses/CardDeckUnitState.h"
#include "game/ui/meta/houses/CardProgress.h"
#include "game/ui/meta/houses/CardSlotButton.h"
#include "game/ui/meta/houses/CardUnitItem.h"
#include "game/ui/meta/houses/CaserneCardList.h"
#include "game/ui/meta/houses/CaserneMenu.h"
#include "game/ui/meta/houses/DeckSwitcher.h"
#include "game/ui/meta/houses/EffectItem.h"
#include "game/ui/meta/houses/GoldMineHouse.h"
#include "game/ui/meta/houses/HouseMenuInfo.h"
#include "game/ui/meta/houses/LevelMark.h"
#include "game/ui/meta/houses/LibraryMenu.h"
#include "game/ui/meta/houses/OfflineCraftMenu.h"
#include "game/ui/meta/houses/ParamItem.h"
#include "game/ui/meta/houses/PerkMenuItem.h"
#include "game/ui/meta/houses/RareTypeBadge.h"
#include "game/ui/meta/houses/SpineMenuLoader.h"
#include "game/ui/meta/houses/SquadFilter.h"
#include "game/ui/meta/houses/TowersCardList.h"
#include "game/ui/meta/houses/TowersHouse.h"
#include "game/ui/meta/houses/TowersMenu.h"
#include "game/ui/meta/houses/TownHallHouse.h"
#include "game/ui/meta/houses/UpgradeParamTownhall.h"
#include "game/ui/meta/houses/UpgradeTabButton.h"

namespace game {

void RegisterHouses() {
    engine::Classes::Get()
        .Add<AgeButton, AlertSlotAvailable, AlertUpgradeAvailable, AvailableCardItem, CardDeckUnit, CardDeckUnitState,
             CardProgress, CardSlotButton, CardUnitItem, CaserneCardList, CaserneMenu, DeckSwitcher, EffectItem,
             GoldMineHouse, HouseMenuInfo, LevelMark, LibraryMenu, OfflineCraftMenu, ParamItem, PerkMenuItem,
             RareTypeBadge, SpineMenuLoader, SquadFilter, TowersCardList, TowersHouse, TowersMenu, TownHallHouse,
             UpgradeParamTownhall, UpgradeTabButton>();
}

}  // namespace game
