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
#include "game/ui/battle/FadeImageThroughAnimator.h"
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
#include "game/ui/battle/MapLock.h"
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
#include "game/ui/battle/ToGoldmineArrow.h"
#include "game/ui/battle/ToSpawnButton.h"
#include "game/ui/battle/ToSpawnPanel.h"
#include "game/ui/battle/WorkerIdleIcon.h"

namespace game {

void RegisterBattleScreen() {
    engine::Classes::Get()
        .Add<AlertsOnMapCreator, ArrowDirection, AttackPointersController, BlinkAnimation, BlinkButton,
             ButtonSelectAllUnit, ButtonSelectCategorySpawn, CastleHpBar, CastleHpUi, CastleUpdateButton,
             ControlGradientInMenu, CoolDownMenuWhenBuild, FadeImageThroughAnimator, FastUpgradesBlock, FullScreenAlert,
             GlobalControl, HighlightPlace, HoverAnimationButton, ItemIcon, LimitUnitViewer, LitButton, LoadTower,
             MapInput, MapLock, MapTargetIronUI, MapTargetUI, PhotonPing, RtsRaycaster, SelectViewer, SpawnPanel,
             SpawnerSlot, SellBuilding, StateUnit, SuddenDeathContainer, TabBtn, ToCastleButton, ToGoldmineArrow,
             ToSpawnButton, ToSpawnPanel, WorkerIdleIcon>();
}

}  // namespace game
