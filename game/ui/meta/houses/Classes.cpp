/*
 * Hands the component types of the castle's houses and their card menus to the engine's class
 * registry in one call. Two headers named Classes.h meet here: the one in engine/base brings the
 * registry, the one in this folder declares RegisterHouses. The registry is shared, reached
 * through Get, and nothing is kept here.
 */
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
#include "game/ui/meta/houses/TowersHouse.h"
#include "game/ui/meta/houses/TownHallHouse.h"
#include "game/ui/meta/houses/UpgradeParamTownhall.h"
#include "game/ui/meta/houses/cards/CardDeckUnit.h"
#include "game/ui/meta/houses/cards/CardDeckUnitState.h"
#include "game/ui/meta/houses/cards/CardProgress.h"
#include "game/ui/meta/houses/cards/CardSlotButton.h"
#include "game/ui/meta/houses/cards/CardUnitItem.h"
#include "game/ui/meta/houses/cards/CaserneCardList.h"
#include "game/ui/meta/houses/cards/CaserneMenu.h"
#include "game/ui/meta/houses/cards/DeckSwitcher.h"
#include "game/ui/meta/houses/cards/EffectItem.h"
#include "game/ui/meta/houses/cards/HouseMenuInfo.h"
#include "game/ui/meta/houses/cards/ParamItem.h"
#include "game/ui/meta/houses/cards/RareTypeBadge.h"
#include "game/ui/meta/houses/cards/SpineMenuLoader.h"
#include "game/ui/meta/houses/cards/SquadFilter.h"
#include "game/ui/meta/houses/cards/TowersCardList.h"
#include "game/ui/meta/houses/cards/TowersMenu.h"
#include "game/ui/meta/houses/cards/UpgradeTabButton.h"

namespace game {

// The types go in as template arguments, so a new component needs both its header above and its
// name in the list; a type left out is not registered by this call. The list is in alphabetical
// order, which makes a gap easy to spot against the headers, though these are sorted by folder
// first.
void RegisterHouses() {
    engine::Classes::Get()
        .Add<AgeButton, AlertSlotAvailable, AlertUpgradeAvailable, AvailableCardItem, CardDeckUnit, CardDeckUnitState,
             CardProgress, CardSlotButton, CardUnitItem, CaserneCardList, CaserneMenu, DeckSwitcher, EffectItem,
             GoldMineHouse, HouseMenuInfo, LevelMark, LibraryMenu, OfflineCraftMenu, ParamItem, PerkMenuItem,
             RareTypeBadge, SpineMenuLoader, SquadFilter, TowersCardList, TowersHouse, TowersMenu, TownHallHouse,
             UpgradeParamTownhall, UpgradeTabButton>();
}

}  // namespace game
