/*
 * Registers the components of the menu's alerts with the engine's class registry in a single call.
 * A component type that is added to the alerts needs its include and an entry in the list to be
 * registered here.
 */
#include "game/ui/meta/alerts/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/alerts/AlertAgeAvailable.h"
#include "game/ui/meta/alerts/AlertBuyMap.h"
#include "game/ui/meta/alerts/AlertConfirmBuyForCrystal.h"
#include "game/ui/meta/alerts/AlertInfoChest.h"
#include "game/ui/meta/alerts/AlertToFight.h"
#include "game/ui/meta/alerts/AlertUnitInfo.h"
#include "game/ui/meta/alerts/NotificationClanContainer.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"

namespace game {

void RegisterMenuAlerts() {
    engine::Classes::Get()
        .Add<AlertAgeAvailable, AlertBuyMap, AlertConfirmBuyForCrystal, AlertInfoChest, AlertToFight, AlertUnitInfo,
             NotificationClanContainer, TopUiAlerts>();
}

}  // namespace game
