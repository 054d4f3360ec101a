#include "game/ui/meta/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/AdsLoadButton.h"
#include "game/ui/meta/ArenaButton.h"
#include "game/ui/meta/BattlePassButtonContainer.h"
#include "game/ui/meta/ChestRewardItemController.h"
#include "game/ui/meta/CustomGameClanButton.h"
#include "game/ui/meta/FlyCoins.h"
#include "game/ui/meta/OpensHouse.h"
#include "game/ui/meta/PlayerFace.h"
#include "game/ui/meta/QuestsButton.h"
#include "game/ui/meta/RatingControllerComponent.h"
#include "game/ui/meta/StandsStill.h"
#include "game/ui/meta/alerts/Classes.h"
#include "game/ui/meta/arena/Classes.h"
#include "game/ui/meta/chests/Classes.h"
#include "game/ui/meta/houses/Classes.h"
#include "game/ui/meta/map/Classes.h"
#include "game/ui/meta/results/Classes.h"
#include "game/ui/meta/store/Classes.h"

namespace game {

void RegisterMenus() {
    engine::Classes::Get()
        .Add<AdsLoadButton, ArenaButton, BattlePassButtonContainer, ChestRewardItemController, CustomGameClanButton,
             FlyCoins, PlayerFace, OpensHouse, QuestsButton, RatingControllerComponent, StandsStill>();
    RegisterMenuAlerts();
    RegisterArenaScreens();
    RegisterChests();
    RegisterHouses();
    RegisterCampaign();
    RegisterResults();
    RegisterStore();
}

}  // namespace game
