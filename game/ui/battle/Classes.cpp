#include "game/ui/battle/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/battle/AlertsOnMapCreator.h"
#include "game/ui/battle/BlinkAnimation.h"
#include "game/ui/battle/BlinkButton.h"
#include "game/ui/battle/CastleHpBar.h"
#include "game/ui/battle/CastleHpUi.h"
#include "game/ui/battle/FadeImageThroughAnimator.h"
#include "game/ui/battle/FullScreenAlert.h"
#include "game/ui/battle/HoverAnimationButton.h"
#include "game/ui/battle/LitButton.h"
#include "game/ui/battle/LoadTower.h"
#include "game/ui/battle/PhotonPing.h"
#include "game/ui/battle/SuddenDeathContainer.h"
#include "game/ui/battle/ToGoldmineArrow.h"
#include "game/ui/battle/WorkerIdleIcon.h"
#include "game/ui/battle/map/ArrowDirection.h"
#include "game/ui/battle/map/AttackPointersController.h"
#include "game/ui/battle/map/CoolDownMenuWhenBuild.h"
#include "game/ui/battle/map/RtsRaycaster.h"
#include "game/ui/battle/map/SellBuilding.h"
#include "game/ui/battle/orders/ButtonSelectAllUnit.h"
#include "game/ui/battle/orders/GlobalControl.h"
#include "game/ui/battle/orders/ItemIcon.h"
#include "game/ui/battle/orders/SelectViewer.h"
#include "game/ui/battle/orders/ToCastleButton.h"
#include "game/ui/battle/orders/ToSpawnButton.h"
#include "game/ui/battle/orders/ToSpawnPanel.h"
#include "game/ui/battle/panel/ButtonSelectCategorySpawn.h"
#include "game/ui/battle/panel/CastleUpdateButton.h"
#include "game/ui/battle/panel/FastUpgradesBlock.h"
#include "game/ui/battle/panel/LimitUnitViewer.h"
#include "game/ui/battle/panel/SpawnPanel.h"
#include "game/ui/battle/panel/SpawnerSlot.h"
#include "game/ui/battle/panel/TabBtn.h"

namespace game {

void RegisterBattleScreen() {
    engine::Classes::Get()
        .Add<AlertsOnMapCreator, ArrowDirection, AttackPointersController, BlinkAnimation, BlinkButton,
             ButtonSelectAllUnit, ButtonSelectCategorySpawn, CastleHpBar, CastleHpUi, CastleUpdateButton,
             CoolDownMenuWhenBuild, FadeImageThroughAnimator, FastUpgradesBlock, FullScreenAlert, GlobalControl,
             HoverAnimationButton, ItemIcon, LimitUnitViewer, LitButton, LoadTower, PhotonPing, RtsRaycaster,
             SelectViewer, SpawnPanel, SpawnerSlot, SellBuilding, SuddenDeathContainer, TabBtn, ToCastleButton,
             ToGoldmineArrow, ToSpawnButton, ToSpawnPanel, WorkerIdleIcon>();
}

}  // namespace game
