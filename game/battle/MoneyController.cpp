#include "game/battle/MoneyController.h"

#include "game/battle/BattleManager.h"
#include "game/data/castles/CastlesConfig.h"

namespace game {

void MoneyController::StartValue() { SetValue(BattleManager::CastleConfig().StartMoneyPlayer); }

}  // namespace game
