#include "game/flow/MoneyController.h"

#include "game/data/CastlesConfig.h"
#include "game/flow/BattleManager.h"

namespace game {

void MoneyController::StartValue() { SetValue(BattleManager::CastleConfig().StartMoneyPlayer); }

}  // namespace game
