#include "game/ui/battle/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/battle/AlertsOnMapCreator.h"
#include "game/ui/battle/ArrowDirection.h"
#include "game/ui/battle/AttackPointersController.h"
#include "game/ui/battle/BlinkAnimation.h"
#include "game/ui/battle/BlinkButton.h"
#include "game/ui/battle/ButtonSelectAllUnit.h"
#include "game/ui/battle/ButtonSelectCategorySpawn.h"
#include "game/ui/battle/CastleHpBar.h"
#include "game/ui/battle/CastleHpUi.h"
#include "game/ui/battle/CastleUpdateButton.h"
#include "game/ui/battle/ControlGradientInMenu.h"
#include "game/ui/battle/CoolDownMenuWhenBuild.h"
#include "game/ui/battle/FastUpgradesBlock.h"
#include "game/ui/battle/FullScreenAlert.h"
#include "game/ui/battle/GlobalControl.h"
#include "game/ui/battle/HighlightPlace.h"
#include "game/ui/battle/HoverAnimationButton.h"
#include "game/ui/battle/ItemIcon.h"
#include "game/ui/battle/LimitUnitViewer.h"
#include "game/ui/battle/LitButton.h"
#include "game/ui/battle/LoadTower.h"
#include "game/ui/battle/MapInput.h"
#include "game/ui/battle/MapTargetIronUI.h"
#include "game/ui/battle/MapTargetUI.h"
#include "game/ui/battle/PhotonPing.h"
#include "game/ui/battle/RtsRaycaster.h"
#include "game/ui/battle/SelectViewer.h"
#include "game/ui/battle/SellBuilding.h"
#include "game/ui/battle/SpawnPanel.h"
#include "game/ui/battle/SpawnerSlot.h"
#include "game/ui/battle/StateUnit.h"
#include "game/ui/battle/SuddenDeathContainer.h"
#include "game/ui/battle/TabBtn.h"
#include "game/ui/battle/ToCastleButton.h"
#include "game/ui/battle/ToSpawnButton.h"
#include "game/ui/battle/ToSpawnPanel.h"
#include "game/ui/battle/WorkerIdleIcon.h"

namespace game {

void RegisterBattleScreen() {
    engine::Classes::Get()
        .Add<AlertsOnMapCreator>("AlertsOnMapCreator")
        .Add<ArrowDirection>("ArrowDirection")
        .Add<AttackPointersController>("AttackPointersController")
        .Add<BlinkAnimation>("BlinkAnimation")
        .Add<BlinkButton>("BlinkButton")
        .Add<ButtonSelectAllUnit>("ButtonSelectAllUnit")
        .Add<ButtonSelectCategorySpawn>("ButtonSelectCategorySpawn")
        .Add<CastleHpBar>("CastleHpBar")
        .Add<CastleHpUi>("CastleHpUi")
        .Add<CastleUpdateButton>("CastleUpdateButton")
        .Add<ControlGradientInMenu>("ControlGradientInMenu")
        .Add<CoolDownMenuWhenBuild>("CoolDownMenuWhenBuild")
        .Add<FastUpgradesBlock>("FastUpgradesBlock")
        .Add<FullScreenAlert>("FullScreenAlert")
        .Add<GlobalControl>("GlobalControl")
        .Add<HighlightPlace>("HighlightPlace")
        .Add<HoverAnimationButton>("HoverAnimationButton")
        .Add<ItemIcon>("ItemIcon")
        .Add<LimitUnitViewer>("LimitUnitViewer")
        .Add<LitButton>("LitButton")
        .Add<LoadTower>("LoadTower")
        .Add<MapInput>("MapInput")
        .Add<MapTargetIronUI>("MapTargetIronUI")
        .Add<MapTargetUI>("MapTargetUI")
        .Add<PhotonPing>("PhotonPing")
        .Add<RtsRaycaster>("RtsRaycaster")
        .Add<SelectViewer>("SelectViewer")
        .Add<SpawnPanel>("SpawnPanel")
        .Add<SpawnerSlot>("SpawnerSlot")
        .Add<SellBuilding>("SellBuilding")
        .Add<StateUnit>("StateUnit")
        .Add<SuddenDeathContainer>("SuddenDeathContainer")
        .Add<TabBtn>("TabBtn")
        .Add<ToCastleButton>("ToCastleButton")
        .Add<ToSpawnButton>("ToSpawnButton")
        .Add<ToSpawnPanel>("ToSpawnPanel")
        .Add<WorkerIdleIcon>("WorkerIdleIcon");
}

}  // namespace game
